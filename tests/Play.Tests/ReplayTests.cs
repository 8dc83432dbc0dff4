/*
 * Stages fights, plays recordings back and checks that a replay agrees with its fight in result,
 * hits, routes or appearance. Many tests run a QuickFight on a copy of a hood, let Recall turn its
 * recorded events and the unchanged hood into a QuickReplay, and compare the two. Others write the
 * record by hand, so that the replay receives exactly those events. The later tests play the whole
 * game through Home and follow the windows, clocks and camera of a replay. Recall reads the events
 * of the fight, so the fight has to be over by then.
 */
using System.Numerics;
using Balance;

namespace Play.Tests;

public sealed class ReplayTests
{
    /// <summary>
    /// Both are read once and used by many tests, among them fights that run in parallel, so a test
    /// must not change them.
    /// </summary>
    static readonly Items Known = Items.Read(Json.Parse(TestConfigurations.Packaged));
    static readonly Backstage Hidden = Backstage.Read(TestConfigurations.Backstage);

    /// <summary>Covers all levels of the mansion, all bosses, victories and defeats.</summary>
    [Fact]
    public void Replays_end_like_the_recorded_fights()
    {
        var rounds = Known.GetGroup("BOSS_FIGHTS")!.AllItems().ToArray();
        // The set-up of a fight follows from its number, so a number named in a fault is enough to
        // stage that fight again. Differences are returned as text, and the test fails at the end
        // with the whole collection.
        var faults = Enumerable.Range(0, 50).AsParallel().WithDegreeOfParallelism(4).SelectMany(number =>
        {
            // Numbers that end in 4 or 9 are boss rounds. The others attack a hood whose mansion
            // level is the last digit plus one: 13 gives level 4.
            bool isBoss = number % 5 == 4;
            int mansion = 1 + number % 10;
            var round = rounds[number * 7 % rounds.Length];
            Army army = isBoss ? new(Known, Hidden, round) : new(Known, Hidden, mansion);
            var hood = isBoss ? Target.Hood(Known, Hidden, round) : Target.Hood(Known, mansion, number);
            // Has to happen before the hood is copied for the fight, so that fight and replay
            // start from equal values. The first value varies with the length of the id: "tc" gets
            // 102.
            foreach (string house in hood.Keys) (hood[house]!["_cl"], hood[house]!["_pl"]) = (100 + house.Length, 7);
            using QuickFight fight = new(Known, hood.Copy(), (number % 3 == 0 ? army.MakeRandom(new((ulong)number)) : army.Prepared(number))
                .ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
            // GetUnitCounts has ids as keys, but the commander wants the level of the item that
            // carries the id. First throws if no level has it.
            new Commander(fight).Attack(fight.Attack.GetUnitCounts(isClan: false)
                .ToDictionary(static unit => Known.GetItem(unit.Key)!.masteries.First(level => level.itemIdOrg == unit.Key),
                    static unit => unit.Value));
            Assert.True(fight.Attack.IsOver);

            // Even numbers replay in frames of 1/60 and odd ones in frames of 0.05, so the outcome
            // must not depend on the length of a frame.
            using var replay = Recall(fight, hood, frame: number % 2 == 0 ? 1 / 60f : 0.05f);
            replay.PlayToEnd();
            // Compare yields its results lazily, and the replay and the fight are disposed on
            // return, so ToArray has to read everything before that.
            return Compare(number, fight, replay).Concat(fight.Failures).Concat(replay.Failures).ToArray();
        }).ToArray();
        Assert.Empty(faults);
    }

    /// <summary>Party crashers run away as soon as they have thrown their bombs.</summary>
    [Fact]
    public void Party_crashers_also_throw_their_bombs_in_replays()
    {
        var hood = Target.Hood(Known, 7, 3);
        int crasher = Known.GetItemByName("MERC_4_L1")!.itemIdOrg;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [crasher] = 10 });
        HashSet<string> then = [], now = [];
        fight.Attack.ItemHit += (_, blow) => then.Add(blow.Source.instanceId);
        fight.Drop(crasher, 25, 0, 10);
        fight.PlayToEnd();
        using var replay = Recall(fight, hood);
        replay.Attack.ItemHit += (_, blow) => now.Add(blow.Source.instanceId);
        replay.PlayToEnd();
        // Hits can also come from the defenders, so only sources that were dropped count. The
        // replay must contain a hit by each of these ids, while further sources in its set do no
        // harm.
        var throwers = fight.Attack.GetDroppedUnits().Select(static unit => unit.instanceId).Where(then.Contains).ToArray();
        Assert.NotEmpty(throwers);
        Assert.Superset(throwers.ToHashSet(), now);
    }

    /// <summary>They stay if a fence blocks their way back, and otherwise their retreat is recorded.</summary>
    [Fact]
    public void Party_crashers_retreat_in_replays_only_where_they_did_in_the_fight()
    {
        int unit = Known.GetItemByName("MERC_4_L1")!.itemIdOrg;
        // The record has a landing and an order to attack "tc" from the point 3,-1, but no
        // retreat. The crasher must therefore still stand exactly there after its bombs.
        var record = Json.List(new Json { ["a"] = "as", ["td"] = 0 },
            new Json { ["a"] = "dr", ["td"] = 1, ["i"] = $"{unit}", ["x"] = 25, ["z"] = 0, ["id"] = "crasher" },
            new Json { ["a"] = "sdt", ["td"] = 2, ["p"] = "3,-1", ["id"] = "crasher", ["tid"] = "tc" },
            new Json { ["a"] = "ae", ["td"] = 9 });
        using QuickReplay replay = new(Known, Target.Hood(Known, 5, 1), new() { ["u"] = "1", ["ou"] = "2", ["s"] = "ac" }, record);
        int bombs = 0;
        replay.Attack.ItemHit += (_, hit) => bombs += hit.Source.instanceId == "crasher" ? 1 : 0;
        replay.Play(11);
        Assert.Equal(new Vector3(3, 0, -1), replay["crasher"]!.Node.Position);
        Assert.NotEqual(0, bombs);
    }

    /// <summary>Up to one hit on each building may be missing, because the building has already fallen in the replay.</summary>
    [Fact]
    public void A_boss_with_orders_hits_buildings_as_often_in_the_replay()
    {
        var hood = Target.Hood(Known, 2, 3);
        int id = Known.GetItemByName("BOSS_2_L3")!.itemIdOrg;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [id] = 1 });
        var boss = fight.Drop(id, 25, 0)!;
        List<string> then = [], now = [];
        fight.Attack.ItemHit += (house, blow) => { if (blow.Source == boss) then.Add(house.instanceId); };
        for (int i = 0; i < 8; i++)
        {
            fight.Play(3.3);
            // Alternates between the nearest and the second nearest building that still stands, so
            // that consecutive orders tend to name different targets. ElementAt throws if too few
            // buildings are left.
            var near = fight.Attack.GetTargetBuildings().Where(static house => !house.isDestroyed)
                .OrderBy(house => Vector3.Distance(house.GetPosition(), boss.GetPosition())).ElementAt(i % 2);
            boss.aiHelper.ReTargetToNextOpponent(near, near.GetTransformCenterPoint());
        }
        fight.PlayToEnd();
        using var replay = Recall(fight, hood);
        replay.Attack.ItemHit += (house, blow) => { if (blow.Source.instanceId == boss.instanceId) now.Add(house.instanceId); };
        replay.PlayToEnd();
        // With few blows the comparison below would prove little, and with an empty list nothing
        // at all.
        Assert.True(then.Count > 8);
        // A building hit three times in the fight needs at least two hits in the replay, and one
        // that was hit once may be missed altogether.
        Assert.All(then.CountBy(static house => house), house => Assert.True(now.Count(id => id == house.Key) >= house.Value - 1));
    }

    [Fact]
    public void Units_do_not_jump_from_place_to_place_in_replays()
    {
        const float Jump = 1; // cells per beat
        var hood = Target.Hood(Known, 4, 2);
        var army = new Army(Known, Hidden, 4).Prepared(2).ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value);
        using QuickFight fight = new(Known, hood.Copy(), army);
        fight.Play(10); // the guards walk around before the fight
        foreach (var (unit, count) in army) fight.Drop(unit, 25, 0, count);
        fight.Play(15);
        foreach (var unit in fight.Attack.GetDroppedUnits())
            if (unit.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss)
                unit.aiHelper.ReTargetToNextOpponent(null, new(20, 0, 18));
        fight.PlayToEnd();
        using var replay = Recall(fight, hood);
        Dictionary<SceneItemBaseCtrl, Vector3> places = [];
        List<string> jumps = [];
        while (!replay.Attack.IsOver)
        {
            replay.Play(SC_CombatHelper.Beat);
            foreach (var unit in replay.Everybody)
            {
                // A unit that is skipped keeps its last noted place. One that is seen for the
                // first time has none, so its arrival is not taken for a jump.
                if (unit is not { walkHelper: not null, isDestroyed: false, attackSkippable: false }) continue;
                if (places.TryGetValue(unit, out var before) && Vector3.Distance(before, unit.Node.Position) > Jump)
                    jumps.Add($"{replay.Elapsed:0.0} {unit.itemConf} {before} to {unit.Node.Position}");
                places[unit] = unit.Node.Position;
            }
        }
        Assert.Empty(jumps);
    }

    /// <summary>The paths of a replay are found again, so the units are a little late where the recording says that they attack.</summary>
    [Theory]
    [InlineData("MERC_6_L1")]
    [InlineData("MERC_1_L1")]
    public void Units_are_not_seen_to_jump_when_they_attack_in_replays(string unit)
    {
        var hood = Target.Hood(Known, 4, 2);
        var conf = Known.GetItemByName(unit)!;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [conf.itemIdOrg] = 20 });
        fight.Drop(conf.itemIdOrg, 25, 0, 20);
        fight.PlayToEnd();
        using var replay = Recall(fight, hood);
        // Twice the way that the unit runs in one beat. At a speedRun of 250 it covers 2.5 cells a
        // second, so the limit is 5 cells times the length of a beat.
        float longest = 2 * (float)SC_CombatHelper.Beat * conf.aiConfig.speedRun / 100;
        Dictionary<SceneItemBaseCtrl, Vector3> seen = [];
        List<string> jumps = [];
        while (!replay.Attack.IsOver)
        {
            replay.Play(SC_CombatHelper.Beat);
            foreach (var man in replay.Attack.GetDroppedUnits())
            {
                // Compares SeenCenter rather than Node.Position, because this test is about what
                // the player sees.
                var now = man.renderHelper.SeenCenter;
                if (!man.isDestroyed && seen.TryGetValue(man, out var before) && Vector3.Distance(before, now) > longest + 0.05f)
                    jumps.Add($"{replay.Elapsed:0.0} {before} to {now}");
                seen[man] = now;
            }
        }
        Assert.Empty(jumps);
    }

    /// <summary>The opening of the fence is far away, and only leads to the cells behind the fence.</summary>
    [Fact]
    public void Wall_breakers_take_the_same_way_to_a_fence_in_replays()
    {
        var hood = Target.Hood(Known, Hidden, Known.GetItemByName("BOSS_4_FIGHT_L5")!);
        int crasher = Known.GetItemByName("MERC_4_L4")!.itemIdOrg;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [crasher] = 1 });
        AssertSameWayInReplay(fight, hood, fight.Drop(crasher, 24, 1)!);
    }

    /// <summary>The unit has already found its way around the building.</summary>
    [Fact]
    public void Units_take_the_same_way_in_replays_if_a_building_falls_as_they_set_off()
    {
        // The shop stands between the landing point at x 22 and the mansion at x -3, so its fall
        // can open another way than the one already found.
        Json hood = new() { ["tc"] = Thing("TC_L1", -3, -3), ["shop"] = Thing("TACO_SHOP_L1", 10, -5) };
        int id = Known.GetItemByName("BOSS_1_L1")!.itemIdOrg;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [id] = 1 });
        var boss = fight.Drop(id, 22, -4)!;
        boss.aiHelper.ReTargetToNextOpponent(fight["tc"], fight["tc"]!.GetTransformCenterPoint());
        // Brings the shop down two beats later without a blow. The fall is only scheduled here;
        // the time passes while AssertSameWayInReplay plays the fight.
        SceneController.instance!.combatHelper.After(2 * SC_CombatHelper.Beat, fight["shop"]!.aiHelper.OnHealthReachZero);
        AssertSameWayInReplay(fight, hood, boss);

        static Json Thing(string item, int x, int z) => new() { ["i"] = Known.GetItemByName(item)!.itemId, ["x"] = x, ["z"] = z };
    }

    [Fact]
    public void Units_that_land_on_the_same_cell_do_not_overlap_in_replays()
    {
        const float Apart = 0.4f;
        var hood = Target.Hood(Known, 4, 2);
        int goon = Known.GetItemByName("MERC_1_L1")!.itemIdOrg;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [goon] = 8 });
        fight.Drop(goon, 25, 0, 8);
        fight.PlayToEnd();
        using var replay = Recall(fight, hood);
        while (replay.Attack.GetDroppedUnitsCount(-1) < 8) replay.Play(SC_CombatHelper.Beat);
        var places = replay.Attack.GetDroppedUnits().Select(static unit => unit.renderHelper.StandingCenter).ToArray();
        // Each place is at distance 0 from itself, so exactly one match means that no other unit
        // stands closer than 0.4.
        Assert.All(places, place => Assert.Single(places, other => Vector3.Distance(place, other) < Apart));
    }

    /// <summary>The recording does not contain when a target leaves the range of a fence.</summary>
    [Fact]
    public void Electric_fences_only_hit_units_in_range_in_replays()
    {
        var hood = Target.Hood(Known, 10, 2);
        var army = new Army(Known, Hidden, 10).Prepared(2).ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value);
        using QuickFight fight = new(Known, hood.Copy(), army);
        int then = 0, now = 0;
        fight.Attack.ItemHit += (_, hit) => then += hit.Source.wallHelper is null ? 0 : 1;
        foreach (var (unit, count) in army) fight.Drop(unit, 25, 0, count);
        fight.PlayToEnd();
        using var replay = Recall(fight, hood);
        replay.Attack.ItemHit += (_, hit) => now += hit.Source.wallHelper is null ? 0 : 1;
        replay.PlayToEnd();
        // The number may differ by a fifth: 50 hits in the fight allow 40 to 60 in the replay.
        Assert.InRange(now, 0.8 * then, 1.2 * then);
    }

    /// <summary>Some buildings and units no longer exist in the game, and parts of the recording are invalid.</summary>
    [Fact]
    public void Replays_skip_unknown_items_and_invalid_events()
    {
        var hood = Target.Hood(Known, 3, 1);
        int goon = Known.GetItemByName("MERC_1_L1")!.itemIdOrg;
        using QuickFight fight = new(Known, hood.Copy(), new Dictionary<int, int> { [goon] = 12 });
        fight.Drop(goon, 25, 0, 12);
        fight.PlayToEnd();
        // Exchanges the id in the text of the recording, so that each landing names an item that
        // does not exist. This is why no dropped unit is expected at the end.
        var record = Json.Parse(fight.Attack.UnsentEvents.Replace($"\"i\":\"{goon}\"", "\"i\":\"12345678\"", StringComparison.Ordinal))!;
        foreach (var nonsense in (Json[])["x", 5, new Json { ["a"] = 3 },
            new Json { ["a"] = "uw", ["td"] = 1, ["id"] = 7, ["fr"] = "a,b", ["to"] = true }]) record.Add(nonsense);
        // The fight had its own copy, so changing the hood now affects only the replay. Up to
        // twenty buildings become unknown, but never the mansion.
        foreach (string house in hood.Keys.Where(static house => house != "tc").Take(20)) hood[house]!["i"] = 12345678;
        using QuickReplay replay = new(Known, hood, new() { ["u"] = "1", ["ou"] = "2", ["s"] = "ac" }, record);
        replay.PlayToEnd();
        Assert.True(replay.Attack.IsOver);
        Assert.Empty(replay.Failures);
        Assert.Equal(0, replay.Attack.GetDroppedUnitsCount(-1));
    }

    /// <summary>Players who watch an attack on their own hood see their own units in green.</summary>
    [Theory]
    [InlineData("MERC_1_L1", "1", "2", true)]
    [InlineData("MERC_1_L1", "2", "1", false)]
    [InlineData("BOSS_1_L1", "1", "2", true)] // bosses are not commanded in a replay
    public void The_players_own_units_are_marked_green(string unit, string raider, string defender, bool isOwnRaid)
    {
        int goon = Known.GetItemByName(unit)!.itemIdOrg;
        var record = Json.List(new Json { ["a"] = "as", ["td"] = 0 },
            new Json { ["a"] = "dr", ["td"] = 1, ["i"] = $"{goon}", ["x"] = 25, ["z"] = 0, ["id"] = "goon" },
            new Json { ["a"] = "uw", ["td"] = 1.5, ["fr"] = "25,0", ["to"] = "25,3", ["id"] = "goon" },
            new Json { ["a"] = "ae", ["td"] = 9 });
        using QuickReplay replay = new(Known, Target.Hood(Known, 5, 1), new() { ["u"] = raider, ["ou"] = defender, ["s"] = "ac" }, record);
        replay.Play(8);
        var at = replay["goon"]!.Node.Position;
        Assert.Equal((25, true), (at.X, at.Z is > 0 and <= 3)); // on the way from the landing point
        var guard = replay.Everybody.First(static item => item is { assigneeHelper: not null });
        var (own, foes) = (SI_RenderHelper.Own, SI_RenderHelper.Foes);
        // The two rings must swap when the sides do: the raider has the player's colour in an
        // attack of his own, and the guard has it if the player is the defender.
        Assert.Equal(isOwnRaid ? (own, foes) : (foes, own), (replay["goon"]!.renderHelper.Thing!.Ring, guard.renderHelper.Thing!.Ring));
    }

    [Fact]
    public void Units_keep_some_health_in_replays_until_they_fall()
    {
        int unit = Known.GetItemByName("MERC_1_L1")!.itemIdOrg;
        // The fall is recorded at 9, so the first 8 played below end before it and the next 8 go
        // past it.
        var record = Json.List(new Json { ["a"] = "as", ["td"] = 0 },
            new Json { ["a"] = "dr", ["td"] = 1, ["i"] = $"{unit}", ["x"] = 25, ["z"] = 0, ["id"] = "goon" },
            new Json { ["a"] = "ud", ["td"] = 9, ["id"] = "goon" }, new Json { ["a"] = "ae", ["td"] = 12 });
        using QuickReplay replay = new(Known, Target.Hood(Known, 5, 1), new() { ["u"] = "1", ["ou"] = "2", ["s"] = "ac" }, record);
        replay.Play(8);
        var (goon, gun) = (replay["goon"]!, replay.Everybody.First(static item => item.turretHelper is not null));
        // These hits come before the recorded fall, so they may wear the unit down to between 1
        // and 10 percent of its health but must not kill it.
        for (int i = 0; i < 100; i++) goon.aiHelper.OnReceiveHit(gun, 1, 0, default);
        Assert.InRange(goon.aiHelper.GetHealthPercentage(), 0.01f, 0.1f);
        replay.Play(8);
        Assert.Equal((true, 0), (goon.isDestroyed, goon.aiHelper.GetHealthPercentage()));
    }

    [Fact]
    public void Shopkeepers_also_flee_into_the_mansion_in_replays()
    {
        // Only the start and the end are recorded, so the flight has to come from the replay
        // itself.
        var record = Json.List(new Json { ["a"] = "as", ["td"] = 0 }, new Json { ["a"] = "ae", ["td"] = 40 });
        using QuickReplay replay = new(Known, Target.Hood(Known, 5, 1), new() { ["u"] = "1", ["ou"] = "2", ["s"] = "ac" }, record);
        var keepers = replay.Everybody.Where(static item =>
            item is { walkHelper: not null, vehicleHelper: null } && item.instanceId.EndsWith("_linked", StringComparison.Ordinal)).ToArray();
        // Assert.All accepts an empty list, so without this check the test could pass with no
        // shopkeeper in the hood.
        Assert.NotEmpty(keepers);
        replay.Play(40);
        Assert.All(keepers, static keeper => Assert.True(keeper.IsGone));
    }

    [Fact]
    public void Many_kinds_of_units_leave_room_for_the_button_that_ends_the_replay()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("open ReplayModeOverlayWindow");
        var display = ReplayModeOverlayWindowCtrl.instance!;
        display.Show(User.instance, "", [.. Enumerable.Repeat(AttackLogUnitItemSample.Unit("MERC_1_L1", 9), 16)]);
        home.Play(0.5f);
        Assert.InRange(display.Units.Up<Scroll>()!.Seen.Right, 0, display.End.Seen.X);
    }

    [Fact]
    public void A_replay_ends_with_the_title_of_the_original_result()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5; tap 22 -12; wait 1; click End; wait 0.5; click Yes, End Attack");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        string title = AttackResultWindowCtrl.instance!.Title!.Text;
        home.Do("wait 2; click HOME; wait 1; replay; wait 10");
        // Pins the title of an abandoned attack, so that the next comparison cannot pass with two
        // titles that are equally wrong.
        Assert.Equal("OH NO! GAVE UP EARLY?", title);
        Assert.Equal(title, AttackResultWindowCtrl.instance?.Title!.Text);

        // this title would be wrong if the player was the defender or did not take part
        var fight = SceneController.instance!.attackHelper.attackInfo;
        foreach (var (isWon, outcome) in ((bool, string)[])[(true, "WON"), (false, "LOST")])
        {
            // Makes 500040 the raider and the player the defender. The title is then expected to
            // name the raider, with three stars for WON and none for LOST.
            fight.UpdateData(new() { ["u"] = "500040", ["ou"] = User.instance.userId, ["w"] = isWon, ["str"] = isWon ? 3 : 0 });
            UIController.instance!.ShowReplayEndWindow();
            home.Play(0.5f);
            Assert.Equal($"{fight.user!.info.name.ToUpperInvariant()} {outcome}", AttackResultWindowCtrl.instance!.Title!.Text);
        }
    }

    [Fact]
    public void The_camera_does_not_wait_for_further_units_during_a_replay()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        // The pause spreads the landings out, so that units are still to come when the camera
        // moves in.
        home.DropAllUnits(pause: 1.2f);
        home.Do("click End; wait 0.5; click Yes, End Attack; until AttackResultWindow; wait 2; click HOME; wait 1; replay");
        var (camera, attack) = (CameraController.instance!, SceneController.instance!.attackHelper);
        home.PlayUntil(() => attack.GetDroppedUnits().Count > 0, "the first unit");
        float far = camera.GetCameraZoomFactor();
        // A smaller factor is a closer view, so the camera has to come in by more than 1 from
        // where it was at the first unit.
        home.PlayUntil(() => camera.GetCameraZoomFactor() < far - 1, "a closer view");
        int landed = attack.GetDroppedUnits().Count;
        home.Play(3);
        // At least one more unit has landed since the camera moved in, so it cannot have waited
        // for the last one.
        Assert.InRange(attack.GetDroppedUnits().Count, landed + 1, int.MaxValue);
    }

    [Fact]
    public void The_clocks_of_a_fight_and_its_replay_show_each_second_equally_long()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        home.DropAllUnits();
        AssertEven(AttackModeOverlayWindowCtrl.instance!.TimeText);
        home.Do("click End");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 2; click HOME; wait 1; replay; wait 7");
        AssertEven(ReplayModeOverlayWindowCtrl.instance!.TimeText);

        void AssertEven(Label clock)
        {
            List<(string Text, double Since)> shown = [];
            // Looks at the clock once per frame for 25 seconds and notes a text only when it
            // changes, so Since is the moment at which that text was first seen.
            for (double end = home.App.Clock.Time + 25; home.App.Clock.Time < end; home.Play(StepPlayer.Frame))
                if (shown.Count == 0 || shown[^1].Text != clock.Text) shown.Add((clock.Text, home.App.Clock.Time));
            // Pairs each text with its successor; the gap is how long it was shown. The first is
            // left out because it may have been visible before the watch began, and the last only
            // serves as an end. With five entries the pairs are 1-2, 2-3 and 3-4, counted from 0.
            Assert.All(shown[1..^1].Zip(shown[2..]), static one => Assert.InRange(one.Second.Since - one.First.Since, 0.9, 1.1));
        }
    }

    [Fact]
    public void A_replay_opens_from_the_log_and_can_be_repeated_and_shared()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        home.DropAllUnits();
        home.Do("wait 20; click End");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 2; click HOME");
        home.PlayUntil(static () => PlayModeOverlayWindowCtrl.instance is not null && TransitionWindowCtrl.instance is null, "home");
        home.Do("click LOG; wait 0.5; click ATTACK; wait 0.5; click Replay");
        var scene = SceneController.instance!;
        // The first round ends with the button and repeats the replay; the second is broken off
        // with Escape and leads home.
        for (int round = 0; round < 2; round++)
        {
            home.PlayUntil(IsShown, "the replay");
            // A repeated replay must begin anew, without the units that landed in the first round.
            Assert.Equal((0, "500040"), (scene.attackHelper.GetDroppedUnitsCount(-1), scene.sceneUser!.userId));
            home.Play(15);
            Assert.True(scene.attackHelper.GetDroppedUnitsCount(-1) > 20);
            home.Do(round == 0 ? "click End; wait 1" : "key Escape; wait 0.5; click Yes, End Replay; wait 1");
            Assert.True(AttackResultWindowCtrl.instance is { Next.Text: "PLAY AGAIN", Cash.Held.Active: false }); // unrelated to the replay
            home.Do(round == 0 ? "click Next" : "key Escape");
        }
        home.PlayUntil(() => scene.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null, "home");
        Assert.Null(ReplayModeOverlayWindowCtrl.instance);

        home.Do("click LOG; wait 0.5; click ATTACK; wait 0.5; click Share; wait 0.5; type Got you!; key Enter; wait 1");
        home.Do("wait 1; click WATCH"); // the entry on the wall
        home.PlayUntil(IsShown, "the replay from the wall");
        Assert.Equal("500040", scene.sceneUser!.userId);

        // The mode alone is not enough: the steps that follow need the window of the replay, and
        // the transition must be gone.
        bool IsShown() =>
            scene.sceneMode == SceneModes.Replay && TransitionWindowCtrl.instance is null
                && ReplayModeOverlayWindowCtrl.instance is not null;
    }

    /// <summary>Compares the way of a unit to its first target.</summary>
    static void AssertSameWayInReplay(QuickFight fight, Json hood, SceneItemBaseCtrl unit)
    {
        List<Vector3> way = [];
        // Notes the place before each beat is played, so the first entry is where the unit stands
        // on entry. The loop ends once the unit has a target to destroy, so a caller must pass one
        // that has none yet.
        for (; unit.aiHelper.GetDestroyTarget() is null; fight.Play(SC_CombatHelper.Beat)) way.Add(unit.Node.Position);
        Assert.InRange(way.Count, 10, 300);
        fight.PlayToEnd();
        // The replay is stepped until the unit exists, so that both ways are compared from the
        // landing on.
        using var replay = Recall(fight, hood);
        while (replay[unit.instanceId] is null) replay.Play(SC_CombatHelper.Beat);
        foreach (var place in way)
        {
            // Places are compared beat by beat, so a unit that takes the same way but is more than
            // one cell behind fails as well.
            Assert.InRange(Vector3.Distance(place, replay[unit.instanceId]!.Node.Position), 0, 1);
            replay.Play(SC_CombatHelper.Beat);
        }
    }

    /// <summary>
    /// Creates the replay of a finished fight. The hood is passed on as it is, so it must be the
    /// one from which the fight got its copy, not the one that the fight has changed. By default a
    /// frame is one beat long.
    /// </summary>
    static QuickReplay Recall(QuickFight fight, Json hood, float frame = (float)SC_CombatHelper.Beat)
    {
        Json info = new() { ["u"] = "1", ["ou"] = "2", ["s"] = "ac",
            ["al"] = new Json { ["hp"] = fight.Info.hpAvailable }, ["uu"] = Json.NewObject() };
        foreach (var (unit, count) in fight.Info.unitsUsed) info["uu"]![$"{unit}"] = count;
        return new(Known, hood, info, Json.Parse(fight.Attack.UnsentEvents)!, frame);
    }

    /// <summary>
    /// Yields a text for each difference and nothing if fight and replay agree. A replay that does
    /// not end is still compared, so one number can give two texts.
    /// </summary>
    static IEnumerable<string> Compare(int number, QuickScene fight, QuickScene replay)
    {
        if (!replay.Attack.IsOver) yield return $"{number} does not end";
        string then = Describe(fight), now = Describe(replay);
        if (then != now) yield return $"{number}\n{then}\n{now}";

        // Puts damage, stars, loot and fallen items into one line, so that a fault shows both
        // results in full. The ids are sorted, so the order of Everybody in the two scenes does
        // not matter.
        static string Describe(QuickScene scene) =>
            $"{scene.Damage}% {scene.Stars} {scene.Info.cashLooted} {scene.Info.productLooted} {string.Join(' ', scene.Everybody.Where(static item => item.isDestroyed).Select(static item => item.instanceId).Order(StringComparer.Ordinal))}";
    }
}
