/*
 * Builds the mastery levels of jobs first and those of cities second, each linked to the level
 * below. WriteJob and WriteCity fill in what doesn't change between levels, so they run only for
 * the first level of a job or city. Each city's item also carries the list of its jobs, and a
 * final list holds the cities themselves.
 */
namespace Content;

/// <summary>Jobs and the cities where they take place. Only the server knows the positions of the targets.</summary>
static class Jobs
{
    /// <summary>Cells between the target and the place where the van stops.</summary>
    const int VanStops = 4;

    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["job_types"].Rows) draft.Add(draft.Group("MISSION_TYPES"), row["type"], row, "type").SetTexts(row);
        // Jobs and cities share this dictionary, so a city must not have the name of a job: it
        // would be linked to that job's last level and WriteCity would be skipped. Rows must be in
        // ascending order of level.
        Dictionary<string, DraftItem> last = [];
        foreach (var row in tables["job_levels"].Rows)
        {
            var item = draft.Add(draft.Group("MISSIONS"), row["item"], row);
            var job = row.GetReferencedRow(tables["jobs"], "job");
            if (!last.TryGetValue(row["job"], out var lower))
                WriteJob(draft, item, job, job.GetReferencedRow(tables["job_types"], "type"),
                    job.GetReferencedRow(tables["cities"], "city"));
            item.SetLowerLevel(lower, "nmm");
            last[row["job"]] = item;
            item["C"].Numbers(row, ("stm", "times_to_master"));
            // Costs are stored as negative numbers: 5 stamina becomes -5, while the rewards stay
            // positive.
            item["ODI"].Add("dbue", "s", -row.Whole("stamina")).Add("dbup", "c", row.Whole("cash"))
                .Add("dbup", "p", row.Whole("product")).Add("dbup", "xp", row.Whole("xp"));
            foreach (var (unit, count) in row.Counts("squad")) item["ODI"].Put("dbsur", draft.Reference(row, "squad", unit), count);
            item["OM"].Add("dbup", "c", row.Whole("master_cash")).Add("dbup", "xp", row.Whole("master_xp")).Add("dbup", "skp", 1);
        }
        foreach (var row in tables["city_levels"].Rows)
        {
            var item = draft.Add(draft.Group("MISSION_SETS"), row["item"], row);
            if (!last.TryGetValue(row["city"], out var lower))
                WriteCity(draft, item, row.GetReferencedRow(tables["cities"], "city"),
                    tables["jobs"].Rows.Where(job => job["city"] == row["city"]));
            item.SetLowerLevel(lower, "nmsm");
            last[row["city"]] = item;
            item["OM"].Add("dbup", "c", row.Whole("reward_cash")).Add("dbup", "p",
                row.Whole("reward_product")).Add("dbup", "xp", row.Whole("reward_xp"));
        }
        // Lists.Add numbers the entries downwards, so with three cities the first row gets 3 and
        // the last gets 1.
        Lists.Add(draft, "MISSION_SET_LIST", "MISSION_SET_LIST", "msl", tables["cities"].Rows, "city", static city => First(city["city"]));
    }

    /// <summary>Returns the first mastery level of a job or city.</summary>
    public static string First(string name) => $"{name}_MASTERY_1";

    /// <summary>
    /// The required player level comes from the city, so all jobs of a city share it.
    /// </summary>
    static void WriteJob(Draft draft, DraftItem item, Row job, Row type, Row city)
    {
        item.SetTexts(job)["LEN"].Copy(job, ("dmt", "tip"), ("dmh", "hint"));
        item["C"].Numbers(city, ("rql", "needs_player_level")).Set("mbvsr",
            VanStops * 100).Set("mt", draft.Reference(job, "type", job["type"]))
            .Flags(type, ("isntd", "only_marked_destroyed"), ("isfras", "crew_set_free"),
                ("isntat", "no_single_target"), ("isntdalr", "all_targets_needed"));
        // Refers to the first mastery level of the needed job, not to its last.
        if (job.Has("needs_job")) item["C"].Set("rqmdic", draft.Reference(job, "needs_job", First(job["needs_job"])));
    }

    /// <summary>
    /// The item must already be in the draft under the name that First returns, because Lists.Add
    /// finds it by that name and puts the jobs into it. Otherwise the list would become a separate
    /// item.
    /// </summary>
    static void WriteCity(Draft draft, DraftItem item, Row city, IEnumerable<Row> jobs)
    {
        // Here "stm" is the number of jobs in the city, whereas on a job it is the times needed to
        // master it.
        item.SetTexts(city)["C"].Numbers(city, ("rql", "needs_player_level")).Set("stm", jobs.Count())
            .Copy(city, ("clr", "scene_color")).Set("lnsc", draft.Reference(city, "scene", city["scene"]));
        if (city.Has("needs_city")) item["C"].Put("msrq", draft.Reference(city, "needs_city", First(city["needs_city"])), 1);
        Lists.Add(draft, "MISSION_SETS", First(city["city"]), "ml", jobs, "job", static job => First(job["job"]));
    }
}
