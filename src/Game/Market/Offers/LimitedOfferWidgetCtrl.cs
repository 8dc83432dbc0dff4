using Catalogue;

namespace Game;

public sealed class LimitedOfferWidgetOptions : WidgetItemOptions;

/// <summary>Banner above the other packs, for as long as the limited offer lasts.</summary>
public sealed class LimitedOfferWidgetCtrl : WidgetItemCtrl
{
    Items.ItemConf? _offer;

    [Part] public ImageItemCtrl OfferBG;
    [Part] public Label OfferName, Diamonds, Save, EndTime;
    [Part] public Button PurchaseCost;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (Offers.instance.GetActiveLimitedOffer() is not { } running)
        {
            Node.Active = false; // the offer has ended since the market was opened
            return;
        }
        _offer = running.Offer;
        OfferBG.SetUrl(running.Pack.info.thumbUrl);
        (OfferName.Text, Save.Text) = (running.Offer.locale.name.ToUpperInvariant(), running.Pack.locale.description);
        Save.Active = Save.Text != "";
        Diamonds.Text = Texts.Number(Items.GetPackDiamonds(running.Pack));
        PurchaseCost.Text = PurchaseHandler.instance.GetLocalizedPrice(running.Pack);
        Node.Get<Animator>()?.Trigger("show");
        Count();
    }

    public void OnClickButtonDetails() => UIController.instance?.ShowLimitedOfferPopupWindow("market");

    protected override void OnCreate()
    {
        if (Main.instance is { } main) main.OnTimerTick += Count;
    }

    /// <summary>Updates the countdown. Hides the banner when the offer has ended or has been bought.</summary>
    void Count()
    {
        if (_offer is null) return;
        if (Offers.instance.GetActiveLimitedOffer() is null) Node.Active = false;
        else EndTime.Text = $"Ends In {Texts.Time(Offers.GetEnd(_offer) - (long)User.instance.Now())}";
    }
}
