/*
 * Runs the simulator's raids, jobs and a simulated player with the packaged configuration, without
 * starting the game. The ranges leave some room for tuning, so a test fails only when a change
 * shifts the balance noticeably. Each simulated raid or job has a number that selects one of
 * several runs.
 */
using Balance;

namespace Play.Tests;

/// <summary>Plays a few of the raids that ./balance simulates by the hundred, to detect changes that break the balance.</summary>
public sealed class BalanceTests
{
    [Theory]
    [InlineData(3)]
    [InlineData(9)]
    public void Prepared_raids_win_and_careless_raids_lose(int mansion)
    {
        var items = Items.Read(Json.Parse(TestConfigurations.Packaged));
        Army army = new(items, Backstage.Read(TestConfigurations.Backstage), mansion);
        // Of 4 prepared raids, at least 3 must earn two stars. Neither of the 2 careless ones may
        // earn more than one star.
        int[] prepared = Stars(Plan.Prepared, 4), careless = Stars(Plan.Careless, 2);
        Assert.InRange(prepared.Count(static stars => stars >= 2), 3, 4);
        Assert.InRange(careless.Max(), 0, 1);

        int[] Stars(Plan plan, int raids) =>
            [.. Enumerable.Range(0, raids).Select(number => new Raid(items, army, plan, mansion, number).Stars)];
    }

    [Theory]
    [InlineData("BOSS_1_FIGHT_L1")] // with the units that new players receive
    [InlineData("BOSS_2_FIGHT_L1")]
    [InlineData("BOSS_7_FIGHT_L1")]
    public void A_planned_attack_can_defeat_a_newly_unlocked_boss(string name)
    {
        var items = Items.Read(Json.Parse(TestConfigurations.Packaged));
        var backstage = Backstage.Read(TestConfigurations.Backstage);
        var round = items.GetItemByName(name)!;
        Army army = new(items, backstage, round);
        // One full victory in three planned attempts is enough, whereas the careless attack must
        // leave something standing.
        Assert.Contains(Enumerable.Range(0, 3), number => DamageBy(Plan.Prepared, number) == 100);
        Assert.InRange(DamageBy(Plan.Careless, 0), 0, 99);

        int DamageBy(Plan plan, int number) => new Raid(items, army, plan, Target.Hood(items, backstage, round), number).Damage;
    }

    [Fact]
    public void A_player_can_build_something_on_each_of_three_daily_visits()
    {
        RaidWorth raid = new(
            Cash: 10_000, Product: 2_000, Costs: 1_000, Training: 600, TrainingExperience: 20, Houses: 20, Mercs: 20, Beds: 48);
        using SimulatedPlayer player = new(TestConfigurations.Packaged, TestConfigurations.Backstage,
            hours: [9, 14, 20], [.. Enumerable.Repeat(raid, 10)]);
        // 14 days with 3 visits each make 42 visits, and the player has to find something to build
        // on all of them.
        player.Live(days: 14);
        Assert.Equal(player.Visits, player.Busy);
        Assert.InRange(player.Days[0].Mansion, 3, 3);
        Assert.InRange(player.Days[^1].Mansion, 5, 7);
        Assert.All(player.Days, static day => Assert.InRange(day.Finished, 1, 50));
    }

    [Theory]
    [InlineData("MISSION_1_1_MASTERY_1")] // the first two are part of the tutorial
    [InlineData("MISSION_1_2_MASTERY_1")]
    [InlineData("MISSION_4_7_MASTERY_2")]
    [InlineData("MISSION_7_7_MASTERY_3")]
    public void A_job_can_be_completed_with_the_minimum_squad(string name)
    {
        var items = Items.Read(Json.Parse(TestConfigurations.Packaged));
        using QuickJob job = new(items, Backstage.Read(TestConfigurations.Backstage), items.GetItemByName(name)!, done: 0);
        var (seconds, left) = job.Do(turn: 0);
        Assert.Empty(job.Failures);
        Assert.True(job.Run.success);
        // The job must neither be over at once nor drag on, and the squad must take some losses
        // without being nearly wiped out.
        Assert.InRange(seconds, 5, 120);
        Assert.InRange(left, 0.05, 0.98);
    }
}
