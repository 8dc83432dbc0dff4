namespace Game;

/// <summary>
/// Knows which sheets of the scene have their pictures. The pages on which they lie belong to whoever draws the scene: he takes
/// photographs, packs them and gives up what nobody sees. Here others hear of it.
/// </summary>
public sealed class AtlasManager : Service<AtlasManager>
{
    public const string textureFormatSeperator = "__", atlasIndexSeparator = "---";

    /// <summary>Of all photographs.</summary>
    const string Format = "RGBA8";

    /// <summary>Seconds in which the sheets that arrive are told of together.</summary>
    const float Gathering = 0.1f;

    readonly Dictionary<string, AtlasInfo> _atlasInfoInstances = [];
    readonly Dictionary<string, int> _packTexturesCounter = [];

    /// <summary>An atlas and its page: some of its sheets have arrived.</summary>
    public Signal<string, string> OnAtlasUpdate;

    /// <summary>How often that has happened.</summary>
    public int statsPackCount { get; private set; }

    public IReadOnlyDictionary<string, AtlasInfo> GetAtlasInfoInstances() => _atlasInfoInstances;

    public int GetPackCount(string atlasKey) => _packTexturesCounter.GetValueOrDefault(atlasKey);

    /// <summary>Always the same for the same sheet, whatever atlas is named later.</summary>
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

/// <summary>One sheet among the pages of its atlas.</summary>
public sealed class AtlasInfo(string atlasName, string atlasKey, Look texture)
{
    public string atlasName { get; } = atlasName;
    public string atlasKey { get; } = atlasKey;

    /// <summary>Its pictures are there. They may be given up again while nobody sees them.</summary>
    public bool IsLoaded => texture.IsReady;
}
