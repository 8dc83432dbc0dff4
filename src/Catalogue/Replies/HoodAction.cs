namespace Catalogue;

/// <summary>What a player does in his hood, as his game tells the server. Several go in one call; each has an answer of its own.</summary>
public static class HoodAction
{
    /// <summary>Under which it says what it is.</summary>
    public const string Code = "a";

    // Where things stand
    public const string Place = "s", MoveWalls = "wlbu";

    /// <summary>Takes something away; for developers, also changes its record.</summary>
    public const string Edit = "siedit";

    // The next level of a building
    public const string Upgrade = "u", UpgradeAtOnce = "uquick", FinishLevel = "bldc", HurryLevel = "spu", GiveUpLevel = "ab";

    // A line of trainees, and who lives in a camp
    public const string Train = "tr", TakeFromLine = "trr", SortLine = "trreo", FinishLine = "sputr", Dismiss = "rmu";

    // Research
    public const string Research = "rrs", FinishResearch = "rrc", HurryResearch = "spurch", GiveUpResearch = "rrcn";

    // Guards of a building, and a boss who has to rest
    public const string SendGuard = "asu", RecallGuard = "uasu", HealBoss = "spbsrgt";

    // Tills, and the bank
    public const string Collect = "clin", CollectInterest = "bnclin", Deposit = "bnkd", Withdraw = "bnkw";

    /// <summary>Mercs join a newcomer.</summary>
    public const string WelcomeMercs = "sicusta";
}
