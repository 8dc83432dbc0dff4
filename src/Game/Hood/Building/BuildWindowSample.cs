/*
 * Samples fill the card and the tab through their internal Show overloads with fixed texts, so no
 * BuildOffer is needed.
 */
namespace Game;

sealed class BuildWindowSample : Sample
{
    public override void Open(UIController hub) => hub.ShowBuildWindow();
}

sealed class BuildWindowBottomWidgetItemSample : Sample<BuildWindowBottomWidgetItemCtrl>
{
    protected override void Fill(BuildWindowBottomWidgetItemCtrl made, bool isLong)
    {
        if (isLong) made.Show("Second National Bank", "19/20", isFull: false, "MANSION 10");
        else made.Show("Casino", "0/1", isFull: false, null);
        // The long card has a missing requirement, which hides PriceRow, so only the short one
        // displays its price.
        made.ShowPrice(Currency.Cash, isLong ? 12_912_000 : 700_000);
        made.New.Active = !isLong;
    }
}

sealed class BuildWindowBottomWidgetTabItemSample : Sample<BuildWindowBottomWidgetTabItemCtrl>
{
    protected override void Fill(BuildWindowBottomWidgetTabItemCtrl made, bool isLong)
    {
        made.Show(isLong ? "Crew & Attack" : "Defense", isLong ? 99 : 4);
        // Must follow Show, which ends with ShowSelected(false) and would undo the selection.
        made.ShowSelected(isLong);
    }
}
