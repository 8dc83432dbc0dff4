using Catalogue;

namespace Game;

/// <summary>An offer that is taken with one button, whoever makes it.</summary>
public abstract class BargainWindowCtrl : VisitorWindowCtrl
{
    /// <summary>It is on the way, or his already.</summary>
    protected bool IsTaken { get; private set; }

    /// <summary>Pays for it, shows what he has got, and goes.</summary>
    /// <param name="title">Of what he has got.</param>
    /// <param name="then">It is his, and he has seen it.</param>
    protected void Take(Items.ItemConf offer, string title, Box button, Action? then = null)
    {
        if (IsWindowCloseCalled() || IsTaken || UIController.instance is not { } hub) return;
        if (!Offers.instance.IsOfferActive(offer))
        {
            hub.Refuse("Oops", "This offer has either expired or not available now", Close);
            return;
        }
        hub.Afford(Price.Read(offer.Costs, -1), () =>
        {
            if (!this.IsAlive()) return;
            SetTaken(true);
            Offers.instance.Take(offer, trade =>
            {
                if (trade is null && !IsGone) SetTaken(false);
                else if (trade is not null && IsGone) Show(trade);
                else if (trade is not null) Agree(() => Show(trade));
            });
        });

        void SetTaken(bool isTaken) => (IsTaken, button.Interactable) = (isTaken, !isTaken);

        void Show(Json trade) => Celebrate(hub, title, offer, trade, then);
    }

    /// <param name="then">He has seen it.</param>
    protected virtual void Celebrate(UIController hub, string title, Items.ItemConf offer, Json trade, Action? then) =>
        hub.ShowGains(title, trade[Trade.Gains], offer, trade[Trade.Costs], then);
}
