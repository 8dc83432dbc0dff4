namespace Content;

/// <summary>Ordered lists of items, and the values that the whole game reads by name.</summary>
static class Lists
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["lists"].Rows)
        {
            var list = draft.Find(row["item"]) ?? draft.Find($"{row["group"]}/{row["item"]}") ?? draft.Add(draft.Group(row["group"]), row["item"], row);
            string entry = draft.Reference(row, "entry", row["entry"]);
            if (row["field"] == "lai") list["C"].Set("lai", entry);
            else list["C"].Put(row["field"], entry, row.Whole("order"));
            if (row["group"] == "BUILD_LIST") list["C"].Set("tmbld", "1");
            if (row["group"] == "TRAIN_LIST") list["C"].Set("tmtr", "1");
        }
        foreach (var row in tables["game_config"].Rows)
        {
            var item = draft.Add(draft.Group("GAME_CONFIGS"), row["key"], row, "key");
            if (row["key"] == "TCIID") item["C"].Set("v", draft.Reference(row, "value", row["value"])["item:".Length..]);
            else item["C"].Set("v", row["value"]);
        }
    }
}
