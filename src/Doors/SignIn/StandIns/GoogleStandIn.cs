/*
 * Plays two phone libraries with tokens and codes from ProviderStandIn. GoogleStandIn asks the
 * player in a dialog, whereas PlayGamesStandIn has no state of its own and follows the session of
 * GameServiceStandIn.
 */
using Doors.Games;

namespace Doors.SignIn;

/// <summary>Simulated Google sign-in on a phone with a single user.</summary>
public sealed class GoogleStandIn(Mood mood, ProviderStandIn provider) : IGoogleSignIn
{
    public void SetConfiguration() { }

    public void SignIn(Action<GoogleUser?, string> then)
    {
        if (mood == Mood.Stalls) return;
        // A failure carries an error text. Declining the dialog gives null with an empty error,
        // which GoogleLoginHandler reports as the player's refusal.
        if (mood is Mood.Refuses or Mood.Dies) Main.instance?.After(1, () => then(null, "Got Error: NetworkError"));
        else UIController.instance?.Confirm("Google", $"Let Vornhaven know that you are {Person.Owner.Name}?", ["Not Now", "Yes, Sign In"],
            answer => then(answer == 1 ? Tell(Person.Owner) : null, ""));
    }

    public void SignOut() { }

    GoogleUser Tell(Person owner) =>
        new(owner.Id, owner.Name, owner.Email, provider.GiveCode("gg", owner), provider.GiveToken("gg", owner));
}

public sealed class PlayGamesStandIn(GameServiceStandIn games, ProviderStandIn provider) : IPlayGames
{
    /// <summary>
    /// Can be created anew for each call, because a person's id depends only on the name.
    /// </summary>
    Person Player => new(games.UserName);

    public void Activate() { }

    public string GetIdToken() => games.IsAuthenticated ? provider.GiveToken("gpg", Player) : "";

    public string GetServerAuthCode() => games.IsAuthenticated ? provider.GiveCode("gpg", Player) : "";

    public void SignOut() => games.SignOut();
}
