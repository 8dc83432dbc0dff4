namespace Game;

/// <summary>Background picture of a preview.</summary>
public sealed class SceneBackgroundCtrl : Component<Diorama>
{
    PictureLoader Loader => field ??= new(this);

    public void SetUrl(string? url)
    {
        if (url == Loader.RequestedUrl) return;
        Loader.RequestedUrl = url;
        if (string.IsNullOrEmpty(url)) Release();
        else Loader.Load(url, isKept: false, canUnload: true, picture => Node.Backdrop = picture);
    }

    /// <param name="spriteName">Name of a background sprite that is included in the game.</param>
    public void SetSprite(string spriteName)
    {
        Release();
        Node.Backdrop = R.data.spriteCollection_Backgrounds.GetSprite(spriteName);
    }

    public void Release()
    {
        Node.Backdrop = null;
        Loader.RequestedUrl = null;
        Loader.Release(canUnload: true);
    }

    protected override void OnDestroy() => Release();
}
