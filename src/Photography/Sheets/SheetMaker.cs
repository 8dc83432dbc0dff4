namespace Photography;

/// <summary>Places the pictures of a look on one sheet.</summary>
static class SheetMaker
{
    /// <summary>
    /// Pixels between two pictures. This separates them down to a quarter of the size; only a very distant view uses smaller copies.
    /// </summary>
    const int Gap = 4;

    /// <param name="pictures">Number of pictures in the list. The others are shadows.</param>
    public static Photo Lay(List<Cut> cuts, int pictures)
    {
        var (width, height, corners) = Arrange(cuts);
        Outliner outliner = new();
        Picture[] places = [.. cuts.Select((cut, i) => Outline(new(corners[i].X, corners[i].Y, cut.Width, cut.Height, cut.Left, cut.Top), cut, isShadow: i >= pictures))];
        byte[] day = new byte[width * height * 4], glow = new byte[width * height * 4];
        for (int i = 0; i < cuts.Count; i++)
        {
            for (int y = 0; y < cuts[i].Height; y++)
            {
                int to = ((places[i].Y + y) * width + places[i].X) * 4, row = cuts[i].Width * 4;
                cuts[i].Day.AsSpan(y * row, row).CopyTo(day.AsSpan(to));
                if (cuts[i].Glow.Length > 0) cuts[i].Glow.AsSpan(y * row, row).CopyTo(glow.AsSpan(to));
            }
        }
        return new(new(width, height, day, Strengthen(Sheet.Halve(glow, width, height))),
            places[..pictures]) { Shadows = places[pictures..], Strips = outliner.Found };

        Picture Outline(Picture picture, Cut cut, bool isShadow) => picture with
        {
            Day = outliner.Find(cut, isLight: false, isShadow),
            Light = cut.Glow.AsSpan().ContainsAnyExcept((byte)0) ? outliner.Find(cut, isLight: true, isShadow) : default,
        };
    }

    /// <summary>Makes the colours of neon stronger, because they are added to the picture by day.</summary>
    static byte[] Strengthen(byte[] glow)
    {
        const float Strength = 1.5f;
        for (int i = 0; i < glow.Length; i += 4)
        {
            if ((glow[i] | glow[i + 1] | glow[i + 2]) == 0) continue;
            var light = Vector3.Min(Neon.Saturate(new(glow[i], glow[i + 1], glow[i + 2]), Strength), new(255));
            (glow[i], glow[i + 1], glow[i + 2]) = ((byte)light.X, (byte)light.Y, (byte)light.Z);
        }
        return glow;
    }

    /// <summary>
    /// Tries different widths. Low sheets are preferred, because they are easier to place beside the buildings on the page.
    /// </summary>
    static (int Width, int Height, (int X, int Y)[] Corners) Arrange(List<Cut> cuts)
    {
        const int Widest = 2048, High = 512;
        (int Width, int Height, (int X, int Y)[] Corners)? best = null;
        for (int width = cuts.Max(static cut => Whole(cut.Width + Gap)); best is null || width <= Widest && cuts.Count > 1; width += 64)
        {
            Shelves shelves = new(width, int.MaxValue / 2);
            var corners = new (int X, int Y)[cuts.Count];
            int height = 0;
            foreach (int i in Enumerable.Range(0, cuts.Count).OrderByDescending(i => cuts[i].Height))
            {
                corners[i] = shelves.Take(Whole(cuts[i].Width + Gap), Whole(cuts[i].Height + Gap))!.Value;
                height = Math.Max(height, corners[i].Y + Whole(cuts[i].Height + Gap));
            }
            if (best is null || Cost(width, height) < Cost(best.Value.Width, best.Value.Height)) best = (width, height, corners);
        }
        return best!.Value;

        static int Whole(int pixels) => (pixels + 7) / 8 * 8;

        static long Cost(int width, int height) => (long)width * height * Math.Max(height, High);
    }
}
