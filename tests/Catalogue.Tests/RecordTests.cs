/*
 * Builds small master documents in memory, reads them with Items and compares the typed values
 * with the text of the JSON sections. SceneItem and Sheet cover the tests that need a single item;
 * the others add several rows to a Master themselves and look items up by number. The later tests
 * check values that depend on more than one row, such as levels chained through nim and links from
 * a required item back to the items that name it. The tests share no state, so they can run in any
 * order.
 */
using System.Numerics;

namespace Catalogue.Tests;

/// <summary>Values that are read from an item's sections, and the defaults for missing values.</summary>
public sealed class RecordTests
{
    /// <summary>
    /// The sections become the third word of a row with number 1 and name IT, so each call reads a
    /// fresh catalogue with one item.
    /// </summary>
    static Items.ItemConf SceneItem(string sections) => new Master().Group("SCENE_ITEMS", "1 IT " + sections).Read().GetItem(1)!;

    /// <summary>
    /// The argument brings its own braces. Three braces mark the inserted value here, so the single
    /// ones around it remain literal JSON.
    /// </summary>
    static Items.SpriteInfo Sheet(string fields) =>
        new Master().Group("SPRITE_ASSETS", $$$"""1 IT {"S":{{{fields}}}}""").Read().GetItem(1)!.spriteInfo!;

    [Fact]
    public void Scene_items_read_their_type_size_and_height()
    {
        // The type text is case-sensitive: "Wall" is not recognised and gives Default, while
        // "wall" below gives Wall.
        var plain = SceneItem("""{"C":{"ct":"Wall"}}""").sceneItemInfo;
        Assert.Equal((Items.SceneItemInfoClassTypes.Default, Vector3.One, Vector3.Zero, true, 1f),
            (plain.classType, plain.isoSize, plain.volumeSize, plain.isObstacle, plain.SIS_Height));

        // sis_h is in hundredths, so 250 becomes 2.5. A linked item can be a bare number, as here,
        // or have the item: prefix.
        var wall = SceneItem("""{"C":{"ct":"wall","sz":"3x3x2:2x2x2","ob":"0","sis_h":"250","lnucp":"7"}}""").sceneItemInfo;
        Assert.Equal((Items.SceneItemInfoClassTypes.Wall, false, 2.5f, 7),
            (wall.classType, wall.isObstacle, wall.SIS_Height, wall.linkedCampItemId));
        // Each axis is the second size divided by the first, here 2/3, 2/3 and 2/2, and then
        // enlarged by 1.1.
        Assert.Equal(new Vector3(2 / 3f, 2 / 3f, 1) * 1.1f, wall.volumeVector);
    }

    [Fact]
    public void Income_adds_up_over_the_levels_of_an_item()
    {
        // The rows are deliberately out of order. The chain 1, 2, 3 comes from nim, and the totals
        // follow it: 10, 10 + 20, 10 + 20 + 30.
        var levels = new Master().Group("SCENE_ITEMS", """3 C {"OB":{"dbup":{"in":"30"}}}""",
            """1 A {"C":{"nim":"2"},"OB":{"dbup":{"in":"10"}}}""",
            """2 B {"C":{"nim":"3"},"OB":{"dbup":{"in":"20"}}}""").Read().GetItem(1)!.masteries;
        Assert.Equal([10L, 30, 60], levels.Select(level => level.buildInfo.incomeTotal));
    }

    [Fact]
    public void Missing_combat_values_have_harmless_defaults()
    {
        // Without an AIC section the item still has an aiConfig, so callers get defaults instead
        // of null.
        var ai = SceneItem("""{"C":{"ct":"mb"}}""").aiConfig;
        Assert.Equal((0, false, true, -1, 0.5f, -0.01f),
            (ai.healthPoints, ai.isAttackUnit, ai.doesSplashDurationDepleteOverTime,
                ai.splashMaxKillCount, ai.turnTime, ai.wanderWaitTime));
        Assert.Equal((new Vector2(2, 2), RenderDirection.A270, RenderDirection.A135),
            (ai.doorPosition, ai.doorDirectionIn, ai.doorDirectionOut));
        // An item without any preferences treats each target neutrally. Affinity is a percentage,
        // so neutral is 100, but the damage multiplier is a factor, so neutral is 1.
        Assert.Equal((100, 1f, true), (ai.GetAttackAffinity(5), ai.GetDamageMultiplier(5), ai.IsTargetTriggarable(5)));
    }

