/*
 * Turns the content tables into one Backstage object. Read goes through the tables and leaves rows
 * that need more work to ReadPost, ReadJob, ReadCity and BossHoods. References between tables are
 * resolved here, so the result holds plain values instead of rows.
 */
using Catalogue;

namespace Content;

/// <summary>Creates the data that only the server may read.</summary>
static class BackstageBuilder
{
    /// <summary>
    /// The table boss_rounds is read twice, by hood for the manned buildings and by item for the
    /// data of the round. ToDictionary throws on a duplicate key, so hood and item must each be
    /// unique there. Lists keep the order of their rows.
    /// </summary>
    public static Catalogue.Backstage Read(Tables tables) => new(
        PreparedPlayers.Read(tables),
        [.. tables["levels"].Rows.Select(static row => new LevelLimit(row.Whole("max_stamina"), row.Whole("recruits")))],
        tables["boss_rounds"].Rows.ToDictionary(static row => row["hood"], row => BossHoods.Read(tables, row)),
        tables["job_levels"].Rows.ToDictionary(static row => row["item"], row => ReadJob(row, row.GetReferencedRow(tables["jobs"], "job"))),
        tables["cities"].Rows.ToDictionary(static row => Jobs.First(row["city"]),
            row => ReadCity(row, [.. tables["city_levels"].Rows.Where(level => level["city"] == row["city"])])),
        tables["boss_rounds"].Rows.ToDictionary(static row => row["item"], row =>
            new BossHood(row.Whole("hood_mansion_level"), row["hood"], row.GetReferencedRow(tables["boss_fights"], "fight").Whole("hour"),
                row.Whole("shield_hours"), row.Whole("first_win_diamonds"))),
        [.. tables["npcs"].Rows.Select(static row => new Rival(row["item"], row.Whole("mansion_level"),
            row.Whole("player_level"), row.Choice<BuildStyle>("style"), row["gang"]))],
        [.. tables["gangs"].Rows.Select(row =>
            new Gang(row["name"], row.Whole("level"), row.Whole("founded_day"), row["motto"],
                row.GetReferencedRow(tables["decorations"], "emblem")["item"]))],
        tables["codes"].Rows.ToDictionary(
            static row => row["code"],
            static row => new PromoCode(
                row.Counts("gives").ToDictionary(static it => it.Name, static it => it.Count), row.Whole("valid_until"))),
        [.. tables["leagues"].Rows.Select(static row => new League(row.Whole("promote_top_percent"),
            row.Whole("relegate_bottom_percent")))],
        [.. tables["tournaments"].Rows.Select(static row => new TournamentTurn(row["item"], row.Whole("hours")))],
        [.. tables["clan_levels"].Rows.Select(static row => new GangLevel(row.Whole("max_members"),
            row.Whole("gang_house_bonus_percent")))],
        [.. tables["posts"].Rows.Select(row => ReadPost(row, tables))]);

    static PrintedPost ReadPost(Row row, Tables tables)
    {
        // The result is dropped because the post stores only the name; the call is there for the
        // lookup of the wall in game_config.
        row.GetReferencedRow(tables["game_config"], "wall");
        return new(row["wall"], row["author"], row.Day("date"), row["text"].Replace("\\n", "\n", StringComparison.Ordinal));
    }

    /// <summary>
    /// Position, way, vehicle and builders come from the job and are shared by its levels; target,
    /// guards, fence and copies belong to the single level.
    /// </summary>
    static JobTarget ReadJob(Row row, Row job) => new(
        row["target_item"], row.Whole("target_health"), job.Whole("target_x"), job.Whole("target_z"),
        row.Counts("guards").ToDictionary(static it => it.Name, static it => it.Count),
        row.Has("fence") ? row["fence"] : null, row.Whole("copies"),
        [.. ReadPlaces(job, "way")], job.Has("vehicle") ? job["vehicle"] : null,
        job.Whole("builders"), job.Whole("ambush") > 0, job.Whole("door_guards") > 0);

    /// <param name="levels">Mastery levels of the city. Each of them can add police cars.</param>
    static CityPlan ReadCity(Row city, IReadOnlyList<Row> levels)
    {
        List<PoliceCar> cars = [];
        foreach (var (x, z) in ReadPlaces(city, "police"))
        {
            // Finds the first level that has more cars than were placed so far. With 0, 1 and 3
            // cars on three levels, the places get the indexes 1, 2 and 2, and a fourth place gets
            // -1 and stays empty. The officers are those of the level that adds the car.
            int first = levels.Index().FirstOrDefault(level => level.Item.Whole("police_cars") > cars.Count, (-1, null!)).Index;
            if (first >= 0) cars.Add(new(x, z, first, levels[first].Whole("officers")));
        }
        // Max throws on an empty list, so a city needs at least one row in city_levels.
        if (cars.Count < levels.Max(static level => level.Whole("police_cars"))) city.Report("police_x", "there are more cars than places");
        return new(city.Whole("hour"), cars);
    }

    /// <param name="name">Common part of two column names, such as "way" for way_x and way_z.</param>
    static IEnumerable<Place> ReadPlaces(Row row, string name) =>
        row.Wholes($"{name}_x").Zip(row.Wholes($"{name}_z"), static (x, z) => new Place(x, z));
}
