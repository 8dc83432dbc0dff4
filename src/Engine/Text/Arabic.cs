namespace Engine;

/// <summary>
/// Selects the shapes of Arabic letters, which depend on the neighbouring letters. Each shape has a character
/// of its own, so the font needs no rules for this. Vowel signs, which are rarely written, are not displayed.
/// </summary>
static class Arabic
{
    const char Lam = 'ل', Line = 'ـ';

    /// <summary>Letters that are joined to the previous letter, but not to the next one.</summary>
    const string Last = "آأؤإاةدذرزوى";

    /// <summary>First shape of each letter, and the number of its shapes: isolated, final, initial, medial.</summary>
    static readonly Dictionary<char, (int First, int Count)> Shapes = List();

    /// <summary>Returns the character for the shape of a letter, or the character itself if it is not an Arabic letter.</summary>
    /// <param name="length">Number of characters that the shape represents: 2 if two letters share one.</param>
    public static int Shape(string text, int at, out int length)
    {
        length = 1;
        char letter = text[at];
        if (letter < 0x621 || !Shapes.TryGetValue(letter, out var shapes)) return letter;
        int joined = Joins(Neighbour(text, at, -1)) && shapes.Count > 1 ? 1 : 0;
        int next = Neighbour(text, at, 1);
        if (letter == Lam && "آأإا".IndexOf((char)next) is var alef and >= 0 && text[at + 1] == next)
        {
            length = 2;
            return 0xFEF5 + alef * 2 + joined;
        }
        bool goesOn = shapes.Count == 4 && (next == Line || Shapes.TryGetValue((char)next, out var following) && following.Count > 1);
        return shapes.First + joined + (goesOn ? 2 : 0);
    }

    static bool Joins(int before) => before == Line || Shapes.TryGetValue((char)before, out var shapes) && shapes.Count == 4;

    /// <summary>Returns the next character in this direction. Skips signs above and below the letters. 0 at the end of the text.</summary>
    static int Neighbour(string text, int at, int step)
    {
        do at += step;
        while (at >= 0 && at < text.Length && text[at] is >= '\u064B' and <= '\u065F' or '\u0670');
        return at >= 0 && at < text.Length ? text[at] : 0;
    }

    static Dictionary<char, (int, int)> List()
    {
        Dictionary<char, (int, int)> shapes = new()
        {
            // Persian letters
            ['پ'] = (0xFB56, 4), ['چ'] = (0xFB7A, 4), ['ژ'] = (0xFB8A, 2), ['ک'] = (0xFB8E, 4), ['گ'] = (0xFB92, 4), ['ی'] = (0xFBFC, 4),
        };
        int next = 0xFE80; // the shapes are in the same order as the letters
        for (char letter = 'ء'; letter <= 'ي'; letter++)
        {
            if (letter is > 'غ' and < 'ف') continue;
            int count = letter == 'ء' ? 1 : Last.Contains(letter) ? 2 : 4;
            shapes[letter] = (next, count);
            next += count;
        }
        return shapes;
    }
}