    [Fact]
    public void Combat_values_are_read_and_scaled()
    {
        // Times are in thousandths and ranges in hundredths: 1500 gives 1.5 and 350 gives 3.5. The
        // hover range ends up 0.01 below the minimum range. The speed is a JSON number instead of
        // a string and is read as 0.
        var ai = SceneItem("""{"AIC":{"ft":"1500","r":"350","rm":"53","sp":240,"ap":"5","doi":"1x3:A0xA45"}}""").aiConfig;
        Assert.Equal((1.5f, 3.5f, 0.53f, 0.52f, 0f, true, RenderDirection.A45),
            (ai.fireTime, ai.range, ai.minRange, ai.minHoverRange, ai.speed, ai.isAttackUnit, ai.doorDirectionOut));
        // A separate running speed wins; without one, sp is used for running as well.
        Assert.Equal(442, SceneItem("""{"AIC":{"sp":"240","spr":"442"}}""").aiConfig.speedRun);
        Assert.Equal(240, SceneItem("""{"AIC":{"sp":"240"}}""").aiConfig.speedRun);
    }

    [Fact]
    public void Target_preferences_can_name_single_items_or_groups()
    {
        // The expected values rely on Master numbering the groups TARGETS and INNER as 1001 and
        // 1002.
        var items = new Master()
            .Group("SCENE_ITEMS",
                """1 GUN {"AIC":{"aaf":{"group:1001":"50","group:1002":"0","item:9":"300"},"daf":{"item:9":"150"},"ultr":{"item:9":"100"}}}""",
                "9 WALL")
            .Below("SCENE_ITEMS", "TARGETS", "{}", """2 TOWER {"C":{"nim":"3"}}""", "3 TOWER_2")
            .Below("SCENE_ITEMS/TARGETS", "INNER", "{}", "4 SHED")
            .Read();
        var ai = items.GetItem(1)!.aiConfig;
        // TOWER_2 has no entry although it is in TARGETS, because it is a further level of TOWER.
        // SHED gets the 0 of its inner group. The entries are sorted so that the dictionary's
        // order does not matter.
        Assert.Equal([(2, 50), (4, 0), (9, 300)], ai.attackAffinity!.Select(entry => (entry.Key, entry.Value)).Order());
        // Once an item has an ultr list, a target missing from it is refused, whereas an item
        // without such a list accepts the target. A missing daf entry still means a factor of 1.
        Assert.Equal((1.5f, 1f, true, false),
            (ai.GetDamageMultiplier(9), ai.GetDamageMultiplier(2), ai.IsTargetTriggarable(9), ai.IsTargetTriggarable(2)));
    }

    [Fact]
    public void Sprite_sheets_read_their_cells_frame_rate_and_padding()
    {
        var plain = Sheet("""{"a0":"x"}""");
        Assert.Equal((1, 1, 0, false, Vector3.One),
            (plain.colCount, plain.totalCells, plain.fps, plain.canAnimate, plain.spriteScales[RenderDirection.A0]));
        // The number after the colon replaces the product of columns and rows, so 4x2:7 has 7
        // cells, not 8. The frame rate comes out as 7 although 5 is given. The var pattern always
        // matches and only names the sheet within the expression.
        Assert.Equal((4, 2, 7, 7),
            Sheet("""{"cli":"4x2:7","fps":"5"}""") is var sheet ? (sheet.colCount, sheet.rowCount, sheet.totalCells, sheet.fps) : default);

        // The first two paddings act on x: 10 + 20 hundredths raise the scale to 1.3, and half
        // their difference, 0.05, is the offset. The two zeros leave y unchanged.
        var margins = Sheet("""{"pd":"10:20:0:0"}""");
        Assert.Equal((new Vector3(0.05f, 0, 0), new Vector3(1.3f, 1, 1)),
            (margins.spriteOffsets[RenderDirection.A0], margins.spriteScales[RenderDirection.A0]));
        // A padding for one direction creates an entry for that direction only, so A0 has no scale
        // here although it has an image.
        Assert.Equal([RenderDirection.A90], Sheet("""{"a0":"x","a90":"y","a90p":"1:1:1:1"}""").spriteScales.Keys);
        Assert.Equal([Items.SpriteInfo.AtlasMaterialType.MeshColor,
            Items.SpriteInfo.AtlasMaterialType.Light, Items.SpriteInfo.AtlasMaterialType.VertexColor],
            new[] { "grdl2", "lgt1", "root" }.Select(atlas => Sheet($$$"""{"atl":"{{{atlas}}}"}""").atlasMaterialType));
    }

