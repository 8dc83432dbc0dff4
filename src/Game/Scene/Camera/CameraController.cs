namespace Game;

/// <summary>
/// The camera over the hood, and what the pointer does there: it pans and zooms, and tells taps, long taps and drags of the
/// selected item. The zoom is half of what is seen from bottom to top, in units.
/// </summary>
public sealed partial class CameraController : Component, ITakesBackKey
{
    const float zoomFactorDefault = 6, zoomFactorMin = 3, zoomFactorMaxBound = 25, horizontalResolution = 79.19596f;

    /// <summary>What is under the middle of the view sounds nearest.</summary>
    const float EarHeight = 10;

    /// <summary>The view stays over this part of the ground.</summary>
    static readonly Vector2 LeftAnchor = new(-30), RightAnchor = new(30);

    float _zoomFactorMax = zoomFactorMaxBound;
    readonly Node _ears = new() { Name = "Ears" };
    Vector2 _middle, _shaken;
    Tween? _lastZoomTo, _lastFocusPosition;
    Routine? _following, _shaking;

    public static CameraController? instance => Single<CameraController>.It;

    public Camera SceneCamera { get; private set; } = null!;

    /// <summary>Told after each pan and each zoom: marks over the houses follow.</summary>
    public Action? ScenePanCallback, SceneZoomCallback;

    public Signal<CameraControllerEvent> OnClickGround, OnClickGroundLongTap,
        OnItemTap, OnItemDragStart, OnItemDragStop, OnItemMove, OnItemMoveEnd;

    /// <summary>The player moves the view by his own hand.</summary>
    public Signal Taken;

    public bool isFollowItemActive { get; private set; }

    /// <summary>The point of the ground in the middle of the view.</summary>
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

    public float GetCameraZoomFactor() => SceneCamera.HalfHeight;

    public void SetCameraZoomFactor(float zoom)
    {
        EvaluateMaxZoomOut();
        SceneCamera.HalfHeight = zoom;
    }

    /// <summary>Also past the limits; the bounce brings it back.</summary>
    public void ZoomTo(float zoom, float seconds)
    {
        _lastZoomTo?.Cancel();
        _lastZoomTo = Tween(GetCameraZoomFactor(), zoom, seconds, value =>
        {
            SceneCamera.HalfHeight = value;
            SceneZoomCallback?.Invoke();
        }, Ease.SineInOut);
    }

    public void FocusToPosition(Vector3 point, float seconds)
    {
        _panVelocity = default;
        _lastFocusPosition?.Cancel();
        SoundController.instance.Play("woosh_fast");
        var (from, to) = (Middle, new Vector2(point.X, point.Z));
        _lastFocusPosition = Tween(0, 1, seconds, part =>
        {
            Middle = Vector2.Lerp(from, to, part);
            ValidateCamera();
            SceneZoomCallback?.Invoke();
        }, Ease.Linear);
    }

    /// <summary>Without an item, a focus that is under way ends where it is.</summary>
    public void FocusToTarget(SceneItemBaseCtrl? item, float seconds)
    {
        if (item.IsAlive()) FocusToPosition(item.GetTransformCenterPoint(), seconds);
        else _lastFocusPosition?.Cancel();
    }

    public void CancelSceneCameraTweens()
    {
        _lastZoomTo?.Cancel();
        _lastFocusPosition?.Cancel();
    }

    public void ResetCameraPosition()
    {
        CancelSceneCameraTweens();
        Middle = default;
        SetCameraZoomFactor(zoomFactorDefault);
    }

    /// <summary>Eases towards it within a second, then sticks to it.</summary>
    /// <param name="target">Null ends it.</param>
    /// <param name="seconds">Zero until it is told to stop.</param>
    public void FollowSceneItem(Node? target, float seconds)
    {
        _following?.Stop();
        isFollowItemActive = target.IsAlive();
        if (target.IsAlive()) _following = Run(Follow(target, seconds));
    }

    /// <summary>At once, for whoever leads the view himself; see <see cref="Component.Enabled"/> for the player's hand.</summary>
    internal void Show(Vector2 middle, float zoom)
    {
        CancelSceneCameraTweens();
        SceneCamera.HalfHeight = zoom;
        Middle = middle;
        SceneZoomCallback?.Invoke();
    }

    /// <summary>One step of a glide that somebody leads. The view stays over the hood.</summary>
    internal void Lead(Vector2 middle, float zoom)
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

    /// <summary>Keeps the view over the hood. When it shows more than the hood, the left and lower edges win.</summary>
    public void ValidateCamera()
    {
        var half = new Vector2(SceneCamera.HalfHeight * App.Screen.Pixels.X / App.Screen.Pixels.Y, SceneCamera.HalfHeight);
        var seen = Iso.Project(new(Middle.X, 0, Middle.Y));
        var (lower, upper) = (SeenCorners.Lower, SeenCorners.Upper);
        var moved = new Vector2(Within(seen.X, half.X, lower.X, upper.X), Within(seen.Y, half.Y, lower.Y, upper.Y)) - seen;
        if (moved != Vector2.Zero) Middle += Iso.OnGround(moved);

        static float Within(float at, float half, float low, float high) =>
            high - low <= 2 * half ? low + half : Math.Clamp(at, low + half, high - half);
    }

    /// <summary>A full-screen window covers the scene, or has gone.</summary>
    public void OnFullScreenOverlay(bool shown)
    {
        Enabled = !shown;
        App.Scene.Camera = shown ? null : SceneCamera;
        SoundController.instance.StartStopSceneSoundsStatus(shown);
    }

    /// <summary>Null where no ground is.</summary>
    public Vector3? ScreenToGroundPoint(Vector2 pixel) => SceneCamera.ToRay(pixel).OnGround;

    public bool IsPointInCameraView(Vector3 point)
    {
        var seen = SceneCamera.ToScreen(point);
        return seen.X > 0 && seen.X < App.Screen.Pixels.X && seen.Y > 0 && seen.Y < App.Screen.Pixels.Y && seen.Z >= 0;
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

    /// <summary>The corners of the hood as the camera sees them, in units.</summary>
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
                // whoever flies is seen before another point than the one below him
                var lift = new Vector3(0, (target as Thing)?.Lift ?? 0, 0);
                var behind = Iso.OnGround(Iso.Project(target.WorldPosition + lift));
                Middle = Vector2.Lerp(Middle, behind, (float)Math.Clamp(App.Clock.Time - start, 0, 1));
                ValidateCamera();
                yield return Wait.Frame;
            }
        }
        finally { isFollowItemActive = false; } // also when a window covers the hood meanwhile
    }

    /// <param name="amount">Seconds and units.</param>
    IEnumerator<Wait> ShakeFor(float amount)
    {
        Dice dice = new((ulong)App.Clock.Frame);
        for (double end = App.Clock.Time + amount; App.Clock.Time < end;)
        {
            _shaken = new Vector2(dice.Between(-1f, 1), dice.Between(-1f, 1)) * amount * 0.7f;
            Middle = _middle;
            yield return Wait.Frame;
        }
        _shaken = default;
        Middle = _middle;
    }
}
