/*
 * Plays jobs and opens cities through the server's mission calls and compares the replies with the
 * catalogue. Each test starts its own TestServer, signs in a player, sends signed requests through
 * Do, See or Call and reads the Json that comes back, so the tests share nothing but the
 * catalogue. The client also holds the state at sign-in, in Start, which serves as the baseline
 * for later replies.
 */
using Catalogue;

namespace Server.Tests;

public sealed class JobTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    static Items.ItemConf Conf(string name) => Items.GetItemByName(name)!;

    static string Id(string name) => $"{Conf(name).itemId}";

    /// <summary>
    /// Sends the id of the first mastery, whatever mastery the player has reached, so the server
    /// has to find the current one in its own state. The outcome travels as "1" or "0".
    /// </summary>
    static Task<Json> Do(TestServer town, TestClient player, string job, bool isDone = true) =>
        town.Call("missions/do_it", player.Sign(("mid", Id($"{job}_MASTERY_1")), ("s", isDone ? "1" : "0")));

    static Task<Json> See(TestServer town, TestClient player, int city) =>
        town.Call("missions/get_mission_scene", player.Sign(("msid", Id($"MISSION_SET_{city}_MASTERY_1"))));

    [Fact]
    public async Task A_job_always_costs_stamina_but_pays_only_if_it_succeeds()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var (job, before) = (Conf("MISSION_1_1_MASTERY_2"), player.Start["stats"]!); // the player has mastered this job once
        // Takes the expected amounts from the raw catalogue data of the second mastery. A missing
        // entry, or one that is not a whole number, ends the test with an exception.
        long Section(string section, string key) =>
            long.Parse(job.data["ODI"]![section]![key]!.Text!, System.Globalization.CultureInfo.InvariantCulture);

        var lost = (await Do(town, player, "MISSION_1_1", isDone: false))["_ls"]!;
        // The amount is added, not subtracted, so a cost has to be negative in the catalogue.
        Assert.Equal(before["s"]!.Whole + Section("dbue", "s"), lost["s"]!.Whole);
        Assert.Null(lost["c"]);

        // The baseline is still the state at sign-in. If the failed run before had paid or been
        // counted, these sums would not match.
        var reply = await Do(town, player, "MISSION_1_1");
        Assert.Equal((before["c"]!.Whole + Section("dbup", "c"), before["mic"]!.Whole + 1),
            (reply["_ls"]!["c"]!.Whole, reply["_ls"]!["mic"]!.Whole));
        // Progress is listed under the id of the first mastery, although the pay is that of the
        // second.
        Assert.Equal((Section("dbup", "xp"), 1L),
            (Util.GetLong(reply, ["_modi", "_dbup", "xp"]), Util.GetLong(reply, ["_lm", Id("MISSION_1_1_MASTERY_1"), "mdicm"])));
        Assert.Empty(town.Log);
    }

    /// <summary>The client was closed before it received the reply, and repeats the call after its next start.</summary>
    [Fact]
    public async Task A_job_that_is_reported_twice_counts_once()
    {
        using TestServer town = new("day3");
        (string, string)[] run = [("mid", Id("MISSION_1_1_MASTERY_1")), ("s", "1"), ("run", "17.5")];
        var player = await town.SignIn();
        var first = await town.Call("missions/do_it", player.Sign(run));
        // Signing in with the same key brings back the same player, as after a restart of the
        // client.
        player = await town.SignIn(player.Key);
        var again = await town.Call("missions/do_it", player.Sign(run));
        // The repeated call has to succeed with the same result as the first one, not be refused
        // as a duplicate.
        Assert.Equal(($"{first["_modi"]}", "s"), ($"{again["_modi"]}", again["status"]?.Text));
        // A further sign-in shows the stored count, which proves that the second call added
        // nothing.
        Assert.Equal(first["_ls"]!["mic"]!.Whole, (await town.SignIn(player.Key)).Start["stats"]!["mic"]!.Whole);
    }

    [Fact]
    public async Task Mastering_every_job_of_a_city_raises_its_level()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var jobs = Items.GetJobs(Conf("MISSION_SET_1_MASTERY_1")).ToArray();
        string old = $"{(await See(town, player, 1))["msscdata"]}";
        // Starts out empty so that the check at the top of the inner loop also holds before the
        // first job.
        Json reply = new();
        foreach (var job in jobs)
        {
            // Exactly this many successful runs have to complete the mastery, so the saved player
            // must not have begun the current one.
            int times = job.AtLevel(1).missionConf!.stepsToMastery;
            for (int done = 0; done < times; done++)
            {
                // Looks at the reply to the previous run. The new scene may therefore arrive only
                // with the very last run, whose reply is examined after the loops.
                Assert.Null(reply["msscdata"]);
                town.Clock.Advance(TimeSpan.FromHours(3)); // restores stamina
                reply = await Do(town, player, job.name.Replace("_MASTERY_1", "", StringComparison.Ordinal));
                Assert.True(reply["_modi"] is not null, $"{job.name}: {reply}");
                // With three steps, the runs 0 and 1 must not report a mastery and run 2 must.
                Assert.Equal(done == times - 1, reply["_mma"] is not null);
            }
            Assert.Equal(1, Util.GetLong(reply, ["_mma", "_dbup", "skp"]));
        }
        Assert.True(Util.GetLong(reply, ["_msma", "_dbup", "c"]) > 0);
        Assert.Equal(2, Util.GetLong(reply, ["_lms", Id("MISSION_SET_1_MASTERY_1"), "msml"]));
        Assert.NotEqual(old, $"{reply["msscdata"]}");
        Assert.Empty(town.Log);
    }

    /// <summary>
    /// The client checks this before a job begins. But if there is no connection at the
    /// end, the result is reported later, when the player's state may have changed.
    /// </summary>
    [Theory]
    [InlineData("day3", "MISSION_3_1", "msdbrql")] // the player's level is too low
    [InlineData("day3", "MISSION_2_2", "rqmdic")] // another job has to be done first
    [InlineData("new", "MISSION_1_1", "dbsur")] // the player has no units for the job
    [InlineData("day3", "MISSION_2_1", "dbue")] // the player has no stamina
    public async Task Jobs_with_unmet_requirements_cost_and_pay_nothing(string who, string job, string error)
    {
        using TestServer town = new(who == "new" ? null : who);
        var player = await town.SignIn();
        // Failed runs use up the stamina without paying anything. The loop ends with the first
        // refusal, so it relies on every run having a cost.
        if (error == "dbue") while ((await Do(town, player, "MISSION_1_1", isDone: false))["status"]!.Text == "s") { }
        var reply = await Do(town, player, job);
        Assert.Equal(("f", error), (reply["status"]!.Text, reply["err"]!.Text));
        // The reply may contain "_ls", but no "c" in it.
        Assert.Null(reply["_ls"]?["c"]);
        Assert.Null(reply["_lm"]);
        Assert.Empty(town.Log);
    }

    [Fact]
    public async Task Cities_require_a_minimum_player_level()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        Assert.NotNull((await See(town, player, 2))["msscdata"]);
        Assert.Equal("msdbrql", (await See(town, player, 3))["err"]!.Text);
        // The id of a job is not accepted where that of a city is expected.
        Assert.Equal("iid",
            (await town.Call("missions/get_mission_scene", player.Sign(("msid", Id("MISSION_1_1_MASTERY_1")))))["err"]!.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Only_developers_can_view_a_locked_city(bool developer)
    {
        using TestServer town = new("day3", developer: developer);
        var player = await town.SignIn();
        // Both cases send the same request, so "_tsuid" alone must not open the city; the server's
        // own developer setting decides.
        var reply = await town.Call(
            "missions/get_mission_scene", player.Sign(("msid", Id("MISSION_SET_8_MASTERY_1")), ("_tsuid", "1")));
        Assert.Equal(developer, reply["msscdata"] is not null);
    }
}
