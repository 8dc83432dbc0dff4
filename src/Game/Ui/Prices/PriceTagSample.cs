/*
 * Fills a price tag with cash, white if affordable and red for the ten-digit amount.
 */
namespace Game;

sealed class PriceTagSample : Sample<PriceTagCtrl>
{
    protected override void Fill(PriceTagCtrl made, bool isLong) =>
        made.Show(Currency.Cash, isLong ? 1_234_567_890 : 12_500, canAfford: !isLong);
}
