using Basics;

namespace Catalogue;

/// <summary>Gains that are larger in higher leagues. Each value is the name of the percentage in the league's item.</summary>
public static class LeagueBonus
{
    public const string Finds = "bp_ab", Boat = "bp_ds", Packs = "bp_iap", Gifts = "bp_mg", Tasks = "bp_dt";
}

public sealed partial class Items
{
    /// <summary>Returns the gains, increased by the percentage for the league.</summary>
    /// <param name="gains">Amounts by their short names.</param>
    /// <param name="what">One of <see cref="LeagueBonus"/>.</param>
    /// <param name="league">The player's league; 0 before the first one.</param>
    public Json? ApplyLeagueBonus(Json? gains, string what, long league)
    {
        const int Whole = 100;
        long percent = GetGroupItem("TOURNAMENT_LEAGUES", $"{Math.Max(1, league)}")?.Section("C").Long(what) ?? 0;
        if (gains is null || percent == 0) return gains;
        var raised = gains.Copy();
        foreach (string key in gains.Keys) raised[key] = Util.GetLong(gains, [key]) * (Whole + percent) / Whole;
        return raised;
    }
}
