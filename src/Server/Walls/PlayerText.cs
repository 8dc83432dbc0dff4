using System.Globalization;
using System.Text;

namespace Server;

/// <summary>
/// Removes everything from a player's text that could affect the text
/// around it. Bad words are not removed: readers can choose to hide them.
/// </summary>
static class PlayerText
{
    /// <summary>Maximum number of visible characters. A flag or a family emoji counts as one.</summary>
    const int Longest = 300;

    /// <summary>
    /// Invisible characters that are allowed. They combine several emojis into one, or separate letters that would be joined.
    /// </summary>
    const int Joiner = 0x200D, NonJoiner = 0x200C, FirstTag = 0xE0020, LastTag = 0xE007F;

    public static string Clean(string text)
    {
        text = text.Length > Longest * 20 ? text[..(Longest * 20)] : text; // no visible character is that long
        StringBuilder clean = new();
        foreach (var rune in text.EnumerateRunes())
        {
            if (Rune.IsWhiteSpace(rune)) clean.Append(' '); // the result is a single line
            else if (!IsHidden(rune)) clean.Append(rune);
        }
        string line = clean.ToString().Trim();
        var signs = StringInfo.ParseCombiningCharacters(line);
        return signs.Length > Longest ? line[..signs[Longest]] : line;
    }

    /// <summary>Returns true for invisible characters that could, for example, reverse the text around them.</summary>
    static bool IsHidden(Rune rune) => Rune.GetUnicodeCategory(rune) switch
    {
        UnicodeCategory.Control or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned => true,
        UnicodeCategory.Format => rune.Value is not (Joiner or NonJoiner or >= FirstTag and <= LastTag),
        _ => false,
    };
}
