namespace Game;

public sealed partial class CameraController
{
    /// <summary>
    /// Inertia of panning: the fraction of the speed that remains after 1/60
    /// second, and the speed in units per second below which the movement ends.
    /// </summary>
    const float _panInertia = 0.95f, GlideEnd = 0.6f;

    /// <summary>Speed at which the zoom approaches <see cref="_wheelGoal"/>, and the relative distance at which it ends.</summary>
    const float WheelSpeed = 20, WheelEnd = 0.003f;

    /// <summary>Maximum duration of a quick tap in seconds. Players often press while the pointer is still moving.</summary>
    const double QuickTap = 0.2;

    /// <summary>Seconds without input after which the player is no longer considered to be using the scene.</summary>
    const double UsePause = 1.5;

    /// <summary>Time value that means that no long tap is active, or that long taps are disabled.</summary>
    const float Never = -1;

    SceneItemBaseCtrl? _activeSceneItemMove, _activeSceneItemDrag;
    Vector2 _panVelocity, _lastPanScreenPos, _itemPressedAt;
    Vector3? _lastPanPos, _lastLongTapPos;
    double _pressedTime, _longTapDownTime = Never, _longTapHoldLastTriggerTime, _usedAt = -UsePause;
    float _minLongTapHoldTime = Never, _minLongTapHoldRepeatTime = 0.1f;
    bool _isPanActive, _isMouseDownWasOnUI, _isLongTapStarted;

    /// <summary>Zoom factor to which the player has turned the wheel. Null once the view has reached it.</summary>
    float? _wheelGoal;

    /// <summary>True once the pointer has moved the dragged item. Until then, the press can still become a tap on it.</summary>
    bool _isItemMoved;

    /// <summary>Raised with the progress of a long tap: 1 or more once its time is reached, negative when it has ended.</summary>
    public Signal<float> LongTapProgress;

    /// <summary>
    /// True while the player taps, pans or zooms, and shortly afterwards. The next tap of a player who collects
    /// from one building after another would hit a window that opens meanwhile.
    /// </summary>
    public bool IsInUse => App.Clock.RealTime - _usedAt < UsePause;

    /// <summary>Starts or extends <see cref="IsInUse"/>.</summary>
    internal void MarkUsed() => _usedAt = App.Clock.RealTime;

    /// <summary>Maximum number of pixels by which the pointer moves during a tap.</summary>
    float TapRadius => App.Screen.Pixels.Y * (App.Clock.RealTime - _pressedTime < QuickTap ? 16 : 5) / 640;

    /// <summary>True while the view continues to move after panning.</summary>
    bool IsGliding => _panVelocity.Length() > GlideEnd;

    /// <summary>True while the view continues to zoom after the wheel was turned.</summary>
    internal bool IsZooming => Enabled && _wheelGoal is not null;

    public BackKeyPriority BackKeyTurn => BackKeyPriority.DraggedItem;

    /// <summary>True while the player drags an item. New buildings are excluded, because their own buttons cancel the placement.</summary>
    public bool TakesBackKey =>
        _activeSceneItemDrag.OrNull() is { } carried && carried != SceneController.instance?.eventsHelper.buyItem;

    /// <summary>True if the pointer is above the interface.</summary>
    public bool isUsingUI { get; private set; }

    /// <summary>Sets the duration of a long tap in seconds. A negative value disables long taps.</summary>
    public void SetMinLongTapHoldTime(float seconds) => _minLongTapHoldTime = seconds;

    public void SetMinLongTapHoldRepeatTime(float seconds) => _minLongTapHoldRepeatTime = seconds;

    /// <summary>Sets the selected item, which the player can drag. Raises <see cref="OnItemMoveEnd"/> for the previous one.</summary>
    public void SetMoveItem(SceneItemBaseCtrl? item)
    {
        if (_activeSceneItemMove.OrNull() is { } before && before != item) OnItemMoveEnd.Raise(new(before));
        _activeSceneItemMove = item;
        if (_activeSceneItemDrag is null || _activeSceneItemDrag == item) return;
        // the item was taken away while the player dragged it: ignore the rest of this press
        (_activeSceneItemDrag, _isMouseDownWasOnUI) = (null, App.Pointer.IsDown);
    }

