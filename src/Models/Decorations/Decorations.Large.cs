/*
 * Builds the larger ornaments of the decoration table as 3D models, by adding primitive shapes,
 * borrowed models and lights to the Building that is passed in. A builder gives nothing back; its
 * result is what it leaves in b. Nested callbacks such as At, RotY and Scale place the parts: the
 * outer call acts on what the inner one draws, so their order matters. MakeGolden works
 * differently: it runs a callback and then repaints the vertices which that callback added. Gnome
 * and StatueOfYou therefore draw their golden parts inside it and parts of another colour outside
 * it.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Models;

public static partial class Decorations
{
    /// <summary>
    /// The chair is drawn straight and then turned by 45 degrees as a whole. The life ring is added
    /// after that turn, so its position is in unturned axes and it needs a RotY(45) of its own to
    /// line up with the chair.
    /// </summary>
    static void LifeguardChair(Building b)
    {
        Vector3 white = Hex(0xFAF6EC);
        b.RotY(45, () =>
        {
            foreach (int i in new[] { -1, 1 })
                foreach (int k in new[] { -1, 1 })
                    b.Tube([V(i * 0.5f, 0, k * 0.42f - 0.05f), V(i * 0.32f, 1.15f, k * 0.24f)], 0.05f, white, Surface.Wood, 6);
            // The front legs lean back and inwards as they rise, and the rungs follow them: from i
            // = 0 to i = 3 the height goes from 0.18 to 0.96, z from 0.4 to 0.265 and the width
            // from 0.86 to 0.65. Other leg positions need other factors here.
            for (int i = 0; i < 4; i++)
                b.BoxAt(0, 0.18f + i * 0.26f, 0.4f - i * 0.045f, 0.86f - i * 0.07f, 0.05f, 0.06f, white, Surface.Wood, 0.01f, bottom: true);
            b.BoxAt(0, 1.12f, 0.02f, 0.8f, 0.07f, 0.6f, Hot, Surface.Paint, 0.02f, bottom: true);
            b.At(0, 1.16f, -0.26f, () => b.RotX(-10, () => b.BoxAt(0, 0, 0, 0.8f, 0.62f, 0.06f, Hot, Surface.Paint, 0.02f)));
            foreach (int s in new[] { -1, 1 })
                b.BoxAt(s * 0.4f, 1.3f, 0.02f, 0.06f, 0.05f, 0.56f, white, Surface.Wood, 0.01f, bottom: true);
            // Uses the same tilt of -10 degrees as the backrest, so that the letters lie parallel
            // to it. Change both together.
            b.At(0, 1.34f, -0.22f, () => b.RotX(-10, () => b.Text("GUARD", 0.15f, 0.016f, white, Surface.Plain, 0, true, 0.045f)));
            b.At(0, 0.92f, -0.3f, () => b.Scale(V(1.5f, 1.45f, 1.5f), () => Furniture.Umbrella(b, 0, 0, Hot, white)));
        });
        // Seventeen points make sixteen steps: i = 16 comes back to the angle of i = 0 and closes
        // the ring. One point fewer would leave a gap.
        b.At(0.62f, 0, 0.3f,
            () => b.RotY(45,
                () => b.Tube([.. Enumerable.Range(0, 17)
                    .Select(static i => V(MathF.Cos(i * MathF.Tau / 16) * 0.19f, 0.22f + MathF.Sin(i * MathF.Tau / 16) * 0.19f, 0))],
                    0.055f, Hex(0xFF7A2A), Surface.Paint, 7)));
    }

    /// <summary>A stuffed shark with patches, on a wooden stand.</summary>
    static void Shark(Building b)
    {
        Vector3 blue = Hex(0x5A8FC8), belly = Hex(0xE8F0F8);
        b.BoxAt(0, 0, 0, 1.5f, 0.12f, 0.62f, Palette.WoodD, Surface.Wood, 0.03f);
        // The posts end at 0.1 + 0.42 = 0.52, above the underside of the body at about 0.78 - 0.37
        // = 0.41, so their tops are hidden inside the shark.
        foreach (float x in new[] { -0.5f, 0.5f }) b.Cyl(x, 0.1f, 0, 0.045f, 0.045f, 0.42f, Palette.Gold, Surface.Metal, 8);
        b.At(0, 0.78f, 0, () => b.RotZ(4, () =>
        {
            // The head is at +x and the tail at -x. The callback moves only points with a negative
            // X and narrows them with the square of the distance: at X = -1 the height is halved
            // and the thickness falls to a quarter, while the head half keeps its shape.
            b.RoundedBox(V(0, 0, 0), V(2.35f, 0.74f, 0.66f), 0.32f, blue, Surface.Plain, 4,
                static q => new(q.X, q.Y * (1 - 0.5f * MathF.Max(0, -q.X) * MathF.Max(0, -q.X)),
                    q.Z * (1 - 0.75f * MathF.Max(0, -q.X) * MathF.Max(0, -q.X))));
            b.RoundedBox(V(0.2f, -0.17f, 0), V(1.8f, 0.44f, 0.6f), 0.2f, belly, Surface.Plain, 3);
            b.Extrude([new(-0.12f, 0.3f), new(0.32f, 0.32f), new(-0.12f, 0.8f)], -0.05f, 0.05f, blue, Surface.Plain, 0.03f);
            b.Extrude([new(-1.08f, 0), new(-1.42f, 0.52f), new(-1.3f, 0.04f), new(-1.4f, -0.36f)],
                -0.04f, 0.04f, blue, Surface.Plain, 0.02f);
            foreach (int s in new[] { -1, 1 })
            {
                // The sign s mirrors both the position and the tilt, so one triangle serves as the
                // left and the right fin.
                b.At(0.25f, -0.16f, s * 0.28f, () => b.RotX(s * 58,
                    () => b.Extrude([new(-0.26f, 0), new(0.18f, 0), new(-0.26f, 0.46f)], -0.03f, 0.03f, blue, Surface.Plain, 0.02f)));
                b.Ball(V(0.84f, 0.14f, s * 0.285f), 0.055f, 0.055f, 0.03f, Palette.Ink, Surface.Paint, 3);
                b.Ball(V(0.86f, 0.16f, s * 0.31f), 0.018f, 0.018f, 0.01f, Palette.White, Surface.Lamp, 2, 0.5f);
                // Six teeth on each side. z shrinks from 0.305 to 0.225 as x grows, which makes
                // the two rows run together towards the snout.
                for (int i = 0; i < 6; i++)
                    b.At(0.62f + i * 0.075f, -0.1f, s * (0.305f - i * 0.016f),
                        () => b.Extrude([new(-0.035f, 0.03f), new(0.035f, 0.03f), new(0, -0.05f)],
                            -0.02f, 0.02f, Palette.White, Surface.Plain, 0));
            }
            // patches and stitches
            b.Box(-0.42f, 0.05f, 0.3f, -0.16f, 0.24f, 0.335f, Hex(0xFFC24A), Surface.Cloth, 0.01f);
            for (int i = 0; i < 5; i++)
                b.Box(0.1f + i * 0.07f, 0.1f, 0.325f, 0.115f + i * 0.07f, 0.2f, 0.345f, Palette.Ink, Surface.Plain, 0);
        }));
    }

    static void Lighthouse(Building b)
    {
        b.Scale(new(0.7f, 0.78f, 0.7f), () => Coast.Lighthouse(b));
        // The centre is at 0.6 r but half the height is 0.75 r, so a rock reaches 0.15 r below the
        // ground and seems to be stuck in it. For r = 0.2 that is 0.03.
        foreach (var (x, z, r) in new[] { (0.78f, 0.3f, 0.16f), (0.3f, 0.78f, 0.2f), (-0.72f, 0.5f, 0.14f), (0.7f, -0.55f, 0.17f) })
            b.RoundedBox(V(x, r * 0.6f, z), V(r * 2, r * 1.5f, r * 1.8f), r * 0.5f, Palette.StoneD, Surface.Plain, 2);
    }

    static void FerrisWheel(Building b)
    {
        // R is the radius of the outer ring and Y the height of the hub. Rings, spokes and cabins
        // are all computed from these two, so they stay together when either changes.
        const float R = 2.0f, Y = 2.5f;
        b.BoxAt(0, 0, 0, 4.6f, 0.14f, 2.5f, Palette.Wood * 1.2f, Surface.Wood, 0.03f);
        foreach (int s in new[] { -1, 1 })
        {
            foreach (int q in new[] { -1, 1 }) b.Tube([V(q * 1.15f, 0.1f, s * 0.82f), V(0, Y, s * 0.38f)], 0.085f, Cream, Surface.Paint, 7);
            // Two neon rings with radii 2.0 and 1.2 on each side of the wheel. Point 32 repeats
            // point 0 to close the circle.
            foreach (var (r, c, thick) in new[] { (R, Palette.NPink, 0.05f), (R * 0.6f, Palette.NCyan, 0.03f) })
                b.Tube([.. Enumerable.Range(0, 33)
                    .Select(i => V(MathF.Cos(i * MathF.Tau / 32) * r, Y + MathF.Sin(i * MathF.Tau / 32) * r, s * 0.28f))], thick,
                    c, Surface.Neon, 6, 0.9f);
            for (int i = 0; i < 10; i++)
                b.Tube([V(0, Y, s * 0.28f), V(MathF.Cos(i * MathF.Tau / 10) * R, Y + MathF.Sin(i * MathF.Tau / 10) * R, s * 0.28f)],
                    0.024f, i % 2 == 0 ? Palette.NGold : Palette.White, Surface.Lamp, 5, 0.6f);
        }
        // A cylinder stands along y, so RotX(90) lays it along z. Starting at -0.42 with a length
        // of 0.84 centres it, and the axle passes through both pairs of rings at z = 0.28 and z =
        // -0.28.
        b.At(0, Y, 0,
            () => b.RotX(90, () => b.Cyl(0, -0.42f, 0, 0.24f, 0.24f, 0.84f, Palette.Gold, Surface.Lamp, 16, 0.04f, 0.4f, bottom: true)));
        b.At(0, Y, 0.44f, () => b.Extrude(Emblems.StarOutline(0.34f, 0.15f), 0, 0.05f, Hot, Surface.Lamp, 0.02f, 0.5f));
        Vector3[] cabins = [Hot, Hex(0xFFC02E), Teal, Hex(0x8A4FD0), Hex(0xFF6FA8)];
        // Cabins are moved but not turned, so they hang upright all around the wheel. With ten of
        // them none is exactly at the bottom: the lowest centres are at about 0.32 and their
        // undersides at 0.18, just above the platform at 0.14. Twelve cabins would put one at
        // 0.22, with its underside at 0.08, inside the platform. The callback reads i, so At has
        // to run it before the loop moves on.
        for (int i = 0; i < 10; i++)
            b.At(MathF.Cos(i * MathF.Tau / 10) * R, Y + MathF.Sin(i * MathF.Tau / 10) * R - 0.28f, 0, () =>
            {
                b.RoundedBox(default, V(0.46f, 0.28f, 0.42f), 0.1f, cabins[i % 5], Surface.Paint, 2);
                b.Ball(V(0, 0.3f, 0), 0.27f, 0.1f, 0.25f, Palette.White, Surface.Plain);
                b.BoxAt(0, 0.1f, 0, 0.03f, 0.22f, 0.03f, Palette.White, Surface.Metal, 0);
            });
        b.At(1.75f, 0.14f, 0.75f, () => b.Scale(new(0.8f), () =>
        { // ticket booth
            b.BoxAt(0, 0, 0, 0.7f, 0.72f, 0.6f, Cream, Surface.Siding, 0.03f);
            b.Side(0, 0.3f, () => b.Box(-0.22f, 0.3f, 0, 0.22f, 0.58f, 0.02f, Palette.NWhite, Surface.Lamp, 0, 0.8f));
            // Five stripes of 0.168 fill the width from -0.42 to 0.42. The odd number puts Hot at
            // both ends.
            for (int i = 0; i < 5; i++)
                b.Box(-0.42f + i * 0.168f, 0.7f, -0.36f, -0.42f + (i + 1) * 0.168f, 0.78f, 0.42f,
                    i % 2 == 0 ? Hot : Cream, Surface.Cloth, 0.01f, bottom: true);
        }));
        b.Light(V(0, 0, 0.8f), Vector3.UnitY, Palette.NPink * 0.9f, 3.5f);
    }

    static void Gnome(Building b)
    {
        b.Cyl(0, 0, 0, 0.3f, 0.27f, 0.1f, Hex(0x5C3C99), Surface.Plain, 14, 0.03f);
        // The parts are drawn in one pale colour because MakeGolden replaces colour, surface and
        // glow anyway. It keeps only a trace of the brightness.
        b.At(0, 0.1f, 0, () => b.RotY(45, () => MakeGolden(b, () =>
        {
            foreach (int s in new[] { -1, 1 })
                b.RoundedBox(V(s * 0.09f, 0.05f, 0.05f), V(0.15f, 0.1f, 0.24f), 0.045f, Palette.White, Surface.Metal, 2);
            b.RoundedBox(V(0, 0.26f, 0), V(0.42f, 0.38f, 0.34f), 0.15f, Palette.White, Surface.Metal, 3);
            b.Ball(V(0, 0.55f, 0.02f), 0.17f, 0.16f, 0.16f, Palette.White, Surface.Metal);
            // Points below the centre are pulled towards x = 0, more so the lower they are, which
            // gives the beard its taper. Points at or above the centre stay as they are.
            b.RoundedBox(V(0, 0.42f, 0.14f), V(0.28f, 0.3f, 0.12f), 0.06f, Palette.White, Surface.Metal,
                3, static q => q.Y < 0 ? q with { X = q.X * (1 + q.Y * 0.6f) } : q);
            b.Ball(V(0, 0.54f, 0.18f), 0.045f, 0.04f, 0.045f, Palette.White, Surface.Metal, 3);
            b.RotX(-6, () => b.Lathe([new(0.21f, 0.63f), new(0.17f, 0.7f), new(0.1f, 0.92f), new(0.04f, 1.12f), new(0.001f, 1.16f)],
                Palette.White, Surface.Metal, 16));
            foreach (int s in new[] { -1, 1 })
                b.Tube([V(s * 0.18f, 0.36f, 0.02f), V(s * 0.28f, 0.26f, 0.08f), V(s * 0.2f, 0.2f, 0.16f)],
                    0.055f, Palette.White, Surface.Metal, 7);
        })));
        // The dark pieces over the eyes are drawn in a second pass with the same offset and turn
        // as the body. Inside the golden callback they would become gold metal too.
        b.At(0, 0.1f, 0, () => b.RotY(45, () =>
        {
            foreach (int s in new[] { -1, 1 })
                b.RoundedBox(V(s * 0.075f, 0.59f, 0.165f), V(0.12f, 0.075f, 0.03f), 0.014f, Hex(0x15101F), Surface.Paint, 2);
        }));
        b.Light(default, Vector3.UnitY, Palette.NGold * 0.5f, 1.4f);
    }

    /// <summary>Turns everything that is added by a callback into gold.</summary>
    internal static void MakeGolden(ModelBuilder kit, Action make)
    {
        // Remembers where the new vertices will start, so that what was built before keeps its
        // look. The callback has to add to this same kit and must not remove older vertices, or
        // the range would no longer match.
        int from = kit.Vertices.Count;
        make();
        // The span is taken only after make has returned, because a growing list can move to a new
        // array and leave an older span pointing at the old one. The brightness of the old colour
        // shades the gold slightly: black gives a factor of 0.86 and full white 0.86 + 0.14 *
        // 0.99, nearly 1. If nothing was added, the loop does nothing.
        foreach (ref var vertex in CollectionsMarshal.AsSpan(kit.Vertices)[from..])
            (vertex.Color, vertex.Surface, vertex.Glow) =
                (Palette.Gold * (0.86f + 0.14f * Vector3.Dot(vertex.Color, new(0.33f))), Surface.Metal, 0);
    }

    static void DiamondCar(Building b)
    {
        b.Cyl(0, 0, 0, 0.96f, 0.94f, 0.1f, Hex(0x4A3378), Surface.Paint, 30, 0.03f);
        b.NeonLine(Palette.NCyan, 0.022f, 0.8f,
            [.. Enumerable.Range(0, 33)
                .Select(static i => V(MathF.Cos(i * MathF.Tau / 32) * 0.95f, 0.08f, MathF.Sin(i * MathF.Tau / 32) * 0.95f))]);
        b.At(0, 0.1f, 0, () => b.RotY(-68, () => b.Scale(new(1.12f), () => Vehicles.Convertible(b, Hex(0xD8F4FF), Hex(0x8A4FD0)))));
        // Steps of 2.4 radians, about 137 degrees, scatter the nine sparkles over an ellipse
        // without visible rows, and i % 3 spreads them over three heights. The inner callback
        // reads i for its turn, so it has to run within the same pass of the loop.
        for (int i = 0; i < 9; i++)
            b.At(MathF.Cos(i * 2.4f) * 0.32f, 0.5f + 0.06f * (i % 3), MathF.Sin(i * 2.4f) * 0.8f,
                () => b.RotY(45,
                    () => b.RotZ(i * 20,
                        () => b.Extrude(Emblems.StarOutline(0.1f, 0.022f, 4), 0, 0.01f, Palette.White, Surface.Lamp, 0, 1))));
        b.Light(default, Vector3.UnitY, Palette.NCyan * 0.7f, 2.2f);
    }

    /// <summary>A golden statue of the player. It is the same for all players.</summary>
    static void StatueOfYou(Building b)
    {
        Vector3 marble = Hex(0xF6EEDF);
        // Each step is 0.14 high but only 0.13 above the last, so neighbours overlap by 0.01 and
        // leave no gap. The widths are 2.5, 2.08 and 1.66.
        for (int i = 0; i < 3; i++)
            b.BoxAt(0, i * 0.13f, 0, 2.5f - i * 0.42f, 0.14f, 2.5f - i * 0.42f, i % 2 == 0 ? marble : Hex(0xE2CFB4), Surface.Plain, 0.03f);
        b.BoxAt(0, 0.38f, 0, 1.1f, 0.85f, 1.1f, marble, Surface.Plaster, 0.04f);
        b.BoxAt(0, 1.2f, 0, 1.28f, 0.12f, 1.28f, Palette.Gold, Surface.Metal, 0.03f, bottom: true);
        for (int side = 0; side < 2; side++)
            b.Side(side, 0.55f, () => b.At(0, 0.68f, 0, () => b.Text("YOU", 0.28f, 0.026f, Palette.Gold, Surface.Metal, 0, true, 0.03f)));
        // Only the figure goes through MakeGolden, so the marble below keeps its colour. The
        // height 1.32 is the top of the golden slab, 1.2 + 0.12.
        b.At(0, 1.32f, 0, () => b.RotY(45, () => b.Scale(new(1.85f), () => MakeGolden(b, () => Figures.Monument(b)))));
        foreach (var (x, z) in new[] { (-1, 1), (1, 1), (1, -1), (-1, -1) })
        {
            b.BoxAt(x * 1.12f, 0, z * 1.12f, 0.2f, 0.42f, 0.2f, Palette.Gold, Surface.Metal, 0.03f);
            b.Ball(V(x * 1.12f, 0.5f, z * 1.12f), 0.1f, 0.1f, 0.1f, Palette.NWhite, Surface.Lamp, 3, 1.1f);
        }
        b.Light(default, Vector3.UnitY, Palette.NGold * 0.8f, 2.8f);
    }

    /// <summary>A yacht that stands on supports.</summary>
    static void Yacht(Building b)
    {
        Vector3 white = Hex(0xFCFAF4), navy = Hex(0x24408C);
        for (int i = -1; i <= 1; i++)
            foreach (int s in new[] { -1, 1 })
                b.Tube([V(s * 0.85f, 0, i * 1.35f), V(s * 0.5f, 0.62f, i * 1.35f)], 0.06f, Hex(0xFFB01F), Surface.Metal, 6);
        // The hull is drawn with its bow at +x and then turned by a quarter, so that its length
        // lies along z, the longer side of its 3 by 6 cells.
        b.At(0, 0.35f, 0, () => b.RotY(-90, () =>
        {
            Vector2[] deck = [new(-2.55f, -0.74f), new(0.7f, -0.8f), new(1.8f, -0.5f),
                new(2.7f, 0), new(1.8f, 0.5f), new(0.7f, 0.8f), new(-2.55f, 0.74f)];
            // Extrude works in the xy plane and grows along z. RotX(-90) turns that z into up, so
            // the depth ranges below are heights. The four layers overlap by 0.02 to 0.04, and the
            // smaller factors of the lower ones make the hull widen upwards.
            b.RotX(-90, () =>
            {
                b.Extrude([.. deck.Select(static p => p * new Vector2(0.9f, 0.55f))], 0, 0.3f, Hot, Surface.Paint, 0.08f, 0, 50);
                b.Extrude([.. deck.Select(static p => p * new Vector2(0.96f, 0.86f))], 0.26f, 0.56f, navy, Surface.Paint, 0.06f, 0, 50);
                b.Extrude(deck, 0.52f, 0.84f, white, Surface.Paint, 0.06f, 0, 50);
                b.Extrude([.. deck.Select(static p => p * new Vector2(0.92f, 0.84f))], 0.82f, 0.88f, Hex(0xC98B52), Surface.Wood, 0.01f);
            });
            b.RoundedBox(V(-0.4f, 1.12f, 0), V(2.9f, 0.6f, 1.1f), 0.22f, white, Surface.Paint, 3);
            // The dark window band is 0.02 deeper than the cabin on both sides but shorter than
            // it, so it shows along the sides and not at the ends. The upper cabin repeats this.
            b.Box(-1.7f, 1.06f, -0.57f, 0.95f, 1.26f, 0.57f, Hex(0x1B2F4A), Surface.Paint, 0.05f);
            b.RoundedBox(V(-0.6f, 1.56f, 0), V(1.9f, 0.46f, 0.9f), 0.18f, white, Surface.Paint, 3);
            b.Box(-1.38f, 1.5f, -0.47f, 0.26f, 1.66f, 0.47f, Hex(0x1B2F4A), Surface.Paint, 0.04f);
            b.Cyl(-0.9f, 1.76f, 0, 0.03f, 0.02f, 0.8f, white, Surface.Metal, 6);
            b.Ball(V(-0.9f, 2.02f, 0), 0.16f, 0.07f, 0.16f, white, Surface.Paint);
            b.Tube([V(0.9f, 1.12f, -0.62f), V(2.4f, 1.18f, 0), V(0.9f, 1.12f, 0.62f)], 0.02f, Palette.Gold, Surface.Metal, 5);
            b.Box(-2.45f, 0.88f, -0.5f, -1.95f, 0.96f, 0.5f, Hex(0x38D3E8), Surface.Water, 0.02f, 0.8f);
            b.BulbRow(V(-1.4f, 1.42f, 0.5f), V(0.3f, 1.42f, 0.5f), 8);
        }));
        b.Light(V(0.4f, 0, 0), Vector3.UnitY, Palette.NCyan * 0.7f, 3);
    }

    /// <summary>A volcano with streams of lava, between palms.</summary>
    static void Volcano(Building b)
    {
        Vector3 rock = Hex(0x7A4A42), lava = Hex(0xFF6A1F);
        b.Cyl(0, 0, 0, 1.9f, 1.85f, 0.06f, Hex(0x6DB24B), Surface.Grass, 26, 0.02f);
        // The profile climbs the outer slope to the rim at 2.2 and then goes down inside to the
        // crater floor, so one turned shape gives both faces.
        b.Lathe([new(1.7f, 0.03f), new(1.38f, 0.42f), new(1.02f, 1.05f), new(0.74f, 1.8f), new(0.62f, 2.12f),
            new(0.5f, 2.2f), new(0.42f, 2.05f), new(0.001f, 1.98f)], rock, Surface.Gravel, 15);
        b.Cyl(0, 1.96f, 0, 0.46f, 0.44f, 0.1f, Hex(0xFFB01F), Surface.Lamp, 16, 0.02f, 1);
        foreach (var (turn, length) in new[] { (-45f, 1f), (-8f, 0.72f), (-96f, 0.8f), (40f, 0.6f) })
            b.RotY(turn, () =>
            {
                Vector3[] flow = [V(0.42f, 2.12f, 0), V(0.58f, 2.2f, 0), V(0.7f, 2.0f, 0.02f),
                    V(0.84f, 1.66f, -0.04f), V(1.02f, 1.16f, 0.05f), V(1.3f, 0.62f, -0.03f), V(1.58f, 0.26f, 0.04f)];
                // The length is a share of the seven points, cut down to a whole number: 1 keeps
                // 7, 0.72 and 0.8 both keep 5, and 0.6 keeps 4. Only the first stream reaches the
                // foot. The last function widens a stream from 0.8 at t = 0 to 1.3 at t = 1.
                b.Tube(flow[..(int)(flow.Length * length)], 0.11f, lava, Surface.Lamp, 7, 0.8f, static t => 0.8f + 0.5f * t);
            });
        foreach (var (x, y, z, r) in new[] { (0.1f, 2.5f, 0f, 0.15f), (-0.2f, 2.75f, 0.1f, 0.1f), (0.25f, 2.9f, -0.1f, 0.08f) })
            b.Ball(V(x, y, z), r, r, r, Hex(0xFFC02E), Surface.Lamp, 3, 0.8f);
        Plants.Palm(b, 1.3f, 1.15f, 1.0f, 0.15f, 1, 1, 0.04f);
        Plants.Palm(b, -1.35f, 1.2f, 0.8f, 0.12f, 2, 0, 0.04f);
        b.At(1.55f, 0.06f, 0.1f, () => b.Scale(new(0.8f), () => Premises.Flamingo(b)));
        b.Smoke = V(0, 2.5f, 0);
        b.Light(V(0.8f, 0, 0.8f), Vector3.UnitY, Palette.NOrange, 3.2f);
    }
}
