namespace Game;

/// <summary>One kind of unit in a list of those who can fight.</summary>
public sealed class AttackLogUnitItemOptions : BaseComponentOptions
{
    public new int itemId;
    public int unitCount;

    /// <summary>Trained, but without a bed in a camp.</summary>
    public int unitCountReady;

    /// <summary>Of the wanted ones, as in a squad, who are not there.</summary>
    public int missing;

    public bool showBossHealthStatus, showCurrentLevel;

    /// <summary>Sent by the gang.</summary>
    public bool isClanUnit;
}
