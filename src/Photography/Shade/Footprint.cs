using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>
/// The effect of a thing on the ground around it, as two small maps seen from above: its shadow, and the darker area at its base.
/// </summary>
/// <param name="X">Corner of the maps relative to the thing, in units, like Z.</param>
/// <param name="Sun">Share of the sunlight that arrives, row by row along x.</param>
/// <param name="SkyVisibility">Visible part of the sky.</param>
public sealed record Footprint(float X, float Z, int Width, int Depth, byte[] Sun, byte[] SkyVisibility)
{
    /// <summary>
    /// Things lower than this take the light that falls on their ground. For
    /// them, the maps contain the light on their floor, not the one below it.
    /// </summary>
    public const float LowHeight = 1.1f;

    /// <summary>Pixels per unit.</summary>
    public const int Density = 16;

    /// <summary>Direction towards the sun, the same everywhere in the game.</summary>
    public static readonly Vector3 ToSun = Vector3.Normalize(new(-0.42f, 1, 0.72f));

    const float Far = 14, Contact = 1.2f; // length of the rays to the sun, and width of the darker area around the base, in units

    /// <summary>Distance in units by which a shadow can extend beyond the tips of the thing that casts it.</summary>
    const float Soft = 0.3f;

    const int Step = 2;

    static readonly Vector3[] Ways = SpreadSun(8);

    static readonly (V X, V Y, V Z) Sun8 = (Of8(static i => Ways[i].X), Of8(static i => Ways[i].Y), Of8(static i => Ways[i].Z));

    /// <summary>Offsets in x and z, so that the eight rays of a pixel begin at different points.</summary>
    static readonly V AcrossX = Of8(static i => (i * 7 % 8 / 8f - 0.45f) / Density),
        AcrossZ = Of8(static i => (i * 3 % 8 / 8f - 0.45f) / Density);

    static V Of8(Func<int, float> value) => Vector256.Create([.. Enumerable.Range(0, 8).Select(value)]);

    /// <summary>Calculates the footprint of a thing.</summary>
    /// <param name="hits">The thing before it was turned.</param>
    /// <param name="turn">Angle in radians around the vertical axis.</param>
    public static Footprint Of(List<Vertex> vertices, BoundingBoxTree hits, float turn = 0)
    {
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        var (sine, cosine) = MathF.SinCos(turn);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(vertices))
        {
            var at = vertex.Position;
            at = new(at.X * cosine + at.Z * sine, at.Y, at.Z * cosine - at.X * sine);
            (low, high) = (Vector3.MinNative(low, at), Vector3.MaxNative(high, at));
        }
        var sunX = Sun8.X * cosine - Sun8.Z * sine;
        var sunZ = Sun8.Z * cosine + Sun8.X * sine;
        var tip = -ToSun / ToSun.Y * high.Y; // where the shadow of the highest point falls
        // The corner is aligned to the pixels of the hood's light map, so that nothing has to be resampled there.
        float x = Snap(MathF.Min(low.X, low.X + tip.X) - 1), z = Snap(MathF.Min(low.Z, low.Z + tip.Z) - 1);
        int width = (int)MathF.Ceiling((MathF.Max(high.X, high.X + tip.X) + 1 - x) * Density);
        int depth = (int)MathF.Ceiling((MathF.Max(high.Z, high.Z + tip.Z) + 1 - z) * Density);
        byte[] sun = new byte[width * depth], open = new byte[width * depth];
        for (int i = 0; i < sun.Length; i++) sun[i] = IsInReach(x + (i % width + 0.5f) / Density, z + (i / width + 0.5f) / Density)
            ? (byte)(SunAt(Turned(Spot(i % width, i / width)), sunX, sunZ, hits) * 255) : byte.MaxValue;
        // The darker area at the base is soft, so only some pixels are calculated, and the others are averages.
        for (int row = 0; row < depth; row += Step)
            for (int column = 0; column < width; column += Step) open[row * width + column] = OpenAt(Spot(column, row));
        for (int row = 0; row < depth; row += Step)
            for (int column = 1; column < width; column += Step) open[row * width + column] = Mean(open[row * width + column - 1],
                open[row * width + Math.Min(column + 1, width - 1 - (width - 1) % Step)]);
        for (int row = 1; row < depth; row += Step)
            for (int column = 0; column < width; column++) open[row * width + column] = Mean(open[(row - 1) * width + column],
                open[Math.Min(row + 1, depth - 1 - (depth - 1) % Step) * width + column]);
        return new(x, z, width, depth, sun, open);

        bool IsInReach(float atX, float atZ) =>
            atX > MathF.Min(low.X, low.X + tip.X) - Soft && atX < MathF.Max(high.X, high.X + tip.X) + Soft
            && atZ > MathF.Min(low.Z, low.Z + tip.Z) - Soft && atZ < MathF.Max(high.Z, high.Z + tip.Z) + Soft;

        Vector3 Spot(int column, int row)
        {
            Vector3 at = new(x + (column + 0.5f) / Density, 0, z + (row + 0.5f) / Density);
            bool isFloor = high.Y < LowHeight && at.X > low.X && at.X < high.X && at.Z > low.Z && at.Z < high.Z;
            if (isFloor) at.Y = MathF.Max(0, LowHeight - hits.Trace(Turned(at with { Y = LowHeight }), -Vector3.UnitY, LowHeight, out _));
            return at;
        }

        byte OpenAt(Vector3 at)
        {
            bool near = at.X > low.X - Contact && at.X < high.X + Contact && at.Z > low.Z - Contact && at.Z < high.Z + Contact;
            return (byte)((near ? Sky.Seen(hits, Turned(at), Vector3.UnitY) ?? 0.25f : 1) * 255);
        }

        Vector3 Turned(Vector3 at) => new(at.X * cosine - at.Z * sine, at.Y, at.Z * cosine + at.X * sine);

        static byte Mean(byte one, byte other) => (byte)((one + other) / 2);

        static float Snap(float value) => MathF.Floor(value * Density) / Density;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float SunAt(Vector3 at, V x, V z, BoundingBoxTree hits)
    {
        Rays rays = new(Vector256.Create(at.X) + AcrossX, Vector256.Create(at.Y + 0.004f), Vector256.Create(at.Z) + AcrossZ, x, Sun8.Y, z);
        var hit = Vector256.LessThan(hits.Trace(rays, Vector256.Create(Far), out _, any: true), Vector256.Create(Far));
        return 1 - BitOperations.PopCount(hit.ExtractMostSignificantBits()) / 8f;
    }

    /// <summary>
    /// Returns directions to different points of the sun. Because it is a
    /// small disc, shadows have soft edges, which become softer further away.
    /// </summary>
    static Vector3[] SpreadSun(int count)
    {
        var side = Vector3.Normalize(Vector3.Cross(ToSun, Vector3.UnitX));
        var up = Vector3.Cross(ToSun, side);
        return [.. Enumerable.Range(0, count).Select(i =>
        {
            float radius = MathF.Sqrt((i + 0.5f) / count) * 0.045f, angle = i * 2.39996f;
            return Vector3.Normalize(ToSun + side * (radius * MathF.Cos(angle)) + up * (radius * MathF.Sin(angle)));
        })];
    }
}
