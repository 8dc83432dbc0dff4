namespace Game;

/// <summary>
/// Leads the player's eye through a fight: over the field, then after his people. It ends when he moves the view himself.
/// </summary>
public sealed class FightView : Component
{
    /// <summary>Parts of the screen's height that the crew's cards and the plates at the top cover.</summary>
    const float Foot = 0.2f, Head = 0.12f;

    /// <summary>Half of what is seen from bottom to top, in units: a small hood, and how far people can be told apart.</summary>
    const float Nearest = 7, Farthest = 12;

    IReadOnlyList<SceneItemBaseCtrl> _people = [];
    double _restsUntil;
    bool _zooms;

    /// <summary>Half of what is seen from bottom to top, while people fight close together.</summary>
    public float Usual { get; init; } = 9;

    /// <summary>The player has moved the view.</summary>
    public bool IsTaken { get; private set; }

    static CameraController Camera => CameraController.instance!;

    /// <summary>All that stands there and those who are about to go, as far as there is room: they come first.</summary>
    /// <param name="landing">Two corners of the place where they wait.</param>
    public void ShowField(IEnumerable<SceneItemBaseCtrl> field, SceneItemBaseCtrl? mansion, (Vector3, Vector3) landing, float seconds)
    {
        if (IsTaken) return;
        var crew = Around(landing.Item1, landing.Item2);
        var all = field.Aggregate(crew, static (area, house) => Join(area, Around(house)));
        var way = mansion is null ? crew : Join(crew, Around(mansion));
        var (middle, zoom) = Fit(ZoomFor(all) <= Farthest ? all : way, Nearest);
        Camera.FocusToPosition(new(middle.X, 0, middle.Y), seconds);
        Camera.ZoomTo(zoom, seconds);
    }

    /// <summary>From now on it glides after those of them who stand.</summary>
    public void Follow(IReadOnlyList<SceneItemBaseCtrl> people)
    {
        if (_people.Count > 0) return;
        _people = people;
        Rest();
    }

    /// <summary>Nothing moves under the finger of somebody who is about to point at something.</summary>
    void Rest()
    {
        const double Pause = 1.5;
        _restsUntil = App.Clock.Time + Pause;
    }

    protected override void OnCreate() => Camera.Taken += OnTaken;

    /// <summary>PERF: in each frame of a fight.</summary>
    protected override void OnUpdate()
    {
        const float Sluggish = 1.6f;
        if (IsTaken || _people.Count == 0 || !Camera.Enabled) return; // somebody else leads the view
        if (SceneController.instance is { combatHelper.IsHeld: true }) return; // the guide does, to where the player is to tap
        if (App.Pointer.IsDown) Rest();
        if (App.Clock.Time < _restsUntil) return;
        Rect? fight = null;
        for (int i = 0; i < _people.Count; i++)
        {
            if (_people[i] is not { IsGone: false, isDestroyed: false } fighter) continue;
            var here = Around(fighter.Node.Position, fighter.Node.Position);
            fight = fight is { } area ? Join(area, here) : here;
        }
        if (fight is not { } field) return;
        var (middle, zoom) = Fit(field, Usual);
        Camera.Lead(Vector2.Lerp(Camera.Middle, middle, 1 - MathF.Exp(-App.Clock.Delta / Sluggish)), Approach(zoom));
    }

    /// <summary>PERF: whatever is seen in another size is drawn anew, so the size changes seldom, and then quickly.</summary>
    float Approach(float zoom)
    {
        const float Wrong = 1, Right = 0.05f, Sluggish = 0.5f;
        float now = Camera.GetCameraZoomFactor();
        _zooms = MathF.Abs(zoom - now) > (_zooms ? Right : Wrong);
        return _zooms ? float.Lerp(now, zoom, 1 - MathF.Exp(-App.Clock.Delta / Sluggish)) : now;
    }

    void OnTaken()
    {
        if (!IsTaken) Camera.CancelSceneCameraTweens();
        IsTaken = true;
    }

    /// <summary>
    /// Where the camera has to be for an area of the picture to lie in the free part of the screen, or at least its front.
    /// </summary>
    (Vector2 Middle, float Zoom) Fit(Rect area, float nearest)
    {
        float zoom = Math.Clamp(ZoomFor(area), nearest, Farthest);
        area = area with { Height = MathF.Min(area.Height, 2 * zoom * (1 - Foot - Head)) };
        return (Iso.OnGround(area.Center - new Vector2(0, (Foot - Head) * zoom)), zoom);
    }

    float ZoomFor(Rect area) => MathF.Max(area.Height / (1 - Foot - Head), area.Width * App.Screen.Pixels.Y / App.Screen.Pixels.X) / 2;

    static Rect Around(SceneItemBaseCtrl house) => Around(house.GetPosition(), house.GetPosition() + house.GetSize());

    /// <summary>The part of the picture that shows a part of the ground, with those who stand there.</summary>
    static Rect Around(Vector3 from, Vector3 to)
    {
        const float Tall = 2, Rim = 1;
        var (low, high) = (Vector3.Min(from, to) - new Vector3(Rim), Vector3.Max(from, to) + new Vector3(Rim));
        var seen = Iso.Bounds(new(low.X, low.Z, high.X - low.X, high.Z - low.Z));
        return seen with { Height = seen.Height + Tall };
    }

    static Rect Join(Rect one, Rect other)
    {
        float left = MathF.Min(one.X, other.X), bottom = MathF.Min(one.Y, other.Y);
        return new(left, bottom, MathF.Max(one.Right, other.Right) - left, MathF.Max(one.Top, other.Top) - bottom);
    }
}
