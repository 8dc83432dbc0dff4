namespace Game;

public class ImageItemOptions : WidgetItemOptions
{
    public string? url;
}

/// <summary>A picture that is loaded by its address, and nothing until it is there.</summary>
public class ImageItemCtrl : WidgetItemCtrl
{
    [Part] public Image RawImage;

    /// <summary>There are no rounded pictures: nothing is loaded.</summary>
    public bool UseRoundedTexture;

    /// <summary>Keeps it on the player's disk.</summary>
    public bool EnablePersistentCache;

    /// <summary>Once nobody shows it, it is dropped, even if there is room for it.</summary>
    public bool UnloadAssetBundleOnDestroy;

    public bool autoResizeHeightToTextureAspect;
    public FixedDimension fixedDimension;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is ImageItemOptions { url: { } url }) SetUrl(url);
    }

    public string? GetUrl() => Loader.Wanted;

    /// <summary>Told the address with every answer, whether there was a picture or not.</summary>
    public void SetOnLoadCallBack(Action<string>? callback) => Loader.OnLoad = callback;

    /// <param name="assignEmptyWhileLoading">Or else the picture before stays until the next one is there.</param>
    public void SetUrl(string? url, bool assignEmptyWhileLoading = true)
    {
        if (url == Loader.Wanted) return;
        Loader.Wanted = url;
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
