using System.Globalization;

namespace Basics;

/// <summary>
/// The small tools that every part of the game and its server calls. The game adds what needs a running application
/// (<c>extension(Util)</c> in its own folders), so there is one name to look under.
/// </summary>
public static partial class Util
{
    const NumberStyles Whole = NumberStyles.Integer, Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>The text at the end of a path of keys; null for what is there but is no text.</summary>
    public static string? GetStr(Json? obj, ReadOnlySpan<string> keys, string? def = "") => Find(obj, keys) is { } found ? found.Text : def;

    /// <summary>From numbers and from decimal texts. The low 32 bits of a larger number.</summary>
    public static int GetInt(Json? obj, ReadOnlySpan<string> keys, int def = 0) =>
        Find(obj, keys) is not { } found ? def
        : found.Text is { } text ? int.TryParse(text, Whole, CultureInfo.InvariantCulture, out int read) ? read : def
        : found.Whole is { } whole ? unchecked((int)whole) : def;

    /// <inheritdoc cref="GetInt"/>
    public static long GetLong(Json? obj, ReadOnlySpan<string> keys, long def = 0) =>
        Find(obj, keys) is not { } found ? def
        : found.Text is { } text ? long.TryParse(text, Whole, CultureInfo.InvariantCulture, out long read) ? read : def
        : found.Whole ?? def;

    /// <summary>From texts only: configuration values arrive as text, and a JSON number gives the default.</summary>
    public static float GetFloat(Json? obj, ReadOnlySpan<string> keys, float def = 0) =>
        Find(obj, keys)?.Text is { } text && float.TryParse(text, Decimal, CultureInfo.InvariantCulture, out float read)
            && float.IsFinite(read) ? read : def;

    public static bool GetBool(Json? obj, ReadOnlySpan<string> keys, bool def = false) => Find(obj, keys)?.Flag ?? def;

    /// <summary>An object or an array itself, not a copy of it.</summary>
    public static Json? GetJSONObject(Json? obj, ReadOnlySpan<string> keys, Json? def = null) =>
        Find(obj, keys) is { } found && (found.IsObject || found.IsArray) ? found : def;

    /// <summary>
    /// Copies every key of the source into the target. What the target already has under a key is replaced whole, objects
    /// included; those of the source are copied, everything else is shared.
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
