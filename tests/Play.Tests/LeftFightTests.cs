namespace Play.Tests;

public sealed class LeftFightTests
{
    [Fact]
    public void A_raid_goes_on_without_a_line_and_is_judged_afterwards()
    {
        using Home home = new(backstage: Masters.BeginningAs("day3"));
        var attack = BeginRaid(home);
        Json? result = null;
        attack.Judged += told => result = told;
        home.StopServer();
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        attack.OnForceEndAttack("force");
        home.Play(5);
        Assert.Null(result);
        Assert.StartsWith("Verifying Attack Data ", LoadingWithProgressBarWindowCtrl.instance!.ProgressBarPercentage.Text);
        home.StartServer();
        home.PlayUntil(() => result is not null, "the result");
        home.Play(1);
        Assert.Null(LoadingWithProgressBarWindowCtrl.instance);
        Assert.Equal(attack.attackInfo.EvalBurnRate(attack.attackInfo.cashLooted), Util.GetLong(result, ["dbup", "c"]));
    }

    [Fact]
    public void A_raid_that_nobody_can_see_any_more_ends_with_what_it_has_brought()
    {
        using Home home = new(backstage: Masters.BeginningAs("day3"));
        var attack = BeginRaid(home);
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        Launch.instance.Reachability = Reachability.None;
        home.Play(3);
        Assert.True(attack.IsOver);
        Launch.instance.Reachability = null;
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
    }

    /// <summary>The game and the server are killed at the same moment.</summary>
    [Fact]
    public void A_raid_that_was_broken_off_is_settled_by_what_had_happened()
    {
        using Home home = new(backstage: Masters.BeginningAs("day3"));
        var attack = BeginRaid(home);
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
        Assert.InRange(User.instance.stats.cash, cash + 1, cash + looted);
        Assert.Equal((attacks + 1, units - dropped), (User.instance.stats.attackCount, CountUnits()));

        // the result is shown only once
        home.PlayToOpenView();
        home.PlayUntil(() => home.Shows("WENT ON WITHOUT YOU"), "how it ended");
        home.Do("wait 1; click HOME; wait 1");
        Assert.Equal((null, SceneModes.Play), (AttackResultWindowCtrl.instance, SceneController.instance!.sceneMode));
        home.Restart();
        home.PlayToHood();
        Assert.Null(User.instance.MissedFight);
    }

    /// <summary>The server has already settled the fight, but the game may be killed before it shows the result.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Whoever_has_not_seen_the_result_of_his_raid_is_told_at_home(bool hasSeen)
    {
        using Home home = new(backstage: Masters.BeginningAs("day3"));
        var attack = BeginRaid(home);
        home.PlayUntil(() => attack.attackInfo.cashLooted > 0, "the first loot");
        attack.OnForceEndAttack("force");
        home.PlayUntil(() => attack.IsOver && attack.UnsentEvents == "[]", "the end of the record");
        Assert.Null(AttackResultWindowCtrl.instance);
        if (hasSeen) home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Restart(kills: true);
        home.PlayToHood();
        Assert.Equal(hasSeen, User.instance.MissedFight is null);
    }

    [Fact]
    public void Whoever_reads_at_home_how_his_fight_ended_tries_it_again_where_he_had_begun_it()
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
        home.PlayToOpenView();
        string foe = "";
        IO.Api("attack/get_random_list", new() { ["f"] = "0" }, reply => foe = reply.json!["list"]![0]!.Text!, IORequestOptions.Signed);
        home.PlayUntil(() => foe != "", "rivals");
        home.Do($"attack {foe}");
        home.DropEverybody();
        return SceneController.instance!.attackHelper;
    }

    static int CountUnits() => SceneController.instance!.unitsHelper.GetAllUnitCounts().Values.Sum();
}
