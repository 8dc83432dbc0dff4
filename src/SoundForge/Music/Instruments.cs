/*
 * Renders single pitched notes, each into a strip of its own that begins at time 0 and may be
 * longer than the requested duration to leave room for a release. A delegate layers tones,
 * partials, noise or plucked strings, then shapes the sum with filters and a fade. Recording.Note
 * calls it and scales the result by the force, so the delegates that use force change mainly the
 * brightness or the noise of the strike. Effects work on everything added before them, so the
 * order of the chained calls matters.
 */
namespace SoundForge;

/// <summary>Instruments with a pitch. They are about equally loud; each band sets its own mix.</summary>
static class Instruments
{
    /// <summary>Tines that are struck under felt.</summary>
    public static readonly Instrument ElectricPiano = (key, seconds, force) =>
        new Strip(seconds + 0.35)
            .AddFmTone(0, seconds + 0.35, Pitch(key), 1, Pluck(0.002, 0.5, 0.35 + 1.2 * force), Pluck(0.004, 1.2, 0.34))
            .AddFmTone(0, 0.25, Pitch(key), 7, Pluck(0.001, 0.05), Pluck(0.001, 0.045, 0.16 * force)).Fade(Held(seconds, 0.09));

    /// <summary>
    /// The bar rings by itself for up to 7 * 0.75 seconds, so Held has to damp it, starting 0.25
    /// seconds after the note ends. The sine makes the loudness swing by 16 percent about five
    /// times per second.
    /// </summary>
    public static readonly Instrument Vibraphone = (key, seconds, force) =>
        new Strip(seconds + 1.2).AddPartials(0, Pitch(key), 0.42, new(1, 1, 0.75), new(4, 0.22, 0.3), new(9.9, 0.05, 0.05))
            .AddNoise(0, 0.02, Pass.Band, Hold(1100), Pluck(0.001, 0.005, 0.12 * force))
            .Fade(time => (1 + 0.16 * Math.Sin(time * 33)) * Held(seconds + 0.25, 0.3)(time));

    public static readonly Instrument Marimba = (key, seconds, force) => new Strip(1.1).Marimba(0, key, 0.7, 0.22);

    /// <summary>Oil drums from the beach.</summary>
    public static readonly Instrument SteelPan = (key, seconds, force) =>
        new Strip(1.3)
            .AddPartials(0, Pitch(key), 0.36, new(1, 1, 0.3), new(2.003, 0.65, 0.2), new(3.01, 0.2, 0.1), new(4.1, 0.12 * force, 0.05))
            .AddNoise(0, 0.02, Pass.Band, Hold(900), Pluck(0.001, 0.005, 0.25));

    public static readonly Instrument Whistle = (key, seconds, force) =>
    {
        double length = seconds + 0.12;
        // The note starts 3 percent flat and slides up within a few hundredths of a second. The
        // vibrato is clamped to zero until 0.2 seconds and reaches its full depth at 0.45, so
        // short notes stay straight.
        Curve hz = time => Pitch(key) * (1 - 0.03 * Math.Exp(-time / 0.025) + 0.007 * Math.Sin(time * 34) * Math.Clamp(time * 4 - 0.8, 0, 1));
        Curve breath = Swell(0.035, length, 0.12, 0.42);
        return new Strip(length + 0.01).Tone(0, length, Sine, hz, breath).Tone(0, length, Triangle, time => hz(time) * 2, time => breath(time) * 0.12)
            .AddNoise(0, length, Pass.Band, hz, time => breath(time) * 0.1, 4);
    };

    public static readonly Instrument Clarinet = (key, seconds, force) =>
    {
        double length = seconds + 0.07;
        // The corner follows the key, so low and high notes keep a similar colour. At a force of
        // 0.7 it opens from 2 to 3.82 times the pitch within 50 ms.
        return new Strip(length + 0.01).Tone(0, length, Pulse(0.5), time => Pitch(key) * (1 + 0.003 * Math.Sin(time * 30) * Math.Clamp(time * 3 - 0.7, 0, 1)), Swell(0.03, length, 0.07, 0.4))
            .ApplyFilter(Pass.Low, time => Pitch(key) * (2 + 2.6 * force * Math.Min(1, time / 0.05)), 0.8);
    };

    public static readonly Instrument Horns = (key, seconds, force) => new Strip(seconds + 0.1).Brass(0, seconds + 0.04, key, 0.62, 0.6 + 0.6 * force);

