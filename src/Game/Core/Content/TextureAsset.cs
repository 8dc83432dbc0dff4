namespace Game;

/// <summary>A picture that was loaded by address.</summary>
public sealed class TextureAsset(string url, Sprite sprite)
{
    public string url { get; } = url;

    /// <summary>Returns the whole picture as a sprite, which becomes visible as soon as it is decoded.</summary>
    public Sprite CreateOrGetSprite() => sprite;

    /// <summary>Returns null if the file is not a picture.</summary>
    internal static TextureAsset? Read(string url, byte[] file) => Sprite.Read(url, file) is { } sprite ? new(url, sprite) : null;

    internal void Free() => sprite.Free();
}
