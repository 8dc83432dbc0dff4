/*
 * Checks the crates and greetings that mob members give a player, mostly through calls to a
 * TestServer that starts from "month". Recruit fills the mob, then the clock moves or the player
 * signs in again, and Read fetches a feed whose length must agree with the counters under _lat.
 * Those counters in player.Start are a snapshot of one sign-in, so a test signs in again to see
 * new ones. The rule against repeated greetings needs no server and is tested on Gossip.Greet
 * directly.
 */
using static Server.Tests.SocketTests;

namespace Server.Tests;

/// <summary>Crates from members of the mob.</summary>
public sealed class GiftTests
{
    const string Type = "mob_gifts", Notices = "notifications", Walls = "profile_comments";
    const int Most = 5;

    static async Task<Json> Read(TestServer town, TestClient player, string type) =>
        (await town.Call("feed/get_feeds", player.Sign(("type", type), ("touid", player.User))))[type]!;

    /// <summary>
    /// Takes the codes from the consecutive numbers 500040, 500041 and so on. The numbering
    /// restarts with each call, so a second call for the same player would send the same codes
    /// again.
    /// </summary>
    static async Task Recruit(TestServer town, TestClient player, int count)
    {
        for (int i = 0; i < count; i++)
        {
            string code = $"{Beginnings.CodeOf($"{500_040 + i}")}";
            Assert.Equal("s", (await town.Call("mob/recruit_mobcode", player.Sign(("mcd", code))))["status"]!.Text);
        }
    }

    [Fact]
    public async Task Gifts_received_while_away_can_be_collected_once()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        await Recruit(town, player, 100);
        town.Clock.Advance(TimeSpan.FromDays(2));
        player = await town.SignIn(player.Key);
        var gifts = await Read(town, player, Type);
        // The bounds come to 10 and 31: two days are six periods of eight hours, 6 * 5 = 30, plus
        // one.
        Assert.InRange(gifts.Count, 2 * Most, 6 * Most + 1); // at most five in eight hours
        Assert.Equal(gifts.Count, player.Start["_lat"]!["mg"]!.Whole);
        Assert.Equal(gifts.Count, player.Start["_lat"]!["n"]!.Whole);
        var notices = await Read(town, player, Notices);
        string[] crates = [.. Enumerable.Range(0, notices.Count).Select(i => notices[i]!["m"]!.Text!)
            .Where(static text => text.Contains("sent you a crate", StringComparison.Ordinal))];
        Assert.Equal(gifts.Count, crates.Length);
        Assert.Distinct(crates.TakeLast(Most)); // on the same screen

        // Signed once and sent twice, so both calls carry the same form and must get the same
        // reply. The call for late signs the same crate anew, and is refused.
        var take = player.Sign(("type", Type), ("k", gifts[0]!["k"]!.Text!));
        Json first = await town.Call("feed/collect_reward", take);
        Json again = await town.Call("feed/collect_reward", take); // repeated because the reply was lost
        Assert.Equal($"{first}", $"{again}");
        Assert.Equal($"{gifts[0]!["n"]!["dbup"]}", $"{first["_fdrw"]!["dbup"]}");
        Assert.Equal("mobgft", first["_newval"]!["n"]!["t"]!.Text);
        Json late = await town.Call("feed/collect_reward", player.Sign(("type", Type), ("k", gifts[0]!["k"]!.Text!)));
        Assert.Equal("claimed", late["err"]!.Text);

