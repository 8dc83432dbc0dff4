namespace Game;

/// <summary>Short reactions of a unit or building to shots: recoil, shaking and flashing.</summary>
/// <remarks>PERF: hundreds of shots per second must not create any garbage.</remarks>
sealed class Jolt : Component<Thing>
{
    const float KickSeconds = 0.22f, KickUnits = 0.11f, BlinkSeconds = 0.35f,
        Brightest = 0.75f, ShakeSeconds = 0.25f, ShakeUnits = 0.035f, Trembling = 50;

    Vector2 _back;
    Color _color;
    float _kick, _blink, _shake;

    public static Jolt Of(Thing thing) => thing.Get<Jolt>() ?? thing.Attach(new Jolt());

    /// <param name="way">Direction of the shot on the ground.</param>
    public void Kick(Vector3 way) => (_back, _kick, Enabled) = (Iso.Project(-way) * KickUnits, KickSeconds, true);

    /// <summary>Starts a flash. During a flash, further hits are ignored, so that the unit does not stay white.</summary>
    public void Blink(Color color)
    {
        if (_blink <= 0 || color != _color) (_color, _blink, Enabled) = (color, BlinkSeconds, true);
    }

    /// <summary>Starts to shake. While it shakes, further hits are ignored.</summary>
    public void Shake()
    {
        if (_shake <= 0) (_shake, Enabled) = (ShakeSeconds, true);
    }

    public void Stop() => (_kick, _blink, _shake, Enabled) = (0, 0, 0, false);

    protected override void OnUpdate()
    {
        if (_kick > 0 || _shake > 0)
        {
            float tremor = MathF.Sin(_shake * Trembling) * ShakeUnits;
            Node.Sway = _back * Fade(ref _kick, KickSeconds) + new Vector2(tremor * Fade(ref _shake, ShakeSeconds), 0);
        }
        if (_blink > 0) Node.Flash = _color with { A = Brightest * Fade(ref _blink, BlinkSeconds) };
        Enabled = _kick > 0 || _blink > 0 || _shake > 0;
    }

    float Fade(ref float left, float whole)
    {
        left = MathF.Max(0, left - App.Clock.Delta);
        return left / whole * (left / whole);
    }
}