    /// <summary>
    /// Starts dragging an item although the pointer was pressed somewhere
    /// else, such as on a card in a list. The item is shown above the pointer.
    /// </summary>
    public void BeginDrag(SceneItemBaseCtrl item)
    {
        SetMoveItem(item);
        (_activeSceneItemDrag, _isItemMoved, _isMouseDownWasOnUI) = (item, true, false);
        OnItemDragStart.Raise(new(item, item.GetPosition() + item.GetSize()));
    }

    public void OnClickAndroidBack() => SceneController.instance!.eventsHelper.CancelMove();

    protected override void OnUpdate()
    {
        var pointer = App.Pointer;
        if (isFollowItemActive)
        {
            SetPanStart(pointer);
            ScenePanCallback?.Invoke();
            SceneZoomCallback?.Invoke();
            return;
        }
        if (pointer.WentUp && _isMouseDownWasOnUI)
        {
            _isMouseDownWasOnUI = false;
            return;
        }
        isUsingUI = pointer.Over is not null && !_activeSceneItemDrag.IsAlive(); // a dragged item may pass behind buttons
        // the end of the previous press may have been missed
        if (pointer.WentDown) (_isMouseDownWasOnUI, _isPanActive, _pressedTime) = (isUsingUI, false, App.Clock.RealTime);
        if (isUsingUI && !IsGliding && !_isPanActive && !_isLongTapStarted && !IsZooming) return;
        if (!isUsingUI && !_isMouseDownWasOnUI && (pointer.IsDown || pointer.Wheel != 0)) MarkUsed();

        bool zoomed = !pointer.IsDown && !IsZooming && BounceZoom();
        if (!MoveItem(pointer, out bool isDragEnd))
        {
            bool panned = Pan(pointer);
            zoomed |= Zoom(pointer);
            if (panned || zoomed) SetPanStart(pointer);
            if (panned) ScenePanCallback?.Invoke();
            if (zoomed) SceneZoomCallback?.Invoke();
        }
        if (pointer.WentUp)
        {
            if (!_isPanActive && !isDragEnd && !_isMouseDownWasOnUI) Tap(pointer);
            _isPanActive = false;
        }
        LongTap(pointer);
    }

    void SetPanStart(Pointer pointer) => (_lastPanPos, _lastPanScreenPos) = (ScreenToGroundPoint(pointer.Position), pointer.Position);

    /// <summary>Handles dragging of the selected item.</summary>
    /// <returns>True if the pointer is used for an item, so that it must not pan the view.</returns>
    bool MoveItem(Pointer pointer, out bool isDragEnd)
    {
        isDragEnd = false;
        if (SceneController.instance?.sceneMode is SceneModes.Attack or SceneModes.Visit || _activeSceneItemMove.OrNull() is not { } item)
            return false;
        if (pointer.WentDown && item.itemConf!.sceneItemInfo.isMovable)
        {
            if (ScreenToGroundPoint(pointer.Position) is not { } start || !IsGrabbed(item, pointer.Position, start)) return false;
            (_activeSceneItemDrag, _itemPressedAt, _isItemMoved) = (item, pointer.Position, false);
            return true;
        }
        if (_activeSceneItemDrag.OrNull() is null) return false;
        if (pointer.IsDown)
        {
            if (!_isItemMoved && Vector2.Distance(pointer.Position, _itemPressedAt) > TapRadius)
            {
                _isItemMoved = true;
                OnItemDragStart.Raise(new(item, ScreenToGroundPoint(_itemPressedAt)));
            }
            var seen = Vector2.Clamp(pointer.Position, default, App.Screen.Pixels); // outside the window, the item would be lost
            if (_isItemMoved && ScreenToGroundPoint(seen) is { } point) OnItemMove.Raise(new(item, point));
            return true;
        }
        _activeSceneItemDrag = null;
        isDragEnd = _isItemMoved || !IsTapOn(item, pointer.Position);
        if (_isItemMoved) OnItemDragStop.Raise(new(item));
        return false;
    }

