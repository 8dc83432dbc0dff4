namespace SoundForge;

/// <summary>Notes of a chord above the bass. The bass plays the root, so most chords leave it out.</summary>
/// <param name="Root">From 0 for C to 11 for B.</param>
readonly record struct Chord(int Root, int[] Tones)
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["6"] = [4, 7, 9], ["m6"] = [3, 7, 9], ["7"] = [4, 7, 10], ["9"] = [4, 10, 14], ["13"] = [4, 10, 14, 21],
        ["maj7"] = [4, 7, 11], ["maj9"] = [4, 7, 11, 14], ["m7"] = [3, 7, 10], ["m9"] = [3, 7, 10, 14], ["m7b5"] = [3, 6, 10], ["sus"] = [5, 10, 14],
    };

    /// <summary>Reads a chord such as "F#m7".</summary>
    public static Chord Read(string name)
    {
        int letters = name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1;
        return new(Note(name[..letters]), Kinds[name[letters..]]);
    }

    /// <summary>Reads a note: "C" is 0 and "Bb" is 10. With an octave, it is a key: "A4" is 69.</summary>
    public static int Note(string name)
    {
        int note = "C.D.EF.G.A.B".IndexOf(name[0], StringComparison.Ordinal), next = 1;
        if (next < name.Length && name[next] is '#' or 'b') note += name[next++] == '#' ? 1 : -1;
        return next < name.Length ? note + 12 * (name[next] - '0' + 1) : (note + 12) % 12;
    }

    /// <summary>Returns the notes within the octave above a key, so that the notes of successive chords are close together.</summary>
    public IEnumerable<int> Above(int key)
    {
        int root = Root;
        return Tones.Select(tone => key + ((root + tone - key) % 12 + 12) % 12).Order();
    }
}