        // The first crate is already in this sum, which before keeps. The loop therefore starts at
        // 1, and cash - before is what the remaining crates must bring. A crate without cash
        // counts as 0.
        long cash = Util.GetLong(player.Start, ["stats", "c"]) + Util.GetLong(first, ["_fdrw", "dbup", "c"]), before = cash;
        for (int i = 1; i < gifts.Count; i++) cash += gifts[i]!["n"]!["dbup"]!["c"]?.Whole ?? 0;
        var all = await town.Call("feed/collect_all_rewards", player.Sign(("type", Type)));
        Assert.Equal((cash - before, 0), (all["_fdrwca"]!["dbup"]!["c"]!.Whole, all["_lat"]!["mg"]!.Whole));
        Assert.Equal(0, (await Read(town, player, Type)).Count);
        var stats = (await town.SignIn(player.Key)).Start;
        Assert.Equal((0, cash), (stats["_lat"]!["mg"]!.Whole, stats["stats"]!["c"]!.Whole));
    }

    [Fact]
    public void Greetings_on_a_wall_are_not_repeated_soon()
    {
        const int PerWeek = 12;
        List<string> wall = [];
        for (int hour = 0; hour < 200; hour++)
        {
            if (Gossip.Greet("crate", who: hour, hour * Resident.Hour, wall) is not { } text) continue;
            Assert.DoesNotContain(text, wall.TakeLast(PerWeek));
            wall.Add(text);
        }
        // Greet may return null, which skips the check in the loop, so enough greetings must have
        // been posted for it to mean anything.
        Assert.True(wall.Count > 50);
    }

    [Fact]
    public async Task Some_recruits_post_a_greeting_on_the_players_wall()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        await Recruit(town, player, 30);
        player = await town.SignIn(player.Key);
        long unread = player.Start["_lat"]!["cc"]!.Whole ?? 0;
        Assert.InRange(unread, 5, 25);
        Assert.Equal(unread, (await Read(town, player, Walls)).Count);
        // Reading the wall above resets the counter, so the next sign-in reports 0.
        Assert.Equal(0, (await town.SignIn(player.Key)).Start["_lat"]!["cc"]!.Whole);
    }

    [Fact]
    public async Task Online_players_are_notified_when_a_crate_arrives()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        await Recruit(town, player, 100);
        using Line line = new();
        await line.Open(town, player);
        await line.Join(player);
        // Stops at the first hour with a crate in the feed, because the message below must report
        // a count of exactly 1.
        for (int hour = 0; hour < 24 && (await Read(town, player, Type)).Count == 0; hour++)
        {
            town.Clock.Advance(TimeSpan.FromHours(1));
            await town.Server.ProcessElapsedTime();
        }
        // The tuple is evaluated from left to right, so the new counter must arrive before the
        // notice.
        var (changes, push) = ((await line.Next()).Data!, (await line.Next()).Data!);
        Assert.Equal(("stats_update", 1), (changes["a"]!.Text, changes["_lat"]!["mg"]!.Whole));
        Assert.Equal(("ingamepush", "mobgft"), (push["a"]!.Text, push["d"]!["n"]!["t"]!.Text));
    }

    [Fact]
    public async Task Crates_can_be_sent_to_the_whole_mob_every_eight_hours()
    {
        using TestServer town = new("month");
        var (player, friend) = (await town.SignIn(), await town.SignIn());
        Assert.Equal("inv", await Send("nobody is in his mob"));
        await Recruit(town, player, 3);
        await town.Call("mob/recruit_mobcode", player.Sign(("mcd", $"{friend.Start["info"]!["mcd"]}")));
        Assert.Null(await Send("first"));
        Assert.Equal("inv", await Send("at once"));
        var gifts = await Read(town, friend, Type);
        Assert.Equal((1, player.User), (gifts.Count, gifts[0]!["f"]!.Text));
        town.Clock.Advance(TimeSpan.FromHours(8));
        player = await town.SignIn(player.Key);
        Assert.Null(await Send("eight hours later"));
        // Two of the four attempts were accepted; the refused ones must not count.
        Assert.Equal(2, (await town.SignIn(player.Key)).Start["stats"]!["gift_rounds_sent"]!.Whole);

        // Uses the current value of player, so the last call goes out with the new sign-in. The
        // text merely labels the attempt.
        async Task<string?> Send(string _) => (await town.Call("mobgifts/send_to_all", player.Sign()))["err"]?.Text;
    }
}
