namespace Engine;

/// <summary>
/// Arabic letters take the shape that joins them to their neighbours. Each shape is a character of its own, so a face needs no rules
/// for it. Vowel signs, which few write, have none.
/// </summary>
static class Arabic
{
    const char Lam = 'ل', Line = 'ـ';

    /// <summary>They join the one before them, but not the one after.</summary>
    const string Last = "آأؤإاةدذرزوى";

    /// <summary>Where the shapes of a letter begin and how many there are: alone, at the end, at the beginning, in the middle.</summary>
    static readonly Dictionary<char, (int First, int Count)> Shapes = List();

    /// <param name="length">Two letters can share a shape.</param>
    /// <returns>The character itself when it is no such letter.</returns>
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

    /// <summary>Signs over and under the letters do not part them.</summary>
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
            // Persian
            ['پ'] = (0xFB56, 4), ['چ'] = (0xFB7A, 4), ['ژ'] = (0xFB8A, 2), ['ک'] = (0xFB8E, 4), ['گ'] = (0xFB92, 4), ['ی'] = (0xFBFC, 4),
        };
        int next = 0xFE80; // they follow each other there as the letters do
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
