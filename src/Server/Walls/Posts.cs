using System.Globalization;

namespace Server;

/// <summary>What players have written, by the wall on which it stands. The oldest go when there is too much.</summary>
sealed class Posts(Drawer shared)
{
    /// <summary>On one wall.</summary>
    const int Most = 200;

    /// <summary>Seconds in which the same words again are the same post: somebody was impatient.</summary>
    const int Impatience = 30;

    readonly Dictionary<string, Rows<Entry>> _walls = [];

    /// <summary>In the order in which they came.</summary>
    public IEnumerable<Entry> On(string wall) => Of(wall).Select(static row => row.Value).OrderBy(NumberOf);

    public Entry Add(string wall, string writer, string text, long now)
    {
        var rows = Of(wall);
        var known = On(wall).ToArray();
        if (known.LastOrDefault() is { } last && last.From == writer && last.Text == text && now - last.Time < Impatience) return last;
        Entry entry = new($"{(known.Length == 0 ? 1 : NumberOf(known[^1]) + 1)}", writer, now, text);
        rows[entry.Key] = entry;
        foreach (var old in known.SkipLast(Most - 1)) rows.Remove(old.Key);
        return entry;
    }

    static long NumberOf(Entry entry) => long.Parse(entry.Key, CultureInfo.InvariantCulture);

    Rows<Entry> Of(string wall)
    {
        if (!_walls.TryGetValue(wall, out var rows)) _walls[wall] = rows = shared.Of(wall).Rows("post", Entry.Write, Entry.Read);
        return rows;
    }
}
