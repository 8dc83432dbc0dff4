namespace SoundForge;

/// <summary>A piece of music: tunes over chords, and the band that plays them.</summary>
/// <param name="Name">Tracks of the same score can replace each other while they play.</param>
/// <param name="Tempo">Beats per minute.</param>
/// <param name="SwingRatio">Position of the second half of a beat: 0.5 for a straight rhythm, 0.62 for swing.</param>
/// <param name="Parts">By the letters that arrangements use.</param>
sealed record Score(string Name, double Tempo, double SwingRatio, Band Band, Dictionary<char, Part> Parts)
{
    public double Bar => 240 / Tempo;

    /// <summary>Returns the time of a step in seconds.</summary>
    /// <param name="step">Number of sixteenths since the beginning.</param>
    public double At(int step)
    {
        double inBeat = (step % 4) switch { 0 => 0, 1 => SwingRatio / 2, 2 => SwingRatio, _ => (1 + SwingRatio) / 2 };
        return (step / 4 + inBeat) * 60 / Tempo;
    }
}

/// <summary>Eight bars of music, separated by "|".</summary>
/// <param name="Chords">One or two per bar: "Gmaj7 | F#m7 B7".</param>
/// <param name="Tune">One word per eighth: "F#5 - . D5" is a note that lasts two eighths, a rest and another note.</param>
/// <param name="Other">A second tune over the same chords, for another instrument.</param>
sealed record Part(string Chords, string Tune, string Other)
{
    public IReadOnlyList<Chord[]> Bars { get; } = [.. Chords.Split('|').Select(static bar => Words(bar).Select(Chord.Read).ToArray())];

    /// <summary>Reads the notes of a tune: start and length in sixteenths, and the key.</summary>
    public static IEnumerable<(int Step, int Length, int Key)> Read(string tune)
    {
        string[] words = [.. tune.Split('|').SelectMany(Words)];
        for (int i = 0; i < words.Length; i++)
        {
            if (words[i] is "." or "-") continue;
            int end = i + 1;
            while (end < words.Length && words[end] == "-") end++;
            yield return (i * 2, (end - i) * 2, Chord.Note(words[i]));
        }
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
