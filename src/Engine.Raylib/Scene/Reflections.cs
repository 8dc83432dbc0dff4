using System.Numerics;
using Models;

namespace Engine.Raylib;

/// <summary>
/// Reflections of lamps and signs on smooth, wet ground, for a square piece of the hood. Each one is a long
/// streak towards the camera. They are calculated when something is built, so that a frame only has to read them.
/// </summary>
/// <param name="side">Side in pixels. There are fewer than in the light map, because reflections are soft.</param>
sealed class Reflections(int side)
{
    public const int Density = Footprint.Density / 2;

    /// <summary>Direction on the ground towards the camera.</summary>
    static readonly Vector2 ToEye = Vector2.Normalize(new(Iso.ToEye.X, Iso.ToEye.Z));

    readonly Vector3[] _light = new Vector3[side * side];
    readonly byte[] _pixels = new byte[side * side * 4];
    Vector2 _corner;

    /// <summary>Red, green and blue as the square root of the light.</summary>
    public ReadOnlySpan<byte> Pixels => _pixels;

    /// <summary>Clears the piece and moves it to another position.</summary>
    public void Move(Vector2 corner)
    {
        _corner = corner;
        Array.Clear(_light);
    }

    public void Add(Lamp lamp, Vector2 at)
    {
        var (middle, length, width) = StreakOf(lamp);
        middle += at - _corner;
        int reach = (int)MathF.Ceiling(length * Density), x0 = (int)(middle.X * Density), y0 = (int)(middle.Y * Density);
        for (int y = Math.Max(0, y0 - reach); y <= Math.Min(side - 1, y0 + reach); y++)
        {
            for (int x = Math.Max(0, x0 - reach); x <= Math.Min(side - 1, x0 + reach); x++)
            {
                var way = new Vector2(x + 0.5f, y + 0.5f) / Density - middle;
                float along = Vector2.Dot(way, ToEye) / length,
                    across = (way.X * ToEye.Y - way.Y * ToEye.X) / width, fall = 1 - along * along - across * across;
                if (fall > 0) _light[y * side + x] += lamp.Color * (fall * fall);
            }
        }
    }

    /// <summary>Calculates the pixels when all lamps have been added.</summary>
    public void Finish()
    {
        for (int i = 0; i < _light.Length; i++)
        {
            var light = Vector3.Min(Vector3.SquareRoot(Neon.Saturate(Neon.OnGround(_light[i]), 1.5f) * 1.5f), Vector3.One) * 255;
            (_pixels[i * 4], _pixels[i * 4 + 1], _pixels[i * 4 + 2]) = ((byte)light.X, (byte)light.Y, (byte)light.Z);
        }
    }

    /// <summary>
    /// Returns position and size of a streak. Lamps with a large radius
    /// usually hang high, so their reflection is further away from their base.
    /// </summary>
    static (Vector2 Middle, float Length, float Width) StreakOf(Lamp lamp) =>
        (new Vector2(lamp.Position.X, lamp.Position.Z) + ToEye * lamp.Radius * 0.75f, lamp.Radius * 0.9f, 0.12f + lamp.Radius * 0.14f);
}
