/*
 * Fills the button with one price, or disables it and shows two, for which FitPrices may reduce
 * the font size.
 */
namespace Game;

sealed class ActButtonSample : Sample<ActButtonCtrl>
{
    protected override void Fill(ActButtonCtrl made, bool isLong)
    {
        SetStandaloneWidth(made, 240);
        if (isLong) made.Show("FINISH NOW", 12_912_000, 1_123_000, isOpen: false);
        else made.Show("UPGRADE", 2_300_000);
    }
}
