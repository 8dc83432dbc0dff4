using System.Globalization;

namespace Content;

/// <summary>One line of a table. Whatever cannot be read is reported with its place and reads as empty.</summary>
public sealed class Row
{
    readonly Table _table;
    readonly int _line;
    readonly List<string> _cells;

    internal Row(Table table, int line, List<string> cells) => (_table, _line, _cells) = (table, line, cells);

    /// <summary>What other tables call it by: its first cell.</summary>
    public string Name => _cells[0];

    /// <summary>The empty text when the cell is not used.</summary>
    public string this[string column] => _cells[_table.Column(column)];

    /// <summary>Its table has such a column.</summary>
    public bool Knows(string column) => _table.Columns.Contains(column);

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

    /// <summary>Written 2026-12-31; its first second.</summary>
    public long Day(string column)
    {
        if (DateOnly.TryParseExact(this[column], "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day))
            return new DateTimeOffset(day, TimeOnly.MinValue, TimeSpan.Zero).ToUnixTimeSeconds();
        Report(column, "no date such as 2026-12-31");
        return 0;
    }

    /// <summary>Written name;name.</summary>
    public string[] Names(string column) => this[column].Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public int[] Wholes(string column) =>
        [.. Names(column).Select(number => int.TryParse(number, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole)
            ? whole : Bad(column, $"no whole number in {number}"))];

    /// <summary>One of a few words, written with underscores.</summary>
    public T Choice<T>(string column) where T : struct, Enum
    {
        if (Enum.TryParse(this[column].Replace("_", ""), ignoreCase: true, out T choice)) return choice;
        Report(column, $"none of {string.Join(", ", Enum.GetNames<T>())}");
        return default;
    }

    /// <summary>Written name=3;name=5; a name alone counts as 1.</summary>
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

    /// <summary>The line of another table that this cell names. Nothing can go on without it.</summary>
    public Row In(Table table, string column) =>
        table.Find(this[column]) ?? throw new TableException(FaultAt(column, $"there is no such line in {table.Name}"));

    int Bad(string column, string text)
    {
        Report(column, text);
        return 0;
    }

    public void Report(string column, string text)
    {
        var fault = FaultAt(column, text);
        if (!_table.Faults.Contains(fault)) _table.Faults.Add(fault); // a cell may be read for each level
    }

    internal Fault FaultAt(string column, string text)
    {
        int place = _table.Column(column);
        return new Fault(_table.File, _line, place + 1, $"{column} \"{_cells[place]}\": {text}");
    }
}
