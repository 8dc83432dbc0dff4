/*
 * Opens the daily-task news by the same call as UserNews.
 */
namespace Game;

sealed class SlideInPanelItemDailyTaskSample : Sample
{
    public override void Open(UIController hub) => PushNotificationHandler.ShowDailyTaskReady("Collect from ten businesses");
}
