namespace Game;

sealed class TournamentWindowSample : Sample<TournamentWindowCtrl>
{
    public override void Open(UIController hub) => OpenPage(TournamentWindowCtrl.Match);

    public static void OpenPage(int page) => Pages.Open(Templates.TournamentWindow, "TOURNAMENT", window =>
    {
        window.MatchOpened += MatchPageSample.Play;
        window.PageOpened += opened =>
        {
            if (opened != TournamentWindowCtrl.Ranks) Templates.EmptyLine.Create(window.Tabs.ContentGroup).Message = "Nothing yet.";
            else window.ShowRanks(TournamentHallOfFameWindowSample.MakeWinners(11, isLong: false, 10), TournamentHallOfFameWindowSample.Me);
        };
        window.Show(TournamentProfilePanelSample.Make(isLong: false), rewards: 1, page);
    });

    protected override void Fill(TournamentWindowCtrl made, bool isLong)
    {
        made.SetTitle("TOURNAMENT");
        made.Show(TournamentProfilePanelSample.Make(isLong), rewards: 1, TournamentWindowCtrl.Ranks);
        made.ShowRanks(TournamentHallOfFameWindowSample.MakeWinners(11, isLong, 4), TournamentHallOfFameWindowSample.Me);
    }
}

sealed class TournamentRanksSample : Sample
{
    public override void Open(UIController hub) => TournamentWindowSample.OpenPage(TournamentWindowCtrl.Ranks);
}
