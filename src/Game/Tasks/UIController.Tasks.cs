namespace Game;

public sealed partial class UIController
{
    /// <summary>Opens the quest book.</summary>
    /// <param name="defaultTab">The page that is open first: "task", "achievements" or "reps".</param>
    public void UserTaskInfoPopupWindow(string defaultTab = "task")
    {
        MetroOverlayManager.instance?.CloseActiveWindow();
        Show<WindowOverlayManager>(Templates.QuestWindow, new QuestWindowOptions
        {
            windowId = "QuestBook", title = "QUEST BOOK", noQueue = true, closableOnExitButton = true,
            closeOnMaskClick = true, page = QuestWindowCtrl.PageOf(defaultTab),
        });
    }

    /// <summary>Lets the player claim the reward for a goal. The window waits until other windows have closed.</summary>
    /// <param name="goal">The goal that the player has just reached.</param>
    public void ShowAchievementCollectWindow(Quest goal) => Show<WindowOverlayManager>(
        goal.Kind == QuestKind.Reputation ? Templates.AchievementCollectWindowRep : Templates.AchievementCollectWindow,
        new AchievementCollectWindowOptions
        {
            windowId = "AchievementCollectWindow", closableOnExitButton = true,
            closeOnMaskClick = true, openSound = "window_success", music = "beats_achievement", goal = goal,
        });
}
