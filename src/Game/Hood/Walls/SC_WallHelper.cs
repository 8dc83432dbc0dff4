using Catalogue;

namespace Game;

/// <summary>
/// A straight run of walls is one thing to the player: chosen through one of its pieces, then moved, turned and improved as a whole.
/// </summary>
public sealed partial class SC_WallHelper : SceneHelper
{
    List<SceneItemBaseCtrl> _selectedRowItems = [];

    /// <summary>The piece through which the row was chosen.</summary>
    SceneItemBaseCtrl? _selectedItem;

    /// <summary>The chosen row runs along z, not along x.</summary>
    bool _isAlongZ;

    public bool IsRowSelected() => _selectedRowItems.Count > 0;

    /// <summary>Along its way. Empty while no row is chosen.</summary>
    public IReadOnlyList<SceneItemBaseCtrl> GetRowItems() => _selectedRowItems;

    /// <summary>The longer one of the two runs that a piece belongs to, in order. With equal ones that along x.</summary>
    public List<SceneItemBaseCtrl> GetSelectedRowItems(SceneItemBaseCtrl piece)
    {
        var (alongX, alongZ) = (GetRun(piece, 1, 0), GetRun(piece, 0, 1));
        return alongX.Count < alongZ.Count ? alongZ : alongX;
    }

    /// <summary>Takes the whole row of the chosen piece, or only the piece again.</summary>
    /// <param name="piece">It is chosen already.</param>
    public void EnableRowSelectionMode(bool value, SceneItemBaseCtrl? piece)
    {
        var before = _selectedRowItems;
        if (value && piece is not null)
        {
            parent.eventsHelper.PutDown(); // it may have been moved alone before
            _selectedItem = piece;
            _selectedRowItems = GetSelectedRowItems(piece);
            _isAlongZ = _selectedRowItems.Count > 1 && _selectedRowItems[0].GetPosition().X == _selectedRowItems[^1].GetPosition().X;
            parent.eventsHelper.Hold(_selectedRowItems);
            SoundController.instance.PlaySceneSound("BUILDING_SELECT", piece.Node);
            if (parent.sceneMode == SceneModes.Play) piece.uiHelper.ShowItemOptions(true); // those of the row
        }
        else (_selectedItem, _selectedRowItems) = (null, []);
        foreach (var item in before) if (item.IsAlive() && !_selectedRowItems.Contains(item) && item != parent.eventsHelper.selectedItem)
            item.renderHelper.OnSetSelected(false);
        foreach (var item in _selectedRowItems) item.renderHelper.OnSetSelected(true);
    }

    /// <summary>
    /// A quarter turn round the piece through which the row was chosen. Where it does not fit, it hangs until it is dragged on or let go.
    /// </summary>
    public void RotateRow()
    {
        if (_selectedItem.OrNull() is not { } middle) return;
        var (at, place) = (middle.GetPosition(), _selectedRowItems.IndexOf(middle));
        parent.eventsHelper.Lift();
        for (int i = 0; i < _selectedRowItems.Count; i++)
            _selectedRowItems[i].MoveToCell(at + (_isAlongZ ? new Vector3(i - place, 0, 0) : new Vector3(0, 0, place - i)));
        if (!_isAlongZ) _selectedRowItems.Reverse(); // in order along its new way
        _isAlongZ = !_isAlongZ;
        SoundController.instance.Play("button_click");
        parent.eventsHelper.Drop();
    }

    /// <summary>While it is carried it touches nothing: its pieces join only one another.</summary>
    public void UpdateRowRender()
    {
        for (int i = 0; i < _selectedRowItems.Count; i++)
        {
            _selectedRowItems[i].wallHelper?.Show(
                _isAlongZ ? SI_WallHelper.DirectionType.TB : i == 0 ? SI_WallHelper.DirectionType.L : SI_WallHelper.DirectionType.LR);
        }
    }

    /// <summary>All new places at once: the server takes the whole row, or nothing.</summary>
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
