namespace Game;

/// <summary>What a thing feels for a moment: its own weapon throws it back, and a hit lights it up.</summary>
/// <remarks>PERF: hundreds of shots in a second must not leave anything to be cleaned up.</remarks>
sealed class Jolt : Component<Thing>
{
    const float KickSeconds = 0.22f, KickUnits = 0.11f, BlinkSeconds = 0.35f, Brightest = 0.75f;

    Vector2 _back;
    Color _color;
    float _kick, _blink;

    public static Jolt Of(Thing thing) => thing.Get<Jolt>() ?? thing.Attach(new Jolt());

    /// <param name="way">Of the shot, on the ground.</param>
    public void Kick(Vector3 way) => (_back, _kick, Enabled) = (Iso.Project(-way) * KickUnits, KickSeconds, true);

    public void Blink(Color color) => (_color, _blink, Enabled) = (color, BlinkSeconds, true);

    public void Stop() => (_kick, _blink, Enabled) = (0, 0, false);

    protected override void OnUpdate()
    {
        if (_kick > 0) Node.Sway = _back * Fade(ref _kick, KickSeconds);
        if (_blink > 0) Node.Flash = _color with { A = Brightest * Fade(ref _blink, BlinkSeconds) };
        Enabled = _kick > 0 || _blink > 0;
    }

    float Fade(ref float left, float whole)
    {
        left = MathF.Max(0, left - App.Clock.Delta);
        return left / whole * (left / whole);
    }
}
