namespace Catalogue;

/// <summary>Of a tournament. Times are Unix seconds.</summary>
public static class CupField
{
    public const string Id = "trnmid", Number = "trnmc", Item = "item_id";

    /// <summary>Nothing before it begins, then one of these.</summary>
    public const string Status = "s", Active = "a", Over = "e";

    public const string Start = "ts", End = "te";

    /// <summary>What has been paid in, by the names in <see cref="Stat"/>.</summary>
    public const string Pool = "atomic";

    /// <summary>The one before, while it is still talked about; and whom the player has drawn in this one.</summary>
    public const string LastId = "trnmid_last", Opponent = "opp";

    /// <summary>The player's own points and place.</summary>
    public const string Position = "viewerPosition", Place = "pos";

    // What somebody has done in one, beside his points, which are a Stat
    public const string Attacks = "ac", AttacksWon = "aw";
    public const string Defenses = "dc", DefensesWon = "dw", DefensesLost = "dl";

    /// <summary>Of one that is over: all who have won something, each with his place.</summary>
    public const string Winners = "winners", Rank = "r";
}
