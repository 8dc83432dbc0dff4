using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;

namespace Basics;

/// <summary>What players send each other: codes of players and gangs, avatars, links with parameters.</summary>
public static partial class Util
{
    /// <summary>"001 002 003": groups of three digits. Digits above the groups are left out.</summary>
    public static string FormatMobCode(long mobCode, long sectionCount)
    {
        string[] sections = new string[sectionCount];
        for (long i = sectionCount - 1; i >= 0; i--, mobCode /= 1000)
            sections[i] = (mobCode % 1000).ToString("D3", CultureInfo.InvariantCulture);
        return string.Join(' ', sections);
    }

    public static string FormatClanCode(long clanCode) => FormatMobCode(clanCode, 2);

    /// <summary>The first nine digits in a message, with or without blanks between the groups; -1 when there are none.</summary>
    public static long GetMobCodeFromMessage(string message) => FindCode(MobCode(), message);

    /// <summary>The same with six digits.</summary>
    public static long GetClanCodeFromMessage(string message) => FindCode(ClanCode(), message);

    /// <summary>Where a player's picture comes from.</summary>
    public static string GetSourceNameFromAvatarHash(string? avatarHash) => avatarHash?.Split(':', 2) switch
    {
        ["fb", _] => "Facebook",
        ["gpg", _] => "GooglePlayGames",
        ["gr", _] => "Gravatar",
        ["st", _] => "Steam",
        _ => "Default",
    };

    /// <summary>The parameters between the first question mark of an address and the next. The first of two equal keys counts.</summary>
    public static Dictionary<string, string> ParseUrlParams(string? url)
    {
        Dictionary<string, string> found = [];
        if (url?.Split('?') is not [_, var query, ..]) return found;
        foreach (string part in WebUtility.UrlDecode(query).Split('&'))
        {
            if (part.Split('=') is [var key, var value, ..]) found.TryAdd(key, value);
        }
        return found;
    }

    /// <summary>One parameter of an address that is no launch address.</summary>
    public static string TempParseGetUrlParam(string key, string defVal, string? url) => ParseUrlParams(url).GetValueOrDefault(key, defVal);

    static long FindCode(Regex pattern, string message) =>
        pattern.Match(message) is { Success: true } found
            ? long.Parse(found.Value.Replace(" ", "", StringComparison.Ordinal), CultureInfo.InvariantCulture) : -1;

    [GeneratedRegex("[0-9]{3} ?[0-9]{3} ?[0-9]{3}")]
    private static partial Regex MobCode();

    [GeneratedRegex("[0-9]{3} ?[0-9]{3}")]
    private static partial Regex ClanCode();
}
