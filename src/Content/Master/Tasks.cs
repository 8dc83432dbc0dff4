/*
 * Writes daily tasks, suggestions and achievements, each as items followed by lists that refer to
 * them. Suggestions are filtered by IsPossible, and both their items and their list get the key
 * from Suggestion. Achievements are chains of levels, in which only the first level carries the
 * common data. Reputation chains take a separate path with their own group, names and list.
 */
namespace Content;

/// <summary>Daily tasks, suggestions for the next step, and achievements.</summary>
static class Tasks
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["daily_tasks"].Rows)
        {
            var item = draft.Add(draft.Group("DAILY_TASKS"), row["item"], row).SetTexts(row);
            item["C"].Numbers(row, ("dtac", "target")).Copy(row, ("ac", "stat"), ("th", "picture"));
            item["OC"].Add("dbup", "c", row.Whole("cash")).Add("dbup", "p", row.Whole("product")).Add("dbup", "sc", row.Whole("diamonds"));
        }
        Lists.Add(draft, "DAILY_TASKS_LIST", "DAILY_TASKS_LIST", "dtl", tables["daily_tasks"].Rows);
        WriteSuggestions(draft, tables);
        WriteAchievements(draft, tables);
    }

    /// <summary>Writes the suggestions for what to build or upgrade next, in this order.</summary>
    static void WriteSuggestions(Draft draft, Tables tables)
    {
        // The filtered rows are stored once and used for the items and for the list, so the list
        // cannot name a suggestion that was left out.
        var rows = tables["user_tasks"].Rows.Where(row => IsPossible(row, tables)).ToList();
        foreach (var row in rows)
        {
            bool builds = row["action"] == "B";
            var item = draft.Add(draft.Group("USER_TASKS"), Suggestion(row), row, "needs");
            item["C"].Copy(row, ("tat", "action"));
            foreach (var (name, count) in row.Counts("needs"))
            {
                item["C"].Put("sci", draft.Reference(row, "needs", name), count);
                // A need that is no building level is still counted in sci, but provides no
                // picture or text. If a row needs several building levels, the last one sets them.
                if (tables["building_levels"].Find(name) is not { } level) continue;
                var building = level.GetReferencedRow(tables["buildings"], "building");
                // The building TACO_SHOP with look 2 gives the address taco-shop/2.
                item["C"].Set("th", Pictures.Address(level["building"], level.Whole("look")));
                // The text joins the action, the building and a hint from the building's group,
                // for example "Build: Taco Shop. " and then build_hint.
                item["LEN"].Set("n", building["name"])
                    .Set("d",
                        $"{(builds ? "Build" : "Upgrade")}: {building["name"]}. "
                            + building.GetReferencedRow(tables["groups"], "parent_group")[builds ? "build_hint" : "upgrade_hint"]);
            }
        }
        Lists.Add(draft, "USER_TASKS_LIST", "DEFAULT", "utl", rows, "needs", static row => Suggestion(row));
    }

    /// <summary>
    /// Suggestions to build something are only possible if it is for sale. Buildings
    /// that exist from the beginning, such as the mansion, can still be upgraded.
    /// </summary>
    static bool IsPossible(Row task, Tables tables) => task["action"] != "B"
        || task.Counts("needs").All(need => tables["building_levels"].Find(need.Name) is not { } level
            || level.GetReferencedRow(tables["buildings"], "building").Has("market_tab"));

    /// <summary>
    /// The needs are part of the key, with the equals sign replaced: the action B with
    /// TACO_SHOP_L1=1 gives BUILD_TACO_SHOP_L1_1. Actions other than B count as upgrades.
    /// </summary>
    static string Suggestion(Row row) => $"{(row["action"] == "B" ? "BUILD" : "UPGRADE")}_{row["needs"].Replace('=', '_')}";

    static void WriteAchievements(Draft draft, Tables tables)
    {
        draft.Group("ACHIEVEMENTS");
        draft.Group("SCENE_ACHIEVEMENTS", "ACHIEVEMENTS"); // parent group by which the game recognises achievements in the hood
        foreach (var chain in tables["achievement_levels"].Rows.GroupBy(static row => row["chain"]))
        {
            var kind = chain.First().GetReferencedRow(tables["achievements"], "chain");
            bool isReputation = kind["kind"] == "reputation";
            DraftItem? last = null;
            foreach (var row in chain)
            {
                var item = draft.Add(draft.Group(chain.Key, isReputation ? "ACHIEVEMENTS" : "SCENE_ACHIEVEMENTS"), row["item"], row);
                // Texts, stat and picture come from the achievement and are set only on the first
                // level. The levels above inherit them.
                if (last is null) item.SetTexts(kind)["C"].Copy(kind, ("ac", "stat"), ("th", "picture"));
                item.SetLowerLevel(last);
                last = item;
                // Overrides the inherited name, so that each level shows its number, such as
                // "Respect 2".
                if (isReputation) item["LEN"].Set("n", $"{kind["name"]} {item.Level}");
                item["C"].Numbers(row, ("cfm", "count")).Set("gpgid", row["item"]);
                foreach (var (name, count) in row.Counts("needs")) item["C"].Put("lsi", draft.Reference(row, "needs", name), count);
                item["OR"].Add("dbup", "c", row.Whole("cash")).Add("dbup", "p",
                    row.Whole("product")).Add("dbup", "sc", row.Whole("diamonds"));
            }
            // A reputation chain gets a list item of its own that points to its first level. The
            // other chains share the one list below.
            if (isReputation)
                draft.Add(draft.Group("ACHIEVEMENTS_LIST"), $"LIST_{chain.Key}")["C"].Set("lai",
                    draft.Reference(chain.First(), "item", chain.First()["item"]));
        }
        // The entries are built from the chain name and not read from achievement_levels. The
        // first level of each of these chains must therefore be called like the chain with _L1 at
        // the end.
        Lists.Add(draft, "ACHIEVEMENTS_LIST", "SCENE_ACHIEVEMENT", "al",
            tables["achievements"].Rows.Where(static row => row["kind"] != "reputation"), "chain", static row => $"{row["chain"]}_L1");
    }
}
