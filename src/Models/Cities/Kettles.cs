/*
 * Draws the factories, gasometer, boilers and coal wagons of an industrial city into the Building
 * that the caller passes in. The public methods stand alone and share just the colours below; Mill
 * also calls the private Chimney. Mill and Kettle set b.Smoke besides drawing, and that point is
 * written by hand, so it must follow when the chimney or the spout moves. Upright shapes such as
 * cylinders and lathed profiles are laid on their side with RotX or RotZ where a wheel or valve
 * needs it.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of Kettle Flats, an industrial city.</summary>
static class Kettles
{
    static readonly Vector3 Red = Hex(0xB24F38), Dark = Hex(0x6E342C), Cream = Hex(0xEAD6B8), Copper = Hex(0xD06A3C), Rust = Hex(0x9A5536);

    /// <summary>A factory with a sawtooth roof and a smoking chimney.</summary>
    public static void Mill(Building b)
    {
        const float W = 3.3f, High = 1.55f;
        b.Plinth(W, W, 0.14f, Dark);
        b.BoxAt(0, 0, 0, W, High, W, Red, Surface.Brick, 0.03f);
        b.BoxAt(0, High - 0.1f, 0, W + 0.14f, 0.14f, W + 0.14f, Cream, Surface.Plain, 0.03f, bottom: true);
        for (int side = 0; side < 4; side++)
            b.Side(side, W / 2, () =>
            {
                // Five pillars mark the ends of four bays, at -1.65, -0.825, 0, 0.825 and 1.65, so
                // the outer two sit on the corners.
                for (int i = 0; i <= 4; i++)
                    b.Box(-W / 2 + i * W / 4 - 0.09f, 0.1f, 0,
                        -W / 2 + i * W / 4 + 0.09f, High - 0.1f, 0.09f, Dark * 1.15f, Surface.Brick, 0.01f);
                if (side == 0) b.Roller(-0.66f, 0.66f, 0.98f, Hex(0x3F7F86), Cream);
                // The roller door takes the two middle bays of side 0, so only bays 0 and 3 get
                // windows there; the other sides fill all four. A window sits in the middle of its
                // bay, for bay 0 at -1.65 + 0.5 * 0.825 = -1.24.
                for (int i = 0; i < 4; i++) if (side != 0 || i is 0 or 3)
                    b.Window(-W / 2 + (i + 0.5f) * W / 4, 0.42f, 0.44f, 0.74f, Cream, lit: 1.4f);
            });
        for (int i = 0; i < 3; i++)
        { // a tooth of the sawtooth roof, with glass on the steep side
            // Each tooth is 1.1 wide and has its peak 0.08 before its right end, which makes the
            // right side the steep one. The glass is drawn as a front and then turned by Side(1,
            // 0) to face that way.
            float x = -W / 2 + i * W / 3;
            b.Extrude([new(x, High), new(x + W / 3, High), new(x + W / 3 - 0.08f, High + 0.78f)],
                -W / 2 + 0.04f, W / 2 - 0.04f, Red, Surface.Brick, 0.02f, edge: Hex(0x7A7C8C), edgeSurface: Surface.Corrugated);
            b.At(x + W / 3 - 0.02f, 0, 0,
                () => b.Side(1, 0,
                    () => b.Box(-W / 2 + 0.2f, High + 0.12f, 0, W / 2 - 0.2f, High + 0.62f, 0.03f, Hex(0xFFCF7A), Surface.Lamp, 0, 0.4f)));
        }
        Chimney(b, -1.2f, -1.2f, 4.9f);
        // The smoke starts at the chimney's mouth. The numbers repeat the call above in another
        // order: Chimney takes x, z and height, while the point is x, y, z.
        b.Smoke = V(-1.2f, 4.9f, -1.2f);
    }

    /// <summary>
    /// Sets a round, tapering shaft on a square base. The shaft starts at 1.8, inside the base that
    /// ends at 1.9, so high must be more than 1.8 for it to have a height. The bands sit at
    /// fractions of the shaft: with high = 4.9, the upper one is at 1.8 + 3.1 * 0.9 = 4.59.
    /// </summary>
    static void Chimney(Building b, float x, float z, float high)
    {
        b.BoxAt(x, 0, z, 0.8f, 1.9f, 0.8f, Dark * 1.2f, Surface.Brick, 0.03f);
        b.Cyl(x, 1.8f, z, 0.34f, 0.24f, high - 1.8f, Red, Surface.Brick, 16, 0);
        foreach (float y in new[] { 0.55f, 0.9f })
            b.Cyl(x, 1.8f + (high - 1.8f) * y, z, 0.33f, 0.33f, 0.16f, Cream, Surface.Plain, 16, 0.02f, bottom: true, top: Palette.Ink);
    }

    /// <summary>
    /// Puts a tank with a domed lid inside a round frame of ten posts. The frame's radius of 1.62
    /// lies between the tank's 1.42 and the base's 1.7, so the posts stand on the base and clear of
    /// the tank.
    /// </summary>
    public static void Gasometer(Building b)
    {
        b.Cyl(0, 0, 0, 1.72f, 1.7f, 0.24f, Palette.StoneD, Surface.Plain, 30, 0.04f);
        b.Cyl(0, 0.2f, 0, 1.42f, 1.42f, 1.7f, Hex(0x4E8E93), Surface.Corrugated, 32, 0.03f);
        b.Lathe([new(1.46f, 1.88f), new(1.4f, 1.98f), new(0.8f, 2.22f), new(0.001f, 2.3f)], Hex(0x66A9AC), Surface.Metal, 32);
        for (int i = 0; i < 10; i++)
        {
            // Each turn draws one post and its links to the next. For the last post, next is a
            // full circle, which is the first post's place again, so the ring closes without a
            // special case.
            float a = i * MathF.Tau / 10, next = a + MathF.Tau / 10;
            Vector3 At(float angle, float y) => V(MathF.Cos(angle) * 1.62f, y, MathF.Sin(angle) * 1.62f);
            b.Tube([At(a, 0.2f), At(a, 3.1f)], 0.06f, Rust, Surface.Paint, 6);
            foreach (float y in new[] { 1.1f, 2.1f, 3.05f }) b.Tube([At(a, y), At(next, y)], 0.045f, Rust, Surface.Paint, 5);
            b.Tube([At(a, 2.1f), At(next, 3.05f)], 0.022f, Rust * 1.2f, Surface.Paint, 4);
            if (i % 2 == 0) b.Ball(At(a, 3.2f), 0.07f, 0.07f, 0.07f, Palette.NOrange, Surface.Lamp, 2, 1.2f);
        }
    }

    /// <summary>Three copper boilers that are connected by pipes.</summary>
    public static void Boilers(Building b)
    {
        b.BoxAt(0, 0, 0, 2.7f, 0.12f, 2.7f, Hex(0x8C8088), Surface.Slab, 0.02f);
        // Each tuple holds the centre, radius and height of a boiler; the dome, bands and flue
        // follow from radius and height. The pipes below have fixed coordinates and don't move
        // along.
        foreach (var (x, z, r, high) in new[] { (-0.65f, -0.6f, 0.56f, 1.9f), (0.65f, -0.7f, 0.48f, 1.5f), (-0.7f, 0.72f, 0.46f, 1.2f) })
        {
            b.At(x, 0, z, () =>
            {
                b.Lathe([new(r, 0.1f), new(r, high), new(r * 0.75f, high + 0.22f), new(0.001f, high + 0.3f)], Copper, Surface.Metal, 22);
                foreach (float y in new[] { 0.32f, high - 0.1f })
                    b.Cyl(0, y, 0, r + 0.03f, r + 0.03f, 0.08f, Rust, Surface.Metal, 22, 0.01f);
                b.Cyl(0, high + 0.2f, 0, 0.09f, 0.09f, 0.5f, Palette.SteelD, Surface.Metal, 10);
            });
        }
        // The pipe starts 0.4 from the centre of the first boiler, inside its radius of 0.56, so
        // its open end is hidden.
        b.Tube([V(-0.65f, 1.5f, -0.2f), V(-0.65f, 1.5f, 0.35f), V(0.65f, 1.5f, 0.35f), V(0.65f, 0.2f, 0.35f)],
            0.12f, Hex(0x3F9A86), Surface.Paint, 8);
        b.Tube([V(1.15f, 0.15f, -1.2f), V(1.15f, 0.9f, -1.2f), V(1.15f, 0.9f, 1.2f), V(1.15f, 0.15f, 1.2f)],
            0.1f, Hex(0xE8A23A), Surface.Paint, 8);
        // The valve wheel is turned to face the front and sits just before the pipe, whose surface
        // is at z = 0.35 + 0.12 = 0.47.
        b.At(0.65f, 0.75f, 0.5f,
            () => b.RotX(90, () => b.Lathe([new(0.2f, 0), new(0.25f, 0.04f), new(0.2f, 0.08f)], Hex(0xE23B45), Surface.Paint, 16)));
    }

    /// <summary>A railway wagon full of coal.</summary>
    public static void Wagon(Building b, Vector3 paint)
    {
        // The wheels are cylinders turned about z, so that their axles run across the wagon.
        foreach (int s in new[] { -1, 1 })
            foreach (float z in new[] { -0.62f, 0.62f })
                b.At(s * 0.42f, 0.2f, z,
                    () => b.RotZ(90, () => b.Cyl(0, -0.04f, 0, 0.2f, 0.2f, 0.08f,
                        Palette.Ink, Surface.Metal, 14, 0.02f, top: Palette.Steel, bottom: true)));
        b.BoxAt(0, 0.26f, 0, 0.9f, 0.14f, 2.0f, Palette.Dark, Surface.Metal, 0.03f);
        b.At(0, 0.38f, 0, () => b.Extrude([new(-0.4f, 0), new(0.4f, 0), new(0.56f, 0.62f), new(-0.56f, 0.62f)],
            -0.92f, 0.92f, paint, Surface.Corrugated, 0.03f));
        // The coal lies in six rows of three: i % 3 gives the column and i / 3, a whole number,
        // the row. The term i * 7 % 5 scatters the heights without chance, from 0 to 4 steps of
        // 0.03 above the hopper's rim at 1.0, so each wagon looks the same.
        for (int i = 0; i < 18; i++)
            b.Ball(V(-0.32f + i % 3 * 0.32f, 1.0f + i * 7 % 5 * 0.03f, -0.75f + i / 3 * 0.3f),
                0.22f, 0.17f, 0.22f, Palette.Ink * (1.2f + i % 3 * 0.25f), Surface.Plain);
    }

    /// <summary>A factory with a giant, steaming kettle on its roof.</summary>
    public static void Kettle(Building b)
    {
        b.Plinth(5.2f, 5.2f, 0.16f, Dark);
        b.BoxAt(0, 0, 0, 5.0f, 1.35f, 5.0f, Red, Surface.Brick, 0.04f);
        b.BoxAt(0, 1.28f, 0, 5.24f, 0.16f, 5.24f, Cream, Surface.Plain, 0.03f, bottom: true);
        for (int side = 0; side < 4; side++)
            b.Side(side, 2.5f, () =>
            {
                for (int i = 0; i < 5; i++)
                { // windows that glow from the fire inside
                    float x = -1.9f + i * 0.95f;
                    b.Box(x - 0.28f, 0.2f, 0, x + 0.28f, 0.86f, 0.06f, Cream, Surface.Plain, 0.02f);
                    b.Box(x - 0.2f, 0.26f, 0.04f, x + 0.2f, 0.8f, 0.08f, Hex(0xFF9A3C), Surface.Lamp, 0, 0.9f);
                }
                if (side < 2)
                    b.SignBoard(side == 0 ? "KETTLE" : "WORKS", 0, 1.3f, 0.78f,
                        Palette.Ink, Palette.NOrange, Palette.NGold, glow: 0.6f, depth: 0.18f);
                // Both the point and the direction are taken through b.Place, because the loop
                // turns the frame for each wall. TransformNormal leaves out the shift, which a
                // direction must not get.
                b.Light(Vector3.Transform(V(0, 0, 0.7f), b.Place),
                    Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NOrange * 0.9f, 4);
            });
        b.At(0, 1.42f, 0, () => b.RotY(45, () =>
        { // the spout points to the right of the screen
            b.Cyl(0, 0, 0, 1.7f, 1.75f, 0.2f, Palette.Dark, Surface.Metal, 32, 0.03f);
            b.Lathe([new(1.75f, 0.16f), new(2.02f, 0.5f), new(2.08f, 0.95f), new(1.88f, 1.6f),
                new(1.42f, 2.12f), new(0.92f, 2.34f), new(0.9f, 2.42f)], Copper, Surface.Metal, 36);
            b.Cyl(0, 0.86f, 0, 2.1f, 2.1f, 0.1f, Copper * 0.75f, Surface.Metal, 36, 0.02f);
            b.Lathe([new(1.0f, 2.36f), new(0.9f, 2.52f), new(0.5f, 2.72f), new(0.001f, 2.8f)], Copper * 1.1f, Surface.Metal, 28);
            b.Ball(V(0, 2.95f, 0), 0.2f, 0.2f, 0.2f, Palette.Ink * 1.6f, Surface.Paint);
            // The function scales the tube's thickness along its length, from 1.15 at t = 0 to
            // 0.55 at t = 1, so the spout narrows towards its mouth.
            b.Tube([V(1.7f, 0.8f, 0), V(2.3f, 1.05f, 0), V(2.55f, 1.75f, 0), V(2.95f, 2.2f, 0)],
                0.36f, Copper, Surface.Metal, 14, 0, static t => 1.15f - 0.6f * t);
            // The handle is a half circle stretched upwards, in one plane with the spout. It peaks
            // at 2.0 + 1.75 = 3.75 and so clears the lid's knob, which ends at 3.15.
            b.Tube([.. Enumerable.Range(0, 13)
                .Select(static i => V(-MathF.Cos(i * MathF.PI / 12) * 1.5f, 2.0f + MathF.Sin(i * MathF.PI / 12) * 1.75f, 0))],
                0.11f, Palette.Ink * 1.7f, Surface.Paint, 8);
            for (int i = 0; i < 24; i++)
                b.RotY(i * 15, () => b.Ball(V(2.08f, 1.04f, 0), 0.05f, 0.05f, 0.05f, Palette.Gold, Surface.Metal, 2));
        }));
        // Set outside the lambdas, so the turn by 45 degrees is worked in by hand. The spout ends
        // at (2.95, 2.2, 0) in the kettle's frame; turned and raised by 1.42, that is about (2.09,
        // 3.62, -2.09), and the smoke starts just above.
        b.Smoke = V(2.1f, 3.8f, -2.1f);
    }
}
