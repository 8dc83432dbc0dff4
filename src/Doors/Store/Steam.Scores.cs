namespace Doors.Store;

public sealed partial class Steam
{
    const string Level = "l";

    readonly Dictionary<string, long> _userStats = [];
    readonly Queue<(string Leaderboard, long Score)> _leaderBoardQueue = [];
    bool _isUploading;

    /// <summary>Queued behind those that are still on their way.</summary>
    public void UpdateLeaderboardStats(string leaderboardName, long score)
    {
        _leaderBoardQueue.Enqueue((leaderboardName, score));
        if (!_isUploading) UploadNext();
    }

    public void UpdateProfileStats(string property, long score)
    {
        _client.SetStat(property, unchecked((int)score));
        _client.StoreStats();
    }

    /// <summary>0 when it cannot be read.</summary>
    public int GetProfileStats(string property) => _client.GetStat(property) ?? 0;

    /// <summary>All achievements are gone, too.</summary>
    public bool ResetProfileStats() => _client.ResetAllStats();

    public void UnlockAchievement(string achievement)
    {
        _client.SetAchievement(achievement);
        _client.StoreStats();
    }

    public void LockAchievement(string achievement)
    {
        _client.ClearAchievement(achievement);
        _client.StoreStats();
    }

    public bool IsAchievementUnlocked(string achievement) => _client.GetAchievement(achievement) == true;

    /// <summary>
    /// The first look of a run tells the shop only when the player has come through it: another account may have another level there.
    /// </summary>
    void MirrorLevel()
    {
        long level = User.instance.stats.level;
        if (_userStats.TryGetValue(Level, out long told) && told == level) return;
        bool isFirst = !_userStats.ContainsKey(Level);
        _userStats[Level] = level;
        if (isFirst && (Login.instance.loginHandler?.GetAuthType() != "st" || GetProfileStats(Level) == level)) return;
        UpdateProfileStats(Level, level);
        UpdateLeaderboardStats(Level, level);
    }

    /// <summary>What cannot be sent is dropped, and the next one follows.</summary>
    void UploadNext()
    {
        _isUploading = _leaderBoardQueue.TryDequeue(out var next);
        if (!_isUploading) return;
        _client.FindLeaderboard(next.Leaderboard, leaderboard =>
        {
            if (leaderboard is { } found) _client.UploadLeaderboardScore(found, unchecked((int)next.Score), UploadNext);
            else UploadNext();
        });
    }
}
