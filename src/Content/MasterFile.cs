namespace Content;

/// <summary>
/// The authored game as the client and the server read it. The build puts both files beside every program that uses this project.
/// </summary>
public static class MasterFile
{
    public static string Path { get; } = Beside("content/items.json");

    public static string Text => File.ReadAllText(Path);

    /// <summary>What only the server knows.</summary>
    public static string BackstagePath { get; } = Beside("content/backstage.json");

    /// <summary>The folder with the pictures that it names.</summary>
    public static string MediaPath { get; } = Beside("media");

    static string Beside(string file) => System.IO.Path.Combine(AppContext.BaseDirectory, file);
}
