namespace Game;

public sealed partial class CameraController
{
    /// <summary>What is left of a glide after a sixtieth of a second, and the speed in units a second at which it ends.</summary>
    const float _panInertia = 0.95f, GlideEnd = 0.6f;

    /// <summary>Off: nothing is told however long the pointer rests.</summary>
    const float Never = -1;

    SceneItemBaseCtrl? _activeSceneItemMove, _activeSceneItemDrag;
    Vector2 _panVelocity, _lastPanScreenPos;
    Vector3? _lastPanPos, _lastLongTapPos;
    double _longTapDownTime = Never, _longTapHoldLastTriggerTime;
    float _minLongTapHoldTime = Never, _minLongTapHoldRepeatTime = 0.1f;
    bool _isPanActive, _isMouseDownWasOnUI, _isLongTapStarted;

    /// <summary>How long a long tap still has to rest, from 0 to 1 and on; below 0 when there is none.</summary>
    public Signal<float> LongTapProgress;

    /// <summary>The view goes on by itself.</summary>
    bool IsGliding => _panVelocity.Length() > GlideEnd;

    public BackKeyTurn BackKeyTurn => BackKeyTurn.Carrying;

    /// <summary>What is not bought yet has a bar of its own, which takes it away.</summary>
    public bool TakesBackKey =>
        _activeSceneItemDrag.OrNull() is { } carried && carried != SceneController.instance?.eventsHelper.buyItem;

    /// <summary>The pointer is over the interface.</summary>
    public bool isUsingUI { get; private set; }

    /// <summary>Below 0 there are no long taps.</summary>
    public void SetMinLongTapHoldTime(float seconds) => _minLongTapHoldTime = seconds;

    public void SetMinLongTapHoldRepeatTime(float seconds) => _minLongTapHoldRepeatTime = seconds;

    /// <summary>The selected item, which can be dragged. Whoever had it before is told that its move is over.</summary>
    public void SetMoveItem(SceneItemBaseCtrl? item)
    {
        if (_activeSceneItemMove.OrNull() is { } before && before != item) OnItemMoveEnd.Raise(new(before));
        _activeSceneItemMove = item;
        if (_activeSceneItemDrag is null || _activeSceneItemDrag == item) return;
        // it was taken out of the player's hand: the rest of the press means nothing
        (_activeSceneItemDrag, _isMouseDownWasOnUI) = (null, App.Pointer.IsDown);
    }

    /// <summary>The pointer is down somewhere else, such as on a card. From now on it carries this item, which is seen above it.</summary>
    public void TakeUp(SceneItemBaseCtrl item)
    {
        SetMoveItem(item);
        (_activeSceneItemDrag, _isMouseDownWasOnUI) = (item, false);
        OnItemDragStart.Raise(new(item, item.GetPosition() + item.GetSize()));
    }

    public void OnClickAndroidBack() => SceneController.instance!.eventsHelper.GiveUpMove();

