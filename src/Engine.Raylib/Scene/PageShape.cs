using System.Numerics;
using Models;

namespace Engine.Raylib;

/// <summary>
/// The parts of a sheet that are drawn. Only these take up room on the texture page, because the bounding rectangle of a
/// building or a piece of ground is half empty. Each picture has its own position, because small pictures fit into most gaps.
/// </summary>
/// <param name="IsSolid">True if the picture is opaque up to its edges. It gets
/// a margin then, or its edges would be visible on adjacent pictures.</param>
sealed record PageShape(PagePart[] Parts, bool IsSolid = false)
{
    /// <summary>Pixels that remain free beside the drawn part, because the smaller copies of adjacent pictures are blurred.</summary>
    const int Margin = 4;

    /// <summary>Number of pixels to reserve.</summary>
    public int Size { get; } = Parts.Sum(static part => part.Day.Size + (part.Light?.Size ?? 0));

    /// <summary>Number of empty pixels on each side of the reserved space.</summary>
    public int Rim => IsSolid ? Contour.Block : 0;

    /// <param name="grain">Number of photo pixels per pixel of the page.</param>
    /// <param name="density">Pixels of the photo per unit.</param>
    public static PageShape Of(Kind kind, Photo photo, int width, int height, int grain, float density)
    {
        bool isSolid = kind.GroundArea is not null || kind.LiesFlat;
        if (kind.GroundArea is { } area)
            return new([new(0, 0, OfGround(area, photo.Pictures[0], width, height, density / grain).Widen(), null)], isSolid);
        bool isWhole = isSolid || Shown.IsDrawnInPieces(kind, photo);
        return new([.. photo.Pictures.Concat(photo.Shadows).Select(PartOf)], isSolid);

        PagePart PartOf(Picture picture)
        {
            var day = isWhole ? new(picture.Width / grain + Margin, picture.Height / grain + Margin)
                : OfStrips(photo, picture, picture.Day, grain);
            return new(picture.X / grain, picture.Y / grain, isSolid ? day.Widen() : day,
                picture.Light.Count == 0 ? null : OfStrips(photo, picture, picture.Light, 2 * grain));
        }
    }

    static Contour OfStrips(Photo photo, Picture picture, Strips strips, int grain)
    {
        var runs = NewRuns(picture.Height / grain + Margin);
        foreach (var strip in photo.Strips.AsSpan(strips.First, strips.Count))
        {
            int first = (strip.Top / grain - Margin) / Contour.Block, last = (strip.Bottom / grain + Margin) / Contour.Block;
            for (int row = Math.Max(0, first); row <= Math.Min(runs.Length - 1, last); row++)
            {
                var within = strip.Between(RowOf(row * Contour.Block - Margin), RowOf((row + 1) * Contour.Block + Margin));
                Extend(ref runs[row], Math.Min(within.UpperLeft, within.LowerLeft) / grain,
                    Math.Max(within.UpperRight, within.LowerRight) / grain + Margin);
            }

            int RowOf(int y) => Math.Clamp(y * grain, strip.Top, strip.Bottom);
        }
        return new(runs);
    }

    /// <summary>Returns the shape of a rectangular piece of ground. In the view, it is a rhombus.</summary>
    static Contour OfGround(Vector4 area, Picture picture, int width, int height, float density)
    {
        const float Overlap = 0.15f; // some quads extend a little beyond the area
        Vector2 left = ToPage(Iso.Project(area.X, area.Y + area.W)), right = ToPage(Iso.Project(area.X + area.Z, area.Y));
        float slope = View.Plane.X / View.Plane.Y, rim = Overlap * density;
        var runs = NewRuns(height);
        for (int row = 0; row < runs.Length; row++)
        {
            float from = left.X + AwayFrom(left.Y, row) * slope - rim, to = right.X - AwayFrom(right.Y, row) * slope + rim;
            if (from < to) Extend(ref runs[row], (int)from, Math.Min((int)to + 1, width));
        }
        return new(runs);

        Vector2 ToPage(Vector2 seen) => new Vector2(seen.X - picture.Left, picture.Top - seen.Y) * density;

        static float AwayFrom(float corner, int row) =>
            MathF.Abs(Math.Clamp(corner, row * Contour.Block - Margin, (row + 1) * Contour.Block + Margin) - corner);
    }

    static (int From, int To)[] NewRuns(int height)
    {
        var runs = new (int From, int To)[(height + Contour.Block - 1) / Contour.Block];
        runs.AsSpan().Fill((int.MaxValue, 0));
        return runs;
    }

    /// <param name="left">In pixels, like right.</param>
    static void Extend(ref (int From, int To) run, int left, int right) =>
        run = (Math.Min(run.From, Math.Max(0, left) / Contour.Block), Math.Max(run.To, (right + Contour.Block - 1) / Contour.Block));
}

/// <summary>One of the pictures of a sheet.</summary>
/// <param name="X">Corner of the picture in the sheet, in pixels, like Y.</param>
/// <param name="Light">The parts that glow at night, at half the size. Null if there are none.</param>
sealed record PagePart(int X, int Y, Contour Day, Contour? Light);
