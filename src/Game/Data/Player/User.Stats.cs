namespace Game;

public sealed partial class User
{
    /// <summary>What a player has, and what he has done. The server counts by short names, and so do the rules.</summary>
    public sealed class Stats
    {
        /// <summary>What requirements may ask for by name.</summary>
        static readonly HashSet<string> Named =
        [
            "c", "p", "s", "l", "sc", "in", "pdc", "mc", "ac", "ackl", "aw", "bfw",
            "mic", "bcm", "clrqdnc", "apb", "dpb", "ahpb", "dhpb", "hlbc", "fhcl",
        ];

        readonly Dictionary<string, long> _values = [];

        /// <summary>0 for what the player lacks or nobody has told of.</summary>
        public long this[string key]
        {
            get => _values.GetValueOrDefault(key);
            set => _values[key] = value;
        }

        public long xp => this["xp"];
        public long level => this["l"];

        // What the game itself changes until the server has answered.
        public long cash { get => this["c"]; set => this["c"] = value; }
        public long product { get => this["p"]; set => this["p"] = value; }
        public long stamina { get => this["s"]; set => this["s"] = value; }
        public long specialCash { get => this["sc"]; set => this["sc"] = value; }
        public long mobCountUsed { get => this["mcu"]; set => this["mcu"] = value; }
        public long buildCount { get => this["bc"]; set => this["bc"] = value; }
        public long bankBalance { get => this["bb"]; set => this["bb"] = value; }

        // Limits and incomes
        public long cashStorage => this["cm"];
        public long productStorage => this["pm"];
        public long staminaMax => this["sm"];
        public long income => this["in"];
        public long upkeep => this["ukc"];
        public long productIncome => this["inp"];
        public long cashFillPercentage => this["cfp"];
        public long buildCountMax => this["bcm"];
        public long mobCount => this["mc"];
        public long skillPoints => this["skp"];
        public long attackPowerBoost => this["apb"];
        public long defensePowerBoost => this["dpb"];
        public long attackHpBoost => this["ahpb"];
        public long defenseHpBoost => this["dhpb"];

        // The account
        public long playDayCount => this["pdc"];
        public long purchaseCount => this["prc"];
        public long lifeTimePurchaseValue => this["prv"];
        public long nextPurchaseOffer => this["npo"];
        public long likesCount => this["lc"];
        public long referFriendCount => this["rfrc"];
        public long chatCount => this["chatc"];

        // Fights
        public long attackCount => this["ac"];
        public long attackCountKills => this["ackl"];
        public long attackCountTCDestroyed => this["actc"];
        public long attackWon => this["aw"];
        public long raidsWon => this["aw_am"];
        public long raidsLost => this["al_am"];
        public long defenseWon => this["dw"];
        public long bossAttackWon => this["bfw"];
        public long bossWaveCount => this["bwc"];
        public long starsEarned => this["str"];
        public long attackCashGainEver => this["acg"];
        public long attackCashLoseEver => this["acl"];
        public long hitlistBountiesClaimed => this["hlbc"];
        public long hitlistBountiesCreated => this["hlcr"];
        public long hitlistBountiedOn => this["hlon"];
        public long missionsCompleted => this["mic"];
        public long missionsMastered => this["mim"];
        public long trainingStartedMobs => this["trsmb"];
        public long trainingStartedMercs => this["trsmr"];

        // Tournaments
        public long tournamentRankOne => this["trnm_rnk_1"];
        public long tournamentRankTwo => this["trnm_rnk_2"];
        public long tournamentRankThree => this["trnm_rnk_3"];
        public long tournamentRankTopTen => this["trnm_rnk_10"];
        public long tournamentRankTopHundred => this["trnm_rnk_100"];
        public long tournamentAttackCount => this["trnm_ac"];
        public long tournamentAttackWinCount => this["trnm_aw"];
        public long tournamentDefenseCount => this["trnm_dc"];
        public long tournamentDefenceWinCount => this["trnm_dw"];
        public long currentTournamentPoints => this["trnmp"];
        public long tournamentBestRank => this["trnmbr"];

        // Gangs: ever, and in the present one
        public long totalBackupRequestCount => this["clrqaskc"];
        public long totalBackupDonateCount => this["clrqdnc"];
        public long totalBackupReceivedCount => this["clrqrcc"];
        public long currentGangBackupRequestCount => this["cl_clrqaskc"];
        public long currentGangBackupDonateCount => this["cl_clrqdnc"];
        public long currentGangBackupReceivedCount => this["cl_clrqrcc"];
        public long freehitsClaimed => this["fhcl"];

        /// <summary>Since the last time that stats were announced.</summary>
        public long newProfileChatCount { get; internal set; }

        /// <inheritdoc cref="newProfileChatCount"/>
        public long newProfileSkillCount { get; internal set; }

        /// <summary>What cannot be read keeps its old value.</summary>
        public void UpdateData(Json? data)
        {
            foreach (string key in data?.Keys ?? []) this[key] = Util.GetLong(data, [key], this[key]);
        }

        public long GetStatsByName(string name) => Named.Contains(name) ? this[name] : 0;

        public long GetMaxStatsByName(string name) => name switch { "c" => cashStorage,
            "p" => productStorage, "s" => staminaMax, "bcm" => buildCountMax, _ => 0 };

        public long GetCashFlow() => income - upkeep;

        /// <summary>Whether he has at least so much of each. Nothing asked for is always there.</summary>
        public bool EvaluatePropertySet(Json? data) => data?.Keys.All(key => GetStatsByName(key) >= Util.GetLong(data, [key])) ?? true;

        /// <summary>The same for costs, which are written below zero.</summary>
        public bool EvaluatePropertySetAbs(Json? data) => EvaluateGetPropertySetAbs(data) is null;

        /// <summary>The first thing that he has too little of; null when he has it all.</summary>
        public string? EvaluateGetPropertySetAbs(Json? data) =>
            data?.Keys.FirstOrDefault(key => Math.Abs(GetStatsByName(key)) < Math.Abs(Util.GetLong(data, [key])));
    }
}
