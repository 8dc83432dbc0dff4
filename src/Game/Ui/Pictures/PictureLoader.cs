namespace Game;

/// <summary>
/// Loads the pictures that one component shows, one at a time. Each counts as used for as long as it is shown; one that comes too
/// late takes nobody's place.
/// </summary>
sealed class PictureLoader(Component owner)
{
    string? _shown;

    /// <summary>The address that was asked for last.</summary>
    public string? Wanted { get; set; }

    /// <summary>Told the address with every answer, whether there was a picture or not.</summary>
    public Action<string>? OnLoad { get; set; }

    /// <param name="url">Of a picture.</param>
    /// <param name="isKept">On the player's disk.</param>
    /// <param name="canUnload">The one before may be dropped as soon as nobody else shows it.</param>
    /// <param name="show">Called when it has come and is still wanted.</param>
    public void Load(string url, bool isKept, bool canUnload, Action<Sprite> show)
    {
        Wanted = url;
        if (isKept) Assets.PreloadAsset(url, _ => { if (owner.IsAlive()) Get(); });
        else Get();

        void Get() => Assets.GetTexture(url, response =>
        {
            var picture = response.texture?.CreateOrGetSprite();
            if (Take(url, picture is not null, canUnload)) show(picture!);
            OnLoad?.Invoke(url);
        });
    }

    /// <param name="path">Of a bundle.</param>
    /// <param name="canUnload"><inheritdoc cref="Load"/></param>
    /// <param name="show">Called with nothing when the bundle holds no picture.</param>
    public void LoadBundle(string path, bool canUnload, Action<Sprite?> show)
    {
        Wanted = path;
        AssetBundles.GetAssetBundle(path, response =>
        {
            if (Take(path, true, canUnload)) show(response.assetBundleAsset?.GetTextureAsset()?.CreateOrGetSprite());
        });
    }

    /// <summary>It shows nothing any more.</summary>
    public void Release(bool canUnload)
    {
        if (_shown is { } path) PictureUsage.instance.IncrUsageCount(path, -1, canUnload);
        _shown = null;
    }

    /// <summary>The one before is let go only now, so that nothing is drawn from a picture that has been freed.</summary>
    bool Take(string path, bool isThere, bool canUnload)
    {
        bool isWanted = isThere && owner.IsAlive() && Wanted == path;
        PictureUsage.instance.IncrUsageCount(path, isWanted ? 1 : 0, canUnload: true);
        if (!isWanted) return false;
        Release(canUnload);
        _shown = path;
        return true;
    }
}
