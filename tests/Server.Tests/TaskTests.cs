/*
 * Plays actions in the hood and checks how they advance daily tasks, and how the rewards of tasks
 * and achievements are collected. Counters are read from the section of the reply that reports
 * changes, "_ldtask", under the id that the catalogue gives the task. Most tests start from a
 * prepared player and move the clock first, because a building has nothing to collect until time
 * has passed.
 */
using Catalogue;

namespace Server.Tests;

public sealed class TaskTests
{
    /// <summary>
    /// Read from the same text that TestServer uses by default, so that ids found here are valid on
    /// the server.
    /// </summary>
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    static string Id(string item) => $"{Items.GetItemByName(item)!.itemIdOrg}";

    /// <summary>
    /// Collects the cash of the building "taco01". Without cash in it, the call succeeds but
    /// reports no progress.
    /// </summary>
    static Task<Json> Empty(TestServer town, TestClient player) =>
        town.Call("scene/do_action_multi", player.Sign(("al", """[{"i":"taco01","ap":{"a":"clin","iid":"taco01"}}]""")));

    static Task<Json> Collect(TestServer town, TestClient player, string task) =>
        town.Call("dailytasks/collect", player.Sign(("iid", Id(task))));

    [Fact]
    public async Task Collecting_cash_three_times_completes_a_daily_task_once()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        string till = Id("TASK_COLLECT");
        // Both sides are sorted as text, since the order of the tasks does not matter here.
        Assert.Equal(Items.dailyTasks.Select(static task => $"{task.itemIdOrg}").Order(),
            player.Start["dailytasks"]!["stats"]!.Keys.Order());
        // Each round first tries to take the reward, which must fail after 0, 1 and 2 collections,
        // then waits five minutes so that there is cash again, and expects the counter to be 1, 2
        // and 3.
        for (int count = 1; count <= 3; count++)
        {
            Assert.Null((await Collect(town, player, "TASK_COLLECT"))["_dtask"]); // not finished yet
            town.Clock.Advance(TimeSpan.FromMinutes(5));
            Assert.Equal(count, (await Empty(town, player))["_ldtask"]!["stats"]![till]!.Whole);
        }
        Assert.Null((await Empty(town, player))["_ldtask"]); // there was nothing to collect

