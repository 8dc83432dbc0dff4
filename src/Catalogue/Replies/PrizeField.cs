namespace Catalogue;

/// <summary>
/// Of a prize that a tournament has left for a player. His league until then and his record go by their names in <see cref="PlayerInfo"/>.
/// </summary>
public static class PrizeField
{
    /// <summary>For his place among all, or for that in his own group: one of these under <see cref="Kind"/>.</summary>
    public const string World = "trnmwlrw", Group = "trnmdvrw";
    public const string Kind = "t";

    public const string Rank = "rnk", NextLeague = "trnmlgn";

    /// <summary>The tournament, by its item.</summary>
    public const string Cup = "trnm_iid";
}
