namespace Content;

/// <summary>All tables of the authored game. They travel inside the assembly.</summary>
public sealed class Tables
{
    readonly Dictionary<string, Table> _open = [];
    readonly Lazy<Dictionary<string, string>> _first;

    readonly Func<string, string> _read;

    public Tables() : this(Read) { }

    /// <param name="read">Gives the text of a file.</param>
    public Tables(Func<string, string> read)
    {
        _read = read;
        _first = new(() => this["building_levels"].Rows.GroupBy(static row => row["building"])
            .Select(static levels => (Key: levels.Key, Item: levels.First()["item"]))
        .Concat(this["units"].Rows.Select(static row => (Key: row["unit"], Item: row["first_item"])))
        .ToDictionary(static it => it.Key, static it => it.Item));
    }

    /// <summary>Everything that was found wrong so far.</summary>
    public List<Fault> Faults { get; } = [];

    public Table this[string name]
    {
        get
        {
            if (_open.TryGetValue(name, out var open)) return open;
            return _open[name] = new Table(name, _read($"tables/{name}.csv"), Faults);
        }
    }

    internal void ReportUnread()
    {
        foreach (var table in _open.Values) table.ReportUnread();
    }

    /// <summary>The first level of a building or unit that a table calls by its short name. Other names stay as they are.</summary>
    public string First(string name) => _first.Value.GetValueOrDefault(name, name);

    /// <summary>A number that the whole game follows.</summary>
    public double Rule(string name) => this["rules"].Find(name)?.Number("value")
        ?? throw new TableException(new Fault("tables/rules.csv", 1, 1, $"there is no rule {name}"));

    /// <summary>A file that is no table; the cell names it.</summary>
    public string[] Lines(string file, Row row, string column)
    {
        try
        {
            return _read(file).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        }
        catch (FileNotFoundException)
        {
            throw new TableException(row.FaultAt(column, $"there is no {file}"));
        }
    }

    public static string Read(string file)
    {
        using var stream = typeof(Tables).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no {file}");
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }
}
