/*
 * Checks joining and leaving gangs, backup requests and donations, friendly fights between
 * members, and the messages that members receive live. Most tests start on a server prepared as
 * "month", where a new player already belongs to a gang; Arrive takes him out of it, and Find and
 * Join choose and enter another. Backup units are kept apart from a player's own, under the House
 * key of his scene, so many tests count that entry before and after. Residents of the gang act as
 * time passes: a test moves town.Clock and then signs in or calls ProcessElapsedTime to see what
 * they did.
 */
using Catalogue;
using static Server.Tests.SocketTests;

namespace Server.Tests;

/// <summary>Players in gangs, and the backup that members send to each other.</summary>
public sealed class GangTests
{
    /// <summary>
    /// Requests is both the type of the feed and the first part of its room's name; House is the
    /// key under which the scene lists backup units.
    /// </summary>
    const string Requests = "clan_requests", House = "clan_building_1";

    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>Returns the gang with the most experience among those that accept new members, or among those that don't.</summary>
    static async Task<string> Find(TestServer town, TestClient player, bool isOpen = true)
    {
        var list = (await town.Call("clans/get_clans", player.Sign(("stat", "stats.clxp"))))["_cldata"]!;
        // A gang counts as open if its t_rms lies within the last 86,400 seconds, which is one
        // day.
        long since = town.Clock.Now.ToUnixTimeSeconds() - 86_400;
        // The comparison with since is evaluated first and its result is then compared with
        // isOpen. A missing t_rms makes it false, so such a gang counts as closed. First throws if
        // no gang fits.
        return Enumerable.Range(0, list.Count).Select(index => list[index]!)
            .First(gang => gang["info"]!["t_rms"]!.Whole > since == isOpen)["clid"]!.Text!;
    }

    /// <summary>Returns a player who has played for a month, and is not in a gang.</summary>
    static async Task<TestClient> Arrive(TestServer town)
    {
        var player = await town.SignIn();
        Assert.Equal("", (await town.Call("clans/leave", player.Sign()))["_lui"]!["clid"]!.Text);
        // Whoever has left a gang must wait an hour before joining one again. Without this step
        // the next join would be refused with clji.
        town.Clock.Advance(TimeSpan.FromHours(1));
        return await town.SignIn(player.Key);
    }

    static async Task<string> Join(TestServer town, TestClient player, string? gang = null)
    {
        // Without a given gang, takes the first open one in the order of the list.
        gang ??= await Find(town, player);
        var reply = await town.Call("clans/join", player.Sign(("clid", gang)));
        Assert.Equal((gang, gang), (reply["_lui"]?["clid"]?.Text, reply["_cldata_full"]?[0]?["clid"]!.Text));
        return gang;
    }

    static Task<Json> Ask(TestServer town, TestClient player) => town.Call("clans/ask_backup", player.Sign(("m", "Help!")));

    static async Task<Json> Read(TestServer town, TestClient player, string type, string gang) =>
        (await town.Call("feed/get_feeds", player.Sign(("type", type), ("touid", gang))))[type]!;

