namespace Game;

/// <summary>
/// Keeps the game's content up to date, and finds files that are already on this device:
/// those that were installed with the game, and those that were downloaded before.
/// </summary>
public sealed partial class UpdateManager : Service<UpdateManager>
{
    readonly FileCache _cache = Launch.instance.GetOrCreate(() => new FileCache(Launch.instance.Folder));
    readonly HashSet<string> _unreadable = []; // paths of installed files that could not be read
    Routine? _saving;
    bool _listChanged;

    /// <summary>Returns true if the file was downloaded before and is still there.</summary>
    public bool IsFileCached(string fileName) => !__Config.IS_PRELOADER_DISABLED && _cache.Find(fileName) is not null;

    public string? GetFileCachedPath(string fileName) => _cache.Find(fileName)?.Address;

    /// <summary>Returns true if this picture, sound or other media file was installed with the game.</summary>
    public bool IsMediaFilePackaged(string fileName) => GetFileStreamingAssetsPath(fileName) is not null;

    public string? GetFileStreamingAssetsPath(string fileName) =>
        AppBuildInfo.MediaFile(fileName) is { } path && !_unreadable.Contains(path) ? "file://" + path : null;

    /// <summary>Returns true if a newer version of an installed part of the configuration has been downloaded.</summary>
    public bool IsMasterFileCached(string name) => GetMasterFileCachedPath(name) is not null;

    public string? GetMasterFileCachedPath(string name) => FindCachedMaster(name)?.Address;

    public bool IsMasterFilePackaged(string name) => GetMasterFilePathFromStreamingAssets(name) is not null;

    public string? GetMasterFilePathFromStreamingAssets(string name) =>
        AppBuildInfo.MasterFile(name) is { } path && !_unreadable.Contains(path) ? "file://" + path : null;

    /// <summary>Returns the copy to read instead of asking the server, or null if there is none on this device.</summary>
    internal LocalCopy? FindCopy(string url, IORequestOptions options)
    {
        if (options.apiCacheKey is { } key) return FindMaster(key);
        string name = Assets.GetFileNameFromUrl(url);
        if (GetFileStreamingAssetsPath(name) is { } packaged) return new(packaged);
        return options.type is IORequestOptions.Type.JSON or IORequestOptions.Type.Text || !IsFileCached(name) ? null : _cache.Find(name);
    }

    /// <summary>Removes or ignores a copy that could not be read, so that the next request uses the next best source.</summary>
    internal void InvalidateCopy(LocalCopy copy)
    {
        if (copy.Name is { } name)
        {
            _cache.Remove(name);
            SaveList();
        }
        else _unreadable.Add(copy.Address["file://".Length..]);
    }

    /// <summary>Removes or ignores a damaged copy of a part of the configuration, so that the next best source is used.</summary>
    /// <returns>False if there was none on this device.</returns>
    internal bool InvalidateMasterFile(string name)
    {
        var copy = FindMaster(name);
        if (copy is not null) InvalidateCopy(copy);
        return copy is not null;
    }

    /// <summary>Deletes all downloaded files, and then quits or reloads the game.</summary>
    public static void ClearApplicationCache(bool shouldQuit)
    {
        instance._cache.Clear();
        Assets.ClearIOResponseCache();
        AssetBundles.ClearIOResponseCache();
        if (shouldQuit) App.Current.Quit();
        else Util.ReloadApplication();
    }

    /// <summary>Asks the player to free disk space after the game could not write a file, and then reloads.</summary>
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

    /// <summary>Prefers the downloaded file, which is newer than the installed one.</summary>
    LocalCopy? FindMaster(string name) =>
        FindCachedMaster(name) ?? (GetMasterFilePathFromStreamingAssets(name) is { } packaged ? new(packaged) : null);

    LocalCopy? FindCachedMaster(string name) =>
        !__Config.IS_PRELOADER_DISABLED && _cache.MasterFile(name) is { } file ? _cache.Find(file) : null;

    /// <summary>Saves the list of cached files in the background, and repeats this until it succeeds.</summary>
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
