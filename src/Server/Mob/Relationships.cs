using Catalogue;

namespace Server;

/// <summary>
/// Relationships between players who have recruited each other by code. They depend on which player has the higher level.
/// </summary>
static class Relationships
{
    /// <summary>Returns the relationship to each member of the player's mob, as an item id. The newest member comes last.</summary>
    public static Json Of(Player player, Func<string, Player?> find, Items items)
    {
        var links = Json.NewObject();
        foreach (var (id, _) in player.Mob.OrderBy(static row => row.Value))
            if (find(id) is { } other) links[id] = RelationOf(other.Stats[Stat.Level] - player.Stats[Stat.Level], items).itemId;
        return links;
    }

    /// <summary>The relationships are sorted by level difference, beginning with the godfather.</summary>
    static Items.ItemConf RelationOf(long levelsAbove, Items items)
    {
        var all = items.GetGroup("RELATIONS")!.items;
        return all.FirstOrDefault(relation => levelsAbove >= Util.GetLong(relation.data, ["C", "lv"])) ?? all[^1];
    }
}
