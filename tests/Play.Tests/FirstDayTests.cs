using System.Numerics;

namespace Play.Tests;

/// <summary>The tutorial, played by a user who only clicks what the pointer shows.</summary>
public class FirstDayTests
{
    /// <summary>Control at which the tutorial's pointer points.</summary>
    static Box? Shown => TutorialWindowMessageItemCtrl.instance?.Target;

    static bool IsAtQuestBook() => Shown is not null && Shown == GuideTargets.Tasks;

    static bool IsInView()
    {
        var at = Shown!.ToWorld(new(Shown.Area.Center, 0));
        return MathF.Abs(at.X) < 640 && MathF.Abs(at.Y) < 360;
    }

    [Fact]
    public void The_tutorial_can_be_completed_by_following_its_pointer()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        new SoundLibrary(home.GameFolder).AttachTo(home.App.Sounds);
        home.PlayToHood();
        List<(string Of, int Step)> told = [];
        Analytics.instance.Tracked += (name, all) => { if (all["step"] is not null) told.Add((name, Util.GetInt(all, ["step"]))); };
        home.AnswerAsNewcomer("Vera");
        double start = home.App.Clock.RealTime;
        HashSet<string> heard = [];
        HashSet<long> trained = [];
        HashSet<TutorialStage> watched = [];
        bool isPaid = false;
        while (TutorialManager.instance is { tutorialActive: true, Stage: var stage })
        {
            heard.UnionWith(home.App.Sounds.Played.Select(static played => played.Name));
            home.Do("follow 1");
            trained.Add(((IPlayerFacts)User.instance).GetStat("trsmr"));
            isPaid |= home.Shows("Level Up Reward");
            if (CameraController.instance!.isFollowItemActive) watched.Add(stage);
            // the night ends with the first victory
            if (SceneController.instance!.sceneMode == SceneModes.Play && !home.App.Scene.IsCovered)
                Assert.Equal(((IPlayerFacts)User.instance).GetStat("ac") == 0, home.App.Scene.Hour == 0);
            Assert.False(home.Shows("Red Area"), $"The hand pointed at ground where nobody may land: {stage}");
            Assert.False(home.Shows("NEXT BOSS") || home.Shows("NEXT RAID"), "The guide does not let him go there.");
            Assert.True(home.App.Clock.RealTime < start + 900, $"Stuck at {stage}: {TutorialWindowMessageItemCtrl.instance?.Target?.Name}");
        }
        Assert.Equal([.. Enumerable.Range(1, 28), 141, 151], StepsOf("tutorial_steps_v2").Order());
        Assert.Equal([1, 2, 3, 4, 5, 4, 3, 4, 5, 6], StepsOf("mission_steps_v1")); // the pointer showed each button once
        Assert.Equal([0, 1, 6], trained); // the number of units is correct from the first click on
        Assert.All([TutorialStage.Mercs, TutorialStage.Thugs], stage => Assert.Contains(stage, watched)); // the camera shows new units
        var unsaid = Items.instance.GetGroup("DIALOGUES")!.AllItems().Select(static line => line.name)
            .Where(line => DialoguePage.Of(line).Voice is { } voice && !heard.Contains(voice));
        Assert.Equal(["JOBS_ENTRY", "PROMO_ARRIVED"], unsaid); // these need a skipped tutorial or an invitation code
        Assert.True(isPaid, "The quest book came before the level that he had reached in his jobs.");
        IPlayerFacts player = User.instance;
        var mansion = player.GetInstance("tc")!.Value;
        Assert.Equal((2, 2, 1, 1, 3),
            (player.GetStat("ac"), player.GetStat("mic"), player.GetStat("l"),
                mansion.Conf.masteryLevel, Camp.Entries(mansion.Guards).Sum(static guard => guard.Count)));
        Assert.InRange(player.GetStat("c"), 12_000, 16_000);

