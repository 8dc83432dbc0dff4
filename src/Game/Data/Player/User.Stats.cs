using Catalogue;

namespace Game;

public sealed partial class User
{
    /// <summary>Statistics of a player: resources, limits and counters, by the names in <see cref="Stat"/>.</summary>
    public sealed class Stats
    {
        /// <summary>Values that requirements can refer to.</summary>
        static readonly HashSet<string> Named =
        [
            Stat.Cash, Stat.Product, Stat.Stamina, Stat.Level, Stat.SpecialCash, Stat.Income, "pdc", Stat.Recruits,
            Stat.Attacks, Stat.Knockouts, Stat.AttacksWon, Stat.BossFightsWon, Stat.Jobs, Stat.Builders, Stat.BackupSent,
            Stat.AttackPower, Stat.DefensePower, Stat.AttackHealth, Stat.DefenseHealth, "hlbc", "fhcl",
        ];

        readonly Dictionary<string, long> _values = [];

        /// <summary>Returns 0 for values that the server has not sent.</summary>
        public long this[string key]
        {
            get => _values.GetValueOrDefault(key);
            set => _values[key] = value;
        }

        public long xp => this[Stat.Xp];
        public long level => this[Stat.Level];

        // Also changed by the game itself until the server has replied
        public long cash { get => this[Stat.Cash]; set => this[Stat.Cash] = value; }
        public long product { get => this[Stat.Product]; set => this[Stat.Product] = value; }
        public long stamina { get => this[Stat.Stamina]; set => this[Stat.Stamina] = value; }
        public long specialCash { get => this[Stat.SpecialCash]; set => this[Stat.SpecialCash] = value; }
        public long mobCountUsed { get => this[Stat.RecruitsUsed]; set => this[Stat.RecruitsUsed] = value; }
        public long buildCount { get => this[Stat.BuildersBusy]; set => this[Stat.BuildersBusy] = value; }
        public long bankBalance { get => this[Stat.BankBalance]; set => this[Stat.BankBalance] = value; }

        // Limits and incomes
        public long cashStorage => this[Stat.CashStorage];
        public long productStorage => this[Stat.ProductStorage];
        public long staminaMax => this[Stat.StaminaMax];
        public long income => this[Stat.Income];
        public long upkeep => this[Stat.Upkeep];
        public long productIncome => this[Stat.ProductIncome];
        public long cashFillPercentage => this["cfp"];
        public long buildCountMax => this[Stat.Builders];
        public long mobCount => this[Stat.Recruits];
        public long skillPoints => this[Stat.SkillPoints];
        public long attackPowerBoost => this[Stat.AttackPower];
        public long defensePowerBoost => this[Stat.DefensePower];
        public long attackHpBoost => this[Stat.AttackHealth];
        public long defenseHpBoost => this[Stat.DefenseHealth];

        // The account
        public long playDayCount => this["pdc"];
        public long purchaseCount => this["prc"];
        public long lifeTimePurchaseValue => this["prv"];
        public long nextPurchaseOffer => this["npo"];
        public long likesCount => this[Stat.Likes];
        public long referFriendCount => this["rfrc"];
        public long chatCount => this["chatc"];

        // Fights
        public long attackCount => this[Stat.Attacks];
        public long attackCountKills => this[Stat.Knockouts];
        public long attackCountTCDestroyed => this[Stat.MansionsDestroyed];
        public long attackWon => this[Stat.AttacksWon];
        public long raidsWon => this["aw_am"];
        public long raidsLost => this["al_am"];
        public long defenseWon => this[Stat.DefensesWon];
        public long bossAttackWon => this[Stat.BossFightsWon];
        public long bossWaveCount => this["bwc"];
        public long starsEarned => this[Stat.Stars];
        public long attackCashGainEver => this[Stat.CashWon];
        public long attackCashLoseEver => this[Stat.CashLost];
        public long hitlistBountiesClaimed => this["hlbc"];
        public long hitlistBountiesCreated => this["hlcr"];
        public long hitlistBountiedOn => this["hlon"];
        public long missionsCompleted => this[Stat.Jobs];
        public long missionsMastered => this[Stat.JobsMastered];
        public long trainingStartedMobs => this[Stat.ThugsTrained];
        public long trainingStartedMercs => this[Stat.MercsTrained];

        // Tournaments
        public long tournamentRankOne => this["trnm_rnk_1"];
        public long tournamentRankTwo => this["trnm_rnk_2"];
        public long tournamentRankThree => this["trnm_rnk_3"];
        public long tournamentRankTopTen => this["trnm_rnk_10"];
        public long tournamentRankTopHundred => this["trnm_rnk_100"];
        public long tournamentAttackCount => this[Stat.CupAttacks];
        public long tournamentAttackWinCount => this[Stat.CupAttacksWon];
        public long tournamentDefenseCount => this[Stat.CupDefenses];
        public long tournamentDefenceWinCount => this[Stat.CupDefensesWon];
        public long currentTournamentPoints => this[Stat.CupPoints];
        public long tournamentBestRank => this[Stat.CupBestRank];

        // Gangs: totals, and values for the current gang
        public long totalBackupRequestCount => this[GangField.BackupAsked];
        public long totalBackupDonateCount => this[Stat.BackupSent];
        public long totalBackupReceivedCount => this["clrqrcc"];
        public long currentGangBackupRequestCount => this["cl_clrqaskc"];
        public long currentGangBackupDonateCount => this["cl_clrqdnc"];
        public long currentGangBackupReceivedCount => this["cl_clrqrcc"];
        public long freehitsClaimed => this["fhcl"];

        /// <summary>Increase in <see cref="chatCount"/> since the previous update of the statistics.</summary>
        public long newProfileChatCount { get; internal set; }

        /// <summary>Increase in <see cref="skillPoints"/> since the previous update of the statistics.</summary>
        public long newProfileSkillCount { get; internal set; }

        /// <summary>Ignores values that are not valid.</summary>
        public void UpdateData(Json? data)
        {
            foreach (string key in data?.Keys ?? []) this[key] = Util.GetLong(data, [key], this[key]);
        }

        public long GetStatsByName(string name) => Named.Contains(name) ? this[name] : 0;

        /// <summary>Returns the limit of a value, or 0 if there is none.</summary>
        public long GetMaxStatsByName(string name) => this[name == Stat.Builders ? name : Storage.LimitOf(name)];

        public long GetCashFlow() => income - upkeep;

        /// <summary>Returns true if the player has at least these amounts, or if there are none.</summary>
        public bool EvaluatePropertySet(Json? data) => data?.Keys.All(key => GetStatsByName(key) >= Util.GetLong(data, [key])) ?? true;

        /// <summary>Returns true if the player can pay these costs. Their signs are ignored.</summary>
        public bool EvaluatePropertySetAbs(Json? data) => EvaluateGetPropertySetAbs(data) is null;

        /// <summary>
        /// Returns the first of these costs that the player cannot pay, or null if there is none. Their signs are ignored.
        /// </summary>
        public string? EvaluateGetPropertySetAbs(Json? data) =>
            data?.Keys.FirstOrDefault(key => Math.Abs(GetStatsByName(key)) < Math.Abs(Util.GetLong(data, [key])));
    }
}
