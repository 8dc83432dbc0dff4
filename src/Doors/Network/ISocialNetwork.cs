namespace Doors.Network;

/// <summary>A social network, through its own library on the player's device.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    /// <summary>Null when nobody is signed in.</summary>
    NetworkToken? Token { get; }

    void Init(Action then);

    /// <summary>Asks the player whether the game may read this of him.</summary>
    void LogIn(string[] permissions, Action<NetworkResult> then);

    void LogOut();

    /// <param name="path">With its query.</param>
    /// <param name="method">"GET", "POST" or "DELETE".</param>
    void Graph(string path, string method, Action<NetworkResult> then);

    /// <summary>A dialog in which the player asks friends to join.</summary>
    /// <param name="recipients">Nobody lets him choose.</param>
    void AppRequest(string message, IReadOnlyList<string> recipients, string data, string title, Action<NetworkResult> then);

    /// <summary>A dialog in which he shows a page to his friends.</summary>
    /// <param name="then">Told the id of what he has posted.</param>
    void ShareLink(string url, string title, string description, string photoUrl, Action<NetworkResult, string> then);

    /// <summary>A dialog in which he pays.</summary>
    void Pay(string product, string requestId, Action<NetworkResult> then);

    /// <param name="then">Told the address with which the game was opened; null without one.</param>
    void GetAppLink(Action<string?> then);

    /// <summary>Whether it may recognise the player in what others offer, and collects by itself what he does here.</summary>
    void AllowTracking(bool isAllowed);

    /// <summary>The player has turned to the game.</summary>
    void ActivateApp();

    /// <summary>For the statistics that it keeps of the game.</summary>
    void LogEvent(string name, Json parameters);
}

public sealed record NetworkToken(string Text, string UserId);

/// <param name="Raw">What it has answered, as JSON text.</param>
public sealed record NetworkResult(string Raw = "", string Error = "", bool IsCancelled = false);
