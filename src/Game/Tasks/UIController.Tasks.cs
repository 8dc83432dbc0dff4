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
            windowId = "QuestBook", title = "QUEST BOOK", noQueue = true, closableOnExitButton = true, closeOnMaskClick = true, page = QuestWindowCtrl.PageOf(defaultTab),
        });
    }
}
