namespace Game;

/// <summary>
/// What is chosen can be dragged: a house, or a whole row of walls.
/// It stays when it is let go, or all of it goes back when a part cannot stand there.
/// </summary>
public sealed partial class SC_EventsHelper
{
    /// <summary>All that moves with the chosen item, itself included, and where each stood.</summary>
    readonly Dictionary<SceneItemBaseCtrl, Vector3> _held = [];

    Vector3 _movePointOffset;
    PlacingCellsCtrl? _cells;
    RangeRingCtrl? _ring;
    MoveArrowsCtrl? _arrows;

    PlacingCellsCtrl Cells => _cells.OrNull() ?? (_cells = parent.SceneItemsContainer.Add(new Marks()).Attach(new PlacingCellsCtrl()));

    RangeRingCtrl Ring => _ring.OrNull() ?? (_ring = parent.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl()));

    MoveArrowsCtrl Arrows => _arrows.OrNull() ?? (_arrows = parent.SceneItemsContainer.Add(new Marks()).Attach(new MoveArrowsCtrl()));

    /// <summary>The chosen item hangs over other cells.</summary>
    public Signal<SceneItemBaseCtrl> OnMoved;

    /// <summary>The chosen item has left its cells: it is carried, or hangs where it cannot stay.</summary>
    public bool IsLifted =>
        selectedItem is { } item && item.GetPosition() is var at && parent.grid.GetCellAt((int)at.X, (int)at.Z)?.sceneItem != item;

    /// <summary>Whether the pointer that takes one of them moves the chosen item.</summary>
    public bool IsHeld(SceneItemBaseCtrl? item) => item is not null && _held.ContainsKey(item);

    /// <summary>From now on these move together.</summary>
    /// <param name="items">With the chosen one.</param>
    public void Hold(IReadOnlyList<SceneItemBaseCtrl> items)
    {
        _held.Clear();
        foreach (var item in items) _held[item] = item.GetPosition();
        ShowArrows();
    }

    /// <summary>They leave their cells: nothing of what moves is in its own way.</summary>
    public void Lift()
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
    /// They take the cells below them, if all can, and that counts at once:
    /// the player may leave before he lets go of them. Otherwise they hang there, and the cells show why.
    /// </summary>
    public void Drop()
    {
        if (selectedItem is not { } item) return;
        if (CanStay())
        {
            if (item != buyItem && HasMoved) Keep();
            Settle(_held.Keys);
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

    /// <summary>They stay where they have been put, or all go back to their places, and the player learns why.</summary>
    public void PutDown()
    {
        foreach (var gone in _held.Keys.Where(static item => !item.IsAlive()).ToArray()) _held.Remove(gone);
        if (HasMoved && !CanStay())
        {
            PutBack(_held);
            UIController.instance?.Refuse("Something is in the way there. It went back to where it was.");
            return;
        }
        if (HasMoved) Keep();
        Settle(_held.Keys);
    }

    /// <summary>The player thinks better of it: all that he carries goes back to its place.</summary>
    public void GiveUpMove()
    {
        PutBack(_held);
        SetSelectedItem(null);
    }

    /// <summary>Several may change their places with one another.</summary>
    public void PutBack(IReadOnlyDictionary<SceneItemBaseCtrl, Vector3> places)
    {
        foreach (var item in places.Keys) item.UpdateCellInfo(isAdd: false);
        foreach (var (item, place) in places)
        {
            item.OnItemDragStart(); // those beside it let go of it
            var away = item.GetPosition() - place;
            item.MoveToCell(place);
            item.renderHelper.SpringBack(away);
        }
        Settle(places.Keys);
    }

    void ListenToMoves(CameraController camera)
    {
        camera.OnItemDragStart += OnItemDragStart;
        camera.OnItemMove += OnItemMove;
        camera.OnItemDragStop += OnItemDragStop;
    }

    /// <summary>From now on the pointer moves it.</summary>
    void TakeToMove(SceneItemBaseCtrl item)
    {
        Hold([item]);
        Ring.Show(parent.sceneMode.IsHome || item.wallHelper is null ? item : null); // nobody is warned of an electric fence
        if (CanMove(item)) CameraController.instance!.SetMoveItem(item);
    }

    bool CanMove(SceneItemBaseCtrl item) =>
        parent.sceneMode is SceneModes.Play or SceneModes.BaseEdit && item.itemConf!.sceneItemInfo.isMovable;

    /// <summary>Light round what has its own place. Nothing for people: they walk on by themselves.</summary>
    void ShowArrows()
    {
        var item = selectedItem is { walkHelper: null } standing ? standing : null;
        if (item is not null && CanMove(item)) Arrows.Show(_held.Keys);
        else Arrows.ShowLot(parent.sceneMode == SceneModes.Play ? item : null);
    }

    void LetGo(SceneItemBaseCtrl item)
    {
        CameraController.instance!.SetMoveItem(null);
        parent.particlesHelper.ClearPlayableAreaBoundary();
        Cells.Hide();
        Ring.Show(null);
        if (item != buyItem) PutDown();
        Hold([]);
        parent.wallHelper.EnableRowSelectionMode(false, null);
    }

    bool HasMoved => _held.Any(static held => held.Key.walkHelper is null && held.Key.GetPosition() != held.Value);

    bool CanStay()
    {
        foreach (var item in _held.Keys) if (!item.aiHelper.IsPositionValid()) return false;
        return true;
    }

    /// <summary>Here is their place from now on, and the server hears of it. The editor tells him of all at once.</summary>
    void Keep()
    {
        bool isRow = parent.wallHelper.IsRowSelected();
        if (isRow && parent.sceneMode != SceneModes.BaseEdit) parent.wallHelper.SaveRow();
        foreach (var item in _held.Keys)
        {
            if (!isRow && parent.sceneMode != SceneModes.BaseEdit) item.ioHelper.SaveInstance();
            item.OnMoveToCellConfirmed();
        }
        Hold([.. _held.Keys]);
    }

    /// <summary>It stays where it is, or on the nearest cells that are free.</summary>
    /// <returns>False when there is no room for it anywhere.</returns>
    public bool SettleNear(SceneItemBaseCtrl item)
    {
        item.UpdateCellInfo(isAdd: false);
        var at = item.GetPosition();
        if (!item.aiHelper.IsPositionValid()) item.MoveToCell(parent.itemsHelper.GetPrefSpawnPoint(item.itemConf!, ((int)at.X, (int)at.Z)));
        if (!item.aiHelper.IsPositionValid()) return false;
        Keep();
        Hold([item]);
        Settle(item);
        Cells.Hide();
        return true;
    }

    void Settle(params IEnumerable<SceneItemBaseCtrl> items)
    {
        foreach (var item in items)
        {
            item.UpdateCellInfo(isAdd: true);
            var at = item.GetPosition();
            (item.data["x"], item.data["z"]) = ((int)at.X, (int)at.Z); // by it the rules find the nearest camp, as the server does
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
        Lift();
        if (item != buyItem) item.uiHelper.ShowItemOptions(false);
        parent.particlesHelper.ShowPlayableAreaBoundary();
        Cells.Show(_held.Keys);
    }

    void OnItemMove(CameraControllerEvent move)
    {
        if (selectedItem is not { } item || move.point is not { } point) return;
        var before = item.GetPosition();
        if (Util.RoundVector3(point - _movePointOffset) == before) return; // builders would set out anew in each frame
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
        Drop();
        if (_held.Count == 1) item.OnItemDragStop();
        if (item != buyItem) item.uiHelper.ShowItemOptions(true);
    }
}
