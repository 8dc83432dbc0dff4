using System.Globalization;
using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>
/// The units of residents, as other players see them: all units that
/// the mansion allows, at the level that they have reached by research.
/// </summary>
sealed class Followers(Items items)
{
    readonly Dictionary<int, Json> _known = [];

    /// <summary>Returns the units of a resident.</summary>
    /// <param name="mansion">Level of the mansion, starting with 1.</param>
    /// <returns>Item ids as text.</returns>
    public Json Of(int mansion)
    {
        if (_known.TryGetValue(mansion, out var known)) return known;
        var taught = Neighbours.ResearchesOf(mansion, items);
        var bosses = HoodPlan.GetBosses(mansion, items).ToHashSet();
        var units = Json.List();
        foreach (var unit in Kinds().Where(unit => unit.sceneItemInfo.classType == ClassTypes.Boss
            ? bosses.Contains(unit.itemId) : HoodPlan.CanTrain(unit, mansion)))
        {
            long level = unit.linkedResearchConf is { } research
                ? taught.GetValueOrDefault(research.itemId.ToString(CultureInfo.InvariantCulture)) : 0;
            units.Add(unit.AtLevel((int)level).itemIdOrg.ToString(CultureInfo.InvariantCulture));
        }
        return _known[mansion] = units;
    }

    IEnumerable<Items.ItemConf> Kinds()
    {
        foreach (string name in (string[])["ATTACK_UNITS", "ASSIGN_LIST"])
            if (items.GetGroupItem("UNITS_LIST", name) is { } list)
                foreach (var unit in items.GetItems(list.data["C"]?["sci"]))
                    // bosses are in both lists
                    if (name == "ATTACK_UNITS" || unit.sceneItemInfo.classType != ClassTypes.Boss) yield return unit;
    }

    /// <summary>Returns the units in the camps of a hood. The most advanced kinds that the mansion allows share the beds.</summary>
    public Dictionary<string, Json> HouseIn(IEnumerable<KeyValuePair<string, SceneItem>> hood, int mansion)
    {
        const int Latest = 3;
        var kinds = Kinds().Where(unit => HoodPlan.CanTrain(unit, mansion))
            .OrderByDescending(static unit => unit.info.requireTrainingCentre!.masteryLevel)
            .ToLookup(static unit => unit.info.requireTrainingCentre!.sceneItemInfo.linkedCampItemId);
        Dictionary<string, Json> camps = [];
        foreach (var (instance, camp) in hood.Where(row => kinds.Contains(row.Value.Item)))
        {
            int beds = items.GetItem(camp.Item)!.AtLevel(camp.Level).sceneItemInfo.campCapacity;
            camps[instance] = Json.NewObject();
            foreach (var unit in kinds[camp.Item].Take(Latest))
                camps[instance][$"{unit.itemId}"] = beds / Latest / unit.sceneItemInfo.unitSpace;
        }
        return camps;
    }
}
