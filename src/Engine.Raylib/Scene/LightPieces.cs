namespace Engine.Raylib;

/// <summary>
/// Square pieces of the light map: which of them have to be updated, and where the ground has to be redrawn afterwards.
/// </summary>
sealed class LightPieces
{
    /// <summary>
    /// Side of a piece in units, number of pieces per side, side of the whole map
    /// in units, including some land around the hood, and its lowest x and z.
    /// </summary>
    public const int Side = 8, PerSide = 13, WholeSide = Side * PerSide, First = -WholeSide / 2;

    readonly bool[] _changed = new bool[PerSide * PerSide]; // true for pieces that have to be updated
    readonly HashSet<int> _fresh = []; // updated pieces whose ground has to be redrawn

    /// <summary>Number of pieces that have to be updated.</summary>
    public int Waiting { get; private set; }

    /// <summary>Number of updated pieces whose ground has not been redrawn yet.</summary>
    public int Fresh => _fresh.Count;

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

        static int Index(float unit) => Math.Clamp((int)MathF.Floor((unit - First) / Side), 0, PerSide - 1);
    }

    /// <summary>Returns the next piece that the caller has to update, or -1.</summary>
    public int TakeNext()
    {
        int piece = Waiting > 0 ? Array.IndexOf(_changed, true) : -1;
        if (piece < 0) return piece;
        _changed[piece] = false;
        Waiting--;
        _fresh.Add(piece);
        return piece;
    }

    /// <summary>
    /// Returns the part of the view with new light, or null. It is only redrawn when all of its pieces have been updated: if
    /// they appeared one after the other, their edges would be visible on the ground. Pieces outside the view are skipped.
    /// </summary>
    public Rect? TakeGroundToRedraw(Rect view)
    {
        if (Waiting > 0 || _fresh.Count == 0) return null;
        Rect? all = null;
        foreach (int piece in _fresh)
            if (SeenOf(piece) is var seen && seen.Overlaps(view)) all = all is { } others ? Around(others, seen) : seen;
        _fresh.Clear();
        return all?.Intersect(view);
    }

    /// <summary>Called when all of the ground is redrawn.</summary>
    public void ForgetFresh() => _fresh.Clear();

    /// <summary>
    /// Returns the area of the view in which a piece is visible, including a margin, because adjacent pixels are blended.
    /// </summary>
    static Rect SeenOf(int piece)
    {
        const float Rim = 0.5f;
        return Iso.Bounds(AreaOf(piece).Shrink(new(-Rim)));
    }

    static Rect Around(Rect one, Rect other)
    {
        float x = MathF.Min(one.X, other.X), y = MathF.Min(one.Y, other.Y);
        return new(x, y, MathF.Max(one.Right, other.Right) - x, MathF.Max(one.Top, other.Top) - y);
    }
}
