/*
 * Fills the HUD with fixed example values. Open does so in the running HUD, while Fill works on
 * the instance it is given and first puts a sample player in the top bar. Both end in ShowAll,
 * which activates elements but hides none.
 */
namespace Game;

sealed class PlayModeOverlayWindowSample : Sample<PlayModeOverlayWindowCtrl>
{
    /// <summary>Shows all buttons and offers in the real HUD.</summary>
    public override void Open(UIController hub)
    {
        hub.ShowPlayModeOverlayWindow(); // has no effect if the HUD is already open
        if (PlayModeOverlayWindowCtrl.instance is { } display) ShowAll(display, isLong: false);
    }

    protected override void Fill(PlayModeOverlayWindowCtrl made, bool isLong)
    {
        made.TopBar.Show(SamplePlayer.Create(isLong), animate: false);
        ShowAll(made, isLong);
    }

    static void ShowAll(PlayModeOverlayWindowCtrl made, bool isLong)
    {
        foreach (var (button, count) in ((TileCtrl, int)[])[(made.UserTaskButton, 2), (made.AttackLogsButton, 3),
            (made.NotificationButton, 5), (made.WorldChatButton, 0),
            (made.MissionsButton, 6), (made.MercsButton, 0), (made.RecruitButton, 1)])
        {
            button.Node.Active = true;
            button.Count = isLong ? 1_000 : count;
        }
        foreach (var (offer, left) in ((OfferFlagCtrl, long)[])[(made.TournamentButton, 187_400),
            (made.SaleContainer, 67_300), (made.LimitedOfferContainer, 11_520)])
        {
            offer.Node.Active = true;
            // The long case is 29 days (29 × 86,400 seconds). In the running HUD, the next
            // ShowTournament call replaces the tournament button's text.
            offer.Text = Texts.Time(isLong ? 2_505_600 : left);
        }
        made.BuyMoreBuilderButton.Active = made.ShowAddLoginButton.Node.Active = made.ShowRatingButton.Node.Active = true;
    }
}
