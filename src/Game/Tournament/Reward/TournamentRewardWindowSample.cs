namespace Game;

sealed class TournamentRewardWindowSample : Sample<TournamentRewardWindowCtrl>
{
    public override void Open(UIController hub) =>
        Pages.Open(Templates.TournamentRewardWindow, "", static window => window.Show(TournamentProfilePanelSample.Trophy, 2, 20_520, 45));

    protected override void Fill(TournamentRewardWindowCtrl made, bool isLong)
    {
        if (isLong) made.Show(null, 12_345, 987_654_321, 1_000);
        else made.Show(null, 57, 912, 5);
    }
}
