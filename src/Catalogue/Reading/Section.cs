using System.Globalization;
using System.Numerics;
using Basics;

namespace Catalogue;

/// <summary>
/// A section of an item, such as "C" or "AIC". A missing value has its
/// default. A value that cannot be read makes the whole configuration invalid.
/// </summary>
readonly struct Section(Json? fields)
{
    public Json? Fields => fields;

    public bool Has(string key) => fields?[key] is not null;

    public string Text(string key, string missing = "") => fields?[key]?.Text ?? missing;

    public int Int(string key, int missing = 0) => fields?[key] switch
    {
        null => missing,
        { Text: { } text } => Int(text, key),
        { Whole: { } whole } => unchecked((int)whole),
        _ => missing,
    };

    /// <summary>Position in a list; 0 for an empty text.</summary>
    public int Order(string key) => Text(key) == "" ? 0 : Int(key);

    public long Long(string key, long missing = 0) => fields?[key] switch
    {
        null => missing,
        { Text: { } text } => long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long read) ? read
            : throw NoNumber(text, key),
        { Whole: { } whole } => whole,
        _ => missing,
    };

    /// <summary>Decimals are always written as text. A number without quotes is ignored.</summary>
    public float Decimal(string key, float missing = 0) => fields?[key]?.Text is { } text ? Decimal(text, key) : missing;

    /// <summary>Reads a number that is stored as a multiple: the result is divided by <paramref name="whole"/>.</summary>
    public float Part(string key, float whole, int missing = 0) => Int(key, missing) / whole;

    /// <summary>Only "1" is true.</summary>
    public bool Flag(string key, bool missing = false) => fields?[key] is { } found ? found.Text == "1" : missing;

    /// <summary>Returns an object within the section.</summary>
    public Section Inner(string key) => new(fields?[key]);

    /// <summary>Field names in the order of the file.</summary>
    public IReadOnlyList<string> Keys => fields?.Keys ?? [];

    public static int Int(string text, string key) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int read) ? read : throw NoNumber(text, key);

    public static float Decimal(string text, string key) =>
        float.TryParse(text, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out float read)
            && float.IsFinite(read) ? read : throw NoNumber(text, key);

    /// <summary>Reads three decimals that are separated by "x".</summary>
    public static Vector3 Vector(string text, string key)
    {
        string[] parts = Split(text, 'x', 3, key);
        return new(Decimal(parts[0], key), Decimal(parts[1], key), Decimal(parts[2], key));
    }

    public static string[] Split(string text, char between, int parts, string key) =>
        text.Split(between) is { } split && split.Length >= parts ? split
            : throw new CatalogueException($"{key}: '{text}' should have {parts} parts.");

    static CatalogueException NoNumber(string text, string key) => new($"{key}: '{text}' is not a number.");
}
