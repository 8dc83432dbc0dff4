/*
 * Assembles buildings and a potted tree from primitives that are added one after another to the
 * Building passed in. Hall stacks steps, a walled storey and a domed drum; Office stacks slabs, a
 * walled storey and a gable; both draw their columns through Column. At, Side, RotY and Scale run
 * a callback in a shifted, turned or scaled frame, so numbers inside count from the innermost
 * frame. Many neighbouring parts overlap by a few hundredths, so a changed height must be carried
 * on to whatever rests on it.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of Marble Hill, the seat of the government.</summary>
static class MarbleHill
{
    static readonly Vector3 Marble = Hex(0xFFFBF2), Shade = Hex(0xE6DCCF), Verdigris = Hex(0x6FC2AC), Carpet = Hex(0xC62F45);

    /// <summary>The town hall, in which the Mayor works.</summary>
    public static void Hall(Building b)
    {
        // Each slab is 0.11 high but the next starts only 0.1 further up, so they overlap by 0.01.
        // The width shrinks by 0.24 a step, which leaves a tread of 0.12 on each side.
        for (int i = 0; i < 4; i++)
            b.BoxAt(0, i * 0.1f, 0, 5.8f - i * 0.24f, 0.11f, 5.8f - i * 0.24f, i % 2 == 0 ? Marble : Shade, Surface.Plain, 0.02f);
        // The front edge of slab i is at 2.9 - i * 0.12 and its top at i * 0.1 + 0.11. The carpet
        // goes 0.01 further out and 0.015 higher, otherwise the marble would hide it.
        for (int i = 0; i < 4; i++)
            b.Box(-0.36f, i * 0.1f + 0.06f, 2.4f, 0.36f, i * 0.1f + 0.125f, 2.91f - i * 0.12f, Carpet, Surface.Cloth, 0);
        b.At(0, 0.38f, 0, () =>
        {
            b.BoxAt(0, 0, 0, 4.1f, 1.8f, 4.1f, Shade, Surface.Plaster, 0.04f);
            for (int side = 0; side < 4; side++)
                b.Side(side, 2.05f, () =>
                {
                    b.Row(5, 3.9f, 0.5f, 0.4f, 0.86f, Marble, null, false);
                    for (int i = 0; i < 6; i++)
                        Column(b, -1.95f + i * 0.78f, 0.3f, 1.72f);
                    // Ends the callback for this side only: sides 2 and 3 keep just windows and
                    // columns, while sides 0 and 1 go on to the door and the gable.
                    if (side > 1) return;
                    b.Door(0, 0.62f, 1.2f, Hex(0x7A4A2C), Palette.Gold, false, true, 0.9f);
                    b.Extrude([new(-1.35f, 2.1f), new(1.35f, 2.1f), new(0, 2.72f)], 0.34f, 0.5f, Marble, Surface.Plain, 0.03f);
                    b.At(0, 2.36f, 0.52f, () => b.Scale(new(0.2f), () => Emblems.Star(b)));
                });
            // Rests on the columns, which end at 1.72, and reaches 2.43 from the centre, beyond
            // their axes at 2.05 + 0.3 = 2.35.
            b.BoxAt(0, 1.72f, 0, 4.86f, 0.36f, 4.86f, Marble, Surface.Plain, 0.05f, bottom: true);
            b.Parapet(4.3f, 4.3f, 2.06f, 0.16f, Marble, Shade, Hex(0xCFC6C4));
        });
        b.At(0, 2.5f, 0, () =>
        {
            b.Cyl(0, 0, 0, 1.5f, 1.46f, 0.3f, Marble, Surface.Plain, 30, 0.04f);
            b.Cyl(0, 0.28f, 0, 1.12f, 1.12f, 0.86f, Hex(0xFFE0A0), Surface.Lamp, 26, 0, 0.3f);
            // The divisor must be a float: 360 / 14f gives steps of 25.71 degrees, whereas integer
            // division would cut each angle to whole degrees and space the ring unevenly.
            for (int i = 0; i < 14; i++) b.RotY(i * 360 / 14f, () => Column(b, 0, 1.3f, 0.86f, 0.6f));
            b.Cyl(0, 1.12f, 0, 1.5f, 1.46f, 0.18f, Marble, Surface.Plain, 30, 0.03f, bottom: true);
            // A quarter arc in 8 steps, from radius 1.38 at height 1.28 up to the axis at 2.78.
            // Max keeps the last radius positive, since the cosine of a rounded half pi can come
            // out just below zero.
            b.Lathe([.. Enumerable.Range(0, 9)
                .Select(static i => new Vector2(MathF.Max(0.001f, MathF.Cos(i * MathF.PI / 16) * 1.38f),
                    1.28f + MathF.Sin(i * MathF.PI / 16) * 1.5f))], Verdigris, Surface.Paint, 30);
            // The ribs follow the same arc 0.02 further out. They stop one step before the top, at
            // radius 0.27, where the marble cylinder of radius 0.3 covers their ends.
            for (int i = 0; i < 10; i++)
                b.RotY(i * 36,
                    () => b.Tube([.. Enumerable.Range(0, 8)
                        .Select(static k => V(MathF.Cos(k * MathF.PI / 16) * 1.4f, 1.28f + MathF.Sin(k * MathF.PI / 16) * 1.52f, 0))],
                        0.035f, Palette.Gold, Surface.Metal, 4));
            b.Cyl(0, 2.72f, 0, 0.3f, 0.26f, 0.42f, Marble, Surface.Plain, 12, 0.03f);
            b.Cyl(0, 3.12f, 0, 0.34f, 0.02f, 0.42f, Palette.Gold, Surface.Metal, 12, 0.01f, bottom: true);
            b.Tube([V(0, 3.5f, 0), V(0, 4.5f, 0)], 0.03f, Palette.Gold, Surface.Metal, 5);
            b.RotY(45, () => b.Box(0.03f, 4.0f, -0.015f, 0.95f, 4.48f, 0.015f, Carpet, Surface.Cloth, 0, bottom: true));
        });
        // The point and the direction are converted with b.Place here, and it must be read inside
        // the callback, where it holds the frame of that side. TransformNormal leaves out the
        // shift, which a direction must not get.
        foreach (int side in new[] { 0, 1 })
            b.Side(side, 2.9f, () => b.Light(Vector3.Transform(V(0, 0, 0.2f), b.Place),
                Vector3.TransformNormal(Vector3.UnitZ, b.Place), new Vector3(1, 0.82f, 0.52f), 4.5f));
    }

    /// <summary>
    /// Stands on y = 0 of the current frame and ends at high. With high = 1.72 the shaft runs from
    /// 0.08 to 1.62 and the capital from 1.6 to 1.72, so the joints overlap by 0.02. The value of
    /// thick scales widths only, and high must exceed 0.18 or the shaft has no length.
    /// </summary>
    static void Column(Building b, float x, float z, float high, float thick = 1)
    {
        b.Cyl(x, 0, z, 0.16f * thick, 0.15f * thick, 0.1f, Marble, Surface.Plain, 12, 0.02f);
        b.Cyl(x, 0.08f, z, 0.115f * thick, 0.1f * thick, high - 0.18f, Marble, Surface.Plain, 12, 0);
        b.BoxAt(x, high - 0.12f, z, 0.28f * thick, 0.12f, 0.28f * thick, Marble, Surface.Plain, 0.02f);
    }

    /// <summary>A public building with columns and a gable.</summary>
    public static void Office(Building b, Vector3 roof, string sign)
    {
        const float W = 3.1f;
        b.BoxAt(0, 0, 0, 3.6f, 0.12f, 3.6f, Shade, Surface.Slab, 0.02f);
        b.BoxAt(0, 0.1f, 0, 3.4f, 0.12f, 3.4f, Marble, Surface.Plain, 0.02f);
        b.At(0, 0.2f, 0, () =>
        {
            b.BoxAt(0, 0, 0, W - 0.3f, 2.5f, W - 0.3f, Shade, Surface.Plaster, 0.04f);
            for (int side = 0; side < 4; side++)
                b.Side(side, (W - 0.3f) / 2, () =>
                {
                    b.Row(4, W - 0.4f, 0.42f, 0.34f, 0.66f, Marble, null, false);
                    b.Row(4, W - 0.4f, 1.5f, 0.34f, 0.6f, Marble);
                    // Five columns from -1.36 to 1.36 leave four gaps, as many as there are
                    // windows in each row.
                    for (int i = 0; i < 5; i++) Column(b, -1.36f + i * 0.68f, 0.12f, 2.4f, 0.8f);
                    if (side == 0) b.Door(0, 0.5f, 1.0f, Hex(0x7A4A2C), Palette.Gold, true, true, 0.8f);
                    if (side == 0)
                        b.At(0, 2.66f, 0.37f, () => b.Text(sign, 0.34f, 0.035f, Hex(0x9A6A2A), Surface.Metal, 0, true, 0.03f, 0.1f));
                });
            b.BoxAt(0, 2.36f, 0, W + 0.3f, 0.18f, W + 0.3f, Marble, Surface.Plain, 0.04f, bottom: true);
            // One triangle drawn through the whole depth forms both gables and the roof between
            // them; the edge arguments give its rim the roof colour and tiles.
            b.Extrude([new(-W / 2 - 0.1f, 2.54f), new(W / 2 + 0.1f, 2.54f), new(0, 3.4f)],
                -W / 2 - 0.05f, W / 2 + 0.1f, Marble, Surface.Plain, 0.03f, edge: roof, edgeSurface: Surface.Tiles);
        });
    }

    /// <summary>A trimmed cypress in a pot.</summary>
    public static void Cypress(Building b)
    {
        b.Cyl(0, 0, 0, 0.26f, 0.24f, 0.2f, Marble, Surface.Plain, 12, 0.03f);
        // The pairs are radius and height. A radius of 0.001 at both ends closes the shape almost
        // to a point, and 0.27 at height 0.8 is its widest place.
        b.Lathe([new(0.001f, 0.22f), new(0.2f, 0.32f), new(0.27f, 0.8f), new(0.2f, 1.5f), new(0.08f, 2.1f), new(0.001f, 2.3f)],
            Hex(0x3E8A4E), Surface.Leaf, 12);
    }
}
