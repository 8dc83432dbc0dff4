/*
 * Plays through linking, taking over and removing accounts, with the outside services simulated.
 * Each test hands the Open and Providers of its SimulatedServices to a Home, then signs in, links
 * or removes through the game's own windows. SignIn returns the player's id, by which the tests
 * tell whether an account still leads to the same player. Remove needs the settings window to be
 * open, and Ways reads the linked kinds of account from the current User.
 */
using Doors;

namespace Play.Tests;

/// <summary>Connecting several accounts with a player, including an account that belonged to another player.</summary>
public sealed class LinkTests
{
    const string AsGoogle = "until GOOGLE; wait 1; click GOOGLE; click Yes, Continue; wait 1; browse Allow";
    const string AsFacebook = "until FACEBOOK; wait 1; click FACEBOOK; click Continue; click Yes, Sign In";
    /// <summary>
    /// Ends with a separator, as Connect does, so that further steps can be appended directly.
    /// </summary>
    const string Settings = "open SettingsPanel; wait 1; hover UI Sounds; wheel -20; wait 1; ";
    /// <summary>
    /// Stops at the question USER EXISTS, so that the caller decides between Cancel and Yes,
    /// Continue.
    /// </summary>
    const string Connect = "click CONNECT; click Yes, Continue; wait 1; browse Allow; until USER EXISTS; ";

