using System.Globalization;

namespace Content;

static class Units
{
    /// <summary>The first level of what a table calls by its short name.</summary>
    public static string First(string key) => $"{key}_L1";

    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["units"].Rows)
        {
            var group = draft.Group(row["group"], "SCENE_ITEMS");
            DraftItem? last = null;
            for (int level = 1; level <= Math.Max(row.Whole("levels"), 1); level++)
            {
                string name = level == 1 ? row["first_item"] : string.Create(CultureInfo.InvariantCulture, $"{row["unit"]}_L{level}");
                var item = draft.Add(group, name, row, "first_item");
                if (last is null) WriteKind(item, row);
                else last["C"].Set("nim", item.Reference);
                WriteLevel(item, row, level);
                last = item;
            }
        }
    }

    static void WriteKind(DraftItem item, Row row)
    {
        item["C"].Copy(row, ("ct", "class_code")).Set("sz", "1x1x1").Set("ob", "0").Set("wl", "1").Set("ata", "1")
            .Flags(row, ("isv", "is_vehicle")).Numbers(row, ("us", "camp_space"), ("asp", "crew_space"), ("bshrgi", "boss_seconds_per_percent"), ("bshdpu", "boss_percent_per_fight"));
        if (row.Has("crew_space")) item["C"].Set("isasu", "1");
        if (row.Has("trained_in")) item["C"].Set("rqtrc", item.Draft.Reference(row, "needs_building_level", $"{row["trained_in"]}_L{row["needs_building_level"]}"));
        item["AIC"].Copy(row, ("dmgt", "damageType")).Flags(row, ("cfta", "canFireToAir"), ("tst", "targetSameTeam"), ("igw", "ignoreWalls"))
            .Numbers(row, ("fc", "fireCount"), ("sp", "speed"), ("spr", "speedRun"))
            .Hundredths(row, ("r", "range"), ("rm", "minRange"), ("sr", "splashRange"), ("rbfps", "runBoostFps"), ("hoh", "hoverHeight"))
            .Thousandths(row, ("rt", "reloadTime"), ("ft", "fireTime"), ("ht", "hitTime"), ("spd", "splashDuration"), ("trdly", "triggerDelayTime"));
        foreach (string favourite in row.Names("favourite_targets"))
        {
            string[] parts = favourite.Split(':');
            item["AIC"].Put("aaf", item.Draft.GroupReference(row, "favourite_targets", parts[0]), int.Parse(parts[1], CultureInfo.InvariantCulture));
        }
        Pictures.Moving(item, row["unit"]);
    }

    static void WriteLevel(DraftItem item, Row row, int level)
    {
        double health = row.Has("health_growth") ? Math.Pow(row.Number("health_growth"), level - 1) : 1;
        double power = row.Has("power_growth") ? Math.Pow(row.Number("power_growth"), level - 1) : 1;
        item["AIC"].Set("hp", Math.Round(row.Number("healthPoints") * health))
            .Set("ap", Math.Round(row.Number("attackPower") * power)).Set("dp", Math.Round(row.Number("defensePower") * power));
        item["OB"].Numbers(row, ("bt", "train_seconds"))
            .Add("dbue", "c", -row.Whole("cash")).Add("dbue", "p", -row.Whole("product")).Add("dbue", "mcu", row.Whole("recruits")).Add("dbue", "ukc", row.Whole("upkeep_per_hour"))
            .Add("dbup", "xp", row.Whole("xp"));
    }
}
