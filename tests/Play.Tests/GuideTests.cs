/*
 * Plays the complete game through Home and checks the tutorial's pointer, the dialogues and what
 * they leave behind in the camera and the sound settings. A pointer is requested from
 * TutorialManager but read back through GuideState.Shown, so frames have to be played between the
 * request and the check. What must outlast the program is tested with Restart, which replaces the
 * running game, so singletons are read again afterwards. Time passes only in played frames and in
 * explicit jumps of the clock, which stand for long constructions or absences.
 */
using System.Numerics;
using static Play.Tests.GuideState;

namespace Play.Tests;

/// <summary>The pointer and the dialogues, which also appear after the tutorial.</summary>
public class GuideTests
{
    /// <summary>Two lines only have a sigh instead of a recording.</summary>
    [Fact]
    public void Dialogues_have_voice_recordings()
    {
        using Home home = new();
        home.PlayToHood();
        // A line counts as dumb if it has words to show but its voice leads to no known sound.
        // Pages without words are left out, as there is nothing to speak.
        var dumb = Items.instance.GetGroup("DIALOGUES")!.AllItems().Select(static line => (line.name, Page: DialoguePage.Of(line.name)))
            .Where(static line => line.Page.Words != "" && !SoundLibrary.Contains(AddressOf(line.Page.Voice)))
            .Select(static line => line.name);
        Assert.Equal(["BOSS_FAILED", "JOBS_AGAIN"], dumb);

        // A missing voice, an unknown item and an item without an address give the same empty
        // text, so the lookup never receives null.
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
            // The point lies 25 units from the hand's origin along its own Y axis. It is converted
            // to world coordinates because the buttons below are measured there too.
            var at = palm.ToWorld(new(0, -25, 0));
            foreach (string other in buttons.Except([shown]))
            {
                var away = GuideTargets.Option(other)!.ToWorld(Vector3.Zero) - at;
                // The larger of the two axis distances counts, so the other button's origin must
                // lie outside a square of 120 units around the point. An offset of (70, 10)
                // passes, while (50, 50) fails although it is about 71 units long.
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
        // Both requests are made without a frame between them, so the second one arrives before
        // the first has been played. The later target has to win.
        foreach (var target in new[] { GuideTargets.Build, GuideTargets.Attack })
            TutorialManager.instance.ShowPointer(new() { target = target });
        home.Play(0.3f);
        Assert.Same(GuideTargets.Attack, Shown);
        // Hiding directly after showing must cancel the request that has not been played yet as
        // well as the hand that still points at the attack button.
        TutorialManager.instance.ShowPointer(new() { target = GuideTargets.Build });
        TutorialManager.HidePointer();
        home.Play(0.3f);
        Assert.Null(Shown);
    }

    /// <summary>The first dialogues show a car on the street from near.</summary>
    [Fact]
    public void The_mansion_is_in_view_after_the_tutorial_has_been_skipped()
    {
        using Home home = new(backstage: TestConfigurations.BackstageWithTutorial);
        home.AnswerAsNewcomer("Vera");
        home.Do("wait 5; skip; wait 2");
        var camera = CameraController.instance!;
        var mansion = SceneController.instance!.itemsHelper.GetSceneItem("tc")!.GetTransformCenterPoint();
        // The camera's middle is a point on the ground, so the mansion's X and Z are compared and
        // its height is ignored.
        Assert.InRange(Vector2.Distance(camera.Middle, new(mansion.X, mansion.Z)), 0, 1);
        Assert.Equal(6, camera.GetCameraZoomFactor(), 0.1f);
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
        // One click has switched off three separate settings, and they are still off after the
        // restart. The second click below has to bring back all three.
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
        // Nothing is selected from here on, so a post that is found selected in the last loop was
        // selected by the game together with its hint.
        SceneController.instance!.eventsHelper.SetSelectedItem(null);
        if (isAway) home.Restart();
        // When away, the new game has played a single frame by now, so the ten minutes pass before
        // it has loaded the hood. Otherwise they pass between two frames of the running game, as
        // with a hidden window.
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

    /// <summary>The player would otherwise not learn that the plane needs a pilot.</summary>
    /// <param name="seconds">Time that passes after the start of the construction, which takes 90 seconds.</param>
    [Theory]
    [InlineData(85), InlineData(120)]
    public void The_page_of_a_building_that_was_finished_behind_a_window_follows_after_a_restart(int seconds)
    {
        using Home home = new(backstage: TestConfigurations.WithInitialStat(Stat.Cash, 20_000));
        home.PlayAsNewcomer();
        home.PlayUntilSceneIsVisible();
        home.Do("build tc; until UpgradeCompleteWindow; wait 1; key Escape; wait 1");
        SceneController.instance!.eventsHelper.PlaceSceneItemForPurchase(Items.instance.GetItemByName("MOB_GIFTS_POST")!.itemId);
        home.Do("wait 1; click AcceptButton; wait 1; key Escape; wait 1; click MercsButton; wait 1");
        // About 3 of the 90 seconds have been played since the order. A jump of 85 leaves roughly
        // 2, so the building is finished in played frames behind the open window, while a jump of
        // 120 goes past the end at once.
        home.Clock.Advance(TimeSpan.FromSeconds(seconds));
        home.PlayUntil(static () => UIController.instance is { IsCelebrating: true } or { HasFinishedMeanwhile: true }, "the airstrip");
        home.Play(2);
        for (int start = 1; start <= 2; start++) // the player leaves again before the page opens
        {
            home.Restart();
            home.PlayToHood();
        }
        home.Do("until UpgradeCompleteWindow; wait 1; key Escape; until Hmm...; wait 1; click Hmm...; wait 1; click Hmm...");
        home.PlayUntil(static () => Shown is not null, "the hand");
        // The page has now been read to its end, so another start must not bring it back. The 8
        // seconds give it time to appear wrongly.
        home.Restart();
        home.PlayToHood();
        home.Play(8);
        Assert.Equal((null, false), (UpgradeCompleteWindowCtrl.instance, home.Shows("Hmm...")));
    }
}
