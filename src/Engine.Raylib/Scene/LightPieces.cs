namespace Engine.Raylib;

/// <summary>
/// Square pieces of the light map, and the areas of the ground that have to be redrawn when these pieces have been updated.
/// </summary>
sealed class LightPieces
{
    /// <summary>
    /// Side of a piece in units, number of pieces per side, side of the whole map
    /// in units, including some land around the hood, and its lowest x and z.
    /// </summary>
    public const int Side = 8, PerSide = 13, WholeSide = Side * PerSide, First = -WholeSide / 2;

    readonly bool[] _changed = new bool[PerSide * PerSide]; // true for pieces that have to be updated
    readonly List<Rect> _lit = []; // areas with new light whose ground has not been redrawn yet; they don't overlap

    /// <summary>Number of pieces that have to be updated.</summary>
    public int Waiting { get; private set; }

    /// <summary>Number of areas whose ground can be redrawn now.</summary>
    public int Ready => Waiting > 0 ? 0 : _lit.Count;

    /// <summary>Returns the x and z that a piece covers.</summary>
    public static Rect AreaOf(int piece) => new(First + piece % PerSide * Side, First + piece / PerSide * Side, Side, Side);

    /// <summary>Marks all pieces in an area of the ground, because its light has changed.</summary>
    public void Mark(Rect area)
    {
        for (int z = Index(area.Y); z <= Index(area.Top); z++)
        {
            for (int x = Index(area.X); x <= Index(area.Right); x++)
            {
                if (_changed[z * PerSide + x]) continue;
                _changed[z * PerSide + x] = true;
                Waiting++;
            }
        }
        for (int i = _lit.Count - 1; i >= 0; i--)
        {
            if (!_lit[i].Overlaps(area)) continue;
            area = Around(area, _lit[i]);
            _lit.RemoveAt(i);
            i = _lit.Count; // the larger area may overlap others
        }
        _lit.Add(area);

        static int Index(float unit) => Math.Clamp((int)MathF.Floor((unit - First) / Side), 0, PerSide - 1);
    }

    /// <summary>Returns the next piece that the caller has to update, or -1.</summary>
    public int TakeNext()
    {
        int piece = Waiting > 0 ? Array.IndexOf(_changed, true) : -1;
        if (piece < 0) return piece;
        _changed[piece] = false;
        Waiting--;
        return piece;
    }

    /// <summary>
    /// Returns the visible part of the next area with new light, or null. An area is only redrawn when all of its pieces
    /// have been updated, and then as a whole. Otherwise the edges of the pieces would be visible on the ground.
    /// Areas outside the view are skipped, because they are redrawn when the view moves there.
    /// </summary>
    public Rect? TakeGroundToRedraw(Rect view)
    {
        const float Rim = 0.5f; // adjacent pixels are blended
        while (Ready > 0)
        {
            var seen = Iso.Bounds(_lit[^1].Shrink(new(-Rim)));
            _lit.RemoveAt(_lit.Count - 1);
            if (seen.Overlaps(view)) return seen.Intersect(view);
        }
        return null;
    }

    /// <summary>Called when all of the ground is redrawn. Areas that are still being updated have to be redrawn again.</summary>
    public void ForgetReady()
    {
        if (Waiting == 0) _lit.Clear();
    }

    static Rect Around(Rect one, Rect other)
    {
        float x = MathF.Min(one.X, other.X), y = MathF.Min(one.Y, other.Y);
        return new(x, y, MathF.Max(one.Right, other.Right) - x, MathF.Max(one.Top, other.Top) - y);
    }
}
