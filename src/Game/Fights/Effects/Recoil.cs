namespace Game;

/// <summary>A weapon throws back whoever fires it, and he comes forward again.</summary>
sealed class Recoil : Component<Thing>
{
    const float Seconds = 0.22f, Units = 0.11f;

    Vector2 _back;
    float _left;

    /// <param name="way">Of the shot, on the ground.</param>
    public void Kick(Vector3 way)
    {
        (_back, _left) = (Iso.Project(-way) * Units, Seconds);
        Enabled = true;
    }

    protected override void OnUpdate()
    {
        _left = MathF.Max(0, _left - App.Clock.Delta);
        float part = _left / Seconds;
        Node.Sway = _back * part * part;
        Enabled = _left > 0;
    }
}
