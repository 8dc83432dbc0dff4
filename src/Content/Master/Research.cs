namespace Content;

static class Research
{
    public static void Write(Draft draft, Tables tables)
    {
        var names = tables["units"].Rows.ToDictionary(static row => row["unit"], static row => row["name"]);
        foreach (var chain in tables["research"].Rows.GroupBy(static row => row["chain"]))
        {
            DraftItem? last = null;
            foreach (var row in chain)
            {
                var item = draft.Add(draft.Group("RESEARCHES"), row["item"], row);
                last?["C"].Set("nim", item.Reference);
                item["C"].Set("lui", draft.Reference(row, "unit", Units.First(row["unit"]))).Set("rqrc", draft.Reference(row, "workshop", row["workshop"])).Set("th", Pictures.Model(row["unit"]));
                item["OB"].Numbers(row, ("bt", "seconds")).Add("dbue", "c", -row.Whole("cash")).Add("dbue", "p", -row.Whole("product")).Add("dbup", "xp", row.Whole("xp"));
                if (last is null) item["LEN"].Set("n", names[row["unit"]]);
                last = item;
            }
        }
    }
}
