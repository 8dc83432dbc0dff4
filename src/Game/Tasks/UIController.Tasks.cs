namespace Game;

public sealed partial class UIController
{
    /// <summary>The quest book.</summary>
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

    /// <summary>Not over anything that the player does: it waits for its turn.</summary>
    /// <param name="goal">That he has just reached. A reputation is handed over like a medal.</param>
    public void ShowAchievementCollectWindow(Quest goal) => Show<WindowOverlayManager>(
        goal.Kind == QuestKind.Reputation ? Templates.AchievementCollectWindowRep : Templates.AchievementCollectWindow,
        new AchievementCollectWindowOptions
        {
            windowId = "AchievementCollectWindow", closableOnExitButton = true,
            closeOnMaskClick = true, music = "beats_achievement", goal = goal,
        });
}
