/*
 * Checks which requirements stand between a player and building, upgrading, training or
 * researching an item, by comparing the exact messages and their order. The tests share one
 * read-only Catalogue but start from their own player, because Has and Owns change the player they
 * are called on. Ask passes the item, the player and an optional building to the evaluation and
 * returns only the texts, so an empty list means that the action is allowed. Some tests also query
 * town centre limits, unit levels and offer expiry directly.
 */
namespace Catalogue.Tests;

public sealed class RequirementTests
{
    /// <summary>
    /// Many expectations depend on these numbers, so a change to one row can affect several tests.
    /// TCIID names item 1 as the start of the town centre chain, and nim accepts both item:2 and a
    /// bare 3.
    /// </summary>
    static readonly Items Catalogue = new Master()
        .Group("GAME_CONFIGS", """900 TCIID {"C":{"v":"1"}}""")
        .Group("SCENE_ITEMS",
            """1 TC_L1 {"C":{"nim":"item:2","lm":{"item:7":"1"}},"LEN":{"n":"Mansion"}}""",
            """2 TC_L2 {"C":{"nim":"3"},"LEN":{"n":"Mansion"}}""", """3 TC_L3 {"C":{"lm":{"item:7":"3","item:8":"1"}}}""",
            """7 SHOP {"C":{"rql":"1000","rqi":{"item:9":"2"}},"OB":{"dbue":{"c":"-500","p":"-5","sc":"-1"}}}""",
            """8 LATE {"OB":{"dbue":{"c":"-500"}}}""",
            """9 PUB_L1 {"C":{"nim":"10","lnucp":"item:12","trc":"10"},"LEN":{"n":"Pub"}}""",
            """10 PUB_L2 {"C":{"lnucp":"item:12","trc":"10"},"LEN":{"n":"Pub"}}""",
            """12 CAMP {"C":{"cpc":"5"}}""",
            """20 GOON_L1 {"C":{"wl":"1","us":"2","rqtrc":"item:10","nim":"21"},"OB":{"dbue":{"mcu":"1","ukc":"10"}}}""",
            """21 GOON_L2 {"C":{"wl":"1"}}""",
            """25 BABE {"C":{"ct":"b","wl":"1"},"LEN":{"n":"Babe"}}""")
        .Group("RESEARCHES", """30 R_L1 {"C":{"lui":"item:20","rqrc":"item:9"}}""")
        .Group("BOSS_FIGHTS", """40 FIGHT {"OM":{"dbrwu":"item:25"}}""")
        .Read();

    /// <summary>
    /// The building is the instance id of a building that the player owns, not an item number. It
    /// is needed for training, research and upgrades.
    /// </summary>
    static List<string> Ask(int item, Player player, string? building = null, bool isBuild = true, bool checkResources = true) =>
        [.. Catalogue.EvalItemBuildRequirements(Catalogue.GetItem(item)!, player,
            building is null ? null : player.GetInstance(building), isBuild, checkResources).Select(unmet => unmet.Text)];

    /// <summary>
    /// The basic player has town centre level 1, 100 cash and an income of 100. A later Has call
    /// overrides single values.
    /// </summary>
    static Player New() => new Player(Catalogue).Has("l=5 c=100 mc=5 in=100").Owns("tc", 1);

    [Fact]
    public void All_unmet_building_requirements_are_listed_in_order()
    {
        // The second pub is still in its first construction and does not count, so one of the two
        // required is missing.
        var player = New().Owns("a", 9).Owns("b", 9, isFirstBuild: true);
        Assert.Equal(["Needs Level 1,000", "Needs <b>2</b> Level-1 'Pub'", "Not enough Cash!",
            "Not enough Product!", "Not enough Diamond!"], Ask(7, player));
        Assert.Equal(2, Ask(7, player, checkResources: false).Count);
        // A pub of level 2 satisfies the demand for a level-1 pub. Exactly the required amounts of
        // cash, product and diamonds are enough.
        Assert.Empty(Ask(7, player.Has("l=1000 c=500 p=5 sc=1").Owns("c", 10)));
    }

    [Fact]
    public void The_mansion_level_limits_the_number_of_buildings()
    {
        var player = New().Has("l=1000 c=1000 p=10 sc=10").Owns("a", 9).Owns("b", 9);
        // No limit for item 8 exists below TC_L3, so it is locked at the current level. The lack
        // of cash is still reported beside it.
        Assert.Equal(["Unlocks with Level-3 'Mansion'", "Not enough Cash!"], Ask(8, player.Has("c=0")));
        player.Has("c=1000").Owns("shop", 7);
        Assert.Equal(["Already At Max Count"], Ask(7, player));
        // The limit applies only to new buildings; an upgrade does not add one.
        Assert.Empty(Ask(7, player, isBuild: false));

        // Levels count from 0 here, although the messages count from 1. TC_L2 has no limits of its
        // own and keeps the 1 of the level before it.
        Assert.Equal([1, 1, 3], Enumerable.Range(0, 3).Select(level => Catalogue.GetTownCenterLimit(level, 7)));
        Assert.Equal([0, 0, 1], Enumerable.Range(0, 3).Select(level => Catalogue.GetTownCenterLimit(level, 8)));
        // A level below 0 and an item without any limit both give -1.
        Assert.Equal((-1, -1), (Catalogue.GetTownCenterLimit(-1, 7), Catalogue.GetTownCenterLimit(0, 9)));
        // The result is the first level, counted from 0, that allows the item: 2 for item 8
        // matches "Level-3" in the message.
        Assert.Equal((0, 2, -1),
            (Catalogue.FindTownCenterMasteryForUnlock(7), Catalogue.FindTownCenterMasteryForUnlock(8),
                Catalogue.FindTownCenterMasteryForUnlock(9)));
    }

