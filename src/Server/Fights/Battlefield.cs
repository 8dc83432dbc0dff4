using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>
/// A copy of a hood at the beginning of an attack. The fight and its
/// replay use this copy, so that later changes by the owner don't matter.
/// </summary>
/// <param name="things">Items by instance id, in the client's format, including the loot in each of them.</param>
sealed class Battlefield(Json things, Items items)
{
    public Json Things { get; } = things;

    /// <summary>Area in which units can be dropped.</summary>
    public DropZone Zone { get; } = MakeZone(things, items);

    /// <summary>Creates a copy in which the loot is distributed among the buildings.</summary>
    public static Battlefield Of(Json things, Loot loot, Items items)
    {
        Battlefield field = new(things, items);
        foreach (var (instance, share) in loot.Spread([.. things.Keys.Where(instance => field.HealthOf(instance) > 0)
            .Select(instance => (instance, field.ConfOf(instance)!.sceneItemInfo.classType))]))
        {
            if (share.Cash > 0) things[instance]![ThingMark.Cash] = share.Cash;
            if (share.Product > 0) things[instance]![ThingMark.Product] = share.Product;
        }
        return field;
    }

    /// <summary>Total health of all buildings.</summary>
    public long Health => Things.Keys.Sum(HealthOf);

    /// <summary>Returns 0 for items that don't count towards the damage.</summary>
    public long HealthOf(string instance) => ConfOf(instance) is { } item ? FightScore.GetHealth(item) : 0;

    public bool CanBeDestroyed(string instance) => HealthOf(instance) > 0 || ConfOf(instance)?.sceneItemInfo.classType == ClassTypes.Wall;

    public bool IsMansion(string instance) => ConfOf(instance)?.sceneItemInfo.classType == ClassTypes.TownCenter;

    /// <summary>Level of the mansion, starting with 1.</summary>
    public int MansionLevel => 1 + Things.Keys.Where(IsMansion).Sum(instance => Util.GetInt(Things[instance], [ThingField.Level]));

    public int Guards => Things.Keys.Sum(instance => Camp.Entries(Things[instance]![ThingField.Guards]).Sum(static unit => unit.Count));

    public Loot LootIn(string instance) =>
        new(Util.GetLong(Things[instance], [ThingMark.Cash]), Util.GetLong(Things[instance], [ThingMark.Product]));

    Items.ItemConf? ConfOf(string instance) => Things[instance] is { } thing ? ConfOf(thing, items) : null;

    static Items.ItemConf? ConfOf(Json thing, Items items) =>
        items.GetItem(Util.GetInt(thing, [ThingField.Item]))?.AtLevel(Util.GetInt(thing, [ThingField.Level]));

    static DropZone MakeZone(Json things, Items items)
    {
        DropZone zone = new();
        foreach (string instance in things.Keys)
            if (ConfOf(things[instance]!, items) is { } item)
                zone.Add(item, Util.GetInt(things[instance], ["x"]), Util.GetInt(things[instance], ["z"]));
        return zone;
    }
}
