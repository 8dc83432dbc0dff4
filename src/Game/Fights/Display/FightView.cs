namespace Game;

/// <summary>
/// Moves the camera during a fight. While the player can deploy units, the camera stays still and shows the whole hood.
/// After that, it follows the fight. If the player moves the view, the camera waits for a moment. Then it follows the units
/// near that place and keeps the player's zoom.
/// </summary>
public sealed class FightView : Component
{
    /// <summary>
    /// Parts of the screen that are covered: by the cards at the bottom, by the clock at the top, and by the panels at the sides.
    /// </summary>
    const float Foot = 0.2f, Head = 0.12f, Side = 0.25f;

    /// <summary>
    /// Limits of the zoom, as half of the visible height in units: the smallest for a hood, the largest at
    /// which waiting units can be recognised, and the largest for large hoods or while units fight far from each other.
    /// </summary>
    const float Nearest = 7, Farthest = 12, Widest = 19;

    /// <summary>
    /// Seconds without movement after a tap, and after the player has moved the view. The longer pause
    /// also applies after each movement of the pointer while units can be deployed.
    /// </summary>
    const double Pause = 2, LongPause = 5;

    /// <summary>Delay of the zoom behind its target, in seconds.</summary>
    const float ZoomSeconds = 0.5f;

    IReadOnlyList<SceneItemBaseCtrl> _people = [];
    double _restsUntil;
    bool _isChosen; // the player has chosen this view and zoom
    bool _zooms;
    float _speedX, _speedY, _zoomSpeed;
    (Vector2 Middle, float Zoom) _overview; // of the whole hood

    /// <summary>Zoom while the units are close together, as half of the visible height in units.</summary>
    public float Usual { get; init; } = 9;

    /// <summary>True while the player can deploy more units. Always false in replays.</summary>
    public bool HasReserve
    {
        get;
        set
        {
            if (field == value) return;
            (field, _isChosen) = (value, false); // until now, the player was looking for landing places
            _restsUntil = App.Clock.Time + Pause;
        }
    } = true;

    static CameraController Camera => CameraController.instance!;

    /// <summary>
    /// Shows the hood in the free part of the screen. If there is enough space, the waiting units are visible, too.
    /// </summary>
    /// <param name="landing">Two corners of the area in which the units wait.</param>
    public void ShowField(IReadOnlyList<SceneItemBaseCtrl> field, SceneItemBaseCtrl? mansion, (Vector3, Vector3) landing)
    {
        const float Beside = 3, Before = 2.5f; // space for landing units
        var crew = Around(landing.Item1, landing.Item2);
        var hood = field.Count == 0 ? crew : field.Select(static house => Around(house)).Aggregate(Join);
        hood = new(hood.X, hood.Y - Before, hood.Width + Beside, hood.Height + Before);
        if (Join(hood, crew) is var all && ZoomFor(all) <= Farthest) hood = all;
        float zoom = Math.Clamp(ZoomFor(hood), Nearest, Widest);
        _overview = (OnGround(Compose(hood, mansion is null ? hood : Around(mansion), zoom), zoom), zoom);
        Camera.SetViewWithinHood(_overview.Middle, zoom);
    }

    /// <summary>Shows all targets of a job in the free part of the screen, with space to land at both sides.</summary>
    public void ShowTargets(IReadOnlyList<SceneItemBaseCtrl> targets, float seconds)
    {
        var (middle, zoom) = Fit(targets.Select(static target => Around(target)).Aggregate(Join), Usual, Farthest);
        Camera.FocusToPosition(new(middle.X, 0, middle.Y), seconds);
        Camera.ZoomTo(zoom, seconds);
    }

    /// <summary>Follows the units that are not defeated, and shows what they attack, from now on.</summary>
    public void Follow(IReadOnlyList<SceneItemBaseCtrl> people)
    {
        if (_people.Count == 0) Rest(Pause);
        _people = people;
    }

    /// <summary>Pauses the movement, so that nothing moves away while the player is tapping or aiming.</summary>
    void Rest(double seconds) => _restsUntil = Math.Max(_restsUntil, App.Clock.Time + seconds);

    protected override void OnCreate() => Camera.MovedByPlayer += OnMoved;

