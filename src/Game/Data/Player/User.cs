using Catalogue;

namespace Game;

/// <summary>
/// The signed-in player. The server owns this data: it sends everything at login, and changes in its replies and over the
/// socket. The objects in the properties are updated and never replaced, so that other classes can keep references to them.
/// </summary>
public sealed partial class User : UserBase
{
    /// <summary>Seconds after the last of several quick changes until <see cref="OnStatsUpdate"/> is raised.</summary>
    const float StatsUpdateDelay = 0.5f;

    /// <summary>Raised when a property has regenerated over time, with its name and the change.</summary>
    public Signal<string, long> OnStatsUpdateRegainTimer;

    /// <summary>Raised when it has become worth collecting cash ("c") or product ("p"), or no longer is.</summary>
    public Signal<string> OnCollectReadyStateUpdate;

    public Signal OnAchievementDataUpdate;
    public Signal OnStatsUpdate = new(once: true), OnAtomicUpdate = new(once: true),
        OnInfoUpdate = new(once: true), OnClanDataUpdate = new(once: true);

    public User() => Single<User>.It = this;

    public static User instance => Single<User>.It ?? new User();

    /// <summary>Identifies this run of the game.</summary>
    public string session_id { get; private set; } = "";

    public Config config { get; } = new();
    public Settings settings { get; } = new();
    public InfoExtended infoExtended { get; } = new();
    public AccountsList accounts { get; } = new();
    public Atomic atomic { get; } = new();
    public OffersList offers { get; } = new();
    public MobsList mobs { get; } = new();
    public FeedBlockList blocked { get; } = new();
    public BossFights bossFights { get; } = new();
    public ProfileLikes profileLikes { get; } = new();
    public AttackFormations attackFormations { get; } = new();

    /// <summary>Result of a fight that continued without the player. Null after the player has seen it.</summary>
    public Json? MissedFight { get; set; }

    public DailyTask dailyTask { get; } = new();

    /// <summary>Rewards that the player has not collected yet, under <see cref="PrizeField.World"/>.</summary>
    public Json tournamentRewards { get; } = Json.NewObject();

    /// <summary>True if a developer views the game as this player.</summary>
    public bool isSimulated { get; private set; }

    /// <summary>Time of the server in Unix seconds, with fractions. All countdowns use it.</summary>
    public double Now() => Util.GetCurrentTimeStamp() - config.serverTimeOffset;

    public bool HasName() => info.name != "";

    /// <summary>Must be called after every change of the statistics.</summary>
    public void TriggerOnStatsUpdate()
    {
        stats.cash = Math.Max(0, stats.cash);
        stats.product = Math.Max(0, stats.product);
        stats.specialCash = Math.Max(0, stats.specialCash);
        stats.newProfileChatCount = GetNew("_lmsgs", stats.chatCount);
        stats.newProfileSkillCount = GetNew("_lskp", stats.skillPoints);
        ScheduleMoneyUpdate();
        Util.LazyExec("UserStatsUpdate", StatsUpdateDelay, () => OnStatsUpdate.Raise());
    }

    public void TriggerOnClanDataUpdate() => OnClanDataUpdate.Raise();

    /// <summary>Turns off the recruit mode of the player's gang after it has expired. This only happens once on each device.</summary>
    public void CheckRecruitMode()
    {
        const string Setting = "recruitmode";
        if (info.clan is not { } gang || gang.info.IsOpenRecruitModeEnabled()
            || LocalStore.instance.GetLocalSetting(Setting, "1") != "1") return;
        LocalStore.instance.SetLocalSetting(Setting, "0");
        if (Items.instance.GetItemByName("SET_CLAN_RECRUIT_MODE") is { } action) Edit(action, "", option: "0");
    }

    /// <summary>Returns the increase since the last call on this device.</summary>
    static long GetNew(string key, long count)
    {
        long known = LocalStore.instance.GetUserData(key, 0L);
        if (known != count) LocalStore.instance.SetUserData(key, count, defferedCommit: false);
        return count - known;
    }
}
