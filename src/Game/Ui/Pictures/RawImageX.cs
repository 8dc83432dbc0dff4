namespace Game;

/// <summary>
/// Loads a picture from an address and shows it. Unlike <see cref="ImageItemCtrl"/>, it does not count the use of the picture.
/// </summary>
public sealed class RawImageX : Component<Image>
{
    string? _url;

    /// <summary>Adapts the height of the image to the aspect ratio of the picture.</summary>
    public bool autoResizeHeightToTextureAspect;

    public void SetUrl(string? url)
    {
        _url = url;
        Node.Sprite = null;
        Assets.GetTexture(url, response =>
        {
            if (!this.IsAlive() || _url != url || response.texture?.CreateOrGetSprite() is not { } picture) return;
            Node.Sprite = picture;
            if (autoResizeHeightToTextureAspect) Run(PictureAspect.Resize(Node, picture));
        });
    }
}
