using System.Globalization;

namespace Server;

/// <summary>Messages that players have written, by wall. If there are too many, the oldest ones are deleted.</summary>
sealed class Posts(RecordStore shared)
{
    /// <summary>Maximum number of messages on a wall.</summary>
    const int Most = 200;

    readonly Dictionary<string, Rows<Entry>> _walls = [];

    /// <summary>Returns the messages in the order in which they were written.</summary>
    public IEnumerable<Entry> On(string wall) => Of(wall).Select(static row => row.Value).OrderBy(NumberOf);

    public Entry Add(string wall, string writer, string text, long now)
    {
        var rows = Of(wall);
        var known = On(wall).ToArray();
        Entry entry = new($"{(known.Length == 0 ? 1 : NumberOf(known[^1]) + 1)}", writer, now, text);
        rows[entry.Key] = entry;
        foreach (var old in known.SkipLast(Most - 1)) rows.Remove(old.Key);
        return entry;
    }

    static long NumberOf(Entry entry) => long.Parse(entry.Key, CultureInfo.InvariantCulture);

    Rows<Entry> Of(string wall)
    {
        if (!_walls.TryGetValue(wall, out var rows)) _walls[wall] = rows = shared.ForOwner(wall).Rows("post", Entry.Write, Entry.Read);
        return rows;
    }
}
