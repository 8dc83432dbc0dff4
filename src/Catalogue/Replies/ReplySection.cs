namespace Catalogue;

/// <summary>
/// What a reply of the server can hold, whatever the call was: each section says what the call has changed. The game hears of it before
/// whoever made the call. Beside them stand <see cref="Status"/>, and <see cref="Refused"/> when the server said no.
/// </summary>
public static class ReplySection
{
    /// <summary>"s" when it is done, "f" when it was refused.</summary>
    public const string Status = "status";

    /// <summary>One reply for each action of a batch, in their order.</summary>
    public const string Batch = "response_multi";

    /// <summary>Of a sign-in: whose it is, and the token that goes with every further call.</summary>
    public const string Session = "_auth";

    // The player. What is told replaces what the game knew; the rest stays.

    /// <summary>His figures, by the names in <see cref="Stat"/>.</summary>
    public const string Stats = "_ls";

    /// <summary>What he has learnt, as <see cref="Stat.Xp"/>: only then the game looks for a new level.</summary>
    public const string Learnt = "_ls_delta";

    /// <summary>A list of new levels: its number, and what it brings.</summary>
    public const string LevelUps = "_lvui";

    /// <summary>Who he is, and what the server has noted of him, by the names in <see cref="PlayerInfo"/>.</summary>
    public const string Info = "_lui";

    /// <summary>How much waits behind each badge.</summary>
    public const string Badges = "_lat";

    /// <summary>By the kind of sign-in: whom he is there. Empty for one that he has given up.</summary>
    public const string Accounts = "_lacct";

    /// <summary>By the offer's item: when he took it last, or how often.</summary>
    public const string Offers = "_lof";

    /// <summary>By the first item of the chain: levels collected.</summary>
    public const string Achievements = "_lna";

    /// <summary>How far he is with the tasks of the day: "stats" by the task's item.</summary>
    public const string TaskDay = "_ldtask";

    /// <summary>By the fight's item: rounds won, end of the boss's shield.</summary>
    public const string BossFights = "_lbsf";

    /// <summary>By its number: an army with which he has won.</summary>
    public const string Squads = "_laformations";

    /// <summary>A prize of the whole tournament waits for him.</summary>
    public const string WorldPrize = "_ltrnmwlrw";

    /// <summary>1: somebody has signed in to this account elsewhere.</summary>
    public const string SignedInElsewhere = "_inv_lass";

    // Others

    /// <summary>The line that the call has added to a list or changed there. Whoever listens hears of it under the same name.</summary>
    public const string Entry = "nfo";

    /// <summary>A list of players: everybody whom the reply names by his id.</summary>
    public const string Players = "_lsui";

    /// <summary>A list of gangs, as lists show them. The player's own stays as it is.</summary>
    public const string Gangs = "_cldata";

    /// <summary>The same with all there is to know, also of his own.</summary>
    public const string WholeGangs = "_cldata_full";

    /// <summary>Figures of the player's own gang.</summary>
    public const string GangStats = "_cls";

    // His hood, by the names of the things in it

    /// <summary>Fields of things that have changed.</summary>
    public const string Things = "_lsi";

    /// <summary>What each building trains.</summary>
    public const string Queues = "_ltrq";

    /// <summary>A building is ready, so there may be room for those who are trained.</summary>
    public const string BuildingReady = "_bldrd";

    /// <summary>By the camp: how many of each unit live there.</summary>
    public const string Units = "_lunits";

    /// <summary>A list of those who are gone: camp, unit, count.</summary>
    public const string UnitsSpent = "_lrmcu";

    /// <summary>By the building: who walks there from his camp.</summary>
    public const string Assigned = "_lasu";

    /// <summary>By the building: who walks back to his camp.</summary>
    public const string Unassigned = "_luasu";

    /// <summary>By the boss: when he is well again.</summary>
    public const string Bosses = "_lbossinfos";

    /// <summary>By the research: its level.</summary>
    public const string Researches = "_lrrc";

    /// <summary>The research that has begun or ended.</summary>
    public const string ResearchState = "_lrrstu";

    // What an action has brought and cost, each as a Trade

    public const string Collected = "_clin";
    public const string BankInterest = "_bnclin";
    public const string BankMoved = "_bnk";
    public const string Built = "_bldc";
    public const string Guided = "_tko";

    /// <summary>By the building: diamonds for finishing early.</summary>
    public const string SpedUp = "_lsp";

    /// <summary>Diamonds for those who were missing from a squad.</summary>
    public const string SquadReady = "_laftr";
    public const string Offer = "_ofcl";
    public const string Deal = "_inuse";
    public const string PromoCode = "_prmcd";
    public const string Referral = "_rfrr";
    public const string Achievement = "_ach";
    public const string Task = "_dtask";
    public const string ProfileEdit = "_usract";

    /// <summary>One gift or prize from a list.</summary>
    public const string FeedReward = "_fdrw";

    /// <summary>The line of the list that it lay in.</summary>
    public const string FeedEntry = "_newval";

    /// <summary>All of a list.</summary>
    public const string FeedRewards = "_fdrwca";

    // Fights

    /// <summary>One that begins, or is shown again.</summary>
    public const string Attack = "_lattack";

    /// <summary>What happened in it, in order.</summary>
    public const string AttackEvents = "_lattackevents";

    /// <summary>The army has changed while the player looks round.</summary>
    public const string AttackUpdate = "_lattack_update";

    /// <summary>How it ended.</summary>
    public const string AttackEnd = "_lattack_end";

    /// <summary>What others have done to him while he was away.</summary>
    public const string AttackMissed = "_lattack_missed";

    /// <summary>Somebody's hood, for a visit.</summary>
    public const string Visit = "_lvisit";

    /// <summary>A list of what stands in the hoods of rivals, each kind once: the game prepares its pictures.</summary>
    public const string RivalThings = "_things";

    // Jobs

    /// <summary>By the job's first item: how often it is done, and mastered.</summary>
    public const string Jobs = "_lm";

    /// <summary>The same for cities.</summary>
    public const string Cities = "_lms";

    /// <summary>What a job has brought.</summary>
    public const string JobDone = "_modi";

    /// <summary>What it has brought besides, because it is mastered.</summary>
    public const string JobMastered = "_mma";

    /// <summary>The same for a whole city.</summary>
    public const string CityMastered = "_msma";

    // Tournaments

    public const string Tournament = "_trnm";

    /// <summary>Its times, and whether anybody plays.</summary>
    public const string TournamentState = "_trnm_state";

    /// <summary>What the search for an opponent has cost, as a <see cref="Trade"/>.</summary>
    public const string Opponent = "_trnmfo";
}
