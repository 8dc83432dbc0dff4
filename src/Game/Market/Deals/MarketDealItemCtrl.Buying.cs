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
        string wanted = $"<b>{Write(_pack * _currentBuyCount)}</b> {KindName}";
        string price = $"<b><color=#8DF06A>{Texts.Number(cost)}</color></b>";
        hub.Confirm(KindName, $"Are you sure you wants to Get {wanted} for {price} Diamonds", ["Cancel", "Yes"], answer =>
        {
            if (answer == 1 && !IsGone) BuyIfThereIsRoom(hub);
        }, needsHand: true);
    }

    /// <summary>Nobody pays for what he can't keep.</summary>
    void BuyIfThereIsRoom(UIController hub)
    {
        long amount = _pack * _currentBuyCount, longest = Items.instance.LongestShield;
        bool isFull = _property == Stamina && Stats.stamina >= Stats.staminaMax;
        if (isFull) hub.Refuse(Oops, $"Your <b>{KindName}</b> is already full!");
        else if (_property == Stamina && Stats.stamina + amount > Stats.staminaMax)
            hub.Refuse($"Can't fill any more <b>{KindName}</b> using diamonds!");
        else if (_property == Shield && ShieldLeft + amount > longest)
            hub.Refuse(Oops, $"You cannot have shield for more than <b>{Texts.Time(longest)}</b>!");
        else Buy(_deal!, amount);
    }

    void Buy(Items.ItemConf deal, long amount)
    {
        string news = _property != Shield ? "You Have Received" : ShieldLeft > 0 ? "Shield Extended" : "Shield Activated";
        _isBuying = true;
        Offers.instance.BuyDeal(deal, _currentBuyCount, reply =>
        {
            _isBuying = false;
            if (IsGone || UIController.instance is not { } hub) return;
            if (!reply.IsAccepted)
            {
                hub.Refuse($"Unable to buy {deal.locale.name}");
                return;
            }
            var trade = reply.json?["_inuse"];
            Json gains = trade?["dbup"] ?? new() { [_property] = amount };
            hub.ShowStatsCollectWindowWithItemThumb(news, gains, deal, costs: trade?["dbue"]);
        });
    }
}
