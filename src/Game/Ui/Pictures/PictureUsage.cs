namespace Game;

/// <summary>
/// How many show each picture that was loaded by its address. What nobody shows any more is dropped a little later, so that a
/// list which fills its rows anew does not load the same picture twice.
/// </summary>
public sealed class PictureUsage
{
    /// <summary>Seconds from the last release until a picture is dropped.</summary>
    const float Rest = 2;

    readonly Dictionary<string, int> _counts = [];

    /// <summary>Lives as long as the loaded pictures do: through every reload of the game.</summary>
    public static PictureUsage instance => Launch.instance.Keep(static () => new PictureUsage());

    public int this[string path] => _counts.GetValueOrDefault(path);

    /// <param name="canUnload">Drop it if nobody shows it by then.</param>
    public void IncrUsageCount(string path, int delta, bool canUnload)
    {
        int count = _counts[path] = this[path] + delta;
        if (canUnload && count < 1) Util.LazyExec("UnloadUnUsedAssets-" + path, Rest, () => { if (this[path] < 1) Unload(path); });
    }

    /// <summary>Drops whatever nobody shows at the moment. Memory is short, or the scene has changed.</summary>
    public void UnloadUnUsedAssets()
    {
        foreach (var (path, count) in _counts) if (count == 0) Unload(path);
    }

    static void Unload(string path)
    {
        if (AssetBundles.IsBundle(path)) AssetBundles.instance.RemoveFromCache(path);
        else Assets.instance.RemoveFromCache(path);
    }
}
