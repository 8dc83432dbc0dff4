namespace Play.Tests;

/// <summary>The source of the game, for rules that no compiler knows.</summary>
static class GameCode
{
    /// <summary>Each with the folder of its feature, such as "Hood".</summary>
    public static IReadOnlyList<(string Feature, string File, string Text)> Files { get; } = [.. Read()];

    static IEnumerable<(string Feature, string File, string Text)> Read()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Vornhaven.slnx"))) root = root.Parent!;
        foreach (var feature in new DirectoryInfo(Path.Combine(root.FullName, "src", "Game")).EnumerateDirectories()
            .Where(static it => it.Name is not ("bin" or "obj")))
            foreach (var file in feature.EnumerateFiles("*.cs", SearchOption.AllDirectories))
                yield return (feature.Name, file.Name, File.ReadAllText(file.FullName));
    }
}
