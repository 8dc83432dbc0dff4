/*
 * Plays raids in a simulated home and checks what the player sees on screen and what the fight
 * holds. Each test creates its own Home and disposes it at the end; most of the work then happens
 * through text scripts given to Do, or through direct calls to the attackHelper of the current
 * scene. The scene, the windows and the user are read from static instances, so a test has to play
 * until they exist before it uses them. Waiting is done for a fixed time where an animation or a
 * short moment matters, and with PlayUntil where a condition decides. Local functions read the
 * screen anew at each call, so that states before and after an action can be compared.
 */
using System.Numerics;

namespace Play.Tests;

public sealed class RaidTests
{
    /// <summary>Players hold the pointer down until all units of a kind have landed.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void Only_a_new_tap_explains_that_no_unit_of_the_selected_kind_is_left(bool isOnStreet)
    {
        // The raid has to be loaded before the place is chosen, because FindOuterStreet reads the
        // items of the current scene.
        using var home = AttackStrongest();
        // The tap goes one unit beyond the street in both directions: a street at X 24 and Z 3
        // gives "25 4". The other case uses a fixed point on open ground.
        string place = isOnStreet ? $"{FindOuterStreet().X + 1} {FindOuterStreet().Z + 1}" : "27 0";
        var attack = SceneController.instance!.attackHelper;
        home.Do($"wait 1; look 20 0; tap {place}; hold 0.35; wait 0.2");
        Assert.Equal(2, attack.GetDroppedUnitsCount(-1)); // one for the tap and one for the slow click
        home.Do("hold 2; wait 0.2");
        Assert.Equal(0, attack.GetUnitCount(attack.GetSelectedUnitConf()!.itemIdOrg, isClan: false));
        // The count of zero above proves that the pointer was held until the last unit was gone.
        // Without it, the missing message could simply mean that units were left.
        Assert.False(home.Shows("left! Select another unit."));
        home.Do($"tap {place}; wait 0.2");
        Assert.True(home.Shows("left! Select another unit."));
    }

    /// <summary>
    /// Imitates a long hold with direct calls: a boss lands first, then mercs are sent to the very
    /// same spot until none are left. Neither the clicks during the hold nor the release over a
    /// landed unit may change the selection.
    /// </summary>
    [Fact]
    public void Bosses_are_not_selected_while_other_units_land_beside_them()
    {
        using var home = AttackStrongest();
        var attack = SceneController.instance!.attackHelper;
        // Kept for two purposes: it is selected again after the boss has landed, and it must still
        // be the selection at the end.
        var merc = attack.GetSelectedUnitConf();
        // Takes the first boss among the player's own units. First throws if there is none, so the
        // test relies on the saved state that AttackStrongest loads.
        attack.SetSelectedUnitConf(attack.GetUnitCounts(isClan: false).Keys.Select(static id => Items.instance.GetItem(id)!)
            .First(static unit => unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss));
        Vector3 place = new(26, 0, 0);
        attack.OnClickGround(new(null, place));
        attack.SetSelectedUnitConf(merc);
        int count = attack.GetUnitCount(merc!.itemIdOrg, isClan: false);
        // Runs once more than there are mercs: with a count of 5, i goes from 0 to 5 and makes six
        // clicks. The last argument is null for the first click, which begins the hold, and the
        // same place for the others.
        for (int i = 0; i <= count; i++) attack.OnClickGround(new(null, place, isLongTap: true, i == 0 ? null : place));
        attack.OnItemTap(new(attack.GetDroppedUnits()[0], place, isLongTap: true)); // the release
        // With -1, units of all kinds are counted, so the 1 is the boss and the rest are the
        // mercs. The surplus click must not add anything.
        Assert.Equal(1 + count, attack.GetDroppedUnitsCount(-1));
        Assert.Equal(merc, attack.GetSelectedUnitConf());
    }

    [Fact]
    public void Boosts_do_not_cover_the_units_below_them()
    {
        using var home = AttackStrongest();
        var overlay = AttackModeOverlayWindowCtrl.instance!;
        overlay.ShowBoosts([("icon_attack_power", 5)], []);
        home.Play(1);
        // The two boxes have their own local coordinates, so both edges are converted to world
        // coordinates before they are compared. The lower edge of the boosts may touch the upper
        // edge of the unit list, but not lie below it.
        Box boosts = overlay.Boosts, units = overlay.ScrollViewRect;
        Assert.True(boosts.ToWorld(new(0, boosts.Area.Y, 0)).Y >= units.ToWorld(new(0, units.Area.Top, 0)).Y);
    }

    /// <summary>
    /// Common beginning of several tests. It returns only when the scene is visible, so callers can
    /// use the static instances of the scene and the overlay right away. The caller owns the
    /// returned Home and must dispose it.
    /// </summary>
    static Home AttackStrongest()
    {
        Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack strongest");
        home.PlayUntilSceneIsVisible();
        return home;
    }

    /// <summary>Returns the easternmost street of the current hood.</summary>
    static Vector3 FindOuterStreet() => SceneController.instance!.itemsHelper.GetSceneItems()
        .Where(static item => item.itemConf!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Road)
        .MaxBy(static item => item.GetPosition().X)!.GetPosition();

