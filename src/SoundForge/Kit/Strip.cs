namespace SoundForge;

/// <summary>A piece of sound in the making, for one ear. Voices are laid over each other, then the whole is shaped.</summary>
sealed partial class Strip(double seconds)
{
    /// <summary>Samples for which pitches and filters stay where they are: nobody hears the steps, and moving them costs more than the rest.</summary>
    const int Slow = 8;

    uint _noise = 2463534242;

    public float[] Samples { get; } = new float[(int)(seconds * Wave.Rate)];

    /// <summary>A wave whose pitch and loudness move.</summary>
    /// <param name="hz">Its pitch.</param>
    public Strip Tone(double at, double length, Shape shape, Curve hz, Curve loudness)
    {
        double phase = 0, step = 0;
        int sample = 0;
        return Lay(at, length, time =>
        {
            if (sample++ % Slow == 0) step = hz(time) / Wave.Rate;
            double value = shape(phase, step) * loudness(time);
            phase += step;
            phase -= Math.Floor(phase);
            return value;
        });
    }

    /// <summary>One wave bends another: bells, electric pianos, brass.</summary>
    /// <param name="ratio">Of the bending wave's pitch to the heard one's. Whole numbers sound like strings, others like metal.</param>
    /// <param name="bend">0 is a plain sine; 5 is harsh.</param>
    public Strip Bent(double at, double length, double hz, double ratio, Curve bend, Curve loudness)
    {
        double turn = hz / Wave.Rate * Math.Tau;
        int sample = 0;
        return Lay(at, length, time =>
        {
            double angle = turn * sample++;
            return Math.Sin(angle + bend(time) * Math.Sin(angle * ratio)) * loudness(time);
        });
    }

    /// <summary>Wind, surf, shots, drums: noise through a moving filter.</summary>
    public Strip Hiss(double at, double length, Pass pass, Curve corner, Curve loudness, double sharpness = 0.7)
    {
        Filter filter = new(pass, sharpness);
        double hz = 0;
        int sample = 0;
        return Lay(at, length, time => filter.Next(Noise(), sample++ % Slow == 0 ? hz = corner(time) : hz) * loudness(time));
    }

    /// <summary>Something solid that was struck and rings: each part with its own pitch, loudness and length.</summary>
    /// <remarks>What strikes it touches it for a moment, so it does not begin with a jump.</remarks>
    public Strip Struck(double at, double hz, double loudness, params ReadOnlySpan<Ring> rings)
    {
        const double Touch = 14; // samples
        foreach (var ring in rings)
        {
            double pitch = hz * ring.Ratio;
            if (pitch > 18000) continue;
            // Each sample follows from the two before it, which is far cheaper than a sine.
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

    /// <summary>A string that was plucked near its end.</summary>
    /// <param name="brightness">From 0, a thumb, to 1, a plectrum.</param>
    /// <param name="decay">Seconds until little is left.</param>
    public Strip Plucked(double at, double length, double hz, double brightness, double decay, Curve loudness)
    {
        const double Place = 0.17;
        double period = Wave.Rate / hz;
        int size = (int)(period - 0.5);
        double[] ring = new double[size];
        Filter touch = new(Pass.Low);
        for (int round = 0; round < 2; round++) // the second time, the filter has settled
            for (int i = 0; i < size; i++) ring[i] = touch.Next((i < size * Place ? 1 - Place : -Place) + 0.12 * brightness * Noise(), 300 + 9000 * brightness * brightness);
        double level = 0.5 / Math.Sqrt(ring.Average(static value => value * value));
        foreach (ref double value in ring.AsSpan()) value *= level;
        double fraction = period - 0.5 - size, tune = (1 - fraction) / (1 + fraction); // a string is rarely a whole number of samples long
        double keep = Math.Pow(0.001, period / (decay * Wave.Rate));
        double before = 0, allIn = 0, allOut = 0;
        int place = 0;
        return Lay(at, length, time =>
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

    /// <summary>Another strip, as it is.</summary>
    public Strip Lay(double at, Strip other, double loudness = 1)
    {
        int start = (int)(at * Wave.Rate);
        for (int i = Math.Max(0, -start); i < other.Samples.Length && start + i < Samples.Length; i++) Samples[start + i] += (float)(other.Samples[i] * loudness);
        return this;
    }

    Strip Lay(double at, double length, Func<double, double> voice)
    {
        int start = (int)(at * Wave.Rate), count = Math.Min((int)(length * Wave.Rate), Samples.Length - start);
        int rounded = Math.Min(count, 64); // whatever is cut off would click
        for (int i = 0; i < count; i++) Samples[start + i] += (float)(voice((double)i / Wave.Rate) * Math.Min(1, (count - i) / (double)rounded));
        return this;
    }

    /// <summary>A little off, so that no blow sounds like the one before.</summary>
    public double Off(double value, double part = 0.03) => value * (1 + part * Noise());

    /// <summary>The same each time a sound is made.</summary>
    double Noise()
    {
        _noise ^= _noise << 13;
        _noise ^= _noise >> 17;
        _noise ^= _noise << 5;
        return _noise / 2147483648.0 - 1;
    }
}

/// <summary>A part of what rings in something that was struck.</summary>
/// <param name="Ratio">Of its pitch to the lowest.</param>
/// <param name="Decay">Seconds until a third is left.</param>
readonly record struct Ring(double Ratio, double Loudness, double Decay);
