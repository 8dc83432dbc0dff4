using System.Numerics;

namespace Models;

/// <summary>The texture of a mesh.</summary>
/// <param name="Pixels">Red, green, blue and opacity of each pixel, beginning with the top row.</param>
public sealed record Texture(int Width, int Height, byte[] Pixels)
{
    /// <summary>Decodes a PNG file, and returns null for other files. It is set by the renderer.</summary>
    public static Func<byte[], Texture?>? Reader { private get; set; }

    /// <summary>Decodes a PNG file. Returns null in a game without a window, which needs no textures.</summary>
    /// <exception cref="InvalidDataException">The file is not a PNG image.</exception>
    public static Texture? Read(byte[] file) =>
        Reader is null ? null : Reader(file) ?? throw new InvalidDataException("Its texture is no PNG file.");

    /// <summary>Returns the colour at a point of the texture.</summary>
    /// <param name="at">Texture coordinates, from the lower left corner. The texture is repeated beyond its edges.</param>
    public Vector3 ColorAt(Vector2 at)
    {
        at -= Vector2.Truncate(at);
        int x = (int)((at.X < 0 ? at.X + 1 : at.X) * Width) % Width, y = (int)((at.Y < 0 ? at.Y + 1 : at.Y) * Height) % Height;
        var pixel = Pixels.AsSpan(4 * ((Height - 1 - y) * Width + x), 3);
        return new Vector3(pixel[0], pixel[1], pixel[2]) / 255;
    }
}
