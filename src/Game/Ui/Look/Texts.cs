using System.Globalization;

namespace Game;

public static class Texts
{
    /// <summary>Shown instead of a list that could not be loaded, because the list may not be empty.</summary>
    public const string LoadingFailed = "This could not be read. Try again later.";

    /// <summary>Escapes a text that was written by a player, so that markup in it has no effect.</summary>
    public static string EscapeMarkup(string text) => text.Replace("<", "<\u200B", StringComparison.Ordinal);

    /// <summary>Replaces "\n" in texts from the configuration by line breaks.</summary>
    public static string UnescapeLineBreaks(string text) => text.Replace("\\n", "\n", StringComparison.Ordinal);

    /// <summary>Formats a number as "1,248,730", regardless of the language of the player's device.</summary>
    public static string Number(long value) => value.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>Formats a number for small labels: "950,000", but "1.25M".</summary>
    public static string Short(long value) => value < 1_000_000 ? Number(value) : Util.FormatPoints(value, "###.##");

    /// <summary>Formats a price for the button that pays it.</summary>
    public static string Diamonds(long count) => count == 1 ? "1 Diamond" : $"{Number(count)} Diamonds";

    public static string Wins(long count) => count == 1 ? "1 win" : $"{Number(count)} wins";

    /// <summary>Formats a number for a badge, which has space for two digits.</summary>
    public static string Badge(long count) => count > 99 ? "99+" : $"{count}";

    /// <summary>Formats the time that has passed since an event as "now", "12m", "5h" or "3d".</summary>
    public static string Age(long seconds) => seconds switch
    {
        < 60 => "now",
        < 60 * 60 => $"{seconds / 60}m",
        < 24 * 60 * 60 => $"{seconds / (60 * 60)}h",
        _ => $"{seconds / (24 * 60 * 60)}d",
    };

    /// <summary>Formats a duration in minutes and seconds as on a clock, such as "2:05".</summary>
    public static string Clock(int seconds) => $"{seconds / 60}:{seconds % 60:00}";

    /// <summary>
    /// Formats a duration with its two largest units, such as "1d 6h", "2h 41m" or "3m 05s". The second unit is omitted if it is zero.
    /// </summary>
    public static string Time(long seconds)
    {
        const long Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
        return seconds switch
        {
            >= Day => Two(seconds / Day, "d", seconds / Hour % 24, "0'h'"),
            >= Hour => Two(seconds / Hour, "h", seconds / Minute % 60, "00'm'"),
            >= Minute => Two(seconds / Minute, "m", seconds % Minute, "00's'"),
            _ => $"{Math.Max(0, seconds)}s",
        };

        static string Two(long large, string unit, long small, string format) =>
            small == 0 ? $"{large}{unit}" : $"{large}{unit} {small.ToString(format, CultureInfo.InvariantCulture)}";
    }
}