    /// <summary>PERF: called in each frame of a fight.</summary>
    protected override void OnUpdate()
    {
        if (_people.Count == 0 || !Camera.Enabled) return; // the camera is moved by something else
        if (SceneController.instance is { combatHelper.IsHeld: true }) return; // the tutorial shows the player where to tap
        if (App.Pointer.IsDown || HasReserve && !App.Pointer.IsResting) Rest(HasReserve ? LongPause : Pause);
        if (App.Clock.Time < _restsUntil)
        {
            _speedX = _speedY = _zoomSpeed = 0;
            return;
        }
        if (HasReserve)
        {
            _isChosen &= IsMuchInView();
            if (!_isChosen) MoveTo(_overview);
        }
        else if (_isChosen) FollowNearest();
        else FollowAll();
    }

    /// <summary>
    /// Returns true if a good part of the units is neither covered by the display nor at the edge of the screen, or if none are fighting.
    /// </summary>
    bool IsMuchInView()
    {
        const int Part = 3;
        const float Edge = 0.1f;
        int fighting = 0, seen = 0;
        for (int i = 0; i < _people.Count; i++)
        {
            if (_people[i] is not { IsGone: false, isDestroyed: false } fighter) continue;
            fighting++;
            if (Camera.IsPointInCameraView(fighter.Node.Position, Edge, Foot, Head)) seen++;
        }
        return seen * Part >= fighting;
    }

    /// <summary>Shows all units that are not defeated, and what they attack.</summary>
    void FollowAll()
    {
        const float Beside = 2; // units between the outermost fighters and the edge of the screen
        Rect? fight = null, targets = null;
        for (int i = 0; i < _people.Count; i++)
        {
            if (_people[i] is not { IsGone: false, isDestroyed: false } fighter) continue;
            fight = Extend(fight, Around(fighter.Node.Position, fighter.Node.Position));
            if (fighter.aiHelper.GetDestroyTarget() is { IsGone: false } target) targets = Extend(targets, Around(target));
        }
        if (fight is not { } field) return;
        field = field with { X = field.X - Beside, Width = field.Width + 2 * Beside };
        MoveTo(Fit(field, Usual, Widest, targets));
    }

    /// <summary>Keeps the zoom and moves to where most units are. The nearer they are to the current view, the more they count.</summary>
    void FollowNearest()
    {
        float zoom = Camera.GetCameraZoomFactor(), all = 0;
        var (now, sum) = (Iso.Project(Camera.Middle.X, Camera.Middle.Y) + new Vector2(0, (Foot - Head) * zoom), Vector2.Zero);
        for (int i = 0; i < _people.Count; i++)
        {
            if (_people[i] is not { IsGone: false, isDestroyed: false } fighter) continue;
            var place = Iso.Project(fighter.Node.Position);
            float away = Vector2.DistanceSquared(place, now) / (zoom * zoom), weight = 1 / (1 + away * away);
            if (fighter.aiHelper.GetDestroyTarget() is { IsGone: false } target)
                place = (place + Iso.Project(target.GetTransformCenterPoint())) / 2;
            sum += weight * place;
            all += weight;
        }
        if (all > 0) MoveTo((OnGround(sum / all, zoom), zoom));
    }

    void MoveTo((Vector2 Middle, float Zoom) view)
    {
        const float Sluggish = 1.6f;
        var now = Camera.Middle;
        float zoom = Approach(view.Zoom), seconds = _zooms ? ZoomSeconds : Sluggish;
        Camera.SetViewWithinHood(
            new(Glide(now.X, view.Middle.X, ref _speedX, seconds), Glide(now.Y, view.Middle.Y, ref _speedY, seconds)), zoom);
    }

    /// <summary>Returns the next value of a movement that starts and ends gently, even if its target jumps.</summary>
    /// <param name="speed">Change per second, kept between two frames.</param>
    /// <param name="seconds">Delay with which the value follows its target.</param>
    float Glide(float now, float target, ref float speed, float seconds)
    {
        float strength = 2 / seconds, away = now - target, passed = App.Clock.Delta, left = MathF.Exp(-strength * passed);
        float change = (speed + strength * away) * passed;
        speed = (speed - strength * change) * left;
        return target + (away + change) * left;
    }

