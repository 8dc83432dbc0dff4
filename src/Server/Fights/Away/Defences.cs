using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>What holds up those who raid a player while he is away: guns, towers, traps, fences and whoever is on guard.</summary>
static class Defences
{
    /// <summary>
    /// Part of all that a mansion allows with which somebody holds as rarely as the city's people do, who think of their tills first.
    /// Each tenth more holds one more raid of ten.
    /// </summary>
    const float Careless = 0.4f;

    /// <summary>So many of the thugs for whom there are beds are enough to guard a hood.</summary>
    const float Guards = 0.5f;

    /// <returns>Above 0 for whoever is guarded better than others, as in <see cref="Temper"/>.</returns>
    public static float Rate(IEnumerable<HoodItem> hood, Items items)
    {
        var all = hood.ToLookup(static thing => thing.Conf.itemId);
        int mansion = all[items.GetItemByName("TC_L1")!.itemId].Select(static house => house.Conf.masteryLevel).DefaultIfEmpty().Max();
        List<float> parts = [];
        foreach (var kind in items.GetGroup("SCENE_ITEMS")!.AllItems().Where(IsDefence))
        {
            int most = Count(kind) * Levels(kind).Count();
            if (most > 0) parts.Add((float)all[kind.itemId].Where(Works).Sum(static gun => gun.Conf.masteryLevel + 1) / most);
        }
        var camp = items.GetItemByName("MOB_CAMP_L1")!;
        int beds = Count(camp) * Levels(camp).Max(static level => level.sceneItemInfo.campCapacity);
        int posted = all.SelectMany(static things => things).SelectMany(static thing => Camp.Entries(thing.Guards))
            .Sum(unit => unit.Count * items.GetItem(unit.Unit)?.sceneItemInfo.unitSpace ?? 0);
        parts.Add(Math.Min(1, posted / (Guards * beds)));
        return parts.Average() - Careless;

        int Count(Items.ItemConf kind) => Math.Max(0, items.GetTownCenterLimit(mansion, kind.itemId));
        IEnumerable<Items.ItemConf> Levels(Items.ItemConf kind) =>
            kind.masteries.Where(level => level.info.requireItems.All(needed => needed.Key.masteryLevel <= mansion));
    }

    static bool IsDefence(Items.ItemConf item) => item.masteryLevel == 0
        && item.sceneItemInfo.classType is ClassTypes.Turret or ClassTypes.Tower or ClassTypes.Mine or ClassTypes.Wall;

    /// <summary>A gun that needs somebody is silent without him.</summary>
    static bool Works(HoodItem gun) => !gun.IsFirstBuild
        && (gun.Conf.sceneItemInfo.assignCapacity == 0 || Camp.Entries(gun.Guards).Any(static unit => unit.Count > 0));
}
