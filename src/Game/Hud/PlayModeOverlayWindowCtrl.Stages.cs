using Catalogue;

namespace Game;

/// <summary>A newcomer gets the display piece by piece, each when he is shown what it is for.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>Noted on this device once the player has had the whole display.</summary>
    const string HasAll = "_hud_all";

    readonly HashSet<Box> _kept = [];

    /// <summary>Those of a later stage wait. What has come once stays, also when the guide comes back for what was too dear before.</summary>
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
            if (hasAll || from != TutorialStage.None && stage >= from) Give(button);
            else if (button.Active && _kept.Add(button)) button.Active = false;
        }
    }

    /// <summary>All of the display is his, also where the guide has left him in a city.</summary>
    public static void OnEndTutorial()
    {
        LocalStore.instance.SetUserData(HasAll, "1");
        if (instance is not { } display) return;
        foreach (var button in display._kept.ToArray()) display.Give(button);
        display.CountTasksSoon();
        display.ShowPopups();
    }

    void Give(Box button)
    {
        if (!_kept.Remove(button)) return;
        button.Active = true;
        button.Tween(0, 1, 0.35f, size => button.Scale = new(size, size, 1), Ease.BackOut).InRealTime();
    }
}
