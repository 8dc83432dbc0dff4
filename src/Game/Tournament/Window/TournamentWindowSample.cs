/*
 * Fills the tournament window and its introduction page with made-up content, or opens the real
 * window on a chosen page. Fill sets the parts directly instead of calling SetOptions, which would
 * read the current tournament. Open takes the player's route, so without a current tournament it
 * only shows an error.
 */
namespace Game;

sealed class TournamentWindowSample : Sample<TournamentWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowTournamentWindow();

    protected override void Fill(TournamentWindowCtrl made, bool isLong)
    {
        made.SetTitle("TOURNAMENT");
        made.Head.Show(TournamentProfilePanelSample.Make(isLong));
        made.Tabs.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.StageTab,
            buttons =
            [
                Tab("MATCH", "icon_attack_button"), Tab("EVENTS", "gg_icon_global"),
                Tab("REWARDS", "gift", "1"), Tab("CHAT", "icon_chat"), Tab("LEADERBOARD", "icon_trophy"),
            ],
        });
        // The tabs above carry no widget of their own, so the leaderboard is put into their
        // content area by hand.
        var ranks = Templates.TournamentLeaderboard.Create(made.Tabs.ContentGroup);
        ranks.Show(TournamentHallOfFameWindowSample.MakeWinners(11, isLong, 10), TournamentHallOfFameWindowSample.Me);

        // Only LEADERBOARD has this icon, so the selected tab matches the list created above.
        static TabsWidgetTabOptions Tab(string text, string icon, string? badge = null) =>
            new() { text = text, iconSprite = icon, selected = icon == "icon_trophy", badgeText = badge };
    }
}

sealed class TournamentEventsSample : Sample
{
    public override void Open(UIController hub) => hub.ShowTournamentWindow("events");
}

sealed class TournamentRanksSample : Sample
{
    public override void Open(UIController hub) => hub.ShowTournamentWindow("leaderboard");
}

sealed class TournamentIntroSample : Sample<TournamentIntroCtrl>
{
    /// <summary>
    /// Long text includes a line break, short text is one word.
    /// </summary>
    protected override void Fill(TournamentIntroCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 920);
        made.Info.Text = isLong ? "Everybody fights everybody, for three days.\nWhoever has the most points in the end gets the most." : "Fight!";
    }
}
