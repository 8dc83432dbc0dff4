/*
 * Fills a price button with diamonds: 25 affordable ones, or 123,456 too dear, which turn red on a
 * dark frame.
 */
namespace Game;

sealed class PriceButtonSample : Sample<PriceButtonCtrl>
{
    protected override void Fill(PriceButtonCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 170);
        made.Text = isLong ? "FINISH EVERYTHING NOW" : "FINISH NOW";
        made.Show(Currency.Diamonds, isLong ? 123_456 : 25, canAfford: !isLong);
    }
}
