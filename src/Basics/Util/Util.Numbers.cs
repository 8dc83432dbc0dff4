using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Basics;

public static partial class Util
{
    /// <summary>
    /// Returns a text such as "$1.5K", "$999.999K" or "2.5B". Negative numbers and numbers below a thousand are written in full.
    /// </summary>
    /// <param name="prefix">"$" for cash.</param>
    /// <param name="format">Number of decimals: "###.###", "###.#" or "###".</param>
    public static string SerializeNumber(long number, string prefix, string format) => prefix + FormatPoints(number, format);

    /// <inheritdoc cref="SerializeNumber"/>
    public static string FormatPoints(long points, string format) => points switch
    {
        >= 1_000_000_000 => (points / 1e9).ToString(format, CultureInfo.InvariantCulture) + "B",
        >= 1_000_000 => (points / 1e6).ToString(format, CultureInfo.InvariantCulture) + "M",
        >= 1_000 => (points / 1e3).ToString(format, CultureInfo.InvariantCulture) + "K",
        _ => points.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>Returns a text such as "1st", "12th" or "22nd". Numbers below 1 have no suffix.</summary>
    public static string AddOrdinal(long num) => num + (num, num % 100, num % 10) switch
    {
        ( < 1, _, _) => "",
        (_, >= 11 and <= 13, _) => "th",
        (_, _, 1) => "st",
        (_, _, 2) => "nd",
        (_, _, 3) => "rd",
        _ => "th",
    };

    /// <summary>
    /// Shortens a text and adds the postfix, usually "...". Does not change a text that fits, and never cuts an emoji in half.
    /// </summary>
    public static string? ShortString(string? value, int maxLength, string postFix)
    {
        if (value is null || value.Length <= maxLength) return value;
        if (maxLength > 0 && char.IsHighSurrogate(value[maxLength - 1])) maxLength--;
        return value[..maxLength] + postFix;
    }

    /// <summary>Returns the price of the next item, if each previous purchase has increased the price.</summary>
    public static long ApplyInflation(long value, float inflationRate, int itemCount) => (long)(value * Math.Pow(inflationRate, itemCount));

    /// <summary>Rounds halves away from zero.</summary>
    public static float RoundToDecimals(float val, int decimals) => (float)Math.Round(val, decimals, MidpointRounding.AwayFromZero);

    /// <summary>Returns the nearest corner of a cell on the ground.</summary>
    public static Vector3 RoundVector3(Vector3 src) =>
        new(MathF.Round(src.X, MidpointRounding.AwayFromZero), 0, MathF.Round(src.Z, MidpointRounding.AwayFromZero));

    /// <summary>Returns the keys in the order of the map; an empty list for null.</summary>
    public static List<string> GetKeys(IDictionary? map) => map is null ? [] : [.. map.Keys.Cast<string>()];
}
