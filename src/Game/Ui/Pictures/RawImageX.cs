namespace Game;

/// <summary>The least picture that is loaded by its address: nobody counts who shows it.</summary>
public sealed class RawImageX : Component<Image>
{
    string? _url;

    /// <summary>Its height follows from its width.</summary>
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
