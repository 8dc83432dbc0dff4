/*
 * Models the emblems on the reward pictures and lists them together with the packs. All hands each
 * drawing method to Cards.Prize, which receives it as a callback and not as finished geometry. The
 * methods draw into the Building they are given, and nested At, RotZ and Scale calls move whatever
 * their callbacks draw. Details are layered along z towards the viewer, so a part with a larger z
 * covers the one behind it.
 */
using System.Numerics;

namespace Models;

/// <summary>Pictures that are shown when the player has won or achieved something.</summary>
static class Prizes
{
    static readonly Vector3 Hot = Hex(0xE6283A), Gold = Hex(0xFFC21A), Cream = Hex(0xFFF3D6);

    public static IEnumerable<Poster> All =>
    [
        Cards.Prize("level-up-icon", CoolStar), Cards.Prize("trnm-reward-image-default", Icons.Trophy),
        Cards.Prize("sale-graphics", PriceTag), Cards.Prize("job-mastered-icon", WorkCard), Cards.Prize("city-mastered-icon", CityKey),
        .. Packs.All,
    ];

    static void CoolStar(Building k)
    {
        Emblems.Star(k);
        k.At(0, 0.16f, 0.26f, () =>
        {
            // The lenses reach inwards to x = -0.03 and 0.03, and the box after the loop bridges
            // that gap. The shift of -0.07 is not multiplied by e, so both reflections sit on the
            // left of their lens, as if lit from one side.
            foreach (int e in new[] { -1, 1 })
            {
                k.RoundedBox(V(e * 0.23f, 0, 0), V(0.4f, 0.27f, 0.08f), 0.04f, Hex(0x15101F), Surface.Paint, 2);
                k.RoundedBox(V(e * 0.23f - 0.07f, 0.05f, 0.04f), V(0.12f, 0.05f, 0.012f), 0.005f,
                    Hex(0x8FA8E8), Surface.Lamp, 1, null, 0.8f);
            }
            k.Box(-0.06f, 0.03f, 0, 0.06f, 0.08f, 0.05f, Hex(0x15101F), Surface.Paint, 0);
        });
        // The right end is higher than the left one, which makes the smile lopsided.
        k.Tube([V(-0.2f, -0.2f, 0.28f), V(-0.05f, -0.28f, 0.29f), V(0.12f, -0.27f, 0.29f), V(0.26f, -0.16f, 0.28f)],
            0.03f, Hex(0x8A4B0F), Surface.Plain, 6);
    }

    static void PriceTag(Building k) => k.RotZ(-16, () =>
    {
        k.Extrude([new(-0.98f, -0.55f), new(0.5f, -0.55f), new(1.02f, 0), new(0.5f, 0.55f), new(-0.98f, 0.55f)],
            -0.07f, 0.07f, Hot, Surface.Paint, 0.05f);
        // The quarter turn points the axis of the cylinder at the viewer, so its height becomes
        // depth: the eyelet ends at z = 0.09, just in front of the tag's face at 0.07. The string
        // below starts at the same x of 0.62.
        k.RotX(90, () => k.Cyl(0.62f, 0.06f, 0, 0.12f, 0.12f, 0.03f, Cream, Surface.Paint, 16, 0.01f));
        k.At(-0.26f, -0.36f, 0.08f, () => k.Text("SALE", 0.4f, 0.05f, Cream, Surface.Paint, 0, true, 0.04f));
        k.Tube(k.Bend(V(0.62f, 0, 0.1f), V(0.86f, 0.34f, 0.16f), V(0.66f, 0.62f, 0.1f), V(0.9f, 0.9f, 0.05f)),
            0.03f, Gold, Surface.Cloth, 6);
        // a bullet hole
        k.At(0.14f, 0.3f, 0.08f, () =>
        {
            // The dark disc begins at 0.02, where the star ends, so their faces do not coincide.
            k.Extrude(Emblems.StarOutline(0.24f, 0.11f, 8), 0, 0.02f, Hex(0x7A0F22), Surface.Plain, 0);
            k.RotX(90, () => k.Cyl(0, 0.02f, 0, 0.085f, 0.085f, 0.012f, Palette.Ink, Surface.Plain, 14, 0));
        });
    });

