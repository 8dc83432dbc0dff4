namespace SoundForge;

/// <summary>
/// A score as one screen asks for it. Each word is one of its parts with those who play in it: d drums, x extras, b bass,
/// c chords, p carpet, t tune, T the other tune, h a voice below it. "Adbct" is part A with drums, bass, chords and tune.
/// </summary>
sealed record Track(Score Score, params string[] Parts)
{
    public const int Bars = 8;

    /// <summary>How much louder it is than others, in decibels.</summary>
    public double Level { get; init; }

    /// <summary>Once through.</summary>
    public double Seconds => Parts.Length * Bars * Score.Bar;
}
