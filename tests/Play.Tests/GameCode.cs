namespace Play.Tests;

/// <summary>Source files of the game, for tests of coding rules that the compiler does not check.</summary>
static class GameCode
{
    static readonly string Root = FindRoot();

    /// <summary>
    /// All files, with the folder of their feature, such as "Hood". The feature is empty for files outside of these folders.
    /// </summary>
    public static IReadOnlyList<(string Feature, string File, string Text)> Files { get; } = [.. Of("Game")];

    /// <param name="project">Name of the project, such as "Server".</param>
    public static IEnumerable<(string Feature, string File, string Text)> Of(string project)
    {
        DirectoryInfo whole = new(Path.Combine(Root, "src", project));
        foreach (var file in whole.EnumerateFiles("*.cs")) yield return ("", file.Name, File.ReadAllText(file.FullName));
        foreach (var feature in whole.EnumerateDirectories().Where(static it => it.Name is not ("bin" or "obj")))
            foreach (var file in feature.EnumerateFiles("*.cs", SearchOption.AllDirectories))
                yield return (feature.Name, file.Name, File.ReadAllText(file.FullName));
    }

    static string FindRoot()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Vornhaven.slnx"))) root = root.Parent!;
        return root.FullName;
    }
}
