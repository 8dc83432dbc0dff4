using static Catalogue.Items;

namespace Game;

/// <summary>An item that a level unlocks.</summary>
/// <param name="Count">Number of further items that the player can build;
/// 0 if the level is a requirement for this item or for its level.</param>
/// <param name="IsFirst">True if the player could not build any of these items before.</param>
public sealed record Unlock(ItemConf Item, int Count, bool IsFirst = false);

static class Unlocks
{
    /// <summary>
    /// Returns the items that a mansion allows in addition to its previous level, and everything that requires this level.
    /// </summary>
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
