/*
 * Checks the player's own data, from the server's reply to what the screen shows: stamina, levels,
 * name, class, boosts, storage limits, settings and pushed updates. Nearly all tests create a
 * Home, bring it to the hood, act through a script in Do, the pointer or the game's singletons,
 * and then play on until a text or value appears. Game time passes only as far as a test plays or
 * moves the clock, so waiting times are part of each scenario. Tests that restart the game read
 * User.instance again afterwards instead of keeping an earlier reference.
 */
namespace Play.Tests;

public sealed class PlayerTests
{
    static readonly IORequestOptions Signed = IORequestOptions.Signed;

    [Fact]
    public void A_response_updates_all_listeners_before_its_callback_runs()
    {
        using Home home = new();
        home.PlayToHood();
        home.Play(2); // until all requests of the start have been answered
        // Each entry contains the name at the moment of the call, so a handler that ran before the
        // new data was applied would record the old name and fail the comparison, even in the
        // right order.
        List<string> heard = [];
        var user = User.instance;
        // This handler is registered before the one for OnInfoUpdate but is expected after it. The
        // list therefore proves the order in which a reply is processed, not the order of
        // registration.
        IO.instance.OnIOResponse += reply =>
        {
            // Without this condition, the reply to any other request would add an entry and break
            // the exact comparison at the end.
            if (reply.orgOptions.ApiPath == "edit_profile/edit_profile") heard.Add($"follower {user.info.name}");
        };
        user.OnInfoUpdate += () => heard.Add($"listener {user.info.name}");
        int action = Items.instance.GetGroupItem("USER_ACTIONS", "RENAME_PLAYER")!.itemId;
        IO.Api("edit_profile/edit_profile", new() { ["iid"] = $"{action}", ["t"] = "Vera" },
            _ => heard.Add($"caller {user.info.name}"), Signed);
        // The caller's entry should be the last one. If the callback ran too early, the wait would
        // end with an incomplete list and the comparison would fail.
        home.PlayUntil(() => heard.Contains("caller Vera"), "the reply");
        Assert.Equal(["listener Vera", "follower Vera", "caller Vera"], heard);
    }

