/*
 * Previews the market window: the samples open it with no tab named, on "deals" or on "offers",
 * and Fill supplies tabs made by StageTabsSample.
 */
namespace Game;

sealed class MarketWindowSample : Sample<MarketWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowMarketWindow();

    protected override void Fill(MarketWindowCtrl made, bool isLong)
    {
        made.SetTitle("GET CHIPS");
        made.TabsWidget!.SetOptions(StageTabsSample.Make(isLong));
    }
}

sealed class MarketDealsSample : Sample
{
    public override void Open(UIController hub) => hub.ShowMarketWindow("deals");
}

sealed class MarketOffersSample : Sample
{
    public override void Open(UIController hub) => hub.ShowMarketWindow("offers");
}
