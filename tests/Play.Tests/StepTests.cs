/*
 * Runs short texts of steps, separated by semicolons, through Home.Do and checks their effect on
 * the game. The tests cover the steps for passing time, clicking and attacking, and the messages
 * for steps that cannot be carried out. Some texts begin with "home", and other tests call
 * PlayToHood first, because steps such as "upgrade" fail as long as there is no hood.
 */
namespace Play.Tests;

/// <summary>Steps in text form that play the game.</summary>
public sealed class StepTests
{
    [Fact]
    public void The_later_step_advances_running_upgrades()
    {
        using Home home = new(start: "day3");
        home.Do("home; upgrade taco_shop_2; wait 3");
        int level = Level(), left = (int)SceneController.instance!.itemsHelper.GetSceneItem("taco_shop_2")!.stageHelper!.GetTimeRemaining();
        // Stops about a minute before the end: with 600 seconds left, 540 pass and the level must
        // be unchanged. The next minute then completes the upgrade.
        home.Do($"later {left - 60}s; home");
        Assert.Equal(level, Level());
        home.Do("later 1m; home; wait 1");
        Assert.Equal(level + 1, Level());

        static int Level() => SceneController.instance!.itemsHelper.GetSceneItem("taco_shop_2")!.itemConf!.masteryLevel;
    }

    [Fact]
    public void The_click_step_finds_visible_buttons_by_name()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("click BuildButton; wait 1"); // an instance of a shared template, found by the name of its part
        string last = home.App.Screen.All<BuildWindowBottomWidgetItemCtrl>()[^1].ItemName.Text;
        // The last entry of the list exists but lies outside the visible part, so the step must
        // refuse to click it and say why.
        Assert.Contains("out of view", Assert.Throws<TimeoutException>(() => home.Do($"click {last}")).Message, StringComparison.Ordinal);
        home.Do("click BUILD; wait 1"); // the window has the same name
        Assert.NotNull(PlacementBarCtrl.instance);
    }

    /// <summary>Residents sometimes start again, so the largest hood changes its owner. The benchmark needs a large one.</summary>
    [Theory, InlineData(0), InlineData(30), InlineData(60)]
    public void The_attack_step_finds_one_of_the_largest_hoods(int days)
    {
        using Home home = new(start: "full");
        home.Clock.Advance(TimeSpan.FromDays(days));
        home.Do("home; attack strongest");
        // Levels count from 0 inside the game, so 1 is added to get the displayed 9 or 10.
        Assert.InRange(SceneController.instance!.itemsHelper.GetSceneItem("tc")!.itemConf!.masteryLevel + 1, 9, 10);
    }

    [Theory]
    [InlineData("jump", "There is no such step")]
    [InlineData("wait long", "'long' is not a number")]
    [InlineData("later 8", "'8' is not a time such as 30m, 8h or 2d")]
    [InlineData("click", "lacks the name")]
    [InlineData("look 1", "takes 2 numbers")]
    [InlineData("key Any", "'Any' is not one of Escape, Enter")]
    [InlineData("tap nobody", "Waited for 'nobody' in the scene in vain. There are: ")]
    [InlineData("upgrade shop", "There is no hood yet")]
    public void An_invalid_step_explains_the_error(string step, string message)
    {
        using Home home = new();
        // A valid step comes first, so the message has to name the failing step and not the whole
        // text. ThrowsAny is used because the type of the exception depends on the error.
        var error = Assert.ThrowsAny<Exception>(() => home.Do($"wait 0.1; {step}"));
        Assert.StartsWith($"Step '{step}': ", error.Message, StringComparison.Ordinal);
        Assert.Contains(message, error.Message, StringComparison.Ordinal);
    }
}
