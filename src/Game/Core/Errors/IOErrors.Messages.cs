namespace Game;

public static partial class IOErrors
{
    /// <summary>What is said in the same words each time.</summary>
    static readonly Dictionary<string, string> Messages = new()
    {
        // Names and pictures
        ["invn"] = "Only letters (a-z, A-Z), numbers (0-9), and underscore (_) are allowed and must be less than 30 characters",
        ["usne"] = "Sorry! This name is already taken by another player",
        ["ns"] = "Please edit the name first",
        ["fl"] = "Text contains disallowed words/phrases.",
        ["invtg"] = "This tag line won't fit on a business card. Try another one!",
        ["invav"] = "This picture can't be used.",
        ["skp"] = "You don't have the skill points for it. Master a job first!",
        ["avsm"] = "You are wearing this face already!",

        // The account
        ["blk"] = "Account blocked",
        ["blku"] = "This user has blocked you from sending messages!",
        ["dbrql"] = "You need a higher level for this!",
        ["claimed"] = "You have already claimed this offer",
        ["dtalcl"] = "Already Claimed",
        ["dttcnr"] = "This task isn't done yet. Back to work!",

        // Attacks
        ["atna"] = "Attack Not Active",
        ["atend"] = "This attack is over already!",
        ["atnunf"] = "You have nobody to send. Train some crew first!",
        ["atuidsm"] = "You can't attack yourself!",
        ["atuido"] = "This player is online right now. Too risky!",
        ["atismm"] = "You can't attack your own crew!",
        ["atisclm"] = "You can't attack a member of your own gang!",
        ["atllow"] = "This player's level is too low for you to attack",
        ["atllowy"] = "Your level is too low to attack this player",
        ["atrlinv"] = "This player is no rival of yours.",
        ["rpdnf"] = "Replay data not found! Note: replay data older than <b>30</b> days may get deleted automatically",
        ["bsfinv"] = "This boss is nowhere to be found!",
        ["bsfeta"] = "This boss needs some rest before the next fight!",

        // Bounties and free hits
        ["hlcau"] = "You can't put a bounty on this player!",
        ["hlalc"] = "Somebody was faster: this bounty is claimed already!",
        ["fhna"] = "This FREE HIT does not exist!",
        ["fhinvk"] = "This FREE HIT does not exist!",
        ["fhnclpr"] = "You need a gang to take a FREE HIT!",
        ["fhown"] = "You can't take your own FREE HIT!",
        ["fhaltr"] = "You have tried this FREE HIT already!",
        ["fhc"] = "This FREE HIT is taken already!",
        ["fhl"] = "No more FREE HITS for you today!",
        ["fhfhuntclm"] = "You can't take a FREE HIT on this gang's members!",

        // The crew
        ["mbmcnf"] = "Invalid Mob Code. It should be a 9 digit, unique code from another player",
        ["mbexists"] = "This player is in your crew already!",
        ["mbmaxmc"] = "Your crew is full!",
        ["mbmaxmco"] = "This player's crew is full!",
        ["mbblk"] = "You have blocked this player!",
        ["mbblko"] = "This player doesn't want to hear from you!",
        ["mbinnf"] = "This crew request is gone!",

        // Tournaments
        ["trnmnoact"] = "There is no tournament at the moment!",
        ["trnmfonf"] = "No opponent found. Try again!",
        ["trnmfodbue"] = "You can't afford to look for another opponent!",

        // Gangs
        ["clnf"] = "Gang not found!",
        ["cldb"] = "This gang has split up!",
        ["clnoaf"] = "You need a gang for this!",
        ["clshm"] = "Your gang needs more members for this!",
        ["clalm"] = "This player is in the gang already!",
        ["clmaxmc"] = "This gang is full!",
        ["clyrnk"] = "Your rank in the gang is too low for this!",
        ["clnasa"] = "Only a gang BOSS can do this action.",
        ["cloucle"] = "This player leads a gang of his own!",
        ["blkca"] = "You can't block those who run the gang!",
        ["clinve"] = "This player is invited already!",
        ["clinnf"] = "This gang has closed its doors. Others are open today!",
        ["clinvblk"] = "This player takes no invitations from you!",
        ["clinvn"] = "This name won't do for a gang. Try another one!",
        ["invncl"] = "This name won't do for a gang. Try another one!",
        ["clnex"] = "Another gang has this name already!",
        ["clns"] = "Please edit the gang's name first",
        ["nscl"] = "Please change something about the gang first",
        ["clinvtg"] = "This motto won't do for a gang. Try another one!",
        ["clavsm"] = "The gang has this emblem already!",
        ["clalaw"] = "These gangs are at war already!",
        ["clwinnf"] = "This declaration of war is gone!",
    };
}
