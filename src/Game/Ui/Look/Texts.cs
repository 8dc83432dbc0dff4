using System.Globalization;

namespace Game;

public static class Texts
{
    /// <summary>For what players wrote: their marks are shown as they stand instead of being followed.</summary>
    public static string Plain(string text) => text.Replace("<", "<\u200B", StringComparison.Ordinal);

    /// <summary>"1,248,730", whatever the player's computer is set to.</summary>
    public static string Number(long value) => value.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>"2h 41m" or "3m 05s".</summary>
    public static string Time(int seconds) =>
        seconds >= 3600 ? $"{seconds / 3600}h {seconds / 60 % 60:00}m" : $"{seconds / 60}m {seconds % 60:00}s";
}
