/*
 * Checks how a configuration is read: which mistakes are refused, which are tolerated, and how
 * items, settings and sorted lists are found afterwards. Most tests build their input with Master,
 * but the test of invalid configurations parses raw text, because Master cannot produce such
 * broken groups. Refused input has to end in a CatalogueException.
 */
namespace Catalogue.Tests;

public sealed class ReadingTests
{
    /// <summary>
    /// The message has to name the faulty value, so that it can be found in the data. Master
    /// numbers its groups from 1000, so group:1000 is the group of item 1 itself, and that item is
    /// named twice. group:5 does not exist.
    /// </summary>
    [Theory]
    [InlineData("""1 IT {"C":{"rql":"five"}}""", "IT (1): rql: 'five'")]
    [InlineData("""1 IT {"C":{"sz":"3x3"}}""", "sz: '3x3'")]
    [InlineData("""1 IT {"C":{"rqi":{"item:99":"1"}}}""", "item:99")]
    [InlineData("""1 IT {"C":{"aui":{"item:99":"1"}}}""", "99")]
    [InlineData("""1 IT {"AIC":{"doi":"2x2:NORTHxA0"}}""", "NORTH")]
    [InlineData("""1 IT {"AIC":{"daf":{"item:1":"5","group:1000":"5"}}}""", "named twice")]
    [InlineData("""1 IT {"AIC":{"aaf":{"group:5":"5"}}}""", "group:5")]
    [InlineData("""1 IT {"PF":{"pfps":{"jump":"5"}}}""", "jump")]
    [InlineData("""x IT""", "item_id: 'x'")]
    public void Invalid_item_values_are_named_in_an_exception(string item, string told) =>
        Assert.Contains(told, Assert.Throws<CatalogueException>(() => new Master().Group("SCENE_ITEMS", item).Read()).Message,
            StringComparison.Ordinal);

    /// <summary>
    /// The harmless cases have text where a section or a list of fields belongs. The item must
    /// still be readable. Duplicate group ids and numbers in place of groups or items are refused.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"groups":[{"group_id":"1","group_name":"A"},{"group_id":"1","group_name":"B"}]}""")]
    [InlineData("""{"groups":[{"group_id":"1","group_name":"A","items":[7]}]}""")]
    [InlineData("""{"groups":[7]}""")]
    [InlineData("""{"groups":[{"group_id":"1","group_name":"SCENE_ITEMS","items":[{"item_id":"1","name":"A"}]}],"structure":{"SCENE_ITEMS":{"C":"all"}}}""",
        true)]
    [InlineData("""{"groups":[{"group_id":"1","group_name":"SCENE_ITEMS","items":[{"item_id":"1","name":"A","C":"none"}]}]}""", true)]
    public void An_invalid_configuration_is_rejected(string text, bool harmless = false)
    {
        if (harmless) Assert.NotNull(Items.Read(Json.Parse(text)).GetItem(1));
        else Assert.Throws<CatalogueException>(() => Items.Read(Json.Parse(text)));
    }

    [Fact]
    public void Duplicate_names_find_the_first_item_and_duplicate_ids_the_last()
    {
        // The name SAME and the id 2 are each used in both groups, and DEEP is in a group inside
        // ONE.
        var items = new Master()
            .Group("ONE", """1 SAME {"C":{"v":"1"}}""", """2 TWIN""", "3 BELOW")
            .Group("TWO", """4 SAME {"C":{"v":"2"}}""", """2 OTHER""")
            .Below("ONE", "INNER", "{}", "5 DEEP")
            .Read();
        Assert.Equal((1, 4, 1),
            (items.GetItemByName("SAME")!.itemId, items.GetGroupItem("TWO", "SAME")!.itemId, items.GetGameConfig("SAME", 0)));
        // The id 2 now leads to OTHER, but the group ONE still lists its own item with that id.
        Assert.Equal(("OTHER", 2), (items.GetItem(2)!.name, items.GetGroup("ONE")!.items[1].itemId));
        // The search in a group covers its direct items only, while AllItems also goes into inner
        // groups, after the group's own items.
        Assert.Null(items.GetGroupItem("ONE", "DEEP"));
        Assert.Equal(["SAME", "TWIN", "BELOW", "DEEP"], items.GetGroup("ONE")!.AllItems().Select(item => item.name));
    }

    [Fact]
    public void Settings_have_the_requested_type_or_the_default_value()
    {
        // The raw string keeps both backslashes, so after parsing the names are separated by a
        // backslash and an n, not by a line break.
        var items = new Master().Group("GAME_CONFIGS", """1 RATE {"C":{"v":"2.5"}}""",
            """2 EMPTY {"C":{}}""", """3 RESERVED_ACCOUNTS {"C":{"v":"Mayor\\nGull%20Two\\n\\n"}}""").Read();
        // The type of the default value decides how the text is read. "2.5" is no whole number, so
        // asking for an int gives the default 7, as does a setting without a value.
        Assert.Equal((2.5f, "2.5", 7, 7, "x"),
            (items.GetGameConfig("RATE", 1f), items.GetGameConfig("RATE", ""), items.GetGameConfig("RATE", 7),
                items.GetGameConfig("EMPTY", 7), items.GetGameConfig("NONE", "x")));
        // %20 is decoded to a space, and the two empty names at the end appear once.
        Assert.Equal(["", "Gull Two", "Mayor"], items.reservedAccountNames.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Item_lists_offers_and_gang_ranks_are_sorted()
    {
        var items = new Master().Group("LISTED", "8 A", "9 B").Group("OFFERS_LIST",
            """20 DEALS {"C":{"ol":{"item:8":"1","item:99":"5","item:9":"2"}}}""")
            .Group("CLAN_RANKS", """30 5 {"C":{"clrv":"5"}}""", """31 9 {"C":{"clrv":"9"}}""").Read();
        // group:1000 is LISTED, the first group built, and stands for its items 8 and 9 with the
        // value 1 each. The unknown group:77 is left out, and an empty value counts as 0. The
        // highest value comes first.
        var set = Json.Parse("""{"item:5":"","item:6":"3","group:1000":"1","group:77":"9"}""");
        Assert.Equal([(6, 3), (8, 1), (9, 1), (5, 0)], items.GetItemsListSortByOrder(set, 1));
        Assert.Empty(items.GetItemsListSortByOrder(null, 2));
        // B has the value 2 and A has 1, so B is first. Item 99 does not exist and is left out.
        Assert.Equal(["B", "A"], items.GetOfferItems("DEALS").Select(item => item.name));
        Assert.Equal(["9", "5"], items.GetClanRanks().Select(rank => rank.name));
    }
}
