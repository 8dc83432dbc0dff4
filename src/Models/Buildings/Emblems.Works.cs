/*
 * Draws emblems of workshops and savings into the Building passed in as k. Paired parts come from
 * a loop over s = -1 and 1, which mirrors positions, and angles where needed, across z = 0. The
 * press differs from the rest in that it computes its sheet as flat strips along a path, with
 * normals derived from each strip. Callbacks that use a for-loop variable depend on being run
 * before the loop moves on.
 */
using System.Numerics;

namespace Models;

public static partial class Emblems
{
    /// <summary>A tank with parts of other vehicles.</summary>
    internal static void Tank(Building k) => k.At(0, -0.75f, 0, () => k.RotY(-38, () =>
    {
        Vector3 green = Hex(0x7E9A4A), dark = Hex(0x3A3560), steel = Hex(0xB9C4DA);
        foreach (int s in new[] { -1, 1 })
        {
            k.At(0, 0.26f, s * 0.52f,
                () => k.Extrude([new(-0.95f, 0.05f), new(-0.75f, -0.24f), new(0.75f, -0.24f), new(1.0f, 0.1f),
                    new(0.9f, 0.24f), new(-0.85f, 0.24f)], -0.15f, 0.15f, dark, Surface.Plain, 0.05f));
            // Wheels stand at x = -0.6, -0.2, 0.2 and 0.6. Turning by s * 90 points the narrower,
            // bevelled end of each wheel outwards on both sides; a fixed 90 would turn one side's
            // wheels inwards.
            for (int i = 0; i < 4; i++)
                k.At(-0.6f + i * 0.4f, 0.2f, s * 0.68f,
                    () => k.RotX(s * 90, () => k.Cyl(0, 0, 0, 0.16f, 0.15f, 0.05f, steel, Surface.Metal, 14, 0.02f)));
        }
        k.Extrude([new(-0.92f, 0.3f), new(-0.85f, 0.66f), new(0.6f, 0.66f), new(1.0f, 0.44f), new(0.95f, 0.3f)],
            -0.5f, 0.5f, green, Surface.Paint, 0.05f);
        k.RoundedBox(V(-0.1f, 0.86f, 0), V(1.0f, 0.46f, 0.8f), 0.18f, green * 1.08f, Surface.Paint, 3);
        k.Cyl(-0.25f, 1.05f, 0, 0.22f, 0.2f, 0.1f, green * 0.8f, Surface.Paint, 16);
        k.Tube([V(0.3f, 0.9f, 0), V(1.16f, 1.02f, 0)], 0.1f, green * 0.85f, Surface.Metal, 10);
        // The muzzle lies on the barrel's own line: at x = 1.06 that line is at y = 1.006, and
        // extended to 1.3 it is at 1.04. Changing the slope of one means recomputing the other.
        k.Tube([V(1.06f, 1.005f, 0), V(1.3f, 1.04f, 0)], 0.145f, dark, Surface.Metal, 10);
        k.At(0.1f, 0.9f, 0.42f, () => k.Extrude(StarOutline(0.17f, 0.075f), 0, 0.02f, Hex(0xFFC845), Surface.Lamp, 0, 0.4f));
        k.Box(-0.6f, 0.4f, 0.48f, -0.1f, 0.62f, 0.53f, Hex(0xF27B35), Surface.Paint, 0.01f); // the door of another vehicle
        k.Cyl(-0.5f, 1.1f, -0.2f, 0.015f, 0.01f, 0.6f, steel, Surface.Metal, 5);
    }));

