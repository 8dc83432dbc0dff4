using System.Globalization;
using Catalogue;

namespace Server;

sealed class PlayerCalls(Players players, Authored authored) : IFeature
{
    const int MostAtOnce = 200;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["user/check_level_update"] = new(Access.Player, CheckLevel);
        routes["user/get_shared"] = new(Access.Player, call => Show(call, call["uids"].Split(',', MostAtOnce + 1).Take(MostAtOnce)));
        routes["user/get_profile_data"] = new(Access.Player, call => Show(call, [call["uid"]]));
    }

    /// <summary>Each new level brings something, and room for more.</summary>
    void CheckLevel(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        Due.Settle(player, items, call); // the game asks when somebody has been trained
        long level = player.Stats["l"], reached = items.GetLevelFor(level, player.Stats["xp"]);
        if (reached == level) return;
        var risen = call.Reply["_lvui"] = Json.List();
        while (level++ < reached)
        {
            var gains = items.GetGroupItem("LEVELS", level.ToString(CultureInfo.InvariantCulture))?.data["OLU"]?["dbup"];
            player.Gain(gains, call.Reply);
            var (before, now) = (LimitOf(level - 1), LimitOf(level));
            player.Stats["sm"] += now.Stamina - before.Stamina;
            player.Stats["mc"] += now.Recruits - before.Recruits;
            risen.Add(new Json { ["l"] = level, ["dbup"] = gains });
        }
        player.Stats["l"] = reached;
    }

    LevelLimit LimitOf(long level) => authored.Backstage.Levels[(int)Math.Min(level, authored.Backstage.Levels.Count - 1)];

    void Show(Call call, IEnumerable<string> users)
    {
        foreach (string user in users.Distinct()) call.Show(players[user]);
    }
}
