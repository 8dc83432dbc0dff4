/*
 * Applies level-ups and returns the public data of players. CheckLevel compares the stored level
 * with the one that the experience allows, and grants each level in between. Both lookup routes
 * end in Show, which adds the players and then their gangs to the reply.
 */
using System.Globalization;
using Catalogue;

namespace Server;

sealed class PlayerCalls(Players players, Gangs gangs, GameContent authored) : IFeature
{
    const int MostAtOnce = 200;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["user/check_level_update"] = new(Access.Player, CheckLevel);
        // Of 250 ids, the split leaves the last 50 joined in piece 201, which Take drops.
        routes["user/get_shared"] = new(Access.Player, call => Show(call, call["uids"].Split(',', MostAtOnce + 1).Take(MostAtOnce)));
        routes["user/get_profile_data"] = new(Access.Player, call => Show(call, [call["uid"]]));
    }

    /// <summary>Applies all levels that the player has reached, with their rewards and higher limits.</summary>
    void CheckLevel(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        ElapsedTime.Settle(player, items, call); // the client makes this call when units have been trained
        long level = player.Stats[Stat.Level], reached = items.GetLevelFor(level, player.Stats[Stat.Xp]);
        if (reached == level) return;
        var risen = call.Reply[ReplySection.LevelUps] = Json.List();
        // From level 3 to 5, the body runs with 4 and 5, because the comparison precedes the
        // increment.
        while (level++ < reached)
        {
            var gains = items.GetGroupItem("LEVELS", level.ToString(CultureInfo.InvariantCulture))?.data["OLU"]?[Trade.Gains];
            player.Gain(gains, call.Reply);
            // Adding only the difference between both limits keeps increases that came from
            // elsewhere.
            var (before, now) = (LimitOf(level - 1), LimitOf(level));
            player.Stats[Stat.StaminaMax] += now.Stamina - before.Stamina;
            player.Stats[Stat.Recruits] += now.Recruits - before.Recruits;
            risen.Add(new Json { [Stat.Level] = level, [Trade.Gains] = gains });
        }
        player.Stats[Stat.Level] = reached;
    }

    /// <summary>
    /// Levels beyond the table use its last entry, so these limits stop rising there.
    /// </summary>
    LevelLimit LimitOf(long level) => authored.Backstage.Levels[(int)Math.Min(level, authored.Backstage.Levels.Count - 1)];

    void Show(Call call, IEnumerable<string> users)
    {
        // Unknown ids give null, which OfType drops.
        Player[] shown = [.. users.Distinct().Select(user => players[user]).OfType<Player>()];
        foreach (var player in shown) call.Show(player);
        gangs.Introduce(call, shown.Select(static player => player.Gang));
    }
}
