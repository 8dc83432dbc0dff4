/*
 * Checks the Mosaic that places pictures on a page: no overlaps, freed space that can be used
 * again, little waste, and shapes that interlock. Take returns the corner of the place it found,
 * or null if nothing fits, and Free needs the same size or contour together with that corner. So
 * the tests keep a record of what they have taken.
 */
using Basics;

namespace Engine.Tests;

public sealed class MosaicTests
{
    [Fact]
    public void Allocated_areas_never_overlap_and_freed_space_is_merged()
    {
        const int Side = 512;
        Mosaic mosaic = new(Side, Side);
        // A fixed seed gives the same sizes in each run, so a failure can be repeated.
        Dice dice = new(1);
        List<Rect> taken = [];
        for (int i = 0; i < 3000; i++)
        {
            int width = dice.Between(8, 120), height = dice.Between(8, 90);
            if (mosaic.Take(new(width, height)) is { } place)
            {
                Rect area = new(place.X, place.Y, width, height);
                Assert.True(area.Right <= Side && area.Top <= Side);
                Assert.DoesNotContain(taken, other => other.Overlaps(area));
                taken.Add(area);
                continue;
            }
            // A request may only fail when more than half of the square is in use. One area is
            // then freed at random to make room for later requests.
            Assert.True(taken.Sum(static area => area.Width * area.Height) > Side * Side / 2);
            var gone = dice.Pick(taken);
            taken.Remove(gone);
            Free(gone);
        }
        foreach (var area in taken) Free(area);
        // The whole square only fits if all the freed pieces have become one again.
        Assert.Equal((0, 0), mosaic.Take(new(Side, Side)));

        void Free(Rect area) => mosaic.Free(new((int)area.Width, (int)area.Height), (int)area.X, (int)area.Y);
    }

    [Fact]
    public void Pictures_sorted_by_height_waste_little_space()
    {
        const int Width = 1024, Height = 1200;
        Mosaic mosaic = new(Width, Height);
        Dice dice = new(1);
        var pictures = Enumerable.Range(0, 300).Select(_ => (Width: Whole(dice.Between(8, 300)), Height: Whole(dice.Between(8, 200))))
            .OrderByDescending(static it => it.Height);
        // Counts the area placed before the first refusal. Sum pulls the pictures through one by
        // one, so Take runs once for each.
        int taken = pictures.TakeWhile(it => mosaic.Take(new(it.Width, it.Height)) is not null).Sum(static it => it.Width * it.Height);
        Assert.True(taken > Width * Height * 0.85f);

        static int Whole(int pixels) => pixels / Contour.Block * Contour.Block;
    }
    /// <summary>Two triangles fit into the square that each of them would need alone.</summary>
    [Fact]
    public void Pictures_use_the_empty_corners_of_others()
    {
        const int Rows = 16, Side = Rows * Contour.Block;
        // In each row the upper triangle ends in the block column where the lower one begins: in
        // row 4, they cover 0 to 12 and 12 to 16. They touch but do not overlap.
        Contour upper = new([.. Enumerable.Range(0, Rows).Select(static row => (0, Rows - row))]),
            lower = new([.. Enumerable.Range(0, Rows).Select(static row => (Rows - row, Rows))]);
        Mosaic mosaic = new(Side + Contour.Band * Contour.Block, Side);
        Assert.Equal((0, 0), mosaic.Take(upper));
        Assert.NotNull(mosaic.Take(lower));
        Assert.Null(mosaic.Take(upper));
        mosaic.Free(upper, 0, 0);
        Assert.Equal((0, 0), mosaic.Take(upper));
    }
}
