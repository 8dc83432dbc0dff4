/*
 * Opens the promo window for a catalogue item, or fills one with fixed texts.
 */
using Catalogue;

namespace Game;

sealed class AppPromoPopupWindowSample : Sample<AppPromoPopupWindowCtrl>
{
    public override void Open(UIController hub) => hub.ShowAppPromoPupupWindow(Items.instance.GetItemByName("APP_PROMO_TACO")!);

    protected override void Fill(AppPromoPopupWindowCtrl made, bool isLong)
    {
        made.SetTitle("ANOTHER GAME");
        made.Name.Text = isLong ? "Taco Tower Tycoon: The Sauce" : "Taco Tower Tycoon";
        made.Description.Text = "Our cousin made a game. Be nice." + (isLong ? " He made it all by himself, in the back of the shop." : "");
        // Fill sets no item, so Follow returns early and timer ticks do not replace the status
        // chosen here.
        made.Show(isLong ? OfferClaimStatus.Processing : OfferClaimStatus.Ready, 25);
    }
}
