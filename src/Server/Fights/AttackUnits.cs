using System.Globalization;
using Catalogue;

namespace Server;

/// <summary>Determines the units that a player can send into a fight. They are identified by the item id of their current level.</summary>
static class AttackUnits
{
    /// <summary>Returns the mercs in the player's camps, and the bosses that are healthy enough.</summary>
    public static Json Gather(Player player, Facts facts, Items items, long now)
    {
        Json units = Json.NewObject();
        if (items.GetGroupItem("UNITS_LIST", "ATTACK_UNITS") is not { } list) return units;
        string[] camps = [.. Camps(facts, items)];
        foreach (var (id, order) in items.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
        {
            string key = Key(id);
            int count = camps.Sum(camp => Util.GetInt(facts.Units[camp], [key]));
            if (order < 0 || count <= 0 || items.GetUnitConfCurrentMasteryLevel(id, facts) is not { } unit) continue;
            if (player.Bosses.Has(key)
                && unit.sceneItemInfo.GetBossHealth(player.Bosses[key], now) < items.GetGameConfig("BSUMHA", 0)) continue;
            units[Key(unit.itemIdOrg)] = count;
        }
        return units;
    }

    /// <summary>Returns the units that the player has received from gang members.</summary>
    public static Json GatherBackup(Facts facts, Items items)
    {
        Json units = Json.NewObject();
        if (items.FindGangHouse(facts) is not { } house) return units;
        foreach (var (id, count, _) in Camp.Entries(facts.Units[house.InstanceId]))
            if (count > 0 && items.GetUnitConfCurrentMasteryLevel(id, facts) is { } unit) units[Key(unit.itemIdOrg)] = count;
        return units;
    }

    /// <summary>Returns the camps of the player's own units, without the gang house.</summary>
    public static IEnumerable<string> Camps(Facts facts, Items items)
    {
        string? house = items.FindGangHouse(facts)?.InstanceId;
        return facts.Units.Keys.Where(camp => camp != house);
    }

    /// <summary>Returns trained units that are waiting for a bed. They can take part in a fight, too.</summary>
    public static Json GatherReady(Facts facts, Items items)
    {
        Json units = Json.NewObject();
        foreach (var entry in Waiting(facts))
            if (items.GetUnitConfCurrentMasteryLevel(Util.GetInt(entry, [QueueField.Unit]), facts)
                is { sceneItemInfo.classType: Items.SceneItemInfoClassTypes.Merc } unit)
                units[Key(unit.itemIdOrg)] = Util.GetInt(units, [Key(unit.itemIdOrg)]) + Util.GetInt(entry, [QueueField.Ready]);
        return units;
    }

    /// <summary>Removes the mercs that were used. Bosses return, but have to recover.</summary>
    public static void Spend(Json used, Player player, Facts facts, Items items, long now)
    {
        foreach (string key in used.Keys)
        {
            if (items.GetItem(int.Parse(key, CultureInfo.InvariantCulture)) is not { } unit) continue; // the unit no longer exists
            string id = Key(unit.itemId);
            if (unit.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss)
                player.Bosses[id] = unit.sceneItemInfo.GetBossRegainTimeAfterFight(player.Bosses[id], now);
            else Remove(facts, items, unit.itemId, Util.GetInt(used, [key]));
        }
    }

    /// <summary>Removes the units of gang members that were used.</summary>
    public static void SpendBackup(Json used, Facts facts, Items items)
    {
        if (items.FindGangHouse(facts) is not { } house) return;
        foreach (string key in used.Keys)
            if (items.GetItem(int.Parse(key, CultureInfo.InvariantCulture)) is { } unit)
                Camp.Add(facts.Units, house.InstanceId, unit.itemId, -Util.GetInt(used, [key]));
    }

    /// <summary>Removes units, first from the camps, then from those that are waiting for a bed.</summary>
    static void Remove(Facts facts, Items items, int unit, int count)
    {
        foreach (string camp in Camps(facts, items).ToArray())
        {
            int here = Math.Min(count, Util.GetInt(facts.Units, [camp, Key(unit)]));
            if (here <= 0) continue;
            Camp.Add(facts.Units, camp, unit, -here);
            count -= here;
        }
        foreach (var entry in Waiting(facts).Where(entry => Util.GetInt(entry, [QueueField.Unit]) == unit))
        {
            int ready = Util.GetInt(entry, [QueueField.Ready]), here = Math.Min(count, ready);
            entry[QueueField.Ready] = ready - here;
            count -= here;
        }
    }

    static IEnumerable<Json> Waiting(Facts facts)
    {
        foreach (string building in facts.TrainingQueue.Keys)
        {
            var list = facts.TrainingQueue[building]![QueueField.Batches];
            for (int index = 0; index < (list?.Count ?? 0); index++)
                if (Util.GetInt(list![index], [QueueField.Ready]) > 0) yield return list[index]!;
        }
    }

    static string Key(int id) => id.ToString(CultureInfo.InvariantCulture);
}
