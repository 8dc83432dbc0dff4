namespace Game;

/// <summary>Functions for directions in degrees: 0 faces +z, 90 faces +x.</summary>
public static class Headings
{
    /// <param name="way">Vector in x and z.</param>
    public static float Of(Vector2 way) => MathF.Atan2(way.X, way.Y) * 180 / MathF.PI;

    /// <returns>Vector in x and z with a length of 1.</returns>
    public static Vector2 WayOf(float heading)
    {
        var (x, z) = MathF.SinCos(heading * MathF.PI / 180);
        return new(x, z);
    }

    /// <summary>Turns a direction towards another one, by the shorter way and at most by the given step.</summary>
    public static float Turn(float from, float to, float step) => from + Math.Clamp(MathF.IEEERemainder(to - from, 360), -step, step);
}
