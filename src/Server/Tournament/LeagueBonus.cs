using Catalogue;

namespace Server;

/// <summary>Whoever plays in a higher league gets more of some things.</summary>
static class LeagueBonus
{
    /// <summary>What is raised, by the name that its percentage has in the league's item.</summary>
    public const string Finds = "bp_ab", Boat = "bp_ds", Packs = "bp_iap", Gifts = "bp_mg", Tasks = "bp_dt";

    /// <param name="gains">Amounts by their short names.</param>
    public static Json? Raise(this Player player, Json? gains, string what, Items items)
    {
        long percent = Util.GetLong(items.GetGroupItem("TOURNAMENT_LEAGUES", $"{Tournament.LeagueOf(player)}")?.data, ["C", what]);
        if (gains is null || percent == 0) return gains;
        var raised = gains.Copy();
        foreach (string key in gains.Keys) raised[key] = Util.GetLong(gains, [key]) * (100 + percent) / 100;
        return raised;
    }
}