    [Fact]
    public void Opponents_without_a_profile_picture_are_shown_with_the_portrait_of_their_talent()
    {
        using var home = AttackStrongest();
        var overlay = AttackModeOverlayWindowCtrl.instance!;
        overlay.ShowFoe(Game.Rival.Of(User.instance)); // like most players, unlike residents
        // If the face has no sprite at all, the null-conditional access yields null, and the
        // comparison fails with a readable message instead of an exception.
        Assert.Equal("race_c", overlay.FoeFace.RawImage.Sprite?.Name);
    }

    [Fact]
    public void Units_sent_to_a_street_outside_the_red_line_land_beside_it()
    {
        using var home = AttackStrongest();
        var attack = SceneController.instance!.attackHelper;
        var street = FindOuterStreet();
        // Precondition of the test: if the outermost street allowed landings, the unit could land
        // on it directly and nothing would be shown about the evasion.
        Assert.True(attack.IsDropPositionRestricted(street));
        attack.OnClickGround(new() { point = street });
        var landed = Assert.Single(attack.GetDroppedUnits()).GetPosition();
        // The lower bound excludes a landing on the street itself, the upper bound one far away
        // from it. A street at X 24 and a unit at X 26 with the same Z have a distance of 2, which
        // passes.
        Assert.InRange(Vector3.Distance(street, landed), 1, 3);

        // The mansion is the opposite case: no place beside it is taken instead, and the click is
        // refused.
        var mansion = SceneController.instance.itemsHelper.GetSceneItem("tc")!.GetPosition();
        attack.OnClickGround(new() { point = mansion });
        // This one unit is the one that landed beside the street, so the click on the mansion has
        // added none.
        Assert.Single(attack.GetDroppedUnits());
        Assert.True(home.Shows("You Cannot Deploy Units On The Red Area!"));
    }

    [Fact]
    public void News_do_not_cover_the_ground_during_a_raid()
    {
        using var home = AttackStrongest();
        PushNotificationHandler.ShowSlideInPushMessage("Vera has sent you a crate", ignoreProfanityFilter: true);
        // Gives the message time to slide in. A check immediately after the call could pass
        // although the message appears a moment later.
        home.Play(2);
        Assert.False(home.Shows("Vera"));
    }

    /// <summary>
    /// Follows the whole way of a raid through the user interface: choose among rivals, ask for
    /// others, reopen the list, raid, give up, read the result and return home.
    /// </summary>
    [Fact]
    public void A_raid_starts_from_the_list_of_rivals_and_ends_at_home()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click ATTACK; wait 0.5");
        // The local function Names captures this variable, not the widget in it. When the list is
        // opened again and the variable is assigned anew, Names reads the new widget.
        var list = home.App.Screen.Down<AttackListWidgetMapViewCtrl>()!;
        home.PlayUntil(() => Names().Length == 5, "rivals");
        string[] first = Names();
        home.Do("click Again");
        // Waits until five names are shown and none of them was among the first five. This also
        // bridges the time in which the list is empty or still shows the old cards.
        home.PlayUntil(() => Names() is { Length: 5 } others && !others.Intersect(first).Any(), "others");
        string[] offered = Names();
        home.Do("key Escape; wait 0.5; click ATTACK; wait 0.5");
        list = home.App.Screen.Down<AttackListWidgetMapViewCtrl>()!;
        home.PlayUntil(() => Names().Length == 5, "the same ones again");
        // Arrays are compared element by element, so closing and reopening the list must keep the
        // rivals and also their order.
        Assert.Equal(offered, Names());

