namespace Game;

/// <summary>
/// Counts how many components show each loaded picture. Unused pictures are removed after a
/// short delay, so that a list that fills its rows again does not load the same pictures twice.
/// </summary>
public sealed class PictureUsage
{
    /// <summary>Seconds between the last use of a picture and its removal.</summary>
    const float UnloadDelay = 2;

    /// <summary>
    /// Maximum number of pixels of all unused pictures that stay in memory, because
    /// players often reopen a window. Sufficient for two backdrops.
    /// </summary>
    const float MaxUnusedPixels = 3_000_000;

    readonly Dictionary<string, int> _counts = [];

    /// <summary>Unused pictures that are still in memory. The one that has been unused for the longest time is first.</summary>
    readonly List<string> _spare = [];

    /// <summary>Exists as long as the loaded pictures, which survive a reload of the game.</summary>
    public static PictureUsage instance => Launch.instance.GetOrCreate(static () => new PictureUsage());

    public int this[string path] => _counts.GetValueOrDefault(path);

    /// <param name="canUnload">True to remove the picture after the delay if it is still unused, regardless of the free space.</param>
    public void IncrUsageCount(string path, int delta, bool canUnload)
    {
        int count = _counts[path] = this[path] + delta;
        _spare.Remove(path);
        if (count > 0) return;
        if (canUnload) Util.LazyExec("UnloadUnUsedAssets-" + path, UnloadDelay, () => { if (this[path] < 1) Unload(path); });
        else Keep(path);
    }

    /// <summary>Removes all unused pictures, because memory is low or the scene has changed.</summary>
    public void UnloadUnUsedAssets()
    {
        foreach (var (path, count) in _counts) if (count == 0) Unload(path);
        _spare.Clear();
    }

    void Keep(string path)
    {
        _spare.Add(path);
        float pixels = 0;
        for (int i = _spare.Count - 1; i >= 0; i--)
        {
            var size = Sprite.Named(_spare[i]).Size;
            pixels += size.X * size.Y;
            if (pixels <= MaxUnusedPixels) continue;
            Unload(_spare[i]);
            _spare.RemoveAt(i);
        }
    }

    static void Unload(string path)
    {
        if (AssetBundles.IsBundle(path)) AssetBundles.instance.RemoveFromCache(path);
        else Assets.instance.RemoveFromCache(path);
    }
}
