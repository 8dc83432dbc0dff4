namespace Game;

/// <summary>A loaded bundle. It contains either a picture or a sound.</summary>
/// <param name="url">Address with which the bundle was requested.</param>
/// <param name="content">Null if the bundle could not be opened.</param>
public sealed class AssetBundleAsset(string url, byte[]? content)
{
    byte[]? _content = content;
    TextureAsset? _textureAsset;
    Sound? _audioClip;

    public string url { get; } = url;

    public bool IsOpen => _content is not null;

    /// <summary>Returns null if the bundle does not contain a picture.</summary>
    public TextureAsset? GetTextureAsset() => _textureAsset ??= _content is null ? null : TextureAsset.Read(url, _content);

    /// <summary>Returns null if the bundle does not contain a sound.</summary>
    public Sound? GetAudioClip() => _audioClip ??= _content is null ? null : Sound.Read(_content);

    public void Unload()
    {
        _textureAsset?.Free();
        (_content, _textureAsset, _audioClip) = (null, null, null);
    }
}
