namespace Game;

/// <summary>Shows messages that the server sends on its own. On a computer, they only arrive while the game is running.</summary>
public static class PushNotificationHandler
{
    /// <summary>Id of the news about a completed task, followed by its name.</summary>
    const string TaskReady = "DailyTask:";

    /// <param name="ignoreProfanityFilter">True if the text was not written by a player.</param>
    public static void ShowSlideInPushMessage(string message, bool ignoreProfanityFilter)
    {
        if (!TutorialManager.instance.tutorialActive) Show(Templates.SlideInPanelItemPushMessage, null, message, ignoreProfanityFilter);
    }

    /// <summary>Tells the player about a completed task. If a fight or job has completed it, its result would cover the news.</summary>
    /// <param name="name">Name of the task that the player has just completed.</param>
    public static void ShowDailyTaskReady(string name) =>
        Show(Templates.SlideInPanelItemDailyTask, "Daily Task", $"<b>{name}</b> is ready to collect", ignoreProfanityFilter: true,
            id: TaskReady + name, waitsForHome: SceneController.instance?.sceneMode != SceneModes.Play);

    /// <summary>Called when the player has collected the reward of a task.</summary>
    public static void WithdrawDailyTaskReady(string name) => UIController.instance?.WithdrawNews(TaskReady + name);

    static void Show(
        Template<SlideInPanelItemCtrl> prefab, string? title, string message, bool ignoreProfanityFilter,
        string? id = null, bool waitsForHome = false) => UIController.instance?.ShowSlideInPanel(new()
    {
        windowId = id,
        waitsForHome = waitsForHome,
        prefab = prefab,
        options = new SlideInPanelItemPushMessageOptions { title = title, message = message,
            ignoreProfanityFilter = ignoreProfanityFilter, notificationCount = User.instance.atomic.notificationCount },
    });
}
