namespace Server;

/// <summary>
/// Alternates between several texts for the same topic, so that they are not repeated on a page. The selection
/// starts anew each day. So a text does not change as long as all deeds of its day are processed in order.
/// </summary>
sealed class TextRotation
{
    readonly Dictionary<string, int> _said = [];
    long _day;

    public string Pick(string topic, string[] ways, long time)
    {
        if (_day != time / Resident.Day) _said.Clear();
        _day = time / Resident.Day;
        int turn = _said[topic] = _said.GetValueOrDefault(topic) + 1;
        return ways[(int)((_day * 2 + turn) % ways.Length)];
    }
}
