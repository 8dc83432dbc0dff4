/*
 * Checks the generated hoods, residents and gangs that a player meets. The first test builds hoods
 * directly with HoodPlan and holds them against the limits of the catalogue; the others ask a
 * TestServer, as a client would, and examine the Json of its replies. The tests share only the
 * catalogue, and a player who has to outlast a restart signs in again with the old key.
 */
using Catalogue;

namespace Server.Tests;

public sealed class NeighbourTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    [Theory]
    [InlineData(1, BuildStyle.TacosOutside)]
    [InlineData(3, BuildStyle.TurretRing)]
    [InlineData(4, BuildStyle.TwoForts)]
    [InlineData(7, BuildStyle.TurretRing)]
    [InlineData(10, BuildStyle.LongFence)]
    [InlineData(10, BuildStyle.TrapsFirst)]
    public void Generated_hoods_follow_the_building_rules(int mansion, BuildStyle style)
    {
        var hood = new HoodPlan(Items, mansion, 1, style, new(3)).Make();
        HashSet<(int, int)> taken = [];
        foreach (var (instance, item) in hood)
        {
            var conf = Items.GetItem(item.Item)!;
            var size = conf.sceneItemInfo.isoSize;
            // Walks through all squares of the item. Add returns false for a square that is
            // already taken, so overlaps fail as well as squares outside -24 to 23: an item of
            // width 2 fits at 22 but not at 23.
            for (int x = item.X; x < item.X + size.X; x++)
                for (int z = item.Z; z < item.Z + size.Z; z++)
                    Assert.True(taken.Add((x, z)) && x is >= -24 and < 24 && z is >= -24 and < 24, instance);
            // Apart from roads, nothing may reach beyond 19 on this side: an item of width 2 may
            // stand at 18 but not at 19.
            if (conf.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Road)
                Assert.True(item.X + size.X <= 20, "attackers land here");
            // A mansion of level 3 allows required levels up to 2.
            Assert.All(conf.AtLevel(item.Level).info.requireItems, needed => Assert.True(needed.Key.masteryLevel < mansion));
        }
        // Decorations are not limited. Streets have a limit of their own, and a negative limit
        // from the catalogue means that there is none for this item, in which case one is allowed.
        // A limit of 0 fails, because the item should not be there at all.
        foreach (var kind in hood.Values.Where(static item =>
            Items.GetItem(item.Item)!.sceneItemInfo.classType != Items.SceneItemInfoClassTypes.Decorations).GroupBy(item => item.Item))
            Assert.InRange(kind.Count(), 1, Items.IsStreet(kind.Key) ? Items.GetStreetLimit()
                : Items.GetTownCenterLimit(mansion - 1, kind.Key) is >= 0 and var limit ? limit : 1);
        // all allowed buildings have found a place
        foreach (var camp in new[] { "MERC_CAMP_L1", "DEPOT_L1", "TACO_SHOP_L1", "CASINO_L1",
            "TURRET_3_L1" }.Select(static name => Items.GetItemByName(name)!.itemId))
            Assert.Equal(Items.GetTownCenterLimit(mansion - 1, camp), hood.Values.Count(item => item.Item == camp));
        foreach (var (instance, item) in hood)
        {
            // Guns don't work without a gunner.
            var gun = Items.GetItem(item.Item)!.AtLevel(item.Level).sceneItemInfo;
            // The capacity is read at the level that was built. Turrets that take no guards are
            // exempt.
            if (gun is { classType: Items.SceneItemInfoClassTypes.Turret, assignCapacity: > 0 })
                Assert.True(item.Guards is { Count: > 0 }, instance);
        }
        // The guards are keyed by the id of the unit, as text. At least one of them has to be a
        // boss.
        Assert.Contains(hood["tc"].Guards!.Keys,
            static unit => Items.GetItem(int.Parse(unit))!.sceneItemInfo.classType == Items.SceneItemInfoClassTypes.Boss);
    }

    [Fact]
    public async Task The_hood_of_a_neighbour_is_the_same_after_a_restart()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string before = "";
        for (int visit = 0; visit < 2; visit++)
        {
            var seen = await town.Call("attack/visit", player.Sign(("uido", "500150")));
            Assert.Equal("500150", seen["_lvisit"]!["info"]!["ou"]!.Text);
            Assert.Equal("500150", seen["_lsui"]![0]!["uid"]!.Text);
            // Both numbers need two digits or more and no leading zero: "10-25" passes, "9-25"
            // does not.
            Assert.Matches("^[1-9][0-9]+-[1-9][0-9]+$", seen["_lvisit"]!["info"]!["ostats"]!["cl"]!.Text);
            string hood = seen["_lvisit"]!["oscene"]!.ToString();
            // The first visit has nothing to compare with. The second one follows the restart and
            // has to give the same text, down to the order of the entries.
            Assert.True(before == "" || before == hood);
            before = hood;
            town.Restart();
            player = await town.SignIn(player.Key);
        }
    }

    [Fact]
    public async Task Boss_hoods_are_fully_guarded_in_every_round()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        foreach (var round in Items.GetGroup("BOSS_FIGHTS")!.AllItems())
        {
            // A boss hood is visited like that of a neighbour, with a prefix and the id of the
            // round in place of the user id.
            var hood = (await town.Call("attack/visit", player.Sign(("uido", $"bsf:{round.itemIdOrg}"))))["_lvisit"]!["oscene"]!["data"]!;
            int boss = Items.GetLinked(round, "lgi")!.itemIdOrg;
            // the first boss does not guard the mansion
            Assert.Equal(round.info.levelRequired > 0, hood["tc"]!["as"]?[$"{boss}"] is not null);
            // Selects the turrets that can take guards, by the item placed in the hood; each needs
            // at least one guard.
            foreach (string gun in hood.Keys.Where(instance =>
                Items.GetItem((int)hood[instance]!["i"]!.Whole!) is { sceneItemInfo: { classType: Items.SceneItemInfoClassTypes.Turret, assignCapacity: > 0 } }))
                Assert.True(hood[gun]!["as"] is { Count: > 0 }, $"{gun} of {round.name} is silent");
        }
    }

    [Fact]
    public async Task Portraits_fit_the_names_of_residents()
    {
        string[] women = ["Greta", "Penny", "Olga", "Mimi", "Madame", "Dolores", "Lola", "Vera"],
            men = ["Bruno", "Simon", "Clyde", "Hugo", "Fernando", "Otto", "Sergio"];
        using TestServer town = new("month");
        var player = await town.SignIn();
        // Requests all residents in one call; the count below makes sure that none is missing from
        // the reply.
        string ids = string.Join(',', Enumerable.Range(0, ResidentDirectory.Count).Select(ResidentDirectory.IdOf));
        var people = (await town.Call("user/get_shared", player.Sign(("uids", ids))))["_lsui"]!;
        Assert.Equal(ResidentDirectory.Count, people.Count);
        for (int i = 0; i < people.Count; i++)
        {
            var info = people[i]!["info"]!;
            string[] name = info["n"]!.Text!.Split(' ');
            // Looks for a word of the name in the list of the other sex. A name in neither list
            // passes, so new first names have to be added above to be covered.
            Assert.DoesNotContain(name, info["rt"]!.Text == "f" ? men.Contains : women.Contains);
        }
    }

    [Fact]
    public async Task The_latest_gangs_are_not_simply_the_strongest_or_the_weakest()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        string[] latest = await List("info.tc"), top = await List("stats.clxp");
        // Sorting both lists shows that they contain the same gangs; the next two checks then
        // concern nothing but their order.
        Assert.Equal(top.Order(), latest.Order());
        Assert.NotEqual(top, latest);
        Assert.NotEqual(top.Reverse(), latest);

        // Returns the ids in the order of the reply, which is what the test compares.
        async Task<string[]> List(string stat)
        {
            var gangs = (await town.Call("clans/get_clans", player.Sign(("stat", stat))))["clans"]!;
            return [.. Enumerable.Range(0, gangs.Count).Select(index => gangs[index]!.Text!)];
        }
    }

    [Fact]
    public async Task Gangs_can_be_searched_and_list_their_members()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        var list = await town.Call("clans/get_clans", player.Sign(("stat", "stats.clxp")));
        // The entry at index 0 has to be this gang, so the check covers the order of the data, not
        // just the number of gangs.
        Assert.Equal((8, "Knights of the Beach Table"), (list["clans"]!.Count, list["_cldata"]![0]!["info"]!["n"]!.Text));
        // Part of a name in small letters is enough to search, and it has to lead to a single
        // gang.
        Assert.Equal(1, (await town.Call("clans/get_clans", player.Sign(("searchKey", "gull"))))["clans"]!.Count);
        var gang = await town.Call("clans/get", player.Sign(("clid", list["clans"]![0]!.Text!)));
        var members = gang["_cldata_full"]![0]!["members"]!;
        Assert.InRange(members.Count, 6, 20);
        // The reply has to bring a profile for each member, so both counts must agree.
        Assert.Equal((9L, members.Count), (members[0]!["r"]!.Whole, gang["_lsui"]!.Count));
        // An unknown id gives an error code instead of an empty gang.
        Assert.Equal("clnf", (await town.Call("clans/get", player.Sign(("clid", "1"))))["err"]!.Text);
    }
}
