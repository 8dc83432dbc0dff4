using System.Text.RegularExpressions;

namespace Play.Tests;

/// <summary>Who may know whom among the folders of the game.</summary>
public sealed partial class OrderTests
{
    static readonly string[] Known = ["Core", "Data", "Ui"];

    /// <summary>A shared piece that knows a feature cannot be used by the others. What shows it to developers may know everybody.</summary>
    [Fact]
    public void Shared_pieces_of_windows_know_no_feature()
    {
        Dictionary<string, string> homes = [];
        foreach (var (feature, _, text) in GameCode.Files)
            foreach (Match type in Types().Matches(text))
                if (!Known.Contains(homes.GetValueOrDefault(type.Groups[1].Value))) homes[type.Groups[1].Value] = feature;
        Assert.Equal("Menu", homes["MenuKeys"]);
        Assert.Empty(from file in GameCode.Files
                     where file.Feature == "Ui" && !file.File.EndsWith("Sample.cs", StringComparison.Ordinal)
                     from Match word in Words().Matches(Told().Replace(file.Text, ""))
                     // an operation called alike
                     where homes.TryGetValue(word.Value, out string? home) && !Known.Contains(home)
                         && !Regex.IsMatch(file.Text, $@"\w {word.Value}\(")
                     select $"{file.File} knows {word.Value} of {homes[word.Value]}");
    }

    [GeneratedRegex(@"^(?:[a-z]+ )*(?:class|struct|interface|enum|record) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Types();

    [GeneratedRegex(@"\b[A-Z]\w+")]
    private static partial Regex Words();

    /// <summary>Comments and texts.</summary>
    [GeneratedRegex("""//.*|"[^"\n]*\x22""")]
    private static partial Regex Told();
}
