/*
 * Performs steps in a running game and compares the names of the sounds that were started. The
 * constructor attaches the sound library before it enters the hood and waits until the scene is
 * visible, so the opening sounds are on record before a test begins. The record keeps growing, so
 * tests compare Times before and after a step, skip the earlier entries of Heard, or use Music for
 * names that SoundBook knows as pieces. Do runs steps separated by semicolons, Play lets seconds
 * pass, and PlayUntil waits for a condition.
 */
using System.Numerics;
using SoundForge;

namespace Play.Tests;

/// <summary>The sounds and the music that the game plays in different situations, checked by their names.</summary>
public sealed class PlayedSoundTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public PlayedSoundTests()
    {
        new SoundLibrary(_home.GameFolder).AttachTo(_home.App.Sounds);
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
    }

    public void Dispose() => _home.Dispose();

    /// <summary>Names of all sounds that have been started, oldest first.</summary>
    IEnumerable<string> Heard => _home.App.Sounds.Played.Select(static played => played.Name);

    IEnumerable<string> Music => Heard.Where(static name => SoundBook.Piece(name) is not null);

    int Times(string sound) => Heard.Count(name => name == sound);

    /// <summary>Returns the seconds from the latest start of one sound to the first start of another one.</summary>
    double TimeBetween(string first, string second)
    {
        var played = _home.App.Sounds.Played;
        // Both sounds must have been started, or First and Last throw. The result is negative if
        // the second one came earlier, which the ranges in the tests reject.
        return played.First(sound => sound.Name == second).Time - played.Last(sound => sound.Name == first).Time;
    }

    void OpenEditor()
    {
        _home.Do("click EDIT; wait 0.5; click Yes, Continue");
        // The transition must be gone as well, or the next steps would run while its window is
        // still there.
        _home.PlayUntil(static () => EditModeWindowBaseCtrl.instance is not null && TransitionWindowCtrl.instance is null, "the editor");
    }

    [Theory]
    [InlineData("wait 1", "Face")]
    [InlineData("click MenuButton; wait 1", "Your profile")]
    [InlineData("click Face; wait 1", "ProfileWindow/Gang")]
    [InlineData("click MenuButton; wait 1; click RANKINGS; wait 3", "WinnerStep")]
    [InlineData("wait 1", "Diamonds")]
    public void Portraits_names_and_counters_that_open_a_page_click_like_buttons(string before, string what)
    {
        _home.Do(before);
        // Counted after the preparing steps, because they click buttons themselves.
        int count = Times("button_click");
        _home.Do($"click {what}; wait 0.5");
        Assert.Equal(count + 1, Times("button_click"));
    }

    [Theory]
    [InlineData("tap tc; wait 1; click INFO; wait 1", "Cash Storage")]
    [InlineData("tap tc; wait 1; click ASSIGN; wait 1", "SceneItemPreviewAssignWidget/Babe")]
    [InlineData("zoom 16; tap bc; wait 1; click INFO; wait 1", "SceneItemPreviewCampUnitsWidgetItem")]
    [InlineData("click TASKS; wait 1; click REPS; wait 1", "Earner Rep 6")] // its reward can be claimed with the button
    public void Parts_of_a_page_that_do_nothing_do_not_click(string before, string what)
    {
        _home.Do(before);
        int count = Clicks();
        _home.Do($"click {what}; wait 0.5");
        Assert.Equal(count, Clicks());

        // Tabs have a sound of their own, so a part that wrongly acts as a tab would be missed if
        // only button clicks were counted.
        int Clicks() => Times("button_click") + Times("tab_click");
    }

    [Theory]
    [InlineData("DECO_PALM", "TAP_SOFT")]
    [InlineData("DECO_HYDRANT", "TAP_METAL")]
    [InlineData("DECO_YACHT", "TAP_CRATE")]
    public void A_tapped_decoration_sounds_like_its_material(string name, string sound)
    {
        var scene = SceneController.instance!;
        Json record = new() { ["i"] = Items.instance.GetItemByName(name)!.itemIdOrg, ["x"] = 25, ["z"] = 25 };
        // The item is added without a purchase and then selected, which is what makes the sound of
        // a tap. Comparing the whole list also rules out a second TAP_ sound.
        scene.eventsHelper.SetSelectedItem(scene.itemsHelper.AddSceneItem(record, null, ""));
        Assert.Equal([sound], Heard.Where(static played => played.StartsWith("TAP_", StringComparison.Ordinal)));
    }

    /// <summary>Pictures of a person, who is opaque everywhere.</summary>
    sealed class Body : ISilhouette
    {
        public bool Covers(Vector2 at, float heading, float phase) => true;
    }

    [Theory, InlineData("MERC_1_L1", "TAP_MAN"), InlineData("MERC_2_L1", "TAP_WOMAN"), InlineData("MERC_6_L1", "TAP_DOG")]
    public void People_in_the_street_answer_with_their_voice(string unit, string sound)
    {
        Json record = new() { ["i"] = Items.instance.GetItemByName(unit)!.itemIdOrg, ["x"] = 25, ["z"] = -4 };
        var person = SceneController.instance!.itemsHelper.AddSceneItem(record, null, "")!.renderHelper.Thing!;
        // The tap step finds the person by this name.
        person.Name = "passer-by";
        person.Look!.Show(new Body(), new(-1, -1, 2, 3), height: 1);
        _home.Do("zoom 8; tap passer-by");
        Assert.Equal([sound], Heard.Where(static played => played.StartsWith("TAP_", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_moved_building_is_heard_when_it_lands()
    {
        var (scene, camera) = (SceneController.instance!, CameraController.instance!);
        var house = scene.itemsHelper.GetSceneItem("taco01")!;
        var from = house.GetPosition();
        scene.eventsHelper.SetSelectedItem(house);
        DragTo(scene.itemsHelper.GetSceneItem("tc")!.GetPosition()); // does not fit there
        Assert.Equal(0, Times("DROP_ANY"));
        // Asks for a place near the point 8 units further along X, where the building fits, so
        // that this drop succeeds.
        DragTo(scene.itemsHelper.GetPrefSpawnPoint(house.itemConf!, ((int)from.X + 8, (int)from.Z)));
        Assert.Equal(1, Times("DROP_ANY"));

        // Raises the camera's events in the order of a real drag: the start with the old position,
        // the move to the new place, then the stop that drops the building.
        void DragTo(Vector3 place)
        {
            camera.OnItemDragStart.Raise(new(house, house.GetPosition()));
            camera.OnItemMove.Raise(new(house, place));
            camera.OnItemDragStop.Raise(new(house));
            _home.Play(0.5f);
        }
    }

    /// <summary>Each page of a building is a window of its own, which closes with its tabs.</summary>
    [Fact]
    public void The_tabs_of_a_building_click_although_they_disappear()
    {
        _home.Do("tap pub; wait 1; click INFO; wait 1; click PageTab; wait 0.5");
        // Ensures that the tab has really replaced the page. The click alone would be heard even
        // if nothing had opened.
        Assert.NotNull(SceneItemPreviewTrainWidgetCtrl.instance);
        Assert.Single(Heard, "tab_click");
    }

    [Fact]
    public void The_bell_only_rings_for_the_last_unit_of_a_queue()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(pub, Items.instance.GetItemByName("MERC_1_L1")!, 3, null);
        int trained = 0;
        // Counts the units independently of the sounds, so that the test knows when the third one
        // is ready.
        SceneController.instance.trainingHelper.OnNewUnitTrained += _ => trained++;
        _home.PlayUntil(() => trained == 3, "the last unit");
        // Gives a bell that comes late, or a second one, time to be recorded.
        _home.Play(1);
        Assert.Single(Heard, "TAP_BELL");
    }

    [Fact]
    public void The_crowd_cheers_once_while_the_player_looks_through_the_rankings()
    {
        _home.Do("click MenuButton; wait 1; click RANKINGS; wait 3; click ATTACK; wait 3; click DEFENSE; wait 3");
        Assert.Single(Heard, "crowd_cheer");
    }

    /// <summary>The window of the tournament also cheers, and often opens from the result of a raid.</summary>
    [Fact]
    public void The_crowd_finishes_cheering_before_it_cheers_again()
    {
        _home.Do("attack 500040; open AttackResultWindow; wait 2");
        UIController.instance!.ShowTournamentWindow();
        _home.Play(1);
        // The result of the raid has just cheered, so the cheer of the tournament window is left
        // out while that one lasts.
        Assert.Single(Heard, "crowd_cheer");
        // Lets the first cheer end and closes the window, so that the next call opens it anew.
        _home.Do("wait 3; key Escape; wait 1");
        UIController.instance.ShowTournamentWindow();
        Assert.Equal(2, Times("crowd_cheer"));
    }

    [Fact]
    public void Windows_play_their_own_music_until_they_are_closed()
    {
        var hub = UIController.instance!;
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        hub.ShowTrainingWindow(pub);
        _home.Play(2);
        hub.ShowMarketWindow();
        _home.Play(2);
        WindowOverlayManager.instance!.CloseAllActiveWindows(); // the pub is still open
        _home.Play(2);
        SceneTopOverlayManager.instance!.CloseAllActiveWindows();
        _home.Play(2);
        SceneController.instance.eventsHelper.SetSelectedItem(pub);
        _home.App.Leave();
        _home.App.Return();
        _home.Play(200);
        // The market is closed through WindowOverlayManager and the pub through
        // SceneTopOverlayManager. That is why beats_train returns after beats_purchase, and the
        // hood's track only after both are closed.
        Assert.Equal(["play_mode_bg", "beats_train", "beats_purchase", "beats_train", "play_mode_bg"], Music);
    }

    /// <summary>Players open these pages for a few seconds each, many times in an evening.</summary>
    [Fact]
    public void The_tune_of_the_hood_continues_on_pages_that_are_open_for_a_few_seconds()
    {
        foreach (string step in (string[])[
            "tap pub", "click INFO", "click PageTab", "key Escape", "click UPGRADE", "key Escape", "key Escape",
            "tap tc", "click ASSIGN", "key Escape", "key Escape", "click BuildButton", "key Escape"]) _home.Do(step + "; wait 1");
        UIController.instance!.ShowClanProfile();
        _home.Play(1);
        UIController.ShowRecentAttacksPopupWindow([]);
        _home.Play(1);
        // The pages have different track names, which shows that each one asked for its music.
        Assert.Equal(["beats_info", "beats_train", "beats_upgrade", "beats_assign", "beats_build", "beats_clan", "beats_recent_attacks"],
            Music.Where(static track => track != "play_mode_bg"));
        // The seven names and play_mode_bg all lead to the same piece with the same length, so one
        // pair remains. This is what lets the tune go on when the name changes.
        Assert.Single(Music.Select(static track => (SoundBook.Piece(track), SoundBook.Seconds(track))).Distinct());
    }

    [Fact]
    public void The_music_of_a_gang_continues_while_the_player_looks_at_a_member()
    {
        UIController.instance!.ShowClanProfile();
        _home.Do("wait 2; click PlayerRow; wait 2; key Escape; wait 2; key Escape; wait 2");
        // The member's page adds no entry, neither a track of its own nor a new start of
        // beats_clan.
        Assert.Equal(["play_mode_bg", "beats_clan", "play_mode_bg"], Music);
    }

    [Fact]
    public void A_new_talent_has_a_sound()
    {
        UIController.instance!.ShowProfileEditWindow();
        _home.Play(1);
        _home.App.Screen.Down<RaceSelectorPanelCtrl>()!.Choose(Items.instance.GetGroupItem("PLAYER_RACES", "p")!);
        _home.Do("wait 1; click 60 Diamonds; wait 1");
        // Makes sure that the payment went through and the talent was changed before its sound is
        // checked.
        Assert.Equal("p", User.instance.info.race);
        Assert.Single(Heard, "gf_nice");
    }

    [Fact]
    public void The_fight_music_starts_when_the_first_unit_lands()
    {
        _home.Do("attack 500040; wait 3");
        Assert.Equal("attack_mode_wait", Music.Last());
        Assert.NotNull(SceneController.instance!.attackHelper.DropUnitToScene(new(26, 0, 2)));
        _home.Play(1);
        Assert.Equal("attack_mode_bg", Music.Last());
        Assert.Single(Heard, "ATTACK_START");

        // Ends the raid at once, so that the test need not wait for the fight to be decided.
        SceneController.instance.attackHelper.OnForceEndAttack("force");
        _home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        _home.Do("wait 2; click HOME; home; wait 3");
        // no more music of the fight on the way home
        Assert.Equal(["attack_mode_wait", "attack_mode_bg", "beats_attack_result", "play_mode_bg"], Music.TakeLast(4));
    }

    /// <summary>Only the sounds of the scene are repeated less often in a raid.</summary>
    [Fact]
    public void Each_star_and_each_winner_has_a_sound_after_a_raid()
    {
        _home.Do("attack 500040; open AttackResultWindow; wait 2; open TournamentHallOfFameWindow; wait 2");
        Assert.Equal((3, 3), (Times("collect_star_gun_blast"), Times("leaderboard_point_up")));
    }

    [Fact]
    public void A_winner_is_heard_before_the_next_one_rises()
    {
        const double Next = 0.35;
        _home.Do("open TournamentHallOfFameWindow");
        // TimeBetween measures from the latest woosh_large, so the check follows the opening at
        // once. Another one that started in the meantime would move the beginning of the interval.
        Assert.InRange(TimeBetween("woosh_large", "leaderboard_point_up"), 0.1, Next);
    }

    [Fact]
    public void A_result_that_is_closed_early_drops_no_more_stars()
    {
        // After 0.2 seconds the stars are still dropping and the crowd has not cheered. The three
        // seconds that follow would reveal whatever was not stopped.
        _home.Do("attack 500040; open AttackResultWindow; wait 0.2");
        int before = Times("collect_star_gun_blast");
        AttackResultWindowCtrl.instance!.Close();
        _home.Play(3);
        Assert.Equal((before, 0), (Times("collect_star_gun_blast"), Times("crowd_cheer")));
    }

    [Fact]
    public void No_star_drops_behind_the_doors_when_the_player_leaves_the_result()
    {
        _home.Do("attack 500040; open AttackResultWindow; wait 0.2");
        int before = Times("collect_star_gun_blast");
        // Here the window is not closed at once but stays behind the doors of the transition, so
        // closing it cannot be what stops the stars.
        _home.Do("click HOME; wait 3");
        Assert.Equal((before, 0), (Times("collect_star_gun_blast"), Times("crowd_cheer")));
    }

    [Fact]
    public void Each_unit_is_heard_when_it_lands_in_a_raid()
    {
        _home.Do("attack 500040; wait 4; click READY");
        int before = Times("UNIT_DROP");
        // Four units land within one second. The limit on repeated sounds of the scene must not
        // merge them, so the count has to rise by four.
        for (int i = 0; i < 4; i++)
        {
            Assert.NotNull(SceneController.instance!.attackHelper.DropUnitToScene(new(26, 0, i)));
            _home.Play(0.25f);
        }
        Assert.Equal(before + 4, Times("UNIT_DROP"));
    }

    [Theory, InlineData("MERC_10_L1", "MACHINE_DROP"), InlineData("MERC_6_L1", "DOG_DROP"), InlineData("MERC_1_L1", "UNIT_DROP")]
    public void Machines_and_dogs_do_not_land_on_boots(string unit, string sound) =>
        Assert.Equal(sound, Items.instance.GetItemByName(unit)!.soundInfo.dropSoundAsset!.name);

    /// <summary>The fallen gun stops firing, but what it has hit is still heard.</summary>
    [Fact]
    public void The_last_hit_of_a_gun_is_heard_to_its_end()
    {
        var gun = SceneController.instance!.itemsHelper.GetSceneItem("turret_1_4")!;
        var sounds = _home.App.Sounds;
        // Both sounds are bound to the same node, so stopping everything on that node would cut
        // off the hit, too.
        var (shot, hit) = (sounds.Play(sounds.Find("FIRE_HARPOON")!, gun.Node), sounds.Play(sounds.Find("HIT_WOOD")!, gun.Node));
        gun.SetDestroyed();
        Assert.Equal((false, true), (shot.IsPlaying, hit.IsPlaying));
    }

    [Fact]
    public void An_electric_trap_crackles_as_long_as_it_stings()
    {
        _home.Do("attack 500040; wait 4; click READY");
        var scene = SceneController.instance!;
        Json record = new() { ["i"] = Items.instance.GetItemByName("MINE_2_L1")!.itemIdOrg, ["x"] = 25, ["z"] = 0 };
        var trap = scene.itemsHelper.AddSceneItem(record, null, "")!;
        trap.aiHelper.OnHealthReachZero();
        trap.aiHelper.ExplodeAsMine();
        _home.Play(6);
        // The trap starts one short sound again and again while it works, four times within the
        // six seconds.
        Assert.Equal(4, Times("FIRE_SPARK"));
    }

    [Fact]
    public void A_hit_does_not_cut_off_the_sound_of_the_shot()
    {
        var gun = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        var shot = _home.App.Sounds.Play(_home.App.Sounds.Find("FIRE_SPARK")!, gun.Node);
        // The hit is played on the node on which the shot still sounds, so it must not take the
        // place of that sound.
        gun.PlaySound(Items.instance.GetGroupItem("SOUND_ASSETS", "HIT_SPARK"), targeted: true);
        Assert.Equal("HIT_SPARK", Heard.Last());
        Assert.True(shot.IsPlaying);
    }

    /// <summary>This shot rises above its target with a whine, and takes longer than the others.</summary>
    [Fact]
    public void A_charge_is_not_heard_any_more_after_its_hit()
    {
        var weapon = Items.instance.GetItemByName("MERC_8_L1")!.aiConfig;
        Assert.Equal("skater", weapon.damageType);
        // The hit comes triggerDelayTime + hitTime after the trigger, and the sound may outlast it
        // by at most a tenth of a second. The lower limit keeps the charge from being too short to
        // accompany the shot.
        Assert.InRange(SoundBook.Seconds("SKATER_CHARGE")!.Value, 0.8f, weapon.triggerDelayTime + weapon.hitTime + 0.1f);
    }

    /// <summary>The urgent panel stays open when the market opens, and the other one is queued behind it.</summary>
    [Fact]
    public void News_are_only_heard_when_they_can_be_seen()
    {
        foreach (bool isUrgent in (bool[])[true, false])
            UIController.instance!.ShowSlideInPanel(new()
            {
                insertAsNext = isUrgent, prefab = Templates.SlideInPanelItemXpGain,
                options = new SlideInPanelItemXpGainOptions { xpDelta = 5 },
            });
        _home.Play(1);
        UIController.instance!.ShowMarketWindow();
        // Long enough for the second panel to follow the first one, if the market did not hold it
        // back.
        _home.Play(8);
        Assert.Single(Heard, "woosh_quick");
        WindowOverlayManager.instance!.CloseAllActiveWindows();
        _home.Play(2);
        Assert.Equal(2, Times("woosh_quick"));
        Assert.NotNull(_home.App.Screen.Down<SlideInPanelCtrl>());
    }

    [Fact]
    public void A_new_level_plays_a_single_fanfare()
    {
        // Raises the event with the new level directly, so no experience has to be earned first.
        User.instance.OnLevelUp.Raise(new() { [Stat.Level] = 31 });
        _home.PlayUntil(() => _home.App.Screen.Down<StatsCollectWindowEffectCtrl>() is not null, "the reward");
        _home.Play(1);
        // The second number belongs to the sound of a collected reward, which must stay away while
        // the fanfare plays.
        Assert.Equal((1, 0), (Times("level_up"), Times("daily_bonus_collect")));
    }

    [Fact]
    public void Updating_the_selected_building_does_not_sound_like_a_tap()
    {
        var scene = SceneController.instance!;
        var pub = scene.itemsHelper.GetSceneItem("pub01")!;
        scene.eventsHelper.SetSelectedItem(pub);
        _home.Play(1);
        int before = Heard.Count();
        scene.eventsHelper.Reselect(pub);
        // All sounds are counted, not just taps, so any sound of the repeated selection would be
        // noticed.
        Assert.Equal((pub, before), (scene.eventsHelper.selectedItem, Heard.Count()));
    }

    [Theory]
    [InlineData("click GANGS", "woosh_large")] // a page replaces the menu
    [InlineData("click GANGS; wait 2; key Escape", "woosh_large woosh_large")] // and the menu the page
    [InlineData("key Escape", "window_close")]
    [InlineData("click STREETS; wait 2; key Escape", "woosh_large window_close")] // an editor
    [InlineData("click CREW", "woosh_large", "NotificationButton")] // the drawer with the news closes
    public void A_window_that_replaces_another_one_only_opens(string steps, string heard, string first = "MenuButton")
    {
        _home.Do($"click {first}; wait 2");
        // The sound of the window that gets replaced is already on record here, so only the sounds
        // of the steps are compared.
        int before = Heard.Count();
        _home.Do(steps + "; wait 1");
        Assert.Equal(heard, string.Join(' ', Heard.Skip(before).Where(static name => name is "woosh_large" or "window_close")));
    }

    [Fact]
    public void Cards_on_a_map_only_have_a_sound_when_the_player_asks_for_others()
    {
        _home.Do("click AttackButton; wait 2");
        // The cards that appear together with the map must add nothing. Only the request for
        // others below is heard.
        Assert.Equal(0, Times("woosh_quick")); // the map has its own sound
        _home.Do("click Again; wait 2");
        Assert.Equal(1, Times("woosh_quick"));
    }

    [Fact]
    public void The_pages_of_a_message_only_sound_when_they_open_and_after_the_last_one()
    {
        UIController.instance!.ShowFAQDialouges($"One{UIController.PageBreak}Two");
        _home.Play(2);
        int before = Heard.Count();
        _home.Do("key Escape; wait 2; key Escape; wait 2");
        // The first Escape turns to the second page, which opens with a sound, and the second one
        // closes the message.
        Assert.Equal(["woosh_large", "window_close"], Heard.Skip(before));
    }

    [Fact]
    public void A_message_that_the_pointer_of_the_tutorial_replaces_closes_silently()
    {
        UIController.instance!.ShowDealerMessageWindow("Build something!", "Hmm...");
        _home.Play(2);
        int before = Heard.Count();
        // No time passes between this call and the next one, so the pointer is there before the
        // closing of the message could be heard.
        DealerMessageWindowCtrl.instance!.Close();
        TutorialManager.instance.ShowPointer(new() { target = PlayModeOverlayWindowCtrl.instance!.BuildButton.Node });
        _home.Play(1);
        Assert.Equal(["woosh_quick"], Heard.Skip(before));
    }

    /// <summary>Players who know the menu need half a second for each click.</summary>
    [Fact]
    public void Windows_that_are_opened_and_closed_quickly_are_all_heard()
    {
        int before = Heard.Count();
        foreach (string step in (string[])["click MenuButton", "click GANGS", "click CloseButton", "click BuildButton", "key Escape"])
            _home.Do(step + "; wait 0.4");
        // The menu and the page that replaces it start the same sound 0.4 seconds apart. A longer
        // limit on repetitions would lose the second one.
        Assert.Equal(["woosh_large", "woosh_large", "window_close", "woosh_large", "window_close"],
            Heard.Skip(before).Where(static name => name is "woosh_large" or "window_close"));
    }

    [Theory]
    [InlineData("tap 25 -4")]
    [InlineData("key Escape")]
    [InlineData("key Escape", "click EditBaseButton; click Yes, Continue; until SaveButton; wait 3")]
    public void Deselecting_a_building_has_a_sound(string step, string before = "wait 0")
    {
        _home.Do($"{before}; tap pub; wait 1; {step}; wait 0.2");
        // The selection is checked as well, so that the sound cannot pass for a building that is
        // still selected.
        Assert.Equal((null, 1), (SceneController.instance!.eventsHelper.selectedItem, Times("BUILDING_UNSELECT")));
    }

    [Fact]
    public void A_switch_in_the_settings_clicks()
    {
        _home.Do("click MenuButton; wait 1; click SETTINGS; wait 1");
        int before = Times("button_click");
        _home.Do("click ToggleButton; wait 0.2");
        Assert.Equal(before + 1, Times("button_click"));
    }

    [Fact]
    public void Each_portrait_ticks_during_the_search_for_a_tournament_opponent()
    {
        _home.PlayUntil(static () => TournamentManager.instance.currentTournament is not null, "the tournament");
        UIController.instance!.ShowTournamentWindow();
        _home.Do("wait 0.5; click FIND OPPONENT; wait 1");
        // About ten portraits in the second after the click, which is one every tenth of a second.
        Assert.InRange(Times("number_scroll"), 9, 11);
        _home.PlayUntil(() => Times("message_pop") > 0, "the opponent");
        Assert.InRange(TimeBetween("number_scroll", "message_pop"), 0.2, 1); // the last portrait stands still for a moment
    }

    [Theory, InlineData("TournamentInfoWindow"), InlineData("TournamentBenefitsWindow")]
    public void Each_league_has_a_sound_when_it_appears(string window)
    {
        const int Leagues = 6;
        int before = Times("woosh_large");
        _home.Do($"open {window}; wait 2");
        Assert.InRange(Times("woosh_large") - before, Leagues, Leagues + 1); // including the sound of the window
    }

    [Fact]
    public void Loot_has_the_same_sounds_as_income()
    {
        _home.Do("attack 500040; wait 0.5");
        var houses = SceneController.instance!.attackHelper.GetTargetBuildings();
        Destroy(houses.First(static house => house.stats!.cashLootable > 0), "COLLECT_CASH");
        // This house must hold no cash, because cash is what is heard when a building gives both.
        Destroy(houses.First(static house => house.stats is { cashLootable: 0, productLootable: > 0 }), "COLLECT_PRODUCT");

        void Destroy(SceneItemBaseCtrl house, string sound)
        {
            int before = Times(sound);
            house.aiHelper.OnHealthReachZero();
            // The sound has to start with the destruction itself, since no time passes between the
            // two.
            Assert.Equal(before + 1, Times(sound));
        }
    }

    [Fact]
    public void A_broken_fence_does_not_sound_like_a_house()
    {
        _home.Do("attack 500040; wait 0.5");
        var fence = SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.wallHelper is not null)!;
        fence.aiHelper.OnHealthReachZero();
        Assert.Equal((1, 0), (Times("FENCE_BREAKS"), Times("COLLAPSE")));
        // The look shows that the fence has really become a ruin, so the missing COLLAPSE is not
        // due to a fence that still stands.
        Assert.EndsWith("/ruin", fence.renderHelper.Thing!.Look!.Name);
    }

    [Fact]
    public void A_boss_confirms_each_order_only_once_during_a_long_press()
    {
        _home.Do("attack 500040; wait 4; click READY");
        var attack = SceneController.instance!.attackHelper;
        Assert.NotNull(attack.DropUnitToScene(new(26, 0, 2)));
        Vector3 there = new(-10, 0, 2), further = new(-10, 0, 6);
        // Each pair holds the new place and the previous one of the same press. Null begins the
        // press, the equal places hold it still, and the last pair moves it 4 units along Z. Only
        // the first and the last are new orders, hence two sounds.
        foreach (var (place, from) in new (Vector3, Vector3?)[] { (there, null), (there, there), (there, there), (further, there) })
        {
            attack.OnClickGround(new(null, place, isLongTap: true, from));
            _home.Play(0.6f);
        }
        Assert.Equal(2, Times("RETARGET_UNIT"));
    }

    [Fact]
    public void The_surf_sound_only_plays_in_scenes_by_the_sea()
    {
        int before = Times("BEACH");
        _home.Do("city 1; wait 1"); // this city is also at the beach, so the sound continues
        Assert.Equal(before, Times("BEACH"));
        _home.Do("city 2; wait 1; visit; hood; wait 1");
        // One new start is expected on the whole way through city 2, the visit and the return to
        // the hood.
        Assert.Equal(before + 1, Times("BEACH"));
    }

    [Fact]
    public void A_finished_mansion_plays_a_single_fanfare()
    {
        int before = Heard.Count();
        UIController.instance!.CelebrateHouse(SceneController.instance!.itemsHelper.GetSceneItem("tc")!.itemConf!);
        _home.Play(5);
        // The counting sound repeats an unknown number of times, so it is left out of the
        // comparison.
        Assert.Equal(["beats_build_complete", "title_lands"], Heard.Skip(before).Where(static name => name != "number_scroll"));
    }

    /// <summary>The bank's window covers the scene and mutes its sounds, but not the sound of money.</summary>
    [Fact]
    public void Deposits_and_withdrawals_play_the_cash_sound()
    {
        UIController.instance!.ShowBankWindow(
            SceneController.instance!.itemsHelper.GetSceneItems().Find(static item => item.bankHelper is not null)!);
        _home.Play(1);
        foreach (var (field, button) in new[] { ("InputDeposit", "DEPOSIT"), ("InputWithdraw", "WITHDRAW") })
        {
            int before = Times("COLLECT_CASH");
            _home.App.Screen.All<Field>().Find(box => box.Name == field)!.Text = "1000";
            _home.Do($"click {button}; wait 1");
            // TAP_TILL belongs to a payment, and moving money to or from the bank is none.
            Assert.Equal((before + 1, 0), (Times("COLLECT_CASH"), Times("TAP_TILL")));
        }
    }

    /// <summary>Otherwise, this would be louder than a fight.</summary>
    [Fact]
    public void Holding_the_train_button_does_not_pile_up_sounds()
    {
        _home.Do("tap pub; wait 1; click HIRE; wait 1");
        int before = Times("UNIT_DROP");
        _home.Do("hover TRAIN; hold 2.5; wait 1");
        // Holding for 2.5 seconds gives about 6 to 12 clicks a second. The landings are limited to
        // two or three a second and the till to about one, although a unit is hired with each
        // click.
        Assert.InRange(Times("button_click"), 15, 30);
        Assert.InRange(Times("UNIT_DROP") - before, 5, 8);
        Assert.InRange(Times("TAP_TILL"), 2, 4);
    }

    [Fact]
    public void The_counting_sound_repeats_while_a_reward_is_counted()
    {
        int before = Times("number_scroll");
        // ShowGains gets its amount separately, so the stats are raised by the same 20 to agree
        // with it.
        User.instance.stats.specialCash += 20;
        UIController.instance!.ShowGains("Bonus", new() { [Stat.SpecialCash] = 20 }, source: null);
        _home.Play(8);
        Assert.InRange(Times("number_scroll") - before, 7, 11);
    }

    [Fact]
    public void Construction_sounds_play_until_the_building_is_finished()
    {
        var site = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        int before = Times("BUILD_SPARKS");
        site.builderHelper!.OnBuildTimerStartEnd(isBuilding: true);
        _home.Play(30);
        int heard = Times("BUILD_SPARKS") - before;
        // Five to eight sounds in 30 seconds are one every 4 to 6 seconds. The 12 seconds after
        // the end would therefore contain about two more if the work were still heard.
        Assert.InRange(heard, 5, 8);
        site.builderHelper.OnBuildTimerStartEnd(isBuilding: false);
        _home.Play(12);
        Assert.Equal(heard, Times("BUILD_SPARKS") - before);
    }

    [Fact]
    public void Construction_sites_are_silent_behind_a_celebration()
    {
        var site = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        site.builderHelper!.OnBuildTimerStartEnd(isBuilding: true);
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(site.itemConf!);
        _home.Play(2);
        // Counted after two seconds, when the celebration covers the scene. The building is still
        // under construction during the next 12, so silence can only come from the window.
        int before = Times("BUILD_SPARKS");
        _home.Play(12);
        Assert.Equal(before, Times("BUILD_SPARKS"));
    }

    [Fact]
    public void Destroyed_cars_explode_and_defeated_people_groan()
    {
        var scene = SceneController.instance!;
        foreach (var (who, sound) in new[]
        {
            ("GETAWAY_CAR_L1", "HIT_BLAST"), ("MOB_1_L1", "KNOCKED_OUT"), ("GF_L1", "KNOCKED_OUT_2"), ("MERC_6_L1", "KNOCKED_OUT_3"),
        })
        {
            Json record = new() { ["i"] = Items.instance.GetItemByName(who)!.itemIdOrg, ["x"] = 25, ["z"] = 25 };
            // No time passes between the destruction and the check, so the last sound on record is
            // the one that it caused.
            scene.itemsHelper.AddSceneItem(record, null, "")!.SetDestroyed();
            Assert.Equal(sound, Heard.Last());
        }
    }

    [Fact]
    public void The_till_sound_only_plays_after_a_payment()
    {
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        var unit = Items.instance.GetItemByName("MERC_1_L1")!;
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(pub, unit, 1, null);
        _home.Play(3);
        // The unit that was paid for is heard once, which shows that the till works before its
        // silence is tested.
        Assert.Single(Heard, "TAP_TILL");
        // Without product the next unit cannot be paid for, so TRAIN opens the refill window
        // instead.
        User.instance.stats.product = 0;
        User.instance.TriggerOnStatsUpdate();
        _home.Play(1);
        int before = Times("TAP_TILL");
        UIController.instance!.ShowTrainingWindow(pub);
        _home.Do("wait 0.5; click TRAIN; wait 1");
        Assert.NotNull(_home.App.Screen.Down<RefillWindowCtrl>()); // the player is offered a refill and has not paid yet
        Assert.Equal(before, Times("TAP_TILL"));
    }

    /// <summary>The next piece appears by itself, beside the previous one.</summary>
    [Fact]
    public void Each_piece_of_a_fence_only_sounds_like_building()
    {
        SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName("WALL_1")!.itemId);
        _home.Play(1);
        int before = Heard.Count();
        _home.Do("click AcceptButton; wait 1");
        // The names are sorted because their sequence within one click does not matter. The list
        // must be complete: a landing sound or a tap on the new piece would be a fourth entry.
        Assert.Equal(["BUILD_START", "TAP_TILL", "button_click"], Heard.Skip(before).Order());
        Assert.NotNull(PlacementBarCtrl.instance); // for the second piece
    }

    [Fact]
    public void The_music_of_the_editor_starts_when_it_opens()
    {
        OpenEditor();
        _home.Play(2);
        // The music may follow the closing of the doors by at most a second, and must not begin
        // before it.
        Assert.InRange(TimeBetween("transition_smash", "beats_edit_mode"), 0, 1);
    }

    [Fact]
    public void Each_wall_that_is_put_back_in_the_editor_only_sounds_like_landing()
    {
        OpenEditor();
        // Clears the walls and chooses the fence before the count, so that only the sounds of NEXT
        // WALL are compared.
        _home.Do("click ALL WALLS; wait 0.5; click Yes, Clear Them; wait 1; click FENCE; wait 1");
        int before = Heard.Count();
        _home.Do("click NEXT WALL; wait 0.5");
        Assert.Equal(["DROP_ANY", "button_click"], Heard.Skip(before).Order());
    }

    [Theory]
    [InlineData("DECO_PALM", "DROP_ANY")] // finished at once
    [InlineData("WALL_1", "BUILD_START")]
    public void A_new_item_has_a_single_sound_when_it_lands(string name, string sound)
    {
        SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName(name)!.itemId);
        _home.Do("wait 1");
        _home.WaitsForResponses = false; // the server answers a little later
        // The steps continue while the answer is still on its way. If the click played one sound
        // and the answer another, both would be on record after the next second.
        _home.Do("click AcceptButton; wait 0.2");
        _home.WaitsForResponses = true;
        _home.Do("wait 1");
        // Rules out both sounds in a row, and the next line tells which of the two it was.
        Assert.Single(Heard, played => played is "DROP_ANY" or "BUILD_START");
        Assert.Contains(sound, Heard);
    }

    [Theory]
    [InlineData("click BuildButton", "BUILD_START")]
    [InlineData("click QuickBuildButton; wait 0.5; click 80 Diamonds", "BUILD_END BUILD_SUCCESS")]
    public void An_upgrade_that_is_finished_at_once_does_not_sound_like_its_start(string steps, string heard)
    {
        SceneController.instance!.eventsHelper.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("turret_1_4"));
        // A normal upgrade is heard when it starts. One that is finished with diamonds skips that
        // sound and is heard with the two sounds of its end.
        _home.Do($"wait 1; click UPGRADE; wait 1; {steps}; wait 2");
        Assert.Equal(heard, string.Join(' ', Heard.Where(static name => name is "BUILD_START" or "BUILD_END" or "BUILD_SUCCESS")));
    }

    [Fact]
    public void Turning_a_row_of_fences_clicks_once()
    {
        var scene = SceneController.instance!;
        var fence = scene.itemsHelper.GetSceneItem("wall_1_14")!;
        scene.eventsHelper.SetSelectedItem(fence);
        // In this mode TURN acts on the whole row, so a sound for each piece would raise the count
        // by more than one.
        scene.wallHelper.EnableRowSelectionMode(true, fence);
        _home.Play(1);
        int before = Times("button_click");
        _home.Do("click TURN");
        Assert.Equal(before + 1, Times("button_click"));
    }

    /// <summary>
    /// Tyres only squeal in a hurry, because police cars patrol the city all day. The saucer and the spider have no tyres.
    /// </summary>
    [Fact]
    public void Only_fast_vehicles_with_tyres_squeal_in_bends()
    {
        _home.Do("city 2");
        // Forty seconds of ordinary driving in the city must pass without squealing tyres.
        _home.Play(40);
        Assert.DoesNotContain("BRAKE_SKID", Heard);
        var scene = SceneController.instance!;
        var police = scene.itemsHelper.GetSceneItems().Find(static item => item is { missionCopCarHelper: not null, Node.Active: true })!;
        Assert.Equal([true, true, false, false],
            [Squeals(scene.missionHelper.mobVan!), Squeals(police), Squeals(Add("MERC_9_L1")), Squeals(Add("MERC_11_L1"))]);

        SceneItemBaseCtrl Add(string who) => scene.itemsHelper.AddSceneItem(
            new() { ["i"] = Items.instance.GetItemByName(who)!.itemIdOrg, ["x"] = -20, ["z"] = -20 }, null, "")!;

        bool Squeals(SceneItemBaseCtrl driver)
        {
            int before = Times("BRAKE_SKID");
            // A driver that wanders could choose another way and miss the corner.
            driver.aiHelper.StopWander();
            driver.walkHelper!.speedOverride = -1;
            // The way leads 40 units along X and then 38 along Z, with a bend of about 90 degrees
            // between these two long parts.
            foreach (var corner in (ReadOnlySpan<Vector3>)[new(20, 0, 20), new(-20, 0, 18), new(-18, 0, -20)])
            {
                driver.walkHelper.WalkToPoint(corner);
                _home.PlayUntil(() => !driver.walkHelper.IsRunning, "the end of the way");
            }
            return Times("BRAKE_SKID") > before;
        }
    }

    [Fact]
    public void The_van_in_a_city_opens_its_doors_when_the_player_can_see_it()
    {
        SceneController.instance!.sceneLoadHelper.LoadMissionSceneForMissions(Items.instance.GetCities().First());
        _home.PlayUntil(() => Times("CAR_DOOR_OPEN") > 0, "the door");
        // PlayUntil stops as soon as the door is heard, so this checks the very moment of the
        // sound: the transition must already be gone.
        Assert.Null(TransitionWindowCtrl.instance);
    }

    /// <summary>The van waits at the target while the player repeats a job.</summary>
    [Fact]
    public void The_van_only_brakes_if_it_has_moved()
    {
        _home.Do("city 2; job 4; click ButtonDoIt; wait 0.5");
        var jobs = SceneController.instance!.missionHelper;
        DropOne();
        _home.PlayUntil(() => !jobs.mobVan!.walkHelper!.IsRunning, "the van");
        // The van has driven to the target once. The repeated job below finds it there, so the
        // count must stay at one.
        Assert.Equal(1, Times("BRAKE_STOP"));
        _home.Do("key Escape; wait 0.5; click ButtonDoIt; wait 0.5");
        DropOne();
        _home.Play(1);
        Assert.Equal(1, Times("BRAKE_STOP"));

        // Drops a unit about 6 units beside the target of the job, wherever that is in the city.
        void DropOne() => Assert.NotNull(jobs.DropUnitToScene(jobs.missionExecInfo!.sceneItem.GetPosition() + new Vector3(6, 0, 1)));
    }

    [Fact]
    public void The_van_brakes_where_the_player_has_sent_it()
    {
        _home.Do("city 2; wait 1; tap 5 5; wait 5");
        Assert.Equal(1, Times("BRAKE_STOP"));
    }

    [Fact]
    public void A_job_that_pays_cash_and_product_only_sounds_like_cash()
    {
        _home.Do("city 2; job 3; click ButtonDoIt; wait 0.5");
        var jobs = SceneController.instance!.missionHelper;
        var target = jobs.missionExecInfo!.sceneItem;
        // Units are dropped until the job no longer waits for them. The target is then brought
        // down directly, which makes the result independent of the fight.
        var beside = target.GetPosition() + new Vector3(6, 0, 1);
        while (jobs.missionExecInfo.status == MissionExecInfo.Status.Waiting) jobs.DropUnitToScene(beside);
        target.aiHelper.OnHealthReachZero();
        _home.PlayUntil(static () => MissionResultWindowCtrl.instance is not null, "the result");
        _home.Play(0.5f);
        Assert.Equal(["COLLECT_CASH"], Heard.Where(static name => name.StartsWith("COLLECT_", StringComparison.Ordinal)));
    }

    /// <summary>Repairs that the camera does not show follow each other quickly.</summary>
    [Fact]
    public void Repairs_that_end_together_only_chime_once()
    {
        int before = Times("BUILD_SPARKS");
        // The four repairs begin within 0.3 seconds and end just as close together, so their
        // chimes would overlap.
        foreach (string id in (string[])["taco01", "pub01", "am01", "tc"])
        {
            var house = SceneController.instance!.itemsHelper.GetSceneItem(id)!;
            // The house must be destroyed first, so that there is something to repair.
            house.SetState(SceneItemState.Destroyed);
            house.uiHelper.ShowRepairProgress(true);
            _home.Play(0.1f);
        }
        _home.Play(3);
        Assert.Equal(1, Times("BUILD_SUCCESS"));
        Assert.True(Times("BUILD_SPARKS") > before); // the builders at work
    }

    /// <summary>The squad gets in one after the other, within about two seconds.</summary>
    [Fact]
    public void Van_doors_are_heard_once_when_the_squad_gets_in()
    {
        _home.Do("city 1; wait 3");
        var van = SceneController.instance!.missionHelper.mobVan!.vehicleHelper!;
        var (opened, closed) = (Times("CAR_DOOR_OPEN"), Times("CAR_DOOR_CLOSE"));
        // Eight people at intervals of 0.25 seconds take two seconds. Opening the doors again must
        // neither be heard nor let them close in between, so one sound of each kind remains.
        for (int i = 0; i < 8; i++)
        {
            van.OpenDoors();
            van.CloseDoors(1);
            _home.Play(0.25f);
        }
        _home.Play(1);
        Assert.Equal((opened + 1, closed + 1), (Times("CAR_DOOR_OPEN"), Times("CAR_DOOR_CLOSE")));
        // After the doors have closed, opening them is heard again, so the sound is not simply
        // switched off.
        van.OpenDoors();
        Assert.Equal(opened + 2, Times("CAR_DOOR_OPEN"));
    }

    /// <summary>The doors of the transition hide the window that closes.</summary>
    [Fact]
    public void Windows_are_silent_during_a_transition()
    {
        UIController.instance!.ShowMarketWindow();
        _home.Play(2);
        int before = Heard.Count();
        _home.Do("visit 500103; wait 1");
        // The sounds of windows are part of the filter, so the closing market would show up as
        // window_close between those of the transition.
        Assert.Equal(["woosh_fast", "transition_smash", "woosh_fast"],
            Heard.Skip(before).Where(static name => name is "woosh_large" or "window_close" or "woosh_fast" or "transition_smash"));
    }

    [Fact]
    public void News_have_a_single_sound_when_they_slide_in_and_none_when_they_leave()
    {
        int before = Heard.Count();
        UIController.instance!.ShowSlideInPanel(new()
        {
            prefab = Templates.SlideInPanelItemXpGain, options = new SlideInPanelItemXpGainOptions { xpDelta = 5 },
        });
        _home.PlayUntil(IsShown, "the news");
        _home.PlayUntil(() => !IsShown(), "their end");
        _home.Play(1);
        // The complete list is compared after the panel has left, so a sound for leaving would be
        // a second entry.
        Assert.Equal(["woosh_quick"], Heard.Skip(before));

        // A panel that is kept but inactive counts as gone.
        bool IsShown() => _home.App.Screen.Down<SlideInPanelCtrl>() is { Node.Active: true };
    }

    [Fact]
    public void A_window_that_closes_behind_a_reward_is_silent()
    {
        UIController.instance!.ShowMarketWindow();
        _home.Play(2);
        int before = Times("window_close");
        UIController.instance.ShowGains("Bonus", new() { [Stat.SpecialCash] = 20 }, source: null);
        // Just enough time for the reward to appear, so that the market closes behind it.
        _home.Play(0.02f);
        WindowOverlayManager.instance!.CloseAllActiveWindows();
        _home.Play(1);
        Assert.Equal(before, Times("window_close"));
    }

    /// <summary>A card is also selected when the window or another tab opens, which have their own sounds.</summary>
    [Fact]
    public void Only_cards_that_the_player_selects_have_a_sound()
    {
        _home.Do("click BuildButton; wait 1; click DECORATIONS; wait 1");
        Assert.Equal(0, Times("select_unit"));
        _home.Do("click PLASTIC FLAMINGO; wait 0.2");
        Assert.Equal(1, Times("select_unit"));
    }

    /// <summary>The list of units is filled again, and its card shows the next level.</summary>
    [Fact]
    public void Finished_research_does_not_sound_like_a_selection()
    {
        _home.Do("tap merc_workshop_1; wait 1; click UPGRADE CREW; wait 1; click GOON; click RESEARCH; wait 1");
        int before = Times("select_unit");
        // Ten days pass on the clock at once, which ends the research without playing through it.
        _home.Clock.Advance(TimeSpan.FromDays(10));
        _home.PlayUntil(() => Times("BUILD_SUCCESS") > 0, "its end");
        _home.Play(1);
        Assert.Equal(before, Times("select_unit"));
    }

    /// <summary>The gunner on the tower fires five shots in each round. The sound of the gun contains all of them.</summary>
    [Fact]
    public void A_gun_with_several_shots_is_heard_once_per_round()
    {
        _home.Do("attack BOSS_4_FIGHT_L5; wait 3");
        _home.DropAllUnits(pause: 0.3f);
        _home.Play(5);
        // One sound for each of the five shots would exceed the upper limit within a single round.
        Assert.InRange(Times("FIRE_RATTLE"), 1, 4);
    }

    [Fact]
    public void Each_mine_is_heard_when_it_explodes_in_a_raid()
    {
        _home.Do("attack 500040; wait 1");
        var scene = SceneController.instance!;
        var mine = scene.itemsHelper.GetSceneItems().Find(static item => item.mineHelper is not null)!;
        // The same sound has just started on the node of the mine. The limit on repeated sounds
        // must not swallow the explosion that follows.
        SoundController.instance.PlaySceneSound("HIT_BLAST", mine.Node); // a rocket
        int before = Times("HIT_BLAST");
        mine.SetDestroyed();
        Assert.Equal(before + 1, Times("HIT_BLAST"));
    }

    [Theory, InlineData("AchievementCollectWindow"), InlineData("WelcomeBackWindow")]
    public void A_window_with_a_reward_opens_with_a_single_sound(string window)
    {
        int before = Heard.Count();
        _home.Do($"open {window}");
        // Music and the counting sound may also start with the window, so they are left out.
        Assert.Equal(["window_success"], Heard.Skip(before).Where(static name => SoundBook.Piece(name) is null && name != "number_scroll"));
    }

    /// <summary>The window itself closes later, behind the doors of the transition.</summary>
    [Fact]
    public void The_gun_that_fired_the_stars_is_closed_when_the_player_goes_home()
    {
        _home.Do("attack 500040; open AttackResultWindow; wait 2; click HOME");
        Assert.Contains("attack_won_gun_close", Heard);
        _home.Do("home; wait 1");
        // Checked again at home, because the window closes in the meantime and must not play the
        // sound a second time.
        Assert.Equal(1, Times("attack_won_gun_close"));
    }

    /// <summary>They come from buildings, whose doors and chandeliers are not heard on the street.</summary>
    [Fact]
    public void Vehicles_that_bring_the_squad_do_not_sound_like_buildings()
    {
        _home.Do("attack 500040; wait 4");
        // Shows that the vehicles have arrived. Without them, the missing sound of a door would
        // prove nothing.
        Assert.Contains("BRAKE_STOP", Heard);
        Assert.DoesNotContain("TAP_DOOR", Heard);
    }

    [Fact]
    public void A_gunner_in_training_shows_as_many_shots_as_are_heard()
    {
        var scene = SceneController.instance!;
        var shop = scene.itemsHelper.GetSceneItem("am01")!;
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(shop, Items.instance.GetItemByName("MOB_6_L1")!, 1, null);
        scene.eventsHelper.SetSelectedItem(shop);
        _home.PlayUntil(() => Times("FIRE_RATTLE") == 1, "the first round");
        int shots = 0; // from the second shot to the first one of the next round
        // The first shot is already in the air when the loop begins, so it is not counted. The
        // loop ends with the step in which the second round is heard, and the shot of that step is
        // counted: 4 + 1 = 5.
        for (int before = Flying(), now; Times("FIRE_RATTLE") == 1; before = now)
        {
            // The steps are short, so that two shots do not fall into one comparison.
            _home.Play(0.01f);
            now = Flying();
            if (now > before) shots++;
        }
        Assert.Equal(5, shots);

        int Flying() => scene.particlesHelper.CountActive("SHOT_BULLET");
    }

    [Fact]
    public void The_chainsaw_on_the_beach_is_only_heard_when_it_is_in_view_and_never_during_a_raid()
    {
        // Three situations without the sound: the hood without looking there, a raid with the
        // camera on the place, and a visit without looking there. Only the visit with the camera
        // on it, below, may be heard.
        _home.Do("wait 15; attack 500040; look -26 4; wait 15; visit; wait 15");
        Assert.DoesNotContain("METAL_DROP", Heard);
        _home.Do("look -26 4; wait 15");
        Assert.Single(Heard, "METAL_DROP");
    }
}
