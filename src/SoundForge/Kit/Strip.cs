namespace SoundForge;

/// <summary>A mono sound under construction. Sounds are added on top of each other, and effects are applied to the result.</summary>
sealed partial class Strip(double seconds)
{
    /// <summary>
    /// Number of samples between two updates of pitches and filters. The steps are inaudible, and more updates would take most of the time.
    /// </summary>
    const int SamplesPerUpdate = 8;

    uint _noise = 2463534242;

    public float[] Samples { get; } = new float[(int)(seconds * Wave.Rate)];

    /// <summary>Adds a tone whose pitch and loudness change.</summary>
    /// <param name="hz">Pitch in hertz.</param>
    public Strip Tone(double at, double length, Shape shape, Curve hz, Curve loudness)
    {
        double phase = 0, step = 0;
        int sample = 0;
        return Mix(at, length, time =>
        {
            if (sample++ % SamplesPerUpdate == 0) step = hz(time) / Wave.Rate;
            double value = shape(phase, step) * loudness(time);
            phase += step;
            phase -= Math.Floor(phase);
            return value;
        });
    }

    /// <summary>Adds a tone with frequency modulation, for bells, electric pianos and brass.</summary>
    /// <param name="ratio">Frequency of the modulator relative to the audible
    /// tone. Whole numbers sound like strings, others like metal.</param>
    /// <param name="bend">Strength of the modulation: 0 is a plain sine, 5 sounds harsh.</param>
    public Strip AddFmTone(double at, double length, double hz, double ratio, Curve bend, Curve loudness)
    {
        double turn = hz / Wave.Rate * Math.Tau;
        int sample = 0;
        return Mix(at, length, time =>
        {
            double angle = turn * sample++;
            return Math.Sin(angle + bend(time) * Math.Sin(angle * ratio)) * loudness(time);
        });
    }

    /// <summary>Adds filtered noise, for wind, surf, shots and drums.</summary>
    public Strip AddNoise(double at, double length, Pass pass, Curve corner, Curve loudness, double sharpness = 0.7)
    {
        Filter filter = new(pass, sharpness);
        double hz = 0;
        int sample = 0;
        return Mix(at, length, time => filter.Next(Noise(), sample++ % SamplesPerUpdate == 0 ? hz = corner(time) : hz) * loudness(time));
    }

    /// <summary>Adds the sound of a solid object that was struck. Each of its parts has its own pitch, loudness and duration.</summary>
    /// <remarks>The sound rises over a few samples to avoid a click.</remarks>
    public Strip AddPartials(double at, double hz, double loudness, params ReadOnlySpan<Ring> rings)
    {
        const double Touch = 14; // samples
        foreach (var ring in rings)
        {
            double pitch = hz * ring.Ratio;
            if (pitch > 18000) continue;
            // Each sample is computed from the two before it, which is far cheaper than a sine.
            double fade = Math.Exp(-1 / (ring.Decay * Wave.Rate)), turn = pitch / Wave.Rate * Math.Tau;
            double keep = 2 * fade * Math.Cos(turn), take = fade * fade, last = 0, now = Math.Sin(turn) * loudness * ring.Loudness;
            int start = (int)(at * Wave.Rate), end = Math.Min(Samples.Length, start + (int)(ring.Decay * 7 * Wave.Rate));
            for (int i = Math.Max(start, 0); i < end; i++)
            {
                Samples[i] += (float)(i - start < Touch ? now * (i - start) / Touch : now);
                (last, now) = (now, keep * now - take * last);
            }
        }
        return this;
    }

    /// <summary>Adds a string that is plucked near its end.</summary>
    /// <param name="brightness">From 0 for a thumb to 1 for a plectrum.</param>
    /// <param name="decay">Seconds until the string has almost faded away.</param>
    public Strip Plucked(double at, double length, double hz, double brightness, double decay, Curve loudness)
    {
        const double Place = 0.17;
        double period = Wave.Rate / hz;
        int size = (int)(period - 0.5);
        double[] ring = new double[size];
        Filter touch = new(Pass.Low);
        for (int round = 0; round < 2; round++) // in the second round, the filter has settled
            for (int i = 0; i < size; i++) ring[i] = touch.Next((i < size * Place ? 1 - Place : -Place) + 0.12 * brightness * Noise(), 300 + 9000 * brightness * brightness);
        double level = 0.5 / Math.Sqrt(ring.Average(static value => value * value));
        foreach (ref double value in ring.AsSpan()) value *= level;
        double fraction = period - 0.5 - size, tune = (1 - fraction) / (1 + fraction); // for periods that are not a whole number of samples
        double keep = Math.Pow(0.001, period / (decay * Wave.Rate));
        double before = 0, allIn = 0, allOut = 0;
        int place = 0;
        return Mix(at, length, time =>
        {
            double value = ring[place], soft = (value + before) / 2 * keep;
            before = value;
            allOut = tune * (soft - allOut) + allIn;
            allIn = soft;
            ring[place] = allOut;
            place = (place + 1) % size;
            return value * loudness(time);
        });
    }

    /// <summary>Adds another strip without changing it, except for its loudness.</summary>
    public Strip Mix(double at, Strip other, double loudness = 1)
    {
        int start = (int)(at * Wave.Rate);
        for (int i = Math.Max(0, -start); i < other.Samples.Length && start + i < Samples.Length; i++) Samples[start + i] += (float)(other.Samples[i] * loudness);
        return this;
    }

    Strip Mix(double at, double length, Func<double, double> voice)
    {
        int start = (int)(at * Wave.Rate), count = Math.Min((int)(length * Wave.Rate), Samples.Length - start);
        int rounded = Math.Min(count, 64); // fade out, because a sudden end would click
        for (int i = 0; i < count; i++) Samples[start + i] += (float)(voice((double)i / Wave.Rate) * Math.Min(1, (count - i) / (double)rounded));
        return this;
    }

    /// <summary>Varies a value a little, so that no two impacts sound the same.</summary>
    public double Vary(double value, double part = 0.03) => value * (1 + part * Noise());

    /// <summary>Returns random numbers from -1 to 1. The sequence is the same each time a sound is made.</summary>
    double Noise()
    {
        _noise ^= _noise << 13;
        _noise ^= _noise >> 17;
        _noise ^= _noise << 5;
        return _noise / 2147483648.0 - 1;
    }
}

/// <summary>A partial tone of an object that was struck.</summary>
/// <param name="Ratio">Frequency relative to the lowest partial tone.</param>
/// <param name="Decay">Seconds until a third of the loudness is left.</param>
readonly record struct Ring(double Ratio, double Loudness, double Decay);
