using System.Collections;

namespace Engine.Raylib;

/// <summary>Where the pictures of a sheet are solid, in patches of eight by eight pixels: enough for a fingertip.</summary>
sealed class Silhouette
{
    const int Size = Sheet.Sizes - 1, HalfSolid = 128;

    readonly BitArray _solid;
    readonly int _width;

    public Silhouette(Sheet sheet)
    {
        byte[] small = sheet.Day[Size];
        (_solid, _width) = (new(small.Length / 4), sheet.Width >> Size);
        for (int i = 0; i < _solid.Length; i++) _solid[i] = small[i * 4 + 3] >= HalfSolid;
    }

    /// <param name="x">Of the photo's own pixels, whatever size the page keeps.</param>
    public bool IsSolid(int x, int y) => _solid[(y >> Size) * _width + (x >> Size)];
}
