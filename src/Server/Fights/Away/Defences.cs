using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>Rates how well a hood is protected while its owner is offline, by its guns, towers, traps, fences and guards.</summary>
static class Defences
{
    /// <summary>
    /// Share of the defences allowed by the mansion with which a hood repels as few raids as those of the
    /// residents, who neglect their defences. With each additional tenth, it repels one more raid in ten.
    /// </summary>
    const float Careless = 0.4f;

    /// <summary>Share of the thugs with a bed that need to be on guard for the full rating.</summary>
    const float Guards = 0.5f;

    /// <summary>Rates the defences of a hood.</summary>
    /// <returns>Above 0 if the hood is defended better than average, as in <see cref="Temperament"/>.</returns>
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

    /// <summary>Returns false for guns that need a gunner and have none, and during construction.</summary>
    static bool Works(HoodItem gun) => !gun.IsFirstBuild
        && (gun.Conf.sceneItemInfo.assignCapacity == 0 || Camp.Entries(gun.Guards).Any(static unit => unit.Count > 0));
}
