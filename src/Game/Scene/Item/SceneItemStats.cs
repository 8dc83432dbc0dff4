namespace Game;

/// <summary>Damage that an item has suffered, and the loot that it contains.</summary>
public sealed class SceneItemStats
{
    public float damage { get; set; }
    public long cashLootable { get; set; }
    public long productLootable { get; set; }
}

public sealed class SceneItemCustomConfig
{
    /// <summary>If true, the wheels leave skid marks.</summary>
    public bool skidEnabled { get; set; } = true;
}
