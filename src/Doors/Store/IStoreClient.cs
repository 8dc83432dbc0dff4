namespace Doors.Store;

/// <summary>
/// The program of a shop for desktop games, which runs beside the game: it knows the player, his friends and his successes.
/// </summary>
public interface IStoreClient
{
    bool IsRunning { get; }
    ulong UserId { get; }
    string UserName { get; }

    /// <summary>Friends who have agreed to be so, whether they are there or not.</summary>
    IReadOnlyList<StoreFriend> Friends { get; }

    /// <param name="then">Told the proof of who plays, once the shop has confirmed it; null when it refuses.</param>
    void GetAuthSessionTicket(Action<byte[]?> then);

    /// <summary>Null when it cannot be read.</summary>
    int? GetStat(string name);

    void SetStat(string name, int value);

    /// <summary>Sends what was set, achievements too.</summary>
    void StoreStats();

    /// <summary>Achievements too.</summary>
    bool ResetAllStats();

    void SetAchievement(string name);

    void ClearAchievement(string name);

    /// <summary>Null when it cannot be read.</summary>
    bool? GetAchievement(string name);

    /// <param name="then">Told what to call it when scores are sent; null when there is none of that name.</param>
    void FindLeaderboard(string name, Action<ulong?> then);

    /// <summary>Takes the place of the player's earlier score, also when it is lower.</summary>
    void UploadLeaderboardScore(ulong leaderboard, int score, Action then);

    /// <param name="connect">What the game is started with when he accepts.</param>
    bool InviteUserToGame(ulong friend, string connect);
}

public enum PersonaState { Offline, Online, Busy, Away, Snooze, LookingToTrade, LookingToPlay }

public sealed record StoreFriend(ulong Id, string Name, PersonaState State);
