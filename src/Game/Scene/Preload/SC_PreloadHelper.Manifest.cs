namespace Game;

/// <summary>The addresses of all that the player's own hood needs are kept in a file, one for each kind of build.</summary>
public sealed partial class SC_PreloadHelper
{
    static string ManifestFile => Path.Combine(Launch.instance.Folder ?? "", $"userscenemanifest_{__Config.MODE}.json");

    /// <summary>
    /// What the hood needed at the last start; empty before there was one. Nothing is fetched because of it: the window itself knows which
    /// pictures it showed last, and fetches them behind the splash.
    /// </summary>
    public static IReadOnlyDictionary<string, string> PreloadSavedUserSceneAssetUrls()
    {
        OrderedDictionary<string, string> found = [];
        if (Launch.instance.Folder is null || !File.Exists(ManifestFile)) return found;
        try
        {
            if (Json.Parse(SafeFile.Read(ManifestFile)) is not { IsObject: true } manifest) return found;
            foreach (string url in manifest.Keys) if (manifest[url]?.Text is { } kind) found[url] = kind;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the hood loads without it
        return found;
    }

    /// <summary>Beside the game, and without a word: the next load writes it again.</summary>
    static void SaveManifest(OrderedDictionary<string, string> addresses)
    {
        if (Launch.instance.Folder is null) return;
        string file = ManifestFile;
        Json manifest = Json.NewObject();
        foreach (var (url, kind) in addresses) manifest[url] = kind;
        Main.instance!.Run(Write());

        IEnumerator<Wait> Write()
        {
            yield return Wait.For(Task.Run(() => SafeFile.Write(file, manifest + "\n")));
        }
    }
}
