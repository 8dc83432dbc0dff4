namespace Game;

public class LocalAssetBundleSpriteOptions : WidgetItemOptions
{
    public string? fileName;
}

/// <summary>Shows a picture from a bundle among the game's files, such as a portrait of the guide.</summary>
public class LocalAssetBundleSpriteCtrl : WidgetItemCtrl
{
    [Part] public Image? Image;

    /// <summary>Path of the bundle. If the template sets it, the picture is loaded at the start.</summary>
    public string? spritePath;

    /// <inheritdoc cref="ImageItemCtrl.UnloadAssetBundleOnDestroy"/>
    public bool UnloadAssetBundleOnDestroy;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is LocalAssetBundleSpriteOptions sprite) LoadSprite(sprite.fileName);
    }

    public void LoadSprite(string? newSpritePath)
    {
        if (newSpritePath != spritePath) Load(newSpritePath);
    }

    /// <param name="picture">Null for none.</param>
    protected virtual void Show(Sprite? picture)
    {
        if (Image is not null) Image.Sprite = picture;
    }

    protected override void OnCreate() => Load(spritePath);

    protected override void OnDestroy() => Loader.Release(UnloadAssetBundleOnDestroy);

    void Load(string? path)
    {
        Loader.RequestedUrl = spritePath = path;
        Show(null);
        Loader.Release(UnloadAssetBundleOnDestroy);
        if (!string.IsNullOrEmpty(path)) Loader.LoadBundle(path, UnloadAssetBundleOnDestroy, Show);
    }

    PictureLoader Loader => field ??= new(this);
}
