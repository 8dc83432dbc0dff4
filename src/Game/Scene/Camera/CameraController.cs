namespace Game;

/// <summary>
/// The camera above the hood and its control by the pointer: panning, zooming, taps, long taps, and
/// dragging of the selected item. The zoom factor is half the height of the visible area in units.
/// </summary>
public sealed partial class CameraController : Component, ITakesBackKey
{
    const float zoomFactorDefault = 6, zoomFactorMin = 3, zoomFactorMaxBound = 25, horizontalResolution = 79.19596f;

    /// <summary>Height of the sound listener above the ground. Sounds are loudest in the centre of the view.</summary>
    const float EarHeight = 10;

    /// <summary>Maximum distance in cells for which the view moves without a sound, for example to the next piece of a fence.</summary>
    const float SilentDistance = 3;

    /// <summary>Corners of the ground area to which the view is limited.</summary>
    static readonly Vector2 LeftAnchor = new(-30), RightAnchor = new(30);

    float _zoomFactorMax = zoomFactorMaxBound;
    readonly Node _ears = new() { Name = "Ears" };
    Vector2 _middle, _shaken;
    Tween? _lastZoomTo, _lastFocusPosition, _lastFootChange;
    Routine? _following, _shaking;

    public static CameraController? instance => Single<CameraController>.It;

    public Camera SceneCamera { get; private set; } = null!;

    /// <summary>Called after each pan and each zoom, to update the signs above buildings.</summary>
    public Action? ScenePanCallback, SceneZoomCallback;

    public Signal<CameraControllerEvent> OnClickGround, OnClickGroundLongTap,
        OnItemTap, OnItemDragStart, OnItemDragStop, OnItemMove, OnItemMoveEnd;

    /// <summary>Raised when the player pans or zooms.</summary>
    public Signal MovedByPlayer;

    public bool isFollowItemActive { get; private set; }

    /// <summary>Point on the ground in the centre of the view.</summary>
    public Vector2 Middle
    {
        get => _middle;
        private set
        {
            _middle = value;
            SceneCamera.LookOver(_middle + _shaken);
            _ears.Position = new(_middle.X, EarHeight, _middle.Y);
        }
    }

    /// <summary>Like <see cref="Camera.ToScreen"/>, but ignores the shaking of the camera, so that signs don't shake.</summary>
    public Vector3 ToSteadyScreen(Vector3 point) => SceneCamera.ToScreen(point + new Vector3(_shaken.X, 0, _shaken.Y));

    /// <summary>
    /// Part of the screen's height that a bar covers at the bottom. The view can be moved down by as much, so that nothing stays behind
    /// the bar. When it is set to 0, the view glides back to its usual limits.
    /// </summary>
    public float CoveredFoot
    {
        get;
        set
        {
            _lastFootChange?.Cancel();
            if (value >= field) field = value;
            else _lastFootChange = Tween(field, value, 0.3f, part =>
            {
                field = part;
                ValidateCamera();
                SceneZoomCallback?.Invoke();
            });
        }
    }

    public float GetCameraZoomFactor() => SceneCamera.HalfHeight;

    public void SetCameraZoomFactor(float zoom)
    {
        EvaluateMaxZoomOut();
        SceneCamera.HalfHeight = zoom;
    }

    /// <summary>Animates the zoom factor until the player zooms. It may exceed the limits; the view then moves back.</summary>
    public void ZoomTo(float zoom, float seconds)
    {
        StopZooming();
        _lastZoomTo = Tween(GetCameraZoomFactor(), zoom, seconds, value =>
        {
            SceneCamera.HalfHeight = value;
            SceneZoomCallback?.Invoke();
        }, Ease.SineInOut);
    }

    /// <summary>Moves the view to a point, unless the player moves it elsewhere meanwhile.</summary>
    public void FocusToPosition(Vector3 point, float seconds)
    {
        _panVelocity = default;
        _lastFocusPosition?.Cancel();
        var (from, to) = (Middle, new Vector2(point.X, point.Z));
        if (Vector2.Distance(from, to) > SilentDistance) SoundController.instance.Play("woosh_fast");
        _lastFocusPosition = Tween(0, 1, seconds, part =>
        {
            Middle = Vector2.Lerp(from, to, part);
            ValidateCamera();
            SceneZoomCallback?.Invoke();
        }, Ease.Linear);
    }