    /// <summary>
    /// Returns false if a tap at this position would hit the ground, or another item that is dragged together with this one.
    /// </summary>
    bool IsTapOn(SceneItemBaseCtrl item, Vector2 pixel) =>
        ItemAt(pixel) is { } tapped && (tapped == item || !SceneController.instance!.eventsHelper.IsInDragGroup(tapped));

    /// <summary>
    /// Returns true if a press at this position starts to drag the item, even if a neighbour or its sign
    /// is in front. It can also be dragged by the arrows around it, and a new building by its cells.
    /// </summary>
    bool IsGrabbed(SceneItemBaseCtrl item, Vector2 pixel, Vector3 ground)
    {
        var events = SceneController.instance!.eventsHelper;
        if (events.IsInDragGroup(ItemAt(pixel)) || events.IsArrowAt(ground)
            || item.renderHelper.Thing is { Look: not null } thing && thing.Covers(Iso.Project(SceneCamera.ToRay(pixel).Start)))
            return true;
        var (corner, size) = (item.GetPosition(), item.GetSize());
        return item == events.buyItem
            && ground.X >= corner.X && ground.X < corner.X + size.X && ground.Z >= corner.Z && ground.Z < corner.Z + size.Z;
    }

    /// <summary>Moves the view with the pointer. After the pointer is released, the movement slowly ends.</summary>
    bool Pan(Pointer pointer)
    {
        if (GetCameraZoomFactor() >= _zoomFactorMax) return false;
        if (pointer.WentDown)
        {
            SetPanStart(pointer);
            return false;
        }
        if (pointer.IsDown)
        {
            if (_isMouseDownWasOnUI || _isLongTapStarted || _lastPanPos is not { } held
                || ScreenToGroundPoint(pointer.Position) is not { } now) return false;
            Vector2 way = new(now.X - held.X, now.Z - held.Z);
            if (way == Vector2.Zero || !_isPanActive && Vector2.Distance(pointer.Position, _lastPanScreenPos) <= TapRadius)
            {
                _panVelocity = default;
                _lastPanPos = now; // so that the view does not jump when panning begins
                if (pointer.IsResting) _lastPanScreenPos = pointer.Position; // the press can still become a long tap
                return false;
            }
            _panVelocity = way / MathF.Max(App.Clock.Delta, 0.001f);
            if (!_isPanActive)
            {
                _lastFocusPosition?.Cancel();
                MovedByPlayer.Raise();
            }
            _isPanActive = true;
            Middle -= way;
        }
        else
        {
            if (!IsGliding) return false;
            _panVelocity *= MathF.Pow(_panInertia, App.Clock.Delta * 60);
            Middle -= _panVelocity * App.Clock.Delta;
        }
        ValidateCamera();
        return true;
    }

    /// <summary>
    /// Zooms with the wheel. The ground below the pointer stays there. Each notch
    /// takes a few frames, so that the view does not jump. Quick turns add up.
    /// </summary>
    bool Zoom(Pointer pointer)
    {
        if (pointer.Wheel != 0 && !isUsingUI)
        {
            float from = _wheelGoal ?? GetCameraZoomFactor();
            StopZooming();
            MovedByPlayer.Raise();
            _wheelGoal = Math.Clamp(from * (1 - pointer.Wheel / 10), zoomFactorMin, _zoomFactorMax);
        }
        if (_wheelGoal is { } goal)
        {
            float left = (goal - GetCameraZoomFactor()) * MathF.Exp(-WheelSpeed * App.Clock.Delta);
            bool arrives = MathF.Abs(left) < WheelEnd * goal;
            var aimed = ScreenToGroundPoint(pointer.Position);
            SceneCamera.HalfHeight = arrives ? goal : goal - left;
            if (aimed - ScreenToGroundPoint(pointer.Position) is { } moved) Middle += new Vector2(moved.X, moved.Z);
            if (arrives) _wheelGoal = null;
            ValidateCamera();
            return true;
        }
        if (GetCameraZoomFactor() >= zoomFactorMin) return false;
        SceneCamera.HalfHeight += (zoomFactorMin - GetCameraZoomFactor()) * Math.Clamp(5 * App.Clock.Delta, 0, 1);
        return true;
    }

