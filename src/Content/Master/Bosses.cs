namespace Content;

/// <summary>Fights against bosses, and the named rivals.</summary>
static class Bosses
{
    public static void Write(Draft draft, Tables tables)
    {
        Dictionary<string, DraftItem> last = [];
        foreach (var row in tables["boss_fights"].Rows)
        {
            var item = draft.Add(draft.Group("BOSS_FIGHTS"), row["item"], row).Named(row);
            item.Follow(last.GetValueOrDefault(row["chain"]));
            last[row["chain"]] = item;
            item["C"].Numbers(row, ("rql", "needs_player_level")).Copy(row, ("clr", "tint")).Set("lnsc", draft.Reference(row, "scene", row["scene"]))
                .Set("lgi", draft.Reference(row, "boss", row["boss"])).Set("th", Pictures.Model(row["boss"].Split("_L")[0]));
            if (row.Has("reward_boss")) item["OM"].Set("dbrwu", draft.Reference(row, "reward_boss", row["reward_boss"]));
            item["OM"].Add("dbup", "c", row.Whole("cash")).Add("dbup", "p", row.Whole("product")).Add("dbup", "xp", row.Whole("xp"));
        }
        foreach (var row in tables["npcs"].Rows) draft.Add(draft.Group("NPCS"), row["item"], row).Named(row)["C"].Set("th", row["picture"]);
    }
}
