using System.Globalization;
using Server;

namespace Balance;

/// <summary>Creates hoods for simulated raids. Their guards have the level that their owner has researched.</summary>
static class Target
{
    /// <param name="mansion">Level of the mansion, starting at 1.</param>
    /// <param name="number">Each number gives a different hood.</param>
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
            foreach (var (unit, count, _) in Camp.Entries(item.Guards))
                crew[Text(AtResearchedLevel(items.GetItem(unit)!, taught).itemIdOrg)] = count;
        }
        return things;
    }

    /// <summary>Adds the average loot of a neighbour who has not been raided for a long time.</summary>
    public static Battlefield WithLoot(Json hood, Items items)
    {
        var things = hood.Keys.Select(instance => SceneItem.Read(hood[instance]!, items)).OfType<SceneItem>();
        var (cash, product) = ResidentTarget.WorthOf(ResidentTarget.EarnedInAnHour(things, items));
        return Battlefield.Of(hood.Copy(), new((cash.Least + cash.Most) / 2, (product.Least + product.Most) / 2), items);
    }

    /// <param name="round">Round of a boss fight.</param>
    public static Json Hood(Items items, Backstage backstage, Items.ItemConf round) => BossHoods.Things(round.name, items, backstage);

    /// <summary>Returns a unit at the level to which it has been researched.</summary>
    public static Items.ItemConf AtResearchedLevel(Items.ItemConf unit, IReadOnlyDictionary<string, long> researches) =>
        unit.linkedResearchConf is { } research ? unit.AtLevel((int)researches.GetValueOrDefault(Text(research.itemId))) : unit;

    static string Text(int id) => id.ToString(CultureInfo.InvariantCulture);
}
