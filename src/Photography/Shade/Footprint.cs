using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Photography;

/// <summary>What one thing does to the ground round it, as two small maps seen from above: its shadow and the shade at its foot.</summary>
/// <param name="X">Corner of the maps, in units from the thing.</param>
/// <param name="Sun">How much of the sun arrives, row by row along x.</param>
/// <param name="Open">How much of the sky is seen.</param>
public sealed record Footprint(float X, float Z, int Width, int Depth, byte[] Sun, byte[] Open)
{
    /// <summary>Lower things take the light that falls on their ground, so it must be that on their floor, not below it.</summary>
    public const float Low = 1.1f;

    /// <summary>Dots a unit.</summary>
    public const int Density = 16;

    /// <summary>Towards the sun, everywhere in the game.</summary>
    public static readonly Vector3 ToSun = Vector3.Normalize(new(-0.42f, 1, 0.72f));

    const float Far = 14, Contact = 1.2f;

    /// <summary>How far a shadow may reach beyond the tips of what throws it.</summary>
    const float Soft = 0.3f;

    const int Step = 2;

    static readonly Vector3[] Ways = SpreadSun(8);

    static readonly (V X, V Y, V Z) Sun8 = (Of8(static i => Ways[i].X), Of8(static i => Ways[i].Y), Of8(static i => Ways[i].Z));

    /// <summary>Not all rays begin at the same point of the dot.</summary>
    static readonly V AcrossX = Of8(static i => (i * 7 % 8 / 8f - 0.45f) / Density),
        AcrossZ = Of8(static i => (i * 3 % 8 / 8f - 0.45f) / Density);

    static V Of8(Func<int, float> value) => Vector256.Create([.. Enumerable.Range(0, 8).Select(value)]);

    /// <param name="turn">Round the upright axis. The tree of hits is that of the thing before it turned.</param>
    public static Footprint Of(List<Vertex> vertices, Hits hits, float turn = 0)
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
        var tip = -ToSun / ToSun.Y * high.Y; // where the shadow of the top falls
        // The corner lies on a whole dot of the hood's own map, so nothing is resampled when it is laid there.
        float x = Snap(MathF.Min(low.X, low.X + tip.X) - 1), z = Snap(MathF.Min(low.Z, low.Z + tip.Z) - 1);
        int width = (int)MathF.Ceiling((MathF.Max(high.X, high.X + tip.X) + 1 - x) * Density);
        int depth = (int)MathF.Ceiling((MathF.Max(high.Z, high.Z + tip.Z) + 1 - z) * Density);
        byte[] sun = new byte[width * depth], open = new byte[width * depth];
        for (int i = 0; i < sun.Length; i++) sun[i] = IsInReach(x + (i % width + 0.5f) / Density, z + (i / width + 0.5f) / Density)
            ? (byte)(SunAt(Turned(Spot(i % width, i / width)), sunX, sunZ, hits) * 255) : byte.MaxValue;
        // The shade at the foot is soft: it is worked out for some dots, and those between them take the mean.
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
            bool isFloor = high.Y < Low && at.X > low.X && at.X < high.X && at.Z > low.Z && at.Z < high.Z;
            if (isFloor) at.Y = MathF.Max(0, Low - hits.Find(Turned(at with { Y = Low }), -Vector3.UnitY, Low, out _));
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
    static float SunAt(Vector3 at, V x, V z, Hits hits)
    {
        Rays rays = new(Vector256.Create(at.X) + AcrossX, Vector256.Create(at.Y + 0.004f), Vector256.Create(at.Z) + AcrossZ, x, Sun8.Y, z);
        var hit = Vector256.LessThan(hits.Find(rays, Vector256.Create(Far), out _, any: true), Vector256.Create(Far));
        return 1 - BitOperations.PopCount(hit.ExtractMostSignificantBits()) / 8f;
    }

    /// <summary>The sun is a small disc: it makes the rim of a shadow soft, and softer further away.</summary>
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
