using Server;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>
/// Units that a player with a certain mansion level can send, at the level that rivals with the same mansion have researched.
/// </summary>
sealed class Army
{
    readonly Items.ItemConf[] _mercs, _bosses;
    readonly int _beds;
    readonly Dictionary<Items.ItemConf, int>? _given;

    public Army(Items items, Backstage backstage, int mansion)
    {
        var taught = Neighbours.ResearchesOf(mansion, items);
        var list = items.GetGroupItem("UNITS_LIST", "ATTACK_UNITS")!;
        var units = items.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId)
            .Select(entry => Target.AtResearchedLevel(items.GetItem(entry.ItemId)!, taught)).ToArray();
        _mercs = [.. units.Where(unit => unit.sceneItemInfo.classType == ClassTypes.Merc
            && unit.info.requireTrainingCentre!.info.requireItems.All(needed => needed.Key.masteryLevel < mansion))];
        // Bosses that the player has beaten before reaching this mansion level.
        _bosses = [.. units.Where(unit => unit.sceneItemInfo.classType == ClassTypes.Boss
            && (unit.sceneItemInfo.rewardingBossFightConf is not { } fight || backstage.BossFights[fight.name].Mansion < mansion))];
        var camp = items.GetItemByName("MERC_CAMP_L1")!;
        var best = camp.masteries.Last(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion));
        _beds = best.sceneItemInfo.campCapacity * items.GetTownCenterLimit(mansion - 1, camp.itemId);
    }

    /// <summary>
    /// Army of a player who has just reached the level for a round of a boss
    /// fight. The first round is fought with the units of the tutorial.
    /// </summary>
    public Army(Items items, Backstage backstage, Items.ItemConf round)
        : this(items, backstage,
            backstage.Rivals.Where(rival => rival.Level <= Math.Max(1, round.info.levelRequired)).Max(static rival => rival.Mansion))
    {
        if (round.info.levelRequired == 0)
            _given = backstage.Players["new"].Reinforcements.Append(new("GF_L1", 1)).Append(new("PUB_GUY_L1", 1))
                .ToDictionary(unit => items.GetItemByName(unit.Key)!, static unit => unit.Value);
    }

    /// <summary>
    /// Returns the kind of merc on which a plan is based. The order shifts after each
    /// cycle through all kinds, so that a kind doesn't always meet the same hoods.
    /// </summary>
    public Items.ItemConf MainOf(int plan) => _mercs[(plan + plan / _mercs.Length) % _mercs.Length];

    /// <summary>
    /// An army that fills all camps: half of it is the main kind, with tough units
    /// in front of it and supporting units. Bosses join unless they have to recover.
    /// </summary>
    public Dictionary<Items.ItemConf, int> Prepared(int plan, bool withBosses = true)
    {
        if (_given is not null) return _given;
        var main = MainOf(plan);
        Dictionary<Items.ItemConf, int> army = [];
        int left = _beds;
        if (IsSupport(main)) Add(main, 0.2);
        else
        {
            Add(_mercs.FirstOrDefault(static unit => unit.aiConfig.targetSameTeam), 0.12);
            if (!main.aiConfig.ignoreWalls) Add(_mercs.FirstOrDefault(static unit => unit.aiConfig.damageType == "bomber"), 0.08);
        }
        Add(_mercs.Where(static unit => !IsSupport(unit) && unit.aiConfig.hoverHeight <= 0)
            .MaxBy(static unit => unit.aiConfig.healthPoints / unit.sceneItemInfo.unitSpace), 0.25);
        Add(IsSupport(main) ? _mercs.Where(static unit => !IsSupport(unit)).MaxBy(static unit => unit.sceneItemInfo.unitSpace) : main, 1);
        Add(_mercs.MinBy(static unit => unit.sceneItemInfo.unitSpace), 1);
        foreach (var boss in withBosses ? _bosses : []) army[boss] = 1;
        return army;

        void Add(Items.ItemConf? unit, double part)
        {
            if (unit is null) return;
            int count = (int)Math.Min(left / unit.sceneItemInfo.unitSpace, Math.Round(_beds * part / unit.sceneItemInfo.unitSpace));
            if (count <= 0) return;
            army[unit] = army.GetValueOrDefault(unit) + count;
            left -= count * unit.sceneItemInfo.unitSpace;
        }
    }

    /// <summary>Random mercs that fill half of the camps, without bosses.</summary>
    public Dictionary<Items.ItemConf, int> MakeRandom(Dice dice)
    {
        Dictionary<Items.ItemConf, int> army = [];
        for (int left = _beds / 2; _mercs.Where(unit => unit.sceneItemInfo.unitSpace <= left).ToArray() is { Length: > 0 } fitting;)
        {
            var unit = dice.Pick(fitting);
            army[unit] = army.GetValueOrDefault(unit) + 1;
            left -= unit.sceneItemInfo.unitSpace;
        }
        return army;
    }

    /// <summary>True for units that cannot win a fight on their own: healers and bombers.</summary>
    public static bool IsSupport(Items.ItemConf unit) => unit.aiConfig is { targetSameTeam: true } or { damageType: "bomber" };
}
