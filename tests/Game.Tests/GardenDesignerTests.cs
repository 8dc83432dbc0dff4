/*
 * Checks the generated ground of a hood by designing it for one or two fixed buildings and
 * comparing the results. Grow starts with an empty Ground each time, so equal results show that
 * the design depends on its input alone. The tests look at the soil per cell, at the larger plots
 * and at the small scraps.
 */
using System.Numerics;
using Models;

namespace Game.Tests;

/// <summary>The ground of a hood, which depends on its buildings.</summary>
public sealed class GardenDesignerTests
{
    static readonly House Pub = new("pub/1", 0, 0, 4), Late = new("diner/1", 7, -10, 3);

    [Fact]
    public void The_ground_adapts_to_buildings_and_is_always_generated_the_same()
    {
        Ground empty = Grow(Pub), built = Grow(Pub, Late);
        Assert.Equal(Soil.Paving, empty[4, 4]); // around the pub
        Assert.Equal(Soil.Sand, empty[-27, 0]);
        Assert.Contains(empty.Garden.Plots, static plot => plot.Look is "floor/disco" or "floor/chess"); // decoration that matches a pub
        // Something must lie where the second building will stand, or the loop below would prove
        // nothing.
        Assert.Contains(empty.Garden.Plots, static plot => plot.Covers(8, -9));

        // The diner covers x 7 to 9 and z -10 to -8; the loop adds one paved cell on each side.
        for (int z = -11; z <= -7; z++)
            for (int x = 6; x <= 10; x++)
            {
                Assert.Equal(Soil.Paving, built[x, z]);
                Assert.DoesNotContain(built.Garden.Plots, plot => plot.Covers(x, z));
            }
        int same = built.Garden.Plots.Intersect(empty.Garden.Plots).Count();
        // A new building may change its surroundings, but more than half of the plots must stay as
        // they were.
        Assert.True(same > empty.Garden.Plots.Count / 2);
        Assert.Equal(empty.Garden.Plots, Grow(Pub).Garden.Plots);
        Assert.Equal(empty.Garden.Scraps, Grow(Pub).Garden.Scraps);
    }

    [Fact]
    public void Ground_decorations_do_not_overlap_and_have_models()
    {
        var garden = Grow(Pub, Late).Garden;
        HashSet<(int, int)> taken = [];
        foreach (var plot in garden.Plots)
        {
            var kind = Kinds.Find(plot.Look)!;
            // A model that can't be resized has to fill its plot exactly, starting at its corner.
            Assert.True(kind.IsResizable || kind.GroundArea == new Vector4(0, 0, plot.Width, plot.Depth));
            // Counts through the cells row by row: with a width of 3, i = 4 is the cell at X + 1,
            // Z + 1. Add returns false for a cell that another plot already covers.
            for (int i = 0; i < plot.Width * plot.Depth; i++) Assert.True(taken.Add((plot.X + i % plot.Width, plot.Z + i / plot.Width)));
        }
        Assert.All(garden.Scraps, static scrap => Assert.True(Kinds.Find(scrap.Look)!.LiesFlat));
    }

    static Ground Grow(params House[] houses)
    {
        Ground ground = new();
        GardenDesigner.Design(ground, new(4, houses, static (_, _) => false, new HashSet<(int, int)>()));
        return ground;
    }
}
