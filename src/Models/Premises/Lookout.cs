/*
 * Builds the watchtower from the ground up on one new Building: base, legs and braces, then the
 * deck with its railing, and last what stands on it. Heights on top are taken from the constant
 * Deck, so the railing, parasol, searchlight and flag follow if it changes, but the braces below
 * use fixed steps. Cloth and Lifebelt draw only the canopy and the ring, and the caller places and
 * scales them. The look selects materials first and adds parts from 2 and 3 on.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>
    /// A watchtower that looks like a lifeguard's. There is space for two guards on its deck, 3.2 units above the ground, under a parasol.
    /// </summary>
    internal static Building Lookout(int look)
    {
        Building b = new();
        const float Deck = 3.2f;
        // Looks 1 to 3 have their own row, and any other value takes the last one. The surface
        // goes with the leg colour and is used again for the braces and the railing posts.
        var (leg, surface, rim) = look switch
        {
            1 => (Hex(0xC98B52), Surface.Wood, Cream),
            2 => (Hex(0xE0552F), Surface.Paint, Cream),
            3 => (Hex(0x5A78C8), Surface.Metal, Palette.NCyan),
            _ => (Hex(0x5C3C99), Surface.Paint, Palette.Gold),
        };
        b.BoxAt(0, 0, 0, 1.7f, 0.12f, 1.7f, look > 1 ? Palette.Stone : Hex(0xE8CFA0), look > 1 ? Surface.Slab : Surface.Sand, 0.04f);
        // The legs lean inwards, from 0.7 at the ground to 0.5 just below the deck. The braces
        // below repeat this slope in their own formula.
        foreach (int i in new[] { -1, 1 })
            foreach (int k in new[] { -1, 1 })
                b.Tube([V(i * 0.7f, 0.05f, k * 0.7f), V(i * 0.5f, Deck - 0.1f, k * 0.5f)], look > 1 ? 0.075f : 0.062f, leg, surface, 7);
        for (int i = 0; i < 3; i++)
        {
            // Half the distance between the legs at the bottom and top of a tier, following their
            // slope. At y = 0.35 from is 0.678, and at 1.27 to is 0.621. This differs from the
            // real leg by less than 0.01, which the thickness of the legs hides. The third tier
            // ends at 3.11, inside the deck's boards.
            float y = 0.35f + i * 0.92f, from = 0.7f - 0.2f * y / Deck, to = 0.7f - 0.2f * (y + 0.92f) / Deck;
            for (int side = 0; side < 4; side++)
                b.RotY(side * 90, () =>
                {
                    b.Tube([V(-from, y, from), V(to, y + 0.92f, to)], 0.03f, leg * 0.85f, surface, 5);
                    b.Tube([V(from, y, from), V(-to, y + 0.92f, to)], 0.03f, leg * 0.85f, surface, 5);
                    b.Tube([V(-from, y, from), V(from, y, from)], 0.035f, leg, surface, 5);
                });
        }
        // From look 2 on a hut 1.0 wide fills the space between the legs. Its door is placed at
        // 0.5, half that width.
        if (look > 1)
            b.BoxAt(0, 0.1f, 0, 1.0f, 0.75f, 1.0f, look > 3 ? Hex(0x4A3378) : Hex(0xF4E3C4),
                look > 2 ? Surface.Corrugated : Surface.Siding, 0.03f);
        if (look > 1) b.Side(0, 0.5f, () => b.At(0, 0.1f, 0, () => b.Door(0, 0.34f, 0.58f, Hot, rim, false)));
        // The boards start 0.12 below Deck and are 0.12 thick, so their top lies exactly at Deck,
        // where the guards stand.
        b.BoxAt(0, Deck - 0.12f, 0, 1.5f, 0.12f, 1.5f, Hex(0xC98B52), Surface.Wood, 0.02f, bottom: true);
        // Only look 3 has a glowing edge, in its surface as well as in the glow value of 0.5. Look
        // 4 has the same kind of rim in metal without glow.
        b.BoxAt(0, Deck - 0.2f, 0, 1.6f, 0.1f, 1.6f, look > 2 ? rim : leg,
            look > 3 ? Surface.Metal : look > 2 ? Surface.Neon : Surface.Plain, 0.02f, look == 3 ? 0.5f : 0, bottom: true);
        for (int side = 0; side < 4; side++)
            b.Side(side, 0.71f, () =>
            {
                bool isNear = side < 2; // lower, so that the guards are visible
                float h = isNear ? 0.2f : 0.42f;
                for (int i = 0; i < 4; i++) b.BoxAt(-0.7f + i * 0.4667f, Deck, 0, 0.06f, h, 0.06f, leg, surface, 0.01f);
                b.Box(-0.74f, Deck + h, -0.04f, 0.74f, Deck + h + 0.06f, 0.04f,
                    rim, look > 3 ? Surface.Metal : Surface.Plain, 0.015f, bottom: true);
            });
        b.Side(0, 0.76f, () => Lifebelt(b, 0, Deck - 0.42f));
        // the parasol stands in the back corner
        b.At(-0.5f, Deck, -0.5f, () =>
        {
            // The pole stands in the corner, but the canopy is centred 0.25 further in along x and
            // z, about 0.35 away. The sloping cloth is about 1.62 high at that distance, which is
            // the length of the pole. Moving the canopy or changing its scale therefore means
            // adjusting the pole too.
            b.Cyl(0, 0, 0, 0.035f, 0.03f, 1.62f, Palette.White, Surface.Metal, 7);
            b.At(0.25f, 0.5f, 0.25f, () => b.Scale(new(2.05f + 0.1f * look, 1.25f, 2.05f + 0.1f * look),
                () => Cloth(b, look > 3 ? Palette.Gold : Hot, look > 2 ? Hex(0x2CB8D8) : Cream)));
        });
        if (look > 2) b.Light(default, Vector3.UnitY, rim * 0.35f, 1.8f);
        if (look > 2)
            b.At(0.52f, Deck + 0.26f, -0.52f, () => b.Scale(new(0.9f), () => Searchlight(b, 45, look > 3 ? Palette.NGold : Palette.NCyan)));
        b.At(0, Deck, 0, () => Flag(b, 0.66f, -0.66f, 1.0f + 0.15f * look, look > 3 ? Palette.Gold : Hex(0xFFD23F), Hot));
        return b;
    }

    /// <summary>The top of a parasol without its pole.</summary>
    static void Cloth(Building b, Vector3 one, Vector3 other)
    {
        // The canopy has eight sections, each with an upper side, a darker underside and a short
        // strip hanging from the brim. The colours alternate, which closes without a clash because
        // eight is even.
        for (int i = 0; i < 8; i++)
        {
            float from = i * MathF.Tau / 8, to = (i + 1) * MathF.Tau / 8;
            Vector3 p = V(MathF.Cos(from) * 0.48f, 0.74f, MathF.Sin(from) * 0.48f),
                q = V(MathF.Cos(to) * 0.48f, 0.74f, MathF.Sin(to) * 0.48f), top = V(0, 0.98f, 0), down = V(0, -0.06f, 0);
            // One normal for the whole section, pointing from (0, 0.3, 0) through the middle of
            // the brim edge. It leans outwards at about 45 degrees, more than the flat face really
            // does, so the sections differ more in the light.
            var n = Vector3.Normalize((p + q) / 2 - V(0, 0.3f, 0));
            var color = i % 2 == 0 ? one : other;
            b.Tri(p, q, top, n, n, n, color, Surface.Cloth);
            b.Tri(p, q, top, -n, -n, -n, color * 0.6f, Surface.Cloth);
            b.Quad(p, q, q + down, p + down, n with { Y = 0 }, color * 0.9f, Surface.Cloth);
        }
    }

    static void Lifebelt(Building b, float x, float y)
    {
        // Each of the eight arcs covers three steps of 24, and its fourth point is the first point
        // of the next arc. The arcs therefore join into a full ring, and the tubes need no caps.
        for (int i = 0; i < 8; i++)
            b.Tube([.. Enumerable.Range(0, 4)
                .Select(k => V(x + MathF.Cos((i * 3 + k) * MathF.Tau / 24) * 0.2f, y + MathF.Sin((i * 3 + k) * MathF.Tau / 24) * 0.2f, 0))],
                0.055f, i % 2 == 0 ? Hot : Palette.White, Surface.Paint, 7, caps: false);
    }
}
