using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>The state of one fight: the players, the available loot, the times, and what has been destroyed so far.</summary>
public sealed class AttackInfo
{
    /// <summary>How the fight came about.</summary>
    public enum AttackType { Default, RivalList, BossFight, AttackMap, Visit, AttackBack, HitList, FreeHit, ClanFriendlyFight, Tournament }

    public static IReadOnlyDictionary<string, AttackType> attackTypesMap { get; } = new OrderedDictionary<string, AttackType>
    {
        [""] = AttackType.Default, [FightKind.OfRivals] = AttackType.RivalList, [FightKind.Boss] = AttackType.BossFight,
        [FightKind.Raid] = AttackType.AttackMap, [FightKind.FromAVisit] = AttackType.Visit, [FightKind.Revenge] = AttackType.AttackBack,
        ["h"] = AttackType.HitList, ["fh"] = AttackType.FreeHit,
        [FightKind.Friendly] = AttackType.ClanFriendlyFight, [FightKind.Match] = AttackType.Tournament,
    };

    /// <summary>Names of the kinds of fights for lists, by the server's codes.</summary>
    public static IReadOnlyDictionary<string, string> attackTypeNames { get; } = new Dictionary<string, string>
    {
        [FightKind.OfRivals] = "Rival Retaliation", [FightKind.Revenge] = "Retaliation", ["hv"] = "Dova Visit",
        [FightKind.FromAVisit] = "Dova Visit", ["h"] = "Bounty Fight", [FightKind.Boss] = "Boss Fight",
        [FightKind.Raid] = "Raid", ["fh"] = "Free Hit", [FightKind.Friendly] = "Gang Friendly Fight", ["job"] = "Job",
        [FightKind.Match] = "Tournament Fight",
    };

    /// <summary>Returns the server's code for this kind of fight.</summary>
    public static string CodeOf(AttackType type) => attackTypesMap.First(entry => entry.Value == type).Key;

    /// <summary>The attacker. <see cref="otherUser"/> is the defender.</summary>
    public UserBase? user { get; private set; }
    public UserBase? otherUser { get; private set; }

    /// <summary>True if the player is the defender. This is only possible in replays.</summary>
    public bool IsAgainstPlayer => otherUser == User.instance;

    public long cashLootAvailable { get; private set; }
    public long productLootAvailable { get; private set; }

    /// <summary>Loot from the buildings that have been destroyed, including the part that burns.</summary>
    public long cashLooted { get; set; }
    public long productLooted { get; set; }

    /// <summary>Health of the whole hood. <see cref="hpDestroyed"/> is the part that has been destroyed.</summary>
    public long hpAvailable { get; private set; }
    public long hpDestroyed { get; set; }

    /// <inheritdoc cref="AttackStatus"/>
    public string? status { get; set; }

    /// <summary>Start and end of the fight, in seconds of the server's clock.</summary>
    public double timeStarted { get; set; }
    public double timeEnded { get; set; }

    /// <summary>
    /// Start of the time to look around before the fight, in seconds of the fight's clock, which stops while the game is paused.
    /// </summary>
    public double timeWaitStarted { get; set; }

    /// <summary>Start of the fight, in seconds of the fight's clock.</summary>
    public double begunAt { get; set; }

    public bool townCenterDestroyed { get; set; }

    /// <summary>Numbers of deployed units, by the id of the unit at its level. Those of the gang are counted separately.</summary>
    public Dictionary<int, int> unitsUsed { get; private set; } = [];
    public Dictionary<int, int> clanUnitsUsed { get; private set; } = [];

    public bool timedOut { get; set; }
    public bool forcedEndAttackCalled { get; set; }

    /// <summary>True if the player has ended the fight.</summary>
    public bool IsGivenUp => forcedEndAttackCalled && !timedOut;

    /// <summary>Time of day in the hood, from 0 to 1.</summary>
    public float hourProgress { get; private set; }

    public PlaceInfo Place => new(hourProgress, (cashLootAvailable, productLootAvailable));

    // In percent.
    public long userAttackPowerBoost { get; private set; }
    public long userAttackHPBoost { get; private set; }
    public long otherUserDefensePowerBoost { get; private set; }
    public long otherUserDefenseHPBoost { get; private set; }

    /// <summary>Icons and percentages of the attackers' boosts. Boosts of 0 are left out.</summary>
    public IReadOnlyList<(string Icon, long Percent)> AttackerBoosts =>
        Known(("icon_attack_power_boost", userAttackPowerBoost), ("icon_attack_hp_boost", userAttackHPBoost));

    /// <summary>Icons and percentages of the defenders' boosts. Boosts of 0 are left out.</summary>
    public IReadOnlyList<(string Icon, long Percent)> DefenderBoosts =>
        Known(("icon_defense_power_boost", otherUserDefensePowerBoost), ("icon_defense_hp_boost", otherUserDefenseHPBoost));

