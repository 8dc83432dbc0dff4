/*
 * Previews the first purchase window, with fixed numbers instead of the bonus from the catalogue.
 */
namespace Game;

sealed class FirstPurchaseOfferWindowSample : Sample<FirstPurchaseOfferWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowFirstPurchaseOfferWindow();

    protected override void Fill(FirstPurchaseOfferWindowCtrl made, bool isLong)
    {
        made.SetTitle("FIRST PURCHASE OFFER");
        made.Show(isLong ? 1_000_000 : 100);
    }
}
