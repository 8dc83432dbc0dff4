namespace SoundForge;

/// <summary>One turn of a wave.</summary>
/// <param name="phase">From 0 to 1.</param>
/// <param name="step">How far the phase moves with each sample: steep edges are rounded by it, or they would whistle.</param>
delegate double Shape(double phase, double step);

static class Shapes
{
    public static readonly Shape Sine = static (phase, _) => Math.Sin(phase * Math.Tau);

    /// <summary>A deep tone with enough above it to be heard from small loudspeakers.</summary>
    public static readonly Shape Skin = static (phase, _) => 0.8 * Math.Sin(phase * Math.Tau) + 0.4 * Math.Sin(phase * 2 * Math.Tau) + 0.2 * Math.Sin(phase * 3 * Math.Tau);

    public static readonly Shape Triangle = static (phase, _) => 1 - 4 * Math.Abs(phase - 0.5);

    /// <summary>Bright, like strings and brass.</summary>
    public static readonly Shape Saw = static (phase, step) => 2 * phase - 1 - Edge(phase, step);

    /// <summary>Hollow, like reeds.</summary>
    /// <param name="width">Half is the hollowest.</param>
    public static Shape Pulse(double width) => (phase, step) =>
    {
        double second = phase + 1 - width;
        return (phase < width ? 1 : -1) + Edge(phase, step) - Edge(second - Math.Floor(second), step);
    };

    /// <summary>Bends a jump over one sample on either side.</summary>
    static double Edge(double phase, double step)
    {
        double after = 1 - phase / step, before = 1 - (1 - phase) / step;
        return after > 0 ? -after * after : before > 0 ? before * before : 0;
    }
}
