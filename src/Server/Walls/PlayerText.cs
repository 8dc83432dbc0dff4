using System.Globalization;
using System.Text;

namespace Server;

/// <summary>
/// What players write, without anything that could spoil what stands beside it. Whether bad words are hidden is up to who reads it.
/// </summary>
static class PlayerText
{
    /// <summary>In signs as they are seen: a flag or a family counts as one.</summary>
    const int Longest = 300;

    /// <summary>Join several signs to one picture, or keep letters apart that would be joined.</summary>
    const int Joiner = 0x200D, NonJoiner = 0x200C, FirstTag = 0xE0020, LastTag = 0xE007F;

    public static string Clean(string text)
    {
        text = text.Length > Longest * 20 ? text[..(Longest * 20)] : text; // no sign is that long
        StringBuilder clean = new();
        foreach (var rune in text.EnumerateRunes())
        {
            if (Rune.IsWhiteSpace(rune)) clean.Append(' '); // a line each
            else if (!IsHidden(rune)) clean.Append(rune);
        }
        string line = clean.ToString().Trim();
        var signs = StringInfo.ParseCombiningCharacters(line);
        return signs.Length > Longest ? line[..signs[Longest]] : line;
    }

    /// <summary>It shows nothing itself, but could turn round what stands beside it.</summary>
    static bool IsHidden(Rune rune) => Rune.GetUnicodeCategory(rune) switch
    {
        UnicodeCategory.Control or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned => true,
        UnicodeCategory.Format => rune.Value is not (Joiner or NonJoiner or >= FirstTag and <= LastTag),
        _ => false,
    };
}
