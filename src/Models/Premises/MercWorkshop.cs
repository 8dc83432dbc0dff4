/*
 * Builds the workshop model for a given look by adding shapes to a new Building, which it returns.
 * MercWorkshop works out the roof height first and hands it to SawTeeth and Gantry, so the roof
 * parts stay seated as the walls grow. Shapes are added inside nested callbacks that set position
 * and rotation, so their coordinates are local to the enclosing callback. The boat, barrels and
 * tyres stand outside the main block's offset. The look also indexes EmblemScales and must be
 * valid there.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The workshop where mercs are upgraded, with a tank as its emblem and half a boat in the yard.</summary>
    internal static Building MercWorkshop(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0xE8B04A), steel = Hex(0x56637C), orange = Hex(0xF2652A), trim = look > 3 ? Palette.Gold : orange;
        b.At(-0.2f, 0, -0.25f, () =>
        {
            // The height grows by 0.42 per look and stops at look 3: 1.3, 1.72, 2.14, then 2.14
            // again at look 4.
            float w = 2.35f, d = 2.25f, roof = 1.3f + 0.42f * (Math.Min(look, 3) - 1);
            b.Plinth(w, d, 0.16f, Palette.Dark);
            b.BoxAt(0, 0, 0, w, roof, d, wall, Surface.Corrugated, 0.03f);
            // The band is 0.03 larger than the walls, so it stands 0.015 proud on each side; faces
            // in the same plane would flicker.
            b.BoxAt(0, 0.16f, 0, w + 0.03f, 0.2f, d + 0.03f, steel, Surface.Plain, 0.02f);
            b.Side(0, d / 2, () =>
            {
                b.Roller(-0.98f, 0.25f, 0.94f, steel * 1.25f, orange);
                b.Door(0.74f, 0.42f, 0.8f, Hot, Palette.Cream, light: 0.8f);
                b.SignBoard("TUNING", -0.05f, roof - 0.36f, 0.42f, Palette.Ink, Palette.NOrange, Palette.NCyan, glow: 0.7f, depth: 0.13f);
            });
            b.Side(1, w / 2, () =>
            {
                // A second row starts at 0.5 + 0.62 = 1.12, which suits the 1.72 roof of look 2
                // but would crowd the 1.3 roof of look 1.
                for (int i = 0; i < Math.Min(look, 2); i++) b.Row(3, 2.0f, 0.5f + i * 0.62f, 0.46f, 0.36f, steel, null, false, lit: 1.3f);
                AddWarmLight(b, 0, 0.4f, 0.4f, 1.8f, 0.7f);
            });
            SawTeeth(b, w, d, roof, look, wall, trim);
            b.BoxAt(0, roof - 0.04f, d / 2 - 0.52f, w + 0.08f, 0.1f, 1.12f, trim, Surface.Plain, 0.03f, bottom: true);
            b.BoxAt(0, roof + 0.03f, d / 2 - 0.54f, w - 0.1f, 0.05f, 0.96f, Palette.Roof, Surface.Gravel, 0.01f);
            if (look > 1) Gantry(b, w, roof, d / 2 - 0.52f, look, trim);
            if (look > 2) b.NeonRim(w + 0.06f, d + 0.06f, roof, Palette.NOrange, 0.35f);
            Emblem(b, 0.05f, roof + 0.06f, d / 2 - 0.55f, 0.58f * EmblemScales[look], Emblems.Tank, 0.78f, 0.85f, steel);
        });
        b.At(1.18f, 0, 0.82f, () => b.RotY(68, () => b.Scale(new(0.94f), () => HalfBoat(b))));
        b.Barrel(1.25f, -0.2f, orange);
        b.Barrel(1.25f, -0.58f, Palette.Teal);
        foreach (int i in new[] { 0, 1, 2 })
            b.At(-1.2f, 0.11f * i, 1.2f,
                () => b.Cyl(0, 0, 0, 0.17f, 0.17f, 0.11f, Palette.Ink * 1.7f, Surface.Plain, 14, 0.035f, top: Palette.Ink));
        return b;
    }

    /// <summary>A sawtooth roof with windows on the steep sides.</summary>
    static void SawTeeth(Building b, float w, float d, float y, int look, Vector3 wall, Vector3 trim)
    {
        int teeth = 2;
        // One unit of depth stays free at the front for the flat deck. With d = 2.25 a tooth is
        // 0.625 deep, and the pair runs from z -1.125 to 0.125, just past the deck's back edge at
        // 0.045.
        float depth = (d - 1.0f) / teeth;
        for (int i = 0; i < teeth; i++)
            b.At(0, y, -d / 2 + i * depth, () =>
            {
                // The quarter turn maps the profile's x onto z, so the steep edge at x = depth
                // faces the front. The panes are added after Pop because their boxes use unturned
                // coordinates.
                b.Push(Matrix4x4.CreateRotationY(-MathF.PI / 2));
                b.Extrude([new(0, 0), new(depth, 0), new(depth, 0.52f), new(depth - 0.05f, 0.56f)],
                    -w / 2, w / 2, wall, Surface.Corrugated, 0.02f, edge: trim, edgeSurface: Surface.Corrugated);
                b.Pop();
                for (int k = 0; k < 4; k++)
                    b.Box(-w / 2 + 0.1f + k * (w - 0.2f) / 4 + 0.03f, 0.12f, depth,
                        -w / 2 + 0.1f + (k + 1) * (w - 0.2f) / 4 - 0.03f, 0.46f, depth + 0.02f, Palette.GlassL, Surface.Lamp, 0, 0.55f);
            });
        if (look > 1) b.Vent(w / 2 - 0.3f, y + 0.4f, -d / 2 + 0.3f, 0.5f);
    }

    /// <summary>A gantry crane on the roof.</summary>
    static void Gantry(Building b, float w, float y, float z, int look, Vector3 paint)
    {
        float h = 1.25f + 0.12f * look, x = w / 2 - 0.06f;
        foreach (int s in new[] { -1, 1 })
        {
            // Both legs of a pair start 0.34 before and behind z and meet at one point on the
            // beam, making an A shape.
            foreach (int k in new[] { -1, 1 }) b.Tube([V(s * x, y, z + k * 0.34f), V(s * x, y + h, z)], 0.045f, paint, Surface.Metal, 6);
            b.BoxAt(s * x, y + 0.02f, z, 0.12f, 0.1f, 0.86f, Palette.Dark, Surface.Metal, 0.02f);
        }
        b.BoxAt(0, y + h - 0.04f, z, w + 0.1f, 0.15f, 0.14f, paint, Surface.Metal, 0.02f, bottom: true);
        b.BoxAt(-0.5f, y + h - 0.12f, z, 0.26f, 0.3f, 0.26f, Palette.Dark, Surface.Metal, 0.03f, bottom: true);
        b.Tube([V(-0.5f, y + h - 0.1f, z), V(-0.5f, y + h - 0.5f, z)], 0.014f, Palette.Ink, Surface.Plain, 4);
        b.Tube([V(-0.5f, y + h - 0.48f, z), V(-0.42f, y + h - 0.58f, z), V(-0.5f, y + h - 0.66f, z), V(-0.58f, y + h - 0.58f, z)],
            0.025f, Palette.Gold, Surface.Metal, 6);
    }

    /// <summary>
    /// The outline is drawn flat in x and y, then turned by -90 degrees about x, so the extrusion
    /// depth becomes height and the hull rests on the 0.1 high wooden block.
    /// </summary>
    static void HalfBoat(Building b)
    {
        Vector2[] hull = [new(-0.1f, -0.26f), new(0.34f, -0.2f), new(0.62f, 0), new(0.34f, 0.2f), new(-0.1f, 0.26f)];
        b.BoxAt(0.2f, 0, 0, 0.5f, 0.1f, 0.3f, Palette.Wood, Surface.Wood, 0.02f);
        b.At(0, 0.1f, 0, () => b.RotX(-90, () =>
        {
            b.Extrude(hull, 0, 0.2f, Hex(0x2F9AD0), Surface.Paint, 0.05f, 0, 50);
            b.Extrude([.. hull.Select(static p => p * new Vector2(0.86f, 0.76f))],
                0.19f, 0.23f, Palette.White, Surface.Paint, 0.02f, 0, 50);
        }));
        // This panel covers the straight end of the outline at x = -0.1, where the boat is cut.
        b.Box(-0.12f, 0.12f, -0.2f, -0.08f, 0.28f, 0.2f, Hex(0xF2652A), Surface.Plain, 0.01f);
    }
}