        home.Do("click RAID");
        // Both conditions are needed: the overlay shows that the raid is loaded, and the missing
        // transition window that nothing covers it any more.
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null
            && TransitionWindowCtrl.instance is null, "the hood to raid");
        // The cards show names as escaped markup and possibly in different case, so the name of
        // the hood's owner is escaped as well and compared without regard to case.
        Assert.Contains(Texts.EscapeMarkup(SceneController.instance!.sceneUser!.info.name), offered, StringComparer.OrdinalIgnoreCase);

        Assert.False(AttackModeOverlayWindowCtrl.instance!.Squads.Active); // the player has no squads yet
        // With a unit on the ground, End asks for confirmation, so the next script has to click
        // twice. Without a landed unit, the raid would end at the first click.
        Assert.NotNull(SceneController.instance.attackHelper.DropUnitToScene(new(26, 0, 2)));
        home.Do("wait 0.5; click End; wait 0.5; click Yes, End Attack");
        home.PlayUntil(() => home.App.Screen.Down<AttackResultWindowCtrl>() is not null, "the result");
        Assert.False(Single<ClickFilter>.It!.WouldIgnorePress(AttackResultWindowCtrl.instance!.BackButton!, default));
        // Raised while the result is open in order to check both halves of the rule: nothing
        // slides in over the result, and the message about the new level still appears after the
        // return home.
        User.instance.OnLevelUp.Raise(new() { ["l"] = 31 });
        home.Do("wait 3");
        Assert.Null(home.App.Screen.Down<SlideInPanelCtrl>()); // no messages appear over the result
        Assert.True(home.Shows($"You have {Texts.Number(User.instance.stats.cash)}"));
        home.Do("click HOME");
        home.PlayUntil(static () => SceneController.instance!.sceneMode == SceneModes.Play
            && TransitionWindowCtrl.instance is null, "home");
        // The message held back during the result must not be lost.
        home.PlayUntil(() => home.App.Screen.Down<SlideInPanelItemLevelUpCtrl>() is not null, "the new level");
        Assert.True(AttackResultWindowCtrl.instance is null && PlayModeOverlayWindowCtrl.instance is not null);

        // Returns an empty array once the list has been closed. The conditions in PlayUntil are
        // then just not met yet, and no cards are read from a widget that is gone.
        string[] Names() => list.IsGone ? [] : [.. list.Node.All<AttackListWidgetMapViewItemCtrl>().Select(static card => card.Name.Text)];
    }

    [Fact]
    public void The_lists_of_rivals_and_bosses_have_help_texts()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click ATTACK; wait 1; click Help; wait 1");
        Assert.True(home.Shows("Other hoods, other tills. Pick one, drop your mercs, keep what you can carry."));
        // Two presses of Escape are needed, one for the help and one for the list, before BOSSES
        // can be clicked.
        home.Do("key Escape; wait 1; key Escape; wait 1; click BOSSES; wait 1; click Help; wait 1");
        Assert.True(home.Shows("The big names of Vornhaven. Beat them round by round."));
    }

    /// <summary>
    /// The camps are full, so a newly trained merc finds no bed. Both windows that show the crew
    /// below the opponents have to count it as an addition once it is ready, and not while it is
    /// still being trained.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_crew_below_the_opponents_counts_new_units_without_a_bed(bool isTournament)
    {
        using Home home = new(start: "full"); // all camps are full
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var (scene, goon) = (SceneController.instance!, Catalogue.Items.instance.GetItemByName("MERC_1_L1")!.itemId);
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(
            scene.itemsHelper.GetSceneItem("pub01")!, scene.researchHelper.GetUnitConfCurrentMasteryLevel(goon)!, 1, null);
        if (isTournament) UIController.instance!.ShowTournamentWindow();
        else UIController.instance!.ShowAttackMapWindow("bosses");
        home.Play(1);
        // The unit is still in training here. This check shows that the plus sign found later
        // comes from the finished unit and was not there from the start.
        Assert.DoesNotContain(Counts(), static count => count.Contains('+'));
        home.PlayUntil(() => scene.unitsHelper.GetReadyStateUnitCounts().ContainsKey(goon), "the new unit");
        home.Play(1);
        // The angle brackets belong to the markup around the number, so the marked part must be
        // exactly +1; +10 or +12 would not match. Only one card may carry it, as only one unit was
        // trained.
        Assert.Single(Counts(), static count => count.Contains(">+1<", StringComparison.Ordinal));

        string[] Counts() => [.. home.App.Screen.All<AttackLogUnitItemCtrl>().Select(static card => card.Count.Text)];
    }

    /// <summary>Units that the player does not have destroy the whole hood. The server ignores them, and everything after that.</summary>
    [Fact]
    public void A_raid_that_the_server_does_not_accept_is_not_called_a_victory()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // Counted at home before the raid and again after the return, as the count belongs to the
        // scene that is currently loaded.
        int units = CountUnits();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        // The kind is set directly and not chosen from a card, because the player has no such
        // units.
        attack.SetSelectedUnitConf(Catalogue.Items.instance.GetItemByName("MERC_8_L1"));
        // Spreads the landings along the edge of the hood: i % 20 - 10 runs from -10 to 9 and then
        // starts again, so i = 19 gives Z = 9 and i = 20 gives -10.
        for (int i = 0; i < 150; i++) attack.DropUnitToScene(new(26, 0, i % 20 - 10));
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        Assert.Equal("NOT ALL OF THIS RAID COUNTS", AttackResultWindowCtrl.instance!.Title!.Text);
        home.Do("wait 1; click HOME; wait 3");
        // The raid does not count, so it must not change the number of the player's own units
        // either.
        Assert.Equal(units, CountUnits());

        static int CountUnits() => SceneController.instance!.unitsHelper.GetAllUnitCounts().Values.Sum();
    }

    [Fact]
    public void Signs_at_the_trucks_show_how_many_units_are_left()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 4");
        // Remembered as a whole, so that the later comparison shows that only the first sign has
        // changed.
        string[] waiting = Signs();
        Assert.Equal("x7", waiting[0]);
        Assert.NotNull(SceneController.instance!.attackHelper.DropUnitToScene(new(26, 0, 2)));
        home.Do("wait 3");
        // Only the sign of the selected kind goes down, from x7 to x6. The spread of waiting[1..]
        // requires all other signs to show the same text in the same order.
        Assert.Equal(["x6", .. waiting[1..]], Signs());
        home.DropAllUnits();
        home.Do("wait 0.1");
        Assert.Equal(["x1", "x1"], Signs()); // units lent by the gang

        // The text of a sign begins with a markup tag. Splitting at both angle brackets gives an
        // empty part, the tag and then the visible text, which is why index 2 holds a value such
        // as "x7".
        string[] Signs() => [.. home.App.Screen.All<SIC_CharacterCountCtrl>().Select(static sign => sign.Count.Text.Split('<', '>')[2])];
    }

    [Fact]
    public void The_doors_of_the_trucks_stay_open_while_the_units_get_out()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040");
        // The moment of opening is not fixed, so the times below are measured from the first truck
        // whose doors are open.
        home.PlayUntil(static () => Trucks().Any(HasOpenDoors), "the doors");
        home.Do("wait 0.5");
        // Half a second later, all trucks must have open doors, not only the first one. After
        // another second, all must be closed.
        Assert.All(Trucks(), static truck => Assert.True(HasOpenDoors(truck)));
        home.Do("wait 1");
        Assert.DoesNotContain(Trucks(), HasOpenDoors);

        // Called anew for each check, because the look of a truck changes with its doors. Things
        // without a look give null in the comparison and are left out.
        static Thing[] Trucks() => // without those of the opponent
            [.. SceneController.instance!.App.Scene.Moving.ToArray().Where(static thing =>
                thing.Look?.Name.StartsWith("merc-truck", StringComparison.Ordinal) == true && thing.WorldPosition.X > 25)];

        // Open doors are recognised by the end of the name of the look. The look must not be null,
        // which Trucks guarantees for the things it returns.
        static bool HasOpenDoors(Thing truck) => truck.Look!.Name.EndsWith("/door", StringComparison.Ordinal);
    }

    [Fact]
    public void The_search_for_another_opponent_begins_at_once()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1; click AttackModeOverlayWindow/Next; wait 0.2");
        // Only 0.2 seconds have passed since the click, so the transition must not wait for
        // another opponent to be found.
        Assert.NotNull(TransitionWindowCtrl.instance);
    }

    /// <summary>The result has the same title. It appears immediately.</summary>
    [Fact]
    public void No_message_flashes_before_the_result_of_a_raid_that_the_player_gives_up()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1");
        var attack = SceneController.instance!.attackHelper;
        Assert.NotNull(attack.DropUnitToScene(new(26, 0, 2)));
        attack.OnForceEndAttack("force");
        bool hasFlashed = false;
        // The condition is also used as a probe: it looks for the message at each evaluation while
        // time passes. A single check after the wait would miss a message that was visible only
        // briefly.
        home.PlayUntil(() =>
        {
            // Must come before the search for the text. The result shows the same words, so a
            // search after its appearance would count the result as a flash.
            if (AttackResultWindowCtrl.instance is not null) return true;
            hasFlashed |= home.Shows("Gave up early?");
            return false;
        }, "the result");
        Assert.False(hasFlashed);
    }

    /// <summary>After a raid, the opponent has a shield.</summary>
    [Theory, InlineData(FightKind.Raid, true, "NEXT RAID"), InlineData(FightKind.Raid, false, "TRY AGAIN"),
     InlineData(FightKind.Boss, true, "TRY AGAIN")]
    public void Another_try_is_offered_if_the_same_opponent_can_be_attacked_again(string kind, bool hasFought, string next)
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        // The result is built directly and no fight is played. A raid that was fought leaves the
        // opponent with a shield, so only a new opponent is offered; a raid without a fight and a
        // boss can be tried again.
        UIController.instance!.ShowResult(FightResult.Of(new() { [FightField.Kind] = kind }, "") with { HasFought = hasFought });
        home.Play(1);
        Assert.Equal(next, AttackResultWindowCtrl.instance!.Next.Text);
    }

    [Fact]
    public void Ending_a_fight_needs_confirmation_until_it_is_over()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        home.DropAllUnits();
        home.Do("wait 0.5; key Escape; wait 0.5");
        // Escape has opened the question, but the fight goes on behind it.
        Assert.Equal((true, false), (home.Shows("Yes, End Attack"), attack.IsOver));
        // Cancelling must not use up the question: the second Escape has to bring it back, and it
        // is left open on purpose for the next step.
        home.Do("click Cancel; wait 0.5; key Escape; wait 0.5");
        Assert.True(home.Shows("Yes, End Attack"));
        home.PlayUntil(() => attack.IsOver, "the end");
        home.Play(1);
        // The question was still open when the fight ended by itself. It has to disappear, since
        // there is nothing left to end.
        Assert.False(home.Shows("Yes, End Attack"));
    }

    [Fact]
    public void The_button_to_give_up_does_not_move_while_all_units_are_fighting()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        home.DropAllUnits();
        // Samples the size five times within 1.5 seconds. An animated button could happen to have
        // its normal size at a single check.
        for (int i = 0; i < 5; i++)
        {
            home.Play(0.3f);
            Assert.Equal(Vector3.One, AttackModeOverlayWindowCtrl.instance!.End.Scale);
        }
    }

    [Fact]
    public void The_player_is_told_that_a_healer_alone_does_not_fight()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1");
        var attack = SceneController.instance!.attackHelper;
        attack.SetSelectedUnitConf(attack.GetUnitCounts(isClan: false).Keys
            .Select(id => Items.instance.GetItem(id)!).First(static unit => unit.locale.name == "Doc Brine"));
        var healer = attack.DropUnitToScene(new(26, 0, 2))!;
        home.Play(0.5f);
        // The healer is still alive, so the hint about healers must be shown and not the message
        // that all units are lost.
        Assert.True(home.Shows("Healers don't fight!") && !home.Shows("All down!"));
        // Brings about the death of the healer directly, so the test does not depend on whether
        // and when the defences hit it.
        healer.aiHelper.OnHealthReachZero();
        home.Play(0.5f);
        Assert.True(home.Shows("All down!"));
    }

    [Fact]
    public void The_first_landing_starts_the_clock_and_hides_the_button_for_other_opponents()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        Assert.NotNull(SceneController.instance!.attackHelper.DropUnitToScene(new(26, 0, 2)));
        var display = AttackModeOverlayWindowCtrl.instance!;
        // No time is played between the landing and this check, so the clock has started but still
        // shows the full three minutes.
        Assert.Equal(("TIME LEFT", "3:00", false), (display.TimeNote.Text, display.TimeText.Text, display.Next.Active));
    }

    [Fact]
    public void The_clock_shows_zero_as_soon_as_the_time_is_over()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        Assert.NotNull(attack.DropUnitToScene(new(26, 0, 2)));
        // Reports the end of the time directly instead of playing three minutes. As nothing is
        // played afterwards, the display has to be updated within this call and not with the next
        // frame.
        attack.OnAttackDurationEnded();
        Assert.Equal("0:00", AttackModeOverlayWindowCtrl.instance!.TimeText.Text);
    }

    [Fact]
    public void The_last_building_collapses_before_the_result_of_a_fight_or_replay()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        home.DropAllUnits();
        // The first round watches the fight and then goes home to start its replay; the second
        // round watches that replay with the same checks.
        foreach (string next in new[] { "click HOME; home; replay", "click HOME" })
        {
            home.PlayUntil(static () => SceneController.instance!.combatHelper.IsDecided, "the end of the fight");
            // The fight is already decided, but the result must still be missing after 1.4
            // seconds, so that the collapse of the last building can be seen.
            home.Play(1.4f);
            Assert.Null(AttackResultWindowCtrl.instance);
            home.Do($"until AttackResultWindow; wait 1; {next}");
        }
    }

    /// <summary>All units are lost, the time is up, or the player ends the fight, but the mansion has been destroyed before.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("timeout")]
    [InlineData("force")]
    public void A_raid_with_a_star_is_called_a_victory_as_soon_as_it_is_over(string? end)
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.Do("attack strongest; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        // Set by hand, so the star does not depend on the course of the fight.
        attack.attackInfo.townCenterDestroyed = true;
        home.DropAllUnits();
        // Without a given reason, the fight goes on until it ends by itself.
        if (end is not null) attack.OnForceEndAttack(end);
        home.PlayUntil(() => attack.IsOver, "the end");
        home.Play(0.5f);
        Assert.Equal("Nice! They will remember that", attack.EndTitle);
        if (end == "force") return; // the result is already there
        Assert.Equal(attack.EndTitle, AttackModeOverlayWindowCtrl.instance!.Tip.Text);
    }

    [Fact]
    public void Giving_up_does_not_change_the_counts_of_unused_units()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        // Taken before the end of the fight and compared in order, so a changed number or a
        // missing card would be noticed.
        string[] before = Cards();
        home.Do("click End; wait 0.1");
        // Makes sure that the click has really ended the fight. Otherwise, equal cards would prove
        // nothing.
        Assert.True(SceneController.instance!.attackHelper.attackInfo.forcedEndAttackCalled);
        Assert.Equal(before, Cards());

        string[] Cards() => [.. home.App.Screen.All<AttackModeOverlayUnitItemCtrl>().Select(static card => card.Count.Text)];
    }

    [Fact]
    public void The_last_of_thirteen_unit_cards_is_in_view()
    {
        using Home home = new(start: "full");
        home.PlayToHood();
        home.Do("attack strongest; wait 0.5");
        // Index 12 is the thirteenth card, and the access throws if there are fewer.
        var last = home.App.Screen.All<AttackModeOverlayUnitItemCtrl>()[12].Node.Seen;
        var list = AttackModeOverlayWindowCtrl.instance!.ScrollViewRect.Seen;
        // The right edge of the card has to lie in the right half of the visible list: not beyond
        // its border, and not so far left that the cards end before the middle.
        Assert.InRange(last.Right, list.Center.X, list.Right);
    }

    /// <summary>Otherwise, the next click selects a different unit.</summary>
    [Fact]
    public void The_unit_cards_stay_in_place_when_the_first_unit_lands()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var before = Places();
        home.Do("tap 22 -12; wait 1");
        // Confirms that the tap has landed a unit; without a landing, the cards would have no
        // reason to move.
        Assert.Single(SceneController.instance!.attackHelper.GetDroppedUnits());
        Assert.Equal(before, Places());

        List<Rect> Places() => home.App.Screen.All<AttackModeOverlayUnitItemCtrl>().ConvertAll(static card => card.Node.Seen);
    }

    [Fact]
    public void Ending_a_fight_is_final_and_works_while_it_is_paused()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // No unit has landed yet, so the click on End takes effect without a question.
        home.Do("attack 500040; wait 0.5; click End");
        var attack = SceneController.instance!.attackHelper;
        attack.SelectAttackFormation(-1); // the list of squads was still open
        // A click on the ground that comes after the end must not land a unit, although the result
        // is not open yet.
        attack.OnClickGround(new() { point = new(25, 0, 0) });
        home.Do("until AttackResultWindow");
        Assert.Empty(attack.GetDroppedUnits());

        home.Do("wait 1; attack 500041; wait 0.5");
        Assert.NotNull(attack.DropUnitToScene(new(26, 0, 2)));
        SceneController.instance.PauseGame(); // as the tutorial does to explain something
        // The time of the scene stands still here, but the question, the answer and the way to the
        // result must work nevertheless.
        home.Do("wait 0.5; click End; wait 0.5; click Yes, End Attack; until AttackResultWindow");
    }

    [Fact]
    public void The_next_fight_starts_with_its_own_preparation_time()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5; click End; until AttackResultWindow; wait 30");
        var scene = SceneController.instance!;
        // The id of the finished fight tells the two fights apart while the next one is loading.
        string? last = scene.attackHelper.attackId;
        // Loads the next hood straight from the result, without going home in between.
        scene.sceneLoadHelper.LoadUserSceneForAttack(UserStore.instance.GetOrAddUser("500041"), AttackInfo.AttackType.AttackMap);
        home.PlayUntil(() =>
        {
            Main.instance!.OnTimerTick.Raise(); // the timer may tick at any moment
            // The new id is required first, because the other conditions alone do not tell which
            // fight they belong to.
            return scene.attackHelper.attackId != last
                && AttackModeOverlayWindowCtrl.instance is not null && TransitionWindowCtrl.instance is null;
        }, "the next fight");
        // The ticks during loading must not have started or ended the new fight: it still waits
        // for the first landing.
        Assert.Equal(AttackStatus.Waiting, scene.attackHelper.attackInfo.status);
    }

    [Fact]
    public void Units_can_be_dropped_by_holding_the_pointer_in_every_raid()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        foreach (string foe in (string[])["500040", "500041"])
        {
            home.Do($"attack {foe}; wait 4; zoom 14; look 20 0; tap 25 0; hold 1");
            // At least 3 shows that holding adds units beyond the one from the tap, and at most 10
            // that they do not all land at once. Both raids run in the same Home, so anything left
            // over from the first would show in the second.
            Assert.InRange(SceneController.instance!.attackHelper.GetDroppedUnits().Count, 3, 10);
            home.Do("click End; wait 0.5; click Yes, End Attack; until AttackResultWindow; wait 1");
        }
    }

    [Fact]
    public void Muting_a_fight_also_applies_to_the_next_one_but_not_at_home()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 1; click Mute; click End; until AttackResultWindow; wait 1; attack 500041; wait 2");
        Assert.True(home.App.Sounds.Mixer.IsMuted);
        // The setting survives the change from one fight to the next but ends with the visit to
        // another scene.
        home.Do("click End; until AttackResultWindow; wait 1; visit; wait 1");
        Assert.False(home.App.Sounds.Mixer.IsMuted);
    }

    [Fact]
    public void The_squad_of_the_last_fight_can_be_made_ready_again()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        // Maps the id of each merc kind to the number sent, which is what Quick Ready has to
        // restore later.
        Dictionary<int, int> mercs = [];
        // Loops over a copy, because landing units changes the counts.
        foreach (var (unit, count) in attack.GetUnitCounts(isClan: false).ToArray())
        {
            var conf = Catalogue.Items.instance.GetItem(unit)!;
            // Chooses the entry of the level that the player owns, as the counts are kept by the
            // id of a level.
            attack.SetSelectedUnitConf(conf.masteries.First(level => level.itemIdOrg == unit));
            // one unit of each kind stays at home
            int sent = conf.sceneItemInfo.classType == Catalogue.Items.SceneItemInfoClassTypes.Merc ? mercs[unit] = count - 1 : 1;
            // With 7 mercs of a kind, 6 are sent to Z 0 to 5 and 6 is stored in mercs. Of any
            // other kind, one unit is sent and nothing is stored.
            for (int i = 0; i < sent; i++) attack.DropUnitToScene(new(25, 0, i));
        }
        attack.OnForceEndAttack("force");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");

        home.Do("wait 1; attack 500041; wait 0.5; click Squads; wait 0.5");
        // Gives one array of unit ids for each squad in the list, in the order in which the cards
        // are shown.
        int[][] squads = [.. home.App.Screen.All<AttackFormationListItemCtrl>().Select(static row => row.Units
            .All<AttackLogUnitItemCtrl>().Select(static card => card.GetOptions<AttackLogUnitItemOptions>()!.itemId).ToArray())];
        Assert.Equal(2, squads.Length);
        // Filtering keeps the order of the first squad. If it is [1, 2, 3, 4] and the second is
        // [2, 4], the filter gives [2, 4]; a second squad of [4, 2], or one with a unit that the
        // first lacks, would fail.
        Assert.Equal(squads[0].Where(squads[1].Contains), squads[1]); // all units are listed in the same order
        attack.SelectAttackFormation(0); // the bosses of this squad are tired and are left out
        home.Do("wait 0.5; click Quick Ready; wait 0.5");
        var onlyMercs = home.App.Screen.All<Button>().Find(static answer => answer.Text.EndsWith("[Mercs Only]", StringComparison.Ordinal));
        home.App.Pointer.Click(onlyMercs!);
        home.PlayUntil(() => attack.attackInfo.formationIndex == 0, "the squad");
        // Sorted by id on both sides, since the order of a dictionary is not defined. Kinds that
        // are not in mercs, such as the bosses, are ignored.
        Assert.Equal(mercs.OrderBy(static unit => unit.Key),
            attack.GetUnitCounts(isClan: false).Where(unit => mercs.ContainsKey(unit.Key)).OrderBy(static unit => unit.Key));

        attack.SetSelectedUnitConf(Catalogue.Items.instance.GetItem(mercs.First().Key));
        attack.DropUnitToScene(new(26, 0, 2));
        home.Play(1.5f);
        // otherwise, units that have fallen could be sent again
        Assert.True(AttackFormationListWidgetCtrl.instance is null && !AttackModeOverlayWindowCtrl.instance!.Squads.Active);
    }

    [Fact]
    public void Looking_for_another_opponent_is_not_called_giving_up()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var display = AttackModeOverlayWindowCtrl.instance!;
        home.App.Pointer.Click(display.Next);
        home.PlayUntil(static () => SceneController.instance!.attackHelper.IsOver, "the end of the fight");
        // Checked at the moment when the fight is over, because a raid that is given up would show
        // its closing words here.
        Assert.False(display.Tip.Active);
        home.PlayUntil(() => home.Shows("RAIDS"), "the list");
    }

    [Fact]
    public void Another_unit_is_selected_if_the_squad_has_no_units_of_the_selected_kind()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        var goon = Catalogue.Items.instance.GetUnitConfCurrentMasteryLevel(
            Catalogue.Items.instance.GetItemByName("MERC_1_L1")!.itemId, User.instance)!;
        attack.SetSelectedUnitConf(goon);
        // A single unit is sent, so the squad remembered from this fight consists of this kind
        // alone.
        attack.DropUnitToScene(new(25, 0, 0));
        attack.OnForceEndAttack("force");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");

        home.Do("wait 1; attack 500041; wait 0.5");
        var sentByGang = attack.GetUnitCounts(isClan: true).Keys;
        // Precondition: a kind lent by the gang is selected, which the squad does not contain.
        // Choosing the squad therefore has to move the selection to its only kind.
        Assert.Contains(attack.GetSelectedUnitConf()!.itemIdOrg, sentByGang);
        attack.SelectAttackFormation(0);
        home.Play(0.5f);
        Assert.Equal(goon, attack.GetSelectedUnitConf());
        Assert.Single(home.App.Screen.All<AttackModeOverlayUnitItemCtrl>(), static card => card.Unit is { selected: true });
    }

    /// <param name="isPaid">True if the player has accepted the offer, and the fight begins before the server has answered.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Quick_ready_has_no_effect_after_the_fight_has_begun(bool isPaid)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("attack 500040; wait 0.5");
        var attack = SceneController.instance!.attackHelper;
        var (goon, count) = attack.GetUnitCounts(isClan: false).First(static unit =>
            Catalogue.Items.instance.GetItem(unit.Key)!.sceneItemInfo.classType == Catalogue.Items.SceneItemInfoClassTypes.Merc);
        attack.SetSelectedUnitConf(Catalogue.Items.instance.GetItem(goon)!.masteries.First(level => level.itemIdOrg == goon));
        // Sends all units of the kind, so that none are left and Quick Ready has something to
        // offer in the next fight.
        for (int i = 0; i < count; i++) attack.DropUnitToScene(new(25, 0, i));
        attack.OnForceEndAttack("force");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");

        home.Do("wait 1; attack 500041; wait 0.5");
        attack.SelectAttackFormation(0);
        home.Do("wait 0.5; click Quick Ready; wait 0.5");
        Assert.True(home.Shows("Quick Ready Units ?"));
        // Begins the fight from within the reply: a unit lands as soon as an answer with this
        // section arrives. Replies without JSON or without the section are ignored.
        IO.instance.OnIOResponse += reply =>
        {
            if (reply.json?[ReplySection.AttackUpdate] is not null) attack.DropUnitToScene(new(26, 0, 2));
        };
        if (isPaid)
        {
            var answers = home.App.Screen.All<Button>();
            home.App.Pointer.Click(answers.Find(static answer => answer.Text.EndsWith("Diamonds", StringComparison.Ordinal))!);
        }
        home.PlayUntil(() => attack.IsAttackActive, "the fight");
        home.Play(0.5f);
        // The offer is closed, the fight goes on, and the count of the kind is still zero, even if
        // the player has accepted the offer.
        Assert.Equal((false, true, 0),
            (home.Shows("Quick Ready Units ?"), attack.IsAttackActive, attack.GetUnitCount(goon, isClan: false)));
    }

    /// <summary>The army that new players receive remains in the list of squads, long before their pub can train such units.</summary>
    [Fact]
    public void Quick_ready_skips_units_that_the_pub_cannot_train()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        int goon = IdOf("MERC_1_L1"), locked = IdOf("MERC_8_L1");
        var units = SceneController.instance!.unitsHelper;
        // Asks only for units that cannot be trained, so nothing remains to be bought and just a
        // message appears. It has to be closed before the next request.
        units.QuickReadyUnits([(locked, 2)], callback: null);
        home.Do("wait 0.5; click Ok; wait 0.5"); // closes the message about the units that cannot be trained
        // Null means that no answer has come yet, which keeps a refusal apart from a missing
        // answer.
        bool? isReady = null;
        int before = units.GetUnitCount(goon);
        units.QuickReadyUnits([(goon, 1), (locked, 2)], answer => isReady = answer);
        home.Do("wait 0.5");
        // Costs are stored as negative numbers, so the sign is turned: -50 is shown as 50 Product.
        // The price covers the one unit that can be trained and nothing for the locked ones.
        Assert.True(home.Shows($"{-Catalogue.Items.instance.GetItem(goon)!.buildInfo.product} Product")); // paid besides the diamonds
        home.Do("click 1 diamond");
        home.PlayUntil(() => isReady is not null, "the answer");
        Assert.Equal((true, before + 1), (isReady, units.GetUnitCount(goon)));

        // units that are already being trained are not counted as missing
        units.AddToTraining([(goon, 2)]);
        home.PlayUntil(() => SceneController.instance!.trainingHelper.GetUnitTotalTrainingCount(goon) == 2, "the line");
        // Two units are in training. If three are wanted, one is missing and its price is offered;
        // if two are wanted, nothing is missing and there is no such button, hence null.
        Assert.Equal((PriceOfGoons(1), null), (TrainingOffered(3), TrainingOffered(2)));

        static int IdOf(string name) => Catalogue.Items.instance.GetItemByName(name)!.itemId;

        string PriceOfGoons(int count) => $"Train: {-Catalogue.Items.instance.GetItem(goon)!.buildInfo.product * count}";

        // Opens the question, reads the text of the button and cancels, so that nothing is bought
        // and the next call starts without an open window.
        string? TrainingOffered(int goons)
        {
            units.QuickReadyUnits([(goon, goons)], callback: null);
            home.Play(0.5f);
            string? offer = home.App.Screen.All<Button>()
                .Find(static answer => answer.Text.StartsWith("Train: ", StringComparison.Ordinal))?.Text;
            home.Do("click Cancel; wait 0.5");
            return offer;
        }
    }

    /// <summary>The training order has not been sent yet when the player pays.</summary>
    [Fact]
    public void Quick_ready_finishes_the_training_of_mercs_that_are_already_paid_for()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        int goon = Catalogue.Items.instance.GetItemByName("MERC_1_L1")!.itemId;
        var (units, training) = (SceneController.instance!.unitsHelper, SceneController.instance.trainingHelper);
        int before = units.GetUnitCount(goon);
        units.AddToTraining([(goon, 2)]);
        home.PlayUntil(() => training.GetUnitTotalTrainingCount(goon) == 2, "the queue");
        // Read after the order has entered the queue, when its price has already been deducted.
        // Any later difference would mean that the same units were paid for twice.
        long product = User.instance.stats.product;
        bool isReady = false;
        units.QuickReadyUnits([(goon, 2)], answer => isReady = answer);
        home.Do($"wait 0.5; click {Texts.Diamonds(SC_UnitsHelper.GetQuickReadyCost([(goon, 2)]))}");
        home.PlayUntil(() => isReady, "the answer");
        home.Play(3);
        // Both units have arrived, the queue holds none of them any more, and no further product
        // was taken. The three seconds before leave time for late changes, such as the same units
        // arriving a second time.
        Assert.Equal((before + 2, 0, product),
            (units.GetUnitCount(goon), training.GetUnitTotalTrainingCount(goon), User.instance.stats.product));
        SavedState.AssertUnchangedAfterRestart(home);
    }

    [Fact]
    public void Hitting_back_without_units_leads_to_unit_training()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        PastFight raid = new(UserStore.instance.GetOrAddUser("500101"), "Raid", "2h ago", IsWon: false, 60, -1000, -20)
            { CanRevenge = true };
        UIController.ShowRecentAttacksPopupWindow([raid]);
        // The newcomer has no units, so the way to the training must be offered first.
        home.Do("wait 1; click HIT BACK; until Train Mercs"); // before the question about the player's own shield
        home.Do("wait 0.5; click Train Mercs; wait 3; click HIRE; wait 1");
        Assert.NotNull(home.App.Screen.Down<SceneItemPreviewTrainWidgetCtrl>());
    }

    [Fact]
    public void The_back_key_ends_visits_and_raids()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("visit 500101; wait 0.5; key Escape");
        home.PlayUntil(IsHome, "home after the visit");
        // No unit has landed, so the back key ends the raid without asking.
        home.Do("attack 500040; wait 0.5; key Escape");
        home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        home.Do("wait 0.5; key Escape");
        home.PlayUntil(IsHome, "home after the raid");
        // The window is opened at home, without a raid before it. The back key must close just
        // this window and must not go on to the question about leaving the game.
        home.Do("open AttackResultWindow; wait 1; key Escape; wait 1"); // the result of a raid that continued without the player
        Assert.Equal((null, false), (AttackResultWindowCtrl.instance, home.Shows("Yes, Exit Game")));

        // The mode alone is not enough, since a transition may still cover the scene and the next
        // script would start too early.
        static bool IsHome() => SceneController.instance!.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null;
    }
}
