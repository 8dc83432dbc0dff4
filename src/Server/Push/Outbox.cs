using Catalogue;

namespace Server;

/// <summary>Messages for players who are online. They are sent after the changes that they report have been stored.</summary>
sealed class Outbox(Rooms rooms)
{
    readonly List<(string Room, string Name, Json Data)> _letters = [];

    /// <summary>Notifies players who are reading a list of a new entry.</summary>
    /// <param name="people">Players in the entry. Their records are included, because the readers' clients may not know them.</param>
    public void NotifyReaders(string type, string list, Entry entry, params ReadOnlySpan<Player?> people)
    {
        Json data = new() { ["to"] = list, ["ty"] = type, [ReplySection.Entry] = Entry.Write(entry) };
        foreach (var person in people) if (person is not null) (data[ReplySection.Players] ??= Json.List()).Add(person.GetPublicRecord());
        _letters.Add(($"{type}:{list}", "feed_update", data));
    }

    /// <summary>Notifies a player of an event.</summary>
    /// <param name="kind">Such as "mobgft".</param>
    /// <param name="message">Text that appears on the player's screen; null if the client has its own.</param>
    public void Push(string user, string kind, Entry about, string? message = null)
    {
        Json data = new() { ["a"] = "ingamepush", ["d"] = Entry.Write(about) };
        (data["d"]!["n"] ??= new())["t"] = kind;
        if (message is not null) data["m"] = message;
        _letters.Add((Rooms.OfUser(user), "user_update", data));
    }

    /// <summary>Sends a player changes that are calculated from records, and not records themselves.</summary>
    /// <param name="changes">By <see cref="ReplySection"/>.</param>
    public void Update(string user, Json changes)
    {
        changes["a"] = "stats_update";
        _letters.Add((Rooms.OfUser(user), "user_update", changes));
    }

    /// <summary>Notifies a player that a unit has arrived from another player.</summary>
    /// <param name="units">All units in the house, because the client may already know about the new one.</param>
    public void NotifyUnitArrived(string user, string house, int unit, string from, Json units) =>
        _letters.Add((Rooms.OfUser(user), "scene_update",
            new Json { ["id"] = house, ["a"] = "new_unit", ["iid"] = $"{unit}", ["f"] = from, ["units"] = units.Copy() }));

    public void Send()
    {
        foreach (var (room, name, data) in _letters) rooms.Send(room, name, data);
        _letters.Clear();
    }

    /// <summary>Discards the messages after a rollback.</summary>
    public void Clear() => _letters.Clear();
}
