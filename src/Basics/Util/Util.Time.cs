using System.Globalization;

namespace Basics;

/// <summary>Timestamps are Unix seconds, and durations are seconds. Fractions are cut off and not rounded.</summary>
/// <remarks>For durations that players see, use Texts.Time of the game, so that all of them have the same format.</remarks>
public static partial class Util
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    public static DateTime TimeStampToDateTime(long timeStamp) => DateTime.UnixEpoch.AddSeconds(timeStamp);

    /// <summary>Returns the Unix time with fractions.</summary>
    public static double GetTimeElapsed(DateTime time) => (time - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Returns only the largest units: two days are "2d", but one day and an hour are "1d" and "1h".</summary>
    public static List<string> FormatTimeDuration(double seconds)
    {
        List<string> parts = [];
        var (days, hours, minutes, rest) = Split(seconds);
        if (days > 0) parts.Add($"{days}d");
        if (days > 1) return parts;
        if (hours > 0) parts.Add($"{hours}h");
        if (hours > 1) return parts;
        if (minutes > 0) parts.Add($"{minutes}m");
        if (rest > 0 && minutes <= 1) parts.Add($"{(int)rest}s");
        return parts;
    }

    /// <summary>Returns a text such as "25:01:01" or "01:30".</summary>
    public static string FormatTimeRemaining(double seconds)
    {
        var (days, hours, minutes, rest) = Split(Math.Max(0, seconds));
        hours += days * 24;
        return hours > 0 ? $"{hours}:{minutes:D2}:{(int)rest:D2}" : $"{minutes:D2}:{(int)rest:D2}";
    }

    /// <summary>Returns a text such as "1d:1h:01m:01s" or "01m:30s".</summary>
    public static string FormatTimeRemainingMicro(double remainingTime)
    {
        var (days, hours, minutes, rest) = Split(Math.Max(0, remainingTime));
        return (days > 0 ? $"{days}d:" : "") + (hours > 0 ? $"{hours}h:" : "") + $"{minutes:D2}m:{(int)rest:D2}s";
    }

    /// <summary>Returns a text such as "2 Days", "24 Hours" or "60 Seconds"; empty if no time is left.</summary>
    public static string FormatTimeRemainingShort(long remainingTime) => remainingTime switch
    {
        < 1 => "",
        > Day => Plural(remainingTime / Day, "Day"),
        > Hour => Plural(remainingTime / Hour, "Hour"),
        < Minute + 1 => Plural(remainingTime, "Second"),
        _ => Plural(remainingTime / Minute, "Minute"),
    };

    /// <summary>Returns the parts of a text such as "25h", "1m" and "1s".</summary>
    public static List<string> FormatTimeRemainingArr(long seconds)
    {
        List<string> parts = [];
        if (seconds / Hour >= 1) parts.Add($"{seconds / Hour}h");
        if (seconds % Hour / Minute > 0) parts.Add($"{seconds % Hour / Minute}m");
        if (seconds % Minute > 0) parts.Add($"{seconds % Minute}s");
        if (parts.Count == 0) parts.Add("0s");
        return parts;
    }

    /// <summary>Returns a text such as "25h 1m 1s".</summary>
    public static string FormatTimeRemainingEasy(long seconds) => string.Join(' ', FormatTimeRemainingArr(seconds));

    /// <summary>Returns a text such as "25h+". The plus stands for the omitted units.</summary>
    public static string FormatTimeRemainingSuperShort(long seconds)
    {
        var parts = FormatTimeRemainingArr(seconds);
        return parts.Count > 1 ? parts[0] + "+" : parts[0];
    }

    public static string FormatTimeRemainingMinutes(double seconds) => $"{(long)(seconds / Minute)} Minutes";

    /// <summary>Returns a text such as "1 Day 1 Hour 1 Minute 1 Second".</summary>
    public static string FormatDuration(long duration, bool showSeconds)
    {
        List<string> parts = [];
        if (duration >= Day) parts.Add(Plural(duration / Day, "Day"));
        duration %= Day;
        if (duration >= Hour) parts.Add(Plural(duration / Hour, "Hour"));
        duration %= Hour;
        if (duration >= Minute) parts.Add(Plural(duration / Minute, "Minute"));
        duration %= Minute;
        if (duration > 0 && showSeconds) parts.Add(Plural(duration, "Second"));
        return parts.Count == 0 ? "Few Seconds" : string.Join(' ', parts);
    }

    /// <summary>Returns a text such as "59 mins" or "1.03 hrs".</summary>
    public static string GetTimeDurationString(long durationInSecs) =>
        durationInSecs < Hour
            ? $"{(long)Math.Ceiling(durationInSecs / (double)Minute)} mins"
            : string.Create(CultureInfo.InvariantCulture, $"{Math.Round((double)(durationInSecs / (float)Hour), 2):0.##} hrs");

    static string Plural(long number, string unit) => number == 1 ? $"1 {unit}" : $"{number} {unit}s";

    static (int Days, int Hours, int Minutes, double Seconds) Split(double seconds) =>
        ((int)(seconds / Day), (int)(seconds % Day / Hour), (int)(seconds % Hour / Minute), seconds % Minute);
}
