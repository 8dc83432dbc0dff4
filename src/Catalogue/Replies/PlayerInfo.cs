namespace Catalogue;

/// <summary>Field names for a player's name and state. Times are Unix seconds.</summary>
public static class PlayerInfo
{
    public const string Name = "n", Avatar = "avh";

    /// <summary>Name of the item with the player's talent.</summary>
    public const string Race = "r";

    /// <summary>Code with which other players recruit this player.</summary>
    public const string MobCode = "mcd";

    /// <summary>Id of the player's gang; empty for none.</summary>
    public const string Gang = "clid";

    public const string Joined = "tj", LastActive = "tla", ShieldEnd = "shldt";
    public const string LastBankCollect = "lbct", LastBackupRequest = "cllrt";

    /// <summary>Time up to which each regenerating stat has been computed.</summary>
    public const string CashCounted = "trc", ProductCounted = "trp", StaminaCounted = "trs";

    /// <summary>Section with a summary of the player's hood.</summary>
    public const string HoodSummary = "scsm";

    /// <summary>Part of the summary: the level of the mansion, starting at 0.</summary>
    public const string Mansion = "tcml";

    /// <summary>Possible loot of a raid on this player.</summary>
    public const string Loot = "__al_lt";

    /// <summary>Current day of the boat's streak, and 1 while the boat is away.</summary>
    public const string StreakDay = "dsml", StreakSent = "dsst";

    public const string Cup = "trnmi", League = "trnmlg";

    /// <summary>Relatives of the player.</summary>
    public const string Family = "fm";
}
