/*
 * Checks how the client handles lost, repeated and late requests by running the whole game in a
 * Home, whose server the tests stop and start at chosen moments. A test first plays to the hood or
 * through the newcomer's start, since the singletons it then uses belong to the running game. Time
 * passes only through the Home: Play runs for some seconds, PlayUntil runs until a condition
 * holds, and Do carries out written steps such as clicks. Tests that only need some request use
 * SendSetting, while the others go through the windows, settings or buildings of the game. Where
 * the stored result matters, a restart makes the game load it from the server again.
 */
namespace Play.Tests;

/// <summary>Behaviour of the game when its server fails.</summary>
public sealed class ServerTests
{
    /// <summary>
    /// A repeated call receives the stored reply. A new call by the player is
    /// not a repeated one, even if it is equal and follows after an equal pause.
    /// </summary>
    [Fact]
    public void Identical_purchases_are_all_carried_out()
    {
        const int Times = 10;
        using Home home = new(start: "day3");
        home.PlayToHood();
        var (deal, stats) = (Items.instance.GetItemByName("CASH_REFILL")!, User.instance.stats);
        long cash = stats.cash;
        for (int count = 0; count < Times; count++)
        {
            // Only the moment of the call differs between the rounds. If a single purchase were
            // mistaken for a repeat and given the stored reply, the sum would end at 9,000 instead
            // of 10 * 1,000.
            Offers.instance.BuyDeal(deal, 1, static _ => { });
            home.Play(2);
        }
        Assert.Equal(cash + Times * 1_000, stats.cash);
    }

    [Fact]
    public void A_failed_request_can_be_retried_when_the_server_is_back()
    {
        using Home home = new();
        home.PlayToHood();
        home.StopServer();
        IOResponse? reply = null;
        int replies = 0;
        // Counts the calls as well as keeping the reply, because a retried request must still call
        // back exactly once.
        SendSetting(response => (reply, replies) = (response, replies + 1));
        // The question must not come up at the first failure, so nothing is shown yet after 1.9
        // seconds.
        home.Play(1.9f);
        Assert.False(home.Shows("Unable To Reach Server"));
        home.PlayUntil(() => home.Shows("Unable To Reach Server"), "the question");
        home.StartServer();
        home.Do("click Yes, Retry");
        home.PlayUntil(() => reply is not null, "the reply");
        // Leaves time for a surplus second reply, which the counter would reveal.
        home.Play(3);
        Assert.True(reply!.IsAccepted);
        Assert.Equal(1, replies);
    }

    /// <summary>
    /// Two requests fail half a second apart but share one window. Its answer reaches both
    /// callbacks: a retry gives true and true, a cancellation false and false, although the server
    /// is back by then.
    /// </summary>
    [Theory, InlineData("Yes, Retry", true), InlineData("Cancel", false)]
    public void One_answer_applies_to_all_failed_requests(string answer, bool isRepeated)
    {
        using Home home = new();
        home.PlayToHood();
        home.StopServer();
        List<bool> replies = [];
        SendSetting(reply => replies.Add(reply.IsAccepted));
        home.Play(0.5f);
        SendSetting(reply => replies.Add(reply.IsAccepted));
        home.Play(5);
        Assert.Single(home.App.Screen.All<MessageWindowCtrl>());
        home.StartServer();
        home.Do($"click {answer}; wait 1");
        Assert.Equal([isRepeated, isRepeated], replies);
        Assert.False(home.Shows("Unable To Reach Server"));
    }

    /// <summary>
    /// Covers three kinds of options: without callbackOnCancel the callback stays silent, with the
    /// plain signed options it learns of the cancellation, and with showErr = 0 it gets the failure
    /// without a question to the player.
    /// </summary>
    [Fact]
    public void Cancelled_requests_only_call_back_if_their_options_say_so()
    {
        using Home home = new();
        home.PlayToHood();
        home.StopServer();
        List<string> told = [];
        SendSetting(_ => told.Add("quiet"), IORequestOptions.Signed with { callbackOnCancel = false });
        home.Do("click Cancel; wait 1");
        SendSetting(response => told.Add($"curious {response.isCancelled}"), IORequestOptions.Signed);
        home.Do("click Cancel; wait 1");
        // No click follows here, so the callback can only come from the request giving up by
        // itself within the four seconds.
        SendSetting(response => told.Add($"patient {response.success}"), IORequestOptions.Signed with { showErr = 0 });
        home.Play(4);
        Assert.Equal(["curious True", "patient False"], told);
        Assert.False(home.Shows("Auto Reconnect")); // there are no further attempts
    }

