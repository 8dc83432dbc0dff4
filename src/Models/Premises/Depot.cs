/*
 * Builds the model of a warehouse that gets 0.72 higher with each look. Depot derives the wall
 * height h first, and the roof, its ribs, the neon and the emblem are placed from it. Windows and
 * hatches use the same step of 0.72 so that they keep pace with the wall. Goods and the lamp stand
 * outside the shifted callback, in coordinates of the lot.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A warehouse for sauce with a round, red roof.</summary>
    internal static Building Depot(int look)
    {
        Building b = new();
        float w = 2.1f, d = 2.2f, h = 1.15f + 0.72f * (look - 1);
        Vector3 cream = look > 3 ? Palette.Gold : Hex(0xF0E2C8);
        b.At(-0.25f, 0, -0.2f, () =>
        {
            b.Plinth(w, d, 0.22f, Palette.StoneD, 0.04f);
            b.BoxAt(0, 0, 0, w, h, d, Hex(0x5FB0D8), Surface.Corrugated, 0.03f);
            // Half an ellipse from the right eave to the left. It starts 0.05 below h to overlap
            // the wall, and its crown is at h + 0.61.
            Vector2[] arc = [.. Enumerable.Range(0, 15)
                .Select(i => new Vector2(MathF.Cos(MathF.PI * i / 14) * (w / 2 + 0.08f),
                    h - 0.05f + MathF.Sin(MathF.PI * i / 14) * 0.66f))];
            b.Extrude(arc, -d / 2 - 0.06f, d / 2 + 0.06f, cream, Surface.Corrugated, 0.03f,
                edge: Hex(0xE8483A), edgeSurface: Surface.Corrugated);
            // Ribs at the back, middle and front, with z = -1.17, 0 and 1.17. The arc is stretched
            // about h, not about 0, so they stay just outside the roof at any height.
            for (int i = 0; i < 3; i++)
                b.Tube([.. arc.Select(p => V(p.X * 1.01f, h + (p.Y - h) * 1.02f, -d / 2 - 0.07f + i * (d + 0.14f) / 2))],
                    0.045f, cream, look > 3 ? Surface.Metal : Surface.Plain, 6);
            b.Side(0, d / 2, () =>
            {
                b.Roller(-0.8f, 0.3f, 0.9f, Palette.Mustard, Palette.Dark);
                b.Door(0.72f, 0.36f, 0.74f, Hot, Palette.Cream, light: 0.9f);
                b.SignBoard("DEPOT", 0, 1.02f, 0.48f, Palette.Ink, Palette.NOrange, Palette.NOrange, glow: 0.7f);
                // Looks 1 and 2 have no hatch, look 3 has one at 1.72 and look 4 another at 2.44.
                for (int i = 1; i < look - 1; i++) Loft(b, 1.0f + 0.72f * i, cream);
            });
            b.Side(1, w / 2, () =>
            {
                for (int i = 0; i < look; i++) b.Row(3, 1.9f, 0.56f + i * 0.72f, 0.4f, 0.32f, Palette.Cream, null, false, lit: 1.3f);
                if (look > 1) b.BoxAt(0, 1.06f, 0.02f, d + 0.04f, 0.1f, 0.08f, Hot, Surface.Plain, 0.02f, bottom: true);
                AddWarmLight(b, 0, 0.4f, 0.3f, 1.6f, 0.6f);
            });
            if (look > 2) b.NeonRim(w + 0.1f, d + 0.1f, h, Palette.NOrange, 0.3f);
            // The foot is 0.03 below the crown of the roof, so no gap shows on the curve.
            Emblem(b, 0, h + 0.58f, 0.2f, 0.74f * EmblemScales[look], Emblems.Sauce, 1, 0.52f, cream);
        });
        b.Crate(1.1f, 0.75f, 0.44f, 6);
        b.Crate(1.12f, 0.2f, 0.4f, -8);
        // Raised by 0.43 to rest on the first crate, which is 0.44 high.
        b.Crate(1.08f, 0.5f, 0.36f, 20, 0.43f);
        b.Barrel(-1.2f, 1.2f, Hot);
        b.Barrel(-0.85f, 1.28f, Hex(0x2F9A4A));
        b.BoxAt(0.4f, 0, 1.22f, 0.7f, 0.08f, 0.4f, Palette.Wood * 1.2f, Surface.Wood, 0.01f);
        b.Crate(0.3f, 1.22f, 0.28f, 4, 0.08f);
        Furniture.Lamp(b, 1.25f, 1.3f, 45);
        return b;
    }

    /// <summary>A hatch high up in the wall, with a beam and a crate on a rope.</summary>
    static void Loft(Building b, float y, Vector3 frame)
    {
        b.Box(-0.42f, y, 0, 0.1f, y + 0.56f, 0.05f, frame, Surface.Plain, 0.015f);
        b.Box(-0.37f, y + 0.04f, 0.03f, 0.05f, y + 0.52f, 0.07f, Palette.Wood, Surface.Wood, 0.01f);
        b.BoxAt(0.5f, y + 0.52f, 0.14f, 0.08f, 0.08f, 0.38f, Palette.WoodD, Surface.Wood, 0.01f, bottom: true);
        // The rope overlaps the beam above and the crate below by 0.02 each, so that the load
        // seems to hang. Move the three together.
        b.Cyl(0.5f, y + 0.32f, 0.22f, 0.012f, 0.012f, 0.22f, Palette.Dark, Surface.Plain, 4);
        b.Crate(0.5f, 0.22f, 0.26f, 12, y + 0.08f); // above the sign
    }
}
