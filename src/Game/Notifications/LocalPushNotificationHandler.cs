using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Schedules notifications about events for which the player may want to return, such as a finished building or
/// full storage. The list is stored on the device. While the game is running, it shows the notifications itself.
/// </summary>
public sealed partial class LocalPushNotificationHandler : Service<LocalPushNotificationHandler>
{
    const string ListKey = "_localNotifications";

    /// <summary>Number of seconds by which each notification is delayed, so that it never comes too early.</summary>
    const long ExtraDelay = 2;

    /// <summary>Number of seconds after which a notification is outdated.</summary>
    const long MaxAge = 5;

    readonly Json _notifications;
    string _talent = "";

    /// <summary>Time of the next notification, in seconds on the clock of the server; -1 if it has to be calculated again.</summary>
    long minExpectedETA = -1;

    public LocalPushNotificationHandler() =>
        _notifications = Json.Parse(LocalStore.instance.GetLocalSetting(ListKey, "")) is { IsObject: true } kept ? kept : Json.NewObject();

    static long Now => (long)User.instance.Now();

    /// <summary>Called when the player's hood has been loaded.</summary>
    public void Init()
    {
        if (Main.instance is { } main) main.OnTimerTick += CheckNotifications;
        User.instance.OnStatsUpdate += OnStatsUpdate;
        User.instance.OnInfoUpdate += FollowTalent;
        _talent = User.instance.info.race;
        if (SceneController.instance is { } scene)
        {
            scene.trainingHelper.OnTrainingQueueUpdate += RegisterUpdateTrainingNotification;
            scene.bossInfoHelper.OnBossHealthUpdate += RegisterBossHealth;
            foreach (var boss in scene.bossInfoHelper.GetBossInfos().Values) RegisterBossHealth(boss);
        }
        RegisterUpdateStatsNotification();
        ResumeLocalNotifications();
        CheckResumeTrainingNotifications();
        if (!__Config.SHOW_TEST_LOCAL_NOTIFICATIONS) return;
        ScheduleNotification("DEV_QVX_ANYTIME_BONUS", "Dev Instant Bonus",
            "TEST: Your Instant Bonus is waiting to be collected!", __Config.testLocalNotificationDelayInSeconds);
        ScheduleNotification("DEV_QVX_COLLECT_READY", "Dev Daily Streak",
            "TEST: Your Daily Streak reward is ready to be collected!", __Config.testLocalNotificationDelayInSeconds + 30);
    }

    /// <summary>Returns the notifications by their keys. Each has the fields "key", "eta", "title", "message" and "extraData".</summary>
    public Json GetNotifications() => _notifications;

    /// <summary>Schedules a notification. Replaces an earlier one with the same key.</summary>
    /// <param name="delay">Seconds from now. If negative, nothing is scheduled.</param>
    /// <param name="extraData">Picture of the notification: the "iid" of an item, or an "icon".</param>
    public void ScheduleNotification(string key, string title, string message, long delay, Json? extraData = null)
    {
        if (delay < 0 || message == "" || !User.instance.settings.enablePushNotifications) return;
        _notifications[key] = new() { ["key"] = key, ["eta"] = Now + delay + ExtraDelay,
            ["title"] = title, ["message"] = message, ["extraData"] = extraData ?? new() };
        minExpectedETA = -1;
        Save();
    }

    /// <summary>Schedules a notification with a text from the configuration. If there is no such text, nothing is scheduled.</summary>
    /// <param name="parameters">Values for {0}, {1} and so on in the text.</param>
    public void ScheduleNotification(
        string key, string title, string language, long delay, string[] parameters, Json? extraData = null) =>
        ScheduleNotification(key, title, Format(language, parameters), delay, extraData);

    /// <param name="showSlideInPanel">
    /// If true, the notification is shown if its event has just happened, even if the <see cref="ExtraDelay"/> is not over yet.
    /// </param>
    public void CancelScheduledNotification(string key, bool showSlideInPanel = false)
    {
        if (_notifications[key] is not { } notification) return;
        if (showSlideInPanel) Show(notification);
        _notifications.Remove(key);
        Save();
    }

    public void CancelAllScheduledNotifications()
    {
        foreach (string key in _notifications.Keys.ToArray()) _notifications.Remove(key);
        Save();
    }

    static string Format(string language, params string[] parameters)
    {
        string text = Util.DecodeEncodedNonAsciiCharacters(Items.instance.GetLanguage(language, ""))!;
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, parameters);
        }
        catch (FormatException)
        {
            return text; // better than no text
        }
    }

    void RegisterBossHealth(SC_BossInfoHelper.BossInfo boss) => RegisterBossHealthNotification(boss.itemConf, boss.fullRegainTime);

    /// <summary>Waits a second, so that several changes in a row only cause one update.</summary>
    void OnStatsUpdate() => Util.LazyExec("_RegisterUpdateStatsNotification", 1, RegisterUpdateStatsNotification);

    /// <summary>
    /// Updates the notifications when the player has changed talent, because building and training then take a different time.
    /// </summary>
    void FollowTalent()
    {
        if (_talent == User.instance.info.race) return;
        _talent = User.instance.info.race;
        ResumeLocalNotifications();
        CheckResumeTrainingNotifications();
    }

    void Show(Json notification)
    {
        bool isNews = Now - Util.GetLong(notification, ["eta"]) is >= -ExtraDelay and < MaxAge;
        if (!isNews || SceneController.instance?.sceneMode == SceneModes.Attack) return;
        if (notification["key"]!.Text!.StartsWith(Build, StringComparison.Ordinal)) _toldElsewhere[notification["message"]!.Text!] = Now;
        Announce(notification, comesLast: true);
    }

    /// <summary>
    /// Shows a notification about something that has just happened. It appears immediately, because it would soon be outdated.
    /// </summary>
    /// <param name="icon">Name of an icon.</param>
    /// <param name="color">Colour of the banner, such as "#10112E"; empty for the default one.</param>
    public static void ShowNow(string title, string message, string icon, string color = "") =>
        Announce(new() { ["title"] = title, ["message"] = message, ["extraData"] = new Json { ["icon"] = icon, ["color"] = color } },
            comesAtOnce: true);

    static void Announce(Json notification, bool comesLast = false, bool comesAtOnce = false, bool neverExpires = false)
    {
        if (TutorialManager.instance.tutorialActive) return;
        UIController.instance?.ShowSlideInPanel(new()
        {
            waitsForOthers = comesLast,
            insertAsNext = comesAtOnce,
            neverExpires = neverExpires,
            windowId = notification["key"]?.Text,
            prefab = Templates.SlideInPanelItemLocalNotification,
            options = new SlideInPanelItemLocalNotificationOptions { notificationData = notification }
        });
    }

    void CheckNotifications()
    {
        long now = Now;
        if (minExpectedETA != -1 && now < minExpectedETA || TransitionWindowCtrl.instance is not null) return;
        if (PlayModeOverlayWindowCtrl.instance is { IsShowingPopups: true }) return; // the messages after returning to the hood come first
        minExpectedETA = long.MaxValue;
        foreach (string key in _notifications.Keys.ToArray())
        {
            long eta = Util.GetLong(_notifications[key], ["eta"]);
            if (now < eta) minExpectedETA = Math.Min(minExpectedETA, eta);
            else CancelScheduledNotification(key, showSlideInPanel: true);
        }
    }

    void Cancel(string prefix, bool showSlideInPanel = false)
    {
        foreach (string key in KeysFrom(prefix)) CancelScheduledNotification(key, showSlideInPanel);
    }

    void Save() => LocalStore.instance.SetLocalSetting(ListKey, _notifications.ToString());
}