    [Fact]
    public void Windows_stay_usable_after_a_cancelled_request()
    {
        using Home home = new();
        home.PlayToHood();
        home.StopServer();
        UIController.instance!.ShowAttackMapWindow("attack");
        GiveUp("the search");
        // The search button must be released by the cancelled reply, or the player could not
        // search again without reopening the window.
        Assert.True(home.App.Screen.Down<AttackListWidgetMapViewCtrl>()!.Again.Interactable);

        UIController.instance.ShowProfile(UserStore.instance.GetOrAddUser("500040"));
        GiveUp("the profile");
        var page = home.App.Screen.Down<ProfileWindowCtrl>()!;
        page.OnClickRespectButton();
        // The button is locked while the request is under way, which prevents a second respect.
        // The cancellation has to unlock it.
        Assert.False(page.RespectButton.Interactable);
        GiveUp("the respect");
        Assert.True(page.RespectButton.Interactable);

        UIController.instance.ShowDailyStreakWindow();
        home.App.Screen.Down<DailyStreakWindowCtrl>()!.OnClickSendButton();
        GiveUp("the boat");
        // A cancellation is the player's own choice and must not be reported as an error of the
        // feature. The same holds for the offer below.
        Assert.False(home.Shows("Unknown Error."));

        Offers.instance.ClaimPromoRewards(Items.instance.GetItemByName("WELCOME_BACK_BONUS")!);
        GiveUp("the offer");
        Assert.False(home.Shows("This offer is invalid!"));

        // Waits for the question of the current request and cancels it. The second after the click
        // lets the window go away, so that the next call does not take the old question for a new
        // one.
        void GiveUp(string what)
        {
            home.PlayUntil(() => home.Shows("Unable To Reach Server"), what);
            home.Do("wait 1; click Cancel; wait 1");
        }
    }

    [Fact]
    public void Respect_counts_if_the_profile_is_closed_before_the_server_answers()
    {
        using Home home = new();
        home.PlayToHood();
        var user = UserStore.instance.GetOrAddUser("500040");
        UIController.instance!.ShowProfile(user);
        // Lets the profile load first, so that the count read next is the one from the server.
        home.Play(1);
        long before = user.stats.likesCount;
        home.StopServer();
        // The server is down for only half a second after the click. This keeps the answer from
        // arriving before the window closes, and the request then succeeds without a question.
        home.Do("click RespectButton; key Escape; wait 0.5");
        home.StartServer();
        home.PlayUntil(() => User.instance.profileLikes.IsLiked(user.userId), "the answer");
        Assert.Equal(before + 1, user.stats.likesCount);
    }

    /// <summary>
    /// Each row holds the steps that lead to a claimable reward, the class of the window to remove,
    /// and the button that claims the reward.
    /// </summary>
    [Theory]
    [InlineData("open MarketWindow; wait 1; click BuyButton; until Yes; wait 0.5", "MarketWindowCtrl", "Yes")]
    [InlineData("click RecruitButton; until UseCodeButton; wait 0.5; click UseCodeButton; wait 1; later 2d; home; open GiftsWindow; wait 1",
        "GiftsWindowCtrl", "CollectAllButton")]
    [InlineData("open DailyStreakWindow; wait 1; click SendButton; wait 1; later 20h; " +
        "until CloseButton; wait 1; key Escape; until DailyStreakWindow; wait 1", "DailyStreakWindowCtrl", "SendButton")]
    public void Rewards_are_shown_if_their_window_is_closed_before_the_server_answers(string steps, string window, string button)
    {
        using Home home = new(start: "month");
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Do(steps);
        home.App.Pointer.Click(BoxPicker.Find(home.App.Screen, button)!);
        // Removes the window directly after the click, with no frame in between, so the reply is
        // sure to find it gone. The class is compared by name because the row can only pass it as
        // text.
        home.App.Screen.All<ClosableWindowCtrl>().Find(open => open.GetType().Name == window)!.Node.Destroy();
        home.Play(1);
        Assert.NotNull(home.App.Screen.Down<StatsCollectWindowCtrl>());
    }

    [Fact]
    public void Essential_requests_are_repeated_until_they_succeed()
    {
        using Home home = new();
        home.PlayToHood();
        home.StopServer();
        bool isDone = false;
        // With waitTillSuccess the request neither asks the player nor calls back on failure, so
        // ten seconds without a server must leave no trace.
        SendSetting(_ => isDone = true, IORequestOptions.Signed with { waitTillSuccess = true });
        home.Play(10);
        Assert.False(isDone || home.Shows("Unable To Reach Server"));
        home.StartServer();
        home.PlayUntil(() => isDone, "the reply");
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
    }

