namespace Catalogue;

/// <summary>
/// Reasons why the server refuses a call. The reply contains one of these values under <see cref="Code"/>; the game has the messages
/// for players in <c>IOErrors</c>. The rules use the same codes, so that the game can explain a refusal without asking the server.
/// </summary>
public static class Refused
{
    public const string Code = "err";

    /// <summary>Additional fields: a detail, the stat or item that is missing, and the valid positions of the items concerned.</summary>
    public const string Detail = "errin", Property = "errp", Item = "erri", Places = "errvp";

    /// <summary>Seconds until the call is allowed, and the time at which an offer expired.</summary>
    public const string TimeLeft = "errtl", ExpiredAt = "errte";

    // Invalid calls. The official game never sends them. Nothing has been changed.
    public const string UnknownCall = "nocall", BadSignature = "insig", BadRequest = "inv", TooLarge = "toolarge", Fault = "fault";

    // General
    public const string NotFound = "nf", NobodyThere = "iid", Exists = "exists", Claimed = "claimed", Expired = "expired";

    /// <summary>The player has too little of <see cref="Property"/>.</summary>
    public const string CannotPay = "dbue";
    public const string LevelTooLow = "dbrql", ItemMissing = "dbrqi", ResearchMissing = "dbsur";

    // Buildings
    public const string AllBuilt = "dbmaxc", NoRoom = "invp", NoRoomForAll = "invpall", NoWalls = "nowalls";
    public const string NotBuilt = "bldst", NotBuilding = "bldsnf", BuiltAlready = "bldalrd", StillBuilding = "bldbc";
    public const string TrainsSomebody = "bldtrne", ResearchesSomething = "bldrra";

    // Training and camps
    public const string AllTrained = "dbmaxcu", WagesTooHigh = "dbue_ukc", QueueFull = "trqspr";
    public const string WrongTrainingCentre = "trrqtrcinv", TrainingCentreTooLow = "trrqtrcml", NoTrainingCentre = "trntrc";
    public const string TrainingCentreNotReady = "trbnr", NotInQueue = "trqlinf", NoQueue = "trspqnf", QueueEmpty = "trspqe";
    public const string CampFull = "trspcf", BossesStay = "rmub", CampEmpty = "rmuas";

    // Guards
    public const string WrongGuard = "asulas", PostFull = "aspnf", NoGuardFree = "asunf", NoGuardThere = "uasunf";

    // Research
    public const string WrongResearch = "invrs", WrongWorkshop = "rrqrcinv", WorkshopTooLow = "rrqrcml", WorkshopNotReady = "rrnr";
    public const string ResearchingAlready = "rra", NotResearching = "rrna", ResearchOver = "rchna", ResearchNotFound = "rchnf";

    // Jobs
    public const string CityLevelTooLow = "msdbrql", CityNotMastered = "msrqmsml", JobNotMastered = "rqmml", JobNotDone = "rqmdic";

    // Fights
    public const string Shielded = "atshldt", OwnMob = "atismm", OwnGang = "atisclm", NobodyToSend = "atnunf", NoReplay = "rpdnf";

    // Tournaments
    public const string NoTournament = "trnmnoact", NoOpponent = "trnmfonf", CannotPayOpponent = "trnmfodbue";

    // Gangs and mobs
    public const string NoGang = "clnoaf", GangNotFound = "clnf", GangLevelTooLow = "cljll", GangTooSoon = "clji";
    public const string GangClosed = "clinnf", GangFull = "clmaxmc", BlockedByThem = "blku";
    public const string BadMobCode = "mbmcnf", MobFull = "mbmaxmc";

    // Profile
    public const string NothingChanged = "ns", BadName = "invn", BadWords = "fl", NameTaken = "usne", NoSkillPoints = "skp";
    public const string LikedAlready = "al", NotLiked = "nol", LikesTooMany = "maxlc";
    public const string LayoutNameTaken = "laynamee";

    // Offers
    public const string ShieldTooLong = "shldmax";
    public const string BoatIsOut = "dsals", BoatTooDear = "dsdbue", BoatNotSent = "dsnsh", BoatNotBack = "dsnrd";

    // Accounts and sign-in
    public const string AccountNotFound = "nof", NotLinked = "nol", FirstAccount = "isp", LastAccount = "onefb", ProviderSilent = "nopro";
}
