/*
 * Fills the leaderboard and its prize panel with example values, so that both can be viewed
 * without tournament options.
 */
namespace Game;

sealed class TournamentLeaderboardSample : Sample<TournamentLeaderboardCtrl>
{
    protected override void Fill(TournamentLeaderboardCtrl made, bool isLong)
    {
        if (made.Up<ClosableWindowCtrl>() is not null) return; // windows fill their lists themselves
        SetStandaloneWidth(made, 920);
        made.Node.Height = 360;
        made.Heading = "Expected Prize";
        made.Show(TournamentHallOfFameWindowSample.MakeWinners(11, isLong, 10), TournamentHallOfFameWindowSample.Me);
    }
}

sealed class TournamentLeaderboardInfoSample : Sample<TournamentLeaderboardInfoCtrl>
{
    protected override void Fill(TournamentLeaderboardInfoCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 920);
        // Show only builds the tiles. The title is otherwise switched by ShowPresent, which needs
        // SetOptions first.
        made.WinnerTitle.Active = false;
        // With isLong, third place becomes 100% and 1000 diamonds.
        made.Show([(15, 60), (10, 45), (isLong ? 100 : 8, isLong ? 1_000 : 35)]);
    }
}
