/*
 * Answers which level of a unit a player has and how many units and how much space the camps hold;
 * both camp figures come from UnitsOf, and the training queue uses them for free space and for
 * training times that grow with the count.
 */
using Basics;

namespace Catalogue;

public sealed partial class Items
{
    /// <summary>Returns the unit at the level to which the player has researched it.</summary>
    public ItemConf? GetUnitConfCurrentMasteryLevel(int unitId, IPlayerFacts player) =>
        GetItem(unitId) is not { } unit ? null
            : unit.linkedResearchConf is { } research ? unit.AtLevel(GetResearchMasteryLevel(research.itemId, player)) : unit;

    public static int GetResearchMasteryLevel(int researchId, IPlayerFacts player) => Util.GetInt(player.Researches, [$"{researchId}"]);

    /// <summary>Number of these units in all camps, including guards.</summary>
    public int GetUnitCount(IPlayerFacts player, int unitId)
    {
        int count = 0;
        foreach (string camp in player.Units.Keys)
            count += UnitsOf(player, camp).Where(unit => unit.Conf.itemId == unitId).Sum(unit => unit.Count);
        return count;
    }

    /// <summary>
    /// A queued unit leaves its queue when it moves into a camp, so the two counts don't overlap.
    /// </summary>
    public int GetTotalUnitsCountTrainingAndCamps(IPlayerFacts player, int unitId) =>
        GetUnitCount(player, unitId) + GetUnitTotalTrainingCount(player, unitId);

    public int GetSpaceUsedInCamp(IPlayerFacts player, string campId) =>
        UnitsOf(player, campId).Sum(unit => unit.Count * unit.Conf.sceneItemInfo.unitSpace);

    /// <summary>
    /// Skips entries marked as guards and ids without an item, so these add neither to counts nor
    /// to used space.
    /// </summary>
    IEnumerable<(ItemConf Conf, int Count)> UnitsOf(IPlayerFacts player, string campId)
    {
        foreach (var (unit, count, isGuard) in Camp.Entries(player.Units[campId]))
            if (!isGuard && GetItem(unit) is { } conf) yield return (conf, count);
    }
}
