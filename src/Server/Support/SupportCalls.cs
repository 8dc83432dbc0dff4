namespace Server;

/// <summary>What the game reports about itself.</summary>
sealed class SupportCalls(Action<string> tell) : IFeature
{
    const int LongestReport = 20_000;

    public void AddTo(Dictionary<string, Route> routes) => routes["developer/log_err"] = new(Access.Open, LogError);

    /// <summary>Of the extras only what belongs to this report alone: the others may hold what the player typed, or who he is.</summary>
    void LogError(Call call)
    {
        string report = $"The game reports: {call["msg"]}\n{call["stack"]}{Json.Parse(call["extra"])?["data"]}";
        tell(report.Length > LongestReport ? report[..LongestReport] : report);
    }
}
