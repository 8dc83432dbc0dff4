namespace Content;

static class Tasks
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["daily_tasks"].Rows)
        {
            var item = draft.Add(draft.Group("DAILY_TASKS"), row["item"], row);
            item["C"].Numbers(row, ("dtac", "target"));
            item["OC"].Add("dbup", "c", row.Whole("cash")).Add("dbup", "p", row.Whole("product")).Add("dbup", "sc", row.Whole("diamonds"));
        }
        foreach (var row in tables["user_tasks"].Rows)
        {
            var item = draft.Add(draft.Group("USER_TASKS"), row["item"], row);
            item["C"].Copy(row, ("tat", "action"));
            foreach (var (name, count) in row.Counts("needs")) item["C"].Put("sci", draft.Reference(row, "needs", name), count);
        }
        foreach (string name in (string[])["GENERIC_BUILD", "GENERIC_UPGRADE", "GENERIC_RESEARCH"]) draft.Add(draft.Group("GENERIC_TASKS"), name);
        WriteAchievements(draft, tables["achievements"]);
    }

    static void WriteAchievements(Draft draft, Table achievements)
    {
        DraftItem? last = null;
        string chain = "";
        foreach (var row in achievements.Rows)
        {
            // Goals in the hood are known by the group above their own.
            string above = row["kind"] == "reputation" ? "ACHIEVEMENTS" : "SCENE_ACHIEVEMENTS";
            draft.Group("ACHIEVEMENTS");
            draft.Group(above, "ACHIEVEMENTS");
            var item = draft.Add(draft.Group(row["chain"], above), row["item"], row);
            if (row["chain"] == chain) last!["C"].Set("nim", item.Reference);
            (last, chain) = (item, row["chain"]);
            item["C"].Copy(row, ("ac", "stat")).Numbers(row, ("cfm", "count"));
            foreach (var (name, count) in row.Counts("needs")) item["C"].Put("lsi", draft.Reference(row, "needs", name), count);
            item["OR"].Add("dbup", "c", row.Whole("cash")).Add("dbup", "p", row.Whole("product")).Add("dbup", "sc", row.Whole("diamonds"));
        }
    }
}
