namespace Catalogue;

/// <summary>
/// What something brings and costs, in items as in replies: amounts by the names in <see cref="Stat"/>. Costs are written below zero.
/// </summary>
public static class Trade
{
    public const string Gains = "dbup", Costs = "dbue";

    /// <summary>What comes besides: in a sale, or for the best of a tournament.</summary>
    public const string Extras = "dbupe";

    /// <summary>What jobs call the same.</summary>
    public const string JobGains = "_dbup", JobCosts = "_dbue";
}
