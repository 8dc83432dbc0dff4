using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Catalogue;

namespace Server;

/// <summary>Diamonds for money. The shop's receipt proves that somebody has paid; each is worth something once.</summary>
/// <param name="secret">With which the shop signs.</param>
sealed class PurchaseCalls(Drawer shared, Players players, Authored authored, string platform, string secret) : IFeature
{
    const string Packs = "INAPP_PURCHASES", Count = "prc", Spent = "prv", NextExtra = "npo", Last = "lpt";

    /// <summary>By the shop's number of the payment: whose it was, and what he got.</summary>
    readonly Rows<Json> _payments = shared.Values("payment");

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["purchase/buy"] = routes["purchase/buy_ios"] = new(Access.Player, call => Credit(call, Json.Parse(call["receipt"])));
        routes["fbcredits/get_purchase_request_id"] = new(Access.Player, Announce);
        routes["fbcredits/purchase_verify"] = new(Access.Player, call => Credit(call, Json.Parse(call["order_data"])));
    }

    /// <summary>The shop writes it on its receipt.</summary>
    void Announce(Call call)
    {
        if (!int.TryParse(call["item_id"], NumberStyles.None, CultureInfo.InvariantCulture, out int id))
            throw new Refusal(Refusal.BadRequest);
        if (authored.Items.GetItem(id) is not { group.groupName: Packs }) throw new Refusal("nf");
        call.Reply["request_id"] = RandomNumberGenerator.GetHexString(32, lowercase: true);
    }

    /// <summary>Only what the shop has signed counts. One whose answer was lost comes again.</summary>
    void Credit(Call call, Json? receipt)
    {
        string signed = Util.GetStr(receipt, ["Payload"]) ?? "", signature = Util.GetStr(receipt, ["Signature"]) ?? "";
        if (!IsGenuine(signed, signature) || Json.Parse(signed) is not { } payment) throw new Refusal(Refusal.BadRequest);
        if (payment["id"]?.Text is not { Length: > 0 } number || payment["product"]?.Text is not { } product)
            throw new Refusal(Refusal.BadRequest);
        var player = players.Of(call);
        if (_payments[number] is { } known)
        {
            if (known["u"]?.Text != player.Id) throw new Refusal("claimed");
            return;
        }
        var pack = Find(product) ?? throw new Refusal("nf"); // a later version may know it again
        long diamonds = Sell(player, pack, call.Now);
        _payments[number] = new Json { ["u"] = player.Id, ["i"] = pack.itemId, ["sc"] = diamonds, ["t"] = call.Now };
    }

    long Sell(Player player, Items.ItemConf pack, long now)
    {
        const int Cents = 100;
        var items = authored.Items;
        Facts facts = new(player, items);
        bool isOnSale = items.Sale is { } sale && Items.IsOfferActive(sale, player.Offers[Key(sale)], facts, platform, now);
        Json bought = new() { ["sc"] = Items.GetPackDiamonds(pack) };
        long diamonds = Util.GetLong(player.Raise(bought, LeagueBonus.Packs, items), ["sc"]) + items.GetPackExtras(pack, facts, player.Info[Last]?.Whole ?? 0, isOnSale, now).Sum;
        player.Stats["sc"] += diamonds;
        player.Stats[Count]++;
        player.Stats[Spent] += (long)MathF.Round(Items.GetPackPrice(pack) * Cents);
        player.Stats[NextExtra] = Util.GetLong(pack.data, ["OB", "dbup", NextExtra]);
        player.Info[Last] = now;
        if (items.GetLinked(pack, "lnoff") is { } offer) player.Offers[Key(offer)] = Util.GetLong(offer.data, ["C", "vt"]);
        return diamonds;
    }

    /// <summary>In some shops the names of products begin with that of the program.</summary>
    Items.ItemConf? Find(string product) => authored.Items.GetPurchaseItem(product)
        ?? authored.Items.GetGroup(Packs)?.items.FirstOrDefault(pack => product.EndsWith("." + Util.GetStr(pack.data, ["C", "prid"]),
            StringComparison.Ordinal));

    bool IsGenuine(string signed, string signature) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(SecureHash.sha256(signed, secret)),
            Encoding.UTF8.GetBytes(signature));

    static string Key(Items.ItemConf offer) => offer.itemId.ToString(CultureInfo.InvariantCulture);
}
