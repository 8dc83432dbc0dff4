/*
 * Turns spelled text into a list of speech sounds for a voice to play. Read walks through the
 * lower-case text, takes the first entry of Spellings that fits at the current position, appends
 * its sounds and moves on by its length. The table entries are built by Vowel, Hum and Breath from
 * the mouth positions at the top. Static fields are initialized in the order they are written, so
 * the mouth positions and pauses have to stay above Spellings.
 */
namespace SoundForge;

/// <summary>A speech sound, described by the position of the mouth and the amounts of voice and noise.</summary>
/// <param name="Length">Relative to a normal sound.</param>
sealed record SpeechSound(double Length, double[] Formants, double Voice, double Noise = 0, double NoiseAt = 3000)
{
    /// <summary>
    /// Entries of Spellings share these arrays, so changing an element at run time would alter each
    /// sound that uses it.
    /// </summary>
    static readonly double[] Ah = [730, 1100, 2450], Ae = [660, 1700, 2400], Eh = [530, 1840, 2480], Ih = [400, 1980, 2550], Ee = [280, 2250, 2950],
        Oh = [560, 860, 2400], Oo = [320, 900, 2250], Uh = [620, 1200, 2400], Er = [490, 1350, 1700], Closed = [260, 1100, 2200];

    static readonly SpeechSound Pause = new(0.9, Uh, 0), Stop = new(0.45, Closed, 0);

    /// <summary>Longest spelling first. Several letters can stand for one sound, and one letter can stand for several.</summary>
    static readonly (string Letters, SpeechSound[] Phones)[] Spellings =
    [
        ("igh", [Vowel(Ah, 1), Vowel(Ee, 0.7)]), ("ee", [Vowel(Ee, 1.5)]), ("ea", [Vowel(Ee, 1.4)]), ("oo", [Vowel(Oo, 1.4)]), ("ou", [Vowel(Ah, 0.9), Vowel(Oo, 0.8)]),
        ("ow", [Vowel(Ah, 0.9), Vowel(Oo, 0.8)]), ("ai", [Vowel(Eh, 0.9), Vowel(Ee, 0.7)]), ("ay", [Vowel(Eh, 1), Vowel(Ee, 0.9)]), ("ey", [Vowel(Eh, 1), Vowel(Ee, 0.9)]),
        ("er", [Vowel(Er, 1.2)]), ("ir", [Vowel(Er, 1.3)]), ("ur", [Vowel(Er, 1.3)]), ("sh", [Breath(1, 2600)]), ("ch", [Stop, Breath(0.7, 2700)]), ("th", [Breath(0.6, 4500, 0.4)]),
        ("a", [Vowel(Ae, 1.2)]), ("e", [Vowel(Eh, 1)]), ("i", [Vowel(Ih, 0.9)]), ("o", [Vowel(Oh, 1.2)]), ("u", [Vowel(Uh, 1)]), ("y", [Vowel(Ee, 0.9)]),
        ("m", [Hum(Closed)]), ("n", [Hum([280, 1500, 2500])]), ("l", [Hum([380, 1050, 2700])]), ("r", [Hum([400, 1150, 1600])]), ("w", [Hum([300, 700, 2200])]),
        ("s", [Breath(0.9, 5200)]), ("z", [Breath(0.7, 5000, 0.5)]), ("f", [Breath(0.7, 3800, 0.5)]), ("v", [Hum([300, 1200, 2300])]), ("h", [Breath(0.5, 1500, 0.35)]),
        ("b", [Stop, Hum(Closed)]), ("d", [Stop, Hum([300, 1700, 2600])]), ("g", [Stop, Hum([280, 1900, 2300])]), ("j", [Stop, Breath(0.5, 2500, 0.6)]),
        ("p", [Stop, Breath(0.25, 1200, 0.8)]), ("t", [Stop, Breath(0.25, 4200)]), ("k", [Stop, Breath(0.3, 2000)]), ("c", [Stop, Breath(0.3, 2000)]), ("q", [Stop, Breath(0.3, 1700)]),
        (",", [Pause]), (".", [Pause, Pause]), (" ", [Stop with { Length = 0.2 }]),
    ];

    /// <summary>
    /// The result has at least one sound, even for an empty text, so a caller can read the first
    /// one without a check.
    /// </summary>
    public static IReadOnlyList<SpeechSound> Read(string text)
    {
        List<SpeechSound> phones = [Pause with { Length = 0.15 }];
        text = text.ToLowerInvariant();
        for (int i = 0; i < text.Length;)
        {
            // At the end of the text fewer letters are left to compare, so a final "e" cannot
            // match "ee". Without a match both parts of the tuple are null.
            var (letters, found) = Spellings.FirstOrDefault(spelling => string.CompareOrdinal(text, i, spelling.Letters, 0, spelling.Letters.Length) == 0);
            // In "take" the e has a letter two places before it and no letter after it, so it is
            // dropped. In "he" it is at index 1 and stays.
            bool isSilent = letters == "e" && i > 1 && char.IsAsciiLetter(text[i - 2]) && (i + 1 == text.Length || !char.IsAsciiLetter(text[i + 1])); // take, here
            if (found is not null && !isSilent) phones.AddRange(found);
            // A character without a spelling, such as "!", is skipped alone. The step is at least
            // 1, so the loop ends.
            i += letters?.Length ?? 1;
        }
        return phones;
    }

    static SpeechSound Vowel(double[] formants, double length) => new(length, formants, 1);
    static SpeechSound Hum(double[] formants) => new(0.65, formants, 0.45);
    static SpeechSound Breath(double length, double hz, double loudness = 0.8) => new(length, [400, 1500, 2500], 0, loudness, hz);
}
