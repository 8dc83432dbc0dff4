using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>Calculates how much of the sky is visible from a point, to make hollows darker.</summary>
static class Sky
{
    const float Reach = 2.2f; // length of the rays in units

    /// <summary>
    /// Directions around a normal that points up, denser where the sky has more influence.
    /// Each group contains eight similar ones, because such rays hit the same boxes.
    /// </summary>
    static readonly (V X, V Y, V Z)[] Ways = Group(Spread(40));

    /// <summary>Returns a value from 0 to 1, or null if the point is inside something.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float? Seen(BoundingBoxTree hits, Vector3 at, Vector3 normal)
    {
        V hidden = V.Zero, buried = V.Zero;
        var from = at + normal * 0.02f;
        V fx = Vector256.Create(from.X), fy = Vector256.Create(from.Y), fz = Vector256.Create(from.Z),
            height = Vector256.Create(from.Y + 0.01f);
        // Two directions perpendicular to the normal.
        float sign = MathF.CopySign(1, normal.Z), k = -1 / (sign + normal.Z), cross = normal.X * normal.Y * k;
        Vector3 right = new(1 + sign * normal.X * normal.X * k, sign * cross, -sign * normal.X),
            front = new(cross, sign + normal.Y * normal.Y * k, -normal.Y);
        foreach (var (across, along, up) in Ways)
        {
            V x = across * right.X + along * front.X + up * normal.X, y = across * right.Y + along * front.Y + up * normal.Y,
                z = across * right.Z + along * front.Z + up * normal.Z;
            V hit = hits.Trace(new(fx, fy, fz, x, y, z), Vector256.Create(Reach), out V inside);
            V isInside = Vector256.GreaterThan(inside, V.Zero);
            buried += V.One & isInside;
            V ground = Vector256.ConditionalSelect(Vector256.LessThan(y, Vector256.Create(-0.02f)), height / -y,
                Vector256.Create(float.MaxValue));
            V near = Vector256.MaxNative(V.One - Vector256.MinNative(hit, ground) / Reach, V.Zero);
            // The ground also hides the sky, but reflects light.
            V dark = Vector256.ConditionalSelect(Vector256.LessThan(hit, ground),
                (Vector256.Create(0.4f) + Vector256.Create(0.6f) / (V.One + hit)) * 1.25f, Vector256.Create(0.55f));
            hidden += Vector256.AndNot(near * near * dark, isInside);
        }
        float all = 8 * Ways.Length;
        return Vector256.Sum(buried) > all * 0.45f ? null : MathF.Max(0, 1 - Vector256.Sum(hidden) / all);
    }

    static List<Vector3> Spread(int count) => [.. Enumerable.Range(0, count).Select(i =>
    {
        float radius = MathF.Sqrt((i + 0.5f) / count) * 0.995f, angle = i * 2.39996323f;
        return new Vector3(radius * MathF.Cos(angle), radius * MathF.Sin(angle), MathF.Sqrt(1 - radius * radius));
    })];

    static (V X, V Y, V Z)[] Group(List<Vector3> ways)
    {
        List<(V, V, V)> groups = [];
        while (ways.Count > 0)
        {
            var first = ways[^1];
            var near = ways.OrderByDescending(way => Vector3.Dot(way, first)).Take(8).ToArray();
            groups.Add((Vector256.Create([.. near.Select(static way => way.X)]), Vector256.Create([.. near.Select(static way => way.Y)]),
                Vector256.Create([.. near.Select(static way => way.Z)])));
            ways.RemoveAll(near.Contains);
        }
        return [.. groups];
    }
}
