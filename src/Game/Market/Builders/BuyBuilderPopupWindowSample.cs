/*
 * Previews the builder window with invented offers: the long variant has a long name, a price of
 * nine digits and 98 builders, shown as 98 and 99, the short one 3 and 4.
 */
namespace Game;

sealed class BuyBuilderPopupWindowSample : Sample<BuyBuilderPopupWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowBuyBuilderWindow();

    protected override void Fill(BuyBuilderPopupWindowCtrl made, bool isLong) => made.Show(isLong
        ? new("HIRE MAXIMILIAN THE UNFORGETTABLE",
            "Carl knows where everything is buried. He poured it. Adds a builder for good, and another shovel.",
            "builder", "HIRE", default, new(123_456_789, 0, 12_345, 0))
        : new("HIRE HAMMER HANK", "Hank brings his own hammer and somebody else's ladder.",
            "builder", "HIRE", default, new(60_000, 0, 0, 0)), isLong ? 98 : 3);
}
