/*
 * Fills the tab bar with three example tabs, the first one selected; the long variant has a longer
 * last label and a wider badge. The tabs have no widgets, so the content area stays empty.
 */
namespace Game;

sealed class StageTabsSample : Sample<StageTabsCtrl>
{
    public static TabsWidgetOptions Make(bool isLong) => new()
    {
        buttonPrefab = Templates.StageTab,
        buttons =
        [
            new TabsWidgetTabOptions { text = "DIAMONDS", iconSprite = "gem", selected = true },
            new TabsWidgetTabOptions { text = "DEALS", iconSprite = "cash" },
            new TabsWidgetTabOptions { text = isLong ? "ALL OFFERS" : "OFFERS", iconSprite = "gift", badgeText = isLong ? "99+" : "3" },
        ],
    };

    protected override void Fill(StageTabsCtrl made, bool isLong)
    {
        if (made.Up<ClosableWindowCtrl>() is null) made.SetOptions(Make(isLong)); // otherwise, the window creates its own tabs
    }
}
