namespace Engine;

/// <summary>
/// The part of a picture that takes up room on a texture, in blocks of eight by eight pixels. Each row of
/// blocks has one run of them. Pictures of buildings are half empty, and others can use the empty corners.
/// </summary>
public sealed class Contour
{
    /// <summary>Side of a block in pixels.</summary>
    public const int Block = 8;

    /// <summary>Number of rows with the same run. With fewer rows, a picture would have to be written in too many pieces.</summary>
    public const int Band = 4;

    readonly (int From, int To)[] _rows;

    /// <param name="runs">First block of each row, and the one after the last. A row without any has an empty run.</param>
    public Contour(ReadOnlySpan<(int From, int To)> runs)
    {
        _rows = new (int, int)[runs.Length];
        for (int row = 0; row < runs.Length; row += Band)
        {
            int end = Math.Min(row + Band, runs.Length);
            var (from, to) = (int.MaxValue, 0);
            foreach (var run in runs[row..end]) if (run.From < run.To) (from, to) = (Math.Min(from, run.From), Math.Max(to, run.To));
            _rows.AsSpan(row..end).Fill(from < to ? (from, to) : default);
            Width = Math.Max(Width, to);
        }
        Size = SizeOf(_rows);
    }

    /// <summary>A whole rectangle, with its size in pixels.</summary>
    public Contour(int width, int height)
    {
        Width = (width + Block - 1) / Block;
        _rows = new (int, int)[(height + Block - 1) / Block];
        _rows.AsSpan().Fill((0, Width));
        Size = SizeOf(_rows);
    }

    /// <summary>In blocks, like the height.</summary>
    public int Width { get; }

    public int Height => _rows.Length;

    /// <summary>Number of pixels.</summary>
    public int Size { get; }

    public ReadOnlySpan<(int From, int To)> Rows => _rows;

    /// <summary>The same as rectangles in pixels.</summary>
    public IEnumerable<(int X, int Y, int Width, int Height)> Pieces
    {
        get
        {
            for (int row = 0, end; row < _rows.Length; row = end)
            {
                var (from, to) = _rows[row];
                for (end = row + 1; end < _rows.Length && _rows[end] == (from, to);) end++;
                if (from < to) yield return (from * Block, row * Block, (to - from) * Block, (end - row) * Block);
            }
        }
    }

    static int SizeOf((int From, int To)[] rows)
    {
        int blocks = 0;
        foreach (var (from, to) in rows) blocks += to - from;
        return blocks * Block * Block;
    }

    /// <summary>Returns the contour with a margin of one block on all sides.</summary>
    public Contour Widen()
    {
        var runs = new (int From, int To)[Height + 2];
        for (int row = 0; row < runs.Length; row++)
        {
            var (from, to) = (int.MaxValue, 0);
            for (int near = Math.Max(0, row - 2); near <= Math.Min(row, Height - 1); near++)
                if (_rows[near] is var run && run.From < run.To) (from, to) = (Math.Min(from, run.From), Math.Max(to, run.To + 2));
            if (from < to) runs[row] = (from, to);
        }
        return new(runs);
    }

    /// <summary>Returns true if the contour overlaps a rectangle.</summary>
    /// <param name="area">In pixels, relative to the upper left corner of the picture.</param>
    public bool Overlaps(Rect area)
    {
        if (area.X >= Width * Block || area.Right <= 0) return false;
        int first = Math.Max(0, (int)area.Y / Block), end = Math.Min(Height, ((int)area.Top + Block - 1) / Block);
        for (int row = first; row < end; row++)
            if (_rows[row].From < _rows[row].To && _rows[row].From * Block < area.Right && _rows[row].To * Block > area.X) return true;
        return false;
    }
}
