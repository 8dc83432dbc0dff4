namespace Content;

/// <summary>
/// The configuration of the game. The build copies both files to the output folder of every program that uses this project.
/// </summary>
public static class MasterFile
{
    public static string Path { get; } = Beside("content/items.json");

    public static string Text => File.ReadAllText(Path);

    /// <summary>Data for the server only.</summary>
    public static string BackstagePath { get; } = Beside("content/backstage.json");

    /// <summary>Folder with the pictures of the configuration.</summary>
    public static string MediaPath { get; } = Beside("media");

    static string Beside(string file) => System.IO.Path.Combine(AppContext.BaseDirectory, file);
}