    /// <summary>Moves the zoom factor smoothly away from its limits.</summary>
    bool BounceZoom()
    {
        float zoom = GetCameraZoomFactor(), part = Math.Clamp(2 * App.Clock.Delta, 0, 1);
        float target = zoom < 1.2f * zoomFactorMin ? zoom + (2 * zoomFactorMin - zoom) * part
            : zoom > 0.9f * _zoomFactorMax ? zoom + (0.8f * _zoomFactorMax - zoom) * part : 0;
        if (target <= 0 || MathF.Abs(zoom - target) <= 0.01f) return false;
        SceneCamera.HalfHeight = target;
        ValidateCamera();
        return true;
    }

    void Tap(Pointer pointer)
    {
        var scene = SceneController.instance!;
        if (scene.uiHelper.IsLateForCollecting(pointer.Position) || scene.eventsHelper.Greet(pointer.Position)) return;
        var point = ScreenToGroundPoint(pointer.Position);
        var item = ItemAt(pointer.Position);
        if (item is { isDestroyed: false }) OnItemTap.Raise(new(item, point, _isLongTapStarted));
        else if (point is not null) OnClickGround.Raise(new(null, point, _isLongTapStarted));
    }

    /// <summary>
    /// Returns the item at a position of the screen: the item of a sign, the item whose picture is there, or the
    /// item that occupies this cell. Null while streets are edited, because then every tap is meant for the ground.
    /// </summary>
    public SceneItemBaseCtrl? ItemAt(Vector2 pixel)
    {
        if (SceneController.instance is not { sceneMode: not SceneModes.RoadEdit } scene) return null;
        if (scene.uiHelper.FindItemAt(pixel) is { } signed) return signed;
        var ray = SceneCamera.ToRay(pixel);
        var seen = App.Scene.Find(Iso.Project(ray.Start), static thing => ItemOf(thing) is { IsPickable: true });
        return ItemOf(seen) ?? PickBox.Find(scene.SceneItemsContainer, ray)?.Node.Get<SceneItemBaseCtrl>();

        static SceneItemBaseCtrl? ItemOf(Thing? thing) => thing?.Up<SceneItemBaseCtrl>();
    }

    void LongTap(Pointer pointer)
    {
        if (_minLongTapHoldTime < 0 || !pointer.IsDown || _isPanActive || _isMouseDownWasOnUI || _activeSceneItemMove.IsAlive())
        {
            if (_longTapDownTime >= 0) LongTapProgress.Raise(Never);
            (_isLongTapStarted, _longTapDownTime, _lastLongTapPos) = (false, Never, null);
            return;
        }
        double now = App.Clock.RealTime;
        if (_longTapDownTime < 0) _longTapDownTime = now;
        double held = now - _longTapDownTime;
        LongTapProgress.Raise((float)(held / _minLongTapHoldTime));
        if (held < _minLongTapHoldTime || now - _longTapHoldLastTriggerTime <= _minLongTapHoldRepeatTime) return;
        (_longTapHoldLastTriggerTime, _isLongTapStarted) = (now, true);
        if (ScreenToGroundPoint(pointer.Position) is not { } point) return;
        OnClickGroundLongTap.Raise(new(null, point, isLongTap: true, _lastLongTapPos));
        _lastLongTapPos = point;
    }
}
