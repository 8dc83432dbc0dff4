namespace Content;

/// <summary>All tables of the configuration. They are embedded in the assembly.</summary>
public sealed class Tables
{
    readonly Dictionary<string, Table> _open = [];
    readonly Lazy<Dictionary<string, string>> _first;

    readonly Func<string, string> _read;

    public Tables() : this(Read) { }

    /// <param name="read">Returns the text of a file.</param>
    public Tables(Func<string, string> read)
    {
        _read = read;
        _first = new(() => this["building_levels"].Rows.GroupBy(static row => row["building"])
            .Select(static levels => (Key: levels.Key, Item: levels.First()["item"]))
        .Concat(this["units"].Rows.Select(static row => (Key: row["unit"], Item: row["first_item"])))
        .ToDictionary(static it => it.Key, static it => it.Item));
    }

    /// <summary>All errors found so far.</summary>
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

    /// <summary>Returns the first level of a building or unit for its short name. Other names are returned unchanged.</summary>
    public string GetFirstLevel(string name) => _first.Value.GetValueOrDefault(name, name);

    /// <summary>Returns a constant from the table of rules.</summary>
    public double GetConstant(string name) => this["rules"].Find(name)?.Number("value")
        ?? throw new TableException(new Fault("tables/rules.csv", 1, 1, $"there is no rule {name}"));

    /// <summary>Returns the lines of a text file that a cell refers to.</summary>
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
