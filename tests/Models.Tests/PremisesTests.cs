using System.Numerics;

namespace Models.Tests;

public class PremisesTests
{
    /// <summary>
    /// Distances in units by which buildings may reach beyond their lots: Lean for
    /// roofs, awnings and branches, and Slack for everything below a height of Low.
    /// </summary>
    const float Lean = 0.45f, Slack = 0.03f, Low = 0.5f;

    /// <summary>Distance in units by which objects such as trunks may reach below the ground.</summary>
    const float Sunk = 0.1f;

    [Fact]
    public void Every_building_stays_within_its_lot()
    {
        List<string> faults = [];
        Parallel.ForEach(Premises.All.SelectMany(static it => Enumerable.Range(1, it.Looks).Select(look => (it, look))), pair =>
        {
            var (it, look) = pair;
            float half = it.Cells / 2f, foot = 0, top = 0, bottom = 0;
            foreach (var vertex in it.Make(look).Vertices)
            {
                var at = vertex.Position;
                float reach = MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Z));
                if (at.Y < Low) foot = MathF.Max(foot, reach);
                else if (vertex.Surface != Surface.Leaf) top = MathF.Max(top, reach);
                bottom = MathF.Min(bottom, at.Y);
            }
            if (float.IsNaN(foot + top) || foot > half + Slack || top > half + Lean || bottom < -Sunk)
                lock (faults)
                    faults.Add($"{it.Name}/{look}: reaches {foot:0.00} on the ground and {top:0.00} above it, {bottom:0.000} deep; its lot {half}");
        });
        Assert.Empty(faults.Order());
    }

    /// <summary>Balconies and other additions of higher levels are above the signs.</summary>
    /// <param name="isLeft">True for the wall on the left of the picture.</param>
    /// <param name="most">Maximum hidden part of the letters in percent.</param>
    [Theory]
    [InlineData("clan-building", true, 5)]
    [InlineData("depot", true, 5)]
    [InlineData("pawn-shop", false, 5)]
    [InlineData("taco-shop", true, 10)] // there are light bulbs in front
    public void Names_on_buildings_are_readable_at_each_level(string name, bool isLeft, int most)
    {
        Vector3 toCamera = new(0.54f, 0.64f, 0.54f);
        var building = Premises.All.Single(it => it.Name == name);
        for (int look = 1; look <= building.Looks; look++)
        {
            var vertices = building.Make(look).Vertices;
            BoundingBoxTree hits = new(vertices);
            Vertex[] letters = [.. vertices.Where(at => at.Surface == Surface.Lamp && at.Glow == 0.5f
                && (isLeft ? at.Normal.Z : at.Normal.X) > 0.9f)];
            int hidden = letters.Count(at => hits.Trace(at.Position + at.Normal * 0.01f, toCamera, 9, out _) < 9);
            Assert.InRange(100 * hidden / letters.Length, 0, most);
        }
    }
}
