namespace Server;

/// <summary>
/// Whose turn it is among several ways to say the same: nobody reads the same words twice on a page. Each day begins anew, so a line stays
/// what it was as long as all of its day is told.
/// </summary>
sealed class Turns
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
