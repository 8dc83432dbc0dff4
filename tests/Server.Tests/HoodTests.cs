/*
 * Tests what a player can do in the hood: building, training, research, guards, the editor, the
 * bank and saved layouts. Each test starts its own TestServer, signs in and mostly sends actions
 * through Do, whose replies hold just the parts that changed. Look and StatsOf then fetch the
 * state again, which shows whether the server kept what it answered, or kept nothing after a
 * refusal. Time passes by advancing town.Clock, and town.Restart shows what survives in storage or
 * brings in prepared records. Expected prices and times come from the same master file, read into
 * Items.
 */
using Catalogue;

namespace Server.Tests;

public sealed class HoodTests
{
    /// <summary>
    /// One catalogue shared by all the tests here, which just look things up in it.
    /// </summary>
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    static int Id(string item) => Items.GetItemByName(item)!.itemId;

    /// <summary>Performs one action, and returns its reply.</summary>
    static async Task<Json> Do(TestServer town, TestClient player, string instance, Json form) =>
        (await Do(town, player, new Json { ["i"] = instance, ["ap"] = form }))[0]!["response"]!;

    /// <summary>
    /// Sends the actions as one signed batch and returns the list of replies, in the order of the
    /// actions. The log must stay empty even if an action is refused: a refusal is an ordinary
    /// answer, not a server error.
    /// </summary>
    static async Task<Json> Do(TestServer town, TestClient player, params Json[] actions)
    {
        var reply = await town.Call("scene/do_action_multi", player.Sign(("al", Json.List(actions).ToString())));
        Assert.Empty(town.Log);
        return reply["response_multi"]!;
    }

    static async Task<Json> Look(TestServer town, TestClient player) =>
        (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!;

    /// <summary>
    /// Signs in again with the same key, because the stats are part of the sign-in reply. The
    /// caller's player.Start keeps the older values, so the two can be compared.
    /// </summary>
    static async Task<Json> StatsOf(TestServer town, TestClient player) => (await town.SignIn(player.Key)).Start["stats"]!;

    /// <summary>
    /// With null no prepared state is named, as in the tests that call new() without arguments.
    /// </summary>
    [Theory, InlineData(null), InlineData("new"), InlineData("day3"), InlineData("month"), InlineData("full")]
    public async Task New_and_prepared_players_have_a_hood(string? prepared)
    {
        using TestServer town = new(prepared);
        var player = await town.SignIn();
        var scene = await Look(town, player);
        Assert.Equal(Id("TC_L1"), scene["data"]!["tc"]!["i"]!.Whole);
        Assert.True(scene["units"]!.IsObject && scene["researches"]!.IsObject
            && scene["training_queue"]!.IsObject && scene["bossinfos"]!.IsObject);
        Assert.True(player.Start["stats"]!["cm"]!.Whole >= player.Start["stats"]!["c"]!.Whole);
    }

    [Fact]
    public async Task A_building_costs_cash_and_works_after_its_construction_time()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var lab = Items.GetItemByName("LAB_L1")!;
        // The client chooses the name of the new instance, here 123456, and uses it again to
        // finish the building.
        var built = await Do(town, player, "123456", new() { ["a"] = "s", ["i"] = $"{lab.itemId}", ["x"] = 0, ["z"] = 14 });
        // During construction mlbld is 0 and tb holds the time of the start; once the building is
        // finished mlbld becomes -1.
        Assert.Equal((0L, town.Clock.Now.ToUnixTimeSeconds()),
            (built["_lsi"]!["123456"]!["mlbld"]!.Whole, built["_lsi"]!["123456"]!["tb"]!.Whole));
        // A player starts with 5000 cash. The catalogue stores a price as a negative change, so it
        // is added here.
        Assert.Equal(5000 + lab.buildInfo.cash, built["_ls"]!["c"]!.Whole);
        Assert.Equal(1, built["_ls"]!["bc"]!.Whole);

        Assert.Equal("bldbc", (await Do(town, player, "123456", new() { ["a"] = "bldc" }))["err"]!.Text);
        // Exactly the build time is enough; no further second is needed.
        town.Clock.Advance(TimeSpan.FromSeconds(lab.buildInfo.buildTime));
        var finished = await Do(town, player, "123456", new() { ["a"] = "bldc" });
        Assert.Equal((-1L, lab.buildInfo.xp), (finished["_lsi"]!["123456"]!["mlbld"]!.Whole, finished["_ls_delta"]!["xp"]!.Whole));
        Assert.Equal(lab.buildInfo.productIncome, finished["_ls"]!["inp"]!.Whole);
        // Finishing twice is not an error, but the second reply has no _ls_delta, so the
        // experience is not given again.
        var again = await Do(town, player, "123456", new() { ["a"] = "bldc" });
        Assert.Equal(("s", null), (again["status"]!.Text, again["_ls_delta"]));
    }

