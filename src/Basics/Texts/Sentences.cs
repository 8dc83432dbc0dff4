using System.Globalization;
using System.Text.RegularExpressions;

namespace Basics;

/// <summary>Sentences with placeholders such as {0} for names.</summary>
public static partial class Sentences
{
    /// <summary>
    /// Inserts the names. After a name that ends with s, a possessive is shortened: "Salty Simon's hat", but "Clyde Clams' hat".
    /// </summary>
    public static string Fill(string line, params object?[] names) =>
        OwnedByS.Replace(string.Format(CultureInfo.InvariantCulture, line, names), "'");

    /// <summary>Matches a possessive after a name that ends with s. There can be closing tags between them.</summary>
    [GeneratedRegex(@"(?<=s(</\w+>)*)'s\b")]
    static partial Regex OwnedByS { get; }
}
