using Catalogue;

namespace Server;

/// <summary>All that belongs to one player. What is assigned here is stored with the call that did it, and told in its reply.</summary>
sealed class Player(string id, Drawer records, Items items)
{
    /// <summary>Nobody else's business.</summary>
    static readonly string[] Private =
    [
        PlayerInfo.CashCounted, PlayerInfo.ProductCounted, PlayerInfo.StaminaCounted, PlayerInfo.LastBankCollect,
        PlayerInfo.LastBackupRequest, "_gfi", "lpt", "blk",
    ];

    readonly Rows<long> _numbers = records.Numbers("number");

    public string Id { get; } = id;

    /// <summary>
    /// Resources, limits, and how often he has done things.
    /// Tasks, goals, rankings and profiles only read them: whoever adds a deed raises its stat here.
    /// </summary>
    public Rows<long> Stats { get; } = records.Numbers("stat", ReplySection.Stats);

    /// <summary>What others may know of him, and when his resources were last worked out.</summary>
    public Rows<Json> Info { get; } = records.Values("info", ReplySection.Info);

    public Rows<string> Settings { get; } = records.Texts("setting");

    /// <summary>What the server notes for itself.</summary>
    public Rows<string> Notes { get; } = records.Texts("note");

    /// <summary>How much waits for him behind each badge.</summary>
    public Rows<long> Badges { get; } = records.Numbers("badge", ReplySection.Badges);

    /// <summary>By the offer's item: when it was last taken, or how often.</summary>
    public Rows<long> Offers { get; } = records.Numbers("offer", ReplySection.Offers);

    /// <summary>
    /// His day of tasks, by its number:
    /// "from" has each stat that they count as it was when the day began, "got" those whose reward he has taken.
    /// </summary>
    public Rows<Json> TaskDays { get; } = records.Values("taskday");

    /// <summary>Levels collected of each chain.</summary>
    public Rows<long> Achievements { get; } = records.Numbers("achievement", ReplySection.Achievements);

    /// <summary>By the fight's item: "ml" rounds won, "eta" end of the boss's shield.</summary>
    public Rows<Json> BossFights { get; } = records.Values("bossfight", ReplySection.BossFights);

    /// <summary>By the job's first item: "mdic" times done, "mdicm" towards the next mastery, "mml" masteries.</summary>
    public Rows<Json> Missions { get; } = records.Values("mission", ReplySection.Jobs);

    /// <summary>By the city's first item: "msmdic" jobs done, "msmmc" jobs mastered at this mastery, "msml" masteries.</summary>
    public Rows<Json> Cities { get; } = records.Values("city", ReplySection.Cities);

    /// <summary>Recruited players, and since when.</summary>
    public Rows<long> Mob { get; } = records.Numbers("crew");

    /// <summary>Players whom he likes, and since when.</summary>
    public Rows<long> Likes { get; } = records.Numbers("like");

    /// <summary>Who may not write on his wall, and since when.</summary>
    public Rows<long> Blocked { get; } = records.Numbers("blocked");

    /// <summary>What others have done to him or for him.</summary>
    public Rows<Entry> Notices { get; } = records.Rows("notice", Entry.Write, Entry.Read);

    /// <summary>Crates of his mob that wait for him.</summary>
    public Rows<Entry> Gifts { get; } = records.Rows("gift", Entry.Write, Entry.Read);

    /// <summary>Mercs of his gang who are on their way to him, and when they arrive.</summary>
    public Rows<Entry> Backup { get; } = records.Rows("backup", Entry.Write, Entry.Read);

    /// <summary>What tournaments have brought him, until he takes it.</summary>
    public Rows<Entry> Prizes { get; } = records.Rows("prize", Entry.Write, Entry.Read);

    /// <summary>What stands in his hood, by the name of the one thing.</summary>
    public Rows<SceneItem> Hood { get; } = records.Rows("hood", SceneItem.Write, json => SceneItem.Read(json, items));

    /// <summary>Who lives in each camp: how many of each unit, and how many of them ("101a") are crew somewhere.</summary>
    public Rows<Json> Units { get; } = records.Values("units");

    /// <summary>What each building trains.</summary>
    public Rows<Json> Queues { get; } = records.Values("queue");

    /// <summary>Second up to which his queues have been worked out. Worked out anew after a start.</summary>
    public long TrainedUntil { get; set; }

    /// <summary>Something in his last batch. He may have gone on from what his game showed until it heard of that.</summary>
    public bool WasRefused { get; set; }

    /// <summary>Levels of each research.</summary>
    public Rows<long> Researches { get; } = records.Numbers("research");

    /// <summary>When each boss is well again; none for those who are.</summary>
    public Rows<long> Bosses { get; } = records.Numbers("boss");

    /// <summary>Arrangements of his hood that he has kept.</summary>
    public Rows<Layout> Layouts { get; } = records.Rows("layout", Layout.Write, Layout.Read);

    /// <summary>Those in which he attacked, by their id.</summary>
    public Rows<Fight> Fights { get; } = records.Rows("fight", Fight.Write, Fight.Read);

    /// <summary>Those in which others attacked him.</summary>
    public Rows<Defence> Defences { get; } = records.Rows("defence", Defence.Write, Defence.Read);

    /// <summary>Houses of his that others have destroyed, and when. They are built up again as soon as he has seen it.</summary>
    public Rows<long> Ruins { get; } = records.Numbers("ruin");

    /// <summary>
    /// Armies with which he has won, the last first: "0", "1" and so on.
    /// Each is <c>{"units":{"101":5}}</c>, by the id that all levels of a unit share.
    /// </summary>
    public Rows<Json> Squads { get; } = records.Values("squad", ReplySection.Squads);

    /// <summary>The level of his mansion, from 0.</summary>
    public int Mansion => Util.GetInt(Info[PlayerInfo.HoodSummary], [PlayerInfo.Mansion]);

    /// <summary>The id of his gang; empty for none.</summary>
    public string Gang => Info[PlayerInfo.Gang]?.Text ?? "";

    /// <summary>They are in the same gang.</summary>
    public bool IsMateOf(Player other) => Gang != "" && Gang == other.Gang;

    /// <summary>Counts from 1, for things of a kind that need a name.</summary>
    public long NextNumber(string kind) => ++_numbers[kind];

    /// <summary>What others see of him.</summary>
    /// <param name="isBrief">For long lists: without what only his profile shows.</param>
    public Json Card(bool isBrief = false)
    {
        var info = Info.ToJson();
        foreach (string key in Private) info.Remove(key);
        Json card = new() { [CardField.Player] = Id, [CardField.Info] = info, [CardField.Stats] = Stats.ToJson() };
        if (isBrief) info.Remove(PlayerInfo.HoodSummary);
        else card["achievements"] = Achievements.ToJson();
        return card;
    }
}
