/*
 * Plays raids from start to end in a scripted Home and compares what the scene, the screen and the
 * server report about them. Each test creates its own Home from a named starting state, plays to
 * the hood and then alternates between text commands given to Do and plain frames run by Play or
 * PlayUntil. Callbacks and events only store their result in a local variable, and the test plays
 * on until that variable is filled. The running game is reached through static instances such as
 * SceneController.instance, which are read only after the hood has been reached.
 */
using System.Numerics;

namespace Play.Tests;

public sealed class FightTests
{
    /// <summary>The tutorial upgrades the mansion, but the first crew of a new player is not stronger than before.</summary>
    [Fact]
    public void New_players_mostly_meet_rivals_whose_mansion_is_weaker()
    {
        using Home home = new(start: "new");
        home.PlayToHood();
        home.Do("later 3h; hood; tap taco01; wait 3; build tc; wait 3");
        // Proves that the upgrade has really happened. Without it, the comparison with the rivals
        // would say nothing about a player who has finished the tutorial.
        Assert.Equal(1, SceneController.instance!.itemsHelper.GetSceneItem("tc")!.itemConf!.masteryLevel);
        long[] mansions = [];
        IO.Api("attack/get_random_list", new() { ["f"] = "0" }, reply => mansions = [.. Enumerable.Range(0, 5)
            .Select(card => Util.GetLong(reply.json!["_lsui"]![card], ["info", "scsm", "tcml"]))], IORequestOptions.Signed);
        // The callback assigns the five levels in one go, so a length above zero already means
        // that the array is complete.
        home.PlayUntil(() => mansions.Length > 0, "rivals");
        // At least one of the five rivals must have a mansion above level 0, but not more than
        // two. Levels 0, 0, 0, 1, 2 give a count of 3 and pass, while five zeros fail.
        Assert.InRange(mansions.Count(static mansion => mansion == 0), 3, 4);
    }

    [Fact]
    public void The_game_and_the_server_agree_on_the_result_of_a_raid()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var attack = SceneController.instance!.attackHelper;
        string foe = "";
        IO.Api("attack/get_random_list", new() { ["f"] = "0" }, reply => foe = reply.json!["list"]![0]!.Text!, IORequestOptions.Signed);
        home.PlayUntil(() => foe != "", "rivals");
        // Both values have to be read before the attack, because the raid changes them and the
        // last assertions compare against them.
        var (cash, units) = (User.instance.stats.cash, SceneController.instance.unitsHelper.GetAllUnitCounts());
        home.Do($"attack {foe}");
        // Checked while no unit has been dropped yet, so nothing has been looted and the sign in
        // front of a building must still be there.
        Assert.Contains(SceneController.instance.itemsHelper.GetSceneItems(), HasLoot);

        Json? result = null;
        // Subscribed before the first unit is dropped, so that the result cannot arrive unnoticed.
        attack.ResultReceived += told => result = told;
        home.DropAllUnits();
        Assert.True(attack.GetDroppedUnitsCount(-1) > 20);
        home.PlayUntil(() => result is not null, "the end of the fight");

        var info = attack.attackInfo;
        // The first pair compares the damage reported by the server with the score that the game
        // computes from its own hit points. The second rejects a raid in which both sides agree
        // merely because nothing was destroyed.
        Assert.Equal((Util.GetInt(result, ["dmp"]), true),
            (Catalogue.FightScore.GetDamage(info.hpDestroyed, info.hpAvailable), info.hpDestroyed > 0));
        // The player is credited with the looted cash only after EvalBurnRate has been applied.
        // The next assertion expects the same reduced amount in the server's reply, so a change of
        // the rate has to reach both sides.
        Assert.Equal(cash + info.EvalBurnRate(info.cashLooted), User.instance.stats.cash);
        Assert.Equal(info.EvalBurnRate(info.cashLooted), Util.GetLong(result, ["dbup", "c"]));
        // Dropped units are used up: the total must be strictly smaller than before the raid,
        // whatever the kind of unit.
        Assert.True(SceneController.instance.unitsHelper.GetAllUnitCounts().Values.Sum() < units.Values.Sum());

