/*
 * Turns a finished model into a building site in one pass from bottom to top. The triangles below
 * a cut height are recoloured as raw walls, then a grid of solid cells at that height decides
 * where the floor slab, loose bricks and steel rods go. The same cells give the bounds that
 * Scaffolding.Put needs, so the scaffolding comes last.
 */
using System.Numerics;

namespace Models;

public static class HalfBuilt
{
    /// <summary>
    /// Returns a half-finished building: the lower part of the model with raw
    /// walls, the beginning of the next storey, and scaffolding with tarpaulins.
    /// </summary>
    public static Building Make(ModelBuilder model)
    {
        var b = new Building();
        // The cut is half the height, rounded to steps of 0.35 and then limited: a top of 3 gives
        // 1.4, a top of 6 gives 2.6. Max throws if the model has no vertices.
        float top = model.Vertices.Max(v => v.Position.Y), cut = Math.Clamp(MathF.Round(top * 0.5f / 0.35f) * 0.35f, 0.7f, 2.6f);
        foreach (var t in Cut.Below(model.Vertices, cut))
        {
            var v = t;
            v.Glow = 0;
            if (v.Surface is Surface.Glass)
            {
                v.Surface = Surface.Plain;
                v.Color = Hex(0x3A3444);
            }
            else if (v.Surface is Surface.Neon or Surface.Lamp)
            {
                v.Surface = Surface.Plain;
                v.Color = Palette.Steel;
            }
            else
            {
                // Brightness of the old colour, with weights that add up to 1. It shades the raw
                // colour, so light and dark walls remain distinguishable.
                float g = Vector3.Dot(v.Color, new(0.3f, 0.55f, 0.15f));
                v.Color = Vector3.Lerp(v.Color,
                    Palette.Raw * (0.45f + 0.6f * g), v.Surface is Surface.Plaster or Surface.Siding or Surface.Plain ? 0.72f : 0.35f);
            }
            b.Vertices.Add(v);
        }
        // floor above the cut, and the first rows of bricks of the next storey, wherever the model is solid at this height
        const float S = 0.25f;
        var solid = Cut.SolidAt(model.Vertices, cut, S, out float x0, out float z0);
        int nx = solid.GetLength(0), nz = solid.GetLength(1);
        // The fixed seed gives the same bricks on each call with the same model. Changing the loop
        // order or the number of draws changes the pattern.
        var r = new Random(3);
        // Cells outside the grid count as empty, so a wall at the border of the grid still has an
        // edge.
        bool In(int i, int j) => i >= 0 && j >= 0 && i < nx && j < nz && solid[i, j];
        Vector3 lo = new(1e9f), hi = new(-1e9f);
        for (int j = 0; j < nz; j++)
            for (int i = 0; i < nx; i++)
            {
                if (!In(i, j)) continue;
                float x = x0 + i * S, z = z0 + j * S;
                lo = Vector3.Min(lo, V(x, 0, z));
                hi = Vector3.Max(hi, V(x + S, 0, z + S));
                // Only the first cell of a run draws the slab. If cells 2 to 5 are solid, e stops
                // at 6 and one box covers all four; a gap in the row starts another box.
                if (!In(i - 1, j))
                {
                    int e = i;
                    while (In(e, j)) e++;
                    b.Box(x, cut - 0.12f, z, x0 + e * S, cut + 0.02f, z + S, Palette.Concrete, Surface.Plaster, 0);
                } // one box for each row
                bool left = !In(i - 1, j), right = !In(i + 1, j), back = !In(i, j - 1), front = !In(i, j + 1);
                if (left || right || back || front)
                {
                    // Front and right edges get 0 to 2 courses, which keeps the view inside open;
                    // the others get 2 to 5. A corner that touches both kinds counts as front or
                    // right.
                    int n = front || right ? r.Next(0, 3) : r.Next(2, 6);
                    if (n > 0) b.Box(x, cut, z, x + S, cut + n * 0.11f, z + S, Palette.Brick * 1.05f, Surface.Brick, 0.008f);
                }
                else if (i % 5 == 2 && j % 5 == 2)
                    for (int k = 0; k < 4; k++)
                        b.Tube(
                            [V(x + k % 2 * 0.09f, cut, z + k / 2 * 0.09f), V(x + k % 2 * 0.09f, cut + 0.55f, z + k / 2 * 0.09f)],
                            0.013f, Palette.Rust, Surface.Metal,
                            4);
            }
        // The tallest bricks and the rods end 0.55 above the cut, so the poles rise over them.
        // Without solid cells, lo stays above hi, and Put uses a default square.
        Scaffolding.Put(b, lo, hi, cut + 0.75f);
        return b;
    }
}
