using Catalogue;

namespace Server;

/// <summary>What players shall hear at once. It goes out when all that it tells of is on the disk.</summary>
sealed class Outbox(Rooms rooms)
{
    readonly List<(string Room, string Name, Json Data)> _letters = [];

    /// <summary>To whoever reads a list while something is added to it.</summary>
    /// <param name="people">Who stands in it: not all of them may know him.</param>
    public void Tell(string type, string list, Entry entry, params ReadOnlySpan<Player?> people)
    {
        Json data = new() { ["to"] = list, ["ty"] = type, [ReplySection.Entry] = Entry.Write(entry) };
        foreach (var person in people) if (person is not null) (data[ReplySection.Players] ??= Json.List()).Add(person.Card());
        _letters.Add(($"{type}:{list}", "feed_update", data));
    }

    /// <summary>Something has happened to a player.</summary>
    /// <param name="kind">Such as "mobgft".</param>
    /// <param name="message">Slides in on his screen; null where the game finds its own words.</param>
    public void Push(string user, string kind, Entry about, string? message = null)
    {
        Json data = new() { ["a"] = "ingamepush", ["d"] = Entry.Write(about) };
        (data["d"]!["n"] ??= new())["t"] = kind;
        if (message is not null) data["m"] = message;
        _letters.Add((Rooms.OfUser(user), "user_update", data));
    }

    /// <summary>A merc of somebody else's walks into a player's house.</summary>
    /// <param name="units">Who lives there now: his game may have heard of it already.</param>
    public void Arrive(string user, string house, int unit, string from, Json units) => _letters.Add((Rooms.OfUser(user), "scene_update",
        new Json { ["id"] = house, ["a"] = "new_unit", ["iid"] = $"{unit}", ["f"] = from, ["units"] = units.Copy() }));

    public void Send()
    {
        foreach (var (room, name, data) in _letters) rooms.Send(room, name, data);
        _letters.Clear();
    }

    /// <summary>It has not happened.</summary>
    public void Clear() => _letters.Clear();
}