    /// <summary>Moves the view to an item. If the item is null or destroyed, stops the current movement instead.</summary>
    /// <param name="aside">Distance in pixels from the centre of the screen at which the item appears.</param>
    public void FocusToTarget(SceneItemBaseCtrl? item, float seconds, Vector2 aside = default)
    {
        var way = Iso.OnGround(aside * 2 * GetCameraZoomFactor() / App.Screen.Pixels.Y);
        if (item.IsAlive()) FocusToPosition(item.GetTransformCenterPoint() - new Vector3(way.X, 0, way.Y), seconds);
        else _lastFocusPosition?.Cancel();
    }

    public void CancelSceneCameraTweens()
    {
        StopZooming();
        _lastFocusPosition?.Cancel();
    }

    void StopZooming()
    {
        _lastZoomTo?.Cancel();
        _wheelGoal = null;
    }

    public void ResetCameraPosition()
    {
        FollowSceneItem(null, 0); // the target stays alive when its scene is unloaded, because its node is used again
        CancelSceneCameraTweens();
        Middle = default;
        SetCameraZoomFactor(zoomFactorDefault);
    }

    /// <summary>Follows a node: approaches it within a second, then stays with it.</summary>
    /// <param name="target">Null stops following.</param>
    /// <param name="seconds">Duration in seconds; 0 or less for no limit.</param>
    public void FollowSceneItem(Node? target, float seconds)
    {
        _following?.Stop();
        isFollowItemActive = target.IsAlive();
        if (target.IsAlive()) _following = Run(Follow(target, seconds));
    }

    /// <summary>
    /// Sets the view immediately, for callers that animate the camera themselves.
    /// To block the player's input meanwhile, disable this component.
    /// </summary>
    internal void Show(Vector2 middle, float zoom)
    {
        CancelSceneCameraTweens();
        SceneCamera.HalfHeight = zoom;
        Middle = middle;
        SceneZoomCallback?.Invoke();
    }

    /// <summary>Like <see cref="Show"/>, but limits the view to the hood and does not stop other animations.</summary>
    internal void SetViewWithinHood(Vector2 middle, float zoom)
    {
        SceneCamera.HalfHeight = zoom;
        Middle = middle;
        ValidateCamera();
        SceneZoomCallback?.Invoke();
    }

    public void Shake(float amount)
    {
        if (_isPanActive || amount <= 0) return;
        _shaking?.Stop();
        _shaking = Run(ShakeFor(amount));
    }

    /// <summary>
    /// Moves the view back if it shows more than the hood. In a direction in which
    /// the view is larger than the hood, their left or lower edges are aligned.
    /// </summary>
    public void ValidateCamera()
    {
        var half = new Vector2(SceneCamera.HalfHeight * App.Screen.Pixels.X / App.Screen.Pixels.Y, SceneCamera.HalfHeight);
        var seen = Iso.Project(new(Middle.X, 0, Middle.Y));
        var (lower, upper) = (SeenCorners.Lower, SeenCorners.Upper);
        lower.Y -= 2 * half.Y * CoveredFoot;
        var moved = new Vector2(Within(seen.X, half.X, lower.X, upper.X), Within(seen.Y, half.Y, lower.Y, upper.Y)) - seen;
        if (moved != Vector2.Zero) Middle += Iso.OnGround(moved);

        static float Within(float at, float half, float low, float high) =>
            high - low <= 2 * half ? low + half : Math.Clamp(at, low + half, high - half);
    }

    /// <summary>
    /// Stops or restarts the camera, its input and the scene's sounds, when a full-screen window covers or uncovers the scene.
    /// </summary>
    public void OnFullScreenOverlay(bool shown)
    {
        Enabled = !shown;
        App.Scene.Camera = shown ? null : SceneCamera;
        SoundController.instance.StartStopSceneSoundsStatus(shown);
    }

