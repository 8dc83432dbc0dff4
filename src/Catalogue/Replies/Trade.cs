namespace Catalogue;

/// <summary>
/// Field names for gains and costs, both in items and in replies. Amounts have the names in <see cref="Stat"/>. Costs are negative.
/// </summary>
public static class Trade
{
    public const string Gains = "dbup", Costs = "dbue";

    /// <summary>Additional gains: during a sale, or for the best places in a tournament.</summary>
    public const string Extras = "dbupe";

    /// <summary>The same fields in replies about jobs.</summary>
    public const string JobGains = "_dbup", JobCosts = "_dbue";
}
