namespace Game;

/// <summary>
/// Keeps the game's content current, and knows which of the server's files are on this device already: because they came with
/// the game, or because they were loaded before.
/// </summary>
public sealed partial class UpdateManager : Service<UpdateManager>
{
    readonly FileCache _cache = Launch.instance.Keep(() => new FileCache(Launch.instance.Folder));
    readonly HashSet<string> _unreadable = []; // files of the package
    Routine? _saving;
    bool _listChanged;

    /// <summary>A file that was loaded before, and is still there.</summary>
    public bool IsFileCached(string fileName) => !__Config.IS_PRELOADER_DISABLED && _cache.Find(fileName) is not null;

    public string? GetFileCachedPath(string fileName) => _cache.Find(fileName)?.Address;

    /// <summary>A picture, a sound or the like that came with the game.</summary>
    public bool IsMediaFilePackaged(string fileName) => GetFileStreamingAssetsPath(fileName) is not null;

    public string? GetFileStreamingAssetsPath(string fileName) =>
        AppBuildInfo.MediaFile(fileName) is { } path && !_unreadable.Contains(path) ? "file://" + path : null;

    /// <summary>A newer configuration than the one that came with the game.</summary>
    public bool IsMasterFileCached(string name) => GetMasterFileCachedPath(name) is not null;

    public string? GetMasterFileCachedPath(string name) => FindCachedMaster(name)?.Address;

    public bool IsMasterFilePackaged(string name) => GetMasterFilePathFromStreamingAssets(name) is not null;

    public string? GetMasterFilePathFromStreamingAssets(string name) =>
        AppBuildInfo.MasterFile(name) is { } path && !_unreadable.Contains(path) ? "file://" + path : null;

    /// <summary>Where to read instead of asking the server; null when there is nothing on this device.</summary>
    internal LocalCopy? FindCopy(string url, IORequestOptions options)
    {
        if (options.apiCacheKey is { } key) return FindMaster(key);
        string name = Assets.GetFileNameFromUrl(url);
        if (GetFileStreamingAssetsPath(name) is { } packaged) return new(packaged);
        return options.type is IORequestOptions.Type.JSON or IORequestOptions.Type.Text || !IsFileCached(name) ? null : _cache.Find(name);
    }

    /// <summary>It could not be read. The next time somebody asks, he gets the next best.</summary>
    internal void PutAway(LocalCopy copy)
    {
        if (copy.Name is { } name)
        {
            _cache.Remove(name);
            SaveList();
        }
        else _unreadable.Add(copy.Address["file://".Length..]);
    }

    /// <summary>The same for a part of the configuration that is damaged in itself.</summary>
    /// <returns>Whether there was one on this device.</returns>
    internal bool PutAwayMaster(string name)
    {
        var copy = FindMaster(name);
        if (copy is not null) PutAway(copy);
        return copy is not null;
    }

    /// <summary>Deletes everything that was loaded, and begins anew.</summary>
    public static void ClearApplicationCache(bool shouldQuit)
    {
        instance._cache.Clear();
        Assets.ClearIOResponseCache();
        AssetBundles.ClearIOResponseCache();
        if (shouldQuit) App.Current.Quit();
        else Util.ReloadApplication();
    }

    /// <summary>What the game could not write is told to the player, since he alone can make room.</summary>
    public static void DisplayDiskFullError() => UIController.instance?.Confirm(
        "Disk Error",
        "Sorry, seems like there was an error while trying to update game files. "
        + "Please make sure there is enough free space available on your disk.",
        __Config.devEmail == "" ? ["Try Again"] : ["Contact Devs", "Try Again"],
        answer =>
        {
            if (answer == 0 && __Config.devEmail != "") Util.EmailDev("DiskError");
            Util.ReloadApplication();
        });

    /// <summary>The newer one first.</summary>
    LocalCopy? FindMaster(string name) =>
        FindCachedMaster(name) ?? (GetMasterFilePathFromStreamingAssets(name) is { } packaged ? new(packaged) : null);

    LocalCopy? FindCachedMaster(string name) =>
        !__Config.IS_PRELOADER_DISABLED && _cache.MasterFile(name) is { } file ? _cache.Find(file) : null;

    /// <summary>Soon, and again until it succeeds.</summary>
    void SaveList()
    {
        _listChanged = true;
        if (_saving is not { IsRunning: true }) _saving = Main.instance?.Run(Save());
    }

    IEnumerator<Wait> Save()
    {
        float pause = 1;
        while (_listChanged)
        {
            _listChanged = false;
            var writing = _cache.Save();
            yield return Wait.For(writing);
            if (!writing.IsFaulted) continue;
            _listChanged = true;
            if (pause == 1) DisplayDiskFullError();
            yield return Wait.RealSeconds(pause);
            pause = 5;
        }
    }
}
