namespace Content;

/// <summary>All tables of the authored game. They travel inside the assembly.</summary>
public sealed class Tables
{
    readonly Dictionary<string, Table> _open = [];
    readonly Lazy<Dictionary<string, string>> _first;

    public Tables() => _first = new(() => this["building_levels"].Rows.GroupBy(static row => row["building"]).Select(static levels => (Key: levels.Key, Item: levels.First()["item"]))
        .Concat(this["units"].Rows.Select(static row => (Key: row["unit"], Item: row["first_item"]))).ToDictionary(static it => it.Key, static it => it.Item));

    /// <summary>Everything that was found wrong so far.</summary>
    public List<Fault> Faults { get; } = [];

    public Table this[string name]
    {
        get
        {
            if (_open.TryGetValue(name, out var open)) return open;
            return _open[name] = new Table(name, Read($"tables/{name}.csv"), Faults);
        }
    }

    /// <summary>The first level of a building or unit that a table calls by its short name. Other names stay as they are.</summary>
    public string First(string name) => _first.Value.GetValueOrDefault(name, name);

    internal static string Read(string file)
    {
        using var stream = typeof(Tables).Assembly.GetManifestResourceStream(file) ?? throw new ArgumentException($"There is no {file}");
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }
}
