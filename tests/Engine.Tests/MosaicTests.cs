using Basics;

namespace Engine.Tests;

public sealed class MosaicTests
{
    [Fact]
    public void Allocated_areas_never_overlap_and_freed_space_is_merged()
    {
        const int Side = 512;
        Mosaic mosaic = new(Side, Side);
        Dice dice = new(1);
        List<Rect> taken = [];
        for (int i = 0; i < 3000; i++)
        {
            int width = dice.Between(8, 120), height = dice.Between(8, 90);
            if (mosaic.Take(width, height) is { } place)
            {
                Rect area = new(place.X, place.Y, width, height);
                Assert.True(area.Right <= Side && area.Top <= Side);
                Assert.DoesNotContain(taken, other => other.Overlaps(area));
                taken.Add(area);
                continue;
            }
            Assert.True(taken.Sum(static area => area.Width * area.Height) > Side * Side / 2);
            var gone = dice.Pick(taken);
            taken.Remove(gone);
            mosaic.Free((int)gone.X, (int)gone.Y);
        }
        foreach (var area in taken) mosaic.Free((int)area.X, (int)area.Y);
        Assert.Equal((0, 0), mosaic.Take(Side, Side));
    }

    [Fact]
    public void Pictures_sorted_by_height_waste_little_space()
    {
        const int Width = 1024, Height = 1200;
        Mosaic mosaic = new(Width, Height);
        Dice dice = new(1);
        var pictures = Enumerable.Range(0, 300).Select(_ => (Width: dice.Between(8, 300), Height: dice.Between(8, 200)))
            .OrderByDescending(static it => it.Height);
        int taken = pictures.TakeWhile(it => mosaic.Take(it.Width, it.Height) is not null).Sum(static it => it.Width * it.Height);
        Assert.True(taken > Width * Height * 0.85f);
    }
}
