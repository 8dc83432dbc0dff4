/*
 * Adds each boss round as an item linked to the round before it, then adds the rivals as separate
 * items without levels. What belongs to the whole fight is written on its first round only, while
 * requirements, bosses and rewards are written for each round.
 */
namespace Content;

/// <summary>Boss fights with their rounds, and the rivals with a name of their own.</summary>
static class Bosses
{
    public static void Write(Draft draft, Tables tables)
    {
        // Holds the latest round of each fight, so a fight's rows must run from the first round to
        // the last.
        Dictionary<string, DraftItem> last = [];
        foreach (var row in tables["boss_rounds"].Rows)
        {
            var item = draft.Add(draft.Group("BOSS_FIGHTS"), row["item"], row);
            if (!last.TryGetValue(row["fight"], out var lower))
            {
                var fight = row.GetReferencedRow(tables["boss_fights"], "fight");
                item.SetTexts(fight)["C"].Copy(fight, ("clr", "tint")).Set("lnsc", draft.Reference(fight, "scene", fight["scene"]));
                // Cuts off the level suffix, so "rex_L3" gives the picture of "rex".
                Pictures.SetThumbnail(item, Pictures.Model(row["boss"].Split("_L")[0]));
            }
            // Also sets the "nim" field of the previous round to this one; null for a first round.
            item.SetLowerLevel(lower);
            last[row["fight"]] = item;
            item["LEN"].Copy(row, ("d", "description"));
            item["C"].Numbers(row, ("rql", "needs_player_level")).Set("lgi", draft.Reference(row, "boss", row["boss"]));
            if (row.Has("reward_boss")) item["OM"].Set("dbrwu", draft.Reference(row, "reward_boss", row["reward_boss"]));
            item["OM"].Add("dbup", "c", row.Whole("cash")).Add("dbup", "p", row.Whole("product")).Add("dbup", "xp", row.Whole("xp"));
        }
        foreach (var row in tables["npcs"].Rows)
        {
            var item = draft.Add(draft.Group("NPCS"), row["item"], row).SetTexts(row);
            Pictures.SetThumbnail(item, row["picture"]);
            item["C"].Copy(row, ("rt", "form"));
        }
    }
}
