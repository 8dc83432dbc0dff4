namespace Game;

public class ImageItemOptions : WidgetItemOptions
{
    public string? url;
}

/// <summary>Loads a picture from an address and shows it. Empty until the picture has been loaded.</summary>
public class ImageItemCtrl : WidgetItemCtrl
{
    [Part] public Image RawImage;

    /// <summary>Not supported: if true, no picture is loaded.</summary>
    public bool UseRoundedTexture;

    /// <summary>Stores the picture in the cache on disk.</summary>
    public bool EnablePersistentCache;

    /// <summary>Removes the picture from memory when no component shows it any more, even if there is enough space.</summary>
    public bool UnloadAssetBundleOnDestroy;

    public bool autoResizeHeightToTextureAspect;
    public FixedDimension fixedDimension;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is ImageItemOptions { url: { } url }) SetUrl(url);
    }

    public string? GetUrl() => Loader.RequestedUrl;

    /// <summary>Sets a callback that receives the address after each attempt to load a picture, whether it succeeded or not.</summary>
    public void SetOnLoadCallBack(Action<string>? callback) => Loader.OnLoad = callback;

    /// <param name="assignEmptyWhileLoading">If false, the previous picture stays visible until the new one has been loaded.</param>
    public void SetUrl(string? url, bool assignEmptyWhileLoading = true)
    {
        if (url == Loader.RequestedUrl) return;
        Loader.RequestedUrl = url;
        if (assignEmptyWhileLoading || string.IsNullOrEmpty(url)) RawImage.Sprite = null;
        if (!string.IsNullOrEmpty(url) && !UseRoundedTexture) Loader.Load(url, EnablePersistentCache, UnloadAssetBundleOnDestroy, Show);
    }

    protected override void OnDestroy() => Loader.Release(UnloadAssetBundleOnDestroy);

    void Show(Sprite picture)
    {
        RawImage.Sprite = picture;
        if (autoResizeHeightToTextureAspect) Run(PictureAspect.Resize(Node, picture, fixedDimension));
    }

    PictureLoader Loader => field ??= new(this);
}
