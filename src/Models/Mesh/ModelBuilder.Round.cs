/*
 * Builds round shapes. Ball, Cyl and Lathe stack bands around the local y axis, each made by Ring
 * from two circles and their profile normals. Tube instead sweeps a circle along a line, and Bend
 * can supply a denser line for it in close-ups. Ring and Tube multiply the number of sides by Fine
 * themselves, so callers must pass the number before that. Each shape takes one seed and uses it
 * for all its triangles.
 */
using System.Numerics;

namespace Models;

public partial class ModelBuilder
{
    /// <summary>Minimum number of sides of a shape that is meant to look round. Shapes with fewer sides are meant to have edges.</summary>
    const int RoundFrom = 5;

    /// <summary>Factor by which the number of sides of round shapes is multiplied.</summary>
    int Fine => Math.Max(1, 1 - DetailReduction);

    /// <summary>Returns a smooth curve through the given points for a close-up. Smaller pictures use the points as they are.</summary>
    public IReadOnlyList<Vector3> Bend(params Vector3[] line)
    {
        const int Steps = 6;
        // Returns the caller's own array, not a copy.
        if (DetailReduction >= 0) return line;
        List<Vector3> bent = [];
        for (int i = 0; i + 1 < line.Length; i++)
            for (int step = 0; step < Steps; step++)
            {
                float t = (float)step / Steps;
                // At the ends, where a neighbour is missing, the end point itself takes its place.
                Vector3 before = line[Math.Max(0, i - 1)], from = line[i], to = line[i + 1], after = line[Math.Min(line.Length - 1, i + 2)];
                // A Catmull-Rom spline: t = 0 gives exactly the point from, so the curve passes
                // through the given points.
                bent.Add(0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * t * t
                    + (3 * from - before - 3 * to + after) * t * t * t));
            }
        // The steps stop before t = 1, so the last point has to be added. Three points become 2 *
        // 6 + 1 = 13.
        bent.Add(line[^1]);
        return bent;
    }

    /// <summary>
    /// Builds a ball of radius 1 and stretches it to the three radii; Tri adapts the normals to the
    /// uneven scale.
    /// </summary>
    public void Ball(Vector3 c, float rx, float ry, float rz, Vector3 color, float surface = Surface.Plain, int seg = 3, float glow = 0) =>
        Scale3(c, new(rx, ry, rz), () =>
        {
            float r = MathF.Max(rx, MathF.Max(ry, rz));
            // Only the rows are multiplied by Fine here, as Ring does it for the columns. A radius
            // of 0.1 gives 5 rows of 9, and with a DetailReduction of -1, 10 rows of 18.
            int rows = (r < 0.06f ? 3 : r < 0.2f ? 5 : 7) * Fine, cols = r < 0.06f ? 6 : r < 0.2f ? 9 : 13;
            float sd = NextSeed();
            for (int i = 0; i < rows; i++)
            {
                float a = MathF.PI * i / rows - MathF.PI / 2, b = MathF.PI * (i + 1) / rows - MathF.PI / 2;
                // On a ball of radius 1, a point of the profile is also its normal, so p and q
                // serve as both.
                Vector2 p = new(MathF.Cos(a), MathF.Sin(a)), q = new(MathF.Cos(b), MathF.Sin(b));
                Ring(p.X, p.Y, p, q.X, q.Y, q, cols, color, surface, glow, sd);
            }
        });

    void Scale3(Vector3 c, Vector3 s, Action a)
    {
        // Scales before moving, so that the centre is not scaled.
        Push(Matrix4x4.CreateScale(s) * Matrix4x4.CreateTranslation(c));
        a();
        Pop();
    }

    /// <summary>
    /// Adds the band between a circle of radius r0 at height y0 and one of radius r1 at y1, from a0
    /// to a1 degrees. In n0 and n1, X points away from the axis and Y up. If one radius is 0, the
    /// band becomes a cone or a disc, and Tri drops the empty half of each piece.
    /// </summary>
    void Ring(
        float r0, float y0, Vector2 n0, float r1, float y1, Vector2 n1, int seg,
        Vector3 color, float surface, float glow, float seed, float a0 = 0,
        float a1 = 360)
    {
        if (seg >= RoundFrom) seg *= Fine;
        for (int i = 0; i < seg; i++)
        {
            float t0 = (a0 + (a1 - a0) * i / seg) * MathF.PI / 180, t1 = (a0 + (a1 - a0) * (i + 1) / seg) * MathF.PI / 180;
            var d0 = new Vector3(MathF.Cos(t0), 0, MathF.Sin(t0));
            var d1 = new Vector3(MathF.Cos(t1), 0, MathF.Sin(t1));
            Vector3 N(Vector3 d, Vector2 n) => Vector3.Normalize(d * n.X + Vector3.UnitY * n.Y);
            Vector3 A = d0 * r0 + Vector3.UnitY * y0, B = d1 * r0 + Vector3.UnitY * y0, C = d1 * r1 + Vector3.UnitY * y1,
                D = d0 * r1 + Vector3.UnitY * y1;
            // Texture coordinates in units: the arc length on the larger circle, and the slanted
            // height of the band. Both circles use the same u, so the pattern runs straight up.
            float u0 = t0 * MathF.Max(r0, r1), u1 = t1 * MathF.Max(r0, r1), l = MathF.Sqrt((r1 - r0) * (r1 - r0) + (y1 - y0) * (y1 - y0));
            Tri(A, B, C, N(d0, n0), N(d1, n0), N(d1, n1), color, surface, new(u0, 0), new(u1, 0), new(u1, l), glow, seed, false);
            Tri(A, C, D, N(d0, n0), N(d1, n1), N(d0, n1), color, surface, new(u0, 0), new(u1, l), new(u0, l), glow, seed, false);
        }
    }

    /// <summary>Adds an upright cylinder or cone with a rounded upper edge.</summary>
    public void Cyl(
        float cx, float y, float cz, float r0, float r1, float h, Vector3 color,
        float surface = Surface.Plain, int seg = 12, float bevel = 0.02f,
        float glow = 0, Vector3? top = null, bool bottom = false)
    {
        At(cx, y, cz, () =>
        {
            float sd = NextSeed();
            // The bevel takes at most 45% of the upper radius and of the height. For a pointed
            // cone it becomes 0, so the side reaches the tip.
            float b = MathF.Min(bevel, MathF.Min(r1, h) * 0.45f);
            // At a right angle to the slanted side: (1, 0) for a cylinder, and (0.71, 0.71) for a
            // cone as high as its base radius.
            var side = Vector2.Normalize(new Vector2(h, r0 - r1));
            Ring(r0, 0, side, r1, h - b, side, seg, color, surface, glow, sd);
            if (r1 > 0.001f)
            {
                Ring(r1, h - b, side, r1 - b, h, new(0, 1), seg, color, surface, glow, sd);
                Ring(r1 - b, h, new(0, 1), 0, h, new(0, 1), seg, top ?? color, surface, glow, sd);
            }
            if (bottom) Ring(r0, 0, new(0, -1), 0, 0, new(0, -1), seg, color, surface, glow, sd);
        });
    }

    /// <summary>Adds a surface of revolution around the y axis. X of each point is the radius, and y the height.</summary>
    public void Lathe(Vector2[] p, Vector3 color, float surface = Surface.Plain, int seg = 12, float glow = 0)
    {
        // Each normal is at a right angle to the line between the neighbouring points, which
        // smooths the profile. It points outwards if the points run from bottom to top; the
        // opposite order turns the surface inside out.
        var n = new Vector2[p.Length];
        float sd = NextSeed();
        for (int i = 0; i < p.Length; i++)
        {
            var a = p[Math.Max(0, i - 1)];
            var b = p[Math.Min(p.Length - 1, i + 1)];
            var d = b - a;
            n[i] = Vector2.Normalize(new Vector2(d.Y, -d.X));
        }
        for (int i = 0; i + 1 < p.Length; i++)
            Ring(p[i].X, p[i].Y, n[i], p[i + 1].X, p[i + 1].Y, n[i + 1], seg, color, surface, glow, sd);
    }

    /// <summary>Adds a tube along a line. Used for neon signs, rails, pipes and trunks, for example.</summary>
    public void Tube(
        IReadOnlyList<Vector3> p, float r, Vector3 color, float surface = Surface.Metal,
        int seg = 6, float glow = 0, Func<float, float>? radius = null,
        bool caps = true)
    {
        if (p.Count < 2) return;
        if (seg >= RoundFrom) seg *= Fine;
        float seed = NextSeed();
        var fr = new (Vector3 u, Vector3 v, Vector3 d)[p.Count];
        Vector3 up = default;
        for (int i = 0; i < p.Count; i++)
        {
            // At inner points this is the direction from the previous to the next point, so both
            // segments share one cross-section at the bend.
            var d = Vector3.Normalize(p[Math.Min(i + 1, p.Count - 1)] - p[Math.Max(i - 1, 0)]);
            // The first up vector must not be parallel to the line, or the cross product below
            // would have no length.
            if (i == 0) up = MathF.Abs(d.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY;
            // The line has turned by about 90 degrees, so another up vector is needed.
            if (MathF.Abs(Vector3.Dot(up, d)) > 0.999f) up = MathF.Abs(d.X) > 0.7f ? Vector3.UnitZ : Vector3.UnitX;
            var u = Vector3.Normalize(Vector3.Cross(up, d));
            var v = Vector3.Cross(d, u);
            // Passing v on as the next up vector keeps the cross-sections from twisting along the
            // line.
            up = v;
            fr[i] = (u, v, d);
        }
        // The callback gets the position by index, not by length, from 0 to 1: the second of five
        // points gets 0.25. Its result is a factor for r.
        float R(int i) => r * (radius?.Invoke((float)i / (p.Count - 1)) ?? 1);
        for (int i = 0; i + 1 < p.Count; i++)
            for (int k = 0; k < seg; k++)
            {
                Vector3 D(int q, int kk)
                {
                    float a = kk * MathF.Tau / seg;
                    return fr[q].u * MathF.Cos(a) + fr[q].v * MathF.Sin(a);
                }
                Vector3 n0 = D(i, k), n1 = D(i, k + 1), n2 = D(i + 1, k + 1), n3 = D(i + 1, k);
                Vector3 a0 = p[i] + n0 * R(i), a1 = p[i] + n1 * R(i), a2 = p[i + 1] + n2 * R(i + 1), a3 = p[i + 1] + n3 * R(i + 1);
                Tri(a0, a1, a2, n0, n1, n2, color, surface, glow: glow, seed: seed);
                Tri(a0, a2, a3, n0, n2, n3, color, surface, glow: glow, seed: seed);
                // The caps are flat cones whose tips stand out by half the radius.
                if (caps && i == 0)
                    Tri(p[0] - fr[0].d * R(0) * 0.5f, a0, a1, -fr[0].d, n0, n1, color, surface, glow: glow, seed: seed);
                if (caps && i + 2 == p.Count)
                    Tri(p[^1] + fr[^1].d * R(i + 1) * 0.5f, a3, a2, fr[^1].d, n3, n2, color, surface, glow: glow, seed: seed);
            }
    }
}
