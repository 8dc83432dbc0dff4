namespace Photography;

/// <summary>
/// The two pictures of a view at their final size: the colours by day, and the light
/// that is added at night. The picture for any time of day can be mixed from them.
/// </summary>
/// <param name="density">Pixels per unit.</param>
sealed class Print(float density)
{
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Upper left corner in units.</summary>
    public Vector2 Corner { get; private set; }

    /// <summary>Red, green, blue and opacity. The array can be longer than the picture.</summary>
    public byte[] Day { get; private set; } = [];

    /// <summary>Light that is added at night, in the same format.</summary>
    public byte[] Glow { get; private set; } = [];

    /// <summary>Clears the pictures and sets a new size.</summary>
    public void Clear(int width, int height, Vector2 corner)
    {
        (Width, Height, Corner) = (width, height, corner);
        int length = width * height * 4;
        if (Day.Length < length) (Day, Glow) = (new byte[length], new byte[length]);
        else foreach (byte[] pixels in new[] { Day, Glow }) Array.Clear(pixels, 0, length);
    }

    /// <summary>Returns a value from 0 at the edge to 1 further inside.</summary>
    public static float Fade(int x, int y, int width, int height, float soft)
    {
        float part = Math.Min(Math.Min(Math.Min(x, width - 1 - x), Math.Min(y, height - 1 - y)) / soft, 1);
        return part * part * (3 - 2 * part);
    }

    /// <summary>Returns the whole picture.</summary>
    public Cut Whole() => new(Width, Height, Corner.X, Corner.Y, Day, Glow);

    /// <summary>Cuts out a part of the view and removes its empty edges.</summary>
    /// <param name="faint">Light below this value may be cut off.</param>
    /// <param name="soft">Distance in units in which the remaining light fades towards the edge.</param>
    public Cut Crop(Rect area, int faint, float soft)
    {
        int left = Math.Max(0, Pixels(area.X - Corner.X)), right = Math.Min(Width, left + Pixels(area.Width));
        int top = Math.Max(0, Pixels(Corner.Y - area.Top)), bottom = Math.Min(Height, top + Pixels(area.Height));
        int x0 = right, x1 = left, y0 = bottom, y1 = top;
        for (int y = top; y < bottom; y++)
        {
            for (int x = left; x < right; x++)
            {
                if (IsEmpty(x, y, faint)) continue;
                (x0, x1, y0, y1) = (Math.Min(x0, x), Math.Max(x1, x + 1), Math.Min(y0, y), Math.Max(y1, y + 1));
            }
        }
        if (x1 <= x0) (x0, x1, y0, y1) = (left, left + 1, top, top + 1);
        int across = x1 - x0, along = y1 - y0;
        byte[] day = new byte[across * along * 4], glow = new byte[across * along * 4];
        for (int y = 0; y < along; y++)
        {
            int from = ((y0 + y) * Width + x0) * 4, to = y * across * 4;
            Day.AsSpan(from, across * 4).CopyTo(day.AsSpan(to));
            Glow.AsSpan(from, across * 4).CopyTo(glow.AsSpan(to));
        }
        SoftenRim(day, glow, across, along, soft);
        return new(across, along, Corner.X + x0 / density, Corner.Y - y0 / density, day, glow);

        int Pixels(float units) => (int)MathF.Round(units * density);
    }

    bool IsEmpty(int x, int y, int faint)
    {
        int at = (y * Width + x) * 4;
        return Day[at + 3] == 0 && Glow[at] < faint && Glow[at + 1] < faint && Glow[at + 2] < faint;
    }

    /// <summary>Fades halos that have been cut off, so that they have no visible edge.</summary>
    void SoftenRim(byte[] day, byte[] glow, int width, int height, float soft)
    {
        for (int i = 0; i < width * height; i++)
        {
            float fade = Fade(i % width, i / width, width, height, soft * density);
            if (fade >= 1 || day[i * 4 + 3] > 0) continue;
            for (int part = 0; part < 3; part++) glow[i * 4 + part] = (byte)(glow[i * 4 + part] * fade);
        }
    }

    /// <summary>
    /// Removes the film curve, because the light on the ground is calculated again
    /// when it is drawn. The result is the square root of a quarter of the light.
    /// </summary>
    public void RemoveFilmCurve()
    {
        Span<byte> curve = stackalloc byte[256];
        for (int i = 0; i < 256; i++) curve[i] = (byte)(Math.Clamp(MathF.Sqrt(Film.LightOf(i / 255f) / 4), 0, 1) * 255 + 0.5f);
        for (int i = 0; i < Width * Height * 4; i++) if (i % 4 < 3) Day[i] = curve[Day[i]];
        Array.Clear(Glow);
    }
}
