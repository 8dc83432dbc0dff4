/*
 * Holds each prepared player of the server data to the rules of the game: building limits, free
 * ground, connected roads, camp space, storage space and required levels. Players supplies the
 * names, so each theory runs once per player, and Conf finds the item behind a thing in the hood.
 * Most tests collect their faults first and pass them to Authored.None, so that one run shows the
 * complete list for a player.
 */
namespace Content.Tests;

/// <summary>Players could have built the prepared hoods themselves.</summary>
public sealed class HoodTests
{
    public static TheoryData<string> Players => [.. Authored.Backstage.Players.Keys];

    [Theory, MemberData(nameof(Players))]
    public void Prepared_hoods_respect_the_limits_of_their_mansion_level(string name)
    {
        var hood = Authored.Backstage.Players[name].Hood;
        // Single throws unless exactly one thing is called "tc". The level counts from 0, as do
        // the limits and requirements it is compared with.
        int mansion = Conf(hood.Single(thing => thing.Instance == "tc")).masteryLevel;
        // Levels of a building share an itemId, so they count together towards its limit. A
        // negative limit is not checked. The second part reports things that need a higher mansion
        // level, the third reports instance names that occur twice.
        Authored.None(hood.GroupBy(thing => Conf(thing).itemId)
            .Where(kind => Authored.Items.GetTownCenterLimit(mansion, kind.Key) is >= 0 and var most && kind.Count() > most)
            .Select(kind => $"{kind.Count()} of {Authored.Items.GetItem(kind.Key)}")
            .Concat(hood.Where(thing => Conf(thing).info.requireItems.Any(needed => needed.Key.group.groupName == "TOWN_CENTER"
                && needed.Key.masteryLevel > mansion)).Select(thing => $"{thing.Item} needs a better mansion"))
            .Concat(hood.GroupBy(thing => thing.Instance).Where(twins => twins.Count() > 1)
                .Select(twins => $"two are called {twins.Key}")));
    }

    [Theory, MemberData(nameof(Players))]
    public void Items_do_not_overlap_or_leave_the_building_area(string name)
    {
        // Maps each occupied cell to the first thing that stands on it.
        Dictionary<(int, int), string> taken = [];
        List<string> faults = [];
        foreach (var thing in Authored.Backstage.Players[name].Hood)
        {
            var info = Conf(thing).sceneItemInfo;
            // Items with a valid position of their own may stand outside the building area, but
            // they still occupy their cells.
            bool isFixed = info.isoValidPos != default;
            for (int x = thing.X; x < thing.X + info.isoSize.X; x++)
                for (int z = thing.Z; z < thing.Z + info.isoSize.Z; z++)
                {
                    // The area has 48 x 48 cells, from -24 to 23. A thing 3 cells wide fits at X =
                    // 21, where it covers 21 to 23, but not at 22.
                    if (!isFixed && (x is < -24 or > 23 || z is < -24 or > 23)) faults.Add($"{thing.Instance} stands outside");
                    // A failed TryAdd keeps the first owner, whose name the message needs.
                    if (!taken.TryAdd((x, z), thing.Instance)) faults.Add($"{thing.Instance} stands on {taken[(x, z)]}");
                }
        }
        // A thing is checked cell by cell, so the same message can occur several times.
        Authored.None(faults.Distinct());
    }

    /// <summary>Every street is connected to the coast road in the east.</summary>
    [Theory, MemberData(nameof(Players))]
    public void Roads_are_connected(string name)
    {
        HashSet<(int X, int Z)> roads =
            [.. Authored.Backstage.Players[name].Hood.Where(thing => thing.Item == "ROAD_2x2").Select(thing => (thing.X, thing.Z))];
        // Roads are tiles of 2 x 2 cells on even coordinates. The search below relies on this,
        // because it looks for neighbours exactly 2 cells away.
        Assert.All(roads, road => Assert.Equal((0, 0), (road.X % 2, road.Z % 2)));
        // A flood fill starts from all roads in the easternmost column, which covers the cells 22
        // and 23. Removing a road marks it as visited, and Remove is false for places without a
        // road, so the search ends. Whatever is left has no connection to the east.
        Queue<(int X, int Z)> next = new(roads.Where(static road => road.X == 22));
        while (next.TryDequeue(out var road))
            if (roads.Remove(road))
                foreach (var (x, z) in ((int, int)[])[(2, 0), (-2, 0), (0, 2), (0, -2)]) next.Enqueue((road.X + x, road.Z + z));
        Assert.Empty(roads);
    }

