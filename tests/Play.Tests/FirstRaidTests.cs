/*
 * Checks how the guide, the camera and the fight's clock behave in the tutorial's fights,
 * including lost, paused and skipped ones. Each test signs in as a newcomer and follows the
 * pointer in small steps up to a certain moment. Then it takes over with drags, direct drops
 * through the attack helper, or plain playing time without following. That difference matters:
 * follow acts for the player, while Play only lets time pass, so it shows what the game does by
 * itself.
 */
using static Play.Tests.GuideState;

namespace Play.Tests;

/// <summary>The tutorial's raid.</summary>
public class FirstRaidTests
{
    /// <summary>The raid counts as the first attack, even if it was lost. The tutorial does not start another attempt.</summary>
    [Fact]
    public void The_tutorial_leads_home_after_a_lost_raid()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 600 && (Shown is null || Shown != GuideTargets.Attack); i++) home.Do("follow 0.01");
        // The raid is started by command and ended a second after the units were dropped, so that
        // it is lost.
        home.Do("attack 500041; wait 8");
        home.DropAllUnits();
        home.Do("wait 1; click End; click Yes, End Attack; wait 3");
        Assert.NotNull(AttackResultWindowCtrl.instance);
        home.Do("follow 5");
        // The count of 1 shows that the lost raid was counted and that no other attack was added
        // while following the guide.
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
        // Proves that the drags moved the mark out of view. Otherwise the last assertion could
        // pass without any scrolling.
        Assert.False(IsInView());
        // Only time passes here, so the camera has to return without a click on the pointer.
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
        // The counter is also the third coordinate of the drop, so each unit lands at a place of
        // its own.
        for (int landed = 1; landed < 4; landed++)
        {
            Assert.NotNull(fight.DropUnitToScene(new(17, 0, landed)));
            // Looks at the tip after each of 20 steps of 0.01 seconds, because a longer step could
            // jump over a short blink.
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

    [Fact]
    public void Skipping_the_tutorial_resumes_the_paused_fight()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        // IsHeld marks the pause in the fight. The pattern is also false while there is no scene
        // controller, so the loop continues during loading.
        for (int i = 0; i < 300 && SceneController.instance is not { combatHelper.IsHeld: true }; i++) home.Do("follow 1");
        home.Do("follow 3; skip");
        double before = SceneController.instance!.combatHelper.Now;
        home.Play(2);
        // The fight's clock must advance by about the two seconds played. It would hardly change
        // if the fight were still held.
        Assert.InRange(SceneController.instance.combatHelper.Now - before, 1.5, 2.5);
    }

    [Fact]
    public void The_tutorial_repeats_the_first_fight_until_it_is_won()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int failed = 0; failed < 2; failed++)
        {
            for (int i = 0; i < 600 && !IsFighting(); i++) home.Do("follow 0.5");
            home.Do("follow 4; click End; wait 0.5; click Yes, End Attack");
            home.PlayUntil(() => home.Shows("ATTACK FAILED!"), "Babe");
            // A failed try shows only the message, not the usual result window.
            Assert.Null(AttackResultWindowCtrl.instance);
        }
        // The step is in the loop's header, so the time limit of 300 seconds is checked before
        // each further second of following.
        for (double end = home.App.Clock.RealTime + 300; User.instance.stats.attackCount == 0; home.Do("follow 1"))
            Assert.True(home.App.Clock.RealTime < end, "There is no other try.");

        static bool IsFighting() =>
            SceneController.instance is { attackHelper: { IsOver: false, attackInfo.status: AttackStatus.Active } };
    }

    /// <summary>The camera must not follow the other units while the pointer shows the tower.</summary>
    [Fact]
    public void The_camera_stays_on_the_tower_that_the_pointer_shows()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        for (int i = 0; i < 600 && !IsLedInFight(); i++) home.Do("follow 0.2");
        // Six seconds without following give the camera enough time to drift away if it still
        // followed the units.
        home.Play(6);
        var at = Shown!.ToWorld(new(Shown.Area.Center, 0));
        // The centre of the target may be up to 150 away from the origin on each axis: (120, -90)
        // passes, (160, 0) fails.
        Assert.True(MathF.Abs(at.X) < 150 && MathF.Abs(at.Y) < 150, $"The hand points at {at.X:0} {at.Y:0}.");

        static bool IsLedInFight() => SceneController.instance is { sceneMode: SceneModes.Attack } && Shown is { Name: "SIC_GuideMark" };
    }
}
