namespace SoundForge;

/// <summary>How a short sound is made.</summary>
/// <param name="Seconds">From its beginning to silence.</param>
/// <param name="Level">How loud it seems at its loudest, in decibels: see <see cref="Levels"/>.</param>
/// <param name="Make">Fills an empty strip.</param>
sealed record Effect(double Seconds, double Level, Func<Strip, Strip> Make)
{
    /// <summary>The loudest possible, and what it gains when both ears hear it, in decibels.</summary>
    const double Loudest = 0.89, BothEars = 3;

    /// <summary>For sounds without end: seconds in which the end runs into the beginning.</summary>
    public double Overlap { get; init; }

    /// <summary>It speaks, or has notes that belong to the music. Other short sounds may be a little higher or lower each time.</summary>
    public bool KeepsPitch { get; init; }

    /// <summary>Somebody speaks, or it has a beat of its own: the music makes way for it.</summary>
    public bool Leads { get; init; }

    public Wave Record()
    {
        var strip = Make(new(Seconds)).Through(Pass.High, 30);
        if (Overlap > 0) strip = strip.Close(Overlap);
        else strip.Fade(time => Math.Min(1, (Seconds - time) / 0.03));
        double gain = Math.Min(Math.Pow(10, (Level - BothEars - Loudness.Peak(strip.Samples)) / 20), Loudest / strip.Samples.Max(Math.Abs));
        return new(1, [.. strip.Samples.Select(sample => (short)Math.Round(sample * gain * short.MaxValue))]);
    }
}

/// <summary>What may be louder than what, as a player hears it. Music plays at about -24.</summary>
static class Levels
{
    /// <summary>Heard a hundred times an hour.</summary>
    public const double Tick = -34, Click = -30;

    /// <summary>Windows come and go, something is told.</summary>
    public const double Soft = -27;

    /// <summary>Something has happened.</summary>
    public const double Plain = -23;

    /// <summary>Something to be proud of, or to run from.</summary>
    public const double Strong = -19;

    /// <summary>Below everything, all the time.</summary>
    public const double Air = -36;
}
