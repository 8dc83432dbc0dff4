/*
 * Connects events of the user to the panels that announce them. UserNews subscribes in its
 * constructor, and its handlers pass the data on to UIController or PushNotificationHandler.
 * UserSlideIns builds the options for levels and points, which decide how long such news may wait.
 */
using Catalogue;

namespace Game;

/// <summary>Tells the player about events in the server's responses, such as a new level or a completed task.</summary>
public sealed class UserNews : Service<UserNews>
{
    /// <summary>
    /// Nothing here unsubscribes, so a second instance would announce each event twice.
    /// </summary>
    public UserNews()
    {
        var user = User.instance;
        user.OnLevelUp += User.ShowSlideInPanelLevelUp;
        user.OnTaskDone += ShowTask;
        user.OnMaintenance += static () => UIController.instance?.ShowSideInPanelMaintenance();
        user.OnMultiLogin += static () => UIController.instance?.ShowMultiLoginAlert();
    }

    static void ShowTask(Items.ItemConf task, int count)
    {
        PushNotificationHandler.ShowDailyTaskReady(task.locale.name);
        Analytics.instance.TrackCustom("daily_task_completed", new() { ["daily_task_name"] = task.locale.name },
            new() { ["daily_task_ml"] = Items.GetDailyTaskTarget(task), ["completed_count"] = count });
    }
}

public static class UserSlideIns
{
    extension(User)
    {
        // Must not expire, because the content of the panel starts the routine that shows the
        // reward. Being awaited, it keeps IsShowingNews true from the call on, even during the
        // delay of one second.
        public static void ShowSlideInPanelLevelUp(Json levelUpInfo) => UIController.instance?.ShowSlideInPanel(new()
        {
            showDelay = 1,
            neverExpires = true,
            isAwaited = true,
            prefab = Templates.SlideInPanelItemLevelUp,
            options = new SlideInPanelItemLevelUpOptions { levelUpInfo = levelUpInfo },
        });

        // Can expire: the 20 seconds of NewsTimeout start after the delay, so it is dropped about
        // 30 seconds after the call if it still cannot appear.
        public static void ShowSlideInWindowXpGained(long xpDelta) =>
            UIController.instance?.ShowSlideInPanel(new() { showDelay = 10, prefab = Templates.SlideInPanelItemXpGain,
                options = new SlideInPanelItemXpGainOptions { xpDelta = xpDelta } });
    }
}
