/*
 * Checks the boss fights on the server: which round may be fought when, what a victory or a defeat
 * changes, and when a boss joins the player. A fight is created and begun through Raid, reports
 * its events to the server, and gets a reply whose "_lattack_end" part holds the result. The
 * expected ids and loot come from the same configuration that the game uses. The clock of the test
 * server is moved to get past the break between two rounds.
 */
using Catalogue;

namespace Server.Tests;

public sealed class BossTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    static Items.ItemConf Round(string name) => Items.GetItemByName(name)!;

    /// <summary>
    /// Bosses are addressed like players, but with a prefix and the original item id of the round.
    /// </summary>
    static string IdOf(string round) => $"bsf:{Round(round).itemIdOrg}";

    /// <summary>
    /// Only asks for the fight and returns the plain reply, so that a refusal can be read from
    /// "err".
    /// </summary>
    static Task<Json> Try(TestServer town, TestClient player, string round) => Raid.Create(town, player, IdOf(round), "bf");

    [Fact]
    public async Task A_boss_joins_after_two_won_rounds_with_a_break_in_between()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var (velour, fight, before) = ($"{Round("BOSS_2_L1").itemId}", $"{Round("BOSS_2_FIGHT_L1").itemId}", player.Start["stats"]!);
        Assert.Equal("iid", (await Try(town, player, "BOSS_2_FIGHT_L2"))["err"]!.Text); // the first round has to be won before
        Assert.Equal("iid", (await Try(town, player, "BOSS_1_FIGHT_L3"))["err"]!.Text); // this round was already won
        Assert.Equal("iid", (await Raid.Create(town, player, IdOf("BOSS_2_FIGHT_L1")))["err"]!.Text); // bosses cannot be raided
        Assert.Equal("dbrql", (await Try(town, player, "BOSS_3_FIGHT_L1"))["err"]!.Text);

        var first = await Raid.Begin(town, player, IdOf("BOSS_2_FIGHT_L1"), "bf");
        var reply = await first.Fight();
        var won = reply["_lattack_end"]!;
        // The attacker keeps all loot.
        Assert.Equal((true, 11_000L, 1_700L, 130L, 5L), (won["w"]!.Flag, Gain("c"), Gain("p"), Gain("xp"), Gain("sc")));
        // The new totals have to agree with the gains in the result: five more "sc", and one more
        // victory and attack each.
        Assert.Equal((before["sc"]!.Whole + 5, before["bfw"]!.Whole + 1, before["ac"]!.Whole + 1),
            (reply["_ls"]!["sc"]!.Whole, reply["_ls"]!["bfw"]!.Whole, reply["_ls"]!["ac"]!.Whole));
        Assert.Equal(1, reply["_lbsf"]![fight]!["ml"]!.Whole);
        Assert.Null(won["dbrwu"]);
        Assert.Equal($"{Round("BOSS_2_FIGHT_L1").itemIdOrg}", won["bsfiid"]!.Text);

        Assert.Equal("atshldt", (await Try(town, player, "BOSS_2_FIGHT_L2"))["err"]!.Text);
        // The break is over after two hours; the two extra minutes keep the test away from its
        // exact end.
        town.Clock.Advance(TimeSpan.FromHours(2) + TimeSpan.FromMinutes(2));
        reply = await (await Raid.Begin(town, player, IdOf("BOSS_2_FIGHT_L2"), "bf")).Fight();
        Assert.Equal(velour, $"{reply["_lattack_end"]!["dbrwu"]}");
        // Splitting at a text that occurs n times gives n + 1 parts. One less than their number is
        // therefore the count, and the boss must be among the units exactly once.
        Assert.Equal(1, reply["_lunits"]!.ToString().Split($"\"{velour}\":1").Length - 1);

        long Gain(string key) => Util.GetLong(won, ["dbup", key]);
    }

    [Fact]
    public async Task A_boss_fight_is_won_only_by_destroying_every_building()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        var fight = await Raid.Begin(town, player, IdOf("BOSS_2_FIGHT_L1"), "bf");
        // Everything falls except "tc", which is enough to turn the fight into a defeat. The one
        // unit that was used is lost.
        var reply = await fight.Fight([.. fight.Houses.Except(["tc"])]);
        Assert.Equal((false, 0L, 1L), (reply["_lattack_end"]!["w"]!.Flag,
            reply["_lattack_end"]!["str"]!.Whole, reply["_lattack_end"]!["uu"]![fight.Unit]!.Whole));
        Assert.Equal(player.Start["stats"]!["bfw"]!.Whole, reply["_ls"]!["bfw"]!.Whole);

        var again = await Raid.Begin(town, player, IdOf("BOSS_2_FIGHT_L1"), "bf"); // without waiting
        // Loot that was taken in a defeat is deducted from the next try. If the first fight
        // brought 4,000 of the 11,000, the second one could bring only 7,000.
        long first = Util.GetLong(reply, ["_lattack_end", "dbup", "c"]), left = Util.GetLong(again.Info, ["al", "c"]);
        Assert.True(first > 0 && left > 0);
        long told = Util.GetLong(reply, ["_lbsf", $"{Round("BOSS_2_FIGHT_L1").itemId}", "tk", "c"]);
        Assert.Equal((11_000, first), (first + left, told)); // the same loot cannot be taken twice
        reply = await again.Fight();
        Assert.Equal((true, left), (reply["_lattack_end"]!["w"]!.Flag, Util.GetLong(reply, ["_lattack_end", "dbup", "c"])));
        town.Clock.Advance(TimeSpan.FromHours(3));
        // The next round starts with its own full loot, whatever was taken in the round before.
        var next = await Raid.Begin(town, player, IdOf("BOSS_2_FIGHT_L2"), "bf");
        Assert.Equal(Util.GetLong(Round("BOSS_2_FIGHT_L2").data, ["OM", "dbup", "c"]), Util.GetLong(next.Info, ["al", "c"]));
    }

    /// <summary>Otherwise, new players could not try again with the units that they were given.</summary>
    [Theory, InlineData("is lost"), InlineData("is left"), InlineData("is forgotten for an hour")]
    public async Task A_new_players_first_boss_fight_has_no_effect_unless_it_is_won(string how)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string goons = new Json { [$"{Round("MERC_1_L1").itemId}"] = 6 }.ToString();
        // The six units are written straight into the database during a restart, and the player
        // signs in again so that the client knows of them too.
        town.Restart(() => town.Run("INSERT INTO record VALUES ($1, 'units', 'mrc01', $2)", player.User, goons));
        player = await town.SignIn(player.Key);
        var fight = await Raid.Begin(town, player, IdOf("BOSS_1_FIGHT_L1"), "bf");
        // Two of the six units are dropped and one building falls, so the fight has had losses and
        // gains that must all be undone.
        await fight.Tell(fight.Start(), fight.Drop(), fight.Drop(), fight.Fall("tc"));
        if (how == "is lost") Assert.False((await fight.Tell(fight.End()))["_lattack_end"]!["w"]!.Flag);
        if (how == "is forgotten for an hour") town.Clock.Advance(TimeSpan.FromHours(1));
        await town.SignIn(); // another player signs in meanwhile
        var before = player.Start["stats"]!;
        player = await town.SignIn(player.Key);
        // The name is compared along with the value, so that a failure shows which of them has
        // changed.
        foreach (string stat in (string[])["ac", "c", "p", "str", "xp", "acg"])
            Assert.Equal((stat, Util.GetLong(before, [stat])), (stat, Util.GetLong(player.Start, ["stats", stat])));
        // The fight itself is forgotten too, so there is no replay to fetch.
        Assert.Equal("rpdnf", (await town.Call("attack/get_attack", player.Sign(("aid", fight.Id))))["err"]!.Text);

        // All six units can be dropped again, which shows that the two from the first try were
        // returned. The attack count of 1 shows that only this fight was counted.
        fight = await Raid.Begin(town, player, IdOf("BOSS_1_FIGHT_L1"), "bf");
        var reply = await fight.Tell([fight.Start(), .. Enumerable.Range(0, 6).Select(_ => fight.Drop()),
            .. fight.Houses.Select(house => fight.Fall(house)), fight.End()]);
        Assert.Equal((true, 6L, 1L),
            (reply["_lattack_end"]!["w"]!.Flag, reply["_lattack_end"]!["uu"]![fight.Unit]!.Whole, reply["_ls"]!["ac"]!.Whole));
    }
}