    [Fact]
    public void A_platform_can_have_its_own_media_files()
    {
        var items = new Master().Group("SPRITE_ASSETS",
            """1 IT {"C":{"th":"plain","th_wn":"own"},"S":{"a0":"plain","a0_wn":"own","a0_wn-sz":"50","a45":"other"}}""");
        // Each key with the platform's suffix wins over the plain one, and a45, which has no such
        // variant, falls back to its plain file. The size is found under the suffixed key, too.
        var info = items.Read(new("http://media", "_wn")).GetItem(1)!;
        Assert.Equal(("http://media/own", "http://media/own", "http://media/other", 50),
            (info.info.thumbUrl, info.spriteInfo!.urls[RenderDirection.A0],
                info.spriteInfo.urls[RenderDirection.A45], info.spriteInfo.totalSize));
        // The same Master can be read again with other settings. Without a preference for bundles,
        // the suffixed key is ignored.
        Assert.Equal("http://media/plain", items.Read(new("http://media", "_wn", PrefersBundles: false)).GetItem(1)!.info.thumbUrl);
    }

    [Fact]
    public void Scene_items_read_their_models_frame_rates_and_scale()
    {
        var item = SceneItem("""{"PF":{"idl":"taco,sign","pfps":{"spa":"30"},"psc":"large"}}""");
        // The rate given under spa applies to Victory, while Walk gets 18. The text "large" is not
        // a number, so neither scale takes a value from it.
        Assert.Equal((30, 18, 1f, 0f),
            (item.prefabConf!.GetFps("Victory"), item.prefabConf.GetFps("Walk"), item.prefabConf.scale, item.prefabConf.previewScale));
        Assert.Equal(["taco", "sign"], item.prefabDataLinks!.names[SceneItemState.Idle]);
        Assert.True(item.prefabDataLinks.HasPrefabIdle());
    }

    [Fact]
    public void A_required_item_lists_each_item_that_it_unlocks_once()
    {
        var items = new Master().Group("SCENE_ITEMS",
            """1 X {"C":{"nim":"2","rqi":{"item:7":"2","item:9":"1"}}}""", """2 X_2 {"C":{"rqi":{"item:9":"1","item:8":"1"}}}""",
            """3 UNIT {"C":{"nim":"4","rqtrc":"item:7"}}""",
            """4 UNIT_2 {"C":{"rqtrc":"item:7"}}""", "7 SEVEN", "8 EIGHT", "9 NINE").Read();
        // Item 7 is named by both UNIT and UNIT_2 but lists only the first level; item 9 likewise
        // lists X and not X_2. Assert.Single also fails if an item lists nothing.
        Assert.Equal(["UNIT", "X_2", "X"], new[] { 7, 8, 9 }.Select(id => Assert.Single(items.GetItem(id)!.info.unlocksItems).name));
    }

    [Fact]
    public void Each_research_is_linked_to_the_next_level_of_its_unit()
    {
        var items = new Master()
            .Group("SCENE_ITEMS", """1 U {"C":{"nim":"2"}}""", """2 U_2 {"C":{"nim":"3"}}""", "3 U_3")
            .Group("RESEARCHES", """11 R {"C":{"nim":"12","lui":"item:1"}}""",
                """12 R_2 {"C":{"nim":"13","lui":"item:1"}}""", """13 R_3 {"C":{"lui":"item:1"}}""").Read();
        // All researches name item 1, so their place in the nim chain decides which level they
        // lead to: R to U_2 and R_2 to U_3. U itself needs no research but is still linked to the
        // first one. R_3 has no further level to lead to.
        Assert.Equal(["R", "R", "R_2"], new[] { 1, 2, 3 }.Select(id => items.GetItem(id)!.linkedResearchConf!.name));
        Assert.Equal(["U_2", "U_3", null], new[] { 11, 12, 13 }.Select(id => items.GetItem(id)!.researchInfo!.linkedUnitConf?.name));
    }

    [Fact]
    public void A_city_lists_the_cities_that_must_be_mastered_first()
    {
        var items = new Master()
            .Group("MISSIONS", """1 JOB {"C":{"mbvsr":"250"},"ODI":{"dbue":{"s":"-5"}}}""")
            .Group("MISSION_SETS", """10 PIER {"C":{"nmsm":"11","ml":{"item:1":"1"}}}""",
                """11 PIER_2 {"LEN":{"n":"Pier"}}""", """12 CITY {"C":{"msrq":{"item:11":"","item:99":""}}}""").Read();
        // Costs are stored as negative numbers and exposed as positive ones, so -5 requires 5
        // stamina. The radius 250 becomes a whole 2.
        Assert.Equal((2, 5, "PIER"),
            items.GetItem(1)!.missionConf is { } job ? (job.mobVanStopRadius, job.staminaRequired, job.linkedMissionSet!.name) : default);
        var city = items.GetItem(12)!.missionSetConf!;
        // PIER_2 is the second level of PIER, so mastery 1 is not enough and the message asks for
        // 2. The unknown item 99 is skipped without a message.
        Assert.Equal(["Pier [Mastery-2]"], city.GetRemainingRequiredMissionSetsMessages(id => id == 10 ? 1 : 0));
        Assert.Empty(city.GetRemainingRequiredMissionSets(_ => 2));
    }
}
