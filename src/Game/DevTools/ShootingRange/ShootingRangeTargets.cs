namespace Game;

/// <summary>The places behind the benches of the room on the picture, and what pops up there.</summary>
sealed class ShootingRangeTargets(Box room)
{
    /// <summary>Width of the picture, as part of its height.</summary>
    public const float Aspect = 2;

    /// <summary>Of the camera that took it: where it stood, half of what it saw from bottom to top, and how far it looked down.</summary>
    const float EyeHeight = 2.3f, EyeAway = 9.4f, Half = 0.3057f, Down = 0.0266f;

    /// <summary>Units of a target.</summary>
    const float Tall = 1.75f, Wide = Tall * 0.8f;

    /// <summary>How far a shot may be from its middle, as part of its width.</summary>
    const float Body = 0.3f;

    /// <summary>
    /// Where it stands from left to right, how high the bench before it is, and how far that lies behind the middle of the room.
    /// </summary>
    static readonly (float X, float Bench, float Back)[] Places =
    [
        (-4.6f, 1.55f, 4.54f), (-1.6f, 1.55f, 4.54f), (1.6f, 1.55f, 4.54f), (4.6f, 1.55f, 4.54f),
        (-3.4f, 0.85f, 1.04f), (0, 0.85f, 1.04f), (3.4f, 0.85f, 1.04f),
    ];

    readonly Dictionary<int, Target> _up = [];
    int _last = -1;

    sealed record Target(Box Window, Image Board);

    /// <summary>Somewhere else than the last one. When every place is taken, nothing comes up.</summary>
    /// <param name="seconds">That it stays.</param>
    public void PopUp(float seconds)
    {
        int[] free = [.. Enumerable.Range(0, Places.Length).Where(place => place != _last && !_up.ContainsKey(place))];
        if (free.Length == 0) return;
        int place = _last = room.App!.Dice.Pick(free);
        var (x, bench, back) = Places[place];
        float away = EyeAway + back, unit = room.Size.Y / 2 / (away * Half);
        Vector2 foot = new(room.Size.X / 2 + x * unit, room.Size.Y / 2 + (bench - EyeHeight + Down * away) * unit);
        Box window =
            room.Add(new Box { Anchor = Anchor.BottomLeft, Width = Wide * unit, Height = Tall * unit, Clips = true, Touchable = false });
        window.Offset = foot - new Vector2(window.Width / 2, 0);
        Image board = window.Add(new Image { Pivot = new(0.5f, 0) });
        board.Attach(new PosterCtrl { Poster = room.App.Dice.Below(2) == 0 ? "shooting-range-target-1" : "shooting-range-target-2" });
        Target target = _up[place] = new(window, board);
        UiSounds.Play("woosh_quick");
        board.Tween(-window.Height, -window.Height * 0.12f, 0.24f, y => board.Offset = new(0, y), Ease.BackOut);
        window.Tween(0, 0, seconds, static _ => { }).Then(() => Drop(place, target));
    }

    /// <param name="at">From the lower left corner of the room.</param>
    /// <returns>Whether something falls there.</returns>
    public bool Hit(Vector2 at)
    {
        foreach (var (place, (window, board)) in _up.OrderByDescending(static up => up.Key)) // what stands before others is hit first
        {
            var inside = at - window.Offset;
            if (MathF.Abs(inside.X - window.Width / 2) > Body * window.Width
                || inside.Y < 0 || inside.Y > window.Height + board.Offset.Y) continue;
            _up.Remove(place);
            SoundController.instance.Play("HIT_WOOD");
            // it spins, and falls on its back
            board.Tween(1, 0, 0.42f, up => board.Scale = new(MathF.Abs(MathF.Cos((1 - up) * 9)), up, 1), Ease.QuadIn).Then(window.Destroy);
            return true;
        }
        SoundController.instance.Play("HIT_BULLET");
        AddHole(at);
        return false;
    }

    /// <summary>Nobody shoots any more.</summary>
    public void Sink()
    {
        foreach (var (place, target) in _up.ToArray()) Drop(place, target);
    }

    public void Clear()
    {
        _up.Clear();
        room.DestroyChildren();
    }

    /// <summary>Nobody has hit it.</summary>
    void Drop(int place, Target target)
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
