namespace Game;

/// <summary>What an attack can take from an item, and has taken of its health.</summary>
public sealed class SceneItemStats
{
    public float damage { get; set; }
    public long cashLootable { get; set; }
    public long productLootable { get; set; }
}

public sealed class SceneItemCustomConfig
{
    /// <summary>Its wheels leave marks.</summary>
    public bool skidEnabled { get; set; } = true;
}
