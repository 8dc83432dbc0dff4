/*
 * Builds five icon shapes out of boxes, cylinders and extruded outlines, adding them to the
 * Building that is passed in and keeping no state. The table All holds these methods as delegates,
 * so the geometry appears only when an entry is invoked. Rotations, shifts and scales take a
 * lambda and act on what is built within it; where they are nested, the innermost acts first.
 * Depth runs along z towards the viewer, so details get a higher z than the face they lie on.
 */
using System.Numerics;

namespace Models;

/// <summary>Icons for the home button and for information, and of the hood editor.</summary>
public static partial class Icons
{
    static void Info(Building k)
    {
        // A quarter turn about x carries y to z, so the heights of these cylinders become depth.
        // The blue disc ends at 0.02 + 0.1 = 0.12, and the box of the letter starts at 0.1, sunk
        // slightly into it.
        k.RotX(90, () =>
        {
            k.Cyl(0, -0.14f, 0, 0.98f, 0.98f, 0.2f, White, Surface.Paint, 34, 0.06f, bottom: true);
            k.Cyl(0, 0.02f, 0, 0.8f, 0.8f, 0.1f, Blue, Surface.Paint, 32, 0.03f);
        });
        k.Ball(V(0, 0.42f, 0.16f), 0.17f, 0.17f, 0.09f, White, Surface.Paint);
        k.Box(-0.14f, -0.52f, 0.1f, 0.14f, 0.14f, 0.26f, White, Surface.Paint, 0.05f, bottom: true);
    }

    static void Home(Building k) => k.RotY(-24, () =>
    {
        Vector3 wall = Hex(0xFFE3B5), door = Hex(0x7A4630), glass = Hex(0x6FD6FF);
        // At x = 0.6 the roof is still about 0.38 high, so the chimney's lower end at 0.2 stays
        // hidden inside it.
        k.Box(0.34f, 0.2f, -0.3f, 0.6f, 0.94f, -0.04f, Hex(0xE07A4E), Surface.Paint, 0.04f, bottom: true);
        k.Box(-0.72f, -0.95f, -0.46f, 0.72f, 0.1f, 0.46f, wall, Surface.Paint, 0.05f, bottom: true);
        k.Extrude([new(-0.98f, 0.02f), new(0.98f, 0.02f), new(0, 0.95f)], -0.62f, 0.62f, Hot, Surface.Paint, 0.08f);
        k.Box(-0.2f, -0.95f, 0.44f, 0.2f, -0.26f, 0.52f, door, Surface.Paint, 0.03f);
        foreach (int s in new[] { -1, 1 })
            k.Box(s * 0.46f - 0.13f, -0.5f, 0.44f, s * 0.46f + 0.13f, -0.22f, 0.5f, glass, Surface.Paint, 0.02f);
    });

    /// <summary>A bin with its lid lifted.</summary>
    static void Bin(Building k) => k.RotX(14, () =>
    {
        Vector3 tin = Hex(0xB9C7DE), dark = Hex(0x8A9AB8);
        k.Cyl(0, -0.95f, 0, 0.52f, 0.68f, 1.25f, tin, Surface.Metal, 24, 0.04f, bottom: true);
        // Ribs stand at -54, -27, 0, 27 and 54 degrees, which covers the front of the bin and
        // leaves its back plain.
        for (int i = -2; i <= 2; i++) k.RotY(i * 27, () => k.Box(-0.04f, -0.78f, 0.56f, 0.04f, 0.14f, 0.68f, dark, Surface.Metal, 0.02f));
        k.At(0.06f, 0.42f, 0, () => k.RotZ(-10, () =>
        {
            k.Cyl(0, 0, 0, 0.78f, 0.7f, 0.16f, Hot, Surface.Paint, 26, 0.04f, bottom: true);
            k.Box(-0.2f, 0.14f, -0.08f, 0.2f, 0.3f, 0.08f, Hot * 0.8f, Surface.Paint, 0.05f);
        }));
    });

    /// <summary>A floppy disk, for saving.</summary>
    static void Disk(Building k) => k.RotY(-16, () =>
    {
        k.Extrude([new(-0.9f, -0.9f), new(0.9f, -0.9f), new(0.9f, 0.66f), new(0.66f, 0.9f), new(-0.9f, 0.9f)],
            -0.12f, 0.12f, Blue, Surface.Paint, 0.06f);
        k.Box(-0.48f, 0.3f, 0.1f, 0.48f, 0.88f, 0.18f, Hex(0xC3D0E6), Surface.Metal, 0.03f);
        k.Box(0.14f, 0.4f, 0.16f, 0.36f, 0.78f, 0.2f, Hex(0x4A5A7A), Surface.Metal, 0.01f);
        k.Box(-0.62f, -0.84f, 0.1f, 0.62f, 0.08f, 0.17f, White, Surface.Paint, 0.03f);
        for (int i = 0; i < 3; i++)
            k.Box(-0.46f, -0.2f - i * 0.24f, 0.16f, i == 2 ? 0.1f : 0.46f, -0.1f - i * 0.24f, 0.2f,
                i == 0 ? Hot : Hex(0x9A90C0), Surface.Paint, 0.01f);
    });

    /// <summary>Three hoods above each other. The uppermost one has streets and buildings.</summary>
    static void Layouts(Building k) => k.RotX(32, () => k.RotY(45, () => k.Scale(new(0.84f), () =>
    {
        Vector3[] grounds = [Hex(0xB08AE8), Hex(0x5FB8F0), Hex(0x6FD05A)];
        // The slabs start at -0.78, -0.22 and 0.34. The loop has a single i that the lambda
        // captures, so At must run the lambda before i advances; run afterwards, it would index
        // grounds with 3.
        for (int i = 0; i < 3; i++)
            k.At(0, -0.78f + i * 0.56f, 0, () =>
            {
                k.Box(-0.7f, 0, -0.7f, 0.7f, 0.16f, 0.7f, grounds[i], Surface.Paint, 0.05f, bottom: true);
                if (i < 2) return;
                k.Box(-0.7f, 0.15f, -0.12f, 0.7f, 0.19f, 0.12f, White, Surface.Paint, 0.01f);
                k.Box(-0.12f, 0.15f, -0.7f, 0.12f, 0.19f, 0.7f, White, Surface.Paint, 0.01f);
                k.Box(-0.54f, 0.16f, 0.24f, -0.24f, 0.5f, 0.54f, Hot, Surface.Paint, 0.04f);
                k.Box(0.24f, 0.16f, -0.54f, 0.54f, 0.62f, -0.24f, Gold, Surface.Paint, 0.04f);
            });
    })));
}
