using System.Globalization;

namespace Game;

/// <summary>Parses the arguments of steps. Each error message says what is wrong.</summary>
static class StepArguments
{
    public static string Name(string text) => text != "" ? text : throw new FormatException("It lacks the name of what is meant.");

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
            : throw new FormatException($"'{text}' is not a number.");

    /// <param name="counts">Allowed numbers of values.</param>
    public static float[] Numbers(string text, params ReadOnlySpan<int> counts)
    {
        float[] numbers = [.. text.Split([' ', ',', 'x'], StringSplitOptions.RemoveEmptyEntries).Select(Number)];
        return counts.Contains(numbers.Length) ? numbers
            : throw new FormatException($"It takes {string.Join(" or ", counts.ToArray())} numbers.");
    }

    /// <summary>Parses the position of a cell, such as "25 -4". Returns null for anything else, such as a name.</summary>
    public static Vector3? Place(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var x, var z]
        && float.TryParse(x, NumberStyles.Float, CultureInfo.InvariantCulture, out float right)
        && float.TryParse(z, NumberStyles.Float, CultureInfo.InvariantCulture, out float front) ? new(right, 0, front) : null;

    /// <summary>Parses a duration, such as "8h".</summary>
    public static TimeSpan Time(string text) =>
        text is [.. var number, var unit] && unit is 's' or 'm' or 'h' or 'd' && Number(number) is >= 0 and var count
        ? TimeSpan.FromSeconds(count * unit switch { 's' => 1, 'm' => 60, 'h' => 3600, _ => 86400 })
        : throw new FormatException($"'{text}' is not a time such as 30m, 8h or 2d.");

    public static T OneOf<T>(string text) where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out T value) && Enum.IsDefined(value) ? value
        : throw new FormatException($"'{text}' is not one of {string.Join(", ", Enum.GetNames<T>())}.");
}