    [Theory, MemberData(nameof(Players))]
    public void Units_fit_their_camps_and_every_guard_lives_in_a_camp(string name)
    {
        var player = Authored.Backstage.Players[name];
        List<string> faults = [];
        Dictionary<string, int> housed = [];
        foreach (var thing in player.Hood)
        {
            var info = Conf(thing).sceneItemInfo;
            // A unit with a space of 0 still takes one bed, so five of them need 5 beds.
            if (thing.Units.Sum(unit => Math.Max(1, Authored.Item(unit.Key).sceneItemInfo.unitSpace) * unit.Value) > info.campCapacity)
                faults.Add($"too many live in {thing.Instance}");
            if (thing.Guards.Sum(unit => Authored.Item(unit.Key).sceneItemInfo.assignSpace * unit.Value) > info.assignCapacity)
                faults.Add($"too many work in {thing.Instance}");
            faults.AddRange(thing.Guards.Keys.Where(unit => !info.unitListAssignable.ContainsKey(Authored.Item(unit).itemId))
                .Select(unit => $"{unit} does not work in {thing.Instance}"));
            foreach (var (unit, count) in thing.Units) housed[unit] = housed.GetValueOrDefault(unit) + count;
        }
        // Guards are summed over all buildings before the comparison: 3 in one building and 2 in
        // another need 5 of that unit in the camps.
        foreach (var crew in player.Hood.SelectMany(thing => thing.Guards).GroupBy(unit => unit.Key))
            if (crew.Sum(unit => unit.Value) > housed.GetValueOrDefault(crew.Key))
                faults.Add($"{crew.Sum(unit => unit.Value)} of {crew.Key} work, {housed.GetValueOrDefault(crew.Key)} live there");
        // Each unit in a camp needs its training centre in the hood, at the required level or a
        // higher one.
        faults.AddRange(housed.Keys.Where(unit => Authored.Item(unit).info.requireTrainingCentre is { } centre
            && !player.Hood.Any(thing => Conf(thing).itemId == centre.itemId && Conf(thing).masteryLevel >= centre.masteryLevel))
            .Select(unit => $"nobody can train {unit}"));
        if (housed.Sum(unit => Authored.Item(unit.Key).buildInfo.mobCountUsed * unit.Value) > player.Stats["mc"])
            faults.Add("more recruits than he has");
        Authored.None(faults);
    }

    [Theory, MemberData(nameof(Players))]
    public void Resources_fit_the_storages_and_progress_fits_the_level(string name)
    {
        var player = Authored.Backstage.Players[name];
        var builds = player.Hood.Select(thing => Conf(thing).buildInfo).ToList();
        Assert.InRange(player.Stats["c"], 0, builds.Sum(build => build.cashStorageTotal));
        Assert.InRange(player.Stats["p"], 0, builds.Sum(build => build.productStorageTotal));
        // The value of a city or boss fight is the number of levels done, so Take checks the
        // required player level of each of them. Take stops quietly at the last level, which is
        // why the final part reports values above the number of levels.
        Authored.None(player.Cities.SelectMany(city => Authored.Item(city.Key).masteries.Take(city.Value))
            .Concat(player.BossFights.SelectMany(fight => Authored.Item(fight.Key).masteries.Take(fight.Value)))
            .Where(done => done.info.levelRequired > player.Stats["l"]).Select(done => $"{done.name} needs level {done.info.levelRequired}")
            .Concat(player.Cities.Concat(player.BossFights).Concat(player.Researches)
                .Where(done => done.Value > Authored.Item(done.Key).masteries.Count)
                .Select(done => $"{done.Key} has no level {done.Value}")));
    }

    /// <summary>
    /// Throws for an unknown name, so a misspelt item fails the test at once.
    /// </summary>
    static Items.ItemConf Conf(HoodThing thing) => Authored.Item(thing.Item);
}
