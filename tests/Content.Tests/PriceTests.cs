/*
 * Works out what a player can own at each mansion level and checks that the storages can hold the
 * prices and that the income covers the wages. Offered lists the building levels that a mansion
 * unlocks, and Most tells how many of a kind it allows. Mansions count from 1 to 10 here but from
 * 0 in the data, hence the many - 1. Prices are negative amounts in the data, so they are negated
 * before each comparison.
 */
namespace Content.Tests;

/// <summary>Players can always reach the next mansion level.</summary>
public sealed class PriceTests
{
    static readonly IReadOnlyList<Items.ItemConf> Mansions = Authored.Item("TC_L1").masteries;

    public static TheoryData<int> Levels => [.. Enumerable.Range(1, 10)];

    /// <summary>The storages that a mansion level allows can hold the price of the most expensive item on offer.</summary>
    [Theory, MemberData(nameof(Levels))]
    public void Storages_can_hold_the_price_of_every_available_item(int mansion)
    {
        var offered = Offered(mansion);
        // Keeps the highest available level of each building: it has no next level, or the next
        // one is not offered yet.
        var stores = offered.Where(item => item.nextMastery is not { } next || !offered.Contains(next)).ToList();
        // Adds the storage of the mansion to that of all allowed buildings. A mansion with 1,000
        // and two depots with 5,000 each give 11,000.
        long Room(Func<Items.BuildConf, long> storage) =>
            storage(Mansions[mansion - 1].buildInfo)
                + stores.Where(item => item.group.groupName != "TOWN_CENTER").Sum(item => storage(item.buildInfo) * Most(item, mansion));
        // The next mansion is paid from the storages of the current one. The last mansion has no
        // successor.
        var next = mansion < 10 ? [Mansions[mansion]] : Array.Empty<Items.ItemConf>();
        long cash = Room(build => build.cashStorageTotal), product = Room(build => build.productStorageTotal);
        Authored.None(offered.Concat(next).Where(item => -item.buildInfo.cash > cash || -item.buildInfo.product > product)
            .Select(item =>
                $"{item.name} costs {-item.buildInfo.cash} and {-item.buildInfo.product}; there is room for {cash} and {product}"));
    }

    /// <summary>The storages can be upgraded one by one: each upgrade costs at most what the others can hold.</summary>
    [Fact]
    public void Storages_can_hold_the_price_of_their_next_upgrade()
    {
        string[] kinds = ["LAUNDROMAT_L1", "DEPOT_L1"];
        // Holds the level of each storage built so far, counted from 0. It is kept from one
        // mansion to the next.
        Dictionary<string, List<int>> built = kinds.ToDictionary(kind => kind, _ => new List<int>());
        for (int mansion = 1; mansion <= 10; mansion++)
        {
            // This must come before the loop below, while the storages are still those of the
            // previous mansion.
            Assert.True(mansion == 1 || -Mansions[mansion - 1].buildInfo.cash <= Cash(mansion - 1),
                $"mansion {mansion} cannot be saved for");
            // Repeats until a whole round builds nothing, because each new storage can make the
            // next one affordable.
            for (bool went = true; went;)
            {
                went = false;
                foreach (string kind in kinds)
                {
                    var levels = Authored.Item(kind).masteries;
                    // -1 stands for a building that is still to be placed. Once all allowed ones
                    // stand, the lowest is upgraded first. Min needs at least one building, so the
                    // first mansion must allow both kinds.
                    int lowest = built[kind].Count < Most(levels[0], mansion) ? -1 : built[kind].Min();
                    if (lowest + 1 >= levels.Count || !Offered(mansion).Contains(levels[lowest + 1])) continue;
                    Assert.True(-levels[lowest + 1].buildInfo.cash <= Cash(mansion),
                        $"{levels[lowest + 1].name} cannot be paid with mansion {mansion}");
                    // For a new building this removes nothing, as -1 is never in the list.
                    built[kind].Remove(lowest);
                    built[kind].Add(lowest + 1);
                    went = true;
                }
            }
        }

        long Cash(int mansion) =>
            Mansions[mansion - 1].buildInfo.cashStorageTotal
                + kinds.Sum(kind => built[kind].Sum(level => Authored.Item(kind).masteries[level].buildInfo.cashStorageTotal));
    }

    /// <summary>The wages for full camps of thugs are a small part of the income.</summary>
    [Theory, MemberData(nameof(Levels))]
    public void Wages_are_at_most_four_percent_of_the_income(int mansion)
    {
        var offered = Offered(mansion);
        var best = offered.Where(item => item.nextMastery is not { } next || !offered.Contains(next)).ToList();
        long income = best.Sum(item => item.buildInfo.incomeTotal * Most(item, mansion)),
            beds = best.Where(item => item.group.groupName == "MOB_CAMP")
                .Sum(item => item.sceneItemInfo.campCapacity * Most(item, mansion));
        var thugs = Authored.Items.GetGroupItem("TRAIN_LIST", "MOB_LIST")!;
        // Takes the highest upkeep per bed among the thugs that can be trained at this mansion
        // level, as if they filled every camp.
        double wage = Authored.Items.GetItemsListSortByOrder(thugs.data["C"]!["sci"], thugs.itemId)
            .Select(entry => Authored.Items.GetItem(entry.ItemId)!).Where(thug => offered.Contains(thug.info.requireTrainingCentre!))
            .Max(thug => (double)thug.buildInfo.upkeep / thug.sceneItemInfo.unitSpace);
        // For example, 100 beds at a wage of 2 cost 200 and need an income of at least 5,000.
        Assert.InRange(beds * wage, 0, income * 0.04);
    }

    /// <summary>Building levels that are available with this mansion level.</summary>
    static HashSet<Items.ItemConf> Offered(int mansion) => [.. Authored.All("SCENE_ITEMS").Where(item =>
        Most(item, mansion) > 0 && item.group.groupName != "TOWN_CENTER"
            && item.info.requireItems.Keys.All(needed => needed.group.groupName != "TOWN_CENTER" || needed.masteryLevel < mansion))];

    /// <summary>
    /// Offered asks for more than 0, so items with a negative limit do not count as available.
    /// </summary>
    static int Most(Items.ItemConf item, int mansion) => Authored.Items.GetTownCenterLimit(mansion - 1, item.itemId);
}
