/*
 * Connects the game to a simulated desktop shop and checks what passes between them. Open builds a
 * Home whose Steam object talks to _shop, and the tests read the shop's Log, the windows or the
 * last address opened in the browser. Launch arguments take the opposite way, from the shop into
 * the game's parameters.
 */
using System.Text;
using Doors;
using Doors.Store;

namespace Play.Tests;

/// <summary>Integration with a shop for desktop games: the player's level, and invitations to friends.</summary>
public sealed class StoreTests
{
    readonly StoreStandIn _shop = new(Mood.Serves);

    [Fact]
    public void Invitations_to_friends_contain_the_players_code()
    {
        using Home home = Open([]);
        home.PlayToHood();
        string code = $"{User.instance.info.mobCode}";
        Invitations.instance.Invite(static _ => { });
        home.PlayUntil(() => home.Shows("KnuckleSandwich"), "the friends");
        home.Do("wait 1; click INVITE; wait 0.5");
        string told = Assert.Single(_shop.Log, static line => line.StartsWith("invited", StringComparison.Ordinal));
        // Drops the first two words of the log line, so that "-params" and its Base64 text remain.
        // Decoded, the text must be the exact JSON with the player's code.
        string[] connect = told.Split(' ')[2..];
        Assert.Equal(("-params", $$"""{"mcd":"{{code}}","a":"AppInvite"}"""),
            (connect[0], Encoding.UTF8.GetString(Convert.FromBase64String(connect[1]))));
        Assert.True(home.Shows("INVITED"));
    }

    [Fact]
    public void Friends_are_listed_if_the_window_is_reopened_before_the_server_answers()
    {
        using Home home = Open([]);
        home.PlayToHood();
        // The first request stays unanswered while its window is closed and a second one opens.
        // When the server returns, the list must appear in the window that is open now.
        home.StopServer();
        Invitations.instance.Invite(static _ => { });
        home.Do("wait 0.5; key Escape; wait 0.2");
        Invitations.instance.Invite(static _ => { });
        home.Play(0.2f);
        home.StartServer(); // each request is repeated one second after the first attempt
        home.Play(2);
        Assert.True(home.Shows("KnuckleSandwich"));
    }

    [Fact]
    public void Codes_and_support_requests_are_sent_by_email()
    {
        using Home home = Open([]);
        home.PlayToHood();
        Invitations.instance.ShareCode();
        Assert.StartsWith("mailto:?subject=Join%20my%20mob", home.Launch.Browser.TakeLastOpened()!.AbsoluteUri, StringComparison.Ordinal);
        Util.EmailDev("Support");
        Assert.StartsWith("mailto:makers@vornhaven.example?", home.Launch.Browser.TakeLastOpened()!.AbsoluteUri, StringComparison.Ordinal);
    }

    /// <summary>
    /// In the first three cases, -params has no value or no usable one, and the defaults must be
    /// returned without an error. In the last, -params occurs twice with another argument in
    /// between, and the invitation must still be found.
    /// </summary>
    [Theory]
    [InlineData("", "none", "-params")]
    [InlineData("", "none", "-params", "%%%")]
    [InlineData("", "none", "-params", "WzFd")]
    [InlineData("142339873", "AppInvite", "-params", "e30=", "--do", "-params", "eyJtY2QiOiIxNDIzMzk4NzMiLCJhIjoiQXBwSW52aXRlIn0=")]
    public void An_invitation_in_the_launch_arguments_is_only_used_once(string inviter, string kind, params string[] arguments)
    {
        using Home home = Open(arguments);
        Assert.Equal((inviter, kind), (Util.GetUrlParam("mobCode", ""), Steam.instance!.GetLaunchParam("a", "none")));
        Util.UnSetUrlParam("mobCode");
        // The launch arguments are still the same after the reload, so the code must not be read
        // from them again.
        Util.ReloadApplication();
        home.Play(1);
        Assert.Equal("", Util.GetUrlParam("mobCode", ""));
    }

    /// <summary>
    /// The level in the shop may belong to another account, so it is only sent at the start if the player has signed in through the shop.
    /// </summary>
    [Fact]
    public void New_levels_are_reported_to_the_shop_once()
    {
        using Home home = Open([]);
        home.PlayToHood();
        // Signing in may already have reported a level, which would disturb the comparison below.
        _shop.Log.Clear();
        long level = User.instance.stats.level;
        // From level 7, the server would report 7, 8, 8 and 9. Only 8 and 9 are new, so each is
        // stored and sent as a score once.
        foreach (long next in (long[])[level, level + 1, level + 1, level + 2])
        {
            User.instance.ProcessServerResponse(new() { ["_ls"] = new Json { ["l"] = next } });
            home.Play(0.6f);
        }
        // Leaves time for delayed reports, so that a repeated one would also be noticed.
        home.Play(5);
        Assert.Equal([$"stored l {level + 1}", $"score l {level + 1}", $"stored l {level + 2}", $"score l {level + 2}"], _shop.Log);
    }

    /// <summary>
    /// Init is called before the invitations are given the store. The shop is the one of the test
    /// object, so its Log can be read while the game runs.
    /// </summary>
    Home Open(string[] arguments) => new(start: "day3", platform: ConfigPlatforms.Steam, doors: _ =>
    {
        Steam store = new(_shop, arguments);
        store.Init();
        Invitations.instance.invitations = new StoreInvitations(store);
    }, addresses: new() { ["devEmail"] = "makers@vornhaven.example" });
}
