/*
 * Previews a small tab bar with a selected tab that has content, one with a badge, one with an
 * icon and one that can't be clicked.
 */
namespace Game;

sealed class SubTabsWidgetSample : Sample<TabsWidgetCtrl>
{
    protected override void Fill(TabsWidgetCtrl made, bool isLong)
    {
        // Gives a size only if the height is still NaN, so that a height that is already set is
        // kept along with its width.
        if (float.IsNaN(made.Node.Height)) (made.Node.Width, made.Node.Height) = (520, 240);
        made.SetOptions(new TabsWidgetOptions
        {
            buttonPrefab = Templates.SubTabsWidgetTab_Small,
            buttons =
            [
                new TabsWidgetTabOptions { text = "BUSINESS", selected = true,
                    widgets = [new() { prefab = Templates.PlayerRow }, new() { prefab = Templates.PlayerRow }] },
                new TabsWidgetTabOptions { text = isLong ? "THE WHOLE CREW" : "CREW", badgeText = isLong ? "99+" : "3" },
                new TabsWidgetTabOptions { text = "DEFENCE", iconSprite = "shield-fill" },
                new TabsWidgetTabOptions { text = isLong ? "ALL DECORATIONS" : "DECOR", interactable = false },
            ],
        });
        // Has to come after SetOptions, which selects BUSINESS and creates its two rows at once.
        // The list holds the widgets of the selected tab only.
        foreach (var widget in made.tabContentInstances) Fill(widget.Node, isLong);
    }
}
