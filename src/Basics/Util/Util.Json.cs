using System.Globalization;

namespace Basics;

/// <summary>
/// General utility methods for the game and its server. The game adds methods that need a running
/// application with <c>extension(Util)</c>, so that all of them are available under one name.
/// </summary>
public static partial class Util
{
    const NumberStyles Whole = NumberStyles.Integer, Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>Returns the text at the end of a path of keys, or null if the value is not a text.</summary>
    public static string? GetStr(Json? obj, ReadOnlySpan<string> keys, string? def = "") => Find(obj, keys) is { } found ? found.Text : def;

    /// <summary>Accepts numbers and decimal texts. Only returns the low 32 bits of a larger number.</summary>
    public static int GetInt(Json? obj, ReadOnlySpan<string> keys, int def = 0) =>
        Find(obj, keys) is not { } found ? def
        : found.Text is { } text ? int.TryParse(text, Whole, CultureInfo.InvariantCulture, out int read) ? read : def
        : found.Whole is { } whole ? unchecked((int)whole) : def;

    /// <summary>Accepts numbers and decimal texts.</summary>
    public static long GetLong(Json? obj, ReadOnlySpan<string> keys, long def = 0) =>
        Find(obj, keys) is not { } found ? def
        : found.Text is { } text ? long.TryParse(text, Whole, CultureInfo.InvariantCulture, out long read) ? read : def
        : found.Whole ?? def;

    /// <summary>Only accepts texts, because the values of the configuration are texts. Returns the default for a JSON number.</summary>
    public static float GetFloat(Json? obj, ReadOnlySpan<string> keys, float def = 0) =>
        Find(obj, keys)?.Text is { } text && float.TryParse(text, Decimal, CultureInfo.InvariantCulture, out float read)
            && float.IsFinite(read) ? read : def;

    public static bool GetBool(Json? obj, ReadOnlySpan<string> keys, bool def = false) => Find(obj, keys)?.Flag ?? def;

    /// <summary>Returns the object or array itself and not a copy.</summary>
    public static Json? GetJSONObject(Json? obj, ReadOnlySpan<string> keys, Json? def = null) =>
        Find(obj, keys) is { } found && (found.IsObject || found.IsArray) ? found : def;

    /// <summary>
    /// Copies all keys of the source into the target. Existing values of the target are replaced completely,
    /// even if they are objects. Objects of the source are copied, and all other values are shared.
    /// </summary>
    public static Json DeepMergeJSONObject(Json source, Json target)
    {
        foreach (string key in source.Keys)
        {
            var value = source[key]!;
            target[key] = value.IsObject ? DeepMergeJSONObject(value, new()) : value;
        }
        return target;
    }

    static Json? Find(Json? obj, ReadOnlySpan<string> keys)
    {
        if (keys.Length == 0) return null;
        foreach (string key in keys) obj = obj?[key];
        return obj;
    }
}
