namespace Content;

/// <summary>Ordered lists. Most follow from the order of the lines in the table of what they list.</summary>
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

    /// <summary>What can be built and trained: an item of the list's own, shown as a tab.</summary>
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

    /// <param name="column">With the name of the item or, for what has levels, its short name.</param>
    /// <param name="first">The lowest number. Builders are offered from 0 upwards.</param>
    /// <param name="item">Makes the item's name where it does not stand in the table.</param>
    public static DraftItem Add(Draft draft, string group, string name, string field,
        IEnumerable<Row> rows, string column = "item", Func<Row, string>? item = null, int first = 1)
    {
        var list = draft.Find(name) ?? draft.Find($"{group}/{name}") ?? draft.Add(draft.Group(group), name);
        var entries = rows.ToList();
        // The highest number is shown first.
        foreach (var (row, order) in entries.Select((row, at) => (row, entries.Count - at - 1 + first)))
            list["C"].Put(field, draft.Reference(row, column, item is null ? row[column] : item(row)), order);
        return list;
    }
}
