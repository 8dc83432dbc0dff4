namespace Doors.Games;

/// <summary>Game service of a phone, which identifies the player and stores scores and achievements.</summary>
public interface IGameService
{
    /// <summary>True if the player is signed in to the service.</summary>
    bool IsAuthenticated { get; }

    string Id { get; }
    string UserName { get; }

    /// <summary>Only some services provide the e-mail address and the address of the avatar.</summary>
    string Email { get; }

    string AvatarUrl { get; }

    void Authenticate(Action<bool> then);

    /// <summary>Reports a score. The service keeps the highest one.</summary>
    void ReportScore(long score, string leaderboard);

    void ReportProgress(string achievement, double percent);

    /// <param name="then">Receives all achievements of the service, and whether the player has completed them.</param>
    void LoadAchievements(Action<IReadOnlyList<(string Id, bool IsCompleted)>> then);
}
