using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>The gangs of the neighbours. Nobody real is in one. What they have won and lost is what their members have.</summary>
sealed class Gangs(Neighbours neighbours, Authored authored)
{
    const long FirstCode = 100_000;
    const long SecondsOfADay = 24 * 60 * 60;

    /// <summary>As the game knows them, members included.</summary>
    public IReadOnlyList<Json> All
    {
        get
        {
            var members = neighbours.Life.People.Where(static person => person.Gang >= 0).ToLookup(static person => person.Gang);
            return [.. authored.Backstage.Gangs.Select((gang, index) => Describe(gang, index, Sort(members[index])))];
        }
    }

    static Resident[] Sort(IEnumerable<Resident> members) => [.. members.OrderByDescending(static person => person.Figures.Experience)];

    Json Describe(Gang gang, int index, Resident[] members)
    {
        var items = authored.Items;
        Json list = Json.List();
        var ranks = items.GetClanRanks();
        for (int place = 0; place < members.Length; place++)
        {
            // One boss, two below him, and so on.
            var rank = ranks[Math.Min((int)Math.Log2(place + 1), ranks.Count - 1)];
            string member = Cast.IdOf(members[place].Number);
            list.Add(new() { ["u"] = member, ["r"] = int.Parse(rank.name, CultureInfo.InvariantCulture), ["tg"] = "" });
        }
        int won = members.Sum(static person => person.Figures.RaidsWon);
        return new Json
        {
            ["clid"] = Neighbours.GangId(index),
            ["info"] = new Json
            {
                ["n"] = gang.Name, ["avh"] = $"item:{items.GetItemByName(gang.Emblem)!.itemId}", ["tg"] = gang.Motto,
                ["tc"] = Neighbours.Opened + index * 40 * SecondsOfADay, ["clcd"] = FirstCode + index * 7919, ["t_rms"] = 0,
            },
            ["stats"] = new Json
            {
                ["clxp"] = items.clanLevelXPMap.GetValueOrDefault(gang.Level - 1) + 1, ["cllv"] = gang.Level,
                ["clfw"] = won, ["clfl"] = members.Sum(static person => person.Figures.Raids) - won, ["clmbc"] = members.Length,
            },
            ["members"] = list,
            ["blocked"] = Json.List(),
        };
    }
}
