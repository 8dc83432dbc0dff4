/*
 * Builds neon-lit models by adding solids, glowing tubes and lights to the Building passed in.
 * Tower grows upwards through a running height and width, which the roof parts reuse after the
 * loop; Pyramid repeats one sloping face four times around the centre; Palm is a few bent tubes on
 * a base. The Side callbacks read loop variables that change afterwards, so this code depends on a
 * callback having run by the time Side returns.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of the Neon Strip, a city of hotels and casinos.</summary>
static class NeonStrip
{
    static readonly Vector3 Night = Hex(0x3A2C6E), Deep = Hex(0x241B4A);

    /// <summary>A hotel with neon lines on each storey and an emblem on its roof.</summary>
    public static void Tower(Building b, Vector3 neon, Vector3 second, string emblem, string sign)
    {
        const float W = 3.1f;
        b.Plinth(W, W, 0.12f, Deep);
        b.Storey(W, W, 0, 1.25f, Deep, Surface.Plaster, neon * 0.8f, 0.1f, 0.08f);
        b.Side(0, W / 2, () =>
        {
            b.Shop(-1.4f, 0.6f, 0.22f, 0.66f, 3, second * 0.7f, Deep);
            b.Door(1.05f, 0.56f, 0.9f, second * 0.7f, Palette.Gold, true, true, 0.8f);
            b.SignBoard(sign, 0, 1.0f, 0.56f, Palette.Ink, neon, second, glow: 0.9f);
        });
        // The second street side swaps the two sign colours, so that neighbouring signs differ.
        b.Side(1, W / 2, () =>
        {
            b.Shop(-1.4f, 1.4f, 0.22f, 0.66f, 4, second * 0.7f, Deep);
            b.SignBoard(sign, 0, 1.0f, 0.56f, Palette.Ink, second, neon, glow: 0.9f);
        });
        // Both values outlive the loop: after five storeys top is 1.25 + 5 * 0.92 = 5.85 and w is
        // the width of the last storey, 2.14. The parapet, lights and emblem are placed from them.
        float top = 1.25f, w = W;
        for (int i = 0; i < 5; i++, top += 0.92f)
        {
            // Integer division makes storeys shrink in pairs: the widths are 2.7, 2.7, 2.42, 2.42
            // and 2.14.
            w = 2.7f - 0.28f * (i / 2);
            b.Storey(w, w, top, 0.92f, i % 2 == 0 ? Night : Vector3.Lerp(Night, neon, 0.16f), Surface.Plaster, null, bevel: 0.1f);
            float y = top;
            for (int side = 0; side < 4; side++)
                b.Side(side, w / 2, () =>
                {
                    b.Row(4, w - 0.3f, y + 0.22f, 0.34f, 0.5f, Deep, null, false, false, lit: 1.3f);
                    // Only sides 0 and 1 get the line. Its colour alternates by storey, and w / 2
                    // makes it span exactly the wall that was just drawn.
                    if (side < 2)
                        b.NeonLine(i % 2 == 0 ? neon : second, 0.035f, 0.9f, V(-w / 2, y + 0.86f, 0.05f), V(w / 2, y + 0.86f, 0.05f));
                });
        }
        b.Parapet(w, w, top, 0.16f, Deep, neon * 0.8f);
        // Here w is still 2.14, so the lights stand 1.07 + 0.6 = 1.67 from the centre, just
        // outside the ground storey wall at 1.55. Their colours match the first colour of the sign
        // on that side.
        for (int side = 0; side < 2; side++)
            b.Side(side, w / 2, () => b.Light(Vector3.Transform(V(0, 0, 0.6f), b.Place),
                Vector3.TransformNormal(Vector3.UnitZ, b.Place), (side == 0 ? neon : second) * 0.8f, 4));
        // The turn of 45 degrees points the emblem at the corner between sides 0 and 1, so it can
        // be seen from both.
        b.At(0, top + 1.0f, 0, () => b.RotY(45, () =>
        {
            // The name must match an entry of Emblems.All exactly, because First throws an
            // exception when nothing is found.
            b.Scale(new(0.85f), () => Emblems.All.First(it => it.name == emblem).make(b));
            // 25 points in steps of a 24th of a turn: the last repeats the first and closes the
            // ring. It lies 0.3 behind the emblem.
            b.NeonLine(second, 0.045f, 1,
                [.. Enumerable.Range(0, 25)
                    .Select(static i => V(MathF.Cos(i * MathF.Tau / 24) * 1.08f, MathF.Sin(i * MathF.Tau / 24) * 1.08f, -0.3f))]);
        }));
    }

    /// <summary>A casino in the shape of a pyramid.</summary>
    public static void Pyramid(Building b)
    {
        const float Half = 2.75f, High = 4.6f;
        b.BoxAt(0, 0, 0, 5.8f, 0.12f, 5.8f, Deep, Surface.Slab, 0.03f);
        // The distance is 0, so each side's frame stays at the centre and z is the distance of the
        // face from the axis.
        for (int side = 0; side < 4; side++)
            b.Side(side, 0, () =>
            {
                // Perpendicular to the face, which rises by High while it moves inwards by Half:
                // swapping the two lengths gives the normal.
                var n = Vector3.Normalize(V(0, Half, High));
                const int Rows = 9;
                for (int row = 0; row < Rows; row++)
                {
                    // The casts prevent integer division, which would give 0 for low. For row 3,
                    // low is 1/3 and a is 1.83, at height 0.12 + 1.53 = 1.65. In the last row c is
                    // 0, so the quad narrows to a triangle at the tip.
                    float low = row / (float)Rows, high = (row + 1) / (float)Rows, a = Half * (1 - low), c = Half * (1 - high);
                    Vector3 color = Vector3.Lerp(Hex(0x2B2470), Hex(0x7A3FC0), low) * (row % 2 == 0 ? 1 : 1.16f);
                    b.Quad(V(-a, 0.12f + High * low, a), V(a, 0.12f + High * low, a),
                        V(c, 0.12f + High * high, c), V(-c, 0.12f + High * high, c), n, color, Surface.Paint);
                    if (row % 3 == 0)
                        b.NeonLine(row == 0 ? Palette.NGold : Palette.NCyan, 0.03f, 0.8f,
                            V(-a, 0.16f + High * low, a + 0.03f), V(a, 0.16f + High * low, a + 0.03f));
                }
                // Each side draws just one of its two slanting edges, so four sides give four
                // edges without doubles.
                b.NeonLine(Palette.NGold, 0.05f, 1, V(Half, 0.14f, Half), V(0, High + 0.12f, 0));
                if (side > 1) return;
                b.At(0, 0.12f, Half - 0.35f, () =>
                {
                    b.BoxAt(0, 0, 0, 1.7f, 1.2f, 0.9f, Palette.Gold, Surface.Metal, 0.05f);
                    b.Side(0, 0.45f, () =>
                    {
                        b.Door(0, 0.9f, 0.9f, Deep, Palette.Gold, false, true, 0.9f);
                        b.SignBoard(side == 0 ? "LUCKY" : "GULL", 0, 1.08f, 0.62f, Palette.Ink, Palette.NPink, Palette.NGold, glow: 0.9f);
                    });
                });
                // Up stays up when a side is turned about the vertical axis, so only the position
                // needs b.Place.
                b.Light(Vector3.Transform(V(0, 0, Half + 0.7f), b.Place), Vector3.UnitY, Palette.NPurple * 0.9f, 4.5f);
            });
        b.Ball(V(0, High + 0.22f, 0), 0.24f, 0.24f, 0.24f, Palette.NWhite, Surface.Lamp, 3, 1.5f);
    }

    /// <summary>A palm of neon tubes.</summary>
    public static void Palm(Building b)
    {
        b.Cyl(0, 0, 0, 0.3f, 0.26f, 0.16f, Deep, Surface.Plain, 12, 0.03f);
        b.Tube([V(0, 0.1f, 0), V(0.05f, 0.9f, 0), V(0.2f, 1.75f, 0)], 0.05f, Palette.NPink, Surface.Neon, 6, 0.45f);
        for (int i = 0; i < 7; i++)
        {
            // Fronds start at the tip of the leaning trunk, x = 0.2 and height 1.75, rise to 2.02
            // and then droop to 1.55. If the trunk's last point moves, these must move too.
            float a = i * MathF.Tau / 7 + 0.3f, x = MathF.Cos(a), z = MathF.Sin(a);
            b.Tube([V(0.2f, 1.75f, 0), V(0.2f + x * 0.38f, 2.02f, z * 0.38f), V(0.2f + x * 0.72f, 1.86f, z * 0.72f),
                V(0.2f + x * 0.86f, 1.55f, z * 0.86f)], 0.045f, i % 2 == 0 ? Palette.NGreen : Palette.NCyan, Surface.Neon, 5, 0.4f);
        }
        b.Light(default, Vector3.UnitY, Palette.NPink * 0.6f, 2.2f);
    }
}
