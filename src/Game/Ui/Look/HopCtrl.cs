namespace Game;

/// <summary>Wants to be tapped: every few seconds it jumps and wags.</summary>
public sealed class HopCtrl : Component<Box>
{
    /// <summary>Seconds from one jump to the next, and of one.</summary>
    const float Pause = 3.5f, Jump = 0.7f;

    /// <summary>Units up, degrees to each side.</summary>
    const float Height = 9, Wag = 11;

    protected override void OnUpdate()
    {
        float part = Math.Min(1, (float)(App.Clock.RealTime % Pause) / Jump);
        Node.Offset = new(0, MathF.Sin(part * MathF.PI) * Height);
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(part * 3 * MathF.Tau) * (1 - part) * Wag * MathF.PI / 180);
    }

    protected override void OnDisable() => (Node.Offset, Node.Rotation) = (Vector2.Zero, Quaternion.Identity);
}
