/*
 * Writes unusable records straight into the database and checks that the player can still sign in
 * and play. The SQL runs inside the callback of town.Restart, so the server loads the changed rows
 * afresh; the player then signs in again before sending requests. The log shows what was left out.
 */
using Catalogue;

namespace Server.Tests;

/// <summary>Stored records can be damaged, or refer to items that no longer exist. Players must still be able to play.</summary>
public sealed class RecordTests
{
    static readonly Items Items = Items.Read(Json.Parse(Content.MasterFile.Text));

    [Theory]
    [InlineData("""{"i":987,"ml":0,"x":6,"z":10}""")] // the item does not exist
    [InlineData("""{"i":RESEARCH,"ml":0,"x":6,"z":10}""")] // not a building
    [InlineData("""{"i":""")]
    [InlineData("[]")]
    public async Task Unknown_buildings_are_ignored_but_kept_in_the_saved_game(string record)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // Attribute arguments must be constants, so the item id is looked up and inserted here.
        record = record.Replace("RESEARCH", $"{Items.GetItemByName("RESEARCH_MERC_1_L1")!.itemId}");
        string Put(string id, string body) => $"INSERT OR REPLACE INTO record VALUES ('{player.User}', 'hood', '{id}', '{body}')";
        town.Restart(() => town.Run(Put("lost", record)));

        player = await town.SignIn(player.Key);
        var things = (await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!["data"]!;
        Assert.Null(things["lost"]);
        // The other buildings must survive the bad one.
        Assert.NotNull(things["tc"]);
        // Exactly one message is expected, and it has to quote the record.
        Assert.Contains(record, Assert.Single(town.Log), StringComparison.Ordinal);

        // A later version may have the item again.
        Json known = new() { ["i"] = Items.GetItemByName("DECO_PALM")!.itemId, ["x"] = 6, ["z"] = 10 };
        // Matches the row by its old text as well. Had the server deleted or rewritten the record,
        // nothing would be updated and the last assertion would fail.
        town.Restart(() => town.Run("UPDATE record SET body = $1 WHERE id = 'lost' AND body = $2", known.ToString(), record));
        player = await town.SignIn(player.Key);
        Assert.NotNull((await town.Call("scene/get", player.Sign(("uid", player.User))))["scene"]!["data"]!["lost"]);
    }

    [Theory, InlineData("{"), InlineData("[]"), InlineData("{}"), InlineData("\"?\""), InlineData("-1")]
    [InlineData("""{"list":[{"iid":"987","c":1}],"987":3,"ml":99}""")]
    public async Task Damaged_records_do_not_prevent_playing(string record)
    {
        using TestServer town = new();
        var player = await town.SignIn();
        // The kinds of record to damage; a kind that is not listed here keeps its stored rows.
        string[] kinds =
        [
            "stat", "info", "setting", "note", "badge", "offer", "achievement", "bossfight", "mission", "city",
            "crew", "like", "blocked", "units", "queue", "research", "boss", "layout", "backup",
        ];
        town.Restart(() =>
        {
            foreach (string kind in kinds)
            {
                // Overwrites the player's existing rows of this kind, except the one with id "l".
                town.Run("UPDATE record SET body = $1 WHERE owner = $2 AND kind = $3 AND id <> 'l'", record, player.User, kind);
                // Adds rows too, so that kinds without any record so far are covered: one under an
                // item id that does not exist and one under "pub01", which a request below uses.
                foreach (string id in (string[])["987", "pub01"])
                    town.Run("INSERT OR REPLACE INTO record VALUES ($1, $2, $3, $4)", player.User, kind, id, record);
            }
        });
        player = await town.SignIn(player.Key);
        // These requests read different parts of the damaged data, and the last one also changes
        // the scene.
        foreach (var (path, fields) in new (string, (string, string)[])[]
        {
            ("scene/get", [("uid", player.User)]), ("savedlayouts/get_layouts_list", []),
            ("user/get_profile_data", [("uid", player.User)]), ("attack/visit", [("uido", "500103")]),
            ("scene/do_action_multi", [("al", """[{"i":"pub01","ap":{"a":"s","x":20,"z":20}}]""")]),
        })
        {
            var reply = await town.Call(path, player.Sign(fields));
            Assert.True(reply["status"]?.Text == "s", $"{path}: {reply} {string.Join('\n', town.Log)}");
        }
        // Messages about left-out records are allowed but not required; anything else in the log,
        // such as an unexpected error, fails the test.
        Assert.All(town.Log, static told => Assert.Contains("is left out", told, StringComparison.Ordinal));
    }
}
