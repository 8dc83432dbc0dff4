/*
 * Signs in through the login window with each kind of account, and plays the ways in which this
 * can fail. The platform decides which buttons appear and whether a browser page is involved,
 * while the Mood decides how the simulated services behave. Success is recognised by the hood and
 * a user id, failure by the message and an empty user id.
 */
using Doors;

namespace Play.Tests;

/// <summary>Signing in with accounts of other providers. Each account always leads to the same player.</summary>
public sealed class SignInElsewhereTests
{
    /// <summary>
    /// For the browser sign-in on WebGL. It ends with a separator, so that the answer given on the
    /// page can be appended.
    /// </summary>
    const string ToPage = "until GOOGLE; click GOOGLE; click Yes, Continue; wait 1; ";

    [Theory]
    [InlineData(ConfigPlatforms.WebGL, "gg", "Vera Velvet", ToPage + "browse Allow")]
    [InlineData(ConfigPlatforms.WebGL, "fb", "Vera Velvet", "until FACEBOOK; click FACEBOOK; click Continue; click Yes, Sign In")]
    [InlineData(ConfigPlatforms.Steam, "st", "Sal from the Shop", "until STEAM; click STEAM")]
    [InlineData(ConfigPlatforms.Steam, "fb", "Vera Velvet", "until FACEBOOK; click FACEBOOK; wait 1; browse Allow")]
    [InlineData(ConfigPlatforms.Android, "gg", "Vera Velvet", "until GOOGLE; click GOOGLE; click Yes, Sign In")]
    [InlineData(ConfigPlatforms.Android, "gpg", "PalmTreePete", "until GOOGLE; click GOOGLE PLAY GAMES")]
    [InlineData(ConfigPlatforms.iOS, "gc", "PalmTreePete", "until GOOGLE; click GAME CENTER")]
    [InlineData(ConfigPlatforms.iOS, "uu", "", "until GOOGLE; click PLAY AS GUEST")]
    public void Each_sign_in_method_leads_to_the_same_player_again(string platform, string way, string name, string steps)
    {
        using SimulatedServices outside = new(Mood.Serves, platform);
        using Home home = Open(outside, platform);
        home.Do(steps);
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        string first = User.instance.userId;
        Assert.Equal((way, name), (Login.instance.loginHandler!.GetAuthType(), Login.instance.loginHandler.GetUserName()));
        // Apart from Steam, no steps follow the restart, so the saved session alone must lead back
        // to the same player and the same way of signing in.
        home.Restart();
        if (platform == ConfigPlatforms.Steam) home.Do(steps); // tickets are only valid for one start
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.Equal((first, way), (User.instance.userId, Login.instance.loginHandler!.GetAuthType()));
    }

    /// <summary>
    /// A refusal gives the same reason whether it comes from the player or from the provider. The
    /// waits of 200 seconds outlast the time allowed for an answer, once with the page untouched
    /// and once with a provider that stalls.
    /// </summary>
    [Theory]
    [InlineData(Mood.Serves, "browse Refuse; wait 2", "You didn't agree.")]
    [InlineData(Mood.Serves, "click CloseButton; wait 1", "You have closed the window.")]
    [InlineData(Mood.Serves, "wait 200", "No answer came.")]
    [InlineData(Mood.Refuses, "browse; wait 2", "You didn't agree.")]
    [InlineData(Mood.Stalls, "browse; wait 200", "No answer came.")]
    [InlineData(Mood.Dies, "browse Allow; wait 2", "It isn't answering.")]
    public void A_failed_browser_sign_in_is_explained_and_can_be_retried(Mood mood, string steps, string reason)
    {
        using SimulatedServices outside = new(mood, ConfigPlatforms.Steam); // on this platform, the page opens without a question
        using Home home = Open(outside, ConfigPlatforms.Steam);
        home.Do("until GOOGLE; click GOOGLE; wait 1; " + steps);
        Assert.True(home.Shows($"Failed to connect Google\n{reason}"));
        Assert.Equal("", User.instance.userId);
        // The second click must start a new attempt, so nothing of the failed one may block it.
        home.Do("click GOOGLE; wait 1");
        Assert.True(home.Shows("in your browser"));
    }

    [Fact]
    public void Accounts_without_an_id_are_rejected()
    {
        using SimulatedServices outside = new(Mood.Lies, ConfigPlatforms.iOS);
        using Home home = Open(outside, ConfigPlatforms.iOS);
        // The sign-in must fail in the game with a message, instead of leading to a player without
        // an identity.
        home.Do("until GAME CENTER; click GAME CENTER; wait 2");
        Assert.True(home.Shows("Failed to connect Game Center"));
    }

    [Fact]
    public void Other_sign_in_methods_are_available_after_a_timeout()
    {
        using SimulatedServices outside = new(Mood.Stalls, ConfigPlatforms.Steam);
        using Home home = Open(outside, ConfigPlatforms.Steam);
        // Nothing answers in this mood, so only the time limit can end the attempt. The wait has
        // to be longer than that limit, or the message is not there yet.
        home.Do("until STEAM; click STEAM; wait 32");
        Assert.True(home.Shows("Failed to connect Steam\nNo answer came."));
        home.Do("click GOOGLE; wait 1");
        Assert.True(home.Shows("in your browser"));
    }

    [Fact]
    public void Another_sign_in_method_can_be_used_while_one_is_pending()
    {
        using SimulatedServices outside = new(Mood.Stalls, ConfigPlatforms.iOS);
        using Home home = Open(outside, ConfigPlatforms.iOS);
        // The guest login is clicked after two seconds, while Game Center is still pending and has
        // not timed out. The player must come in as "uu" without waiting for it.
        home.Do("until GAME CENTER; click GAME CENTER; wait 2; click PLAY AS GUEST");
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.Equal("uu", Login.instance.loginHandler!.GetAuthType());
    }

    /// <summary>
    /// The page can only open after the server has registered the attempt. By then, the player has chosen another account.
    /// </summary>
    [Fact]
    public void An_abandoned_sign_in_does_not_open_its_web_page()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.Steam);
        using Home home = Open(outside, ConfigPlatforms.Steam);
        home.Do("until GOOGLE; wait 1");
        // Both clicks are raised directly, with no time played in between, so STEAM is chosen
        // before the server can answer the attempt with Google.
        foreach (string way in (string[])["GOOGLE", "STEAM"]) home.App.Screen.All<Button>().First(button => button.Text == way).Click.Raise();
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        Assert.False(home.Shows("in your browser"));
    }

    /// <summary>The provider returns a token that it has issued to another game for the same person.</summary>
    [Fact]
    public void A_token_issued_to_another_game_is_rejected()
    {
        using SimulatedServices outside = new(Mood.Lies, ConfigPlatforms.WebGL);
        using Home home = Open(outside, ConfigPlatforms.WebGL);
        home.Do(ToPage + "browse Allow");
        // The page itself succeeds, and the refusal only comes when the token is checked. No
        // player may be signed in by then.
        home.PlayUntil(() => home.Shows("Session Expired"), "the refusal");
        Assert.Equal("", User.instance.userId);
    }

    /// <summary>
    /// No start is given, so the game begins at the login window. The services are passed on twice:
    /// to the game through Open, and as the providers through Providers.
    /// </summary>
    static Home Open(SimulatedServices outside, string platform) =>
        new(platform: platform, doors: outside.Open, providers: outside.Providers);
}
