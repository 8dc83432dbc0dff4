namespace Game;

/// <summary>Meets newcomers, and shows them round.</summary>
public sealed partial class TutorialManager : Service<TutorialManager>
{
    /// <summary>The step from which on the player knows his way.</summary>
    public const int Over = 999;

    /// <summary>The player is being talked to: panels and popups wait.</summary>
    public bool tutorialActive { get; private set; }

    /// <summary>The player is shown how a mission goes. There are none yet.</summary>
    public bool IsMissionTutorialActive() => false;

    /// <summary>The hood is there. What the player has not told yet is asked again at each start.</summary>
    public void Init()
    {
        tutorialActive = true;
        if (User.instance.HasName()) AskRace();
        else UIController.instance?.ShowPlayerNameWindow(AskRace);
    }

    void AskRace()
    {
        if (User.instance.info.race != "") CheckTutorialStatus();
        else UIController.instance?.ShowPlayerRaceWindow(CheckTutorialStatus);
    }

    void CheckTutorialStatus()
    {
        tutorialActive = false;
        UIController.instance?.ShowWelcomeBackWindow();
        if (NeedsLab) Main.instance?.Run(SuggestLab());
    }
}
