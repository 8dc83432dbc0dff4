using static Catalogue.Items;

namespace Game;

/// <summary>Something that a level opens up.</summary>
/// <param name="Count">How many more of it there may be; 0 for what becomes possible at a level of its own.</param>
/// <param name="IsFirst">There could be none before.</param>
public sealed record Unlock(ItemConf Item, int Count, bool IsFirst = false);

static class Unlocks
{
    /// <summary>What a mansion of this level allows beyond the one below, and what asks for this level.</summary>
    public static IReadOnlyList<Unlock> Of(ItemConf level)
    {
        List<Unlock> found = [];
        var items = Catalogue.Items.instance;
        if (level.sceneItemInfo.classType == SceneItemInfoClassTypes.TownCenter)
        {
            foreach (var (id, limit) in items.GetTownCenterLimits()[level.masteryLevel])
            {
                int before = level.masteryLevel == 0 ? 0 : Math.Max(0, items.GetTownCenterLimit(level.masteryLevel - 1, id));
                if (limit > before && items.GetItem(id) is { } item) found.Add(new(item.AtLevel(0), limit - before, IsFirst: before == 0));
            }
        }
        foreach (var item in level.info.unlocksItems)
            if (item.marketGroup is not null && !found.Exists(unlock => unlock.Item.itemId == item.itemId)) found.Add(new(item, 0));
        return found;
    }
}
