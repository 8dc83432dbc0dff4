using Catalogue;

namespace Game;

/// <summary>What can be had for a while only, and who would like to be hired.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    void FollowOffers()
    {
        BuyMoreBuilderButton.Click += static () => UIController.instance?.ShowBuyBuilderWindow();
        SaleContainer.Node.Click += static () => UIController.instance?.ShowMarketForDiamonds();
        LimitedOfferContainer.Node.Click += static () => UIController.instance?.ShowLimitedOfferPopupWindow("playmode_hud");
        if (Main.instance is { } main) main.OnTimerTick += ShowOffers;
        User.instance.OnStatsUpdate += ShowOffers;
        ShowOffers();
    }

    void ShowOffers()
    {
        BuyMoreBuilderButton.Active = BuyBuilderPopupWindowCtrl.GetOfferConf() is not null;
        Show(SaleContainer, Offers.instance.GetActiveSale());
        Show(LimitedOfferContainer, TutorialManager.instance.tutorialActive ? null : Offers.instance.GetActiveLimitedOffer()?.Offer);
    }

    static void Show(OfferFlagCtrl flag, Items.ItemConf? offer)
    {
        flag.Node.Active = offer is not null;
        if (offer is not null) flag.Text = Texts.Time(Offers.GetEnd(offer) - (long)User.instance.Now());
    }
}
