/*
 * Lets a player exchange diamonds for packs of one deal. The item id and the count come from the
 * call, and Items supplies the content and the cost. Diamonds are paid before the goods are handed
 * out. A shield moves its end time in the player's info, while other goods go through Gain.
 */
using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Sells resources and shields for diamonds.</summary>
sealed class DealCalls(Players players, GameContent authored) : IFeature
{
    const string Shield = "shld";

    public void AddTo(Dictionary<string, Route> routes) => routes["inventory/buy_deal"] = new(Access.Player, Buy);

    /// <summary>The amount of cash and product is not limited by the storage.</summary>
    void Buy(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (Read(call["iid"]) is not { } id || items.GetItem(id) is not { group.groupName: "DEALS" } deal)
            throw new Refusal(Refused.NobodyThere);
        var (property, pack) = Items.GetDealPack(deal);
        // A count of 0, or one that Read turns into null, fails the pattern and is refused.
        if (Read(call["c"]) is not (>= 1 and var count) || pack < 1) throw new Refusal(Refused.BadRequest);
        long cost = Items.GetDealCost(deal, count);
        if (cost < 1) throw new Refusal(Refused.BadRequest);
        player.PayDiamonds(cost);

        long amount = pack * count;
        Json gains = new() { [property] = amount };
        if (property == Shield)
        {
            // Without an earlier shield the end is 0. A null from GetShieldEnd refuses the
            // purchase.
            long end = player.Info[PlayerInfo.ShieldEnd]?.Whole ?? 0;
            player.Info[PlayerInfo.ShieldEnd] =
                items.GetShieldEnd(end, amount, call.Now) ?? throw new Refusal(Refused.ShieldTooLong);
        }
        else
        {
            // Otherwise, stamina that was restored since the last call would be lost.
            if (property == Stat.Stamina) ElapsedTime.RestoreStamina(player, new(player, items), items, call.Now);
            player.Gain(gains, call.Reply);
        }
        call.Reply[ReplySection.Deal] = new Json { [Trade.Gains] = gains, [Trade.Costs] = new Json { [Stat.SpecialCash] = -cost } };
    }

    /// <summary>
    /// Accepts digits only: "12" gives 12, but "-1", " 1" and numbers beyond the int range give
    /// null.
    /// </summary>
    static int? Read(string number) => int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int value) ? value : null;
}