    /// <summary>
    /// Each unit takes 2 places, the queue has 10 and the camp 5. Five queued units and a new one
    /// need 12, too many for both; two queued units and a new one need 6, too many only for the
    /// camp.
    /// </summary>
    [Theory]
    [InlineData("shop", 0, 0, 5, "Invalid Training Center")]
    [InlineData("old", 0, 0, 5, "Needs Level-2 Pub")]
    [InlineData("site", 0, 0, 5, "Training Building Not Ready")]
    [InlineData("pub", 0, 0, 5, "")]
    [InlineData("pub", 5, 0, 5, "Not Enough Training Queue Space;Training Queue Space can't be more than the remaining Camp Space")]
    [InlineData("pub", 2, 0, 5, "Training Queue Space can't be more than the remaining Camp Space")]
    [InlineData("pub", 0, 2, 5, "Training Queue Space can't be more than the remaining Camp Space")] // waiting units need room, too
    [InlineData("pub", 0, 0, 0, "Need More Mob Recruits")]
    public void Training_needs_the_right_building_free_space_and_recruits(
        string building, int queued, int ready, int recruits, string missing)
    {
        var player = New().Has($"mc={recruits}").Owns("shop", 7).Owns("old", 9).Owns("pub", 10).Owns("mc01", 12);
        // This pub has the right level, so only the upgrade in progress makes it unusable.
        player.Hood.Add(new("site", Catalogue.GetItem(10)!, 0, 0, IsUpgrading: true));
        player.TrainingQueue = Json.Parse($$$"""{"pub":{"tle":1,"list":[{"iid":"20","c":{{{queued}}},"_ready":{{{ready}}}}]}}""")!;
        // Missing recruits are reported even though the check of resources is off.
        Assert.Equal(missing, string.Join(';', Ask(20, player, building, checkResources: false)));
    }

    [Fact]
    public void Units_can_be_trained_only_if_the_income_covers_their_upkeep()
    {
        // One more unit adds 10 to the upkeep. A total of 90 stays below the income of 100, but a
        // total of exactly 100 is refused.
        var player = New().Owns("pub", 10).Has("ukc=80");
        Assert.Empty(Ask(20, player, "pub"));
        Assert.Equal(["Your Cashflow is Low!"], Ask(20, player.Has("ukc=90"), "pub"));
    }

    [Theory]
    [InlineData(0, 0, false, "")]
    [InlineData(0, 3, false, "")] // trained units that wait for room
    [InlineData(2, 3, false, "Training queue not empty")]
    [InlineData(0, 0, true, "Research currently Active")]
    public void Buildings_cannot_be_upgraded_during_training_or_research(int training, int ready, bool isResearching, string missing)
    {
        var player = New();
        player.Hood.Add(new("pub", Catalogue.GetItem(9)!, 0, 0, IsResearching: isResearching));
        player.TrainingQueue = Json.Parse($$$"""{"pub":{"tle":1,"list":[{"iid":"20","c":{{{training}}},"_ready":{{{ready}}}}]}}""")!;
        // Item 10 is the level to be reached, while the instance still has item 9.
        Assert.Equal(missing, string.Join(';', Ask(10, player, "pub", isBuild: false)));
    }

    [Fact]
    public void Training_can_use_the_free_space_of_all_camps()
    {
        // The two queued units take 4 of the camp's 5 places, so a third does not fit. The second
        // camp raises the total to 10.
        var player = New().Owns("pub", 10).Owns("mc01", 12);
        player.TrainingQueue = Json.Parse("""{"pub":{"tle":1,"list":[{"iid":"20","c":2}]}}""")!;
        Assert.Single(Ask(20, player, "pub"));
        Assert.Empty(Ask(20, player.Owns("second", 12), "pub"));
    }

    [Fact]
    public void A_unit_can_be_researched_up_to_its_last_level()
    {
        var player = New().Owns("pub", 9).Owns("tower", 7);
        Assert.Empty(Ask(30, player, "pub"));
        // The research names item 9 as its workshop, so another finished building is refused.
        Assert.Equal(["Invalid Workshop"], Ask(30, player, "tower"));
        Assert.Equal("GOON_L1", Catalogue.GetUnitConfCurrentMasteryLevel(20, player)!.name);
        // One completed research moves the unit to its second level. The research has no nim, so
        // nothing is left to research.
        player.Researches = Json.Parse("""{"30":1}""")!;
        Assert.Equal(["MAX LEVEL"], Ask(30, player, "pub"));
        Assert.Equal("GOON_L2", Catalogue.GetUnitConfCurrentMasteryLevel(20, player)!.name);
    }

    [Fact]
    public void A_boss_unit_requires_a_win_in_its_boss_fight()
    {
        var player = New();
        // One missing win produces two lines, and the first shows the name of the unit, not that
        // of the fight.
        Assert.Equal(["Need to win at Boss Fight <b>Babe</b>", "Round 1"], Ask(25, player));
        player.Units = Json.Parse("""{"bc":{"25":1}}""")!;
        Assert.Empty(Ask(25, player));
    }

    [Fact]
    public void An_offer_expires_at_its_end_time()
    {
        var items = new Master().Group("OFFERS", """1 SALE {"C":{"vt":"500"}}""", """2 ALWAYS {"C":{"vt":"0"}}""").Read();
        // The end time itself already counts as expired, and 0 means that the offer has no end.
        Assert.Equal((false, true, false),
            (Items.IsValidityExpired(items.GetItem(1)!, 499), Items.IsValidityExpired(items.GetItem(1)!, 500),
                Items.IsValidityExpired(items.GetItem(2)!, 500)));
    }
}