    public int eventCounter { get; set; }
    public bool isBossFight { get; private set; }
    public AttackType attackType { get; private set; }

    /// <summary>True for friendly fights in the gang: there is nothing to win or to lose.</summary>
    public bool IsFriendlyFight => attackType == AttackType.ClanFriendlyFight;

    /// <summary>Ids of the attacker's camps. The units arrive in one vehicle per camp.</summary>
    public Json? userCampItems { get; private set; }

    /// <summary>Index of the chosen squad; -1 for all units.</summary>
    public long formationIndex { get; set; } = -1;

    /// <summary>Trained units that have no space in a camp yet, by the id of the unit at its level.</summary>
    public Dictionary<int, int> readyStateUnits { get; private set; } = [];

    /// <summary>The data that the server has sent last.</summary>
    public Json data { get; private set; } = new();

    /// <summary>Updates the values that the server has sent, and keeps all others.</summary>
    public void UpdateData(Json told)
    {
        data = told;
        if (told[FightField.Attacker]?.Text is { } attacker) user = UserStore.instance.GetOrAddUser(attacker);
        if (told[FightField.Defender]?.Text is { } defender) otherUser = UserStore.instance.GetOrAddUser(defender);
        if (told[FightField.Loot] is { } there)
            (cashLootAvailable, productLootAvailable, hpAvailable) =
                (Util.GetLong(there, [Stat.Cash]), Util.GetLong(there, [Stat.Product]), Util.GetLong(there, ["hp"]));
        (timeStarted, timeEnded) = (told[FightField.Began]?.Number ?? timeStarted, told[FightField.Ended]?.Number ?? timeEnded);
        status = told[FightField.Status]?.Text ?? status;
        if (told[FightField.Used] is { } used) unitsUsed = GenerateUnitCountDict(used);
        if (told[FightField.BackupUsed] is { } friends) clanUnitsUsed = GenerateUnitCountDict(friends);
        isBossFight = otherUser?.isBossFight == true;
        hourProgress = Util.GetFloat(told, [HoodField.Hour], hourProgress * 24) / 24;
        if (told[FightField.Kind]?.Text is { } type) attackType = attackTypesMap.GetValueOrDefault(type);
        userCampItems = told["ucmp"] ?? userCampItems;
        if (told["urdui"]?["ready"] is { } ready) readyStateUnits = GenerateUnitCountDict(ready);
        var (own, foe) = (told[FightField.AttackerBoosts], told[FightField.DefenderBoosts]);
        (userAttackPowerBoost, userAttackHPBoost) = (Util.GetLong(own, [Stat.AttackPower]), Util.GetLong(own, [Stat.AttackHealth]));
        (otherUserDefensePowerBoost, otherUserDefenseHPBoost) =
            (Util.GetLong(foe, [Stat.DefensePower]), Util.GetLong(foe, [Stat.DefenseHealth]));
    }

    /// <summary>Returns all deployed units, including those of the gang.</summary>
    public Dictionary<int, int> GetAllUnitsUsed()
    {
        Dictionary<int, int> all = new(unitsUsed);
        foreach (var (unit, count) in clanUnitsUsed) all[unit] = all.GetValueOrDefault(unit) + count;
        return all;
    }

    /// <param name="units">Numbers by the id as text. Ids that end in "a" belong to units that stay at home, and are left out.</param>
    public static Dictionary<int, int> GenerateUnitCountDict(Json? units)
    {
        Dictionary<int, int> counts = [];
        foreach (string key in units?.Keys ?? [])
            if (int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int id)) counts[id] = Util.GetInt(units, [key]);
        return counts;
    }

    /// <summary>Returns the part of the loot that does not burn. In boss fights, nothing burns.</summary>
    public long EvalBurnRate(long val) => isBossFight ? val : Items.instance.GetKeptLoot(val);

    public void OnDropNewUnit(int itemId) => unitsUsed[itemId] = unitsUsed.GetValueOrDefault(itemId) + 1;

    public void OnDropNewClanUnit(int itemId) => clanUnitsUsed[itemId] = clanUnitsUsed.GetValueOrDefault(itemId) + 1;

    /// <summary>Seconds until the fight starts by itself.</summary>
    public int GetWaitTimeRemaining() => Items.instance.maxPreparationSeconds - Since(timeWaitStarted);

    public int GetAttackDurationRemaining() => Items.instance.maxFightSeconds - Since(begunAt);

    static (string Icon, long Percent)[] Known(params (string Icon, long Percent)[] boosts) =>
        Array.FindAll(boosts, static boost => boost.Percent > 0);

    static int Since(double start) => (int)(SceneController.instance!.combatHelper.Now - start);
}
