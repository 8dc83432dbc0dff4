/*
 * Writes an item for each research row and then a list for each building that has a research_list.
 * The rows of one unit form a chain in table order, and their position gives the level. Item
 * builds the keys for both parts, so items and lists stay in step.
 */
using System.Globalization;

namespace Content;

/// <summary>Research for units. Each row of the table raises a unit by one level.</summary>
static class Research
{
    public static void Write(Draft draft, Tables tables)
    {
        foreach (var chain in tables["research"].Rows.GroupBy(static row => row["unit"]))
        {
            var unit = chain.First().GetReferencedRow(tables["units"], "unit");
            DraftItem? last = null;
            // The level is counted and not read from a column. Moving a row therefore changes its
            // key: the third row of a unit is always L3.
            foreach (var (row, level) in chain.Select(static (row, at) => (row, at + 1)))
            {
                var item = draft.Add(draft.Group("RESEARCHES"), Item(chain.Key, level), row, "unit");
                // Only the first level gets the texts, the unit and the picture. Higher levels
                // inherit them through SetLowerLevel.
                if (last is null)
                    item.SetTexts(unit)["C"].Set("lui", draft.Reference(row, "unit", chain.Key)).Set("th", Pictures.Of(unit, chain.Key));
                item.SetLowerLevel(last);
                item["C"].Set("rqrc", draft.Reference(row, "workshop", row["workshop"]));
                item["OB"].Numbers(row, ("bt", "seconds")).Add("dbue", "c", -row.Whole("cash"))
                    .Add("dbue", "p", -row.Whole("product")).Add("dbup", "xp", row.Whole("xp"));
                last = item;
            }
        }
        foreach (var workshop in tables["buildings"].Rows.Where(static row => row.Has("research_list")))
        {
            // The workshop cell begins with the name of the building and can end with a level, so
            // LAB_L2 belongs to LAB. DistinctBy leaves one row per unit, and the list names its
            // level 1.
            var taught = tables["research"].Rows.Where(row => row["workshop"].StartsWith(workshop["building"], StringComparison.Ordinal))
                .DistinctBy(static row => row["unit"]);
            Lists.Add(draft, "RESEARCH_LISTS", workshop["research_list"], "rchl", taught, "unit", static row => Item(row["unit"]));
        }
    }

    public static string Item(string unit, int level = 1) => string.Create(CultureInfo.InvariantCulture, $"RESEARCH_{unit}_L{level}");
}
