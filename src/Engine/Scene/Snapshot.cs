using System.Numerics;

namespace Engine;

/// <summary>
/// A request for a small picture of the scene by daylight, without the interface. The
/// renderer takes it before the next frame. Without a renderer, the picture is never taken.
/// </summary>
/// <param name="middle">Point of the ground in the middle of the picture.</param>
/// <param name="halfHeight">Half the height of the visible area, in units.</param>
public sealed class Snapshot(Vector2 middle, float halfHeight, int width, int height)
{
    public Vector2 Middle => middle;
    public float HalfHeight => halfHeight;
    public int Width => width;
    public int Height => height;

    /// <summary>JPEG file; null until the picture has been taken.</summary>
    public byte[]? File { get; set; }
}