    /// <summary>The player starts with 5 of 60 points of stamina. Every half hour, 10 points return, for at most 6 hours.</summary>
    [Theory]
    [InlineData("", 31, "", 15)]
    [InlineData("asleep", 100, "", 35)]
    [InlineData("ended", 100, "", 35)]
    [InlineData("ended", 31, "asleep", 25)]
    [InlineData("ended", 60 * 24 * 30, "", 60)]
    public void Stamina_regenerates_equally_in_the_game_and_on_the_server(string away, int minutes, string thenAway, int expected)
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat("s", 5));
        home.PlayToHood();
        // Only full half hours count: 31 minutes give 5 + 10 = 15 points, and 100 minutes contain
        // three half hours, so 5 + 30 = 35. Two absences of 31 minutes give 5 + 20 = 25. After 30
        // days, the 6 hours would allow 12 * 10 = 120 points, but the maximum of 60 ends the
        // growth first.
        Pass(away);
        // An empty second word means that there is no second absence, whereas an empty first word
        // still lets the minutes pass in the running game.
        if (thenAway != "") Pass(thenAway);
        Assert.Equal(expected, User.instance.stats.stamina);
        // The first check reads the value that the running game has calculated. The restart makes
        // the game load its stats again, so the second check would reveal a server that calculates
        // differently.
        home.Restart();
        home.PlayToHood();
        Assert.Equal(expected, User.instance.stats.stamina);

        void Pass(string how)
        {
            if (how == "ended")
            {
                // The clock moves as part of the restart, so the game is not running while the
                // minutes pass. In the other branch, the same game instance experiences the jump.
                home.Restart(Advance);
                home.PlayToHood();
            }
            else Advance();
            // The running game needs some time after the jump of the clock to add the points
            // before they are compared.
            home.Play(2);
        }

        void Advance() => home.Clock.Advance(TimeSpan.FromMinutes(minutes));
    }

    [Fact]
    public void The_daily_count_of_received_crates_resets_during_play()
    {
        using Home home = new();
        home.PlayToHood();
        var known = User.instance.infoExtended;
        // Sets the count as if five crates had been received just now. The time has to come from
        // the game's clock, because that is the clock which is advanced below.
        known.UpdateData(new() { ["_gfi"] = new Json { ["tfr"] = (long)User.instance.Now(), ["c"] = 5 } });
        Assert.Equal(5, known.mobGftReceivedCountToday);
        // One second more than the configured period, counted from the time stored above, so the
        // clock is past its end and not exactly on it.
        home.Clock.Advance(TimeSpan.FromSeconds(Items.instance.GetGameConfig("MGFSIN", 0) + 1));
        // The game stays open and gets no new data from the test, so the count has to expire by
        // itself.
        home.Play(0.1f);
        Assert.Equal(0, known.mobGftReceivedCountToday);
    }

    [Fact]
    public void The_contents_of_a_crate_are_shown_one_by_one()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        bool isSeen = false;
        Json gains = new() { [Stat.Cash] = 2_400, [Stat.Product] = 180 };
        UIController.instance!.ShowStatsCollectWindowMobGift("BIG SANDAL", gains, callback: () => isSeen = true);
        home.PlayUntil(() => home.Shows("<b>$2,400</b> Cash"), "the cash");
        home.PlayUntil(() => home.Shows("<b>180</b> Product"), "the product");
        // Both gains have been on the screen by now, but the window is still open. A callback that
        // ran after the first gain, or together with the second, would be noticed here.
        Assert.False(isSeen);
        home.PlayUntil(() => isSeen, "the end");
    }

    /// <summary>The player already had the experience at the start, because the game was closed right after the last gain.</summary>
    [Fact]
    public void A_new_level_is_announced_and_rewarded()
    {
        const long cash = 5000;
        using Home home = new(backstage: TestConfigurations.WithInitialStat("xp", 200)); // enough for two levels
        home.PlayAsNewcomer();
        var user = User.instance;
        // Both rewards are in the balance before any of them is announced: 5,000 + 1,600 = 6,600.
        // The windows that follow only present them and must not add them again.
        Assert.Equal((2, cash + 1600), (user.stats.level, user.stats.cash));
        home.PlayUntil(() => home.App.Screen.Down<SlideInPanelItemLevelUpCtrl>() is not null, "the news");
        home.PlayUntil(() => home.Shows("Level Up Reward"), "the reward");
        var window = home.App.Screen.Down<StatsCollectWindowCtrl>()!;
        Assert.InRange(window.Money.Cash.Number.Shown, cash + 1500, cash + 1600); // continues from the amount that was shown before
        home.Play(3); // until the flying pictures have arrived
        // The counters in the window are animated separately from the stats, so they have to end
        // at exactly the same amounts.
        Assert.Equal((user.stats.cash, user.stats.specialCash), (window.Money.Cash.Number.Value, window.Money.Diamonds.Number.Value));
        // The reward may raise the stamina above its maximum. This is checked first, because the
        // missing overflow warning below would prove nothing if the stamina still fitted.
        Assert.True(user.stats.stamina > user.stats.staminaMax);
        Assert.False(window.StaminaPanel.Overflow.Active); // nothing is lost
        home.Do("key Escape; wait 0.2");
        Assert.False(home.Shows("EXIT GAME?")); // the key only closes the reward
        home.Play(12); // the second level and its reward
        Assert.Null(home.App.Screen.Down<StatsCollectWindowCtrl>());
    }

    [Theory]
    [InlineData(900, "100", null)]
    [InlineData(900, "1150",
        "Your <color=#00E26B>Cash storage</color> has room for only <b>$100</b> of <b>$1,150</b>. <b>$1,050</b> would be lost. Do you want to continue?")]
    [InlineData(1000, "20", "Your <color=#00E26B>Cash storage</color> is full! <b>$20</b> would be lost. Do you want to continue?")]
    [InlineData(1000, null, "Your <color=#00E26B>Cash storage</color> is full! Do you want to continue?")]
    [InlineData(1000, null, "Your <color=#00E26B>Cash storage and Product storage</color> are full! Do you want to continue?", 5)]
    public void The_player_has_to_confirm_gains_that_exceed_the_storage(int cash, string? more, string? question, int product = 0)
    {
        using App app = new(new(1280, 720));
        // This test needs no Home: Main and the overlay layers are attached to a bare App, and the
        // stats are written by hand. One step runs before User.instance is used.
        app.Root.Attach(new Main());
        OverlayLayers.Create(app);
        app.Step(0.1f);
        // Null means that nobody has answered yet, which differs from false, the answer of a
        // player who declines.
        bool? answer = null;
        // The doubled dollar sign makes single braces part of the JSON, so only double braces
        // insert values. The limits are 1,000 for cash and 5 for product.
        User.instance.stats.UpdateData(Json.Parse($$"""{"c":{{cash}},"cm":1000,"p":{{product}},"pm":5}"""));
        // With 900 of 1,000 in cash, a gain of 100 fits exactly and raises no question. Of 1,150,
        // only 100 fit and 1,050 would be lost. Without amounts, only storages that are already
        // full are named: product at 5 of 5, but not at 0.
        User.instance.CheckConfirmStorageMax(told => answer = told, ["c", "p", "xp"], more is null ? null : new() { ["c"] = more });
        app.Step(0.1f);
        var window = app.Screen.Down<MessageWindowCtrl>();
        Assert.Equal(question, window?.Message.Text);
        // Without a question, the callback has to be called with true at once. With one, it must
        // not have been called before a button is clicked.
        Assert.Equal(question is null ? true : null, answer);
        // Button 0 declines, so the answer becomes false. Without a window nothing is clicked, and
        // the earlier true remains.
        window?.OnClickButton(0);
        Assert.Equal(question is null, answer);
    }

    /// <summary>The window opens right after the message about the new level.</summary>
    [Fact]
    public void A_level_reward_waits_until_the_open_window_is_closed()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(6);
        // Raises the event directly, so the test needs no experience points and no reply to get an
        // announcement.
        User.instance.OnLevelUp.Raise(new() { [Stat.Level] = 31 });
        home.PlayUntil(() => home.App.Screen.Down<SlideInPanelItemLevelUpCtrl>() is not null, "the news");
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(SceneController.instance!.itemsHelper.GetSceneItem("tc")!.itemConf!);
        home.Play(3);
        // Three seconds have passed and the reward is still held back. This gives the last wait
        // its meaning: the reward appears because of the click on the close button.
        Assert.Null(home.App.Screen.Down<StatsCollectWindowCtrl>());
        home.Do("click CloseButton");
        home.PlayUntil(() => home.App.Screen.Down<StatsCollectWindowCtrl>() is not null, "the reward");
    }

    [Fact]
    public void Skill_points_increase_the_attack_power_of_the_crew()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click MercsButton; until CrewWindow; wait 0.5; click CrewWindow/CREW; wait 1; click CrewBoosts/Upgrade");
        home.PlayUntil(() => home.App.Screen.All<BoostTileCtrl>().Count == 4, "the boosts");
        home.Play(1); // until the page has stopped moving
        var tile = home.App.Screen.All<BoostTileCtrl>()[0];
        // The player has three skill points at this start. No time is played between the clicks,
        // so each one has to change the text immediately, without waiting for a reply.
        for (int step = 1; step <= 3; step++)
        {
            Assert.True(tile.More.Interactable);
            home.App.Pointer.Click(tile.More);
            Assert.Equal($"{step}%", tile.Value.Text);
        }
        Assert.False(tile.More.Interactable);
        // Gives the replies time to arrive. They must confirm the three steps and not reset or
        // repeat them.
        home.Play(1);
        Assert.Equal((0, 3), (User.instance.stats.skillPoints, User.instance.stats.attackPowerBoost));
    }

    [Fact]
    public void The_window_of_a_building_lists_its_defense_HP_boost()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click Face; wait 1; click SKILLS; wait 1");
        home.App.Pointer.Click(home.App.Screen.All<BoostTileCtrl>()[3].More);
        // Also makes sure that the tile chosen by its position is the right boost, since a click
        // on another one would never end this wait.
        home.PlayUntil(static () => User.instance.stats.defenseHpBoost == 1, "the first step");
        UIController.instance!.ShowSceneItemInfoWindow(SceneController.instance!.itemsHelper.GetSceneItem("pub01")!);
        home.Play(1);
        Assert.True(home.Shows("Defense HP Boost"));
    }

    /// <summary>The player has 50 diamonds. A new name costs 30 of them, a new class 60.</summary>
    [Fact]
    public void A_new_avatar_is_free_but_a_new_name_costs_diamonds()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        var user = User.instance;
        home.Do("click MenuButton; click SETTINGS; wait 1; click PROFILE; wait 1");
        var panel = home.App.Screen.Down<EditProfilePanelCtrl>()!;
        // the field still contains the current name
        Assert.Equal((false, "30", "60"),
            (panel.RenameButton.Button.Interactable, panel.RenameButton.Amount.Text, panel.RacePrice.Amount.Text));
        // The player's own picture has index 0, so the faces are shifted by one: instance 4
        // belongs to entry 3 of the group that is compared below.
        home.App.Pointer.Click(panel.Faces.GetInstance(4)!.Node); // the first one is the player's own picture
        home.PlayUntil(() => user.info.avatarHash != "", "the face");
        Assert.Equal((Items.instance.GetGroup("NPCS")!.items[3].info.thumbUrl, 50), (user.info.thumbUrl, user.stats.specialCash));

        panel.NameBox.Text = "Vera";
        home.Do("wait 0.5");
        home.App.Pointer.Click(panel.RenameButton.Button);
        home.Do("until 30 Diamonds; wait 0.5; click 30 Diamonds");
        home.PlayUntil(() => user.info.name == "Vera", "the name");
        // 50 - 30 = 20 diamonds are left, which is less than the price of another name or of a
        // class. Both attempts below depend on this.
        Assert.Equal(20, user.stats.specialCash);
        panel.NameBox.Text = "Stella";
        home.Do("wait 0.5");
        home.App.Pointer.Click(panel.RenameButton.Button);
        home.PlayUntil(() => home.Shows("You don't have enough <b>Diamonds</b>"), "the refusal");
        panel.Races.Choose(Items.instance.GetRace("c")!);
        home.Do("wait 1");
        // Neither the refused name nor the class for 60 diamonds may have changed anything,
        // including the balance.
        Assert.Equal(("Vera", "s", 20), (user.info.name, user.info.race, user.stats.specialCash));
    }

    [Fact]
    public void A_new_talent_changes_build_times_and_their_notifications()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // The upgrade has to be running first, because the test compares its build time and the
        // notification about its end.
        home.Do("upgrade merc_camp_3; wait 1");
        var garage = SceneController.instance!.itemsHelper.GetSceneItem("merc_camp_3")!.stageHelper!;
        long before = garage.GetBuildTime(), told = Told();
        User.Edit(Items.instance.GetGroupItem("USER_ACTIONS", "CHANGE_RACE")!, "", "p");
        home.PlayUntil(static () => User.instance.info.race == "p", "the talent");
        // The talent saves 5 percent, in whole seconds: 1,000 would become 1,000 * 95 / 100 = 950.
        Assert.Equal(before * 95 / 100, garage.GetBuildTime());
        // The notification has to move by the same 5 percent, with up to two seconds of tolerance.
        // For a build time of 1,000, it comes 48 to 50 seconds earlier.
        Assert.InRange(Told(), told - before * 5 / 100, told - before * 5 / 100 + 2);

        static long Told() => LocalPushNotificationHandler.instance.GetNotifications()["BUILD_merc_camp_3"]!["eta"]!.Whole!.Value;
    }

    [Fact]
    public void Updates_pushed_by_the_server_are_applied_and_shown()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.Play(3);
        Assert.True(home.Shows("5,000") && home.Shows("NIGHTOWL"));
        int boss = Items.instance.GetItemByName("BOSS_1_FIGHT_L1")!.itemId;
        Json news = Json.Parse("""{"a":"stats_update","_ls":{"c":12345,"sc":77},"_lui":{"n":"Vera"}}""")!;
        // The key is an id that is only known at run time, so this part cannot be in the constant
        // text above.
        news["_lbsf"] = new Json { [$"{boss}"] = new Json { ["ml"] = 2 } };
        Home.ReceivePush(news.ToString());
        home.Play(0.4f); // the numbers are still counting
        var bar = home.App.Screen.Down<TopBarCtrl>()!;
        // Excludes both ends, the old 5,000 and the new 12,345, so a number that jumps or has not
        // started to count fails.
        Assert.InRange(long.Parse(bar.Money.Cash.Number.Node.Text, System.Globalization.NumberStyles.AllowThousands, null), 5001, 12344);
        home.Play(1);
        Assert.Equal(("12,345", "77", "VERA"), (bar.Money.Cash.Number.Node.Text, bar.Money.Diamonds.Number.Node.Text, bar.PlayerName.Text));
        Assert.Equal(2, User.instance.bossFights.GetBossFightInfo(boss).masteryLevel);
    }

    [Fact]
    public void An_invalid_player_name_is_rejected_with_an_explanation()
    {
        using Home home = new();
        home.PlayToHood();
        home.Do("until SubmitButton; click SubmitButton; wait 1");
        Assert.True(home.Shows("Type your name first!"));
        var field = home.App.Screen.Down<PlayerNamePanelCtrl>()!.MessageBox;
        // The rejected names come first, because an accepted name leads to the next question and
        // ends the loop.
        foreach (var (name, answer) in new[]
        {
            ("<b>Big</b>", "Only letters"), ("Vera😎", "Only letters"),
            ("ורה", "Only letters"), ("   ", "Only letters"), ("Ve ra", "Only letters"),
            (new string('a', 10_000), "Only letters"), ("fuck_you", "disallowed words"), ("Uncle_Vin", ""), ("VERA", ""),
        })
        {
            field.Text = name;
            home.Do("click SubmitButton");
            // Waits for either outcome, so a wrong decision fails at the check below instead of at
            // a timeout. The messages quote the first three characters, so a name in this list
            // needs at least three.
            home.PlayUntil(() => home.Shows("Oops!") || home.Shows("RACKETEER"), $"an answer to '{name[..3]}'");
            if (answer == "") break;
            Assert.True(home.Shows(answer), name[..3]);
            Assert.Equal(name, field.Text); // so that the player can correct it
            home.Do("click OK; wait 0.5");
        }
        Assert.Equal("Uncle_Vin", User.instance.info.name);
    }

    [Fact]
    public void Only_unanswered_start_questions_are_asked_after_a_restart()
    {
        using Home home = new();
        home.PlayToHood();
        home.Do("until SubmitButton; click MenuButton; wait 1");
        Assert.False(home.Shows("SETTINGS")); // the menu is blocked until the question is answered
        home.Do("type Vera; key Enter; until RACKETEER"); // the click outside has not removed the focus from the field
        // The name has been answered and the talent has not. After the restart, the script waits
        // for the talent right away and never submits a name.
        home.Restart();
        home.PlayToHood();
        home.Do("until RACKETEER; click BRAWLER");
        home.PlayUntil(() => User.instance.info.race != "", "the talent");
        home.Do("click BREWER; wait 2"); // too late: the question is already closing
        Assert.False(home.Shows("NEW TALENT"));
        // The late click on the second talent has changed nothing: the first choice counts, and
        // the tutorial is over.
        Assert.Equal(("Vera", "s", false), (User.instance.info.name, User.instance.info.race, TutorialManager.instance.tutorialActive));
        home.Restart();
        home.PlayToHood();
        home.Play(1);
        Assert.False(TutorialManager.instance.tutorialActive);
    }

    [Fact]
    public void Settings_are_saved_even_if_the_game_closes_immediately()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.Do("click MenuButton; click SETTINGS; wait 1; click UI Sounds");
        // No time is played after the click, so the change has to survive although the game had no
        // further moment to send it.
        home.Restart();
        home.PlayToHood();
        Assert.False(User.instance.settings.enableUISounds);
        // The neighbouring setting shows that one change is saved without switching off the other.
        Assert.True(User.instance.settings.enableSceneSounds);
    }
}
