/*
 * Plays the client's side of a raid for other tests. Begin looks up a rival unless one is given,
 * creates the attack and keeps parts of the reply as the starting state, which later events do not
 * update. The event methods build numbered events, Tell sends a batch, and Fight combines a start,
 * one drop, the fall of the chosen houses and an end. Numbers are given when an event is built, so
 * events should be built in the order in which they are sent.
 */
using Catalogue;

namespace Server.Tests;

/// <summary>A raid, with the events that the attacker's client would send.</summary>
sealed class Raid(TestServer town, TestClient player, Json attack)
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>
    /// Number of the last event built. Drop reads it for the unit's id before Event raises it:
    /// straight after Start, the drop gets id "u1" but event number 2.
    /// </summary>
    int _events;

    public string Id { get; } = attack["_id"]!.Text!;
    public Json Info { get; } = attack["info"]!;
    public Json Things { get; } = attack["oscene"]!["data"]!;
    public Json Units { get; } = attack["units"]!;
    /// <summary>
    /// The first unit the player owns; fails if there is none.
    /// </summary>
    public string Unit => Units.Keys[0];
    public Json Backup { get; } = attack["clunits"]!;

    /// <summary>
    /// Things without health cannot be destroyed and are left out.
    /// </summary>
    public IEnumerable<string> Houses => Things.Keys.Where(instance => Health(instance) > 0);
    public long Loot(string key) => Things.Keys.Sum(instance => Util.GetLong(Things[instance], [key]));
    public long Health(string instance) =>
        FightScore.GetHealth(Items.GetItem(Util.GetInt(Things[instance], ["i"]))!.AtLevel(Util.GetInt(Things[instance], ["ml"])));

    /// <summary>Starts a raid. The player needs at least one unit.</summary>
    /// <param name="type">One of <see cref="FightKind"/>.</param>
    public static async Task<Raid> Begin(TestServer town, TestClient player, string? on = null, string type = "am") =>
        new(town, player, (await Create(town, player, on ?? await FindRival(town, player), type))["_lattack"]!);

    /// <summary>
    /// Returns the raw reply, so a test can also examine a refused attack, which Begin could not
    /// turn into a raid.
    /// </summary>
    public static Task<Json> Create(TestServer town, TestClient player, string on, string type = "am") =>
        town.Call("attack/create_attack", player.Sign(("uido", on), ("at", type)));

    public static async Task<string> FindRival(TestServer town, TestClient player) =>
        (await town.Call("attack/get_random_list", player.Sign(("f", "0"))))["list"]![0]!.Text!;

    /// <summary>Returns an event with the next number.</summary>
    public Json Event(string action, double time, params (string Key, Json Value)[] more)
    {
        // Raises the counter first, so the first event has number 1.
        Json json = new() { ["a"] = action, ["td"] = time, ["evc"] = ++_events };
        foreach (var (key, value) in more) json[key] = value;
        return json;
    }

    public Json Start() => Event("as", 0, ("ts", 1));
    /// <param name="type">"clan" for a unit from a gang member.</param>
    public Json Drop(double time = 1, string? unit = null, double x = 25, double z = 2, string type = "") =>
        Event("dr", time, ("i", unit ?? Unit), ("x", x), ("z", z), ("id", $"u{_events}"), ("type", type));
    public Json Fall(string house, double time = 20) => Event("bd", time, ("id", house));
    public Json End(double time = 60) => Event("ae", time, ("te", 1));
    /// <summary>
    /// Renumbers an event that already used up a number, which leaves a gap: an event built as 3 is
    /// sent as 4, and 3 is missing.
    /// </summary>
    public Json Skip(Json next) { next["evc"] = ++_events; return next; }

    /// <summary>Sends all events of a fight in which one unit is dropped and these buildings are destroyed.</summary>
    public Task<Json> Fight(IEnumerable<string>? houses = null, string? unit = null, string type = "") =>
        Tell([Start(), Drop(unit: unit, type: type), .. (houses ?? Houses).Select(house => Fall(house)), End()]);

    /// <summary>
    /// Requires success and an empty log, so it suits only batches that the server is expected to
    /// accept without complaint.
    /// </summary>
    public async Task<Json> Tell(params Json[] events)
    {
        var reply = await town.Call("attack/event", player.Sign(("aid", Id), ("e", Json.List(events).ToString())));
        Assert.Equal("s", reply["status"]!.Text);
        Assert.Empty(town.Log);
        return reply;
    }
}
