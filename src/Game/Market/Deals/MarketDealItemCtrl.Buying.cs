/*
 * Handles buying in a row of goods. A click fixes the count and cost, makes sure the player has
 * the diamonds, and asks for confirmation. BuyIfThereIsRoom then checks the limits for stamina and
 * shield, and Buy sends the order and shows the result.
 */
using Catalogue;

namespace Game;

public sealed partial class MarketDealItemCtrl
{
    const string Oops = "Oops";

    public void OnClickBuyButton()
    {
        if (_deal is not { } deal || Offers.instance.IsBeingBought(deal) || UIController.instance is not { } hub) return;
        int count = _currentBuyCount; // the slider can move when the player's balance changes
        long cost = Items.GetDealCost(deal, count);
        string wanted = $"<b>{Write(_pack * count)}</b> {KindName}";
        string question = $"Are you sure you want to get {wanted} for <b><color=#8DF06A>{Texts.Diamonds(cost)}</color></b>?";
        hub.PayOrRefill(new(SpecialCash: cost), () => hub.Confirm(KindName, question, ["Cancel", "Yes"], answer =>
        {
            // The answer is the index of the caption, so 1 is "Yes". The row may have disappeared
            // while the question was open.
            if (answer == 1 && !IsGone) BuyIfThereIsRoom(hub, deal, count);
        }, needsHand: true));
    }

    void BuyIfThereIsRoom(UIController hub, Items.ItemConf deal, int count)
    {
        long amount = _pack * count, longest = Items.instance.MaxShieldSeconds;
        // Full stamina gets its own message. Otherwise, at 110 of 120, a pack of 20 is refused,
        // while one of 10 fits exactly.
        bool isFull = _property == Stamina && Stats.stamina >= Stats.staminaMax;
        if (isFull) hub.ShowError(Oops, $"Your <b>{KindName}</b> is already full!");
        else if (_property == Stamina && Stats.stamina + amount > Stats.staminaMax)
            hub.ShowError($"Can't fill any more <b>{KindName}</b> using diamonds!");
        else if (_property == Shield && ShieldLeft + amount > longest)
            hub.ShowError(Oops, $"You cannot have shield for more than <b>{Texts.Time(longest)}</b>!");
        else Buy(deal, count);
    }

    void Buy(Items.ItemConf deal, int count)
    {
        // Chosen before the order is sent, while ShieldLeft still tells whether a shield was
        // already running.
        string news = _property != Shield ? "You Have Received" : ShieldLeft > 0 ? "Shield Extended" : "Shield Activated";
        Offers.instance.BuyDeal(deal, count, reply =>
        {
            // Offers drops the deal from its pending list before this callback, so ShowBalance
            // enables the button again. The result is shown even if the row is gone.
            if (!IsGone) ShowBalance();
            if (UIController.instance is not { } hub) return;
            if (!reply.IsAccepted)
            {
                if (!reply.isCancelled) hub.ShowError($"Unable to buy {deal.locale.name}");
                return;
            }
            var trade = reply.json?[ReplySection.Deal];
            // If the reply lists no gains, the ordered amount is shown instead.
            Json gains = trade?[Trade.Gains] ?? new() { [_property] = _pack * count };
            hub.ShowStatsCollectWindowWithItemThumb(news, gains, deal, rewardTypes: [_property], costs: trade?[Trade.Costs]);
        });
        // The deal is pending once BuyDeal has been called, so this disables the button without
        // waiting for the next tick.
        ShowBalance();
    }
}
