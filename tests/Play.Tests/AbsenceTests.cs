/*
 * Plays whole sessions through Home and checks what a returning player finds: ruins, the popup
 * about recent attacks, the repairs that follow it, notifications and ways to take revenge.
 * ComeBackToRuins restarts the game until there has been a raid, and CloseRecentAttacks then
 * closes the popup so that the repairs can begin. BeginRepair starts repairs directly, for the
 * tests of the camera. The game's state is reached through static instances such as User.instance
 * and SceneController.instance, so a test has to bring the game into the right state before it
 * reads them.
 */
namespace Play.Tests;

public sealed class AbsenceTests
{
    [Fact]
    public void Recent_attacks_and_repairs_are_shown_once_after_returning()
    {
        using var home = ComeBackToRuins();
        var (scene, hub) = (SceneController.instance!, PlayModeOverlayWindowCtrl.instance!);
        var ruins = Ruins();
        int raids = (int)User.instance.atomic.defenseCount;
        Assert.NotEmpty(ruins);
        // The update only repeats the level from the ruin's own configuration. Such an update must
        // not turn the ruin back into an intact house, which the next line checks.
        ruins[0].UpdateInstanceData(new() { [ThingField.Level] = ruins[0].itemConf!.masteryLevel }); // any news from the server
        Assert.Equal(ruins, Ruins());
        Assert.Equal($"{raids}", hub.AttackLogsButton.Waiting.Text);
        home.Play(3); // the popup comes before the player is busy
        // The popup has one row for each raid, and replaces the number on the button of the log
        // while it is open.
        Assert.Equal((raids, false), (Popup()!.List.Children.Length, hub.AttackLogsButton.Waiting.Active));
        // Nothing is repaired and nobody returns as long as the popup is open.
        Assert.Equal((ruins.Length, 0), (Ruins().Length, CountPeople()));
        home.Do("wait 0.5; click FIGHT LOG; wait 1");
        Assert.Equal((null, false), (Popup(), hub.AttackLogsButton.Waiting.Active));
        // there is no replay, because these attacks were not played out
        Assert.True(home.App.Screen.All<AttackLogItemCtrl>() is { Count: > 0 } lines
            && lines.TrueForAll(static line => !line.Replay.Active));
        home.Do("key Escape");
        home.PlayUntil(() => scene.repairStateHelper is { IsRepairState: false, IsDeserted: true }, "the builders");
        // The hood still counts as deserted here, so the residents must not be back yet.
        Assert.Equal(0, CountPeople());
        home.PlayUntil(() => !scene.repairStateHelper.IsDeserted, "the last house");
        home.Play(2);
        Assert.Empty(Ruins());
        Assert.NotEqual(0, CountPeople()); // residents return after the repairs
        // Neither a visit to another hood nor the restart below may bring back the popup or the
        // ruins.
        home.Do("visit 500101; visit; wait 8");
        Assert.Null(Popup());
        home.Do("later 1m");
        home.PlayToHood();
        home.Play(8);
        Assert.Equal((null, 0), (Popup(), Ruins().Length));

        // Items without a camp count as zero people.
        int CountPeople() => scene.itemsHelper.GetSceneItems().Sum(static house => house.unitsCampHelper?.GetAllUnitsList().Count ?? 0);
        RecentAttacksPopupWindowCtrl? Popup() => home.App.Screen.Down<RecentAttacksPopupWindowCtrl>();
        // Looks up the current scene on each call, because the test also counts ruins after a
        // restart. CountPeople is bound to the scene from the beginning of the test.
        static SceneItemBaseCtrl[] Ruins() =>
            [.. SceneController.instance!.itemsHelper.GetSceneItems().Where(static item => item.state == SceneItemState.Destroyed)];
    }