        IEnumerable<int> StepsOf(string way) => told.Where(one => one.Of == way).Select(static one => one.Step);
    }

    /// <summary>Pages without a question close automatically, so that the story continues even if the player is away.</summary>
    [Fact]
    public void The_tutorial_continues_without_clicks_on_its_dialogue_pages()
    {
        const double Patience = 11, LongestPause = 12; // seconds: a page closes after ten, plus its animations
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        double start = home.App.Clock.RealTime, opened = 0, busy = start;
        DealerMessageWindowCtrl? last = null;
        while (TutorialManager.instance is { tutorialActive: true, Stage: var stage })
        {
            var page = DealerMessageWindowCtrl.instance.OrNull();
            double now = home.App.Clock.RealTime;
            Assert.False(page is not null && page != last && TransitionWindowCtrl.instance is not null, "Somebody speaks before the doors are open.");
            if (page != last) (last, opened) = (page, now);
            if (page is not null) home.Play(0.25f);
            else home.Do("follow 0.01"); // checks once, and clicks if the pointer is shown
            bool isWatching = SceneController.instance is { sceneMode: SceneModes.Attack } or { missionHelper.IsBusy: true };
            if (page is not null || TutorialWindowMessageItemCtrl.instance is not null || isWatching) busy = now;
            string words = page?.Node.Down<DealerMessagePanelCtrl>()?.Message.Text ?? "";
            Assert.True(page is null || now < opened + Patience, $"{stage}: this page does not go on: {words}");
            Assert.True(now < busy + LongestPause, $"{stage}: for {now - busy:0} s there was nothing to read, to click or to watch");
        }
        Assert.Equal(2, User.instance.stats.missionsCompleted);
    }

    [Fact]
    public void The_tutorial_resumes_after_detours()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        FollowTo(TutorialStage.ProductLab, static () => Shown is not null && Shown == GuideTargets.Build);
        home.Do("drag 900 600 -800 -400; drag 900 600 -800 -400");
        FollowTo(TutorialStage.Mercs, static () => true);
        var hood = SceneController.instance!.itemsHelper;
        var lab = hood.GetGroupedInstances(Items.instance.GetItemByName("LAB_L1")!.itemId)!.Values.Single();
        Assert.InRange(Vector3.Distance(lab.GetPosition(), hood.GetSceneItem("tc")!.GetPosition()), 0, 12); // near the mansion

        FollowTo(TutorialStage.Raid, static () => Shown is { Name: "DropMark" } && CountLanded() > 0);
        home.Do("drag 400 300 800 300; wait 6");
        Assert.True(IsInView()); // the pointer is shown in any part of the hood
        int landed = CountLanded();
        home.Do("follow 0.1");
        Assert.Equal(landed + 1, CountLanded());

        FollowTo(TutorialStage.Mansion, static () => Shown is { Name: "SIC_GuideMark" });
        home.Do("click MenuButton; wait 1");
        Assert.False(home.Shows("EDIT HOOD")); // not available during the tutorial
        home.Do("click SETTINGS; wait 1"); // the settings are always available
        Assert.True(home.Shows("Background Music"));
        home.Do("key Escape; wait 1; key Escape; wait 1; key Escape; wait 1");
        Assert.True(home.Shows("SETTINGS"));
        home.Do("key Escape; wait 1");
        home.Play(2);
        Assert.True(IsInView());
        home.Do("drag 640 360 -600 -300; drag 900 600 -800 -400; drag 900 600 -800 -400");
        Assert.False(IsInView());
        home.Play(7);
        Assert.True(IsInView());

        FollowTo(TutorialStage.Guards, static () => Shown is { Name: "SIC_GuideMark" });
        SceneController.instance!.eventsHelper.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("pub01"));
        home.Play(2);
        Assert.Null(Shown); // the pub has such a button, too, but is the wrong building
        home.Play(4);
        Assert.Equal("SIC_GuideMark", Shown?.Name);

        FollowTo(TutorialStage.Jobs, static () => Shown is { Name: "ButtonDoIt" });
        home.Do("key Escape; wait 0.5; click Yes, Return To Dova");
        home.PlayUntil(static () => SceneController.instance!.sceneMode == SceneModes.Play, "his hood");
        home.PlayUntilSceneIsVisible();
        home.Play(3);
        Assert.Same(GuideTargets.Jobs, Shown);

        FollowTo(TutorialStage.Jobs, IsAtQuestBook);
        home.Restart();
        home.PlayToHood();
        home.PlayUntil(IsAtQuestBook, "the way to the rewards");
        home.Do("follow 5; key Escape");
        home.Restart();
        home.PlayToHood();
        home.Play(3);
        Assert.False(TutorialManager.instance.tutorialActive); // the player has seen them

        static int CountLanded() => SceneController.instance!.attackHelper.GetDroppedUnitsCount(-1);

        void FollowTo(TutorialStage stage, Func<bool> isThere)
        {
            for (double end = home.App.Clock.RealTime + 600; TutorialManager.instance.Stage != stage || !isThere(); home.Do("follow 0.01"))
                Assert.True(home.App.Clock.RealTime < end, $"There is no way to {stage}.");
        }
    }

    /// <summary>The level is announced at home, before the pointer shows the rewards in the quest book.</summary>
    [Fact]
    public void The_first_level_is_celebrated_after_the_game_was_closed_in_the_city()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 2_000 && User.instance.stats.level == 0; i++) home.Do("follow 0.3");
        home.Restart();
        home.PlayToHood();
        home.PlayUntil(() => home.Shows("Level Up Reward"), "the reward");
        Assert.Null(Shown);
        home.PlayUntil(IsAtQuestBook, "the way to the quest book");
        home.Restart();
        home.PlayToHood();
        home.PlayUntil(IsAtQuestBook, "the same way without another celebration");
    }

    /// <summary>The scene lists the city's first job after the second one. Before the pointer appears, the window can be closed.</summary>
    [Fact]
    public void The_pointer_leads_to_the_second_job_after_its_window_was_closed()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && !IsAtSecondJob(); i++) home.Do("follow 0.1");
        var job = MissionItemWindowCtrl.instance!.SceneItem;
        MissionItemWindowCtrl.instance.OnClickCloseButton();
        home.Do("wait 8; follow 0.1; until MissionItemWindow");
        Assert.Same(job, MissionItemWindowCtrl.instance!.SceneItem);

        static bool IsAtSecondJob() => User.instance.stats.missionsCompleted == 1 && Shown is { Name: "ButtonDoIt" };
    }

    /// <summary>The player may have spent product before this stage.</summary>
    [Fact]
    public void The_tutorial_only_trains_units_that_the_player_can_afford()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        while (TutorialManager.instance.Stage != TutorialStage.Mercs) home.Do("follow 0.1");
        User.instance.ProcessServerResponse(Json.Parse("""{"_ls":{"p":40} }""")!);
        for (int i = 0; i < 300 && Trained() < 2; i++) home.Do("follow 0.1");
        Assert.Equal((2, false), (Trained(), home.Shows("refill")));

        static long Trained() => ((IPlayerFacts)User.instance).GetStat("trsmr");
    }

    /// <summary>The dialogues would otherwise ask for a lab that is already there.</summary>
    [Fact]
    public void The_tutorial_continues_with_the_lab_if_the_player_builds_it_early()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        while (Shown is null || Shown != GuideTargets.Option("hire")) home.Do("follow 0.01");
        home.Do("key Escape; wait 0.3; click BuildButton; wait 1; click BuildButton; wait 1; click AcceptButton; wait 2.5");
        Assert.Equal(GuideTargets.Option("speedup"), Shown);
    }

    /// <summary>The raid counts as the first attack, even if it was lost. The tutorial does not start another attempt.</summary>
    [Fact]
    public void The_tutorial_leads_home_after_a_lost_raid()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 600 && (Shown is null || Shown != GuideTargets.Attack); i++) home.Do("follow 0.01");
        home.Do("attack 500041; wait 8");
        home.DropAllUnits();
        home.Do("wait 1; click End; click Yes, End Attack; wait 3");
        Assert.NotNull(AttackResultWindowCtrl.instance);
        home.Do("follow 5");
        Assert.Equal((SceneModes.Play, 1), (SceneController.instance!.sceneMode, User.instance.stats.attackCount));
    }

    /// <summary>The fight is paused until all units have landed, so the player needs the pointer to continue.</summary>
    [Fact]
    public void The_tutorial_scrolls_back_to_the_place_to_drop_units()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 600 && Shown is not { Name: "DropMark" }; i++) home.Do("follow 0.01");
        home.Do("drag 640 360 -600 -300; drag 900 600 -800 -400; drag 900 600 -800 -400");
        Assert.False(IsInView());
        home.Play(6);
        Assert.True(IsInView());
    }

    [Fact]
    public void The_tip_of_the_first_fight_does_not_blink_when_a_unit_lands()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 600 && Shown is not { Name: "DropMark" }; i++) home.Do("follow 0.01");
        home.Play(0.5f);
        var fight = SceneController.instance!.attackHelper;
        for (int landed = 1; landed < 4; landed++)
        {
            Assert.NotNull(fight.DropUnitToScene(new(17, 0, landed)));
            for (int i = 0; i < 20; i++)
            {
                home.Play(0.01f);
                Assert.True(AttackModeOverlayWindowCtrl.instance!.Tip.Active);
            }
        }
        fight.DropUnitToScene(new(17, 0, 4)); // the last one of its kind
        home.Play(0.5f);
        Assert.Equal((true, false), (Shown is { Name: "AttackModeOverlayUnitItem" }, AttackModeOverlayWindowCtrl.instance!.Tip.Active));
    }

    /// <summary>Two lines only have a sigh instead of a recording.</summary>
    [Fact]
    public void Dialogues_have_voice_recordings()
    {
        using Home home = new();
        home.PlayToHood();
        var dumb = Items.instance.GetGroup("DIALOGUES")!.AllItems().Select(static line => (line.name, Page: DialoguePage.Of(line.name)))
            .Where(static line => line.Page.Words != "" && !SoundLibrary.Contains(AddressOf(line.Page.Voice)))
            .Select(static line => line.name);
        Assert.Equal(["BOSS_FAILED", "JOBS_AGAIN"], dumb);

        static string AddressOf(string? voice) =>
            voice is null ? "" : Items.instance.GetGroupItem("TUTORIAL_SOUND_ASSETS", voice)?.soundAssetConfig?.audioUrl ?? "";
    }

    [Fact]
    public void The_pointer_does_not_cover_neighbouring_buttons()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        SceneController.instance!.eventsHelper.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("tc"));
        home.Play(1);
        string[] buttons = ["info", "upgrade", "assign"];
        foreach (string shown in buttons)
        {
            TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Option(shown) });
            home.Play(0.1f); // correct from the first frame on
            var palm = TutorialWindowMessageItemCtrl.instance!.Hand;
            var at = palm.ToWorld(new(0, -25, 0));
            foreach (string other in buttons.Except([shown]))
            {
                var away = GuideTargets.Option(other)!.ToWorld(Vector3.Zero) - at;
                Assert.True(MathF.Max(MathF.Abs(away.X), MathF.Abs(away.Y)) > 60, $"The hand that shows {shown} lies on {other}.");
            }
        }
    }

    [Fact]
    public void A_new_pointer_replaces_the_last_one_and_can_be_cancelled()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        foreach (var target in new[] { GuideTargets.Build, GuideTargets.Attack })
            TutorialManager.instance.ShowPointer(new() { target = target });
        home.Play(0.3f);
        Assert.Same(GuideTargets.Attack, Shown);
        TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Build });
        TutorialManager.HidePointer();
        home.Play(0.3f);
        Assert.Null(Shown);
    }

    [Fact]
    public void The_game_can_be_muted_during_a_dialogue_and_stays_muted()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        home.PlayUntil(static () => DealerMessageWindowCtrl.instance.OrNull() is { CharacterNameLeft.Text: "BABE" }, "Babe");
        var page = DealerMessageWindowCtrl.instance;
        home.Do("click MuteToggleButton; wait 0.3");
        Assert.Same(page, DealerMessageWindowCtrl.instance.OrNull()); // the click has not closed the page
        home.Restart();
        home.PlayToHood();
        Assert.Equal((false, false, false), Heard());
        home.PlayUntilSceneIsVisible();
        home.Do("wait 0.5; click MuteToggleButton");
        Assert.Equal((true, true, true), Heard());

        static (bool Music, bool Scene, bool Interface) Heard()
        {
            var settings = User.instance.settings;
            return (settings.enableBackgroundMusic, settings.enableSceneSounds, settings.enableUISounds);
        }
    }

    [Fact]
    public void The_tutorial_resumes_at_its_stage_after_the_game_is_killed()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        HashSet<TutorialStage> seen = [];
        for (int i = 0; i < 600 && TutorialManager.instance is { tutorialActive: true, Stage: var stage }; i++)
        {
            if (seen.Add(stage) && stage is not (TutorialStage.None or TutorialStage.Welcome))
            {
                home.Do("follow 1.5");
                if (TutorialManager.instance.Stage != stage) continue;
                home.Restart(kills: true);
                home.PlayToHood();
                home.PlayUntil(static () => TutorialManager.instance.tutorialActive, "the guide");
                Assert.True(TutorialManager.instance.Stage >= stage, $"{stage} was followed by {TutorialManager.instance.Stage}");
            }
            home.Do("follow 2");
        }
        seen.Remove(TutorialStage.None); // during the questions
        Assert.Equal((9, false, 2), (seen.Count, ((IPlayerFacts)User.instance).IsTutorialActive, User.instance.stats.missionsCompleted));
    }

    /// <param name="leaves">True if the player skips the tutorial again in the city.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_jobs_tutorial_is_offered_once_more_after_it_was_skipped(bool leaves)
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 2_000 && (Shown is null || Shown != GuideTargets.Jobs); i++) home.Do("follow 0.01");
        home.Do("click SKIP; wait 0.5; click Skip Tutorial; wait 1");
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click JOBS; wait 2");
        Assert.False(TutorialManager.instance.tutorialActive); // not directly after it was skipped
        Json news = Json.Parse("""{"a":"stats_update","_ls":{"l":1}}""")!;
        SocketController.instance.OnUserUpdate.Raise(new("user_update", news.ToString(), news));
        home.Do("key Escape; wait 1; click JOBS; wait 1");
        Assert.True(home.Shows("Looking for work?"));
        if (leaves)
        {
            for (int i = 0; i < 600 && Shown is not { Name: "ButtonDoIt" }; i++) home.Do("follow 0.01");
            home.Do("click SKIP; wait 0.5; click Skip Tutorial; wait 1; visit; wait 1; click JOBS; wait 2");
            Assert.Equal((false, false), (TutorialManager.instance.tutorialActive, home.Shows("Looking for work?")));
            return;
        }
        home.Do("follow 300; wait 3");
        Assert.Equal((false, 2), (TutorialManager.instance.tutorialActive, User.instance.stats.missionsCompleted));
    }

    [Fact]
    public void Skipping_the_tutorial_resumes_the_paused_fight()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 300 && SceneController.instance is not { combatHelper.IsHeld: true }; i++) home.Do("follow 1");
        home.Do("follow 3; skip");
        double before = SceneController.instance!.combatHelper.Now;
        home.Play(2);
        Assert.InRange(SceneController.instance.combatHelper.Now - before, 1.5, 2.5);
    }

    [Fact]
    public void The_tutorial_repeats_the_first_fight_until_it_is_won()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int failed = 0; failed < 2; failed++)
        {
            for (int i = 0; i < 600 && SceneController.instance is not { attackHelper: { IsOver: false, attackInfo.status: AttackStatus.Active } }; i++)
                home.Do("follow 0.5");
            home.Do("follow 4; click End; wait 0.5; click Yes, End Attack");
            home.PlayUntil(() => home.Shows("ATTACK FAILED!"), "Babe");
            Assert.Null(AttackResultWindowCtrl.instance);
        }
        for (double end = home.App.Clock.RealTime + 300; User.instance.stats.attackCount == 0; home.Do("follow 1"))
            Assert.True(home.App.Clock.RealTime < end, "There is no other try.");
    }

    /// <summary>The camera must not follow the other units while the pointer shows the tower.</summary>
    [Fact]
    public void The_camera_stays_on_the_tower_that_the_pointer_shows()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 600 && !IsLedInFight(); i++) home.Do("follow 0.2");
        home.Play(6);
        var at = Shown!.ToWorld(new(Shown.Area.Center, 0));
        Assert.True(MathF.Abs(at.X) < 150 && MathF.Abs(at.Y) < 150, $"The hand points at {at.X:0} {at.Y:0}.");

        static bool IsLedInFight() => SceneController.instance is { sceneMode: SceneModes.Attack } && Shown is { Name: "SIC_GuideMark" };
    }

    /// <summary>The upgrade is finished while the player is in the settings.</summary>
    [Fact]
    public void The_upgrade_celebration_waits_until_the_settings_are_closed()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && ((IPlayerFacts)User.instance).GetInstance("tc") is not { IsUpgrading: true }; i++)
            home.Do("follow 0.05");
        home.Do("wait 2; click MenuButton; wait 1; click SETTINGS; wait 60");
        Assert.True(home.Shows("Background Music"));
        home.Do("key Escape; wait 1; key Escape");
        home.PlayUntil(static () => UpgradeCompleteWindowCtrl.instance is not null, "its page");
        home.Play(4);
        Assert.Null(DealerMessageWindowCtrl.instance.OrNull()); // would be hidden behind the page
        UpgradeCompleteWindowCtrl.instance!.Close();
        home.PlayUntil(static () => DealerMessageWindowCtrl.instance.IsAlive(), "Babe");
    }

    /// <summary>When the upgrade is finished, another button takes the place of the one that was clicked.</summary>
    /// <param name="pause">Seconds between the two clicks.</param>
    [Theory, InlineData("0.1"), InlineData("0.5")]
    public void A_second_click_to_finish_the_mansion_does_not_stop_the_tutorial(string pause)
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && ((IPlayerFacts)User.instance).GetInstance("tc") is not { IsUpgrading: true }; i++)
            home.Do("follow 0.05");
        home.Do($"until FINISH NOW; wait 0.8; hover FINISH NOW; hold 0.03; wait {pause}; hold 0.03; wait 0.1");
        if (pause == "0.1") Assert.False(home.Shows("ON GUARD"));
        home.Play(4);
        Assert.NotNull(UpgradeCompleteWindowCtrl.instance);
    }

    /// <summary>The card of the last thug makes room for the next unit, whose button is then under the pointer.</summary>
    [Fact]
    public void A_double_click_on_the_last_thug_does_not_assign_a_boss()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && (CountGuards() == 0 || Shown is not { Name: "AssignButton" }); i++) home.Do("follow 0.05");
        home.Do("follow 0.01; wait 1; hold 0.03; wait 0.1; hold 0.03; wait 0.5"); // the second thug, and then the last one
        Assert.Equal(3, CountGuards());

        static int CountGuards() =>
            Camp.Entries(((IPlayerFacts)User.instance).GetInstance("tc")!.Value.Guards).Sum(static guard => guard.Count);
    }

    /// <summary>The page would cover the dialogue, which closes by itself.</summary>
    [Fact]
    public void Dialogues_wait_until_a_building_finished_during_the_absence_is_celebrated()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        while (Shown is null || Shown != GuideTargets.Option("speedup")) home.Do("follow 0.01");
        home.Do("later 1h; home");
        home.PlayUntil(static () => UpgradeCompleteWindowCtrl.instance is not null, "the lab's page");
        home.Play(2);
        Assert.Null(DealerMessageWindowCtrl.instance.OrNull());
        UpgradeCompleteWindowCtrl.instance!.Close();
        home.PlayUntil(static () => DealerMessageWindowCtrl.instance.IsAlive(), "Zovor");
    }

    [Fact]
    public void The_tutorial_skips_the_mansion_if_the_player_cannot_afford_it()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 200 && TutorialManager.instance.Stage != TutorialStage.Mansion; i++) home.Do("follow 1");
        Json news = Json.Parse("""{"a":"stats_update","_ls":{"c":100}}""")!;
        SocketController.instance.OnUserUpdate.Raise(new("user_update", news.ToString(), news));
        home.Play(2);
        Assert.Equal(TutorialStage.Thugs, TutorialManager.instance.Stage);
    }

    /// <summary>The stage for thugs waits until the player has earned enough with quests and has closed the quest book.</summary>
    [Fact]
    public void The_tutorial_resumes_when_the_player_can_afford_the_next_stage()
    {
        const int Dear = 1200;
        var poor = Json.Parse(TestConfigurations.BackstageWithTutorial)!;
        poor["Players"]!["new"]!["Stats"]!["c"] = 0;
        using Home home = new(TestConfigurations.With("FTILL", 0), backstage: poor.ToString());
        home.AnswerAsNewcomer("Vera");
        home.Do("follow 900; wait 3");
        Assert.Equal((false, 0), (TutorialManager.instance.tutorialActive, User.instance.stats.missionsCompleted));
        home.Do("click TASKS; wait 1");
        for (int i = 0; User.instance.stats.cash < Dear; i++)
        {
            Assert.True(i < 5, $"The quest book pays only {User.instance.stats.cash}.");
            home.App.Screen.All<QuestRowCtrl>().First(static row => row.CollectButton.Active).CollectButton.Click.Raise();
            home.Play(7);
        }
        Assert.False(TutorialManager.instance.tutorialActive);
        home.Do("click CloseButton");
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(Items.instance.GetItemByName("LAB_L2")!);
        home.Play(5);
        Assert.False(TutorialManager.instance.tutorialActive); // would be hidden behind the page
        UpgradeCompleteWindowCtrl.instance!.Close();
        home.Play(4);
        Assert.Equal((true, TutorialStage.Thugs), (TutorialManager.instance.tutorialActive, TutorialManager.instance.Stage));
        Assert.True(PlayModeOverlayWindowCtrl.instance is { MissionsButton.Node.Active: true, UserTaskButton.Node.Active: true });
        home.Do("follow 900");
        Assert.Equal(2, User.instance.stats.missionsCompleted);
    }

    /// <summary>Without stamina for more jobs, the tutorial ends, and the player returns home alone.</summary>
    [Fact]
    public void Buttons_of_the_hood_stay_visible_when_the_tutorial_returns()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && MissionItemWindowCtrl.instance is null; i++) home.Do("follow 0.05");
        Rest(0);
        home.Do("wait 3; visit; wait 3");
        Assert.False(TutorialManager.instance.tutorialActive);
        home.Do("until CollectButton; click CollectButton"); // the tutorial waits until no window is open
        Rest(60);
        home.PlayUntil(static () => TutorialManager.instance.tutorialActive, "the guide");
        Assert.True(PlayModeOverlayWindowCtrl.instance is { EditBaseButton.Node.Active: true, UserTaskButton.Node.Active: true });

        static void Rest(int stamina)
        {
            Json news = Json.Parse($$$"""{"a":"stats_update","_ls":{"s":{{{stamina}}}}}""")!;
            SocketController.instance.OnUserUpdate.Raise(new("user_update", news.ToString(), news));
        }
    }

    [Fact]
    public void Finishing_the_mansion_needs_a_confirmation_from_level_1()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 200 && TutorialManager.instance.Stage != TutorialStage.Mansion; i++) home.Do("follow 1");
        Json news = Json.Parse("""{"a":"stats_update","_ls":{"l":1}}""")!;
        SocketController.instance.OnUserUpdate.Raise(new("user_update", news.ToString(), news));
        home.Do("follow 12");
        Assert.True(home.Shows("Are you sure you want to finish the UPGRADE"));
        Assert.True(((IPlayerFacts)User.instance).GetInstance("tc") is { IsUpgrading: true });

        // After a restart, Babe does not ask for the upgrade again, because it has already started.
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.PlayUntil(static () => Shown is not null || DealerMessageWindowCtrl.instance is not null, "the guide");
        Assert.Null(DealerMessageWindowCtrl.instance);
    }

    /// <summary>Boat and plane both need a crew. They can be finished while the game is closed, or while its window is hidden.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void The_pointer_shows_how_to_staff_both_the_boat_and_the_plane(bool isAway)
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat(Stat.Cash, 20_000));
        home.PlayAsNewcomer();
        home.PlayUntilSceneIsVisible();
        home.Do("build tc; until UpgradeCompleteWindow; wait 1; key Escape; wait 1");
        string[] posts = ["MOB_GIFTS_POST", "DAILY_BONUS_POST"];
        foreach (string post in posts)
        {
            SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName(post)!.itemId);
            home.Do("wait 1; click AcceptButton; wait 1");
        }
        SceneController.instance!.eventsHelper.SetSelectedItem(null);
        if (isAway) home.Restart();
        home.Clock.Advance(TimeSpan.FromMinutes(10));
        if (isAway) home.PlayToHood();
        foreach (string _ in posts)
            home.Do("until UpgradeCompleteWindow; wait 1; key Escape; until Hmm...; wait 1; click Hmm...; wait 1; click Hmm...; wait 0.5");
        foreach (string post in posts)
        {
            home.PlayUntil(static () => Shown is not null, "the hand");
            Assert.Equal(post, SceneController.instance!.eventsHelper.selectedItem?.itemConf!.name);
            TutorialManager.HidePointer();
            SceneController.instance.eventsHelper.SetSelectedItem(null); // the player ignores the hint
            home.Play(0.5f);
        }
    }

    [Fact]
    public void The_upgrade_arrow_is_grey_while_the_building_trains_units()
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat(Stat.Cash, 20_000));
        home.PlayAsNewcomer();
        home.Do("build tc; wait 1");
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(pub, Items.instance.GetItemByName("MERC_1_L1")!, 1, null);
        UIController.instance!.ShowSceneItemUpgradeWindow(pub);
        home.Play(1);
        Assert.Equal(Effect.Grey, SceneItemPreviewWidgetCtrl.instance!.Way.Effect);
        home.PlayUntil(static () => SceneItemPreviewWidgetCtrl.instance!.Way.Effect == Effect.None, "the end of his training");
    }

    [Fact]
    public void The_mansion_upgrade_is_celebrated_after_the_game_was_hidden()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        bool isGrowing = false;
        for (int i = 0; i < 1000 && !isGrowing; i++)
        {
            home.Do("follow 0.2"); // at most one click
            isGrowing = ((IPlayerFacts)User.instance).GetInstance("tc") is { IsUpgrading: true };
        }
        Assert.True(isGrowing);
        home.Clock.Advance(TimeSpan.FromMinutes(10));
        home.Do("until UpgradeCompleteWindow; wait 1; follow 0.2; wait 1");
        Assert.Equal(TutorialStage.Mansion, TutorialManager.instance.Stage); // the pointer leads through the celebration
    }
}
