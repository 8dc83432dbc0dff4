namespace Play.Tests;

public sealed class LightTests
{
    [Fact]
    public void A_look_at_the_settings_does_not_change_the_weather_but_another_hour_does()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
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

        void LookAtSettings()
        {
            UIController.instance!.ShowSettingsWindow();
            home.Play(1);
            MetroOverlayManager.instance!.CloseActiveWindow();
            home.Play(5);
        }
    }

    [Fact]
    public void The_hour_that_a_player_chooses_abroad_is_that_of_his_own_hood()
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayToOpenView();
        home.Do("visit 500101");
        float theirs = home.App.Scene.Hour;
        SC_DayNightHelper.ChosenHourProgress = 0.125f;
        User.instance.settings.UpdateLocalSettings("stadnm", "0");
        Assert.Equal(theirs, home.App.Scene.Hour);
        home.Do("visit");
        Assert.Equal(3, home.App.Scene.Hour);
    }
}
