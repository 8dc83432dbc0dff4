using System.Text;

namespace Content;

/// <summary>A table of the configuration. The first line contains the names of the columns, and every other line is a row.</summary>
public sealed class Table
{
    /// <summary>Columns with notes for the authors. The game doesn't read them.</summary>
    static readonly HashSet<string> Remarks = ["brief", "day", "hint", "meaning", "order", "turn", "what"];

    readonly Dictionary<string, int> _columns = new(StringComparer.Ordinal);
    readonly HashSet<string> _asked = [];
    readonly List<Row> _rows = [];
    readonly Dictionary<string, Row> _byKey = [];

    public Table(string name, string text, List<Fault> faults)
    {
        Name = name;
        Faults = faults;
        foreach (var (line, cells) in Lines(text))
        {
            if (_columns.Count == 0)
                for (int column = 0; column < cells.Count; column++) _columns.Add(cells[column], column);
            else if (cells.Count == _columns.Count)
            {
                Row row = new(this, line, cells);
                _rows.Add(row);
                _byKey.TryAdd(cells[0], row);
            }
            else faults.Add(new Fault(File, line, 0, $"{cells.Count} cells under {_columns.Count} columns"));
        }
    }

    public string Name { get; }

    public IReadOnlyList<Row> Rows => _rows;

    /// <summary>Returns the first row with this text in its first cell.</summary>
    public Row? Find(string key) => _byKey.GetValueOrDefault(key);

    public IEnumerable<string> Columns => _columns.Keys;

    /// <summary>
    /// Reports columns that were never read, because their contents would have no effect. Must be called after everything was read.
    /// </summary>
    internal void ReportUnread()
    {
        foreach (var (name, column) in _columns)
            if (column > 0 && !_asked.Contains(name) && !Remarks.Contains(name))
                Faults.Add(new(File, 1, column + 1, $"nobody reads the column {name}"));
    }

    internal string File => $"tables/{Name}.csv";

    internal List<Fault> Faults { get; }

    internal int Column(string name)
    {
        _asked.Add(name);
        return _columns.TryGetValue(name, out int column) ? column : throw new ArgumentException($"{Name} has no column {name}");
    }

    /// <summary>Splits the text into cells. A cell in quotes can contain commas and line breaks, and quotes that are doubled.</summary>
    static IEnumerable<(int Line, List<string> Cells)> Lines(string text)
    {
        int line = 1, start = 1;
        bool quoted = false;
        StringBuilder cell = new();
        List<string> cells = [];
        for (int at = 0; at < text.Length; at++)
        {
            char letter = text[at];
            if (letter == '\n') line++;
            if (letter == '"')
            {
                if (quoted && at + 1 < text.Length && text[at + 1] == '"') cell.Append(text[at++]);
                else quoted = !quoted;
            }
            else if (quoted) cell.Append(letter);
            else if (letter is ',' or '\n')
            {
                cells.Add(cell.ToString());
                cell.Clear();
                if (letter == ',') continue;
                if (cells.Count > 1 || cells[0].Length > 0) yield return (start, cells);
                cells = [];
                start = line;
            }
            else if (letter != '\r') cell.Append(letter);
        }
        if (cell.Length == 0 && cells.Count == 0) yield break;
        cells.Add(cell.ToString());
        yield return (start, cells);
    }
}
