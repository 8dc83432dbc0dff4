using Catalogue;

namespace Game;

/// <summary>A kind of unit in a camp. A tap marks one of these units for dismissal.</summary>
public sealed class SceneItemPreviewCampUnitsWidgetItemCtrl : DataListItemCtrl
{
    [Part] public Image Picture, Fire;
    [Part] public ImageItemCtrl Face;
    [Part] public Label Level, UnitCount;

    /// <summary>Camp space that each unit takes.</summary>
    [Part] public Label AssignSpace;

    [Part] public Box CloseButton;

    public Items.ItemConf? Unit { get; private set; }

    public bool HasCloseButton { get; private set; }

    /// <param name="count">Number of units, such as "x3". Can contain markup.</param>
    /// <param name="hasCloseButton">True if these units can be dismissed.</param>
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
