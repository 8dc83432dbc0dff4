namespace Catalogue;

/// <summary>Of a gang, beside what <see cref="CardField"/> names. Times are Unix seconds.</summary>
public static class GangField
{
    /// <summary>Its emblem by its item, such as "item:12"; the six digits by which others find it.</summary>
    public const string Name = "n", Emblem = "avh", Motto = "tg", Code = "clcd";

    /// <summary>When it was founded, and when it last began to take in whoever comes.</summary>
    public const string Founded = "tc", Opened = "t_rms";

    // Figures
    public const string Experience = "clxp", Level = "cllv", Members = "clmbc", FightsWon = "clfw", FightsLost = "clfl";

    /// <summary>How often its members have asked for backup. How often they have sent some has its name in <see cref="Stat"/>.</summary>
    public const string BackupAsked = "clrqaskc";

    /// <summary>Of a member: his rank, 9 for the boss.</summary>
    public const string Rank = "r";
}
