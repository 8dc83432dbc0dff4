/*
 * Paints simple shapes into an otherwise empty picture, lets Outliner cover them with strips, and
 * checks the strips. Each visible pixel must lie in a strip, the strips together may not cover
 * more than the given share, and their sides must stay on the sheet without crossing.
 */
namespace Photography.Tests;

public sealed class OutlinerTests
{
    const int Width = 200, Height = 240;

    /// <summary>
    /// Shapes on a sheet of 200 x 240 pixels, and the maximum share of the sheet that their
    /// strips may cover. An empty middle or a thin stem must not increase it to the whole sheet.
    /// </summary>
    public static TheoryData<string, Func<int, int, bool>, double> Shapes => new()
    {
        { "a house", static (x, y) => Math.Abs(x - 100) + 2 * Math.Abs(y - 120) < 100, 0.4 },
        { "a palm", static (x, y) => y < 60 ? Math.Abs(x - 100) < 95 : Math.Abs(x - 100) < 5, 0.4 },
        { "two posts far apart", static (x, y) => x is 0 or Width - 1, 1 },
        { "two things with nothing between", static (x, y) => y < 20 && x < 30 || y > 220 && x > 170, 0.4 },
        { "a line that leans", static (x, y) => Math.Abs(x - y * 0.8f) < 2, 0.25 },
        { "nothing", static (x, y) => false, 1 },
        { "all of it", static (x, y) => true, 1 },
    };

    [Theory, MemberData(nameof(Shapes))]
    public void Strips_contain_all_visible_pixels_and_little_else(string shape, Func<int, int, bool> isSeen, double most)
    {
        byte[] day = new byte[Width * Height * 4];
        // Only the fourth byte of a pixel is set: pixel (3, 2) has i = 403 and sets byte 1615.
        for (int i = 0; i < Width * Height; i++) if (isSeen(i % Width, i / Width)) day[i * 4 + 3] = byte.MaxValue;
        Outliner outliner = new();
        var (first, count) = outliner.Find(new(Width, Height, 0, 0, day, []), isLight: false, isShadow: false);
        var strips = outliner.Found.AsSpan(first, count).ToArray();

        for (int i = 0; i < Width * Height; i++)
            if (isSeen(i % Width, i / Width))
                Assert.True(Array.Exists(strips, strip => Holds(strip, i % Width, i / Width)),
                    $"{shape}: {i % Width}, {i / Width} is missing");
        // Area counts double, so it is halved. A limit of 0.4 allows 19200 of the 48000 pixels.
        Assert.True(strips.Sum(static strip => strip.Area) / 2.0 <= most * Width * Height,
            $"{shape} takes {strips.Sum(static strip => strip.Area) / 2.0 / Width / Height:P0}");
        Assert.All(strips,
            static strip => Assert.True(strip is { UpperLeft: >= 0, LowerLeft: >= 0, UpperRight: <= Width, LowerRight: <= Width }
                && strip.UpperLeft <= strip.UpperRight && strip.LowerLeft <= strip.LowerRight));
    }

    /// <summary>Returns true if the strip contains the whole pixel, not only its middle.</summary>
    static bool Holds(Strip strip, int x, int y)
    {
        if (y < strip.Top || y >= strip.Bottom) return false;
        // The sides are straight, so their extremes within a row are at y and y + 1. If the left
        // side goes from 0 to 10 over ten rows, row 3 contains pixel 4 but not pixel 3.
        return Math.Max(At(strip.UpperLeft, strip.LowerLeft, y), At(strip.UpperLeft, strip.LowerLeft, y + 1)) <= x + 0.001f
            && Math.Min(At(strip.UpperRight, strip.LowerRight, y), At(strip.UpperRight, strip.LowerRight, y + 1)) >= x + 1 - 0.001f;

        // The division is never by zero, because Holds has already returned unless Top <= y <
        // Bottom.
        float At(int upper, int lower, int row) => upper + (lower - upper) * (float)(row - strip.Top) / (strip.Bottom - strip.Top);
    }
}
