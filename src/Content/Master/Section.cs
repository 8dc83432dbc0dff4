using System.Globalization;
using Basics;

namespace Content;

/// <summary>Fields of a section in the master file. All values are text. Empty cells are left out.</summary>
sealed class Section
{
    public Json Data { get; } = new();

    /// <summary>Copies cells without changes.</summary>
    public Section Copy(Row row, params ReadOnlySpan<(string Field, string Column)> cells)
    {
        foreach (var (field, column) in cells)
            if (row.Has(column)) Data[field] = new Json(row[column]);
        return this;
    }

    public Section Numbers(Row row, params ReadOnlySpan<(string Field, string Column)> cells) => Times(1, row, cells);

    /// <summary>Multiplies the numbers by 100 and rounds them.</summary>
    public Section Hundredths(Row row, params ReadOnlySpan<(string Field, string Column)> cells) => Times(100, row, cells);

    /// <summary>Multiplies the numbers by 1000 and rounds them.</summary>
    public Section Thousandths(Row row, params ReadOnlySpan<(string Field, string Column)> cells) => Times(1000, row, cells);

    public Section Flags(Row row, params ReadOnlySpan<(string Field, string Column)> cells)
    {
        foreach (var (field, column) in cells)
            if (row.Has(column)) Data[field] = new Json(row.Flag(column) ? "1" : "0");
        return this;
    }

    public Section Set(string field, string text)
    {
        if (text.Length > 0) Data[field] = new Json(text);
        return this;
    }

    public Section Set(string field, double number)
    {
        Data[field] = new Json(Text(number));
        return this;
    }

    /// <summary>Adds a value to a field that contains several: amounts by stat, or counts by item. 0 is left out.</summary>
    public Section Add(string field, string key, double number)
    {
        if (number != 0) Inner(field)[key] = new Json(Text(number));
        return this;
    }

    /// <summary>Adds an item with its order or its number to a field. Unlike <see cref="Add"/>, it also stores 0.</summary>
    public Section Put(string field, string reference, double number)
    {
        Inner(field)[reference] = new Json(Text(number));
        return this;
    }

    public Section Inner(string field, string key, string text)
    {
        if (text.Length > 0) Inner(field)[key] = new Json(text);
        return this;
    }

    Json Inner(string field)
    {
        if (Data[field] is { } open) return open;
        Json inner = new();
        Data[field] = inner;
        return inner;
    }

    Section Times(double factor, Row row, ReadOnlySpan<(string Field, string Column)> cells)
    {
        foreach (var (field, column) in cells)
            if (row.Has(column)) Set(field, factor == 1 ? row.Number(column) : Math.Round(row.Number(column) * factor));
        return this;
    }

    static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);
}
