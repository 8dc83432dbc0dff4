using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>
/// Moments for which the player may want to come back: a house is ready, the tills are full. The list survives the end of the
/// game. While the game runs, it says so itself when the time has come.
/// </summary>
public sealed partial class LocalPushNotificationHandler : Service<LocalPushNotificationHandler>
{
    const string ListKey = "_localNotifications";

    /// <summary>Seconds that a notice comes after its moment, so that it is never too early.</summary>
    const long Margin = 2;

    /// <summary>Seconds after which it is no news any more.</summary>
    const long Stale = 5;

    readonly Json _notifications;
    string _talent = "";

    /// <summary>The next moment, in the server's seconds; -1 while nobody knows.</summary>
    long minExpectedETA = -1;

    public LocalPushNotificationHandler() =>
        _notifications = Json.Parse(LocalStore.instance.GetLocalSetting(ListKey, "")) is { IsObject: true } kept ? kept : Json.NewObject();

    static long Now => (long)User.instance.Now();

    /// <summary>Once the player's hood is there.</summary>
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

    /// <summary>By their keys: "key", "eta", "title", "message" and what belongs to the picture.</summary>
    public Json GetNotifications() => _notifications;

    /// <summary>A second one under the same key takes the place of the first.</summary>
    /// <param name="delay">Seconds from now. What is over already is not announced.</param>
    /// <param name="extraData">For the picture: "iid" of an item, or "icon".</param>
    public void ScheduleNotification(string key, string title, string message, long delay, Json? extraData = null)
    {
        if (delay < 0 || message == "" || !User.instance.settings.enablePushNotifications) return;
        _notifications[key] = new() { ["key"] = key, ["eta"] = Now + delay + Margin,
            ["title"] = title, ["message"] = message, ["extraData"] = extraData ?? new() };
        minExpectedETA = -1;
        Save();
    }

    /// <summary>With a text of the configuration. Without one there is nothing to announce.</summary>
    /// <param name="parameters">For the places {0}, {1} in the text.</param>
    public void ScheduleNotification(
        string key, string title, string language, long delay, string[] parameters, Json? extraData = null) =>
        ScheduleNotification(key, title, Format(language, parameters), delay, extraData);

    /// <param name="showSlideInPanel">Says it, if the moment has just come.</param>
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
            return text; // as it stands is better than nothing
        }
    }

    void RegisterBossHealth(SC_BossInfoHelper.BossInfo boss) => RegisterBossHealthNotification(boss.itemConf, boss.fullRegainTime);

    /// <summary>Many changes in a row are worked out once.</summary>
    void OnStatsUpdate() => Util.LazyExec("_RegisterUpdateStatsNotification", 1, RegisterUpdateStatsNotification);

    /// <summary>With another one, what he builds and whom he trains take another time.</summary>
    void FollowTalent()
    {
        if (_talent == User.instance.info.race) return;
        _talent = User.instance.info.race;
        ResumeLocalNotifications();
        CheckResumeTrainingNotifications();
    }

    static void Show(Json notification)
    {
        bool isNews = Now - Util.GetLong(notification, ["eta"]) is >= 0 and < Stale;
        if (isNews && SceneController.instance?.sceneMode != SceneModes.Attack) Announce(notification, comesLast: true);
    }

    /// <summary>The player has seen to it before he was told, or while he is: he has emptied the tills.</summary>
    static void TakeBack(string key)
    {
        SystemOverlayManager.instance?.RemoveCache(key);
        SystemOverlayManager.instance?.CloseWindows(key);
    }

    /// <summary>Something that has just happened, in the same way, but whatever the player does: soon it would be none any more.</summary>
    /// <param name="icon">A picture of the game.</param>
    /// <param name="color">Of the banner, such as "#10112E"; empty for the usual one.</param>
    public static void Say(string title, string message, string icon, string color = "") =>
        Announce(new() { ["title"] = title, ["message"] = message, ["extraData"] = new Json { ["icon"] = icon, ["color"] = color } },
            comesAtOnce: true);

    static void Announce(Json notification, bool comesLast = false, bool comesAtOnce = false)
    {
        if (TutorialManager.instance.tutorialActive) return;
        UIController.instance?.ShowSlideInPanel(new()
        {
            comesLast = comesLast,
            insertAsNext = comesAtOnce,
            windowId = notification["key"]?.Text,
            prefab = Templates.SlideInPanelItemLocalNotification,
            options = new SlideInPanelItemLocalNotificationOptions { notificationData = notification }
        });
    }

    void CheckNotifications()
    {
        long now = Now;
        if (minExpectedETA != -1 && now < minExpectedETA || TransitionWindowCtrl.instance is not null) return;
        if (PlayModeOverlayWindowCtrl.instance is { IsWelcoming: true }) return; // that comes first
        minExpectedETA = long.MaxValue;
        foreach (string key in _notifications.Keys.ToArray())
        {
            long eta = Util.GetLong(_notifications[key], ["eta"]);
            if (now < eta) minExpectedETA = Math.Min(minExpectedETA, eta);
            else CancelScheduledNotification(key, showSlideInPanel: true);
        }
    }

    void Cancel(string prefix)
    {
        foreach (string key in KeysFrom(prefix)) CancelScheduledNotification(key);
    }

    void Save() => LocalStore.instance.SetLocalSetting(ListKey, _notifications.ToString());
}
