/*
 * Composes a villa plot and a hill with lit lettering, adding each part to the Building passed in.
 * Villa nests frames: the ground floor sets one, and the upper box sets another on top of its roof
 * slab. Letters piles up grass tiers, rings them with a hedge, and then places both words in one
 * turned frame, where posts, shelf and light are derived from the measured width or the position
 * of each word. Furniture, Plants and ModelBuilder supply the umbrella, the greenery and the text
 * width.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of Palm Hills, a city of villas.</summary>
static class PalmHills
{
    static readonly Vector3 White = Hex(0xFFF9EE), Teak = Hex(0xC08552), Pool = Hex(0x1FB9E0), Lawn = Hex(0x6DB24B);

    /// <summary>A modern villa: two boxes with a large window, a roof terrace and a pool.</summary>
    public static void Villa(Building b, Vector3 accent)
    {
        b.Box(-2.4f, 0, -2.4f, 2.4f, 0.08f, 2.4f, Hex(0xF1E4CF), Surface.Slab, 0.02f);
        b.Box(-0.2f, 0.06f, 0.75f, 2.1f, 0.14f, 2.15f, White, Surface.Plain, 0.03f);
        // The water is inset 0.14 from the rim on all sides and ends at 0.15, which is 0.01 above
        // the rim block. Any lower and that solid block would cover it.
        b.Box(-0.06f, 0.13f, 0.89f, 1.96f, 0.15f, 2.01f, Pool, Surface.Water, 0, 0.5f);
        b.Light(V(1, 0, 1.5f), Vector3.UnitY, Palette.NCyan * 0.8f, 2.2f);
        b.At(-0.5f, 0.08f, -0.7f, () =>
        {
            b.BoxAt(0, 0, 0, 3.4f, 1.15f, 2.3f, White, Surface.Plaster, 0.04f);
            b.Side(0, 1.15f, () =>
            {
                b.Shop(-0.6f, 1.5f, 0.1f, 0.84f, 4, Palette.Dark, Teak);
                b.Door(-1.1f, 0.5f, 0.9f, Teak, White, light: 0.8f);
            });
            b.Side(1, 1.7f, () => b.Shop(-0.95f, 0.95f, 0.1f, 0.84f, 3, Palette.Dark, Teak));
            // Shifted by 0.1 in x and z, so the slab overhangs more on the sides with windows: 0.4
            // in front and 0.35 on side 1, but 0.2 and 0.15 on the others.
            b.BoxAt(0.1f, 1.13f, 0.1f, 3.9f, 0.14f, 2.9f, White, Surface.Plain, 0.04f, bottom: true);
            b.At(-0.75f, 1.26f, -0.2f, () =>
            {
                b.BoxAt(0, 0, 0, 2.0f, 1.05f, 1.7f, Teak, Surface.Wood, 0.03f);
                b.Side(0, 0.85f, () => b.Window(0, 0.28f, 1.3f, 0.56f, White, false));
                b.Side(1, 1.0f, () => b.Window(0, 0.28f, 1.0f, 0.56f, White, false));
                b.BoxAt(0.1f, 1.03f, 0.1f, 2.4f, 0.12f, 2.1f, White, Surface.Plain, 0.03f, bottom: true);
            });
            b.Side(0, 1.4f, () => b.Balcony(1.15f, 1.34f, 1.3f, 0.1f, White, Palette.Steel * 1.2f));
            // Set at 1.26, the height at which the upper box starts, and at x = 1.1, clear of that
            // box, whose wall ends at x = 0.25.
            Furniture.Umbrella(b, 1.1f, 0.4f, accent, White, 1.26f);
        });
        foreach (float x in new[] { 0.2f, 0.75f }) b.RoundedBox(V(x, 0.24f, 2.26f), V(0.26f, 0.1f, 0.2f), 0.04f, accent, Surface.Cloth, 2);
        // Each entry holds x, z, a turn in degrees and a length. A turn of 90 makes the hedge run
        // along z instead of x. The height of 0.06 sinks it 0.02 into the ground slab.
        foreach (var (x, z, turn, length) in new[] { (-2.3f, 2.25f, 0f, 1.8f), (2.28f, 0.4f, 90f, 2.6f), (-2.28f, 2.1f, 90f, 4.2f) })
            b.At(x, 0.06f, z, () => b.RotY(turn, () => Plants.Hedge(b, length)));
        Plants.Palm(b, -1.9f, 1.6f, 1.9f, 0.3f, 40, 1);
        Plants.Palm(b, 1.95f, -1.8f, 2.2f, 0.3f, 200, 2);
    }

    /// <summary>The name of the city in large letters on a hill.</summary>
    public static void Letters(Building b)
    {
        for (int i = 0; i < 6; i++)
        {
            // Every tier narrows by 0.45 towards its top, but the next starts 0.56 narrower, which
            // leaves a ledge of 0.11. Tiers are 0.3 high and rise by 0.24, so they overlap.
            float r = 3.85f - i * 0.56f;
            b.Cyl(0, i * 0.24f, 0, r, r - 0.45f, 0.3f, Lawn * (0.9f + i * 0.04f), Surface.Grass, 30, 0.1f);
        }
        for (int i = 0; i < 64; i++)
        { // a flowering hedge around the foot of the hill
            float a = i * MathF.Tau / 64;
            Vector3 at = V(MathF.Cos(a) * 3.66f, 0.16f, MathF.Sin(a) * 3.66f);
            b.Ball(at, 0.22f, 0.18f, 0.22f, Hex(0x3F9A48), Surface.Leaf);
            // i / 4 % 2 changes the colour after every four flowers: 0 to 3 are pink, 4 to 7
            // yellow. As 64 is a multiple of 8, the pattern also fits where the ring closes.
            b.Ball(at + V(0, 0.17f, 0), 0.1f, 0.07f, 0.1f, i / 4 % 2 == 0 ? Hex(0xFF6FA0) : Hex(0xFFE26A), Surface.Leaf);
        }
        b.RotY(45, () =>
        {
            foreach (var (word, y, z, high) in new[] { ("PALM", 2.25f, -0.9f, 1.5f), ("HILLS", 1.12f, 1.7f, 1.3f) })
            {
                // Height and spacing must equal those given to Text below (high and 0.12), or the
                // posts and the shelf no longer match the width of the word.
                float half = ModelBuilder.TextWidth(word, high, 0.12f) / 2;
                // Six posts from -half to half in steps of a fifth of the width. They stand 0.16
                // behind the letters and end at 0.8 of the letter height, so they don't show above
                // them.
                for (int i = 0; i <= 5; i++)
                    b.Tube([V(-half + i * half / 2.5f, 0.2f, z - 0.16f), V(-half + i * half / 2.5f, y + high * 0.8f, z - 0.16f)],
                        0.04f, Palette.WoodD, Surface.Wood, 5);
                b.Box(-half - 0.1f, y - 0.1f, z - 0.12f, half + 0.1f, y - 0.02f, z + 0.1f,
                    Palette.WoodD, Surface.Wood, 0.01f, bottom: true);
                b.At(0, y, z, () => b.Text(word, high, 0.15f, White, Surface.Lamp, 0.35f, true, 0.2f, 0.12f));
                // The point is relative to the turned frame, hence the conversion with b.Place;
                // the light lies 0.9 in front of its word.
                b.Light(Vector3.Transform(V(0, 0.2f, z + 0.9f), b.Place),
                    Vector3.TransformNormal(Vector3.UnitZ, b.Place), new Vector3(1, 0.85f, 0.6f), 3.6f);
            }
        });
        Plants.Palm(b, -2.9f, 0.4f, 2.2f, 0.3f, 100, 1, 0.3f);
        Plants.Palm(b, 0.4f, -2.9f, 2.2f, 0.3f, 300, 2, 0.3f);
        Plants.Palm(b, -1.9f, -1.9f, 2.4f, 0.4f, 160, 0, 0.8f);
    }
}
