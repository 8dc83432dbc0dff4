/*
 * Starts the game in a Home, which brings its own clock and a server that tests can stop and
 * start, and checks what the player meets up to the hood and shortly after. Tests drive the frames
 * themselves through Play, PlayUntil and PlayToHood, then read the game's static instances. These
 * instances belong to the running game, so they are read again after a restart instead of being
 * kept.
 */
namespace Play.Tests;

public sealed class StartTests
{
    [Fact]
    public void A_new_player_keeps_the_same_account_after_a_restart()
    {
        using Home home = new();
        home.PlayToHood();
        string first = User.instance.userId;
        Assert.NotEmpty(first);
        // the mansion was free, but its next level takes time
        Assert.NotNull(SceneController.instance!.itemsHelper.GetSceneItem("tc")!.stageHelper);
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
        home.Restart();
        home.PlayToHood();
        Assert.Equal(first, User.instance.userId);
        Assert.Empty(home.ServerErrors);
    }

    [Fact]
    public void The_splash_screen_shows_the_loading_steps()
    {
        using Home home = new(TestConfigurations.With("TESTED", 7));
        List<string> titles = [];
        home.PlayUntil(() =>
        {
            // The title is polled repeatedly, so it is added only when it differs from the last
            // one. On the empty list LastOrDefault gives null, which lets the first title in.
            if (SplashScreenCtrl.instance?.Title is { } title && title.Text != titles.LastOrDefault()) titles.Add(title.Text);
            return Main.instance!.IsHoodShown;
        }, "the hood");
        Assert.Equal(["Connecting...", "Loading Dova...", "Updating Guns... 1/1",
            "Loading Weapons...", "Entering Dova...", "Loading Cars..."], titles.Take(6));
    }

    [Fact]
    public void The_player_is_told_that_the_game_cannot_start_without_the_server()
    {
        using Home home = new();
        home.StopServer();
        home.Play(4);
        var banner = IORequestRetryWindowCtrl.instance!.Banner;
        Assert.False(banner.IsShown);
        // The banner is still hidden after 4 seconds without the server and shown after 6, so its
        // delay must lie between these two.
        home.Play(2);
        Assert.True(banner.IsShown);
        home.StartServer();
        home.PlayUntil(static () => LoginWindowCtrl.instance is not null, "the login");
        Assert.False(banner.IsShown);
    }

    [Fact]
    public void The_camera_can_show_a_building_at_a_given_screen_position()
    {
        using Home home = new();
        home.PlayToHood();
        var house = SceneController.instance!.itemsHelper.GetSceneItem("tc")!;
        Util.SetSceneItemAtScreenPosition(house, 5, new(400, 500));
        home.Play(1);
        var seen = CameraController.instance!.SceneCamera.ToScreen(house.GetTransformCenterPoint());
        Assert.Equal((400, 500), (MathF.Round(seen.X), MathF.Round(seen.Y)));
    }

    [Fact]
    public void The_timer_ticks_slightly_less_than_once_per_second()
    {
        using Home home = new();
        home.PlayToHood();
        List<double> ticks = [];
        Main.instance!.OnTimerTick += () => ticks.Add(home.App.Clock.Time);
        home.Play(10);
        // The mean interval is the time between the first and last tick divided by the number of
        // gaps, which is one less than the number of ticks: 9 ticks have 8 gaps.
        Assert.InRange((ticks[^1] - ticks[0]) / (ticks.Count - 1), 1.01, 1.03); // at most one frame late
    }

    [Theory]
    [InlineData(1799, false, false)]
    [InlineData(1801, false, true)]
    [InlineData(1799, true, false)]
    [InlineData(1801, true, true)]
    public void The_game_restarts_after_half_an_hour_in_the_background_or_in_sleep_mode(int seconds, bool isAsleep, bool begins)
    {
        using Home home = new();
        home.PlayToHood();
        var (before, absence) = (home.App, TimeSpan.FromSeconds(seconds));
        if (!isAsleep) home.App.Leave();
        // The clock moves on without any frame being played, so the game learns of the absence
        // only from Return or WakeUp below.
        home.Clock.Advance(absence);
        if (isAsleep) home.App.WakeUp(absence);
        else home.App.Return();
        home.Play(0.1f);
        // A restart shows in home.App being another object than before. The limit is 1800 seconds,
        // tested one second to either side.
        Assert.Equal(begins, home.App != before);
        home.PlayToHood();
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Games_below_the_required_version_do_not_start(int newer, bool isPlayed)
    {
        using Home home = new(TestConfigurations.With("UMNTC", __Config.versionCode + newer));
        // Either outcome ends the wait, so a wrong one fails in the assertion below and not as a
        // timeout.
        home.PlayUntil(() => Main.instance!.IsHoodShown || home.Shows("Maintenance"), "an end of the loading");
        Assert.Equal(isPlayed, Main.instance!.IsHoodShown);
    }
}
