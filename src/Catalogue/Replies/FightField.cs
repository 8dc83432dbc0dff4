namespace Catalogue;

/// <summary>
/// Field names for a fight, from its preparation to its result. Times are Unix seconds. Units are counted by the id of their level.
/// </summary>
public static class FightField
{
    public const string Attacker = "u", Defender = "ou";

    /// <summary>Item of the round in a boss fight.</summary>
    public const string BossRound = "bsfiid";

    /// <summary>Values of <see cref="FightKind"/> and <see cref="AttackStatus"/>.</summary>
    public const string Kind = "at", Status = "s";

    public const string Began = "ts", Ended = "te";

    /// <summary>Available loot, and the total health of the hood.</summary>
    public const string Loot = "al";

    /// <summary>Units that were dropped: the attacker's own, and those sent by the attacker's gang.</summary>
    public const string Used = "uu", BackupUsed = "cluu";

    /// <summary>Percentage by which the units of each side are stronger, by the names in <see cref="Stat"/>.</summary>
    public const string AttackerBoosts = "us", DefenderBoosts = "ous";

    /// <summary>Result for the attacker. The damage is in percent.</summary>
    public const string IsWon = "w", Stars = "str", Damage = "dmp";

    /// <summary>True if the server could not count everything that the attacker has seen. The result is lower than expected then.</summary>
    public const string IsIncomplete = "part";
}
