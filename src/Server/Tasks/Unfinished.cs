using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Counts what a player can still build and research with the highest mansion.</summary>
static class Unfinished
{
    /// <summary>Number of buildings and upgrades that have not been started, without those that need no time, such as fences.</summary>
    public static int CountBuilds(Player player, Items items)
    {
        int builds = player.Hood.Sum(row =>
            CountTimed(items.GetItem(row.Value.Item)!, from: Math.Max(row.Value.Level, row.Value.NextLevel) + 1));
        foreach (var (id, limit) in items.GetTownCenterLimits()[^1])
        {
            if (items.GetItem(id) is { sceneItemInfo.isWalkable: false } item)
                builds += CountTimed(item, from: 0) * Math.Max(0, limit - player.Hood.Count(row => row.Value.Item == id));
        }
        return builds;
    }

    /// <summary>Number of research levels that have not been started.</summary>
    public static int CountResearches(Player player, Items items) =>
        items.GetGroup("RESEARCHES")!.AllItems().Count(level => level.researchInfo?.linkedUnitConf is not null
            && level.masteryLevel >= player.Researches[level.itemId.ToString(CultureInfo.InvariantCulture)])
        - player.Hood.Count(static row => row.Value.Research != "");

    static int CountTimed(Items.ItemConf item, int from) => item.masteries.Skip(from).Count(static level => level.buildInfo.buildTime > 0);
}
