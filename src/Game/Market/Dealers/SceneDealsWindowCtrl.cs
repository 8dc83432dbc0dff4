using Catalogue;

namespace Game;

public sealed class SceneDealsWindowOptions : ClosableWindowOptions
{
    /// <summary>The dealer, as he walks through the hood.</summary>
    public SceneItemBaseCtrl? parent;

    public Items.ItemConf? offer;
}

/// <summary>A dealer takes sauce and pays cash.</summary>
public sealed class SceneDealsWindowCtrl : VisitorWindowCtrl
{
    Items.ItemConf? _offer;
    long _product, _readyAt;

    [Part] public Label DealName, Description;
    [Part] public TradeCtrl Cost, Profit;
    [Part] public ActButtonCtrl SendGiftsButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not SceneDealsWindowOptions { offer: { } offer }) return;
        Show(Bargain.Of(_offer = offer, "DEAL"), 0);
    }

    /// <param name="wait">Seconds until he deals again.</param>
    public void Show(Bargain offer, long wait)
    {
        (_product, _readyAt) = (offer.Costs.Product, (long)User.instance.Now() + wait);
        (DealName.Text, Description.Text) = (offer.Name, offer.Words);
        Cost.Show(Currency.Product, _product, isGiven: true, _product <= User.instance.stats.product);
        Profit.Show(Currency.Cash, offer.Gains.Cash, isGiven: false);
        Place.Style = offer.Look == "smuggler" ? Styles.NightStage : Styles.DuskStage;
        Welcome(offer.Look, "DEALER");
        Count();
    }

    public void OnClickSendGiftsButton()
    {
        if (_offer is not { } offer || IsWindowCloseCalled()) return;
        if (_product > User.instance.stats.product)
        {
            UIController.instance!.Refuse("You dont have enough Products to DEAL this OFFER");
            return;
        }
        SendGiftsButton.Node.Interactable = false;
        Offers.instance.Claim(offer.itemId, reply =>
        {
            if (!reply.IsAccepted) IOErrors.ShowError(reply.json, "err");
            if (IsGone) return;
            if (reply.IsAccepted) Agree();
            else Close();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Main.instance is { } main) main.OnTimerTick += Count;
    }

    void Count()
    {
        long left = _readyAt - (long)User.instance.Now();
        SendGiftsButton.Show(left > 0 ? $"BACK IN {Texts.Time(left)}" : "DEAL", 0, isOpen: left <= 0);
    }
}
