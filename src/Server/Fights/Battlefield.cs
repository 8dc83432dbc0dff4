using Catalogue;
using ClassTypes = Catalogue.Items.SceneItemInfoClassTypes;

namespace Server;

/// <summary>A hood as it is when it is attacked. The fight and its replay see this copy, whatever its owner does meanwhile.</summary>
/// <param name="things">As the game is told them: by instance, with the loot that lies in each.</param>
sealed class Battlefield(Json things, Items items)
{
    public Json Things { get; } = things;

    /// <summary>Where units may be dropped.</summary>
    public DropZone Zone { get; } = MakeZone(things, items);

    /// <summary>With the loot where it lies.</summary>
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

    /// <summary>Of all houses.</summary>
    public long Health => Things.Keys.Sum(HealthOf);

    /// <summary>0 for what does not count.</summary>
    public long HealthOf(string instance) => ConfOf(instance) is { } item ? Spoils.GetHealth(item) : 0;

    public bool CanFall(string instance) => HealthOf(instance) > 0 || ConfOf(instance)?.sceneItemInfo.classType == ClassTypes.Wall;

    public bool IsMansion(string instance) => ConfOf(instance)?.sceneItemInfo.classType == ClassTypes.TownCenter;

    /// <summary>Counts from 1.</summary>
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
