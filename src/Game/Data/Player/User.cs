using Catalogue;

namespace Game;

/// <summary>
/// The player who is signed in. The server owns him: it tells everything at the sign-in and whatever changes from then on, in its
/// replies and unasked. What hangs on here is filled anew and never exchanged, so others may hold on to it.
/// </summary>
public sealed partial class User : UserBase
{
    /// <summary>Seconds in which a burst of changes is announced once.</summary>
    const float Patience = 0.5f;

    /// <summary>A step of time has brought so much of this.</summary>
    public Signal<string, long> OnStatsUpdateRegainTimer;

    /// <summary>It has become worth while to collect cash ("c") or product ("p"), or it is no more.</summary>
    public Signal<string> OnCollectReadyStateUpdate;

    public Signal OnAchievementDataUpdate;
    public Signal OnStatsUpdate = new(once: true), OnAtomicUpdate = new(once: true),
        OnInfoUpdate = new(once: true), OnClanDataUpdate = new(once: true);

    public User() => Single<User>.It = this;

    public static User instance => Single<User>.It ?? new User();

    /// <summary>Tells this start of the game from all others.</summary>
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

    /// <summary>How a fight ended that went on without the player, until he has seen it.</summary>
    public Json? MissedFight { get; set; }

    public DailyTask dailyTask { get; } = new();

    /// <summary>Rewards that wait for him, under <see cref="PrizeField.World"/>.</summary>
    public Json tournamentRewards { get; } = Json.NewObject();

    /// <summary>A developer looks at the game through somebody else's eyes.</summary>
    public bool isSimulated { get; private set; }

    /// <summary>The server's time, in Unix seconds with their fraction. Every countdown follows it.</summary>
    public double Now() => Util.GetCurrentTimeStamp() - config.serverTimeOffset;

    public bool HasName() => info.name != "";

    /// <summary>After any change of what he has.</summary>
    public void TriggerOnStatsUpdate()
    {
        stats.cash = Math.Max(0, stats.cash);
        stats.product = Math.Max(0, stats.product);
        stats.specialCash = Math.Max(0, stats.specialCash);
        stats.newProfileChatCount = GetNew("_lmsgs", stats.chatCount);
        stats.newProfileSkillCount = GetNew("_lskp", stats.skillPoints);
        CountMoneySoon();
        Util.LazyExec("UserStatsUpdate", Patience, () => OnStatsUpdate.Raise());
    }

    public void TriggerOnClanDataUpdate() => OnClanDataUpdate.Raise();

    /// <summary>Once on this device: a gang that takes in everybody has to say so anew.</summary>
    public void CheckRecruitMode()
    {
        const string Setting = "recruitmode";
        if (info.clan is not { } gang || gang.info.IsOpenRecruitModeEnabled()
            || LocalStore.instance.GetLocalSetting(Setting, "1") != "1") return;
        LocalStore.instance.SetLocalSetting(Setting, "0");
        if (Items.instance.GetItemByName("SET_CLAN_RECRUIT_MODE") is { } action) Edit(action, "", option: "0");
    }

    /// <summary>How many have come since the player was last told, on this device.</summary>
    static long GetNew(string key, long count)
    {
        long known = LocalStore.instance.GetUserData(key, 0L);
        if (known != count) LocalStore.instance.SetUserData(key, count, defferedCommit: false);
        return count - known;
    }
}
