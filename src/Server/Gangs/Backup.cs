using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>
/// Members of a gang can ask each other for mercs, and send them. The mercs live in the gang house of the player who receives them.
/// </summary>
sealed class Backup(
    Players players, Gangs gangs, Requests requests, Volunteers volunteers, Fights fights, Notices notices, GangChat chat,
    GameContent authored, Rooms rooms, Outbox outbox) : IFeed, IPeriodicTask, IFeature
{
    /// <summary>Key of the badge for open requests of other members.</summary>
    const string Open = "clgrc";

    /// <summary>Kind of the notifications about received units.</summary>
    const string Notice = "gang";

    /// <summary>
    /// Statistics of the units that a player has asked for, sent and received. With the prefix, they count only for the current gang.
    /// </summary>
    public static readonly string[] Figures = [GangField.BackupAsked, Stat.BackupSent, Got];
    public const string OfThisGang = "cl_";

    const string Got = "clrqrcc";

    /// <summary>Experience that the gang gains from each unit that is sent.</summary>
    const int Experience = 5;

    public void AddTo(Dictionary<string, Route> routes)
    {
        routes["clans/ask_backup"] = new(Access.Player, Ask);
        routes["clans/donate"] = new(Access.Player, Send);
    }

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (!IsOpenTo(id, reader.Id)) throw new Refusal(Refused.NoGang);
        Notices.MarkAsRead(reader, now, Notice); // the page with the requests also shows the units in the gang house
        return requests.Of(id, now);
    }

    public bool IsOpenTo(string id, string user) => chat.IsOpenTo(id, user);

    /// <summary>Notifies players who are online of arriving units and new requests.</summary>
    public void OnTimer(long since, long now)
    {
        foreach (var player in rooms.Online.Select(user => players[user]).OfType<Player>().ToArray()) Receive(player, now);
        foreach (string gang in chat.Listening)
            foreach (var request in requests.Of(gang, now)
                .Where(request => request.Time >= since && ResidentDirectory.NumberOf(request.From) >= 0))
                outbox.NotifyReaders(FeedType.BackupRequests, gang, request, players[request.From]);
    }

    /// <summary>Moves the units that have arrived since the last call into the gang house.</summary>
    public void Receive(Player player, long now)
    {
        foreach (var (key, merc) in player.Backup.Where(row => row.Value.Time <= now).OrderBy(static row => row.Value.Time).ToArray())
        {
            player.Backup.Remove(key);
            int unit = Util.GetInt(merc.More, [Volunteers.Unit]);
            var request = requests.Find(player.Gang, Util.GetStr(merc.More, [Volunteers.Request]) ?? "", now);
            if (request is not null && !requests.IsOpen(request)) continue; // other members have already sent enough
            if (MoveIn(player, unit, merc.From, merc.Time, now) && request is not null) Answer(player.Gang, request, unit);
        }
        CountOpen(player, now);
    }

    public void OnGangJoined(Player player, long now) => CountOpen(player, now);

    /// <summary>Called when the player leaves the gang. Units in the gang house stay there, and those on their way are cancelled.</summary>
    public void OnGangLeft(Player player)
    {
        foreach (var (merc, _) in player.Backup.ToArray()) player.Backup.Remove(merc);
        requests.Withdraw(player);
        player.Badges[Open] = 0;
    }

    void Ask(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (player.Gang == "") throw new Refusal(Refused.NoGang);
        var facts = ElapsedTime.Settle(player, items, call);
        if (items.FindGangHouse(facts) is not { } house)
            throw new Refusal(Refused.ItemMissing).With(Refused.Item, $"{items.gangHouse!.itemId}");
        int beds = items.GetFreeSpace(facts, house);
        if (beds <= 0) throw new Refusal(Refused.CampFull);
        if (call.Now < (player.Info[PlayerInfo.LastBackupRequest]?.Whole ?? 0) + items.BackupCooldown)
            throw new Refusal(Refused.BadRequest);
        player.Info[PlayerInfo.LastBackupRequest] = call.Now;
        Count(player, GangField.BackupAsked);
        gangs.AddedTo(player.Gang)[GangField.BackupAsked]++;
        var request = requests.Add(player.Gang, player, PlayerText.Clean(call["m"]), call.Now);
        volunteers.ScheduleUnits(player, request, beds);
        call.Reply[ReplySection.Entry] = Entry.Write(request);
        outbox.NotifyReaders(FeedType.BackupRequests, player.Gang, request, player);
    }

    /// <summary>Sends one of the player's mercs to a member who has asked for backup.</summary>
    void Send(Call call)
    {
        var (player, items) = (players.Of(call), authored.Items);
        if (player.Gang == "") throw new Refusal(Refused.NoGang);
        if (requests.Of(player.Gang, call.Now).FirstOrDefault(request => request.Key == call["k"]) is not { } request
            || request.From == player.Id || !requests.IsOpen(request)) throw new Refusal(Refused.Claimed);
        if (!int.TryParse(call["iid"], NumberStyles.None, CultureInfo.InvariantCulture, out int unit)
            || items.GetItem(unit) is not { } merc || !Items.IsBackup(merc)) throw new Refusal(Refused.BadRequest);
        fights.SettleUnfinished(player, call.Now, call.Reply); // a unit that is sent away must not take part in a fight
        Facts facts = new(player, items);
        ElapsedTime.Apply(player, facts, items, call.Now, call.Reply);
        string camp = AttackUnits.Camps(facts, items).FirstOrDefault(camp => Camp.Free(facts.Units[camp], merc.itemId) > 0)
            ?? throw new Refusal(Refused.NobodyToSend);
        if (ResidentDirectory.NumberOf(request.From) < 0 && !MoveIn(players[request.From]!, merc.itemId, player.Id, call.Now, call.Now))
            throw new Refusal(Refused.CampFull);
        Camp.Add(facts.Units, camp, merc.itemId, -1);
        facts.Save();
        Totals.Update(player, facts, items, call.Now);
        Count(player, Stat.BackupSent);
        call.Reply[ReplySection.UnitsSpent] =
            Json.List(new Json { [MoveField.Camp] = camp, [MoveField.Unit] = $"{merc.itemId}", [MoveField.Count] = 1 });
        bool isFirst = Requests.CountSent(request) == 0;
        call.Reply[ReplySection.Entry] = Entry.Write(Answer(player.Gang, request, merc.itemId));
        call.Reply[ReplySection.GangStats] = gangs.Get(player.Gang)[CardField.Stats];
        CountOpen(player, call.Now);
        if (isFirst) chat.Say("backup came", player, request.From, call.Now);
    }

    /// <summary>Adds a unit to a request, and notifies the gang.</summary>
    Entry Answer(string gang, Entry request, int unit)
    {
        var added = gangs.AddedTo(gang);
        added[Stat.BackupSent]++;
        added[GangField.Experience] += Experience;
        request = requests.Answer(gang, request, unit);
        outbox.NotifyReaders(FeedType.BackupRequests, gang, request, players[request.From]);
        return request;
    }

    /// <summary>Adds a received unit to the gang house.</summary>
    /// <param name="time">Time of arrival in Unix seconds.</param>
    /// <returns>False if there is no bed for the unit.</returns>
    bool MoveIn(Player player, int unit, string from, long time, long now)
    {
        Facts facts = new(player, authored.Items);
        if (authored.Items.GetItem(unit) is not { } merc || authored.Items.FindGangHouse(facts) is not { } house
            || authored.Items.GetFreeSpace(facts, house) < merc.sceneItemInfo.unitSpace) return false;
        Camp.Add(facts.Units, house.InstanceId, merc.itemId);
        facts.Save();
        Totals.Update(player, facts, authored.Items, now);
        Count(player, Got);
        notices.Tell(player, Notice, $"{{0}} has sent you backup: 1 {merc.locale.name}.", from, time);
        if (rooms.IsIn(player.Id, $"{FeedType.BackupRequests}:{player.Gang}")) Notices.MarkAsRead(player, now, Notice);
        outbox.NotifyUnitArrived(player.Id, house.InstanceId, merc.itemId, from, facts.Units[house.InstanceId]!);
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
