namespace SoundForge;

/// <summary>Effects that are applied to everything on the strip so far.</summary>
sealed partial class Strip
{
    public Strip ApplyFilter(Pass pass, Curve corner, double sharpness = 0.7)
    {
        Filter filter = new(pass, sharpness);
        double hz = 0;
        for (int i = 0; i < Samples.Length; i++)
            Samples[i] = (float)filter.Next(Samples[i], i % SamplesPerUpdate == 0 ? hz = corner((double)i / Wave.Rate) : hz);
        return this;
    }

    public Strip ApplyFilter(Pass pass, double corner, double sharpness = 0.7) => ApplyFilter(pass, Hold(corner), sharpness);

    /// <summary>Distorts the loudest parts. Small amounts sound warm, large amounts sound rough.</summary>
    public Strip Drive(double amount)
    {
        double level = 1 / Math.Tanh(amount);
        foreach (ref float sample in Samples.AsSpan()) sample = (float)(Math.Tanh(sample * amount) * level);
        return this;
    }

    /// <param name="size">Seconds until the echo has faded away.</param>
    public Strip Room(double size, double loudness)
    {
        Room room = new(size);
        for (int i = 0; i < Samples.Length; i++)
        {
            var (left, right) = room.Next(Samples[i], Samples[i]);
            Samples[i] += (float)((left + right) * 0.5 * loudness);
        }
        return this;
    }

    public Strip Fade(Curve loudness)
    {
        for (int i = 0; i < Samples.Length; i++) Samples[i] *= (float)loudness((double)i / Wave.Rate);
        return this;
    }

    /// <summary>For loops: cross-fades the last seconds with the beginning, so that the repetition is inaudible.</summary>
    public Strip Close(double seconds)
    {
        int over = (int)(seconds * Wave.Rate);
        Strip closed = new((double)(Samples.Length - over) / Wave.Rate);
        Samples.AsSpan(0, closed.Samples.Length).CopyTo(closed.Samples);
        for (int i = 0; i < over; i++)
        {
            double part = (double)i / over * Math.PI / 2;
            closed.Samples[i] = (float)(Samples[i] * Math.Sin(part) + Samples[closed.Samples.Length + i] * Math.Cos(part));
        }
        return closed;
    }
}
