/*
 * Turns each row of the players table into a PreparedPlayer, keyed by player name. The public Read
 * calls the private Read per row, which derives the stats from the level and then loads the hood.
 * Researched comes after the hood because the workshops standing there decide which research the
 * player can have.
 */
using Catalogue;

namespace Content;

static class PreparedPlayers
{
    public static IReadOnlyDictionary<string, PreparedPlayer> Read(Tables tables) =>
        tables["players"].Rows.ToDictionary(static row => row["player"], row => Read(tables, row));

    static PreparedPlayer Read(Tables tables, Row row)
    {
        var levels = tables["levels"].Rows;
        int level = row.Whole("level");
        // The level is a row index, so 10 rows allow levels 0 to 9.
        if (level < 0 || level >= levels.Count) row.Report("level", "there is no such level");
        var reached = levels[Math.Clamp(level, 0, levels.Count - 1)];
        // Experience starts one point above the previous level's total: if that is 500, the player
        // gets 501. Level 0 has no previous row and starts at 0.
        Dictionary<string, long> stats = new()
        {
            ["l"] = level,
            ["xp"] = level == 0 ? 0 : levels[level - 1].Whole("xp_total") + 1,
            ["c"] = row.Whole("cash"),
            ["p"] = row.Whole("product"),
            ["sc"] = row.Whole("diamonds"),
            ["s"] = row.Whole("stamina"),
            ["sm"] = reached.Whole("max_stamina"),
            ["mc"] = reached.Whole("recruits"),
            ["bcm"] = row.Whole("builders"),
        };
        // Runs after the derived values, so an entry in the stats column replaces the one with the
        // same key.
        foreach (var (stat, count) in row.Counts("stats")) stats[stat] = count;
        var hood = HoodMap.Read(tables, row, "player");
        return new PreparedPlayer(
            row["name"], stats, row.Whole("shield_hours"), hood, Researched(tables, hood, row.Number("research")),
            row.Counts("cities").ToDictionary(static it => Jobs.First(it.Name), static it => it.Count),
            row.Counts("boss_fights").ToDictionary(static it => $"{it.Name}_L1", static it => it.Count),
            row.Counts("tired_bosses").ToDictionary(it => tables.GetFirstLevel(it.Name), static it => it.Count),
            row.Counts("offers").ToDictionary(static it => it.Name, static it => it.Count),
            row.Counts("reinforcements").ToDictionary(it => tables.GetFirstLevel(it.Name), static it => it.Count),
            row.Has("gang") ? row.GetReferencedRow(tables["gangs"], "gang")["name"] : "",
            IsGuided: row.Whole("guided") == 1);
    }

    /// <param name="part">Part of the research that the workshops of the hood offer, from 0 to 1.</param>
    static Dictionary<string, int> Researched(Tables tables, IReadOnlyList<HoodThing> hood, double part)
    {
        var levels = tables["building_levels"];
        // Things in the hood that aren't building levels yield null, which OfType drops.
        var workshops = hood.Select(thing => levels.Find(thing.Item)).OfType<Row>()
            .ToLookup(static row => row["building"], static row => row.Whole("level"));
        // One workshop of the required building at the needed level or higher is enough; without
        // any, the lookup gives an empty sequence and the result is false.
        bool IsTaught(Row research) =>
            research.GetReferencedRow(levels, "workshop") is var needed
                && workshops[needed["building"]].Any(level => level >= needed.Whole("level"));
        // The cast rounds down: 5 taught rows with a part of 0.5 give level 2. Units that end at 0
        // are left out.
        return tables["research"].Rows.GroupBy(static row => row["unit"])
            .Select(chain => (Item: Research.Item(chain.Key), Levels: (int)(chain.Count(IsTaught) * part)))
            .Where(static chain => chain.Levels > 0)
            .ToDictionary(static chain => chain.Item, static chain => chain.Levels);
    }
}
