namespace Game;

/// <summary>Which side stays when the other follows from the picture's proportions.</summary>
public enum FixedDimension { Width, Height }

public class ImageItemOptions : WidgetItemOptions
{
    public string? url;
}

/// <summary>A picture that is loaded by its address, and nothing until it is there.</summary>
public class ImageItemCtrl : WidgetItemCtrl
{
    string? _url, _loadedTexturePath;
    Action<string>? _onLoadCallback;

    [Part] public Image RawImage;

    /// <summary>There are no rounded pictures: nothing is loaded.</summary>
    public bool UseRoundedTexture;

    /// <summary>Keeps it on the player's disk.</summary>
    public bool EnablePersistentCache;

    /// <summary>Once nobody shows it, it is dropped without waiting for memory to run short.</summary>
    public bool UnloadAssetBundleOnDestroy;

    public bool autoResizeHeightToTextureAspect;
    public FixedDimension fixedDimension;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is ImageItemOptions { url: { } url }) SetUrl(url);
    }

    public string? GetUrl() => _url;

    /// <summary>Told the address with every answer, whether there was a picture or not.</summary>
    public void SetOnLoadCallBack(Action<string>? callback) => _onLoadCallback = callback;

    /// <param name="assignEmptyWhileLoading">Or else the picture before stays until the next one is there.</param>
    public void SetUrl(string? url, bool assignEmptyWhileLoading = true)
    {
        if (url == _url) return;
        _url = url;
        if (assignEmptyWhileLoading || string.IsNullOrEmpty(url)) RawImage.Sprite = null;
        if (string.IsNullOrEmpty(url)) return;
        if (EnablePersistentCache) Assets.PreloadAsset(url, _ => { if (this.IsAlive()) GetTextureAsset(url); });
        else GetTextureAsset(url);
    }

    protected override void OnDestroy() => Release();

    void GetTextureAsset(string url)
    {
        if (!UseRoundedTexture) Assets.GetTexture(url, response => OnResponse(url, response.texture));
    }

    void OnResponse(string url, TextureAsset? texture)
    {
        if (this.IsAlive() && _url == url && texture is not null)
        {
            string? before = _loadedTexturePath;
            _loadedTexturePath = url;
            PictureUsage.instance.IncrUsageCount(url, 1, canUnload: true);
            if (before is not null) PictureUsage.instance.IncrUsageCount(before, -1, UnloadAssetBundleOnDestroy);
            RawImage.Sprite = texture.CreateOrGetSprite();
            if (autoResizeHeightToTextureAspect) Run(ResizeToAspect(RawImage.Sprite));
        }
        else PictureUsage.instance.IncrUsageCount(url, 0, canUnload: true);
        _onLoadCallback?.Invoke(url);
    }

    void Release()
    {
        if (_loadedTexturePath is { } path) PictureUsage.instance.IncrUsageCount(path, -1, UnloadAssetBundleOnDestroy);
        _loadedTexturePath = null;
    }

    IEnumerator<Wait> ResizeToAspect(Sprite sprite)
    {
        yield return Wait.Until(() => sprite.Size != Vector2.Zero); // it is being unpacked
        if (fixedDimension == FixedDimension.Width) Node.Height = Node.Size.X * sprite.Size.Y / sprite.Size.X;
        else Node.Width = Node.Size.Y * sprite.Size.X / sprite.Size.Y;
    }
}
