/*
 * Stands in for a phone's game service in memory, with the mood deciding how signing in turns out.
 */
namespace Doors.Games;

/// <summary>Simulated game service with a single player. It adds everything that is reported to <see cref="Log"/>.</summary>
public sealed class GameServiceStandIn(Mood mood) : IGameService
{
    public List<string> Log { get; } = [];

    public IReadOnlyList<(string Id, bool IsCompleted)> Achievements { get; set; } = [];

    public bool IsAuthenticated { get; private set; }
    /// <summary>
    /// With Lies, signing in succeeds but the id is empty.
    /// </summary>
    public string Id => mood == Mood.Lies ? "" : "G:1234";
    public string UserName => "PalmTreePete";
    public string Email => "pete@example.org";
    public string AvatarUrl => "";

    public void Authenticate(Action<bool> then)
    {
        // The callback never comes in these moods, and IsAuthenticated keeps its value.
        if (mood is Mood.Stalls or Mood.Dies) return;
        Main.instance?.After(0.5f, () =>
        {
            // Set before the callback, which may already read it.
            IsAuthenticated = mood != Mood.Refuses;
            then(IsAuthenticated);
        });
    }

    public void SignOut() => IsAuthenticated = false;

    public void ReportScore(long score, string leaderboard) => Log.Add($"{leaderboard} {score}");

    public void ReportProgress(string achievement, double percent) => Log.Add($"{achievement} {percent}%");

    /// <summary>
    /// Answers before returning, unlike Authenticate, which takes half a second.
    /// </summary>
    public void LoadAchievements(Action<IReadOnlyList<(string Id, bool IsCompleted)>> then) => then(Achievements);
}
