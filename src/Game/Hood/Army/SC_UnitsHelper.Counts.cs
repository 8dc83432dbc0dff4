using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Game;

public sealed partial class SC_UnitsHelper
{
    /// <summary>Keys in <see cref="GetReadyStateUnitCounts"/> for the total number of waiting mercenaries, and of waiting thugs.</summary>
    public const int ReadyMercs = -1, ReadyMobs = -2;

    /// <summary>The buildings that house each class of units: catalogue group, and item name of the first level.</summary>
    static readonly Dictionary<ClassTypes, (string Group, string Item)> Houses = new()
    {
        [ClassTypes.MercCamp] = ("MERC_CAMP", "MERC_CAMP_L1"), [ClassTypes.Gang] = ("CLAN_BUILDING", "CLAN_BUILDING_L1"),
        [ClassTypes.BossCamp] = ("BOSS_CAMP", "BOSS_CAMP_L1"),
    };

    /// <summary>Returns the number of units in a camp by unit id. Units that guard a building are included.</summary>
    public Dictionary<int, int> GetInstanceUnitCounts(string instanceId)
    {
        Dictionary<int, int> counts = [];
        foreach (var (unit, count, isGuard) in Camp.Entries(_units[instanceId])) if (!isGuard && count > 0) counts[unit] = count;
        return counts;
    }

    /// <summary>Returns the number of units in all camps by unit id. Units that guard a building are included.</summary>
    /// <param name="units">Units in each camp; null for the player's own.</param>
    /// <param name="ignoreClanBuilding">True to leave out backup units sent by the gang.</param>
    public Dictionary<int, int> GetAllUnitCounts(Json? units = null, bool ignoreClanBuilding = false)
    {
        Dictionary<int, int> counts = [];
        units ??= _units;
        foreach (string building in units.Keys)
        {
            if (ignoreClanBuilding && building == _clanBuildingInstanceId) continue;
            foreach (var (conf, count, isGuard) in UnitsOf(units[building])) if (!isGuard) Add(counts, conf.itemId, count);
        }
        return counts;
    }

    public int GetUnitCount(int unitId) => GetAllUnitCounts().GetValueOrDefault(unitId);

    /// <summary>Returns the number of units that the player owns, including units in training.</summary>
    public int GetTotalUnitsCountTrainingAndCamps(int unitId) =>
        GetUnitCount(unitId) + parent.trainingHelper.GetUnitTotalTrainingCount(unitId);

    public int GetSpaceUsedInCamp(string instanceId) => Items.instance.GetSpaceUsedInCamp(User.instance, instanceId);

    /// <summary>Returns the used space and the capacity of all camps of a kind, by instance id.</summary>
    public Dictionary<string, (int Used, int Max)> GetSpaceUsedInCampsAndMax(int campItemId) =>
        parent.itemsHelper.GetGroupedInstances(campItemId)?.ToDictionary(static camp => camp.Key,
            camp => (GetSpaceUsedInCamp(camp.Key), camp.Value.itemConf!.sceneItemInfo.campCapacity)) ?? [];

    /// <summary>Returns the total capacity of the buildings for mercenaries, bosses or backup units; 0 for other classes.</summary>
    public long GetTotalCampCapacityByClassType(ClassTypes classType) =>
        Houses.TryGetValue(classType, out var house) && Items.instance.GetGroupItem(house.Group, house.Item) is { } first
            ? parent.itemsHelper.GetGroupedInstances(first.itemId)?.Values.Sum(static camp =>
                (long)camp.itemConf!.sceneItemInfo.campCapacity) ?? 0 : 0;

    /// <summary>Returns the space that units take in a camp.</summary>
    /// <param name="unitCounts">Number of units by unit id.</param>
    public static long GetTotalUnitSpace(IReadOnlyDictionary<int, int> unitCounts) =>
        unitCounts.Sum(static unit => (long)unit.Value * (Items.instance.GetItem(unit.Key)?.sceneItemInfo.unitSpace ?? 0));

    /// <summary>Returns the number of thugs in the player's own camps.</summary>
    public int GetTotalMobUnitCount()
    {
        int total = 0;
        foreach (string building in _units.Keys)
        {
            if (parent.itemsHelper.GetSceneItem(building)?.ownerId != User.instance.userId) continue;
            foreach (var (conf, count, isGuard) in UnitsOf(_units[building]))
                if (!isGuard && conf.sceneItemInfo.classType == ClassTypes.Mob) total += count;
        }
        return total;
    }

    /// <summary>
    /// Returns the number of trained units that wait for room in a camp, by unit
    /// id. Also contains <see cref="ReadyMercs"/> and <see cref="ReadyMobs"/>.
    /// </summary>
    public Dictionary<int, int> GetReadyStateUnitCounts()
    {
        Dictionary<int, int> counts = new() { [ReadyMercs] = 0, [ReadyMobs] = 0 };
        IPlayerFacts player = User.instance;
        var queues = player.TrainingQueue;
        foreach (string building in queues.Keys)
        {
            if (player.GetInstance(building)?.Conf.sceneItemInfo.classType is not { } classType) continue;
            for (int i = 0; queues[building]?[QueueField.Batches]?[i] is { } entry; i++)
            {
                int ready = Util.GetInt(entry, [QueueField.Ready]);
                if (ready <= 0 || Items.instance.GetItem(Util.GetInt(entry, [QueueField.Unit])) is not { } unit) continue;
                Add(counts, unit.itemId, ready);
                if (classType == ClassTypes.MercTrain) counts[ReadyMercs] += ready;
                if (classType == ClassTypes.MobTrain) counts[ReadyMobs] += ready;
            }
        }
        return counts;
    }

    static void Add(Dictionary<int, int> counts, int unit, int count) => counts[unit] = counts.GetValueOrDefault(unit) + count;

    /// <summary>Returns the units in a camp, without those that are missing in the catalogue.</summary>
    static IEnumerable<(Items.ItemConf Conf, int Count, bool IsGuard)> UnitsOf(Json? camp)
    {
        foreach (var (unit, count, isGuard) in Camp.Entries(camp))
            if (Items.instance.GetItem(unit) is { } conf) yield return (conf, count, isGuard);
    }
}