    /// <summary>
    /// Two strings 0.06 of a key apart beat slowly against each other. The filter follows Drive to
    /// soften the overtones that the distortion adds, and the fade comes last because a quieter
    /// input to Drive would be distorted less.
    /// </summary>
    public static readonly Instrument SurfGuitar = (key, seconds, force) =>
        new Strip(seconds + 0.5).Plucked(0, seconds + 0.5, Pitch(key), 0.8, 2.2, Hold(0.55))
            .Plucked(0, seconds + 0.5, Pitch(key + 0.06), 0.7, 1.8, Hold(0.25))
            .Drive(1.3).ApplyFilter(Pass.Low, 4600).Fade(Held(seconds, 0.1));

    /// <summary>Strings muted with the palm.</summary>
    public static readonly Instrument DampedGuitar = (key, seconds, force) =>
        new Strip(0.4).Plucked(0, 0.35, Pitch(key), 0.45 + 0.3 * force, 0.32, Hold(0.6)).ApplyFilter(Pass.Low, 4400);

    public static readonly Instrument Organ = (key, seconds, force) =>
    {
        Strip organ = new(seconds + 0.06);
        foreach (var (ratio, loudness) in ((double, double)[])[(1, 0.26), (2, 0.17), (3, 0.09), (4, 0.06)])
            organ.Tone(0, seconds + 0.05, Sine, time => Pitch(key) * ratio * (1 + 0.0035 * Math.Sin(time * 41)), Swell(0.008, seconds + 0.05, 0.04, loudness));
        return organ;
    };

    /// <summary>Slow, soft string ensemble.</summary>
    public static readonly Instrument Strings = (key, seconds, force) =>
    {
        double length = seconds + 0.5;
        Strip strings = new(length + 0.01);
        // The third argument of Wobble becomes 4.1, 5.18 and 5.99 for the three voices, and the
        // fourth differs too, so that they don't move in step and sound like one instrument.
        foreach (double apart in (double[])[-0.1, 0.02, 0.11]) strings.Tone(0, length, Saw, Wobble(Pitch(key + apart), Pitch(key) * 0.002, 5 + apart * 9, apart * 3), Swell(0.35, length, 0.6, 0.15));
        return strings.ApplyFilter(Pass.Low, 2100);
    };

    /// <summary>
    /// Held starts the release after 92 percent of the note, which separates repeated notes. A note
    /// of 0.5 seconds is at full loudness until 0.46 and has dropped to about 20 percent at 0.5.
    /// </summary>
    public static readonly Instrument FingerBass = (key, seconds, force) =>
        new Strip(seconds + 0.1).Plucked(0, seconds + 0.1, Pitch(key), 0.22 + 0.15 * force, 1.8, Hold(0.5))
            .Tone(0, seconds + 0.1, Sine, Hold(Pitch(key)), Pluck(0.006, 0.7, 0.3))
            .ApplyFilter(Pass.Low, 1400).Fade(Held(seconds * 0.92, 0.025));

    public static readonly Instrument DoubleBass = (key, seconds, force) =>
        new Strip(seconds + 0.15).Plucked(0, seconds + 0.15, Pitch(key), 0.33, 0.9, Hold(0.55))
            .Tone(0, seconds + 0.15, Sine, Glide(Pitch(key) * 1.03, Pitch(key), 0.02), Pluck(0.01, 0.3, 0.35))
            .Slap(0, 0.1, 700, 0.008).ApplyFilter(Pass.Low, 1700).Fade(Held(seconds, 0.05));

    /// <summary>
    /// The oscillators have constant loudness and a saw doesn't start at zero, so the fade also
    /// ramps up over 4 ms to avoid a click. The pulse is 0.3 percent sharp, which makes the sound
    /// move.
    /// </summary>
    public static readonly Instrument SynthBass = (key, seconds, force) =>
        new Strip(seconds + 0.05).Tone(0, seconds + 0.04, Saw, Hold(Pitch(key)), Hold(0.33)).Tone(0, seconds + 0.04, Pulse(0.4), Hold(Pitch(key) * 1.003), Hold(0.22)).Tone(0, seconds + 0.04, Sine, Hold(Pitch(key)), Hold(0.3))
            .ApplyFilter(Pass.Low, Glide(900 + 1300 * force, 420, 0.09), 1.1)
            .Fade(time => Math.Min(1, time / 0.004) * Held(seconds * 0.85, 0.02)(time));

    /// <summary>Full loudness for the duration of the note, followed by a decay.</summary>
    static Curve Held(double seconds, double release) => time => time < seconds ? 1 : Math.Exp((seconds - time) / release);
}