        // Returns true if the building contains loot and shows this in front of it.
        static bool HasLoot(SceneItemBaseCtrl house) =>
            house is { storageHelper: not null, stats: { cashLootable: > 0 } or { productLootable: > 0 } }
                && house.renderHelper.GetRenderPlane(2) is { Node.ActiveInTree: true };
    }

    [Fact]
    public void Taps_select_buildings_only_until_the_first_unit_has_landed()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 10; look 0 0; tap tc; wait 0.5");
        var (events, attack) = (SceneController.instance!.eventsHelper, SceneController.instance.attackHelper);
        // While no unit is in the scene, the tap selects the mansion and drops nothing.
        Assert.Equal(("tc", 0), (events.selectedItem?.instanceId, attack.GetDroppedUnitsCount(-1)));
        // This tap beside the buildings drops the first unit, which must also clear the selection
        // made above.
        home.Do("look 20 0; tap 25 0; wait 0.5");
        Assert.Equal((null, 1), (events.selectedItem, attack.GetDroppedUnitsCount(-1)));
        // Repeats the tap that worked at first. Now it must neither select the mansion nor drop a
        // second unit, so the count stays at 1.
        home.Do("look 0 0; tap tc; wait 0.5");
        Assert.Equal((null, 1), (events.selectedItem, attack.GetDroppedUnitsCount(-1)));
    }

    /// <summary>Before the first unit is sent, the whole hood has to be visible.</summary>
    [Theory]
    [InlineData(1280, 720), InlineData(960, 640)]
    public void The_whole_raided_hood_is_visible_before_the_fight(int width, int height)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // The size is set before the attack starts, so that the opening view is already shown in a
        // window of this shape, 16:9 or 3:2.
        home.Do($"size {width} {height}; attack 500040; wait 11");
        foreach (var house in SceneController.instance!.attackHelper.GetTargetBuildings())
        {
            // Turns pixels into fractions of the window, so that the same limits fit both sizes: x
            // = 640 in a width of 1280 becomes 0.5. Dividing by 1 leaves the depth as it is.
            var seen = CameraController.instance!.SceneCamera.ToScreen(house.GetTransformCenterPoint()) / new Vector3(width, height, 1);
            // Only the centre of each building is tested, which is why margins are kept: at 1280 x
            // 720, it has to lie between 25.6 and 1254.4 across and between 144 and 633.6 in
            // height.
            Assert.True(seen is { X: > 0.02f and < 0.98f, Y: > 0.2f and < 0.88f }, $"{house.instanceId} at {seen}");
            if (house.instanceId == "tc") Assert.InRange(seen.X, 0.25f, 0.75f);
        }
    }

    [Fact]
    public void Visits_replays_and_jobs_are_refused_during_a_fight()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // One unit is dropped first, so the requests below meet a fight that has already begun.
        home.Do("attack 500040; wait 10; look 20 0; tap 25 0; wait 0.5");
        var scene = SceneController.instance!;
        foreach (var load in (Action<Action>[])[
            done => scene.sceneLoadHelper.LoadUserSceneForVisit(UserStore.instance.GetOrAddUser("500103"), done),
            done => scene.sceneLoadHelper.LoadUserSceneForReplay(User.instance, "1_2", done),
            done => scene.sceneLoadHelper.LoadMissionSceneForMissions(Items.instance.GetCities().First(), done)])
        {
            bool isAnswered = false;
            load(() => isAnswered = true);
            home.Play(1);
            // A refused request must still call its callback, or the caller would wait forever.
            // The scene mode shows that the fight has not been left.
            Assert.Equal((true, true, SceneModes.Attack),
                (isAnswered, home.Shows("we need to finish the current attack first"), scene.sceneMode));
            // Closes the message before the next request. Otherwise its text would still be on the
            // screen and the next pass would succeed without a new refusal.
            home.Do("click Alright; wait 0.5");
        }
    }

    /// <summary>Otherwise, the fight could not be replayed.</summary>
    [Fact]
    public void Fight_records_contain_only_known_ids_and_whole_time_steps()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        Json? result = null, record = null;
        attack.ResultReceived += told => result = told;
        home.DropAllUnits(pause: 0.33f);
        home.PlayUntil(() => result is not null, "the end of the fight");
        // Requested only after the result has arrived, so that the record covers the whole fight.
        IO.Api("attack/get_attack", new() { ["aid"] = attack.attackId }, reply => record = reply.json, IORequestOptions.Signed);
        home.PlayUntil(() => record is not null, "the record");

        var hood = record!["_lattack"]!["oscene"]!["data"]!;
        HashSet<string> known = [.. hood.Keys];
        // Units stationed in a building have no entry of their own in the hood, so their ids are
        // built from building, unit and a number from 0. Two units "u" in "b1" give b1_u_0 and
        // b1_u_1. A building without "as" adds none.
        foreach (string house in hood.Keys)
            foreach (string unit in hood[house]!["as"]?.Keys ?? [])
                for (int number = 0; number < Util.GetInt(hood[house], ["as", unit]); number++) known.Add($"{house}_{unit}_{number}");
        int guards = 0;
        // Runs until an index has no entry. The order matters, because ids become known along the
        // way.
        for (int index = 0; record["_lattackevents"]![index] is { } happened; index++)
        {
            // A dropped unit is registered by its own event before the ids are checked. An event
            // that mentions the unit before its drop therefore fails the test.
            if (happened["a"]!.Text == "dr") known.Add(happened["id"]!.Text!);
            if (happened["a"]!.Text == "udo") guards++;
            // An event need not have all three keys; a missing one is skipped, but each id that is
            // given must be known.
            foreach (string key in (string[])["id", "tid", "sid"]) if (happened[key]?.Text is { } named) Assert.Contains(named, known);
            // Expresses the time of the event in beats, which must be a whole number to six
            // decimals. A value of 2.5 fails, because it is rounded to 2.
            double beats = happened["td"]!.Number!.Value / SC_CombatHelper.Beat;
            Assert.Equal(Math.Round(beats), beats, 6);
        }
        // Without such events, the ids built for stationed units might never have been put to the
        // test.
        Assert.True(guards > 0);
    }

    [Fact]
    public void The_countdown_closes_when_the_player_cancels_the_fight()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040");
        // The window does not exist directly after the command, so the click has to wait for it.
        home.PlayUntil(static () => CountdownWindowCtrl.instance is not null, "the countdown");
        home.Do("click End; wait 0.5");
        Assert.Null(home.App.Screen.Down<CountdownWindowCtrl>());
    }

    [Fact]
    public void Snapshots_of_a_fight_are_logged_on_the_server()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        SceneController.instance!.attackHelper.SendLogsSnapshotToServer();
        home.PlayUntil(() => home.Shows("Snapshot Logged"), "the answer");
        // Single also requires that exactly one entry has been logged. The text searched for is
        // the start of the mansion's JSON object, which shows that the buildings are part of the
        // snapshot.
        Assert.Contains("""{"id":"tc",""", home.ServerErrors.Single(), StringComparison.Ordinal);
    }

    [Fact]
    public void The_fight_is_paused_while_the_game_window_is_hidden()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 10; look 20 0; tap 25 0; wait 3");
        var info = SceneController.instance!.attackHelper.attackInfo;
        int left = info.GetAttackDurationRemaining();
        // Confirms that the time is running before the pause is tested: between 2 and 5 seconds
        // must have been used up.
        Assert.InRange(left, Catalogue.Items.instance.maxFightSeconds - 5, Catalogue.Items.instance.maxFightSeconds - 2);
        home.Clock.Advance(TimeSpan.FromMinutes(1)); // without frames, as in a hidden window
        home.Play(0.1f);
        // One second is tolerated for the frames played after the pause. With 150 seconds left
        // before, 149 passes, while 90 would mean that the hidden minute was counted.
        Assert.InRange(info.GetAttackDurationRemaining(), left - 1, left);
    }

    [Fact]
    public void Tapping_a_boss_selects_it()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        // Looks up the level of each unit whose itemIdOrg equals the id in the counts, and keeps
        // two bosses. ToArray runs the query once; enumerating it again would drop more units. The
        // starting state must offer two bosses, as bosses[1] is used below.
        var bosses = attack.GetUnitCounts(isClan: false).Keys
            .Select(static id => Catalogue.Items.instance.GetItem(id)!.masteries.First(level => level.itemIdOrg == id))
            .Where(static unit => unit.sceneItemInfo.classType == Catalogue.Items.SceneItemInfoClassTypes.Boss).Take(2).Select((unit, i) =>
            {
                // DropUnitToScene gets only a position, so the unit has to be selected first.
                // Afterwards the second boss is the selected one, and the first tap below has to
                // change the selection.
                attack.SetSelectedUnitConf(unit);
                return attack.DropUnitToScene(new(26, 0, 2 + i))!;
            }).ToArray();
        foreach (var boss in (SceneItemBaseCtrl[])[.. bosses, bosses[1]]) // the last one is already selected, but gets no order either
        {
            attack.OnClickGround(new() { point = boss.GetTransformCenterPoint() });
            home.Play(0.1f);
            // The tap goes through OnClickGround, which can also send the selected boss somewhere.
            // The missing order shows that a tap on a boss is not taken for a destination.
            Assert.Equal((boss.itemConf, null), (attack.GetSelectedUnitConf(), boss.aiHelper.Order));
        }
    }

    /// <summary>The boss is sent to a position. The street itself must not become the target, because it cannot be destroyed.</summary>
    [Fact]
    public void A_boss_sent_to_a_street_walks_there_and_continues_fighting()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var (scene, attack) = (SceneController.instance!, SceneController.instance!.attackHelper);
        attack.SetSelectedUnitConf(attack.GetUnitCounts(isClan: false).Keys
            .Select(static id => Catalogue.Items.instance.GetItem(id)!.masteries.First(level => level.itemIdOrg == id))
            .First(static unit => unit.sceneItemInfo.classType == Catalogue.Items.SceneItemInfoClassTypes.Boss));
        var boss = attack.DropUnitToScene(new(26, 0, 2))!;
        home.Play(1);
        // Picks the street whose distance from the boss is closest to 8: a distance of 9 is off by
        // 1 and beats 3, which is off by 5. The boss thus has some way to walk.
        var street = scene.itemsHelper.GetSceneItems().Where(static item => item is { roadHelper: not null, isEnv: false })
            .MinBy(street => MathF.Abs(Vector3.Distance(street.GetTransformCenterPoint(), boss.Node.Position) - 8))!;
        attack.OnClickGround(new(street, street.GetTransformCenterPoint()));
        home.Play(0.1f);
        Assert.Null(boss.aiHelper.GetEngageTarget());
        // The order keeps a rounded place, so the expected position has to be rounded in the same
        // way.
        Assert.Equal(boss.aiHelper.Order?.Place, Util.RoundVector3(street.GetTransformCenterPoint()));
        // The boss may be destroyed on his way, which ends the wait as well. Otherwise his new
        // target must be one of the buildings to be raided, which a street is not.
        home.PlayUntil(() => boss.isDestroyed || attack.GetTargetBuildings().Contains(boss.aiHelper.GetDestroyTarget()), "his next fight");
    }

    [Fact]
    public void The_selected_boss_and_its_target_are_marked_in_gold()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var (scene, attack) = (SceneController.instance!, SceneController.instance!.attackHelper);
        var units = attack.GetUnitCounts(isClan: false).Keys
            .Select(static id => Catalogue.Items.instance.GetItem(id)!.masteries.First(level => level.itemIdOrg == id))
            .ToLookup(static unit => unit.sceneItemInfo.classType);
        attack.SetSelectedUnitConf(units[Catalogue.Items.SceneItemInfoClassTypes.Boss].First());
        var boss = attack.DropUnitToScene(new(26, 0, 2))!;
        Assert.Equal(SI_RenderHelper.Controlled, boss.renderHelper.Thing!.Ring);
        Assert.Contains(home.App.Screen.All<SIC_CharacterHighlightCtrl>(), arrow => arrow.Parent == boss);

        var mansion = scene.itemsHelper.GetSceneItem("tc")!;
        // Gives the order directly instead of tapping, so the test does not depend on where the
        // camera looks.
        boss.aiHelper.ReTargetToNextOpponent(mansion, mansion.GetTransformCenterPoint());
        home.Play(0.1f);
        Assert.Equal((mansion, true), (boss.aiHelper.Order?.Target, IsMarked()));
        home.PlayUntil(() => boss.aiHelper.GetDestroyTarget() is not null || boss.isDestroyed, "the boss at work");
        home.Play(0.1f);
        // The order and its mark last only until the boss has something to destroy or is destroyed
        // himself. The frame before this line lets the marks follow.
        Assert.Equal((null, false), (boss.aiHelper.Order, IsMarked()));

        attack.SetSelectedUnitConf(units[Catalogue.Items.SceneItemInfoClassTypes.Merc].First());
        Assert.NotEqual(SI_RenderHelper.Controlled, boss.renderHelper.Thing!.Ring);

        // Looks for the colour among all marks in the scene, not just those at the mansion. The
        // test relies on no other mark using it at that moment.
        bool IsMarked()
        {
            foreach (var marks in home.App.Scene.Marks)
                if (marks.All.Exists(static mark => mark.Color == SI_RenderHelper.Controlled)) return true;
            return false;
        }
    }

    [Fact]
    public void The_arrow_above_a_boss_does_not_cover_its_health_at_any_zoom()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        home.DropAllUnits();
        var arrows = home.App.Screen.All<SIC_CharacterHighlightCtrl>();
        // Finds a unit that has both a health bar and an arrow, since only there the two can
        // collide.
        var health = home.App.Screen.All<SIS_EnergyBarCtrl>().Find(bar => arrows.Exists(arrow => arrow.Parent == bar.Parent))!;
        var (boss, arrow) = (health.Parent!, arrows.Find(arrow => arrow.Parent == health.Parent)!);
        foreach (int zoom in (int[])[6, 10, 20])
        {
            // The position is read anew for each zoom, because the boss keeps moving during the
            // fight.
            home.Do($"zoom {zoom}; look {boss.GetPosition().X} {boss.GetPosition().Z}; wait 0.1");
            Assert.False(arrow.Node.Seen.Overlaps(health.ValueText.Seen), $"Zoom {zoom}: {arrow.Node.Seen} covers {health.ValueText.Seen}");
        }
    }

    /// <summary>A nurse heals a boss completely between two hits.</summary>
    [Fact]
    public void A_health_bar_does_not_blink_while_a_healed_unit_is_still_being_hit()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1");
        var mansion = SceneController.instance!.itemsHelper.GetSceneItem("tc")!;
        mansion.uiHelper.ShowEnergyBar();
        var bar = home.App.Screen.All<SIS_EnergyBarCtrl>().Single(bar => bar.Parent == mansion).Filler;
        // Asking for the bar of an undamaged building creates it but leaves it invisible.
        Assert.False(bar.Visible);
        for (int hit = 0; hit < 3; hit++)
        {
            // Hit and healing follow each other without a frame between them, so the bar is always
            // drawn at full health and must stay visible nonetheless. It may vanish only later:
            // still shown 1.5 s after the last hit, gone after 2.5 s.
            Show(damage: 100);
            Show(damage: 0);
            home.Play(1.5f);
            Assert.True(bar.Visible);
        }
        home.Play(1);
        Assert.False(bar.Visible);

        void Show(float damage)
        {
            mansion.stats!.damage = damage;
            mansion.uiHelper.ShowEnergyBar();
        }
    }

    [Fact]
    public void The_health_of_flying_units_is_shown_above_them()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do("attack strongest; wait 0.5");
        home.DropAllUnits();
        home.Play(2.5f); // until they have taken off
        var health = home.App.Screen.All<SIS_EnergyBarCtrl>().Find(static bar => bar.Parent?.itemConf!.aiConfig.hoverHeight > 0)!;
        var body = health.Parent!.renderHelper.Thing!;
        // The top of a flying unit is its position plus the height at which it hovers plus the
        // height of its body. This point is projected to the screen and compared with the bar in
        // screen units.
        var top = CameraController.instance!.SceneCamera.ToScreen(body.WorldPosition + new Vector3(0, body.Lift + body.Look!.Height, 0));
        Assert.InRange(health.Node.Offset.Y - home.App.Screen.ToUnits(new(top.X, top.Y)).Y, 0, 30);
    }

    [Fact]
    public void Health_bars_are_not_partly_covered_by_the_panels_of_the_fight()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do("attack strongest; wait 1");
        home.DropAllUnits();
        home.Play(12);
        var display = AttackModeOverlayWindowCtrl.instance!;
        Box[] panels = [(Box)display.TimeText.Parent!, (Box)display.Damage.Parent!, display.Cash.Node, (Box)display.FoeName.Parent!];
        int lowered = 0;
        // Takes only bars of things that cannot walk, so the position read once stays valid while
        // the camera moves. The array fixes the selection, as bars may come and go during the
        // commands in the loop.
        foreach (var hurt in home.App.Screen.All<SIS_EnergyBarCtrl>().Where(static bar => bar.Parent?.walkHelper is null).ToArray())
        {
            var at = hurt.Parent!.GetPosition();
            for (int down = 4; down < 12; down++)
            {
                home.Do($"zoom 9; look {at.X + down} {at.Z + down}; wait 0.02");
                foreach (var bar in home.App.Screen.All<SIS_EnergyBarCtrl>())
                {
                    if (!bar.Node.Visible || !bar.ValueText.Visible) continue;
                    // Counts each visible bar that is checked, whether it had to give way or not.
                    // The final assertion uses this to rule out that the loops passed with nothing
                    // to check.
                    lowered++;
                    Assert.DoesNotContain(panels, panel => panel.Seen.Overlaps(bar.Node.Seen) || panel.Seen.Overlaps(bar.ValueText.Seen));
                }
            }
        }
        Assert.True(lowered > 20, $"{lowered}");
    }

    [Fact]
    public void Health_bars_glide_around_the_clock_while_the_camera_moves()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1");
        var mansion = SceneController.instance!.itemsHelper.GetSceneItem("tc")!;
        mansion.stats!.damage = 1;
        mansion.uiHelper.ShowEnergyBar();
        var (at, bar) = (mansion.GetPosition(), home.App.Screen.All<SIS_EnergyBarCtrl>().Single(bar => bar.Parent == mansion));
        List<float> heights = [];
        for (float aside = 1; aside < 5; aside += 0.05f)
        {
            // Adding to X what is taken from Z moves the view sideways, so the bar passes the
            // clock in steps of 0.05.
            home.Do(string.Create(null, $"zoom 9; look {at.X + 10 + aside} {at.Z + 10 - aside}; wait 0.02"));
            heights.Add(bar.Node.Seen.Y);
        }
        Assert.True(heights.Max() - heights.Min() > 30, "The bar has not been moved.");
        // Compares each height with the next one. Heights 10, 15, 40 give steps of 5 and 25, and
        // the second is a jump. The assertion before ensures that a bar that never moves does not
        // pass.
        Assert.All(heights.Zip(heights.Skip(1)), static pair => Assert.InRange(pair.Second - pair.First, -8, 8));
    }

    /// <summary>A bar is lowered if a panel would cover it, and less and less beside the panel.</summary>
    [Fact]
    public void Health_bars_beside_a_panel_do_not_jump_when_the_camera_shakes()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1");
        var (camera, mansion) = (CameraController.instance!, SceneController.instance!.itemsHelper.GetSceneItem("tc")!);
        mansion.stats!.damage = 1;
        mansion.uiHelper.ShowEnergyBar();
        var (at, bar) = (mansion.GetPosition(), home.App.Screen.All<SIS_EnergyBarCtrl>().Single(bar => bar.Parent == mansion));
        HashSet<bool> lowered = [];
        for (float aside = 2; aside < 3; aside += 0.1f) // the bar moves from below the clock to the left of it
        {
            home.Do(string.Create(null, $"zoom 9; look {at.X + 10 + aside} {at.Z + 10 - aside}; wait 0.02"));
            // Taken before the camera shakes, as the reference for all frames of the shake.
            float height = bar.Node.Seen.Y;
            lowered.Add(height < ((Box)AttackModeOverlayWindowCtrl.instance!.TimeText.Parent!).Seen.Y);
            camera.Shake(0.3f);
            // The 15 frames cover 0.15 s, half of the shake. The rest runs out after the loop, so
            // the next height is measured with a calm camera.
            for (int frame = 0; frame < 15; frame++)
            {
                home.Play(0.01f);
                camera.ScenePanCallback!(); // as in each frame in which the camera follows the fight
                Assert.Equal(height, bar.Node.Seen.Y, 1f);
            }
            home.Play(0.3f);
        }
        // Both values must have occurred, so the bar was seen below the edge of the clock as well
        // as not below it.
        Assert.Equal(2, lowered.Count);
    }

    [Fact]
    public void Numbers_above_health_bars_do_not_overlap()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do("attack strongest; wait 1");
        home.DropAllUnits();
        int hidden = 0;
        // Samples 40 seconds of the fight, four times a second.
        for (int i = 0; i < 160; i++, home.Play(0.25f))
        {
            var bars = home.App.Screen.All<SIS_EnergyBarCtrl>().FindAll(static bar => bar.HasNumber && bar.Node.Visible);
            var seen = bars.FindAll(static bar => bar.ValueText.Visible);
            hidden += bars.Count - seen.Count;
            // Compares each pair of numbers once, as the inner index stays below the outer one.
            for (int one = 0; one < seen.Count; one++)
                for (int other = 0; other < one; other++)
                    Assert.False(seen[one].ValueText.Seen.Overlaps(seen[other].ValueText.Seen),
                        $"{seen[one].ValueText.Text} and {seen[other].ValueText.Text} after {i / 4f} s");
        }
        // The sum runs over all samples, so one number hidden for ten samples counts as 10. At
        // least one is required, or crowded bars would not have been tested.
        Assert.InRange(hidden, 1, 200); // only few have to be hidden
    }

    [Fact]
    public void The_loot_of_a_building_below_the_clock_can_be_read()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1");
        var mansion = SceneController.instance!.itemsHelper.GetSceneItem("tc")!;
        var at = mansion.GetPosition();
        var clock = (Box)AttackModeOverlayWindowCtrl.instance!.TimeText.Parent!;
        foreach (int down in (int[])[6, 7, 8])
        {
            home.Do($"zoom 9; look {at.X + down} {at.Z + down}; wait 0.02");
            mansion.uiHelper.ShowFlier("CASH +1,000");
            home.Play(1);
            var loot = home.App.Screen.All<SIC_FlierCtrl>().Single();
            Assert.True(loot.Node.Visible && !clock.Seen.Overlaps(loot.Message.Seen), $"{down}: {loot.Message.Seen} behind {clock.Seen}");
            // Lets the message disappear, because Single in the next pass accepts only one on the
            // screen.
            home.Play(1);
        }
    }

    [Theory]
    [InlineData("Night Widow")]
    [InlineData("Hawk")]
    public void Destroyed_machines_fall_and_look_burnt(string name)
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do("attack strongest; wait 0.5");
        home.DropAllUnits();
        home.Play(2);
        // Fails if no unit of this name was dropped, so the starting state has to include both
        // machines.
        var machine = SceneController.instance!.attackHelper.GetDroppedUnits().First(unit => unit.itemConf!.locale.name == name);
        // Ends its health directly, so the test does not have to wait until the enemy shoots it
        // down.
        machine.aiHelper.OnHealthReachZero();
        home.Play(1.1f);
        var wreck = machine.renderHelper.Thing!;
        // A wreck must have reached the ground after 1.1 seconds, and its red tint must be at most
        // half of the full value.
        Assert.Equal(0, wreck.Lift, 0.01f);
        Assert.InRange(wreck.Tint.R, 0, 0.5f);
    }
}
