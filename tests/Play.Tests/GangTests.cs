/*
 * Plays the gang's features from the state "month": changing gangs, requesting and donating backup
 * units, and friendly fights. xUnit creates a new instance for each test, so the constructor
 * brings the player to a visible hood and Dispose ends that Home again, without sharing state
 * between tests. The tests mix script commands with direct calls to the window controller and the
 * scene's helpers, and raise socket events to imitate messages from the server. After a restart,
 * Arrive has to be called again before the hood is used.
 */
namespace Play.Tests;

/// <summary>The player as a member of a gang: joining, backup units, and friendly fights.</summary>
public sealed class GangTests : IDisposable
{
    readonly Home _home = new(start: "month");

    public GangTests() => Arrive();

    /// <summary>
    /// Read anew at each use, since the controller can change with a restart. Do not keep it in a
    /// field.
    /// </summary>
    static SceneController Scene => SceneController.instance!;

    /// <summary>
    /// Belongs to the scene that is shown: during a visit or a friendly fight, this is the gang
    /// house of the other player.
    /// </summary>
    static SceneItemBaseCtrl House => Scene.itemsHelper.GetClanBuilding()!;

    static string Look => House.renderHelper.Thing!.Look!.Name;

    /// <summary>
    /// Adds up the units of all kinds in the gang house, so 3 of one kind and 2 of another give 5.
    /// Compare values only if both were read in the player's own hood.
    /// </summary>
    static int Backup => Scene.unitsHelper.GetInstanceUnitCounts(House.instanceId).Values.Sum();

    public void Dispose() => _home.Dispose();

    [Fact]
    public void The_countdown_to_the_next_request_begins_with_the_full_time_at_most()
    {
        // Puts the game's clock one second back. A countdown calculated as the end time minus this
        // clock would begin one second above the full cooldown, which the upper bound below
        // rejects.
        User.instance.config.UpdateData(new() { ["now"] = (long)User.instance.Now() - 1 }); // behind the server's clock
        UIController.instance!.ShowClanGiftRequestWindow();
        _home.Do("wait 1; click CALL THEM");
        _home.PlayUntil(static () => SI_ClanBuildingHelper.GetRequestRemainingTime() > 0, "the countdown");
        Assert.InRange(SI_ClanBuildingHelper.GetRequestRemainingTime(), 1, Items.instance.BackupCooldown);
    }

    [Fact]
    public void The_group_picture_of_a_gang_shows_different_people()
    {
        for (int gang = 700_001; gang <= 700_008; gang++)
        {
            UIController.instance!.ShowClanWindowSingle($"{gang}");
            _home.Play(1);
            var page = _home.App.Screen.Down<ClanViewContainerCtrl>()!;
            string[] looks = [.. page.Members.Node.Diorama.All<Model>().Select(static member => member.Look)];
            // The first number makes sure that five people are in the picture, the second that no
            // look occurs twice among them.
            Assert.Equal((5, 5), (looks.Length, looks.Distinct().Count()));
            _home.Do("key Escape; wait 1");
        }
    }

    [Fact]
    public void The_members_of_another_gang_appear_together_with_their_names()
    {
        UIController.instance!.ShowClanListWindow();
        _home.Do("wait 1; click The Tan Lines");
        // Stops at the first sight of a row, so names that are filled in later are caught. It also
        // ensures that there is a row, because Assert.All accepts an empty list.
        _home.PlayUntil(() => _home.App.Screen.Down<PlayerRowCtrl>() is not null, "the members");
        Assert.All(_home.App.Screen.All<PlayerRowCtrl>(), static row => Assert.NotEqual("", row.Name.Text));
    }

    [Fact]
    public void The_player_has_the_place_in_the_gang_that_matches_the_level()
    {
        UIController.instance!.ShowClanProfile();
        _home.Play(1);
        var list = _home.App.Screen.Down<ClanViewContainerCtrl>()!.List;
        int level = (int)User.instance.stats.level;
        // Counts only members with a higher level. With 3 of them, the player is expected at place
        // 4, ahead of others with the same level.
        int stronger = User.instance.info.clan!.members.list.Count(member => member.user.stats.level > level);
        // Scrolls to the player's row, whose index equals the number of stronger members, because
        // the search below only finds rows that are on the screen.
        list.At = list.StartOf(stronger);
        _home.Play(0.1f);
        var mine = _home.App.Screen.All<PlayerRowCtrl>().Find(static row => row.Name.Text == User.instance.info.name);
        Assert.Equal($"{stronger + 1}", mine?.Place.Text);
    }

