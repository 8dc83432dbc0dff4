/*
 * Looks up names, ids and texts in the real configuration and reports those that lead nowhere. The
 * requests come from three sources: the tables read by Authored.Asked, the references inside the
 * master data itself, and the names in the server data. Most lookups show a miss as null, but
 * texts fall back to an empty string and property names to the name that was asked for, so these
 * are compared with their fallback.
 */
namespace Content.Tests;

/// <summary>Everything that the code requests by name exists.</summary>
public sealed class NameTests
{
    /// <summary>
    /// A row with a group must find its item in that group. Without one, the name is searched in
    /// the whole configuration.
    /// </summary>
    [Fact]
    public void Items_requested_by_the_code_exist() => Authored.None(Authored.Asked("items")
        .Where(row => (row.Has("group") ? Authored.Items.GetGroupItem(row["group"], row["item"])
            : Authored.Items.GetItemByName(row["item"])) is null)
        .Select(row => $"{row["group"]} {row["item"]}, asked by {row["asked by"]}"));

    [Fact]
    public void Texts_requested_by_the_code_exist_with_their_placeholders() => Authored.None(Authored.Asked("texts").SelectMany(row =>
    {
        string text = Authored.Items.GetLanguage(row["text"], "");
        // With 2 places, {0} and {1} must occur in the text and {2} and {3} must not. Both a
        // missing and a surplus placeholder are reported.
        return Enumerable.Range(0, 4).Where(place => text.Contains($"{{{place}}}") != place < row.Whole("places"))
            .Select(place => $"{row["text"]} has or lacks {{{place}}}")
            .Concat(text == "" ? [$"there is no text {row["text"]}"] : []);
    }));

    /// <summary>Otherwise the game would read the other item instead of the setting.</summary>
    [Fact]
    public void No_other_item_has_the_name_of_a_setting() =>
    Authored.None(Authored.All("GAME_CONFIGS")
        .Where(setting => Authored.Items.GetItemByName(setting.name) != setting).Select(setting => setting.name));

    [Fact]
    public void Properties_have_display_names() =>
    Authored.None(Authored.Asked("properties").Select(row => row["property"])
        .Where(property => Authored.Items.GetPropertyName(property, false) == property
            || Authored.Items.GetPropertyName(property, true) is "" or null));

    /// <summary>The code refers to these items by id.</summary>
    [Theory]
    [InlineData(3328, "SEAGULL_L1"), InlineData(3356, "ROUTE_AIRCRAFT_L1"), InlineData(3433, "MOB_VAN_L1"),
        InlineData(3690, "MISSION_SET_1_MASTERY_1"), InlineData(4656, "DUMMY_TARGET")]
    public void Items_that_the_code_requests_by_id_keep_their_ids(int id, string name) =>
        Assert.Equal(name, Authored.Items.GetItem(id)?.name);

    [Fact]
    public void References_between_items_are_valid()
    {
        List<string> faults = [];
        // Walks the raw JSON, so references are found at any depth and under any key.
        Walk(Authored.Master["groups"]!, "");
        Authored.None(faults);

        void Walk(Json json, string path)
        {
            // The nearest name starts the path anew. A key b below a key a of the item X is
            // reported as X.a.b.
            string at = json["name"]?.Text ?? json["group_name"]?.Text ?? path;
            if (json.Text is { } text) Check(text, path);
            for (int i = 0; json.IsArray && i < json.Count; i++) Walk(json[i]!, at);
            foreach (string key in json.Keys)
            {
                // Keys can be references as well as values.
                Check(key, at);
                Walk(json[key]!, json["name"] is null && json["group_name"] is null ? $"{path}.{key}" : $"{at}.{key}");
            }
        }

        void Check(string text, string path)
        {
            // Only a text of exactly two parts with a whole number is a reference, such as
            // item:3328. Other texts with a colon are passed over.
            if (text.Split(':') is not ["item" or "group", var id] || !int.TryParse(id, out int number)) return;
            if (text.StartsWith("item", StringComparison.Ordinal) ? Authored.Items.GetItem(number) is null
                : Authored.Items.GetGroupById(number) is null) faults.Add($"{path}: {text}");
        }
    }

    [Fact]
    public void References_in_the_server_data_are_valid()
    {
        var behind = Authored.Backstage;
        var hoods = behind.Players.Values.Select(player => player.Hood).Concat(behind.Hoods.Values).SelectMany(hood => hood);
        // A job without a vehicle repeats its own key, which is checked anyway, so no null gets
        // into the list.
        IEnumerable<string> names =
        [
            .. hoods.SelectMany(thing => thing.Guards.Keys.Concat(thing.Units.Keys).Append(thing.Item)),
            .. behind.Players.Values.SelectMany(player => player.Researches.Keys.Concat(player.Cities.Keys).Concat(player.BossFights.Keys)),
            .. behind.Jobs.SelectMany(job => job.Value.Guards.Keys.Append(job.Key)
                .Append(job.Value.Item).Append(job.Value.Vehicle ?? job.Key)),
            .. behind.Cities.Keys, .. behind.BossFights.Keys,
            .. behind.Rivals.Select(rival => rival.Item), .. behind.Tournaments.Select(turn => turn.Item),
        ];
        // Except leaves the gangs and hoods that are mentioned but not defined. A stat whose
        // display name equals the stat itself has no display name.
        Authored.None(names.Distinct().Where(name => Authored.Items.GetItemByName(name) is null)
            .Concat(behind.Rivals.Select(rival => rival.Gang).Except(behind.Gangs.Select(gang => gang.Name)))
            .Concat(behind.BossFights.Values.Select(fight => fight.Hood).OfType<string>().Except(behind.Hoods.Keys))
            .Concat(behind.Codes.Values.SelectMany(gift => gift.Gives.Keys).Concat(Authored.Items.Boosts.Select(boost => boost.Stat))
                .Where(stat => Authored.Items.GetPropertyName(stat, false) == stat)));
    }
}
