/*
 * Supplies example data for the pyramid and the benefits window. Both samples share Make, which
 * takes names, emblems and bonuses from the item catalogue and invents player counts, pool and
 * clock. Open goes through UIController with the short data, while Fill calls Show directly
 * without animation.
 */
using Catalogue;

namespace Game;

sealed class TournamentInfoWindowSample : Sample<TournamentInfoWindowCtrl>
{
    public override void Open(UIController hub) => UIController.ShowLeagues(Make(isLong: false));

    protected override void Fill(TournamentInfoWindowCtrl made, bool isLong) => made.Show(Make(isLong), animate: false);

    public static LeaguesWindowOptions Make(bool isLong)
    {
        long[] players = [12, 28, 46, 71, 104, 139];
        // Highest number first, because both windows expect that order.
        var known = Items.instance.GetGroup("TOURNAMENT_LEAGUES")?.items
            .OrderByDescending(static item => Util.GetInt(new() { ["n"] = item.name }, ["n"])).ToList() ?? [];
        List<League> leagues = [];
        for (int i = 0; i < players.Length; i++)
        {
            // With fewer than six known leagues, the remaining entries get the fallback name.
            var item = i < known.Count ? known[i] : null;
            // Integer division: 71 players give 71 / 30 + 1 = 3 divisions. Index 3 is the player's
            // own league.
            leagues.Add(new(item?.locale.name ?? "Boardwalk League", Items.instance.Media.Of(item?.data["C"], "th_l"),
                players[i] * (isLong ? 10 : 1), players[i] / 30 + 1, i == 3,
                [.. League.BonusKinds.Select(kind => Util.GetLong(item?.data, ["C", kind.Key]))]));
        }
        return new() { leagues = leagues, pool = () => isLong ? 987_654_321 : 182_400,
            clock = () => ($"Tournament Ends In\n2d 4h{(isLong ? "\n(HEAT MODE - 2x Points)" : "")}", isLong) };
    }
}

sealed class TournamentBenefitsWindowSample : Sample<TournamentBenefitsWindowCtrl>
{
    public override void Open(UIController hub) => UIController.ShowBenefits(TournamentInfoWindowSample.Make(isLong: false));

    protected override void Fill(TournamentBenefitsWindowCtrl made, bool isLong) =>
        made.Show(TournamentInfoWindowSample.Make(isLong).leagues, animate: false);
}
