using Catalogue;

namespace Game;

/// <summary>Base class of the windows with an offer that the player accepts with one button.</summary>
public abstract class BargainWindowCtrl : VisitorWindowCtrl
{
    /// <summary>True once the player has accepted the offer. False again if the server has rejected it.</summary>
    protected bool IsTaken { get; private set; }

    /// <summary>Pays for the offer, closes the window and shows what the player has received.</summary>
    /// <param name="title">Heading above the gains.</param>
    /// <param name="then">Called after the player has seen the gains.</param>
    protected void Take(Items.ItemConf offer, string title, Box button, Action? then = null)
    {
        if (IsWindowCloseCalled() || IsTaken || Offers.instance.IsBeingBought(offer) || UIController.instance is not { } hub) return;
        if (!Offers.instance.IsOfferActive(offer))
        {
            hub.ShowError("Oops", "This offer has either expired or not available now", Close);
            return;
        }
        hub.PayOrRefill(Price.Read(offer.Costs, -1), () =>
        {
            if (!this.IsAlive()) return;
            SetTaken(true);
            Offers.instance.Take(offer, trade =>
            {
                if (trade is not null) Deselect(offer);
                if (trade is null && !IsGone) SetTaken(false);
                else if (trade is not null && IsGone) Show(trade);
                else if (trade is not null) CelebrateAndClose(() => Show(trade));
            });
        });

        void SetTaken(bool isTaken) => (IsTaken, button.Interactable) = (isTaken, !isTaken);

        void Show(Json trade) => Celebrate(hub, title, offer, trade, then);
    }

    /// <summary>Deselects the item that belongs to the offer. Otherwise, its options would be visible behind the gains.</summary>
    static void Deselect(Items.ItemConf offer)
    {
        if (SceneController.instance?.eventsHelper is { selectedItem: { } item } events && SC_ItemsHelper.OfferOf(item) == offer)
            events.SetSelectedItem(null);
    }

    /// <param name="then">Called after the player has seen the gains.</param>
    protected virtual void Celebrate(UIController hub, string title, Items.ItemConf offer, Json trade, Action? then) =>
        hub.ShowGains(title, trade[Trade.Gains], offer, trade[Trade.Costs], then);
}
