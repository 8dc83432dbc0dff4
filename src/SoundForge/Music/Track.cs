namespace SoundForge;

/// <summary>
/// An arrangement of a score for a screen. Each word stands for a part of the score and the
/// players in it: d drums, x extra drums, b bass, c chords, p carpet, t tune, T second tune,
/// h a lower voice below the tune. "Adbct" is part A with drums, bass, chords and tune.
/// </summary>
sealed record Track(Score Score, params string[] Parts)
{
    public const int Bars = 8;

    /// <summary>Loudness relative to other tracks, in decibels.</summary>
    public double Level { get; init; }

    /// <summary>Duration without repetition.</summary>
    public double Seconds => Parts.Length * Bars * Score.Bar;
}
