using Catalogue;

namespace Game;

public sealed partial class MarketDealItemCtrl
{
    const string Oops = "Oops";

    bool _isBuying;

    public void OnClickBuyButton()
    {
        if (_deal is null || _isBuying || UIController.instance is not { } hub) return;
        long cost = Items.GetDealCost(_deal, _currentBuyCount);
        if (cost > Stats.specialCash)
        {
            hub.TellNoDiamonds();
            return;
        }
        string question = $"Are you sure you wants to Get <b>{Write(_pack * _currentBuyCount)}</b> {KindName} for <b><color=#8DF06A>{Texts.Number(cost)}</color></b> Diamonds";
        hub.Confirm(KindName, question, ["Cancel", "Yes"], answer => { if (answer == 1 && !IsGone) BuyIfThereIsRoom(hub); }, needsHand: true);
    }

    /// <summary>Nobody pays for what he can't keep.</summary>
    void BuyIfThereIsRoom(UIController hub)
    {
        long amount = _pack * _currentBuyCount, most = Items.instance.LongestShield;
        if (_property == Stamina && Stats.stamina >= Stats.staminaMax) hub.Refuse(Oops, $"Your <b>{KindName}</b> is already full!");
        else if (_property == Stamina && Stats.stamina + amount > Stats.staminaMax) hub.Refuse($"Can't fill any more <b>{KindName}</b> using diamonds!");
        else if (_property == Shield && ShieldLeft + amount > most) hub.Refuse(Oops, $"You cannot have shield for more than <b>{Texts.Time(most)}</b>!");
        else Buy(_deal!, amount);
    }

    void Buy(Items.ItemConf deal, long amount)
    {
        bool hasShield = ShieldLeft > 0;
        _isBuying = true;
        Offers.instance.BuyDeal(deal, _currentBuyCount, reply =>
        {
            _isBuying = false;
            if (IsGone || UIController.instance is not { } hub) return;
            if (!reply.IsAccepted) hub.Refuse($"Unable to buy {deal.locale.name}");
            else if (reply.json?["_inuse"] is { } trade) hub.ShowStatsCollectWindowWithItemThumb("You Have Received", trade["dbup"], deal, costs: trade["dbue"]);
            else if (reply.json?["_lui"]?["shldt"] is not null)
                hub.ShowStatsCollectWindowWithItemThumb(hasShield ? "Shield Extended" : "Shield Activated", new() { [Shield] = amount }, deal);
        });
    }
}
