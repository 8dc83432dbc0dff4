using System.Globalization;

namespace Content;

/// <summary>A row of a table. A value that cannot be read is reported with its position and treated as empty.</summary>
public sealed class Row
{
    readonly Table _table;
    readonly int _line;
    readonly List<string> _cells;

    internal Row(Table table, int line, List<string> cells) => (_table, _line, _cells) = (table, line, cells);

    /// <summary>The first cell, by which other tables refer to the row.</summary>
    public string Name => _cells[0];

    /// <summary>Text of a cell; empty if the cell is not used.</summary>
    public string this[string column] => _cells[_table.Column(column)];

    /// <summary>Returns true if the table has this column.</summary>
    public bool HasColumn(string column) => _table.Columns.Contains(column);

    public bool Has(string column) => this[column].Length > 0;

    public bool Flag(string column)
    {
        if (this[column] is not ("" or "0" or "1")) Report(column, "neither 0 nor 1");
        return this[column] == "1";
    }

    public int Whole(string column)
    {
        if (!Has(column)) return 0;
        if (int.TryParse(this[column], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole)) return whole;
        Report(column, "no whole number");
        return 0;
    }

    public double Number(string column)
    {
        if (!Has(column)) return 0;
        if (double.TryParse(this[column], NumberStyles.Float, CultureInfo.InvariantCulture, out double number)) return number;
        Report(column, "no number");
        return 0;
    }

    /// <summary>Reads a date such as 2026-12-31 and returns the Unix time of its first second.</summary>
    public long Day(string column)
    {
        if (DateOnly.TryParseExact(this[column], "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day))
            return new DateTimeOffset(day, TimeOnly.MinValue, TimeSpan.Zero).ToUnixTimeSeconds();
        Report(column, "no date such as 2026-12-31");
        return 0;
    }

    /// <summary>Reads a list in the form name;name.</summary>
    public string[] Names(string column) => this[column].Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public int[] Wholes(string column) =>
        [.. Names(column).Select(number => int.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole)
            ? whole : Bad(column, $"no whole number in {number}"))];

    /// <summary>Reads the name of an enum value, which may contain underscores.</summary>
    public T Choice<T>(string column) where T : struct, Enum
    {
        if (Enum.TryParse(this[column].Replace("_", ""), ignoreCase: true, out T choice)) return choice;
        Report(column, $"none of {string.Join(", ", Enum.GetNames<T>())}");
        return default;
    }

    /// <summary>Reads a list in the form name=3;name=5. A name without a number counts as 1.</summary>
    public IEnumerable<(string Name, int Count)> Counts(string column)
    {
        foreach (string part in Names(column))
        {
            int end = part.IndexOf('=', StringComparison.Ordinal);
            int count = 1;
            if (end >= 0 && !int.TryParse(part.AsSpan(end + 1), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out count))
                Report(column, $"no whole number in {part}");
            yield return (end < 0 ? part : part[..end], count);
        }
    }

    /// <summary>Returns the row of another table that this cell refers to, or throws if there is none.</summary>
    public Row GetReferencedRow(Table table, string column) =>
        table.Find(this[column]) ?? throw new TableException(FaultAt(column, $"there is no such line in {table.Name}"));

    int Bad(string column, string text)
    {
        Report(column, text);
        return 0;
    }

    public void Report(string column, string text)
    {
        var fault = FaultAt(column, text);
        if (!_table.Faults.Contains(fault)) _table.Faults.Add(fault); // the same cell may be read once per level
    }

    internal Fault FaultAt(string column, string text)
    {
        int place = _table.Column(column);
        return new Fault(_table.File, _line, place + 1, $"{column} \"{_cells[place]}\": {text}");
    }
}
