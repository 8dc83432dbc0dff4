namespace Game;

/// <summary>
/// How many show each picture that was loaded by its address. What nobody shows any more is dropped a little later, so that a
/// list which fills its rows anew does not load the same picture twice.
/// </summary>
public sealed class PictureUsage
{
    /// <summary>Seconds from the last release until a picture is dropped.</summary>
    const float Rest = 2;

    /// <summary>
    /// Pixels of pictures that stay although nobody shows them: who closes a window often opens it again. A backdrop and some cards.
    /// </summary>
    const float Spare = 2_000_000;

    readonly Dictionary<string, int> _counts = [];

    /// <summary>Those, the longest unused first.</summary>
    readonly List<string> _spare = [];

    /// <summary>Lives as long as the loaded pictures do: through every reload of the game.</summary>
    public static PictureUsage instance => Launch.instance.Keep(static () => new PictureUsage());

    public int this[string path] => _counts.GetValueOrDefault(path);

    /// <param name="canUnload">Drop it if nobody shows it by then, however much room there is.</param>
    public void IncrUsageCount(string path, int delta, bool canUnload)
    {
        int count = _counts[path] = this[path] + delta;
        _spare.Remove(path);
        if (count > 0) return;
        if (canUnload) Util.LazyExec("UnloadUnUsedAssets-" + path, Rest, () => { if (this[path] < 1) Unload(path); });
        else Keep(path);
    }

    /// <summary>Drops whatever nobody shows at the moment. Memory is short, or the scene has changed.</summary>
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
            if (pixels <= Spare) continue;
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
