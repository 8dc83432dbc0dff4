/*
 * Writes the data about players and their gangs, one table after another. Most rows become an item
 * whose key joins the group and the name in the row, such as LEVELS/5, while tournaments and user
 * actions use the bare item name. Skills add no items: they extend the stats created from the
 * properties table, so that table must be written first. Rewards are stored as positive amounts
 * and prices as negative ones, and Add drops amounts of 0.
 */
namespace Content;

/// <summary>Stats, talents, levels, gangs, leagues, and paid changes to the profile.</summary>
static class Players
{
    public static void Write(Draft draft, Tables tables)
    {
        draft.Group("DB");
        // The key starts with DB/ although the group is DB_USER. The skills below find their stat
        // by exactly this key.
        foreach (var row in tables["properties"].Rows)
            draft.Add(draft.Group("DB_USER", "DB"), $"DB/{row["item"]}", row).SetTexts(row)["C"]
                .Numbers(row, ("rgi", "regain_seconds"), ("rgbva", "regain_fixed"))
                .Copy(row, ("rgbv", "regain_by_stat"), ("dpbv", "less_stat"), ("mav", "capped_by_stat"), ("gpgid", "play_games_board"));
        foreach (var row in tables["skills"].Rows)
        {
            // A skill without its property is reported and skipped, so the conversion goes on and
            // can find further errors.
            if (draft.Find($"DB/{row["stat"]}") is not { } stat) row.Report("stat", "there is no such property");
            else
            {
                // The name of the skill goes to d, the field for descriptions, and replaces a text
                // that is already there. If two skills share a stat, the filled cells of the later
                // row win.
                stat["LEN"].Copy(row, ("d", "name"));
                stat["C"].Numbers(row, ("bps", "percent_per_step")).Copy(row, ("bpc", "costs"));
            }
        }
        foreach (var row in tables["races"].Rows)
            draft.Add(draft.Group("PLAYER_RACES"), $"PLAYER_RACES/{row["item"]}", row).SetTexts(row)["C"]
                .Numbers(row, ("tmc", "cash_interval_seconds"), ("tmp", "product_interval_seconds"), ("tms", "stamina_interval_seconds"), ("tmbld", "build_time_percent"), ("tmtr", "train_time_percent"));
        foreach (var row in tables["relations"].Rows)
            draft.Add(draft.Group("RELATIONS"), $"RELATIONS/{row["item"]}", row).SetTexts(row)["C"].Numbers(row, ("lv", "levels_above"));
        foreach (var row in tables["levels"].Rows)
        {
            // The rows are named by their number, so the last argument gives level as the column
            // of the key.
            var item = draft.Add(draft.Group("LEVELS"), $"LEVELS/{row["level"]}", row, "level");
            item["C"].Numbers(row, ("xp", "xp_total"));
            item["OLU"].Add("dbup", "sc", row.Whole("reward_diamonds")).Add("dbup", "c", row.Whole("reward_cash")).Add("dbup", "s", row.Whole("reward_stamina"));
        }
        foreach (var row in tables["clan_levels"].Rows) draft.Add(draft.Group("CLAN_LEVELS"), $"CLAN_LEVELS/{row["level"]}", row, "level")["C"].Numbers(row, ("xp", "xp_total"));
        foreach (var row in tables["clan_ranks"].Rows)
            draft.Add(draft.Group("CLAN_RANKS"), $"CLAN_RANKS/{row["item"]}", row).SetTexts(row)["C"].Numbers(row, ("clrv", "order"));
        foreach (var row in tables["leagues"].Rows)
            draft.Add(draft.Group("TOURNAMENT_LEAGUES"), $"TOURNAMENT_LEAGUES/{row["item"]}", row).SetTexts(row)["C"]
                .Copy(row, ("th_l", "picture")).Numbers(row, ("bp_ab", "bonus_any_time"), ("bp_ds", "bonus_daily_streak"), ("bp_iap", "bonus_purchase"), ("bp_mg", "bonus_gift"), ("bp_dt", "bonus_daily_task"));
        foreach (var row in tables["tournaments"].Rows)
        {
            var item = draft.Add(draft.Group("TOURNAMENTS"), row["item"], row).SetTexts(row);
            item["C"].Numbers(row, ("trp", "rake_percent"), ("thmdm", "heat_multiplier")).Copy(row, ("img_clr", "color"),
                ("th", "picture")).Set("trwbg", draft.Reference(row, "background", row["background"]));
            // The pool is a number and passes through Add. The diamonds by rank are kept as the
            // text of the cell, which is why they use Inner, and an empty cell adds nothing.
            item["OW"].Add("dbup", "c", row.Whole("pool_base")).Copy(row, ("wlrwrp", "cash_share_by_rank")).Inner("dbupe", "sc", row["diamonds_by_rank"]);
            item["OFO"].Add("dbue", "c", -row.Whole("search_cost_cash"));
        }
        // The currency cell itself is the key of the amount: "sc" with a price of 100 gives sc =
        // -100 under dbue.
        foreach (var row in tables["user_actions"].Rows)
            draft.Add(draft.Group("USER_ACTIONS"), row["item"], row).SetTexts(row)["OB"].Add("dbue", row["currency"], -row.Whole("price"));
    }
}
