using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Calls for offers: bonuses, finds in the hood, and what can be had for resources.</summary>
/// <param name="platform">Offers for other platforms are not available.</param>
/// <param name="accounts">Returns the accounts of a player, by player id.</param>
sealed class OfferCalls(Players players, GameContent authored, string platform, Func<string, IEnumerable<Account>> accounts) : IFeature
{
    const string WelcomeBack = "WELCOME_BACK_BONUS";
    const long LongAway = 7 * 24 * 3600;

    /// <summary>Prefix of the rewards for adding an account. The kind of account follows, with two or three letters.</summary>
    const string NewLogin = "LOGIN_REWARD_";

    /// <summary>Group of the offers that lie around in the hood.</summary>
    const string Finds = "SCENE_OFFERS";

    /// <summary>Groups of the offers that can be claimed here. Others only announce a sale, or have separate calls.</summary>
    static readonly HashSet<string> Groups = ["OFFERS", "PROMOTIONS", "SCENE_DEALS", Finds, "APP_PROMO"];

    public void AddTo(Dictionary<string, Route> routes) => routes["offers/claim"] = new(Access.Player, Claim);

    /// <summary>Called at each sign-in. After a long absence, a bonus is available until the player claims it.</summary>
    public static void Greet(Player player, Items items, long now)
    {
        if (items.GetItemByName(WelcomeBack)?.itemId.ToString(CultureInfo.InvariantCulture) is not { } bonus) return;
        if (now - (player.Info[PlayerInfo.LastActive]?.Whole ?? now) >= LongAway) player.Offers[bonus] = 0;
        else if (!player.Offers.Has(bonus)) player.Offers[bonus] = now; // counts as claimed for new players
    }

    /// <summary>Resets the offers that are limited per day.</summary>
    /// <param name="changes">Changes of the call with which the player's day
    /// begins. Offers that it has claimed already count for the new day.</param>
    public static void BeginDay(Player player, Items items, Changes changes)
    {
        var claimed = changes.GetPreviousValues(player.Offers);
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
        if (offer.group.groupName == Finds) gains = player.AddLeagueBonus(gains, LeagueBonus.Finds, items)!;
        player.Gain(gains, call.Reply);
        player.Offers[key] = Items.IsCounted(offer) ? record + 1 : call.Now;
        call.Reply[ReplySection.Offer] = new Json { [Trade.Gains] = gains, [Trade.Costs] = offer.Costs?.Copy() };
    }

    bool HasLogin(Player player, string kind) =>
        accounts(player.Id).Any(account => account.Key.StartsWith(kind + ":", StringComparison.OrdinalIgnoreCase));

    static Refusal Invalid(string why) => new Refusal(Refused.BadRequest).With(Refused.Detail, why);
}