    /// <summary>
    /// Follows one player through the whole change: leaving, being refused, joining after the wait,
    /// and requesting backup. The steps depend on each other, so their order matters.
    /// </summary>
    [Fact]
    public void A_player_can_change_gangs_after_a_wait_and_receive_backup()
    {
        string former = User.instance.info.clanId;
        UIController.instance!.ShowClanProfile();
        _home.Do("until LeaveButton; wait 0.5; click LeaveButton; wait 0.5; click Yes, Leave; until CloseButton; wait 1");
        // Leaving has to clear both the membership and the emblem on the house before another gang
        // is tried.
        Assert.Equal("", User.instance.info.clanId);
        Assert.Null(House.gangHelper!.Emblem);
        UIController.instance.ShowClanGiftWindow(); // from a notification that is still in the list
        _home.PlayUntil(() => FindOpen(former) is not null, "other gangs");

        // The first attempt comes too early and must be refused with an explanation. The same
        // steps succeed after the clock was advanced by an hour.
        Join();
        Assert.True(_home.Shows("You have to wait") && _home.Shows("No gang will take you in"));
        _home.Do("click OK; wait 0.5");
        _home.Clock.Advance(TimeSpan.FromHours(1));
        Join();
        _home.PlayUntil(static () => User.instance.info.clanId != "", "a gang");
        Assert.NotEqual(former, User.instance.info.clanId);
        _home.PlayUntil(static () => House.gangHelper!.Emblem is not null, "its emblem on the roof");
        _home.Do("until CHAT; wait 0.5; click CHAT");
        _home.PlayUntil(() => _home.App.Screen.Down<FeedListWidgetCtrl>()!.items.Any(static item => item.text.Contains("Marina Marlin")),
            "a welcome");
        _home.Do("click BACKUP; until RequestButton; wait 0.5");

        // Taken before the request, because the gang house may already contain units. The request
        // must add the full number to them.
        int before = Backup;
        _home.Do("click RequestButton; wait 0.5; click MessageButton; wait 0.5; type Bring helmets; click SEND");
        // The second click on SEND hits the closing window and must not cause an error from a
        // repeated request.
        _home.Do("wait 0.3; click SEND; wait 0.3"); // the window stays open for a moment after the request
        Assert.False(_home.Shows("Unknown Error"));
        _home.PlayUntil(static () => SI_ClanBuildingHelper.GetRequestRemainingTime() > 0, "the countdown");
        _home.PlayUntil(() => _home.Shows("Bring helmets"), "the request among the others");
        // The ten minutes pass while the game is closed, so the units that arrived in the meantime
        // must be there after loading.
        _home.Restart(() => _home.Clock.Advance(TimeSpan.FromMinutes(10)));
        Arrive();
        Assert.Equal(before + Items.instance.MaxBackupUnits, Backup);

        // Opens the list anew for each attempt and picks a gang with open doors other than the
        // former one. It does not check the result, because the first attempt is meant to fail.
        void Join()
        {
            UIController.instance!.ShowClanListWindow("top");
            _home.PlayUntil(() => FindOpen(former) is not null, "another gang with open doors");
            FindOpen(former)!.OnClickRow();
            _home.Do("until JoinButton; wait 0.5; click JoinButton; wait 1");
        }
    }

    [Fact]
    public void Backup_units_have_blue_rings_and_are_used_up_in_fights()
    {
        int before = Backup;
        _home.Do("attack 500040; wait 0.5");
        var cards = _home.App.Screen.All<AttackModeOverlayUnitItemCtrl>();
        // The marked cards together must offer exactly the units in the gang house, so none is
        // missing or listed as the player's own.
        Assert.Equal(before, cards.Where(static card => card.GangMark.Active).Sum(static card => card.Unit!.count));
        // The owner and the kind of unit must both be set before the drop, so that the unit is
        // taken from the backup and not from the player's crew.
        Scene.attackHelper.SetUnitOwnerType(SC_AttackHelper.UnitOwnerType.Clan);
        Scene.attackHelper.SetSelectedUnitConf(cards.Find(static card => card.GangMark.Active)!.Unit!.unitConf);
        Assert.Equal(SI_RenderHelper.Friends, Scene.attackHelper.DropUnitToScene(new(26, 0, 2))!.renderHelper.Thing!.Ring);
        _home.Do("wait 0.5; click End; wait 0.5; click Yes, End Attack; until HOME; wait 1; click HOME");
        // The scene mode alone is not enough, since the transition can still cover the hood.
        _home.PlayUntil(static () => Scene.sceneMode == SceneModes.Play && TransitionWindowCtrl.instance is null, "home");
        // One unit was dropped, so exactly one is gone, although the fight was ended right away.
        // Those that stayed behind are kept.
        Assert.Equal(before - 1, Backup);
    }

