using Catalogue;

namespace Game;

/// <summary>A gang. The game has only one instance for each gang, and keeps it up to date.</summary>
public sealed partial class ClanBase
{
    public string clanId { get; internal set; } = "";
    public Stats stats { get; } = new();
    public Info info { get; } = new();
    public Members members { get; } = new();

    /// <summary>Players who may not post on the gang's wall.</summary>
    public FeedBlockList blocked { get; } = new();

    /// <summary>Updates the gang. Values that are missing in the data do not change.</summary>
    public void InitData(Json data)
    {
        if (data[CardField.Gang]?.Text is { } id)
        {
            clanId = id;
            blocked.SetOptions("clan_comments", id);
        }
        info.UpdateData(data[CardField.Info]);
        stats.UpdateData(data[CardField.Stats]);
        members.UpdateData(data[CardField.Members]);
        blocked.UpdateData(data["blocked"]);
    }

    public sealed class Info
    {
        public string name { get; private set; } = "";

        /// <summary>Identifies the gang's emblem, such as "item:12". The address of the picture is in <see cref="thumbUrl"/>.</summary>
        public string avatarHash { get; private set; } = "";
        public string? thumbUrl { get; private set; }

        public string tagLine { get; private set; } = "";
        public bool isDisbanded { get; private set; }
        public long timeCreated { get; private set; }

        /// <summary>Six-digit code by which players can find the gang.</summary>
        public long clanCode { get; private set; }

        public long timeRecruitModeStart { get; private set; }

        /// <summary>Seconds for which the gang accepts everyone after it was opened.</summary>
        public long clanRecruitModeDuration => Items.instance.OpenGangTime;

        public void UpdateData(Json? data)
        {
            if (data is null) return;
            name = data[GangField.Name]?.Text ?? name;
            if (data[GangField.Emblem]?.Text is { } hash) (avatarHash, thumbUrl) = (hash, Util.GetThumbUrlFromAvatarHash(hash));
            tagLine = data[GangField.Motto]?.Text ?? tagLine;
            if (data["st"] is { } status) isDisbanded = status.Text == "db";
            timeCreated = Util.GetLong(data, [GangField.Founded], timeCreated);
            clanCode = Util.GetLong(data, [GangField.Code], clanCode);
            timeRecruitModeStart = Util.GetLong(data, [GangField.Opened], timeRecruitModeStart);
        }

        public bool IsOpenRecruitModeEnabled() => timeRecruitModeStart + clanRecruitModeDuration > (long)User.instance.Now();
    }

    public sealed class Stats
    {
        public long xp { get; private set; }
        public long level { get; private set; }
        public long inviteCount { get; private set; }
        public long fightsWon { get; private set; }
        public long fightsLost { get; private set; }
        public long memberCount { get; private set; }
        public long backupRequestCount { get; private set; }
        public long backupDonateCount { get; private set; }
        public long freehitsClaimed { get; private set; }

        public void UpdateData(Json? data)
        {
            xp = Util.GetLong(data, [GangField.Experience], xp);
            level = Util.GetLong(data, [GangField.Level], level);
            inviteCount = Util.GetLong(data, ["clinvc"], inviteCount);
            fightsWon = Util.GetLong(data, [GangField.FightsWon], fightsWon);
            fightsLost = Util.GetLong(data, [GangField.FightsLost], fightsLost);
            memberCount = Util.GetLong(data, [GangField.Members], memberCount);
            backupRequestCount = Util.GetLong(data, [GangField.BackupAsked], backupRequestCount);
            backupDonateCount = Util.GetLong(data, [Stat.BackupSent], backupDonateCount);
            freehitsClaimed = Util.GetLong(data, ["fhcl"], freehitsClaimed);
        }
    }
}
