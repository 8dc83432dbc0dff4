using System.Globalization;
using System.Text.RegularExpressions;

namespace Basics;

/// <summary>Lines in which {0}, {1} and so on stand for people and things.</summary>
public static partial class Sentences
{
    /// <summary>Makes it "Salty Simon's hat", but "The Twins' hat".</summary>
    public static string Fill(string line, params object?[] names) =>
        OwnedByS.Replace(string.Format(CultureInfo.InvariantCulture, line, names), "'");

    /// <summary>A name may have marks round it.</summary>
    [GeneratedRegex(@"(?<=s(</\w+>)*)'s\b")]
    static partial Regex OwnedByS { get; }
}
