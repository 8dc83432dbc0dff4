namespace Game;

sealed class MarketWindowSample : Sample<MarketWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowMarketWindow("purchase");

    protected override void Fill(MarketWindowCtrl made, bool isLong)
    {
        made.SetTitle("GET CHIPS");
        made.TabsWidget!.SetOptions(StageTabsSample.Make(isLong));
    }
}

sealed class MarketLimitedSample : Sample
{
    public override void Open(UIController hub) => hub.ShowMarketWindow("purchase", 72_900);
}

sealed class MarketDealsSample : Sample
{
    public override void Open(UIController hub) => hub.ShowMarketWindow();
}

sealed class MarketOffersSample : Sample
{
    public override void Open(UIController hub) => hub.ShowMarketWindow("offers");
}
