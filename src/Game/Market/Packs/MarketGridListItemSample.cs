/*
 * Fills a pack card with fixed values: the long variant shows 750,000 as the normal amount beside
 * 1,000,000, while 0 hides that label.
 */
namespace Game;

sealed class MarketGridListItemSample : Sample<MarketGridListItemCtrl>
{
    protected override void Fill(MarketGridListItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 262);
        const string Notes = "<b>+1,500</b> Sunset Sale, 2d 23h\n<b>+600</b> Repeat Purchase Offer, 2d 23h";
        if (isLong) made.Show(1_000_000, 750_000, "+180%", "$1,249", Notes);
        else made.Show(480, 0, "+19%", "$5", "<b>+100</b> First Purchase Offer");
    }
}
