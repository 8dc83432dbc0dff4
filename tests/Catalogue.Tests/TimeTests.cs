/*
 * Checks calculations that depend on elapsed seconds: build times, stamina, uncollected income and
 * boss health, and also experience levels. The tests pass both the earlier time and the current
 * one as arguments, so no clock is involved and results are exact. They share one read-only
 * Catalogue, whose DB rows set the intervals and whose PLAYER_RACES rows change them; each case
 * creates its own player.
 */
namespace Catalogue.Tests;

public sealed class TimeTests
{
    /// <summary>
    /// A talent reaches an item through a list with the same key: tmbld of race c applies to the
    /// items under sci in SHOPS, and tmtr of race s to those in MERCS.
    /// </summary>
    static readonly Items Catalogue = new Master()
        .Group("SCENE_ITEMS", """1 SHOP {"OB":{"bt":"1000"}}""",
            """2 GOON {"C":{"wl":"1"},"OB":{"bt":"1000"}}""", """3 OTHER {"OB":{"bt":"1000"}}""")
        .Group("BUILD_LIST", """10 SHOPS {"C":{"tmbld":"1","sci":{"item:1":"1"}}}""")
        .Group("TRAIN_LIST", """11 MERCS {"C":{"tmtr":"1","sci":{"item:2":""}}}""")
        .Group("PLAYER_RACES", """20 c {"C":{"tmbld":"-10","tmc":"-600"}}""", """21 s {"C":{"tmtr":"25","tms":"-30"}}""")
        .Group("DB", """30 c {"C":{"rgi":"3600","rgbv":"in","dpbv":"ukc"}}""",
            """31 p {"C":{"rgi":"3600"}}""", """32 s {"C":{"rgi":"60","rgbva":"1","mav":"sm"}}""")
        .Group("GAME_CONFIGS", """40 RGPFC {"C":{"v":"5"}}""")
        .Group("LEVELS", """50 0 {"C":{"xp":"100"}}""", """51 LEVEL_1 {"C":{"xp":"200"}}""", "52 2")
        .Read();

    /// <summary>
    /// The talents are percentages: -10 turns 1000 into 900 and 25 turns it into 1250.
    /// </summary>
    [Theory]
    [InlineData(1, "", 1000)]
    [InlineData(1, "c", 900)]
    [InlineData(1, "s", 1000)]
    [InlineData(2, "c", 1000)]
    [InlineData(2, "s", 1250)]
    [InlineData(3, "c", 1000)] // not in any list
    public void A_talent_changes_build_times_only_for_the_items_of_its_lists(int item, string race, long seconds) =>
        Assert.Equal(seconds, Catalogue.GetItem(item)!.buildInfo.GetBuildTime(Catalogue, new Player(Catalogue) { Race = race }));

    /// <summary>
    /// An interval lasts 60 seconds, or 30 with the talent, so 400 seconds contain 360 or 390
    /// seconds in full steps. The gain is 5 in both cases. Exactly one interval gives nothing yet.
    /// </summary>
    [Theory]
    [InlineData("", 10, 400, 15, 360)] // six minutes, of which five count
    [InlineData("s", 10, 400, 15, 390)]
    [InlineData("", 18, 400, 20, 360)]
    [InlineData("", 25, 400, 25, 360)] // a gift may exceed the limit
    [InlineData("", 10, 60, 10, 0)]
    public void Stamina_regenerates_in_full_steps_up_to_its_maximum(string race, long held, long elapsed, long value, long counted)
    {
        const long start = 1_700_000_000;
        var player = new Player(Catalogue) { Race = race }.Has($"s={held} sm=20");
        // The returned time advances only by full steps, which leaves the remaining seconds for
        // the next calculation.
        Assert.Equal(new Regained(value, start + counted),
            Catalogue.GetRegained(Catalogue.staminaPropertyConf!, player, start, start + elapsed));
        // A start time of 0 turns regeneration off and is returned unchanged.
        Assert.Equal(new Regained(held, 0), Catalogue.GetRegained(Catalogue.staminaPropertyConf!, player, 0, start + elapsed));
    }

    /// <summary>
    /// Unlike stamina, parts of an interval count: 9000 / 3600 * 100 = 250. The talent shortens the
    /// interval to 3000 seconds, which gives 300. The limit is five intervals, and a negative time
    /// gives 0.
    /// </summary>
    [Theory]
    [InlineData("c", "", 9000, 250)]
    [InlineData("c", "c", 9000, 300)]
    [InlineData("c", "", 1_000_000, 500)]
    [InlineData("p", "", 1800, 5)]
    [InlineData("c", "", -10, 0)]
    public void Uncollected_income_accumulates_up_to_a_time_limit(string property, string race, long elapsed, long waiting)
    {
        var player = new Player(Catalogue) { Race = race }.Has("in=100 inp=10 ukc=50");
        Assert.Equal(waiting, Catalogue.GetCollectable(property, player, 1000, 1000 + elapsed));
    }

    [Fact]
    public void Levels_start_one_experience_point_above_the_threshold()
    {
        // Level 1 runs from 100 to 201, so 150 is 50 of 101 points. An unknown level has no
        // progress.
        Assert.Equal(50f / 101, Catalogue.GetLevelProgress(1, 150));
        Assert.Equal(0, Catalogue.GetLevelProgress(9, 150));
        // Experience beyond the final threshold stays at the last level.
        Assert.Equal([0L, 1, 1, 2, 2], new long[] { 100, 101, 200, 201, 99_999_999 }.Select(xp => Catalogue.GetLevelFor(0, xp)));
    }

    [Fact]
    public void Bosses_regain_health_in_steps_of_one_percent()
    {
        var boss = new Master().Group("SCENE_ITEMS", """1 BABE {"C":{"bshrgi":"60","bshdpu":"40"}}""").Read().GetItem(1)!.sceneItemInfo;
        // The first argument is the time of full recovery. The 1000 seconds left are 16.7 steps
        // and cost 17 percent, so a started step counts as missing. A time in the past or -1 means
        // full health, and the result never falls below 0.
        Assert.Equal([83, 100, 100, 0], new long[] { 2000, -1, 900, 100_000 }.Select(well => boss.GetBossHealth(well, 1000)));
        Assert.Equal(60, boss.GetBossHealth(boss.GetBossRegainTimeAfterFight(-1, 1000), 1000));
        // Damage from another fight is added to what is still missing: 40 + 40 leaves 20.
        Assert.Equal(20, boss.GetBossHealth(boss.GetBossRegainTimeAfterFight(1000 + 40 * 60, 1000), 1000));
    }
}