    static void WorkCard(Building k) => k.RotZ(7, () =>
    {
        k.RoundedBox(default, V(1.5f, 1.95f, 0.12f), 0.05f, Hex(0xFFE9C0), Surface.Paint, 2);
        k.Box(-0.62f, 0.55f, 0.04f, 0.62f, 0.82f, 0.08f, Hex(0x3F8CFF), Surface.Paint, 0.01f, bottom: true);
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < 4; i++)
            {
                // Boxes are 0.22 wide at steps of 0.31, so the last column ends at x = 0.57,
                // inside the card. They start at z = 0.05, slightly sunk into the card's face at
                // 0.06, and the tick is centred on its box at 0.08.
                k.Box(-0.58f + i * 0.31f, 0.24f - row * 0.28f, 0.05f, -0.36f + i * 0.31f, 0.44f - row * 0.28f, 0.075f,
                    Cream, Surface.Paint, 0.01f, bottom: true);
                k.At(-0.47f + i * 0.31f, 0.34f - row * 0.28f, 0.08f,
                    () => k.Tube([V(-0.07f, 0, 0), V(-0.02f, -0.05f, 0), V(0.08f, 0.07f, 0)], 0.018f, Hex(0x2F9A4A), Surface.Paint, 5));
            }
        // This turn adds to the 7 degrees of the card, so the stamp ends up at -17 degrees.
        k.At(0.22f, -0.42f, 0.12f, () => k.RotZ(-24, () =>
        {
            // 25 points make 24 segments, because the last point repeats the first one and closes
            // the ellipse.
            k.Tube([.. Enumerable.Range(0, 25)
                .Select(static i => V(MathF.Cos(i * MathF.Tau / 24) * 0.55f, MathF.Sin(i * MathF.Tau / 24) * 0.42f, 0))],
                0.045f, Hot, Surface.Paint, 6);
            k.At(0, -0.13f, 0, () => k.Text("DONE", 0.28f, 0.034f, Hot, Surface.Paint, 0, true, 0.03f));
        }));
    });

    /// <summary>The key of a city, hanging from a knuckleduster.</summary>
    static void CityKey(Building k) => k.Scale(new(0.9f), () =>
    {
        // The rings are 0.4 apart but 0.42 wide along their centre lines, so neighbours merge into
        // one piece. The bar below reaches up into them.
        for (int i = 0; i < 4; i++)
            k.At(-0.6f + i * 0.4f, -0.36f, 0,
                () => k.Tube([.. Enumerable.Range(0, 17)
                    .Select(static n => V(MathF.Cos(n * MathF.Tau / 16) * 0.21f, MathF.Sin(n * MathF.Tau / 16) * 0.24f, 0))],
                    0.09f, Hex(0x8F9FD0), Surface.Metal, 9));
        k.RoundedBox(V(0, -0.74f, 0), V(1.7f, 0.24f, 0.24f), 0.1f, Hex(0x8F9FD0), Surface.Metal, 2);
        k.At(0.05f, 0.3f, 0.2f, () => k.RotZ(-38, () =>
        {
            // The lower edge of this ring is at 0.56 - 0.32 = 0.24, while the shaft reaches up to
            // 0.3, so the two join without a gap.
            k.Tube([.. Enumerable.Range(0, 21)
                .Select(static n => V(MathF.Cos(n * MathF.Tau / 20) * 0.32f, 0.56f + MathF.Sin(n * MathF.Tau / 20) * 0.32f, 0))],
                0.1f, Gold, Surface.Paint, 10);
            k.Cyl(0, -0.95f, 0, 0.085f, 0.085f, 1.25f, Gold, Surface.Paint, 12, 0.02f, bottom: true);
            // The teeth start at x = 0.04, inside the shaft's radius of 0.085, for the same
            // reason.
            foreach (float y in new[] { -0.92f, -0.68f })
                k.Box(0.04f, y, -0.06f, 0.36f, y + 0.15f, 0.06f, Gold, Surface.Paint, 0.03f, bottom: true);
            k.At(0, 0.56f, 0, () => k.Extrude(Emblems.StarOutline(0.2f, 0.09f), -0.04f, 0.06f, Hot, Surface.Paint, 0.01f));
        }));
    });
}