    [Fact]
    public void An_account_of_another_player_can_be_taken_over_and_removed()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.WebGL);
        using Home home = new(start: "day3", platform: ConfigPlatforms.WebGL, doors: outside.Open, providers: outside.Providers);
        string other = SignIn(home, AsGoogle);
        home.Do(Settings + "click LogoutButton; click Yes, Log Out; wait 2");
        // This player begins with Facebook, which is why "fb" is the primary login that cannot be
        // deleted further down.
        string own = SignIn(home, AsFacebook);
        Assert.NotEqual(other, own);

        // Cancelling must leave the links as they were. The settings stay open afterwards, so the
        // second attempt uses Connect without Settings.
        home.Do(Settings + Connect + "click Cancel; wait 1");
        Assert.Equal(["fb"], Ways());
        home.Do(Connect + "click Yes, Continue; wait 2");
        Assert.Equal(["fb", "gg"], Ways());
        Login.instance.LogOut();
        home.Play(2);
        Assert.Equal(own, SignIn(home, AsGoogle)); // this account now leads to the current player

        Json later = new() { ["_lui"] = new Json { ["tla"] = 2_000_000_000 } }; // updates the time of the last activity
        // Raised as if the server had answered, so the client takes in the new time without a
        // request.
        IO.instance.OnIOResponse.Raise(new() { orgOptions = new(), json = later });
        home.Do(Settings);
        Remove(home, "fb");
        Assert.True(home.Shows("You cannot delete a primary login!"));
        home.Do("click OK; wait 1");
        Remove(home, "gg");
        Assert.Equal(["fb"], Ways());
        // The last sign-in was with Google, so removing "gg" ends in a request to log out. Google
        // must then lead to some other player, because the link to this one is gone.
        home.Do("click Logout; wait 2"); // the removed account was in use
        Assert.NotEqual(own, SignIn(home, AsGoogle));
    }

    [Fact]
    public void A_double_click_connects_an_account_only_once()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = new(start: "day3", platform: ConfigPlatforms.iOS, doors: outside.Open, providers: outside.Providers);
        SignIn(home, "until GOOGLE; wait 1; click PLAY AS GUEST");
        UIController.instance!.ShowSettingsWindow();
        home.Play(1);
        var connect = home.App.Screen.All<AddLoginItemCtrl>().Find(static row => row.AddButton.Active)!.AddButton;
        // No time is played between the two clicks, so the second arrives before the first has
        // been dealt with. One Not Now must then be enough to close the question, and the button
        // must be usable again.
        home.App.Pointer.Click(connect);
        home.App.Pointer.Click(connect);
        home.Do("wait 0.5; click Not Now; wait 1");
        Assert.False(home.Shows("Not Now"));
        Assert.True(connect.Interactable);
    }

    [Fact]
    public void Guests_cannot_remove_their_only_linked_account()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.Android);
        using Home home = new(start: "day3", platform: ConfigPlatforms.Android, doors: outside.Open, providers: outside.Providers);
        SignIn(home, "until GOOGLE; wait 1; click PLAY AS GUEST");
        home.Do(Settings);
        // Links without clicking a row. The first external method is Facebook here, as the "fb" in
        // the next check shows.
        AddLoginItemCtrl.LinkAccount(Login.instance.ExternalLoginMethods[0], static _ => { });
        home.Do("click Yes, Sign In; wait 3; " + Settings);
        Assert.Equal(["fb", "uu"], Ways());
        // Two ways are linked at this point, but "uu" is the guest login and does not count, so
        // "fb" has to stay.
        Remove(home, "fb");
        Assert.True(home.Shows("at least one login other than guest"));
        Assert.Equal(["fb", "uu"], Ways());
    }

    /// <summary>Otherwise, the next start would use the old session and create a new player.</summary>
    [Fact]
    public void Removing_the_account_in_use_requires_a_new_sign_in()
    {
        using SimulatedServices outside = new(Mood.Serves, ConfigPlatforms.iOS);
        using Home home = new(platform: ConfigPlatforms.iOS, doors: outside.Open, providers: outside.Providers);
        // The player is created with Google, so Facebook, which is linked next, is not the primary
        // login and can be removed.
        SignIn(home, "until GOOGLE; wait 1; click GOOGLE; click Yes, Sign In");
        AddLoginItemCtrl.LinkAccount(Login.instance.ExternalLoginMethods[0], static _ => { });
        home.Do("click Yes, Sign In; wait 3");
        Login.instance.LogOut();
        home.Play(2);
        SignIn(home, "until FACEBOOK; wait 1; click FACEBOOK; click Yes, Sign In");
        UIController.instance!.ShowSettingsWindow();
        home.Play(1);
        // With the server stopped, the removal stays unanswered while the settings are closed and
        // opened again. The answer then meets a new window, which must still show the message and
        // the current list.
        home.StopServer();
        Remove(home, "fb");
        home.Do("key Escape; wait 0.3");
        UIController.instance.ShowSettingsWindow();
        home.Play(0.4f);
        home.StartServer();
        home.PlayUntil(() => home.Shows("Please logout and login again!"), "what came of it");
        Assert.True(home.App.Screen.All<AddLoginItemCtrl>()[0].AddButton.Active); // the list is up to date
        // The restart must lead to the login window and not straight into the game with the old
        // session.
        home.Restart();
        home.PlayUntil(static () => LoginWindowCtrl.instance is not null, "the login");
    }

    /// <summary>
    /// The steps must lead to a signed-in player, otherwise the wait for the hood fails. The id is
    /// read only after that wait, when the player is known.
    /// </summary>
    static string SignIn(Home home, string steps)
    {
        home.Do(steps);
        home.PlayUntil(static () => Main.instance!.IsHoodShown, "the hood");
        home.PlayUntilSceneIsVisible();
        return User.instance.userId;
    }

    /// <summary>
    /// Relies on the rows having the same order as Login.LoginMethods. A way that is not among them
    /// gives the index -1, and the test fails with an exception.
    /// </summary>
    static void Remove(Home home, string way)
    {
        int index = Login.instance.LoginMethods.ToList().FindIndex(one => one.GetAuthType() == way);
        home.App.Screen.All<AddLoginItemCtrl>()[index].OnClickRemoveButton();
        home.Do("click Yes; wait 1");
    }

    /// <summary>
    /// Takes the part of the key before the colon, so "gg:4711" counts as "gg". Sorting makes the
    /// result independent of the order in which accounts were linked.
    /// </summary>
    static string[] Ways() =>
        [.. from way in User.instance.accounts.list where way.Value.isLinked let kind = way.Key.Split(':')[0] orderby kind select kind];
}
