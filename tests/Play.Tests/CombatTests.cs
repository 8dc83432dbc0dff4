/*
 * Builds a small hood as JSON, runs a `QuickFight` on it and checks how units, guns, guards, traps
 * and effects behave while simulated time passes. A typical test fills `_hood` with `AddItem` or
 * `Fence`, creates the fight with `Begin`, lands units with `Drop` and advances the clock with
 * `Fight.Play` or `PlayToEnd` before it asserts. Items have to be added before `Begin`, which
 * hands the hood to the fight. Some tests create their own `QuickFight`, either to use a generated
 * hood or to compare frame rates. `Dispose` closes the shared fight and fails the test if the
 * fight has recorded failures.
 */
using System.Numerics;
using Balance;

namespace Play.Tests;

/// <summary>Behaviour of units, guns and buildings in fights, each in a small hood of its own.</summary>
public sealed class CombatTests : IDisposable
{
    /// <summary>
    /// Static, so the configuration is parsed once for the class and not for each test case. The
    /// field has the same name as its type: `Items.Read` is the static method, while an argument
    /// such as `new(Items, ...)` passes this instance.
    /// </summary>
    static readonly Items Items = Items.Read(Json.Parse(TestConfigurations.Packaged));

    /// <summary>
    /// Maps an instance name such as `shop` to the JSON entry of that item. Tests later use the
    /// same name to look the item up with `Fight["shop"]`.
    /// </summary>
    readonly Json _hood = Json.NewObject();
    QuickFight? _fight;

    /// <summary>
    /// The `!` only silences the compiler. Before `Begin` has run, or `_fight` has been set by
    /// hand, this returns null and the first use of it throws.
    /// </summary>
    QuickFight Fight => _fight!;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a hood starts with nothing
    /// but this mansion, `tc`. Even a test that adds no items has a building to attack.
    /// </summary>
    public CombatTests() => AddItem("tc", "TC_L1", -3, -3);

    public void Dispose()
    {
        // Null when a test has created its own fights in a `using`, which then have to check their
        // failures themselves.
        if (_fight is null) return;
        // Closes the fight before the assertion, because a failed assertion throws and would
        // otherwise leave the fight open for the tests that follow.
        _fight.Dispose();
        Assert.Empty(_fight.Failures);
    }

    [Theory]
    [InlineData("MERC_1_L1")]
    [InlineData("MERC_3_L1")]
    [InlineData("MERC_6_L1")] // has a short range
    [InlineData("MERC_7_L1")]
    [InlineData("MERC_8_L1")]
    [InlineData("MERC_9_L1")]
    [InlineData("MERC_10_L1")]
    [InlineData("MERC_11_L1")]
    [InlineData("BOSS_1_L1")]
    public void All_units_can_reach_and_destroy_buildings(string unit)
    {
        // The shop and the mansion at (-3, -3) stand apart, so after the first building has fallen
        // the units must find their way to a second one.
        AddItem("shop", "TACO_SHOP_L1", 8, -12);
        Begin((unit, 20));
        Drop(unit, 24, 12, 20);
        Fight.PlayToEnd();
        Assert.Equal(3, Fight.Stars);
    }

