namespace Photography;

/// <summary>
/// The part of the view that is photographed, in samples. It has room for
/// halos, which extend beyond the solid part and don't need all samples.
/// </summary>
/// <param name="Left">Start of the solid part, like Top.</param>
/// <param name="Corner">Upper left corner of the whole frame in units.</param>
readonly record struct Frame(int Width, int Height, int Left, int Top, Vector2 Corner)
{
    const int Step = 16;

    /// <param name="view">The whole area in units.</param>
    /// <param name="solid">The area in which the thing itself is visible, in units.</param>
    /// <param name="unit">Samples per unit.</param>
    /// <param name="size">Size of the solid part in samples.</param>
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
