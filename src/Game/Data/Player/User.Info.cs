using System.Globalization;
using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>Profile of a player, with data that the server keeps about the account. Times are Unix seconds.</summary>
    public sealed class Info
    {
        const string Nobody = "*Unknown", NoFace = "race_none";

        /// <summary>Empty until the player has chosen a name.</summary>
        public string name { get; private set; } = "";

        /// <summary>Name of the item for the player's talent. Empty until the player has chosen one.</summary>
        public string race { get; private set; } = "";

        /// <summary>"f" for the second variant of the avatar and of the words for relatives.</summary>
        public string raceType { get; private set; } = "";

        public Items.ItemConf? raceItemConf { get; private set; }
        public Sprite? raceSprite { get; private set; }

        public string ipAddress { get; private set; } = "";
        public string countryCode { get; private set; } = "";
        public string tagLine { get; private set; } = "";

        /// <summary>Source of the avatar, such as "item:12" or "fb:" with an id; "na" for none.</summary>
        public string avatarHash { get; private set; } = "";

        /// <summary>Address of the avatar; null for none.</summary>
        public string? thumbUrl { get; private set; }

        /// <summary>Nine-digit code by which other players can add this player to their mob.</summary>
        public long mobCode { get; private set; }
        public string referralId { get; private set; } = "";

        public long timeJoined { get; private set; }
        public long timeLastActive { get; private set; }
        public long lastGiftTime { get; private set; }
        public long lastPurchaseTime { get; private set; }
        public long lastBankCollectTime { get; internal set; }
        public long clanLastRequestTime { get; private set; }

        /// <summary>End of the shield that protects the player from attacks.</summary>
        public long shieldTimer { get; private set; }

        /// <summary>True if the shield does not prevent boss fights.</summary>
        public bool overrideBossShield { get; private set; }

        /// <summary>1 if the account is blocked.</summary>
        public long blockStatus { get; private set; }
        public long skipTutorial { get; private set; }
        public long isMobilePlayer { get; private set; }
        public long isSteamPlayer { get; private set; }
        public long isDebugMode { get; private set; } = 1;
        public bool isDeleted { get; private set; }

        public long dailyStreakMasteryLevel { get; private set; }
        public bool dailyStreakSent { get; private set; }

        public Json? tournamentStats { get; private set; }
        public Json? tournamentInfo { get; private set; }
        public long tournamentLeague { get; private set; }
        public Items.ItemConf? tournamentLeagueItemConf { get; private set; }

        /// <summary>Empty if the player is in no division.</summary>
        public string tournamentDivisionId { get; private set; } = "";
        public int tournamentDivisionIndex { get; private set; } = -1;
        public Items.ItemConf? tournamentDivisionLeagueItemConf { get; private set; }

        /// <summary>Empty if the player is in no gang.</summary>
        public string clanId { get; private set; } = "";
        public ClanBase? clan { get; private set; }

        /// <summary>Key figures of the player's hood.</summary>
        public Json? sceneSummary { get; private set; }

        /// <summary>Level of the mansion, starting at 0.</summary>
        public int mansionLevel => Util.GetInt(sceneSummary, [PlayerInfo.Mansion]);

        /// <summary>Relationships to other players, by user id.</summary>
        public Json? family { get; private set; }

        /// <summary>Loot that an attack on this player can bring.</summary>
        public Json? attackListLoot { get; private set; }

        /// <summary>Values that are missing in the data do not change.</summary>
        public void UpdateData(Json? data)
        {
            if (data is null) return;
            name = Read(PlayerInfo.Name, name);
            UpdateRace(data);
            UpdateAvatar(data);
            ipAddress = Read("ip", ipAddress);
            countryCode = Read("cc", countryCode);
            tagLine = Read("tg", tagLine);
            mobCode = Count(PlayerInfo.MobCode, mobCode);
            referralId = Read("rfru", referralId);
            timeJoined = Count(PlayerInfo.Joined, timeJoined);
            timeLastActive = Count(PlayerInfo.LastActive, timeLastActive);
            lastGiftTime = Count("lgft", lastGiftTime);
            lastPurchaseTime = Count("lpt", lastPurchaseTime);
            lastBankCollectTime = Count(PlayerInfo.LastBankCollect, lastBankCollectTime);
            clanLastRequestTime = Count(PlayerInfo.LastBackupRequest, clanLastRequestTime);
            shieldTimer = Count(PlayerInfo.ShieldEnd, shieldTimer);
            overrideBossShield = Is("__shield_bypass_boss", overrideBossShield);
            blockStatus = Count("blk", blockStatus);
            skipTutorial = Count("skptt", skipTutorial);
            isMobilePlayer = Count("ismp", isMobilePlayer);
            isSteamPlayer = Count("isst", isSteamPlayer);
            isDebugMode = Count("debug_mode", isDebugMode);
            isDeleted = Is("_del", isDeleted);
            if (isDeleted && data["_del"] is not null) name = Nobody;
            dailyStreakMasteryLevel = Count(PlayerInfo.StreakDay, dailyStreakMasteryLevel);
            dailyStreakSent = Is(PlayerInfo.StreakSent, dailyStreakSent);
            tournamentStats = data["trnmst"] ?? tournamentStats;
            tournamentInfo = data[PlayerInfo.Cup] ?? tournamentInfo;
            tournamentLeague = Count(PlayerInfo.League, tournamentLeague);
            tournamentLeagueItemConf = GetLeague(tournamentLeague.ToString(CultureInfo.InvariantCulture));
            if (data["trnmdv"]?.Text is { } division) UpdateDivision(division);
            if (data[PlayerInfo.Gang]?.Text is { } gang) UpdateClan(gang);
            sceneSummary = data[PlayerInfo.HoodSummary] ?? sceneSummary;
            family = data[PlayerInfo.Family] ?? family;
            attackListLoot = data[PlayerInfo.Loot] ?? attackListLoot;

            string Read(string key, string old) => data[key]?.Text ?? old;
            long Count(string key, long old) => Util.GetLong(data, [key], old);
            bool Is(string key, bool old) => data[key] is null ? old : Count(key, 0) == 1;
        }

        /// <param name="showNameIfOwnName">False returns "You" for the signed-in player.</param>
        public string GetName(bool showNameIfOwnName) =>
            this == instance.info && !showNameIfOwnName ? "You" : name == "" ? "Unknown" : name;

        /// <summary>Empty until the player has chosen a talent.</summary>
        public string GetRaceName() => raceItemConf?.locale.name ?? "";

        static Items.ItemConf? GetLeague(string league) => Items.instance.GetGroupItem("TOURNAMENT_LEAGUES", league);

        void UpdateRace(Json data)
        {
            raceType = data["rt"]?.Text ?? raceType;
            if (data[PlayerInfo.Race]?.Text is { } told)
            {
                (race, raceItemConf) = (told, Items.instance.GetRace(told));
                string season = Items.instance.GetGameConfig("SEN", "NULL");
                raceSprite =
                    R.data.spriteCollection_Race_Avatars.GetSprite($"race_{race}{raceType}{(season == "NULL" ? "" : "_" + season)}");
            }
            raceSprite ??= R.data.spriteCollection_Race_Avatars.GetSprite(NoFace);
        }

        void UpdateAvatar(Json data)
        {
            if (data[PlayerInfo.Avatar]?.Text is { } hash) (avatarHash, thumbUrl) = (hash, Util.GetThumbUrlFromAvatarHash(hash));
        }

        /// <summary>
        /// An id consists of several parts. The second one is the league, and the third one is the index of the division.
        /// </summary>
        void UpdateDivision(string id) => (tournamentDivisionId, tournamentDivisionIndex, tournamentDivisionLeagueItemConf) =
            id.Split('_') is [_, var league, var number, ..]
                && int.TryParse(number, NumberStyles.Integer, CultureInfo.InvariantCulture, out int index)
                ? (id, index, GetLeague(league))
                : ("", -1, null);

        void UpdateClan(string id) => (clanId, clan) = (id, id == "" ? null : ClanStore.instance.GetOrAddClan(id));
    }
}
