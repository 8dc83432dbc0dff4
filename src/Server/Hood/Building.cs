using Catalogue;

namespace Server;

/// <summary>A level that is being built.</summary>
static class Building
{
    /// <summary>Its time is not over. After that it waits for the player to look at it.</summary>
    public static bool IsRunning(SceneItem item, Facts facts, Items items, long now) =>
        item.NextLevel >= 0 && Items.GetTimeRemaining(item.BuildBegan, Level(item, items).buildInfo.GetBuildTime(items, facts), now) > 0;

    public static Items.ItemConf Level(SceneItem item, Items items) => items.GetItem(item.Item)!.AtLevel(item.NextLevel);
}
