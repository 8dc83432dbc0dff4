using Catalogue;

namespace Game;

public sealed class LimitedOfferWidgetOptions : WidgetItemOptions
{
    /// <summary>The pack that is sold, and the offer that says until when.</summary>
    public required Items.ItemConf pack, offer;

    /// <summary>Seconds.</summary>
    public long left;
}

/// <summary>Over all other packs, for as long as it lasts.</summary>
public sealed class LimitedOfferWidgetCtrl : WidgetItemCtrl
{
    [Part] public ImageItemCtrl OfferBG;
    [Part] public Label OfferName, Diamonds, Save, EndTime;
    [Part] public Button PurchaseCost;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not LimitedOfferWidgetOptions own) return;
        OfferBG.SetUrl(own.pack.info.thumbUrl);
        (OfferName.Text, Save.Text) = (own.offer.locale.name.ToUpperInvariant(), own.pack.locale.description);
        Diamonds.Text = Texts.Number(Util.GetLong(own.pack.data, ["OB", "dbup", "sc"]));
        EndTime.Text = $"Ends In {Texts.Time(own.left)}";
        PurchaseCost.Text = MarketGridListItemCtrl.PriceOf(own.pack);
        Node.Get<Animator>()?.Trigger("show");
    }
}
