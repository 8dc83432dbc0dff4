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
            using var stream = typeof(Tables).Assembly.GetManifestResourceStream($"tables/{name}.csv") ?? throw new ArgumentException($"There is no table {name}");
            using StreamReader reader = new(stream);
            return _open[name] = new Table(name, reader.ReadToEnd(), Faults);
        }
    }
}
