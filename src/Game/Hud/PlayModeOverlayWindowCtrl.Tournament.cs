namespace Game;

public sealed partial class PlayModeOverlayWindowCtrl
{
    void FollowTournament()
    {
        TournamentButton.Node.Click += static () => UIController.instance?.ShowTournamentWindow();
        TournamentManager.instance.OnTournamentStateUpdate += _ => ShowTournament();
        if (Main.instance is { } main) main.OnTimerTick += ShowTournament;
        ShowTournament();
        After(1, TournamentManager.instance.CheckTournamentRewards); // it may have ended while he was away from home
    }

    void ShowTournament()
    {
        var tournament = TutorialManager.instance.tutorialActive ? null : TournamentManager.instance.currentTournament;
        TournamentButton.Node.Active = tournament is not null;
        if (tournament is null) return;
        (TournamentButton.Text, TournamentButton.IsHot) = (tournament.Describe(), tournament.IsHeatMode());
    }
}
