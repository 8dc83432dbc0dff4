/*
 * Holds the table of decorations and a number of the builders it refers to. An entry in All ties a
 * name and a footprint in cells to a method, and a caller gets the model by passing a Building to
 * Make. The builders start at y = 0 as the ground, place groups of parts with nested At, rotation
 * and Scale callbacks, and leave shapes and lights in the Building. Several callbacks read the
 * variable of a surrounding loop, so the code depends on their being run at once, before the loop
 * goes on.
 */
using System.Numerics;

namespace Models;

/// <summary>Decorations that players buy for their hoods. They face +z.</summary>
public static partial class Decorations
{
    /// <summary>
    /// The entries only refer to the methods; nothing is built until Make is called. This matters
    /// because static fields are set in the order they are written: a builder called right here
    /// would still find Hot, Cream and Teal at zero. Width and Depth have to suit the model: the
    /// ferris wheel has a base of 4.6 by 2.5 and takes 5 by 3 cells.
    /// </summary>
    public static readonly Decoration[] All =
    [
        new("deco-flamingo", 1, 1, BigFlamingo), new("deco-flowerbed", 2, 2, Flowerbed),
        new("deco-surfboards", 2, 1, Surfboards), new("deco-jukebox", 1, 1, Jukebox),
        new("deco-fountain", 3, 3, SalsaFountain), new("deco-billboard", 3, 1, VoteGull),
        new("deco-lifeguard", 2, 2, LifeguardChair), new("deco-shark", 3, 1, Shark),
        new("deco-lighthouse", 2, 2, Lighthouse), new("deco-ferris", 5, 3, FerrisWheel),
        new("deco-gnome", 1, 1, Gnome), new("deco-car", 2, 3, DiamondCar),
        new("deco-statue", 3, 3, StatueOfYou), new("deco-yacht", 3, 6, Yacht), new("deco-volcano", 4, 4, Volcano),
    ];

    static readonly Vector3 Hot = Hex(0xE6283A), Cream = Hex(0xFFF3D6), Teal = Hex(0x17A398);

    static void BigFlamingo(Building b)
    {
        b.Cyl(0, 0, 0, 0.3f, 0.26f, 0.05f, Hex(0x6DB24B), Surface.Grass, 24);
        // The bird starts at 0.03, a little below the top of the grass disc at 0.05, so its foot
        // does not float.
        b.RotY(45, () => b.At(0, 0.03f, 0, () => b.Scale(new(1.55f), () => PlasticBird(b))));
        Plants.Bush(b, 0.2f, 0.16f, 0.11f, 0.02f);
    }

