using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;

namespace Basics;

/// <summary>Codes of players and gangs, sources of avatars, and parameters of links.</summary>
public static partial class Util
{
    /// <summary>
    /// Returns the code in groups of three digits, such as "001 002 003". Omits leading digits that do not fit into the groups.
    /// </summary>
    public static string FormatMobCode(long mobCode, long sectionCount)
    {
        string[] sections = new string[sectionCount];
        for (long i = sectionCount - 1; i >= 0; i--, mobCode /= 1000)
            sections[i] = (mobCode % 1000).ToString("D3", CultureInfo.InvariantCulture);
        return string.Join(' ', sections);
    }

    public static string FormatClanCode(long clanCode) => FormatMobCode(clanCode, 2);

    /// <summary>Returns the first nine digits in a message, with or without spaces between the groups, or -1 if there are none.</summary>
    public static long GetMobCodeFromMessage(string message) => FindCode(MobCode(), message);

    /// <summary>Returns the first six digits in a message, with or without a space between the groups, or -1 if there are none.</summary>
    public static long GetClanCodeFromMessage(string message) => FindCode(ClanCode(), message);

    /// <summary>Returns the name of the service from which a player's picture comes.</summary>
    public static string GetSourceNameFromAvatarHash(string? avatarHash) => avatarHash?.Split(':', 2) switch
    {
        ["fb", _] => "Facebook",
        ["gpg", _] => "GooglePlayGames",
        ["gr", _] => "Gravatar",
        ["st", _] => "Steam",
        _ => "Default",
    };

    /// <summary>
    /// Returns the parameters between the first and the second question mark of an address. If a key occurs twice, the first value counts.
    /// </summary>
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

    /// <summary>Returns a parameter of any address, and not of the one with which the game was started.</summary>
    public static string TempParseGetUrlParam(string key, string defVal, string? url) => ParseUrlParams(url).GetValueOrDefault(key, defVal);

    static long FindCode(Regex pattern, string message) =>
        pattern.Match(message) is { Success: true } found
            ? long.Parse(found.Value.Replace(" ", "", StringComparison.Ordinal), CultureInfo.InvariantCulture) : -1;

    [GeneratedRegex("[0-9]{3} ?[0-9]{3} ?[0-9]{3}")]
    private static partial Regex MobCode();

    [GeneratedRegex("[0-9]{3} ?[0-9]{3}")]
    private static partial Regex ClanCode();
}
