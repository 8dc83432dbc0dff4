namespace Catalogue;

/// <summary>
/// Actions of a player in the hood that the game sends to the server. One call contains several actions, and each has its own reply.
/// </summary>
public static class HoodAction
{
    /// <summary>Field that contains the code of the action.</summary>
    public const string Code = "a";

    // Positions
    public const string Place = "s", MoveWalls = "wlbu";

    /// <summary>Removes an item. Developers can also change its record.</summary>
    public const string Edit = "siedit";

    // Upgrades of a building
    public const string Upgrade = "u", UpgradeAtOnce = "uquick", FinishLevel = "bldc", SpeedUpLevel = "spu", CancelLevel = "ab";

    // Training queues, and units in camps
    public const string Train = "tr", RemoveFromQueue = "trr", ReorderQueue = "trreo", SpeedUpQueue = "sputr", Dismiss = "rmu";

    // Research
    public const string Research = "rrs", FinishResearch = "rrc", SpeedUpResearch = "spurch", CancelResearch = "rrcn";

    // Guards of a building, and healing a boss
    public const string SendGuard = "asu", RecallGuard = "uasu", HealBoss = "spbsrgt";

    // Uncollected income, and the bank
    public const string Collect = "clin", CollectInterest = "bnclin", Deposit = "bnkd", Withdraw = "bnkw";

    /// <summary>Requests the player's current data, because the game has missed a reply, or has received it too late.</summary>
    public const string Refresh = "now";

    /// <summary>Adds the mercs that join the player during the tutorial.</summary>
    public const string WelcomeMercs = "sicusta";
}
