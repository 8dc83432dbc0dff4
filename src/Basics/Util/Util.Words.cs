using System.Text.RegularExpressions;

namespace Basics;

public static partial class Util
{
    /// <summary>Whether somebody wrote what nobody wants to read. Names like that are refused.</summary>
    public static bool HasBadWords(string text) => BadWord().IsMatch(text);

    /// <summary>Stars in the place of such words.</summary>
    public static string HideBadWords(string text) => BadWord().Replace(text, static word => new('*', word.Length));

    [GeneratedRegex(@"\b(motherf|f+u+c+k|s+h+i+t|bullshit|bitch|asshole|arsehole|bastard|cunt|dickhead|slut|whore|wanker|twat)\w*", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex BadWord();
}
