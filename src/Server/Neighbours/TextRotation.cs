namespace Server;

/// <summary>Avoids repeated texts on a page.</summary>
sealed class TextRotation
{
    /// <summary>Minimum number of lines from a random text to its repetition, if there are enough texts. About a screen.</summary>
    const int Distance = 8;

    readonly Dictionary<string, int> _said = [];

    /// <summary>Number of the line in which each text was last used. The first line has the number 1.</summary>
    readonly Dictionary<string, int> _lines = [];

    long _day;
    int _line;

    /// <summary>
    /// Alternates between several texts for the same topic. The selection starts anew each day.
    /// So a text does not change as long as all deeds of its day are processed in order.
    /// </summary>
    /// <param name="perDay">Number of texts on a busy day, if it is more than half of all texts. The next day continues there.</param>
    public string Pick(string topic, string[] ways, long time, int? perDay = null)
    {
        const double GoldenRatio = 0.618; // spreads the first texts of successive days evenly
        if (_day != time / Resident.Day) _said.Clear();
        _day = time / Resident.Day;
        int turn = _said[topic] = _said.GetValueOrDefault(topic) + 1;
        long first = perDay * _day ?? (long)(_day * GoldenRatio * ways.Length);
        return Note(ways[(int)((first + turn) % ways.Length)]);
    }

    /// <summary>
    /// Returns a random text that was not used recently. For lines that only some players see: each
    /// player's list is different, and a new friend should not change the texts about all the others.
    /// </summary>
    public string PickRandom(string[] ways, Dice dice)
    {
        string text = dice.Pick(ways);
        bool isRecent = _lines.TryGetValue(text, out int last) && _line - last < Distance;
        return Note(isRecent ? ways.MinBy(way => _lines.GetValueOrDefault(way))! : text);
    }

    string Note(string text)
    {
        _lines[text] = ++_line;
        return text;
    }
}
