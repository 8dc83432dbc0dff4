/*
 * Keeps the HUD's tournament button in step with the current tournament. FollowTournament runs
 * once from OnCreate, ties ShowTournament to both tournament events and the timer tick, then draws
 * the button at once. ShowTournament keeps no state of its own, so any of these triggers may call
 * it in any order.
 */
using Catalogue;

namespace Game;

public sealed partial class PlayModeOverlayWindowCtrl
{
    void FollowTournament()
    {
        TournamentButton.Node.Click += static () => UIController.instance?.ShowTournamentWindow();
        TournamentManager.instance.OnTournamentStateUpdate += _ => ShowTournament();
        TournamentManager.instance.OnTournamentStatusUpdate += _ => ShowTournament();
        if (Main.instance is { } main) main.OnTimerTick += ShowTournament;
        ShowTournament();
        After(1, TournamentManager.instance.CheckTournamentRewards); // the tournament may have ended while the player was away from home
    }

    /// <summary>Updates the tournament button. Its colour depends on the state of the tournament.</summary>
    void ShowTournament()
    {
        TournamentButton.Node.Active = !TutorialManager.instance.tutorialActive;
        var tournament = TournamentManager.instance.currentTournament;
        bool isHot = tournament?.IsHeatMode() == true;
        TournamentButton.Text = tournament is null ? "COMING SOON..." : tournament.Describe() + (isHot ? "\n[HEAT MODE]" : "");
        (TournamentButton.IsHot, TournamentButton.IsRunning) = (isHot, tournament?.status == CupField.Active);
        // The plain Active arm would also match in heat mode, so the hot arm must come first. No
        // tournament and an empty status share the third pair.
        TournamentButton.Plate = tournament?.status switch
        {
            CupField.Active when isHot => (Hue.Coral, Hue.Crimson),
            CupField.Active => (Hue.Lime, Hue.Leaf),
            null or "" => (Hue.Sky, Hue.Sea),
            _ => (Hue.Ash, Hue.Slate),
        };
    }
}
