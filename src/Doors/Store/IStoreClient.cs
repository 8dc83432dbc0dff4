namespace Doors.Store;

/// <summary>
/// Client program of a store for desktop games. It runs beside the game and knows the player, the player's friends, and achievements.
/// </summary>
public interface IStoreClient
{
    bool IsRunning { get; }
    ulong UserId { get; }
    string UserName { get; }

    /// <summary>All confirmed friends, online or not.</summary>
    IReadOnlyList<StoreFriend> Friends { get; }

    /// <param name="then">Receives a ticket that identifies the player, as
    /// soon as the store has confirmed it; null if the store refuses.</param>
    void GetAuthSessionTicket(Action<byte[]?> then);

    /// <summary>Null if the stat cannot be read.</summary>
    int? GetStat(string name);

    void SetStat(string name, int value);

    /// <summary>Sends all changed stats and achievements to the store.</summary>
    void StoreStats();

    /// <summary>Also resets the achievements.</summary>
    bool ResetAllStats();

    void SetAchievement(string name);

    void ClearAchievement(string name);

    /// <summary>Null if the achievement cannot be read.</summary>
    bool? GetAchievement(string name);

    /// <param name="then">Receives the id for uploading scores; null if there is no leaderboard with this name.</param>
    void FindLeaderboard(string name, Action<ulong?> then);

    /// <summary>Replaces the player's earlier score, even if the new one is lower.</summary>
    void UploadLeaderboardScore(ulong leaderboard, int score, Action then);

    /// <param name="connect">Command-line arguments for the friend's game.</param>
    bool InviteUserToGame(ulong friend, string connect);
}

public enum PersonaState { Offline, Online, Busy, Away, Snooze, LookingToTrade, LookingToPlay }

public sealed record StoreFriend(ulong Id, string Name, PersonaState State);
