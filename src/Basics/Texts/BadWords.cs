using System.Text.RegularExpressions;

namespace Basics;

/// <summary>What nobody should read in a name or on a wall.</summary>
public static partial class BadWords
{
    public static bool AreIn(string text) => Find().IsMatch(text);

    /// <summary>A star for each of their letters.</summary>
    public static string Hide(string text) => Find().Replace(text, static word => new string('*', word.Length));

    /// <summary>Some begin longer words that are as bad, others are harmless within one: a cockpit, Dickens.</summary>
    [GeneratedRegex(@"(?<![a-z])((?:motherf|f)uck|nigg[ae]|fagg?ot|cunt|bullshit|shit|bitch|whore|asshole|arsehole|wank)[a-z]*|(?<![a-z])(?:fag|slut|twat|dick|cock|pussy|tits|rapist|rape|nazi|hitler|retard|spic|kike|paki)s?(?![a-z])",
        RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex Find();
}
