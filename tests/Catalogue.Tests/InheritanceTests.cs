/*
 * Checks how items get fields they do not set themselves: from the level below, from their group
 * and from outer groups. Each test builds a small catalogue with Master, where Passes lists the
 * fields that go from level to level and Defaults or Below give the values of a group. Reading the
 * catalogue resolves the inheritance, so the tests look only at finished items, mostly through C.
 * The last test covers chains of levels that loop or break off.
 */
namespace Catalogue.Tests;

public sealed class InheritanceTests
{
    /// <summary>
    /// Gives null when the section or the field does not exist, but the item itself has to exist.
    /// </summary>
    static string? C(Items items, int id, string field) => items.GetItem(id)!.data["C"]?[field]?.Text;

    [Fact]
    public void Levels_inherit_the_listed_fields_of_the_level_below()
    {
        // The next level can be written as "item:2" or as "3", and an empty text ends the chain.
        var items = new Master()
            .Group("SCENE_ITEMS", """1 A {"C":{"nim":"item:2","power":"5","cost":"10","own":"x"}}""",
                """2 B {"C":{"nim":"3","cost":"20"}}""", """3 C {"C":{"nim":""}}""")
            .Passes("SCENE_ITEMS", """{"C":["power","cost"]}""")
            .Read();

        // C gets cost 20 from B rather than 10 from A, so values pass one level at a time. The
        // field "own" is not listed and stays with A; its null prints as nothing, which leaves the
        // space at the end.
        Assert.Equal(["5 10 x", "5 20 ", "5 20 "],
            new[] { 1, 2, 3 }.Select(id => $"{C(items, id, "power")} {C(items, id, "cost")} {C(items, id, "own")}"));
        var levels = items.GetItem(1)!.masteries;
        Assert.Equal(["A", "B", "C"], levels.Select(level => level.name));
        // The levels share the id of the first one as itemId and keep their own in itemIdOrg.
        // masteryLevel starts at 0, so level 2 belongs to item 3.
        Assert.All(levels, level => Assert.Equal((1, level.masteryLevel + 1), (level.itemId, level.itemIdOrg)));
        // The levels hold the same list object, not equal copies.
        Assert.Same(levels, levels[2].masteries);
    }

    [Fact]
    public void The_first_level_can_exclude_a_field_from_inheritance()
    {
        var items = new Master()
            .Group("OFFERS", """1 A {"C":{"nim":"2","power":"5","cost":"10","dninhm":"C.power"}}""", """2 B {}""")
            .Passes("OFFERS", """{"C":["power","cost"]}""")
            .Read();
        Assert.Equal((null, "10"), (C(items, 2, "power"), C(items, 2, "cost")));
    }

    /// <summary>
    /// B changes item:8 to 3 and still gets item:7 from A. Its sprite 102 has depth 1 and so takes
    /// the place of 100, while 101 at depth 2 is kept. C sets nothing and ends up with the same
    /// values as B.
    /// </summary>
    [Fact]
    public void Inherited_objects_are_merged_and_sprites_replaced_by_depth()
    {
        var items = new Master()
            .Group("SCENE_ITEMS",
                """1 A {"C":{"nim":"2","lm":{"item:7":"1","item:8":"2"}},"SP":{"idl":{"item:100":"1","item:101":"2"}}}""",
                """2 B {"C":{"nim":"3","lm":{"item:8":"3"}},"SP":{"idl":{"item:102":"1"}}}""",
                """3 C {}""")
            .Passes("SCENE_ITEMS", """{"C":["lm"],"SP":["idl"]}""")
            .Read();
        foreach (int id in new[] { 2, 3 })
        {
            var item = items.GetItem(id)!;
            Assert.Equal(("1", "3"), (item.data["C"]!["lm"]!["item:7"]!.Text, item.data["C"]!["lm"]!["item:8"]!.Text));
            Assert.Equal([(101, 2), (102, 1)],
                item.spriteLinks!.links[SceneItemState.Idle].Select(link => (link.itemId, link.depth)).Order());
        }
        Assert.Equal(2, items.GetItem(1)!.data["C"]!["lm"]!.Count);
    }

    [Fact]
    public void Items_override_their_group_and_inner_groups_the_outer_ones()
    {
        var items = new Master()
            .Group("SCENE_ITEMS", "1 OUTER", """2 OWN {"C":{"f":"90"}}""", """3 LEVEL_1 {"C":{"nim":"4","f":"60"}}""", "4 LEVEL_2")
            .Defaults("SCENE_ITEMS", """{"C":{"f":"50","o":{"a":"1","b":"1"}},"X":{"f":"1"}}""")
            .Below("SCENE_ITEMS", "INNER", """{"C":{"f":"70","o":{"b":"2"}}}""", "5 INNER", """6 MERGED {"C":{"o":{"c":"3"}}}""")
            .Passes("SCENE_ITEMS", """{"C":["f"]}""")
            .Read();
        // Item 4 sets no f and gets 60 from the level below, which wins over the 50 of its group.
        // Items 5 and 6 get 70 from INNER instead of 50 from the outer group.
        Assert.Equal(["50", "90", "60", "60", "70", "70"], Enumerable.Range(1, 6).Select(id => C(items, id, "f")));
        // The order of the keys shows the order of merging: the item's own c, then b from INNER,
        // then a from the outer group. The outer b is not used because b is already set.
        Assert.Equal("""{"c":"3","b":"2","a":"1"}""", items.GetItem(6)!.data["C"]!["o"]!.ToString());
        // The b of INNER must not leak into the object of the outer group.
        Assert.Equal("""{"a":"1","b":"1"}""", items.GetItem(1)!.data["C"]!["o"]!.ToString());
        Assert.Null(items.GetItem(1)!.data["X"]); // not listed in the structure
    }

    /// <summary>
    /// The three chains are 1-2-3-1, 1-2-3-2 and 1-2-99.
    /// </summary>
    [Theory]
    [InlineData("2", "3", "1", 0)] // levels in a closed loop have no first level
    [InlineData("2", "3", "2", 3)] // a loop after the first level ends the chain
    [InlineData("2", "99", "", 2)] // a missing item ends the chain
    public void Broken_level_chains_end_without_an_infinite_loop(string first, string second, string third, int length)
    {
        string Next(string id) => $$$"""{"C":{"nim":"{{{id}}}"}}""";
        var items = new Master().Group("SCENE_ITEMS", $"1 A {Next(first)}", $"2 B {Next(second)}", $"3 C {Next(third)}")
            .Group("BUILD_LIST", """9 SHOP {"C":{"sci":{"item:1":"1"}}}""").Read();
        var item = items.GetItem(1)!;
        Assert.Equal(length, item.masteries.Count);
        int steps = 0;
        // The limit of 10 makes an endless chain fail the next check instead of hanging the test.
        for (var level = item; level is not null && steps < 10; level = level.nextMastery) steps++;
        // The item itself is one step even when its list of levels is empty, as in the closed
        // loop.
        Assert.Equal(Math.Max(1, length), steps);
        // The shop entry has to be found even for items whose chain is broken.
        Assert.Equal("SHOP", item.marketGroup!.name);
    }
}
