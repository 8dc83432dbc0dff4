/*
 * Checks the windows and banners that appear while the player waits: transitions, loading, retries
 * of requests and the offline screen. Each test opens them through the game's hub or a template,
 * plays long enough for their animations or checks, and then reads what is visible. Transition and
 * loading windows exist one at a time, but they settle a second request differently: a running
 * transition wins over a new one, while a new loading window replaces the old.
 */
namespace Game.Tests;

/// <summary>Windows that cover the screen while the player has to wait.</summary>
public class CoverTests
{
    [Fact]
    public void Only_one_transition_runs_at_a_time()
    {
        using Layered game = new();
        List<string> covered = [];
        game.Hub.ShowTransitionWindow(() => covered.Add("first"));
        // Comes while the first transition is running and is dropped, together with its callback.
        game.Hub.ShowTransitionWindow(() => covered.Add("second"));
        game.Stage.Play(0.3f);
        Assert.Empty(covered); // the transition does not cover the scene yet
        game.Stage.Play(1);
        Assert.Equal(["first"], covered);
        game.Open<TransitionWindowCtrl>().Close();
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Null(TransitionWindowCtrl.instance);
    }

    [Fact]
    public void A_new_loading_window_replaces_the_previous_one()
    {
        using Layered game = new();
        int cancelled = 0;
        game.Hub.ShowLoadingWindowWithProgressBar("One", "");
        // The hook is added to the options of the open window before the next call replaces it.
        // Being replaced counts as being cancelled and calls it once.
        LoadingWithProgressBarWindowCtrl.instance!.GetOptions<LoadingWindowOptions>()!.onCancel = () => cancelled++;
        game.Hub.ShowLoadingWindowWithProgressBar("Two", "");
        game.Stage.Play(Layered.WindowTransitionSeconds);
        var window = Assert.Single(game.App.Screen.All<LoadingWithProgressBarWindowCtrl>());
        Assert.Equal(("Two", 1), (window.Title!.Text, cancelled));
        // 99.9 is cut to 99 and not rounded, so 100% does not appear too early.
        window.UpdateLoadingProgress(0.999f, showProgressPercentage: true);
        Assert.Equal("99%", window.ProgressBarPercentage.Text);
    }

    /// <summary>
    /// A request that does not wait for success shows its attempt out of 3. One that waits gets a
    /// text without numbers, which changes between retry 3 and retry 4.
    /// </summary>
    [Theory]
    [InlineData("user/get", false, 1, "Auto Reconnect... 1/3")]
    [InlineData("user/get", true, 3, "Auto Reconnecting... hold on...")]
    [InlineData("user/get", true, 4, "Auto Reconnecting... please check your network connectivity!")]
    [InlineData(null, false, 1, null)]
    public void The_retry_banner_is_only_shown_for_API_requests(string? path, bool waits, int retries, string? expected)
    {
        using Layered game = new();
        game.Hub.ShowIORequestRetryWindow();
        var bar = IORequestRetryWindowCtrl.instance!;
        IORequestOptions options = new() { ApiPath = path, waitTillSuccess = waits, autoReconnectCount = retries };
        bar.ShowMessage(options);
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.Equal(expected, bar.Banner.Node.Active ? bar.Banner.Message.Text : null);
        // Passes the options that were given to ShowMessage. In the row without a path there is no
        // banner to hide, and the call must leave it so.
        bar.HideIfShown(new() { orgOptions = options });
        game.Stage.Play(Layered.WindowTransitionSeconds);
        Assert.False(bar.Banner.Node.Active);
    }

    [Fact]
    public void Connection_banners_do_not_overlap()
    {
        using Layered game = new();
        BannerCtrl[] banners = [Templates.Banner.Create(game.App.Screen), Templates.Banner.Create(game.App.Screen)];
        foreach (var banner in banners) (banner.Message.Text, banner.Node.Active) = ("Auto Reconnect... 1/3", false);
        foreach (int next in new[] { 0, 1, 0 }) // the first banner is hidden and shown again
        {
            // The first Hide of each banner meets one that is already hidden. In the third round
            // banner 1 stays visible, so banner 0 must come back at a place clear of it.
            banners[next].Hide();
            game.Stage.Play(Layered.WindowTransitionSeconds);
            banners[next].Show();
            game.Stage.Play(Layered.WindowTransitionSeconds);
        }
        Assert.True(MathF.Abs(HeightOf(0) - HeightOf(1)) > banners[0].Node.Size.Y, $"{HeightOf(0)}, {HeightOf(1)}");

        // A position and not a size: the Y of the banner's origin in world coordinates.
        float HeightOf(int banner) => banners[banner].Node.ToWorld(default).Y;
    }

    [Fact]
    public void The_offline_screen_is_shown_until_the_connection_is_back()
    {
        using Layered game = new();
        game.Hub.ShowInternetReachabilityWindow();
        var window = NoInternetWindowCtrl.instance!;
        int told = 0;
        // The event repeats while the connection is missing: 2 or 3 times in 2.5 seconds, about
        // once a second.
        window.OnInternetDisconnected += () => told++;
        game.Stage.Play(2);
        Assert.False(window.contentScreen.Active);
        Launch.instance.Reachability = Reachability.None;
        game.Stage.Play(2.5f);
        Assert.True(window.contentScreen.Active);
        Assert.InRange(told, 2, 3);
        // A local network is enough to count as a connection, and the screen must be gone within
        // 1.1 seconds.
        Launch.instance.Reachability = Reachability.LocalNetwork;
        game.Stage.Play(1.1f);
        Assert.False(window.contentScreen.Active);
    }
}