    /// <summary>A plastic flamingo that stands on one leg.</summary>
    static void PlasticBird(Building b)
    {
        var (pink, light, deep) = (Hex(0xFF6FA8), Hex(0xFFB0C8), Hex(0xE8437F));
        // The straight leg goes down to y = 0. The second one is bent and ends at 0.18, which
        // leaves the bird on one leg.
        b.Tube([V(0, 0, 0.02f), V(0, 0.32f, 0.02f)], 0.013f, light, Surface.Paint, 8);
        b.Tube(b.Bend(V(0.02f, 0.32f, -0.03f), V(0.08f, 0.2f, -0.04f), V(-0.02f, 0.18f, -0.035f)), 0.012f, light, Surface.Paint, 8);
        Smooth(b, V(0, 0.385f, 0), V(0.17f, 0.11f, 0.1f), pink);
        Smooth(b, V(-0.15f, 0.42f, 0), V(0.08f, 0.035f, 0.05f), deep);
        // Wings and eyes are mirrored by the sign of side. The pupil lies slightly farther out
        // than the white of the eye, 0.042 against 0.036, or it would be hidden in it.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Smooth(b, V(-0.04f, 0.405f, side * 0.07f), V(0.13f, 0.065f, 0.04f), deep);
            b.Ball(V(0.265f, 0.775f, side * 0.036f), 0.013f, 0.013f, 0.008f, Hex(0xFFFFFF), Surface.Paint);
            b.Ball(V(0.268f, 0.776f, side * 0.042f), 0.007f, 0.008f, 0.005f, Palette.Ink, Surface.Paint);
        }
        // The neck ends at (0.25, 0.77), which is also the centre of the head, so the open end of
        // the tube is covered. Move both together.
        b.Tube(b.Bend(V(0.1f, 0.4f, 0), V(0.21f, 0.46f, 0), V(0.21f, 0.58f, 0), V(0.14f, 0.67f, 0), V(0.17f, 0.77f, 0), V(0.25f, 0.77f, 0)),
            0.034f, pink, Surface.Paint, 12);
        Smooth(b, V(0.25f, 0.77f, 0), V(0.052f, 0.045f, 0.042f), pink);
        b.Tube(b.Bend(V(0.28f, 0.765f, 0), V(0.325f, 0.75f, 0), V(0.345f, 0.71f, 0)), 0.022f, Cream, Surface.Paint, 10);
        // The dark tip begins inside the end of the pale beak, and its radius falls to 0.3 of the
        // start at t = 1.
        b.Tube([V(0.34f, 0.72f, 0), V(0.347f, 0.69f, 0), V(0.34f, 0.67f, 0)], 0.02f,
            Palette.Ink, Surface.Paint, 10, radius: static t => 1 - 0.7f * t);
    }

    /// <summary>A ball without visible edges, for parts that are seen from close by.</summary>
    static void Smooth(Building b, Vector3 at, Vector3 half, Vector3 color)
    {
        // The profile is a half circle of radius 1 from y = -1 to y = 1, so Scale turns half
        // directly into the three radii: (0.17, 0.11, 0.1) gives a body 0.34 long. At stands
        // outside Scale, which keeps the position from being scaled as well. At the poles the sine
        // is zero or a rounding error of either sign, and Max holds the radius at 0.001.
        const int Rows = 10;
        b.At(at.X, at.Y, at.Z,
            () => b.Scale(half,
                () => b.Lathe([.. Enumerable.Range(0, Rows + 1)
                    .Select(static i => new Vector2(MathF.Max(0.001f, MathF.Sin(i * MathF.PI / Rows)), -MathF.Cos(i * MathF.PI / Rows)))],
                    color, Surface.Paint, 20)));
    }

    /// <summary>A flower bed where something has been buried, with a shovel beside it.</summary>
    static void Flowerbed(Building b)
    {
        for (int side = 0; side < 4; side++)
            b.Side(side, 0.86f, () => b.BoxAt(0, 0, 0, 1.86f, 0.14f, 0.12f, Palette.Stone, Surface.Plain, 0.03f));
        b.BoxAt(0, 0, 0, 1.7f, 0.09f, 1.7f, Hex(0x7A4A30), Surface.Sand, 0.01f);
        // The scale makes a long mound from a round one, 1.24 by 0.8 and 0.54 * 0.45 = 0.24 high.
        // Its edge starts at 0.08, just below the soil at 0.09, so there is no gap.
        b.Scale(V(1.55f, 0.45f, 1),
            () => b.Lathe([new(0.4f, 0.18f), new(0.33f, 0.36f), new(0.18f, 0.5f), new(0.001f, 0.54f)], Hex(0x8A5638), Surface.Sand, 16));
        Vector3[] petals = [Hex(0xFF5E9C), Hex(0xFFD23F), Hex(0xFFFFFF), Hex(0xB57BFF)];
        // Steps of 2.4 radians with a radius that grows with the square root spread the plants
        // evenly from the centre, without random numbers, so the bed looks the same each time.
        for (int i = 0; i < 26; i++)
        {
            float a = i * 2.4f, r = 0.16f * MathF.Sqrt(i + 1), x = MathF.Cos(a) * r, z = MathF.Sin(a) * r;
            // Drops plants that would stand on or beyond the stone edge, so fewer than 26 can
            // appear. The colour depends on i and not on the plants placed, so a skipped one does
            // not shift the colours of the rest.
            if (MathF.Abs(x) > 0.74f || MathF.Abs(z) > 0.74f) continue;
            // Lifts the plants near the middle onto the mound: r = 0.16 gives about 0.19, and from
            // r = 0.72 outwards the height is 0.1.
            float y = 0.1f + 0.12f * MathF.Max(0, 1 - r * 1.4f);
            b.Ball(V(x, y + 0.03f, z), 0.1f, 0.06f, 0.1f, Hex(0x3F9A48), Surface.Leaf, 2);
            b.Ball(V(x, y + 0.1f, z), 0.075f, 0.055f, 0.075f, petals[i % 4], Surface.Leaf, 2);
        }
        b.At(0.55f, 0.05f, 0.35f, () => b.RotZ(-14, () => Shovel(b)));
        // the corner of the buried crate
        b.At(-0.35f, 0.1f, 0.42f, () => b.RotX(24, () => b.RotY(25, () => b.Crate(0, 0, 0.3f))));
    }

    /// <summary>
    /// Drawn upright with the blade at the origin, so that the caller can stick it into the ground
    /// and lean it. Blade, handle and grip overlap one another and stay joined.
    /// </summary>
    static void Shovel(Building b)
    {
        b.Cyl(0, 0.18f, 0, 0.028f, 0.024f, 0.72f, Palette.Wood, Surface.Wood, 6);
        b.Extrude([new(-0.11f, 0.24f), new(0.11f, 0.24f), new(0.1f, 0.04f), new(0, -0.05f), new(-0.1f, 0.04f)],
            -0.012f, 0.012f, Palette.Steel, Surface.Metal, 0.006f);
        b.Box(-0.09f, 0.88f, -0.02f, 0.09f, 0.93f, 0.02f, Hot, Surface.Paint, 0.012f);
    }

    static void Surfboards(Building b)
    {
        foreach (int s in new[] { -1, 1 })
        {
            b.BoxAt(s * 0.72f, 0, 0.1f, 0.07f, 0.62f, 0.07f, Palette.Wood, Surface.Wood, 0.01f);
            b.BoxAt(s * 0.72f, 0, 0.08f, 0.1f, 0.07f, 0.62f, Palette.WoodD, Surface.Wood, 0.01f);
        }
        foreach (float y in new[] { 0.14f, 0.52f })
            b.BoxAt(0, y, 0.1f, 1.5f, 0.06f, 0.06f, Palette.Wood, Surface.Wood, 0.01f, bottom: true);
        (Vector3 Board, Vector3 Stripe)[] boards =
            [(Hex(0xFF6FA0), Cream), (Hex(0x2CB8D8), Hex(0xFFD23F)), (Hex(0xFFB01F), Hot), (Hex(0x57C23E), Cream)];
        Vector2[] half = [new(0, -0.78f), new(0.1f, -0.72f), new(0.165f, -0.45f),
            new(0.175f, 0), new(0.15f, 0.4f), new(0.08f, 0.7f), new(0, 0.82f)];
        // The half outline runs up the right side from tip to tip. Its five inner points are
        // mirrored and reversed to come down the left side, which gives twelve points in one
        // direction. The tips at x = 0 are left out, or they would appear twice. The range 1..6
        // fits exactly seven points and has to change with them.
        Vector2[] outline = [.. half, .. half[1..6].Reverse().Select(static p => p with { X = -p.X })];
        // The offset from 1.5 fans the boards out: their turns are 3.75, 1.25, -1.25 and -3.75
        // degrees. The callbacks read boards[i], so they must run within the loop; afterwards i is
        // 4 and outside the array.
        for (int i = 0; i < 4; i++)
            b.At(-0.54f + i * 0.36f, 0.84f, -0.02f, () => b.RotX(-9, () => b.RotZ((i - 1.5f) * -2.5f, () =>
            {
                b.Extrude(outline, -0.03f, 0.03f, boards[i].Board, Surface.Paint, 0.02f, 0, 50);
                // The stripe begins inside the board at 0.025 and ends at 0.036, just in front of
                // the face at 0.03. Two faces at the same depth would flicker.
                b.Box(-0.03f, -0.66f, 0.025f, 0.03f, 0.68f, 0.036f, boards[i].Stripe, Surface.Paint, 0);
                b.At(0, 0.26f, 0.03f,
                    () => b.RotX(90, () => b.Cyl(0, 0, 0, 0.075f, 0.075f, 0.014f, boards[i].Stripe, Surface.Paint, 14, 0)));
            })));
    }

    static void Jukebox(Building b)
    {
        b.RotY(45, () =>
        {
            Vector2[] arch = [new(-0.34f, 0), new(0.34f, 0), new(0.34f, 0.72f),
                .. Enumerable.Range(0, 9)
                    .Select(static i => new Vector2(MathF.Cos(MathF.PI * i / 8) * 0.34f, 0.72f + MathF.Sin(MathF.PI * i / 8) * 0.34f)),
                    new(-0.34f, 0.72f)];
            // The first point of the arc equals (0.34, 0.72), which is already in the list.
            // Distinct removes such exact repeats, so that no edge has zero length.
            b.Extrude([.. arch.Distinct()], -0.22f, 0.16f, Hex(0x8A3B2E), Surface.Wood, 0.04f);
            // Each tube goes up the left side, over the arch and down the right. The arc uses only
            // i = 1 to 7, because its two ends are written out as the tops of the straight parts.
            foreach (var (r, c) in new[] { (0.3f, Palette.NPink), (0.235f, Palette.NGold) })
                b.Tube([V(-r, 0.08f, 0.18f), V(-r, 0.72f, 0.18f),
                    .. Enumerable.Range(1, 7)
                        .Select(i => V(-MathF.Cos(MathF.PI * i / 8) * r, 0.72f + MathF.Sin(MathF.PI * i / 8) * r, 0.18f)),
                        V(r, 0.72f, 0.18f), V(r, 0.08f, 0.18f)], 0.032f, c, Surface.Neon, 7, 0.9f);
            b.Box(-0.19f, 0.56f, 0.14f, 0.19f, 0.88f, 0.18f, Hex(0x7FE9FF), Surface.Lamp, 0.02f, 0.6f);
            b.At(0, 0.7f, 0.18f,
                () => b.RotX(90, () => b.Cyl(0, 0, 0, 0.12f, 0.12f, 0.02f, Palette.Ink, Surface.Paint, 18, 0.005f, top: Hot)));
            b.Box(-0.2f, 0.1f, 0.14f, 0.2f, 0.4f, 0.18f, Hex(0xFFB01F), Surface.Lamp, 0.02f, 0.4f);
            for (int i = 0; i < 5; i++)
                b.Box(-0.19f + i * 0.085f, 0.1f, 0.17f, -0.16f + i * 0.085f, 0.4f, 0.2f, Palette.Gold, Surface.Metal, 0);
            b.BulbRow(V(-0.2f, 0.48f, 0.18f), V(0.2f, 0.48f, 0.18f), 5, Palette.NWhite);
        });
        b.Light(V(0.2f, 0, 0.2f), Vector3.UnitY, Palette.NPink * 0.8f, 1.8f);
    }

    /// <summary>A fountain of hot salsa with a taco on top.</summary>
    static void SalsaFountain(Building b)
    {
        Vector3 stone = Hex(0xF3DDBB), salsa = Hex(0xE8391F);
        b.Cyl(0, 0, 0, 1.36f, 1.32f, 0.1f, stone * 0.9f, Surface.Plain, 28, 0.03f);
        b.Lathe([new(1.22f, 0.08f), new(1.26f, 0.34f), new(1.2f, 0.4f), new(1.06f, 0.38f), new(1.04f, 0.26f)], Teal, Surface.Paint, 28);
        // The salsa reaches up to 0.1 + 0.2 = 0.3 and so covers the inner end of the basin wall at
        // 0.26.
        b.Cyl(0, 0.1f, 0, 1.06f, 1.06f, 0.2f, salsa, Surface.Lamp, 28, 0, 0.35f);
        b.Lathe([new(0.2f, 0.28f), new(0.13f, 0.46f), new(0.1f, 0.86f), new(0.52f, 1.0f),
            new(0.58f, 1.1f), new(0.5f, 1.09f), new(0.001f, 1.02f)], stone, Surface.Plain, 20);
        b.Cyl(0, 1.02f, 0, 0.49f, 0.49f, 0.05f, salsa, Surface.Lamp, 18, 0, 0.35f);
        // The inner offset is scaled too: the taco is lifted by 0.86 * 0.46, about 0.4, above the
        // upper bowl.
        b.At(0, 1.06f, 0, () => b.Scale(new(0.46f), () => b.At(0, 0.86f, 0, () => b.RotY(45, () => Emblems.Taco(b)))));
        for (int i = 0; i < 8; i++)
        {
            // A flat direction of length 1, used as a radius: each jet leaves the bowl at 0.5 and
            // falls to 0.82, ending at 0.28, just under the surface of the pool. The nachos turn
            // by -45 degrees per step because a positive RotY goes against the direction of this
            // angle.
            var way = V(MathF.Cos(i * MathF.Tau / 8), 0, MathF.Sin(i * MathF.Tau / 8));
            b.Tube([way * 0.5f + V(0, 1.08f, 0), way * 0.68f + V(0, 1.0f, 0), way * 0.78f + V(0, 0.6f, 0), way * 0.82f + V(0, 0.28f, 0)],
                0.04f, salsa * 1.06f, Surface.Lamp, 5, 0.35f);
            // nachos
            b.At(way * 1.14f + V(0, 0.36f, 0),
                () => b.RotY(i * -45f + 20,
                    () => b.RotZ(24, () => b.Extrude([new(-0.14f, 0), new(0.14f, 0), new(0, 0.26f)],
                        -0.015f, 0.015f, Hex(0xFFC24A), Surface.Plain, 0.01f))));
        }
        // The pieces are centred at the height of the surface, 0.3, so they float half sunk. Their
        // positions have to stay within the pool radius of 1.06.
        foreach (var (x, z, c) in new[] { (0.6f, 0.5f, Hex(0x57C23E)), (-0.3f, 0.8f, Hex(0xFFF3D6)), (0.85f, -0.1f, Hex(0xFFD23F)),
            (-0.8f, 0.2f, Hex(0x57C23E)), (0.1f, 0.72f, Hex(0xFFD23F)) }) b.Ball(V(x, 0.3f, z), 0.08f, 0.05f, 0.08f, c, Surface.Paint, 2);
        b.Light(default, Vector3.UnitY, Palette.NOrange * 0.8f, 2.6f);
    }

    static void VoteGull(Building b)
    {
        // The posts end at 0.9 and the board starts at 0.85, so the board covers their tops.
        foreach (int s in new[] { -1, 1 }) b.BoxAt(s * 0.9f, 0, 0, 0.11f, 0.9f, 0.11f, Palette.SteelD, Surface.Metal, 0.02f);
        b.Box(-1.42f, 0.85f, -0.08f, 1.42f, 2.05f, 0.08f, Palette.Dark, Surface.Plain, 0.04f, bottom: true);
        b.Box(-1.34f, 0.93f, 0.06f, 1.34f, 1.97f, 0.1f, Hex(0x3F8CFF), Surface.Lamp, 0.02f, 0.45f);
        b.Box(-1.34f, 0.93f, 0.09f, 1.34f, 1.12f, 0.11f, Hot, Surface.Lamp, 0, 0.45f);
        b.At(-0.38f, 1.54f, 0.1f, () => b.Text("VOTE", 0.32f, 0.032f, Palette.White, Surface.Lamp, 0.8f, true, 0.02f));
        b.At(-0.38f, 1.17f, 0.1f, () => b.Text("GULL", 0.32f, 0.032f, Palette.Gold, Surface.Lamp, 0.8f, true, 0.02f));
        b.At(0.85f, 1.42f, 0.1f, () =>
        { // the candidate, a gull
            // The gull is a flat relief: its body is only 0.06 deep to each side, and the beak,
            // eye and hat are placed farther forward so that they show in front of it.
            b.Ball(V(0, 0, 0.02f), 0.3f, 0.34f, 0.06f, Palette.White, Surface.Plain);
            b.Extrude([new(0.12f, 0.02f), new(0.46f, -0.06f), new(0.12f, -0.12f)], 0.04f, 0.12f, Hex(0xFFB01F), Surface.Paint, 0.02f);
            b.Ball(V(0.1f, 0.1f, 0.07f), 0.05f, 0.06f, 0.03f, Palette.Ink, Surface.Paint, 3);
            b.Box(-0.24f, 0.24f, 0.02f, 0.24f, 0.3f, 0.1f, Palette.Ink, Surface.Paint, 0.01f);
            b.Box(-0.16f, 0.28f, 0.02f, 0.16f, 0.52f, 0.1f, Palette.Ink, Surface.Paint, 0.01f);
        });
        for (int i = -1; i <= 1; i++) b.BoxAt(i * 0.9f, 0.82f, 0.3f, 0.14f, 0.05f, 0.08f, Palette.NWhite, Surface.Lamp, 0.01f, 1.2f);
        b.Light(V(0, 0, 0.6f), Vector3.UnitZ, new Vector3(0.6f, 0.7f, 1) * 0.8f, 3);
    }
}

/// <param name="Width">Number of cells along x.</param>
/// <param name="Depth">Number of cells along z.</param>
public sealed record Decoration(string Name, int Width, int Depth, Action<Building> Make);
