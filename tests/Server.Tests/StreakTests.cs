/*
 * Sends and claims shipments through the "dailystreak" calls while the test moves the clock, and
 * compares costs, rewards and error codes. A shipment has to be sent, be away for the whole Trip
 * and be claimed before the next can be sent.
 */
namespace Server.Tests;

/// <summary>The smuggler's boat, which can be sent once a day.</summary>
public sealed class StreakTests
{
    static readonly TimeSpan Trip = TimeSpan.FromHours(20);

    [Fact]
    public async Task Consecutive_shipments_pay_more_and_each_is_paid_once()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // Nothing has been sent yet, so there is nothing to claim.
        Assert.Equal("dsnsh", await Try("claim"));

        long product = player.Start["stats"]!["p"]!.Whole!.Value;
        var sent = await Call("send");
        Assert.Equal((product - 47, 1), (sent["_ls"]!["p"]!.Whole, sent["_lui"]!["dsst"]!.Whole));
        Assert.Equal("dsals", await Try("send"));
        town.Clock.Advance(Trip - TimeSpan.FromSeconds(2));
        Assert.Equal("dsnrd", await Try("claim"));

        // Exactly 20 hours after sending, the boat can be claimed, but it still blocks a new
        // shipment until that is done.
        town.Clock.Advance(TimeSpan.FromSeconds(2)); // the second in which the boat returns
        Assert.Equal("dsals", await Try("send"));
        var home = await Call("claim");
        // The default of -1 keeps a missing "dsst" from passing as the expected 0.
        Assert.Equal((5_800L, 0L, 1L), (
            Util.GetLong(home, ["_ofcl", "dbup", "c"]), Util.GetLong(home, ["_lui", "dsst"], -1), Util.GetLong(home, ["_lui", "dsml"])));
        Assert.Equal("dsnsh", await Try("claim"));
        Assert.Equal(1_600, -Util.GetLong(await Call("send"), ["_ofcl", "dbue", "p"]));

        town.Clock.Advance(Trip);
        // Cash signs in again and replaces the player, so later calls are signed with the new
        // token.
        long cash = await Cash();
        Assert.Equal(8_300, Util.GetLong(await Call("claim"), ["_ofcl", "dbup", "c"]));
        Assert.Equal(cash + 8_300, await Cash());

        // Two days are missed, so that the series starts again with the first day.
        town.Clock.Advance(3 * Trip + TimeSpan.FromHours(1));
        // 3 * 20 + 1 = 61 hours have passed since the last claim, and the counter "dsml" is back
        // at 0.
        Assert.Equal(0, (await Call("send"))["_lui"]!["dsml"]!.Whole);

        Task<Json> Call(string what) => town.Call($"dailystreak/{what}", player.Sign());
        async Task<string?> Try(string what) => (await Call(what))["err"]?.Text;
        async Task<long> Cash() => (player = await town.SignIn(player.Key)).Start["stats"]!["c"]!.Whole!.Value;
    }

    [Fact]
    public async Task A_shipment_requires_enough_product()
    {
        using TestServer town = new("new");
        var player = await town.SignIn();
        Assert.Null((await town.Call("dailystreak/send", player.Sign()))["err"]); // costs 47 of 100 product
        town.Clock.Advance(Trip);
        Assert.Null((await town.Call("dailystreak/claim", player.Sign()))["err"]);
        // The first shipment leaves 100 - 47 = 53 product, which does not pay for the second.
        Assert.Equal("dsdbue", (await town.Call("dailystreak/send", player.Sign()))["err"]!.Text);
    }
}