    /// <summary>
    /// Each row gives the action code, the instance, the fields of the form and the expected error.
    /// Fields are written as key=value and separated by semicolons, so "i=LAB_L1;x=22;z=14" sets
    /// three of them.
    /// </summary>
    [Theory]
    [InlineData("s", "123456", "i=LAB_L1;x=0;z=-3", "invp")] // the mansion stands there
    [InlineData("s", "123456", "i=LAB_L1;x=22;z=14", "invp")] // partly outside the building area
    [InlineData("s", "123456", "i=LAB_L1;x=2147483647;z=14", "invp")] // far outside
    [InlineData("s", "tc", "x=20;z=20", "invp")]
    [InlineData("s", "123456", "i=TOWER_1_L1;x=-20;z=-20", "dbrqi")] // requires a better mansion
    [InlineData("s", "123456", "i=MERC_1_L1;x=0;z=14", "inv")] // not a building
    [InlineData("s", "12/../3", "i=LAB_L1;x=0;z=14", "inv")]
    [InlineData("s", "123456", "i=LAB_L1;x=far;z=14", "inv")]
    [InlineData("u", "tc", "", "dbue")]
    [InlineData("bldc", "nothing", "", "inv")]
    [InlineData("spu", "tc", "", "bldsnf")]
    [InlineData("wlbu", "", "walls=", "nowalls")]
    [InlineData("siedit", "tc", "isdel=1;id=tc", "inv")]
    [InlineData("siedit", "tc", "id=tc;d=", "inv")]
    [InlineData("tr", "tc", "iid=MERC_1_L1", "trntrc")]
    [InlineData("tr", "pub01", "iid=MOB_1_L1", "trrqtrcinv")]
    [InlineData("tr", "pub01", "iid=MERC_2_L1", "trrqtrcml")]
    [InlineData("trr", "pub01", "iid=MERC_1_L1;qi=0", "trqlinf")]
    [InlineData("rmu", "bc", "iid=GF_L1;rc=1", "rmub")]
    [InlineData("rmu", "mrc01", "iid=MERC_1_L1;rc=-5", "rmuas")]
    [InlineData("asu", "tc", "iid=MOB_1_L1", "asunf")]
    [InlineData("uasu", "tc", "iid=MOB_1_L1", "uasunf")]
    [InlineData("rrs", "tc", "i=RESEARCH_MERC_1_L1", "rrqrcinv")]
    [InlineData("bnkd", "tc", "v=-5", "inv")]
    [InlineData("nothing", "tc", "", "nocall")]
    public async Task Invalid_hood_actions_are_rejected_and_change_nothing(string code, string instance, string fields, string error)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        Json form = new() { ["a"] = code };
        // An item name under i or iid is replaced by its id, as the client would send it. An empty
        // value, as in "walls=", becomes an empty object, and everything else stays text, so
        // "x=far" reaches the server as it is.
        foreach (string[] field in fields.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(field => field.Split('=')))
            form[field[0]] = field[0] is "i" or "iid" && Items.GetItemByName(field[1]) is { } item
                ? $"{item.itemId}" : field[1] == "" ? new Json() : field[1];
        // The whole scene is compared as text, so a change anywhere in it fails the test. The
        // clock does not move in between, so no income or training can alter the result.
        string before = (await Look(town, player)).ToString();
        Assert.Equal(error, (await Do(town, player, instance, form))["err"]?.Text);
        Assert.Equal(before, (await Look(town, player)).ToString());
        Assert.Equal(player.Start["stats"]!.ToString(), (await StatsOf(town, player)).ToString());
    }

    /// <summary>Even if the client sends wrong values for the level and the builders.</summary>
    [Theory]
    [InlineData("month", true), InlineData("full", false)] // a player who has everything
    public async Task Upgrades_need_a_free_builder_and_stop_at_the_last_level(string prepared, bool grows)
    {
        using TestServer town = new(prepared);
        var player = await town.SignIn();
        var scene = await Look(town, player);
        // The greatest number of upgrades that can run at once, as told by the server. The form
        // below claims 99 instead, which must have no effect.
        long builders = player.Start["stats"]!["bcm"]!.Whole!.Value;
        // An entry is null if the upgrade began, the error code if it was refused, and empty if
        // the reply had neither an error nor a changed building.
        List<string?> last = [], others = [];
        foreach (string id in scene["data"]!.Keys)
        {
            var (record, form) = (scene["data"]![id]!, new Json { ["a"] = "u", ["mlbld"] = 9, ["bcm"] = 99 });
            // A missing ml counts as level 0. The level decides whether there is a next mastery,
            // and so which of the two lists the answer goes to.
            var house = Items.GetItem((int)record["i"]!.Whole!.Value)!.AtLevel((int)(record["ml"]?.Whole ?? 0));
            // Things with a single level cannot be upgraded, and walls are left out, so neither
            // would say anything about builders.
            if (house.masteries.Count < 2 || house.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Wall) continue;
            var reply = await Do(town, player, id, form);
            (house.nextMastery is null ? last : others).Add(reply["err"]?.Text ?? (reply["_lsi"] is null ? "" : null));
        }
        // Time stands still, so each upgrade that begins keeps its builder. With "month" no
        // building is at its last level and exactly as many upgrades begin as there are builders;
        // with "full" some are at the last level and none begins.
        Assert.Equal((!grows, grows ? builders : 0), (last.Count > 0, others.Count(static error => error is null)));
        Assert.DoesNotContain(null, last);
        Assert.Equal(grows ? builders : 0, (await StatsOf(town, player))["bc"]!.Whole);
    }

    [Fact]
    public async Task Actions_in_a_batch_succeed_or_fail_independently()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Uses x as the callback number too, so a reply can be matched to its action.
        Json Place(string instance, int x) =>
            new() { ["i"] = instance, ["_cb"] = x, ["ap"] = new Json { ["a"] = "s", ["i"] = $"{Id("DECO_PALM")}", ["x"] = x, ["z"] = 20 } };
        // The second palm is refused because the first already stands at x = 1. The fourth action
        // names 111111 again and so moves the first palm to x = 3 instead of adding another.
        var answers = await Do(town, player, Place("111111", 1), Place("222222", 1), Place("333333", 2), Place("111111", 3));
        Assert.Equal(["s", "f", "s", "s"], Enumerable.Range(0, 4).Select(index => answers[index]!["response"]!["status"]!.Text));
        Assert.Equal(2, answers[2]!["_cb"]!.Whole);
        var things = (await Look(town, player))["data"]!;
        Assert.Equal((3L, null, 2L), (things["111111"]!["x"]!.Whole, things["222222"], things["333333"]!["x"]!.Whole));
    }

    [Fact]
    public async Task Units_are_trained_while_the_player_is_away()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string goon = $"{Id("MERC_1_L1")}";
        long began = town.Clock.Now.ToUnixTimeSeconds();
        town.Clock.Advance(TimeSpan.FromSeconds(2)); // the client sends the actions a little later
        // The field t carries the time at which the client began the training by its own clock.
        Json Train(long when) => new() { ["i"] = "pub01", ["ap"] = new Json { ["a"] = "tr", ["iid"] = goon, ["t"] = when } };
        var answers = await Do(town, player, Train(began), Train(began + 1), Train(began + 2));
        // A unit costs 30 of the 100 product, so three leave 10.
        Assert.Equal((10L, 3L), (answers[2]!["response"]!["_ls"]!["p"]!.Whole, answers[2]!["response"]!["_ls"]!["trsmr"]!.Whole));
        // The start times lie at most two seconds back and are accepted, so the client's queue
        // needs no correction.
        Assert.Null(answers[2]!["response"]!["_ltrq"]);

        // It is now 19 seconds after began. At ten seconds a unit, the first was ready at 10 and
        // the second will be at 20, so one is in the camp, two are waiting, and tle stands at
        // began + 10, the start of the current one.
        town.Clock.Advance(TimeSpan.FromSeconds(17));
        var scene = await Look(town, player);
        Assert.Equal((1L, 2L, began + 10),
            (scene["units"]!["mrc01"]![goon]!.Whole, scene["training_queue"]!["pub01"]!["list"]![0]!["c"]!.Whole,
                scene["training_queue"]!["pub01"]!["tle"]!.Whole));
        // The rest of the queue has to come from storage, and the units that became ready during
        // the three days must be worked out at the next sign-in.
        town.Restart();
        town.Clock.Advance(TimeSpan.FromDays(3));
        scene = await Look(town, await town.SignIn(player.Key));
        Assert.Equal((3L, 0), (scene["units"]!["mrc01"]![goon]!.Whole, scene["training_queue"]!["pub01"]!["list"]!.Count));
    }

    /// <summary>Training a unit takes ten seconds, and nine with the new talent.</summary>
    [Fact]
    public async Task A_new_talent_does_not_change_past_training_times()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string goon = $"{Id("MERC_1_L1")}";
        long began = town.Clock.Now.ToUnixTimeSeconds();
        Json train = new() { ["i"] = "pub01", ["ap"] = new Json { ["a"] = "tr", ["iid"] = goon, ["t"] = began } };
        await Do(town, player, train, train.Copy(), train.Copy());
        // At 28 seconds two units are ready, at 10 and 20. Nine seconds each from the beginning
        // would already give three, at 27, so this moment tells the two calculations apart.
        town.Clock.Advance(TimeSpan.FromSeconds(28));
        await town.Call("edit_profile/edit_profile", player.Sign(("iid", $"{Id("CHANGE_RACE")}"), ("t", ""), ("o", "s")));
        Assert.Equal(2, (await Look(town, player))["units"]!["mrc01"]![goon]!.Whole);
        // The third unit started at 20 and now takes nine seconds, so it is ready at 29 and not at
        // 30.
        town.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(3, (await Look(town, player))["units"]!["mrc01"]![goon]!.Whole);
    }

    /// <summary>The client has already added all units to the queue, and subtracted their price.</summary>
    [Fact]
    public async Task A_rejected_training_order_returns_the_actual_queue()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string goon = $"{Id("MERC_1_L1")}";
        Json Train(string unit) => new() { ["i"] = "pub01", ["ap"] = new Json { ["a"] = "tr", ["iid"] = unit } };
        // Returns the product left and the number of units waiting in the first entry of the
        // queue, or 0 if the reply contains no queue.
        static (long? Product, int Waiting) Told(Json? answer) =>
            (answer!["response"]!["_ls"]?["p"]?.Whole, Util.GetInt(answer["response"]!["_ltrq"]?["pub01"]?["list"]?[0], ["c"]));

        var refused = await Do(town, player, Train($"{Id("MERC_2_L1")}"));
        Assert.Equal((100, 0), Told(refused[0]));
        // An empty queue is sent explicitly, because leaving it out would tell the client nothing
        // and its own wrong queue would remain.
        Assert.True(refused[0]!["response"]!["_ltrq"]!["pub01"] is { Count: 0 });
        // The order in the middle is refused while the two around it count: 100 - 2 * 30 = 40,
        // with two units waiting.
        Assert.Equal((40, 2), Told((await Do(town, player, Train(goon), Train($"{Id("MERC_2_L1")}"), Train(goon)))[2]));
        Assert.Equal((10, 3), Told((await Do(town, player, Train(goon)))[0])); // the next batch is corrected, too
        // Once a correction has been sent in the batch before, the reply to a normal action leaves
        // the queue out again.
        var removed = await Do(town, player, "pub01", new() { ["a"] = "trr", ["iid"] = goon, ["qi"] = 0 });
        Assert.Equal(("s", null), (removed["status"]!.Text, removed["_ltrq"]));
    }

    [Fact]
    public async Task A_false_start_time_does_not_speed_up_training()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        long now = town.Clock.Now.ToUnixTimeSeconds();
        var trained = await Do(town, player, "pub01", new() { ["a"] = "tr", ["iid"] = $"{Id("MERC_1_L1")}", ["t"] = now - 500 });
        // The start is moved up to two seconds before now, the earliest that is accepted. Had 500
        // seconds been believed, the unit would be ready at once.
        Assert.Equal(now - 2, trained["_ltrq"]!["pub01"]!["tle"]!.Whole);
    }

    /// <summary>The client has already removed the unit, and would add it to the queue again.</summary>
    [Fact]
    public async Task Only_the_last_reply_of_a_batch_corrects_the_training_queue()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string goon = $"{Id("MERC_1_L1")}";
        long late = town.Clock.Now.ToUnixTimeSeconds() - 500; // forces the server to correct the client
        Json Act(string action) =>
            new() { ["i"] = "pub01", ["ap"] = new Json { ["a"] = action, ["iid"] = goon, ["qi"] = 0, ["t"] = late } };
        // Two units are ordered and one is taken back, so one remains. The last action concerns
        // another building, yet its reply has to carry the correction, since it is the last that
        // the client handles.
        var answers = await Do(town, player, Act("tr"), Act("tr"), Act("trr"),
            new() { ["i"] = "tc", ["ap"] = new Json { ["a"] = "bswc" } });
        Json?[] told = [.. Enumerable.Range(0, 4).Select(index => answers[index]!["response"]!["_ltrq"]?["pub01"])];
        Assert.Equal((null, null, null, 1), (told[0], told[1], told[2], Util.GetInt(told[3]!["list"]![0], ["c"])));
    }

    /// <summary>
    /// The shop earns 1500 an hour: 1.5 hours give 2250, while 12 hours would give 18000 and are
    /// cut to 15000.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1.5, 2250)]
    [InlineData(12, 15000)] // limited by the storage of the mansion
    [InlineData(1000, 15000)]
    public async Task Uncollected_cash_accumulates_up_to_the_storage_limit(double hours, long cash)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        town.Clock.Advance(TimeSpan.FromHours(hours));
        var collected = await Do(town, player, "taco01", new() { ["a"] = "clin", ["iid"] = "taco01" });
        Assert.Equal(cash, collected["_clin"]!["dbup"]!["c"]!.Whole);
        // No time has passed since the first collection, so the second succeeds but brings
        // nothing.
        Assert.Equal(0, (await Do(town, player, "taco01", new() { ["a"] = "clin", ["iid"] = "taco01" }))["_clin"]!["dbup"]!["c"]!.Whole);
        Assert.Equal(5000 + cash, (await StatsOf(town, player))["c"]!.Whole);
    }

    [Fact]
    public async Task Construction_can_be_cancelled_or_finished_with_diamonds()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        // Replies leave out stats that did not change, so a missing one is taken from the sign-in.
        // Stat(new(), key) uses this to get the value from the start of the test.
        long Stat(Json reply, string key) => reply["_ls"]?[key]?.Whole ?? player.Start["stats"]![key]!.Whole!.Value;
        var begun = await Do(town, player, "taco_shop_2", new() { ["a"] = "u" });
        Assert.True(Stat(begun, "c") < Stat(new(), "c"));
        Assert.Equal(Stat(begun, "c") - Stat(new(), "c"), begun["_inuse"]!["dbue"]!["c"]!.Whole); // for the client's statistics
        Assert.Equal("bldst", (await Do(town, player, "taco_shop_2", new() { ["a"] = "u" }))["err"]!.Text);
        // Giving up returns the full price, so the cash is back at its first value, and mlbld is
        // -1 as for a building without construction.
        var givenUp = await Do(town, player, "taco_shop_2", new() { ["a"] = "ab", ["iid"] = "taco_shop_2" });
        Assert.Equal((Stat(new(), "c"), -1L), (Stat(givenUp, "c"), givenUp["_lsi"]!["taco_shop_2"]!["mlbld"]!.Whole));

        await Do(town, player, "taco_shop_2", new() { ["a"] = "u" });
        var hurried = await Do(town, player, "taco_shop_2", new() { ["a"] = "spu" });
        // The reply gives the price as a positive number in sc and as a negative change in dbup;
        // both must agree with what was taken from the player.
        long paid = hurried["_lsp"]!["taco_shop_2"]!["sc"]!.Whole!.Value;
        Assert.Equal((true, Stat(new(), "sc") - paid), (paid > 0, Stat(hurried, "sc")));
        Assert.Equal(-paid, hurried["_lsp"]!["taco_shop_2"]!["dbup"]!["sc"]!.Whole);
        // Hurrying a second time is accepted without _lsp, which means that nothing more was
        // charged.
        var late = await Do(town, player, "taco_shop_2", new() { ["a"] = "spu" }); // the time was already over
        Assert.Equal(("s", true), (late["status"]!.Text, late["_lsp"] is null));
        Assert.Equal("s", (await Do(town, player, "taco_shop_2", new() { ["a"] = "bldc" }))["status"]!.Text);

        // Here a single action replaces beginning and hurrying. The building can be finished right
        // after it, though the clock has not moved.
        var quick = await Do(town, player, "lab_2", new() { ["a"] = "uquick" });
        Assert.Equal("s", quick["status"]!.Text);
        var finished = await Do(town, player, "lab_2", new() { ["a"] = "bldc" });
        Assert.Equal(-1, finished["_lsi"]!["lab_2"]!["mlbld"]!.Whole);
    }

    [Fact]
    public async Task Finished_research_raises_the_research_level()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var scene = await Look(town, player);
        string workshop = scene["data"]!.Keys.First(instance => scene["data"]![instance]!["i"]!.Whole == Id("MERC_WORKSHOP_L1"));
        // Picks a research that can begin now: its masteryLevel equals the level the player has,
        // where a missing entry counts as 0, and the workshop is good enough for it. Finishing it
        // raises the level by one, say from 2 to 3.
        var research =
            Items.GetGroup("RESEARCHES")!.items.First(item => item.masteryLevel == Util.GetInt(scene["researches"], [$"{item.itemId}"])
            && item.researchInfo!.requireResearchCentre!.itemId == Id("MERC_WORKSHOP_L1")
            && item.researchInfo.requireResearchCentre.masteryLevel <= scene["data"]![workshop]!["ml"]!.Whole);
        string id = $"{research.itemId}";
        Assert.Equal(id, (await Do(town, player, workshop, new() { ["a"] = "rrs", ["i"] = id }))["_lsi"]![workshop]!["rid"]!.Text);
        // A workshop handles one research at a time, so the same order is refused while the first
        // is running.
        Assert.Equal("rra", (await Do(town, player, workshop, new() { ["a"] = "rrs", ["i"] = id }))["err"]!.Text);
        Assert.Equal("rchnf", (await Do(town, player, workshop, new() { ["a"] = "rrc" }))["err"]!.Text);
        town.Clock.Advance(TimeSpan.FromSeconds(research.buildInfo.buildTime));
        var done = await Do(town, player, workshop, new() { ["a"] = "rrc" });
        Assert.Equal((research.masteryLevel + 1L, ""), (done["_lrrc"]![id]!.Whole, done["_lsi"]![workshop]!["rid"]!.Text));
        // A repeated completion must not raise the level again, so the reply has no _lrrc.
        Assert.Null((await Do(town, player, workshop, new() { ["a"] = "rrc" }))["_lrrc"]);
        Assert.Equal(research.masteryLevel + 1L, (await Look(town, player))["researches"]![id]!.Whole);
    }

    /// <summary>
    /// The rows cover a research, an upgrade and a new building, each with the actions that begin
    /// and cancel it.
    /// </summary>
    [Theory]
    [InlineData("month", "merc_workshop_1", "rrs", "rrcn")]
    [InlineData("day3", "taco_shop_2", "u", "ab")]
    [InlineData("new", "123456", "s", "ab")]
    public async Task Cancelling_refunds_the_price_that_was_paid(string start, string house, string begin, string giveUp)
    {
        using TestServer town = new(newcomer: start);
        var player = await town.SignIn();
        var before = player.Start["stats"]!;
        // Placing needs the id of a building, and research the id of a research. The upgrade gets
        // the same form, although its target is already given by the instance.
        string what = $"{Id(begin == "s" ? "LAB_L1" : "RESEARCH_MERC_1_L1")}";
        var begun = await Do(town, player, house, new() { ["a"] = begin, ["i"] = what, ["x"] = 0, ["z"] = 14 });
        Assert.True(begun["_ls"]!["c"]!.Whole < before["c"]!.Whole, $"{begun}");
        // Puts a 1 in front of the cash prices, so that "-500" would become "-1500". A refund
        // worked out from the current catalogue would then be too high, so the price paid must
        // have been remembered across the restart.
        town.Master = town.Master.Replace("\"dbue\":{\"c\":\"-", "\"dbue\":{\"c\":\"-1", StringComparison.Ordinal);
        town.Restart();
        player = await town.SignIn(player.Key);
        await Do(town, player, house, new() { ["a"] = giveUp });
        var after = await StatsOf(town, player);
        Assert.Equal((before["c"]!.Whole, before["p"]!.Whole), (after["c"]!.Whole, after["p"]!.Whole));
    }

    [Fact]
    public async Task Thugs_can_be_assigned_to_a_building_and_recalled()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var scene = await Look(town, player);
        var units = scene["units"]!;
        int soaker = Id("MOB_5_L1"); // needs the space of two guards
        // The first camp that has room for this thug, which must also be the one the server
        // reports as his place.
        string thug = $"{soaker}", camp = units.Keys.First(camp => Camp.Free(units[camp], soaker) > 0);
        var sent = await Do(town, player, "pawn_shop_1", new() { ["a"] = "asu", ["iid"] = soaker });
        Assert.Equal((1L, camp), (sent["_lsi"]!["pawn_shop_1"]!["as"]![thug]!.Whole, sent["_lasu"]!["pawn_shop_1"]!["ic"]!.Text));
        // Under the id followed by "a" the camp counts the units that are assigned to buildings,
        // so this number goes up by one.
        Assert.Equal(Util.GetInt(units[camp], [thug + "a"]) + 1, Util.GetInt(sent["_lunits"]![camp], [thug + "a"]));
        // The first thug has taken the space for guards, so a second one is refused.
        Assert.Equal("aspnf", (await Do(town, player, "pawn_shop_1", new() { ["a"] = "asu", ["iid"] = int.Parse(thug) }))["err"]!.Text);
        var back = await Do(town, player, "pawn_shop_1", new() { ["a"] = "uasu", ["iid"] = int.Parse(thug) });
        // The entry disappears when the last guard leaves; it does not stay with a count of 0.
        Assert.Equal(0, back["_lsi"]!["pawn_shop_1"]!["as"]!.Count);
    }

    /// <summary>If the construction were cancelled, the guard would be lost.</summary>
    [Fact]
    public async Task Unfinished_buildings_cannot_be_guarded()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        int thug = Id("MOB_1_L1");
        // Level 0, mlbld 0 and a start time of now describe a building whose construction has just
        // begun.
        Json site = new() { ["i"] = Id("TACO_SHOP_L1"), ["ml"] = 0, ["x"] = 14,
            ["z"] = 14, ["mlbld"] = 0, ["tb"] = town.Clock.Now.ToUnixTimeSeconds() };
        // The records are written during the restart, so that the server finds them in storage
        // when the player signs in again.
        town.Restart(() =>
        {
            town.Run("INSERT OR REPLACE INTO record VALUES ($1, 'units', 'mc01', $2)", player.User, $$"""{"{{thug}}":1}""");
            town.Run("INSERT INTO record VALUES ($1, 'hood', 'site', $2)", player.User, site.ToString());
        });
        player = await town.SignIn(player.Key);
        Assert.Equal("bldst", (await Do(town, player, "site", new() { ["a"] = "asu", ["iid"] = thug }))["err"]?.Text);
        // The same thug can guard the finished mansion, which shows that the refusal above was due
        // to the construction and not to a missing unit.
        Assert.Equal("s", (await Do(town, player, "tc", new() { ["a"] = "asu", ["iid"] = thug }))["status"]?.Text);
    }

    [Fact]
    public async Task The_hood_editor_saves_all_changes_or_none()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var before = (await Look(town, player))["data"]!;
        // Sends the complete hood as the editor would, with every instance at its old place unless
        // change alters it. Where change returns null, the instance is left out of the list.
        async Task<Json> Save(Func<string, Json, Json?> change)
        {
            var list = Json.List();
            foreach (string instance in before.Keys)
            {
                var place = new Json
                {
                    ["i"] = $"{before[instance]!["i"]!.Whole}", ["x"] = before[instance]!["x"], ["z"] = before[instance]!["z"]
                };
                if (change(instance, place) is { } changed) list.Add(new() { ["i"] = instance, ["ap"] = changed });
            }
            return await town.Call("scene/do_action_scene_edit", player.Sign(("el", list.ToString())));
        }
        // Moves am01 to x and leaves out one piece of road; everything else stays where it was.
        Json? Move(string instance, Json place, int x)
        {
            if (instance == "am01") place["x"] = x;
            return instance == "road_2x2_1" ? null : place;
        }
        var refused = await Save((instance, place) => Move(instance, place, -4));
        // The refusal names the thing in the way and returns its old position, so that the client
        // can put it back.
        Assert.Equal(("invpall", before["am01"]!["x"]!.Whole), (refused["err"]!.Text, refused["errvp"]!["am01"]!["x"]!.Whole));
        Assert.Equal(before.ToString(), (await Look(town, player))["data"]!.ToString());
        Assert.Equal("inv", (await Save((instance, place) => instance == "am01" ? null : place))["err"]!.Text); // a building was not placed
        // A road may be left out, unlike a building, and then it is gone from the hood.
        Assert.Equal("s", (await Save((instance, place) => Move(instance, place, -18)))["status"]!.Text);
        var after = (await Look(town, player))["data"]!;
        Assert.Equal((-18L, null), (after["am01"]!["x"]!.Whole, after["road_2x2_1"]));
    }

    [Fact]
    public async Task A_row_of_walls_is_moved_completely_or_not_at_all()
    {
        // The row covers x from -20 to 19 at z = 20. The stone at x = -20 + 17 = -3 and z = 22 is
        // in the way of a single wall when the row moves to Blocked, and of none when it moves to
        // Free.
        const int Count = 40, First = -20, Free = 21, Blocked = 22;
        using TestServer town = new();
        var player = await town.SignIn();
        int wall = Id("WALL_1");
        town.Restart(() =>
        {
            for (int i = 0; i < Count; i++)
                town.Run("INSERT INTO record VALUES ($1, 'hood', $2, $3)", player.User, $"w_{i}",
                    new Json { ["i"] = wall, ["ml"] = 0, ["x"] = First + i, ["z"] = 20 }.ToString());
            town.Run("INSERT INTO record VALUES ($1, 'hood', 'stone', $2)", player.User,
                new Json { ["i"] = wall, ["ml"] = 0, ["x"] = First + 17, ["z"] = Blocked }.ToString());
        });
        player = await town.SignIn(player.Key);
        string before = (await Look(town, player))["data"]!.ToString();

        // One collision refuses the move of all 40 walls, and the reply lists each of them with
        // its old z.
        var refused = await Move(Blocked);
        Assert.Equal(("invpall", Count), (refused["err"]?.Text, refused["errvp"]!.Count)); // the client has to move all of them back
        Assert.All(refused["errvp"]!.Keys, instance => Assert.Equal(20, refused["errvp"]![instance]!["z"]!.Whole));
        Assert.Equal(before, (await Look(town, player))["data"]!.ToString());

        Assert.Equal("s", (await Move(Free))["status"]!.Text);
        var after = (await Look(town, player))["data"]!;
        Assert.All(Enumerable.Range(0, Count), index => Assert.Equal((First + index, Free),
            (Util.GetInt(after[$"w_{index}"], ["x"]), Util.GetInt(after[$"w_{index}"], ["z"]))));

        // A move of several walls has no instance of its own; the new places are all in the field
        // walls.
        Task<Json> Move(int z) => Do(town, player, "", new() { ["a"] = "wlbu", ["walls"] = Json.Parse(Places(z)) });

        string Places(int z)
        {
            Json places = new();
            for (int i = 0; i < Count; i++) places[$"w_{i}"] = new Json { ["i"] = $"{wall}", ["x"] = First + i, ["z"] = z };
            return places.ToString();
        }
    }

    /// <summary>Clients repeat a call if the reply was lost. The money must be moved only once.</summary>
    [Fact]
    public async Task A_repeated_bank_deposit_counts_once()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var scene = await Look(town, player);
        string bank = scene["data"]!.Keys.First(instance => scene["data"]![instance]!["i"]!.Whole == Id("BANK_L1"));
        // The conditions depend on the level of the bank, so they are taken at the level that this
        // player's bank has.
        var terms = Items.GetItemByName("BANK_L1")!.AtLevel(Util.GetInt(scene["data"], [bank, "ml"])).sceneItemInfo;
        Assert.Equal("inv", (await Do(town, player, bank, new() { ["a"] = "bnclin" }))["err"]?.Text); // the account is empty

        // Signing once gives both calls the same form, which is how the server can tell a
        // repetition from a second deposit.
        var call =
            player.Sign(("al", Json.List(new Json { ["i"] = bank, ["ap"] = new Json { ["a"] = "bnkd", ["v"] = "10000" } }).ToString()));
        string first = (await town.Call("scene/do_action_multi", call)).ToString(),
            second = (await town.Call("scene/do_action_multi", call)).ToString();
        Assert.Equal(first, second);
        // The account holds what GetBankDeposit makes of 10000, and holds it once, although the
        // call was sent twice.
        Assert.Equal(terms.GetBankDeposit(10_000), (await StatsOf(town, player))["bb"]!.Whole);
        player = await town.SignIn(player.Key);

        // Only positive whole numbers are accepted. The last text is too large for 64 bits, and
        // must be refused like the others instead of causing an error in the log.
        foreach (string amount in (string[])["", "-5", "0", "1.5", "1e3", "99999999999999999999"])
            foreach (string action in (string[])["bnkd", "bnkw"])
                Assert.Equal("inv", (await Do(town, player, bank, new() { ["a"] = action, ["v"] = amount }))["err"]?.Text);
        // This is a valid number but more than the account holds, so the error differs from that
        // for unreadable amounts.
        Assert.Equal("dbue", (await Do(town, player, bank, new() { ["a"] = "bnkw", ["v"] = "10001" }))["err"]?.Text);

        // A day has 86400 seconds. One second less is too early, and with the next one the
        // interest on the current balance can be collected.
        town.Clock.Advance(TimeSpan.FromSeconds(86_399));
        Assert.Equal("inv", (await Do(town, player, bank, new() { ["a"] = "bnclin" }))["err"]?.Text);
        town.Clock.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(terms.GetBankInterest(terms.GetBankDeposit(10_000)),
            (await Do(town, player, bank, new() { ["a"] = "bnclin" }))["_bnclin"]!["dbup"]!["c"]!.Whole);
        Assert.Equal("inv", (await Do(town, player, bank, new() { ["a"] = "bnclin" }))["err"]?.Text); // only once a day
    }

    [Fact]
    public async Task Hood_layouts_can_be_saved_renamed_and_deleted()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        Task<Json> Call(string path, params (string, string)[] fields) => town.Call("savedlayouts/" + path, player.Sign(fields));
        const string Data = """{"placed_items":{"tc":{"i":"1","x":0,"z":0}},"inventory_items":[]}""";
        string id = (await Call("save_layout", ("n", "Fortress"), ("data", Data)))["lid"]!.Text!;
        Assert.Matches("^[A-Za-z0-9_-]+$", id);
        // Names are compared without regard to case, so this one is already taken.
        Assert.Equal("laynamee", (await Call("save_layout", ("n", "FORTRESS"), ("data", Data)))["err"]!.Text);
        // The data has to be an object with the contents of a layout; a list is refused although
        // it is valid JSON.
        Assert.Equal("inv", (await Call("save_layout", ("n", "Other"), ("data", "[]")))["err"]!.Text);
        // With lid the call changes an existing layout. It sends a name and no data, so the stored
        // data must remain as it was.
        Assert.Equal("s", (await Call("save_layout", ("n", "Castle"), ("lid", id)))["status"]!.Text);
        Assert.Equal(Data, (await Call("get_layout_data", ("lid", id)))["layout_data"]!.ToString());

        byte[] picture = [0xFF, 0xD8, 0xFF, 1, 2, 3];
        // This text is well-formed Base64, so the refusal has to come from the bytes it contains.
        Assert.Equal("inv", (await Call("save_layout_preview", ("lid", id), ("fd", "AAAA")))["err"]!.Text);
        await Call("save_layout_preview", ("lid", id), ("fd", Convert.ToBase64String(picture)));
        var kept = (await Call("get_layouts_list"))["layouts"]![id]!;
        Assert.Equal("Castle", kept["n"]!.Text);
        using HttpClient http = new();
        // The address in th is fetched with a plain request, without a signature, and must return
        // exactly the bytes that were uploaded.
        Assert.Equal(picture, await http.GetByteArrayAsync(kept["th"]!.Text));
        await Call("remove_layout", ("lid", id));
        // The picture is removed by a call of its own. The address was read before that, so the
        // test can check that it no longer leads anywhere.
        await Call("remove_layout_preview", ("lid", id));
        Assert.Equal(0, (await Call("get_layouts_list"))["layouts"]!.Count);
        Assert.False((await http.GetAsync(kept["th"]!.Text)).IsSuccessStatusCode);
    }

    [Fact]
    public async Task The_tutorial_reinforcements_arrive_only_once()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var come = await Do(town, player, "pub01", new() { ["a"] = "sicusta", ["custa"] = "def_mercs" });
        // The reply contains _dfmrc with an explicit null, which tells the client to drop the
        // field. In the scene read afterwards the field is missing altogether.
        Assert.Equal((2L, 4L, true),
            (come["_lunits"]!["mrc01"]![$"{Id("MERC_2_L1")}"]!.Whole,
                come["_lunits"]!["mrc01"]![$"{Id("MERC_3_L1")}"]!.Whole, come["_lsi"]!["pub01"]!["_dfmrc"]!.IsNull));
        Assert.Equal("inv", (await Do(town, player, "pub01", new() { ["a"] = "sicusta", ["custa"] = "def_mercs" }))["err"]!.Text);
        Assert.Null((await Look(town, player))["data"]!["pub01"]!["_dfmrc"]);
    }

    [Theory]
    [InlineData("MERC_1_L1", 1, null)]
    [InlineData("MERC_1_L1", 40, "trspcf")]
    [InlineData("MERC_1_L1", -1, "inv")]
    [InlineData("MERC_8_L1", 1, "inv")] // not available in this pub yet
    [InlineData("MOB_1_L1", 1, "inv")]
    public async Task Available_mercs_can_be_trained_instantly_for_diamonds(string unit, int count, string? error)
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        string before = (await Look(town, player))["units"]!.ToString();
        // The order is an object from unit id to count, so several kinds could be sent at once;
        // the test sends one.
        var reply = await town.Call("attackformations/quick_ready_units",
            player.Sign(("units", new Json { [$"{Id(unit)}"] = count }.ToString())));
        Assert.Equal(error, reply["err"]?.Text);
        var after = (await Look(town, player))["units"]!;
        if (error is not null) Assert.Equal(before, after.ToString());
        else
        {
            // Compares the difference, because the prepared player may already have units of this
            // kind.
            Assert.Equal(count, Count(after) - Count(Json.Parse(before)!));
            Assert.True(reply["_ls"]!["sc"]!.Whole < player.Start["stats"]!["sc"]!.Whole);
        }

        // Adds up all camps, since new units may be put into any that has room.
        int Count(Json units) => units.Keys.Sum(camp => Util.GetInt(units[camp], [$"{Id(unit)}"]));
    }
}
