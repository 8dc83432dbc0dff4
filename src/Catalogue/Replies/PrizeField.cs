namespace Catalogue;

/// <summary>
/// Field names for a tournament prize that a player can collect. The player's previous
/// league and tournament record have their names in <see cref="PlayerInfo"/>.
/// </summary>
public static class PrizeField
{
    /// <summary>Prize for the place among all players, or in the player's own group: values of <see cref="Kind"/>.</summary>
    public const string World = "trnmwlrw", Group = "trnmdvrw";
    public const string Kind = "t";

    public const string Rank = "rnk", NextLeague = "trnmlgn";

    /// <summary>Item of the tournament.</summary>
    public const string Cup = "trnm_iid";
}
