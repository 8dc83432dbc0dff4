using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Members of a gang ask each other for mercs, and send them. They live in the gang house of whoever gets them.</summary>
sealed class Backup(
    Players players, Gangs gangs, Requests requests, Volunteers volunteers, Fights fights, Notices notices, GangChat chat,
    Authored authored, Rooms rooms, Outbox outbox) : IFeed, IFollowsTime, IFeature
{
    /// <summary>The badge for requests of others.</summary>
    const string Open = "clgrc";

    /// <summary>How often a player has asked, sent and got something; with the prefix, in his present gang.</summary>
    public static readonly string[] Figures = [GangField.BackupAsked, Stat.BackupSent, Got];
    public const string OfThisGang = "cl_";

    const string Got = "clrqrcc";

    /// <summary>What a gang learns from each who is sent.</summary>
    const int Experience = 5;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["clans/ask_backup"] = new(Access.Player, Ask);
        routes["clans/donate"] = new(Access.Player, Send);
    }

    public IEnumerable<Entry> Read(string id, Player reader, long now) =>
        IsOpenTo(id, reader.Id) ? requests.Of(id, now) : throw new Refusal(Refused.NoGang);

    public bool IsOpenTo(string id, string user) => chat.IsOpenTo(id, user);

    /// <summary>Whoever is online sees at once who arrives, and who asks.</summary>
    public void Follow(long since, long now)
    {
        foreach (var player in rooms.Online.Select(user => players[user]).OfType<Player>().ToArray()) Receive(player, now);
        foreach (string gang in chat.Listening)
            foreach (var request in requests.Of(gang, now).Where(request => request.Time >= since && Cast.NumberOf(request.From) >= 0))
                outbox.Tell(FeedType.BackupRequests, gang, request, players[request.From]);
    }

    /// <summary>Whoever has arrived since somebody last looked moves in.</summary>
    public void Receive(Player player, long now)
    {
        foreach (var (key, merc) in player.Backup.Where(row => row.Value.Time <= now).OrderBy(static row => row.Value.Time).ToArray())
        {
            player.Backup.Remove(key);
            int unit = Util.GetInt(merc.More, [Volunteers.Unit]);
            var request = requests.Find(player.Gang, Util.GetStr(merc.More, [Volunteers.Request]) ?? "", now);
            if (request is not null && !requests.IsOpen(request)) continue; // others were faster
            if (MoveIn(player, unit, merc.From, merc.Time, now) && request is not null) Answer(player.Gang, request, unit);
        }
        CountOpen(player, now);
    }

    /// <summary>He leaves his gang. Whom it has sent him stays with him; who is still on his way turns round.</summary>
    public void Forget(Player player)
    {
        foreach (var (merc, _) in player.Backup.ToArray()) player.Backup.Remove(merc);
        requests.Withdraw(player);
        player.Badges[Open] = 0;
    }

    void Ask(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (player.Gang == "") throw new Refusal(Refused.NoGang);
        var facts = Due.Settle(player, items, call);
        if (items.FindGangHouse(facts) is not { } house)
            throw new Refusal(Refused.ItemMissing).With(Refused.Item, $"{items.gangHouse!.itemId}");
        int beds = items.GetFreeSpace(facts, house);
        if (beds <= 0) throw new Refusal(Refused.CampFull);
        if (call.Now < (player.Info[PlayerInfo.LastBackupRequest]?.Whole ?? 0) + items.BackupPause) throw new Refusal(Refused.BadRequest);
        player.Info[PlayerInfo.LastBackupRequest] = call.Now;
        Count(player, GangField.BackupAsked);
        gangs.AddedTo(player.Gang)[GangField.BackupAsked]++;
        var request = requests.Add(player.Gang, player, PlayerText.Clean(call["m"]), call.Now);
        volunteers.Promise(player, request, beds);
        call.Reply[ReplySection.Entry] = Entry.Write(request);
        outbox.Tell(FeedType.BackupRequests, player.Gang, request, player);
    }

    /// <summary>One of his own mercs goes to whoever has asked.</summary>
    void Send(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (player.Gang == "") throw new Refusal(Refused.NoGang);
        if (requests.Of(player.Gang, call.Now).FirstOrDefault(request => request.Key == call["k"]) is not { } request
            || request.From == player.Id || !requests.IsOpen(request)) throw new Refusal(Refused.Claimed);
        if (!int.TryParse(call["iid"], NumberStyles.None, CultureInfo.InvariantCulture, out int unit)
            || items.GetItem(unit) is not { } merc || !Items.IsBackup(merc)) throw new Refusal(Refused.BadRequest);
        fights.CloseLeft(player, call.Now, call.Reply); // nobody is in two places
        Facts facts = new(player, items);
        Due.Apply(player, facts, items, call.Now, call.Reply);
        string camp = Force.Camps(facts, items).FirstOrDefault(camp => Camp.Free(facts.Units[camp], merc.itemId) > 0)
            ?? throw new Refusal(Refused.NobodyToSend);
        if (Cast.NumberOf(request.From) < 0 && !MoveIn(players[request.From]!, merc.itemId, player.Id, call.Now, call.Now))
            throw new Refusal(Refused.CampFull);
        Camp.Add(facts.Units, camp, merc.itemId, -1);
        facts.Keep();
        Totals.Update(player, facts, items, call.Now);
        Count(player, Stat.BackupSent);
        call.Reply[ReplySection.UnitsSpent] =
            Json.List(new Json { [MoveField.Camp] = camp, [MoveField.Unit] = $"{merc.itemId}", [MoveField.Count] = 1 });
        call.Reply[ReplySection.Units] = new Json { [camp] = facts.Units[camp] };
        bool isFirst = Requests.CountSent(request) == 0;
        call.Reply[ReplySection.Entry] = Entry.Write(Answer(player.Gang, request, merc.itemId));
        call.Reply[ReplySection.GangStats] = gangs.Get(player.Gang)[CardField.Stats];
        CountOpen(player, call.Now);
        if (isFirst) chat.Say("backup came", player, request.From, call.Now);
    }

    /// <summary>Everybody in the gang sees it.</summary>
    Entry Answer(string gang, Entry request, int unit)
    {
        var added = gangs.AddedTo(gang);
        added[Stat.BackupSent]++;
        added[GangField.Experience] += Experience;
        request = requests.Answer(gang, request, unit);
        outbox.Tell(FeedType.BackupRequests, gang, request, players[request.From]);
        return request;
    }

    /// <param name="time">When he arrived.</param>
    /// <returns>False when there is no bed for him. Then he goes home.</returns>
    bool MoveIn(Player player, int unit, string from, long time, long now)
    {
        Facts facts = new(player, authored.Items);
        if (authored.Items.GetItem(unit) is not { } merc || authored.Items.FindGangHouse(facts) is not { } house
            || authored.Items.GetFreeSpace(facts, house) < merc.sceneItemInfo.unitSpace) return false;
        Camp.Add(facts.Units, house.InstanceId, merc.itemId);
        facts.Keep();
        Totals.Update(player, facts, authored.Items, now);
        Count(player, Got);
        notices.Tell(player, "gang", $"{{0}} has sent you backup: 1 {merc.locale.name}.", from, time);
        outbox.Arrive(player.Id, house.InstanceId, merc.itemId, from, facts.Units[house.InstanceId]!);
        return true;
    }

    void CountOpen(Player player, long now)
    {
        int open = player.Gang == "" ? 0
            : requests.Of(player.Gang, now).Count(request => request.From != player.Id && requests.IsOpen(request));
        if (player.Badges[Open] != open) player.Badges[Open] = open;
    }

    static void Count(Player player, string figure)
    {
        player.Stats[figure]++;
        player.Stats[OfThisGang + figure]++;
    }
}
