using Catalogue;

namespace Game;

/// <summary>Notifications about the player's balance and daily activities.</summary>
public sealed partial class LocalPushNotificationHandler
{
    /// <summary>Schedules notifications for when cash, product and stamina are full.</summary>
    public void RegisterUpdateStatsNotification()
    {
        var items = Items.instance;
        Register(items.cashPropertyConf, "CASH_MAXED", "icon_cash");
        Register(items.productPropertyConf, "PRODUCT_MAXED", "icon_product");
        Register(items.staminaPropertyConf, "STAMINA_MAXED", "icon_stamina");

        void Register(Items.ItemConf? property, string language, string icon)
        {
            if (property is null) return;
            var user = User.instance;
            string key = $"STAT_{property.name}";
            long delay = items.GetFullTime(property, user, user.infoExtended.GetRegainTimeLastEval(property.name)) - Now;
            if (delay < 1)
            {
                CancelScheduledNotification(key, showSlideInPanel: true);
                return;
            }
            UIController.instance?.WithdrawNews(key); // for example, the player has just made room in the storage
            ScheduleNotification(key, $"{property.locale.name} Maxed!", language, delay, [], new() { ["icon"] = icon });
        }
    }

    /// <param name="fullRegainTime">When the boss has full health again, in seconds on
    /// the clock of the server, or <see cref="Items.SceneItemConf.FullHealth"/>.</param>
    public void RegisterBossHealthNotification(Items.ItemConf boss, long fullRegainTime)
    {
        string key = $"BOSS_HEALTH_{boss.itemId}";
        if (fullRegainTime == Items.SceneItemConf.FullHealth) CancelScheduledNotification(key, showSlideInPanel: true);
        else if (fullRegainTime > Now)
            ScheduleNotification(key, "Boss ready!", "BOSS_HEALTH_REGAINED",
                fullRegainTime - Now, [boss.locale.name], new() { ["iid"] = boss.itemIdOrg });
    }

    /// <summary>Schedules a reminder of the daily tasks when the player leaves the game, and cancels it when the player returns.</summary>
    public void UpdateDailyTaskNotification(bool isPausing)
    {
        const string Key = "DAILY_TASK";
        CancelScheduledNotification(Key, showSlideInPanel: true);
        long delay = Items.instance.GetGameConfig("DTNT", 0);
        if (!isPausing || User.instance.dailyTask.GetDailyTaskTimeRemaining() <= delay) return;
        bool isDone = User.instance.dailyTask.list.Any(static task => Items.instance.GetItem(task.Key) is { } item
            && task.Value >= Items.GetDailyTaskTarget(item));
        var (title, message) = isDone
            ? ("Our hard earned rewards are not collected", "Jump In and claim the Daily Rewards")
            : ("Daily tasks are pending...", "Do complete before they reset");
        ScheduleNotification(Key, title, message, delay, new() { ["icon"] = "icon_cash" });
    }

    /// <summary>Schedules a reminder of the daily tasks for the middle of the next day.</summary>
    public void SheduleDailyTaskReminderNotification()
    {
        const string Key = "DAILY_TASK_REMINDER";
        CancelScheduledNotification(Key, showSlideInPanel: true);
        long day = Items.instance.GetGameConfig("DTRI", 0);
        ScheduleNotification(Key, "Did you forget to complete DAILY TASK?", "Here's a reminder!",
            (User.instance.dailyTask.dayIndex + 1) * day + day / 2 - Now, new() { ["icon"] = "icon_cash" });
    }

    /// <param name="offer">The current day of the daily streak.</param>
    public void RegisterDailyBonusNotification(Items.ItemConf offer)
    {
        foreach (string key in (string[])["DS_COLLECT_READY", "DS_COLLECT_EXPIRE", "DS_SEND_EXPIRE"])
        {
            CancelScheduledNotification(key);
            UIController.instance?.WithdrawNews(key);
        }
        var user = User.instance;
        long interval = Util.GetLong(offer.data, ["C", "rgi"]), left = user.offers.GetValue(offer.itemId, 0) + interval - Now;
        if (user.info.dailyStreakSent)
        {
            if (left >= 0) Schedule("DS_COLLECT_READY", "DAILY_BONUS", left + SI_DailyShipmentPostHelper.DockingTime);
            if (offer.masteryLevel >= 1) Schedule("DS_COLLECT_EXPIRE", "DAILY_BONUS_END", left + interval / 2);
        }
        else if (offer.masteryLevel >= 1) Schedule("DS_SEND_EXPIRE", "DAILY_BONUS_SEND", left);

        void Schedule(string key, string language, long delay) =>
            ScheduleNotification(key, "Daily Shipment", language, delay, [offer.locale.name], new() { ["icon"] = "icon_boat" });
    }

    /// <param name="secondsLeft">Seconds until the bank pays interest again.</param>
    public void RegisterBankInterestCollectNotification(long secondsLeft)
    {
        const string Key = "BANK_INTEREST_COLLECT";
        const long Soon = 11;
        if (User.instance.stats.bankBalance < 1 || secondsLeft < Soon)
        {
            CancelScheduledNotification(Key, showSlideInPanel: true);
            return;
        }
        UIController.instance?.WithdrawNews(Key);
        ScheduleNotification(Key, "Bank Interest", Key, secondsLeft, [], new() { ["icon"] = "icon_bank" });
    }

    /// <summary>Schedules reminders of the tournament. All times are in seconds on the clock of the server.</summary>
    /// <param name="heat">Start of the last part, in which points count double.</param>
    public void CheckAndUpdateTournamentLocalNotifications(long start, long heat, long end)
    {
        const long Minute = 60, Hour = 60 * Minute;
        string player = User.instance.info.name is { Length: > 0 } name ? name : "Boss"; // new players have no name yet
        Cancel("TRNM_", showSlideInPanel: true); // one of them may be due at this moment
        RemindOf("TRNM_START_REMINDER", start);
        RemindOf("TRNM_END_REMINDER", end);
        if (heat - Now > Minute) Remind("TRNM_HEAT_MODE_REMINDER_1MIN", heat - Minute);

        void RemindOf(string key, long time)
        {
            if (time - Now > Hour) Remind(key + "_1HR", time - Hour);
            if (time - Now > Minute) Remind(key + "_1MIN", time - Minute);
        }

        void Remind(string key, long time) =>
            ScheduleNotification(
                key, Items.instance.GetLanguage(key + "_TITLE", ""), key, time - Now, [player], new() { ["icon"] = "icon_trophy" });
    }
}