    /// <summary>
    /// Returns the zoom for this frame. PERF: after each change of the zoom, all
    /// pictures are drawn in a new size. So it changes rarely, and then quickly.
    /// </summary>
    float Approach(float zoom)
    {
        const float Wrong = 1, Right = 0.05f;
        float now = Camera.GetCameraZoomFactor();
        _zooms = MathF.Abs(zoom - now) > (_zooms ? Right : Wrong);
        if (_zooms) return Glide(now, zoom, ref _zoomSpeed, ZoomSeconds);
        _zoomSpeed = 0;
        return now;
    }

    void OnMoved()
    {
        if (!_isChosen) Camera.CancelSceneCameraTweens();
        _isChosen = true;
        Rest(LongPause);
    }

    /// <summary>
    /// Returns the position and zoom of the camera that show an area in the free part of the screen, or at least its front.
    /// </summary>
    /// <param name="others">Another area, which is shown as far as it fits beside the first one. It doesn't change the zoom.</param>
    (Vector2 Middle, float Zoom) Fit(Rect area, float nearest, float farthest, Rect? others = null)
    {
        float zoom = Math.Clamp(ZoomFor(area), nearest, farthest);
        float right = zoom * App.Screen.Pixels.X / App.Screen.Pixels.Y, up = zoom * (1 - Foot - Head);
        area = area with { Height = MathF.Min(area.Height, 2 * up) };
        var all = Extend(others, area);
        Vector2 middle = new(Place(all.X, all.Right, area.X, area.Right, right, right), Place(all.Y, all.Top, area.Y, area.Top, up, up));
        return (OnGround(middle, zoom), zoom);
    }

    /// <summary>
    /// Returns the point for the centre of the free part: the centre of the hood, or the
    /// mansion if the hood is too large. The mansion is never covered by the display.
    /// </summary>
    Vector2 Compose(Rect hood, Rect mansion, float zoom)
    {
        float right = zoom * App.Screen.Pixels.X / App.Screen.Pixels.Y, up = zoom * (1 - Foot - Head);
        return new(Place(hood.X, hood.Right, mansion.X, mansion.Right, right, right * (1 - 2 * Side)),
            Place(hood.Y, hood.Top, mansion.Y, mansion.Top, up, up));
    }

    /// <summary>Returns the middle of the view on one axis. It shows a range, and in any case the important part of this range.</summary>
    /// <param name="from">Start of the important part, which ends at <paramref name="to"/>.</param>
    /// <param name="half">Half of the visible length.</param>
    /// <param name="free">Half of the length in which the important part has to be.</param>
    static float Place(float low, float high, float from, float to, float half, float free)
    {
        float middle = high - low <= 2 * half ? (low + high) / 2 : Limit((from + to) / 2, low + half, high - half);
        return to - from > 2 * free ? (from + to) / 2 : Limit(middle, to - free, from + free);

        // unlike Math.Clamp, allows rounding errors to swap the limits
        static float Limit(float value, float low, float high) => MathF.Max(low, MathF.Min(value, high));
    }

    /// <summary>Returns the position of the camera that shows a point in the centre of the free part of the screen.</summary>
    static Vector2 OnGround(Vector2 seen, float zoom) => Iso.OnGround(seen - new Vector2(0, (Foot - Head) * zoom));

    float ZoomFor(Rect area) => MathF.Max(area.Height / (1 - Foot - Head), area.Width * App.Screen.Pixels.Y / App.Screen.Pixels.X) / 2;

    static Rect Around(SceneItemBaseCtrl house) => Around(house.GetPosition(), house.GetPosition() + house.GetSize());

    /// <summary>Returns the part of the picture that shows an area of the ground, including the units on it.</summary>
    static Rect Around(Vector3 from, Vector3 to)
    {
        const float Tall = 2, Rim = 1;
        var (low, high) = (Vector3.Min(from, to) - new Vector3(Rim), Vector3.Max(from, to) + new Vector3(Rim));
        var seen = Iso.Bounds(new(low.X, low.Z, high.X - low.X, high.Z - low.Z));
        return seen with { Height = seen.Height + Tall };
    }

    /// <summary>Returns an area that contains both. The first one is null if there is none yet.</summary>
    static Rect Extend(Rect? area, Rect other) => area is { } one ? Join(one, other) : other;

    static Rect Join(Rect one, Rect other)
    {
        float left = MathF.Min(one.X, other.X), bottom = MathF.Min(one.Y, other.Y);
        return new(left, bottom, MathF.Max(one.Right, other.Right) - left, MathF.Max(one.Top, other.Top) - bottom);
    }
}
