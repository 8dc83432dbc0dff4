namespace Game;

/// <summary>
/// Cards of all units that can guard buildings. The plus button assigns a unit to the selected building.
/// A click on the card moves the camera to the units that already guard a building, one after the other.
/// </summary>
public sealed class AssignWindowBottomWidgetCtrl : BottomScrollWidgetCtrl
{
    const float FocusSeconds = 0.5f;

    readonly List<SceneItemAssignWidgetItemCtrl> _cards = [];
    SceneItemAssignWidgetItemCtrl? _visited;
    int _lastFoucusedUnit;

    /// <param name="building">The selected building; null if there is none.</param>
    public void Show(SceneItemBaseCtrl? building)
    {
        var units = SceneController.instance!.unitsHelper.GetPossibleCrew().ToList();
        bool isNew = Selected is null || !units.Select(static one => one.Unit).SequenceEqual(_cards.Select(static card => card.Item));
        if (isNew) MakeCards(units.Count);
        for (int i = 0; i < units.Count; i++) _cards[i].Show(units[i].Unit, units[i].Assigned, units[i].Total, building?.assignmentHelper);
        if (isNew)
        {
            Fill(_cards, wanted: Selected?.Item.itemId ?? 0);
            foreach (var card in _cards) card.Node.Click += () => Visit(card);
        }
        MarkGuards(true);
    }

    /// <summary>Highlights the guards of the selected kind in the hood.</summary>
    public void MarkGuards(bool isShown)
    {
        foreach (var item in SceneController.instance!.itemsHelper.GetSceneItems())
            if (item is { walkHelper: not null, vehicleHelper: null })
                item.renderHelper.Mark(isShown && item.assigneeHelper is not null && item.ItemID == Selected?.Item.itemId);
    }

    protected override void OnChosen(Catalogue.Items.ItemConf item) =>
        MarkGuards(EditModeWindowAssignCtrl.instance is not null); // the editor may have been closed

    static void OnClickButtonAssign(SceneItemAssignWidgetItemCtrl card)
    {
        if (EditModeWindowAssignCtrl.instance is not { } editor) return;
        if (editor.GetSelectedItem() is not { } building) UIController.instance!.ShowError("Tap On Any Building To Assign");
        else if (building.assignmentHelper is not { CanTakeGuards: true })
            UIController.instance!.ShowError("Selected Building Not Assignable!");
        else card.SendTo(building);
    }

    void Visit(SceneItemAssignWidgetItemCtrl card)
    {
        SoundController.instance.Play("tab_click");
        var guards = SceneController.instance!.itemsHelper.GetSceneItems()
            .FindAll(item => item.assigneeHelper is not null && item.ItemID == card.Item.itemId);
        _lastFoucusedUnit = card == _visited ? _lastFoucusedUnit + 1 : 0;
        _visited = card;
        if (guards.Count > 0) CameraController.instance!.FocusToTarget(guards[_lastFoucusedUnit % guards.Count], FocusSeconds);
    }

    void MakeCards(int count)
    {
        _cards.Clear();
        Strip.Clear(count > 0 ? "" : "You don't have anybody yet who could stand guard");
        for (int i = 0; i < count; i++)
        {
            var card = Templates.SceneItemAssignWidgetItem.Create(Strip.Cards);
            card.AssignButton.Click += () => OnClickButtonAssign(card);
            _cards.Add(card);
        }
    }
}
