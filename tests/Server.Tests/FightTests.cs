/*
 * Plays whole raids against a test server and checks who gains or loses what. A test signs players
 * in, begins a raid with Raid.Begin, which yields the fight's scene, houses and units, and sends
 * batches of events with raid.Tell; a reply carries a result under _lattack_end once the fight is
 * over. Where a test needs particular units, it inserts them into the record table inside
 * town.Restart, signs the player in again with the same key, and only then begins the raid. Time
 * passes by moving town.Clock forward. The tests share nothing but the catalogue, since each
 * creates its own server.
 */
using Catalogue;

namespace Server.Tests;

public sealed class FightTests
{
    /// <summary>
    /// Parsed once for the class and used to look up units, because ids differ between the
    /// catalogue entries (itemId) and the keys that a raid uses for its units.
    /// </summary>
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>
    /// Signs in again instead of using the Start of an earlier sign-in, which is a snapshot and
    /// does not show what has happened since.
    /// </summary>
    static async Task<Json> StatsOf(TestServer town, TestClient player) => (await town.SignIn(player.Key)).Start["stats"]!;

    /// <summary>
    /// Checks two searches in each of four starting states. The ids under list and the details
    /// under _lsui must stay in step, index by index, because the test pairs them by position.
    /// </summary>
    [Fact]
    public async Task Searches_return_five_varying_rivals_of_a_similar_level()
    {
        // Null means a server without a prepared state; the others name one.
        foreach (var prepared in (string?[])[null, "day3", "month", "full"])
        {
            using TestServer town = new(prepared);
            var player = await town.SignIn();
            HashSet<string> seen = [];
            // The search number is sent along, so the two requests differ. The ids of both go into
            // one set, which shows how much the second answer repeats the first.
            for (int search = 0; search < 2; search++)
            {
                var reply = await town.Call("attack/get_random_list", player.Sign(("f", $"{search}")));
                Assert.Equal((5, 5), (reply["list"]!.Count, reply["_lsui"]!.Count));
                Assert.NotEmpty(reply["_cldata"]![0]!["info"]!["n"]!.Text!); // includes their gangs
                for (int index = 0; index < 5; index++)
                {
                    var info = reply["_lsui"]![index]!["info"]!;
                    Assert.Equal(reply["list"]![index]!.Text, reply["_lsui"]![index]!["uid"]!.Text);
                    // Both ends of the loot range need at least two digits and no leading zero. So
                    // 10-25 passes, while 0-0, the range of somebody with nothing to take, does
                    // not.
                    Assert.Matches("^[1-9][0-9]+-[1-9][0-9]+$", info["__al_lt"]!["cl"]!.Text);
                    // The difference is the rival's level minus the player's. For a player at 5,
                    // rivals from 3 to 6 are accepted.
                    Assert.InRange(info["scsm"]!["tcml"]!.Whole!.Value - Util.GetInt(player.Start["info"], ["scsm", "tcml"]), -2, 1);
                    seen.Add(reply["list"]![index]!.Text!);
                }
            }
            // Two searches with five rivals each give at most 10 different ids. 8 allows two
            // rivals to turn up in both.
            Assert.InRange(seen.Count, 8, 10);
        }
    }

    /// <summary>
    /// Follows one complete raid: the visit's promise, the fight in three batches, the payment, and
    /// the state of both sides afterwards.
    /// </summary>
    [Fact]
    public async Task A_raid_pays_the_loot_that_a_visit_showed()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        // The raid comes first because it picks the opponent, whose id the visit then needs.
        var raid = await Raid.Begin(town, player);
        var visit = await town.Call("attack/visit", player.Sign(("uido", raid.Info["ou"]!.Text!)));
        // The range is a text such as 120-180, which becomes the two numbers 120 and 180.
        long[] expected = [.. visit["_lvisit"]!["info"]!["ostats"]!["cl"]!.Text!.Split('-').Select(long.Parse)];
        // The raider receives 80% of the loot, and that share must lie in the shown range. The
        // multiplication has to come first, as 8 / 10 alone would be 0 in whole numbers.
        Assert.InRange(raid.Loot("_cl") * 8 / 10, expected[0], expected[1]);
        Assert.Equal(visit["_lvisit"]!["oscene"]!["data"]!.Keys, raid.Things.Keys);
        Assert.Equal((raid.Info["al"]!["c"]!.Whole, raid.Info["al"]!["p"]!.Whole), (raid.Loot("_cl"), raid.Loot("_pl")));
        // The total health sent with the fight must be the sum over the houses alone, so other
        // things in the scene add nothing to it.
        Assert.Equal(raid.Info["al"]!["hp"]!.Whole, raid.Houses.Sum(raid.Health));

