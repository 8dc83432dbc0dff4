/*
 * Runs the game in a Home and checks what decides the weather and the hour of the current scene.
 * Both tests first enter the hood and wait for its scene to be visible, because they then read or
 * change that scene directly.
 */
namespace Play.Tests;

public sealed class LightTests
{
    [Fact]
    public void The_weather_changes_with_time_but_not_by_opening_the_settings()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(5); // by now, any rain has started
        Weather drizzle = new(Rain: 0.5f);
        home.App.Scene.Weather = drizzle;
        home.Clock.Advance(TimeSpan.FromMinutes(20));
        home.Play(65); // until the lighting has been updated
        LookAtSettings();
        Assert.Equal(drizzle, home.App.Scene.Weather);
        home.Clock.Advance(TimeSpan.FromHours(1));
        home.Play(65);
        LookAtSettings();
        Assert.NotEqual(drizzle, home.App.Scene.Weather);

        // Six seconds pass in here, which the caller must count as play time.
        void LookAtSettings()
        {
            UIController.instance!.ShowSettingsWindow();
            home.Play(1);
            MetroOverlayManager.instance!.CloseActiveWindow();
            home.Play(5);
        }
    }

    [Fact]
    public void The_chosen_time_of_day_only_applies_to_the_players_own_hood()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do("visit 500101");
        float theirs = home.App.Scene.Hour;
        // An eighth of a day is 24 × 0.125 = 3 hours, the value expected once the player is home
        // again.
        SC_DayNightHelper.ChosenHourProgress = 0.125f;
        User.instance.settings.UpdateLocalSettings("stadnm", "0");
        Assert.Equal(theirs, home.App.Scene.Hour);
        home.Do("visit");
        Assert.Equal(3, home.App.Scene.Hour);
    }
}
