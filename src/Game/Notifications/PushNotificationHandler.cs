namespace Game;

/// <summary>Messages that the server sends unasked. A computer gets them only while the game runs.</summary>
public static class PushNotificationHandler
{
    /// <param name="ignoreProfanityFilter">Nobody has written it.</param>
    public static void ShowSlideInPushMessage(string message, bool ignoreProfanityFilter)
    {
        if (!TutorialManager.instance.tutorialActive) Show(Templates.SlideInPanelItemPushMessage, null, message, ignoreProfanityFilter);
    }

    /// <param name="name">Of a task that has just been done.</param>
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
