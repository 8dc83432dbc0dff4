/*
 * Sample data for the rankings window: Open shows the real leaderboard sorted by wins, while Fill
 * supplies forty invented rows.
 */
namespace Game;

sealed class RankingsWindowSample : Sample<RankingsWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowLeaderboardWindow("wins");

    protected override void Fill(RankingsWindowCtrl made, bool isLong)
    {
        made.SetTitle("RANKINGS");
        made.Open(new() { sortBy = "wins" }, static _ => { });
        made.Show([.. Enumerable.Range(0, 40).Select(Make)], new(User.instance, 143, 161), animate: false);

        // In the short variant, row 0 gets rank 1 and 14,812, and row 39 gets rank 40 and 4,633,
        // so scores fall as ranks rise.
        Ranked Make(int i) =>
            new(isLong ? SamplePlayer.Create(true) : SamplePlayer.Neighbour(i % 10 + 1, 62 - i),
                i + 1, (isLong ? 98_765_432 : 14_812) - 261 * i);
    }
}

sealed class RaidRankingSample : Sample
{
    public override void Open(UIController hub) => hub.ShowAttackMapLeaderboard("am");
}
