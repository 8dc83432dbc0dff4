/*
 * Checks what remains of a fight afterwards: the entries in the attacker's and defender's logs,
 * the right to one revenge, and the recording for the replay. Both tests write units straight into
 * the database during a restart, so that a raid can be fought at once, and then sign in again to
 * continue with them. Raid.Begin and Fight carry out the raid, whose id links the log entries to
 * the recording.
 */
using Catalogue;

namespace Server.Tests;

public sealed class FightLogTests
{
    /// <summary>
    /// Returns the entries of one log, by default the player's own. A reply without such a list
    /// becomes an exception that contains the reply, which is how the test below recognises a
    /// refusal.
    /// </summary>
    static async Task<Json[]> Read(TestServer town, TestClient player, string kind, string? of = null)
    {
        var reply = await town.Call("feed/get_feeds", player.Sign(("type", kind), ("touid", of ?? player.User)));
        return reply[kind] is { } list ? [.. Enumerable.Range(0, list.Count).Select(index => list[index]!)]
            : throw new InvalidOperationException($"{reply}");
    }

    [Fact]
    public async Task A_raid_is_logged_for_both_players_and_can_be_avenged_once()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        town.Clock.Advance(TimeSpan.FromHours(25)); // new players have no shield any more
        // Six of one unit, as JSON with the item's id as name and the number as value, in the form
        // in which the record is stored.
        string goons =
            new Json { [$"{Items.Read(Json.Parse(Content.MasterFile.Text)).GetItemByName("MERC_1_L1")!.itemId}"] = 6 }.ToString();
        town.Restart(() =>
        {
            foreach (var visitor in (TestClient[])[player, other])
                town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)", visitor.User, goons);
        });
        (player, other) = (await town.SignIn(player.Key), await town.SignIn(other.Key));
        var raid = await Raid.Begin(town, player, other.User);
        await raid.Fight();
        var mine = Assert.Single(await Read(town, player, "attacklogs"));
        // Both sides see the same raid id but their own figures: "c" is 400 here and 500 in the
        // defender's entry.
        Assert.Equal((other.User, raid.Id, 400L), (mine["f"]!.Text, mine["n"]!["aid"]!.Text, mine["n"]!["c"]!.Whole));
        Assert.Empty(await Read(town, player, "tournament_attacklogs")); // it was not a tournament fight

        Assert.Equal(1, (await town.SignIn(other.Key)).Start["_lat"]!["dc"]!.Whole);
        other = await town.SignIn(other.Key);
        Assert.Empty(await Read(town, other, "tournament_defenselogs")); // this does not mark the other list as read
        var his = Assert.Single(await Read(town, other, "defenselogs"));
        Assert.Equal((player.User, true, 100L, 500L, raid.Id),
            (his["f"]!.Text, his["n"]!["w"]!.Flag, his["n"]!["dmp"]!.Whole, his["n"]!["c"]!.Whole, his["n"]!["aid"]!.Text));
        Assert.Equal(raid.Id, Assert.Single(await Read(town, other, "user_game_replays"))["n"]!["aid"]!.Text); // both can watch the replay
        Assert.Equal(raid.Id, Assert.Single(await Read(town, player, "user_game_replays"))["n"]!["aid"]!.Text);
        Assert.Equal(0, (await town.SignIn(other.Key)).Start["_lat"]!["dc"]!.Whole); // the log was read
        // The defender's log is asked for with the attacker's signature, so it must be refused.
        await Assert.ThrowsAsync<InvalidOperationException>(() => Read(town, player, "defenselogs", other.User));

        other = await town.SignIn(other.Key);
        // "ab" asks for a revenge, which requires an earlier attack by the other side. It is
        // refused for the first attacker, and again below once the defender has used it.
        Assert.Equal("iid", (await Raid.Create(town, player, other.User, "ab"))["err"]!.Text); // the player was never attacked
        Assert.Equal(1, await CountDebts());
        var revenge = await Raid.Begin(town, other, player.User, "ab");
        await revenge.Fight();
        Assert.Equal(0, await CountDebts());
        Assert.Equal("iid", (await Raid.Create(town, other, player.User, "ab"))["err"]!.Text); // the attack was already paid back
        // The entry of the original attack is now marked as avenged.
        Assert.True((await Read(town, other, "defenselogs"))[0]["n"]!["ab"]!.Flag);

        // Uses the variable "other" as it is at the time of the call, so it keeps working after
        // signing in again.
        async Task<long?> CountDebts() =>
            (await town.Call("attack/visit", other.Sign(("uido", player.User))))["_lvisit"]!["info"]!["rlhcr"]!.Whole;
    }

    [Fact]
    public async Task A_damaged_recording_is_reported_as_missing()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string goons =
            new Json { [$"{Items.Read(Json.Parse(Content.MasterFile.Text)).GetItemByName("MERC_1_L1")!.itemId}"] = 6 }.ToString();
        town.Restart(() => town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)", player.User, goons));
        player = await town.SignIn(player.Key);
        var raid = await Raid.Begin(town, player);
        await raid.Fight();
        // The recording must be available before it is damaged, or the errors below would prove
        // nothing.
        Assert.Equal("s", (await Ask())["status"]!.Text);
        // Each value is still valid JSON, so the record can be read and only the recording inside
        // it is unusable.
        foreach (string damage in (string[])["\"x\"", "\"AAAA\"", "\"\""])
        {
            // The record with the id "hood" is left alone, so only the recordings of fights are
            // damaged.
            town.Restart(() => town.Run("UPDATE record SET body = $1 WHERE kind = 'recording' AND id <> 'hood'", damage));
            player = await town.SignIn(player.Key);
            Assert.Equal("rpdnf", (await Ask())["err"]!.Text);
        }

        Task<Json> Ask() => town.Call("attack/get_attack", player.Sign(("aid", raid.Id)));
    }
}
