namespace Photography;

/// <summary>
/// The part of the picture plane that is photographed, in points. Halos reach further than what is solid, and need no fine
/// points.
/// </summary>
/// <param name="Left">Where the solid part begins.</param>
/// <param name="Corner">Of the whole frame, the upper left one, in units.</param>
readonly record struct Frame(int Width, int Height, int Left, int Top, Vector2 Corner)
{
    const int Step = 16;

    /// <param name="view">In units.</param>
    /// <param name="solid">Where the thing itself is seen.</param>
    /// <param name="unit">Points that show one unit.</param>
    /// <param name="size">Of the solid part.</param>
    public static Frame Of(Rect view, Rect solid, float unit, out (int Width, int Height) size)
    {
        int width = Whole(view.Width), height = Whole(view.Height);
        var corner = view.Center + new Vector2(-width, height) / 2 / unit;
        int left = Math.Max(0, (int)((solid.X - corner.X) * unit) / Step * Step),
            top = Math.Max(0, (int)((corner.Y - solid.Top) * unit) / Step * Step);
        size = (Math.Min(width - left, Whole(solid.Right - corner.X - left / unit)),
            Math.Min(height - top, Whole(corner.Y - top / unit - solid.Y)));
        return new(width, height, left, top, corner);

        int Whole(float units) => ((int)MathF.Ceiling(units * unit) + Step - 1) / Step * Step;
    }

    public Vector2 SolidCorner(float unit) => Corner + new Vector2(Left, -Top) / unit;
}
