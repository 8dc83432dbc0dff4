using System.Collections;

namespace Engine.Raylib;

/// <summary>Where the pictures of a sheet are solid, in patches of eight by eight pixels: enough for a fingertip.</summary>
sealed class Silhouette
{
    const int Size = Sheet.Sizes - 1, HalfSolid = 128;

    readonly BitArray _solid;
    readonly int _width, _grain;

    public Silhouette(Photo photo)
    {
        byte[] small = photo.Sheet!.Day[Size];
        (_solid, _width, _grain) = (new(small.Length / 4), photo.Sheet.Width >> Size, photo.Grain);
        for (int i = 0; i < _solid.Length; i++) _solid[i] = small[i * 4 + 3] >= HalfSolid;
    }

    /// <param name="x">In the pixels in which the photo tells of its pictures, whatever size the page keeps.</param>
    public bool IsSolid(int x, int y) => _solid[(y / _grain >> Size) * _width + (x / _grain >> Size)];
}
