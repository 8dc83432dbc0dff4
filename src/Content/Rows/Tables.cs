namespace Content;

/// <summary>All tables of the authored game. They travel inside the assembly.</summary>
public sealed class Tables
{
    readonly Dictionary<string, Table> _open = [];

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

    internal static string Read(string file)
    {
        using var stream = typeof(Tables).Assembly.GetManifestResourceStream(file) ?? throw new ArgumentException($"There is no {file}");
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }
}
