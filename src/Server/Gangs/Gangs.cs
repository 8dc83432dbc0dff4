using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// The gangs of the residents, which players can join. Their victories and defeats are the sum of those of their residents.
/// </summary>
sealed class Gangs(RecordStore shared, Players players, Neighbours neighbours, GameContent authored)
{
    const long FirstCode = 100_000;

    readonly Dictionary<string, Rows<long>> _added = [];

    /// <summary>All gangs and their members, in the client's format.</summary>
    public IEnumerable<Json> All => authored.Backstage.Gangs.Select((gang, index) => Describe(gang, index));

    /// <exception cref="Refusal">There is no gang with this id.</exception>
    public Json Get(string id) => Find(id) ?? throw new Refusal(Refused.GangNotFound);

    /// <summary>Adds the gangs of the players in the reply, so that the client can show them.</summary>
    /// <param name="ids">May contain empty strings and duplicates.</param>
    public void Introduce(Call call, IEnumerable<string> ids) =>
        call.Reply[ReplySection.Gangs] = Json.List([.. ids.Distinct().Select(Find).OfType<Json>()]);

    /// <summary>Adds a gang with all its members to the reply.</summary>
    public void Show(Call call, Json gang, bool isBrief = false)
    {
        call.Reply[ReplySection.WholeGangs] = Json.List(gang);
        for (int index = 0; gang[CardField.Members]![index] is { } member; index++)
            call.Show(players[member[CardField.Member]!.Text!], isBrief);
    }

    /// <summary>Adds the player's own gang to the reply at the sign-in. If the gang no longer exists, the player leaves it.</summary>
    public void ShowOwn(Call call, Player player)
    {
        if (player.Gang == "") return;
        if (Find(player.Gang) is { } gang) Show(call, gang, isBrief: true);
        else player.Info[PlayerInfo.Gang] = "";
    }

    /// <summary>Returns true while the gang accepts new members.</summary>
    public bool IsOpen(Json gang, long now) => Util.GetLong(gang[CardField.Info], [GangField.Opened]) + authored.Items.OpenGangTime > now;

    public bool IsFull(Json gang) =>
        gang[CardField.Members]!.Count >= authored.Backstage.GangLevels[Util.GetInt(gang[CardField.Stats], [GangField.Level]) - 1].Members;

    /// <summary>
    /// Returns what players have added to the gang: experience, and the number of units that they have asked for and sent.
    /// </summary>
    public Rows<long> AddedTo(string gang)
    {
        if (!_added.TryGetValue(gang, out var rows)) _added[gang] = rows = shared.ForOwner(gang).Numbers("gang");
        return rows;
    }

    Json? Find(string id)
    {
        var gangs = authored.Backstage.Gangs;
        for (int index = 0; index < gangs.Count; index++) if (Neighbours.GangId(index) == id) return Describe(gangs[index], index);
        return null;
    }

    Json Describe(Gang gang, int index)
    {
        string id = Neighbours.GangId(index);
        var (items, added) = (authored.Items, AddedTo(id));
        Resident[] people = [.. neighbours.MembersOf(id).OrderByDescending(static person => person.Figures.Experience)];
        Json members = Json.List();
        var ranks = items.GetClanRanks();
        // The first member is the leader, the next two have the second rank,
        // the next four the third, and so on. Players have the lowest rank.
        for (int place = 0; place < people.Length; place++)
            Enlist(ResidentDirectory.IdOf(people[place].Number), ranks[Math.Min((int)Math.Log2(place + 1), ranks.Count - 1)]);
        foreach (var player in players.Real) if (player.Gang == id) Enlist(player.Id, ranks[^1]);
        int won = people.Sum(static person => person.Figures.RaidsWon);
        long experience = items.clanLevelXPMap.GetValueOrDefault(gang.Level - 1) + 1 + added[GangField.Experience];
        return new Json
        {
            [CardField.Gang] = id,
            [CardField.Info] = new Json
            {
                [GangField.Name] = gang.Name, [GangField.Emblem] = $"item:{items.GetItemByName(gang.Emblem)!.itemId}",
                [GangField.Motto] = gang.Motto,
                [GangField.Founded] = Neighbours.Opened + gang.FoundedDay * Resident.Day, [GangField.Code] = FirstCode + index * 7919,
                [GangField.Opened] = OpenedAt(index, neighbours.Now),
            },
            [CardField.Stats] = new Json
            {
                [GangField.Experience] = experience, [GangField.Level] = items.GetGangLevelFor(gang.Level, experience),
                [GangField.FightsWon] = won, [GangField.FightsLost] = people.Sum(static person => person.Figures.Raids) - won,
                [GangField.Members] = members.Count,
                [GangField.BackupAsked] = added[GangField.BackupAsked], [Stat.BackupSent] = added[Stat.BackupSent],
            },
            [CardField.Members] = members,
            ["blocked"] = Json.List(),
        };

        void Enlist(string member, Items.ItemConf rank) =>
            members.Add(new()
            {
                [CardField.Member] = member, [GangField.Rank] = int.Parse(rank.name, CultureInfo.InvariantCulture), [GangField.Motto] = "",
            });
    }

    /// <summary>
    /// Returns when the gang last began to accept members. The gangs take turns, so that half of them accept members at any time.
    /// </summary>
    long OpenedAt(int index, long now)
    {
        long round = 2 * authored.Items.OpenGangTime, turn = index * round / authored.Backstage.Gangs.Count;
        return now - (now - turn) % round;
    }
}
