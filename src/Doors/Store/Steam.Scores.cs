namespace Doors.Store;

public sealed partial class Steam
{
    const string Level = "l";

    readonly Dictionary<string, long> _userStats = [];
    readonly Queue<(string Leaderboard, long Score)> _leaderBoardQueue = [];
    bool _isUploading;

    /// <summary>Uploads a score after all scores that are still waiting.</summary>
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

    /// <summary>Returns 0 if the stat cannot be read.</summary>
    public int GetProfileStats(string property) => _client.GetStat(property) ?? 0;

    /// <summary>Also resets all achievements.</summary>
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
    /// Sends the player's level to the store when it changes. The first level after the start is only sent
    /// if the player has signed in through the store, because another account may have another level there.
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

    /// <summary>Uploads the next score in the queue. Scores without a leaderboard are dropped.</summary>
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
