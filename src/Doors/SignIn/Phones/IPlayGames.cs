namespace Doors.SignIn;

/// <summary>Library of Google's game service that proves the identity of the player.</summary>
public interface IPlayGames
{
    /// <summary>Must be called once per run before everything else.</summary>
    void Activate();

    /// <summary>Empty if the session has expired.</summary>
    string GetIdToken();

    /// <summary>Returns a code that the game's server can use once.</summary>
    string GetServerAuthCode();

    void SignOut();
}
