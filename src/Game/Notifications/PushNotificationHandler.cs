namespace Game;

/// <summary>Shows messages that the server sends on its own. On a computer, they only arrive while the game is running.</summary>
public static class PushNotificationHandler
{
    /// <param name="ignoreProfanityFilter">True if the text was not written by a player.</param>
    public static void ShowSlideInPushMessage(string message, bool ignoreProfanityFilter)
    {
        if (!TutorialManager.instance.tutorialActive) Show(Templates.SlideInPanelItemPushMessage, null, message, ignoreProfanityFilter);
    }

    /// <param name="name">Name of the task that the player has just completed.</param>
    public static void ShowDailyTaskReady(string name) =>
        Show(Templates.SlideInPanelItemDailyTask, "Daily Task", $"<b>{name}</b> is ready to collect", ignoreProfanityFilter: true);

    static void Show(Template<SlideInPanelItemCtrl> prefab, string? title, string message, bool ignoreProfanityFilter) =>
        UIController.instance?.ShowSlideInPanel(new()
    {
        prefab = prefab,
        options = new SlideInPanelItemPushMessageOptions { title = title, message = message,
            ignoreProfanityFilter = ignoreProfanityFilter, notificationCount = User.instance.atomic.notificationCount },
    });
}
