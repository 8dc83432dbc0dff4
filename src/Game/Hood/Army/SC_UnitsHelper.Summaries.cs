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
    /// Counts by class, and the room of the camps: <c>{"mobsCount":5,...,"mobCampSpaceAvailable":16,"mobCampSpaceUsed":5}</c>.
    /// What is called available is all the room there is.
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

    /// <summary>All of the player's who can guard something, and how many of them do.</summary>
    public IEnumerable<(Items.ItemConf Unit, int Assigned, int Total)> GetPossibleCrew()
    {
        var summary = GetUnitsAssignedSummary();
        foreach (var unit in GetAssignableUnits())
            if (summary.unitsTotal.GetValueOrDefault(unit.itemId) is > 0 and var total)
                yield return (unit, summary.unitsAssigned.GetValueOrDefault(unit.itemId), total);
    }

    /// <summary>All who can do jobs. Whoever guards something comes along, too.</summary>
    public List<AttackLogUnitItemOptions> GetThugs() =>
        [.. GetPossibleCrew().Where(static kind => kind.Unit.sceneItemInfo.classType == ClassTypes.Mob)
            .Select(static kind => new AttackLogUnitItemOptions { itemId = kind.Unit.itemId, unitCount = kind.Total })];

    /// <summary>All who can guard buildings.</summary>
    public static IEnumerable<Items.ItemConf> GetAssignableUnits() => GetListed("UNITS_LIST", "ASSIGN_LIST");

    /// <summary>The units of a list of the configuration, in its order, as good as research has made them.</summary>
    public static IEnumerable<Items.ItemConf> GetListed(string group, string name)
    {
        if (Items.instance.GetGroupItem(group, name) is not { } list) yield break;
        foreach (var (id, _) in Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
            if (Items.instance.GetUnitConfCurrentMasteryLevel(id, User.instance) is { } unit) yield return unit;
    }

    /// <summary>Who can fight at once, in the order in which they are offered.</summary>
    /// <param name="ignoreClanBuilding">Without those whom the gang has sent.</param>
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

    /// <summary>Those whom the gang has sent.</summary>
    public List<AttackLogUnitItemOptions> GetClanUnits()
    {
        var counts = GetInstanceUnitCounts(_clanBuildingInstanceId);
        return [.. AttackOrder().Where(counts.ContainsKey)
            .Select(unit => new AttackLogUnitItemOptions { itemId = unit, unitCount = counts[unit],
                showCurrentLevel = true, isClanUnit = true })];
    }

    /// <summary>All who can fight, as they are offered.</summary>
    public static IEnumerable<int> AttackOrder()
    {
        const int Never = -1;
        return Items.instance.GetGroupItem("UNITS_LIST", "ATTACK_UNITS") is not { } list ? []
            : Items.instance.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId)
                .Where(static entry => entry.Order != Never).Select(static entry => entry.ItemId);
    }
}
