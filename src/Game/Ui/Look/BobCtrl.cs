namespace Game;

/// <summary>Lies on the water or hangs from a thread: it is never quite still.</summary>
public sealed class BobCtrl : Component<Box>
{
    /// <summary>Units up and down, degrees to each side, seconds for once.</summary>
    public float Height = 7, Turn = 2.5f, Seconds = 3.2f;

    protected override void OnUpdate()
    {
        float phase = (float)(App.Clock.RealTime / Seconds * Math.Tau);
        Node.Offset = new(0, MathF.Sin(phase) * Height);
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(phase * 0.7f) * Turn * MathF.PI / 180);
    }
}
