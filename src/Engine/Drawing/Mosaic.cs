using System.Numerics;

namespace Engine;

/// <summary>
/// Allocates space for a few hundred pictures of very different shapes on one texture. Each picture is placed as low
/// as possible, which leaves little unused space. For thousands of small pictures, <see cref="Shelves"/> are faster.
/// </summary>
/// <param name="width">In pixels, like the height.</param>
public sealed class Mosaic(int width, int height)
{
    const int Bits = 64;

    readonly int _columns = width / Contour.Block, _rows = height / Contour.Block;

    /// <summary>One bit for each block, which is set if the block is in use. Each row begins with a new number.</summary>
    readonly ulong[] _used = new ulong[height / Contour.Block * Stride(width)];

    /// <summary>Number of free pixels, even if they are too scattered for a large picture.</summary>
    public int Room { get; private set; } = width / Contour.Block * (height / Contour.Block) * Contour.Block * Contour.Block;

    /// <summary>Returns the corner of the allocated space in pixels, or null if there is no room.</summary>
    public (int X, int Y)? Take(Contour shape)
    {
        int start = 0;
        return Take(shape, ref start);
    }

    /// <param name="start">Number of rows that the search skips. Returns this number for the next picture of the same size.</param>
    /// <param name="fromTop">True to place the picture as high as possible. If small and large pictures
    /// come and go, there are larger gaps when both kinds have their own end of the texture.</param>
    /// <inheritdoc cref="Take(Contour)"/>
    public (int X, int Y)? Take(Contour shape, ref int start, bool fromTop = false)
    {
        if ((Find(shape, start, fromTop) ?? (start == 0 ? null : Find(shape, 0, fromTop))) is not var (x, y)) return null;
        Mark(shape, x, y, isUsed: true);
        start = fromTop ? _rows - shape.Height - y : y;
        return (x * Contour.Block, y * Contour.Block);
    }

    /// <summary>Releases the space of a picture.</summary>
    /// <param name="x">The corner that <see cref="Take(Contour)"/> has returned, like y.</param>
    public void Free(Contour shape, int x, int y) => Mark(shape, x / Contour.Block, y / Contour.Block, isUsed: false);

    /// <summary>Allocates space that has just been released.</summary>
    /// <inheritdoc cref="Free" path="/param"/>
    public void TakeAgain(Contour shape, int x, int y) => Mark(shape, x / Contour.Block, y / Contour.Block, isUsed: true);

    /// <summary>Returns the number of blocks that are in use within an area.</summary>
    /// <param name="area">In pixels.</param>
    public int CountUsed(Rect area)
    {
        int from = (int)area.X / Contour.Block, to = (int)area.Right / Contour.Block, count = 0;
        for (int row = (int)area.Y / Contour.Block; row < (int)area.Top / Contour.Block; row++)
            for (int part = from / Bits; part <= (to - 1) / Bits; part++)
                count += BitOperations.PopCount(_used[row * Stride(width) + part] & Mask(part, from, to));
        return count;
    }

    static int Stride(int width) => (width / Contour.Block + Bits - 1) / Bits;

    (int X, int Y)? Find(Contour shape, int start, bool fromTop)
    {
        int last = _rows - shape.Height;
        for (int i = start; i <= last; i++)
        {
            int y = fromTop ? last - i : i;
            if (FindAcross(shape, y) is { } x) return (x, y);
        }
        return null;
    }

    int? FindAcross(Contour shape, int y)
    {
        var runs = shape.Rows;
        int x = 0;
        for (int row = 0, free = 0; free < runs.Length; row = (row + 1) % runs.Length, free++) // until all rows in a row were free
        {
            var (from, to) = runs[row];
            if (from == to || LastUsed(y + row, x + from, x + to) is not (>= 0 and var last)) continue;
            x = last + 1 - from;
            if (x + shape.Width > _columns) return null;
            (row, free) = (row - 1, -1); // the same row again, from the new position
        }
        return x + shape.Width <= _columns ? x : null;
    }

    /// <summary>Returns the last block in use within a run, or -1.</summary>
    int LastUsed(int row, int from, int to)
    {
        int start = row * Stride(width);
        for (int part = (to - 1) / Bits; part >= from / Bits; part--)
        {
            ulong used = _used[start + part] & Mask(part, from, to);
            if (used != 0) return part * Bits + BitOperations.Log2(used);
        }
        return -1;
    }

    void Mark(Contour shape, int x, int y, bool isUsed)
    {
        for (int row = 0; row < shape.Height; row++)
        {
            var (from, to) = (x + shape.Rows[row].From, x + shape.Rows[row].To);
            if (from == to) continue;
            for (int part = from / Bits; part <= (to - 1) / Bits; part++)
            {
                ref ulong used = ref _used[(y + row) * Stride(width) + part];
                used = isUsed ? used | Mask(part, from, to) : used & ~Mask(part, from, to);
            }
            Room += (isUsed ? from - to : to - from) * Contour.Block * Contour.Block;
        }
    }

    /// <summary>Returns the bits of a run that belong to one of the numbers of its row.</summary>
    static ulong Mask(int part, int from, int to)
    {
        int first = Math.Max(0, from - part * Bits), end = Math.Min(Bits, to - part * Bits);
        return ulong.MaxValue >> Bits - (end - first) << first;
    }
}