    [Fact]
    public void Failed_requests_are_sent_again_when_the_game_closes()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.StopServer();
        User.instance.settings.UpdateViewerServerSettings("stpn", "0");
        // Half a second lets the first attempt fail. The server returns only just before the
        // restart, so the value has to be delivered around the closing of the game.
        home.Play(0.5f);
        home.StartServer();
        home.Restart();
        home.PlayToHood();
        Assert.False(User.instance.settings.enablePushNotifications);
    }

    /// <summary>
    /// The value "0" fails, "1" arrives, and then the failed request is due again. If it were
    /// repeated with its old value, the notifications would be off after the restart.
    /// </summary>
    [Fact]
    public void A_repeated_request_does_not_undo_a_newer_setting()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        home.StopServer();
        User.instance.settings.UpdateViewerServerSettings("stpn", "0");
        home.Play(0.5f);
        home.StartServer();
        User.instance.settings.UpdateViewerServerSettings("stpn", "1"); // arrives before the first value is sent again
        home.Play(3);
        home.Restart();
        home.PlayToHood();
        Assert.True(User.instance.settings.enablePushNotifications);
    }

    /// <summary>The tutorial stores each of its steps. With a distant server, many of these requests overlap.</summary>
    [Fact]
    public void Only_the_latest_of_several_quick_settings_is_sent_again()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        // Lets the requests of the start finish before counting begins.
        home.Play(1);
        int count = 0;
        IO.instance.OnIOResponse += reply => count += reply.orgOptions.ApiPath == "settings/set" ? 1 : 0;
        for (int i = 0; i < 10; i++) User.instance.settings.UpdateViewerServerSettings("stpn", $"{i % 2}");
        home.Play(1);
        // Ten calls bring ten replies, and one repeat brings the eleventh. Repeating every
        // overtaken value would give more.
        Assert.Equal(11, count);
    }

    /// <summary>The server fails when the player moves two buildings, and is back when the player moves the second one again.</summary>
    /// <param name="ends">True if the player closes the game. False if the player only leaves the window, and soon continues.</param>
    [Theory, InlineData(false), InlineData(true)]
    public void Actions_do_not_overtake_earlier_ones_that_have_failed(bool ends)
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntilSceneIsVisible();
        home.Play(3);
        home.StopServer();
        Move("pub01", -24, -24);
        Move("taco01", -24, 10);
        // Waits until the first batch is on its way, so that it meets the stopped server and the
        // next move cannot join it.
        home.PlayUntil(() => home.App.Http.Count > 0, "the first batch");
        home.StartServer();
        // If this move overtook the failed batch, the repeated batch would put the building back
        // near (-24, 10).
        Move("taco01", 20, 20);
        if (!ends)
        {
            home.App.Leave();
            home.App.Return();
            home.Play(0.5f);
            Move("taco01", -24, 20);
            home.Play(5);
        }
        // Reads the places from the scene, since GetPrefSpawnPoint may choose another cell than
        // the requested one. After the restart they must come back from the server unchanged.
        var places = (Find("pub01").GetPosition(), Find("taco01").GetPosition());
        home.Restart();
        home.PlayToHood();
        Assert.Equal(places, (Find("pub01").GetPosition(), Find("taco01").GetPosition()));

        // Looks the building up anew on each call, because a restart replaces the scene.
        static SceneItemBaseCtrl Find(string house) => SceneController.instance!.itemsHelper.GetSceneItem(house)!;

        static void Move(string name, int x, int z)
        {
            var house = Find(name);
            house.MoveToCell(SceneController.instance!.itemsHelper.GetPrefSpawnPoint(house.itemConf!, (x, z)));
            house.ioHelper.SaveInstance();
        }
    }

    [Fact]
    public void A_banner_appears_some_seconds_after_a_lost_connection()
    {
        using Home home = new();
        home.PlayToHood();
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
        var banner = SystemOverlayManager.instance!.Node.All<SocketReachabilityWindowCtrl>().Single().Banner;
        home.Play(6);
        Assert.False(banner.IsShown);
        home.StopServer();
        home.PlayUntil(static () => !SocketController.instance.IsConnected(), "the loss");
        // Measures from the moment the client notices the loss, not from the stop of the server.
        double lost = home.App.Clock.Time;
        home.PlayUntil(() => banner.IsShown, "the banner");
        Assert.InRange(home.App.Clock.Time - lost, 4, 7);
        home.StartServer();
        home.PlayUntil(() => !banner.IsShown, "the server");
    }

    [Fact]
    public void Updates_that_were_missed_during_a_lost_connection_are_requested()
    {
        using Home home = new(backstage: TestConfigurations.WithNewPlayersLike("day3"));
        home.PlayToHood();
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
        home.Play(3);
        var stats = User.instance.stats;
        long diamonds = stats.specialCash;
        home.StopServer();
        home.PlayUntil(static () => !SocketController.instance.IsConnected(), "the loss");
        // The server still holds the old number. Only a fresh request after the reconnection can
        // replace the local one, which is 5 too low.
        stats.specialCash -= 5; // as if the latest value had not arrived
        home.StartServer();
        home.PlayUntil(SocketController.instance.IsConnected, "the server");
        home.Play(1);
        Assert.Equal(diamonds, stats.specialCash);
    }

    [Fact]
    public void An_inaccessible_saved_game_is_reported_and_can_be_retried()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        string player = User.instance.userId, file = Path.Combine(home.ServerFolder, "game.db");
        // The action runs between the end of the old game and the start of the new one. The server
        // is stopped first, so that it does not hold the files while they are moved.
        home.Restart(() =>
        {
            home.StopServer();
            File.Move(file, file + "~");
            // Without the copies the server cannot fall back on an older state.
            Directory.Delete(Path.Combine(home.ServerFolder, "copies"), recursive: true);
            Directory.CreateDirectory(file); // prevents the server from opening a database there
            // Writing to /dev/full fails for lack of space, which makes the first reported reason
            // a full disk.
            File.CreateSymbolicLink(Path.Combine(home.ServerFolder, "trial.new"), "/dev/full");
            home.StartServer();
        });
        home.PlayUntil(() => home.Shows("Disk Full"), "the reason");
        home.Play(5);
        Assert.False(home.Shows("Unable To Reach Server") || home.Shows("Auto Reconnect"));
        home.Do("click Try Again; wait 2");
        Assert.True(home.Shows("Disk Error")); // there is enough space now, but still no database
        // This succeeds only if the directory is empty, so it also shows that the server has put
        // nothing into it.
        Directory.Delete(file);
        File.Move(file + "~", file);
        home.Do("click Try Again");
        home.PlayToHood();
        Assert.Equal((player, "NightOwl"), (User.instance.userId, User.instance.info.name));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // the player notices it at the next start
    public void A_damaged_saved_game_is_kept_and_its_file_name_is_shown(bool isPlaying)
    {
        using Home home = new();
        home.PlayAsNewcomer();
        // The local data and the planned notification belong to the lost player and must not
        // survive into the new game.
        LocalStore.instance.SetUserData("seen", "everything");
        LocalPushNotificationHandler.instance.ScheduleNotification("BOSS_HEALTH_1", "Boss ready!", "A boss of the lost game", 9_000);
        if (isPlaying) Damage();
        else home.Restart(Damage);
        home.PlayUntil(() => home.Shows("Saved Game Lost"), "the reason");
        Assert.True(home.Shows(Path.GetFileName(Directory.GetFiles(home.ServerFolder, "damaged-*game.db").Single())));
        home.Do("wait 1; key Enter; wait 1"); // the player may have been writing something
        Assert.True(home.Shows("Saved Game Lost"));
        home.Do("click New Game");
        home.PlayUntil(static () => !Main.instance!.IsHoodShown, "a new beginning");
        home.PlayAsNewcomer("DayOwl");
        Assert.Equal(("DayOwl", ""), (User.instance.info.name, LocalStore.instance.GetUserData("seen", "")));
        Assert.Null(LocalPushNotificationHandler.instance.GetNotifications()["BOSS_HEALTH_1"]);

        void Damage()
        {
            home.StopServer();
            Directory.Delete(Path.Combine(home.ServerFolder, "copies"), recursive: true);
            File.WriteAllText(Path.Combine(home.ServerFolder, "game.db"), "nonsense");
            home.StartServer();
            // A running game notices the damage only when it talks to the server, so a request is
            // sent.
            if (isPlaying) SendSetting(static _ => { });
        }
    }

    [Fact]
    public void Repeated_errors_are_reported_to_the_server_only_once()
    {
        using Home home = new();
        home.PlayToHood();
        // Main runs the actions later, so the exceptions arise inside the game and not in the
        // test.
        for (int i = 0; i < 3; i++) Main.instance!.After(0, () => throw new InvalidOperationException("out of mustard"));
        home.PlayUntil(() => home.ServerErrors.Count > 0, "the report");
        home.Play(1);
        Assert.Contains("out of mustard", Assert.Single(home.ServerErrors));
        // Only the report to the server is limited to one. The three failures are still recorded
        // locally.
        Assert.Equal(3, home.TakeFailures().Length);
    }

    /// <summary>
    /// Sends the same small setting through IO directly, so that the options and the callback are
    /// under the control of the test.
    /// </summary>
    static void SendSetting(Action<IOResponse> callback, IORequestOptions? options = null) =>
        IO.Api("settings/set", new() { ["data"] = """{"stpn":"0"}""" }, callback, options ?? IORequestOptions.Signed);
}
