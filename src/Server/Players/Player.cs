using Catalogue;

namespace Server;

/// <summary>All data of a player. Changes are stored with the current call, and included in its reply.</summary>
sealed class Player(string id, RecordStore records, Items items)
{
    /// <summary>Keys of <see cref="Info"/> that other players cannot see.</summary>
    static readonly string[] Private =
    [
        PlayerInfo.CashCounted, PlayerInfo.ProductCounted, PlayerInfo.StaminaCounted, PlayerInfo.LastBankCollect,
        PlayerInfo.LastBackupRequest, "_gfi", "lpt", "blk",
    ];

    readonly Rows<long> _numbers = records.Numbers("number");

    public string Id { get; } = id;

    /// <summary>
    /// Resources, limits, and how often the player did certain things. Tasks, achievements, rankings
    /// and profiles only read these numbers, so each new kind of action has to be counted here.
    /// </summary>
    public Rows<long> Stats { get; } = records.Numbers("stat", ReplySection.Stats);

    /// <summary>What others may know about the player, and when resources were last calculated.</summary>
    public Rows<Json> Info { get; } = records.Values("info", ReplySection.Info);

    public Rows<string> Settings { get; } = records.Texts("setting");

    /// <summary>Internal notes of the server.</summary>
    public Rows<string> Notes { get; } = records.Texts("note");

    /// <summary>Number of new entries for each badge.</summary>
    public Rows<long> Badges { get; } = records.Numbers("badge", ReplySection.Badges);

    /// <summary>When each offer was last claimed, or how often, by its item id.</summary>
    public Rows<long> Offers { get; } = records.Numbers("offer", ReplySection.Offers);

    /// <summary>
    /// The current day of tasks, by its number. "from" contains the statistics for the
    /// tasks at the beginning of the day, and "got" the tasks whose reward was taken.
    /// </summary>
    public Rows<Json> TaskDays { get; } = records.Values("taskday");

    /// <summary>Number of rewards collected for each achievement.</summary>
    public Rows<long> Achievements { get; } = records.Numbers("achievement", ReplySection.Achievements);

    /// <summary>
    /// By the item id of the fight: "ml" is the number of rounds won, "eta"
    /// the end of the boss's shield, "tk" the loot taken in this round.
    /// </summary>
    public Rows<Json> BossFights { get; } = records.Values("bossfight", ReplySection.BossFights);

    /// <summary>
    /// By the item id of the first mastery: "mdic" is how often the job was done,
    /// "mdicm" the progress towards the next mastery, "mml" the number of masteries.
    /// </summary>
    public Rows<Json> Missions { get; } = records.Values("mission", ReplySection.Jobs);

    /// <summary>
    /// By the item id of the first mastery: "msmdic" is the number of jobs done, "msmmc" the
    /// number of jobs mastered since the last mastery of the city, "msml" the number of masteries.
    /// </summary>
    public Rows<Json> Cities { get; } = records.Values("city", ReplySection.Cities);

    /// <summary>Recruited players, and when they joined.</summary>
    public Rows<long> Mob { get; } = records.Numbers("crew");

    /// <summary>Players whom this player likes, and since when.</summary>
    public Rows<long> Likes { get; } = records.Numbers("like");

    /// <summary>Players who cannot write on this player's wall, and since when.</summary>
    public Rows<long> Blocked { get; } = records.Numbers("blocked");

    /// <summary>Notifications about what others did to the player or for the player.</summary>
    public Rows<Entry> Notices { get; } = records.Rows("notice", Entry.Write, Entry.Read);

    /// <summary>Unopened crates from members of the mob.</summary>
    public Rows<Entry> Gifts { get; } = records.Rows("gift", Entry.Write, Entry.Read);

    /// <summary>Units from gang members that are on their way, and when they arrive.</summary>
    public Rows<Entry> Backup { get; } = records.Rows("backup", Entry.Write, Entry.Read);

    /// <summary>Tournament prizes that were not collected yet.</summary>
    public Rows<Entry> Prizes { get; } = records.Rows("prize", Entry.Write, Entry.Read);

    /// <summary>Items in the hood, by instance id.</summary>
    public Rows<SceneItem> Hood { get; } = records.Rows("hood", SceneItem.Write, json => SceneItem.Read(json, items));

    /// <summary>Number of each unit in each camp, and how many of them are guards ("101a").</summary>
    public Rows<Json> Units { get; } = records.Values("units");

    /// <summary>Training queue of each building.</summary>
    public Rows<Json> Queues { get; } = records.Values("queue");

    /// <summary>Time up to which the queues have been processed, in Unix seconds. It is not stored, and 0 after a restart.</summary>
    public long TrainedUntil { get; set; }

    /// <summary>
    /// True if the client's data was wrong at the last batch of actions, because an action
    /// was rejected or a reply was lost. The next batch may still be based on this data.
    /// </summary>
    public bool WasOutdated { get; set; }

    /// <summary>Level of each research.</summary>
    public Rows<long> Researches { get; } = records.Numbers("research");

    /// <summary>When each boss has recovered from the last fight. Bosses without an entry are healthy.</summary>
    public Rows<long> Bosses { get; } = records.Numbers("boss");

    /// <summary>Saved arrangements of the hood.</summary>
    public Rows<Layout> Layouts { get; } = records.Rows("layout", Layout.Write, Layout.Read);

    /// <summary>Fights in which the player was the attacker, by id.</summary>
    public Rows<Fight> Fights { get; } = records.Rows("fight", Fight.Write, Fight.Read);

    /// <summary>Attacks on the player's hood.</summary>
    public Rows<Defence> Defences { get; } = records.Rows("defence", Defence.Write, Defence.Read);

    /// <summary>Buildings that others have destroyed, and when. They are repaired as soon as the player has seen them.</summary>
    public Rows<long> Ruins { get; } = records.Numbers("ruin");

    /// <summary>
    /// Units of the latest fights, newest first: "0", "1" and so on. Each entry looks
    /// like <c>{"units":{"101":5}}</c>, with the item id that all levels of a unit share.
    /// </summary>
    public Rows<Json> Squads { get; } = records.Values("squad", ReplySection.Squads);

    /// <summary>Level of the mansion, starting with 0.</summary>
    public int Mansion => Util.GetInt(Info[PlayerInfo.HoodSummary], [PlayerInfo.Mansion]);

    /// <summary>Id of the player's gang; empty for none.</summary>
    public string Gang => Info[PlayerInfo.Gang]?.Text ?? "";

    /// <summary>Returns true if both players are in the same gang.</summary>
    public bool IsMateOf(Player other) => Gang != "" && Gang == other.Gang;

    /// <summary>Returns consecutive numbers for each kind of object, starting with 1.</summary>
    public long NextNumber(string kind) => ++_numbers[kind];

    /// <summary>Returns the data that other players can see.</summary>
    /// <param name="isBrief">True to omit what only the profile shows. For long lists.</param>
    public Json GetPublicRecord(bool isBrief = false)
    {
        var info = Info.ToJson();
        foreach (string key in Private) info.Remove(key);
        Json card = new() { [CardField.Player] = Id, [CardField.Info] = info, [CardField.Stats] = Stats.ToJson() };
        if (isBrief) info.Remove(PlayerInfo.HoodSummary);
        else card["achievements"] = Achievements.ToJson();
        return card;
    }
}
