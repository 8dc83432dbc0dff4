/*
 * Turns the text after a step's first word into typed values: names, numbers, places, times and
 * enum values. The methods keep no state, and Numbers and Time pass their pieces through Number,
 * so its rules hold there too. Unusable text raises a FormatException whose message tells the
 * writer what is wrong, except in Place, which returns null so that the caller can take the text
 * as a name.
 */
using System.Globalization;

namespace Game;

/// <summary>What stands behind the first word of a step. Who writes it wrongly reads why.</summary>
static class StepWords
{
    public static string Name(string text) => text != "" ? text : throw new FormatException("It lacks the name of what is meant.");

    /// <summary>
    /// The invariant culture makes "0.5" mean the same on every machine. Thousands separators are
    /// refused, so "1,000" fails here.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
            : throw new FormatException($"'{text}' is not a number.");

    /// <param name="counts">How many there may be.</param>
    public static float[] Numbers(string text, params ReadOnlySpan<int> counts)
    {
        // "800x600" and "800, 600" both give 800 and 600, as empty pieces are dropped. A decimal
        // comma separates as well: "1,5" gives 1 and 5.
        float[] numbers = [.. text.Split([' ', ',', 'x'], StringSplitOptions.RemoveEmptyEntries).Select(Number)];
        // With counts 2 and 4, "1 2 3" fails with "It takes 2 or 4 numbers."
        return counts.Contains(numbers.Length) ? numbers
            : throw new FormatException($"It takes {string.Join(" or ", counts.ToArray())} numbers.");
    }

    /// <summary>A cell of the ground, such as "25 -4"; null for a name.</summary>
    public static Vector3? Place(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var z]
        && float.TryParse(x, NumberStyles.Float, CultureInfo.InvariantCulture, out float right)
        && float.TryParse(z, NumberStyles.Float, CultureInfo.InvariantCulture, out float front) ? new(right, 0, front) : null;

    /// <summary>Such as 8h.</summary>
    public static TimeSpan Time(string text) =>
        text is [.. var number, var unit] && unit is 's' or 'm' or 'h' or 'd' && Number(number) is >= 0 and var count
        ? TimeSpan.FromSeconds(count * unit switch { 's' => 1, 'm' => 60, 'h' => 3600, _ => 86400 })
        : throw new FormatException($"'{text}' is not a time such as 30m, 8h or 2d.");

    /// <summary>
    /// TryParse also accepts digits, even for a value that the enum lacks, so IsDefined has to
    /// reject those.
    /// </summary>
    public static T OneOf<T>(string text) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out T value) && Enum.IsDefined(value) ? value
        : throw new FormatException($"'{text}' is not one of {string.Join(", ", Enum.GetNames<T>())}.");
}
