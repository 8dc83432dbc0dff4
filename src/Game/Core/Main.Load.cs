/*
 * Takes the game from start to the playable city. CreateServices must run first, because the later
 * steps reach the services through their static instances. Load then checks for updates, reads the
 * game data and starts the login, whose callback OnLoginComplete asks for the terms and runs
 * Enter. Enter loads the player, builds the city, connects the socket and shows the scene. Load
 * and Enter are coroutines, and Until lets them wait for work that reports its end through a
 * callback.
 */
using Catalogue;

namespace Game;

public sealed partial class Main
{
    /// <summary>
    /// Minimum number of seconds for which the splash screen is shown. Meanwhile, the game loads its data and builds the city.
    /// </summary>
    const float SplashSeconds = 3;

    /// <summary>
    /// Set when Load starts; Enter uses it to work out how much of the splash time is left.
    /// </summary>
    DateTimeOffset _began;
    bool _loginComplete;

    /// <summary>The order matters, because a service can use those that were created before it.</summary>
    void CreateServices()
    {
        // The new objects are discarded here but stay reachable through their static instance, as
        // the calls below show.
        _ = new LocalStore();
        _ = new Login();
        _ = new User();
        _ = new Analytics();
        OverlayLayers.Create(App);
        Node.Attach<MenuKeys>();
        Templates.FPSCounter.Create(App.Screen);
        // Stays hidden until Enter has loaded the player, whose isDebugMode decides whether it is
        // shown.
        R.EnableFPSView(false);
        _ = new UpdateManager();
        _ = new Assets();
        _ = new AssetBundles();
        _ = new IO();
        _ = new TutorialManager();
        _ = new UserNews();
        // Subscribes to App.Failed in its constructor, so it doesn't report failures raised before
        // this point.
        _ = new ErrorTrace();
        _ = new UserStore();
        _ = new ClanStore();
        _ = new UnsentPosts();
        _ = new KnownFeeds();
        _ = new Offers();
        _ = new LocalPushNotificationHandler();
        _ = new PurchaseHandler();
        _ = new Invitations();
        _ = new AutomationController();
        _ = new TournamentManager();
        _ = new SoundController();
        _ = new SocketController();
        _ = new OutgoingPosts();

        // Must come before the texture switch below, which is read from these settings.
        User.instance.settings.LoadLocalSettings();
        SoundController.instance.ApplySettings();
        if (__Config.IS_DEV_BUILD || __Config.IS_DEV_BUILD_LOGIN)
            __Config.IS_TEXTURE_ASSET_BUNDLE_DISABLED = User.instance.settings.textureAssetsBundleDisabled;
        launch!.OpenDoors?.Invoke(); // before Analytics.Init, so that external analytics services receive its events, too
        Analytics.instance.Init();
        SocketController.instance.Init();
        TournamentManager.instance.Init();
    }

    IEnumerator<Wait> Load()
    {
        _began = App.Clock.Now;
        LoadingScreens.Show("Connecting...", 0.1f);
        UIController.instance?.ShowInternetReachabilityWindow();
        UIController.instance?.ShowIORequestRetryWindow();
        yield return Wait.Frame;

        LoadingScreens.Show("Loading Dova...", 0.1f);
        TrackLoading("app_load_module_init");
        yield return Until(UpdateManager.instance.CheckUpdates);
        TrackLoading("app_load_finish");

        LoadingScreens.Show("Loading Weapons...", 0.2f);
        yield return Until(Items.Init);
        TrackLoading("app_load_items_init");
        // Needs the game data loaded just above. With a setting of 121, version 120 gets the
        // maintenance window and 121 goes on. Stopping here means that the login never starts;
        // development builds skip the check.
        if (__Config.versionCode < Items.instance.GetGameConfig("UMNTC", 0) && !__Config.IS_DEV_BUILD)
        {
            UIController.instance?.ShowMaintenanceWindow();
            yield break;
        }

        PosterCache.instance.Preload(TransitionWindowCtrl.NextBackground); // in time for the transition window, which opens soon
        LoadingScreens.Show("Entering Dova...", 0.3f);
        LoadingScreens.HideProgress();
        // Load ends here. The start continues in OnLoginComplete when the login calls back.
        Login.instance.Init(OnLoginComplete);
    }

