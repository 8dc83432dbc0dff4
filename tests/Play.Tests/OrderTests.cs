using System.Text.RegularExpressions;

namespace Play.Tests;

/// <summary>Dependencies between the folders of the game.</summary>
public sealed partial class OrderTests
{
    static readonly string[] Known = ["Core", "Data", "Ui"];

    /// <summary>
    /// Shared UI code must not depend on a feature, because other features use it, too. Only samples for developers may do so.
    /// </summary>
    [Fact]
    public void Shared_UI_code_does_not_depend_on_any_feature()
    {
        Dictionary<string, string> homes = [];
        foreach (var (feature, _, text) in GameCode.Files)
            foreach (Match type in Types().Matches(text))
                if (!Known.Contains(homes.GetValueOrDefault(type.Groups[1].Value))) homes[type.Groups[1].Value] = feature;
        Assert.Equal("Menu", homes["MenuKeys"]);
        Assert.Empty(from file in GameCode.Files
                     where file.Feature == "Ui" && !file.File.EndsWith("Sample.cs", StringComparison.Ordinal)
                     from Match word in Words().Matches(Told().Replace(file.Text, ""))
                     // ignores methods with the same name as a type
                     where homes.TryGetValue(word.Value, out string? home) && !Known.Contains(home)
                         && !Regex.IsMatch(file.Text, $@"\w {word.Value}\(")
                     select $"{file.File} knows {word.Value} of {homes[word.Value]}");
    }

    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|interface|enum|record) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Types();

    [GeneratedRegex(@"\b[A-Z]\w+")]
    private static partial Regex Words();

    /// <summary>Matches comments and strings.</summary>
    [GeneratedRegex("""//.*|"[^"\n]*\x22""")]
    private static partial Regex Told();
}
