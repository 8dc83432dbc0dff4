using System.Globalization;
using Catalogue;
using Models;

namespace Game;

/// <summary>
/// Loads all pictures and sounds that the items of a scene need, before the scene is filled. The game's own
/// pictures and sounds are created on this device, so only additional files from the server are loaded.
/// </summary>
public sealed partial class SC_PreloadHelper : SceneHelper
{
    /// <summary>Types of files that are not pictures. The type of a picture is the name of its atlas.</summary>
    const string Bundle = "asb", Sound = "snd";

    /// <summary>Pictures that were already requested. Each picture is requested only once, even if it could not be loaded.</summary>
    readonly HashSet<string> _atlasedTexturesAll = [];

    /// <summary>Loads the files for all items of a scene.</summary>
    /// <param name="data">Data of the scene from the server.</param>
    /// <param name="ownerId">Owner of the scene. The list of files for the player's own hood is saved for the next start.</param>
    /// <param name="requestDownload">If true, the player must agree to large downloads on iOS.</param>
    /// <returns>Ends when all available files have been loaded.</returns>
    public Wait PreloadSceneAssets(Json data, Items.ItemConf? sceneConf, string ownerId, bool requestDownload) =>
        __Config.IS_PRELOADER_DISABLED ? Wait.Frame
            : PreloadItemConfsAssets(GetItemConfList(data, sceneConf), null, ownerId, requestDownload);

    /// <param name="callback">Called once at the end, even if some files could not be loaded.</param>
    /// <param name="ownerId">Null for items that are not part of a scene yet, such as the next level of a building.</param>
    /// <inheritdoc cref="PreloadSceneAssets"/>
    public Wait PreloadItemConfsAssets(IReadOnlyCollection<Items.ItemConf> itemConfs,
        Action? callback = null, string? ownerId = null, bool requestDownload = false)
    {
        Dictionary<string, long> sizes = [];
        var addresses = GetAssetUrls(itemConfs, sizes);
        if (ownerId == User.instance.userId) SaveManifest(addresses);
        List<(string Url, string Kind)> missing = [];
        foreach (var (url, kind) in addresses) if (IsMissing(url, kind)) missing.Add((url, kind));
        long bytes = requestDownload && __Config.platform == ConfigPlatforms.iOS
            ? missing.Sum(asset => IsHere(asset.Url) ? 0 : sizes.GetValueOrDefault(asset.Url)) : 0;
        if (missing.Count > 0) return Main.instance!.Run(Load(missing, bytes, callback));
        callback?.Invoke();
        return Wait.Frame;
    }

    /// <summary>Prepares pictures of items that the player may see soon. They are created when there is nothing else to do.</summary>
    /// <param name="things">List of items in the format of a scene.</param>
    public void PreparePictures(Json? things)
    {
        for (int i = 0; things?[i] is { } thing; i++)
        {
            var sheets = SceneItemBaseCtrl.GetMasteryConfig(thing)?.spriteLinks?.links.GetValueOrDefault(SceneItemState.Idle);
            foreach (var sheet in sheets ?? [])
                foreach (string url in Items.instance.GetItem(sheet.itemId)?.spriteInfo?.urls.Values ?? [])
                    if (Kinds.Find(SceneLooks.Of(url)) is { } kind) parent.App.Scene.Foreseen.Enqueue(kind.Name);
        }
    }

    bool IsMissing(string url, string kind) => kind switch
    {
        Bundle => !AssetBundles.instance.IsUrlCached(url),
        Sound => !SoundLibrary.Contains(url) && Assets.ReturnIOResponseFromCache(url) is null,
        _ => Kinds.Find(Assets.GetFileNameFromUrl(url)) is null && _atlasedTexturesAll.Add(url),
    };

    /// <param name="bytes">Size of a download to which the player must agree; 0 if no consent is needed.</param>
    IEnumerator<Wait> Load(List<(string Url, string Kind)> missing, long bytes, Action? callback)
    {
        if (bytes > 0) yield return RequestAdditionalDownload(bytes);
        ShowStage("Updating Assets...", 0.3f);
        bool isHere = false;
        UpdateManager.instance.DownloadAndCacheInGameFiles(missing.Where(static asset => asset.Kind != Bundle)
            .Select(static asset => asset.Url), () => isHere = true);
        yield return Wait.Until(() => isHere);
        yield return Load("Loading Atlases...", 0.4f, missing, static kind => kind is not (Bundle or Sound),
            static (url, done) => Assets.GetTexture(url, done, callbackOnCancel: true));
        yield return Load("Loading Bundles...", 0.5f, missing, static kind => kind == Bundle,
            static (url, done) => AssetBundles.GetAssetBundle(url, done, callbackOnCancel: true));
        yield return Load("Loading Sounds...", 0.5f, missing, static kind => kind == Sound,
            static (url, done) => Assets.GetAudio(url, done, callbackOnCancel: true));
        callback?.Invoke();
    }

    /// <summary>
    /// Asks the player to agree to a download. If the player refuses, the game quits, because it can't show the hood without these files.
    /// </summary>
    static Wait RequestAdditionalDownload(long bytes)
    {
        bool isAgreed = false;
        string size = (bytes / 1024f / 1024f).ToString("##.##", CultureInfo.InvariantCulture);
        UIController.instance!.Confirm("Data Download", $"Additional asset files required\nFile Size: {size} MB",
            ["Quit Game", "Ok, Continue"], answer =>
        {
            if (answer == 1) isAgreed = true;
            else App.Current.Quit();
        }, closableOnExitButton: false, hideCloseButton: true);
        return Wait.Until(() => isAgreed);
    }

    static Wait Load(string title, float progress, List<(string Url, string Kind)> missing,
        Predicate<string> isWanted, Action<string, Action<IOResponse>?> request)
    {
        ShowStage(title, progress);
        return Main.instance!.Run(Assets.LoadInTurn([.. missing.Where(asset => isWanted(asset.Kind) && IsHere(asset.Url))
            .Select(static asset => asset.Url)], request));
    }

    static bool IsHere(string url) =>
        AssetBundles.IsBundle(url) || Assets.GetFileNameFromUrl(url) is var name
            && (UpdateManager.instance.IsFileCached(name) || UpdateManager.instance.IsMediaFilePackaged(name));

    static void ShowStage(string title, float progress)
    {
        TransitionWindowCtrl.instance?.SetTitle(title);
        TransitionWindowCtrl.instance?.SetProgress(progress);
    }
}
