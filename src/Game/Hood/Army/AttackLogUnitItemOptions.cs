namespace Game;

/// <summary>One kind of unit in a list, for example of the units available for an attack.</summary>
public sealed class AttackLogUnitItemOptions : BaseComponentOptions
{
    public new int itemId;
    public int unitCount;

    /// <summary>Number of trained units that wait for room in a camp.</summary>
    public int unitCountReady;

    /// <summary>Number of requested units that are not available, for example for a saved squad.</summary>
    public int missing;

    public bool showBossHealthStatus, showCurrentLevel;

    /// <summary>True for backup units sent by the gang.</summary>
    public bool isClanUnit;
}
