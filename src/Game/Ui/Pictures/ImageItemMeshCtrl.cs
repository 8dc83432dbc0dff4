namespace Game;

/// <summary>
/// Loads a picture from an address and shows it on a surface in the scene.
/// </summary>
public sealed class ImageItemMeshCtrl : Component
{
    [Part] public Board Mesh;

    /// <inheritdoc cref="ImageItemCtrl.UseRoundedTexture"/>
    public bool UseRoundedTexture;

    /// <inheritdoc cref="ImageItemCtrl.EnablePersistentCache"/>
    public bool EnablePersistentCache;

    /// <inheritdoc cref="ImageItemCtrl.UnloadAssetBundleOnDestroy"/>
    public bool UnloadAssetBundleOnDestroy;

    public string? GetUrl() => Loader.RequestedUrl;

    /// <inheritdoc cref="ImageItemCtrl.SetOnLoadCallBack"/>
    public void SetOnLoadCallBack(Action<string>? callback) => Loader.OnLoad = callback;

    /// <param name="url">If null or empty, the surface is not drawn.</param>
    public void SetUrl(string? url)
    {
        Loader.RequestedUrl = url;
        Mesh.Material.Sprite = null;
        if (string.IsNullOrEmpty(url)) Mesh.IsSeen = false;
        else if (!UseRoundedTexture) Loader.Load(url, EnablePersistentCache, canUnload: true, Show);
    }

    protected override void OnCreate() => Mesh.IsSeen = Mesh.Material.Sprite is not null;

    protected override void OnDestroy()
    {
        Mesh.Material.Sprite = null; // other surfaces may use the same material
        Loader.Release(UnloadAssetBundleOnDestroy);
    }

    void Show(Sprite picture) => (Mesh.Material.Sprite, Mesh.IsSeen) = (picture, true);

    PictureLoader Loader => field ??= new(this);
}
