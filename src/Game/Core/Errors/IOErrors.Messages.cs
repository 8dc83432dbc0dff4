using Catalogue;

namespace Game;

public static partial class IOErrors
{
    /// <summary>
    /// Messages that are always the same, by error code. Codes without a constant are only
    /// sent by servers with many players; the server of this project never uses them.
    /// </summary>
    static readonly Dictionary<string, string> Messages = new()
    {
        // Names and pictures
        [Refused.BadName] = "Only letters (a-z, A-Z), numbers (0-9), and underscore (_) are allowed and must be less than 30 characters",
        [Refused.NameTaken] = "Sorry! This name is already taken by another player",
        [Refused.NothingChanged] = "Please edit the name first",
        [Refused.BadWords] = "Text contains disallowed words/phrases.",
        ["invtg"] = "This tag line won't fit on a business card. Try another one!",
        ["invav"] = "This picture can't be used.",
        [Refused.NoSkillPoints] = "You don't have the skill points for it. Master a job first!",
        ["avsm"] = "You are already wearing this face!",

        // The account
        ["blk"] = "Account blocked",
        [Refused.BlockedByThem] = "This user has blocked you from sending messages!",
        [Refused.LevelTooLow] = "Required Level Not Reached!",
        [Refused.Claimed] = "You have already claimed this offer",
        ["dtalcl"] = "Already Claimed",
        ["dttcnr"] = "This task isn't done yet. Back to work!",

        // Building
        [Refused.NotBuilt] = "Building State Not Finished",
        [Refused.NotBuilding] = "Not In Building State Any More",
        [Refused.BuiltAlready] = "Build Was Already Completed",
        [Refused.StillBuilding] = "Building State Not Complete",
        ["nmlbld"] = "Not marked as building state",
        [Refused.TrainsSomebody] = "Training queue not empty",
        [Refused.ResearchesSomething] = "Research currently Active",
        [Refused.NoRoom] = "Invalid Scene Item Position",
        [Refused.NoRoomForAll] = "Invalid Scene Items Position",
        [Refused.NoWalls] = "No walls are selected!",
        [Refused.AllBuilt] = "Already At Max Count",
        [Refused.ItemMissing] = "Required Item Not Available",
        ["dbur"] = "Resource Requirements Not Satisfied",

        // Training and camps
        [Refused.AllTrained] = "Already have max number of units",
        [Refused.WagesTooHigh] = "Your Cashflow is Low!\n BUILD more businesses or UPGRADE existing ones to increase your Income!",
        [Refused.QueueFull] = "Not Enough Training Queue Space",
        [Refused.WrongTrainingCentre] = "Training center Invalid",
        [Refused.NoTrainingCentre] = "Not Training Center",
        [Refused.TrainingCentreNotReady] = "Training Building Not Ready",
        [Refused.NotInQueue] = "Training Queue Item Not Found",
        [Refused.NoQueue] = "Training Queue Not Found For SpeedUp",
        [Refused.QueueEmpty] = "Training Queue Is Empty For SpeedUp",
        [Refused.CampFull] = "Not Enough Space Available In The Camp For SpeedUp",
        [Refused.BossesStay] = "Boss Units can't be removed",
        [Refused.CampEmpty] = "No Units in the camp to remove",

        // Guards
        [Refused.PostFull] = "Not Enough Assign Space!",
        [Refused.NoGuardFree] = "Assign Unit Not Available",
        [Refused.NoGuardThere] = "UnAssign Unit Not Available",

        // Research
        [Refused.WrongResearch] = "Invalid Research",
        [Refused.WrongWorkshop] = "Workshop Invalid",
        [Refused.WorkshopTooLow] = "Workshop Level Not Enough",
        [Refused.WorkshopNotReady] = "Workshop Not Ready",
        ["rnrc"] = "Not a Workshop",
        [Refused.ResearchingAlready] = "Research already active",
        [Refused.NotResearching] = "Research Not Active",
        [Refused.ResearchOver] = "Research Time Already Completed",
        [Refused.ResearchNotFound] = "Research Not Found",

        // Jobs
        [Refused.CityLevelTooLow] = "Mission Set - Level Required",
        [Refused.CityNotMastered] = "Mission Set - Other Mission Set Mastery Required",
        [Refused.JobNotMastered] = "Required Job Not Mastered Yet!",
        [Refused.JobNotDone] = "Required Job Not Done Yet!",

        // Attacks
        ["atna"] = "Attack Not Active",
        ["atend"] = "This attack is already over!",
        [Refused.NobodyToSend] = "You have nobody to send. Train some crew first!",
        ["atuidsm"] = "You can't attack yourself!",
        ["atuido"] = "This player is online right now. Too risky!",
        [Refused.OwnMob] = "You can't attack your own mob!",
        [Refused.OwnGang] = "You can't attack a member of your own gang!",
        ["atllow"] = "This player's level is too low for you to attack",
        ["atllowy"] = "Your level is too low to attack this player",
        ["atrlinv"] = "This player isn't one of your rivals.",
        [Refused.NoReplay] = "Replay data not found! Note: replay data older than <b>30</b> days may get deleted automatically",
        ["bsfinv"] = "This boss is nowhere to be found!",
        ["bsfeta"] = "This boss needs some rest before the next fight!",

        // Bounties and free hits
        ["hlcau"] = "You can't put a bounty on this player!",
        ["hlalc"] = "Somebody was faster: this bounty has already been claimed!",
        ["fhna"] = "This FREE HIT does not exist!",
        ["fhinvk"] = "This FREE HIT does not exist!",
        ["fhnclpr"] = "You need a gang to take a FREE HIT!",
        ["fhown"] = "You can't take your own FREE HIT!",
        ["fhaltr"] = "You have already tried this FREE HIT!",
        ["fhc"] = "This FREE HIT has already been taken!",
        ["fhl"] = "No more FREE HITS for you today!",
        ["fhfhuntclm"] = "You can't take a FREE HIT on this gang's members!",

        // The mob
        [Refused.BadMobCode] = "Invalid Mob Code. It should be a 9 digit, unique code from another player",
        ["mbexists"] = "This player is already in your mob!",
        [Refused.MobFull] = "Your mob is full!",
        ["mbmaxmco"] = "This player's mob is full!",
        ["mbblk"] = "You have blocked this player!",
        ["mbblko"] = "This player doesn't want to hear from you!",
        ["mbinnf"] = "This mob request is gone!",

        // Tournaments
        [Refused.NoTournament] = "Tournament not active. You can find an opponent once Tournament starts.",
        [Refused.NoOpponent] = "Sorry, we could not find an opponent this time. Please try again!",
        [Refused.CannotPayOpponent] = "Seems like you don't have enough cash to find opponent.",

        // Gangs
        [Refused.GangNotFound] = "Gang not found!",
        ["cldb"] = "This gang has split up!",
        [Refused.NoGang] = "You need a gang for this!",
        ["clshm"] = "Your gang needs more members for this!",
        ["clalm"] = "This player is already in the gang!",
        [Refused.GangFull] = "This gang is full!",
        ["clyrnk"] = "Your rank in the gang is too low for this!",
        ["clnasa"] = "Only a gang BOSS can do this action.",
        ["cloucle"] = "This player leads a gang of his own!",
        ["blkca"] = "You can't block those who run the gang!",
        ["clinve"] = "This player has already been invited!",
        [Refused.GangClosed] = "This gang has closed its doors. Others are open today!",
        ["clinvblk"] = "This player isn't taking invitations from you!",
        ["clinvn"] = "This name won't do for a gang. Try another one!",
        ["invncl"] = "This name won't do for a gang. Try another one!",
        ["clnex"] = "Another gang already has this name!",
        ["clns"] = "Please edit the gang's name first",
        ["nscl"] = "Please change something about the gang first",
        ["clinvtg"] = "This motto won't do for a gang. Try another one!",
        ["clavsm"] = "The gang already has this emblem!",
        ["clalaw"] = "These gangs are already at war!",
        ["clwinnf"] = "This declaration of war is gone!",

        // The boat
        [Refused.BoatIsOut] = "Shipment already sent!",
        [Refused.BoatTooDear] = "You don't have enough Products to send this shipment",
        [Refused.BoatNotSent] = "Shipment not sent yet!",
        [Refused.BoatNotBack] = "Shipment not yet ready to collect!",

        // Likes
        [Refused.LikedAlready] = "You have already liked this user!",
        [Refused.NotLiked] = "You have not liked this user!",
        [Refused.NobodyThere] = "Invalid user!",
        [Refused.LikesTooMany] = "You have reached the maximum limit to like a profile!",

        // Accounts
        [Refused.AccountNotFound] = "Your account was not found!",
        [Refused.FirstAccount] = "You cannot delete a primary login!",
        [Refused.LastAccount] = "You need to have at least one login other than guest login linked to your account for security reasons",
        [Refused.BadSignature] = "Invalid signature!",
        ["nouid"] = "Invalid user!",
    };
}
