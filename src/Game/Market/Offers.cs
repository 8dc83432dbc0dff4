using Catalogue;

namespace Game;

/// <summary>What is offered to the player for a time, and the only way to take it.</summary>
public sealed partial class Offers : Service<Offers>
{
    static long Now => (long)User.instance.Now();

    /// <summary>Whether the player can have it now. Nobody can have what is not in the catalogue.</summary>
    public bool IsOfferActive(Items.ItemConf? offer) =>
        offer is not null && Items.IsOfferActive(offer, RecordOf(offer), User.instance, __Config.platform, Now);

    /// <summary>Of an offer that can be had so many times.</summary>
    public long GetOfferCountRemaining(Items.ItemConf offer) => Items.GetOfferCountRemaining(offer, RecordOf(offer));

    /// <summary>Of diamonds. Null when nothing is on sale, or nobody sells any.</summary>
    public Items.ItemConf? GetActiveSale() =>
        PurchaseHandler.instance.SellsDiamonds && Items.instance.Sale is { } sale && IsOfferActive(sale) ? sale : null;

    /// <summary>The pack that is sold for a while only, and the offer that tells how long. Null when he has bought it, too.</summary>
    public (Items.ItemConf Pack, Items.ItemConf Offer)? GetActiveLimitedOffer()
    {
        if (!PurchaseHandler.instance.SellsDiamonds || Items.instance.GetGroupItem("SALES", "LIMITED_OFFER") is not { } offer) return null;
        // He may have bought the one before: the record tells until when that went on.
        if (RecordOf(offer) != GetEnd(offer)) User.instance.offers.SetValue(offer.itemId, 0);
        return IsOfferActive(offer) && Items.instance.GetLinked(offer, "liap") is { } pack ? (pack, offer) : null;
    }

    /// <summary>Dealers who walk through the hood.</summary>
    public IEnumerable<Items.ItemConf> GetSceneDealOfferItems() => GetActive("SCENE_DEALS");

    /// <summary>What lies there to be picked up.</summary>
    public IEnumerable<Items.ItemConf> GetSceneOffers() => GetActive("SCENE_OFFERS");

    /// <summary>Unix seconds.</summary>
    public static long GetEnd(Items.ItemConf offer) => Util.GetLong(offer.data, ["C", "vt"]);

    /// <summary>Seconds until something that comes again can be had again; 0 or less when it can be had now.</summary>
    public long GetTimeRemaining(Items.ItemConf offer) => RecordOf(offer) + Util.GetLong(offer.data, ["C", "rgi"]) - Now;

    /// <summary>Turns diamonds into something else.</summary>
    /// <param name="count">Packs.</param>
    /// <param name="callback">Told the server's answer: what the player got stands in <see cref="ReplySection.Deal"/>.</param>
    public void BuyDeal(Items.ItemConf deal, long count, Action<IOResponse> callback) =>
        Call("inventory/buy_deal", new() { ["iid"] = $"{deal.itemId}", ["c"] = $"{count}" }, callback);

    /// <param name="callback">Told the server's answer: what the player got stands in <see cref="ReplySection.Offer"/>.</param>
    public void Claim(int offerId, Action<IOResponse>? callback = null) =>
        Call("offers/claim", new() { ["ofid"] = $"{offerId}" }, callback);

    /// <summary>The same, and the player is told why he can't have it.</summary>
    /// <param name="callback">Always called once: what he got and gave, as a <see cref="Trade"/>; null when he got nothing.</param>
    public void Take(Items.ItemConf offer, Action<Json?> callback) => Claim(offer.itemId, reply =>
    {
        if (!reply.IsAccepted && !reply.isCancelled) UIController.instance?.Refuse(Explain(reply.json));
        callback(reply.IsAccepted ? reply.json?[ReplySection.Offer] ?? new() : null);
    });

    /// <summary>Takes what a promotion brings, and shows it.</summary>
    /// <param name="callback">Always called once, with whether he has it.</param>
    public void ClaimPromoRewards(Items.ItemConf offer, Action<bool>? callback = null) => Take(offer, trade =>
    {
        if (trade?[Trade.Gains] is { Count: > 0 } gains) UIController.instance?.ShowGains(offer.locale.name, gains, offer);
        callback?.Invoke(trade is not null);
    });

    internal static void Call(string path, Dictionary<string, string?> fields, Action<IOResponse>? callback) =>
        IO.Api(path, fields, callback, IORequestOptions.Signed);

    /// <summary>When he had it last, or how often; 0 for never.</summary>
    static long RecordOf(Items.ItemConf offer) => User.instance.offers.GetValue(offer.itemId, 0);

    IEnumerable<Items.ItemConf> GetActive(string group) => Items.instance.GetGroup(group)?.items.Where(IsOfferActive) ?? [];

    static string Explain(Json? reply) => (reply?[Refused.Code]?.Text, reply?[Refused.Detail]?.Text) switch
    {
        _ when reply?["err_reason"]?.Text == "fbtoken" => "This Facebook session is not valid. Please login again!",
        (Refused.NotFound, _) => "This offer does not exist!",
        (Refused.BadRequest, Refused.Claimed) => "You have already claimed this offer!",
        (Refused.BadRequest, Refused.CannotPay) => "You cannot claim this offer!",
        // said by servers that know where else he plays
        (Refused.BadRequest, "isst") => "You haven't opened this account on your Steam app yet!",
        (Refused.BadRequest, "ismp") => "You haven't opened this account on your mobile device yet!",
        (Refused.BadRequest, "ebl") => "You don't have Emberlode linked with any of your existing logins!",
        (Refused.BadRequest, "skf") => "You don't have Skarnfell linked with any of your existing logins!",
        (Refused.BadRequest, "tlw") => "You don't have Tallowmere linked with any of your existing logins!",
        _ => "This offer is invalid!",
    };
}
