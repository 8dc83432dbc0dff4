/*
 * Tests local storage, text formatting, screen geometry, the log and analytics against an App that
 * has no server. The constructor builds the App and attaches Main before each test, as the
 * singletons are used right away, and Dispose ends it afterwards. Work that depends on time or
 * layout happens only when Play steps the frames.
 */
namespace Play.Tests;

/// <summary>Services of the game that work without a server.</summary>
public sealed class ServiceTests : IDisposable
{
    /// <summary>
    /// Starts at a fixed moment, so that the results do not depend on the time of the run.
    /// </summary>
    readonly WorldClock _clock = new(DateTimeOffset.FromUnixTimeSeconds(1_800_000_000));
    readonly App _app;

    public ServiceTests()
    {
        _app = new(new(1280, 720), world: _clock);
        _app.Root.Attach(new Main());
    }

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The delay counts from the first change: "a" is set at 0 s, "b" and "c" at 1 s, nothing is
    /// written at 1.9 s, and all three are on disk by 2.1 s. A delay that began again with each
    /// change would last longer.
    /// </summary>
    [Fact]
    public void Quick_changes_of_settings_are_written_to_disk_together()
    {
        var (store, disk) = (LocalStore.instance, Launch.instance.Store);
        store.SetLocalSetting("a", "1");
        Play(1);
        store.SetLocalSetting("b", true);
        store.SetLocalSetting("c", 3L);
        Play(0.9f);
        Assert.Equal("", disk["__settings"]);
        Play(0.2f);
        // The suffix of a key tells the type of its value: _b for bool, _l for long, _d for
        // double, and none for text.
        Assert.Equal("""{"a":"1","b_b":true,"c_l":3}""", disk["__settings"]);
        store.SetLocalSetting("d", 0.5);
        // An immediate commit also writes "d", which was still waiting.
        store.SetLocalSetting("e", "now", defferedCommit: false);
        Assert.Equal("""{"a":"1","b_b":true,"c_l":3,"d_d":0.5,"e":"now"}""", disk["__settings"]);
        Assert.Equal(("1", true, true, 3L, "x"),
            (store.GetLocalSetting("a", ""), store.GetLocalSetting("b", false), store.GetLocalSetting("?", true),
                store.GetLocalSetting("c", 0L), store.GetLocalSetting("", "x")));
    }

    [Fact]
    public void Local_data_is_stored_separately_for_each_player()
    {
        var store = LocalStore.instance;
        // Set before a player is loaded, so this value must not show up for player 1.
        store.SetUserData("a", "lost");
        store.LoadUserLocalData("1");
        Assert.Equal("none", store.GetUserData("a", "none"));
        Assert.Equal(5, store.IncrCounter("count", 5));
        store.LoadUserLocalData("2");
        Assert.Equal(0, store.GetCounter("count"));
        store.LoadUserLocalData("1");
        Assert.Equal(5, store.GetCounter("count"));
        store.ResetCounter("count");
        Assert.Equal(0, store.GetCounter("count"));
    }

    /// <summary>
    /// The seconds are dropped once there are hours: 3725 = 3600 + 2 * 60 + 5 gives 1h 2m. Times in
    /// the future count as now.
    /// </summary>
    [Theory]
    [InlineData(0.5, "0s ago", "0s")]
    [InlineData(0, "just now", "now")]
    [InlineData(-60, "just now", "now")]
    [InlineData(3725, "1h 2m ago", "1h2m")]
    public void Elapsed_times_are_formatted_as_text(double before, string words, string brief) =>
        Assert.Equal((words, brief),
            (Util.TimeAgo(User.instance.Now() - before), Util.TimeAgo(User.instance.Now() - before, extraShort: true)));

    /// <summary>
    /// Amounts appear without their sign, numbers may be given as text, and zero amounts and "xp"
    /// are left out.
    /// </summary>
    [Theory]
    [InlineData("""{"c":1500,"skp":1}""", true, "<b><color=#00FF00>1,500</color></b> c, <b><color=#ff41f4>1</color></b> Skill Point")]
    [InlineData("""{"c":-250,"xp":40,"p":"0","skp":"2"}""", false, "250 c, 2 Skill Points")]
    [InlineData("null", false, "")]
    public void Rewards_are_formatted_as_text(string rewards, bool decorated, string told) =>
        Assert.Equal(told, Util.SerializeRewards(Json.Parse(rewards), null, ", ", decorated, decorated));

    /// <summary>
    /// This overload keeps the minus sign, and still leaves out the zero.
    /// </summary>
    [Theory]
    [InlineData("#123456", true, "<color=#123456><b>$1.5K</b></color> c, <color=#123456><b>-2,000</b></color> Skill Points")]
    [InlineData("", false, "$1.5K c, -2,000 Skill Points")]
    public void Gains_and_losses_are_formatted_with_their_sign(string color, bool isBold, string told) =>
        Assert.Equal(told, Util.SerializeRewards(Json.Parse("""{"c":1500,"p":0,"skp":"-2000"}"""), color, isBold));

    /// <summary>
    /// The panel is as wide as the screen, 1280 pixels. Moved by 1250 it still covers 30 of them,
    /// while at 1290 it is 10 beyond the edge.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(-1250, true)]
    [InlineData(-1290, false)]
    [InlineData(1290, false)]
    public void Panels_outside_the_screen_are_detected(float offset, bool isSeen)
    {
        Box panel = _app.Screen.Add(new Box { Width = 1280 / _app.Screen.PixelsPerUnit, Height = 50,
            Anchor = Anchor.Center, Offset = new(offset / _app.Screen.PixelsPerUnit, 0) });
        // The panel needs a frame to be laid out before its position can be checked.
        Play(0.1f);
        Assert.Equal(isSeen, Util.CheckIfRectTransformOverlapsScreen(panel));
    }

    [Fact]
    public void The_latest_log_messages_are_kept_for_reports()
    {
        Assert.True(Util.GetLogsJSON().IsNull);
        Util.Log(new string('x', 194));
        Util.LogWarning(new string('x', 192));
        for (int i = 0; i < 98; i++) Util.Log($"\"{i}\"");
        Assert.Equal(51, Util.GetLogsJSON().Count);
        Assert.Equal((200, 204), (Util.GetLogsJSON()[0]!.Text!.Length, Util.GetLogsJSON()[1]!.Text!.Length));
        // This is message 101. The list now holds 50, from 49 to 98, and the quotation marks are
        // gone from the text.
        Util.Log("98");
        Assert.Equal((50, "INFO: 49"), (Util.GetLogsJSON().Count, Util.GetLogsJSON()[0]!.Text));
    }

    [Fact]
    public void Gained_and_spent_currency_is_tracked_by_analytics()
    {
        __Config.IS_DEV_BUILD = true;
        // A negative amount becomes a sink with the positive value 50, a positive one a source.
        // Zero and null produce no event.
        Analytics.instance.TrackSourceSink("deal", Json.Parse("""{"c":"-50","p":20,"sc":0}"""), "market");
        Analytics.instance.TrackSourceSink("deal", null);
        Assert.Equal(["sink_c", "source_p"], Analytics.instance.AnalyticsEventData.Select(data => data.eventname));
        Assert.Contains("\"value\":50", Analytics.instance.AnalyticsEventData[0].eventinfo);
    }

    /// <summary>
    /// Runs whole frames of 1/64 s and rounds up: 0.2 s takes 13 frames, or about 0.203 s.
    /// </summary>
    void Play(float seconds)
    {
        for (float time = 0; time < seconds; time += 1 / 64f) _app.Step(1 / 64f);
    }
}
