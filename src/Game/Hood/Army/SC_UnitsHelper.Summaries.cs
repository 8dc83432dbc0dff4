using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SC_UnitsHelper
{
    static readonly string[] SummaryKeys =
    [
        "mobsCount", "mercsCount", "bossesCount", "assignedMobs", "assignedBosses",
        "bossCampSpaceAvailable", "bossCampSpaceUsed", "mercCampSpaceAvailable",
        "mercCampSpaceUsed", "mobCampSpaceAvailable", "mobCampSpaceUsed",
    ];

    /// <summary>
    /// Returns the number of units in each class, and the space in the camps:
    /// <c>{"mobsCount":5,...,"mobCampSpaceAvailable":16,"mobCampSpaceUsed":5}</c>.
    /// The values called "available" contain the whole capacity, not the free space.
    /// </summary>
    public Json GetUnitsSummary()
    {
        Dictionary<string, long> sums = SummaryKeys.ToDictionary(static key => key, static _ => 0L);
        foreach (string building in _units.Keys)
        {
            if (parent.itemsHelper.GetSceneItem(building)?.itemConf!.sceneItemInfo is not { } house) continue;
            long used = 0;
            foreach (var (conf, count, isGuard) in UnitsOf(_units[building]))
            {
                if (!isGuard) used += count * conf.sceneItemInfo.unitSpace;
                Count(conf.sceneItemInfo.classType switch
                {
                    ClassTypes.Mob => isGuard ? "assignedMobs" : "mobsCount",
                    ClassTypes.Boss => isGuard ? "assignedBosses" : "bossesCount",
                    ClassTypes.Merc when !isGuard => "mercsCount",
                    _ => null,
                }, count);
            }
            string? camp = house.classType switch { ClassTypes.MobCamp => "mobCamp",
                ClassTypes.MercCamp => "mercCamp", ClassTypes.BossCamp => "bossCamp", _ => null };
            if (camp is null) continue;
            Count(camp + "SpaceAvailable", house.campCapacity);
            Count(camp + "SpaceUsed", used);
        }
        Json summary = new();
        foreach (string key in SummaryKeys) summary[key] = sums[key];
        return summary;

        void Count(string? key, long more)
        {
            if (key is not null) sums[key] += more;
        }
    }

    public UnitsSummary GetUnitsAssignedSummary()
    {
        UnitsSummary summary = new();
        foreach (string building in _units.Keys)
        {
            foreach (var (conf, count, isGuard) in UnitsOf(_units[building]))
            {
                if (isGuard)
                {
                    Add(summary.unitsAssigned, conf.itemId, count);
                    summary.unitsAssignedCountTotal += count;
                    if (conf.sceneItemInfo.classType == ClassTypes.Mob) summary.unitsAssignedCountMobs += count;
                }
                else if (conf.sceneItemInfo.isAssignableUnit) Add(summary.unitsTotal, conf.itemId, count);
            }
        }
        return summary;
    }

    /// <summary>Returns all units of the player that can guard buildings, with the number of units that already do.</summary>
    public IEnumerable<(Items.ItemConf Unit, int Assigned, int Total)> GetPossibleCrew()
    {
        var summary = GetUnitsAssignedSummary();
        foreach (var unit in GetAssignableUnits())
            if (summary.unitsTotal.GetValueOrDefault(unit.itemId) is > 0 and var total)
                yield return (unit, summary.unitsAssigned.GetValueOrDefault(unit.itemId), total);
    }

    /// <summary>Returns all thugs, the units that do jobs. Those who guard a building are included.</summary>
    public List<AttackLogUnitItemOptions> GetThugs() =>
        [.. GetPossibleCrew().Where(static kind => kind.Unit.sceneItemInfo.classType == ClassTypes.Mob)
            .Select(static kind => new AttackLogUnitItemOptions { itemId = kind.Unit.itemId, unitCount = kind.Total })];

    /// <summary>Returns all kinds of units that can guard buildings.</summary>
    public static IEnumerable<Items.ItemConf> GetAssignableUnits() => GetListed("UNITS_LIST", "ASSIGN_LIST");

    /// <summary>Returns the units of a configured list in its order, each at the player's current research level.</summary>
    public static IEnumerable<Items.ItemConf> GetListed(string group, string name)
    {
        if (Items.instance.GetGroupItem(group, name) is not { } list) yield break;
        foreach (var (id, _) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
            if (Items.instance.GetUnitConfCurrentMasteryLevel(id, User.instance) is { } unit) yield return unit;
    }

    /// <summary>Returns the units that the player can use in an attack, in display order.</summary>
    /// <param name="ignoreClanBuilding">True to leave out backup units sent by the gang.</param>
    public List<AttackLogUnitItemOptions> GetAllAvailableAttackUnits(bool ignoreClanBuilding)
    {
        Dictionary<int, int> counts = GetAllUnitCounts(null, ignoreClanBuilding), ready = GetReadyStateUnitCounts();
        return [.. AttackOrder().Where(unit => counts.GetValueOrDefault(unit) > 0 || ready.ContainsKey(unit))
            .Select(unit => new AttackLogUnitItemOptions
        {
            itemId = unit, unitCount = counts.GetValueOrDefault(unit),
            unitCountReady = ready.GetValueOrDefault(unit), showBossHealthStatus = true, showCurrentLevel = true,
        })];
    }

    /// <summary>Returns the backup units sent by the gang.</summary>
    public List<AttackLogUnitItemOptions> GetClanUnits()
    {
        var counts = GetInstanceUnitCounts(_clanBuildingInstanceId);
        return [.. AttackOrder().Where(counts.ContainsKey)
            .Select(unit => new AttackLogUnitItemOptions { itemId = unit, unitCount = counts[unit],
                showCurrentLevel = true, isClanUnit = true })];
    }

    /// <summary>Returns the ids of all units that can attack, in display order.</summary>
    public static IEnumerable<int> AttackOrder()
    {
        const int Never = -1;
        return Items.instance.GetGroupItem("UNITS_LIST", "ATTACK_UNITS") is not { } list ? []
            : Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId)
                .Where(static entry => entry.Order != Never).Select(static entry => entry.ItemId);
    }
}
