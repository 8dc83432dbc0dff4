namespace Catalogue;

/// <summary>Field names for a gang, in addition to <see cref="CardField"/>. Times are Unix seconds.</summary>
public static class GangField
{
    /// <summary>The emblem is an item, such as "item:12". The code has six digits by which players find the gang.</summary>
    public const string Name = "n", Emblem = "avh", Motto = "tg", Code = "clcd";

    /// <summary>Time when the gang was founded, and when it was last opened for new members.</summary>
    public const string Founded = "tc", Opened = "t_rms";

    // Statistics
    public const string Experience = "clxp", Level = "cllv", Members = "clmbc", FightsWon = "clfw", FightsLost = "clfl";

    /// <summary>
    /// Number of requests for backup by its members. The number of times that they have sent backup is a <see cref="Stat"/>.
    /// </summary>
    public const string BackupAsked = "clrqaskc";

    /// <summary>Rank of a member; 9 for the boss.</summary>
    public const string Rank = "r";
}
