using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>What players are given now and then.</summary>
sealed class OfferCalls(Players players, Authored authored) : IFeature
{
    const string Gifts = "PROMOTIONS", WelcomeBack = "WELCOME_BACK_BONUS";
    const long LongAway = 7 * 24 * 3600;

    /// <summary>The platform of all games that play here.</summary>
    const string Platform = "default";

    public void AddTo(Dictionary<string, Route> routes) => routes["offers/claim"] = new(Access.Player, Claim);

    /// <summary>Somebody signs in. Who has been away for long has a bonus waiting until he takes it.</summary>
    public static void Greet(Player player, Items items, long now)
    {
        if (items.GetItemByName(WelcomeBack)?.itemId.ToString(CultureInfo.InvariantCulture) is not { } bonus) return;
        if (now - (player.Info["tla"]?.Whole ?? now) >= LongAway) player.Offers[bonus] = 0;
        else if (!player.Offers.Has(bonus)) player.Offers[bonus] = now; // for newcomers it counts as taken
    }

    void Claim(Call call)
    {
        var player = players.Of(call);
        if (!int.TryParse(call["ofid"], NumberStyles.None, CultureInfo.InvariantCulture, out int id) || authored.Items.GetItem(id) is not { } offer || offer.group.groupName != Gifts)
            throw new Refusal("iid");
        string key = id.ToString(CultureInfo.InvariantCulture);
        if (!Items.IsOfferActive(offer, player.Offers[key], new Facts(player, authored.Items), Platform, call.Now)) throw new Refusal("claimed");
        var gains = (offer.data["OC"]?["dbup"] ?? new()).Copy();
        if (offer.name == WelcomeBack) gains["c"] = Util.GetLong(gains, ["c"]) * Math.Max(1, player.Stats["l"]);
        player.Offers[key] = call.Now;
        player.Gain(gains, call.Reply);
        call.Reply["_ofcl"] = new Json { ["dbup"] = gains };
    }
}
