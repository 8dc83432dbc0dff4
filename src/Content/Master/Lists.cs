namespace Content;

/// <summary>Ordered lists of items. Most lists have the same order as the rows of a table.</summary>
static class Lists
{
    public static void Write(Draft draft, Tables tables)
    {
        var units = tables["units"].Rows;
        WriteOffered(draft, tables);
        var bosses = units.Where(static row => row["class_code"] == "b").ToList();
        Add(draft, "UNITS_LIST", "ATTACK_UNITS", "sci", [.. Trained(units, "PUB").Reverse(), .. bosses], "unit");
        Add(draft, "UNITS_LIST", "ASSIGN_LIST", "sci", [.. Trained(units, "AMMO_SHOP"), .. bosses], "unit");
        Add(draft, "UNITS_LIST", "HENCHMEN_LIST", "sci", bosses, "unit");
        foreach (var list in tables["lists"].Rows.GroupBy(static row => (Group: row["group"], Item: row["item"])))
            Add(draft, list.Key.Group, list.Key.Item, "sci", list, "entry");
    }

    /// <summary>Writes the lists of what can be built and trained. Each list is an item that the game shows as a tab.</summary>
    static void WriteOffered(Draft draft, Tables tables)
    {
        foreach (var tab in tables["buildings"].Rows.Where(static row => row.Has("market_tab")).GroupBy(static row => row["market_tab"]))
            Add(draft, "BUILD_LIST", tab.Key, "sci", tab, "building")["C"].Set("tmbld", "1")
                .Set("th", Pictures.Address(tab.First()["building"], 1));
        var decorations = tables["decorations"].Rows;
        Add(draft, "BUILD_LIST", "DECORATIONS", "sci", decorations)["C"].Set("tmbld", "1")
            .Set("th", Pictures.Of(decorations[0], decorations[0]["item"]));
        foreach (var row in tables["buildings"].Rows.Where(static row => row.Has("training_list")))
            Add(draft, "TRAIN_LIST", row["training_list"], "sci",
                Trained(tables["units"].Rows, row["building"]), "unit")["C"].Set("tmtr", "1");
    }

    static IEnumerable<Row> Trained(IEnumerable<Row> units, string building) => units.Where(row => row["trained_in"] == building);

    /// <param name="column">Column with the name of the item, or with the short name of a building or unit.</param>
    /// <param name="first">Lowest order number. The list of builders starts at 0.</param>
    /// <param name="item">Returns the item's name if the table doesn't contain it.</param>
    public static DraftItem Add(Draft draft, string group, string name, string field,
        IEnumerable<Row> rows, string column = "item", Func<Row, string>? item = null, int first = 1)
    {
        var list = draft.Find(name) ?? draft.Find($"{group}/{name}") ?? draft.Add(draft.Group(group), name);
        var entries = rows.ToList();
        // The entry with the highest number is shown first.
        foreach (var (row, order) in entries.Select((row, at) => (row, entries.Count - at - 1 + first)))
            list["C"].Put(field, draft.Reference(row, column, item is null ? row[column] : item(row)), order);
        return list;
    }
}
