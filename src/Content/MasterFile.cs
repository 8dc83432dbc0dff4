namespace Content;

/// <summary>The authored game as the client and the server read it. The build puts the file beside every program that uses this project.</summary>
public static class MasterFile
{
    public static string Path { get; } = System.IO.Path.Combine(AppContext.BaseDirectory, "items.json");

    public static string Text => File.ReadAllText(Path);
}
