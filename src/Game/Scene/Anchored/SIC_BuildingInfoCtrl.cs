/*
 * Shows why a building needs the player as either a picture or a text, never both; SI_UIHelper
 * calls SetInfo again on each refresh, so one sign can switch between them.
 */
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

/// <summary>Sign above a building that has nothing to do or cannot continue.</summary>
public sealed class SIC_BuildingInfoCtrl : SIC_UIComponentBaseCtrl
{
    [Part] public Label Info;
    [Part] public Image Icon;
    [Part] public Box Background;

    public override bool IsPickable => true;

    /// <param name="message">Null for the default message of this type of building.</param>
    public void SetInfo(string? message)
    {
        var type = Parent?.itemConf!.sceneItemInfo.classType;
        // A message suppresses the picture; a destroyed item yields no type and no picture.
        string? icon = message is not null ? null : type switch
        {
            ClassTypes.MercTrain => "icon_hire_merc",
            ClassTypes.MobTrain => "icon_hire_mob",
            _ => Parent?.researchHelper?.Icon,
        };
        if (icon is not null) Icon.Sprite = Sprite.Named(icon);
        Icon.Active = icon is not null;
        // Without message, picture, camp or turret, the label keeps its current text.
        Info.Text = message
            ?? (icon is not null ? "" : Parent?.unitsCampHelper is not null ? "<b>Camp</b> <color=red>Full!</color>"
                : Parent?.turretHelper is not null ? "<b>Assign</b> <color=red>Operator!</color>" : Info.Text);
        Info.Active = Info.Text != "";
        // A MercTrain building with a "Camps Full!" message therefore gets the BuildingInfo style.
        Background.Style = type is ClassTypes.MercTrain or ClassTypes.MobTrain && message is null
            ? Styles.TrainingInfo : Styles.BuildingInfo;
    }
}