    static async Task<Json> UnitsOf(TestServer town, TestClient player) =>
        (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!["units"]!;

    /// <summary>
    /// Adds up the units and not the kinds, so two kinds with 2 and 3 units give 5.
    /// </summary>
    static int Count(Json? camp) => Camp.Entries(camp).Sum(static unit => unit.Count);

    [Fact]
    public async Task New_members_know_at_once_how_many_others_are_waiting_for_backup()
    {
        using TestServer town = new("month");
        var player = await Arrive(town);
        string gang = await Find(town, player);
        var reply = await town.Call("clans/join", player.Sign(("clid", gang)));
        int waiting = (await Read(town, player, Requests, gang)).Count;
        // With no open request the comparison below would prove little, so the test insists that
        // there are some.
        Assert.NotEqual(0, waiting);
        Assert.Equal(waiting, reply["_lat"]?["clgrc"]?.Whole);
    }

    /// <summary>
    /// Each case prepares one obstacle and then sends the same request. Only the case of the
    /// waiting time also gets a number of seconds, and is tried again once they have passed.
    /// </summary>
    [Theory]
    [InlineData("a gang that nobody knows", "clnf")]
    [InlineData("a beginner", "cljll")]
    [InlineData("a second gang", "exists")]
    [InlineData("an hour has not passed", "clji")]
    [InlineData("its doors are closed", "clinnf")]
    [InlineData("it is full", "clmaxmc")]
    public async Task Joining_a_gang_is_refused_with_the_matching_error_code(string reason, string code)
    {
        using TestServer town = new(reason == "a beginner" ? null : "month");
        var player = code == "cljll" ? await town.SignIn() : await Arrive(town);
        // Looks for a closed gang only in the case that needs one. The cases below may replace the
        // choice.
        string gang = await Find(town, player, isOpen: code != "clinnf");
        switch (code)
        {
            case "clnf": gang = "1"; break;
            case "exists": await Join(town, player); break;
            case "clji":
                await Join(town, player);
                await town.Call("clans/leave", player.Sign());
                town.Clock.Advance(TimeSpan.FromMinutes(59));
                break;
            case "clmaxmc":
                gang = "700001"; // the smallest gang has room for one more
                // A second player takes the last free place. The loop moves the clock by six hours
                // at a time until the gang is open or tops the list of open ones; the pattern with
                // var always matches and merely names the result.
                var other = await Arrive(town);
                while (await Find(town, player) is var open && open != gang && await IsClosed()) town.Clock.Advance(TimeSpan.FromHours(6));
                await Join(town, other, gang);
                break;
        }
        var refusal = await town.Call("clans/join", player.Sign(("clid", gang)));
        // After 59 of 60 minutes one minute is left, hence 60 seconds. The other refusals carry no
        // time.
        Assert.Equal((code, code == "clji" ? 60 : null), (refusal["err"]?.Text, refusal["errtl"]?.Whole));
        if (code != "clji") return;
        town.Clock.Advance(TimeSpan.FromMinutes(1));
        await Join(town, player);

        async Task<bool> IsClosed()
        {
            // The same rule as in Find, turned round. It reads the variable gang when it is
            // called, so it asks about the gang set in the case above.
            var info = (await town.Call("clans/get", player.Sign(("clid", gang))))["_cldata_full"]![0]!["info"]!;
            return info["t_rms"]!.Whole + 86_400 <= town.Clock.Now.ToUnixTimeSeconds();
        }
    }

    /// <summary>
    /// A request brings three units in the course of time. The test looks after five minutes and
    /// again a day after a restart, and expects exactly three in the end.
    /// </summary>
    [Fact]
    public async Task Requested_backup_arrives_even_if_the_server_was_off()
    {
        using TestServer town = new(newcomer: "month");
        var player = await Arrive(town);
        string gang = await Join(town, player);
        int before = Count((await UnitsOf(town, player))[House]);
        long had = player.Start["stats"]!["clrqrcc"]!.Whole!.Value;
        // An impatient player sends ten requests at the same time.
        var replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Ask(town, player)));
        // Only the one accepted request is answered with its entry; the other nine get none.
        Assert.Equal(1, replies.Count(static reply => reply["nfo"] is not null));
        // Splitting at a text that occurs n times gives n + 1 pieces, so one is subtracted to
        // count the requests.
        Assert.Equal(1, (await Read(town, player, Requests, gang)).ToString().Split("Help!").Length - 1);
        town.Clock.Advance(TimeSpan.FromMinutes(5));
        player = await town.SignIn(player.Key);
        int some = Count((await UnitsOf(town, player))[House]);
        Assert.Contains("Help!", (await Read(town, player, Requests, gang)).ToString(), StringComparison.Ordinal); // with the units so far
        town.Restart();
        town.Clock.Advance(TimeSpan.FromDays(1));
        player = await town.SignIn(player.Key);
        var units = (await UnitsOf(town, player))[House];
        Assert.InRange(some, before + 1, before + 3);
        // However many came in the first five minutes, the total is three, and the counter of
        // received units has grown by the same number.
        Assert.Equal((before + 3, had + 3), (Count(units), player.Start["stats"]!["clrqrcc"]!.Whole));
        Assert.All(Camp.Entries(units), static unit => Assert.True(Items.IsBackup(Items.GetItem(unit.Unit)!)));
        Assert.Empty(town.Log);
    }

    /// <summary>
    /// Backup is dropped with the type clan and is counted under cluu instead of uu. One unit
    /// leaves the House, and the camp stays as it was.
    /// </summary>
    [Fact]
    public async Task Backup_units_fight_once_without_using_the_players_own_units()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var before = await UnitsOf(town, player);
        var raid = await Raid.Begin(town, player);
        string helper = raid.Backup.Keys[0];
        var end = (await raid.Fight(unit: helper, type: "clan"))["_lattack_end"]!;
        Assert.Equal((true, 0, $"{{\"{helper}\":1}}"), (end["w"]!.Flag, end["uu"]!.Count, $"{end["cluu"]}"));
        var after = await UnitsOf(town, player);
        Assert.Equal(Count(before[House]) - 1, Count(after[House]));
        Assert.Equal($"{before["mrc01"]}", $"{after["mrc01"]}");

        // There is no second unit of this kind. So the drop is impossible, and all later events are ignored.
        raid = await Raid.Begin(town, player);
        // The only unit of this kind was used up in the first raid, so the second raid does not
        // list it.
        Assert.Null(raid.Backup[helper]);
        Assert.Equal(0, (await raid.Fight(unit: helper, type: "clan"))["_lattack_end"]!["dmp"]!.Whole);
    }

    /// <summary>
    /// A fight between members needs the type clff, and is refused against strangers. A usual raid
    /// against a member is refused too.
    /// </summary>
    [Fact]
    public async Task Fights_between_gang_members_have_no_gains_or_losses()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        string mate = player.Start["_cldata_full"]![0]!["members"]![0]!["u"]!.Text!, stranger = await Raid.FindRival(town, player);
        Assert.Equal("atisclm", (await Raid.Create(town, player, mate))["err"]!.Text);
        Assert.Equal("iid", (await Raid.Create(town, player, stranger, "clff"))["err"]!.Text);
        var visit = (await town.Call("attack/visit", player.Sign(("uido", mate))))["_lvisit"]!;
        // A member shows no loot to a visitor, so the range is empty from the start.
        Assert.Equal((1, "0-0"), (visit["info"]!["isclm"]!.Whole, visit["info"]!["ostats"]!["cl"]!.Text));
        Assert.NotNull(visit["oscene"]!["data"]!["clan_building_l1_1"]);
        // The units in the camps are shown for a member, but not for the stranger in the next
        // check.
        Assert.InRange(Count(visit["oscene"]!["units"]!["merc_camp_l1_1"]), 3, 30);
        Assert.Null((await town.Call("attack/visit", player.Sign(("uido", stranger))))["_lvisit"]!["oscene"]!["units"]);

        // The units are read before the raid begins, because they are compared as text after the
        // fight.
        var (units, raid) = (await UnitsOf(town, player), await Raid.Begin(town, player, mate, "clff"));
        var end = (await raid.Fight())["_lattack_end"]!;
        // A complete victory with three stars, yet the lists of gains and losses are both empty.
        Assert.Equal((true, 3L, 0, 0), (end["w"]!.Flag, end["str"]!.Whole, end["dbup"]!.Count, end["dbupo"]!.Count));
        Assert.Equal($"{units}", $"{await UnitsOf(town, player)}");
        var replay = await town.Call("attack/get_attack", player.Sign(("aid", raid.Id)));
        // The used units appear in the result and the recording, although none of them is really
        // lost.
        Assert.Equal($"{end["uu"]}", $"{replay["_lattack"]!["units"]}");
        var stats = player.Start["stats"]!;
        player = await town.SignIn(player.Key);
        // Compares the first sign-in with a new one, so neither the cash nor the counters of
        // fights, victories and stars may have moved.
        foreach (string stat in (string[])["c", "p", "xp", "ac", "aw", "ackl", "str"])
            Assert.Equal(stats[stat]!.Whole, player.Start["stats"]![stat]!.Whole);
        Assert.Equal("s", (await Raid.Create(town, player, mate, "clff"))["status"]!.Text); // friendly fights give no shield
    }

    /// <summary>
    /// One request takes three units of this kind. The test sends the first ten times at once,
    /// which must count once, and then goes on until the request is full.
    /// </summary>
    [Fact]
    public async Task Sending_backup_uses_up_the_unit_and_is_answered_with_thanks()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        string gang = player.Start["info"]!["clid"]!.Text!;
        // Waits in steps of half an hour, at most 48 of them and so one day, until a member has an
        // open request. A missing count is treated like zero.
        for (int hours = 0; hours < 48 && player.Start["_lat"]!["clgrc"]?.Whole is null or 0; hours++)
        {
            town.Clock.Advance(TimeSpan.FromMinutes(30));
            player = await town.SignIn(player.Key);
        }
        var request = (await Read(town, player, Requests, gang))[0]!;
        var (camps, merc) = (await UnitsOf(town, player), Items.GetItemByName("MERC_1_L1")!.itemId);
        long before = camps.Keys.Sum(camp => Util.GetLong(camps[camp], [$"{merc}"]));
        long sent = player.Start["stats"]!["clrqdnc"]!.Whole!.Value;

        // Begun before the donation, so this fight still knows the unit that is about to be sent
        // away.
        var raid = await Raid.Begin(town, player);
        // Signed once and sent ten times, so the calls are identical, as when a client repeats
        // one. Signing each would make them separate donations.
        var call = player.Sign(("k", request["k"]!.Text!), ("iid", $"{merc}"));
        var replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => town.Call("clans/donate", call))); // repeated by the client
        // All ten replies have the same text, and the checks below find just one unit sent.
        Assert.Single(replies.Select(static reply => reply.ToString()).Distinct());
        var units = replies[0]["nfo"]!["n"]!["u"]!;
        Assert.Equal((1, merc), (units.Count, units[0]!.Whole));
        Assert.Equal((sent + 1, 1), (replies[0]["_ls"]!["clrqdnc"]!.Whole, replies[0]["_cls"]!["clrqdnc"]!.Whole));
        Assert.Equal(before - 1, await Left());
        Assert.False((await raid.Fight())["_lattack_end"]!["w"]!.Flag); // a unit that was sent away cannot fight here
        string? refusal = null;
        // Each round signs a new donation. With one unit already sent, two more are accepted and
        // the third try is refused, so more reaches 2 at most. The range check also ends the loop
        // if no refusal comes.
        for (int more = 0; refusal is null; more++)
        {
            refusal = (await town.Call("clans/donate", player.Sign(("k", request["k"]!.Text!), ("iid", $"{merc}"))))["err"]?.Text;
            Assert.InRange(more, 0, 2);
        }
        Assert.Equal(("claimed", before - 3), (refusal, await Left()));
        Assert.Contains("Marina Marlin", (await Read(town, player, "clan_messages", gang)).ToString(), StringComparison.Ordinal);

        // Reads the camps again on each call and adds up this kind over all of them, since the
        // unit may be taken from any camp.
        async Task<long> Left()
        {
            var units = await UnitsOf(town, player);
            return units.Keys.Sum(camp => Util.GetLong(units[camp], [$"{merc}"]));
        }
    }

    [Fact]
    public async Task Members_who_request_backup_at_the_same_time_use_different_words()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        string gang = player.Start["info"]!["clid"]!.Text!;
        // Looks at the open requests once an hour for 100 hours, as members ask at different
        // times.
        for (int hour = 0; hour < 100; hour++)
        {
            var requests = await Read(town, player, Requests, gang);
            string[] words = [.. Enumerable.Range(0, requests.Count).Select(index => requests[index]!["m"]!.Text!)];
            // Distinct keeps the first of each text in the old order, so the two lists are equal
            // only if no text occurs twice.
            Assert.Equal(words.Distinct(), words);
            town.Clock.Advance(TimeSpan.FromHours(1));
        }
    }

    [Fact]
    public async Task Members_do_not_request_backup_again_while_their_last_request_is_open()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        string gang = player.Start["info"]!["clid"]!.Text!;
        // The same sampling as above, but comparing who asks instead of the words used.
        for (int hour = 0; hour < 100; hour++)
        {
            var requests = await Read(town, player, Requests, gang);
            string[] members = [.. Enumerable.Range(0, requests.Count).Select(index => requests[index]!["f"]!.Text!)];
            Assert.Equal(members.Distinct(), members);
            town.Clock.Advance(TimeSpan.FromHours(1));
        }
    }

    [Fact]
    public void Thanks_for_backup_fit_every_merc_and_are_not_repeated_soon()
    {
        List<string> chat = [];
        // The number of the round and the chat so far are what varies between the calls. Each text
        // is added to the chat, so the next call can avoid it.
        for (int hour = 0; hour < 50; hour++)
        {
            string text = Gossip.Mention("backup came", "Marina", new((ulong)hour), chat);
            // In the first rounds there are fewer than three texts, and TakeLast returns those
            // there are.
            Assert.DoesNotContain(text, chat.TakeLast(3));
            Assert.DoesNotMatch(@"(?i)\b(he|his|him|she|her)\b", text); // the merc can be a woman, a man, a dog or a machine
            chat.Add(text);
        }
    }

    /// <summary>
    /// The player listens on an open line while a friend from the same gang sends one unit and
    /// residents send the rest. Each arrival must be told once, in a fixed order.
    /// </summary>
    [Fact]
    public async Task Backup_from_another_player_is_reported_live()
    {
        using TestServer town = new("month");
        var (player, friend) = (await town.SignIn(), await town.SignIn());
        long open = friend.Start["_lat"]!["clgrc"]!.Whole!.Value;
        using Line line = new();
        await line.Open(town, player);
        await line.Join(player);
        string request = (await Ask(town, player))["nfo"]!["k"]!.Text!, merc = $"{Items.GetItemByName("MERC_3_L1")!.itemId}";
        // The friend signs in again to see that his count of open requests has grown by this one.
        friend = await town.SignIn(friend.Key);
        Assert.Equal(open + 1, friend.Start["_lat"]!["clgrc"]!.Whole);
        var before = await UnitsOf(town, player);
        Assert.Equal("s", (await town.Call("clans/donate", friend.Sign(("k", request), ("iid", merc))))["status"]!.Text);
        // The tuple is evaluated from left to right, so the update of the stats must arrive before
        // that of the scene.
        var (told, arrival) = ((await line.Next()).Data!, await line.Next());
        Assert.Equal(("stats_update", "scene_update"), (told["a"]!.Text, arrival.Name));
        Assert.Equal((House, "new_unit", merc, friend.User),
            (arrival.Data!["id"]!.Text, arrival.Data["a"]!.Text, arrival.Data["iid"]!.Text, arrival.Data["f"]!.Text));
        Assert.Equal(Count(before[House]) + 1, Count(arrival.Data["units"]));
        // The message carries the complete content of the House, equal to what a fresh request
        // returns.
        Assert.Equal($"{arrival.Data["units"]}", $"{(await UnitsOf(town, player))[House]}");

        // Residents send the other two units.
        town.Clock.Advance(TimeSpan.FromMinutes(10));
        // Moving the clock alone does nothing here, because no player calls the server. This lets
        // the residents act.
        await town.Server.ProcessElapsedTime();
        foreach (string name in (string[])["user_update", "scene_update", "scene_update"]) Assert.Equal(name, (await line.Next()).Name);
        // Each of the two units is told once, and nothing else follows.
        Assert.False(await line.HearsMore());
        Assert.Equal(Count(before[House]) + 3, Count((await UnitsOf(town, player))[House]));
    }

    /// <summary>
    /// The same three units arrive in both cases. They count as unread only if the player has not
    /// joined the room of the requests.
    /// </summary>
    [Theory, InlineData(true, 0), InlineData(false, 3)]
    public async Task Arriving_backup_is_not_unread_while_the_player_looks_at_the_requests(bool isLooking, int unread)
    {
        using TestServer town = new(newcomer: "month");
        var player = await town.SignIn();
        using Line line = new();
        await line.Open(town, player);
        await line.Join(player);
        // The room is named after the feed and the gang, separated by a colon. It must be joined
        // before the request, so that the arrivals are seen there.
        if (isLooking) await line.Say(new(SocketPacket.Event, "join_room", $"{Requests}:{player.Start["info"]!["clid"]!.Text}"));
        Assert.False(await line.HearsMore());
        await Ask(town, player);
        town.Clock.Advance(TimeSpan.FromMinutes(10));
        await town.Server.ProcessElapsedTime();
        Assert.Equal(unread, (await town.SignIn(player.Key)).Start["_lat"]!["n"]!.Whole);
    }
}
