using System.Numerics;
using System.Runtime.InteropServices;

namespace Models;

public partial class ModelBuilder
{
    /// <summary>Adds a box with bevelled edges. The normals blend between the faces, so that the edges look round.</summary>
    public void Box(
        float x0, float y0, float z0, float x1, float y1, float z1, Vector3 color,
        float surface = Surface.Plain, float bevel = 0.03f, float glow = 0,
        bool bottom = false, Vector3? top = null, float topSurface = -1)
    {
        if (x1 < x0) (x0, x1) = (x1, x0);
        if (y1 < y0) (y0, y1) = (y1, y0);
        if (z1 < z0) (z0, z1) = (z1, z0);
        float b = MathF.Min(bevel, MathF.Min(x1 - x0, MathF.Min(y1 - y0, z1 - z0)) * 0.45f);
        if (b < 0.0135f)
            b = 0; // the bevel would be smaller than a pixel
        float seed = NextSeed();
        Vector3 P(int sx, int sy, int sz, int ax)
        { // corner of the face across axis ax, moved inwards on the other two axes
            float bx = ax == 0 ? 0 : b, by = ax == 1 ? 0 : b, bz = ax == 2 ? 0 : b;
            return new(sx > 0 ? x1 - bx : x0 + bx, sy > 0 ? y1 - by : y0 + by, sz > 0 ? z1 - bz : z0 + bz);
        }
        Vector3 N(int sx, int sy, int sz, int ax) => ax == 0 ? new(sx, 0, 0) : ax == 1 ? new(0, sy, 0) : new(0, 0, sz);
        var tc = top ?? color;
        float tm = topSurface >= 0 ? topSurface : surface;
        for (int s = -1; s <= 1; s += 2)
        {
            QuadN(
                P(s, -1, -1, 0), P(s, 1, -1, 0), P(s, 1, 1, 0), P(s, -1, 1, 0),
                N(s, 0, 0, 0), N(s, 0, 0, 0), N(s, 0, 0, 0), N(s, 0, 0, 0), color, surface,
                glow, seed);
            if (s > 0 || bottom)
                QuadN(
                    P(-1, s, -1, 1), P(1, s, -1, 1), P(1, s, 1, 1), P(-1, s, 1, 1),
                    N(0, s, 0, 1), N(0, s, 0, 1), N(0, s, 0, 1), N(0, s, 0, 1),
                    s > 0 ? tc : color, s > 0 ? tm : surface, glow, seed);
            QuadN(
                P(-1, -1, s, 2), P(1, -1, s, 2), P(1, 1, s, 2), P(-1, 1, s, 2),
                N(0, 0, s, 2), N(0, 0, s, 2), N(0, 0, s, 2), N(0, 0, s, 2), color, surface,
                glow, seed);
        }
        if (b < 0.004f) return;
        for (int s = -1; s <= 1; s += 2)
            for (int t = -1; t <= 1; t += 2)
            {
                QuadN(
                    P(s, t, -1, 0), P(s, t, 1, 0), P(s, t, 1, 1), P(s, t, -1, 1),
                    N(s, t, 0, 0), N(s, t, 0, 0), N(s, t, 0, 1), N(s, t, 0, 1), color,
                    surface == Surface.Glass ? Surface.Plain : surface, glow, seed);
                QuadN(
                    P(-1, s, t, 1), P(1, s, t, 1), P(1, s, t, 2), P(-1, s, t, 2),
                    N(0, s, t, 1), N(0, s, t, 1), N(0, s, t, 2), N(0, s, t, 2), color, surface,
                    glow, seed);
                QuadN(
                    P(s, -1, t, 0), P(s, 1, t, 0), P(s, 1, t, 2), P(s, -1, t, 2),
                    N(s, 0, t, 0), N(s, 0, t, 0), N(s, 0, t, 2), N(s, 0, t, 2), color, surface,
                    glow, seed);
                for (int u = -1; u <= 1; u += 2)
                    Tri(P(s, t, u, 0), P(s, t, u, 1), P(s, t, u, 2), N(s, t, u, 0),
                        N(s, t, u, 1), N(s, t, u, 2), color, surface, glow: glow, seed: seed);
            }
    }

