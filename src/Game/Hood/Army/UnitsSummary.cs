namespace Game;

/// <summary>How many of those who can be crew are at work. Tables by the unit's id.</summary>
public sealed class UnitsSummary
{
    public Dictionary<int, int> unitsTotal { get; } = [];
    public Dictionary<int, int> unitsAssigned { get; } = [];

    public int unitsAssignedCountTotal { get; set; }

    /// <summary>Without the bosses.</summary>
    public int unitsAssignedCountMobs { get; set; }
}
