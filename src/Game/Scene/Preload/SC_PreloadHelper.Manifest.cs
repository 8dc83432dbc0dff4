namespace Game;

/// <summary>Saves a list of all files that the player's own hood needs. Each type of build has its own list.</summary>
public sealed partial class SC_PreloadHelper
{
    static string ManifestFile => Path.Combine(Launch.instance.Folder ?? "", $"userscenemanifest_{__Config.MODE}.json");

    /// <summary>
    /// Returns the addresses and types of the files that the hood needed at the last start. Empty if there is no list. The
    /// files are not loaded here: the renderer itself remembers the last pictures and loads them during the splash screen.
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
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { } // the list is not essential
        return found;
    }

    /// <summary>Saves the list in the background.</summary>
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
