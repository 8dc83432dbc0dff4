using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Crates that a player receives from the members of the mob, and sends to them. They are kept until they are opened.</summary>
sealed class MobGifts(
    Players players, Neighbours neighbours, Notices notices, Walls walls, GameContent authored, Rooms rooms, Outbox outbox)
    : IGifts, IPeriodicTask, IFeature
{
    /// <summary>
    /// Keys of the badge for unopened crates, of the player's note about the last
    /// check for new ones, and of the client's information about the last one.
    /// </summary>
    const string Waiting = "mg", Looked = "gifts", Last = "_gfi";

    /// <summary>Key of the time at which the player last sent crates.</summary>
    const string Sent = "lgft";

    const int Stamina = 10;

    /// <summary>Content of a crate, as a fraction of the recipient's income per hour.</summary>
    const double Part = 0.1;

    /// <summary>Identifies these gifts among other kinds.</summary>
    const string Crate = "mobgft";

    /// <summary>Kind of the notifications about new crates.</summary>
    const string Notice = "gift";

    /// <summary>Ends of the sentence that announces a crate. Successive crates have different ones.</summary>
    static readonly string[] Landings =
    [
        "It came down in one piece, more or less.", "A seagull has signed for it.", "The parachute opened. Later than planned.",
        "It says \"this way up\". It isn't.", "It has made its own parking space.", "Something in it is still moving.",
        "The roof was due for repair anyway.", "The neighbour would like his roses back.",
    ];

    public void AddTo(Dictionary<string, Route> routes) => routes["mobgifts/send_to_all"] = new(Access.Player, SendToAll);

    public IEnumerable<Entry> Read(string id, Player reader, long now)
    {
        if (id != reader.Id) throw new Refusal(Refused.BadRequest);
        Notices.MarkAsRead(reader, now, Notice);
        return reader.Gifts.Select(static row => row.Value).OrderBy(static gift => gift.Time);
    }

    public Json Take(Player player, string key, Json reply) => player.Open(player.Gifts, Waiting, key, reply);

    public void OnTimer(long since, long now)
    {
        foreach (string user in rooms.Online)
        {
            if (players[user] is { } player && Receive(player, now) is { } gift)
                outbox.Push(user, Crate, gift, $"{players[gift.From]!.Info[PlayerInfo.Name]!.Text} has sent you a crate");
        }
    }

    /// <summary>Adds the crates that residents have sent since the last check, up to the daily limit.</summary>
    /// <returns>The last new crate, or null.</returns>
    public Entry? Receive(Player player, long now)
    {
        _ = long.TryParse(player.Notes[Looked], NumberStyles.None, CultureInfo.InvariantCulture, out long since);
        Entry? last = null;
        foreach (var deed in since == 0 || player.Mob.Count == 0 ? [] : neighbours.Life.Deeds(since, now))
        {
            if (deed.Kind != DeedKind.Gifts || !IsOfMob(player, deed) || !Counts(player, deed.Time)) continue;
            last = Pack(player, ResidentDirectory.IdOf(deed.Who), deed.Time,
                new((ulong)deed.Time * ResidentDirectory.Count + (ulong)deed.Who));
        }
        if (last is not null || now - since > Resident.Hour) player.Notes[Looked] = $"{now}"; // saves a write access at each check
        return last;
    }

    /// <summary>Sends a crate to all members of the player's mob. Those for residents are not stored.</summary>
    void SendToAll(Call call)
    {
        var player = players.Of(call);
        long since = player.Info[Sent]?.Whole ?? 0;
        if (player.Mob.Count == 0 || call.Now < since + authored.Items.GetGameConfig("MGFSIN", 0)) throw new Refusal(Refused.BadRequest);
        player.Info[Sent] = call.Now;
        player.Stats[Stat.PlanesSent]++;
        foreach (var (id, _) in player.Mob.ToArray())
        {
            if (ResidentDirectory.NumberOf(id) >= 0 || players[id] is not { } friend || !Counts(friend, call.Now)) continue;
            var gift = Pack(friend, player.Id, call.Now, new((ulong)call.Now));
            outbox.Push(id, Crate, gift, $"{player.Info[PlayerInfo.Name]!.Text} has sent you a crate");
        }
    }

    static bool IsOfMob(Player player, in Deed deed) =>
        ResidentDirectory.IdOf(deed.Who) is var id && player.Mob.Has(id) && player.Mob[id] <= deed.Time;

    /// <summary>Counts a crate towards the daily limit. A day begins with its first crate.</summary>
    /// <returns>False if the limit is reached.</returns>
    bool Counts(Player player, long time)
    {
        var known = player.Info[Last];
        bool isSameDay = time < Util.GetLong(known, ["tfr"]) + authored.Items.GetGameConfig("MGFSIN", 0);
        long count = isSameDay ? Util.GetLong(known, ["c"]) : 0;
        if (count >= authored.Items.GetGameConfig("MGFDRC", 0)) return false;
        player.Info[Last] = new Json { ["tfr"] = isSameDay ? known!["tfr"] : time, ["c"] = count + 1 };
        return true;
    }

    Entry Pack(Player player, string from, long time, Dice dice)
    {
        long number = player.NextNumber("gift");
        string key = number.ToString("D9", CultureInfo.InvariantCulture);
        Json gains = dice.Chance(0.3f)
            ? new() { [Stat.Stamina] = Stamina }
            : new() { [Stat.Cash] = OfAnHour(Stat.Income), [Stat.Product] = OfAnHour(Stat.ProductIncome) };
        gains = player.AddLeagueBonus(gains, LeagueBonus.Gifts, authored.Items)!;
        Entry gift = new(key, from, time, "") { More = new Json { [PrizeField.Kind] = Crate, [Trade.Gains] = gains } };
        player.Gifts[key] = gift;
        player.Badges[Waiting] = player.Gifts.Count;
        var known = player.Info[Last]!.Copy();
        known["lginfo"] = new Json
        {
            [EntryField.Data] = new Json { [Trade.Gains] = gains }, [EntryField.Time] = time, [EntryField.From] = from,
        };
        player.Info[Last] = known;
        notices.Tell(player, Notice, $"{{0}} has sent you a crate. {Landings[number % Landings.Length]}", from, time);
        walls.Greet(player, from, "crate", time);
        return gift;

        long OfAnHour(string income) => Math.Max(1, (long)(player.Stats[income] * Part));
    }
}
