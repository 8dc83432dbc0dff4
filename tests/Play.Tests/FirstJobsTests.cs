/*
 * Plays the tutorial's jobs with a scripted player and checks what the guide shows after restarts,
 * closed windows and skips. Most tests create a Home with the tutorial, sign in as a newcomer, and
 * repeat short follow commands until the pointer or the stats reach the wanted moment. These loops
 * have a step limit and end silently when it is reached, so a guide that got stuck is only noticed
 * by the statements after the loop. Shown and IsAtQuestBook come from the static import.
 */
using static Play.Tests.GuideState;

namespace Play.Tests;

/// <summary>The tutorial's jobs in the city, and the first level, which they bring.</summary>
public class FirstJobsTests
{
    /// <summary>The level is announced at home, before the pointer shows the rewards in the quest book.</summary>
    [Fact]
    public void The_first_level_is_celebrated_after_the_game_was_closed_in_the_city()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        // Short steps end the loop soon after the level changes, so the restart happens while the
        // player is still in the city.
        for (int i = 0; i < 2_000 && User.instance.stats.level == 0; i++) home.Do("follow 0.3");
        home.Restart();
        home.PlayToHood();
        home.PlayUntil(() => home.Shows("Level Up Reward"), "the reward");
        // The pointer has to wait while the reward is on the screen.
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
        // Compares references: the pointer must reopen the window for the very same item, not for
        // another job in the list.
        Assert.Same(job, MissionItemWindowCtrl.instance!.SceneItem);

        // One completed mission tells the second job's button from the first job's, which has the
        // same name.
        static bool IsAtSecondJob() => User.instance.stats.missionsCompleted == 1 && Shown is { Name: "ButtonDoIt" };
    }

    /// <summary>
    /// Starts from a later state and opens the tutorial window by command, so no tutorial has to be
    /// played to compare the two places.
    /// </summary>
    [Fact]
    public void The_buttons_of_the_tutorial_do_not_cover_the_sign_of_the_first_job()
    {
        using Home home = new(start: "day3");
        home.PlayToHood();
        home.Do("size 1280 800; city 1; job 1; open TutorialWindow; wait 0.5");
        var sign = home.App.Screen.All<SIC_MissionDetailsBarCtrl>()
            .Find(static sign => sign.Parent == MissionItemWindowCtrl.instance!.SceneItem)!.Bubble;
        var (button, mark) = (AreaOf(TutorialWindowCtrl.instance!.MuteToggleButton), AreaOf(sign));
        Assert.False(button.Overlaps(mark));

        static Rect AreaOf(Box box)
        {
            // Converts two opposite corners, because the boxes have different parents and only
            // world coordinates can be compared. Corners at (10, 20) and (110, 60) give a
            // rectangle of 100 by 40 at (10, 20).
            var (low, high) = (box.ToWorld(new(box.Area.X, box.Area.Y, 0)), box.ToWorld(new(box.Area.Right, box.Area.Top, 0)));
            return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
    }

    /// <param name="leaves">True if the player skips the tutorial again in the city.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_jobs_tutorial_is_offered_once_more_after_it_was_skipped(bool leaves)
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        // Without the null check, the loop would end at once while neither the pointer nor its
        // target exists.
        for (int i = 0; i < 2_000 && (Shown is null || Shown != GuideTargets.Jobs); i++) home.Do("follow 0.01");
        home.Do("click SKIP; wait 0.5; click Skip Tutorial; wait 1");
        home.Restart();
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click JOBS; wait 2");
        Assert.False(TutorialManager.instance.tutorialActive); // not directly after it was skipped
        // This update is what separates the click on JOBS that offers nothing from the one that
        // brings the offer.
        Home.ReceivePush("""{"a":"stats_update","_ls":{"l":1}}""");
        home.Do("key Escape; wait 1; click JOBS; wait 1");
        Assert.True(home.Shows("Looking for work?"));
        if (leaves)
        {
            for (int i = 0; i < 600 && Shown is not { Name: "ButtonDoIt" }; i++) home.Do("follow 0.01");
            // The second skip is final: the same click on JOBS must no longer bring the offer.
            home.Do("click SKIP; wait 0.5; click Skip Tutorial; wait 1; visit; wait 1; click JOBS; wait 2");
            Assert.Equal((false, false), (TutorialManager.instance.tutorialActive, home.Shows("Looking for work?")));
            return;
        }
        home.Do("follow 300; wait 3");
        Assert.Equal((false, 2), (TutorialManager.instance.tutorialActive, User.instance.stats.missionsCompleted));
    }

    /// <summary>Without stamina for more jobs, the tutorial ends, and the player returns home alone.</summary>
    [Fact]
    public void Buttons_of_the_hood_stay_visible_when_the_tutorial_returns()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 4_000 && MissionItemWindowCtrl.instance is null; i++) home.Do("follow 0.05");
        // The stamina is taken away while the job's window is open, before the player leaves the
        // city.
        Rest(0);
        home.Do("wait 3; visit; wait 3");
        Assert.False(TutorialManager.instance.tutorialActive);
        home.Do("until CollectButton; click CollectButton"); // the tutorial waits until no window is open
        Rest(60);
        home.PlayUntil(static () => TutorialManager.instance.tutorialActive, "the guide");
        Assert.True(PlayModeOverlayWindowCtrl.instance is { EditBaseButton.Node.Active: true, UserTaskButton.Node.Active: true });

        static void Rest(int stamina)
        {
            // With three dollar signs, only triple braces enclose a value, so single braces stay
            // part of the JSON. Rest(60) sends {"a":"stats_update","_ls":{"s":60}}.
            Home.ReceivePush($$$"""{"a":"stats_update","_ls":{"s":{{{stamina}}}}}""");
        }
    }
}
