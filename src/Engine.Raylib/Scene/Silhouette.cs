using System.Collections;

namespace Engine.Raylib;

/// <summary>
/// Tells where the pictures of a sheet are opaque, in blocks of eight by eight pixels. This is precise enough for a finger.
/// </summary>
sealed class Silhouette
{
    const int Size = Sheet.Sizes - 1, HalfSolid = 128; // mipmap level that is examined; opacity of 255 that counts as opaque

    readonly BitArray _solid;
    readonly int _width, _grain;
    BitArray? _deep; // blocks that are far from any edge

    public Silhouette(Photo photo)
    {
        var small = photo.Sheet!.Day(Size);
        (_solid, _width, _grain) = (new(small.Length / 4), photo.Sheet.Width >> Size, photo.Reduction);
        for (int i = 0; i < _solid.Length; i++) _solid[i] = small[i * 4 + 3] >= HalfSolid;
    }

    /// <param name="x">In pixels of the full-size photo, even if the page has it at half its size.</param>
    public bool IsSolid(int x, int y) => _solid[(y / _grain >> Size) * _width + (x / _grain >> Size)];

    /// <summary>
    /// Reduces the strips of a picture to the parts that an outline needs. The rest
    /// is covered by the thing itself. For a house, this is by far the larger part.
    /// </summary>
    public void HollowOut(Picture picture, ReadOnlySpan<Strip> strips, List<Strip> into)
    {
        int patch = _grain << Size;
        foreach (var strip in strips)
        {
            int start = strip.Top;
            for (int top = strip.Top, next; top < strip.Bottom; top = next)
            {
                next = Math.Min(strip.Bottom, top + patch);
                var (left, right) = DeepIn(picture, top, next, patch);
                if (left >= right) continue;
                if (start < top) into.Add(strip.Between(start, top));
                var whole = strip.Between(top, next);
                into.Add(whole with { UpperRight = (short)left, LowerRight = (short)left });
                into.Add(whole with { UpperLeft = (short)right, LowerLeft = (short)right });
                start = next;
            }
            if (start < strip.Bottom) into.Add(strip.Between(start, strip.Bottom));
        }
    }

    /// <summary>Returns the longest part of these rows that lies deep inside the picture.</summary>
    (int Left, int Right) DeepIn(Picture picture, int top, int bottom, int patch)
    {
        _deep ??= FindDeep();
        int from = 0, length = 0, run = 0, first = (picture.X + patch - 1) / patch, end = (picture.X + picture.Width) / patch;
        int upper = (picture.Y + top) / patch * _width, lower = (picture.Y + bottom - 1) / patch * _width;
        for (int x = first; x < end; x++)
        {
            run = _deep[upper + x] && _deep[lower + x] ? run + 1 : 0;
            if (run > length) (from, length) = (x + 1 - run, run);
        }
        return (from * patch - picture.X, (from + length) * patch - picture.X);
    }

    /// <summary>Returns the blocks that have only opaque blocks around them.</summary>
    BitArray FindDeep()
    {
        const int Reach = 2;
        BitArray deep = new(_solid.Length);
        int height = _solid.Length / _width;
        for (int y = Reach; y < height - Reach; y++)
            for (int x = Reach; x < _width - Reach; x++)
                deep[y * _width + x] = IsSurrounded(x, y);
        return deep;

        bool IsSurrounded(int x, int y)
        {
            for (int j = y - Reach; j <= y + Reach; j++)
                for (int i = x - Reach; i <= x + Reach; i++)
                    if (!_solid[j * _width + i]) return false;
            return true;
        }
    }
}
