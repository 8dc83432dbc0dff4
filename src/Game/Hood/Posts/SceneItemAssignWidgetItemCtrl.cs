using Catalogue;

namespace Game;

/// <summary>Card of a unit that can guard buildings. The plus button assigns one of these units.</summary>
public sealed class SceneItemAssignWidgetItemCtrl : StageCardCtrl
{
    /// <summary>Number of these units that guard no building.</summary>
    int _free;

    [Part] public Image Picture;
    [Part] public ImageItemCtrl Face;
    [Part] public Label UnitName, Level, Count, AssignSpace;
    [Part] public Button AssignButton;

    /// <param name="assigned">Number of these units that already guard a building.</param>
    /// <param name="crew">Guards of the selected building; null if none is selected.</param>
    public void Show(Items.ItemConf unit, int assigned, int total, SI_AssignmentHelper? crew)
    {
        (Item, _free) = (unit, total - assigned);
        Face.SetUrl(unit.info.thumbUrl);
        string? refusal = FindRefusal(crew);
        Show(unit.locale.name, unit.masteryLevel + 1, assigned, total, unit.sceneItemInfo.assignSpace, isWelcome: refusal is null);
        bool isGrey = refusal is Refused.WrongGuard or Refused.NoGuardFree;
        (Picture.Effect, Picture.Alpha) = isGrey ? (Effect.Grey, 0.5f) : (Effect.None, 1);
    }

    /// <summary>
    /// Returns true if one of these units is free, and the building has a place for it. Considers units that are being assigned.
    /// </summary>
    public bool CanGoTo(SceneItemBaseCtrl building) =>
        building.assignmentHelper?.HasRoomBeside(Item) == true && CountArriving() < _free;

    /// <summary>
    /// Assigns one of these units to the building, or tells the player why this is not possible. Ignores
    /// clicks that have no effect only because of earlier ones that the server has not answered yet.
    /// </summary>
    public void SendTo(SceneItemBaseCtrl? building)
    {
        if (!building.IsAlive()) return;
        if (FindRefusal(building.assignmentHelper) is { } code)
            SceneController.instance!.ioHelper.ShowErrorMessage(new() { [Refused.Code] = code }, building);
        else if (CanGoTo(building))
        {
            SceneItemPreviewAssignWidgetCtrl.instance.OrNull()?.SetArrivingUnit(this);
            building.ioHelper.AssignNewUnit(Item);
        }
    }

    public override void ShowSelected(bool isSelected) => Node.Style = isSelected ? Styles.StripCardOn : Styles.StripCard;

    /// <summary>Returns the number of these units that are being assigned to any building.</summary>
    int CountArriving() => SceneController.instance!.itemsHelper.GetSceneItems()
        .Sum(building => building.assignmentHelper?.Arriving.Count(unit => unit.itemId == Item.itemId) ?? 0);

    string? FindRefusal(SI_AssignmentHelper? crew) => _free > 0 ? crew?.FindRefusal(Item) : Refused.NoGuardFree;

    internal void Show(string name, int level, int assigned, int total, int space, bool isWelcome)
    {
        (UnitName.Text, Level.Text) = (name.ToUpperInvariant(), $"{level}");
        Count.Text = $"{Texts.Number(assigned)}/{Texts.Number(total)}";
        Count.Color = assigned < total ? Color.White : Styles.Missing;
        (AssignSpace.Text, AssignSpace.Active) = ($"{space} places", space > 1);
        AssignButton.Style = isWelcome ? Styles.CardPlus : Styles.CardPlusOff;
    }
}
