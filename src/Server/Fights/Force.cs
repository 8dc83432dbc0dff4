using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Whom a player can send into a fight. Units go by the id of the level that he has taught them.</summary>
static class Force
{
    /// <summary>All his mercs, and the bosses who are well enough.</summary>
    public static Json Gather(Player player, Facts facts, Items items, long now)
    {
        Json units = Json.NewObject();
        if (items.GetGroupItem("UNITS_LIST", "ATTACK_UNITS") is not { } list) return units;
        foreach (var (id, order) in items.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
        {
            if (order < 0 || items.GetUnitConfCurrentMasteryLevel(id, facts) is not { } unit || items.GetUnitCount(facts, id) is not (> 0 and var count)) continue;
            string boss = Key(id);
            if (player.Bosses.Has(boss) && unit.sceneItemInfo.GetBossHealth(player.Bosses[boss], now) < items.GetGameConfig("BSUMHA", 0)) continue;
            units[Key(unit.itemIdOrg)] = count;
        }
        return units;
    }

    /// <summary>Trained, but without a bed yet. A squad may take them along.</summary>
    public static Json GatherReady(Facts facts, Items items)
    {
        Json units = Json.NewObject();
        foreach (string building in facts.TrainingQueue.Keys)
        {
            var queue = facts.TrainingQueue[building]!["list"];
            for (int index = 0; index < (queue?.Count ?? 0); index++)
            {
                if (Util.GetInt(queue![index], ["_ready"]) is not (> 0 and var ready) || items.GetUnitConfCurrentMasteryLevel(Util.GetInt(queue[index], ["iid"]), facts) is not { } unit) continue;
                units[Key(unit.itemIdOrg)] = Util.GetInt(units, [Key(unit.itemIdOrg)]) + ready;
            }
        }
        return units;
    }

    /// <summary>Mercs don't come back from a fight. Bosses do, and are tired.</summary>
    public static void Spend(Json used, Player player, Facts facts, Items items, long now)
    {
        foreach (string key in used.Keys)
        {
            var unit = items.GetItem(int.Parse(key, CultureInfo.InvariantCulture))!;
            string id = Key(unit.itemId);
            if (unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss) player.Bosses[id] = unit.sceneItemInfo.GetBossRegainTimeAfterFight(player.Bosses[id], now);
            else Remove(facts.Units, unit.itemId, Util.GetInt(used, [key]));
        }
    }

    static void Remove(Json camps, int unit, int count)
    {
        foreach (string camp in camps.Keys.ToArray())
        {
            int here = Math.Min(count, Util.GetInt(camps, [camp, Key(unit)]));
            if (here <= 0) continue;
            Camp.Add(camps, camp, unit, -here);
            count -= here;
        }
    }

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);
}