    /// <summary>A printing press: two rollers and the sheet that comes out between them.</summary>
    internal static void Press(Building k)
    {
        Vector3 frame = Hex(0x3F55A0), roller = Hex(0xD5DEEE), paper = Hex(0x6CD65C);
        foreach (int s in new[] { -1, 1 })
            k.Extrude([new(-0.55f, -1), new(0.62f, -1), new(0.46f, 0.6f), new(-0.4f, 0.6f)],
                s * 0.88f - 0.09f, s * 0.88f + 0.09f, frame, Surface.Paint, 0.04f);
        // The axes are 0.70 apart and the radii add up to 0.68, which leaves a slit from y = -0.08
        // to -0.06 at x = 0. The sheet passes there at about -0.063.
        foreach (var (x, y, r) in new[] { (0f, 0.28f, 0.34f), (0.04f, -0.42f, 0.34f) })
            k.At(x, y, 0, () => k.RotX(90, () =>
            {
                // The roller spans z = -0.8 to 0.8, so it ends just inside the frames, whose inner
                // faces are at 0.79.
                k.Cyl(0, -0.8f, 0, r, r, 1.6f, roller, Surface.Metal, 22, 0.03f, bottom: true);
                foreach (int s in new[] { -1, 1 })
                    k.Cyl(0, s * 0.93f - 0.09f, 0, 0.14f, 0.14f, 0.18f, Palette.Gold, Surface.Metal, 12, 0.02f, bottom: true);
            }));
        // the sheet with printed banknotes
        Vector2[] way = [new(-0.5f, -0.08f), new(0.1f, -0.06f), new(0.5f, -0.1f),
            new(0.78f, -0.32f), new(0.92f, -0.66f), new(1.14f, -0.9f), new(1.5f, -0.96f)];
        // Seven points give six strips. Neighbouring points must differ, or the cross product is
        // zero and normalizing it yields NaN.
        for (int i = 0; i + 1 < way.Length; i++)
        {
            // The cross product of +z with a step towards +x points to +y, so up faces upwards
            // only while the path runs from left to right.
            Vector3 a = V(way[i].X, way[i].Y, -0.66f), b = V(way[i + 1].X, way[i + 1].Y, -0.66f),
                across = V(0, 0, 1.32f), up = Vector3.Normalize(Vector3.Cross(across, b - a));
            k.Quad(a, b, b + across, a + across, up, paper, Surface.Lamp, 0.35f);
            // The same corners are drawn again with the opposite normal, which gives the sheet a
            // darker, unlit underside.
            k.Quad(a, b, b + across, a + across, -up, paper * 0.6f, Surface.Cloth);
            for (int note = 0; note < 3; note++)
            {
                // Notes are centred at z = -0.44, 0 and 0.44, each as long as 60% of the strip.
                // The lift of 0.012 along the normal keeps them from lying in the plane of the
                // paper and flickering.
                Vector3 middle = (a + b) / 2 + V(0, 0, 0.22f + note * 0.44f) + up * 0.012f, half = (b - a) * 0.3f, wide = V(0, 0, 0.15f);
                k.Quad(middle - half - wide, middle + half - wide, middle + half + wide,
                    middle - half + wide, up, Hex(0xF2FFCF), Surface.Lamp, 0.35f);
            }
        }
    }

    /// <summary>Bottles of sauce in different colours on a conveyor belt.</summary>
    internal static void BottleLine(Building k)
    {
        k.Box(-1.2f, -1, -0.36f, 1.2f, -0.72f, 0.36f, Hex(0x3A3560), Surface.Metal, 0.05f);
        for (int i = 0; i < 9; i++)
            k.At(-1.08f + i * 0.27f, -0.86f, 0.37f,
                () => k.RotX(90, () => k.Cyl(0, 0, 0, 0.1f, 0.09f, 0.05f, Hex(0xB9C4DA), Surface.Metal, 10, 0.01f)));
        Vector3[] sauces = [Hex(0xFFB01F), Hex(0xE6283A), Hex(0x56C23E)];
        // The callback indexes sauces with the loop variable itself; if it ran after the loop, i
        // would be 3 and out of range. The bottles stand on the belt's top at y = -0.72, and
        // scaling inside At enlarges the middle one from its base.
        for (int i = 0; i < 3; i++)
            k.At((i - 1) * 0.76f, -0.72f, 0, () => k.Scale(new(i == 1 ? 1.14f : 1), () =>
            {
                k.Lathe([new(0.3f, 0), new(0.33f, 0.05f), new(0.33f, 0.74f), new(0.27f, 0.92f), new(0.12f, 1.1f), new(0.11f, 1.28f)],
                    sauces[i], Surface.Lamp, 20, 0.35f);
                k.Cyl(0, 1.24f, 0, 0.145f, 0.13f, 0.2f, Hex(0xFFF3D6), Surface.Paint, 14, 0.03f);
                // The label is a sleeve 0.015 outside the bottle's radius of 0.33, with its edges
                // drawn in to 0.335.
                k.Lathe([new(0.335f, 0.2f), new(0.345f, 0.22f), new(0.345f, 0.62f), new(0.335f, 0.64f)], Hex(0xFFF3D6), Surface.Plain, 20);
                k.Ball(V(0, 0.42f, 0.335f), 0.11f, 0.11f, 0.03f, sauces[i], Surface.Lamp, 3, 0.35f);
            }));
    }

