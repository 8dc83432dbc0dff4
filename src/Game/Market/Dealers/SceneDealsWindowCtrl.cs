/*
 * Runs the window where the player trades product for cash. SetOptions turns the offer into
 * OfferDetails and passes them to Show together with the remaining wait; Show stores the price and
 * the moment the deal opens. Count then sets the button, once from Show and again on timer ticks.
 * A click checks the player's product before the inherited Take claims the offer.
 */
using Catalogue;

namespace Game;

public sealed class SceneDealsWindowOptions : ClosableWindowOptions
{
    public Items.ItemConf? offer;
}

/// <summary>A dealer who buys product for cash.</summary>
public sealed class SceneDealsWindowCtrl : BargainWindowCtrl
{
    Items.ItemConf? _offer;
    long _product, _readyAt;

    [Part] public Label DealName, Description;
    [Part] public TradeCtrl Cost, Profit;
    [Part] public ActButtonCtrl SendGiftsButton;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        // Without an offer, _offer stays null and a click on the button does nothing.
        if (options is not SceneDealsWindowOptions { offer: { } offer }) return;
        Show(OfferDetails.Of(_offer = offer, "DEAL"), Offers.instance.IsOfferActive(offer) ? 0 : Offers.instance.GetTimeRemaining(offer));
    }

    /// <param name="wait">Seconds until the offer is available again; 0 if it is available now.</param>
    public void Show(OfferDetails offer, long wait)
    {
        (_product, _readyAt) = (offer.Costs.Product, (long)User.instance.Now() + wait);
        (DealName.Text, Description.Text) = (offer.Name, offer.Words);
        Cost.Show(Currency.Product, _product, isGiven: true, _product <= User.instance.stats.product);
        Profit.Show(Currency.Cash, offer.Gains.Cash, isGiven: false);
        Place.Style = offer.Look == "smuggler" ? Styles.NightStage : Styles.DuskStage;
        ShowVisitor(offer.Look, "DEALER");
        Count();
    }

    public void OnClickSendGiftsButton()
    {
        if (_offer is not { } offer || IsWindowCloseCalled()) return;
        // Checked at the click because Show only colours the cost, and the balance may have
        // changed since then.
        if (_product > User.instance.stats.product)
        {
            UIController.instance!.ShowError("You don't have enough Products to DEAL this OFFER");
            return;
        }
        Take(offer, "REWARD", SendGiftsButton.Node);
    }

    protected override void Celebrate(UIController hub, string title, Items.ItemConf offer, Json trade, Action? then) =>
        hub.ShowStatsCollectWindowMobGift(title, trade[Trade.Gains], trade[Trade.Costs], then);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Main.instance is { } main) main.OnTimerTick += Count;
    }

    void Count()
    {
        if (IsTaken) return; // otherwise the button would be enabled again before the window closes
        // With a wait of 90 at time 1000, _readyAt is 1090: at 1030 the button counts down from
        // 60, and at 1090 it opens.
        long left = _readyAt - (long)User.instance.Now();
        SendGiftsButton.Show(left > 0 ? $"AVAILABLE IN {Texts.Time(left)}" : "DEAL", 0, isOpen: left <= 0);
    }
}
