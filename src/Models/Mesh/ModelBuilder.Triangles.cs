/*
 * Turns triangles and quadrilaterals in the coordinates of the current shape into vertices of the
 * model. The methods for four corners divide them along the diagonal from a to c and leave the
 * rest to Tri. Tri applies Place, drops empty triangles, chooses texture coordinates and appends
 * three vertices.
 */
using System.Numerics;

namespace Models;

public partial class ModelBuilder
{
    /// <summary>
    /// The order of the corners is free, since the normals decide which side is visible. The
    /// normals may have any length, and ua, ub and uc count only if planar is false.
    /// </summary>
    public void Tri(
        Vector3 a, Vector3 b, Vector3 c, Vector3 na, Vector3 nb, Vector3 nc,
        Vector3 color, float surface, Vector2 ua = default, Vector2 ub = default,
        Vector2 uc = default, float glow = 0, float seed = 0, bool planar = true)
    {
        var A = Vector3.Transform(a, Place);
        var B = Vector3.Transform(b, Place);
        var C = Vector3.Transform(c, Place);
        // Normals need their own matrix to stay at right angles to an unevenly scaled surface:
        // doubling x turns (1, 1, 0) towards (0.5, 1, 0).
        var NA = Vector3.Normalize(Vector3.TransformNormal(na, _forNormals));
        var NB = Vector3.Normalize(Vector3.TransformNormal(nb, _forNormals));
        var NC = Vector3.Normalize(Vector3.TransformNormal(nc, _forNormals));
        var g = Vector3.Cross(B - A, C - A);
        // The length of g is twice the area, so this drops triangles whose corners coincide or lie
        // on one line.
        if (g.LengthSquared() < 1e-14f) return;
        if (float.IsNaN(NA.X + NB.X + NC.X))
            NA = NB = NC = Vector3.Normalize(g); // one of the normals has no length
        if (planar)
        { // the pattern is projected along the axis that the triangle faces most; texture coordinates are in units
            var q = Vector3.Abs(g);
            // Floors use x and z, sides facing x use z and y, and sides facing z use x and y. On a
            // tie with y, the floor case wins.
            int across = q.Y >= q.X && q.Y >= q.Z || q.X < q.Z ? 0 : 2, up = q.Y >= q.X && q.Y >= q.Z ? 2 : 1;
            (ua, ub, uc) = (new(A[across], A[up]), new(B[across], B[up]), new(C[across], C[up]));
        }
        // Makes the corners run counter-clockwise as seen from the side of the normals, also under
        // a mirroring transformation. Normals and texture coordinates must be swapped along with
        // their corners.
        if (Vector3.Dot(g, NA + NB + NC) < 0)
        {
            (B, C) = (C, B);
            (NB, NC) = (NC, NB);
            (ub, uc) = (uc, ub);
        }
        Vertices.Add(new Vertex { Position = A, Normal = NA, Color = color,
            Uv = ua, Surface = surface, Glow = glow, Seed = seed, SkyVisibility = 1 });
        Vertices.Add(new Vertex { Position = B, Normal = NB, Color = color,
            Uv = ub, Surface = surface, Glow = glow, Seed = seed, SkyVisibility = 1 });
        Vertices.Add(new Vertex { Position = C, Normal = NC, Color = color,
            Uv = uc, Surface = surface, Glow = glow, Seed = seed, SkyVisibility = 1 });
    }

    /// <summary>Adds a flat quadrilateral.</summary>
    /// <param name="n">Normal of the visible side, whatever the order of the corners.</param>
    /// <param name="unit">True for texture coordinates from 0 to 1, false for coordinates in units.</param>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 n,
        Vector3 color, float surface, float glow = 0, float seed = 0, bool unit = false)
    {
        // Measured before Place is applied, so a scale set by Push doesn't change the texture
        // coordinates.
        float w = unit ? 1 : (b - a).Length(), h = unit ? 1 : (d - a).Length();
        Tri(a, b, c, n, n, n, color, surface, new(0, 0), new(w, 0), new(w, h), glow, seed, false);
        Tri(a, c, d, n, n, n, color, surface, new(0, 0), new(w, h), new(0, h), glow, seed, false);
    }

    /// <summary>Adds a horizontal rectangle between two opposite corners.</summary>
    public void HorizontalRectangle(Vector3 a, Vector3 b, Vector3 color, float surface) =>
        Tri2(new(a.X, a.Y, a.Z), new(b.X, a.Y, a.Z), new(b.X, a.Y, b.Z), new(a.X, a.Y, b.Z), color, surface);

    /// <summary>
    /// For horizontal surfaces seen from above: the normal is +y before Place is applied.
    /// </summary>
    void Tri2(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 color, float surface)
    {
        Tri(a, b, c, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, color, surface);
        Tri(a, c, d, Vector3.UnitY, Vector3.UnitY, Vector3.UnitY, color, surface);
    }

    /// <summary>
    /// Takes one normal per corner, so that neighbouring faces can blend. If two neighbouring
    /// corners coincide, Tri drops the empty half and one triangle remains.
    /// </summary>
    void QuadN(
        Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 na, Vector3 nb,
        Vector3 nc, Vector3 nd, Vector3 color, float surface, float glow, float seed)
    {
        Tri(a, b, c, na, nb, nc, color, surface, glow: glow, seed: seed);
        Tri(a, c, d, na, nc, nd, color, surface, glow: glow, seed: seed);
    }
}
