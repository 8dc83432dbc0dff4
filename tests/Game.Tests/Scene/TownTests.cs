/*
 * Builds a town in each of eight city styles and checks its layout on a grid of cells. The cells
 * of houses and jobs are recorded first; they must be off the streets and must not overlap.
 * WalkFrom then floods the free cells from a start at the van, to see whether the crew can get
 * next to each job.
 */
using Models;

namespace Game.Tests;

/// <summary>The cities in which there are jobs.</summary>
public sealed class TownTests
{
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8)]
    public void Every_job_has_room_and_a_way_from_the_van(int city)
    {
        using App app = new(new(1280, 720));
        var style = CityStyles.Find($"MISSION_SET_{city}");
        app.Scene.Ground = Town.NewGround(style);
        House[] jobs = [.. CityTour.Places.Select(static at => new House("", at.X, at.Z, 4))];
        Town town = new(style, app.Root.Add(new Node()), jobs);
        town.Build();

        Dictionary<(int, int), string> taken = [];
        foreach (var house in town.Houses.Concat(jobs))
            for (int i = 0; i < house.Side * house.Side; i++)
            {
                // Counts the cells row by row: with side 4, i = 6 is the cell at X + 2, Z + 1.
                var (x, z) = (house.X + i % house.Side, house.Z + i / house.Side);
                Assert.False(app.Scene.Ground.IsStreet(x, z), $"{house} stands on a street");
                Assert.True(taken.TryAdd((x, z), house.Look), $"{house} stands in {taken.GetValueOrDefault((x, z))}");
            }
        Assert.Equal(2, town.Hideouts.Count);
        var reached = WalkFrom((3, 3), cell => !taken.ContainsKey(cell) && !Array.Exists(style.Basins, basin =>
            cell.X >= basin.X && cell.Z >= basin.Z && cell.X < basin.X + basin.Width && cell.Z < basin.Z + basin.Depth));
        // The job's own cells are taken, so a match lies in the ring around it: for X = 10 and
        // side 4 that is 9 to 14, corners included.
        Assert.All(jobs, job => Assert.Contains(reached, cell => cell.X >= job.X - 1 && cell.Z >= job.Z - 1 && cell.X <= job.X + job.Side && cell.Z <= job.Z + job.Side));
        Assert.All(app.Scene.Ground.Garden.Plots, static plot => Assert.NotNull(Kinds.Find(plot.Look)));
    }

    /// <summary>All cells to which the crew can come from its van.</summary>
    static HashSet<(int X, int Z)> WalkFrom((int X, int Z) start, Predicate<(int X, int Z)> isFree)
    {
        // Bounds the search, which could otherwise spread over open ground without end.
        const int Rim = 26;
        HashSet<(int X, int Z)> reached = [start];
        Queue<(int X, int Z)> next = new(reached);
        // Breadth-first search without diagonal steps. A cell joins the result as it is queued, so
        // it is queued once.
        while (next.TryDequeue(out var at))
            foreach (var cell in new[] { (at.X + 1, at.Z), (at.X - 1, at.Z), (at.X, at.Z + 1), (at.X, at.Z - 1) })
                if (Math.Max(Math.Abs(cell.Item1), Math.Abs(cell.Item2)) <= Rim && isFree(cell) && reached.Add(cell)) next.Enqueue(cell);
        return reached;
    }
}
