/*
 * Tests the ground that Growth.Cover lays round the buildings of a hood: paving, sand, garden
 * plots and scraps. Two tests grow a ground directly from a few houses through Grow, and the last
 * one runs a whole stage, where moving a building must change the ground. Equal input has to give
 * an equal garden, which lets the tests compare separate grounds.
 */
using System.Numerics;
using Models;
using Game;

namespace Engine.Tests;

/// <summary>The ground of a hood, which follows from what stands there.</summary>
public sealed class GrowthTests
{
    static readonly House Pub = new("pub/1", 0, 0, 4), Late = new("diner/1", 7, -10, 3);

    [Fact]
    public void Ground_gives_way_to_what_is_built_and_grows_back()
    {
        Ground empty = Grow(Pub), built = Grow(Pub, Late);
        Assert.Equal(Soil.Paving, empty[4, 4]); // round the pub
        Assert.Equal(Soil.Sand, empty[-27, 0]);
        Assert.Contains(empty.Garden.Plots, static plot => plot.Look is "floor/disco" or "floor/chess"); // what a pub likes
        Assert.Contains(empty.Garden.Plots, static plot => plot.Covers(8, -9));

        // The late house covers 3 by 3 tiles from (7, -10); with a margin of one tile, this gives
        // x from 6 to 10 and z from -11 to -7.
        for (int z = -11; z <= -7; z++)
            for (int x = 6; x <= 10; x++)
            {
                Assert.Equal(Soil.Paving, built[x, z]);
                Assert.DoesNotContain(built.Garden.Plots, plot => plot.Covers(x, z));
            }
        // A new house may only disturb its surroundings: more than half of the plots must stay as
        // they were.
        int same = built.Garden.Plots.Intersect(empty.Garden.Plots).Count();
        Assert.True(same > empty.Garden.Plots.Count / 2);
        Assert.Equal(empty.Garden.Plots, Grow(Pub).Garden.Plots);
        Assert.Equal(empty.Garden.Scraps, Grow(Pub).Garden.Scraps);
    }

    [Fact]
    public void Designed_pieces_lie_apart_and_have_a_look()
    {
        var garden = Grow(Pub, Late).Garden;
        HashSet<(int, int)> taken = [];
        foreach (var plot in garden.Plots)
        {
            var kind = Kinds.Find(plot.Look)!;
            // A look that does not stretch needs a plot of exactly the size of its patch.
            Assert.True(kind.Stretches || kind.Patch == new Vector4(0, 0, plot.Width, plot.Depth));
            // Add returns false for a tile that is already taken, so overlapping plots fail. The
            // index runs row by row: in a plot 2 wide, i = 3 is column 1 of row 1.
            for (int i = 0; i < plot.Width * plot.Depth; i++) Assert.True(taken.Add((plot.X + i % plot.Width, plot.Z + i / plot.Width)));
        }
        Assert.All(garden.Scraps, static scrap => Assert.True(Kinds.Find(scrap.Look)!.LiesFlat));
    }

    [Theory, InlineData(HoodKind.Newcomer, 8), InlineData(HoodKind.Days, 15), InlineData(HoodKind.Month, 60)]
    public void A_hood_follows_its_player(HoodKind kind, int buildings)
    {
        using var stage = new Stage(960, 640);
        var hood = stage.App.Root.Attach(new HomeCtrl(kind)).Hood;
        stage.Play(0.1f);
        var ground = stage.App.Scene.Ground;
        Assert.Equal(buildings, hood.Layout.Buildings.Count);
        var (before, depot) = (ground.Garden, hood.Layout.Buildings[7]);
        // A carried building no longer counts for the ground, and putting it down in the same
        // place must restore the same plots.
        depot.IsCarried = true;
        stage.Play(0.1f);
        Assert.NotEqual(before.Plots, ground.Garden.Plots);
        depot.IsCarried = false;
        stage.Play(0.1f);
        Assert.Equal(before.Plots, ground.Garden.Plots);
        var settled = ground.Garden;
        stage.Play(1);
        Assert.Same(settled, ground.Garden); // it does not grow anew while nothing changes
    }

    static Ground Grow(params House[] houses)
    {
        Ground ground = new();
        Growth.Cover(ground, new(4, houses, static (_, _) => false, new HashSet<(int, int)>()));
        return ground;
    }
}
