namespace Game;

/// <summary>
/// The root of the running game. Whatever has to outlive the window or the building that began it runs here: retries,
/// delayed writes, the clock that every countdown listens to. Given a launch, it also makes the services and loads the game.
/// </summary>
public sealed partial class Main(Launch? launch = null) : Component
{
    /// <summary>Longer than a second, so that a countdown never shows the same second twice.</summary>
    const float TickSeconds = 1.01f;

    DateTimeOffset? _lastApplicationLostFocusTime;
    DateTimeOffset _lastApplicationFocusTime;
    long _memoryLook;

    /// <summary>For a window that is tried out alone.</summary>
    public Main() : this(null) { }

    public static Main? instance => Single<Main>.It;

    /// <summary>Every countdown in the game follows it.</summary>
    public Signal OnTimerTick;

    /// <summary>The player is at home, and sees what he has.</summary>
    public Signal OnHome;

    /// <summary>The loading is over and the player sees his hood.</summary>
    public bool IsHoodShown { get; private set; }

    /// <summary>Begins when the player's record is there.</summary>
    public void StartTimer() => Run(Tick());

    /// <summary>Seconds since the player turned to the game.</summary>
    public double GetTimeSinceLastApplicatinFocus() => (App.Clock.Now - _lastApplicationFocusTime).TotalSeconds;

    protected override void OnCreate()
    {
        Single<Main>.It = this;
        _lastApplicationFocusTime = App.Clock.Now;
        if (launch is null) return;
        Launch.instance = launch;
        __Config.Init();
        App.Paused += OnApplicationPause;
        App.Focused += OnApplicationFocus;
        App.Ending += SendEverything;
    }

    protected override void OnStart()
    {
        if (launch is null) return;
        CreateServices();
        Run(Load());
    }

    IEnumerator<Wait> Tick()
    {
        while (true)
        {
            yield return Wait.Seconds(TickSeconds);
            OnTimerTick.Raise();
            if (IsMemoryShort()) PictureUsage.instance.UnloadUnUsedAssets();
        }
    }

    /// <summary>Told once for each time that the computer has looked.</summary>
    bool IsMemoryShort()
    {
        var memory = GC.GetGCMemoryInfo();
        bool isNew = memory.Index != _memoryLook;
        _memoryLook = memory.Index;
        return isNew && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
    }

    void OnApplicationPause(bool isPaused)
    {
        LocalPushNotificationHandler.instance.UpdateDailyTaskNotification(isPaused);
        if (isPaused)
        {
            LocalStore.instance.Flush();
            if (!IO.instance.HasFailed) SendWhatWaits();
        }
        SocketController.instance.OnApplicationPause(isPaused);
    }

    void SendEverything()
    {
        IO.instance.RepeatFailed();
        SendWhatWaits();
    }

    /// <summary>Whatever the player has done reaches the server before the game ends or stands still.</summary>
    void SendWhatWaits()
    {
        var patience = TimeSpan.FromSeconds(5); // a server that has stopped does not keep the window open
        App.Http.AwaitAnswers(patience);
        SceneController.instance?.ioHelper.SendNow();
        App.Http.AwaitAnswers(patience);
    }

    /// <summary>
    /// After a long absence the game begins anew: too much has happened meanwhile. A hood that is being arranged is finished first.
    /// </summary>
    void OnApplicationFocus(bool hasFocus)
    {
        var now = App.Clock.Now; // frames do not count while the game stands still
        if (!hasFocus) _lastApplicationLostFocusTime = now;
        else
        {
            _lastApplicationFocusTime = now;
            if ((now - _lastApplicationLostFocusTime)?.TotalSeconds > __Config.pauseTimeOutInSeconds) Run(BeginAnew());
        }
    }

    static IEnumerator<Wait> BeginAnew()
    {
        yield return Wait.Until(static () => SceneController.instance is not { sceneMode: SceneModes.BaseEdit or SceneModes.RoadEdit });
        Util.ReloadApplication();
    }

    /// <summary>The program ends, or the game begins anew.</summary>
    protected override void OnDestroy()
    {
        if (launch is null) return;
        SocketController.instance.Dispose();
        ErrorTrace.instance.CleanUpEventListeners();
        LocalStore.instance.Flush();
    }
}
