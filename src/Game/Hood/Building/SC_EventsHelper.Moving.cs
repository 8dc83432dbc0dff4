namespace Game;

/// <summary>
/// Moving the selected item: a building, or a whole row of walls. If a part of the
/// row does not fit at its new position, all of it returns to the previous one.
/// </summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>The selected item and all items that move with it, with their previous positions.</summary>
    readonly Dictionary<SceneItemBaseCtrl, Vector3> _held = [];

    Vector3 _movePointOffset;
    PlacingCellsCtrl? _cells;
    RangeRingCtrl? _ring;
    MoveArrowsCtrl? _arrows;

    PlacingCellsCtrl Cells => _cells.OrNull() ?? (_cells = parent.SceneItemsContainer.Add(new Marks()).Attach(new PlacingCellsCtrl()));

    RangeRingCtrl Ring => _ring.OrNull() ?? (_ring = parent.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl()));

    MoveArrowsCtrl Arrows => _arrows.OrNull() ?? (_arrows = parent.SceneItemsContainer.Add(new Marks()).Attach(new MoveArrowsCtrl()));

    /// <summary>Raised when the selected item has moved to other cells.</summary>
    public Signal<SceneItemBaseCtrl> OnMoved;

    /// <summary>True if the selected item does not occupy the cells below it, because it is being dragged or does not fit there.</summary>
    public bool IsLifted =>
        selectedItem is { } item && item.GetPosition() is var at && parent.grid.GetCellAt((int)at.X, (int)at.Z)?.sceneItem != item;

    /// <summary>Returns true if dragging this item moves the selected one.</summary>
    public bool IsInDragGroup(SceneItemBaseCtrl? item) => item is not null && _held.ContainsKey(item);

    /// <summary>Returns true if one of the arrows around the selected item is at this point of the ground.</summary>
    public bool IsArrowAt(Vector3 ground) => _arrows.OrNull()?.IsArrowAt(ground) is true;

    /// <summary>Sets the group of items that are dragged together.</summary>
    /// <param name="items">The items, including the selected one.</param>
    public void SetDragGroup(IReadOnlyList<SceneItemBaseCtrl> items)
    {
        _held.Clear();
        foreach (var item in items) _held[item] = item.GetPosition();
        ShowArrows();
    }

    /// <summary>Frees the cells of all dragged items, so that they don't block each other.</summary>
    public void FreeDraggedCells()
    {
        foreach (var item in _held.Keys) item.UpdateCellInfo(isAdd: false);
        foreach (var item in _held.Keys)
        {
            parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
            item.OnItemDragStart();
        }
        parent.wallHelper.UpdateRowRender();
    }

    /// <summary>
    /// Places the dragged items if all of them fit. The new positions are sent at once, because the player may leave the hood
    /// without deselecting the items. If an item doesn't fit, all of them stay lifted, and marks on the ground show why.
    /// </summary>
    public void PlaceDraggedItems()
    {
        if (selectedItem is not { } item) return;
        if (CanStay())
        {
            if (item != buyItem && HasMoved) SaveMove();
            OccupyCells(_held.Keys);
            if (item != buyItem) Cells.Hide();
        }
        else
        {
            parent.wallHelper.UpdateRowRender();
            Cells.Show(_held.Keys);
        }
        ShowArrows();
        OnMoved.Raise(item);
    }

    /// <summary>
    /// Ends the move. If an item doesn't fit, all of them return to their previous positions, and the player is told why.
    /// </summary>
    public void EndMove()
    {
        foreach (var gone in _held.Keys.Where(static item => !item.IsAlive()).ToArray()) _held.Remove(gone);
        if (HasMoved && !CanStay())
        {
            PutBack(_held);
            UIController.instance?.ShowError("Something is in the way there. It went back to where it was.");
            return;
        }
        if (HasMoved) SaveMove();
        OccupyCells(_held.Keys);
    }

    /// <summary>Cancels the move and returns all dragged items to their previous positions.</summary>
    public void CancelMove()
    {
        PutBack(_held);
        SetSelectedItem(null);
    }

    /// <summary>Moves items back to these positions. They can swap places, because all cells are freed first.</summary>
    public void PutBack(IReadOnlyDictionary<SceneItemBaseCtrl, Vector3> places)
    {
        foreach (var item in places.Keys) item.UpdateCellInfo(isAdd: false);
        foreach (var (item, place) in places)
        {
            item.OnItemDragStart(); // disconnects the neighbouring walls
            var away = item.GetPosition() - place;
            item.MoveToCell(place);
            item.renderHelper.SpringBack(away);
        }
        OccupyCells(places.Keys);
    }

    void ListenToMoves(CameraController camera)
    {
        camera.OnItemDragStart += OnItemDragStart;
        camera.OnItemMove += OnItemMove;
        camera.OnItemDragStop += OnItemDragStop;
    }

    /// <summary>Lets the player drag this item.</summary>
    void TakeToMove(SceneItemBaseCtrl item)
    {
        SetDragGroup([item]);
        Ring.Show(parent.sceneMode.IsHome || item.wallHelper is null ? item : null); // the range of an enemy's electric fence stays secret
        if (CanMove(item)) CameraController.instance!.SetMoveItem(item);
    }

    bool CanMove(SceneItemBaseCtrl item) =>
        parent.sceneMode is SceneModes.Play or SceneModes.BaseEdit && item.itemConf!.sceneItemInfo.isMovable;

    /// <summary>Shows marks around the selected item, unless it is a unit, because units walk away.</summary>
    void ShowArrows()
    {
        var item = selectedItem is { walkHelper: null } standing ? standing : null;
        if (item is not null && CanMove(item)) Arrows.Show(_held.Keys);
        else Arrows.ShowOutline(parent.sceneMode == SceneModes.Play ? item : null);
    }

    void LetGo(SceneItemBaseCtrl item)
    {
        CameraController.instance!.SetMoveItem(null);
        parent.particlesHelper.ClearPlayableAreaBoundary();
        Cells.Hide();
        Ring.Show(null);
        if (item != buyItem) EndMove();
        SetDragGroup([]);
        parent.wallHelper.EnableRowSelectionMode(false, null);
    }

    bool HasMoved => _held.Any(static held => held.Key.walkHelper is null && held.Key.GetPosition() != held.Value);

    bool CanStay()
    {
        foreach (var item in _held.Keys) if (!item.aiHelper.IsPositionValid()) return false;
        return true;
    }

    /// <summary>
    /// Makes the current positions permanent and sends them to the server. The editor for the hood sends all positions together instead.
    /// </summary>
    void SaveMove()
    {
        bool isRow = parent.wallHelper.IsRowSelected();
        if (isRow && parent.sceneMode != SceneModes.BaseEdit) parent.wallHelper.SaveRow();
        foreach (var item in _held.Keys)
        {
            if (!isRow && parent.sceneMode != SceneModes.BaseEdit) item.ioHelper.SaveInstance();
            item.OnMoveToCellConfirmed();
        }
        SetDragGroup([.. _held.Keys]);
    }

    /// <summary>Places an item at its current position, or on the nearest free cells.</summary>
    /// <returns>False if there is no room for the item.</returns>
    public bool SettleNear(SceneItemBaseCtrl item)
    {
        item.UpdateCellInfo(isAdd: false);
        var at = item.GetPosition();
        if (!item.aiHelper.IsPositionValid()) item.MoveToCell(parent.itemsHelper.GetPrefSpawnPoint(item.itemConf!, ((int)at.X, (int)at.Z)));
        if (!item.aiHelper.IsPositionValid()) return false;
        SaveMove();
        SetDragGroup([item]);
        OccupyCells(item);
        Cells.Hide();
        return true;
    }

    void OccupyCells(params IEnumerable<SceneItemBaseCtrl> items)
    {
        foreach (var item in items)
        {
            item.UpdateCellInfo(isAdd: true);
            var at = item.GetPosition();
            (item.data["x"], item.data["z"]) = ((int)at.X, (int)at.Z); // the rules use this position to find the nearest camp
        }
        foreach (var item in items)
        {
            parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
            item.wallHelper?.UpdateRender(updateNeighbour: true);
        }
    }

    void OnItemDragStart(CameraControllerEvent drag)
    {
        if (selectedItem is not { } item || drag.point is not { } point) return;
        _movePointOffset = point - item.GetPosition();
        FreeDraggedCells();
        if (item != buyItem) item.uiHelper.ShowItemOptions(false);
        parent.particlesHelper.ShowPlayableAreaBoundary();
        Cells.Show(_held.Keys);
    }

    void OnItemMove(CameraControllerEvent move)
    {
        if (selectedItem is not { } item || move.point is not { } point) return;
        var before = item.GetPosition();
        if (Util.RoundVector3(point - _movePointOffset) == before) return; // otherwise, builders would start again in every frame
        item.MoveToCell(point - _movePointOffset);
        var way = item.GetPosition() - before;
        if (way == Vector3.Zero) return;
        foreach (var other in _held.Keys) if (other != item) other.MoveToCell(other.GetPosition() + way);
        SoundController.instance.Play("button_click");
        if (parent.wallHelper.IsRowSelected()) parent.wallHelper.UpdateRowRender();
        else item.wallHelper?.UpdateRender();
        Cells.Show(_held.Keys);
        ShowArrows();
        Ring.Show(item);
        OnMoved.Raise(item);
    }

    void OnItemDragStop(CameraControllerEvent drag)
    {
        if (selectedItem is not { } item) return;
        parent.particlesHelper.ClearPlayableAreaBoundary();
        if (item != buyItem && HasMoved && CanStay()) SoundController.instance.PlaySceneSound("DROP_ANY", item.Node);
        PlaceDraggedItems();
        if (_held.Count == 1) item.OnItemDragStop();
        if (item != buyItem) item.uiHelper.ShowItemOptions(true);
    }
}
