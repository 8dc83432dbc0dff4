using System.Globalization;

namespace Content;

/// <summary>Items in a scene that are not part of the player's economy: decorations, scenery and targets of jobs.</summary>
static class Things
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var row in tables["decorations"].Rows)
        {
            var item = draft.Add(draft.Group("DECORATION_ITEMS"), row["item"], row).SetTexts(row);
            item["C"].Set("ct", "decorations").Set("sz", $"{row["width"]}x1x{row["depth"]}")
                .Numbers(row, ("rql", "needs_player_level"), ("vt", "valid_until"));
            if (row.Has("tap")) item["SO"].Set("tpsa", draft.Reference(row, "tap", row["tap"]));
            item["OB"].Hundredths(row, ("infl", "price_growth")).Add("dbue", "c", -row.Whole("cash"))
                .Add("dbue", "sc", -row.Whole("diamonds")).Add("dbup", "xp", row.Whole("xp"));
            Pictures.SetThumbnail(item, Pictures.Of(row, row["item"]));
            item["SP"].Put("idl", Pictures.Sheet(draft, Pictures.Of(row, row["item"])), 0);
        }
        foreach (var row in tables["scenery"].Rows)
        {
            if (row["size"].Split('x') is not [var width, var depth]) throw new TableException(row.FaultAt("size", "not written 2x3"));
            var item = draft.Add(draft.Group(row["group"]), row["item"], row).SetTexts(row);
            // The hit area has the full size of the item.
            item["C"].Copy(row, ("ct", "class_code"), ("vpos", "fixed_position")).Set("sz", $"{width}x1x{depth}:{width}x1x{depth}");
            item["AIC"].Hundredths(row, ("r", "range"));
            // The ground and the shadows of units are drawn without sprites.
            if (row["group"] is "BACKGROUNDS" or "SHADOWS") continue;
            item["SP"].Put("idl", Pictures.Sheet(draft, Pictures.Model(row["item"]), Math.Max(row.Whole("cells"), 1)), 0);
            Pictures.SetRuinSprite(item, Pictures.Model(row["item"]), row.GetReferencedRow(tables["groups"], "group"));
            if (row["group"] == "MISSION_ITEMS") Buildings.Shake(item, int.Parse(width, CultureInfo.InvariantCulture), tables);
        }
    }
}
