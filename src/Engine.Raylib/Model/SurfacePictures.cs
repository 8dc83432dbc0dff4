using Models;
using Raylib_cs;

namespace Engine.Raylib;

/// <summary>Textures for surfaces such as bricks, boards and tiles. Each is created when a model first needs it.</summary>
sealed class SurfacePictures : IDisposable
{
    const int Sizes = 6;

    readonly uint[] _textures = new uint[32];
    readonly SurfacePicture?[] _pictures = new SurfacePicture?[32];

    public SurfacePicture this[int surface] => _pictures[surface]!;

    /// <summary>Calculates the texture of a surface. Can be called on any thread.</summary>
    public void Prepare(int surface) => _pictures[surface] ??= SurfacePicture.Of(surface);

    public uint TextureOf(int surface)
    {
        ref uint texture = ref _textures[surface];
        if (texture != 0) return texture;
        texture = Textures.New(SurfacePicture.Side, SurfacePicture.Side, Sizes, repeats: surface != (int)Surface.Glass).Id;
        byte[] dots = _pictures[surface]!.Dots;
        for (int size = 0, side = SurfacePicture.Side; size < Sizes; size++, side /= 2)
        {
            Textures.Write(texture, 0, 0, side, side, dots, size);
            dots = Sheet.Halve(dots, side, side);
        }
        _pictures[surface] = _pictures[surface]! with { Dots = [] }; // the graphics card has them now
        return texture;
    }

    public void Dispose()
    {
        foreach (uint texture in _textures) if (texture != 0) Rlgl.UnloadTexture(texture);
    }
}
