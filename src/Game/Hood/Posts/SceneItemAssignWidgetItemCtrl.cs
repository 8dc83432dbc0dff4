using Catalogue;

namespace Game;

/// <summary>Card of a unit that can guard buildings. The plus button assigns one of these units.</summary>
public sealed class SceneItemAssignWidgetItemCtrl : StageCardCtrl
{
    bool _isAnybodyFree;

    [Part] public Image Picture;
    [Part] public ImageItemCtrl Face;
    [Part] public Label UnitName, Level, Count, AssignSpace;
    [Part] public Button AssignButton;

    /// <param name="assigned">Number of these units that already guard a building.</param>
    /// <param name="crew">Guards of the selected building; null if none is selected.</param>
    public void Show(Items.ItemConf unit, int assigned, int total, SI_AssignmentHelper? crew)
    {
        (Item, _isAnybodyFree) = (unit, assigned < total);
        Face.SetUrl(unit.info.thumbUrl);
        string? refusal = FindRefusal(crew);
        Show(unit.locale.name, unit.masteryLevel + 1, assigned, total, unit.sceneItemInfo.assignSpace, isWelcome: refusal is null);
        bool isGrey = refusal is Refused.WrongGuard or Refused.NoGuardFree;
        (Picture.Effect, Picture.Alpha) = isGrey ? (Effect.Grey, 0.5f) : (Effect.None, 1);
    }

    /// <summary>Returns true if one of these units is free, and the building has a place for it.</summary>
    public bool CanGoTo(SceneItemBaseCtrl building) => FindRefusal(building.assignmentHelper) is null;

    /// <summary>Assigns one of these units to the building, or tells the player why this is not possible.</summary>
    public void SendTo(SceneItemBaseCtrl? building)
    {
        if (!building.IsAlive()) return;
        if (FindRefusal(building.assignmentHelper) is { } code)
            SceneController.instance!.ioHelper.ShowErrorMessage(new() { [Refused.Code] = code }, building);
        else
        {
            SceneItemPreviewAssignWidgetCtrl.instance.OrNull()?.SetArrivingUnit(this);
            building.ioHelper.AssignNewUnit(Item);
        }
    }

    public override void ShowSelected(bool isSelected) => Node.Style = isSelected ? Styles.StripCardOn : Styles.StripCard;

    string? FindRefusal(SI_AssignmentHelper? crew) => _isAnybodyFree ? crew?.FindRefusal(Item) : Refused.NoGuardFree;

    internal void Show(string name, int level, int assigned, int total, int space, bool isWelcome)
    {
        (UnitName.Text, Level.Text) = (name.ToUpperInvariant(), $"{level}");
        Count.Text = $"{Texts.Number(assigned)}/{Texts.Number(total)}";
        Count.Color = assigned < total ? Color.White : Styles.Missing;
        (AssignSpace.Text, AssignSpace.Active) = ($"{space} places", space > 1);
        AssignButton.Style = isWelcome ? Styles.CardPlus : Styles.CardPlusOff;
    }
}
