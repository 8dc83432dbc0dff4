namespace Game;

/// <summary>Number of units that can guard buildings, and number of units that do. The dictionaries are indexed by unit id.</summary>
public sealed class UnitsSummary
{
    public Dictionary<int, int> unitsTotal { get; } = [];
    public Dictionary<int, int> unitsAssigned { get; } = [];

    public int unitsAssignedCountTotal { get; set; }

    /// <summary>Number of assigned thugs, without bosses.</summary>
    public int unitsAssignedCountMobs { get; set; }
}
