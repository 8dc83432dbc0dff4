/*
 * Sends made-up server replies through the game's response event and compares the analytics events
 * that result. Answer builds the request and its reply, and Noted turns the recorded events into
 * one line of text. The events collect in a static instance that all tests share, so the
 * constructor clears them, and a test with a second step clears them again in between.
 */
using System.Globalization;

namespace Play.Tests;

/// <summary>Analytics events that the game derives from the server's replies.</summary>
public sealed class AnalyticsTests : IDisposable
{
    readonly App _app = new(new(1280, 720));

    public AnalyticsTests()
    {
        _app.Root.Attach(new Main());
        Items.instance = Items.Read(Json.Parse(TestConfigurations.Packaged));
        __Config.IS_DEV_BUILD = true;
        Analytics.instance.Init();
        // Cleared after Init, so that neither its own events nor those of an earlier test are
        // counted.
        Analytics.instance.AnalyticsEventData.Clear();
    }

    /// <summary>
    /// Taken from the packaged items, so the tests depend on no particular job.
    /// </summary>
    static string Mission => $"{Items.instance.GetGroup("MISSIONS")!.items[0].itemId}";

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// A gain becomes a source and a loss becomes a sink with a positive value: "p":-2 is recorded
    /// as sink_p with 2. Amounts may also be texts, like "70". A reply with the status "f" records
    /// nothing, even if it contains a change.
    /// </summary>
    [Theory]
    [InlineData("feed/collect_reward", """{"_newval":{"n":{"t":"trnmwlrw","rnk":3}},"_fdrw":{"dbup":{"sc":5}}}""",
        "source_sc feed_collect_trnmwlrw RANK_3 5")]
    [InlineData("feed/collect_reward", """{"_newval":{"n":{"t":"ach"}},"_fdrw":{"dbup":{"c":5}}}""", "source_c feed_collect_ach MOBGIFT 5")]
    [InlineData("attack/event", """{"_lattack_end":{"at":"rl","dbup":{"c":"70","p":-2}}}""",
        "source_c attack_end_rl RIVAL_ATTACK 70, sink_p attack_end_rl RIVAL_ATTACK 2")]
    [InlineData("attack/event", """{"status":"s"}""", "")]
    [InlineData("dailystreak/claim", """{"status":"f","_ofcl":{"dbup":{"c":5}}}""", "")]
    [InlineData("tournament_attacklist/find_opponent", """{"status":"s","_trnmfo":{"dbue":{"c":-7}}}""",
        "sink_c tournament_find_opponent trnm_ 7")]
    // unknown offer
    [InlineData("offers/claim", """{"_lof":{"1":5},"_ofcl":{"dbup":{"c":5}}}""", "offer_collect, source_c offer_collect 5")]
    public void Currency_changes_in_replies_are_recorded(string path, string reply, string expected)
    {
        Answer(path, reply);
        Assert.Equal(expected, Noted());
    }

    [Theory]
    // the last section counts
    [InlineData("bnkd", """{"_clin":{"dbup":{"c":1}},"_bnk":{"dbup":{"c":-9}}}""", "sink_c scene_action_bnkd BANK_DEPOSIT 9")]
    // the last section contains no money, so the previous one counts
    [InlineData("xyz", """{"_inuse":{"dbue":{"p":-4}},"_bldc":{"dbup":{"xp":3}}}""", "sink_p scene_action_xyz SCENE_ACTION_xyz 4")]
    public void Scene_actions_are_recorded_with_their_type(string type, string reply, string expected)
    {
        Answer("scene/do_action_multi", reply, action: new() { ["ap"] = new Json { ["a"] = type } });
        Assert.Equal(expected, Noted());
    }

    [Fact]
    public void Costs_and_rewards_of_a_job_are_recorded_separately()
    {
        var job = Items.instance.GetItem(int.Parse(Mission, CultureInfo.InvariantCulture))!;
        // The reply doesn't name the job. Its scope comes from the id that was sent with the
        // request.
        Answer("missions/do_it", """{"status":"s","_modi":{"_dbup":{"c":30},"_dbue":{"p":-2}}}""", ("mid", Mission));
        string scope = $"{job.group.groupName}_{job.name}";
        Assert.Equal($"source_c mission_done {scope} 30, sink_p mission_done {scope} 2", Noted());
    }

    /// <summary>
    /// Level 4 brings a reward and so adds a source event, while level 5 has none. A reply after
    /// exactly one second is not slow yet, but one after 1.2 seconds is.
    /// </summary>
    [Fact]
    public void Level_ups_and_slow_replies_are_recorded()
    {
        Answer("user/get", """{"_lvui":[{"l":4,"dbup":{"sc":2}},{"l":5}]}""", seconds: 1);
        Assert.Equal("user_level_up, source_sc user_level_up level_4 2, user_level_up", Noted());
        Analytics.instance.AnalyticsEventData.Clear();
        Answer("user/get", "{}", seconds: 1.2);
        Assert.Equal("api_response_slow", Noted());
    }

    /// <summary>The first known level of the gang is not a level-up.</summary>
    [Fact]
    public void A_gang_level_up_is_recorded_once()
    {
        User.instance.info.UpdateData(new() { ["clid"] = "7" });
        // The first 4 is only remembered, the second changes nothing, and 5 is the rise that
        // counts.
        foreach (int level in (int[])[4, 4, 5]) Answer("user/get", $$$"""{"_cls":{"cllv":{{{level}}}}}""");
        Assert.Equal("gang_level_up", Noted());
    }

    static void Answer(string path, string reply, (string Name, string Value)? sent = null, Json? action = null, double seconds = 0)
    {
        // If nothing was sent, the pattern does not match and the request has no parameters.
        IORequestOptions options = new()
        {
            ApiPath = path, originalRequestParams = sent is var (name, value) ? new Dictionary<string, string?> { [name] = value } : null
        };
        IO.TriggerIOResponseEvent(new()
        {
            orgOptions = options.For(action), success = true, json = Json.Parse(reply), timeLapsed = seconds
        });
    }

    /// <summary>Returns each event with its action, scope and value.</summary>
    static string Noted() => string.Join(", ", Analytics.instance.AnalyticsEventData.Select(static data =>
    {
        var info = Json.Parse(data.eventinfo)!;
        // Missing parts are left out, so an event without details is only its name.
        return string.Join(" ", new[] { data.eventname, info["action"]?.Text, info["scope"]?.Text,
            info["value"]?.ToString() }.Where(static part => part is not null));
    }));
}
