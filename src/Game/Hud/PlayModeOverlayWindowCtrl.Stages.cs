using Catalogue;

namespace Game;

/// <summary>During the tutorial, the HUD's buttons appear one by one, each when the tutorial explains it.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Storage key, set on this device once the player has had the complete HUD.</summary>
    const string HasAll = "_hud_all";

    readonly HashSet<Box> _hiddenButtons = [];

    /// <summary>
    /// Hides the buttons that are explained at later stages of the tutorial. Once the player has had the complete HUD,
    /// all buttons stay, even if the tutorial continues later with a stage that the player could not afford before.
    /// </summary>
    public void ShowFor(TutorialStage stage)
    {
        bool hasAll = LocalStore.instance.GetUserData(HasAll, "") == "1";
        foreach (var (button, from) in new (Box Button, TutorialStage From)[]
        {
            (AttackButton.Node, TutorialStage.BossFight), (BuildButton.Node, TutorialStage.ProductLab),
            (MissionsButton.Node, TutorialStage.Jobs),
            (EditBaseButton.Node, TutorialStage.None), (MercsButton.Node, TutorialStage.None),
            (RecruitButton.Node, TutorialStage.None), (UserTaskButton.Node, TutorialStage.None),
            (AttackLogsButton.Node, TutorialStage.None), (NotificationButton.Node, TutorialStage.None),
            (WorldChatButton.Node, TutorialStage.None), (BuyMoreBuilderButton, TutorialStage.None),
            (TopBar.Player, TutorialStage.None), (ShieldPanel.Node, TutorialStage.None),
        })
        {
            if (hasAll || from != TutorialStage.None && stage >= from) ShowButton(button);
            else if (button.Active && _hiddenButtons.Add(button)) button.Active = false;
        }
    }

    /// <summary>Shows the complete HUD from now on, even if the tutorial ends in a city, where this HUD does not exist.</summary>
    public static void OnEndTutorial()
    {
        LocalStore.instance.SetUserData(HasAll, "1");
        if (instance is not { } display) return;
        foreach (var button in display._hiddenButtons.ToArray()) display.ShowButton(button);
        display.CountTasksSoon();
        display.ShowPopups();
    }

    void ShowButton(Box button)
    {
        if (!_hiddenButtons.Remove(button)) return;
        button.Active = true;
        button.Tween(0, 1, 0.35f, size => button.Scale = new(size, size, 1), Ease.BackOut).InRealTime();
    }
}
