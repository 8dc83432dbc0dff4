/*
 * Plays the tutorial from the newcomer's questions to its end and judges its whole course. One
 * test follows the pointer and collects steps, sounds and counts on the way, to compare them at
 * the end. Another never clicks on a dialogue page and measures how long pages and pauses last.
 * The other two leave the path or restart the game and expect the guide to find its way back.
 * Their loops read static controllers of the running game and have limits, so that a tutorial that
 * is stuck ends in a failure.
 */
using System.Numerics;
using static Play.Tests.GuideState;

namespace Play.Tests;

/// <summary>The whole tutorial, played by a user who only clicks what the pointer shows.</summary>
public class FirstDayTests
{
    [Fact]
    public void The_tutorial_can_be_completed_by_following_its_pointer()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        new SoundLibrary(home.GameFolder).AttachTo(home.App.Sounds);
        home.PlayToHood();
        List<(string Of, int Step)> told = [];
        // Subscribed before the questions are answered, so that the first steps are caught. Events
        // of all names with a step are kept, and StepsOf picks one name later.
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
            // The set keeps each different count once. A count that was wrong for a moment, such
            // as 5 on the way to 6, would stay in it and fail the comparison below.
            trained.Add(((IPlayerFacts)User.instance).GetStat("trsmr"));
            // The page is visible for a limited time, so one sighting is remembered.
            isPaid |= home.Shows("Level Up Reward");
            // The stage was read at the start of the round, so the camera's movement is credited
            // to it even if "follow" has just led to the next stage.
            if (CameraController.instance!.isFollowItemActive) watched.Add(stage);
            // the night ends with the first victory
            if (SceneController.instance!.sceneMode == SceneModes.Play && !home.App.Scene.IsCovered)
                Assert.Equal(((IPlayerFacts)User.instance).GetStat("ac") == 0, home.App.Scene.Hour == 0);
            Assert.False(home.Shows("Red Area"), $"The hand pointed at ground where nobody may land: {stage}");
            Assert.False(home.Shows("NEXT BOSS") || home.Shows("NEXT RAID"), "The guide does not let him go there.");
            Assert.True(home.App.Clock.RealTime < start + 900, $"Stuck at {stage}: {TutorialWindowMessageItemCtrl.instance?.Target?.Name}");
        }
        // Sorting ignores the order but not repetitions: a step reported twice would make 31
        // entries instead of 30.
        Assert.Equal([.. Enumerable.Range(1, 28), 141, 151], StepsOf("tutorial_steps_v2").Order());
        // Here the order counts: the steps fall back from 5 to 3 once before they reach 6.
        Assert.Equal([1, 2, 3, 4, 5, 4, 3, 4, 5, 6], StepsOf("mission_steps_v1")); // the pointer showed each button once
        Assert.Equal([0, 1, 6], trained); // the number of units is correct from the first click on
        Assert.All([TutorialStage.Mercs, TutorialStage.Thugs], stage => Assert.Contains(stage, watched)); // the camera shows new units
        // Lines without a voice are left out, so what remains are recordings that should have been
        // heard and were not.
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
            // Concerns a page that is new in this round. One that was already open may meet a
            // transition.
            Assert.False(page is not null && page != last && TransitionWindowCtrl.instance is not null, "Somebody speaks before the doors are open.");
            // Also runs when a page disappears, so the next one is timed from its own appearance.
            if (page != last) (last, opened) = (page, now);
            // While a page is open, time passes without a click, so it has to close by itself.
            if (page is not null) home.Play(0.25f);
            else home.Do("follow 0.01"); // checks once, and clicks if the pointer is shown
            // A raid or a running job gives the player something to watch and counts as activity.
            bool isWatching = SceneController.instance is { sceneMode: SceneModes.Attack } or { missionHelper.IsBusy: true };
            if (page is not null || TutorialWindowMessageItemCtrl.instance is not null || isWatching) busy = now;
            string words = page?.Node.Down<DealerMessagePanelCtrl>()?.Message.Text ?? "";
            // A page first seen at second 100 must be gone in the round that begins at 111.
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
        // The null check keeps a missing pointer from matching a button that does not exist yet
        // either.
        FollowTo(TutorialStage.ProductLab, static () => Shown is not null && Shown == GuideTargets.Build);
        // Moves the view away before the lab is placed. The tutorial must still put it near the
        // mansion, which the distance below checks.
        home.Do("drag 900 600 -800 -400; drag 900 600 -800 -400");
        FollowTo(TutorialStage.Mercs, static () => true);
        var hood = SceneController.instance!.itemsHelper;
        // Single also proves that the detour has not led to a second lab.
        var lab = hood.GetGroupedInstances(Items.instance.GetItemByName("LAB_L1")!.itemId)!.Values.Single();
        Assert.InRange(Vector3.Distance(lab.GetPosition(), hood.GetSceneItem("tc")!.GetPosition()), 0, 12); // near the mansion

        FollowTo(TutorialStage.Raid, static () => Shown is { Name: "DropMark" } && CountLanded() > 0);
        home.Do("drag 400 300 800 300; wait 6");
        Assert.True(IsInView()); // the pointer is shown in any part of the hood
        int landed = CountLanded();
        home.Do("follow 0.1");
        // One step lands exactly one unit, so the drag has neither deployed any nor broken the
        // pointer.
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
        // Shows that the drags were long enough. Otherwise the return checked below would prove
        // nothing.
        Assert.False(IsInView());
        home.Play(7);
        Assert.True(IsInView());

        FollowTo(TutorialStage.Guards, static () => Shown is { Name: "SIC_GuideMark" });
        // Selects another building directly, as if the player had tapped it.
        SceneController.instance!.eventsHelper.SetSelectedItem(SceneController.instance.itemsHelper.GetSceneItem("pub01"));
        home.Play(2);
        Assert.Null(Shown); // the pub has such a button, too, but is the wrong building
        // After these further seconds, the guide must have returned to the right building by
        // itself.
        home.Play(4);
        Assert.Equal("SIC_GuideMark", Shown?.Name);

        FollowTo(TutorialStage.Jobs, static () => Shown is { Name: "ButtonDoIt" });
        // Breaks off the job, so the pointer has to begin again at the way to the jobs.
        home.Do("key Escape; wait 0.5; click Yes, Return To Dova");
        home.PlayUntil(static () => SceneController.instance!.sceneMode == SceneModes.Play, "his hood");
        home.PlayUntilSceneIsVisible();
        home.Play(3);
        Assert.Same(GuideTargets.Jobs, Shown);

        FollowTo(TutorialStage.Jobs, IsAtQuestBook);
        // The first restart comes before the player has looked at the rewards, so the guide must
        // lead there again. The second comes afterwards and must find the tutorial finished.
        home.Restart();
        home.PlayToHood();
        home.PlayUntil(IsAtQuestBook, "the way to the rewards");
        home.Do("follow 5; key Escape");
        home.Restart();
        home.PlayToHood();
        home.Play(3);
        Assert.False(TutorialManager.instance.tutorialActive); // the player has seen them

        static int CountLanded() => SceneController.instance!.attackHelper.GetDroppedUnitsCount(-1);

        // Tests before each step, so it plays nothing if the place is already reached. Each call
        // has 600 seconds of its own.
        void FollowTo(TutorialStage stage, Func<bool> isThere)
        {
            for (double end = home.App.Clock.RealTime + 600; TutorialManager.instance.Stage != stage || !isThere(); home.Do("follow 0.01"))
                Assert.True(home.App.Clock.RealTime < end, $"There is no way to {stage}.");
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
            // Add returns true at the first visit alone, so each stage is interrupted at most
            // once.
            if (seen.Add(stage) && stage is not (TutorialStage.None or TutorialStage.Welcome))
            {
                home.Do("follow 1.5");
                // The stage has passed during these 1.5 seconds. The next round then treats the
                // new stage as a first visit.
                if (TutorialManager.instance.Stage != stage) continue;
                home.Restart(kills: true);
                home.PlayToHood();
                home.PlayUntil(static () => TutorialManager.instance.tutorialActive, "the guide");
                // The order of the enum stands for the course of the tutorial. After a kill at
                // Thugs, it may resume there or later, but not at Mansion.
                Assert.True(TutorialManager.instance.Stage >= stage, $"{stage} was followed by {TutorialManager.instance.Stage}");
            }
            home.Do("follow 2");
        }
        seen.Remove(TutorialStage.None); // during the questions
        // Nine stages include Welcome, which is seen but not interrupted. The other values prove
        // that the loop ended with the tutorial and not at its limit of 600 rounds.
        Assert.Equal((9, false, 2), (seen.Count, ((IPlayerFacts)User.instance).IsTutorialActive, User.instance.stats.missionsCompleted));
    }
}
