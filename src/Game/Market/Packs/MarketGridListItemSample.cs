namespace Game;

sealed class MarketGridListItemSample : Sample<MarketGridListItemCtrl>
{
    protected override void Fill(MarketGridListItemCtrl made, bool isLong)
    {
        Widen(made, 262);
        (made.Diamonds.Text, made.RealMoney.Text, made.Save.Text) = isLong ? ("1,000,000", "$1,249.99", "+180%") : ("480", "$4.99", "+19%");
    }
}
