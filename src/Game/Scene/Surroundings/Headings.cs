namespace Game;

/// <summary>Degrees: 0 looks towards +z, 90 towards +x.</summary>
public static class Headings
{
    /// <param name="way">In x and z.</param>
    public static float Of(Vector2 way) => MathF.Atan2(way.X, way.Y) * 180 / MathF.PI;

    /// <returns>One unit of way in x and z.</returns>
    public static Vector2 WayOf(float heading)
    {
        var (x, z) = MathF.SinCos(heading * MathF.PI / 180);
        return new(x, z);
    }

    /// <summary>The shorter way round, but no further than the step.</summary>
    public static float Turn(float from, float to, float step) => from + Math.Clamp(MathF.IEEERemainder(to - from, 360), -step, step);
}
