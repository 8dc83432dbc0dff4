namespace Game;

/// <summary>Files that are installed with the game.</summary>
public static class AppBuildInfo
{
    /// <summary>The server's name for the part of the configuration without which the game cannot run.</summary>
    public const string Items = "items_json";

    /// <summary>Returns the path of an installed part of the configuration, or null.</summary>
    public static string? MasterFile(string name) =>
        name == Items && Path.Combine(Launch.instance.Package, "content", "items.json") is var path && File.Exists(path) ? path : null;

    /// <summary>Returns the name under which the server provides the same content, or null if this part is not installed.</summary>
    public static string? VersionOf(string name) => MasterFile(name) is { } path ? ContentName.OfMaster(File.ReadAllBytes(path)) : null;

    /// <summary>Returns the path of an installed picture or sound, or null.</summary>
    public static string? MediaFile(string fileName) =>
        FileCache.IsValidFileName(fileName)
            ? Basics.MediaFile.Find(Path.Combine(Launch.instance.Package, "media"), fileName)?.FullName : null;
}
