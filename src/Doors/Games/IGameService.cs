namespace Doors.Games;

/// <summary>A phone's own service for games: who plays, and his successes there.</summary>
public interface IGameService
{
    /// <summary>The player is signed in there.</summary>
    bool IsAuthenticated { get; }

    string Id { get; }
    string UserName { get; }

    /// <summary>Only some services tell it, and the address of his picture.</summary>
    string Email { get; }

    string AvatarUrl { get; }

    void Authenticate(Action<bool> then);

    /// <summary>It keeps the best one.</summary>
    void ReportScore(long score, string leaderboard);

    void ReportProgress(string achievement, double percent);

    /// <param name="then">Told all achievements that it has, and whether the player has them.</param>
    void LoadAchievements(Action<IReadOnlyList<(string Id, bool IsCompleted)>> then);
}
