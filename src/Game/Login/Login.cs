namespace Game;

/// <summary>Signs the player in, and out. Who has signed in once is not asked again.</summary>
public sealed class Login : Service<Login>
{
    internal const string SessionKey = "_lss";
    const string LoggedOut = "_logged_out";

    readonly List<ILoginHandler> _otherWays = [];
    double _totalLoginTime;
    bool _exitConfirmActive;

    /// <summary>The player leaves. The server still knows him.</summary>
    public Signal OnLogOut;

    /// <summary>How the player has signed in; null before.</summary>
    public ILoginHandler? loginHandler { get; internal set; }

    public DeviceLoginHandler deviceLoginHandler { get; } = new();
    public TestLoginHandler testLoginHandler { get; } = new();
    public SimLoginHandler simLoginHandler { get; } = new();

    /// <summary>Networks, phones and shops that can tell who plays. Players' builds have none.</summary>
    public IReadOnlyList<ILoginHandler> OtherWays => _otherWays;

    /// <summary>In a browser or with a shop everybody is somebody.</summary>
    public bool HasGuests => _otherWays.Count == 0 || __Config.platform is not (ConfigPlatforms.WebGL or ConfigPlatforms.Steam);

    /// <summary>All in which a player can sign in.</summary>
    public IEnumerable<ILoginHandler> Ways => HasGuests ? _otherWays.Append(deviceLoginHandler) : _otherWays;

    public void Add(ILoginHandler way) => _otherWays.Add(way);

    /// <summary>Seconds that the player took to sign in; 0 when he did not have to.</summary>
    public double GetTotalLoginTime() => _totalLoginTime;

    /// <param name="callback">Told who has signed in, with the proof of it.</param>
    public void Init(Action<string> callback)
    {
        RestoreDataFromStorage();
        if (loginHandler is { } known) callback(known.GetSessionData());
        else if (HasLoggedOut || !HasGuests) ShowLogin(callback);
        else deviceLoginHandler.Recall(isKnown =>
        {
            if (isKnown) Enter(deviceLoginHandler, callback);
            else ShowLogin(callback);
        });
    }

    /// <inheritdoc cref="Init"/>
    public void ShowLogin(Action<string> callback)
    {
        var clock = App.Current.Clock;
        double start = clock.RealTime;
        WindowOverlayManager.instance?.ShowWindow(Templates.LoginWindow, new LoginWindowOptions
        {
            title = "LOGIN",
            hasMask = false,
            hideCloseButton = true,
            noQueue = true,
            showLoader = false,
            autoInitLogin = !HasLoggedOut,
            initCallback = window => ((LoginWindowCtrl)window).OnLoginComplete += handler =>
            {
                _totalLoginTime = clock.RealTime - start;
                Enter(handler, callback);
            },
        });
    }

    /// <summary>The page's own address says whom a developer wants to see.</summary>
    public static bool IsSimulated => __Config.platform == ConfigPlatforms.WebGL && Util.GetUrlParam("_uid", "") != "";

    static bool HasLoggedOut => LocalStore.instance.GetLocalSetting(LoggedOut, "0") == "1";

    void Enter(ILoginHandler handler, Action<string> callback)
    {
        loginHandler = handler;
        LocalStore.instance.SetValue(SessionKey, handler.GetDataForStorage());
        LocalStore.instance.SetLocalSetting(LoggedOut, "0");
        callback(handler.GetSessionData());
    }

    /// <summary>Leads back to the login, where nobody is signed in by himself this time.</summary>
    public void LogOut()
    {
        OnLogOut.Raise();
        LocalStore.instance.SetLocalSetting(LoggedOut, "1", defferedCommit: false);
        ExpireLoginSession();
        foreach (var way in Ways) way.LogOut(); // also where he is signed in for other reasons
        LocalPushNotificationHandler.instance.CancelAllScheduledNotifications();
        Analytics.instance.TrackCustom("sign_out", includePlatform: true, includeLoginType: true);
        Main.instance?.After(1, Util.ReloadApplication);
    }

    /// <summary>The next start asks who plays.</summary>
    public static void ExpireLoginSession() => LocalStore.instance.SetValue(SessionKey, null);

    public void ExitApp()
    {
        if (_exitConfirmActive) return;
        _exitConfirmActive = true;
        UIController.instance?.Confirm("Exit Game?", "Are you sure you want to close this game?",
            ["Cancel", "Yes, Exit Game"], ends: true, callback: answer =>
        {
            if (answer == 1) App.Current.Quit();
            else _exitConfirmActive = false;
        });
    }

    /// <summary>It is taken as it stands: the server will say whether it is still good.</summary>
    void RestoreDataFromStorage()
    {
        loginHandler = null;
        if (__Config.platform == ConfigPlatforms.Steam) return; // its tickets are good for one start
        if (IsSimulated) return;
        var stored = LocalStore.instance.GetValue(SessionKey);
        string? kind = stored["at"]?.Text;
        loginHandler = kind == "test" ? testLoginHandler : Ways.FirstOrDefault(way => way.GetAuthType() == kind);
        if (loginHandler is null) return;
        Analytics.instance.Track("user_login", new() { ["type"] = loginHandler.GetAuthType(), ["method"] = "auto", ["status"] = "s" });
        loginHandler.RestoreDataFromStorage(stored);
        loginHandler.OnRestoreAuth();
    }
}
