using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>What is offered to the player for a time.</summary>
public sealed class Offers : Service<Offers>
{
    /// <summary>Null when nothing is on sale.</summary>
    public Items.ItemConf? GetActiveSale() => null;

    /// <summary>Whether the player can have it now. Nobody can have what is not in the catalogue.</summary>
    public bool IsOfferActive(Items.ItemConf? offer) =>
        offer is not null && Items.IsOfferActive(offer, User.instance.offers.GetValue(offer.itemId, 0), User.instance, __Config.platform, (long)User.instance.Now());

    /// <summary>Turns diamonds into something else.</summary>
    /// <param name="count">Packs.</param>
    /// <param name="callback">Told the server's answer: what the player got stands in "_inuse", "dbup".</param>
    public void BuyDeal(Items.ItemConf deal, long count, Action<IOResponse> callback) => IO.Api(
        "inventory/buy_deal", new() { ["iid"] = $"{deal.itemId}", ["c"] = $"{count}" }, callback, IORequestOptions.Signed with { callbackOnCancel = true });

    /// <param name="callback">Told the server's answer: what the player got stands in "_ofcl", "dbup".</param>
    public void Claim(int offerId, Action<IOResponse>? callback = null) =>
        IO.Api("offers/claim", new() { ["ofid"] = offerId.ToString(CultureInfo.InvariantCulture) }, callback, IORequestOptions.Signed with { callbackOnCancel = true });
}
