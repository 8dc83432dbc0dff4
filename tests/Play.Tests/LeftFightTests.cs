/*
 * Runs fights in a simulated home, which holds the game, its server and a clock, and interrupts
 * them by a stopped server, lost reachability, a long stay in the background, a close or a kill.
 * Most tests get a running raid from BeginRaid, wait until cashLooted is above zero so that there
 * is something to settle, and then interrupt it. They compare the outcome with figures taken
 * before the interruption. The game's state is reached through static instances such as
 * User.instance, so tests that restart read these again afterwards, once PlayToHood has run.
 */
namespace Play.Tests;

public sealed class LeftFightTests
{
    [Fact]
    public void A_raid_continues_without_the_server_and_is_settled_later()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        var attack = BeginRaid(home);
        Json? result = null;
        attack.ResultReceived += told => result = told;
        home.StopServer();
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        // The fight is ended while the server is still down, so the result has to stay null and
        // the progress window has to wait until StartServer.
        attack.OnForceEndAttack("force");
        home.Play(5);
        Assert.Null(result);
        Assert.StartsWith("Verifying Attack Data ", LoadingWithProgressBarWindowCtrl.instance!.ProgressBarPercentage.Text);
        home.StartServer();
        home.PlayUntil(() => result is not null, "the result");
        home.Play(1);
        Assert.Null(LoadingWithProgressBarWindowCtrl.instance);
        // The server's figure is compared with the loot after EvalBurnRate, not with the raw
        // cashLooted.
        Assert.Equal(attack.attackInfo.EvalBurnRate(attack.attackInfo.cashLooted), Util.GetLong(result, ["dbup", "c"]));
    }

    [Theory]
    [InlineData("attack strongest")]
    [InlineData("city 1; job 1; click ButtonDoIt")]
    public void Fights_continue_after_two_hours_in_the_background(string fight)
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do(fight);
        Assert.True(SceneController.instance!.combatHelper.IsOn);
        // Keeps the current app object, because home.App refers to another one after a restart.
        // The same reference shows that returning did not restart the game, a different one that
        // it did.
        var game = home.App;
        game.Leave();
        home.Clock.Advance(TimeSpan.FromHours(2));
        game.Return();
        home.Play(3);
        Assert.Same(game, home.App);
        // Coming back leaves the fight running; the restart is awaited only once the user's own
        // scene is loaded.
        SceneController.instance.sceneLoadHelper.LoadUserSceneForPlay(User.instance);
        home.PlayUntil(() => home.App != game, "the restart");
    }

    [Fact]
    public void A_raid_ends_with_a_result_when_the_device_goes_offline()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        var attack = BeginRaid(home);
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        Launch.instance.Reachability = Reachability.None;
        home.Play(3);
        // The raid must be over while still offline. The result window is awaited only after
        // reachability is restored.
        Assert.True(attack.IsOver);
        Launch.instance.Reachability = null;
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
    }

    /// <summary>The game and the server are killed at the same moment.</summary>
    [Fact]
    public void An_interrupted_raid_is_settled_from_its_events()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        var attack = BeginRaid(home);
        // Taken after BeginRaid has dropped the units, yet the final check subtracts them, so
        // CountUnits still includes them here.
        var (cash, attacks, units) = (User.instance.stats.cash, User.instance.stats.attackCount, CountUnits());
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        home.Play(4); // until the server has received it
        long looted = attack.attackInfo.EvalBurnRate(attack.attackInfo.cashLooted);
        int dropped = attack.GetDroppedUnits()
            .Count(static unit => unit.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Merc);
        home.Restart(() =>
        {
            home.StopServer();
            home.StartServer();
        }, kills: true);
        home.PlayToHood();
        // A range, since loot from just before the kill may not have reached the server. With 1000
        // cash and 50 looted, 1001 to 1050 passes; 1000 fails because some loot must count.
        Assert.InRange(User.instance.stats.cash, cash + 1, cash + looted);
        // Only dropped units of class Merc are used up: 10 counted and 4 such units dropped leaves
        // 6.
        Assert.Equal((attacks + 1, units - dropped), (User.instance.stats.attackCount, CountUnits()));

        // the result is shown only once
        home.PlayUntilSceneIsVisible();
        home.PlayUntil(() => home.Shows("WENT ON WITHOUT YOU"), "how it ended");
        home.Do("wait 1; click HOME; wait 1");
        Assert.Equal((null, SceneModes.Play), (AttackResultWindowCtrl.instance, SceneController.instance!.sceneMode));
        home.Restart();
        home.PlayToHood();
        // The second restart shows that a result already shown is not reported again.
        Assert.Null(User.instance.MissedFight);
    }

    /// <summary>Events are sent every two seconds. The latest ones must reach the server when the player closes the game.</summary>
    [Fact]
    public void Closing_the_game_during_a_raid_loses_no_loot()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        var attack = BeginRaid(home);
        long cash = User.instance.stats.cash;
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        // Read right before the restart, with no play in between, so the exact sum below holds
        // only if closing delivers the events still unsent.
        long looted = attack.attackInfo.EvalBurnRate(attack.attackInfo.cashLooted);
        home.Restart();
        home.PlayToHood();
        Assert.Equal(cash + looted, User.instance.stats.cash);
    }

    /// <summary>The server has already settled the fight, but the game may be killed before it shows the result.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void An_unseen_raid_result_is_reported_after_a_restart(bool hasSeen)
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        var attack = BeginRaid(home);
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        attack.OnForceEndAttack("force");
        // Waits for both the end of the fight and an empty event queue, so the kill comes after
        // the record is delivered but before the window appears.
        home.PlayUntil(() => attack.IsOver && attack.UnsentEvents == "[]", "the end of the record");
        Assert.Null(AttackResultWindowCtrl.instance);
        if (hasSeen) home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Restart(kills: true);
        home.PlayToHood();
        // A seen result leaves MissedFight null, an unseen one leaves it set.
        Assert.Equal(hasSeen, User.instance.MissedFight is null);
    }

    [Fact]
    public void Retrying_an_interrupted_boss_fight_opens_the_boss_list()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack BOSS_4_FIGHT_L5; wait 0.5");
        Assert.NotNull(SceneController.instance!.attackHelper.DropUnitToScene(new(26, 0, 2)));
        home.Do("wait 3; later 1m"); // until the server has received the fight's events
        home.PlayToHood();
        home.PlayUntil(() => home.Shows("WENT ON WITHOUT YOU"), "how it ended");
        home.Do("wait 1; click TRY AGAIN; wait 1");
        Assert.NotNull(home.App.Screen.Down<BossListWidgetMapViewCtrl>());
    }

    /// <summary>Starts a raid on a random opponent and drops all units.</summary>
    static SC_AttackHelper BeginRaid(Home home)
    {
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // Stays empty until the reply callback fills it, which is what the wait below checks.
        string foe = "";
        IO.Api("attack/get_random_list", new() { ["f"] = "0" }, reply => foe = reply.json!["list"]![0]!.Text!, IORequestOptions.Signed);
        home.PlayUntil(() => foe != "", "rivals");
        home.Do($"attack {foe}");
        home.DropAllUnits();
        return SceneController.instance!.attackHelper;
    }

    /// <summary>
    /// Adds up the counts of all unit types; it needs a loaded scene, as SceneController.instance
    /// must not be null.
    /// </summary>
    static int CountUnits() => SceneController.instance!.unitsHelper.GetAllUnitCounts().Values.Sum();
}
