/*
 * Checks which notifications LocalPushNotificationHandler schedules, replaces, cancels and shows.
 * The constructor builds an app whose clock starts at Now, makes the catalogue from the master
 * file the current one and gives the player a name. A test then supplies more of the player's data
 * with Tell, calls the handler and compares the result of Planned, or lets frames pass with Play
 * and reads the panels with Said. Handler, player and catalogue are reached through static
 * instances.
 */
using Content;

namespace Play.Tests;

/// <summary>Notifications at times when the player may want to return. They depend on the player's data and the configuration.</summary>
public sealed class NoticeTests : IDisposable
{
    const long Now = 1_800_000_000;

    /// <summary>
    /// Read once for the class, whereas xUnit runs the constructor again for every test.
    /// </summary>
    static readonly Items Catalogue = Items.Read(Json.Parse(MasterFile.Text));

    readonly App _app;

    public NoticeTests()
    {
        _app = new(new(1280, 720), world: new WorldClock(DateTimeOffset.FromUnixTimeSeconds(Now)));
        _app.Root.Attach(new Main());
        Items.instance = Catalogue;
        Tell("""{"_lui":{"n":"Vera"}}""");
    }

    static LocalPushNotificationHandler Notices => LocalPushNotificationHandler.instance;

    public void Dispose() => _app.Dispose();

    [Theory]
    [InlineData(1800,
        "TRNM_END_REMINDER_1HR +84600, TRNM_END_REMINDER_1MIN +88140, TRNM_HEAT_MODE_REMINDER_1MIN +84540, TRNM_START_REMINDER_1MIN +1740")]
    [InlineData(50, "TRNM_END_REMINDER_1HR +82850, TRNM_END_REMINDER_1MIN +86390, TRNM_HEAT_MODE_REMINDER_1MIN +82790")]
    [InlineData(-86_350, "")]
    public void Tournament_reminders_are_only_scheduled_for_the_future(int start, string planned)
    {
        const int Day = 86_400, Heat = 3600;
        // If the next call left any of these earlier reminders in place, Planned would list them,
        // most clearly in the last case, which expects none.
        Notices.CheckAndUpdateTournamentLocalNotifications(Now + 7200, Now + 7200, Now + 7200); // the previous tournament
        // With a start in 1800 seconds the end is 88,200 seconds away, so its reminders are due at
        // +84600 and +88140. The heat begins an hour before the end and is announced at +84540.
        // With a start in 50 seconds, its reminder would have been due 10 seconds ago and is left
        // out.
        Notices.CheckAndUpdateTournamentLocalNotifications(Now + start, Now + start + Day - Heat, Now + start + Day);
        Assert.Equal(planned, Planned());
    }

    /// <summary>Some of their texts, such as "One minute!", do not mention the tournament.</summary>
    [Fact]
    public void Tournament_reminders_show_a_trophy()
    {
        Notices.CheckAndUpdateTournamentLocalNotifications(Now + 7200, Now + 10_000, Now + 14_400);
        var planned = Notices.GetNotifications();
        // The four kinds from the cases above and one more, because the start is two hours away
        // here instead of half an hour.
        Assert.Equal(5, planned.Count);
        Assert.All(planned.Keys, key => Assert.Equal("icon_trophy", planned[key]!["extraData"]!["icon"]?.Text));
    }

    [Theory, InlineData("Vera", "Vera"), InlineData("", "Boss")]
    public void Notifications_address_the_player_by_name_or_as_Boss(string name, string said)
    {
        // The space between the closing braces is needed: with two dollar signs, two braces in a
        // row would not be read as text.
        Tell($$"""{"_lui":{"n":"{{name}}"} }""");
        Notices.CheckAndUpdateTournamentLocalNotifications(Now + 7200, Now + 7200, Now + 7200);
        Assert.StartsWith($"{said}, ", Notices.GetNotifications()["TRNM_END_REMINDER_1HR"]!["message"]!.Text);
    }

    /// <summary>The boat left 20,000 seconds ago and takes 72,000 seconds.</summary>
    [Theory]
    [InlineData(0, 1, "DS_COLLECT_READY +52012")]
    [InlineData(2, 1, "DS_COLLECT_EXPIRE +88000, DS_COLLECT_READY +52012")]
    [InlineData(2, 0, "DS_SEND_EXPIRE +52000")]
    [InlineData(0, 0, "")]
    public void Shipments_schedule_notifications_for_return_and_expiry(int day, int isSent, string planned)
    {
        var offer = Catalogue.GetGroupItem("DAILY_STREAK", "DAY_1")!.AtLevel(day);
        // The boat returns in 72,000 - 20,000 = 52,000 seconds. Its arrival is announced 12
        // seconds after that, and the expiry 36,000 seconds after it, at +88000. Day 0 has no
        // expiry.
        Tell($$"""{"_lui":{"dsst":{{isSent}}},"_lof":{"{{offer.itemId}}":{{Now - 20_000}} } }""");
        Notices.RegisterDailyBonusNotification(offer);
        Assert.Equal(planned, Planned());
    }

