namespace Game;

/// <summary>A picture that was loaded by its address.</summary>
public sealed class TextureAsset(string url, Sprite sprite)
{
    public string url { get; } = url;

    /// <summary>The whole picture. It shows as soon as it has been unpacked.</summary>
    public Sprite CreateOrGetSprite() => sprite;

    /// <summary>Null when the file is no picture.</summary>
    internal static TextureAsset? Read(string url, byte[] file) => Sprite.Read(url, file) is { } sprite ? new(url, sprite) : null;

    internal void Free() => sprite.Free();
}
