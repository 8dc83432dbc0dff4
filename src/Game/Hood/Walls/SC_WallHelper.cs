using Catalogue;

namespace Game;

/// <summary>Straight rows of walls. The player selects a row by one of its pieces, and can move, turn and upgrade it as a whole.</summary>
public sealed partial class SC_WallHelper : SceneHelper
{
    List<SceneItemBaseCtrl> _selectedRowItems = [];

    /// <summary>The piece by which the row was selected.</summary>
    SceneItemBaseCtrl? _selectedItem;

    /// <summary>True if the selected row runs along z, not along x.</summary>
    bool _isAlongZ;

    public bool IsRowSelected() => _selectedRowItems.Count > 0;

    /// <summary>Returns the pieces of the selected row in order; empty if no row is selected.</summary>
    public IReadOnlyList<SceneItemBaseCtrl> GetRowItems() => _selectedRowItems;

    /// <summary>
    /// Returns the longer one of the two rows that contain this piece, in order. If they are equal, returns the one along x.
    /// </summary>
    public List<SceneItemBaseCtrl> GetSelectedRowItems(SceneItemBaseCtrl piece)
    {
        var (alongX, alongZ) = (GetRun(piece, 1, 0), GetRun(piece, 0, 1));
        return alongX.Count < alongZ.Count ? alongZ : alongX;
    }

    /// <summary>Selects the whole row of the selected piece, or only the piece again.</summary>
    /// <param name="piece">The selected piece.</param>
    public void EnableRowSelectionMode(bool value, SceneItemBaseCtrl? piece)
    {
        var before = _selectedRowItems;
        if (value && piece is not null)
        {
            parent.eventsHelper.EndMove(); // the piece may have been moved alone before
            _selectedItem = piece;
            _selectedRowItems = GetSelectedRowItems(piece);
            _isAlongZ = _selectedRowItems.Count > 1 && _selectedRowItems[0].GetPosition().X == _selectedRowItems[^1].GetPosition().X;
            parent.eventsHelper.SetDragGroup(_selectedRowItems);
            SoundController.instance.PlaySceneSound("BUILDING_SELECT", null);
            if (parent.sceneMode == SceneModes.Play) piece.uiHelper.ShowItemOptions(true); // shows the actions for the row
        }
        else (_selectedItem, _selectedRowItems) = (null, []);
        foreach (var item in before) if (item.IsAlive() && !_selectedRowItems.Contains(item) && item != parent.eventsHelper.selectedItem)
            item.renderHelper.OnSetSelected(false);
        foreach (var item in _selectedRowItems) item.renderHelper.OnSetSelected(true);
    }

    /// <summary>
    /// Turns the row by 90 degrees around the piece by which it was selected.
    /// If the row doesn't fit, it stays lifted until it is moved or released.
    /// </summary>
    public void RotateRow()
    {
        if (_selectedItem.OrNull() is not { } middle) return;
        var (at, place) = (middle.GetPosition(), _selectedRowItems.IndexOf(middle));
        parent.eventsHelper.FreeDraggedCells();
        for (int i = 0; i < _selectedRowItems.Count; i++)
            _selectedRowItems[i].MoveToCell(at + (_isAlongZ ? new Vector3(i - place, 0, 0) : new Vector3(0, 0, place - i)));
        if (!_isAlongZ) _selectedRowItems.Reverse(); // keeps the order along the new direction
        _isAlongZ = !_isAlongZ;
        parent.eventsHelper.PlaceDraggedItems();
    }

    /// <summary>Connects the pieces of a lifted row only to each other.</summary>
    public void UpdateRowRender()
    {
        for (int i = 0; i < _selectedRowItems.Count; i++)
        {
            _selectedRowItems[i].wallHelper?.Show(
                _isAlongZ ? SI_WallHelper.DirectionType.TB : i == 0 ? SI_WallHelper.DirectionType.L : SI_WallHelper.DirectionType.LR);
        }
    }

    /// <summary>Sends all new positions in one action, as the server accepts either the whole row or nothing.</summary>
    public void SaveRow()
    {
        Json walls = new();
        foreach (var item in _selectedRowItems) walls[item.instanceId] = item.ioHelper.SerializeData();
        parent.ioHelper.DoActionBatched(
            "", new() { [HoodAction.Code] = HoodAction.MoveWalls, ["walls"] = walls }, callback: null, isInstantApi: true);
    }

    List<SceneItemBaseCtrl> GetRun(SceneItemBaseCtrl piece, int x, int z)
    {
        List<SceneItemBaseCtrl> run = [piece];
        Walk(-1);
        run.Reverse();
        Walk(1);
        return run;

        void Walk(int way)
        {
            var at = piece.GetPosition();
            for (int i = way; parent.grid.GetCellAt((int)at.X + i * x, (int)at.Z + i * z)?.sceneItem is { wallHelper: not null } next;
                i += way) run.Add(next);
        }
    }
}
