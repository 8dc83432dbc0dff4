namespace SoundForge;

/// <summary>Things that many sounds are made of. Where one has a key, 69 is the A above middle C.</summary>
sealed partial class Strip
{
    /// <summary>A bar of metal: clear, and longer the deeper it is.</summary>
    public Strip Bell(double at, double key, double loudness, double decay = 0.35) =>
        Struck(at, Pitch(key), loudness * 0.6, new(1, 1, decay), new(2.756, 0.35, decay * 0.45), new(5.404, 0.16, decay * 0.2), new(8.93, 0.06, decay * 0.08));

    /// <summary>A bar of wood over a pipe.</summary>
    public Strip Marimba(double at, double key, double loudness, double decay = 0.16) =>
        Struck(at, Pitch(key), loudness * 0.8, new(1, 1, decay), new(3.93, 0.22, decay * 0.3), new(9.2, 0.07, decay * 0.12))
            .Hiss(at, 0.012, Pass.Band, Hold(1400), Pluck(0.001, 0.003, loudness * 0.35));

    public Strip Wood(double at, double hz, double loudness, double decay = 0.014) =>
        Struck(at, hz, loudness, new(1, 1, decay), new(2.57, 0.5, decay * 0.7), new(4.63, 0.25, decay * 0.4));

    /// <summary>Thin metal, a bit out of tune with itself.</summary>
    public Strip Coin(double at, double loudness, double hz = 4300) =>
        Struck(at, hz, loudness * 0.5, new(1, 1, 0.07), new(1.013, 0.6, 0.09), new(1.58, 0.5, 0.045), new(2.27, 0.45, 0.035), new(3.4, 0.2, 0.015));

    public Strip Glass(double at, double hz, double loudness, double decay = 0.12) =>
        Struck(at, hz, loudness * 0.6, new(1, 1, decay), new(2.32, 0.5, decay * 0.6), new(4.25, 0.3, decay * 0.35), new(6.63, 0.15, decay * 0.2));

    /// <summary>A plate, a pipe, a tool.</summary>
    public Strip Metal(double at, double hz, double loudness, double decay = 0.1) =>
        Struck(at, hz, loudness * 0.5, new(1, 1, decay), new(1.47, 0.8, decay * 0.9), new(2.09, 0.7, decay * 0.7), new(2.56, 0.5, decay * 0.6), new(3.39, 0.4, decay * 0.4), new(4.98, 0.25, decay * 0.25));

    /// <summary>The body of a blow: something heavy gives way.</summary>
    public Strip Thump(double at, double loudness, double from = 190, double to = 80, double decay = 0.06) =>
        Tone(at, decay * 8, Skin, Glide(from, to, decay * 0.45), Pluck(0.002, decay, loudness));

    /// <summary>Something soft or brittle is hit.</summary>
    public Strip Slap(double at, double loudness, double corner = 1600, double decay = 0.016) =>
        Hiss(at, decay * 9, Pass.Band, Glide(corner * 1.6, corner * 0.7, decay), Pluck(0.0008, decay, loudness * 2), 0.9);

    /// <summary>Something passes quickly.</summary>
    /// <param name="low">Where its pitch begins and ends.</param>
    /// <param name="high">Where it is halfway.</param>
    public Strip Whoosh(double at, double length, double low, double high, double loudness)
    {
        Curve arc = time => Math.Sin(Math.Clamp(time / length, 0, 1) * Math.PI);
        return Hiss(at, length, Pass.Band, time => low * Math.Pow(high / low, arc(time)), time => loudness * 3 * arc(time) * arc(time), 1.1)
            .Hiss(at, length, Pass.Low, time => low + (high - low) * 0.4 * arc(time), time => loudness * 0.7 * arc(time) * arc(time));
    }

    /// <summary>A drop, a bubble, a cork.</summary>
    public Strip Pop(double at, double hz, double loudness, double decay = 0.028) =>
        Tone(at, decay * 7, Sine, time => hz * (1 + 1.4 * Math.Min(1, time / (decay * 2.2))), Pluck(0.002, decay, loudness));

    /// <summary>Trumpets and trombones: the harder they are blown, the brighter.</summary>
    public Strip Brass(double at, double length, double key, double loudness, double brightness = 1)
    {
        Strip horns = new(length + 0.05);
        foreach (double apart in (double[])[-0.07, 0, 0.08])
        {
            double hz = Pitch(key + apart);
            horns.Tone(0, length, Saw, time => hz * (1 - 0.025 * Math.Exp(-time / 0.02)) * (1 + 0.004 * Math.Sin(time * 34) * Math.Clamp(time * 3 - 0.6, 0, 1)), Swell(0.025, length, 0.06, 0.3));
        }
        horns.Through(Pass.Low, time => Pitch(key) * (1.5 + 5 * brightness * Math.Min(1, time / 0.05) * Math.Exp(-time * 0.8)), 0.9);
        return Lay(at, horns, loudness);
    }

    /// <summary>A shot, for a comedy: more body than bite.</summary>
    public Strip Shot(double at, double loudness, double size = 1) =>
        Hiss(at, 0.35 * size, Pass.Low, Glide(5200 / size, 420, 0.022 * size), Pluck(0.0006, 0.035 * size, loudness * 2.4))
            .Thump(at, loudness * 0.55, 300 / size, 105 / size, 0.03 * size)
            .Slap(at, loudness * 0.35, 2100 / size, 0.009);

    /// <summary>Fire, dust and what comes down afterwards.</summary>
    public Strip Blast(double at, double loudness, double size = 1)
    {
        Hiss(at, 1.9 * size, Pass.Low, Glide(2900, 170, 0.17 * size), Pluck(0.004, 0.24 * size, loudness * 2.6));
        Thump(at, loudness * 0.9, 150 / size, 46, 0.15 * size);
        for (int i = 0; i < 9; i++) Slap(at + (0.18 + i * 0.07 + 0.03 * Noise()) * size, loudness * 0.16 * (1 - i / 10.0), 900 + 140 * i, 0.012);
        return this;
    }
}
