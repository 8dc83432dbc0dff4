namespace Game;

/// <summary>Reports errors of the game to the server.</summary>
public sealed class ErrorTrace : Service<ErrorTrace>
{
    public const string ReportPath = "developer/log_err";

    /// <summary>Maximum number of reports per run. An error that occurs in each frame must not flood the server.</summary>
    const int MaxReports = 20;
    const double SecondsBetweenSame = 60;

    readonly Dictionary<string, double> _reported = [];
    readonly App _app = App.Current;

    public ErrorTrace() => _app.Failed += OnFailed;

    /// <summary>Number of reports in this run.</summary>
    public int errCount { get; private set; }

    /// <summary>Reports an error, unless the limits for reports are exceeded.</summary>
    /// <param name="message">Contains the place where the error occurred.</param>
    public void HandleException(string message, string stackTrace)
    {
        double now = _app.Clock.RealTime;
        if (errCount >= MaxReports || (_reported.TryGetValue(message, out double before) && now - before < SecondsBetweenSame)) return;
        Util.LogError(message);
        _reported[message] = now;
        errCount++;
        LogError(message, stackTrace);
    }

    /// <param name="data">Additional information for the analysis.</param>
    /// <param name="callback">Receives true if the report has arrived.</param>
    public void LogError(string message, string stackTrace, Json? data = null, Action<bool>? callback = null)
    {
        Dictionary<string, string?> report = new() { ["msg"] = message, ["stack"] = stackTrace, ["extra"] = Describe(data).ToString() };
        IO.Api(ReportPath, report, reply => callback?.Invoke(reply.IsAccepted), new() { showErr = 0 });
    }

    public void CleanUpEventListeners() => _app.Failed -= OnFailed;

    void OnFailed(string where, Exception error) =>
        HandleException($"{where}: {error.GetType().Name}: {error.Message}", error.StackTrace ?? "");

    static Json Describe(Json? data)
    {
        Json extra = new()
        {
            ["device"] = new Json
            {
                ["deviceModel"] = Device.Model,
                ["deviceName"] = Device.Name,
                ["deviceType"] = Device.Type,
                ["operatingSystem"] = Device.OperatingSystem,
                ["processorCount"] = Environment.ProcessorCount,
                ["processorType"] = Device.ProcessorType,
            },
            ["build"] = new Json
            {
                ["version_code"] = __Config.versionCode, ["version_str"] = __Config.versionName, ["platform"] = __Config.platform
            },
            ["logs"] = Util.GetLogsJSON(),
        };
        if (User.instance is { userId: not "" } user)
            extra["user"] = new Json { ["uid"] = user.userId, ["stats"] = new Json { ["l"] = user.stats.level, ["xp"] = user.stats.xp } };
        if (SceneController.instance is { } scene) extra["scene"] = new Json { ["mode"] = scene.sceneMode.ToString() };
        if (data is not null) extra["data"] = data;
        if (IO.GetLastApiUrl() is { Length: > 0 } last) extra["lastApiUrl"] = last;
        return extra;
    }
}
