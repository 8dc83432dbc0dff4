/*
 * Runs the buying, training, reward and research rules on the real master data, which is parsed
 * once into the shared Catalogue. Offered turns a named list into the items it shows, and Tycoon
 * builds a player with plenty of everything, so that a requirement left unmet points to the
 * configuration and not to a lack of means. The tests of buildings and units send each offered
 * item through both. The others read the catalogue directly or with a small player of their own.
 */
using Content;

namespace Catalogue.Tests;

/// <summary>Tests the rules with the real configuration.</summary>
public sealed class WholeGameTests
{
    static readonly Items Catalogue = Items.Read(Json.Parse(MasterFile.Text));

    /// <summary>
    /// Entries with a negative order are left out. The query is lazy, so each enumeration asks the
    /// catalogue again.
    /// </summary>
    static IEnumerable<Items.ItemConf> Offered(string lists) => Catalogue.GetGroup(lists)!.AllItems()
        .SelectMany(list => Catalogue.GetItemsListSortByOrder(list.data["C"]?["sci"], list.itemId))
        .Where(entry => entry.Order >= 0).Select(entry => Catalogue.GetItem(entry.ItemId)!);

    /// <summary>A player who has everything except the item that is about to be bought.</summary>
    static Player Tycoon(Items.ItemConf wish)
    {
        var player = new Player(Catalogue).Has("l=99 c=999999999 p=999999999 sc=999999999 mc=9999 in=999999");
        // Adds one building of each kind at its highest level. All levels share an itemId, so the
        // wished building is missing at every level. The place 0, 0 is the same for all of them.
        foreach (var building in Catalogue.GetGroup("SCENE_ITEMS")!.AllItems()
            .Where(item => !item.sceneItemInfo.isWalkable && item.nextMastery is null && item.itemId != wish.itemId))
            player.Hood.Add(new(building.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.TownCenter ? "tc"
                : building.name, building, 0, 0));
        return player;
    }

    [Fact]
    public void Requirements_of_all_offered_buildings_can_be_met()
    {
        var stuck = from item in Offered("BUILD_LIST")
                    from unmet in Catalogue.EvalItemBuildRequirements(item, Tycoon(item))
                    select $"{item.name}: {unmet.Text}";
        Assert.Empty(stuck);
        // An empty list would pass the assertion above without checking anything.
        Assert.NotEmpty(Offered("BUILD_LIST"));
    }

    /// <summary>
    /// Twelve minutes of 20,000 per hour are 20,000 * 12 / 60 = 4,000. For 60,000 they would be
    /// 12,000, so the 32,000 of the table wins.
    /// </summary>
    [Theory]
    [InlineData("MISSION_1_1_MASTERY_1", 3, 5_200, 180)] // new players get the amount in the table
    [InlineData("MISSION_1_1_MASTERY_1", 4, 20_000, 4_000)] // 12 minutes of the income
    [InlineData("MISSION_8_10_MASTERY_3", 9, 60_000, 32_000)] // never less than the table says
    public void Job_rewards_grow_with_the_players_income(string job, int mansion, long income, long cash)
    {
        var player = new Player(Catalogue).Has($"in={income}");
        // AtLevel counts from 0, so mansion 3 is AtLevel(2).
        player.Hood.Add(new("tc", Catalogue.GetItemByName("TC_L1")!.AtLevel(mansion - 1), 0, 0));
        Assert.Equal(cash, Util.GetLong(Items.GetJobGains(Catalogue.GetItemByName(job)!, player), ["c"]));
    }

    [Fact]
    public void Every_offered_unit_can_be_trained_and_has_a_camp()
    {
        List<string> stuck = [];
        foreach (var unit in Offered("TRAIN_LIST"))
        {
            var player = Tycoon(unit);
            HoodItem? school = player.Hood.FirstOrDefault(item => item.Conf.itemId == unit.info.requireTrainingCentre?.itemId);
            stuck.AddRange(Catalogue.EvalItemBuildRequirements(unit, player, school).Select(unmet => $"{unit.name}: {unmet.Text}"));

            string building = school.Value.InstanceId;
            Items.AddUnitToTrainingQueue(player.TrainingQueue, building, unit.itemId, 1000);
            Catalogue.ProcessTrainingQueue(player, 1_000_000, trained => Camp.Add(player.Units, trained.CampId, trained.UnitId));
            // The callback above moves a finished unit into its camp, so a count of one shows that
            // training ended and a camp took the unit.
            if (Catalogue.GetUnitCount(player, unit.itemId) != 1) stuck.Add($"{unit.name} has no camp");
        }
        Assert.Empty(stuck);
    }

    [Fact]
    public void Every_research_leads_to_a_better_unit()
    {
        var researches = Catalogue.GetGroup("RESEARCHES")!.AllItems().ToList();
        Assert.NotEmpty(researches);
        // The link must lead from the research to its unit and back. A research without a unit
        // gives null here and is reported too.
        Assert.Empty(researches.Where(research => research.researchInfo!.linkedUnitConf?.linkedResearchConf != research)
            .Select(research => research.name));
    }

    [Fact]
    public void Values_never_decrease_from_one_level_to_the_next()
    {
        Assert.Empty(from item in Catalogue.GetGroup("SCENE_ITEMS")!.AllItems()
                     where item.masteryLevel > 0 && !item.sceneItemInfo.isWalkable
                     let below = item.prevMastery!
                     where item.aiConfig.healthPoints < below.aiConfig.healthPoints
                         || item.buildInfo.incomeTotal < below.buildInfo.incomeTotal
                         || item.sceneItemInfo.campCapacity < below.sceneItemInfo.campCapacity
                     select item.name);
        var xp = Enumerable.Range(0, Catalogue.levelXPMap.Count).Select(level => Catalogue.levelXPMap[level]).ToList();
        // Sorting must change nothing. Equal neighbours pass.
        Assert.Equal(xp.Order(), xp);
    }
}
