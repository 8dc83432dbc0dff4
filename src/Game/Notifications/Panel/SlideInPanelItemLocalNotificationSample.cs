/*
 * Previews a notification about a finished building, either through the news queue or by filling
 * the content directly.
 */
using Catalogue;

namespace Game;

sealed class SlideInPanelItemLocalNotificationSample : Sample<SlideInPanelItemLocalNotificationCtrl>
{
    /// <summary>
    /// Builds new options on each access. The iid falls back to 0 if the catalogue lacks the shop,
    /// and the icon is only used if the item has no picture.
    /// </summary>
    static SlideInPanelItemLocalNotificationOptions Upgrade => new()
    {
        notificationData = new()
        {
            ["title"] = "Upgrade Complete!",
            ["message"] = "Your Taco Shop is LEVEL 3 now. Open the doors!",
            ["extraData"] = new Json { ["iid"] = Items.instance.GetItemByName("TACO_SHOP_L3")?.itemIdOrg ?? 0, ["icon"] = "icon_cash" },
        },
    };

    public override void Open(UIController hub) =>
        hub.ShowSlideInPanel(new() { prefab = Templates.SlideInPanelItemLocalNotification, options = Upgrade });

    protected override void Fill(SlideInPanelItemLocalNotificationCtrl made, bool isLong) => SlideInPanelItemSample.Show(made, Upgrade);
}
