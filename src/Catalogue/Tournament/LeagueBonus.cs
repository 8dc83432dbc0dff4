using Basics;

namespace Catalogue;

/// <summary>What players of higher leagues get more of, by the name that its percentage has in the league's item.</summary>
public static class LeagueBonus
{
    public const string Finds = "bp_ab", Boat = "bp_ds", Packs = "bp_iap", Gifts = "bp_mg", Tasks = "bp_dt";
}

public sealed partial class Items
{
    /// <param name="gains">Amounts by their short names.</param>
    /// <param name="what">One of <see cref="LeagueBonus"/>.</param>
    /// <param name="league">The player's; 0 for whoever has been in none yet.</param>
    public Json? Raise(Json? gains, string what, long league)
    {
        const int Whole = 100;
        long percent = GetGroupItem("TOURNAMENT_LEAGUES", $"{Math.Max(1, league)}")?.Section("C").Long(what) ?? 0;
        if (gains is null || percent == 0) return gains;
        var raised = gains.Copy();
        foreach (string key in gains.Keys) raised[key] = Util.GetLong(gains, [key]) * (Whole + percent) / Whole;
        return raised;
    }
}
