namespace Content;

/// <summary>
/// Computes the ids of items from their names. Saved games refer to items by id, so a new row in a table must not change the
/// id of any other item. A renamed item keeps the id of its former name. Some ids are fixed, because code refers to them.
/// </summary>
static class Ids
{
    const int First = 100_000_000, Range = 900_000_000;

    /// <summary>Sets all fixed and former ids. Must be called before anything refers to an item.</summary>
    public static void Keep(Draft draft, Tables tables)
    {
        // Saved games use the id of the first level for all levels.
        Fix("units", tables.GetFirstLevel);
        Fix("scenery", static item => item);
        Fix("cities", Jobs.First);
        Keep("buildings", tables.GetFirstLevel);
        Keep("units", tables.GetFirstLevel);
        Keep("units", static unit => Research.Item(unit));
        Keep("decorations", static item => item);
        Keep("offers", static item => item);
        Keep("jobs", Jobs.First);
        Keep("cities", Jobs.First);
        Keep("boss_fights", static fight => $"{fight}_L1");
        Keep("achievements", static chain => $"{chain}_L1");

        void Fix(string table, Func<string, string> first)
        {
            foreach (var row in tables[table].Rows.Where(static row => row.Has("fixed_item_id")))
                draft.SetId(first(row.Name), row.Whole("fixed_item_id"));
        }

        void Keep(string table, Func<string, string> first)
        {
            foreach (var row in tables[table].Rows.Where(static row => row.Has("formerly")))
                draft.SetId(first(row.Name), Of(first(row.Name).Replace(row.Name, row["formerly"], StringComparison.Ordinal)));
        }
    }

    public static int Of(string key)
    {
        uint hash = 2166136261;
        foreach (char letter in key) hash = (hash ^ letter) * 16777619;
        return First + (int)(hash % Range);
    }
}
