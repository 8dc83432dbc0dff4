namespace Game;

/// <summary>
/// Loads pictures for a component that shows one at a time. Each picture counts as used
/// while it is shown. Pictures that arrive after another one has been requested are ignored.
/// </summary>
sealed class PictureLoader(Component owner)
{
    string? _shown;

    /// <summary>Address that was requested last.</summary>
    public string? RequestedUrl { get; set; }

    /// <summary>Receives the address after each attempt to load a picture, whether it succeeded or not.</summary>
    public Action<string>? OnLoad { get; set; }

    /// <param name="url">Address of the picture.</param>
    /// <param name="isKept">True to store the picture in the cache on disk.</param>
    /// <param name="canUnload">True if the previous picture can be removed from memory when no other component shows it.</param>
    /// <param name="show">Called when the picture has been loaded, if it is still the requested one.</param>
    public void Load(string url, bool isKept, bool canUnload, Action<Sprite> show)
    {
        RequestedUrl = url;
        if (isKept) Assets.PreloadAsset(url, _ => { if (owner.IsAlive()) Get(); });
        else Get();

        void Get() => Assets.GetTexture(url, response =>
        {
            var picture = response.texture?.CreateOrGetSprite();
            if (Take(url, picture is not null, canUnload)) show(picture!);
            OnLoad?.Invoke(url);
        });
    }

    /// <param name="path">Path of the bundle.</param>
    /// <param name="canUnload"><inheritdoc cref="Load"/></param>
    /// <param name="show">Receives null if the bundle contains no picture.</param>
    public void LoadBundle(string path, bool canUnload, Action<Sprite?> show)
    {
        RequestedUrl = path;
        AssetBundles.GetAssetBundle(path, response =>
        {
            if (Take(path, true, canUnload)) show(response.assetBundleAsset?.GetTextureAsset()?.CreateOrGetSprite());
        });
    }

    /// <summary>Called when the component no longer shows a picture.</summary>
    public void Release(bool canUnload)
    {
        if (_shown is { } path) PictureUsage.instance.IncrUsageCount(path, -1, canUnload);
        _shown = null;
    }

    /// <summary>Registers a picture as shown. The previous one is only released now, so that no removed picture is drawn.</summary>
    bool Take(string path, bool isThere, bool canUnload)
    {
        bool isWanted = isThere && owner.IsAlive() && RequestedUrl == path;
        PictureUsage.instance.IncrUsageCount(path, isWanted ? 1 : 0, canUnload: true);
        if (!isWanted) return false;
        Release(canUnload);
        _shown = path;
        return true;
    }
}
