using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Basics;

public static partial class Util
{
    /// <summary>"$1.5K", "$999.999K", "2.5B". What is below a thousand, and what is owed, is written out.</summary>
    /// <param name="prefix">"$" for cash.</param>
    /// <param name="format">How many decimals: "###.###", "###.#" or "###".</param>
    public static string SerializeNumber(long number, string prefix, string format) => prefix + FormatPoints(number, format);

    /// <inheritdoc cref="SerializeNumber"/>
    public static string FormatPoints(long points, string format) => points switch
    {
        >= 1_000_000_000 => (points / 1e9).ToString(format, CultureInfo.InvariantCulture) + "B",
        >= 1_000_000 => (points / 1e6).ToString(format, CultureInfo.InvariantCulture) + "M",
        >= 1_000 => (points / 1e3).ToString(format, CultureInfo.InvariantCulture) + "K",
        _ => points.ToString(CultureInfo.InvariantCulture),
    };

    /// <summary>"1st", "12th", "22nd". There is no zeroth.</summary>
    public static string AddOrdinal(long num) => num + (num, num % 100, num % 10) switch
    {
        ( < 1, _, _) => "",
        (_, >= 11 and <= 13, _) => "th",
        (_, _, 1) => "st",
        (_, _, 2) => "nd",
        (_, _, 3) => "rd",
        _ => "th",
    };

    /// <summary>The first characters and the postfix, usually "..."; a text that fits stays whole. Never half an emoji.</summary>
    public static string? ShortString(string? value, int maxLength, string postFix)
    {
        if (value is null || value.Length <= maxLength) return value;
        if (maxLength > 0 && char.IsHighSurrogate(value[maxLength - 1])) maxLength--;
        return value[..maxLength] + postFix;
    }

    /// <summary>The price of one more, when each one bought before made it dearer.</summary>
    public static long ApplyInflation(long value, float inflationRate, int itemCount) => (long)(value * Math.Pow(inflationRate, itemCount));

    /// <summary>Halves go away from zero.</summary>
    public static float RoundToDecimals(float val, int decimals) => (float)Math.Round(val, decimals, MidpointRounding.AwayFromZero);

    /// <summary>The nearest corner of a cell on the ground.</summary>
    public static Vector3 RoundVector3(Vector3 src) =>
        new(MathF.Round(src.X, MidpointRounding.AwayFromZero), 0, MathF.Round(src.Z, MidpointRounding.AwayFromZero));

    /// <summary>In the map's own order; none of no map.</summary>
    public static List<string> GetKeys(IDictionary? map) => map is null ? [] : [.. map.Keys.Cast<string>()];
}
