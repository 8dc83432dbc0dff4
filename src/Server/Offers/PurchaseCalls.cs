using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Catalogue;

namespace Server;

/// <summary>Sells diamonds for money. The shop signs a receipt for each payment, which is credited once.</summary>
/// <param name="secret">Secret with which the shop signs receipts.</param>
sealed class PurchaseCalls(RecordStore shared, Players players, GameContent authored, string platform, string secret) : IFeature
{
    const string Count = "prc", Spent = "prv", NextExtra = "npo", Last = "lpt";

    /// <summary>The player and the credited diamonds, by the shop's number of the payment.</summary>
    readonly Rows<Json> _payments = shared.Values("payment");

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["purchase/buy"] = routes["purchase/buy_ios"] = new(Access.Player, call => Credit(call, Json.Parse(call["receipt"])));
        routes["fbcredits/get_purchase_request_id"] = new(Access.Player, Announce);
        routes["fbcredits/purchase_verify"] = new(Access.Player, call => Credit(call, Json.Parse(call["order_data"])));
    }

    /// <summary>The social network needs a new number for each purchase.</summary>
    void Announce(Call call)
    {
        bool isNumber = int.TryParse(call["item_id"], NumberStyles.None, CultureInfo.InvariantCulture, out int id);
        if (!isNumber || authored.Items.GetItem(id) is not { group.groupName: "INAPP_PURCHASES" }) throw new Refusal(Refused.NotFound);
        call.Reply["request_id"] = RandomNumberGenerator.GetHexString(32, lowercase: true);
    }

    /// <summary>
    /// Credits a payment if the shop has signed the receipt. Clients send it again if the reply was lost; this has no further effect.
    /// </summary>
    void Credit(Call call, Json? receipt)
    {
        string signed = Util.GetStr(receipt, ["Payload"]) ?? "", signature = Util.GetStr(receipt, ["Signature"]) ?? "";
        if (!IsGenuine(signed, signature) || Json.Parse(signed) is not { } payment) throw new Refusal(Refused.BadRequest);
        string number = Util.GetStr(payment, ["id"]) ?? "", product = Util.GetStr(payment, ["product"]) ?? "";
        var player = players.Of(call);
        if (_payments[number] is { } known)
        {
            if (known["u"]?.Text != player.Id) throw new Refusal(Refused.Claimed);
            return;
        }
        var pack = authored.Items.FindPurchaseItem(product) ?? throw new Refusal(Refused.NotFound); // a later version may know the product
        long diamonds = Sell(player, pack, call.Now);
        _payments[number] = new Json { ["u"] = player.Id, ["i"] = pack.itemId, ["sc"] = diamonds, ["t"] = call.Now };
    }

    long Sell(Player player, Items.ItemConf pack, long now)
    {
        const int Cents = 100;
        var items = authored.Items;
        Facts facts = new(player, items);
        bool isOnSale = items.Sale is { } sale && Items.IsOfferActive(sale, player.Offers[Key(sale)], facts, platform, now);
        var bought = player.AddLeagueBonus(new() { [Stat.SpecialCash] = Items.GetPackDiamonds(pack) }, LeagueBonus.Packs, items);
        long diamonds = Util.GetLong(bought, [Stat.SpecialCash])
            + items.GetPackExtras(pack, facts, player.Info[Last]?.Whole ?? 0, isOnSale, now).Sum;
        player.Stats[Stat.SpecialCash] += diamonds;
        player.Stats[Count]++;
        player.Stats[Spent] += (long)MathF.Round(Items.GetPackPrice(pack) * Cents);
        player.Stats[NextExtra] = Util.GetLong(pack.data, ["OB", Trade.Gains, NextExtra]);
        player.Info[Last] = now;
        if (items.GetLinked(pack, "lnoff") is { } offer) player.Offers[Key(offer)] = Util.GetLong(offer.data, ["C", "vt"]);
        return diamonds;
    }

    bool IsGenuine(string signed, string signature)
    {
        string expected = SecureHash.sha256(signed, secret);
        return CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(signature));
    }

    static string Key(Items.ItemConf offer) => offer.itemId.ToString(CultureInfo.InvariantCulture);
}
