/*
 * Signs in to a browser game through an OAuth server that runs within the test. The game opens the
 * provider's page, the provider redirects the browser to the game's server with a code and a
 * state, and the server exchanges the code while the game waits for the outcome. Agree stops at
 * that redirect, so that tests can change, repeat or delay it before Read delivers it. The game
 * only advances while it is played, so a delivered answer needs some play before its effect shows.
 */
using System.Web;
using Doors.SignIn;

namespace Play.Tests;

/// <summary>Signing in with the browser and a real OAuth server. Nobody can sign in as another player.</summary>
public sealed class BrowserSignInTests : IDisposable
{
    const string Over = "This sign-in is over.";

    readonly OAuthServer _provider = new();
    /// <summary>
    /// Redirects are not followed, as the tests need the address in the Location header before the
    /// game's server sees it.
    /// </summary>
    readonly HttpClient _browser = new(new SocketsHttpHandler { AllowAutoRedirect = false });
    readonly Home _home;

    public BrowserSignInTests()
    {
        _home = new(
            platform: ConfigPlatforms.WebGL,
            doors: _ => Login.instance.Add(new GoogleBrowserLoginHandler(_provider.Pages)), providers: _provider.Settings);
        // This has to follow the creation of Home, whose server address is part of the
        // registration. The second game is registered too, so that its tokens are genuine and
        // merely meant for another game.
        foreach (string game in (string[])[OAuthServer.Game, OAuthServer.OtherGame]) _provider.Register(game, _home.Launch.Server);
    }

    public void Dispose()
    {
        _home.Dispose();
        // Two tests have already disposed of the provider by now, so this has to work a second
        // time.
        _provider.Dispose();
        _browser.Dispose();
    }

    [Fact]
    public void Agreeing_on_the_providers_page_signs_the_player_in()
    {
        _home.Do("until GOOGLE; click GOOGLE; wait 1; browse");
        _home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.Equal("gg:" + OAuthServer.Person, User.instance.accounts.list.Keys.Single());
        Assert.Equal("Vera Velvet", Login.instance.loginHandler!.GetUserName());
    }

    /// <summary>An answer is only valid for the game that waits for it, and only once.</summary>
    [Fact]
    public void A_sign_in_response_is_only_valid_once_and_for_its_own_game()
    {
        Uri answer = Agree();
        // The state has the right form but a fresh key, so no game is waiting for it. The refusal
        // must not end the real sign-in: the game still waits, and the unchanged answer is
        // accepted afterwards.
        Assert.Contains(Over, Read(With(answer, "state", BrowserSignIn.StateOf("gg", BrowserSignIn.MakeKey()))));
        _home.Play(3);
        Assert.True(_home.Shows("in your browser"));
        Assert.Contains("You are signed in", Read(answer));
        Assert.Contains(Over, Read(answer));
        _home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
    }

    [Fact]
    public void A_used_authorization_code_is_rejected()
    {
        Uri used = Agree();
        Read(used);
        _home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Login.instance.LogOut();
        _home.Play(2);
        Uri next = Agree();
        // The state is the valid one of the second sign-in; only the code comes from the first,
        // where it was already exchanged.
        Assert.Contains("You are not signed in", Read(With(next, "code", Field(used, "code"))));
        _home.Play(3);
        Assert.True(_home.Shows("Failed to connect Google\nIt isn't answering."));
    }

    [Fact]
    public void Signing_in_fails_if_the_provider_is_unreachable()
    {
        Uri answer = Agree();
        // The player has agreed and the code is issued, but the game's server can no longer
        // exchange it.
        _provider.Dispose();
        Assert.Contains("You are not signed in", Read(answer));
        _home.Play(3);
        Assert.True(_home.Shows("Failed to connect Google\nIt isn't answering."));
        Assert.Single(_home.ServerErrors);
        // The error has to be logged, but without the code from the address.
        Assert.DoesNotContain(Field(answer, "code"), _home.ServerErrors[0], StringComparison.Ordinal);
    }

    [Fact]
    public void The_session_is_kept_while_the_provider_is_unreachable()
    {
        _home.Do("until GOOGLE; click GOOGLE; wait 1; browse");
        _home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        _provider.Dispose();
        _home.Restart();
        _home.PlayUntil(() => _home.Shows("The server could not load your player."), "the reason");
        // Failing to load the player must not be taken for a logout, or the player would have to
        // sign in again after each outage.
        Assert.Equal("gg", LocalStore.instance.GetValue(Login.SessionKey)["at"]?.Text);
    }

