namespace Doors.SignIn;

/// <summary>The library by which Google's game service proves who plays.</summary>
public interface IPlayGames
{
    /// <summary>Once in a run, before anything else.</summary>
    void Activate();

    /// <summary>Empty when the session is stale.</summary>
    string GetIdToken();

    /// <summary>For the game's server, once.</summary>
    string GetServerAuthCode();

    void SignOut();
}
