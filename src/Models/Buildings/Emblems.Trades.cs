/*
 * Draws trade emblems into the Building passed in as k, layering solids from the main body
 * outwards to small lit details. Positions inside a callback are relative to the enclosing At and
 * rotation calls, so a detail moves with its group. Where parts meet, their radii or depths are
 * chosen to touch or overlap, and a change to one usually needs the same change in its neighbour.
 */
using System.Numerics;

namespace Models;

public static partial class Emblems
{
    /// <summary>A flask of bubbling sauce with a chili.</summary>
    internal static void Flask(Building k) => k.At(0, -1, 0, () =>
    {
        Vector3 glass = Hex(0xBFF3E4), green = Hex(0x6BE04A);
        k.Lathe([new(0.001f, 0.02f), new(0.78f, 0.03f), new(0.86f, 0.14f), new(0.8f, 0.3f), new(0.44f, 0.98f)],
            green, Surface.Lamp, 24, 0.42f);
        k.Cyl(0, 0.96f, 0, 0.45f, 0.42f, 0.06f, Hex(0xB8FF7A), Surface.Lamp, 22, 0.02f, 0.5f);
        // Starts at radius 0.44, where the sauce profile ends, so the glass continues the slope of
        // the flask.
        k.Lathe([new(0.44f, 1.0f), new(0.27f, 1.28f), new(0.24f, 1.62f)], glass, Surface.Paint, 22);
        // The profile goes out, up and then back down to y = 1.6 at a smaller radius, which gives
        // the lip a thickness and an inner wall.
        k.Lathe([new(0.24f, 1.6f), new(0.34f, 1.64f), new(0.34f, 1.74f), new(0.22f, 1.76f), new(0.16f, 1.6f)],
            glass * 1.05f, Surface.Paint, 22);
        foreach (var (x, y, z, r) in new[] { (0f, 1.86f, 0f, 0.2f), (0.2f, 2.06f, 0.05f, 0.13f),
            (-0.14f, 2.14f, 0f, 0.1f), (0.05f, 2.3f, 0f, 0.07f) })
            k.Ball(V(x, y, z), r, r, r, Hex(0xA6FF6A), Surface.Lamp, 3, 0.5f);
        // the chili
        k.At(0, 0.42f, 0.64f, () => k.RotX(-28, () =>
        {
            // The factor runs from 1.1 at the stem to 0.15 at the tip, so the radius of 0.12 goes
            // from 0.132 to 0.018.
            k.Tube([V(-0.3f, 0.14f, 0), V(-0.14f, -0.02f, 0.03f), V(0.1f, -0.06f, 0.03f), V(0.36f, 0.08f, 0)],
                0.12f, Hex(0xE6283A), Surface.Lamp, 9, 0.4f, static t => 1.1f - 0.95f * t);
            k.Tube([V(-0.3f, 0.14f, 0), V(-0.38f, 0.28f, 0)], 0.045f, Hex(0x1F7A3A), Surface.Paint, 6);
        }));
        // Depth falls as height grows, to follow the flask's sloping wall: y = 0.3 gives z = 0.53
        // and y = 0.75 gives 0.395.
        foreach (var (x, y, r) in new[] { (-0.4f, 0.75f, 0.06f), (0.3f, 0.8f, 0.05f), (0.42f, 0.3f, 0.07f) })
            k.Ball(V(x, y, 0.62f - y * 0.3f), r, r, r * 0.6f, Hex(0xD8FFB0), Surface.Lamp, 2, 0.6f);
    });

