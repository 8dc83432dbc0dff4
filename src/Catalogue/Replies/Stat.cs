namespace Catalogue;

/// <summary>
/// Stats of a player, as the game, the server and the items name them: resources, their limits, and counters. A missing stat is 0.
/// </summary>
public static class Stat
{
    // Resources
    public const string Cash = "c", Product = "p", Stamina = "s";

    /// <summary>Called "Diamonds" in the game.</summary>
    public const string SpecialCash = "sc";
    public const string Xp = "xp", SkillPoints = "skp";

    // Limits of the resources, and income and upkeep per hour
    public const string CashStorage = "cm", ProductStorage = "pm", StaminaMax = "sm";
    public const string Income = "in", Upkeep = "ukc", ProductIncome = "inp";
    public const string BankBalance = "bb";

    // Progress
    public const string Level = "l";
    public const string Builders = "bcm", BuildersBusy = "bc";
    public const string Recruits = "mc", RecruitsUsed = "mcu";
    public const string Likes = "lc";

    /// <summary>Bonuses from skill points in percent.</summary>
    public const string AttackPower = "apb", DefensePower = "dpb", AttackHealth = "ahpb", DefenseHealth = "dhpb";

    // Counters
    public const string Attacks = "ac", AttacksWon = "aw", DefensesWon = "dw", BossFightsWon = "bfw";
    public const string MansionsDestroyed = "actc", Stars = "str";

    /// <summary>Buildings, fences and units that the player has destroyed in attacks, and the buildings alone.</summary>
    public const string Knockouts = "ackl", HousesDestroyed = "buildings_destroyed";
    public const string CashWon = "acg", CashLost = "acl";
    public const string Jobs = "mic", JobsMastered = "mim";
    public const string ThugsTrained = "trsmb", MercsTrained = "trsmr";
    public const string BackupSent = "clrqdnc";
    public const string CashCollected = "cash_collected", ProductCollected = "product_collected";
    public const string BuildsBegun = "builds_started", ResearchesBegun = "researches_started";
    public const string BoatsSent = "shipments_sent", PlanesSent = "gift_rounds_sent";

    // Tournaments
    public const string CupPoints = "trnmp", CupBestRank = "trnmbr";
    public const string CupAttacks = "trnm_ac", CupAttacksWon = "trnm_aw", CupDefenses = "trnm_dc", CupDefensesWon = "trnm_dw";
}
