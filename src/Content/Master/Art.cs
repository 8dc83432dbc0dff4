namespace Content;

static class Art
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["asset_briefs"].Rows)
            draft.Add(draft.Group(row["group"]), row["item"], row)["C"].Set(row["group"] == "IMAGE_ASSETS" ? "th" : "m", Pictures.Model(row["item"]));
    }
}
