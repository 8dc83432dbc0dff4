/*
 * Checks the costs a player meets: diamonds for skipping time, prices that rise with the number
 * owned, refills of missing resources and discounts on large deals. Each test builds a catalogue
 * with just the settings or items it needs and a Player with matching stats. Costs in Price are
 * positive, while GetCostOnRequirement gives the change of diamonds, so its costs are negative.
 */
namespace Catalogue.Tests;

public sealed class PriceTests
{
    static string Setting(int id, string name, string value) => $$$"""{{{id}}} {{{name}}} {"C":{"v":"{{{value}}}"}}""";

    static Items Settings(string perMinute, string perDecade, string most) =>
        new Master().Group("GAME_CONFIGS", Setting(1, "SPCPM", perMinute),
            Setting(2, "SPCDP", perDecade), Setting(3, "SPCDT", most)).Read();

    /// <summary>
    /// The values fit a price per started minute of time, less perDecade percent for each power of
    /// ten in that price, but at most "most" percent. 3600 seconds cost 60, less 17.8 percent is
    /// 49.3, rounded up to 50. 86400 seconds cost 1440, and the limit of 25 percent gives 1080.
    /// </summary>
    [Theory]
    [InlineData("1", "10", "50", 30, 1)]
    [InlineData("1", "10", "50", 61, 2)]
    [InlineData("1", "10", "50", 3600, 50)]
    [InlineData("1", "10", "25", 86400, 1080)]
    [InlineData("0.25", "12", "45", 3600, 13)]
    [InlineData("1", "10", "50", 0, 0)]
    [InlineData("1", "10", "50", -5, 0)]
    public void Speeding_up_costs_diamonds_for_the_remaining_time(
        string perMinute, string perDecade, string most, long seconds, int diamonds)
    {
        var items = Settings(perMinute, perDecade, most);
        Player player = new(items);
        Assert.Equal(diamonds, items.GetSpeedUpCost(seconds, player));
        // The tutorial makes it free only while the stat "l" is 0. The next call sets it to 1 on
        // the same player, and the full price is back although the tutorial is still active.
        player.IsTutorialActive = true;
        Assert.Equal(0, items.GetSpeedUpCost(seconds, player));
        Assert.Equal(diamonds, items.GetSpeedUpCost(seconds, player.Has("l=1")));
    }

    /// <summary>
    /// Without settings there is no discount: 60 minutes cost 60.
    /// </summary>
    [Fact]
    public void Speeding_up_costs_one_diamond_per_minute_by_default() =>
    Assert.Equal(60, Items.Empty.GetSpeedUpCost(3600, new Player(Items.Empty)));

    [Fact]
    public void Cash_and_product_prices_rise_with_each_item_owned()
    {
        var items = new Master().Group("SCENE_ITEMS", """1 PALM {"OB":{"infl":"110","dbue":{"c":"-100","p":"-10","sc":"-2"}}}""",
            """2 GOON {"C":{"wl":"1"},"OB":{"infl":"110","dbue":{"c":"-100","mcu":"1"}}}""").Read();
        var player = new Player(items).Has("c=220 p=1000 sc=1000 mc=5");
        Items.ItemConf palm = items.GetItem(1)!, goon = items.GetItem(2)!;

        // infl is a percentage, so each further item costs 1.1 times the one before: 100 + 110 +
        // 121 = 331.
        Assert.Equal(new Price(331, 33, 6, 0), items.GetPrice(palm, player, 3));
        // 220 cash pays for two items at 210, but not for three at 331.
        Assert.Equal(2, items.GetAffordableCount(palm, player, 5));
        player.Owns("a", 1).Owns("b", 1);
        Assert.Equal(new Price(121, 12, 2, 0), items.GetPrice(palm, player));

        // Two units count as owned, which gives 121: one in the camp, whose total already includes
        // the assigned "2a", and the one that is ready in the queue.
        player.Units = Json.Parse("""{"mc01":{"2":1,"2a":1}}""")!;
        player.TrainingQueue = Json.Parse("""{"am01":{"tle":5,"list":[{"iid":"2","c":0,"_ready":1}]}}""")!;
        Assert.Equal(new Price(121, 0, 0, 1), items.GetPrice(goon, player));
    }

    [Fact]
    public void Prices_of_huge_amounts_do_not_overflow()
    {
        var items = new Master().Group("SCENE_ITEMS", """1 PALM {"OB":{"infl":"200","dbue":{"c":"-100"}}}""",
            """2 FREE {"OB":{"dbue":{"c":"100"}}}""").Read();
        // Doubling 5000 times goes far beyond the range of long. The price has to stay huge and
        // positive instead of wrapping around.
        Assert.True(items.GetItem(1)!.buildInfo.GetPrice(5000, int.MaxValue).Cash > long.MaxValue / 16);
        // A positive dbue value is a gain rather than a cost, so the price is zero.
        Assert.Equal(default, items.GetItem(2)!.buildInfo.GetPrice(0, 3));
    }

    /// <summary>
    /// 3800 cash is missing, so four packs of 1000 at 3 diamonds cost 12. With the storage check,
    /// 1200 + 4000 exceeds the 5000 that fit, and -1 reports this instead of a price. FillUp takes
    /// whole packs that still fit: 65 stamina is missing, so three packs of 20 cost 15.
    /// </summary>
    [Theory]
    [InlineData("c", 5000, "c=1200 cm=9000", false, -12)]
    [InlineData("c", 5000, "c=1200 cm=5000", true, -1)]
    [InlineData("c", 5000, "c=1200 cm=5000", false, -12)]
    [InlineData("c", 1000, "c=1200 cm=5000", true, 0)]
    [InlineData("s", Items.FillUp, "s=35 sm=100", true, -15)]
    [InlineData("s", Items.FillUp, "s=100 sm=100", true, 0)]
    [InlineData("p", 100, "p=0 pm=1000", false, 0)] // the pack contains nothing
    [InlineData("sc", 100, "sc=0", false, 0)]
    public void Missing_resources_have_a_price_in_diamonds(string property, long amount, string stats, bool checkStorage, int change)
    {
        var items = new Master().Group("DEALS",
            """1 CASH_REFILL {"OB":{"dbup":{"c":"1000"},"dbue":{"sc":"-3"}}}""",
            """2 PRODUCT_REFILL {"OB":{"dbue":{"sc":"-3"}}}""",
            """3 STAMINA_REFILL {"OB":{"dbup":{"s":"20"},"dbue":{"sc":"-5"}}}""").Read();
        Assert.Equal(change, items.GetCostOnRequirement(property, amount, checkStorage, new Player(items).Has(stats)));
    }

    [Fact]
    public void Large_deals_are_cheaper()
    {
        var items = new Master().Group("DEALS", """1 BIG {"C":{"cdp":"5","cdt":"12"},"OB":{"dbue":{"sc":"-10"}}}""",
            """2 PLAIN {"OB":{"dbue":{"sc":"-10"}}}""").Read();
        // The full price is 10 * 100 = 1000. The first deal takes off 12 percent, its cdt value,
        // and the second has no discount fields.
        Assert.Equal((880, 1000), (Items.GetDealCost(items.GetItem(1)!, 100), Items.GetDealCost(items.GetItem(2)!, 100)));
    }
}