        // The form is signed once and sent twice. An identical signature marks a repeated call,
        // which gets the same reply again, while the later Collect signs anew and gets no reward.
        var form = player.Sign(("iid", till));
        var collected = await town.Call("dailytasks/collect", form);
        // A counter of -1 means that the reward has been taken.
        Assert.Equal(("1000", -1L), (collected["_dtask"]!["dbup"]!["c"]!.Text, collected["_ldtask"]!["stats"]![till]!.Whole));
        Assert.Equal($"{collected}", $"{await town.Call("dailytasks/collect", form)}"); // repeated because the reply was lost
        Assert.Null((await Collect(town, player, "TASK_COLLECT"))["_dtask"]);
        // Signing in again shows that the reward was stored, not just reported.
        Assert.Equal(collected["_ls"]!["sc"]!.Whole, (await town.SignIn(player.Key)).Start["stats"]!["sc"]!.Whole);
        Assert.Empty(town.Log);
    }

    [Theory]
    [InlineData("new")]
    [InlineData("month")]
    [InlineData("full", "TASK_UPGRADE", "TASK_RESEARCH")]
    public async Task Tasks_that_cannot_be_completed_are_left_out(string start, params string[] missing)
    {
        using TestServer town = new(start);
        var player = await town.SignIn();
        // The catalogue's tasks without those offered to the player must be exactly the missing
        // ones. The first two rows name none, so these players are offered the whole list.
        Assert.Equal(missing.Select(Id).Order(),
            Items.dailyTasks.Select(static task => $"{task.itemIdOrg}").Except(player.Start["dailytasks"]!["stats"]!.Keys).Order());
    }

    /// <summary>If the value is the name of an item, its id is sent.</summary>
    [Theory]
    [InlineData("TASK_TRAIN_MERC", "pub01", "tr", "iid", "MERC_1_L1")]
    [InlineData("TASK_TRAIN_MOB", "am01", "tr", "iid", "MOB_1_L1")]
    [InlineData("TASK_UPGRADE", "lab_4", "u", "x", "")]
    [InlineData("TASK_RESEARCH", "merc_workshop_1", "rrs", "i", "MERC_1_L1")]
    [InlineData("TASK_PRODUCT", "lab_1", "clin", "iid", "lab_1")]
    public async Task Each_hood_action_advances_one_daily_task_by_one(
        string task, string instance, string action, string name, string value)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // Gives "lab_1" time to produce something for the row that collects product.
        town.Clock.Advance(TimeSpan.FromHours(1));
        string what = Items.GetItemByName(value) is { } item ? $"{item.itemId}" : value;
        // The first row, for example, sends action "tr" to instance "pub01", with the id of
        // MERC_1_L1 as "iid".
        Json done = new() { ["i"] = instance, ["ap"] = new Json { ["a"] = action, [name] = what } };
        var reply = await town.Call("scene/do_action_multi", player.Sign(("al", $"{Json.List(done)}")));
        Assert.True(reply["_ldtask"]?["stats"]![Id(task)]?.Whole == 1, $"{reply}");
        // No other task may advance through the same action.
        Assert.Single(reply["_ldtask"]!["stats"]!.Keys);
    }

    [Theory]
    [InlineData("TASK_TRAIN_MERC", "pub01", "tr", "trr", "iid", "MERC_1_L1")]
    [InlineData("TASK_TRAIN_MOB", "am01", "tr", "trr", "iid", "MOB_1_L1")]
    [InlineData("TASK_UPGRADE", "lab_4", "u", "ab", "x", "")]
    [InlineData("TASK_RESEARCH", "merc_workshop_1", "rrs", "rrcn", "i", "MERC_1_L1")]
    public async Task A_cancelled_action_does_not_count_for_a_daily_task(
        string task, string instance, string action, string cancel, string name, string value)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        string what = Items.GetItemByName(value) is { } item ? $"{item.itemId}" : value;
        // The elements are evaluated from left to right, so the calls run one after another.
        // Cancelling takes the count back to 0, and the repeated action therefore gives 1 and not
        // 2.
        long?[] counts = [await Do(action), await Do(cancel), await Do(action)];
        Assert.Equal([1, 0, 1], counts);
        Assert.Empty(town.Log);

        async Task<long?> Do(string code)
        {
            Json done = new() { ["i"] = instance, ["ap"] = new Json { ["a"] = code, [name] = what, ["qi"] = 0 } };
            var reply = await town.Call("scene/do_action_multi", player.Sign(("al", $"{Json.List(done)}")));
            return reply["_ldtask"]?["stats"]![Id(task)]?.Whole;
        }
    }

    [Fact]
    public async Task Achievement_levels_are_claimed_in_order_once_they_are_reached()
    {
        using TestServer town = new("day3"); // level 10, and the reward for level 5 has been taken
        var player = await town.SignIn();
        Assert.Null((await Take("REP_L_L1"))["_ach"]);
        var taken = await Take("REP_L_L2");
        // Progress is kept under the id of the first level: after level 2 has been taken, the
        // entry for REP_L_L1 is 2.
        Assert.Equal(("6000", 2L), (taken["_ach"]!["dbup"]!["c"]!.Text, taken["_lna"]![Id("REP_L_L1")]!.Whole));
        Assert.Null((await Take("REP_L_L2"))["_ach"]);
        Assert.Null((await Take("REP_L_L3"))["_ach"]); // requires level 15
        Assert.Null((await town.Call("achievements/collect", player.Sign(("aid", Id("5")))))["_ach"]); // not an achievement
        // The refused calls above are ordinary replies and leave nothing in the log.
        Assert.Empty(town.Log);

        Task<Json> Take(string level) => town.Call("achievements/collect", player.Sign(("aid", Id(level))));
    }

    [Fact]
    public async Task The_first_action_of_a_day_counts_for_the_new_day()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        long played = player.Start["stats"]!["pdc"]!.Whole!.Value;
        town.Clock.Advance(TimeSpan.FromMinutes(5));
        await Empty(town, player);
        town.Clock.Advance(TimeSpan.FromDays(1));
        // The counter starts again at 1 instead of reaching 2, and the number of days played goes
        // up by one. This first reply of the day carries the whole "dailytasks" section, which the
        // next call no longer does.
        var reply = await Empty(town, player);
        Assert.Equal((1L, played + 1), (reply["dailytasks"]!["stats"]![Id("TASK_COLLECT")]!.Whole, reply["_ls"]!["pdc"]!.Whole));
        Assert.Null((await town.Call("user/get_shared", player.Sign(("uids", player.User))))["dailytasks"]);
    }
}