    /// <summary>A washing machine full of banknotes.</summary>
    internal static void Washer(Building k, Vector3 body)
    {
        var blue = Hex(0x2EB5E0);
        k.RoundedBox(V(0, -0.05f, 0), V(1.7f, 1.9f, 1.2f), 0.16f, body, Surface.Paint, 2);
        k.Box(-0.78f, 0.56f, 0.5f, 0.78f, 0.82f, 0.63f, blue, Surface.Paint, 0.05f);
        k.At(0, -0.18f, 0.58f, () => k.RotX(90, () =>
        {
            k.Cyl(0, 0, 0, 0.64f, 0.62f, 0.1f, Hex(0xB9C7DA), Surface.Metal, 28, 0.03f);
            k.Cyl(0, 0.05f, 0, 0.5f, 0.5f, 0.07f, Hex(0x24B4F0), Surface.Lamp, 28, 0.03f, 0.5f);
        }));
        // 1.26 radians is about 72 degrees, so each note's tilt advances with its place on the
        // circle. A note's corner reaches about 0.26 + 0.19 = 0.45 from the centre, within the
        // glass radius of 0.5, and z = 0.71 is just in front of the glass, which ends at 0.70.
        for (int i = 0; i < 5; i++)
            k.At(MathF.Cos(i * 1.26f) * 0.26f, -0.18f + MathF.Sin(i * 1.26f) * 0.26f, 0.71f, () => k.RotZ(i * 72 + 20, () =>
            {
                k.Box(-0.17f, -0.09f, 0, 0.17f, 0.09f, 0.03f, Hex(0x62D052), Surface.Lamp, 0.01f, 0.35f);
                k.Box(-0.05f, -0.05f, 0.01f, 0.05f, 0.05f, 0.04f, Hex(0xF4FFD0), Surface.Lamp, 0.01f, 0.35f);
            }));
        foreach (var (x, c) in new[] { (-0.58f, Hex(0xFF3D5A)), (-0.36f, Hex(0xFFD23F)) })
            k.Ball(V(x, 0.69f, 0.64f), 0.075f, 0.075f, 0.05f, c, Surface.Lamp, 3, 0.8f);
        k.Box(0.1f, 0.63f, 0.6f, 0.64f, 0.75f, 0.65f, Palette.Ink, Surface.Paint, 0.01f);
        foreach (var (x, y, z, r) in new[] { (0.72f, 1.04f, 0.3f, 0.22f), (0.42f, 1.16f, 0.1f, 0.16f),
            (0.9f, 0.78f, 0.42f, 0.12f), (-0.66f, 1.02f, 0.2f, 0.15f), (0.64f, 1.38f, 0.2f, 0.1f) })
            k.Ball(V(x, y, z), r, r, r, Hex(0xCFF6FF), Surface.Paint);
    }

    /// <summary>Three golden balls, the traditional sign of pawnbrokers.</summary>
    internal static void Balls(Building k)
    {
        Vector3 gold = Hex(0xFFC21A);
        k.Cyl(0, -1, 0, 0.12f, 0.1f, 1.75f, Palette.Dark, Surface.Metal, 10);
        k.Tube([V(-0.62f, 0.42f, 0), V(-0.5f, 0.72f, 0), V(0, 0.86f, 0), V(0.5f, 0.72f, 0), V(0.62f, 0.42f, 0)],
            0.075f, Palette.Dark, Surface.Metal, 8);
        // The outer balls reach up to y = 0.56 and so swallow the ends of the bracket at 0.42. The
        // lower ball sits forward, about 0.88 from each of the others; under 0.84, twice the
        // radius, they would cut into each other.
        foreach (var (x, y, z) in new[] { (-0.62f, 0.14f, 0f), (0.62f, 0.14f, 0f), (0f, -0.42f, 0.28f) })
        {
            k.Ball(V(x, y, z), 0.42f, 0.42f, 0.42f, gold, Surface.Metal);
            // The offset is the same for each ball, so the highlights agree on a light from the
            // upper left.
            k.Ball(V(x - 0.13f, y + 0.17f, z + 0.32f), 0.09f, 0.06f, 0.03f, Hex(0xFFF3B0), Surface.Lamp, 3, 1);
        }
        k.Ball(V(0, 0.94f, 0), 0.13f, 0.13f, 0.13f, gold, Surface.Metal);
    }
}
