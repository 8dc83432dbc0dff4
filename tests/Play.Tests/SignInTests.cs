/*
 * Runs the game against a local test server and checks how players get an account, keep it over
 * restarts and lose their session. A test creates a Home, drives it with Do, Play and PlayUntil,
 * and then reads singletons such as User.instance and LoginWindowCtrl.instance. The account is
 * recognised by its userId, so tests note it before a restart or a logout and compare it
 * afterwards. The last test needs no Home and only parses text.
 */
namespace Play.Tests;

public sealed class SignInTests
{
    [Fact]
    public void Guests_are_signed_in_automatically_after_a_countdown()
    {
        using Home home = new();
        home.PlayUntil(() => home.Shows("Logging in as guest in 10 seconds"), "the countdown");
        home.Play(8.5f);
        // Of the ten seconds 8.5 have passed, so the 1.5 that remain are shown as 2. No account
        // may exist until the countdown ends.
        Assert.True(home.Shows("in 2 seconds"));
        Assert.Equal("", User.instance.userId);
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        string first = User.instance.userId;

        home.Restart();
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.Equal(first, User.instance.userId);
        Assert.Equal(0, Login.instance.GetTotalLoginTime());
    }

    [Fact]
    public void A_guest_who_signs_out_can_return_to_the_same_account()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        string first = User.instance.userId;
        home.Do("click MenuButton; click SETTINGS; click LogoutButton; click Yes, Log Out; wait 2");
        home.PlayUntil(static () => LoginWindowCtrl.instance is not null, "the login");
        // Twelve seconds are more than the countdown of ten, so an automatic login would have
        // closed the window by now.
        home.Play(12);
        Assert.NotNull(LoginWindowCtrl.instance); // players who have signed out are not signed in automatically
        home.PlayToHood();
        Assert.Equal((first, "NightOwl"), (User.instance.userId, User.instance.info.name));
    }

    /// <summary>
    /// The store is deleted, cut to 100 characters or locked, or the server loses its secrets. The
    /// same account, name and login time of 0 are expected in each case.
    /// </summary>
    [Theory]
    [InlineData("gone"), InlineData("cut"), InlineData("locked"), InlineData("secrets")]
    public void Guests_stay_signed_in_if_settings_or_secrets_are_lost(string file)
    {
        using Home home = new();
        home.PlayAsNewcomer();
        string first = User.instance.userId, store = Path.Combine(home.GameFolder, "store.json");
        // Stays empty except in the locked case, where the open handles deny other access to the
        // JSON files until they are disposed.
        FileStream[] held = [];
        home.Restart(() =>
        {
            if (file == "secrets")
            {
                home.StopServer();
                File.Delete(Path.Combine(home.ServerFolder, "secrets.json"));
                home.StartServer();
            }
            else if (file == "gone") File.Delete(store);
            else if (file == "cut") File.WriteAllText(store, File.ReadAllText(store)[..100]);
            else held = [.. Directory.GetFiles(home.GameFolder, "*.json")
                .Select(static file => File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))];
        });
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.Equal((first, "NightOwl", 0), (User.instance.userId, User.instance.info.name, Login.instance.GetTotalLoginTime()));
        // Locked files are expected to be reported as one failure, while a missing or cut store is
        // not reported.
        Assert.Equal(file == "locked" ? 1 : 0, home.TakeFailures().Length);
        // The handles must be released before the next restart, which checks that the account is
        // also found once the files are accessible again.
        foreach (var one in held) one.Dispose();
        home.Restart();
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.Equal(first, User.instance.userId);
    }

    [Fact]
    public void An_unknown_session_leads_back_to_the_login()
    {
        using Home home = new();
        home.PlayToHood();
        // an account that only developers' servers know
        LocalStore.instance.SetValue(Login.SessionKey, new Json { ["at"] = "test", ["t"] = "somebody" });
        home.Restart();
        home.PlayUntil(() => home.Shows("Session Expired"), "the reason");
        home.Do("click OK; wait 2");
        home.PlayUntil(static () => LoginWindowCtrl.instance is not null, "the login");
        home.PlayToHood();
        Assert.NotEmpty(User.instance.userId);
    }

    [Fact]
    public void Starting_a_second_game_ends_the_session_of_the_first()
    {
        using Home home = new();
        home.PlayAsNewcomer();
        // The first game has to be connected before the second one begins, because it must show
        // the message without sending a request of its own.
        home.PlayUntil(SocketController.instance.IsConnected, "the socket");
        string player = User.instance.userId;
        var newer = home.BeginAnother();
        home.PlayUntil(() => newer.Root.Get<Main>()!.IsHoodShown, "the newer game");
        Assert.Equal(player, User.instance.userId);
        home.Play(1);
        Assert.True(home.Shows("Multi Login Detected")); // before the next call of the first game
        IO.Api("user/get_profile_data", new() { ["uid"] = player },
            static reply => IOErrors.ShowError(reply.json), IORequestOptions.Signed);
        home.Play(1);
        Assert.False(home.Shows("Oops!")); // one message is enough
        Assert.DoesNotContain(newer.Screen.All<Label>(), static label => label.Text == "MULTI LOGIN DETECTED");
        home.Do("click Reload");
        home.PlayToHood();
        Assert.Equal(player, User.instance.userId);
    }

    /// <summary>
    /// The text may be a whole address or just its parameters. Only the first equals sign divides
    /// name and value, so _s=a=b gives a=b, and a part without a value is ignored. Decoding comes
    /// after splitting: a%26_s%3Db stays one user, a&amp;_s=b, and the token remains empty.
    /// </summary>
    [Theory]
    [InlineData("https://somewhere/game?_uid=abc&_s=x%3Dy", "abc", "x=y")]
    [InlineData("_uid=abc&_s=a=b&what", "abc", "a=b")]
    [InlineData("_uid=a%26_s%3Db", "a&_s=b", "")]
    [InlineData("nonsense", "", "")]
    public void Simulated_users_are_read_from_pasted_text(string text, string user, string token)
    {
        SimLoginHandler simulation = new();
        simulation.SetSimulateRequestParams(text);
        Assert.Equal((user, token), (simulation.GetSessionData(), simulation.GetSimulationToken()));
    }
}
