/*
 * Checks the leaderboards for order, paging and agreement between servers. Ask requests one page
 * of a ranking by stat, and Rows turns its "leaders" array into a sequence that the tests can
 * query. Besides the rows, a reply carries the player's place in "pos" and the players' cards in
 * "_lsui".
 */
namespace Server.Tests;

public sealed class RankingTests
{
    static Task<Json> Ask(TestServer town, TestClient player, string stat, int count = 200, int skip = 0) =>
        town.Call("leaders/get_leaders", player.Sign(("stat", stat), ("count", $"{count}"), ("skip", $"{skip}")));

    static IEnumerable<Json> Rows(Json reply) => Enumerable.Range(0, reply["leaders"]!.Count).Select(index => reply["leaders"]![index]!);

    [Theory, InlineData("l"), InlineData("aw"), InlineData("aw_am"),
        InlineData("aw_rl"), InlineData("aw_bf"), InlineData("dw"), InlineData("mic")]
    public async Task Rankings_include_the_player_and_are_consistent_across_pages(string stat)
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        var whole = await Ask(town, player, stat);
        long[] scores = [.. Rows(whole).Select(row => row[stat]!.Whole!.Value)];
        // Comparing the scores with their own sorted copy allows ties.
        Assert.Equal(scores.OrderDescending(), scores);
        int place = (int)whole["pos"]!.Whole!.Value;
        // Places count from 1 and rows from 0.
        Assert.Equal(player.User, Rows(whole).ElementAt(place - 1)["uid"]!.Text);
        // Skipping 20 rows and taking 10 must give exactly rows 21 to 30 of the whole list;
        // otherwise players would be repeated or lost between pages.
        Assert.Equal(Rows(whole).Skip(20).Take(10).Select(static row => $"{row}"),
            Rows(await Ask(town, player, stat, 10, 20)).Select(static row => $"{row}"));
        Assert.Equal(scores.Length, whole["_lsui"]!.Count); // includes the records of all players
        Assert.Equal("inv", (await Ask(town, player, "c"))["err"]!.Text); // cash is private
    }

    [Fact]
    public async Task Rankings_are_identical_on_two_servers_and_include_new_likes()
    {
        using TestServer town = new("month"), other = new("month");
        var (player, twin) = (await town.SignIn(), await other.SignIn());
        // Both clocks move by the same five days, so scores that develop with time must develop
        // identically on both servers.
        foreach (var each in (TestServer[])[town, other]) each.Clock.Advance(TimeSpan.FromDays(5));
        (player, twin) = (await town.SignIn(player.Key), await other.SignIn(twin.Key));
        var before = await Ask(town, player, "aw");
        Assert.Equal($"{before["leaders"]}", $"{(await Ask(other, twin, "aw"))["leaders"]}");

        // Picks the highest-placed player other than the one who sends the like.
        string liked = Rows(before).Select(static row => row["uid"]!.Text!).First(id => id != player.User);
        long likes = LikesOf(before, liked);
        await town.Call("profilelikes/like", player.Sign(("ouid", liked)));
        Assert.Equal(likes + 1, LikesOf(await Ask(town, player, "lc"), liked));

        // Looks in the cards rather than the rows, so it works for a ranking by any stat. Single
        // fails if the player is missing or appears twice.
        static long LikesOf(Json reply, string id) =>
            Enumerable.Range(0, reply["_lsui"]!.Count).Select(index => reply["_lsui"]![index]!)
                .Single(card => card["uid"]!.Text == id)["stats"]!["lc"]!.Whole!.Value;
    }
}
