/*
 * Builds a doughnut shop and a van, each from primitives plus details placed by hand. Doughnuts
 * works in a shifted frame for the shop and its roof figure, then returns to the outer frame for
 * the cones and the light. Van lets Vehicles.Van draw the body first and lays its markings on top,
 * so their coordinates depend on the size of that body.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings and vehicles of the police, which are the same in all cities.</summary>
static class Precinct
{
    static readonly Vector3 Navy = Hex(0x24408C), Pink = Hex(0xFF8FC0), Dough = Hex(0xE8AC62);

    /// <summary>A doughnut shop, where the police wait.</summary>
    public static void Doughnuts(Building b)
    {
        b.At(-0.1f, 0, -0.3f, () =>
        {
            b.Plinth(2.2f, 1.6f, 0.1f, Palette.StoneD);
            b.BoxAt(0, 0, 0, 2.1f, 1.1f, 1.5f, Hex(0xFFF0DC), Surface.Siding, 0.04f);
            b.Side(0, 0.75f, () =>
            {
                b.Shop(-0.95f, 0.35f, 0.24f, 0.5f, 2, Navy, Pink);
                b.Door(0.7f, 0.36f, 0.8f, Navy, Palette.White, light: 0.7f);
                b.Awning(-1.05f, 1.05f, 1.04f, 0.18f, 0.34f, Pink, Palette.White, 9);
            });
            b.Side(1, 1.05f, () => b.Window(0, 0.4f, 0.7f, 0.44f, Navy));
            b.BoxAt(0, 1.08f, 0, 2.26f, 0.12f, 1.66f, Pink, Surface.Plain, 0.03f, bottom: true);
            // The ring is modelled lying flat, then RotX stands it up and RotY turns it to the
            // corner between sides 0 and 1. Its outer radius is 0.56 + 0.3 = 0.86, so it sinks
            // 0.06 into the roof, which ends at 1.2.
            b.At(0, 2.0f, 0, () => b.RotY(45, () => b.RotX(90, () =>
            {
                // Thirteen points in steps of a twelfth of a turn, so the last meets the first and
                // closes the cross-section.
                b.Lathe([.. Enumerable.Range(0, 13)
                    .Select(static i => new Vector2(0.56f + MathF.Cos(i * MathF.Tau / 12) * 0.3f, MathF.Sin(i * MathF.Tau / 12) * 0.26f))],
                    Dough, Surface.Plain, 26);
                // Half a circle only, slightly larger than the dough and raised by 0.04, so the
                // icing covers one face, the one that is turned outwards.
                b.Lathe([.. Enumerable.Range(0, 8)
                    .Select(static i => new Vector2(0.56f + MathF.Cos(i * MathF.PI / 7) * 0.31f,
                        0.04f + MathF.Sin(i * MathF.PI / 7) * 0.26f))], Pink, Surface.Paint, 26);
                Vector3[] sprinkles = [Palette.White, Palette.NGold, Hex(0x2CB8D8), Palette.Green];
                // The turn is around the axis of the ring. i % 3 picks a radius of 0.43, 0.56 or
                // 0.69, and i % 4 the colour. At height 0.3 the sprinkles sit on the crest of the
                // icing.
                for (int i = 0; i < 22; i++)
                    b.RotY(i * 137.5f,
                        () => b.Ball(V(0.56f + i % 3 * 0.13f - 0.13f, 0.3f, 0), 0.06f, 0.03f, 0.025f, sprinkles[i % 4], Surface.Paint, 2));
            })));
            foreach (int s in new[] { -1, 1 })
                b.BoxAt(s * 0.8f, 1.18f, 0.6f, 0.26f, 0.16f, 0.16f, s < 0 ? Palette.NRed : Hex(0x2C6CFF), Surface.Lamp, 0.03f, 1.2f);
        });
        foreach (float x in new[] { -0.9f, -0.4f, 0.1f, 0.6f })
            b.At(x, 0, 1.2f, () => b.Cyl(0, 0, 0, 0.1f, 0.015f, 0.28f, Hex(0xFF7A2A), Surface.Paint, 10));
        b.Light(V(0, 0, 1), Vector3.UnitY, Palette.NPink * 0.7f, 2.4f);
    }

    /// <summary>A police van.</summary>
    public static void Van(ModelBuilder k)
    {
        Vehicles.Van(k, Navy);
        foreach (int s in new[] { -1, 1 })
        {
            // A strip 0.012 thick, centred on z = 0.455 or -0.455, so that it shows on the outside
            // of the body.
            k.Box(-0.98f, 0.3f, s * 0.455f - 0.006f, 0.86f, 0.52f, s * 0.455f + 0.006f, Palette.White, Surface.Paint, 0);
            // The star is extruded towards positive z, so on the far side it is turned by 180
            // degrees to face outwards.
            k.At(-0.4f, 0.76f, s * 0.46f, () => k.RotY(s > 0 ? 0 : 180,
                () => k.Extrude(Emblems.StarOutline(0.15f, 0.07f), 0, 0.01f, Palette.Gold, Surface.Metal, 0)));
            // The bounds are exchanged for the second lamp, so the smaller z still comes first. A
            // gap of 0.06 stays between red and blue.
            k.Box(0.12f, 1.05f, s > 0 ? 0.03f : -0.32f, 0.28f, 1.15f, s > 0 ? 0.32f : -0.03f,
                s > 0 ? Palette.NRed : Hex(0x2C6CFF), Surface.Lamp, 0.02f, 1.3f);
        }
    }
}
