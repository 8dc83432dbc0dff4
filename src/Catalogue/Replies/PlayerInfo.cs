namespace Catalogue;

/// <summary>Who a player is, and what the server has noted of him. Times are Unix seconds.</summary>
public static class PlayerInfo
{
    public const string Name = "n", Avatar = "avh";

    /// <summary>His talent, by the name of its item.</summary>
    public const string Race = "r";

    /// <summary>By which others take him into their crew.</summary>
    public const string MobCode = "mcd";

    /// <summary>Empty for none.</summary>
    public const string Gang = "clid";

    public const string Joined = "tj", LastActive = "tla", ShieldEnd = "shldt";
    public const string LastBankCollect = "lbct", LastBackupRequest = "cllrt";

    /// <summary>Up to when what comes by itself has been counted.</summary>
    public const string CashCounted = "trc", ProductCounted = "trp", StaminaCounted = "trs";

    /// <summary>His hood in a few numbers.</summary>
    public const string HoodSummary = "scsm";

    /// <summary>Among them: the level of his mansion, from 0.</summary>
    public const string Mansion = "tcml";

    /// <summary>What a raid on him may bring.</summary>
    public const string Loot = "__al_lt";

    /// <summary>The day of the boat that he is on, and 1 when it is out.</summary>
    public const string StreakDay = "dsml", StreakSent = "dsst";

    public const string Cup = "trnmi", League = "trnmlg";

    /// <summary>Whom he is related to.</summary>
    public const string Family = "fm";
}