    /// <summary>Only handles the first login. To sign in with another account, the game is reloaded.</summary>
    void OnLoginComplete(string UIDKey)
    {
        // A second run of Enter would attach another SceneController and initialize the services
        // again.
        if (_loginComplete) return;
        _loginComplete = true;
        AskForTerms(() => Run(Enter(UIDKey)));
    }

    /// <summary>Asks the player to accept the terms of the operator, if there are any. This is necessary once on each device.</summary>
    static void AskForTerms(Action enter)
    {
        // One address is enough to ask; the question is skipped only if both are empty or the
        // terms were accepted earlier.
        if (__Config.TermsOfServiceUrl + __Config.PrivacyPolicyUrl == ""
            || LocalStore.instance.GetLocalSetting(PrivacyPolicyPopupWindowCtrl.Accepted, false))
        {
            enter();
            return;
        }
        Track("show");
        UIController.instance?.ShowPrivacyPolicyPopup(_ =>
        {
            Track("accept");
            enter();
        });

        static void Track(string action) => TrackLoading("tos_window", new() { ["action"] = action });
    }

    IEnumerator<Wait> Enter(string UIDKey)
    {
        const int Blocked = 1;
        LoadingScreens.Show("Loading Cars...", 0.4f);
        yield return Until(done => User.instance.Init(UIDKey, done));
        // Checked before the scene is created and the socket connects, so a blocked player gets
        // neither.
        if (User.instance.info.blockStatus == Blocked)
        {
            ShowBlocked();
            yield break;
        }
        LoadingScreens.Show("Loading Cars...", 0.5f);
        R.EnableFPSView(User.instance.info.isDebugMode == 1);
        PurchaseHandler.instance.Init();
        StartTimer();
        var scene = Node.Attach<SceneController>();
        scene.Init();
        SurroundingsMainSceneCtrl.instance!.Build();
        // Time on the launch splash and time since Load began both count. After 1 and 1.5 seconds,
        // 0.5 of the 3 seconds remain; after more than 3 in total, the maximum with 0 prevents a
        // negative wait.
        yield return Wait.Seconds(MathF.Max(0, SplashSeconds - Launch.instance.SplashElapsedSeconds
            - (float)(App.Clock.Now - _began).TotalSeconds));

        UIController.instance?.ShowSocketReachabilityWindow();
        SocketController.instance.Connect();
        User.UpdateAccountUserInfo(UIDKey, Login.instance.loginHandler?.GetUserInfo());
        TournamentManager.instance.FetchLatestTournamentData(callback: TournamentManager.instance.CheckTournamentRewards);
        LoadingScreens.Close();
        // The steps below run only after the scene has reported that it is loaded.
        yield return Until(done => scene.sceneLoadHelper.LoadUserSceneForPlay(User.instance, done));
        IsHoodShown = true;
        UIController.instance?.CelebrateUnseen();
        TutorialManager.instance.Init();
        LocalPushNotificationHandler.instance.Init();
    }

    static void ShowBlocked() => UIController.instance?.Confirm(
        "Account Blocked!", "This account was permanently blocked because of repeated violation of Terms Of Service.",
        ["Logout", "Email Devs"],
        answer =>
        {
            // Answer 1 is "Email Devs"; every other answer logs out. After the e-mail the window
            // opens again, so that the player stays at this choice.
            if (answer != 1)
            {
                Login.instance.LogOut();
                return;
            }
            Util.EmailDev("AccountBlocked");
            ShowBlocked();
        });

    /// <summary>
    /// Adds the time since the app started to each event, so that the loading steps can be
    /// compared.
    /// </summary>
    static void TrackLoading(string name, Dictionary<string, string?>? texts = null) => Analytics.instance.TrackCustom(
        name, texts, new() { ["duration"] = Analytics.instance.GetTimeSinceAppLoad() }, includePlatform: true, includeLocalisaion: true);

    /// <summary>Waits until the work calls its callback.</summary>
    static Wait Until(Action<Action> work)
    {
        // The flag also covers work that calls back at once: it is then true before the wait
        // begins. Work that never calls back leaves the coroutine waiting forever.
        bool isDone = false;
        work(() => isDone = true);
        return Wait.Until(() => isDone);
    }
}
