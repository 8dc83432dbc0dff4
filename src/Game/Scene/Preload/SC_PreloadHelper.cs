using System.Globalization;
using Catalogue;
using Models;

namespace Game;

/// <summary>
/// Before a scene is filled, everything is brought here that its items will show and sound like. Our own pictures and sounds are
/// made on this device, so only what the server has beyond them is loaded.
/// </summary>
public sealed partial class SC_PreloadHelper : SceneHelper
{
    /// <summary>What an address stands for, besides the pages that pictures go onto.</summary>
    const string Bundle = "asb", Sound = "snd";

    /// <summary>Pictures are asked for once; one that could not be had is left out.</summary>
    readonly HashSet<string> _atlasedTexturesAll = [];

    /// <param name="data">As the server tells the scene.</param>
    /// <param name="ownerId">The player's own hood is remembered for the next start.</param>
    /// <param name="requestDownload">Who plays on a phone is asked before much is loaded.</param>
    /// <returns>Until everything is here that could be had.</returns>
    public Wait PreloadSceneAssets(Json data, Items.ItemConf? sceneConf, string ownerId, bool requestDownload) =>
        __Config.IS_PRELOADER_DISABLED ? Wait.Frame
            : PreloadItemConfsAssets(GetItemConfList(data, sceneConf), null, ownerId, requestDownload);

    /// <param name="callback">Told once, whatever could be had.</param>
    /// <param name="ownerId">Null for what is going to stand there later, such as the next level of a house.</param>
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

    /// <summary>The player may soon be where such things stand. Their pictures are taken when there is nothing else to do.</summary>
    /// <param name="things">As a scene has them.</param>
    public void Foresee(Json? things)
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
        Sound => !SoundShelf.Knows(url) && Assets.ReturnIOResponseFromCache(url) is null,
        _ => Kinds.Find(Assets.GetFileNameFromUrl(url)) is null && _atlasedTexturesAll.Add(url),
    };

    /// <param name="bytes">The player has to agree to them; 0 for none.</param>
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

    /// <summary>Whoever declines ends the game: without them there is no hood to see.</summary>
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
