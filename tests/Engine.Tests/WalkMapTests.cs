/*
 * Checks the search for paths on a grid: direct searches, queued requests and flood fills. Maps
 * are drawn as rows of text; Draw turns them into a WalkMap with world positions, and Read turns
 * the corners of a found path back into text columns and rows, so expected paths can be read off
 * the drawing. Each test draws its own map, so no state is shared.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class WalkMapTests
{
    /// <summary>Creates a map from text: # is closed, w has a small cost, A and B are start and end.</summary>
    static (WalkMap Map, Vector3 From, Vector3 To) Draw(params string[] rows)
    {
        // The grid starts at (-2, -1), so negative cells are covered too. The width comes from the
        // first row, so all rows need the same length.
        WalkMap map = new(rows[0].Length, rows.Length, new(-2, -1));
        Vector3 from = default, to = default;
        for (int z = 0; z < rows.Length; z++)
        {
            for (int x = 0; x < rows[z].Length; x++)
            {
                map.Set(x - 2, z - 1, rows[z][x] != '#', rows[z][x] == 'w' ? 100 : 0);
                // Positions are cell centers: column x is cell x - 2, whose center is at x - 2 +
                // 0.5 = x - 1.5. Read adds the 1.5 again.
                if (rows[z][x] == 'A') from = new(x - 1.5f, 0, z - 0.5f);
                if (rows[z][x] == 'B') to = new(x - 1.5f, 0, z - 0.5f);
            }
        }
        return (map, from, to);
    }

    static string Read(Way way) => string.Join(' ', way.Corners.Select(static corner => $"{corner.X + 1.5f:0},{corner.Z + 0.5f:0}"));

    [Theory]
    [InlineData("0,0 4,0", "A...B", ".....")] // a path only contains its corners
    [InlineData("0,0 1,1 3,1 4,0", "A.#.B", ".....")] // never across the corner of a closed cell
    [InlineData("0,0 3,0", "A.wB.", ".....")] // a detour would cost more
    [InlineData("0,0 2,2", "A..", "...", "..B")]
    public void The_cheapest_path_is_found(string corners, params string[] rows)
    {
        var (map, from, to) = Draw(rows);
        Assert.Equal(corners, Read(map.FindNow(from, to)));
    }

    [Fact]
    public void A_path_to_an_unreachable_target_ends_as_close_as_possible()
    {
        var (map, from, _) = Draw("A.###", "..#.#", "..###");
        // The target is column 3 of the middle row, an open cell with closed ones all around it.
        Assert.False(map.Connected(from, new(1.5f, 0, 0.5f)));
        var way = map.FindNow(from, new(1.5f, 0, 0.5f));
        Assert.False(way.Failed);
        Assert.Equal("1,1", Read(way).Split(' ')[^1]);
        // Cell (0, 0) is column 2 of the middle row, the wall between both areas. Opening it must
        // also renew what Connected knows.
        map.Set(0, 0, open: true);
        Assert.True(map.Connected(from, new(1.5f, 0, 0.5f)));
        Assert.Equal("3,1", Read(map.FindNow(from, new(1.5f, 0, 0.5f))).Split(' ')[^1]);
        // Without a single open cell there is nowhere to end, and only then does this test expect
        // a failure.
        Assert.True(Draw("###", "###").Map.FindNow(default, default).Failed);
    }

    [Fact]
    public void Paths_are_reported_later_in_order_unless_cancelled()
    {
        var (map, from, to) = Draw("A..B");
        List<int> told = [];
        map.Find(from, to, _ => told.Add(1));
        var second = map.Find(from, to, _ => told.Add(2));
        // The fourth request is made while the queue is being processed and has to wait for the
        // next call; otherwise a callback that asks again could keep one call busy forever.
        map.Find(from, to, _ => { told.Add(3); map.Find(from, to, _ => told.Add(4)); });
        second.Cancel();
        Assert.Empty(told);
        map.ProcessRequests();
        Assert.Equal([1, 3], told);
        map.ProcessRequests();
        Assert.Equal([1, 3, 4], told);
    }

    [Fact]
    public void A_flood_fill_leads_step_by_step_to_the_goal()
    {
        var (map, _, _) = Draw("...#.", ".#.#.", ".#...");
        var flood = map.Towards((2, -1));
        (int X, int Z) at = (-2, 1);
        float before = flood.From(at.X, at.Z);
        for (int steps = 0; at != (2, -1); steps++)
        {
            // Only 11 cells are open, so a way of 20 steps would mean going in circles.
            Assert.True(steps < 20);
            at = flood.Next(at.X, at.Z);
            Assert.True(flood.From(at.X, at.Z) < before);
            before = flood.From(at.X, at.Z);
        }
        // A closed cell has an infinite distance.
        Assert.Equal(float.PositiveInfinity, flood.From(1, -1));
    }
}
