namespace Catalogue;

/// <summary>
/// Sections that a reply of the server can contain, whatever the call was. Each describes a change
/// that the call has caused. The game handles them before the callback of the call. Every reply also
/// contains a <see cref="Status"/> and, if the call was refused, the fields of <see cref="Refused"/>.
/// </summary>
public static class ReplySection
{
    /// <summary>"s" for success, "f" if the call was refused.</summary>
    public const string Status = "status";

    /// <summary>
    /// Number of a reply with changes. If a lower number arrives after a higher one, its values are out of date. This happens
    /// when a call is repeated: the server then sends the reply of the first attempt again.
    /// </summary>
    public const string Number = "_no";

    /// <summary>One reply for each action of a batch, in the same order.</summary>
    public const string Batch = "response_multi";

    /// <summary>After a sign-in: the player's id, and the token that all further calls need.</summary>
    public const string Session = "_auth";

    // The player. The values replace those that the game knows; all others stay as they are.

    /// <summary>The player's stats, by the names in <see cref="Stat"/>.</summary>
    public const string Stats = "_ls";

    /// <summary>Gained XP, as <see cref="Stat.Xp"/>. The game checks for a new level only if this section exists.</summary>
    public const string GainedXp = "_ls_delta";

    /// <summary>List of new levels. Each contains its number and its reward.</summary>
    public const string LevelUps = "_lvui";

    /// <summary>The player's name and state, by the names in <see cref="PlayerInfo"/>.</summary>
    public const string Info = "_lui";

    /// <summary>Number for each badge.</summary>
    public const string Badges = "_lat";

    /// <summary>The player's accounts, by type of sign-in. Empty for an account that was removed.</summary>
    public const string Accounts = "_lacct";

    /// <summary>Time of the last claim or number of claims, by the offer's item.</summary>
    public const string Offers = "_lof";

    /// <summary>Number of collected levels, by the first item of the achievement chain.</summary>
    public const string Achievements = "_lna";

    /// <summary>Progress of the daily tasks: "stats" by the task's item.</summary>
    public const string TaskDay = "_ldtask";

    /// <summary>Number of rounds won and the end of the boss's shield, by the fight's item.</summary>
    public const string BossFights = "_lbsf";

    /// <summary>Squads with which the player has won, by number.</summary>
    public const string Squads = "_laformations";

    /// <summary>A prize for the whole tournament that the player can collect.</summary>
    public const string WorldPrize = "_ltrnmwlrw";

    /// <summary>1 if the account was used to sign in on another device.</summary>
    public const string SignedInElsewhere = "_inv_lass";

    // Other players and gangs

    /// <summary>Feed entry that the call has added or changed. Live updates use the same name.</summary>
    public const string Entry = "nfo";

    /// <summary>List of all players whose ids the reply contains.</summary>
    public const string Players = "_lsui";

    /// <summary>List of gangs with the data for lists. The player's own gang is not updated by it.</summary>
    public const string Gangs = "_cldata";

    /// <summary>List of gangs with all data. Also updates the player's own gang.</summary>
    public const string WholeGangs = "_cldata_full";

    /// <summary>Stats of the player's own gang.</summary>
    public const string GangStats = "_cls";

    // The player's hood, by the ids of its items

    /// <summary>Changed fields of items.</summary>
    public const string Things = "_lsi";

    /// <summary>Training queue of each building.</summary>
    public const string Queues = "_ltrq";

    /// <summary>A building is finished, so there may be room for trained units.</summary>
    public const string BuildingReady = "_bldrd";

    /// <summary>Number of each unit, by camp.</summary>
    public const string Units = "_lunits";

    /// <summary>List of units that the player has lost: camp, unit and number.</summary>
    public const string UnitsSpent = "_lrmcu";

    /// <summary>Units that walk from their camp to a building, by building.</summary>
    public const string Assigned = "_lasu";

    /// <summary>Units that walk from a building back to their camp, by building.</summary>
    public const string Unassigned = "_luasu";

    /// <summary>Time at which each boss has full health again.</summary>
    public const string Bosses = "_lbossinfos";

    /// <summary>Level of each research.</summary>
    public const string Researches = "_lrrc";

    /// <summary>The research that has started or ended.</summary>
    public const string ResearchState = "_lrrstu";

    // Gains and costs of an action, each as a Trade

    public const string Collected = "_clin";
    public const string BankInterest = "_bnclin";
    public const string BankMoved = "_bnk";
    public const string Built = "_bldc";
    public const string Guided = "_tko";

    /// <summary>Diamonds for finishing early, by building.</summary>
    public const string SpedUp = "_lsp";

    /// <summary>Diamonds for units that were missing in a squad.</summary>
    public const string SquadReady = "_laftr";
    public const string Offer = "_ofcl";
    public const string Deal = "_inuse";
    public const string PromoCode = "_prmcd";
    public const string Referral = "_rfrr";
    public const string Achievement = "_ach";
    public const string Task = "_dtask";
    public const string ProfileEdit = "_usract";

    /// <summary>Reward for a single gift or prize from a feed.</summary>
    public const string FeedReward = "_fdrw";

    /// <summary>The feed entry that contained the reward.</summary>
    public const string FeedEntry = "_newval";

    /// <summary>Rewards for all entries of a feed.</summary>
    public const string FeedRewards = "_fdrwca";

    // Fights

    /// <summary>A fight that begins, or that is shown as a replay.</summary>
    public const string Attack = "_lattack";

    /// <summary>Events of a replay, in order.</summary>
    public const string AttackEvents = "_lattackevents";

    /// <summary>The player's army has changed during the preparation of a fight.</summary>
    public const string AttackUpdate = "_lattack_update";

    /// <summary>Result of a fight.</summary>
    public const string AttackEnd = "_lattack_end";

    /// <summary>Result of the player's last attack, if the game was closed before it could show the result.</summary>
    public const string AttackMissed = "_lattack_missed";

    /// <summary>Hood of another player, for a visit.</summary>
    public const string Visit = "_lvisit";

    /// <summary>
    /// List of all kinds of items in the hoods of the listed opponents, so that the game can load their pictures in advance.
    /// </summary>
    public const string RivalThings = "_things";

    // Jobs

    /// <summary>Number of completions and the mastery of each job, by its first item.</summary>
    public const string Jobs = "_lm";

    /// <summary>The same for cities.</summary>
    public const string Cities = "_lms";

    /// <summary>Reward for a job.</summary>
    public const string JobDone = "_modi";

    /// <summary>Additional reward for mastering the job.</summary>
    public const string JobMastered = "_mma";

    /// <summary>Additional reward for mastering the city.</summary>
    public const string CityMastered = "_msma";

    // Tournaments

    public const string Tournament = "_trnm";

    /// <summary>Id of the current or previous tournament, and the player's opponent.</summary>
    public const string TournamentState = "_trnm_state";

    /// <summary>Costs of the search for an opponent, as a <see cref="Trade"/>.</summary>
    public const string Opponent = "_trnmfo";
}
