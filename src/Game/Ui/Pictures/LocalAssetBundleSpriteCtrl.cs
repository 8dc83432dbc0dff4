namespace Game;

public class LocalAssetBundleSpriteOptions : WidgetItemOptions
{
    public string? fileName;
}

/// <summary>A picture out of a bundle that comes with the game, such as a guide's portrait.</summary>
public class LocalAssetBundleSpriteCtrl : WidgetItemCtrl
{
    string? _loadedSpritePath;

    [Part] public Image? Image;

    /// <summary>Where the bundle lies. Given in a template, it is loaded from the start.</summary>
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

    protected override void OnCreate() => Load(spritePath);

    protected override void OnDestroy() => Release();

    void Load(string? path)
    {
        spritePath = path;
        if (Image is null) return;
        Image.Sprite = null;
        Release();
        if (!string.IsNullOrEmpty(path)) AssetBundles.GetAssetBundle(path, response => OnResponse(path, response.assetBundleAsset));
    }

    void OnResponse(string path, AssetBundleAsset? bundle)
    {
        bool isWanted = this.IsAlive() && spritePath == path;
        PictureUsage.instance.IncrUsageCount(path, isWanted ? 1 : 0, canUnload: true);
        if (!isWanted) return;
        _loadedSpritePath = path;
        Image!.Sprite = bundle?.GetTextureAsset()?.CreateOrGetSprite();
    }

    void Release()
    {
        if (_loadedSpritePath is { } path) PictureUsage.instance.IncrUsageCount(path, -1, UnloadAssetBundleOnDestroy);
        _loadedSpritePath = null;
    }
}
