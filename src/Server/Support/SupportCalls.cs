namespace Server;

/// <summary>Receives error reports from clients.</summary>
sealed class SupportCalls(Action<string> tell) : IFeature
{
    const int LongestReport = 20_000;

    public void AddTo(Dictionary<string, Route> routes) => routes["developer/log_err"] = new(Access.Open, LogError);

    /// <summary>Only uses the additional data about the error itself. The rest may contain private data of the player.</summary>
    void LogError(Call call)
    {
        string report = $"The game reports: {call["msg"]}\n{call["stack"]}{Json.Parse(call["extra"])?["data"]}";
        tell(report.Length > LongestReport ? report[..LongestReport] : report);
    }
}
