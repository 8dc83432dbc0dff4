namespace SoundForge;

/// <summary>A piece of music: tunes over chords, and the band that plays it.</summary>
/// <param name="Name">Tracks of the same score can take over from one another.</param>
/// <param name="Tempo">Beats a minute.</param>
/// <param name="Middle">Where the second half of a beat begins: 0.5 marches, 0.62 swings.</param>
/// <param name="Parts">By the letters that arrangements call them.</param>
sealed record Score(string Name, double Tempo, double Middle, Band Band, Dictionary<char, Part> Parts)
{
    public double Bar => 240 / Tempo;

    /// <param name="step">Sixteenths since the beginning.</param>
    public double At(int step)
    {
        double inBeat = (step % 4) switch { 0 => 0, 1 => Middle / 2, 2 => Middle, _ => (1 + Middle) / 2 };
        return (step / 4 + inBeat) * 60 / Tempo;
    }
}

/// <summary>Eight bars, written down with a line between them.</summary>
/// <param name="Chords">One or two in a bar: "Gmaj7 | F#m7 B7".</param>
/// <param name="Tune">Eighths: "F#5 - . D5" is a note, its second half, a rest and a note.</param>
/// <param name="Other">Another tune over the same chords, for somebody else to play.</param>
sealed record Part(string Chords, string Tune, string Other)
{
    public IReadOnlyList<Chord[]> Bars { get; } = [.. Chords.Split('|').Select(static bar => Words(bar).Select(Chord.Read).ToArray())];

    /// <summary>Of a tune: where each note begins in sixteenths, how many it lasts, its key.</summary>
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
