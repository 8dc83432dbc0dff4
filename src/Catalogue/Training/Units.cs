using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>What a unit is at the player's present level of research.</summary>
    public ItemConf? GetUnitConfCurrentMasteryLevel(int unitId, IPlayerFacts player) =>
        GetItem(unitId) is not { } unit ? null : unit.linkedResearchConf is { } research ? unit.AtLevel(GetResearchMasteryLevel(research.itemId, player)) : unit;

    public static int GetResearchMasteryLevel(int researchId, IPlayerFacts player) => Util.GetInt(player.Researches, [$"{researchId}"]);

    /// <summary>All that live in his camps, crew included.</summary>
    public int GetUnitCount(IPlayerFacts player, int unitId)
    {
        int count = 0;
        foreach (string camp in player.Units.Keys) count += UnitsOf(player, camp).Where(unit => unit.Conf.itemId == unitId).Sum(unit => unit.Count);
        return count;
    }

    public int GetTotalUnitsCountTrainingAndCamps(IPlayerFacts player, int unitId) => GetUnitCount(player, unitId) + GetUnitTotalTrainingCount(player, unitId);

    public int GetSpaceUsedInCamp(IPlayerFacts player, string campId) => UnitsOf(player, campId).Sum(unit => unit.Count * unit.Conf.sceneItemInfo.unitSpace);

    /// <summary>Puts units into a camp, or takes them out when the count is below 0.</summary>
    public static void AddUnitsToCamp(Json units, string campId, int unitId, int count = 1)
    {
        if (units[campId] is not { IsObject: true } camp) units[campId] = camp = Json.NewObject();
        camp[$"{unitId}"] = Math.Max(0, Util.GetInt(camp, [$"{unitId}"]) + count);
    }

    IEnumerable<(ItemConf Conf, int Count)> UnitsOf(IPlayerFacts player, string campId)
    {
        if (player.Units[campId] is not { IsObject: true } camp) yield break;
        foreach (string unit in camp.Keys)
            // "101a" tells how many of them are crew: these have been counted already.
            if (int.TryParse(unit, out int id) && GetItem(id) is { } conf) yield return (conf, Util.GetInt(camp, [unit]));
    }
}
