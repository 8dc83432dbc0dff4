/*
 * Previews a push message with and without a title, as the handler passes none.
 */
namespace Game;

sealed class SlideInPanelItemPushMessageSample : Sample<SlideInPanelItemPushMessageCtrl>
{
    /// <summary>
    /// Shows nothing while the tutorial is active, because the handler checks that first.
    /// </summary>
    public override void Open(UIController hub) =>
        PushNotificationHandler.ShowSlideInPushMessage("<b>Vera</b> has raided your hood and taken $12,500. The cheek! 😡",
            ignoreProfanityFilter: true);

    /// <summary>
    /// Ignoring the filter also skips the escaping of markup, so the bold tag in the short text
    /// takes effect.
    /// </summary>
    protected override void Fill(SlideInPanelItemPushMessageCtrl made, bool isLong) =>
        SlideInPanelItemSample.Show(made, new SlideInPanelItemPushMessageOptions
    {
        title = "Daily Task",
        message = isLong ? SlideInPanelItemSample.LongMessage : "<b>Collect</b> is ready to collect",
        notificationCount = isLong ? 120 : 3,
        ignoreProfanityFilter = true,
    });
}
