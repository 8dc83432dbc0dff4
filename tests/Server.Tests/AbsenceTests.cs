/*
 * Checks what the server does to a hood while its player is away. A test signs in, moves the clock
 * of the test server forward and signs in again with the same key; the reply to that sign-in tells
 * how many raids came and what is left. The long test compares this number with the losses, the
 * ruins, the defence log and the shield, which all have to tell the same story. The short one
 * shows that new players are spared.
 */
namespace Server.Tests;

public sealed class AbsenceTests
{
    /// <summary>Covers two months with short and long absences.</summary>
    [Fact]
    public async Task Raids_during_an_absence_are_limited_and_reported_once()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // The members of the player's own gang as text. None of the raiders in the log may occur
        // in it.
        string gang = $"{player.Start["_cldata_full"]![0]!["members"]}";
        int raids = 0, lost = 0;
        for (int absence = 0; absence < 60; absence++)
        {
            var before = player.Start;
            long seen = town.Clock.Now.ToUnixTimeSeconds();
            // Every seventh absence lasts 80 hours and the others 9 to 12, for example 10 hours
            // when the index is 1. Together they make about 52 days.
            town.Clock.Advance(TimeSpan.FromHours(absence % 7 == 0 ? 80 : 9 + absence % 4));
            player = await town.SignIn(player.Key);
            int came = Util.GetInt(player.Start, ["_lat", "dc"]);
            Assert.InRange(came, 0, 3);
            long cash = Loss("c"), product = Loss("p");
            Assert.InRange(cash, 0, Util.GetLong(before, ["stats", "c"]) / 10);
            Assert.InRange(product, 0, Util.GetLong(before, ["stats", "p"]) / 10);

            var ruins = (await Hood())["repair_info"];
            Assert.Equal(came > 0, ruins is not null);
            // The ruins are reported with the first request for the hood only. A second request
            // must not show them again.
            Assert.Null((await Hood())["repair_info"]);
            if (came == 0) continue;
            Assert.InRange(ruins!["bd"]!.Count, 1, 2 * came);
            var log = await town.Call("feed/get_feeds", player.Sign(("type", "defenselogs"), ("touid", player.User)));
            Json[] all = [.. Enumerable.Range(0, log["defenselogs"]!.Count).Select(index => log["defenselogs"]![index]!)];
            // The log runs from old to new, so the last entries are those of this absence.
            Json[] fresh = all[^came..];
            // old entries are deleted
            Assert.All(all, entry => Assert.InRange(town.Clock.Now.ToUnixTimeSeconds() - entry["t"]!.Whole!.Value, 0, 32 * 24 * 3600));
            Assert.Equal((cash, product),
                (fresh.Sum(static entry => Util.GetLong(entry, ["n", "c"])), fresh.Sum(static entry => Util.GetLong(entry, ["n", "p"]))));
            // The raids are followed in order. Each has to fall after the player left and after
            // the shield from the raid before has ended, and then starts a new shield whose length
            // depends on whether it was lost. The first is measured against the shield that the
            // player had when leaving.
            long shield = Util.GetLong(before, ["info", "shldt"]);
            foreach (var entry in fresh)
            {
                long time = entry["t"]!.Whole!.Value;
                Assert.InRange(time, Math.Max(seen, shield + 1), town.Clock.Now.ToUnixTimeSeconds());
                Assert.Null(entry["n"]!["aid"]); // simulated raids have no replay
                Assert.DoesNotContain(entry["f"]!.Text!, gang, StringComparison.Ordinal);
                bool isLost = Util.GetBool(entry, ["n", "w"]);
                shield = time + HoodOwner.ShieldOf(isLost);
                lost += isLost ? 1 : 0;
            }
            Assert.Equal(shield, player.Start["info"]!["shldt"]!.Whole);
            raids += came;

            long Loss(string key) => Util.GetLong(before, ["stats", key]) - Util.GetLong(player.Start, ["stats", key]);
            async Task<Json> Hood() => (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!;
        }
        // Raids are not fixed in number, so the limits are wide. They only make sure that the
        // checks above really ran, for raids that were lost as well as for some that were fended
        // off.
        Assert.InRange(raids, 20, 120);
        Assert.InRange(lost, 10, raids - 5);
    }

    /// <summary>
    /// Four weeks bring neither a raid nor a change to the 5000 in cash.
    /// </summary>
    [Fact]
    public async Task New_players_are_not_raided_while_away()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        for (int week = 0; week < 4; week++)
        {
            town.Clock.Advance(TimeSpan.FromDays(7));
            player = await town.SignIn(player.Key);
            Assert.Equal((0, 5000L), (Util.GetInt(player.Start, ["_lat", "dc"]), player.Start["stats"]!["c"]!.Whole));
        }
    }
}
