namespace Game;

/// <summary>What comes with the game, in its own folder.</summary>
public static class AppBuildInfo
{
    /// <summary>The part of the configuration that the game cannot be played without, as the server calls it.</summary>
    public const string Items = "items_json";

    /// <summary>Null when no such part of the configuration came with the game.</summary>
    public static string? MasterFile(string name) =>
        name == Items && Path.Combine(Launch.instance.Package, "content", "items.json") is var path && File.Exists(path) ? path : null;

    /// <summary>The name under which the server hands out the same content.</summary>
    public static string? VersionOf(string name) => MasterFile(name) is { } path ? ContentName.OfMaster(File.ReadAllBytes(path)) : null;

    /// <summary>Where a picture or sound lies that came with the game; null when it did not.</summary>
    public static string? MediaFile(string fileName) =>
        FileCache.IsName(fileName) ? Basics.MediaFile.Find(Path.Combine(Launch.instance.Package, "media"), fileName)?.FullName : null;
}
