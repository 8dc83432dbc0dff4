namespace Game;

/// <summary>Targets of the shooting range, which pop up behind the benches in the background picture.</summary>
sealed class ShootingRangeTargets(Box room)
{
    /// <summary>Width of the background picture divided by its height.</summary>
    public const float Aspect = 2;

    /// <summary>
    /// Camera with which the background picture was made: height and distance,
    /// tangent of half the vertical field of view, and downward slope.
    /// </summary>
    const float EyeHeight = 2.3f, EyeAway = 9.4f, HalfViewSlope = 0.3057f, Down = 0.0266f;

    /// <summary>Height and width of a target, in the units of the background scene.</summary>
    const float Tall = 1.75f, Wide = Tall * 0.8f;

    /// <summary>Maximum distance of a hit from the target's vertical axis, as a fraction of the target's width.</summary>
    const float Body = 0.3f;

    /// <summary>
    /// Positions of the targets: offset from the middle to the right, height
    /// of the bench in front, and distance behind the middle of the room.
    /// </summary>
    static readonly (float X, float Bench, float Back)[] Places =
    [
        (-4.6f, 1.55f, 4.54f), (-1.6f, 1.55f, 4.54f), (1.6f, 1.55f, 4.54f), (4.6f, 1.55f, 4.54f),
        (-3.4f, 0.85f, 1.04f), (0, 0.85f, 1.04f), (3.4f, 0.85f, 1.04f),
    ];

    readonly Dictionary<int, Target> _up = [];
    int _last = -1;

    sealed record Target(Box Window, Image Board);

    /// <summary>Shows a new target at a random free position, but not at the last one. Does nothing if there is no such position.</summary>
    /// <param name="seconds">Seconds until the target disappears again.</param>
    public void PopUp(float seconds)
    {
        int[] free = [.. Enumerable.Range(0, Places.Length).Where(place => place != _last && !_up.ContainsKey(place))];
        if (free.Length == 0) return;
        int place = _last = room.App!.Dice.Pick(free);
        var (x, bench, back) = Places[place];
        float away = EyeAway + back, unit = room.Size.Y / 2 / (away * HalfViewSlope);
        Vector2 foot = new(room.Size.X / 2 + x * unit, room.Size.Y / 2 + (bench - EyeHeight + Down * away) * unit);
        Box window =
            room.Add(new Box { Anchor = Anchor.BottomLeft, Width = Wide * unit, Height = Tall * unit, Clips = true, Touchable = false });
        window.Offset = foot - new Vector2(window.Width / 2, 0);
        Image board = window.Add(new Image { Pivot = new(0.5f, 0) });
        board.Attach(new PosterCtrl { Poster = room.App.Dice.Below(2) == 0 ? "shooting-range-target-1" : "shooting-range-target-2" });
        Target target = _up[place] = new(window, board);
        UiSounds.Play("woosh_quick");
        board.Tween(-window.Height, -window.Height * 0.12f, 0.24f, y => board.Offset = new(0, y), Ease.BackOut);
        window.Tween(0, 0, seconds, static _ => { }).Then(() => Lower(place, target));
    }

    /// <param name="at">Position of the shot from the lower left corner of the room.</param>
    /// <returns>True if the shot hits a target.</returns>
    public bool Hit(Vector2 at)
    {
        foreach (var (place, (window, board)) in _up.OrderByDescending(static up => up.Key)) // front targets first: they cover the others
        {
            var inside = at - window.Offset;
            if (MathF.Abs(inside.X - window.Width / 2) > Body * window.Width
                || inside.Y < 0 || inside.Y > window.Height + board.Offset.Y) continue;
            _up.Remove(place);
            SoundController.instance.Play("HIT_WOOD");
            // the target spins and falls backwards
            board.Tween(1, 0, 0.42f, up => board.Scale = new(MathF.Abs(MathF.Cos((1 - up) * 9)), up, 1), Ease.QuadIn).Then(window.Destroy);
            return true;
        }
        SoundController.instance.Play("HIT_BULLET");
        AddHole(at);
        return false;
    }

    /// <summary>Lowers all targets at the end of the game.</summary>
    public void LowerAll()
    {
        foreach (var (place, target) in _up.ToArray()) Lower(place, target);
    }

    public void Clear()
    {
        _up.Clear();
        room.DestroyChildren();
    }

    /// <summary>Lowers a target that was not hit. Does nothing if it has been hit meanwhile.</summary>
    void Lower(int place, Target target)
    {
        if (_up.GetValueOrDefault(place) != target) return;
        _up.Remove(place);
        target.Board.Tween(target.Board.Offset.Y, -target.Window.Height, 0.2f,
            y => target.Board.Offset = new(0, y), Ease.QuadIn).Then(target.Window.Destroy);
    }

    void AddHole(Vector2 at)
    {
        const float Size = 13, Seconds = 4;
        Box hole = room.Add(new Box { Style = Styles.BulletHole, Anchor = Anchor.BottomLeft,
            Width = Size, Height = Size, Offset = at - new Vector2(Size / 2), Touchable = false });
        hole.Tween(1, 0, Seconds, alpha => hole.Alpha = alpha, Ease.QuadIn).Then(hole.Destroy);
    }
}