    [Fact]
    public void The_fight_log_keeps_its_scroll_position_while_the_player_looks_at_an_attacker()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("month"));
        home.PlayToHood();
        // Several absences fill the log, since it can only be scrolled to 100 if it is long
        // enough.
        for (int i = 0; i < 3; i++)
        {
            home.Do("later 2d");
            home.PlayToHood();
        }
        UIController.instance!.ShowAttackLogWindow();
        home.Play(1);
        View().At = 100;
        home.Do("click AttackLogList/ProfileButton; wait 1");
        Assert.NotNull(home.App.Screen.Down<ProfileWindowCtrl>());
        home.Do("key Escape; wait 1");
        Assert.Equal(100, View().At);

        // Searches for the list on each call, so the check also holds if the window is built again
        // after the profile closes.
        Scroll View() => home.App.Screen.Down<AttackLogListCtrl>()!.Node.Up<Scroll>()!;
    }

    [Fact]
    public void The_camera_stops_following_repairs_when_the_street_editor_opens()
    {
        using Home home = new(start: "month");
        var repair = BeginRepair(home);
        home.Play(2); // the first ruin is shown
        UIController.instance!.ShowEditModeRoadWindow();
        home.Play(0.2f);
        // The position is noted after the editor has opened. The other houses are repaired while
        // it stays open, and none of them may move the view.
        var seen = CameraController.instance!.Middle;
        home.PlayUntil(() => !repair.IsDeserted, "the last house");
        Assert.Equal(seen, CameraController.instance.Middle);
    }

    /// <summary>The player is about to click on something else. If the view moved, the click would hit another building.</summary>
    [Fact]
    public void The_camera_does_not_show_repairs_while_the_player_is_clicking()
    {
        using Home home = new(start: "month");
        var repair = BeginRepair(home);
        home.Do("wait 0.8");
        var seen = CameraController.instance!.Middle;
        // Each round compares the view before it taps, so the camera has had a second since the
        // previous tap to move by mistake.
        for (int i = 0; i < 8; i++)
        {
            Assert.Equal(seen, CameraController.instance.Middle);
            home.Do("tap tc; wait 1");
        }
        // Proves that the repairs were still running during the taps. Otherwise the camera would
        // have had no reason to move.
        Assert.False(repair.IsDeserted);
    }

    /// <summary>
    /// Starts the repair of three houses without a raid or a popup. The scene has to be loaded
    /// first, because the helper gets its user data; the list of houses is set before the helper is
    /// told that the scene is complete, and only then does the repair run. Callers use the returned
    /// helper to see when the hood is no longer deserted.
    /// </summary>
    static SC_RepairStateHelper BeginRepair(Home home)
    {
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        var scene = SceneController.instance!;
        var (repair, ruins) = (scene.repairStateHelper, Json.List());
        foreach (string house in (string[])["taco01", "am01", "pub01"]) ruins.Add(house);
        repair.SetRepairInfo(new() { ["bd"] = ruins }, scene.sceneLoadHelper.UserSceneData!);
        repair.OnSceneLoadComplete();
        Main.instance!.Run(repair.StartSceneRepair(focusTime: 10));
        return repair;
    }

    /// <summary>
    /// The upgrade arrives either before the repairs begin or while the builders are at work. In
    /// both cases the house must stay a building site until all repairs are over.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Upgrading_a_ruin_replaces_its_repair(bool hasRepairBegun)
    {
        using var home = ComeBackToRuins();
        var scene = SceneController.instance!;
        if (hasRepairBegun)
        {
            // The repairs only begin after the popup is closed.
            CloseRecentAttacks(home);
            home.PlayUntil(() => Repair() is not null, "the builders");
        }
        // Takes the house that is being repaired, or any ruin if the repairs have not begun.
        var ruin = Repair()?.Parent ?? scene.itemsHelper.GetSceneItems().First(static item => item.state == SceneItemState.Destroyed);
        ruin.UpdateInstanceData(new()
        {
            [ThingField.NextLevel] = ruin.itemConf!.masteryLevel, [ThingField.BuildBegan] = (long)User.instance.Now(),
        });
        // Without a begun repair, the popup is closed only now, so that the upgrade reaches the
        // ruin first.
        if (!hasRepairBegun) CloseRecentAttacks(home);
        home.PlayUntil(() =>
        {
            // Checked each time the condition is evaluated, so a short change to another state in
            // between is noticed too.
            Assert.Equal(SceneItemState.Building, ruin.state);
            return !scene.repairStateHelper.IsDeserted;
        }, "the last house");

        SIC_RepairProgressCtrl? Repair() => home.App.Screen.Down<SIC_RepairProgressCtrl>();
    }

    /// <summary>Buildings take over the nodes of the previous scene, and show the previous look until they have pictures.</summary>
    [Fact]
    public void Ruins_under_repair_are_not_shown_in_the_next_hood()
    {
        using var home = ComeBackToRuins();
        CloseRecentAttacks(home);
        home.PlayUntil(() => home.App.Screen.Down<SIC_RepairProgressCtrl>() is not null, "the builders");
        // Gives the ruins pictures by hand. A look without pictures might not be passed on to the
        // next scene, and the test would prove nothing.
        foreach (var thing in home.App.Scene.Standing) if (IsRuin(thing.Look)) thing.Look!.Show(pictures: new(), default, height: 1);
        home.Do("visit 500101");
        // Before is the look that a thing still shows from the previous scene.
        foreach (var thing in home.App.Scene.Standing) Assert.False(IsRuin(thing.Before), thing.Look?.Name);

        static bool IsRuin(Look? look) => look?.Name.EndsWith("/ruin", StringComparison.Ordinal) == true;
    }

    /// <summary>The player opens the quest book before the server has answered.</summary>
    [Fact]
    public void Recent_attacks_wait_until_other_windows_are_closed()
    {
        using var home = ComeBackToRuins();
        bool isReading = false;
        // Opens the quest book inside the handler of the reply that reports the attacks, which is
        // the earliest moment at which the popup could compete with it.
        IO.instance.OnIOResponse += reply =>
        {
            if (isReading || reply.json?[FeedType.Defences] is null) return;
            // Set before the window opens, so that a reply during that call can't open it a second
            // time.
            isReading = true;
            UIController.instance!.UserTaskInfoPopupWindow();
        };
        home.PlayUntil(() => isReading, "the server's answer");
        // Three seconds are enough for the popup when no window is open, so its absence shows that
        // it waits.
        home.Play(3);
        Assert.Equal((true, false), (IsOpen<QuestWindowCtrl>(), IsOpen<RecentAttacksPopupWindowCtrl>()));
        home.Do("key Escape");
        home.PlayUntil(IsOpen<RecentAttacksPopupWindowCtrl>, "who was here");

        bool IsOpen<T>() where T : Component => home.App.Screen.Down<T>() is not null;
    }

    /// <summary>The pages and banners about them take so long that the player would already be busy.</summary>
    [Fact]
    public void Recent_attacks_are_shown_before_finished_upgrades()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // Both upgrades end during the absence, so their pages compete with the popup for the
        // first place.
        home.Do("upgrade lab_2; upgrade taco_shop_3; later 21h");
        home.PlayToHood();
        home.Play(3);
        Assert.NotNull(home.App.Screen.Down<RecentAttacksPopupWindowCtrl>());
        home.Do("key Escape");
        home.PlayUntil(static () => UpgradeCompleteWindowCtrl.instance is not null, "the new level");
    }

    [Fact]
    public void Recent_attacks_are_not_shown_while_the_player_taps_in_the_hood()
    {
        using var home = ComeBackToRuins();
        // Each round lasts one second, so in ten seconds the player is never idle for longer than
        // 0.7 seconds.
        for (int i = 0; i < 10; i++)
        {
            home.Do("tap 0 0; wait 0.3; key Escape; wait 0.7");
            Assert.Null(home.App.Screen.Down<RecentAttacksPopupWindowCtrl>());
        }
        // Once the taps stop, the popup must still come; it was delayed, not dropped.
        home.Play(2);
        Assert.NotNull(home.App.Screen.Down<RecentAttacksPopupWindowCtrl>());
    }

    /// <summary>The player may press the key again, which would close them unread.</summary>
    [Fact]
    public void Recent_attacks_do_not_open_immediately_after_Escape()
    {
        using var home = ComeBackToRuins();
        UIController.instance!.UserTaskInfoPopupWindow();
        // The popup is already waiting behind the quest book. It must still be missing 1.2 seconds
        // after the key, but be there three seconds later.
        home.Do("wait 5; key Escape; wait 1.2");
        Assert.Null(home.App.Screen.Down<RecentAttacksPopupWindowCtrl>());
        home.Play(3);
        Assert.NotNull(home.App.Screen.Down<RecentAttacksPopupWindowCtrl>());
    }

    [Fact]
    public void Recent_attacks_are_not_shown_after_the_player_has_read_the_log()
    {
        using var home = ComeBackToRuins();
        UIController.instance!.UserTaskInfoPopupWindow();
        home.Play(8); // the popup is waiting
        UIController.instance.ShowAttackLogWindow();
        // The first Escape closes the log and the second one the quest book below it. Then nothing
        // would hold the popup back any more.
        home.Do("wait 1; key Escape; wait 1; key Escape; wait 4");
        // Opening the log resets the number of raids to zero, and with it the reason for the
        // popup.
        Assert.Equal((0, null), (User.instance.atomic.defenseCount, home.App.Screen.Down<RecentAttacksPopupWindowCtrl>()));
        Assert.True(SceneVisibility.IsUncovered);
    }

    [Fact]
    public void Full_storage_notifications_are_not_shown_in_fights()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.Do("later 1d");
        home.PlayToHood();
        home.Play(1); // the welcome has started
        home.Do("attack 500040");
        // The step of the loop plays one second, so the first check comes directly after the
        // attack begins, and the others a second apart.
        for (int i = 0; i < 8; i++, home.Play(1)) Assert.Null(home.App.Screen.Down<SlideInPanelCtrl>());
    }

    /// <summary>
    /// Stamina and tills have been full for hours. The badges above the buildings show this already, so there is no notification.
    /// </summary>
    [Fact]
    public void Outdated_notifications_are_not_shown_after_returning()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // Makes sure that a notice is scheduled before the player leaves. Otherwise none could be
        // outdated later.
        home.PlayUntil(static () => LocalPushNotificationHandler.instance.GetNotifications()["STAT_s"] is not null, "the notices");
        home.Do("later 20h");
        home.PlayToHood();
        home.PlayUntil(() => home.App.Screen.Down<RecentAttacksPopupWindowCtrl>() is not null, "who was here");
        home.Do("wait 1; key Escape");
        for (int i = 0; i < 12; i++, home.Play(1)) Assert.Null(home.App.Screen.Down<SlideInPanelItemLocalNotificationCtrl>());
    }

    /// <summary>Revenge is possible even if the attacker has a shield.</summary>
    [Theory, InlineData("HIT BACK"), InlineData("RETALIATE")]
    public void Players_can_take_revenge_from_the_report_and_while_visiting_the_attacker(string button)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        // Repeats the absence until the first row of the popup offers revenge. If nobody came, no
        // popup opens and defenseCount is 0; the list of rows is then empty, the pattern does not
        // match, and another nine hours pass.
        do
        {
            home.Do("later 9h");
            home.PlayToHood();
            home.PlayUntil(() => User.instance.atomic.defenseCount == 0
                || home.App.Screen.Down<RecentAttacksPopupWindowCtrl>() is not null, "who was here");
        }
        while (Buttons() is not [{ Revenge.Active: true }, ..]);
        if (button == "RETALIATE")
        {
            home.Do("wait 0.5; click RecentAttacksPopupWindow/ProfileButton; wait 1; click VISIT; until RETALIATE; wait 1");
            // Gives the attacker a shield that ends 3600 after the present time, so revenge is
            // tested against a protected player.
            SceneController.instance!.sceneUser!.info.UpdateData(
                new() { [PlayerInfo.ShieldEnd] = (long)User.instance.Now() + 3600 });
        }
        home.Do($"wait 0.5; click {button}; wait 1");
        // The question about the player's own shield only appears if he has one, so it is answered
        // only when shown.
        if (home.Shows("Your Shield Is Active")) home.Do("click Yes, Attack");
        // The overlay alone is not enough, because the transition may still cover the hood.
        home.PlayUntil(static () => AttackModeOverlayWindowCtrl.instance is not null && TransitionWindowCtrl.instance is null, "his hood");
        Assert.Equal(AttackInfo.AttackType.AttackBack, SceneController.instance!.attackHelper.attackInfo.attackType);

        List<RecentAttacksPopupWindowItemCtrl> Buttons() => home.App.Screen.All<RecentAttacksPopupWindowItemCtrl>();
    }

    /// <summary>
    /// The raids in ComeBackToRuins leave rivals behind, whereas a fresh start has none. Then the
    /// same call must open a different list, which still has somebody to fight.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_button_after_a_revenge_only_leads_to_the_rivals_if_there_are_more(bool areLeft)
    {
        using Home home = areLeft ? ComeBackToRuins() : new(start: "month");
        home.PlayToHood();
        UIController.instance!.ShowTargets(AttackInfo.AttackType.RivalList);
        home.PlayUntil(() => home.App.Screen.Down<RivalListCtrl>() is { Cards.Children.Length: > 0 }, "somebody to fight");
        Assert.Equal(areLeft, home.App.Screen.Down<RivalListCtrl>() is RivalsListWidgetMapViewCtrl);
    }

    /// <summary>The ruins are repaired afterwards.</summary>
    static void CloseRecentAttacks(Home home) => home.Do("until RecentAttacksPopupWindow; wait 1; key Escape");

    /// <summary>Restarts the game some hours later until the player has been raided.</summary>
    static Home ComeBackToRuins()
    {
        // The caller owns the returned Home and has to dispose it.
        Home home = new(start: "month");
        home.PlayToHood();
        for (int night = 0; User.instance.atomic.defenseCount == 0; night++)
        {
            // Allows 13 restarts, nights 0 to 12, which is 117 hours. Without a raid by then the
            // test fails instead of running forever.
            Assert.InRange(night, 0, 12);
            home.Do("later 9h");
            home.PlayToHood();
        }
        return home;
    }
}
