/*
 * Builds a half-timbered house, a shop crowned by a pickle jar, and a pile of barrels, all added
 * straight to the Building passed in. Gabled carries a running height from the ground floor
 * through the storeys to the roof, so every part above depends on where the loop ends. Jar and
 * Barrels place round shapes by nesting shifts and turns, where the innermost frame applies first
 * and swapping two of them moves the part elsewhere.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of the Pickle Quarter, a city of old houses.</summary>
static class Pickles
{
    static readonly Vector3 Timber = Hex(0x5E3B2C), White = Hex(0xF6EBD2), Brine = Hex(0x7FB83C), Dill = Hex(0x3E7F3A);

    /// <summary>A half-timbered house. Each storey protrudes a little beyond the one below.</summary>
    public static void Gabled(Building b, Vector3 wall, Vector3 roof, int storeys, string? sign)
    {
        const float D = 2.5f;
        b.Plinth(2.3f, D, 0.14f, Palette.StoneD);
        b.BoxAt(0, 0, 0, 2.3f, 1.1f, D, Hex(0xB9836A), Surface.Brick, 0.03f);
        b.Side(0, D / 2, () =>
        {
            b.Door(0.7f, 0.42f, 0.84f, Dill, Timber, light: 0.6f);
            b.Shop(-1.0f, 0.3f, 0.3f, 0.5f, 2, Timber, Dill);
            // A null sign leaves out the board; the door and the shop window stay.
            if (sign is not null)
                b.SignBoard(sign, -0.2f, 0.8f, 0.42f, Timber, Hex(0xFFE9B0), Palette.Gold, neon: false, depth: 0.24f, glow: 0.3f);
        });
        b.Side(1, 1.15f, () => b.Row(3, 2.3f, 0.42f, 0.36f, 0.4f, Timber));
        // The height at which the next part starts. With two storeys it ends at 1.1 + 2 * 0.92 =
        // 2.94, where the roof begins; with none the roof sits directly on the ground floor.
        float y = 1.1f;
        for (int floor = 0; floor < storeys; floor++, y += 0.92f)
        {
            // Each floor is 0.08 wider and deeper than the last, so it juts out 0.04 on every
            // side. The copy in at keeps this floor's height for the callbacks, as y moves on with
            // the loop.
            float w = 2.42f + 0.08f * floor, d = D + 0.12f + 0.08f * floor, at = y;
            b.BoxAt(0, y, 0, w, 0.92f, d, wall, Surface.Plaster, 0.02f, bottom: true);
            b.BoxAt(0, y - 0.04f, 0, w + 0.08f, 0.12f, d + 0.08f, Timber, Surface.Wood, 0.02f, bottom: true);
            for (int side = 0; side < 4; side++)
            {
                // Even sides run along the width and lie half the depth away; odd sides are the
                // other way round.
                float span = side % 2 == 0 ? w : d;
                b.Side(side, (side % 2 == 0 ? d : w) / 2, () =>
                {
                    // Only side 1 of the first upper floor gets window boxes; elsewhere null is
                    // passed in place of the callback.
                    b.Row(3, span - 0.1f, at + 0.28f, 0.34f, 0.44f,
                        White, side == 1 && floor == 0 ? (x, _) => b.WindowBox(x, at + 0.15f, Hex(0xE8504A), 0.36f) : null, false);
                    // Four posts at the thirds of the wall frame three bays, one for each window.
                    // The outer two are centred on the corners.
                    for (int i = 0; i <= 3; i++)
                        b.Box(-span / 2 + i * span / 3 - 0.045f, at, 0,
                            -span / 2 + i * span / 3 + 0.045f, at + 0.9f, 0.03f, Timber, Surface.Wood, 0);
                });
            }
        }
        // The top floor measures 2.34 + 0.08 * storeys, so this is 0.16 wider, and the triangle
        // adds 0.12 more per side for the eaves.
        float wide = 2.5f + 0.08f * storeys, deep = D + 0.2f + 0.08f * storeys;
        b.Extrude([new(-wide / 2 - 0.12f, y), new(wide / 2 + 0.12f, y), new(0, y + 1.55f)],
            -deep / 2 - 0.06f, deep / 2 + 0.1f, wall, Surface.Plaster, 0.02f, edge: roof, edgeSurface: Surface.Tiles);
        // The frame lies on the front face of the gable, not on the wall below, so the timbers and
        // the window end up on the visible surface.
        b.Side(0, deep / 2 + 0.1f, () =>
        {
            foreach (int s in new[] { -1, 1 })
            {
                b.Tube([V(s * (wide / 2 + 0.1f), y + 0.02f, 0.02f), V(0, y + 1.52f, 0.02f)], 0.06f, Timber, Surface.Wood, 5);
                b.Tube([V(s * 0.62f, y + 0.04f, 0.02f), V(0, y + 0.74f, 0.02f)], 0.04f, Timber, Surface.Wood, 5);
            }
            b.Window(0, y + 0.34f, 0.32f, 0.36f, White, false);
        });
        // The foot is hidden inside the roof. With two storeys the roof at x = 0.62 is about 0.89
        // above y, so some 0.76 of the chimney shows.
        b.BoxAt(0.62f, y + 0.3f, -0.5f, 0.3f, 1.35f, 0.3f, Palette.Brick, Surface.Brick, 0.02f);
        b.Cyl(0.62f, y + 1.62f, -0.5f, 0.09f, 0.07f, 0.16f, Palette.BrickD, Surface.Plain, 8);
    }

    /// <summary>A building with a giant jar of pickles on its roof.</summary>
    public static void Jar(Building b)
    {
        b.Plinth(4.2f, 4.2f, 0.16f, Palette.StoneD);
        b.BoxAt(0, 0, 0, 4.1f, 1.5f, 4.1f, Hex(0xB45F45), Surface.Brick, 0.04f);
        b.BoxAt(0, 1.44f, 0, 4.36f, 0.16f, 4.36f, White, Surface.Plain, 0.04f, bottom: true);
        for (int side = 0; side < 4; side++)
            b.Side(side, 2.05f, () =>
            {
                // The middle window is left out on sides 0 and 1, where the door takes its place.
                for (int i = -1; i <= 1; i++)
                    if (i != 0 || side > 1) b.Window(i * 1.28f, 0.42f, 0.62f, 0.62f, White);
                if (side > 1) return;
                b.Door(0, 0.8f, 0.95f, Dill, White, true, true, 0.9f);
                b.SignBoard(side == 0 ? "BIG" : "DILL", 0, 1.22f, 0.8f, Timber, Hex(0xDFFF9A), Palette.Gold, glow: 0.5f, depth: 0.24f);
            });
        b.At(0, 1.6f, 0, () =>
        {
            b.Lathe([new(1.3f, 0), new(1.62f, 0.14f), new(1.68f, 0.4f), new(1.68f, 2.5f),
                new(1.5f, 2.9f), new(1.28f, 3.05f), new(1.28f, 3.2f)], Brine, Surface.Lamp, 30, 0.2f);
            for (int i = 0; i < 15; i++)
            { // pickles that touch the glass
                // The angle is in radians, about 137 degrees per pickle, which keeps successive
                // ones apart. The remainder is taken before the addition, so heights repeat in
                // five levels from 0.62 to 2.22; for i = 7 it is 0.62 + 0.8 = 1.42.
                float a = i * 2.399f, y = 0.62f + i * 0.4f % 2.0f;
                // Skips what lies within about 44 degrees of the label's direction. Pickle 3, at
                // height 1.82, is dropped, but the lowest level of 0.62 stays because it is below
                // the label.
                if (MathF.Cos(a - MathF.PI / 4) > 0.72f && y is > 0.7f and < 2.3f) continue; // leaves space for the label
                // Turning by -a points local x outwards, so the tilt around x, from -25 to 24
                // degrees, keeps the same side outwards. Centred at 1.58 with a radius of 0.26, a
                // pickle sticks out of the jar wall at 1.68.
                b.At(MathF.Cos(a) * 1.58f, y, MathF.Sin(a) * 1.58f, () => b.RotY(-a * 180 / MathF.PI, () => b.RotX(i * 37 % 50 - 25, () =>
                {
                    b.Ball(default, 0.26f, 0.52f, 0.3f, i % 3 == 0 ? Dill * 1.25f : Dill, Surface.Paint);
                    for (int wart = 0; wart < 4; wart++)
                        b.Ball(V(0.24f, -0.27f + wart * 0.18f, wart % 2 * 0.16f - 0.08f),
                            0.05f, 0.05f, 0.05f, Brine * 0.9f, Surface.Paint, 2);
                })));
            }
            b.Cyl(0, 3.14f, 0, 1.44f, 1.44f, 0.44f, Palette.Gold, Surface.Metal, 30, 0.07f, bottom: true);
            for (int i = 0; i < 30; i++)
                b.RotY(i * 12, () => b.BoxAt(1.44f, 3.18f, 0, 0.05f, 0.34f, 0.08f, Palette.Gold * 0.85f, Surface.Metal, 0));
            b.At(1.12f, 1.05f, 1.12f, () => b.RotY(45, () =>
            {
                // The back reaches 0.2 inwards because the jar curves away from a flat label: at
                // its ends the glass is only about 1.47 from the axis, and a thin plate would
                // float there.
                b.Box(-0.82f, 0, -0.2f, 0.82f, 0.95f, 0.16f, White, Surface.Plain, 0.06f);
                b.At(0, 0.32f, 0.17f, () => b.Text("SOUR", 0.42f, 0.045f, Hex(0xC8352E), Surface.Plain, 0, true, 0.02f));
            }));
        });
        b.Light(V(0, 0, 2.6f), Vector3.UnitZ, Palette.NGreen * 0.8f, 4);
        b.Light(V(2.6f, 0, 0), Vector3.UnitX, Palette.NGreen * 0.8f, 4);
    }

    /// <summary>Barrels of pickles that lie on their sides.</summary>
    public static void Barrels(Building b)
    {
        // Three barrels below and two above in the gaps. Centres of touching rows are about 0.55
        // apart, just over twice the radius of 0.27, so the barrels rest on each other without
        // cutting in.
        for (int i = 0; i < 5; i++)
            b.At(i < 3 ? -0.56f + i * 0.56f : -0.28f + (i - 3) * 0.56f, i < 3 ? 0.27f : 0.74f, 0,
                () => b.RotX(90, () => b.At(0, -0.36f, 0, () =>
            {
                // The barrel is modelled upright from 0 to 0.72; the inner shift by -0.36 centres
                // it, so the turn of 90 degrees lays it down around its middle. The radius of
                // 0.001 closes both ends.
                b.Lathe([new(0.001f, 0), new(0.2f, 0), new(0.27f, 0.2f), new(0.27f, 0.52f), new(0.2f, 0.72f), new(0.001f, 0.72f)],
                    Palette.Wood, Surface.Wood, 14);
                foreach (float y in new[] { 0.12f, 0.56f }) b.Cyl(0, y, 0, 0.262f, 0.262f, 0.05f, Palette.Dark, Surface.Metal, 14, 0);
                b.Ball(V(0, 0.72f, 0), 0.05f, 0.03f, 0.05f, Brine, Surface.Paint, 2);
            })));
    }
}
