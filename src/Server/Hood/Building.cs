using Catalogue;

namespace Server;

/// <summary>A level under construction.</summary>
static class Building
{
    /// <summary>Returns true until the construction time is over. After that, the level waits until the client finishes it.</summary>
    public static bool IsRunning(SceneItem item, Facts facts, Items items, long now) =>
        item.NextLevel >= 0 && Items.GetTimeRemaining(item.BuildBegan, Level(item, items).buildInfo.GetBuildTime(items, facts), now) > 0;

    public static Items.ItemConf Level(SceneItem item, Items items) => items.GetItem(item.Item)!.AtLevel(item.NextLevel);
}
