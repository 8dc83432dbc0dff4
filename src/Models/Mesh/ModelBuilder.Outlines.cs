/*
 * Makes solid shapes from a flat outline. Extrude first brings the outline into counter-clockwise
 * order, because the edge normals, the inset and Triangulate depend on it. It then adds the walls,
 * the bevels and the caps through QuadN and Tri, with one seed for the whole shape. The last point
 * is joined to the first, so the outline must not repeat its first point.
 */
using System.Numerics;

namespace Models;

public partial class ModelBuilder
{
    /// <summary>Extrudes an outline along z, with bevelled edges. Used for gables, car bodies and arches, for example.</summary>
    public void Extrude(
        IReadOnlyList<Vector2> poly, float z0, float z1, Vector3 color, float surface = Surface.Plain, float bevel = 0.02f, float glow = 0,
        float smoothDeg = 40, bool back = true, float edgeSurface = -1, Vector3? edge = null)
    {
        int n = poly.Count;
        float area = 0;
        for (int i = 0; i < n; i++)
        {
            var a = poly[i];
            var b = poly[(i + 1) % n];
            // The sum is twice the signed area, positive for counter-clockwise order: a unit
            // square gives 2 or -2.
            area += a.X * b.Y - b.X * a.Y;
        }
        var q = area > 0 ? poly.ToArray() : poly.Reverse().ToArray();
        float seed = NextSeed();
        var en = new Vector2[n];
        for (int i = 0; i < n; i++)
        {
            var d = q[(i + 1) % n] - q[i];
            // Points outwards: an edge along +x at the bottom gets (0, -1). Two equal neighbouring
            // points would give NaN here and spoil the inset.
            en[i] = Vector2.Normalize(new Vector2(d.Y, -d.X));
        }
        var inset = new Vector2[n];
        for (int i = 0; i < n; i++)
        {
            var a = en[(i + n - 1) % n];
            var b = en[i];
            var m = a + b;
            // Dividing by 1 + dot puts the inset corner at distance bevel from both edges; at a
            // right angle it moves by bevel along each axis. The minimum of 0.35 limits the shift
            // at sharp corners to about 2.4 bevels.
            float k = 1 / MathF.Max(0.35f, 1 + Vector2.Dot(a, b));
            inset[i] = q[i] - m * k * bevel;
        }
        float em = edgeSurface >= 0 ? edgeSurface : surface;
        var ec = edge ?? color;
        Vector3 P(Vector2 v, float z) => new(v.X, v.Y, z);
        for (int i = 0; i < n; i++)
        {
            int j = (i + 1) % n;
            var e = en[i];
            var ep = en[(i + n - 1) % n];
            var ex = en[j];
            float cs = MathF.Cos(smoothDeg * MathF.PI / 180);
            // Neighbouring walls share a normal if their directions differ by less than smoothDeg.
            // With 40, the 30-degree corners of a twelve-sided outline look round, and right
            // angles stay sharp.
            var na = Vector2.Dot(e, ep) > cs ? Vector2.Normalize(e + ep) : e;
            var nb = Vector2.Dot(e, ex) > cs ? Vector2.Normalize(e + ex) : e;
            Vector3 NA = new(na, 0), NB = new(nb, 0);
            QuadN(P(q[i], z0 + bevel), P(q[j], z0 + bevel), P(q[j], z1 - bevel), P(q[i], z1 - bevel), NA, NB, NB, NA, ec, em, glow, seed);
            if (bevel > 0.002f)
            {
                // The normals turn from the wall's to the cap's, which makes the narrow strip look
                // like a rounded edge.
                QuadN(
                    P(q[i], z1 - bevel), P(q[j], z1 - bevel), P(inset[j], z1), P(inset[i], z1),
                    NA, NB, Vector3.UnitZ, Vector3.UnitZ, ec, em, glow,
                    seed);
                if (back)
                    QuadN(
                        P(q[i], z0 + bevel), P(q[j], z0 + bevel), P(inset[j], z0),
                        P(inset[i], z0), NA, NB, -Vector3.UnitZ, -Vector3.UnitZ, ec, em,
                        glow, seed);
            }
        }
        // Uses the same limit as the bevel strips above, since the caps must meet the strips, or
        // the full outline where there are none.
        var src = bevel > 0.002f ? inset : q;
        foreach (var (a, b, c) in Triangulate(src))
        {
            Tri(P(src[a], z1), P(src[b], z1), P(src[c], z1), Vector3.UnitZ,
                Vector3.UnitZ, Vector3.UnitZ, color, surface, glow: glow, seed: seed);
            // The corners keep the order of the front cap; Tri reverses them to suit the normal.
            if (back)
                Tri(P(src[a], z0), P(src[b], z0), P(src[c], z0), -Vector3.UnitZ,
                    -Vector3.UnitZ, -Vector3.UnitZ, color, surface, glow: glow, seed: seed);
        }
    }

    /// <summary>Divides a polygon into triangles by cutting off one corner after another.</summary>
    static List<(int, int, int)> Triangulate(Vector2[] points)
    {
        // Indices of the corners not cut off yet, still in counter-clockwise order.
        List<int> left = [.. Enumerable.Range(0, points.Length)];
        List<(int, int, int)> ears = new(points.Length);
        // Each pass removes one corner, so the loop ends. If no ear is found, the triangles
        // collected so far are returned.
        while (left.Count > 2 && FindEar() is { } found)
        {
            var (corner, isFlat) = found;
            if (!isFlat) ears.Add((left[(corner + left.Count - 1) % left.Count], left[corner], left[(corner + 1) % left.Count]));
            left.RemoveAt(corner);
        }
        return ears;

        // Returns null if no corner can be cut off, which only happens if the outline crosses itself.
        (int Corner, bool IsFlat)? FindEar()
        {
            for (int i = 0; i < left.Count; i++)
            {
                Vector2 a = points[left[(i + left.Count - 1) % left.Count]], b = points[left[i]], c = points[left[(i + 1) % left.Count]];
                float turn = Turn(a, b, c);
                // A corner on a straight line is removed without a triangle, which would have no
                // area.
                if (MathF.Abs(turn) <= 1e-9f) return (i, true);
                if (turn > 0 && !HoldsAny(a, b, c)) return (i, false);
            }
            return null;
        }

        bool HoldsAny(Vector2 a, Vector2 b, Vector2 c)
        {
            // Only points strictly inside count, so the triangle's own corners, for which a turn
            // is 0, don't block it.
            foreach (int i in left) if (Turn(a, b, points[i]) > 0 && Turn(b, c, points[i]) > 0 && Turn(c, a, points[i]) > 0) return true;
            return false;
        }

        // Twice the signed area of the triangle, positive for a left turn.
        static float Turn(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
