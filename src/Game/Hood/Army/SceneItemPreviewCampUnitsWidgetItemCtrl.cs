using Catalogue;

namespace Game;

/// <summary>Some of a kind who live in a camp. A tap sends one of them away, if he is free to go.</summary>
public sealed class SceneItemPreviewCampUnitsWidgetItemCtrl : DataListItemCtrl
{
    [Part] public Image Picture, Fire;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Level, UnitCount;

    /// <summary>Beds that each of them takes.</summary>
    [Part] public Label AssignSpace;

    [Part] public Box CloseButton;

    public Items.ItemConf? Unit { get; private set; }

    public bool HasCloseButton { get; private set; }

    /// <param name="count">Such as "x3"; may hold marks.</param>
    /// <param name="hasCloseButton">They can be sent away.</param>
    public void Show(Items.ItemConf unit, string count, bool hasCloseButton)
    {
        (Unit, HasCloseButton) = (unit, hasCloseButton);
        Face.SetUrl(unit.info.thumbUrl);
        Show($"{unit.masteryLevel + 1}", count, unit.sceneItemInfo.unitSpace, hasCloseButton,
            isMaxed: unit.masteryLevel >= unit.masteries.Count - 1);
    }

    internal void Show(string level, string count, int space, bool hasCloseButton, bool isMaxed) =>
        (Level.Text, UnitCount.Text, AssignSpace.Text, CloseButton.Active, Fire.Active) = (level, count, $"{space}", hasCloseButton, isMaxed);
}
