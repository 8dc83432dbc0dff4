namespace SoundForge;

/// <summary>Loudness, pitch or brightness over time, in seconds from the beginning of a voice.</summary>
public delegate double Curve(double time);

/// <summary>The curves from which sounds are made.</summary>
static class Curves
{
    public static Curve Hold(double value) => _ => value;

    /// <summary>Straight from one value to the other, and then it stays.</summary>
    public static Curve Line(double from, double to, double seconds) => time => from + (to - from) * Math.Clamp(time / seconds, 0, 1);

    /// <summary>Quickly at first, then ever more slowly towards the second value.</summary>
    public static Curve Glide(double from, double to, double seconds) => time => to + (from - to) * Math.Exp(-time / seconds);

    /// <summary>What is struck or plucked: a short rise, then it dies away.</summary>
    public static Curve Pluck(double rise, double decay, double loudness = 1) =>
        time => loudness * (time < rise ? time / rise : Math.Exp((rise - time) / decay));

    /// <summary>What is blown or bowed: it rises, stays and goes.</summary>
    /// <param name="length">Of the whole.</param>
    public static Curve Swell(double rise, double length, double fall, double loudness = 1) =>
        time => loudness * Soft(time / rise) * Soft((length - time) / fall);

    /// <summary>Up and down, like a voice or a siren.</summary>
    /// <param name="speed">Turns a second.</param>
    public static Curve Wobble(double middle, double depth, double speed, double start = 0) =>
        time => middle + depth * Math.Sin((time * speed + start) * Math.Tau);

    public static Curve Times(this Curve one, Curve other) => time => one(time) * other(time);

    /// <summary>In hertz; 69 is the A above middle C, 12 to the octave.</summary>
    public static double Pitch(double key) => 440 * Math.Pow(2, (key - 69) / 12);

    /// <summary>From 0 to 1 without corners.</summary>
    static double Soft(double part) => part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part);
}
