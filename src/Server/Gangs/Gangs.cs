using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The gangs of the neighbours. Nobody real is in one.</summary>
sealed class Gangs(Neighbours neighbours, Authored authored)
{
    const long FirstCode = 100_000;
    const long SecondsOfADay = 24 * 60 * 60;

    Json[]? _all;

    /// <summary>As the game knows them, members included.</summary>
    public IReadOnlyList<Json> All => _all ??= Make();

    Json[] Make()
    {
        var members = neighbours.All.Where(player => player.Info["clid"]!.Text != "").ToLookup(player => player.Info["clid"]!.Text!);
        return [.. authored.Backstage.Gangs.Select((gang, index) => Describe(gang, index, [.. members[Neighbours.GangId(index)].OrderByDescending(player => player.Stats["xp"])]))];
    }

    Json Describe(Gang gang, int index, Player[] members)
    {
        var items = authored.Items;
        long xp = items.clanLevelXPMap.GetValueOrDefault(gang.Level - 1) + 1;
        Json list = Json.List();
        var ranks = items.GetClanRanks();
        for (int place = 0; place < members.Length; place++)
        {
            // One boss, two below him, and so on.
            var rank = ranks[Math.Min((int)Math.Log2(place + 1), ranks.Count - 1)];
            list.Add(new() { ["u"] = members[place].Id, ["r"] = int.Parse(rank.name, CultureInfo.InvariantCulture), ["tg"] = "" });
        }
        return new Json
        {
            ["clid"] = Neighbours.GangId(index),
            ["info"] = new Json { ["n"] = gang.Name, ["avh"] = members[0].Info["avh"], ["tg"] = "", ["tc"] = Neighbours.Opened + index * 40 * SecondsOfADay, ["clcd"] = FirstCode + index * 7919, ["t_rms"] = 0 },
            ["stats"] = new Json { ["clxp"] = xp, ["cllv"] = gang.Level, ["clfw"] = gang.Level * 9, ["clfl"] = gang.Level * 4, ["clmbc"] = members.Length },
            ["members"] = list,
            ["blocked"] = Json.List(),
        };
    }
}
