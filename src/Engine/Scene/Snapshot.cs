using System.Numerics;

namespace Engine;

/// <summary>
/// A small picture of the scene by day, without the interface.
/// Whoever draws the scene takes it before the next frame; where nobody draws, it never comes.
/// </summary>
/// <param name="middle">Of the ground that is seen.</param>
/// <param name="halfHeight">Half of what is seen from bottom to top, in units.</param>
public sealed class Snapshot(Vector2 middle, float halfHeight, int width, int height)
{
    public Vector2 Middle => middle;
    public float HalfHeight => halfHeight;
    public int Width => width;
    public int Height => height;

    /// <summary>A JPEG; null until it has been taken.</summary>
    public byte[]? File { get; set; }
}
