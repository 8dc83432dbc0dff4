namespace Game;

/// <summary>The chosen house can be dragged. It stays when it is let go, or goes back when it cannot stand there.</summary>
public sealed partial class SC_EventsHelper
{
    Vector3 _selectedItemOrgPosition, _movePointOffset;
    PlacingCellsCtrl? _cells;
    RangeRingCtrl? _ring;

    PlacingCellsCtrl Cells => _cells.OrNull() ?? (_cells = parent.SceneItemsContainer.Add(new Marks()).Attach(new PlacingCellsCtrl()));

    RangeRingCtrl Ring => _ring.OrNull() ?? (_ring = parent.SceneItemsContainer.Add(new Marks()).Attach(new RangeRingCtrl()));

    void ListenToMoves(CameraController camera)
    {
        camera.OnItemDragStart += OnItemDragStart;
        camera.OnItemMove += OnItemMove;
        camera.OnItemDragStop += OnItemDragStop;
    }

    /// <summary>From now on the pointer moves it.</summary>
    void TakeToMove(SceneItemBaseCtrl item)
    {
        _selectedItemOrgPosition = item.GetPosition();
        if (parent.sceneMode.IsHome) Ring.Show(item);
        if (parent.sceneMode is SceneModes.Play or SceneModes.BaseEdit && item.itemConf!.sceneItemInfo.isMovable) CameraController.instance!.SetMoveItem(item);
    }

    /// <summary>It stays where it has been put, and the server hears of it; or it goes back to its place, and the player learns why.</summary>
    void LetGo(SceneItemBaseCtrl item)
    {
        CameraController.instance!.SetMoveItem(null);
        Cells.Hide();
        Ring.Show(null);
        if (item == buyItem) return;
        if (Vector3.DistanceSquared(item.GetPosition(), _selectedItemOrgPosition) > 0.01f)
        {
            if (item.aiHelper.IsPositionValid()) Keep(item);
            else
            {
                item.MoveToCell(_selectedItemOrgPosition);
                UIController.instance?.Refuse("Something is in the way there. It went back to its place.");
            }
        }
        Settle(item);
    }

    /// <summary>It stays where it is, or on the nearest cells that are free.</summary>
    /// <returns>False when there is no room for it anywhere.</returns>
    public bool SettleNear(SceneItemBaseCtrl item)
    {
        item.UpdateCellInfo(isAdd: false);
        var at = item.GetPosition();
        if (!item.aiHelper.IsPositionValid()) item.MoveToCell(parent.itemsHelper.GetPrefSpawnPoint(item.itemConf!, ((int)at.X, (int)at.Z)));
        if (!item.aiHelper.IsPositionValid()) return false;
        Keep(item);
        Settle(item);
        Cells.Hide();
        return true;
    }

    void Keep(SceneItemBaseCtrl item)
    {
        if (parent.sceneMode != SceneModes.BaseEdit) item.ioHelper.SaveInstance();
        item.OnMoveToCellConfirmed();
        _selectedItemOrgPosition = item.GetPosition();
    }

    void Settle(SceneItemBaseCtrl item)
    {
        item.UpdateCellInfo(isAdd: true);
        parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
        item.wallHelper?.UpdateRender(updateNeighbour: true);
    }

    void OnItemDragStart(CameraControllerEvent drag)
    {
        if (selectedItem is not { } item || drag.point is not { } point) return;
        _movePointOffset = point - item.GetPosition();
        item.UpdateCellInfo(isAdd: false);
        parent.grid.UpdateSceneItemGraphNodesFromCellInfo(item.GetPosition(), item.GetSize());
        item.OnItemDragStart();
        if (item != buyItem) item.uiHelper.ShowItemOptions(false);
        Cells.Show(item);
    }

    void OnItemMove(CameraControllerEvent move)
    {
        if (selectedItem is not { } item || move.point is not { } point) return;
        var before = item.GetPosition();
        item.MoveToCell(point - _movePointOffset);
        if (item.GetPosition() == before) return;
        SoundController.instance.Play("button_click");
        item.wallHelper?.UpdateRender();
        Cells.Show(item);
        Ring.Show(item);
        OnMoved.Raise(item);
    }

    void OnItemDragStop(CameraControllerEvent drag)
    {
        if (selectedItem is not { } item) return;
        if (item.aiHelper.IsPositionValid())
        {
            Settle(item);
            if (item != buyItem) Cells.Hide();
        }
        item.OnItemDragStop();
        if (item != buyItem) item.uiHelper.ShowItemOptions(true);
    }

    /// <summary>The chosen item hangs over other cells.</summary>
    public Signal<SceneItemBaseCtrl> OnMoved;
}
