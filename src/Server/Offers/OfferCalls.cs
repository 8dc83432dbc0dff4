using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>What players are given now and then, or can have for something.</summary>
/// <param name="platform">Some are for the players of others.</param>
/// <param name="accounts">In which ways a player signs in, by his id.</param>
sealed class OfferCalls(Players players, Authored authored, string platform, Func<string, IEnumerable<Account>> accounts) : IFeature
{
    const string WelcomeBack = "WELCOME_BACK_BONUS";
    const long LongAway = 7 * 24 * 3600;

    /// <summary>For another way to sign in; its two or three letters follow.</summary>
    const string NewLogin = "LOGIN_REWARD_";

    /// <summary>What lies about in the hood.</summary>
    const string Finds = "SCENE_OFFERS";

    /// <summary>What lies in them is an offer itself. Others are only sold through one, or have calls of their own.</summary>
    static readonly HashSet<string> Groups = ["OFFERS", "PROMOTIONS", "SCENE_DEALS", Finds, "APP_PROMO"];

    public void AddTo(Dictionary<string, Route> routes) => routes["offers/claim"] = new(Access.Player, Claim);

    /// <summary>Somebody signs in. Who has been away for long has a bonus waiting until he takes it.</summary>
    public static void Greet(Player player, Items items, long now)
    {
        if (items.GetItemByName(WelcomeBack)?.itemId.ToString(CultureInfo.InvariantCulture) is not { } bonus) return;
        if (now - (player.Info[PlayerInfo.LastActive]?.Whole ?? now) >= LongAway) player.Offers[bonus] = 0;
        else if (!player.Offers.Has(bonus)) player.Offers[bonus] = now; // for newcomers it counts as taken
    }

    /// <summary>What can be had so often a day can be had as often again.</summary>
    /// <param name="changes">Of the call with which his day begins: what he has claimed with it counts.</param>
    public static void BeginDay(Player player, Items items, Changes changes)
    {
        var claimed = changes.In(player.Offers);
        foreach (var offer in items.GetGroup("OFFERS")?.items.Where(Items.IsDaily) ?? [])
        {
            string key = offer.itemId.ToString(CultureInfo.InvariantCulture);
            if (player.Offers[key] > 0) player.Offers[key] = claimed.ContainsKey(key) ? 1 : 0;
        }
    }

    void Claim(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (!int.TryParse(call["ofid"], NumberStyles.None, CultureInfo.InvariantCulture, out int id)) throw new Refusal(Refused.NotFound);
        if (items.GetItem(id) is not { } offer || !Groups.Contains(offer.group.groupName)) throw new Refusal(Refused.NotFound);
        string key = id.ToString(CultureInfo.InvariantCulture);
        long record = player.Offers[key];
        Facts facts = new(player, items);
        if (!Items.IsOfferActive(offer, record, facts, platform, call.Now))
            throw record == 0 ? new Refusal(Refused.NotFound) : Invalid(Refused.Claimed);
        if (offer.name.StartsWith(NewLogin, StringComparison.Ordinal) && !HasLogin(player, offer.name[NewLogin.Length..]))
            throw Invalid(Refused.CannotPay);
        var costs = Price.Read(offer.Costs, -1);
        if (!Items.CanPay(costs, facts)) throw Invalid(Refused.CannotPay);
        player.Pay(costs);

        var gains = (offer.Gives ?? new()).Copy();
        if (offer.name == WelcomeBack) gains[Stat.Cash] = Util.GetLong(gains, [Stat.Cash]) * Math.Max(1, player.Stats[Stat.Level]);
        if (offer.group.groupName == Finds) gains = player.Raise(gains, LeagueBonus.Finds, items)!;
        player.Gain(gains, call.Reply);
        player.Offers[key] = Items.IsCounted(offer) ? record + 1 : call.Now;
        call.Reply[ReplySection.Offer] = new Json { [Trade.Gains] = gains, [Trade.Costs] = offer.Costs?.Copy() };
    }

    bool HasLogin(Player player, string kind) =>
        accounts(player.Id).Any(account => account.Key.StartsWith(kind + ":", StringComparison.OrdinalIgnoreCase));

    static Refusal Invalid(string why) => new Refusal(Refused.BadRequest).With(Refused.Detail, why);
}
