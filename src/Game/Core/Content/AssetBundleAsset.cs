namespace Game;

/// <summary>A loaded bundle. It is read as what it is asked for.</summary>
/// <param name="url">The address under which it was asked for.</param>
/// <param name="content">Null when it could not be opened.</param>
public sealed class AssetBundleAsset(string url, byte[]? content)
{
    byte[]? _content = content;
    TextureAsset? _textureAsset;
    Sound? _audioClip;

    public string url { get; } = url;

    public bool IsOpen => _content is not null;

    /// <summary>Null when it holds no picture.</summary>
    public TextureAsset? GetTextureAsset() => _textureAsset ??= _content is null ? null : TextureAsset.Read(url, _content);

    /// <summary>Null when it holds no sound.</summary>
    public Sound? GetAudioClip() => _audioClip ??= _content is null ? null : Sound.Read(_content);

    public void Unload()
    {
        _textureAsset?.Free();
        (_content, _textureAsset, _audioClip) = (null, null, null);
    }
}