    /// <summary>The state is visible in the page's address, but the access token needs the key.</summary>
    [Fact]
    public void The_state_parameter_cannot_be_used_to_get_the_access_token()
    {
        Uri answer = Agree();
        // Completes the sign-in first, so that there is a token that could be given away.
        Read(answer);
        Assert.Null(Call("accounts/get_access_token", new() { ["sskey"] = Field(answer, "state") })["at"]);
    }

    /// <summary>
    /// Only the first row fits in both respects. The second claims another person than the token's,
    /// the third has a token for the other game, and the last has no real token.
    /// </summary>
    [Theory]
    [InlineData(OAuthServer.Game, OAuthServer.Person, "s")]
    [InlineData(OAuthServer.Game, "4712", "f")]
    [InlineData(OAuthServer.OtherGame, OAuthServer.Person, "f")]
    [InlineData("", OAuthServer.Person, "f")]
    public void Linking_an_account_needs_a_token_for_this_person_and_game(string game, string person, string status)
    {
        // Linking adds to an existing player, so the test first signs in another way.
        _home.Do("until Submit; type 4711; click Submit");
        _home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        string token = game == "" ? "forged" : GetToken(game);
        Assert.Equal(status, Call("accounts/link", new() { ["otherUIDKey"] = $"gg:{person}::{token}::" })["status"]!.Text);
    }

    /// <summary>
    /// Clicks the button and agrees on the provider's page. Returns the redirect to the game's server without following it.
    /// </summary>
    Uri Agree()
    {
        _home.Do("until GOOGLE; wait 1; click GOOGLE; wait 1");
        return Send(new(HttpMethod.Get, _home.Launch.Browser.TakeLastOpened())).Headers.Location!;
    }

    /// <summary>
    /// Goes through the authorization code flow without the game: the code is taken from the
    /// redirect and then exchanged for a token. The redirect address has to be the same in both
    /// steps.
    /// </summary>
    string GetToken(string game)
    {
        string redirect = _home.Launch.Server + BrowserSignIn.RedirectPath("gg");
        Uri page = new(_provider.Address, $"authorize?response_type=code&scope=profile&client_id={game}&redirect_uri={redirect}");
        FormUrlEncodedContent form = new(new Dictionary<string, string>
        {
            ["grant_type"] = "authorization_code",
            ["client_id"] = game,
            ["client_secret"] = OAuthServer.Secret,
            ["redirect_uri"] = redirect,
            ["code"] = Field(Send(new(HttpMethod.Get, page)).Headers.Location!, "code"),
        });
        return Json.Parse(Text(Send(new(HttpMethod.Post, new Uri(_provider.Address, "token")) { Content = form })))!["access_token"]!.Text!;
    }

    string Read(Uri page) => Text(Send(new(HttpMethod.Get, page)));

    /// <summary>Sends a request synchronously, because the game has to stay on this thread.</summary>
    HttpResponseMessage Send(HttpRequestMessage request) => _browser.Send(request);

    static string Text(HttpResponseMessage answer) => new StreamReader(answer.Content.ReadAsStream()).ReadToEnd();

    /// <summary>
    /// The reply arrives only while the game is played, so this plays until the callback has run.
    /// The path also names what is awaited, should it never come.
    /// </summary>
    Json Call(string path, Dictionary<string, string?> fields)
    {
        Json? reply = null;
        IO.Api(path, fields, answer => reply = answer.json, IORequestOptions.Signed);
        _home.PlayUntil(() => reply is not null, path);
        return reply!;
    }

    static string Field(Uri address, string name) => HttpUtility.ParseQueryString(address.Query)[name]!;

    static Uri With(Uri address, string field, string value)
    {
        // The parsed query encodes its fields again when written as text. Changing b in "?a=1&b=2"
        // to "x y" gives "?a=1&b=x+y", with the other fields kept.
        var query = HttpUtility.ParseQueryString(address.Query);
        query[field] = value;
        return new($"{address.GetLeftPart(UriPartial.Path)}?{query}");
    }
}
