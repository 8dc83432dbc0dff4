/*
 * Checks how far a player has come with an achievement, what the target is and whether it is
 * reached. The catalogue in Some is built once and shared, while each case fills its own Player
 * with wins and buildings and compares the three results together.
 */
namespace Catalogue.Tests;

public sealed class AchievementTests
{
    /// <summary>
    /// HUT names item 11 as its next level, so a HUT_2 can count for a HUT.
    /// </summary>
    static readonly Items Some = new Master()
        .Group("SCENE_ITEMS", """10 HUT {"C":{"nim":"11"}}""", """11 HUT_2 {"C":{}}""", """20 BAR {"C":{}}""")
        .Group("ACHIEVEMENTS", "1 unused")
        .Below("ACHIEVEMENTS", "WINS", "{}", """100 WINNER {"C":{"ac":"aw","cfm":"5"}}""")
        .Below("ACHIEVEMENTS", "SCENE_ACHIEVEMENTS")
        .Below("ACHIEVEMENTS/SCENE_ACHIEVEMENTS", "BUILDER", "{}",
            """200 ALL {"C":{"lsi":{"item:10":"2","item:20":"1"}}}""",
            """201 SOME {"C":{"lsi":{"item:10":"2","item:20":"1"},"lsimrc":"1"}}""",
            """202 HIGH {"C":{"lsi":{"item:11":"1"}}}""", """203 NOTHING {"C":{}}""")
        .Read();

    /// <summary>
    /// Three HUTs give progress 2 of 3, because the list asks for two and the surplus does not
    /// replace the BAR. For item 201, one BAR completes an entry, but one HUT of two does not,
    /// although both show 1 of 1.
    /// </summary>
    [Theory]
    [InlineData(100, 4, "", 4, 5, false)]
    [InlineData(100, 7, "", 7, 5, true)]
    [InlineData(200, 0, "10 10 10", 2, 3, false)]
    [InlineData(200, 0, "10 11 20", 3, 3, true)]
    [InlineData(201, 0, "20", 1, 1, true)]
    [InlineData(201, 0, "10", 1, 1, false)]
    [InlineData(202, 0, "10 10", 0, 1, false)]
    [InlineData(202, 0, "10 11", 1, 1, true)]
    [InlineData(203, 0, "", 0, 0, true)]
    public void Achievement_progress_is_counted_from_wins_and_buildings(
        int id, int attacksWon, string hood, int progress, int target, bool isReached)
    {
        var player = new Player(Some).Has($"aw={attacksWon}");
        // An empty hood gives no entries. The current count makes the instance ids unique: i0, i1,
        // i2.
        foreach (string item in hood.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            player.Owns($"i{player.Hood.Count}", int.Parse(item, null));
        var achievement = Some.GetItem(id)!;
        Assert.Equal((progress, target, isReached),
            (Some.GetAchievementProgress(achievement, player), Items.GetAchievementTarget(achievement),
                Some.HasReachedAchievement(achievement, player)));
    }
}
