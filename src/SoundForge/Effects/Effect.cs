namespace SoundForge;

/// <summary>Recipe for a short sound.</summary>
/// <param name="Seconds">Duration including the time in which the sound fades away.</param>
/// <param name="Level">Perceived loudness of the loudest moment, in decibels: see <see cref="Levels"/>.</param>
/// <param name="Make">Adds the sound to an empty strip.</param>
sealed record Effect(double Seconds, double Level, Func<Strip, Strip> Make)
{
    /// <summary>Highest allowed sample value, and the gain in decibels because both ears hear the sound.</summary>
    const double Loudest = 0.89, BothEars = 3;

    /// <summary>For loops: seconds in which the end is cross-faded with the beginning.</summary>
    public double LoopFadeSeconds { get; init; }

    /// <summary>True for speech and for notes that fit the music. The pitch of other short sounds may vary a little each time.</summary>
    public bool KeepsPitch { get; init; }

    /// <summary>True for speech and for sounds with a rhythm of their own: the music is turned down while they play.</summary>
    public bool DucksMusic { get; init; }

    public Wave Record()
    {
        var strip = Make(new(Seconds)).ApplyFilter(Pass.High, 30);
        if (LoopFadeSeconds > 0) strip = strip.Close(LoopFadeSeconds);
        else strip.Fade(time => Math.Min(1, (Seconds - time) / 0.03));
        double gain = Math.Min(Math.Pow(10, (Level - BothEars - Loudness.Peak(strip.Samples)) / 20), Loudest / strip.Samples.Max(Math.Abs));
        return new(1, [.. strip.Samples.Select(sample => (short)Math.Round(sample * gain * short.MaxValue))]);
    }
}

/// <summary>Loudness of the sounds in decibels, as players perceive it. Music plays at about -24.</summary>
static class Levels
{
    /// <summary>For sounds that are heard a hundred times per hour.</summary>
    public const double Tick = -34, Click = -30;

    /// <summary>For messages, and for windows that open or close.</summary>
    public const double Soft = -27;

    /// <summary>For ordinary events.</summary>
    public const double Plain = -23;

    /// <summary>For great successes and for danger.</summary>
    public const double Strong = -19;

    /// <summary>For permanent background noise.</summary>
    public const double Air = -36;
}
