namespace Game;

/// <summary>Signs the player in and out. The session is stored, so that the player does not have to sign in at each start.</summary>
public sealed class Login : Service<Login>
{
    internal const string SessionKey = "_lss";
    const string LoggedOut = "_logged_out";

    readonly List<ILoginHandler> _otherWays = [];
    double _totalLoginTime;
    bool _exitConfirmActive;

    /// <summary>Raised when the player logs out, while the session is still valid.</summary>
    public Signal OnLogOut;

    /// <summary>The login method that the player has used; null before the login.</summary>
    public ILoginHandler? loginHandler { get; internal set; }

    public DeviceLoginHandler deviceLoginHandler { get; } = new();
    public TestLoginHandler testLoginHandler { get; } = new();
    public SimLoginHandler simLoginHandler { get; } = new();

    /// <summary>Login methods of networks, phones and shops. The players' builds have none.</summary>
    public IReadOnlyList<ILoginHandler> ExternalLoginMethods => _otherWays;

    /// <summary>False in browser and shop builds, in which every player already has an account.</summary>
    public bool HasGuests => _otherWays.Count == 0 || __Config.platform is not (ConfigPlatforms.WebGL or ConfigPlatforms.Steam);

    /// <summary>All available login methods.</summary>
    public IEnumerable<ILoginHandler> LoginMethods => HasGuests ? _otherWays.Append(deviceLoginHandler) : _otherWays;

    public void Add(ILoginHandler way) => _otherWays.Add(way);

    /// <summary>Seconds that the player needed to sign in; 0 if this was not necessary.</summary>
    public double GetTotalLoginTime() => _totalLoginTime;

    /// <param name="callback">Receives the account and the proof of the login.</param>
    public void Init(Action<string> callback)
    {
        RestoreDataFromStorage();
        if (loginHandler is { } known) callback(known.GetSessionData());
        else if (HasLoggedOut || !HasGuests) ShowLogin(callback);
        else deviceLoginHandler.RestoreGuestAccount(isKnown =>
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

    /// <summary>True if the address of the host page contains the player as whom a developer wants to view the game.</summary>
    public static bool IsSimulated => __Config.platform == ConfigPlatforms.WebGL && Util.GetUrlParam("_uid", "") != "";

    static bool HasLoggedOut => LocalStore.instance.GetLocalSetting(LoggedOut, "0") == "1";

    void Enter(ILoginHandler handler, Action<string> callback)
    {
        loginHandler = handler;
        LocalStore.instance.SetValue(SessionKey, handler.GetDataForStorage());
        LocalStore.instance.SetLocalSetting(LoggedOut, "0");
        callback(handler.GetSessionData());
    }

    /// <summary>Signs the player out and opens the login window, which does not sign anyone in automatically this time.</summary>
    public void LogOut()
    {
        OnLogOut.Raise();
        LocalStore.instance.SetLocalSetting(LoggedOut, "1", defferedCommit: false);
        ExpireLoginSession();
        foreach (var way in LoginMethods) way.LogOut(); // also those that are only linked
        LocalPushNotificationHandler.instance.CancelAllScheduledNotifications();
        Analytics.instance.TrackCustom("sign_out", includePlatform: true, includeLoginType: true);
        Main.instance?.After(1, Util.ReloadApplication);
    }

    /// <summary>Deletes the stored session, so that the next start asks the player to sign in.</summary>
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

    /// <summary>Restores the stored session without checking it. The server rejects the session if it has expired.</summary>
    void RestoreDataFromStorage()
    {
        loginHandler = null;
        if (__Config.platform == ConfigPlatforms.Steam) return; // its tickets are only valid for one start
        if (IsSimulated) return;
        var stored = LocalStore.instance.GetValue(SessionKey);
        string? kind = stored["at"]?.Text;
        loginHandler = kind == "test" ? testLoginHandler : LoginMethods.FirstOrDefault(way => way.GetAuthType() == kind);
        if (loginHandler is null) return;
        Analytics.instance.Track("user_login", new() { ["type"] = loginHandler.GetAuthType(), ["method"] = "auto", ["status"] = "s" });
        loginHandler.RestoreDataFromStorage(stored);
        loginHandler.OnRestoreAuth();
    }
}
