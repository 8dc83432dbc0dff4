using System.Globalization;

namespace Game;

public static class Texts
{
    /// <summary>Stands in a list for which the server has no answer. That it is empty, nobody knows then.</summary>
    public const string Unread = "This could not be read. Try again later.";

    /// <summary>For what players wrote: their marks are shown as they stand instead of being followed.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u200B", StringComparison.Ordinal);

    /// <summary>For authored texts, in whose tables "\n" begins a new line.</summary>
    public static string Lines(string text) => text.Replace("\\n", "\n", StringComparison.Ordinal);

    /// <summary>"1,248,730", whatever the player's computer is set to.</summary>
    public static string Number(long value) => value.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>The same where there is little room: "950,000", but "1.25M".</summary>
    public static string Short(long value) => value < 1_000_000 ? Number(value) : Util.FormatPoints(value, "###.##");

    /// <summary>What something costs, on the button that pays it.</summary>
    public static string Diamonds(long count) => count == 1 ? "1 Diamond" : $"{Number(count)} Diamonds";

    public static string Wins(long count) => count == 1 ? "1 win" : $"{Number(count)} wins";

    /// <summary>More than two digits can't be written on a badge.</summary>
    public static string Badge(long count) => count > 99 ? "99+" : $"{count}";

    /// <summary>How long ago something was: "now", "12m", "5h" or "3d".</summary>
    public static string Age(long seconds) => seconds switch
    {
        < 60 => "now",
        < 60 * 60 => $"{seconds / 60}m",
        < 24 * 60 * 60 => $"{seconds / (60 * 60)}h",
        _ => $"{seconds / (24 * 60 * 60)}d",
    };

    /// <summary>
    /// How long something takes or is still there, the same everywhere: the two largest units, as in "1d 6h", "2h 41m", "3m 05s", and
    /// only one where the other would be nothing.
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