    /// <summary>Adds a box, given by the centre of its base and its size.</summary>
    public void BoxAt(
        float cx, float y, float cz, float w, float h, float d, Vector3 color,
        float surface = Surface.Plain, float bevel = 0.03f, float glow = 0,
        Vector3? top = null, float topSurface = -1, bool bottom = false) =>
        Box(cx - w / 2, y, cz - d / 2, cx + w / 2, y + h, cz + d / 2, color, surface, bevel, glow, bottom, top, topSurface);

    /// <summary>Adds a rounded box that can be deformed. Used for people, cars and bushes.</summary>
    /// <param name="deform">Moves a point of the surface. Coordinates in the box range from -1 to 1.</param>
    public void RoundedBox(
        Vector3 c, Vector3 size, float r, Vector3 color, float surface = Surface.Plain,
        int seg = 3, Func<Vector3, Vector3>? deform = null, float glow = 0)
    {
        seg = Math.Max(1, seg - DetailReduction);
        var half = size / 2;
        r = MathF.Min(r, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        int lines = seg * 2 + 2; // a rounded corner at each end, and one flat part between them
        var points = new Vector3[6 * lines * lines];
        for (int i = 0; i < points.Length; i++)
        {
            var point = OnSoftBox(i / (lines * lines), i / lines % lines, i % lines, seg, half - new Vector3(r), r);
            points[i] = (deform is null ? point : deform(point / half) * half) + c;
        }
        // For smooth normals, add up the normals of all faces around a point, also across the edges of the box.
        List<(int A, int B, int C)> faces = new(12 * lines * lines);
        Dictionary<(int, int, int), Vector3> normals = new(points.Length);
        for (int face = 0; face < 6; face++)
            for (int i = 0; i + 1 < lines; i++)
                for (int j = 0; j + 1 < lines; j++)
                {
                    int at = (face * lines + i) * lines + j;
                    AddFace(at, at + lines, at + lines + 1, face % 2 == 1);
                    AddFace(at, at + lines + 1, at + 1, face % 2 == 1);
                }
        float seed = NextSeed();
        foreach (var (a, b, d) in faces)
            Tri(points[a], points[b], points[d], NormalAt(a), NormalAt(b), NormalAt(d), color, surface, glow: glow, seed: seed);

        void AddFace(int a, int b, int d, bool isTurned)
        {
            if (isTurned) (b, d) = (d, b);
            var normal = Vector3.Cross(points[b] - points[a], points[d] - points[a]);
            if (normal.LengthSquared() < 1e-14f) return;
            faces.Add((a, b, d));
            foreach (int corner in (ReadOnlySpan<int>)[a, b, d])
                CollectionsMarshal.GetValueRefOrAddDefault(normals, KeyOf(points[corner]), out _) += normal;
        }

        Vector3 NormalAt(int corner) => Vector3.Normalize(normals[KeyOf(points[corner])]);

        static (int, int, int) KeyOf(Vector3 p) =>
            ((int)MathF.Round(p.X * 4000), (int)MathF.Round(p.Y * 4000), (int)MathF.Round(p.Z * 4000));
    }

    /// <summary>Returns a point of the grid on one side of a rounded box.</summary>
    static Vector3 OnSoftBox(int face, int i, int j, int seg, Vector3 inner, float r)
    {
        int axis = face / 2, one = (axis + 1) % 3, other = (axis + 2) % 3;
        float side = face % 2 == 0 ? 1 : -1;
        Vector3 point = default, way = default;
        (point[axis], way[axis]) = (side * inner[axis], side);
        (point[one], way[one]) = Along(i, inner[one]);
        (point[other], way[other]) = Along(j, inner[other]);
        return point + Vector3.Normalize(way) * r;

        // The tangent distributes the points evenly over the round corner.
        (float, float) Along(int line, float reach) =>
            line <= seg ? (-reach, MathF.Tan((-1 + (float)line / seg) * MathF.PI / 4))
                : (reach, MathF.Tan((float)(line - seg - 1) / seg * MathF.PI / 4));
    }
}