    /// <summary>A piggy bank with a coin in its slot.</summary>
    internal static void Pig(Building k, Vector3 body) => k.At(0, -0.55f, 0, () => k.RotY(-36, () =>
    {
        k.RoundedBox(V(-0.05f, 0.42f, 0), V(1.75f, 1.2f, 1.2f), 0.58f, body, Surface.Paint, 4);
        // Turning by -90 about z sends local +y to +x, so the snout grows forwards from x = 0.78
        // to 1.04, just behind the nostrils at 1.05.
        k.At(0.78f, 0.42f, 0, () => k.RotZ(-90, () => k.Cyl(0, 0, 0, 0.32f, 0.28f, 0.26f, body * 0.95f, Surface.Paint, 18, 0.05f)));
        foreach (int s in new[] { -1, 1 })
        {
            k.Ball(V(1.05f, 0.44f, s * 0.1f), 0.03f, 0.07f, 0.05f, Hex(0x8A3B5C), Surface.Plain, 2);
            k.Ball(V(0.66f, 0.72f, s * 0.33f), 0.06f, 0.08f, 0.06f, Palette.Ink, Surface.Paint, 3);
            // The inner tilt by s * 22 spreads the ears apart, one to each side; the outer turn
            // then leans both forwards.
            k.At(0.42f, 0.92f, s * 0.34f,
                () => k.RotZ(-24, () => k.RotX(s * 22,
                    () => k.Extrude([new(-0.2f, 0), new(0.2f, 0), new(0.06f, 0.4f)], -0.05f, 0.05f, body * 0.92f, Surface.Paint, 0.03f))));
            foreach (float x in new[] { -0.5f, 0.42f })
                k.Cyl(x, -0.42f, s * 0.32f, 0.17f, 0.2f, 0.5f, body * 0.92f, Surface.Paint, 14, 0.04f);
        }
        // Twelve points, 1.1 radians apart, wind a coil of almost two turns around the x axis
        // while moving back from x = -0.95 to -1.17.
        k.Tube([.. Enumerable.Range(0, 12)
            .Select(i => V(-0.95f - i * 0.02f, 0.6f + 0.13f * MathF.Sin(i * 1.1f), 0.13f * MathF.Cos(i * 1.1f)))],
            0.045f, body * 0.9f, Surface.Paint, 6);
        k.Box(-0.26f, 1.0f, -0.05f, 0.26f, 1.035f, 0.05f, Palette.Ink, Surface.Plain, 0);
        k.At(0, 1.26f, 0, () => k.RotX(90, () =>
        {
            // The coin's lower edge is at 1.26 - 0.3 = 0.96, below the top of the body at 1.02, so
            // it looks half inserted. Its thickness of 0.1 equals the slot's width.
            k.Cyl(0, -0.05f, 0, 0.3f, 0.3f, 0.1f, Palette.Gold, Surface.Metal, 22, 0.03f, bottom: true);
            k.Cyl(0, 0.03f, 0, 0.21f, 0.21f, 0.04f, Hex(0xFFE680), Surface.Lamp, 20, 0.01f, 0.4f);
        }));
    }));
}
