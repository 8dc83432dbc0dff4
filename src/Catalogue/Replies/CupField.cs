namespace Catalogue;

/// <summary>Field names for tournaments. Times are Unix seconds.</summary>
public static class CupField
{
    public const string Id = "trnmid", Number = "trnmc", Item = "item_id";

    /// <summary>Status of the tournament: empty before the start, then <see cref="Active"/> or <see cref="Over"/>.</summary>
    public const string Status = "s", Active = "a", Over = "e";

    public const string Start = "ts", End = "te";

    /// <summary>Amounts that players have paid into the prize pool, by the names in <see cref="Stat"/>.</summary>
    public const string Pool = "atomic";

    /// <summary>
    /// Id of the previous tournament while its result is still shown, and the opponent whom the player has drawn in the current one.
    /// </summary>
    public const string LastId = "trnmid_last", Opponent = "opp";

    /// <summary>Points and place of the player.</summary>
    public const string Position = "viewerPosition", Place = "pos";

    // Results of a participant. The points are stored as a Stat.
    public const string Attacks = "ac", AttacksWon = "aw";
    public const string Defenses = "dc", DefensesWon = "dw", DefensesLost = "dl";

    /// <summary>Winners of a finished tournament, and the place of each.</summary>
    public const string Winners = "winners", Rank = "r";
}
