namespace Game;

/// <summary>Makes its box jump and shake every few seconds, to attract the player's attention.</summary>
public sealed class HopCtrl : Component<Box>
{
    /// <summary>Seconds between the start of two jumps, and duration of a jump.</summary>
    const float Pause = 3.5f, Jump = 0.7f;

    /// <summary>Height of a jump in units, and maximum rotation to each side in degrees.</summary>
    const float Height = 9, Wag = 11;

    protected override void OnUpdate()
    {
        float part = Math.Min(1, (float)(App.Clock.RealTime % Pause) / Jump);
        Node.Offset = new(0, MathF.Sin(part * MathF.PI) * Height);
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(part * 3 * MathF.Tau) * (1 - part) * Wag * MathF.PI / 180);
    }

    protected override void OnDisable() => (Node.Offset, Node.Rotation) = (Vector2.Zero, Quaternion.Identity);
}
