namespace Game;

/// <summary>
/// Tracks what players do. The events are written to a file in the folder of the game's data. They
/// only leave the computer if the game runs in a host page or has a handler for <see cref="Tracked"/>.
/// </summary>
public sealed partial class Analytics : Service<Analytics>
{
    /// <summary>Maximum number of events in <see cref="AnalyticsEventData"/>.</summary>
    const int MaxShownEvents = 20;

    const string InstallTimeKey = "_a_app_install_time";

    readonly EventFile _file = Launch.instance.GetOrCreate(() => new EventFile(Launch.instance.Folder));
    readonly Clock _clock = App.Current.Clock;
    bool _isDevUser, _isNewAppInstall;
    double _timeInit;
    (string Id, long Level) _gang; // the player's gang at its last update

    /// <summary>Raised for each event with its name and parameters. Used by analytics services outside the game.</summary>
    public Signal<string, Json> Tracked = new(once: true);

    /// <summary>Raised after each event; only in developer builds.</summary>
    public Signal OnEventTrigger = new(once: true);

    /// <summary>The latest events with their parameters, for the developer panel. Empty in other builds.</summary>
    public List<(string eventname, string eventinfo)> AnalyticsEventData { get; } = [];

    /// <summary>Called once, after the other services have been created.</summary>
    public void Init()
    {
        User.instance.OnStatsUpdate += TrackStatProperties;
        User.instance.OnClanDataUpdate += TrackGangLevel;
        IO.instance.OnIOResponse += OnIOResponse;
        var store = LocalStore.instance;
        if (store.GetLocalSetting(InstallTimeKey, 0.0) == 0)
        {
            TrackCustom("new_app_install", includeVersion: true, includePlatform: true, includeLocalisaion: true);
            store.SetLocalSetting(InstallTimeKey, Util.GetCurrentTimeStamp());
            _isNewAppInstall = true;
        }
        TrackCustom("app_load", includePlatform: true, includeLocalisaion: true, includeAudioSettings: true);
        _timeInit = _clock.RealTime;
    }

    public double GetTimeSinceAppLoad() => _clock.RealTime - _timeInit;

    /// <summary>
    /// Tracks an event together with general data about the game and the player, which replaces parameters of the same name.
    /// </summary>
    public void TrackCustom(
        string eventName, Dictionary<string, string?>? eventParameters = null, Dictionary<string, double>? eventParametersNumeric = null,
        bool includeVersion = false, bool includePlatform = false, bool includeLocalisaion = false, bool includeMonetisation = false,
        bool includeUserdata = false, bool includeLoginType = false, bool includeGamePlayTime = false, bool includeAudioSettings = false)
    {
        var (texts, numbers, user) = (eventParameters ?? [], eventParametersNumeric ?? [], User.instance);
        if (__Config.IS_DEV_BUILD || __Config.MODE == ConfigModes.Local || _isDevUser) numbers["dev_build"] = 1;
        if (includeVersion)
        {
            texts["app_version"] = __Config.versionName;
            numbers["app_version_code"] = __Config.versionCode;
        }
        if (includePlatform)
        {
            texts["platform"] = __Config.platform;
            texts["platform_os_version"] = Device.OperatingSystem;
        }
        if (includeLocalisaion)
        {
            texts["country"] = user.info.countryCode;
            texts["language"] = Device.Language;
            texts["connection_type"] = Reachability.Now.ToString();
        }
        if (includeMonetisation)
        {
            numbers["user_sc_pc"] = user.stats.purchaseCount;
            numbers["user_sc_ltv"] = user.stats.lifeTimePurchaseValue;
        }
        if (includeUserdata)
        {
            texts["user_id"] = user.userId;
            numbers["user_level"] = user.stats.level;
            numbers["user_join_age"] = user.Now() - user.info.timeJoined;
            numbers["user_tc_level"] = user.info.mansionLevel;
        }
        if (includeGamePlayTime) numbers["game_play_time"] = _gamePlayTime;
        if (includeLoginType && Login.instance.loginHandler is { } handler) texts["login_method"] = handler.GetAuthType();
        if (_isNewAppInstall) numbers["isais"] = 1;
        if (includeAudioSettings)
        {
            numbers["audio_bg"] = user.settings.enableBackgroundMusic ? 1 : 0;
            numbers["audio_scene"] = user.settings.enableSceneSounds ? 1 : 0;
            numbers["audio_ui"] = user.settings.enableUISounds ? 1 : 0;
        }
        Track(eventName, texts, numbers);
    }

    /// <summary>Tracks an event with exactly these parameters.</summary>
    public void Track(string eventName, Dictionary<string, string?>? eventParameters = null,
        Dictionary<string, double>? eventParametersLong = null)
    {
        if (_isDevUser || !__Config.IS_ANALYTICS_ENABLED) return;
        Json all = new();
        foreach (var (key, value) in eventParameters ?? []) all[key] = value is null ? null : new(value);
        foreach (var (key, value) in eventParametersLong ?? []) all[key] = value % 1 == 0 ? new Json((long)value) : new Json(value);
        _file.Write(_clock.Now, eventName, all);
        IHostPage.instance?.SendAnalytics("Track", eventName, all);
        Tracked.Raise(eventName, all);
        if (!__Config.IS_DEV_BUILD) return;
        AnalyticsEventData.Add((eventName, all.ToString()));
        if (AnalyticsEventData.Count > MaxShownEvents) AnalyticsEventData.RemoveAt(0);
        OnEventTrigger.Raise();
    }

    void TrackStatProperties()
    {
        var stats = User.instance.stats;
        PeopleSetProperty("l", stats.level);
        PeopleSetProperty("c", stats.cash);
        PeopleSetProperty("p", stats.product);
        PeopleSetProperty("sc", stats.specialCash);
    }

    void TrackGangLevel()
    {
        if (User.instance.info.clan is not { } gang) return;
        if (gang.clanId == _gang.Id && _gang.Level > 0 && gang.stats.level > _gang.Level) TrackGangLevelUp();
        _gang = (gang.clanId, gang.stats.level);
    }

    /// <summary>Tracks a property of the player, such as the level.</summary>
    public void PeopleSetProperty(string property, long value)
    {
        if (_isDevUser) return;
        Json known = new() { [property] = value };
        _file.Write(_clock.Now, "player", known);
        IHostPage.instance?.SendAnalytics("PeopleSet", null, known);
    }
}
