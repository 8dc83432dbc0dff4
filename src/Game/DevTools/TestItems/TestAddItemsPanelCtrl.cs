/*
 * Fills its list once on creation with the catalogue group TEST_ITEMS, one TestAddItemsPanelItem
 * per item, whose controller handles the click.
 */
using Catalogue;

namespace Game;

/// <summary>List of test items that players cannot buy.</summary>
public sealed class TestAddItemsPanelCtrl : WidgetItemCtrl
{
    [Part] public DataListCtrl List;

    protected override void OnCreate()
    {
        // Without such a group the list stays empty.
        IReadOnlyList<Items.ItemConf> items = [.. Items.instance.GetGroup("TEST_ITEMS")?.AllItems() ?? []];
        List.RenderItems(new() { itemsList = items, componentPrefab = Templates.TestAddItemsPanelItem, deffered = true });
    }
}
