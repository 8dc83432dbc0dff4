/*
 * Plays the tutorial up to one of its building stages and then disturbs it: with too little money,
 * an early purchase, a double click, a delayed reply, a restart or time away. Most tests answer
 * the newcomer's questions, repeat short "follow" steps until a stage, a pointer target or a fact
 * about the player is reached, and then act and assert. Shown is what the pointer shows at that
 * moment. User, TutorialManager and the window controllers are static and belong to the running
 * game, so each test creates its own Home and disposes of it at the end.
 */
using static Play.Tests.GuideState;

namespace Play.Tests;

/// <summary>The tutorial's stages in the hood: lab, crew, mansion, guards.</summary>
public class FirstBuildingsTests
{
    /// <summary>The player may have spent product before this stage.</summary>
    [Fact]
    public void The_tutorial_only_trains_units_that_the_player_can_afford()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        while (TutorialManager.instance.Stage != TutorialStage.Mercs) home.Do("follow 0.1");
        // Imitates a server response that changes the player's stats just as the stage begins,
        // before the pointer can lead to a purchase.
        User.instance.ProcessServerResponse(Json.Parse("""{"_ls":{"p":40} }""")!);
        // Ends with the second trained unit or after 300 steps of 0.1 seconds. The assertion below
        // tells the two cases apart.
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
        // Leaves the pointer's path: Escape closes the dialogue, and the lab is built through the
        // ordinary buttons.
        home.Do("key Escape; wait 0.3; click BuildButton; wait 1; click BuildButton; wait 1; click AcceptButton; wait 2.5");
        // The lab exists, so the tutorial has to be at the offer to speed it up, past the request
        // to build it.
        Assert.Equal(GuideTargets.Option("speedup"), Shown);
    }

    /// <summary>The window opens with the card selected, so its button looks ready.</summary>
    [Fact]
    public void TRAIN_and_BUILD_work_while_the_pointer_shows_a_card_that_is_already_selected()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        // The loop tests its condition before each step, so it ends with the pointer on the card
        // and the card not yet clicked.
        FollowTo("MERC_1_L1");
        long product = User.instance.stats.product;
        home.Do("click TrainButton; wait 1");
        // The upper limit proves that the click has spent product, and the lower one that the
        // stock has not become negative.
        Assert.InRange(User.instance.stats.product, 0, product - 1);
        FollowTo("LAB_L1");
        home.Do("click BuildButton; wait 2");
        Assert.Equal(GuideTargets.Accept, Shown);

        void FollowTo(string item)
        {
            while (Shown is null || Shown != GuideTargets.Card(Items.instance.GetItemByName(item)!)) home.Do("follow 0.01");
        }
    }

    /// <summary>The upgrade is finished while the player is in the settings.</summary>
    [Fact]
    public void The_upgrade_celebration_waits_until_the_settings_are_closed()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        // The pattern also counts a missing mansion as "not upgrading", so the loop goes on until
        // the upgrade runs, for at most 4,000 steps of 0.05 seconds.
        for (int i = 0; i < 4_000 && ((IPlayerFacts)User.instance).GetInstance("tc") is not { IsUpgrading: true }; i++)
            home.Do("follow 0.05");
        // The 60 seconds are long enough for the upgrade to end while the settings are open.
        home.Do("wait 2; click MenuButton; wait 1; click SETTINGS; wait 60");
        // The settings must still be there. A celebration that had replaced them would fail here.
        Assert.True(home.Shows("Background Music"));
        // The settings were opened from the menu, so there are two pages to leave.
        home.Do("key Escape; wait 1; key Escape");
        home.PlayUntil(static () => UpgradeCompleteWindowCtrl.instance is not null, "its page");
        home.Play(4);
        Assert.Null(DealerMessageWindowCtrl.instance.OrNull()); // would be hidden behind the page
        // The dialogue waits for this page, so the test has to close it before Babe can appear.
        UpgradeCompleteWindowCtrl.instance!.Close();
        home.PlayUntil(static () => DealerMessageWindowCtrl.instance.IsAlive(), "Babe");
    }

    /// <summary>The tutorial selects the pub and opens its window at the same moment.</summary>
    [Fact]
    public void Only_the_window_is_heard_when_the_tutorial_opens_the_training()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        new SoundLibrary(home.GameFolder).AttachTo(home.App.Sounds);
        home.AnswerAsNewcomer("Vera");
        while (TutorialManager.instance.Stage != TutorialStage.Mercs) home.Do("follow 0.1");
        // Buildings selected earlier in the tutorial made this sound rightly, so just the sounds
        // from this moment on are judged.
        double start = home.App.Clock.RealTime;
        while (SceneItemPreviewTrainWidgetCtrl.instance is null) home.Do("follow 0.1");
        Assert.DoesNotContain(home.App.Sounds.Played, played => played.Time >= start && played.Name == "BUILDING_SELECT");
    }

    /// <summary>The building's buttons change before the server has confirmed the upgrade. UPGRADE is one of them.</summary>
    [Fact]
    public void The_pointer_does_not_return_to_UPGRADE_when_the_mansion_is_finished()
    {
        using ManualResetEventSlim answers = new();
        using UnreliableLine line = new();
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial, server: line.Address);
        // Home needs the address of the line when it is created, and the line needs the server
        // that Home starts. That is why the line is connected afterwards.
        line.ConnectTo(home.ServerAddress);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && ((IPlayerFacts)User.instance).GetInstance("tc") is not { IsUpgrading: true }; i++)
            home.Do("follow 0.05");
        int replies = 0;
        // The first reply to this address passes, because the count is then 1. From the second on,
        // the callback blocks until the event is set: Wait then returns true and the reply goes
        // through. After a minute without the event, Wait returns false and the reply is lost.
        // Other addresses are not counted.
        line.LosesReply = address =>
            address.EndsWith("/do_action_multi", StringComparison.Ordinal) && ++replies > 1 && !answers.Wait(TimeSpan.FromMinutes(1));
        home.Do("until FINISH NOW; wait 0.8");
        // The reply to the next click is held back, so the script must not wait for it. Waiting is
        // switched on again once the event is set.
        home.WaitsForResponses = false;
        home.Do("click FINISH NOW; until UPGRADE; wait 0.5");
        // UPGRADE is on the screen by now, but the reply is still outstanding, so the pointer must
        // not show anything.
        Assert.Null(Shown);
        // The event stays set, so it releases the reply that is waiting and holds back none of the
        // later ones.
        answers.Set();
        home.WaitsForResponses = true;
        home.PlayUntil(static () => UpgradeCompleteWindowCtrl.instance is not null, "its page");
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
        // The pointer stays where it is between the two presses, so the second one hits whatever
        // button has moved to the place of FINISH NOW.
        home.Do($"until FINISH NOW; wait 0.8; hover FINISH NOW; hold 0.03; wait {pause}; hold 0.03; wait 0.1");
        // After the short pause, the second press must not have opened what the new button leads
        // to. The longer pause is judged by the celebration alone.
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
        // Stops when one guard is assigned and the pointer is on the button for the next one.
        for (int i = 0; i < 4_000 && (CountGuards() == 0 || Shown is not { Name: "AssignButton" }); i++) home.Do("follow 0.05");
        home.Do("follow 0.01; wait 1; hold 0.03; wait 0.1; hold 0.03; wait 0.5"); // the second thug, and then the last one
        // One guard from the loop, one from "follow" and one from the first press make three. The
        // second press of the double click would make a fourth if it assigned the boss.
        Assert.Equal(3, CountGuards());

        // Adds up the guards of all entries, whatever their type, so a boss would be counted, too.
        // The mansion must exist before this is called.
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
        // An hour passes while the player is away, so the lab is finished on his return and its
        // page is due together with the next dialogue.
        home.Do("later 1h; home");
        home.PlayUntil(static () => UpgradeCompleteWindowCtrl.instance is not null, "the lab's page");
        // Gives a dialogue that does not wait two seconds to show itself.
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
        // The stats change after the stage has begun, so the tutorial has to notice it without a
        // click and move on to the thugs.
        Home.ReceivePush("""{"a":"stats_update","_ls":{"c":100}}""");
        home.Play(2);
        Assert.Equal(TutorialStage.Thugs, TutorialManager.instance.Stage);
    }

    /// <summary>The stage for thugs waits until the player has earned enough with quests and has closed the quest book.</summary>
    [Fact]
    public void The_tutorial_resumes_when_the_player_can_afford_the_next_stage()
    {
        // Cash that the quests have to bring in before the stage for thugs is expected.
        const int Dear = 1200;
        var poor = Json.Parse(TestConfigurations.BackstageWithTutorial)!;
        // Changes the stats of a new player in a parsed copy of the configuration, so the other
        // tests keep theirs.
        poor["Players"]!["new"]!["Stats"]!["c"] = 0;
        using Home home = new(TestConfigurations.With("FTILL", 0), backstage: poor.ToString());
        home.AnswerAsNewcomer("Vera");
        home.Do("follow 900; wait 3");
        // Inactive with no completed mission means that the tutorial is pausing, not that it is
        // finished.
        Assert.Equal((false, 0), (TutorialManager.instance.tutorialActive, User.instance.stats.missionsCompleted));
        home.Do("click TASKS; wait 1");
        for (int i = 0; User.instance.stats.cash < Dear; i++)
        {
            // Five rewards have to be enough. With i at 5 and the cash still below 1,200, the test
            // fails with the amount reached.
            Assert.True(i < 5, $"The quest book pays only {User.instance.stats.cash}.");
            // Throws if no row has an active button, so a quest book without a reward to collect
            // also ends the test.
            home.App.Screen.All<QuestRowCtrl>().First(static row => row.CollectButton.Active).CollectButton.Click.Raise();
            // The reward needs time to arrive before the loop reads the cash again.
            home.Play(7);
        }
        // There is enough cash now, but the quest book is still open, and that alone must hold the
        // tutorial back.
        Assert.False(TutorialManager.instance.tutorialActive);
        home.Do("click CloseButton");
        // Opens a celebration right after the quest book is closed, so that the tutorial finds
        // another page in its way.
        UIController.instance!.ShowSceneItemUpgradeCompleteWindow(Items.instance.GetItemByName("LAB_L2")!);
        home.Play(5);
        Assert.False(TutorialManager.instance.tutorialActive); // would be hidden behind the page
        UpgradeCompleteWindowCtrl.instance!.Close();
        home.Play(4);
        Assert.Equal((true, TutorialStage.Thugs), (TutorialManager.instance.tutorialActive, TutorialManager.instance.Stage));
        // Both buttons must remain available although the tutorial is active again.
        Assert.True(PlayModeOverlayWindowCtrl.instance is { MissionsButton.Node.Active: true, UserTaskButton.Node.Active: true });
        home.Do("follow 900");
        Assert.Equal(2, User.instance.stats.missionsCompleted);
    }

    [Fact]
    public void Finishing_the_mansion_needs_a_confirmation_from_level_1()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 200 && TutorialManager.instance.Stage != TutorialStage.Mansion; i++) home.Do("follow 1");
        Home.ReceivePush("""{"a":"stats_update","_ls":{"l":1}}""");
        home.Do("follow 12");
        Assert.True(home.Shows("Are you sure you want to finish the UPGRADE"));
        // The question is about finishing, so the upgrade itself must have started without one.
        Assert.True(((IPlayerFacts)User.instance).GetInstance("tc") is { IsUpgrading: true });

        // After a restart, Babe does not ask for the upgrade again, because it has already started.
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        // Waits for whichever comes first, the pointer or a dialogue. The next line then accepts
        // the pointer alone.
        home.PlayUntil(static () => Shown is not null || DealerMessageWindowCtrl.instance is not null, "the guide");
        Assert.Null(DealerMessageWindowCtrl.instance);
    }

    [Fact]
    public void The_upgrade_arrow_is_grey_while_the_building_trains_units()
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat(Stat.Cash, 20_000));
        home.PlayAsNewcomer();
        home.Do("build tc; wait 1");
        var pub = SceneController.instance!.itemsHelper.GetSceneItem("pub01")!;
        // Puts the unit into the queue directly, without the training window, so the pub is busy
        // when its upgrade window opens.
        SceneItemPreviewTrainWidgetCtrl.AddToTrainingQueue(pub, Items.instance.GetItemByName("MERC_1_L1")!, 1, null);
        UIController.instance!.ShowSceneItemUpgradeWindow(pub);
        home.Play(1);
        Assert.Equal(Effect.Grey, SceneItemPreviewWidgetCtrl.instance!.Way.Effect);
        // The same window stays open, so the arrow has to change by itself when the queue is
        // empty.
        home.PlayUntil(static () => SceneItemPreviewWidgetCtrl.instance!.Way.Effect == Effect.None, "the end of his training");
    }

    [Fact]
    public void The_mansion_upgrade_is_celebrated_after_the_game_was_hidden()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        bool isGrowing = false;
        // The state is read after each step, so the loop ends before another click could finish
        // the upgrade.
        for (int i = 0; i < 1000 && !isGrowing; i++)
        {
            home.Do("follow 0.2"); // at most one click
            isGrowing = ((IPlayerFacts)User.instance).GetInstance("tc") is { IsUpgrading: true };
        }
        // The loop may also end at its limit, and then the rest would test nothing.
        Assert.True(isGrowing);
        // Moves the clock ten minutes ahead without playing them, as if the game had been hidden
        // for that time.
        home.Clock.Advance(TimeSpan.FromMinutes(10));
        home.Do("until UpgradeCompleteWindow; wait 1; follow 0.2; wait 1");
        Assert.Equal(TutorialStage.Mansion, TutorialManager.instance.Stage); // the pointer leads through the celebration
    }
}
