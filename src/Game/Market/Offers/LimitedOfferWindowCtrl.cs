/*
 * Sells the pack of the running limited offer and counts down to its end. SetOptions takes the
 * offer and its pack from Offers, or closes the window if none is running, and fills the labels
 * through Show. From then on each timer tick calls Count, which closes the window once the time is
 * up. A purchase goes through the PurchaseLineCtrl on the status label, and the window closes only
 * if it succeeds.
 */
using Catalogue;

namespace Game;

/// <summary>Sells a pack that is only available for a limited time, and shows a countdown.</summary>
public sealed class LimitedOfferWindowCtrl : ClosableWindowCtrl
{
    Items.ItemConf? _pack, _offer;

    [Part] public ImageItemCtrl Thumb;
    [Part] public Label Diamonds, Save, EndTime, StatusMessage;
    [Part] public Button PurchaseCost;

    public static void TrackLimitedOfferAnalytics(string action, string source)
    {
        Dictionary<string, string?> texts = new() { ["action"] = action };
        // An empty source is left out of the event instead of being sent as an empty text.
        if (source != "") texts["source"] = source;
        Analytics.instance.TrackCustom("limitedoffer_window", texts, includePlatform: true, includeLocalisaion: true);
    }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (Offers.instance.GetActiveLimitedOffer() is not { } running)
        {
            Close();
            return;
        }
        (_pack, _offer) = running;
        Thumb.SetUrl(_pack.info.thumbUrl);
        SetTitle(_offer.locale.name.ToUpperInvariant());
        Show(Items.GetPackDiamonds(_pack), _pack.locale.description, PurchaseHandler.instance.GetLocalizedPrice(_pack));
        // Fills in the countdown at once, without waiting for the next tick.
        Count();
    }

    public void Show(long diamonds, string save, string price)
    {
        (Diamonds.Text, PurchaseCost.Text) = (Texts.Number(diamonds), "Only " + price);
        (Save.Text, Save.Active) = (save, save != "");
    }

    public override void OnClickCloseButton()
    {
        TrackLimitedOfferAnalytics("close", "");
        base.OnClickCloseButton();
    }

    public void OnClickButtonPurchase()
    {
        if (_pack is null) return;
        // Read before the purchase starts, because the callback runs when the balance may already
        // have changed.
        long cash = User.instance.stats.cash;
        Analytics.instance.TrackPurchaseSteps("onClickBuy");
        StatusMessage.Get<PurchaseLineCtrl>()!.Buy(_pack, isBought =>
        {
            if (!isBought) return;
            Dictionary<string, double> numbers = new() { ["cash_before"] = cash, ["cash_after"] = User.instance.stats.cash };
            Analytics.instance.TrackCustom("limited_offer_purchase", null, numbers, includeUserdata: true);
            Close();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Main.instance is { } main) main.OnTimerTick += Count;
    }

    void Count()
    {
        // Ticks can arrive while no offer is set, since OnCreate subscribes independently of
        // SetOptions.
        if (_offer is null) return;
        long left = Offers.GetEnd(_offer) - (long)User.instance.Now();
        // With 1 second left the text is still updated; at 0 or below the window closes.
        if (left < 1) Close();
        else EndTime.Text = Texts.Time(left);
    }
}
