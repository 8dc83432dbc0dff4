namespace Server;

/// <summary>
/// Requests for backup in each gang. Every half hour, a resident makes a request, so that players can always help
/// someone. These requests are calculated when needed. Only those that players have made or answered are stored.
/// </summary>
sealed class Requests(RecordStore shared, Neighbours neighbours, GameContent authored)
{
    /// <summary>Key in an entry for the units that were sent.</summary>
    const string Units = "u";

    const long HalfHour = Resident.Hour / 2;

    readonly Dictionary<string, Rows<Entry>> _stored = [];

    long Lasting => authored.Items.BackupRequestSeconds;

    /// <summary>Returns all requests that have not expired, oldest first, including those that are already fulfilled.</summary>
    public IEnumerable<Entry> Of(string gang, long now)
    {
        var stored = StoredOf(gang);
        return AskedByPeople(gang, now - Lasting, now).Where(request => !stored.Has(request.Key))
            .Concat(stored.Select(static row => row.Value).Where(request => request.Time >= now - Lasting))
            .OrderBy(static request => request.Time);
    }

    /// <summary>Returns null if the request is unknown. Stored requests are found even after they have expired.</summary>
    public Entry? Find(string gang, string key, long now) =>
        StoredOf(gang)[key] ?? Of(gang, now).FirstOrDefault(request => request.Key == key);

    public static int CountSent(Entry request) => request.More?[Units]?.Count ?? 0;

    public bool IsOpen(Entry request) => CountSent(request) < authored.Items.MaxBackupUnits;

    public Entry Add(string gang, Player player, string text, long now)
    {
        var rows = StoredOf(gang);
        foreach (var (key, old) in rows.ToArray()) if (old.Time < now - Lasting) rows.Remove(key);
        return Keep(gang, Make(player.Id, now, text));
    }

    /// <summary>Deletes the requests of a player who leaves the gang.</summary>
    public void Withdraw(Player player)
    {
        var rows = StoredOf(player.Gang);
        foreach (var (key, request) in rows.ToArray()) if (request.From == player.Id) rows.Remove(key);
    }

    /// <summary>Adds a unit that was sent to a request.</summary>
    public Entry Answer(string gang, Entry request, int unit)
    {
        var more = request.More?.Copy() ?? new();
        (more[Units] ??= Json.List()).Add(unit);
        return Keep(gang, request with { More = more });
    }

    Entry Keep(string gang, Entry request) => StoredOf(gang)[request.Key] = request;

    static Entry Make(string from, long time, string text) =>
        new($"{time}.{from}", from, time, text) { More = new Json { [Units] = Json.List() } };

    /// <summary>
    /// Returns the requests of residents. A resident who is awake makes one every half hour. Groups of
    /// members take turns, so that no member has two requests at the same time.
    /// </summary>
    IEnumerable<Entry> AskedByPeople(string gang, long from, long to)
    {
        Resident[] members = [.. neighbours.MembersOf(gang)];
        if (members.Length == 0) yield break;
        long groups = Lasting / HalfHour + 1;
        for (long turn = from / HalfHour; turn <= to / HalfHour; turn++)
        {
            Dice dice = new((ulong)(members[0].Gang * 100_000_000L + turn));
            long time = turn * HalfHour + dice.Below((int)HalfHour);
            Resident[] awake = [.. members.Where((member, index) => index % groups == turn % groups && !member.IsAsleep(time))];
            if (awake.Length == 0 || time < from || time >= to) continue;
            yield return Make(ResidentDirectory.IdOf(dice.Pick(awake).Number), time, Gossip.Ask(turn));
        }
    }

    Rows<Entry> StoredOf(string gang)
    {
        if (!_stored.TryGetValue(gang, out var rows)) _stored[gang] = rows = shared.ForOwner(gang).Rows("request", Entry.Write, Entry.Read);
        return rows;
    }
}
