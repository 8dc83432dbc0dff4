/*
 * Raises slide-ins and reward windows with made-up content, one action per template name. Open
 * turns to this table only for names that All does not hold, and calls the action it finds with
 * the current UIController. Some actions go through that hub, while others call a static handler
 * or the overlay manager and ignore the argument.
 */
using Catalogue;

namespace Game;

/// <summary>News and rewards, as they come while one plays.</summary>
public static partial class Openings
{
    /// <summary>
    /// Keys must match exactly, including case, and contain no dot, because Open cuts a name down
    /// to what follows its last dot. Templates and items are read when an action runs, not when the
    /// table is built.
    /// </summary>
    static readonly Dictionary<string, Action<UIController>> News = new()
    {
        ["SlideInPanelItemLevelUp"] = static _ => User.ShowSlideInPanelLevelUp(new() { ["l"] = 5 }),
        ["SlideInPanelItemXpGain"] = static hub => hub.ShowSlideInPanel(new() { prefab = Templates.SlideInPanelItemXpGain, options = new SlideInPanelItemXpGainOptions { xpDelta = 1250 } }),
        ["SlideInPanelItemPushMessage"] = static _ => PushNotificationHandler.ShowSlideInPushMessage("<b>Vera</b> has raided your hood and taken $12,500. The cheek! 😡", ignoreProfanityFilter: true),
        ["SlideInPanelItemDailyTask"] = static _ => PushNotificationHandler.ShowDailyTaskReady("Collect from ten businesses"),
        ["SlideInPanelItemMaintenance"] = static hub => hub.ShowSideInPanelMaintenance(),
        ["SlideInPanelItemLocalNotification"] = static hub => hub.ShowSlideInPanel(new()
        {
            prefab = Templates.SlideInPanelItemLocalNotification,
            options = new SlideInPanelItemLocalNotificationOptions { notificationData = MadeUpNotice },
        }),
        ["SlideInWindow"] = static _ => SceneOverlayManager.instance?.ShowWindow(Templates.SlideInWindow, new SlideInWindowOptions
        {
            closeOnInit = true,
            noQueue = true,
            hasMask = false,
            widgets = [.. Enumerable.Range(0, 3).Select(static _ => new ClosableWindowOptionsWidget { prefab = Templates.SettingsGraphicsWidget, options = new SettingsWidgetGraphicsOptions() })],
        }),
        ["StatsCollectWindow"] = static hub => hub.ShowStatsCollectWindowWithItemThumb(
            "<size=25>Level 5</size>\nLevel Up Reward", new() { ["sc"] = 3, ["c"] = 1200, ["s"] = 30 }, Items.instance.GetGroupItem("IMAGE_ASSETS", "LEVEL_UP_ICON")),
    };

    /// <summary>
    /// Built anew on each read, so the item is looked up at that moment. If TACO_SHOP_L3 is not
    /// found, iid becomes 0 and the notice still appears.
    /// </summary>
    internal static Json MadeUpNotice => new()
    {
        ["title"] = "Upgrade Complete!",
        ["message"] = "Your Taco Shop is LEVEL 3 now. Open the doors!",
        ["extraData"] = new Json { ["iid"] = Items.instance.GetItemByName("TACO_SHOP_L3")?.itemIdOrg ?? 0, ["icon"] = "icon_cash" },
    };
}
