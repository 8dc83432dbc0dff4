using Server;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Balance;

/// <summary>Whom a player of some mansion level can send, as good as the rivals of that level have made theirs.</summary>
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
            .Select(entry => Target.Taught(items.GetItem(entry.ItemId)!, taught)).ToArray();
        _mercs = [.. units.Where(unit => unit.sceneItemInfo.classType == ClassTypes.Merc
            && unit.info.requireTrainingCentre!.info.requireItems.All(needed => needed.Key.masteryLevel < mansion))];
        // Those whom he has beaten before he came to this mansion.
        _bosses = [.. units.Where(unit => unit.sceneItemInfo.classType == ClassTypes.Boss
            && (unit.sceneItemInfo.rewardingBossFightConf is not { } fight || backstage.BossFights[fight.name].Mansion < mansion))];
        var camp = items.GetItemByName("MERC_CAMP_L1")!;
        var best = camp.masteries.Last(level => level.info.requireItems.All(needed => needed.Key.masteryLevel < mansion));
        _beds = best.sceneItemInfo.campCapacity * items.GetTownCenterLimit(mansion - 1, camp.itemId);
    }

    /// <summary>
    /// Of a player who has just come to the level at which a boss's round opens. The first one is fought with those whom he is given.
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
    /// Each plan is built on another kind of merc. In each round of all kinds they change places, so that none always meets the same hoods.
    /// </summary>
    public Items.ItemConf MainOf(int plan) => _mercs[(plan + plan / _mercs.Length) % _mercs.Length];

    /// <summary>
    /// Full camps: half of them one kind, a shield before it, and somebody to help it; and the bosses, unless they are tired.
    /// </summary>
    public Dictionary<Items.ItemConf, int> Prepared(int plan, bool withBosses = true)
    {
        if (_given is not null) return _given;
        var main = MainOf(plan);
        Dictionary<Items.ItemConf, int> army = [];
        int left = _beds;
        if (Helps(main)) Add(main, 0.2);
        else
        {
            Add(_mercs.FirstOrDefault(static unit => unit.aiConfig.targetSameTeam), 0.12);
            if (!main.aiConfig.ignoreWalls) Add(_mercs.FirstOrDefault(static unit => unit.aiConfig.damageType == "bomber"), 0.08);
        }
        Add(_mercs.Where(static unit => !Helps(unit) && unit.aiConfig.hoverHeight <= 0)
            .MaxBy(static unit => unit.aiConfig.healthPoints / unit.sceneItemInfo.unitSpace), 0.25);
        Add(Helps(main) ? _mercs.Where(static unit => !Helps(unit)).MaxBy(static unit => unit.sceneItemInfo.unitSpace) : main, 1);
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

    /// <summary>Half of the camps, whoever was there, and no boss.</summary>
    public Dictionary<Items.ItemConf, int> Careless(Dice dice)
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

    /// <summary>He wins no fight alone.</summary>
    public static bool Helps(Items.ItemConf unit) => unit.aiConfig is { targetSameTeam: true } or { damageType: "bomber" };
}
