namespace Game;

/// <summary>
/// Root component of the running game. It runs routines that must not end with the window or building that started them, such
/// as retries, delayed writes and the timer of all countdowns. With a launch, it also creates the services and loads the game.
/// </summary>
public sealed partial class Main(Launch? launch = null) : Component
{
    /// <summary>Seconds between two ticks. Slightly more than one, so that a countdown never shows the same second twice.</summary>
    const float TickSeconds = 1.01f;

    DateTimeOffset? _lastApplicationLostFocusTime;
    DateTimeOffset _lastApplicationFocusTime;
    long _memoryLook;

    /// <summary>Without services and loading. Used to show single windows or scenes, for example in tests.</summary>
    public Main() : this(null) { }

    public static Main? instance => Single<Main>.It;

    /// <summary>Raised about once per second. All countdowns use this signal.</summary>
    public Signal OnTimerTick;

    /// <summary>Raised when the player's own hood is shown with the normal interface.</summary>
    public Signal OnHomeShown;

    /// <summary>True when the game has been loaded and the player's hood is visible.</summary>
    public bool IsHoodShown { get; private set; }

    /// <summary>Called when the player's data has been loaded.</summary>
    public void StartTimer() => Run(Tick());

    /// <summary>Seconds since the game last received the focus.</summary>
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
        App.Slept += ReloadAfter;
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

    /// <summary>Returns true if the computer is low on memory, at most once per garbage collection.</summary>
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
            if (!IO.instance.HasPendingRetries) SendPendingActions();
        }
        SocketController.instance.OnApplicationPause(isPaused);
    }

    void SendEverything()
    {
        AwaitReplies();
        IO.instance.RetryFailedRequests();
        SendPendingActions();
        SceneController.instance?.attackHelper.SendEventsNow();
        AwaitReplies();
    }

    /// <summary>Sends all pending actions of the player to the server before the game ends or pauses.</summary>
    void SendPendingActions()
    {
        AwaitReplies();
        SceneController.instance?.ioHelper.SendNow();
    }

    /// <summary>Waits for all replies, but not for long, because the server may not respond at all.</summary>
    void AwaitReplies() => App.Http.AwaitAnswers(TimeSpan.FromSeconds(3));

    void OnApplicationFocus(bool hasFocus)
    {
        var now = App.Clock.Now; // not the frame time, which stops while the game is paused
        if (!hasFocus) _lastApplicationLostFocusTime = now;
        else
        {
            _lastApplicationFocusTime = now;
            if (_lastApplicationLostFocusTime is { } left) ReloadAfter(now - left);
        }
    }

    /// <summary>
    /// Reloads the game after a long absence, because its data is outdated.
    /// If the player is fighting or rearranging the hood, this waits until the end.
    /// </summary>
    void ReloadAfter(TimeSpan absence)
    {
        if (absence.TotalSeconds > __Config.pauseTimeOutInSeconds) Run(ReloadWhenIdle());
    }

    static IEnumerator<Wait> ReloadWhenIdle()
    {
        yield return Wait.Until(static () => SceneController.instance is not ({ sceneMode.IsFight: true } or { sceneMode.IsEditor: true }));
        Util.ReloadApplication();
    }

    /// <summary>Called when the program ends or the game reloads.</summary>
    protected override void OnDestroy()
    {
        if (launch is null) return;
        SocketController.instance.Dispose();
        ErrorTrace.instance.CleanUpEventListeners();
        LocalStore.instance.Flush();
    }
}
