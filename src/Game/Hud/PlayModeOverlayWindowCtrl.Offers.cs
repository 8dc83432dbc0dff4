/*
 * Connects the offer buttons to their windows and decides which of them are visible. FollowOffers
 * subscribes once, then ShowOffers works out each button again from the current state on every
 * timer tick and stats update. Within ShowOffers the order matters, because later buttons read
 * whether the sale and limited offer flags were just shown.
 */
using Catalogue;

namespace Game;

/// <summary>Buttons for temporary offers and for hiring another builder.</summary>
public sealed partial class PlayModeOverlayWindowCtrl
{
    /// <summary>
    /// Call this once per HUD, since another call would add the handlers again and each click would
    /// act twice.
    /// </summary>
    void FollowOffers()
    {
        BuyMoreBuilderButton.Click += static () => UIController.instance?.ShowBuyBuilderWindow();
        SaleContainer.Node.Click += static () => UIController.instance?.ShowMarketForDiamonds();
        LimitedOfferContainer.Node.Click += static () => UIController.instance?.ShowLimitedOfferPopupWindow("playmode_hud");
        FirstPurchaseContainer.Node.Click += static () => UIController.instance?.ShowFirstPurchaseOfferWindow();
        ShowAddLoginButton.Node.Click += () => UIController.instance?.ShowAddLoginPopupWindow(action: isLinked =>
        {
            // The answer may arrive after the HUD is gone, and then no routine may be started on
            // it.
            if (isLinked && !IsGone) Run(ShowLogins());
        });
        ShowRatingButton.Node.Click += static () => UIController.instance?.ShowRatingPupupWindow();
        if (Main.instance is { } main) main.OnTimerTick += ShowOffers;
        User.instance.OnStatsUpdate += ShowOffers;
        // Sets the buttons right away instead of at the next tick or update.
        ShowOffers();
    }

    void ShowOffers()
    {
        BuyMoreBuilderButton.Active = !_hiddenButtons.Contains(BuyMoreBuilderButton)
            && BuyBuilderPopupWindowCtrl.GetOfferConf() is not null;
        Show(SaleContainer, Offers.instance.GetActiveSale());
        bool isLed = TutorialManager.instance.tutorialActive;
        // Passing null during the tutorial hides the flag; the sale above has no such condition.
        Show(LimitedOfferContainer, isLed ? null : Offers.instance.GetActiveLimitedOffer()?.Offer);
        long first = FirstPurchaseOfferWindowCtrl.BonusDiamonds;
        // Must follow both Show calls, or it would read the flags of the previous update.
        bool hasBetter = SaleContainer.Node.Active || LimitedOfferContainer.Node.Active;
        (FirstPurchaseContainer.Node.Active, FirstPurchaseContainer.Text) = (!isLed && !hasBetter && first > 0, "+" + Texts.Number(first));
        ShowAddLoginButton.Node.Active = !isLed && AddLoginPopupWindowCtrl.IsWanted();
        bool isCrowded = SaleContainer.Node.Active && LimitedOfferContainer.Node.Active; // another flag would cover the large button below
        ShowRatingButton.Node.Active = !isLed && !isCrowded && Offers.instance.IsOfferActive(RatingPopupWindowCtrl.GetRatingConf());
    }

    /// <summary>
    /// Shows the player's sign-in methods in the settings, as soon as the window with the reward for adding one is closed.
    /// </summary>
    static IEnumerator<Wait> ShowLogins()
    {
        yield return Wait.Until(static () => SceneVisibility.IsUncovered);
        UIController.instance?.ShowSettingsWindow(showsEnd: true);
    }

    static void Show(OfferFlagCtrl flag, Items.ItemConf? offer)
    {
        flag.Node.Active = offer is not null;
        // Time left until the end, renewed by the timer tick. A hidden flag keeps its old text.
        if (offer is not null) flag.Text = Texts.Time(Offers.GetEnd(offer) - (long)User.instance.Now());
    }
}