    /// <summary>Returns the point of the ground at a position of the screen, or null if there is no ground.</summary>
    public Vector3? ScreenToGroundPoint(Vector2 pixel) => SceneCamera.ToRay(pixel).OnGround;

    /// <summary>Returns true if a point is on the screen, and not in the parts at its edges that are excluded.</summary>
    /// <param name="side">Excluded part of the screen's width at each side.</param>
    /// <param name="foot">Excluded part of its height at the bottom; <paramref name="head"/> is that at the top.</param>
    public bool IsPointInCameraView(Vector3 point, float side = 0, float foot = 0, float head = 0)
    {
        var seen = SceneCamera.ToScreen(point);
        float x = seen.X / App.Screen.Pixels.X, y = seen.Y / App.Screen.Pixels.Y;
        return x > side && x < 1 - side && y > foot && y < 1 - head && seen.Z >= 0;
    }

    protected override void OnCreate()
    {
        Single<CameraController>.It = this;
        App.Scene.Camera = SceneCamera = Node.Add(new Camera { Name = "SceneCamera" });
        App.Sounds.Listener = Node.Add(_ears);
        ResetCameraPosition();
        App.Screen.Resized += EvaluateMaxZoomOut;
        if (SceneOverlayManager.instance is { } layer) layer.OnFullScreenOverlay += OnCovered;
    }

    void OnCovered(bool covers, ClosableWindowFullScreenCtrl window)
    {
        if (covers ? window.disableSceneCamera : App.Scene.Camera is null) OnFullScreenOverlay(covers);
    }

    /// <summary>Corners of the hood as projected by the camera, in units.</summary>
    static (Vector2 Lower, Vector2 Upper) SeenCorners { get; } = Corners();

    static (Vector2, Vector2) Corners()
    {
        Vector2 lower = new(float.PositiveInfinity), upper = new(float.NegativeInfinity);
        foreach (var (x, z) in new[] { (LeftAnchor.X, LeftAnchor.Y), (LeftAnchor.X, RightAnchor.Y),
            (RightAnchor.X, LeftAnchor.Y), (RightAnchor.X, RightAnchor.Y) })
        {
            var seen = Iso.Project(new(x, 0, z));
            (lower, upper) = (Vector2.Min(lower, seen), Vector2.Max(upper, seen));
        }
        return (lower, upper);
    }

    void EvaluateMaxZoomOut()
    {
        float aspect = App.Screen.Pixels.X / App.Screen.Pixels.Y;
        _zoomFactorMax = MathF.Min(zoomFactorMaxBound, horizontalResolution / MathF.Max(aspect, 1 / aspect) * 0.5f);
    }

    IEnumerator<Wait> Follow(Node target, float seconds)
    {
        double start = App.Clock.Time;
        try
        {
            while (target.IsAlive() && (seconds <= 0 || App.Clock.Time - start <= seconds))
            {
                // the view is centred on the target itself if it flies, not on the ground below it
                var lift = new Vector3(0, (target as Thing)?.Lift ?? 0, 0);
                var behind = Iso.OnGround(Iso.Project(target.WorldPosition + lift));
                Middle = Vector2.Lerp(Middle, behind, (float)Math.Clamp(App.Clock.Time - start, 0, 1));
                ValidateCamera();
                yield return Wait.Frame;
            }
        }
        finally { isFollowItemActive = false; } // also if a window stops the routine
    }

    /// <summary>Shakes the camera.</summary>
    /// <param name="amount">Duration in seconds, and strength.</param>
    IEnumerator<Wait> ShakeFor(float amount)
    {
        Dice dice = new((ulong)App.Clock.Frame);
        try
        {
            for (double end = App.Clock.Time + amount; App.Clock.Time < end;)
            {
                _shaken = new Vector2(dice.Between(-1f, 1), dice.Between(-1f, 1)) * amount * 0.7f;
                Middle = _middle;
                yield return Wait.Frame;
            }
        }
        finally // also if a window stops the routine
        {
            _shaken = default;
            Middle = _middle;
        }
    }
}
