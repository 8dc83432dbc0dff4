/*
 * Covers what belongs to a player's account: name, public profile, likes, sessions, stamina,
 * recruits and skill points. Tests sign in one or more clients on a fresh TestServer, send signed
 * requests and compare fields of the JSON replies. Many then sign in again with the player's key,
 * some after a restart, to see what the server has kept and not just what it answered. Signing in
 * again ends the earlier session, so later requests have to be signed by the newly returned
 * client.
 */
using Catalogue;

namespace Server.Tests;

public sealed class PlayerTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    /// <summary>
    /// A rename is requested as the use of an item, with the new name in "t"; that is why its reply
    /// can carry a price. Returns the whole reply, so callers can check refusals as well.
    /// </summary>
    static Task<Json> Rename(TestServer town, TestClient player, string name) =>
        town.Call("edit_profile/edit_profile",
            player.Sign(("iid", $"{Items.GetItemByName("RENAME_PLAYER")!.itemId}"), ("t", name), ("o", "")));

    [Theory]
    [InlineData("Gull_Fan7", null)]
    [InlineData("", "ns")]
    [InlineData("two words", "invn")]
    [InlineData("<b>", "invn")]
    [InlineData("abcdefghijklmnopqrstuvwxyz1234", "invn")]
    [InlineData("babe", "usne")] // Babe is part of the story
    [InlineData("TAKEN", "usne")]
    [InlineData("bullshit", "fl")]
    [InlineData("Dickens", null)]
    public async Task Player_names_must_be_valid_inoffensive_and_unique(string name, string? error)
    {
        using TestServer town = new();
        // Another player takes "Taken" first, so "TAKEN" shows that names are compared without
        // regard to case. "Dickens" must pass although it contains a rude word, and the alphabet
        // followed by 1234 is too long with its 30 characters.
        await Rename(town, await town.SignIn(), "Taken");
        Assert.Equal(error, (await Rename(town, await town.SignIn(), name))["err"]?.Text);
    }

    [Fact]
    public async Task The_first_name_change_is_free_and_later_ones_cost_diamonds()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Without "_usract" in the reply, nothing was charged.
        Assert.Null((await Rename(town, player, "First"))["_usract"]);
        var second = await Rename(town, player, "Second");
        // A new player has 50 diamonds, so the price of 30 leaves 20, which is too little for the
        // third name.
        Assert.Equal((20L, "-30", "Second"),
            (second["_ls"]!["sc"]!.Whole, second["_usract"]!["dbue"]!["sc"]!.Text, second["_lui"]!["n"]!.Text));
        Assert.Equal("dbue", (await Rename(town, player, "Third"))["err"]!.Text);
        Assert.Null((await Rename(town, await town.SignIn(), "First"))["err"]); // the name is available again
        // The refused third change must leave the second name in place.
        Assert.Equal("Second", (await town.SignIn(player.Key)).Start["info"]!["n"]!.Text);
    }

    [Fact]
    public async Task Public_profiles_can_be_read_and_liked()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        // Asks for four ids and gets three cards in the order of the request; the unknown id 77 is
        // left out without an error.
        var known = (await town.Call("user/get_shared", player.Sign(("uids", $"500001,{other.User},500180,77"))))["_lsui"]!;
        Assert.Equal((3, "Slick Nick"), (known.Count, known[0]!["info"]!["n"]!.Text));
        Assert.Null(known[1]!["info"]!["trc"]); // private
        Assert.True(known[2]!["stats"]!["l"]!.Whole > 30);

        using SocketTests.Line line = new();
        // The other player's connection has to be open and joined before the like is sent, or
        // there would be nobody to receive the event.
        await line.Open(town, other);
        await line.Join(other);
        await town.Call("profilelikes/like", player.Sign(("ouid", other.User)));
        var news = await line.Next();
        Assert.Equal(("user_update", "stats_update", 1L), (news.Name, news.Data!["a"]!.Text, news.Data["_ls"]!["lc"]!.Whole));
        // A second like for the same player is refused.
        Assert.Equal("al", (await town.Call("profilelikes/like", player.Sign(("ouid", other.User))))["err"]!.Text);
        long liked = known[0]!["stats"]!["lc"]!.Whole!.Value;
        await town.Call("profilelikes/like", player.Sign(("ouid", "500001")));
        // After the restart, both the list of liked players and the raised count of 500001 have to
        // come from storage.
        town.Restart();
        player = await town.SignIn(player.Key);
        Assert.Equal([other.User, "500001"], player.Start["likes"]!.Keys);
        Assert.Equal(liked + 1,
            (await town.Call("user/get_profile_data", player.Sign(("uid", "500001"))))["_lsui"]![0]!["stats"]!["lc"]!.Whole);
    }

    [Fact]
    public async Task Simultaneous_first_sign_ins_create_one_player()
    {
        using TestServer town = new();
        // Signs one form by hand, with the device key that the server expects for this device, so
        // that five identical first sign-ins can be sent.
        var form = new TestClient(town.Server.Secrets, "device",
            "1:1").Sign(("UIDKey", $"uu:device::{SecureHash.sha256("device", town.Server.Secrets.Devices)}::"));
        var replies = await Task.WhenAll(Enumerable.Range(0, 5).Select(_ => town.Call("user/get", form)));
        // Comparing user, session and the new-player mark together proves that all five replies
        // describe the same sign-in; a second player or session would add another distinct text.
        Assert.Single(replies.Select(reply => $"{reply["uid"]!.Text} {reply["_auth"]} {reply["new_install"]}").Distinct());
    }

    [Fact]
    public async Task Signing_in_requires_a_valid_device_key()
    {
        using TestServer town = new();
        // Tries a wrong key, missing parts and texts that do not have the form of a device key at
        // all.
        foreach (string session in (string[])["uu:device::wrong::", "uu:::", "123456", "sim", ""])
            Assert.Equal("insig",
                (await town.Call("user/get", new TestClient(town.Server.Secrets, "device", "1:1").Sign(("UIDKey", session))))["err"]!.Text);
    }

    [Fact]
    public async Task A_new_sign_in_ends_the_previous_session()
    {
        using TestServer town = new();
        var first = await town.SignIn();
        var second = await town.SignIn(first.Key);
        // The key leads back to the same user, who is no longer marked as a new install.
        Assert.Equal((first.User, null), (second.User, second.Start["new_install"]));
        Assert.Equal(1, (await town.Call("settings/set", first.Sign(("data", "{}"))))["_inv_lass"]!.Whole);
        // Repeating the old sign-in must not bring the old session back once a newer one exists.
        Assert.Equal(1, (await town.Call("user/get", first.SignIn()))["_inv_lass"]!.Whole); // repeated too late
        // Repeating the current sign-in is harmless: it succeeds, and the request after it shows
        // that the session still works.
        Assert.Equal("s", (await town.Call("user/get", second.SignIn()))["status"]!.Text);
        Assert.Equal("s", (await town.Call("settings/set", second.Sign(("data", "{}"))))["status"]!.Text);
    }

    /// <summary>Players regain 10 stamina every half hour.</summary>
    [Theory]
    [InlineData(1, 0, 20)]
    [InlineData(0.9, 0, 10)]
    [InlineData(1000, 0, 60)]
    [InlineData(0, 24, 0)] // setting the clock back gives no advantage
    public async Task Stamina_regenerates_only_with_elapsed_time(double hours, double back, long gained)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Sets the stored stamina to zero during the restart, so the value after the next sign-in
        // equals the amount gained. The second argument sets the clock back.
        town.Restart(() => town.Run("UPDATE record SET body = '0' WHERE owner = $1 AND kind = 'stat' AND id = 's'", player.User),
            TimeSpan.FromHours(back));
        town.Clock.Advance(TimeSpan.FromHours(hours));
        // Whole half hours count: 0.9 hours contain one and give 10, one hour gives 20. After 1000
        // hours the value stops at 60.
        Assert.Equal(gained, (await town.SignIn(player.Key)).Start["stats"]!["s"]!.Whole);
    }

    [Fact]
    public async Task Players_can_be_recruited_with_their_code()
    {
        using TestServer town = new();
        var (player, other) = (await town.SignIn(), await town.SignIn());
        Task<Json> Recruit(object? code) => town.Call("mob/recruit_mobcode", player.Sign(("mcd", $"{code}")));
        // Takes the code from the public card of a player who has not signed in during this test.
        var neighbour = (await town.Call("user/get_shared", player.Sign(("uids", "500007"))))["_lsui"]![0]!["info"]!["mcd"];
        Assert.Equal(7, (await Recruit(other.Start["info"]!["mcd"]))["_ls"]!["mc"]!.Whole);
        var joined = await Recruit(neighbour);
        Assert.Equal(("500007", 8L), (joined["ouid"]!.Text, joined["_ls"]!["mc"]!.Whole));
        Assert.Equal("exists", (await Recruit(neighbour))["err"]!.Text);
        // A player's own code gets the same answer as a code that does not exist.
        Assert.Equal("mbmcnf", (await Recruit(player.Start["info"]!["mcd"]))["err"]!.Text);
        Assert.Equal("mbmcnf", (await Recruit("123456789"))["err"]!.Text);
        // Recruiting works in both directions, so the other player's mob has grown to 7 as well.
        Assert.Equal(7, (await town.SignIn(other.Key)).Start["stats"]!["mc"]!.Whole);
        await town.Call("mob/remove_mob", player.Sign(("ouid", other.User)));
        Assert.Equal("""["500007"]""", (await town.SignIn(player.Key)).Start["mobs"]!.ToString());
    }

    [Fact]
    public async Task Friends_and_respected_players_stay_in_the_same_order_after_a_restart()
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Neither ascending nor descending, so a list sorted by id in either direction would fail.
        string[] others = ["500042", "500040", "500041"];
        foreach (string other in others)
        {
            // Gives each recruit and like a different time, by which the order can be restored.
            town.Clock.Advance(TimeSpan.FromSeconds(1));
            await town.Call("mob/recruit_mobcode", player.Sign(("mcd", $"{Beginnings.CodeOf(other)}")));
            await town.Call("profilelikes/like", player.Sign(("ouid", other)));
        }
        town.Restart();
        var start = (await town.SignIn(player.Key)).Start;
        Assert.Equal(others, start["info"]!["fm"]!.Keys);
        Assert.Equal(others, start["likes"]!.Keys);
        Assert.Equal(others, Enumerable.Range(0, others.Length).Select(i => start["mobs"]![i]!.Text));
    }

    [Fact]
    public async Task The_family_relation_of_a_recruit_depends_on_the_level()
    {
        using TestServer town = new("month");
        var player = await town.SignIn();
        // The ranking by level runs from highest to lowest, so its last row gives a player of low
        // level and its first row one of high level.
        var leaders = (await town.Call("leaders/get_leaders", player.Sign(("stat", "l"), ("count", "200"), ("skip", "0"))))["leaders"]!;
        string[] others = [leaders[leaders.Count - 1]!["uid"]!.Text!, leaders[0]!["uid"]!.Text!];
        List<string> relations = [];
        foreach (string other in others)
        {
            var card = (await town.Call("user/get_shared", player.Sign(("uids", other))))["_lsui"]![0]!;
            var reply = await town.Call("mob/recruit_mobcode", player.Sign(("mcd", $"{card["info"]!["mcd"]}")));
            // The reply holds the relation as an item id under the other player's id; the
            // catalogue turns it into a readable name.
            relations.Add(Items.GetItem(Util.GetInt(reply, ["_lui", "fm", other]))!.locale.name);
        }
        Assert.Equal(["Godson/Goddaughter", "Godfather/Godmother"], relations);
        var left = await town.Call("mob/remove_mob", player.Sign(("ouid", others[0])));
        // Removing somebody from the mob also removes the family relation, both in the reply and
        // at the next sign-in.
        Assert.Equal([others[1]], left["_lui"]!["fm"]!.Keys);
        Assert.Equal([others[1]], (await town.SignIn(player.Key)).Start["info"]!["fm"]!.Keys);
    }

    /// <summary>The player has three points, and each of the first steps costs one.</summary>
    [Fact]
    public async Task Simultaneous_requests_cannot_spend_a_skill_point_twice()
    {
        using TestServer town = new("day3");
        var player = await town.SignIn();
        // Starts ten requests before awaiting any of them. With three points, exactly three may
        // succeed; checking and spending a point in separate steps would let more through.
        var replies = await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Raise("apb")));
        Assert.Equal(3, replies.Count(static reply => reply["status"]!.Text == "s"));
        // The client names the stat to raise, so the server has to refuse names that are not
        // boosts.
        Assert.Equal("f", (await Raise("sc"))["status"]!.Text); // diamonds are not a boost
        var stats = (await town.SignIn(player.Key)).Start["stats"]!;
        Assert.Equal((0L, 3L, player.Start["stats"]!["sc"]!.Whole),
            (Util.GetLong(stats, ["skp"]), Util.GetLong(stats, ["apb"]), stats["sc"]!.Whole));
        // The seven refused requests are an ordinary outcome and must not leave anything in the
        // log.
        Assert.Empty(town.Log);

        Task<Json> Raise(string boost) => town.Call("edit_profile/raise_boost", player.Sign(("b", boost)));
    }
}
