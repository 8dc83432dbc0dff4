using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>What holds up those who raid a player while he is away: guns, towers, traps and fences.</summary>
static class Defences
{
    /// <summary>Part of all that a mansion allows which people have, as a rule; and what the rest of it is worth.</summary>
    const float Usual = 0.6f, Worth = 0.6f;

    /// <returns>Above 0 for whoever is guarded better than others, as in <see cref="Temper"/>.</returns>
    public static float Rate(IEnumerable<HoodItem> hood, Items items)
    {
        var all = hood.ToLookup(static thing => thing.Conf.itemId);
        int mansion = all[items.GetItemByName("TC_L1")!.itemId].Select(static house => house.Conf.masteryLevel).DefaultIfEmpty().Max();
        float[] parts = [.. items.GetGroup("SCENE_ITEMS")!.AllItems()
            .Where(static item => item.masteryLevel == 0 && item.sceneItemInfo.classType
                is ClassTypes.Turret or ClassTypes.Tower or ClassTypes.Mine or ClassTypes.Wall)
            .Select(kind => (kind.itemId, Most: Math.Max(0, items.GetTownCenterLimit(mansion, kind.itemId)) * kind.masteries
                .Count(level => level.info.requireItems.All(needed => needed.Key.masteryLevel <= mansion))))
            .Where(static kind => kind.Most > 0)
            .Select(kind => (float)all[kind.itemId].Where(Works).Sum(static gun => gun.Conf.masteryLevel + 1) / kind.Most)];
        return parts.Length == 0 ? 0 : (parts.Average() - Usual) * Worth;
    }

    /// <summary>A gun that needs somebody is silent without him.</summary>
    static bool Works(HoodItem gun) => !gun.IsFirstBuild
        && (gun.Conf.sceneItemInfo.assignCapacity == 0 || Camp.Entries(gun.Crew).Any(static unit => unit.Count > 0));
}