    /// <summary>
    /// Follows each dropped unit through a fight against a generated hood and fails as soon as one
    /// has neither moved nor hit anything for `Patience` seconds of fight time.
    /// </summary>
    [Theory]
    [InlineData(3, 0)]
    [InlineData(6, 1)]
    [InlineData(9, 2)]
    public void Attacking_units_never_stand_still_for_long(int mansion, int number)
    {
        const double Patience = 20;
        Army army = new(Items, Backstage.Read(TestConfigurations.Backstage), mansion);
        var units = army.Prepared(number);
        // Sets `_fight` directly instead of calling `Begin`, since the hood comes from
        // `Target.Hood` and not from `_hood`. `Dispose` still closes this fight and checks its
        // failures.
        _fight = new(Items, Target.Hood(Items, mansion, number),
            units.ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value));
        // Holds, for each unit, the place and time of its last sign of activity: landing, a hit
        // that it caused, or a move of more than 0.5.
        Dictionary<SceneItemBaseCtrl, (Vector3 At, double Since)> busy = [];
        Fight.Attack.ItemHit += (_, hit) => busy[hit.Source] = (hit.Source.Node.Position, Fight.Seconds);
        // Has to be registered before the drops below. The loop reads `busy[unit]` without
        // checking for the key, so a unit that was missed here would throw.
        Fight.Attack.Dropped += unit => busy[unit] = (unit.Node.Position, Fight.Seconds);
        foreach (var (unit, count) in units) Fight.Drop(unit.itemIdOrg, 25, 0, count);
        while (!Fight.Attack.IsOver)
        {
            Fight.Play(1);
            foreach (var unit in Fight.Attack.GetDroppedUnits())
            {
                if (unit.isDestroyed || Army.IsSupport(unit.itemConf!)) continue;
                // The distance is measured from the last stored place and not from the previous
                // second, so slow movement adds up. A unit that walks 0.3 per second in a straight
                // line is 0.6 away after two seconds and gets a new entry then.
                if (Vector3.Distance(busy[unit].At, unit.Node.Position) > 0.5f) busy[unit] = (unit.Node.Position, Fight.Seconds);
                Assert.True(Fight.Seconds - busy[unit].Since < Patience,
                    $"{unit.itemConf!.locale.name} at {unit.Node.Position}, {unit.state}, after {unit.aiHelper.GetEngageTarget()?.itemConf}");
            }
        }
        // Guards against an army that keeps busy without achieving anything: the fight must also
        // end with at least 20 damage.
        Assert.InRange(Fight.Damage, 20, 100);
    }

    [Fact]
    public void The_retargeting_queue_is_cleared_between_fights()
    {
        Begin(("MERC_1_L1", 2));
        var combat = SceneController.instance!.combatHelper;
        // Both units are dropped, but only `first` is queued in the first fight. `second` serves
        // as the control, which must not be affected by that call.
        var (first, second) = (Drop("MERC_1_L1", 24, 0, 1), Drop("MERC_1_L1", 24, 2, 1));
        Fight.Play(2);
        combat.AddToReTriggerQueue(first, highPriority: false);
        Assert.Equal((true, false), (first.aiHelper.IsLookingFurther, second.aiHelper.IsLookingFurther));
        // Ends the first fight and starts another in the same scene without playing any time in
        // between. `second` must then start to look further at once, just as `first` did, so
        // nothing left in the queue may hold it up.
        Fight.Attack.OnUnloadScene();
        Fight.Attack.ResetValues();
        combat.Begin("next");
        combat.AddToReTriggerQueue(second, highPriority: false);
        Assert.True(second.aiHelper.IsLookingFurther);
    }

    [Theory]
    [InlineData("MERC_1_L1", 8, 0.4f)]
    [InlineData("MERC_10_L1", 4, 0.8f)] // machines are larger
    [InlineData("MERC_11_L1", 4, 0.8f)]
    public void Units_that_land_on_the_same_cell_do_not_overlap(string unit, int count, float apart)
    {
        Begin((unit, count));
        // Uses one call per unit, so that each landing has to take account of the units that
        // already stand on the cell.
        for (int i = 0; i < count; i++) Drop(unit, 24, 0, 1);
        var people = Fight.Attack.GetDroppedUnits();
        // All units share one logical position, because `Node.Position` does not include the
        // spacing. They are kept apart by `renderHelper.StandingCenter`, which is why
        // `AssertApart` compares that value.
        Assert.Single(people.Select(static man => man.Node.Position).Distinct());
        AssertApart();
        while (!Fight.Attack.IsOver && people.Any(static man => man.aiHelper.GetDestroyTarget() is null)) Fight.Play(1);
        // Checks again once each unit has a target to destroy, or the fight is over, because the
        // units have taken up new places by then.
        AssertApart();

        // Compares each unit with all the others. `other != man` leaves out the unit itself, whose
        // distance of 0 would always fail.
        void AssertApart() => Assert.All(people, man => Assert.DoesNotContain(people,
            other => other != man && Vector3.Distance(other.renderHelper.StandingCenter, man.renderHelper.StandingCenter) < apart));
    }

    [Fact]
    public void Units_from_different_cells_do_not_merge_on_the_same_way()
    {
        const float Apart = 0.2f;
        AddItem("shop", "TACO_SHOP_L1", -12, -2);
        Begin(("MERC_1_L1", 12));
        // Lands one unit on each cell from z = -6 to z = 5, so the units start on separate ways
        // that lead to the same buildings.
        for (int i = 0; i < 12; i++) Drop("MERC_1_L1", 24, i - 6, 1);
        var people = Fight.Attack.GetDroppedUnits();
        // Adds up the samples of five seconds. A close pair counts as two, once for each of its
        // units, so the limit of 2 allows a single pair to be close in a single sample.
        int close = 0;
        for (int second = 0; second < 5; second++)
        {
            Fight.Play(1);
            close += people.Count(man => people.Any(other => other != man
                && Vector3.Distance(man.renderHelper.SeenCenter, other.renderHelper.SeenCenter) < Apart));
        }
        Assert.InRange(close, 0, 2);
    }

    [Theory]
    [InlineData("MERC_6_L1", "MOB_1_L1")]
    [InlineData("MERC_7_L1", "MOB_2_L1")]
    [InlineData("MERC_6_L1", "BOSS_1_L1")] // the boss runs into the dog
    public void Opponents_do_not_merge_when_they_fight_with_their_fists(string unit, string guard)
    {
        AddItem("shop", "TACO_SHOP_L5", 12, 0, (guard, 1));
        Begin((unit, 1));
        // Takes the raider and the only guard of the shop. Both are treated alike from here on,
        // because either of them may be the one that walks up to the other.
        SceneItemBaseCtrl[] both = [Drop(unit, 24, 0, 1), Fight["shop"]!.assignmentHelper!.GetAllUnitsList()[0]];
        // Gives both enough health to survive until the measurement. The loop below waits for both
        // to attack, which a fallen fighter would no longer do.
        foreach (var one in both) one.aiHelper.SetHpMaxOverride(50_000);
        while (both.Any(static one => !one.IsAttacking)) Fight.Play(0.1);
        Fight.Play(1);
        // Checks both ends: under 0.6 the two figures would overlap, and over 0.9 they would
        // strike at each other from too far away.
        Assert.InRange(Vector3.Distance(both[0].renderHelper.SeenCenter, both[1].renderHelper.SeenCenter), 0.6f, 0.9f);
    }

    [Fact]
    public void Defeated_units_stop_talking()
    {
        Begin(("MERC_1_L1", 2));
        Drop("MERC_1_L1", 24, 0, 2);
        Fight.Play(0.1f);
        // Two units have landed, but just one bubble may show the question.
        Assert.Single(Talk());
        // Lets the first unit fall directly. Its bubble has to disappear, and the second unit must
        // not take over the question.
        Fight.Attack.GetDroppedUnits()[0].aiHelper.OnHealthReachZero();
        Fight.Play(0.1f);
        Assert.Empty(Talk());

        // Finds the bubbles by their English text, so this test depends on the wording of that
        // line.
        static List<StreetTalkCtrl> Talk() =>
            Main.instance!.App.Screen.All<StreetTalkCtrl>().FindAll(static bubble => bubble.Words.Text.Contains("Who do I hit?"));
    }

    [Fact]
    public void More_units_than_there_is_space_for_do_not_all_land_on_the_same_spot()
    {
        const float Apart = 0.1f;
        Begin(("MERC_1_L1", 20));
        Drop("MERC_1_L1", 24, 0, 20);
        var places = Fight.Attack.GetDroppedUnits().Select(static man => man.renderHelper.StandingCenter).ToArray();
        // The count includes the place itself at distance 0. A result of 1 means that the unit
        // stands alone, and 2 means that one other unit shares its spot.
        Assert.All(places, place => Assert.InRange(places.Count(other => Vector3.Distance(place, other) < Apart), 1, 2));
    }

    /// <summary>
    /// Plays the fight beat by beat and compares where each attacker is drawn before and after the
    /// beat, so that a unit which glides to its place without running is noticed.
    /// </summary>
    [Theory]
    [InlineData("MERC_1_L1", 0.7f)] // fires from where it has stopped
    [InlineData("MERC_6_L1", 1.8f)] // steps up to its target, beside the others
    [InlineData("MERC_7_L1", 1.8f)] // the same, but slower
    public void Units_that_begin_to_attack_run_to_their_place_instead_of_sliding(string unit, float longest)
    {
        const float Frame = (float)SC_CombatHelper.Beat;
        AddItem("shop", "TACO_SHOP_L1", 16, -2);
        Begin((unit, 8));
        Drop(unit, 24, 0, 8);
        var people = Fight.Attack.GetDroppedUnits();
        // The configured speed divided by 100 is the distance per second, as its product with
        // `Frame` below is compared with a distance.
        float speed = people[0].itemConf!.aiConfig.speedRun / 100;
        var beats = new int[people.Count]; // since the unit began to attack
        int attacking = 0;
        // Ends as soon as all units attack. The limit of 300 beats keeps the test from running
        // forever if one of them never does, and the assertion after the loop then reports it.
        for (int i = 0; i < 300 && attacking < people.Count; i++)
        {
            // Has to be taken before `Play`, because the next check needs the distance that was
            // covered within this one beat.
            var seen = people.Select(static man => man.renderHelper.SeenCenter).ToArray();
            Fight.Play(Frame);
            attacking = people.Count(static man => man.IsAttacking);
            for (int k = 0; k < people.Count; k++)
            {
                var (man, render) = (people[k], people[k].renderHelper);
                if (!man.IsAttacking) continue;
                Assert.InRange(Vector3.Distance(seen[k], render.SeenCenter), 0, 3 * speed * Frame); // may still walk, and then hurries
                float left = Vector3.Distance(render.SeenCenter, render.StandingCenter);
                Assert.InRange(left, 0, longest);
                // A unit that is drawn more than 0.35 from its final place must show the running
                // picture. Smaller corrections may happen in any other pose.
                if (left > 0.35f) Assert.EndsWith("/run/fight", render.Thing!.Look!.Name);
                // `beats[k]` grows only in beats in which the unit attacks, since others are
                // skipped above. The unit counts as shooting once its fire time and two spare
                // beats have passed, and a slow unit must have stopped stepping by then.
                bool isShooting = ++beats[k] * Frame > man.itemConf!.aiConfig.fireTime + 2 * Frame;
                Assert.False(isShooting && speed < 5 && render.IsStepping); // faster units don't need to hurry
            }
        }
        Assert.Equal(people.Count, attacking);
        Fight.Play(1);
        // One more second is enough for all units to have arrived, so each must now show the
        // attack itself.
        Assert.All(people, static man => Assert.EndsWith("/attack/fight", man.renderHelper.Thing!.Look!.Name));
    }

    [Theory]
    [InlineData("BOSS_5_L1")] // throws a bomb every 3.2 seconds
    [InlineData("MERC_3_L1")]
    public void Units_play_the_movement_of_their_attack_once_per_shot(string unit)
    {
        AddItem("shop", "TACO_SHOP_L5", 14, -1);
        Begin((unit, 1));
        var shooter = Drop(unit, 24, 0, 1);
        int shots = 0, movements = 0;
        // Counts the hits in the whole fight. This works because the hood has no guns or guards
        // and the shooter is the only unit dropped.
        Fight.Attack.ItemHit += (_, _) => shots++;
        var body = shooter.renderHelper.Thing!;
        // `before` holds the phase of the previous beat. It is updated in the loop header, so it
        // stays correct when `continue` skips a beat.
        for (float before = 0; shots < 3; before = body.Phase)
        {
            Fight.Play(SC_CombatHelper.Beat);
            if (!shooter.IsAttacking || shooter.renderHelper.IsStepping) continue;
            Assert.InRange(body.Phase, 0, 1);
            // A movement is complete when the phase falls from the second half to exactly 0. The
            // phases 0.6, 0.9, 0, 0 count once, because at the last step `before` is already 0.
            if (before > 0.5f && body.Phase == 0) movements++; // then the unit waits for its next shot
        }
        Assert.Equal(shots, movements);
    }

    [Fact]
    public void Crowded_attackers_do_not_stand_inside_other_buildings()
    {
        AddItem("shop", "TACO_SHOP_L1", 12, -1);
        // The two statues stand between the landing place and the shop, just where a crowd of 30
        // units with a short way to go would spread out.
        AddItem("left", "DECO_STATUE", 16, -3);
        AddItem("right", "DECO_STATUE", 16, 1);
        Begin(("MERC_2_L1", 30));
        Drop("MERC_2_L1", 24, 0, 30);
        var streets = SceneController.instance!.grid.GetGraph(AstarGraphIndex.Ground);
        // Plays at most 40 quarters of a second, which is ten seconds. If the shop still stands
        // after that, the last assertion fails.
        for (int i = 0; i < 40 && Fight["shop"] is { isDestroyed: false }; i++)
        {
            Fight.Play(0.25);
            var places = Fight.Attack.GetDroppedUnits()
                .Where(static man => man.IsAttacking).Select(static man => man.renderHelper.StandingCenter);
            // `Floor` is needed for negative coordinates, as a cast alone rounds towards zero:
            // -0.5 belongs to cell -1, but `(int)-0.5f` is 0.
            Assert.All(places, place => Assert.True(streets.IsOpen((int)MathF.Floor(place.X), (int)MathF.Floor(place.Z))));
        }
        Assert.True(Fight["shop"]!.isDestroyed);
    }

    /// <summary>
    /// Follows eight units frame by frame from one shop to the next. It checks that no frame moves
    /// a unit too far and that units rarely face away from the direction in which they move.
    /// </summary>
    [Fact]
    public void Running_units_look_ahead_and_set_off_without_a_jump()
    {
        const float Frame = 1 / 60f, Sideways = 60; // degrees
        AddItem("shop", "TACO_SHOP_L1", 16, -2);
        AddItem("other", "TACO_SHOP_L1", 16, 8);
        Begin(("MERC_7_L1", 8));
        // Makes a frame of the fight as long as each `Play` call below, so that one pass of the
        // loop corresponds to one drawn frame.
        Fight.Frame = Frame;
        Drop("MERC_7_L1", 24, 0, 8);
        var people = Fight.Attack.GetDroppedUnits();
        float longest = 3 * people[0].itemConf!.aiConfig.speedRun / 100 * Frame; // catches up and moves aside at the same time
        int moving = 0, sideways = 0;
        // Lasts 1800 frames at 60 per second, so 30 seconds at most, and ends early when the
        // second shop has fallen.
        for (int i = 0; i < 1800 && !Fight["other"]!.isDestroyed; i++)
        {
            var seen = people.Select(static man => man.renderHelper.SeenCenter).ToArray();
            Fight.Play(Frame);
            for (int k = 0; k < people.Count; k++)
            {
                var way = people[k].renderHelper.SeenCenter - seen[k];
                Assert.InRange(way.Length(), 0, longest);
                // `longest` is three times the normal distance per frame, so a sixth of it is half
                // the normal distance. Shorter moves say too little about a direction to be
                // compared with the heading.
                if (way.Length() < longest / 6) continue;
                moving++;
                float off = people[k].renderHelper.Thing!.Heading - Headings.Of(new(way.X, way.Z));
                // `IEEERemainder` brings the difference into the range from -180 to 180 degrees.
                // Headings of 350 and 10 differ by 340, which becomes -20 and is within the limit.
                if (MathF.Abs(MathF.IEEERemainder(off, 360)) > Sideways) sideways++;
            }
        }
        // Requires enough samples before the share is judged. Without this, a fight in which
        // hardly anyone moves could pass, and `moving` could be 0 in the division below.
        Assert.InRange(moving, 500, int.MaxValue);
        Assert.InRange(sideways / (float)moving, 0, 0.05f);
    }

    [Fact]
    public void Attackers_break_through_a_closed_fence()
    {
        Fence(gap: false);
        Begin(("MERC_1_L1", 20));
        Drop("MERC_1_L1", 24, 0, 20);
        Fight.PlayToEnd();
        Assert.True(Fight["tc"]!.isDestroyed);
        // At least one piece has to fall, as there is no opening, but no more than 6 of the 64:
        // the units should use a breach and not tear down the whole fence.
        Assert.InRange(Fight.Everybody.Count(static item => item is { wallHelper: not null, isDestroyed: true }), 1, 6);
    }

    [Fact]
    public void Attackers_walk_through_a_gap_in_a_fence()
    {
        Fence(gap: true);
        Begin(("MERC_6_L1", 10));
        // Lands the units at z = 2, while the opening is at z = -3 and -2. The straight way to the
        // mansion is blocked, so they have to choose the detour.
        Drop("MERC_6_L1", 24, 2, 10);
        Fight.PlayToEnd();
        Assert.True(Fight["tc"]!.isDestroyed);
        // Stricter than asking for fallen pieces: a single hit on any part of the fence fails the
        // test.
        Assert.DoesNotContain(Fight.Everybody, static item => item.wallHelper is not null && item.stats!.damage > 0);
    }

    [Fact]
    public void Flying_units_ignore_fences()
    {
        // Leaves no opening, so the mansion can only fall without damage to the fence if the units
        // fly over it.
        Fence(gap: false);
        Begin(("MERC_9_L1", 10));
        Drop("MERC_9_L1", 24, 0, 10);
        Fight.PlayToEnd();
        Assert.True(Fight["tc"]!.isDestroyed);
        Assert.DoesNotContain(Fight.Everybody, static item => item.wallHelper is not null && item.stats!.damage > 0);
    }

    [Fact]
    public void Wall_breakers_attack_the_nearest_fence_despite_a_distant_opening()
    {
        // Uses a generated hood, since the case needs a large layout with an opening far from the
        // landing place. The fight is local, so `_fight` stays null here.
        var hood = Target.Hood(Items, Backstage.Read(TestConfigurations.Backstage), Items.GetItemByName("BOSS_4_FIGHT_L5")!);
        int crasher = Items.GetItemByName("MERC_4_L4")!.itemIdOrg;
        using QuickFight fight = new(Items, hood, new Dictionary<int, int> { [crasher] = 1 });
        var unit = fight.Drop(crasher, 24, 1)!;
        fight.Play(1.5);
        // `wallHelper` is set for fence pieces only, so this accepts any piece as the target.
        // Having no target at all also fails, because `?.` then returns null.
        Assert.NotNull(unit.aiHelper.GetDestroyTarget()?.wallHelper);
    }

    [Fact]
    public void Wall_breakers_retreat_after_throwing_their_bomb()
    {
        Fence(gap: false);
        Begin(("MERC_4_L1", 1), ("MERC_1_L1", 1));
        var breaker = Drop("MERC_4_L1", 24, 0, 1);
        // `nearest` is the shortest distance to the fence so far, and `back` is how far the unit
        // has moved away from it again.
        float nearest = float.MaxValue, back = 0;
        while (!Fight.Everybody.Any(static item => item is { wallHelper: not null, isDestroyed: true }) && !Fight.Attack.IsOver)
        {
            Fight.Play(0.1);
            float away = Vector3.Distance(breaker.Node.Position, new(8, 0, 0));
            nearest = MathF.Min(nearest, away);
            // Counts the retreat only after the unit has come close. For the distances 2.0, 1.8
            // and 3.6, `nearest` ends at 1.8 and `back` at 1.8, which is within the expected
            // range.
            if (nearest < 2.5f) back = MathF.Max(back, away - nearest);
        }
        // Fails if the fence falls too early for a unit that has to walk there first, or if the
        // loop has ended only because the whole fight took too long.
        Assert.InRange(Fight.Seconds, 5, 60);
        Assert.InRange(back, 1.5f, 5);
    }

    [Theory]
    [InlineData("TURRET_1_L1", "MOB_1_L1", true)]
    [InlineData("TURRET_1_L1", null, false)] // without an operator
    [InlineData("TURRET_2_L1", "MOB_1_L1", true)]
    [InlineData("TURRET_3_L1", null, true)]
    [InlineData("TURRET_4_L6", null, true)]
    [InlineData("TURRET_5_L1", null, true)]
    [InlineData("TURRET_6_L1", null, true)]
    [InlineData("TOWER_1_L1", null, true)]
    public void Guns_fire_only_if_their_required_operator_is_present(string gun, string? gunner, bool fires)
    {
        AddItem("gun", gun, 6, 0, crew: gunner is null ? [] : [(gunner, 1)]);
        Begin(("MERC_7_L1", 1), ("MERC_11_L1", 1)); // one with a short range, one with a long range
        int shots = 0;
        // Adds 1 only for hits that come from the gun, as the raiders' own hits raise the same
        // event.
        Fight.Attack.ItemHit += (_, hit) => shots += hit.Source == Fight["gun"] ? 1 : 0;
        Drop("MERC_7_L1", 20, 0, 1);
        Drop("MERC_11_L1", 20, 0, 1);
        Fight.Play(25);
        // One hit is not enough to count as firing: a working gun must hit at least twice within
        // 25 seconds, and a gun without its operator at most once.
        Assert.Equal(fires, shots > 1);
    }

    [Fact]
    public void A_mortar_fires_again_at_a_target_that_leaves_its_minimum_range()
    {
        AddItem("gun", "TURRET_4_L6", 8, 0);
        AddItem("far", "TACO_SHOP_L1", 8, -9);
        Begin(("BOSS_1_L1", 1));
        var boss = Drop("BOSS_1_L1", 22, 1, 1);
        // Keeps the boss alive for the whole test, so that the gun cannot fall silent for lack of
        // a target.
        boss.aiHelper.SetHpMaxOverride(1_000_000);
        while (boss.aiHelper.GetDestroyTarget() != Fight["gun"]) Fight.Play(0.5);
        Fight.Play(3);
        // Starts counting only now, when the boss stands at the gun. Hits from the time of its
        // approach would otherwise let the test pass.
        int shots = 0;
        Fight.Attack.ItemHit += (_, hit) => shots += hit.Source == Fight["gun"] ? 1 : 0;
        boss.aiHelper.ReTargetToNextOpponent(Fight["far"], new(9, 0, -8));
        Fight.Play(12);
        // The gun must also still stand, since the boss has attacked it. This shows that the shots
        // come from a gun that survived the attack.
        Assert.Equal((false, true), (Fight["gun"]!.isDestroyed, shots > 0));
    }

    [Theory]
    [InlineData("TURRET_3_L1", "MERC_9_L1", false)] // only affects the ground
    [InlineData("TURRET_4_L6", "MERC_9_L1", false)]
    [InlineData("TURRET_4_L6", "MERC_10_L1", false)]
    [InlineData("TURRET_4_L6", "MERC_1_L1", true)]
    [InlineData("TURRET_5_L1", "MERC_9_L1", true)]
    [InlineData("TURRET_6_L1", "MERC_10_L1", true)]
    public void Ground_weapons_neither_target_nor_hurt_flying_units(string gun, string unit, bool hurts)
    {
        AddItem("gun", gun, 6, 0);
        Begin((unit, 1));
        bool isAimedAt = false;
        float hurt = 0;
        Fight.Attack.ItemHit += (_, hit) => hurt += hit.Source == Fight["gun"] ? hit.Damage : 0;
        var raider = Drop(unit, 20, 0, 1);
        // Samples the target every 0.1 seconds for ten seconds. `|=` keeps the result, so aiming
        // at the raider for one sample is enough.
        for (int i = 0; i < 100; i++)
        {
            Fight.Play(0.1);
            isAimedAt |= Fight["gun"]!.aiHelper.GetDestroyTarget() == raider;
        }
        // Both values have to match: a gun that may not hurt the unit must not aim at it either,
        // as it would waste its time on a target that it cannot harm.
        Assert.Equal((hurts, hurts), (isAimedAt, hurt > 0));
    }

    [Fact]
    public void An_electric_fence_damages_its_attackers()
    {
        Fence(gap: false, "WALL_2_L1");
        Begin(("MERC_7_L1", 3));
        float hurt = 0;
        // Counts only damage whose source is a fence piece, so the units' own hits on the fence do
        // not add to the sum.
        Fight.Attack.ItemHit += (_, hit) => hurt += hit.Source.wallHelper is null ? 0 : hit.Damage;
        Drop("MERC_7_L1", 20, 0, 3);
        Fight.Play(30);
        Assert.InRange(hurt, 100, 10_000);
    }

    /// <summary>The ground position behind the tapped roof belongs to the other building.</summary>
    [Fact]
    public void A_tap_on_a_roof_sends_the_boss_to_that_building()
    {
        AddItem("front", "TACO_SHOP_L1", 10, 0);
        AddItem("behind", "TACO_SHOP_L1", 6, -4);
        Begin(("BOSS_2_L1", 1));
        var boss = Drop("BOSS_2_L1", 22, 1, 1);
        Fight.Play(1);
        // The two arguments disagree on purpose: the target is one building, and the ground point
        // is the centre of the other. The target has to win.
        boss.aiHelper.ReTargetToNextOpponent(Fight["front"], Fight["behind"]!.GetTransformCenterPoint());
        Fight.Play(0.1);
        Assert.Same(Fight["front"], boss.aiHelper.Order?.Target);
    }

    [Fact]
    public void A_tap_on_a_fence_sends_the_boss_to_the_fence_and_not_to_a_building_beside_it()
    {
        Fence(gap: false);
        AddItem("behind", "TACO_SHOP_L1", 5, 0);
        Begin(("BOSS_2_L1", 1));
        var boss = Drop("BOSS_2_L1", 22, 1, 1);
        Fight.Play(1);
        // The name follows the pattern that `Fence` uses, `fence{x},{z}`, so this is the piece at
        // (8, 1), close to the shop inside the fence.
        var fence = Fight["fence8,1"]!;
        boss.aiHelper.ReTargetToNextOpponent(fence, fence.GetTransformCenterPoint());
        while (boss.aiHelper.GetDestroyTarget() is null) Fight.Play(0.1);
        // Checks the target that the boss really attacks after its walk, and not just the order
        // that it was given.
        Assert.Same(fence, boss.aiHelper.GetDestroyTarget());
    }

    [Fact]
    public void A_boss_goes_where_the_player_taps()
    {
        AddItem("near", "TACO_SHOP_L1", 10, 0);
        AddItem("far", "TACO_SHOP_L1", 10, -18);
        Begin(("BOSS_2_L1", 1));
        var boss = Drop("BOSS_2_L1", 22, 1, 1);
        Fight.Play(4);
        Assert.Same(Fight["near"], boss.aiHelper.GetDestroyTarget());
        // Names no target, only a point one cell away from the second shop. The boss has to work
        // out from the point which building is meant.
        boss.aiHelper.ReTargetToNextOpponent(null, new(11, 0, -17));
        Fight.Play(9);
        Assert.Same(Fight["far"], boss.aiHelper.GetDestroyTarget());
        boss.aiHelper.ReTargetToNextOpponent(null, new(20, 0, 18)); // an empty place
        // Keeps the shortest distance over 20 seconds instead of checking the place at the end,
        // because the boss may leave for another target after it has arrived.
        float nearest = float.MaxValue;
        for (int i = 0; i < 200; i++)
        {
            Fight.Play(0.1);
            nearest = MathF.Min(nearest, Vector3.Distance(boss.Node.Position, new(20, 0, 18)));
        }
        Assert.InRange(nearest, 0, 1.5f);
    }

    /// <summary>The order arrives when the boss is about to choose the next target automatically.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    public void A_boss_follows_an_order_given_just_after_its_target_falls(double later)
    {
        AddItem("near", "TACO_SHOP_L1", 10, 0);
        Begin(("BOSS_2_L1", 1));
        var boss = Drop("BOSS_2_L1", 22, 1, 1);
        while (boss.aiHelper.GetDestroyTarget() is null) Fight.Play(0.05);
        // Makes the shop fall at a known moment, so the order below arrives exactly `later`
        // seconds after the boss has lost its target.
        Fight["near"]!.aiHelper.OnHealthReachZero();
        while (boss.aiHelper.GetDestroyTarget() is not null) Fight.Play(0.05);
        Fight.Play(later);
        boss.aiHelper.ReTargetToNextOpponent(null, new(20, 0, 18));
        while (boss.walkHelper!.IsRunning || boss.GetPosition().Z < 2) Fight.Play(0.05);
        // The loop above also waits for z to reach 2. The boss lands at z = 1 and may not have set
        // off yet, so `IsRunning` alone could end the wait too early.
        Assert.Equal(new(20, 0, 18), boss.GetPosition());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // while the boss is reloading
    public void A_boss_continues_to_its_ordered_target_after_breaking_a_fence(bool isAtFence)
    {
        Fence(gap: false);
        // This shop lies just behind the fence and is the tempting choice once a piece has fallen.
        // The ordered shop at (-3, 4) is further away.
        AddItem("near", "TACO_SHOP_L1", 4, 0);
        AddItem("shop", "TACO_SHOP_L1", -3, 4);
        Begin(("BOSS_1_L1", 1));
        var boss = Drop("BOSS_1_L1", 22, 1, 1);
        boss.aiHelper.SetHpMaxOverride(1_000_000);
        // The order is given either now, while the boss is still on its way, or below, when it is
        // already attacking the fence.
        if (!isAtFence) Send();
        while (boss.aiHelper.GetDestroyTarget()?.wallHelper is null) Fight.Play(0.05);
        Fight.Play(0.4);
        if (isAtFence) Send();
        Fight.Play(0.1);
        // Breaks the piece directly, so that the moment does not depend on how much damage the
        // boss does.
        boss.aiHelper.GetDestroyTarget()!.aiHelper.OnHealthReachZero();
        while (boss.aiHelper.GetDestroyTarget() is null or { wallHelper: not null }) Fight.Play(0.05);
        // The loop above has skipped fence pieces and moments without a target, so this is the
        // first building that the boss attacks after the breach.
        Assert.Same(Fight["shop"], boss.aiHelper.GetDestroyTarget());

        void Send() => boss.aiHelper.ReTargetToNextOpponent(Fight["shop"], Fight["shop"]!.GetTransformCenterPoint());
    }

    [Fact]
    public void The_route_of_a_boss_through_a_fence_is_marked_until_the_boss_falls()
    {
        Fence(gap: false);
        AddItem("shop", "TACO_SHOP_L1", -3, 4);
        Begin(("BOSS_1_L1", 1));
        var boss = Drop("BOSS_1_L1", 22, 1, 1);
        Fight.Play(3); // until the restricted area is no longer marked
        boss.aiHelper.ReTargetToNextOpponent(Fight["shop"], Fight["shop"]!.GetTransformCenterPoint());
        Fight.Play(0.5);
        var fence = boss.aiHelper.GetEngageTarget()!;
        // The boss is engaged with a fence piece while its order still names the shop, and the
        // cell of that piece is marked as part of the way.
        Assert.Equal((true, Fight["shop"], true), (fence.wallHelper is not null, boss.aiHelper.Order?.Target, IsWayDrawn()));
        boss.aiHelper.OnHealthReachZero();
        // No time is played after the fall, so the marks have to be removed within the call itself
        // and not in a later frame.
        Assert.False(IsWayDrawn());

        bool IsWayDrawn() => IsMarked(fence.GetPosition());
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(1)] // while the boss is reloading
    public void The_route_of_a_boss_who_leaves_a_target_is_marked(double later)
    {
        AddItem("near", "TACO_SHOP_L1", 10, 0);
        AddItem("far", "TACO_SHOP_L1", 10, -18);
        Begin(("BOSS_2_L1", 1));
        var boss = Drop("BOSS_2_L1", 22, 1, 1);
        while (boss.aiHelper.GetDestroyTarget() is null) Fight.Play(0.05);
        Fight.Play(later);
        boss.aiHelper.ReTargetToNextOpponent(Fight["far"], Fight["far"]!.GetTransformCenterPoint());
        while (boss.state != SceneItemState.Walk) Fight.Play(0.05);
        Fight.Play(0.1);
        // Checks each point of the way except the first, and rounds it to its cell because
        // `IsMarked` expects the corner of a cell.
        Assert.All(boss.walkHelper!.GetWalkNodes().Skip(1), static node => Assert.True(IsMarked(Util.RoundVector3(node))));
    }

    [Fact]
    public void A_boss_with_an_order_ignores_guns_but_fights_guards()
    {
        AddItem("gun", "TOWER_1_L1", 9, 0);
        AddItem("shop", "TACO_SHOP_L1", 9, -6, crew: [("MOB_2_L1", 2)]);
        Begin(("BOSS_1_L1", 1));
        var boss = Drop("BOSS_1_L1", 22, 3, 1);
        boss.aiHelper.SetHpMaxOverride(1_000_000);
        while (boss.aiHelper.GetDestroyTarget() != Fight["gun"]) Fight.Play(0.05);
        // Lets the boss attack the gun for two seconds first, so that the order has to pull it
        // away from a target that it has already chosen.
        Fight.Play(2);
        boss.aiHelper.ReTargetToNextOpponent(Fight["shop"], Fight["shop"]!.GetTransformCenterPoint());
        while (boss.aiHelper.GetDestroyTarget() == Fight["gun"]) Fight.Play(0.05);
        // Collects the targets from the moment the boss has left the gun until the shop falls. If
        // it ever turned back, the gun would be added too.
        HashSet<SceneItemBaseCtrl> struck = [];
        while (!Fight["shop"]!.isDestroyed)
        {
            Fight.Play(0.05);
            if (boss.aiHelper.GetDestroyTarget() is { } target) struck.Add(target);
        }
        // Compares exact sets: the shop and both guards must have been attacked, and nothing else,
        // above all not the gun.
        Assert.Equal([Fight["shop"]!, .. Fight["shop"]!.assignmentHelper!.GetAllUnitsList()], struck);
    }

    [Fact]
    public void An_order_in_the_last_moment_of_a_fight_is_ignored()
    {
        AddItem("shop", "TACO_SHOP_L1", 9, -6);
        Begin(("BOSS_1_L1", 1));
        var (boss, combat) = (Drop("BOSS_1_L1", 22, 3, 1), SceneController.instance!.combatHelper);
        // Schedules the end of the fight but does not run it yet. The order below is thus given
        // while the fight is still going on, and both meet in the next step.
        combat.After(0, combat.Decide);
        boss.aiHelper.ReTargetToNextOpponent(null, new(22, 0, -9));
        Fight.Play(0.05);
        Assert.Equal((SceneItemState.Idle, null), (boss.state, boss.aiHelper.Order));
    }

    [Fact]
    public void An_electric_shock_briefly_freezes_guards()
    {
        AddItem("shop", "TACO_SHOP_L1", 10, 0, crew: [("MOB_2_L1", 1)]);
        Begin(("MERC_11_L1", 1), ("MERC_7_L1", 1));
        var guard = Fight["shop"]!.assignmentHelper!.GetAllUnitsList()[0];
        // The guard has to outlive the shock, or it could never be seen moving again.
        guard.aiHelper.SetHpMaxOverride(50_000);
        Drop("MERC_11_L1", 18, 1, 1);
        bool wasHeld = false, wasFree = false;
        for (int i = 0; i < 200; i++)
        {
            Fight.Play(0.05);
            // Turns true only if the guard is free after it has been frozen in an earlier sample,
            // so a guard that is never frozen does not pass.
            wasFree |= wasHeld && !guard.isFreezed;
            wasHeld |= guard.isFreezed;
        }
        Assert.Equal((true, true), (wasHeld, wasFree));
    }

    [Fact]
    public void A_unit_that_is_defeated_during_a_shock_falls_down()
    {
        AddItem("shop", "TACO_SHOP_L1", 10, 0, crew: [("MOB_2_L1", 1)]);
        Begin(("MERC_11_L1", 1));
        var guard = Fight["shop"]!.assignmentHelper!.GetAllUnitsList()[0];
        guard.aiHelper.SetHpMaxOverride(50_000);
        Drop("MERC_11_L1", 18, 1, 1);
        while (!guard.isFreezed) Fight.Play(0.05);
        // Falls while it is still frozen. The picture and the tint are checked without playing any
        // time, so the fall itself has to end the look of the shock.
        guard.aiHelper.OnHealthReachZero();
        var body = guard.renderHelper.Thing!;
        Assert.Contains("/death", body.Look!.Name, StringComparison.Ordinal);
        Assert.Equal(Color.White, body.Tint);
    }

    [Theory]
    [InlineData("MERC_1_L1")]
    [InlineData("BOSS_1_L1")]
    public void Defeated_units_fade_out_and_are_visible_again_when_they_are_revived(string unit)
    {
        Begin((unit, 1));
        var fallen = Drop(unit, 24, 0, 1);
        var body = fallen.renderHelper.Thing!;
        fallen.aiHelper.OnHealthReachZero();
        Wait(1.5f);
        // The body stays fully visible for 1.5 seconds, is half faded at about 1.8 and is gone at
        // about 2.1 seconds.
        Assert.Equal((true, 1), (body.ActiveInTree, body.Tint.A));
        Wait(0.3f);
        Assert.InRange(body.Tint.A, 0.1f, 0.9f);
        Wait(0.3f);
        Assert.False(body.ActiveInTree);
        // Reviving has to undo both effects of the fade: the body must be active again and its
        // alpha must be back at 1.
        fallen.RestoreDestroyed();
        Wait(0.3f);
        Assert.Equal((true, 1), (body.ActiveInTree, body.Tint.A));

        void Wait(float seconds)
        {
            // Steps the app itself and not the fight. The limit is 0.01 and not 0 because repeated
            // subtraction leaves a small remainder, which could add an extra step: 0.3 seconds
            // should be six steps.
            for (; seconds > 0.01f; seconds -= 0.05f) fallen.App.Step(0.05f);
        }
    }

    [Theory]
    [InlineData("MINE_1_L1", "MERC_1_L1", true)]
    [InlineData("MINE_2_L1", "MERC_1_L1", true)]
    [InlineData("MINE_3_L1", "MERC_1_L1", true)]
    [InlineData("MINE_1_L1", "MERC_9_L1", false)] // flies over the traps
    public void Traps_are_triggered_by_walking_units_but_not_by_flying_ones(string trap, string unit, bool goesOff)
    {
        // Lays nine traps side by side from z = -4 to z = 4, so that units which walk from x = 20
        // to the mansion can hardly miss them.
        for (int i = -4; i < 5; i++) AddItem($"trap{i}", trap, 10, i);
        Begin((unit, 5));
        float hurt = 0;
        Fight.Attack.ItemHit += (_, hit) => hurt += hit.Source.mineHelper is null ? 0 : hit.Damage;
        Drop(unit, 20, 0, 5);
        Fight.Play(12);
        // Checks the damage and the used trap separately, because a trap could go off without
        // hurting anyone.
        Assert.Equal((goesOff, goesOff),
            (hurt > 0, Fight.Everybody.Any(static item => item is { mineHelper: not null, isDestroyed: true })));
    }

    [Fact]
    public void Electric_traps_show_sparks_and_then_smoke()
    {
        AddItem("trap", "MINE_2_L1", 10, 0);
        Begin(("MERC_7_L1", 1));
        User.instance.settings.UpdateLocalSettings("fxs", "1");
        var effects = SceneController.instance!.particlesHelper;
        // Sets off the trap directly with a unit beside it, so the times below count from a known
        // moment.
        Fight["trap"]!.mineHelper!.TriggerExplode(Drop("MERC_7_L1", 11, 1, 1));
        Fight.Play(3);
        // After three seconds the trap counts as destroyed, but it still sparks and shows neither
        // smoke nor its ruin. Those follow by 4.6 seconds, and the sparks have ended by 8.6.
        Assert.Equal((true, true, 0), (Fight["trap"]!.isDestroyed, effects.CountActive("STUNG") > 0, effects.CountActive("MUZZLE_SMOKE")));
        Assert.False(IsBurntOut());
        Fight.Play(1.6);
        Assert.Equal((true, 1), (IsBurntOut(), effects.CountActive("MUZZLE_SMOKE")));
        Fight.Play(4);
        Assert.Equal(0, effects.CountActive("STUNG"));

        bool IsBurntOut() => Fight["trap"]!.renderHelper.GetRenderPlane(0)!.Node.Look!.Name.EndsWith("/ruin", StringComparison.Ordinal);
    }

    [Fact]
    public void Nurses_heal_damaged_units()
    {
        AddItem("gun", "TURRET_3_L4", 5, 0);
        Begin(("MERC_7_L1", 2), ("MERC_3_L1", 4), ("MERC_5_L1", 3));
        float healed = 0;
        // Healing arrives as a hit with negative damage, so -40 adds 40. Hits between units of the
        // same kind are left out, which excludes nurses that heal each other or themselves.
        Fight.Attack.ItemHit += (patient, hit) => healed += hit.Damage < 0 && patient.ItemID != hit.Source.ItemID ? -hit.Damage : 0;
        Drop("MERC_7_L1", 20, 0, 2);
        // Gives the first units two seconds in front of the gun, so they are already damaged when
        // the nurses arrive.
        Fight.Play(2);
        Drop("MERC_3_L1", 22, 0, 4); // out of the gun's range, and nearer to the nurses
        Drop("MERC_5_L1", 24, 0, 3);
        Fight.Play(20);
        Assert.InRange(healed, 500, 20_000);
    }

    [Fact]
    public void Nurses_only_throw_plasters_at_damaged_units()
    {
        Begin(("MERC_7_L1", 1), ("MERC_5_L1", 1));
        EnableEffects();
        var patient = Drop("MERC_7_L1", 24, 0, 1);
        var nurse = Drop("MERC_5_L1", 25, 0, 1);
        // Watches three seconds in which nobody is hurt. The nurse may follow the other unit, as
        // the check after the loop shows, but must not throw anything.
        for (int i = 0; i < 60; i++)
        {
            Fight.Play(0.05);
            Assert.Equal(0, SceneController.instance!.particlesHelper.CountActive("SHOT_PLASTER"));
        }
        Assert.Equal(patient, nurse.aiHelper.GetEngageTarget());
        // Sets the damage directly, so the only thing that changes is that the patient now needs
        // help.
        patient.stats!.damage = 500;
        WaitForEffect("SHOT_PLASTER");
    }

    [Fact]
    public void Guards_come_out_one_by_one_and_fight_on_after_their_building_falls()
    {
        AddItem("shop", "TACO_SHOP_L1", 10, 0, crew: [("MOB_1_L1", 3)]);
        Begin(("MERC_7_L1", 12));
        var guards = Fight["shop"]!.assignmentHelper!.GetAllUnitsList().ToArray();
        Assert.Equal(3, guards.Length);
        // A set of times: two guards that come out in the same step of 0.05 seconds would share
        // one entry, and the count would stay below 3.
        HashSet<double> moments = [];
        HashSet<SceneItemBaseCtrl> came = [];
        Drop("MERC_7_L1", 20, 1, 12);
        while (came.Count < 3 && !Fight.Attack.IsOver)
        {
            Fight.Play(0.05);
            // `came.Add` returns false for a guard that is already known, so only the first moment
            // of each guard is recorded.
            foreach (var guard in guards) if (guard.aiHelper.GetEngageTarget() is not null && came.Add(guard)) moments.Add(Fight.Seconds);
        }
        Assert.Equal(3, moments.Count);

        Fight["shop"]!.aiHelper.OnHealthReachZero();
        // The two flags have to be opposites: a living guard is solid, and a fallen one is not.
        Assert.All(guards, static guard => Assert.NotEqual(guard.isDestroyed, guard.aiHelper.IsSolid)); // the guards now react to attackers
        // Throws if no guard has survived, since the rest of the test needs one that can fight on.
        var left = guards.First(static guard => !guard.isDestroyed);
        int blows = 0;
        Fight.Attack.ItemHit += (_, hit) => blows += hit.Source == left ? 1 : 0;
        Fight.Play(4);
        Assert.True(blows > 0);
    }

    [Fact]
    public void A_guard_attacks_one_opponent_after_the_other_outside_the_range_of_its_building()
    {
        AddItem("shop", "TACO_SHOP_L1", 2, 0, crew: [("MOB_3_L1", 1)]);
        AddItem("bait", "TC_L1", 14, 0);
        Begin(("MERC_1_L1", 3));
        // Widens the range to 30, so the guard may attack the raiders near the bait, 12 cells away
        // from its own shop.
        Fight["shop"]!.assignmentHelper!.GetAllUnitsList()[0].aiHelper.Range.SetRange(30);
        Drop("MERC_1_L1", 24, 0, 3);
        while (Fight.Attack.GetDroppedUnits().Any(static goon => !goon.isDestroyed) && !Fight.Attack.IsOver) Fight.Play(1);
        // The bait only survives if the guard defeats all three raiders in time, and so does not
        // stop after the first.
        Assert.False(Fight["bait"]!.isDestroyed);
    }

    [Fact]
    public void Guards_on_a_tower_keep_their_positions_during_a_fight()
    {
        AddItem("tower", "TOWER_1_L3", 10, 0, crew: [("MOB_3_L1", 2)]);
        Begin(("MERC_1_L1", 2));
        var guards = Fight["tower"]!.assignmentHelper!.GetAllUnitsList();
        // Copies the positions as values before anything happens, so later movement of the guards
        // cannot change what they are compared with.
        Vector3[] places = [.. guards.Select(static guard => guard.Node.Position)];
        Fight["tower"]!.SetSelected(true); // before the fight, the player can look at each building
        Assert.Equal(places, guards.Select(static guard => guard.Node.Position));
        Fight["tower"]!.SetSelected(false);
        // Repeats the fight with a second raider, because a guard could also lose its place when
        // it returns to rest between two opponents.
        for (int i = 0; i < 2; i++)
        {
            var goon = Drop("MERC_1_L1", 22, 1, 1);
            while (!goon.isDestroyed) Fight.Play(0.5);
            Fight.Play(3);
            Assert.Equal(places, guards.Select(static guard => guard.Node.Position));
        }
    }

    [Fact]
    public void Guards_come_down_with_a_destroyed_tower_and_fight_on()
    {
        AddItem("tower", "TOWER_1_L3", 10, 0, crew: [("MOB_3_L1", 2)]);
        Begin(("MERC_1_L1", 1));
        var guards = Fight["tower"]!.assignmentHelper!.GetAllUnitsList().ToArray();
        var goon = Drop("MERC_1_L1", 24, 1, 1);
        float top = LiftOf(guards[0]);
        Fight["tower"]!.aiHelper.OnHealthReachZero();
        Fight.Play(0.5);
        // Half a second after the fall, the guards must be between the platform and the ground.
        // This shows that they sink and do not jump down in one frame.
        Assert.All(guards, guard => Assert.InRange(LiftOf(guard), 0.1f, top - 0.1f));
        while (!goon.isDestroyed && !Fight.Attack.IsOver) Fight.Play(1);
        // At the end both guards stand exactly on the ground, and the raider has been defeated by
        // them, as their tower is gone.
        Assert.Equal((true, 0, 0), (goon.isDestroyed, LiftOf(guards[0]), LiftOf(guards[1])));

        static float LiftOf(SceneItemBaseCtrl guard) => guard.renderHelper.Thing!.Lift;
    }

    /// <summary>All pictures of a scene share a limited space. Each additional one can make those of the buildings less sharp.</summary>
    [Fact]
    public void Shopkeepers_and_distant_idle_guns_do_not_load_pictures_for_attacks()
    {
        AddItem("shop", "TACO_SHOP_L1", 10, -12);
        AddItem("gun", "TURRET_3_L1", 6, 0);
        Begin(("MERC_1_L1", 1));
        CameraController.instance!.SetCameraZoomFactor(12);
        Fight.Play(25);
        string[] looks = [.. App.Current.Scene.Looks.Select(static look => look.Name)];
        // Confirms that the worker's pictures are listed under this name. Without it, the next
        // check would also pass if the names had changed or nothing had been loaded.
        Assert.Contains("worker-taco/walk/fight", looks);
        Assert.DoesNotContain(looks, static look => look.StartsWith("worker-taco/attack", StringComparison.Ordinal)
            || look.EndsWith("/aim", StringComparison.Ordinal));
    }

    [Fact]
    public void Shopkeepers_flee_into_the_mansion_and_are_not_attacked()
    {
        AddItem("shop", "TACO_SHOP_L1", 10, -12);
        Begin(("MERC_1_L1", 3));
        // The fight creates this item together with the shop: `AddItem` was called for `shop`
        // only, and the keeper has the same name with `_linked` added.
        var keeper = Fight["shop_linked"]!;
        Fight.Play(5);
        Assert.InRange(Vector3.Distance(keeper.Node.Position, Fight["shop"]!.GetTransformCenterPoint()), 0, 4);
        bool isMinded = false;
        // Collects the different numbers of cries seen at once. It starts with 0, so the expected
        // result [0, 1] does not depend on a sample without a cry.
        HashSet<int> cries = [0];
        Drop("MERC_1_L1", 16, -10, 3);
        for (int i = 0; i < 15 && Fight["shop_linked"] is not null; i++)
        {
            Fight.Play(1);
            foreach (var goon in Fight.Attack.GetDroppedUnits())
                isMinded |= goon.aiHelper.GetEngageTarget() == keeper || goon.aiHelper.GetDestroyTarget() == keeper;
            cries.Add(Main.instance!.App.Screen.All<StreetTalkCtrl>().Count(static cry => cry.Words.Text.Contains("red")));
        }
        // Null means that the keeper is no longer part of the fight, so it has reached safety. No
        // raider may have chosen it as a target on its way.
        Assert.Equal((null, false), (Fight["shop_linked"], isMinded));
        Assert.Equal([0, 1], cries.Order()); // a new cry replaces the last one
    }

    [Theory]
    [InlineData("PUB_L1", true)]
    [InlineData("WALL_1", false)]
    public void The_camera_shakes_when_a_building_falls_but_not_for_a_fence(string thing, bool shakes)
    {
        AddItem("thing", thing, 10, -12);
        Begin(("MERC_1_L1", 1));
        Fight.Play(1);
        Fight["thing"]!.aiHelper.OnHealthReachZero();
        Fight.Play(0.05);
        // Looks right after the fall for the shake and one second later for its end, so a shake
        // that never stops fails as well.
        Assert.Equal(shakes, IsShaken());
        Fight.Play(1);
        Assert.False(IsShaken());

        static bool IsShaken()
        {
            var camera = CameraController.instance!;
            Vector3 middle = new(camera.Middle.X, 0, camera.Middle.Y);
            // Compares the camera with its place at rest, 70 units from the middle of the view
            // towards the eye. `Middle` is two-dimensional, so its Y is the z of the scene.
            return Vector3.Distance(camera.SceneCamera.WorldPosition, middle + Iso.ToEye * 70) > 0.001f;
        }
    }

    [Fact]
    public void A_parked_car_is_destroyed_together_with_its_camp()
    {
        AddItem("camp", "MERC_CAMP_L1", 10, -12);
        Begin(("MERC_1_L1", 1));
        var car = Fight["camp_linked"]!;
        Fight.Play(1);
        Assert.False(car.isDestroyed);
        Fight["camp"]!.aiHelper.OnHealthReachZero();
        // No time is played between the two lines, so the car has to fall in the same call as its
        // camp.
        Assert.True(car.isDestroyed);
    }

    /// <summary>Each time a building falls, units that block the way of others step aside.</summary>
    [Fact]
    public void A_unit_near_a_parked_car_fights_on_after_another_building_falls()
    {
        AddItem("camp", "MERC_CAMP_L1", 10, -12);
        AddItem("other", "TACO_SHOP_L1", -12, 8);
        Begin(("MERC_1_L1", 1));
        var car = Fight["camp_linked"]!.GetPosition();
        // Lands the unit on the cell of the car itself, where it is most likely to be affected
        // when units are told to step aside.
        var goon = Drop("MERC_1_L1", (int)car.X, (int)car.Z, 1);
        while (goon.aiHelper.GetDestroyTarget() is null) Fight.Play(0.1);
        Fight["other"]!.aiHelper.OnHealthReachZero();
        Fight.PlayToEnd();
        Assert.True(Fight["camp"]!.isDestroyed);
    }

    [Fact]
    public void Hits_show_chips_on_buildings_and_splinters_on_fences()
    {
        Fence(gap: false);
        AddItem("shop", "TACO_SHOP_L1", 12, 8);
        Begin(("MERC_1_L1", 1));
        Drop("MERC_1_L1", 20, 8, 1);
        WaitForEffect("CHIPS");
        // Removes the shop, so the unit turns to the fence that now separates it from the mansion.
        // Only hits on the fence produce splinters.
        Fight["shop"]!.aiHelper.OnHealthReachZero();
        WaitForEffect("SPLINTERS");
    }

    [Theory]
    [InlineData("TC_L1", 4)]
    [InlineData("TACO_SHOP_L1", 1)]
    public void The_electric_hit_effect_covers_all_of_a_large_building(string house, int places)
    {
        AddItem("target", house, 10, 8);
        Begin(("MERC_8_L1", 1));
        Drop("MERC_8_L1", 20, 8, 1);
        WaitForEffect("HIT_BEAM");
        // `WaitForEffect` returns at the first step in which an effect is active, so the four
        // effects on the mansion must start together and not one after another.
        Assert.Equal(places, SceneController.instance!.particlesHelper.CountActive("HIT_BEAM"));
    }

    [Fact]
    public void A_lightning_effect_follows_the_unit_that_it_has_hit()
    {
        AddItem("gun", "TURRET_5_L1", 10, 0);
        Begin(("MERC_6_L1", 1));
        var pitbull = Drop("MERC_6_L1", 24, 0, 1);
        WaitForEffect("SHOT_SPARK");
        var (bolt, before) = (EffectOf("SHOT_SPARK"), pitbull.renderHelper.SeenCenter);
        // `ShotPath.Whole` is the vector from the start of the shot to its end. It is stored
        // before time passes, to be compared with the path after the unit has moved.
        var end = bolt.ShotPath.Whole;
        Fight.Play(0.1);
        var way = pitbull.renderHelper.SeenCenter - before;
        // Makes sure that the unit has really moved. If it stood still, the next check would pass
        // even for a lightning that does not follow.
        Assert.True(way.Length() > 0.1f);
        Assert.InRange(Vector3.Distance(end + way, bolt.ShotPath.Whole), 0, 0.02f);
    }

    [Theory]
    [InlineData("TURRET_5_L1", "HIT_SPARK")]
    [InlineData("TURRET_6_L1", "HIT_FEATHERS")]
    public void Shots_at_flying_units_explode_in_the_air(string gun, string explosion)
    {
        AddItem("gun", gun, 10, 0);
        Begin(("MERC_10_L1", 1));
        var hawk = Drop("MERC_10_L1", 20, 0, 1);
        WaitForEffect(explosion);
        // The explosion must be between 0 and 1 above the height at which the unit flies. The next
        // line rules out that the unit was near the ground, where this would prove little.
        Assert.InRange(EffectOf(explosion).WorldPosition.Y - hawk.renderHelper.Thing!.Lift, 0, 1);
        Assert.True(hawk.renderHelper.Thing.Lift > 2);
    }

    [Fact]
    public void The_gull_launcher_fires_birds_that_look_ahead()
    {
        AddItem("gun", "TURRET_6_L1", 10, 0);
        Begin(("MERC_7_L1", 1));
        Drop("MERC_7_L1", 20, 0, 1);
        WaitForEffect("SHOT_GULL");
        var shot = EffectOf("SHOT_GULL");
        var gulls = (Particles)shot.Children[0];
        Assert.Equal(ParticleShape.Bird, gulls.Look.Shape);
        // The vector from the bird's position to its tail must equal the path of the shot, so the
        // bird lies along its flight. The last argument is a tolerance, not a number of digits.
        Assert.Equal(0, Vector3.Distance(shot.ShotPath.Whole, gulls[0].Tail - gulls[0].At), 0.01f);
    }

    [Fact]
    public void A_flying_machine_that_is_shot_down_explodes_in_the_air()
    {
        Begin(("MERC_9_L1", 2));
        EnableEffects();
        var hover = Drop("MERC_9_L1", 24, 0, 2);
        while (hover.renderHelper.Thing!.Lift < 2) Fight.Play(0.1);
        // `SeenCenter` lies on the ground, so the height of the flight is added to get the place
        // of the body in the air.
        var body = hover.renderHelper.SeenCenter + new Vector3(0, hover.renderHelper.Thing.Lift, 0);
        hover.aiHelper.OnHealthReachZero();
        Assert.InRange(Vector3.Distance(body, EffectOf("HIT_BLAST").WorldPosition), 0, 0.1f);
    }

    [Fact]
    public void Guns_point_at_the_place_where_their_target_is_drawn()
    {
        AddItem("gun", "TURRET_5_L1", 10, 0);
        Begin(("MERC_7_L1", 1));
        var ironclad = Drop("MERC_7_L1", 16, 0, 1);
        // Draws the unit 3 cells beside its logical position. At a distance of about 6 this turns
        // the direction by about 27 degrees, far more than the 12 allowed below.
        ironclad.renderHelper.SetOffsets(new(0, 0, 3), new(0, 0, 3));
        WaitForEffect("SHOT_SPARK");
        var (gun, aim) = (Fight["gun"]!, ironclad.renderHelper.SeenCenter - Fight["gun"]!.GetTransformCenterPoint());
        Assert.InRange(Headings.Of(new(aim.X, aim.Z)) - gun.renderHelper.Thing!.Heading, -12, 12);
    }

    [Fact]
    public void Shots_leave_the_weapon_that_a_unit_holds_at_its_side()
    {
        Begin(("MERC_1_L1", 1));
        var goon = Drop("MERC_1_L1", 20, 0, 1);
        WaitForEffect("MUZZLE_FLASH");
        var (muzzle, faced) = (EffectOf("MUZZLE_FLASH").WorldPosition - goon.renderHelper.SeenCenter, Headings.WayOf(goon.GetAngle()));
        // This cross product is the distance of the muzzle from the line of sight, and its sign
        // tells the side. For a unit that faces (1, 0), a muzzle at z = -0.4 gives 0.4.
        Assert.InRange(muzzle.X * faced.Y - muzzle.Z * faced.X, 0.2f, 0.6f);
    }

    [Theory]
    [InlineData("TURRET_4_L1", "SHOT_COCONUT", 0.6f, 2)]
    [InlineData("TURRET_5_L1", "SHOT_SPARK", 0, 2.4f)]
    [InlineData("TURRET_6_L1", "SHOT_GULL", 1, 1.7f)]
    [InlineData("TOWER_1_L1", "SHOT_PEBBLE", 0.85f, 3.8f)] // thrown from the platform
    public void Shots_leave_the_muzzle_of_each_kind_of_gun(string gun, string shot, float ahead, float height)
    {
        // Gives each gun an operator, so that the ones which need it fire as well.
        AddItem("gun", gun, 10, 0, ("MOB_1_L1", 1));
        Begin(("MERC_7_L1", 1));
        Drop("MERC_7_L1", 18, 0, 1);
        WaitForEffect(shot);
        var muzzle = EffectOf(shot).WorldPosition - Fight["gun"]!.renderHelper.SeenCenter;
        // Splits the offset from the centre of the gun into the distance along the ground and the
        // height. Only the length is compared, so the direction in which the gun points does not
        // matter.
        Assert.Equal(ahead, new Vector2(muzzle.X, muzzle.Z).Length(), 0.1f);
        Assert.Equal(height, muzzle.Y, 0.1f);
    }

    [Fact]
    public void The_flame_effect_ends_when_its_unit_falls()
    {
        Begin(("MERC_2_L1", 1), ("MERC_1_L1", 1));
        Drop("MERC_1_L1", 24, 0, 1);
        var firebird = Drop("MERC_2_L1", 10, 0, 1);
        WaitForEffect("SHOT_FLAME");
        // Keeps the node of this flame, so the check after the fall looks at the same effect and
        // not at a new one.
        var flame = EffectOf("SHOT_FLAME");
        firebird.aiHelper.OnHealthReachZero();
        Fight.Play(0.6);
        Assert.False(flame.IsPlaying);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(7, 1)]
    public void A_low_frame_rate_does_not_change_the_damage_in_a_fight(int mansion, int number)
    {
        // The fights run one after the other: `Select` is evaluated item by item, and the `using`
        // closes each fight before the next begins. They could not overlap, as both use the same
        // scene.
        long[] destroyed = [.. new[] { 1 / 10f, 1 / 60f }.Select(frame =>
        {
            var units = new Army(Items, Backstage.Read(TestConfigurations.Backstage), mansion).Prepared(number);
            using QuickFight fight = new(Items, Target.Hood(Items, mansion, number),
                units.ToDictionary(static unit => unit.Key.itemIdOrg, static unit => unit.Value), frame);
            foreach (var (unit, count) in units) fight.Drop(unit.itemIdOrg, 25, 0, count);
            fight.PlayToEnd();
            return fight.Info.hpDestroyed;
        })];
        Assert.Equal(destroyed[0], destroyed[1]);
    }

    /// <summary>A replay repeats the player's orders with their times, possibly on a computer with another frame rate.</summary>
    [Fact]
    public void The_same_orders_cause_the_same_hits_at_any_frame_rate()
    {
        // The seed makes the uneven frames the same in each run, so a failure can be repeated.
        Dice uneven = new(7);
        string[] slow = Play(static () => 1 / 25f);
        // Two short lists would match too easily, so the fight must produce enough hits for the
        // comparison to mean something.
        Assert.True(slow.Length > 300);
        Assert.Equal(slow, Play(static () => 1 / 60f));
        Assert.Equal(slow, Play(() => uneven.Between(0.004f, 0.045f)));

        string[] Play(Func<float> frame)
        {
            using QuickFight fight = new(Items, Target.Hood(Items, 6, 1), new Dictionary<int, int>
            {
                [Id("MERC_1_L1")] = 30, [Id("MERC_5_L1")] = 4, [Id("MERC_9_L1")] = 6, [Id("BOSS_2_L1")] = 1,
            });
            var combat = SceneController.instance!.combatHelper;
            List<string> hits = [];
            // Records the beat, both places and the damage of each hit, so any difference in time,
            // movement or strength makes the lists differ.
            fight.Attack.ItemHit += (hurt, hit) => hits.Add($"{combat.Beats}: {Tell(hit.Source)} hits {Tell(hurt)}, {hit.Damage}");
            SceneItemBaseCtrl? boss = null;
            // The orders are tied to beats and not to seconds or frames, as only beats are the
            // same at all frame rates. They have to be listed in rising order, because `On` can
            // only play forwards.
            On(3, () => fight.Drop(Id("MERC_1_L1"), 25, 0, 15));
            On(44, () => boss = fight.Drop(Id("BOSS_2_L1"), 25, 4));
            On(91, () => fight.Drop(Id("MERC_9_L1"), 0, 25, 6));
            On(150, () => boss!.aiHelper.ReTargetToNextOpponent(null, new(12, 0, -9)));
            On(203, () => fight.Drop(Id("MERC_1_L1"), 25, -7, 15));
            On(204, () => fight.Drop(Id("MERC_5_L1"), 25, -6, 4));
            On(333, () => boss!.aiHelper.ReTargetToNextOpponent(fight["tc"], fight["tc"]!.GetTransformCenterPoint()));
            On(800, () => fight.Attack.OnForceEndAttack("force"));
            // An order that does nothing: it lets the fight play on towards beat 840 if it is not
            // over yet, so that late hits would be recorded as well.
            On(840, static () => { });
            // `Dispose` does not know this local fight, so its failures are checked here.
            Assert.Empty(fight.Failures);
            return [.. hits];

            void On(long beat, Action order)
            {
                // Plays single frames until the beat is reached or the fight is over, and asks for
                // a new length each time. The order is carried out in both cases.
                while (combat.Beats < beat && !fight.Attack.IsOver)
                {
                    fight.Frame = frame();
                    fight.Play(fight.Frame);
                }
                order();
            }
        }

        static int Id(string unit) => Items.GetItemByName(unit)!.itemIdOrg;

        static string Tell(SceneItemBaseCtrl item) => $"{item.itemConf} at {item.Node.Position}";
    }

    [Fact]
    public void Hits_cause_no_damage_after_the_end_of_a_fight()
    {
        Begin(("MERC_3_L1", 1));
        var bazooka = Drop("MERC_3_L1", 24, 0, 1);
        Fight.Play(1);
        SceneController.instance!.combatHelper.Decide();
        // The values are evaluated from left to right, so the health is read after the hit. The
        // hit must report no damage, and the mansion must still be at full health.
        Assert.Equal((0f, 1f), (Fight["tc"]!.aiHelper.OnReceiveHit(bazooka, 1, 0, default), Fight["tc"]!.aiHelper.GetHealthPercentage()));
    }

    [Fact]
    public void A_boss_does_not_follow_an_order_after_the_end_of_a_fight()
    {
        Begin(("BOSS_2_L1", 1));
        var boss = Drop("BOSS_2_L1", 22, 1, 1);
        boss.aiHelper.ReTargetToNextOpponent(null, new(20, 0, 18));
        Fight.Play(1);
        var combat = SceneController.instance!.combatHelper;
        // Leaves the boss waiting in the queue at the moment the fight ends. The entry must not
        // send it off again during the second that follows.
        combat.AddToReTriggerQueue(boss, highPriority: true); // as after a fence on the way
        combat.Decide();
        for (int i = 0; i < 20; i++) App.Current.Step(0.05f);
        Assert.Equal(SceneItemState.Idle, boss.state);
    }

    [Fact]
    public void Time_runs_out_on_the_same_beat_at_any_frame_rate()
    {
        long[] ends = [.. new[] { 1 / 7f, 1 / 60f }.Select(frame =>
        {
            using QuickFight fight = new(Items, _hood,
                new Dictionary<int, int> { [Items.GetItemByName("MERC_1_L1")!.itemIdOrg] = 1 }, frame);
            // Gives the mansion so much health that the only unit cannot destroy it, and the fight
            // can only end by time. `timedOut` confirms this below.
            fight["tc"]!.aiHelper.SetHpMaxOverride(1e9f);
            fight.Drop(Items.GetItemByName("MERC_1_L1")!.itemIdOrg, 24, 0);
            fight.PlayToEnd();
            Assert.True(fight.Info.timedOut);
            // Has to be read before the `using` closes the fight and the next one starts to count
            // its own beats.
            return SceneController.instance!.combatHelper.Beats;
        })];
        Assert.Equal(ends[0], ends[1]);
    }

    /// <summary>A fight between two sides, without recording or loot.</summary>
    sealed class Brawl(List<SceneItemBaseCtrl> raiders, List<SceneItemBaseCtrl> others) : Battle
    {
        public int Fallen { get; private set; }
        public int Ends { get; private set; }

        /// <summary>
        /// Depends on one side only: the battle goes on even if all raiders have fallen. An empty
        /// list of others would count as decided at once.
        /// </summary>
        public override bool IsDecided => others.TrueForAll(HasFallen);
        public override bool IsRaider(SceneItemBaseCtrl fighter) => raiders.Contains(fighter);
        /// <summary>
        /// Ignores `withWalls`, as neither side distinguishes fences from its other items.
        /// </summary>
        public override IReadOnlyList<SceneItemBaseCtrl> OpponentsOf(SceneItemBaseCtrl fighter, bool withWalls) =>
            IsRaider(fighter) ? others : raiders;
        public override void OnFallen(SceneItemBaseCtrl fallen) => Fallen++;
        public override void OnDecided() => Ends++;
    }

    [Fact]
    public void Two_sides_can_fight_without_a_raid()
    {
        AddItem("shop", "TACO_SHOP_L1", 8, -12, crew: [("MOB_1_L1", 1)]);
        Begin(("MERC_1_L1", 1));
        List<SceneItemBaseCtrl> goons = [], houses = [Fight["tc"]!, Fight["shop"]!, .. Fight["shop"]!.assignmentHelper!.GetAllUnitsList()];
        // Closes the raid that `Begin` has started. It was only needed to set up the scene and its
        // buildings, which the brawl then uses.
        Fight.Attack.OnUnloadScene();
        Fight.Attack.ResetValues();
        var scene = SceneController.instance!;
        Brawl brawl = new(goons, houses);
        scene.combatHelper.Begin("brawl", brawl);
        // Both sides have to be told to fight: the houses here, and each raider right after it has
        // landed.
        foreach (var house in houses) house.aiHelper.SetSearchAndDestroy(true);
        for (int i = 0; i < 10; i++)
        {
            goons.Add(scene.combatHelper.Land(Items.GetItemByName("MERC_1_L1")!, new(20, 0, i), "somebody")!);
            goons[^1].aiHelper.SetSearchAndDestroy(true);
        }
        Fight.Play(90);
        Assert.Equal((true, true), (houses.TrueForAll(static house => house.isDestroyed), brawl.Fallen >= 2));
        // The end must be reported exactly once, and all raiders must have survived and stand idle
        // afterwards.
        Assert.Equal((1, true), (brawl.Ends, goons.TrueForAll(static goon => goon is { isDestroyed: false, state: SceneItemState.Idle })));
    }

    /// <summary>
    /// Writes the entry of one item into `_hood`, so it only has an effect before `Begin`. A second
    /// call with the same name replaces the first entry. An unknown item name makes the lookup
    /// return null, and the next access throws.
    /// </summary>
    void AddItem(string instance, string item, int x, int z, params (string Unit, int Count)[] crew)
    {
        var conf = Items.GetItemByName(item)!;
        var thing = _hood[instance] = new Json { ["i"] = conf.itemId, ["ml"] = conf.masteryLevel, ["x"] = x, ["z"] = z };
        if (crew.Length == 0) return;
        // Adds the crew to the entry that is already in the hood, with a number for each kind of
        // unit. A kind that is listed twice keeps only its last number.
        thing["as"] = Json.NewObject();
        foreach (var (unit, count) in crew) thing["as"]![$"{Items.GetItemByName(unit)!.itemIdOrg}"] = count;
    }

    /// <summary>Builds a fence around the mansion.</summary>
    /// <param name="gap">True to leave an opening.</param>
    void Fence(bool gap, string piece = "WALL_1")
    {
        const int Reach = 8;
        for (int at = -Reach; at <= Reach; at++)
        {
            // The four sides of a square from -8 to 8 share their corners, which the set and the
            // repeated names reduce to one piece each: 64 in all. With a gap, the pieces at (8,
            // -3) and (8, -2) are left out, so 62 remain.
            foreach (var (x, z) in new HashSet<(int, int)> { (Reach, at), (-Reach, at), (at, Reach), (at, -Reach) })
                if (!gap || x != Reach || at is < -3 or > -2) AddItem($"fence{x},{z}", piece, x, z);
        }
    }

    /// <summary>
    /// Call this once per test, after the last `AddItem`. A second call would replace `_fight`, and
    /// `Dispose` would close only the newer one. Listing the same unit twice throws, as the units
    /// are keys of a dictionary.
    /// </summary>
    void Begin(params (string Unit, int Count)[] army) =>
        _fight = new(Items, _hood, army.ToDictionary(static unit => Items.GetItemByName(unit.Unit)!.itemIdOrg, static unit => unit.Count));

    /// <summary>
    /// Returns a single unit even if `count` is larger. Tests that need all of them use
    /// `Fight.Attack.GetDroppedUnits()`.
    /// </summary>
    SceneItemBaseCtrl Drop(string unit, int x, int z, int count) => Fight.Drop(Items.GetItemByName(unit)!.itemIdOrg, x, z, count)!;

    /// <summary>Returns true if there is a mark on the ground of this cell.</summary>
    static bool IsMarked(Vector3 cell)
    {
        // Tests the middle of the cell and not its corner, which would touch the neighbouring
        // cells: for cell (8, 1) this is (8.5, 1.5).
        Vector2 middle = new(cell.X + 0.5f, cell.Z + 0.5f);
        foreach (var marks in App.Current.Scene.Marks) if (marks.All.Exists(mark => mark.Area.Contains(middle))) return true;
        return false;
    }

    /// <summary>
    /// `Single` throws if there is no such effect or more than one, so call this when exactly one
    /// can exist, for instance right after `WaitForEffect`.
    /// </summary>
    static Particles EffectOf(string name) =>
        App.Current.Root.All<ParticleItemBaseCtrl>().Single(effect => effect.particleName == name).Node;

    static void EnableEffects()
    {
        LocalStore.instance.SetLocalSetting("fxs", "1");
        User.instance.settings.LoadLocalSettings();
    }

    /// <summary>
    /// Plays in steps of 0.05 seconds until at least one effect of this name is active, and returns
    /// at once if there is one already.
    /// </summary>
    void WaitForEffect(string name)
    {
        EnableEffects();
        while (SceneController.instance!.particlesHelper.CountActive(name) == 0)
        {
            // Limits the wait by the clock of the fight and not by the time since this call. A
            // test that has already played 15 seconds has only about 5 left here.
            Assert.InRange(Fight.Seconds, 0, 20);
            Fight.Play(0.05);
        }
    }
}
