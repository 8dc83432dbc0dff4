using System.Numerics;

namespace Models;

/// <summary>A picture that is wrapped round a mesh.</summary>
/// <param name="Pixels">Red, green, blue and opacity, the top row first.</param>
public sealed record Texture(int Width, int Height, byte[] Pixels)
{
    /// <summary>Opens a PNG file; null when it is none. Whoever draws the game can.</summary>
    public static Func<byte[], Texture?>? Reader { private get; set; }

    /// <summary>A game without a window has no pictures: then there is none.</summary>
    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static Texture? Read(byte[] file) =>
        Reader is null ? null : Reader(file) ?? throw new InvalidDataException("Its texture is no PNG file.");

    /// <param name="at">From its lower left corner. Beyond its sides it begins anew.</param>
    public Vector3 ColorAt(Vector2 at)
    {
        at -= Vector2.Truncate(at);
        int x = (int)((at.X < 0 ? at.X + 1 : at.X) * Width) % Width, y = (int)((at.Y < 0 ? at.Y + 1 : at.Y) * Height) % Height;
        var pixel = Pixels.AsSpan(4 * ((Height - 1 - y) * Width + x), 3);
        return new Vector3(pixel[0], pixel[1], pixel[2]) / 255;
    }
}
