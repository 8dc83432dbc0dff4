using System.Globalization;

namespace Content;

static class Buildings
{
    public static void Write(Draft draft, Tables tables)
    {
        var levels = tables["building_levels"].Rows.ToLookup(static row => row["building"]);
        foreach (var row in tables["buildings"].Rows)
        {
            DraftItem? last = null;
            Row? lower = null;
            foreach (var level in levels[row["building"]])
            {
                var item = draft.Add(draft.Group(row["group"], row["parent_group"]), level["item"], level);
                if (last is null) WriteKind(draft, item, row, tables);
                item.SetLowerLevel(last);
                WriteLevel(draft, item, row, level, lower);
                Pictures.SetBuildingSprites(item, Pictures.Address(row["building"], level.Whole("look")),
                    Math.Max(row.Whole("width"), row.Whole("depth")), row.GetReferencedRow(tables["groups"], "parent_group"));
                Pictures.AddFillSprites(item, row["class_code"]);
                (lower, last) = (level, item);
            }
        }
        WriteLimits(draft, tables["buildings"]);
    }

    /// <summary>Writes the values that are the same at every level.</summary>
    static void WriteKind(Draft draft, DraftItem item, Row row, Tables tables)
    {
        item.SetTexts(row);
        string size = $"{row["width"]}x{row["height"]}x{row["depth"]}";
        // The hit area has the full size of the building.
        item["C"].Copy(row, ("ct", "class_code"), ("vpos", "fixed_position"))
            .Set("sz", $"{size}:{size}").Hundredths(row, ("unsh", "stand_height"));
        Shake(item, Math.Max(row.Whole("width"), row.Whole("depth")), tables);
        foreach (var unit in row.Has("crew") ? tables["units"].Rows.Where(static unit => unit.Has("crew_space")) : [])
        {
            if (unit["class_code"] == "b" && row["crew"] != "everyone") continue;
            string reference = draft.Reference(unit, "unit", unit["unit"]);
            item["C"].Put("ulas", reference, 1);
            if (row.Has("stand_places_per_unit_kind")) item["C"].Put("ulsh", reference, row.Whole("stand_places_per_unit_kind"));
        }
        foreach (var (field, column) in ((string, string)[])[("lnucp", "trains_into"),
            ("lntrl", "training_list"), ("lnrchl", "research_list"), ("lgi", "linked_item")])
            if (row.Has(column)) item["C"].Set(field, draft.Reference(row, column, row[column]));
        item["AIC"].Copy(row, ("dmgt", "damageType"), ("doi", "door")).Flags(row, ("cfta", "canFireToAir"))
            .Hundredths(row, ("r", "range"), ("rm", "minRange"), ("sr", "splashRange"))
            .Thousandths(row, ("rt", "reloadTime"), ("ft", "fireTime"), ("ht", "hitTime"),
                ("spd", "splashDuration"), ("trdly", "triggerDelayTime"));
        Weapons.SetWeapon(draft, item, row, tables);
    }

    /// <summary>
    /// Makes the camera shake when an item is destroyed: more for large items, and not at all for items of a single cell.
    /// </summary>
    public static void Shake(DraftItem item, int side, Tables tables)
    {
        if (side > 1) item["C"].Set("csond", Math.Round(100 * tables.GetConstant("fall_shake") * side));
    }

    static void WriteLevel(Draft draft, DraftItem item, Row row, Row level, Row? lower)
    {
        // The mansion doesn't require itself, and there is always a mansion of level 1.
        if (level.Whole("needs_mansion_level") > 1 && row["building"] != "TC")
            item["C"].Put("rqi", draft.Reference(level, "needs_mansion_level", $"TC_L{level["needs_mansion_level"]}"), 1);
        item["C"].Numbers(level, ("asc", "crew_space"), ("trc", "queue_space"), ("cpc", "camp_space"),
            ("bndl", "bank_limit"), ("bnir", "bank_daily_interest_percent"), ("bndf", "bank_fee_percent"));
        item["AIC"].Numbers(level, ("hp", "healthPoints"), ("dp", "defensePower"), ("ap", "attackPower"), ("fc", "fireCount"));
        item["OB"].Numbers(level, ("bt", "seconds")).Set("bldrc", level.Whole("builders") > 0 ? CountGang(row) : 0)
            .Add("dbue", "c", -level.Whole("cash")).Add("dbue", "p", -level.Whole("product")).Add("dbue", "bc", level.Whole("builders"))
            .Add("dbup", "xp", level.Whole("xp"));
        // The table contains the total values of each level, but a level stores the difference from the one below.
        foreach (var (stat, column) in ((string, string)[])[("in", "income_per_hour"),
            ("inp", "product_per_hour"), ("cm", "cash_storage"), ("pm", "product_storage")])
            item["OB"].Add("dbup", stat, level.Whole(column) - (lower?.Whole(column) ?? 0));
    }

    /// <summary>Number of builders who are shown at work. Large buildings have more. This has no influence on the costs.</summary>
    static int CountGang(Row building) => (Math.Max(building.Whole("width"), building.Whole("depth")) + 1) / 2;

    /// <summary>
    /// Writes the maximum number of each building for every mansion level. A
    /// level that doesn't mention a building keeps the number of the level below.
    /// </summary>
    static void WriteLimits(Draft draft, Table buildings)
    {
        foreach (var row in buildings.Rows.Where(static row => row.Has("market_tab")))
        {
            int before = -1;
            for (int mansion = 1; mansion <= 10; mansion++)
            {
                string column = string.Create(CultureInfo.InvariantCulture, $"max_at_mansion_{mansion}");
                int most = row.Whole(column);
                if (draft.Find($"TC_L{mansion}") is not { } level)
                    throw new TableException(row.FaultAt(column, "there is no mansion of this level"));
                if (most != before) level["C"].Put("lm", draft.Reference(row, "building", row["building"]), most);
                before = most;
            }
        }
    }
}
