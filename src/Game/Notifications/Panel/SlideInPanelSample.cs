/*
 * Previews the whole panel by setting its options directly, without the queue in UIController.
 */
namespace Game;

sealed class SlideInPanelSample : Sample<SlideInPanelCtrl>
{
    /// <summary>
    /// Announce does not run here, so hasMask must be cleared by hand.
    /// </summary>
    protected override void Fill(SlideInPanelCtrl made, bool isLong) => made.SetOptions(new SlideInPanelOptions
    {
        hasMask = false,
        prefab = Templates.SlideInPanelItemPushMessage,
        options = new SlideInPanelItemPushMessageOptions
        {
            message = isLong ? SlideInPanelItemSample.LongMessage : "Vera is online.", notificationCount = isLong ? 1_234 : 0
        },
    });
}
