namespace Doors.Network;

/// <summary>Social network, accessed through its own library on the player's device.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }

    /// <summary>Null if the player is not signed in.</summary>
    NetworkToken? Token { get; }

    void Init(Action then);

    /// <summary>Asks the player to grant the game these permissions.</summary>
    void LogIn(string[] permissions, Action<NetworkResult> then);

    void LogOut();

    /// <param name="path">Path including the query.</param>
    /// <param name="method">"GET", "POST" or "DELETE".</param>
    void Graph(string path, string method, Action<NetworkResult> then);

    /// <summary>Shows a dialog in which the player invites friends.</summary>
    /// <param name="recipients">If the list is empty, the player chooses them.</param>
    void AppRequest(string message, IReadOnlyList<string> recipients, string data, string title, Action<NetworkResult> then);

    /// <summary>Shows a dialog in which the player shares a page.</summary>
    /// <param name="then">Receives the id of the post.</param>
    void ShareLink(string url, string title, string description, string photoUrl, Action<NetworkResult, string> then);

    /// <summary>Shows a dialog in which the player pays.</summary>
    void Pay(string product, string requestId, Action<NetworkResult> then);

    /// <param name="then">Receives the address with which the game was opened; null for none.</param>
    void GetAppLink(Action<string?> then);

    /// <summary>Sets whether the network may track the player and collect events automatically.</summary>
    void AllowTracking(bool isAllowed);

    /// <summary>Reports that the player has opened the game or returned to it.</summary>
    void ActivateApp();

    /// <summary>Reports an event for the network's statistics.</summary>
    void LogEvent(string name, Json parameters);
}

public sealed record NetworkToken(string Text, string UserId);

/// <param name="Raw">Response as JSON text.</param>
public sealed record NetworkResult(string Raw = "", string Error = "", bool IsCancelled = false);
