using System.Globalization;
using Server;

namespace Balance;

/// <summary>A hood as raids find it, with its guards as good as its owner has made them.</summary>
static class Target
{
    /// <param name="mansion">Its level, from 1.</param>
    /// <param name="number">Each is another one.</param>
    public static Json Hood(Items items, int mansion, int number)
    {
        Dice dice = new((ulong)(mansion * 1000 + number));
        var hood = new HoodPlan(items, mansion, 0.75 + number % 6 * 0.05, (BuildStyle)(number % 5), dice).Make();
        var taught = Neighbours.ResearchesOf(mansion, items);
        Json things = Json.NewObject();
        foreach (var (instance, item) in hood)
        {
            things[instance] = SceneItem.Write(item);
            if (item.Guards is null) continue;
            var crew = things[instance]![ThingField.Guards] = Json.NewObject();
            foreach (var (unit, count, _) in Camp.Entries(item.Guards)) crew[Text(Taught(items.GetItem(unit)!, taught).itemIdOrg)] = count;
        }
        return things;
    }

    /// <summary>With the loot of a neighbour whom nobody has raided for long, neither lucky nor unlucky.</summary>
    public static Battlefield Filled(Json hood, Items items)
    {
        var things = hood.Keys.Select(instance => SceneItem.Read(hood[instance]!, items)).OfType<SceneItem>();
        var (cash, product) = Neighbour.WorthOf(Neighbour.EarnedInAnHour(things, items));
        return Battlefield.Of(hood.Copy(), new((cash.Least + cash.Most) / 2, (product.Least + product.Most) / 2), items);
    }

    /// <param name="round">A boss's fight.</param>
    public static Json Hood(Items items, Backstage backstage, Items.ItemConf round) => BossHoods.Things(round.name, items, backstage);

    /// <summary>A unit as good as research has made it.</summary>
    public static Items.ItemConf Taught(Items.ItemConf unit, IReadOnlyDictionary<string, long> researches) =>
        unit.linkedResearchConf is { } research ? unit.AtLevel((int)researches.GetValueOrDefault(Text(research.itemId))) : unit;

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
