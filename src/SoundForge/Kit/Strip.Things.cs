namespace SoundForge;

/// <summary>Building blocks that many sounds use. Where there is a key, 69 is the A above middle C.</summary>
sealed partial class Strip
{
    /// <summary>A metal bar with a clear, long tone.</summary>
    public Strip Bell(double at, double key, double loudness, double decay = 0.35) =>
        AddPartials(at, Pitch(key), loudness * 0.6, new(1, 1, decay), new(2.756, 0.35, decay * 0.45),
            new(5.404, 0.16, decay * 0.2), new(8.93, 0.06, decay * 0.08));

    /// <summary>A wooden bar over a resonator.</summary>
    public Strip Marimba(double at, double key, double loudness, double decay = 0.16) =>
        AddPartials(at, Pitch(key), loudness * 0.8, new(1, 1, decay), new(3.93, 0.22, decay * 0.3), new(9.2, 0.07, decay * 0.12))
            .AddNoise(at, 0.012, Pass.Band, Hold(1400), Pluck(0.001, 0.003, loudness * 0.35));

    public Strip Wood(double at, double hz, double loudness, double decay = 0.014) =>
        AddPartials(at, Vary(hz), loudness, new(1, 1, decay), new(2.57, 0.5, decay * 0.7), new(4.63, 0.25, decay * 0.4))
            .Slap(at, loudness * 0.3, hz * 2.4, decay * 0.5);

    /// <summary>Thin metal with slightly detuned overtones, most of them far above its pitch.</summary>
    public Strip Coin(double at, double loudness, double hz = 4300) =>
        AddPartials(at, Vary(hz), loudness * 0.4, new(1, 0.8, 0.09), new(1.008, 0.6, 0.12),
            new(1.73, 0.7, 0.075), new(1.742, 0.5, 0.06), new(2.33, 0.9, 0.05), new(3.91, 0.5, 0.03));

    public Strip Glass(double at, double hz, double loudness, double decay = 0.12) =>
        AddPartials(at, hz, loudness * 0.6, new(1, 1, decay), new(2.32, 0.5, decay * 0.6),
            new(4.25, 0.3, decay * 0.35), new(6.63, 0.15, decay * 0.2));

    /// <summary>A plate, a pipe or a tool.</summary>
    public Strip Metal(double at, double hz, double loudness, double decay = 0.1) =>
        AddPartials(at, Vary(hz), loudness * 0.5, new(1, 1, decay), new(1.47, 0.8, decay * 0.9), new(2.09, 0.7, decay * 0.7),
            new(2.56, 0.5, decay * 0.6), new(3.39, 0.4, decay * 0.4), new(4.98, 0.25, decay * 0.25));

    /// <summary>The deep part of an impact.</summary>
    public Strip Thump(double at, double loudness, double from = 190, double to = 80, double decay = 0.06) =>
        Tone(at, decay * 8, Skin, Glide(from, to, decay * 0.45), Pluck(0.002, decay, loudness));

    /// <summary>An impact on something soft or brittle.</summary>
    public Strip Slap(double at, double loudness, double corner = 1600, double decay = 0.016) =>
        AddNoise(at, decay * 9, Pass.Band, Glide(corner * 1.6, corner * 0.7, decay), Pluck(0.0008, decay, loudness * 2), 0.9);

    /// <summary>Something that passes quickly.</summary>
    /// <param name="low">Pitch at the beginning and at the end.</param>
    /// <param name="high">Pitch halfway.</param>
    public Strip Whoosh(double at, double length, double low, double high, double loudness)
    {
        Curve arc = time => Math.Sin(Math.Clamp(time / length, 0, 1) * Math.PI);
        return AddNoise(at, length, Pass.Band, time => low * Math.Pow(high / low, arc(time)),
                time => loudness * 3 * arc(time) * arc(time), 1.1)
            .AddNoise(at, length, Pass.Low, time => low + (high - low) * 0.4 * arc(time), time => loudness * 0.7 * arc(time) * arc(time));
    }

    /// <summary>A drop, a bubble or a cork.</summary>
    public Strip Pop(double at, double hz, double loudness, double decay = 0.028) =>
        Tone(at, decay * 7, Sine, time => hz * (1 + 1.4 * Math.Min(1, time / (decay * 2.2))), Pluck(0.002, decay, loudness));

    /// <summary>Trumpets and trombones.</summary>
    public Strip Brass(double at, double length, double key, double loudness, double brightness = 1)
    {
        Strip horns = new(length + 0.05);
        foreach (double apart in (double[])[-0.07, 0, 0.08])
        {
            double hz = Pitch(key + apart);
            horns.Tone(0, length, Saw, time => hz * (1 - 0.025 * Math.Exp(-time / 0.02)) * (1 + 0.004 * Math.Sin(time * 34) * Math.Clamp(time * 3 - 0.6, 0, 1)), Swell(0.025, length, 0.06, 0.3));
        }
        horns.ApplyFilter(Pass.Low, time => Pitch(key) * (1.5 + 5 * brightness * Math.Min(1, time / 0.05) * Math.Exp(-time * 0.8)), 0.9);
        return Mix(at, horns, loudness);
    }

    /// <summary>A gunshot that sounds full rather than sharp, with an echo from the buildings opposite.</summary>
    public Strip Shot(double at, double loudness, double size = 1) =>
        AddNoise(at, 0.02, Pass.High, Hold(1900 / size), Pluck(0.0004, 0.003, loudness * 1.1))
            .AddNoise(at, 0.3 * size, Pass.Low, Glide(6000 / size, 600, 0.03 * size), Pluck(0.0006, 0.034 * size, loudness * 2.2))
            .Thump(at, loudness * 0.55, Vary(300 / size), 105 / size, 0.034 * size)
            .AddNoise(at + 0.035, 0.5 * size, Pass.Band, Glide(1500 / size, 500, 0.12),
                Pluck(0.015, 0.08 * size * size, loudness * 0.4 * size));

    /// <summary>An explosion: a crack, fading fire, a deep rumble and falling debris.</summary>
    public Strip Blast(double at, double loudness, double size = 1)
    {
        Slap(at, loudness * 0.9, 3000, 0.008);
        AddNoise(at, 1.9 * size, Pass.Low, Glide(4200, 260, 0.2 * size), Pluck(0.004, 0.26 * size, loudness * 2.4));
        AddNoise(at, 1.4 * size, Pass.Band, Glide(2800, 1100, 0.4 * size), Pluck(0.006, 0.24 * size, loudness * 0.7));
        Thump(at, loudness * 1.1, 165 / size, 54, 0.17 * size);
        for (int i = 0; i < 12; i++)
            Slap(at + (0.2 + i * 0.06 + 0.03 * Noise()) * size, loudness * 0.3 * (1 - i / 13.0), Vary(1900, 0.4), 0.01);
        return this;
    }
}