    [Fact]
    public void Gang_members_donate_backup_units_to_each_other()
    {
        // Imitates the message about a merc from another member. It is raised directly on the
        // socket's event, so no other player is needed.
        Json arrival = new()
        {
            ["id"] = House.instanceId, ["a"] = "new_unit", ["iid"] = $"{Items.instance.GetItemByName("MERC_3_L1")!.itemId}",
            ["f"] = User.instance.info.clan!.members.list[0].user.userId,
        };
        int before = Backup;
        SocketController.instance.OnSceneUpdate.Raise(new("scene_update", "", arrival));
        _home.PlayUntil(() => _home.Shows("You received 1"), "the merc");
        Assert.Equal(before + 1, Backup);
        // The same message for another building must not change the number of units in this house.
        arrival["id"] = "elsewhere";
        SocketController.instance.OnSceneUpdate.Raise(new("scene_update", "", arrival));
        _home.Play(1.5f);
        Assert.Equal(before + 1, Backup);

        Assert.NotEqual(0, User.instance.atomic.clanGiftRequestCount); // there is always a member who needs help
        int own = Own();
        UIController.instance!.ShowClanGiftWindow();
        _home.Do("until DonateButton; wait 0.5; click DonateButton; wait 1; click SceneItemPreviewCampUnitsWidgetItem");
        _home.PlayUntil(() => Own() == own - 1, "one less at home");
        Assert.Equal(1, User.instance.stats.currentGangBackupDonateCount);

        // quick clicks: the window stays open for a moment after the last unit
        for (int click = 1; click <= Items.instance.MaxBackupUnits; click++)
            _home.Do("click SceneItemPreviewCampUnitsWidgetItem; wait 0.4");
        // One merc was sent before the loop, which then clicks as often as the limit. If the limit
        // were 5, there would be 6 clicks but only 5 mercs may leave: the last click must do
        // nothing.
        Assert.Equal(own - Items.instance.MaxBackupUnits, Own());
        Assert.False(_home.Shows("Others were faster"));

        // Leaves out the gang house, because donations must come from the player's own units and
        // not from received backup.
        static int Own() => Scene.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true).Values.Sum();
    }

    [Fact]
    public void A_quick_click_on_the_last_merc_of_a_kind_does_not_send_another_one()
    {
        var camps = Scene.unitsHelper.GetUnits();
        string merc = $"{Items.instance.GetItemByName("MERC_1_L1")!.itemId}";
        string[] homes = [.. camps.Keys.Where(camp => camps[camp]![merc] is not null)];
        // Leaves a single merc of this kind in the first camp that knows it, and none in the
        // others, so one click uses up the last.
        foreach (string camp in homes) camps[camp]![merc] = camp == homes[0] ? 1 : 0;
        UIController.instance!.ShowClanGiftWindow();
        _home.Do("until DonateButton; wait 0.5; click DonateButton; wait 1");
        int[] listed = Listed();
        // Without the server, no answer can update the list, so the check sees only what the game
        // does at the click itself.
        _home.StopServer();
        _home.Do("click x1");
        // The card has to stay in its place with a count of zero. If it vanished, the next card
        // would move under the mouse, and a second quick click would send a different merc.
        Assert.Equal(listed, Listed());
        Assert.True(_home.Shows("x0"));

        int[] Listed() => [.. _home.App.Screen.Down<ClanGiftDonateWindowCtrl>()!
            .List.All<SceneItemPreviewCampUnitsWidgetItemCtrl>().Select(static card => card.Unit!.itemId)];
    }

    [Fact]
    public void A_click_sends_a_merc_even_if_the_crew_changes_while_the_button_is_down()
    {
        UIController.instance!.ShowClanGiftWindow();
        _home.Do("until DonateButton; wait 0.5; click DonateButton; wait 1");
        int own = Own();
        // The update comes after 0.1 seconds, while the button is held for 0.3, so it falls
        // between press and release. The click must survive it.
        Main.instance!.After(0.1f, static () => Scene.unitsHelper.OnCampUnitsUpdate.Raise("mrc01"));
        _home.Do("hover SceneItemPreviewCampUnitsWidgetItem; hold 0.3; wait 1");
        Assert.Equal(own - 1, Own());

        static int Own() => Scene.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true).Values.Sum();
    }

    [Fact]
    public void The_sign_for_backup_requests_does_not_cover_the_countdown_to_the_next_one()
    {
        // The request is sent straight to the server's interface, since only its two signs in the
        // hood matter here, not the window.
        IO.Api("clans/ask_backup", new() { ["m"] = "" }, options: IORequestOptions.Signed);
        // Both signs are compared at several zoom levels, because a distance that suffices at one
        // may be too small at another.
        foreach (int zoom in (int[])[6, 10, 20])
        {
            _home.Do($"zoom {zoom}; look {House.GetPosition().X} {House.GetPosition().Z}; wait 1.1");
            var (sign, countdown) = (_home.App.Screen.Down<SIC_BackupRequestIconCtrl>()!, _home.App.Screen.Down<SIC_MercRequestCtrl>()!);
            Assert.False(sign.Node.Seen.Overlaps(countdown.Node.Seen), $"Zoom {zoom}: {sign.Node.Seen} covers {countdown.Node.Seen}");
        }
    }

    /// <summary>The server adds the new merc to the camp up to two seconds before the game does.</summary>
    [Fact]
    public void A_merc_who_is_ready_at_the_time_of_a_donation_is_added_only_once()
    {
        var (pub, merc) = (Scene.itemsHelper.GetSceneItem("pub01")!, Items.instance.GetItemByName("MERC_1_L1")!.itemId);
        // Afterwards, the donated merc comes from the camp into which the new one moves.
        Scene.itemsHelper.GetSceneItem("mrc01")!.ioHelper.DoAction(
            new() { [HoodAction.Code] = HoodAction.Dismiss, ["iid"] = merc, ["rc"] = 3 });
        // Queued before the window opens, so that this merc becomes ready at the moment of the
        // donation.
        Scene.ioHelper.AddUnitToTrainingQueue(pub, Scene.researchHelper.GetUnitConfCurrentMasteryLevel(merc)!);
        UIController.instance!.ShowClanGiftWindow();
        _home.Do("until DonateButton; wait 2; click DonateButton; wait 1");
        int own = Own();
        // Advances the clock by exactly the remaining training time. Free space in the camps is
        // left out of this calculation.
        _home.Clock.Advance(TimeSpan.FromSeconds(Items.instance.GetInstanceTrainingQueueTotalTimeRemaining(
            User.instance, pub.instanceId, (long)User.instance.Now(), considerCampSpaceAvailability: false)));
        // Raises the click directly, without a script command, right after the clock was advanced.
        _home.App.Screen.Down<ClanGiftDonateWindowCtrl>()!.List.Children.ToArray().OfType<Box>().First().Click.Raise();
        _home.Play(0.05f);
        // At first only the donation is visible. The new merc follows within the next three
        // seconds: 20 units become 19, then 20 again. A total of 21 would mean that the new one
        // was added twice.
        Assert.Equal(own - 1, Own());
        _home.Play(3);
        Assert.Equal(own, Own());

        static int Own() => Scene.unitsHelper.GetAllUnitCounts(null, ignoreClanBuilding: true).Values.Sum();
    }

    [Fact]
    public void The_gang_house_is_available_in_cities()
    {
        // In a city the player's own hood is not the current scene, but the window must still know
        // how many beds are taken.
        _home.Do("city 1");
        UIController.instance!.ShowClanGiftWindow();
        _home.Do("until RequestButton; wait 0.5");
        Assert.True(_home.Shows("beds taken"));
    }

    [Fact]
    public void Requesting_backup_without_a_gang_house_offers_to_build_one()
    {
        // From here on, House has no building to return, so this test must not use it again.
        Scene.itemsHelper.RemoveSceneItem(House.instanceId);
        UIController.instance!.ShowClanGiftRequestWindow();
        _home.Do("until OK; wait 0.5; click OK; wait 1");
        Assert.True(_home.Shows("Gang House") && _home.Shows("BUILD"));
    }

    [Fact]
    public void A_friendly_fight_can_be_started_while_visiting_a_gang_member()
    {
        string mate = User.instance.info.clan!.members.list[0].user.userId;
        _home.Do($"visit {mate}; wait 0.5");
        Assert.True(_home.Shows("Gang Member"));
        // Waits for both, because the emblem needs the bare version of the house, which leaves its
        // place free.
        _home.PlayUntil(static () => Look.EndsWith("/bare") && House.gangHelper!.Emblem is not null, "the emblem on its free place");
        _home.Do("click FRIENDLY FIGHT");
        _home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null
            && TransitionWindowCtrl.instance is null, "the fight");
        Assert.Equal(AttackInfo.AttackType.ClanFriendlyFight, Scene.attackHelper.attackInfo.attackType);
        // The house keeps its bare look in the fight, although the emblem is removed.
        Assert.EndsWith("/bare", Look);
        Assert.Null(House.gangHelper!.Emblem); // not shown in fights
    }

    [Fact]
    public void The_attack_button_in_a_members_profile_begins_a_friendly_fight()
    {
        UIController.instance!.VisitProfile(User.instance.info.clan!.members.list[0].user, asksFirst: false);
        _home.Do("wait 1; click ProfileWindow/AttackButton");
        _home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null, "the fight");
        // The profile is another way into the fight and must choose the same type of attack as the
        // button shown during a visit.
        Assert.Equal(AttackInfo.AttackType.ClanFriendlyFight, Scene.attackHelper.attackInfo.attackType);
    }

    [Fact]
    public void A_friendly_fight_leads_back_to_the_gang()
    {
        Scene.sceneLoadHelper.LoadUserSceneForAttack(
            User.instance.info.clan!.members.list[0].user, AttackInfo.AttackType.ClanFriendlyFight);
        _home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null, "the fight");
        // The fight's controls can exist before the scene is visible, so both are awaited before
        // End is clicked.
        _home.PlayUntilSceneIsVisible();
        _home.Do("wait 1; click End");
        _home.PlayUntil(static () => AttackResultWindowCtrl.instance is not null, "the result");
        _home.Do("wait 1; click MY GANG; wait 1");
        Assert.NotNull(_home.App.Screen.Down<ClanViewContainerCtrl>());
    }

    /// <summary>There is nothing to win in these fights.</summary>
    [Fact]
    public void The_replay_of_a_friendly_fight_shows_no_loot()
    {
        _home.Do($"visit {User.instance.info.clan!.members.list[0].user.userId}; wait 0.5; click FRIENDLY FIGHT");
        _home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null
            && TransitionWindowCtrl.instance is null, "the fight");
        // Makes sure that a unit really took part before the fight is ended and replayed.
        Assert.NotNull(Scene.attackHelper.DropUnitToScene(new(26, 0, 2)));
        _home.Do("wait 2; click End; wait 0.5; click Yes, End Attack; until AttackResultWindow; wait 1; click HOME; home; replay");
        var display = ReplayModeOverlayWindowCtrl.instance!;
        Assert.Equal((false, false), (display.Cash.Node.Active, display.Product.Node.Active));
        Assert.StartsWith("fought ", display.Note.Text);
    }

    [Fact]
    public void A_friendly_fight_begins_even_if_there_is_no_room_for_loot()
    {
        var stats = User.instance.stats;
        // Fills the cash to its maximum, so that nothing more could be taken home.
        stats.cash = stats.GetMaxStatsByName(Stat.Cash);
        var mate = User.instance.info.clan!.members.list[0].user;
        Scene.sceneLoadHelper.LoadUserSceneForAttack(mate, AttackInfo.AttackType.ClanFriendlyFight);
        _home.Play(0.5f);
        Assert.Null(_home.App.Screen.Down<MessageWindowCtrl>());
        // Needed besides the missing message: a call that did nothing at all would not show a
        // message either.
        Assert.NotNull(TransitionWindowCtrl.instance);
    }

    /// <summary>
    /// Waits until the hood is loaded and also visible, then one more second. The tests rely on
    /// this before they click or count anything.
    /// </summary>
    void Arrive()
    {
        _home.PlayToHood();
        _home.PlayUntilSceneIsVisible();
        _home.Play(1);
    }

    /// <summary>
    /// Gives the first row on the screen with open doors that is not the former gang, or null while
    /// there is none, so it can be polled. The rows contain names with escaped markup, so the
    /// former name is escaped too. Otherwise a name with special characters would never match.
    /// </summary>
    ClanListItemCtrl? FindOpen(string former) => _home.App.Screen.All<ClanListItemCtrl>()
        .Find(row => row.Open.Active && row.Name.Text != Texts.EscapeMarkup(ClanStore.instance.GetClan(former)!.info.name));
}