        // Read before the end is told, because the later checks compare the stats in the final
        // reply with these.
        var before = await StatsBefore();
        Assert.Null((await raid.Tell(raid.Start(), raid.Drop(), raid.Drop()))["_lattack_end"]);
        // Even when all houses have fallen there is no result yet. This player's fight is finished
        // by the end event in the next batch.
        Assert.Null((await raid.Tell([.. raid.Houses.Select(house => raid.Fall(house))]))["_lattack_end"]);
        var reply = await raid.Tell(raid.End());
        var end = reply["_lattack_end"]!;
        long cash = end["dbup"]!["c"]!.Whole!.Value;
        // Everything was destroyed, which means a victory, three stars and 100 percent. Two units
        // are used up, one for each drop told above.
        Assert.Equal((true, 3L, 100L, 2L), (end["w"]!.Flag, end["str"]!.Whole, end["dmp"]!.Whole, end["uu"]![raid.Unit]!.Whole));
        // The payment is limited by the distance between the stats c and cm. With a share of 400
        // and a distance of 250, 250 is expected.
        Assert.Equal(Math.Min(raid.Loot("_cl") * 8 / 10, before["cm"]!.Whole!.Value - before["c"]!.Whole!.Value), cash);
        // The final reply already carries the new totals: the cash paid, one more victory and
        // three more stars.
        Assert.Equal((before["c"]!.Whole + cash, before["aw"]!.Whole + 1, before["str"]!.Whole + 3),
            (reply["_ls"]!["c"]!.Whole, reply["_ls"]!["aw"]!.Whole, reply["_ls"]!["str"]!.Whole));
        Assert.Equal(raid.Houses.Count(), (int)reply["_ls"]!["buildings_destroyed"]!.Whole!);
        Assert.True(reply["_ls_delta"]!["xp"]!.Whole > 12);
        // the units were saved as a squad
        Assert.Equal(Items.GetItem(int.Parse(raid.Unit))!.itemId.ToString(), reply["_laformations"]!["0"]!["units"]!.Keys.Single());

        // The defender now has a shield, and less loot.
        Assert.Equal("atshldt", (await Raid.Create(town, player, raid.Info["ou"]!.Text!))["err"]!.Text);
        // The range has dropped to zero at both ends, although the same visit showed loot before
        // the raid.
        Assert.Equal("0-0",
            (await town.Call("attack/visit", player.Sign(("uido", raid.Info["ou"]!.Text!))))["_lvisit"]!["info"]!["ostats"]!["cl"]!.Text);

