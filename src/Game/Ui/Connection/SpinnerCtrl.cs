/*
 * Computes the angle from the real time instead of adding up steps, so spinners of equal speed
 * turn in unison.
 */
namespace Game;

/// <summary>Rotates its box continuously.</summary>
public sealed class SpinnerCtrl : Component<Box>
{
    public float TurnsPerSecond = 0.8f;

    /// <summary>
    /// The remainder drops whole turns before the cast to float, which keeps the angle precise
    /// after a long run: 2 seconds at 0.8 give 1.6 turns, so 0.6 is used.
    /// </summary>
    protected override void OnUpdate() =>
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -(float)(App.Clock.RealTime * TurnsPerSecond % 1) * MathF.Tau);
}
