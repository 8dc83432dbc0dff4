namespace Game;

/// <summary>
/// Knows which sprite sheets have pictures. The renderer creates, packs
/// and removes the pictures; this class informs other parts of the game.
/// </summary>
public sealed class AtlasManager : Service<AtlasManager>
{
    public const string textureFormatSeperator = "__", atlasIndexSeparator = "---";

    /// <summary>Texture format of all pictures.</summary>
    const string Format = "RGBA8";

    /// <summary>Seconds for which new sheets are collected, so that they are reported together.</summary>
    const float Gathering = 0.1f;

    readonly Dictionary<string, AtlasInfo> _atlasInfoInstances = [];
    readonly Dictionary<string, int> _packTexturesCounter = [];

    /// <summary>Raised with the names of an atlas and its page when some of its sheets have become available.</summary>
    public Signal<string, string> OnAtlasUpdate;

    /// <summary>Number of times that <see cref="OnAtlasUpdate"/> was raised.</summary>
    public int statsPackCount { get; private set; }

    public IReadOnlyDictionary<string, AtlasInfo> GetAtlasInfoInstances() => _atlasInfoInstances;

    public int GetPackCount(string atlasKey) => _packTexturesCounter.GetValueOrDefault(atlasKey);

    /// <summary>Returns the entry of a sprite sheet. The name of the atlas is only used when the entry is created.</summary>
    public AtlasInfo GetTextureFromAtlas(string atlasName, Look texture)
    {
        if (_atlasInfoInstances.TryGetValue(texture.Name, out var known)) return known;
        string name = atlasName + textureFormatSeperator + Format;
        AtlasInfo info = new(name, $"{name}{atlasIndexSeparator}0", texture);
        texture.Shown += () => Util.LazyExec("pack_texture_" + info.atlasKey, Gathering, () => Tell(info));
        return _atlasInfoInstances[texture.Name] = info;
    }

    public bool IsTextureLoaded(string atlasKey, Look texture) =>
        _atlasInfoInstances.GetValueOrDefault(texture.Name) is { IsLoaded: true } info && info.atlasKey == atlasKey;

    public void CleanUpEventListeners() => OnAtlasUpdate.Clear();

    void Tell(AtlasInfo info)
    {
        statsPackCount++;
        _packTexturesCounter[info.atlasKey] = GetPackCount(info.atlasKey) + 1;
        OnAtlasUpdate.Raise(info.atlasName, info.atlasKey);
    }
}

/// <summary>A sprite sheet and the page of the atlas to which it belongs.</summary>
public sealed class AtlasInfo(string atlasName, string atlasKey, Look texture)
{
    public string atlasName { get; } = atlasName;
    public string atlasKey { get; } = atlasKey;

    /// <summary>True while the pictures are available. Pictures that are not visible may be removed.</summary>
    public bool IsLoaded => texture.IsReady;
}