        // Asks for the player's own shared data, which reads the stats without another sign-in
        // during the open fight.
        async Task<Json> StatsBefore() => (await town.Call("user/get_shared", player.Sign(("uids", player.User))))["_lsui"]![0]!["stats"]!;
    }

    /// <summary>After an impossible event or a gap, all following events are ignored. Repeated events are skipped.</summary>
    [Theory]
    [InlineData("a unit that he doesn't have")]
    [InlineData("more units than he has")]
    [InlineData("a drop into the mansion")]
    [InlineData("a drop far out at sea")]
    [InlineData("no drop at all")]
    [InlineData("houses that don't exist")]
    [InlineData("houses whose names are no texts")]
    [InlineData("a trap and a street")]
    [InlineData("a gap")]
    [InlineData("a repeat")]
    [InlineData("after 200 seconds")]
    [InlineData("after its end")]
    [InlineData("before it began")]
    [InlineData("back in time")]
    [InlineData("somebody else's fight")]
    [InlineData("nonsense")]
    public async Task Forged_fight_events_gain_nothing(string forgery)
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var raid = await Raid.Begin(town, player);
        var houses = raid.Houses;
        // The events come in two batches, and each forgery spoils one of them or the way they fit
        // together. The last arm is a correct start and drop, so a missing gain can only come from
        // the named flaw. Range with Select builds a new event for each of the 50 drops, so they
        // are not mere repeats of one event.
        Json[] falls = [], first = forgery switch
        {
            "a unit that he doesn't have" => [raid.Start(), raid.Drop(unit: $"{Items.GetItemByName("MERC_9_L1")!.itemIdOrg}")],
            "more units than he has" => [raid.Start(), .. Enumerable.Range(0, 50).Select(_ => raid.Drop())],
            "a drop into the mansion" => [raid.Start(), raid.Drop(x: 0, z: 0)],
            "a drop far out at sea" => [raid.Start(), raid.Drop(x: -29)],
            "no drop at all" or "somebody else's fight" => [raid.Start()],
            "a gap" => [raid.Start(), raid.Drop(), raid.Skip(raid.Fall("tc"))],
            "before it began" => [raid.Drop()],
            "back in time" => [raid.Start(), raid.Drop(150)],
            "nonsense" => [new Json(), "as", Json.List(), new Json { ["evc"] = "x" }, raid.Start(), new Json { ["evc"] = 2, ["a"] = 5 }],
            _ => [raid.Start(), raid.Drop()],
        };
        // The last arm lets all houses fall, which would be a full victory after a valid first
        // batch. Enumerable.Repeat evaluates its argument once, so the 60 falls are one and the
        // same event, unlike the separately built falls of the other arms.
        falls = forgery switch
        {
            "houses that don't exist" => [raid.Fall("villa"), raid.Fall(""), raid.Fall("uid")],
            "houses whose names are no texts" =>
                [.. new Json[] { 5, -1.5, true, Json.NewObject(), Json.List() }.Select(name => raid.Event("bd", 20, ("id", name)))],
            "a trap and a street" =>
                [.. raid.Things.Keys.Where(instance => instance.StartsWith("mine", StringComparison.Ordinal)
                    || instance.StartsWith("road", StringComparison.Ordinal)).Select(thing => raid.Fall(thing))],
            "a repeat" => [.. Enumerable.Repeat(raid.Fall(houses.First(house => house != "tc")), 60)],
            "after its end" => [raid.End(10), .. houses.Select(house => raid.Fall(house))],
            "after 200 seconds" => [.. houses.Select(house => raid.Fall(house, 200))],
            _ => [.. houses.Select(house => raid.Fall(house))],
        };
        // This case sends nothing from the first batch. The other player signs a request with the
        // id of a fight that isn't his, and gets a result without victory and without stats.
        if (forgery == "somebody else's fight")
        {
            var other = await town.SignIn();
            var stolen = await town.Call("attack/event",
                other.Sign(("aid", raid.Id), ("e", Json.List([raid.Drop(), .. falls, raid.End()]).ToString())));
            Assert.Equal((false, null), (stolen["_lattack_end"]!["w"]!.Flag, stolen["_ls"]));
            Assert.Null((await raid.Tell())["_lattack_end"]); // the player's own fight continues
            return;
        }
        // The batches go out in separate calls, so what the first one did wrong must still be
        // remembered when the second arrives.
        await raid.Tell(first);
        await raid.Tell(falls);
        // The end is told at 201, later than the falls at 200, so that it does not itself go back
        // in time in that case.
        var end = (await raid.Tell(raid.End(201)))["_lattack_end"]!;
        Assert.Equal((false, 0L), (end["w"]!.Flag, end["str"]!.Whole));
        // The repeated house counts once, so the damage is the share of a single house, between 1
        // and 20 percent. The other forgeries must leave damage, cash and experience at zero.
        if (forgery == "a repeat") Assert.InRange(end["dmp"]!.Whole!.Value, 1, 20);
        else Assert.Equal((0L, 0L, 0L), (end["dmp"]!.Whole, Util.GetLong(end, ["dbup", "c"]), Util.GetLong(end, ["dbup", "xp"])));
    }

    /// <summary>
    /// A client that got no answer sends its events again. The test sends overlapping batches and
    /// expects the same result, stats and units as if each event had come once.
    /// </summary>
    [Fact]
    public async Task Repeated_fight_events_return_the_same_result()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var raid = await Raid.Begin(town, player);
        // The events are built once and kept in arrays, because a repeat must contain the very
        // same events. Building them anew would make new ones.
        Json[] begin = [raid.Start(), raid.Drop()], rest = [.. raid.Houses.Take(20).Select(house => raid.Fall(house)), raid.End()];
        await raid.Tell(begin);
        await raid.Tell(begin);
        var first = await raid.Tell([.. begin, .. rest]); // each call has a new signature, as after a rejected call
        var second = await raid.Tell([.. begin, .. rest]);
        Assert.Equal(first["_lattack_end"]!.ToString(), second["_lattack_end"]!.ToString());
        // The keys are sorted first, so only the values of the stats matter and not their order in
        // the reply.
        Assert.Equal(first["_ls"]!.Keys.Order().Select(key => $"{key} {first["_ls"]![key]}"),
            second["_ls"]!.Keys.Order().Select(key => $"{key} {second["_ls"]![key]}"));
        Assert.Equal(first["_lunits"]!.ToString(), second["_lunits"]!.ToString());
        // By the first complete reply the drop has been sent three times, but only one unit is
        // used up.
        Assert.Equal(1, first["_lattack_end"]!["uu"]![raid.Unit]!.Whole);

        var replay = await town.Call("attack/get_attack", player.Sign(("aid", raid.Id)));
        // The recording holds each event once and in the order told, although the opening was sent
        // four times.
        Assert.Equal([.. begin.Concat(rest).Select(told => told.ToString())],
            Enumerable.Range(0, replay["_lattackevents"]!.Count).Select(index => replay["_lattackevents"]![index]!.ToString()));
        Assert.Equal((raid.Things.ToString(), "ac"),
            (replay["_lattack"]!["oscene"]!["data"]!.ToString(), replay["_lattack"]!["info"]!["s"]!.Text));
    }

    /// <summary>
    /// The fight is settled by the events received so far: when the player starts
    /// another fight or signs in again, or after a while by the call of another player.
    /// </summary>
    [Theory, InlineData("next fight"), InlineData("next start"), InlineData("a kill"), InlineData("others")]
    public async Task An_interrupted_raid_is_settled_from_its_events(string how)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Gives the newcomer six units in his camp. The client signs in again below, so that the
        // raid begins with them.
        town.Restart(() => town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)",
            player.User, new Json { [$"{Items.GetItemByName("MERC_1_L1")!.itemId}"] = 6 }.ToString()));
        player = await town.SignIn(player.Key);
        // Remembered before the raid, because the shield is compared with this value at the end.
        long shield = player.Start["info"]!["shldt"]!.Whole!.Value;
        var raid = await Raid.Begin(town, player);
        // Two units are dropped and only the mansion falls; no end is told. The expected result is
        // therefore one victory with one star, and two units lost.
        await raid.Tell(raid.Start(), raid.Drop(), raid.Drop(), raid.Fall("tc"));
        string key = player.Key;
        // The second raid gets no events. It must settle the first one without adding a fight or a
        // victory of its own to the counts below.
        if (how == "next fight") await Raid.Begin(town, player, "500005");
        if (how == "a kill") town.Restart();
        if (how == "others")
        {
            // Somebody else signs in after 241 seconds. The database is queried before the raider
            // returns, which proves that the other player's call has settled the fight and not the
            // raider's own sign-in.
            town.Clock.Advance(TimeSpan.FromSeconds(241));
            await town.SignIn();
            Assert.Equal(1,
                town.QueryNumber("SELECT CAST(body AS INTEGER) FROM record WHERE owner = $1 AND kind = 'stat' AND id = 'aw'", player.User));
        }
        player = await town.SignIn(key);
        var stats = player.Start["stats"]!;
        // All three are 1 in each of the four cases, so the fight is neither forgotten nor settled
        // twice.
        Assert.Equal((1L, 1L, 1L), (stats["ac"]!.Whole, stats["aw"]!.Whole, stats["str"]!.Whole));
        // A newcomer on a server without a prepared state owns 5000, so anything above that is
        // loot.
        Assert.True(stats["c"]!.Whole > 5000);
        // The shield is shorter by 3600 seconds exactly, also in the case where two raids were
        // begun.
        Assert.Equal(shield - 3600, player.Start["info"]!["shldt"]!.Whole); // the attacker's own shield was reduced once
        var units = (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!["units"]!["mrc01"]!;
        // Four of the six units are left, as two were dropped. The camp holds a single kind, so
        // the first key is the right one.
        Assert.Equal(4, units[units.Keys[0]]!.Whole);

        // Events that arrive too late change nothing. The reply contains the result.
        var late = await town.Call("attack/event",
            player.Sign(("aid", raid.Id), ("e", Json.List([.. raid.Houses.Select(house => raid.Fall(house)), raid.End()]).ToString())));
        // The late falls and the end would have made three stars. The result stays at one star,
        // and the cash does not grow.
        Assert.Equal((1L, stats["c"]!.Whole), (late["_lattack_end"]!["str"]!.Whole, late["_ls"]!["c"]!.Whole));
        Assert.True(late["_lattack_end"]!["part"]!.Flag); // the player is told that these events don't count
    }

    /// <summary>
    /// The fight is closed, and the units that were used are lost. Nobody gains anything, and all players can still sign in.
    /// </summary>
    [Theory, InlineData("whoever was attacked has left the game"), InlineData("its recording is damaged")]
    public async Task A_fight_that_cannot_be_settled_does_not_prevent_signing_in(string why)
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        // Both cases start from the same six units, so that the loss of the two dropped ones can
        // be seen at the end.
        string goons = new Json { [$"{Items.GetItemByName("MERC_1_L1")!.itemId}"] = 6 }.ToString();
        town.Restart(() => town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)", player.User, goons));
        player = await town.SignIn(player.Key);
        // The opponent is fixed, because one of the two changes below searches the stored fight
        // for exactly this id.
        var raid = await Raid.Begin(town, player, "500005");
        await raid.Tell(raid.Start(), raid.Drop(), raid.Drop(), raid.Fall("tc"));
        // Either the recording of the scene becomes a bare text, or the fight points to an
        // opponent who does not exist. Both happen while the fight is still open and has events.
        town.Restart(() => town.Run(why == "its recording is damaged"
            ? "UPDATE record SET body = '\"x\"' WHERE kind = 'recording' AND id = 'hood'"
            : "UPDATE record SET body = replace(body, '\"500005\"', '\"599999\"') WHERE kind = 'fight'"));
        // After this time the sign-in of another player settles open fights, so the damaged one is
        // met by somebody who has nothing to do with it.
        town.Clock.Advance(TimeSpan.FromSeconds(241));
        await town.SignIn(other.Key); // other players can still sign in
        var before = player.Start["stats"]!;
        player = await town.SignIn(player.Key);
        // The cash is the same as before the raid and no victory is counted, although the mansion
        // had fallen.
        Assert.Equal((before["c"]!.Whole, 0L), (player.Start["stats"]!["c"]!.Whole, Util.GetLong(player.Start, ["stats", "aw"])));
        var units = (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!["units"]!["mrc01"]!;
        Assert.Equal(4, units[units.Keys[0]]!.Whole);
        // An empty list of events is enough to ask for the result of a closed fight. It shows no
        // victory, but still names the two units that were used.
        var end = (await town.Call("attack/event", player.Sign(("aid", raid.Id), ("e", "[]"))))["_lattack_end"]!;
        Assert.Equal((false, 2L), (end["w"]!.Flag, end["uu"]![raid.Unit]!.Whole));
    }

    /// <summary>The client continues a fight without a connection, and sends the events later.</summary>
    [Fact]
    public async Task Fight_events_sent_late_still_count()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var raid = await Raid.Begin(town, player);
        await raid.Tell(raid.Start(), raid.Drop());
        // Twenty minutes are far more than the 241 seconds after which other tests see a fight
        // settled. Here nobody else calls the server meanwhile, so the fight is still open for its
        // own player.
        town.Clock.Advance(TimeSpan.FromMinutes(20));
        Assert.Equal(3, (await raid.Tell([.. raid.Houses.Select(house => raid.Fall(house)), raid.End()]))["_lattack_end"]!["str"]!.Whole);
    }

    /// <summary>
    /// Readying a unit with the id of a raid returns an updated fight, but only until the start
    /// event has been told.
    /// </summary>
    [Fact]
    public async Task Units_made_ready_before_a_raid_starts_take_part_in_it()
    {
        using TestServer town = new("full");
        var player = await town.SignIn();
        var raid = await Raid.Begin(town, player);
        // The boss is requested by itemId, while the units of a fight can have other ids as keys.
        // That is why the check below translates each key with GetItem before it compares.
        var (tired, wanted) = (Items.GetItemByName("BOSS_1_L1")!.itemId, new Json { [$"{Items.GetItemByName("BOSS_1_L1")!.itemId}"] = 1 });
        var ready = await town.Call("attackformations/quick_ready_units", player.Sign(("units", wanted.ToString()), ("aid", raid.Id)));
        Assert.Equal("s", ready["status"]!.Text);
        Assert.Contains(ready["_lattack_update"]!["units"]!.Keys, unit => Items.GetItem(int.Parse(unit))!.itemId == tired);
        await raid.Tell(raid.Start());
        // the fight has already begun
        Assert.Null((await town.Call("attackformations/quick_ready_units",
            player.Sign(("units", wanted.ToString()), ("aid", raid.Id))))["_lattack_update"]);
    }

    /// <summary>The units that stayed at home leave a few free beds in each camp, which is too few for large units.</summary>
    [Fact]
    public async Task Large_units_lost_in_a_raid_can_be_replaced_although_small_ones_are_left_in_all_camps()
    {
        using TestServer town = new("full");
        var player = await town.SignIn();
        var raid = await Raid.Begin(town, player);
        // Taken from the first raid as a list, since it is both the source of the drops and the
        // expectation for the second raid. Bosses and other kinds that are no mercs are left out.
        var units = raid.Units.Keys.Select(key => (Key: key, Unit: Items.GetItem(int.Parse(key))!, Count: Util.GetInt(raid.Units, [key])))
            .Where(static one => one.Unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Merc).ToList();
        var large = units.FindAll(static one => one.Unit.sceneItemInfo.unitSpace > 3);
        // Drops every large unit and ends the fight at once. All of them are lost, while the small
        // ones stay in their camps.
        await raid.Tell([raid.Start(),
            .. large.SelectMany(one => Enumerable.Range(0, one.Count).Select(_ => raid.Drop(unit: one.Key))), raid.End()]);
        // The request names units by itemId, not by the keys of the raid.
        Json wanted = new();
        foreach (var (_, unit, count) in large) wanted[$"{unit.itemId}"] = count;
        Assert.Null((await town.Call("attackformations/quick_ready_units", player.Sign(("units", wanted.ToString()))))["err"]);
        var next = await Raid.Begin(town, player);
        // Compares all mercs and not just the large ones, so small ones must not be pushed out to
        // make room.
        Assert.All(units, one => Assert.Equal(one.Count, Util.GetInt(next.Units, [one.Key])));
    }

    /// <summary>
    /// The camp is filled to its capacity and three finished units wait in the queue. Units from
    /// the camp have to be used up before waiting ones.
    /// </summary>
    [Fact]
    public async Task Units_waiting_for_camp_space_can_fight_and_are_used_last()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var (goon, beds) = (Items.GetItemByName("MERC_1_L1")!, Items.GetItemByName("MERC_CAMP_L1")!.sceneItemInfo.campCapacity);
        // Both rows are written in one restart, so the player finds a full camp and the waiting
        // units together. As each bed is taken, none of the three can move in before the raid.
        town.Restart(() =>
        {
            town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)",
                player.User, new Json { [$"{goon.itemId}"] = beds }.ToString());
            town.Run("INSERT INTO record VALUES ($1, 'queue', 'pub01', $2)", player.User,
                new Json { ["tle"] = -1,
                    ["list"] = Json.List(new Json { ["iid"] = $"{goon.itemId}", ["c"] = 0, ["_ready"] = 3 }) }.ToString());
        });
        player = await town.SignIn(player.Key);
        var raid = await Raid.Begin(town, player);
        // The raid lists the waiting units separately from those in the camp.
        Assert.Equal(3, raid.Info["urdui"]!["ready"]![raid.Unit]!.Whole);
        // Two drops more than the camp has beds, so two of the three waiting units must fight as
        // well.
        var end = await raid.Tell([raid.Start(), .. Enumerable.Range(0, beds + 2).Select(_ => raid.Drop()), raid.End()]);
        Assert.Equal(beds + 2, end["_lattack_end"]!["uu"]![raid.Unit]!.Whole);
        Assert.Equal(1, Util.GetInt(end[ReplySection.Units], ["mrc01", $"{goon.itemId}"])); // the last one can join the next raid
        var scene = (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!;
        // One of the beds + 3 units is left. It has moved into the empty camp, so its queue is
        // empty or gone, and both count as 0.
        Assert.Equal((1, 0),
            (Util.GetInt(scene["units"], ["mrc01", $"{goon.itemId}"]), scene["training_queue"]!["pub01"]?["list"]?.Count ?? 0));
    }

    /// <summary>
    /// A unit is dismissed while the player looks around. A waiting unit takes the free bed, and must not be counted twice.
    /// </summary>
    [Fact]
    public async Task A_waiting_unit_that_moves_into_a_camp_is_counted_once()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var (goon, beds) = ($"{Items.GetItemByName("MERC_1_L1")!.itemId}", Items.GetItemByName("MERC_CAMP_L1")!.sceneItemInfo.campCapacity);
        // Three finished units, as in the test above, with the same camp filled to the last bed.
        Json waiting = new() { ["tle"] = -1, ["list"] = Json.List(new Json { ["iid"] = goon, ["c"] = 0, ["_ready"] = 3 }) };
        town.Restart(() =>
        {
            town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)", player.User, new Json { [goon] = beds }.ToString());
            town.Run("INSERT INTO record VALUES ($1, 'queue', 'pub01', $2)", player.User, waiting.ToString());
        });
        player = await town.SignIn(player.Key);
        // Begun before the dismissal, so the fight first knows a full camp and three waiting
        // units. Those numbers are outdated once the camp changes.
        var raid = await Raid.Begin(town, player);
        Json dismissal = new() { ["i"] = "mrc01", ["ap"] = new Json { ["a"] = "rmu", ["iid"] = goon, ["rc"] = 3 } };
        await town.Call("scene/do_action_multi", player.Sign(("al", Json.List(dismissal).ToString())));
        string boss = new Json { [$"{Items.GetItemByName("BOSS_1_L1")!.itemId}"] = 1 }.ToString();
        // Readying a boss serves to get the updated fight, which must be counted afresh from the
        // camps and the queue.
        var ready = await town.Call("attackformations/quick_ready_units", player.Sign(("units", boss), ("aid", raid.Id)));
        var update = ready["_lattack_update"]!;
        // The waiting units have filled the beds that became free. The camp is full again and
        // nobody is waiting, which makes beds units in all and not beds + 3.
        Assert.Equal((beds, 0), (Util.GetInt(update, ["units", raid.Unit]), update["info"]!["urdui"]!["ready"]!.Count));
        var end = await raid.Tell([raid.Start(), .. Enumerable.Range(0, beds + 3).Select(_ => raid.Drop()), raid.End()]);
        // Of beds + 3 drops only as many count as there are units. The surplus ones are
        // impossible.
        Assert.Equal(beds, end["_lattack_end"]!["uu"]![raid.Unit]!.Whole);
    }

    /// <summary>All simultaneous attacks together take at most 1/10 of a player's resources.</summary>
    [Fact]
    public async Task Simultaneous_attackers_share_the_available_loot()
    {
        using TestServer town = new();
        var victim = await town.SignIn();
        TestClient[] raiders = [await town.SignIn(), await town.SignIn(), await town.SignIn()];
        town.Clock.Advance(TimeSpan.FromHours(25)); // new players have no shield any more
        string goons = new Json { [$"{Items.GetItemByName("MERC_1_L1")!.itemId}"] = 6 }.ToString();
        town.Restart(() =>
        {
            foreach (var raider in raiders) town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)", raider.User, goons);
        });
        List<Raid> raids = [];
        // All three raids begin before any of them has events, so each starts while the victim
        // still has everything. The shared limit can only be kept when they are settled.
        foreach (var raider in raiders) raids.Add(await Raid.Begin(town, await town.SignIn(raider.Key), victim.User));
        List<long> taken = [];
        foreach (var raid in raids)
        {
            var houses = raid.Houses.Where(house => raid != raids[0] || house == "tc"); // the first attacker only destroys the mansion
            var reply = await raid.Tell([raid.Start(), raid.Drop(), .. houses.Select(house => raid.Fall(house)), raid.End()]);
            taken.Add(reply["_lattack_end"]!["dbupo"]!["c"]!.Whole!.Value);
        }
        // A tenth of the victim's 5000 is 500. The mansion alone holds some of that, but not all;
        // the text shows the amount if the check fails.
        Assert.True(taken[0] is > 0 and < 500, $"{taken[0]}");
        // The second raider destroys everything but gets only the rest, and the third gets
        // nothing. If the first took 200, the others take 300 and 0.
        Assert.Equal([500 - taken[0], 0], taken[1..]);
        Assert.Equal(4500, (await StatsOf(town, victim))["c"]!.Whole);
    }

    /// <summary>
    /// Both players are newcomers with equal means, so the amounts are exact: the defender loses a
    /// tenth, and the raider receives 80% of what was lost.
    /// </summary>
    [Fact]
    public async Task Raids_between_players_transfer_loot_and_give_a_shield()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        Assert.Equal("atshldt", (await Raid.Create(town, player, other.User))["err"]!.Text); // new players have a shield
        town.Clock.Advance(TimeSpan.FromHours(25));
        town.Restart(() => town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)",
            player.User, new Json { [$"{Items.GetItemByName("MERC_1_L1")!.itemId}"] = 6 }.ToString()));
        player = await town.SignIn(player.Key);
        var raid = await Raid.Begin(town, player, other.User);
        await raid.Tell(raid.Start(), raid.Drop());
        var reply = await raid.Tell([.. raid.Houses.Select(house => raid.Fall(house)), raid.End()]);
        var (won, lost) = (reply["_lattack_end"]!["dbup"]!, reply["_lattack_end"]!["dbupo"]!);
        // Of 5000 cash 500 are lost and 400 won, and of 100 pearls or whatever p counts, 10 and 8.
        Assert.Equal((500L, 400L, 10L, 8L), (lost["c"]!.Whole, won["c"]!.Whole, lost["p"]!.Whole, won["p"]!.Whole));

        // The raider's part holds only his stats, while the defender's is his whole start reply,
        // because the shield and the count of attacks are found outside the stats.
        var (mine, his) = (await StatsOf(town, player), (await town.SignIn(other.Key)).Start);
        Assert.Equal((5400L, 108L, 400L), (mine["c"]!.Whole, mine["p"]!.Whole, mine["acg"]!.Whole));
        Assert.Equal((4500L, 90L, 500L, 1L),
            (his["stats"]!["c"]!.Whole, his["stats"]!["p"]!.Whole, his["stats"]!["acl"]!.Whole, his["_lat"]!["dc"]!.Whole));
        // The shield of a newcomer has run out after the 25 hours, so one that lasts more than
        // seven hours from now comes from this raid.
        Assert.True(his["info"]!["shldt"]!.Whole > town.Clock.Now.ToUnixTimeSeconds() + 7 * 3600);
    }

    [Fact]
    public async Task Online_players_are_told_who_has_raided_them()
    {
        using TestServer town = new("month");
        var (player, other) = (await town.SignIn(), await town.SignIn());
        await town.Call("clans/leave", other.Sign()); // members of the same gang only fight for fun
        using SocketTests.Line line = new();
        // The line is opened and joined before the raid, as the message is sent while the fight is
        // settled.
        await line.Open(town, other);
        await line.Join(other);
        var raid = await Raid.Begin(town, player, other.User);
        var reply = await raid.Fight();
        Json push;
        // Other messages may come first and are skipped until the wanted kind arrives.
        do push = (await line.Next()).Data!; while (push["a"]!.Text != "ingamepush");
        // The message names what the defender lost (dbupo), which is more than the raider's gain.
        // N0 groups the digits by the current culture, so 1234 reads 1,234 in English.
        Assert.Equal($"<b>{player.Start["info"]!["n"]!.Text}</b> has raided your hood and taken "
            + $"${reply["_lattack_end"]!["dbupo"]!["c"]!.Whole:N0}. The cheek! 😡", push["m"]!.Text);
    }
}
