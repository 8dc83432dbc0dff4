/*
 * Builds the gym on one new Building and returns it. The ground floor comes first, then up to two
 * storeys from AddStoreys, whose result replaces roof, and then Ring and the glove emblems at that
 * height. Ring, Barbell and SandBag draw around their own origin and rely on the caller's At and
 * RotY for their place. They are internal, so changes to their size or origin can reach callers
 * outside this class.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The gym where thugs are trained, with a boxing ring on its roof.</summary>
    internal static Building Gym(int look)
    {
        Building b = new();
        Vector3 brick = Hex(0xB8452F), cream = Hex(0xFFE9C8), blue = Hex(0x2456B8), gold = look > 3 ? Palette.Gold : Palette.Mustard;
        b.At(-0.2f, 0, -0.25f, () =>
        {
            float w = 2.35f, d = 2.25f, roof = 1.28f;
            b.Plinth(w, d, 0.14f, Palette.Dark);
            b.Storey(w, d, 0, roof, brick, Surface.Brick, cream, 0.12f, 0.06f);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-1.02f, 0.2f, 0.3f, 0.6f, 2, Palette.Dark, blue, 1);
                b.Door(0.72f, 0.48f, 0.86f, blue, gold, light: 0.8f);
                b.SignBoard("GYM", -0.1f, 1.08f, 0.5f, blue * 0.6f, Palette.NRed, Palette.NWhite, glow: 0.7f, depth: 0.14f);
            });
            b.Side(1, w / 2, () =>
            {
                b.Row(3, 2.0f, 0.36f, 0.42f, 0.56f, cream, lit: 1.3f);
                b.Awning(-1.0f, 1.0f, 1.14f, 0.16f, 0.3f, Hot, cream, 9, true);
            });
            if (look > 1)
            {
                // Looks 2, 3 and 4 give one, two and two storeys, so look 4 differs from look 3 in
                // its gold parts and emblem scale and not in its number of floors. The returned
                // height must be kept in roof, as the cornice, ring and emblems build on it.
                roof = b.AddStoreys(w - 0.06f, d - 0.06f, roof, Math.Min(look - 1, 2),
                    new(look > 2 ? Hex(0xC9583C) : brick, cream, Surface.Brick)
                    { Height = 0.92f, WindowSize = new(0.46f, 0.46f), WindowSpacing = 0.76f });
                b.Cornice(w, d, roof, gold, look > 3 ? Surface.Metal : Surface.Plain);
                if (look > 2) b.NeonRim(w, d, roof, Palette.NRed);
            }
            // Ring makes its depth 0.96 of the width it is given. A width of 2.35 * 0.98 = 2.303
            // thus gives a depth of about 2.21, and both fit on the roof of 2.35 by 2.25.
            b.At(0, roof, 0, () => Ring(b, w * 0.98f, blue, gold));
            // Two smaller gloves in opposite corners replace the single one from look 3 on. The
            // offset of 0.2 above the roof is the top of the ring's mat, 0.15 + 0.05, so it has to
            // follow any change to that mat.
            if (look > 2)
            {
                Emblem(b, -0.42f, roof + 0.2f, 0.42f, 0.5f * EmblemScales[look],
                    k => Emblems.Glove(k, look > 3 ? Palette.Gold : Hex(0xE6283A)), 1, 0.5f, Palette.Dark);
                // The scale of -1 in x mirrors the glove, which makes the pair a left and a right
                // hand.
                Emblem(b, 0.42f, roof + 0.2f, -0.42f, 0.5f * EmblemScales[look],
                    k => k.Scale(V(-1, 1, 1), () => Emblems.Glove(k, look > 3 ? Palette.Gold : Hex(0x2F6FE0))), 1, 0.5f, Palette.Dark);
            }
            else Emblem(b, 0, roof + 0.2f, 0, 0.68f * EmblemScales[look], k => Emblems.Glove(k, Hex(0xE6283A)), 1, 0.5f, Palette.Dark);
        });
        b.At(1.22f, 0, 0.9f, () => b.RotY(90, () => Barbell(b, 3)));
        b.At(1.22f, 0, 0.3f, () => b.RotY(90, () => Barbell(b, 2)));
        b.At(-0.95f, 0, 1.25f, () => SandBag(b));
        Furniture.Lamp(b, 1.25f, 1.28f, 45);
        return b;
    }

    /// <summary>A boxing ring with four posts and three ropes.</summary>
    internal static void Ring(Building b, float w, Vector3 cloth, Vector3 post)
    {
        b.BoxAt(0, 0, 0, w, 0.16f, w * 0.96f, cloth, Surface.Plain, 0.04f);
        b.BoxAt(0, 0.15f, 0, w - 0.24f, 0.05f, w * 0.96f - 0.24f, Hex(0xF4EBDD), Surface.Cloth, 0.01f);
        // Half the width and half the depth of the square of posts, set 0.12 in from the edge of
        // the platform. The 0.48 is half of the 0.96 used for the depth above, so the two belong
        // together.
        float h = w / 2 - 0.12f, k = w * 0.48f - 0.12f;
        foreach (int i in new[] { -1, 1 })
            foreach (int j in new[] { -1, 1 })
            {
                b.Cyl(i * h, 0.14f, j * k, 0.05f, 0.05f, 0.62f, post, Surface.Metal, 8);
                // The product i * j is positive in two diagonally opposite corners, which get the
                // red pads, while the other two take the colour of the cloth.
                b.BoxAt(i * (h - 0.05f), 0.26f, j * (k - 0.05f), 0.13f, 0.42f, 0.13f, i * j > 0 ? Hot : cloth, Surface.Cloth, 0.03f);
            }
        Vector3[] ropes = [Hot, Palette.White, Hex(0x3F8CFF)];
        for (int i = 0; i < 3; i++)
        {
            float y = 0.3f + i * 0.16f;
            // The fifth point repeats the first, because a tube is open and would otherwise leave
            // one side of the ring without a rope. The ropes lie at 0.3, 0.46 and 0.62, below the
            // tops of the posts at 0.76.
            b.Tube([V(-h, y, -k), V(h, y, -k), V(h, y, k), V(-h, y, k), V(-h, y, -k)], 0.022f, ropes[i], Surface.Cloth, 5);
        }
    }

    internal static void Barbell(Building b, int plates)
    {
        // RotZ lays the bar, which is drawn upright, along the x axis. Its height of 0.16 is just
        // over the largest plate's radius of 0.155, so the barbell rests on the ground.
        b.At(0, 0.16f, 0, () => b.RotZ(90, () =>
        {
            b.Cyl(0, -0.34f, 0, 0.022f, 0.022f, 0.68f, Palette.Steel * 1.2f, Surface.Metal, 6);
            // Plates are added in pairs from the inside out and shrink by 0.025 in radius. The
            // third pair sits at 0.32 and the bar ends at 0.34, so more than three would hang
            // beyond its ends. A count of 0 leaves a bare bar.
            for (int i = 0; i < plates; i++)
                foreach (int s in new[] { -1, 1 })
                    b.Cyl(0, s * (0.22f + i * 0.05f) - 0.02f, 0, 0.155f - i * 0.025f, 0.155f - i * 0.025f, 0.045f,
                        i == 0 ? Palette.Ink * 1.5f : i == 1 ? Hot : Hex(0xFFD23F), Surface.Plain, 14, 0.012f, bottom: true);
        }));
    }

    /// <summary>A punching bag with a policeman's cap.</summary>
    internal static void SandBag(Building b)
    {
        foreach (int s in new[] { -1, 1 }) b.Tube([V(s * 0.26f, 0, 0), V(0, 1.12f, 0)], 0.025f, Palette.Dark, Surface.Metal, 6);
        b.Cyl(0, 0.34f, 0, 0.14f, 0.14f, 0.56f, Hex(0x8A5A3C), Surface.Cloth, 14, 0.04f, bottom: true);
        // The cap starts at 0.88, while the bag reaches 0.34 + 0.56 = 0.90, so they overlap
        // slightly and no gap shows. Its upper radius of 0.17 is wider than the bag's 0.14.
        b.Cyl(0, 0.88f, 0, 0.12f, 0.17f, 0.08f, Hex(0x22408C), Surface.Cloth, 14, 0.02f, bottom: true);
        b.Ball(V(0, 0.93f, 0.15f), 0.03f, 0.03f, 0.02f, Palette.Gold, Surface.Metal, 2);
        b.Box(-0.12f, 0.68f, 0.12f, 0.12f, 0.73f, 0.15f, Palette.Gold, Surface.Plain, 0);
    }
}
