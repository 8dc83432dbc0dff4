namespace Game;

/// <summary>Moves its box gently up and down and tilts it, as if it floated on water or hung from a string.</summary>
public sealed class BobCtrl : Component<Box>
{
    /// <summary>Maximum offset in units, maximum rotation to each side in degrees, and duration of a cycle in seconds.</summary>
    public float Height = 7, Turn = 2.5f, Seconds = 3.2f;

    protected override void OnUpdate()
    {
        float phase = (float)(App.Clock.RealTime / Seconds * Math.Tau);
        Node.Offset = new(0, MathF.Sin(phase) * Height);
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(phase * 0.7f) * Turn * MathF.PI / 180);
    }
}