    [Theory]
    [InlineData(500, 3600, "BANK_INTEREST_COLLECT +3600")]
    [InlineData(500, 10, "")]
    [InlineData(0, 3600, "")]
    public void A_notification_is_scheduled_for_bank_interest(int balance, int left, string planned)
    {
        // An older entry with the same key. It must be replaced in the first case and removed in
        // the others, where the balance is zero or too little time is left.
        Notices.ScheduleNotification("BANK_INTEREST_COLLECT", "Bank", "The one before", 60);
        Tell($$"""{"_ls":{"bb":{{balance}} } }""");
        Notices.RegisterBankInterestCollectNotification(left);
        Assert.Equal(planned, Planned());
    }

    [Fact]
    public void A_notification_is_scheduled_for_the_recovery_of_a_boss()
    {
        var boss = Catalogue.GetItemByName("BOSS_1_L1")!;
        Notices.RegisterBossHealthNotification(boss, Now + 1000);
        Assert.Equal($"BOSS_HEALTH_{boss.itemId} +1000", Planned());
        Assert.Contains(boss.locale.name,
            Notices.GetNotifications()[$"BOSS_HEALTH_{boss.itemId}"]!["message"]!.Text, StringComparison.Ordinal);
        // Full health instead of a time removes the notification that was scheduled above.
        Notices.RegisterBossHealthNotification(boss, Items.SceneItemConf.FullHealth);
        Assert.Equal("", Planned());
    }

    /// <summary>Daily tasks end at midnight. A reminder follows twelve hours later.</summary>
    [Theory]
    [InlineData(1, true, "Daily tasks are pending...")]
    [InlineData(99, true, "Our hard earned rewards are not collected")]
    [InlineData(99, false, null)]
    public void Reminders_for_daily_tasks_are_scheduled(int done, bool isPausing, string? title)
    {
        const long Day = 86_400;
        var task = Catalogue.GetItemByName("TASK_COLLECT")!;
        Tell($$"""{"dailytasks":{"info":{"di":{{Now / Day}}},"stats":{"{{task.itemIdOrg}}":{{done}} } } }""");
        Notices.UpdateDailyTaskNotification(isPausing);
        Assert.Equal(title, Notices.GetNotifications()["DAILY_TASK"]?["title"]?.Text);
        // Now is 28,800 seconds into its day, so midnight is 57,600 seconds away and the reminder
        // is due after 57,600 + 43,200 = 100,800 seconds. The 2 is the delay that the handler adds
        // to each time, as in Planned.
        Assert.Equal((Now / Day + 1) * Day + Day / 2, Notices.GetNotifications()["DAILY_TASK_REMINDER"]!["eta"]!.Whole - 2);
    }

    [Fact]
    public void No_notifications_are_scheduled_if_they_are_turned_off()
    {
        Notices.RegisterBankInterestCollectNotification(3600);
        Tell("""{"_ls":{"bb":5}}""");
        User.instance.settings.UpdateData(Json.Parse("""{"stpn":"0"}"""));
        // Registering again while the setting is off must also remove the entry from the first
        // call.
        Notices.RegisterBankInterestCollectNotification(3600);
        Assert.Equal("", Planned());
    }

    /// <summary>Notifications come two seconds late. The stats are updated earlier, and cancel them.</summary>
    [Fact]
    public void Full_stamina_is_announced_even_if_the_stats_are_updated_first()
    {
        OverlayLayers.Create(_app);
        Notices.ScheduleNotification($"STAT_{Catalogue.staminaPropertyConf!.name}", "Stamina Maxed!", "Time for a job.", 0);
        Notices.RegisterUpdateStatsNotification();
        Play(1);
        Assert.Equal("Time for a job.", Said());
    }

    [Theory, InlineData("BANK_INTEREST_COLLECT"), InlineData("DS_COLLECT_READY")]
    public void Notifications_that_wait_for_a_window_are_dropped_if_the_player_collects_in_it(string key)
    {
        OverlayLayers.Create(_app);
        Tell("""{"_ls":{"bb":500}}""");
        UIController.instance!.ShowDealerMessageWindow("The window in which the player collects", "OK");
        Notices.ScheduleNotification(key, "Ready", "Come and collect.", 0);
        // Makes the entry due now, so that the cancellation shows it as a panel, which then has to
        // wait behind the open window.
        Notices.GetNotifications()[key]!["eta"] = Now;
        Notices.CancelScheduledNotification(key, showSlideInPanel: true); // the time has come
        Play(1);
        Notices.RegisterBankInterestCollectNotification(3600);
        Notices.RegisterDailyBonusNotification(Catalogue.GetGroupItem("DAILY_STREAK", "DAY_1")!);
        _app.Screen.Down<DealerMessageWindowCtrl>()!.Close();
        Play(2);
        Assert.Equal("", Said());
    }

    string Said() => string.Join(" ", _app.Screen.All<SlideInPanelItemCtrl>().Select(static item => item.Message.Text));

    void Play(float seconds)
    {
        // A 64th of a second is exact in binary, so the sum has no rounding error and Play(1)
        // makes 64 steps.
        for (float time = 0; time < seconds; time += 1 / 64f) _app.Step(1 / 64f);
    }

    /// <summary>Returns the scheduled notifications: each key with the seconds until it is due.</summary>
    static string Planned() =>
        string.Join(", ", Notices.GetNotifications().Keys.Order(StringComparer.Ordinal)
            .Select(static key => $"{key} +{Notices.GetNotifications()[key]!["eta"]!.Whole - 2 - Now}"));

    static void Tell(string reply) => User.instance.ProcessServerResponse(Json.Parse(reply)!);
}
