namespace Catalogue;

/// <summary>
/// Figures of a player, as the game, its server and the items write them: what he has, how much of it he may have, and how often he has
/// done things. What he lacks is 0.
/// </summary>
public static class Stat
{
    // What he pays with, and gets
    public const string Cash = "c", Product = "p", Stamina = "s";

    /// <summary>Players read "Diamonds".</summary>
    public const string SpecialCash = "sc";
    public const string Xp = "xp", SkillPoints = "skp";

    // Room for it, and what an hour brings and takes
    public const string CashStorage = "cm", ProductStorage = "pm", StaminaMax = "sm";
    public const string Income = "in", Upkeep = "ukc", ProductIncome = "inp";
    public const string BankBalance = "bb";

    // Progress
    public const string Level = "l";
    public const string Builders = "bcm", BuildersBusy = "bc";
    public const string Recruits = "mc", RecruitsUsed = "mcu";
    public const string Likes = "lc";

    /// <summary>Percent that skill points have brought.</summary>
    public const string AttackPower = "apb", DefensePower = "dpb", AttackHealth = "ahpb", DefenseHealth = "dhpb";

    // Deeds
    public const string Attacks = "ac", AttacksWon = "aw", DefensesWon = "dw", BossFightsWon = "bfw";
    public const string MansionsDestroyed = "actc", Stars = "str";

    /// <summary>Houses, fences and people who have fallen in his attacks; and the houses alone.</summary>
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
