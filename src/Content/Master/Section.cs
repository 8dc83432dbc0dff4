using System.Globalization;
using Basics;

namespace Content;

/// <summary>Fields of one section. Everything in the master file is text; a cell that is not used leaves no field.</summary>
sealed class Section
{
    public Json Data { get; } = new();

    /// <summary>As it stands in the table.</summary>
    public Section Copy(Row row, params ReadOnlySpan<(string Field, string Column)> cells)
    {
        foreach (var (field, column) in cells)
            if (row.Has(column)) Data[field] = new Json(row[column]);
        return this;
    }

    public Section Numbers(Row row, params ReadOnlySpan<(string Field, string Column)> cells) => Times(1, row, cells);

    /// <summary>Stored as hundredths.</summary>
    public Section Hundredths(Row row, params ReadOnlySpan<(string Field, string Column)> cells) => Times(100, row, cells);

    /// <summary>Stored as thousandths.</summary>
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

    /// <summary>A field that holds fields: amounts by stat, or counts by item.</summary>
    public Section Add(string field, string key, double number)
    {
        if (number != 0) Inner(field)[key] = new Json(Text(number));
        return this;
    }

    /// <summary>Items in order, or by count; zero counts here.</summary>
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
