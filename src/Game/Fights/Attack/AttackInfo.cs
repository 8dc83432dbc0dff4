using System.Globalization;
using Catalogue;

namespace Game;

/// <summary>One fight: who raids whom, what there is to take, its clocks, and what has fallen so far.</summary>
public sealed class AttackInfo
{
    /// <summary>How it came about.</summary>
    public enum AttackType { Default, RivalList, BossFight, AttackMap, Visit, AttackBack, HitList, FreeHit, ClanFriendlyFight, Tournament }

    public static IReadOnlyDictionary<string, AttackType> attackTypesMap { get; } = new OrderedDictionary<string, AttackType>
    {
        [""] = AttackType.Default, [FightKind.OfRivals] = AttackType.RivalList, [FightKind.Boss] = AttackType.BossFight,
        [FightKind.Raid] = AttackType.AttackMap, [FightKind.FromAVisit] = AttackType.Visit, [FightKind.Revenge] = AttackType.AttackBack,
        ["h"] = AttackType.HitList, ["fh"] = AttackType.FreeHit,
        [FightKind.Friendly] = AttackType.ClanFriendlyFight, [FightKind.Match] = AttackType.Tournament,
    };

    /// <summary>What such a fight is called in lists.</summary>
    public static IReadOnlyDictionary<string, string> attackTypeNames { get; } = new Dictionary<string, string>
    {
        [FightKind.OfRivals] = "Rival Retaliation", [FightKind.Revenge] = "Retaliation", ["hv"] = "Dova Visit",
        [FightKind.FromAVisit] = "Dova Visit", ["h"] = "Bounty Fight", [FightKind.Boss] = "Boss Fight",
        [FightKind.Raid] = "Raid", ["fh"] = "Free Hit", [FightKind.Friendly] = "Gang Friendly Fight", ["job"] = "Job",
        [FightKind.Match] = "Tournament Fight",
    };

    /// <summary>By which the server knows it.</summary>
    public static string CodeOf(AttackType type) => attackTypesMap.First(entry => entry.Value == type).Key;

    /// <summary>Who attacks, and who is attacked.</summary>
    public UserBase? user { get; private set; }
    public UserBase? otherUser { get; private set; }

    /// <summary>Somebody was in his hood, and he sees it once more.</summary>
    public bool IsAgainstPlayer => otherUser == User.instance;

    public long cashLootAvailable { get; private set; }
    public long productLootAvailable { get; private set; }

    /// <summary>In the houses that have fallen: before some of it burnt.</summary>
    public long cashLooted { get; set; }
    public long productLooted { get; set; }

    /// <summary>Of the whole hood, and what of it has fallen.</summary>
    public long hpAvailable { get; private set; }
    public long hpDestroyed { get; set; }

    /// <inheritdoc cref="AttackStatus"/>
    public string? status { get; set; }

    /// <summary>In seconds of the server's clock.</summary>
    public double timeStarted { get; set; }
    public double timeEnded { get; set; }

    /// <summary>In seconds of the fight's own clock, which stands while the game does.</summary>
    public double timeWaitStarted { get; set; }

    /// <inheritdoc cref="timeWaitStarted"/>
    public double begunAt { get; set; }

    public bool townCenterDestroyed { get; set; }

    /// <summary>By the id of the unit at its level.</summary>
    public Dictionary<int, int> unitsUsed { get; private set; } = [];
    public Dictionary<int, int> clanUnitsUsed { get; private set; } = [];

    public bool timedOut { get; set; }
    public bool forcedEndAttackCalled { get; set; }

    /// <summary>Of the day in that hood, from 0 to 1.</summary>
    public float hourProgress { get; private set; }

    public PlaceInfo Place => new(hourProgress, (cashLootAvailable, productLootAvailable));

    // Percent.
    public long userAttackPowerBoost { get; private set; }
    public long userAttackHPBoost { get; private set; }
    public long otherUserDefensePowerBoost { get; private set; }
    public long otherUserDefenseHPBoost { get; private set; }

    /// <summary>What the attackers have learned: a picture for it, and percent. Only what there is.</summary>
    public IReadOnlyList<(string Icon, long Percent)> AttackerBoosts =>
        Known(("icon_attack_power_boost", userAttackPowerBoost), ("icon_attack_hp_boost", userAttackHPBoost));

    /// <summary>The same of those who are at home.</summary>
    public IReadOnlyList<(string Icon, long Percent)> DefenderBoosts =>
        Known(("icon_defense_power_boost", otherUserDefensePowerBoost), ("icon_defense_hp_boost", otherUserDefenseHPBoost));

    public int eventCounter { get; set; }
    public bool isBossFight { get; private set; }
    public AttackType attackType { get; private set; }

    /// <summary>Among friends: there is nothing to take, and nothing to lose.</summary>
    public bool IsForFun => attackType == AttackType.ClanFriendlyFight;

    /// <summary>The camps from which the attackers come.</summary>
    public Json? userCampItems { get; private set; }

    /// <summary>The squad that was chosen; -1 for everybody.</summary>
    public long formationIndex { get; set; } = -1;

    /// <summary>Who is trained and has no bed yet.</summary>
    public Dictionary<int, int> readyStateUnits { get; private set; } = [];

    /// <summary>As the server told it last.</summary>
    public Json data { get; private set; } = new();

    /// <summary>What the server does not tell stays.</summary>
    public void UpdateData(Json told)
    {
        data = told;
        if (told[FightField.Attacker]?.Text is { } attacker)
            user = attacker == User.instance.userId ? User.instance : UserStore.instance.GetUser(attacker);
        if (told[FightField.Defender]?.Text is { } defender)
            otherUser = defender == User.instance.userId ? User.instance : UserStore.instance.GetUser(defender);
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

    /// <summary>Those of the player and those of his gang.</summary>
    public Dictionary<int, int> GetAllUnitsUsed()
    {
        Dictionary<int, int> all = new(unitsUsed);
        foreach (var (unit, count) in clanUnitsUsed) all[unit] = all.GetValueOrDefault(unit) + count;
        return all;
    }

    /// <param name="units">By id as text. Those that end in "a" are crew, and stay at home.</param>
    public static Dictionary<int, int> GenerateUnitCountDict(Json? units)
    {
        Dictionary<int, int> counts = [];
        foreach (string key in units?.Keys ?? [])
            if (int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int id)) counts[id] = Util.GetInt(units, [key]);
        return counts;
    }

    /// <summary>What is left of loot that has been carried out of a burning house.</summary>
    public long EvalBurnRate(long val) => isBossFight ? val : Items.instance.GetKeptLoot(val);

    public void OnDropNewUnit(int itemId) => unitsUsed[itemId] = unitsUsed.GetValueOrDefault(itemId) + 1;

    public void OnDropNewClanUnit(int itemId) => clanUnitsUsed[itemId] = clanUnitsUsed.GetValueOrDefault(itemId) + 1;

    /// <summary>Seconds until the fight begins by itself.</summary>
    public int GetWaitTimeRemaining() => Items.instance.longestLook - Since(timeWaitStarted);

    public int GetAttackDurationRemaining() => Items.instance.longestFight - Since(begunAt);

    static (string Icon, long Percent)[] Known(params (string Icon, long Percent)[] boosts) =>
        Array.FindAll(boosts, static boost => boost.Percent > 0);

    static int Since(double start) => (int)(SceneController.instance!.combatHelper.Now - start);
}
