namespace SoundForge;

/// <summary>Returns the value of a waveform at a point of its cycle.</summary>
/// <param name="phase">Position in the cycle from 0 to 1.</param>
/// <param name="step">Change of the phase per sample. It is used to smooth steep edges, which would cause aliasing.</param>
delegate double Shape(double phase, double step);

static class Shapes
{
    public static readonly Shape Sine = static (phase, _) => Math.Sin(phase * Math.Tau);

    /// <summary>A deep tone with overtones, so that small loudspeakers can reproduce it.</summary>
    public static readonly Shape Skin = static (phase, _) => 0.8 * Math.Sin(phase * Math.Tau) + 0.4 * Math.Sin(phase * 2 * Math.Tau) + 0.2 * Math.Sin(phase * 3 * Math.Tau);

    public static readonly Shape Triangle = static (phase, _) => 1 - 4 * Math.Abs(phase - 0.5);

    /// <summary>Bright, like strings and brass.</summary>
    public static readonly Shape Saw = static (phase, step) => 2 * phase - 1 - Edge(phase, step);

    /// <summary>Hollow, like a clarinet.</summary>
    /// <param name="width">Part of the cycle with a high value. 0.5 sounds most hollow.</param>
    public static Shape Pulse(double width) => (phase, step) =>
    {
        double second = phase + 1 - width;
        return (phase < width ? 1 : -1) + Edge(phase, step) - Edge(second - Math.Floor(second), step);
    };

    /// <summary>Smooths a jump over one sample on either side.</summary>
    static double Edge(double phase, double step)
    {
        double after = 1 - phase / step, before = 1 - (1 - phase) / step;
        return after > 0 ? -after * after : before > 0 ? before * before : 0;
    }
}