    protected override void OnUpdate()
    {
        var pointer = App.Pointer;
        if (isFollowItemActive)
        {
            Grab(pointer);
            ScenePanCallback?.Invoke();
            SceneZoomCallback?.Invoke();
            return;
        }
        if (pointer.WentUp && _isMouseDownWasOnUI)
        {
            _isMouseDownWasOnUI = false;
            return;
        }
        isUsingUI = pointer.Over is not null && !_activeSceneItemDrag.IsAlive(); // what is carried may pass behind buttons
        if (pointer.WentDown) _isMouseDownWasOnUI = isUsingUI; // where the last press ended may not have been seen here
        if (isUsingUI && !IsGliding && !_isPanActive && !_isLongTapStarted) return;

        bool zoomed = !pointer.IsDown && BounceZoom();
        if (!MoveItem(pointer, out bool isDragEnd))
        {
            bool panned = Pan(pointer);
            zoomed |= Zoom(pointer);
            if (panned || zoomed) Grab(pointer);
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

    void Grab(Pointer pointer) => (_lastPanPos, _lastPanScreenPos) = (ScreenToGroundPoint(pointer.Position), pointer.Position);

    /// <returns>Whether the pointer is busy with an item.</returns>
    bool MoveItem(Pointer pointer, out bool isDragEnd)
    {
        isDragEnd = false;
        if (SceneController.instance?.sceneMode is SceneModes.Attack or SceneModes.Visit || _activeSceneItemMove.OrNull() is not { } item)
            return false;
        if (pointer.WentDown && item.itemConf!.sceneItemInfo.isMovable)
        {
            if (ScreenToGroundPoint(pointer.Position) is not { } start || !IsGrabbed(item, pointer.Position, start)) return false;
            _activeSceneItemDrag = item;
            OnItemDragStart.Raise(new(item, start));
            return true;
        }
        if (_activeSceneItemDrag.OrNull() is null) return false;
        if (pointer.IsDown)
        {
            var seen = Vector2.Clamp(pointer.Position, default, App.Screen.Pixels); // outside the window it would be lost
            if (ScreenToGroundPoint(seen) is { } point) OnItemMove.Raise(new(item, point));
            return true;
        }
        _activeSceneItemDrag = null;
        isDragEnd = true;
        OnItemDragStop.Raise(new(item));
        return false;
    }

    /// <summary>It lies over its neighbours and their signs. What is being placed can be drawn by its cells, too.</summary>
    bool IsGrabbed(SceneItemBaseCtrl item, Vector2 pixel, Vector3 ground)
    {
        if (SceneController.instance!.eventsHelper.IsHeld(ItemAt(pixel))
            || item.renderHelper.Thing is { Look: not null } thing && thing.Covers(Iso.Project(SceneCamera.ToRay(pixel).Start)))
            return true;
        var (corner, size) = (item.GetPosition(), item.GetSize());
        return item == SceneController.instance!.eventsHelper.buyItem
            && ground.X >= corner.X && ground.X < corner.X + size.X && ground.Z >= corner.Z && ground.Z < corner.Z + size.Z;
    }

    /// <summary>The ground sticks to the pointer, and goes on for a while when it is let go.</summary>
    bool Pan(Pointer pointer)
    {
        if (GetCameraZoomFactor() >= _zoomFactorMax) return false;
        if (pointer.WentDown)
        {
            Grab(pointer);
            return false;
        }
        if (pointer.IsDown)
        {
            if (_isMouseDownWasOnUI || _isLongTapStarted || _lastPanPos is not { } held
                || ScreenToGroundPoint(pointer.Position) is not { } now) return false;
            Vector2 way = new(now.X - held.X, now.Z - held.Z);
            // A tap trembles a little.
            bool isFar = Vector2.Distance(pointer.Position, _lastPanScreenPos) > App.Screen.Pixels.Y * 5 / 640;
            if (!isFar && !(_isPanActive && way != Vector2.Zero))
            {
                _panVelocity = default;
                return false;
            }
            _panVelocity = way / MathF.Max(App.Clock.Delta, 0.001f);
            if (!_isPanActive) Taken.Raise();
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

    bool Zoom(Pointer pointer)
    {
        if (pointer.Wheel != 0 && !isUsingUI)
        {
            Taken.Raise();
            SceneCamera.HalfHeight = Math.Clamp(GetCameraZoomFactor() * (1 - pointer.Wheel / 10), zoomFactorMin, _zoomFactorMax);
            ValidateCamera();
            return true;
        }
        if (GetCameraZoomFactor() >= zoomFactorMin) return false;
        SceneCamera.HalfHeight += (zoomFactorMin - GetCameraZoomFactor()) * Math.Clamp(5 * App.Clock.Delta, 0, 1);
        return true;
    }

    /// <summary>Comes back softly from both limits.</summary>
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
        if (item is { isDestroyed: false }) OnItemTap.Raise(new(item, point));
        else if (point is not null) OnClickGround.Raise(new(null, point, _isLongTapStarted));
    }

    /// <summary>
    /// What a tap means: a sign over a roof, whatever is seen there, or else whose ground it is. While streets are edited,
    /// everything is ground.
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
