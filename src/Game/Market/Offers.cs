using Catalogue;

namespace Game;

/// <summary>Offers that are available to the player for a limited time, and the calls for claiming them.</summary>
public sealed partial class Offers : Service<Offers>
{
    /// <summary>Item ids of the deals and offers that the player has accepted, until the server has answered.</summary>
    readonly List<int> _accepted = [];

    static long Now => (long)User.instance.Now();

    /// <summary>
    /// Returns true if the player can claim the offer now. Always false for null, which stands for an offer that is not in the catalogue.
    /// </summary>
    public bool IsOfferActive(Items.ItemConf? offer) =>
        offer is not null && Items.IsOfferActive(offer, RecordOf(offer), User.instance, __Config.platform, Now);

    /// <summary>Returns how often the player can still claim the offer. Only valid for offers with a limit.</summary>
    public long GetOfferCountRemaining(Items.ItemConf offer) => Items.GetOfferCountRemaining(offer, RecordOf(offer));

    /// <summary>Returns the current sale of diamonds; null if there is none, or if no diamonds are sold.</summary>
    public Items.ItemConf? GetActiveSale() =>
        PurchaseHandler.instance.SellsDiamonds && Items.instance.Sale is { } sale && IsOfferActive(sale) ? sale : null;

    /// <summary>
    /// Returns the pack that is only sold for a limited time, and the offer
    /// with its end. Null if there is none, or if the player has bought it.
    /// </summary>
    public (Items.ItemConf Pack, Items.ItemConf Offer)? GetActiveLimitedOffer()
    {
        if (!PurchaseHandler.instance.SellsDiamonds || Items.instance.GetGroupItem("SALES", "LIMITED_OFFER") is not { } offer) return null;
        // The record contains the end of the limited offer that the player has bought. If this was an earlier one, it is reset.
        if (RecordOf(offer) != GetEnd(offer)) User.instance.offers.SetValue(offer.itemId, 0);
        return IsOfferActive(offer) && Items.instance.GetLinked(offer, "liap") is { } pack ? (pack, offer) : null;
    }

    /// <summary>Returns the offers of dealers who walk around the hood.</summary>
    public IEnumerable<Items.ItemConf> GetSceneDealOfferItems() => GetActive("SCENE_DEALS");

    /// <summary>Returns the offers that can be picked up in the hood.</summary>
    public IEnumerable<Items.ItemConf> GetSceneOffers() => GetActive("SCENE_OFFERS");

    /// <summary>Returns the end of the offer in Unix seconds.</summary>
    public static long GetEnd(Items.ItemConf offer) => Util.GetLong(offer.data, ["C", "vt"]);

    /// <summary>Returns the seconds until a recurring offer can be claimed again; 0 or less if it can be claimed now.</summary>
    public long GetTimeRemaining(Items.ItemConf offer) => RecordOf(offer) + Util.GetLong(offer.data, ["C", "rgi"]) - Now;

    /// <summary>
    /// True until the server has answered the player's last purchase of this deal or offer. Another one would pay for it twice.
    /// </summary>
    public bool IsBeingBought(Items.ItemConf offer) => _accepted.Contains(offer.itemId);

    /// <summary>Exchanges diamonds for another good.</summary>
    /// <param name="count">Number of packs.</param>
    /// <param name="callback">Receives the response of the server. Its
    /// <see cref="ReplySection.Deal"/> contains what the player has received.</param>
    public void BuyDeal(Items.ItemConf deal, long count, Action<IOResponse> callback) =>
        Buy(deal.itemId, "inventory/buy_deal", new() { ["iid"] = $"{deal.itemId}", ["c"] = $"{count}" }, callback);

    /// <param name="callback">Receives the response of the server. Its
    /// <see cref="ReplySection.Offer"/> contains what the player has received.</param>
    public void Claim(int offerId, Action<IOResponse>? callback = null) =>
        Buy(offerId, "offers/claim", new() { ["ofid"] = $"{offerId}" }, callback);

    /// <summary>Claims an offer. If this fails, tells the player why.</summary>
    /// <param name="callback">Always called once. Receives the gains and costs as a <see cref="Trade"/>, or null on failure.</param>
    public void Take(Items.ItemConf offer, Action<Json?> callback) => Claim(offer.itemId, reply =>
    {
        if (!reply.IsAccepted && !reply.isCancelled) UIController.instance?.ShowError(Explain(reply.json));
        callback(reply.IsAccepted ? reply.json?[ReplySection.Offer] ?? new() : null);
    });

    /// <summary>Claims a promotion and shows what the player has received.</summary>
    /// <param name="callback">Always called once, with true on success.</param>
    public void ClaimPromoRewards(Items.ItemConf offer, Action<bool>? callback = null) => Take(offer, trade =>
    {
        if (trade?[Trade.Gains] is { Count: > 0 } gains) UIController.instance?.ShowGains(offer.locale.name, gains, offer);
        callback?.Invoke(trade is not null);
    });

    internal static void Call(string path, Dictionary<string, string?> fields, Action<IOResponse>? callback) =>
        IO.Api(path, fields, callback, IORequestOptions.Signed);

    void Buy(int id, string path, Dictionary<string, string?> fields, Action<IOResponse>? callback)
    {
        _accepted.Add(id);
        Call(path, fields, reply =>
        {
            _accepted.Remove(id);
            callback?.Invoke(reply);
        });
    }

    /// <summary>
    /// Returns the stored record of an offer: depending on its type, when or how often the player has claimed it. 0 if never.
    /// </summary>
    static long RecordOf(Items.ItemConf offer) => User.instance.offers.GetValue(offer.itemId, 0);

    IEnumerable<Items.ItemConf> GetActive(string group) => Items.instance.GetGroup(group)?.items.Where(IsOfferActive) ?? [];

    static string Explain(Json? reply) => (reply?[Refused.Code]?.Text, reply?[Refused.Detail]?.Text) switch
    {
        _ when reply?["err_reason"]?.Text == "fbtoken" => "This Facebook session is not valid. Please login again!",
        (Refused.NotFound, _) => "This offer does not exist!",
        (Refused.BadRequest, Refused.Claimed) => "You have already claimed this offer!",
        (Refused.BadRequest, Refused.CannotPay) => "You cannot claim this offer!",
        // only sent by servers that know the player's other accounts
        (Refused.BadRequest, "isst") => "You haven't opened this account on your Steam app yet!",
        (Refused.BadRequest, "ismp") => "You haven't opened this account on your mobile device yet!",
        (Refused.BadRequest, "ebl") => "You don't have Emberlode linked with any of your existing logins!",
        (Refused.BadRequest, "skf") => "You don't have Skarnfell linked with any of your existing logins!",
        (Refused.BadRequest, "tlw") => "You don't have Tallowmere linked with any of your existing logins!",
        _ => "This offer is invalid!",
    };
}
