/*
 * Compares neighbouring levels in the real configuration: their numbers, their figures, the
 * building limits of the mansion and the first research of each workshop. In the data, levels
 * count from 0, but names and messages count from 1, hence the added 1 or 2. The faults of a test
 * go to Authored.None together.
 */
namespace Content.Tests;

/// <summary>There are no gaps between levels, and a higher level is never worse or cheaper.</summary>
public sealed class LevelTests
{
    /// <summary>The name of a level ends with its number.</summary>
    [Fact]
    public void Levels_have_no_gaps() =>
    Authored.None(((string[])["SCENE_ITEMS", "RESEARCHES", "BOSS_FIGHTS", "MISSIONS", "MISSION_SETS", "ACHIEVEMENTS", "DAILY_STREAK"])
        .SelectMany(Authored.All)
        .Where(item => item.name.Split(["_L", "_MASTERY_", "DAY_"], StringSplitOptions.None)[^1] is var level
            && int.TryParse(level, out int number) && number != item.masteryLevel + 1)
        .Select(item => $"{item.name} is level {item.masteryLevel + 1}"));

    /// <summary>
    /// Prices are stored as negative amounts, so the sign is turned: a cash value of -500 is a
    /// price of 500. Power and attack are compared by their size, whatever their sign.
    /// </summary>
    [Fact]
    public void A_higher_level_is_never_worse_or_cheaper()
    {
        (string Name, Func<Items.ItemConf, double> Of)[] figures =
        [
            ("price", item => -item.buildInfo.cash), ("health", item => item.aiConfig.healthPoints),
            ("power", item => Math.Abs(item.aiConfig.defensePower)), ("attack", item => Math.Abs(item.aiConfig.attackPower)),
            ("income", item => item.buildInfo.incomeTotal), ("product", item => item.buildInfo.productIncomeTotal),
            ("cash storage", item => item.buildInfo.cashStorageTotal),
            ("product storage", item => item.buildInfo.productStorageTotal),
            ("beds", item => item.sceneItemInfo.campCapacity), ("queue", item => item.sceneItemInfo.trainingCapacity),
            ("crew", item => item.sceneItemInfo.assignCapacity), ("bank", item => item.sceneItemInfo.bankDespositLimit),
        ];
        // Comparing each level with the one before it covers the whole chain. Equal figures pass.
        Authored.None(from item in Authored.All("SCENE_ITEMS").Concat(Authored.All("RESEARCHES")) where item.prevMastery is not null
                  from figure in figures where figure.Of(item)
                      < figure.Of(item.prevMastery) select $"{item.name}: {figure.Name} falls to {figure.Of(item)}");
    }

    /// <summary>An upgrade of the mansion that unlocks nothing would be no reward.</summary>
    [Fact]
    public void Every_mansion_level_allows_more_buildings()
    {
        var limits = Authored.Items.GetTownCenterLimits();
        // The ranges below index the levels 0 to 9, so the count has to be right first.
        Assert.Equal(10, limits.Count);
        // One higher limit is enough. Each kind must also be listed for the level before, or the
        // lookup throws.
        Authored.None(Enumerable.Range(1, 9).Where(level => !limits[level].Any(limit => limit.Value > limits[level - 1][limit.Key]))
            .Select(level => $"mansion {level + 1} allows nothing new"));
        // Skip shifts the index: at = 0 looks at limits[1], which is mansion 2, and compares it
        // with limits[0].
        Authored.None(limits.Skip(1).SelectMany((level, at) => level.Where(limit => limit.Value < limits[at][limit.Key])
            .Select(limit => $"mansion {at + 2} allows fewer {Authored.Items.GetItem(limit.Key)}")));
    }

    /// <summary>Players can use a new workshop without upgrading it first.</summary>
    [Fact]
    public void Every_workshop_offers_research_at_its_first_level() =>
        Authored.None(Authored.All("RESEARCHES").Select(static research => research.researchInfo!.requireResearchCentre!)
            .GroupBy(static workshop => workshop.itemId).Where(static levels => levels.Min(static level => level.masteryLevel) > 0)
            .Select(static levels => $"{levels.First().locale.name} teaches nobody at level 1"));
}
