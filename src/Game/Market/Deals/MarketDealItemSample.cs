/*
 * Previews a goods row with fixed texts.
 */
namespace Game;

sealed class MarketDealItemSample : Sample<MarketDealItemCtrl>
{
    protected override void Fill(MarketDealItemCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 400);
        (made.Name.Text, made.Kind.Text) = (isLong ? "$500,000,000" : "$166,000", "Cash");
        made.Label.Text = isLong ? "You have <b>987,654,321</b>" : "You have <b>110/120</b>";
        // No deal is set here, so OnSliderValueChange returns at once and moving the slider leaves
        // these texts alone.
        made.Slider.Value = isLong ? 1 : 0.5f;
        made.BuyButton.Show(Currency.Diamonds, isLong ? 200_000 : 166, canAfford: !isLong);
    }
}
