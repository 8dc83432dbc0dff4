namespace Content;

/// <summary>Jobs and the cities they are done in. Where their targets stand is the server's.</summary>
static class Jobs
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var type in tables["missions"].Rows.Select(static row => row["type"]).Distinct()) draft.Add(draft.Group("MISSION_TYPES"), type);
        Dictionary<string, DraftItem> last = [];
        foreach (var row in tables["missions"].Rows)
        {
            var item = draft.Add(draft.Group("MISSIONS"), row["item"], row).Named(row);
            item.Follow(last.GetValueOrDefault(row["chain"]), "nmm");
            last[row["chain"]] = item;
            item["C"].Numbers(row, ("rql", "needs_player_level"), ("stm", "times_to_master")).Hundredths(row, ("mbvsr", "van_stop_radius"))
                .Set("mt", draft.Reference(row, "type", row["type"]))
                .Flags(row, ("isntd", "only_marked_destroyed"), ("isfras", "crew_set_free"), ("isntat", "no_single_target"), ("isntdalr", "all_targets_needed"));
            if (row.Has("needs_mission_done")) item["C"].Set("rqmdic", draft.Reference(row, "needs_mission_done", row["needs_mission_done"]));
            item["ODI"].Add("dbue", "s", -row.Whole("stamina")).Add("dbup", "c", row.Whole("cash")).Add("dbup", "p", row.Whole("product")).Add("dbup", "xp", row.Whole("xp"));
            foreach (var (unit, count) in row.Counts("squad")) item["ODI"].Put("dbsur", draft.Reference(row, "squad", unit), count);
            item["OM"].Add("dbup", "c", row.Whole("master_cash")).Add("dbup", "xp", row.Whole("master_xp")).Add("dbup", "skp", row.Whole("master_skill_points"));
        }
        foreach (var row in tables["mission_sets"].Rows)
        {
            var item = draft.Add(draft.Group("MISSION_SETS"), row["item"], row).Named(row);
            item.Follow(last.GetValueOrDefault(row["chain"]), "nmsm");
            last[row["chain"]] = item;
            item["C"].Numbers(row, ("rql", "needs_player_level"), ("stm", "jobs_to_master")).Copy(row, ("clr", "scene_color")).Set("lnsc", draft.Reference(row, "scene", row["scene"]));
            if (row.Has("needs_set_mastered")) item["C"].Put("msrq", draft.Reference(row, "needs_set_mastered", row["needs_set_mastered"]), 1);
            item["OM"].Add("dbup", "c", row.Whole("reward_cash")).Add("dbup", "p", row.Whole("reward_product")).Add("dbup", "xp", row.Whole("reward_xp"));
        }
        var first = tables["missions"].Rows.Where(static row => row["mastery"] == "1").ToLookup(static row => row["set"]);
        foreach (var set in tables["mission_sets"].Rows.Where(static row => row["mastery"] == "1")) Lists.Add(draft, "MISSION_SETS", set["item"], "ml", first[set["chain"]]);
        Lists.Add(draft, "MISSION_SET_LIST", "MISSION_SET_LIST", "msl", tables["mission_sets"].Rows.Where(static row => row["mastery"] == "1"));
    }
}
