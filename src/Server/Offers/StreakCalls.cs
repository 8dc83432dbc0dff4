using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The smuggler's boat leaves with product, and returns with cash. On consecutive days, it brings more each day.</summary>
sealed class StreakCalls(Players players, GameContent authored) : IFeature
{
    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["dailystreak/send"] = new(Access.Player, Send);
        routes["dailystreak/claim"] = new(Access.Player, Claim);
    }

    void Send(Call call)
    {
        var player = players.Of(call);
        var (day, key) = Today(player, call.Now);
        if (IsSent(player)) throw new Refusal(Refused.BoatIsOut);
        var cargo = day.Costs;
        if (!Items.CanPay(Price.Read(cargo, -1), new Facts(player, authored.Items))) throw new Refusal(Refused.BoatTooDear);
        player.Spend(cargo);
        player.Stats[Stat.BoatsSent]++;
        (player.Info[PlayerInfo.StreakSent], player.Info[PlayerInfo.StreakDay], player.Offers[key]) =
            (1, day.masteryLevel, call.Now); // starts again with the first day if days were missed
        call.Reply[ReplySection.Offer] = new Json { [Trade.Costs] = cargo?.Copy() };
    }

    void Claim(Call call)
    {
        var player = players.Of(call);
        var (day, key) = Today(player, call.Now);
        if (!IsSent(player)) throw new Refusal(Refused.BoatNotSent);
        if (call.Now < player.Offers[key] + Util.GetLong(day.data, ["C", "rgi"])) throw new Refusal(Refused.BoatNotBack);
        var gains = player.AddLeagueBonus(day.Gives?.Copy(), LeagueBonus.Boat, authored.Items);
        player.Gain(gains, call.Reply);
        (player.Info[PlayerInfo.StreakSent], player.Info[PlayerInfo.StreakDay], player.Offers[key]) =
            (0, Math.Min(day.masteryLevel + 1, day.masteries.Count - 1), call.Now);
        (call.Reply[ReplySection.Offer], call.Reply["dsiid"]) =
            (new Json { [Trade.Gains] = gains }, day.itemIdOrg.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Returns the player's current day in the series, and the key of the time at which the boat was last sent or unloaded.
    /// </summary>
    (Items.ItemConf Day, string Key) Today(Player player, long now)
    {
        if (authored.Items.GetGroupItem("DAILY_STREAK", "DAY_1") is not { } first) throw new Refusal(Refused.NotFound);
        string key = first.itemId.ToString(CultureInfo.InvariantCulture);
        int reached = (int)(player.Info[PlayerInfo.StreakDay]?.Whole ?? 0);
        return (authored.Items.GetCurrentDailyStreakItem(reached, player.Offers[key], now)!, key);
    }

    static bool IsSent(Player player) => player.Info[PlayerInfo.StreakSent]?.Whole == 1;
}
