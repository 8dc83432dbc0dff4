namespace SoundForge;

/// <summary>Loudness, pitch or brightness of a sound over time, in seconds from its beginning.</summary>
public delegate double Curve(double time);

/// <summary>Curves for making sounds.</summary>
static class Curves
{
    public static Curve Hold(double value) => _ => value;

    /// <summary>Changes at a constant rate from one value to the other, and then stays there.</summary>
    public static Curve Line(double from, double to, double seconds) => time => from + (to - from) * Math.Clamp(time / seconds, 0, 1);

    /// <summary>Approaches the second value, quickly at first and then more and more slowly.</summary>
    public static Curve Glide(double from, double to, double seconds) => time => to + (from - to) * Math.Exp(-time / seconds);

    /// <summary>For struck or plucked sounds: a short rise, followed by an exponential decay.</summary>
    public static Curve Pluck(double rise, double decay, double loudness = 1) =>
        time => loudness * (time < rise ? time / rise : Math.Exp((rise - time) / decay));

    /// <summary>For blown or bowed sounds: rises, stays constant and falls.</summary>
    /// <param name="length">Total duration in seconds.</param>
    public static Curve Swell(double rise, double length, double fall, double loudness = 1) =>
        time => loudness * Soft(time / rise) * Soft((length - time) / fall);

    /// <summary>Goes up and down regularly, like a siren.</summary>
    /// <param name="speed">Cycles per second.</param>
    public static Curve Wobble(double middle, double depth, double speed, double start = 0) =>
        time => middle + depth * Math.Sin((time * speed + start) * Math.Tau);

    public static Curve Times(this Curve one, Curve other) => time => one(time) * other(time);

    /// <summary>Returns the frequency of a key in hertz. Key 69 is the A above middle C, and an octave has 12 keys.</summary>
    public static double Pitch(double key) => 440 * Math.Pow(2, (key - 69) / 12);

    /// <summary>Smooth transition from 0 to 1.</summary>
    static double Soft(double part) => part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part);
}
