namespace Catalogue;

/// <summary>Of a fight, from its first look round to its result. Times are Unix seconds, units counts by the id of their level.</summary>
public static class FightField
{
    public const string Attacker = "u", Defender = "ou";

    /// <summary>The round that is fought against a boss, by its item.</summary>
    public const string BossRound = "bsfiid";

    /// <summary>One of <see cref="FightKind"/>, and one of <see cref="AttackStatus"/>.</summary>
    public const string Kind = "at", Status = "s";

    public const string Began = "ts", Ended = "te";

    /// <summary>All that there is to take, and the health of the whole hood.</summary>
    public const string Loot = "al";

    /// <summary>Who was dropped of the attacker's own, and of those whom his gang had sent.</summary>
    public const string Used = "uu", BackupUsed = "cluu";

    /// <summary>Percent by which the people of each side are stronger, by the names in <see cref="Stat"/>.</summary>
    public const string AttackerBoosts = "us", DefenderBoosts = "ous";

    /// <summary>How it ended for the attacker; the damage in percent.</summary>
    public const string IsWon = "w", Stars = "str", Damage = "dmp";
}
