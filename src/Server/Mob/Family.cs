using Catalogue;

namespace Server;

/// <summary>Whoever has joined by a code is family. Who has come further decides what they are to each other.</summary>
static class Family
{
    /// <summary>Each relative with the item of what he is.</summary>
    public static Json Of(Player player, Func<string, Player?> find, Items items)
    {
        var links = Json.NewObject();
        foreach (var (id, _) in player.Mob)
            if (find(id) is { } other) links[id] = RelationOf(other.Stats[Stat.Level] - player.Stats[Stat.Level], items).itemId;
        return links;
    }

    /// <summary>The closest to a godfather stands first.</summary>
    static Items.ItemConf RelationOf(long levelsAbove, Items items)
    {
        var all = items.GetGroup("RELATIONS")!.items;
        return all.FirstOrDefault(relation => levelsAbove >= Util.GetLong(relation.data, ["C", "lv"])) ?? all[^1];
    }
}
