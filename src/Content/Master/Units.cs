/*
 * Writes one item per level for each row of the units table. Write counts the levels and links
 * each to the one below. WriteKind runs only for level 1 and sets what all levels have in common,
 * which the others inherit. WriteLevel runs for each level and sets health, power, costs and
 * training time.
 */
using System.Globalization;

namespace Content;

static class Units
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["units"].Rows)
        {
            DraftItem? last = null;
            // A unit with 0 levels gets no item at all.
            for (int level = 1; level <= row.Whole("levels"); level++)
            {
                // Level 1 has the key from first_item, and higher levels are numbered, such as
                // THUG_L2.
                var item = draft.Add(draft.Group(row["group"], "UNIT_ITEMS"), level == 1 ? row["first_item"]
                    : string.Create(CultureInfo.InvariantCulture, $"{row["unit"]}_L{level}"), row, "first_item");
                if (last is null) WriteKind(draft, item, row, tables);
                item.SetLowerLevel(last);
                // The factors grow by powers of a constant, and level 1 has the factor 1. With a
                // constant of 1.1, level 3 has 1.21, so 100 health points become 121.
                WriteLevel(item, row, Math.Pow(tables.GetConstant("unit_health"), level - 1),
                    Math.Pow(tables.GetConstant("unit_power"), level - 1));
                last = item;
            }
        }
    }

    static void WriteKind(Draft draft, DraftItem item, Row row, Tables tables)
    {
        item.SetTexts(row);
        item["C"].Copy(row, ("ct", "class_code")).Flags(row, ("isv", "is_vehicle"))
            .Numbers(row, ("us", "camp_space"), ("asp", "crew_space"),
                ("bshrgi", "boss_seconds_per_percent"), ("bshdpu", "boss_percent_per_fight"));
        if (row.Has("crew_space")) item["C"].Set("isasu", "1");
        // Points to a level of the building and not to the building: CAMP with level 3 gives
        // CAMP_L3.
        if (row.Has("trained_in"))
            item["C"].Set("rqtrc", draft.Reference(row, "needs_building_level", $"{row["trained_in"]}_L{row["needs_building_level"]}"));
        // The table has decimal numbers, but the file has whole ones for these fields: a range of
        // 2.5 becomes 250, and a reload time of 1.2 becomes 1200. Empty cells leave their field
        // out, whereas the three values calculated from constants are written for every unit.
        item["AIC"].Copy(row, ("dmgt", "damageType"))
            .Flags(row, ("cfta", "canFireToAir"), ("tst", "targetSameTeam"), ("igw", "ignoreWalls"))
            .Numbers(row, ("fc", "fireCount"), ("sp", "speed"))
            .Set("spr", Math.Round(row.Number("speed") * tables.GetConstant("run_speed")))
            .Set("rbfps", Math.Round(100 * tables.GetConstant("run_steps"))).Set("wbam", Math.Round(100 * tables.GetConstant("way_round")))
            .Hundredths(row, ("r", "range"), ("rm", "minRange"), ("sr", "splashRange"), ("hoh", "hoverHeight"))
            .Thousandths(row, ("rt", "reloadTime"), ("ft", "fireTime"), ("ht", "hitTime"),
                ("spd", "splashDuration"), ("trdly", "triggerDelayTime"));
        if (row.Flag("is_vehicle"))
        {
            const string Blast = "HIT_BLAST";
            item["AIC"].Set("cp", "1"); // vehicles cannot turn on the spot
            item["SO"].Set("diesa", draft.Reference(row, "is_vehicle", Blast))
                .Set("drpsa", draft.Reference(row, "is_vehicle", "MACHINE_DROP"));
            item["P"].Set("exp", Blast);
        }
        string model = Pictures.Of(row, row["unit"]);
        // Must follow the block for vehicles, because it replaces a diesa that was set there.
        if (Models.Cast.Find(model) is { Woman: true }) item["SO"].Set("diesa", draft.Reference(row, "unit", "KNOCKED_OUT_2"));
        // Put also stores 0, so an interest of 0 or a damage of 0 percent is written and not lost
        // as it would be with Add.
        foreach (var (group, interest) in row.Counts("favourite_targets"))
            item["AIC"].Put("aaf", draft.GroupReference(row, "favourite_targets", group), interest);
        foreach (var (group, percent) in row.Counts("damage_percent"))
            item["AIC"].Put("daf", draft.GroupReference(row, "damage_percent", group), percent);
        Weapons.SetWeapon(draft, item, row, tables);
        Pictures.SetModel(item, model);
    }

    static void WriteLevel(DraftItem item, Row row, double health, double power)
    {
        item["AIC"].Set("hp", Math.Round(row.Number("healthPoints") * health))
            .Set("ap", Math.Round(row.Number("attackPower") * power)).Set("dp", Math.Round(row.Number("defensePower") * power));
        // Time, costs and gains are in NotInheritedFields, so they are set again for each level,
        // with the same values from the row. Cash and product are negated, but recruits and upkeep
        // stay positive although they are also under dbue.
        item["OB"].Numbers(row, ("bt", "train_seconds"))
            .Add("dbue", "c", -row.Whole("cash")).Add("dbue", "p", -row.Whole("product"))
            .Add("dbue", "mcu", row.Whole("recruits")).Add("dbue", "ukc", row.Whole("upkeep_per_hour"))
            .Add("dbup", "xp", row.Whole("xp"));
    }
}
