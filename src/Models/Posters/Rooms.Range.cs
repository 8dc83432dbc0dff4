/*
 * Builds the shooting range in two pieces: the room itself, drawn into a Building by Range, and
 * separate transparent pictures of the armed hand and the targets, made by Cut. Range works from
 * the back wall to the front, with two counters that get lower towards the viewer. The cut-outs
 * have cameras of their own, so their sizes do not depend on the coordinates of the room.
 */
using System.Numerics;

namespace Models;

static partial class Rooms
{
    /// <summary>The shooting range under the pier. Targets appear behind two counters.</summary>
    static void Range(Building b)
    {
        Walls(b, Hex(0x2E4C86), Hex(0x1F6E78), Hex(0x7A5238), Surface.Siding);
        // The offset of 0.12 is half the depth of a post, so its back touches the wall plane. What
        // hangs on the wall starts at 0.28 or more to clear the depth of 0.24.
        for (int i = -4; i <= 4; i++) b.BoxAt(i * 2.2f, 0, -Deep + 0.12f, 0.3f, 7, 0.24f, Hex(0x6E4330), Surface.Wood, 0.04f);
        OnWall(b, 0, 3.95f, () => b.At(0, 0, 0.3f,
            () => b.SignBoard("LUCKY SHOT", 0, 0.3f, 1.05f, Palette.Ink, Palette.NPink, Palette.NCyan, glow: 0.9f, depth: 0.16f)));
        foreach (int s in new[] { -1, 1 })
            OnWall(b, s * 5.6f, 4.35f, () => b.RotX(90, () =>
            { // large targets as decoration
                // Radii shrink from 0.86 to 0.17 while each disc moves 0.03 forward, so the larger
                // ones remain visible as rings.
                for (int i = 0; i < 4; i++)
                    b.Cyl(0, 0.28f + i * 0.03f, 0, 0.86f - i * 0.23f, 0.86f - i * 0.23f, 0.05f,
                        i % 2 == 0 ? Hot : Cream, Surface.Paint, 30, 0.01f);
            }));
        Bench(b, -4.2f, 1.55f, Hex(0x9A2440), 23);
        Bench(b, -0.7f, 0.85f, Hex(0x1F7A78), 21);
        foreach (int s in new[] { -1, 1 })
        {
            // Scale is nested inside At, so the barrel grows around its own foot and its position
            // stays as given.
            b.At(s * 7.3f, 0, -2.6f, () => b.Scale(new(2.6f), () => b.Barrel(0, 0, s > 0 ? Hot : Hex(0x23A6A0))));
            b.Crate(s * 6.1f, -2.9f, 1.2f, s * 14);
            // Stands on the crate before it: the last argument, 1.2, equals that crate's size.
            b.Crate(s * 5.9f, -2.9f, 0.8f, s * -20, 1.2f);
            b.At(s * 6.3f, 0, 1.5f, () => b.Scale(new(2.2f), () => b.Barrel(0, 0, s > 0 ? Hex(0x5C3C99) : Hex(0xF27B35))));
        }
        foreach (int s in new[] { -1, 1 }) HangingLamp(b, s * 3.3f, -2.4f, 4.9f, Hex(0x23A6A0));
    }

    /// <summary>Adds a wooden counter with a row of light bulbs along its upper edge.</summary>
    static void Bench(Building b, float front, float high, Vector3 paint, int bulbs)
    {
        // The body ends at high - 0.1 and the board starts at high - 0.12, so they overlap and
        // leave no gap.
        b.Box(-Wide, 0, front - 0.24f, Wide, high - 0.1f, front, paint, Surface.Siding, 0.03f);
        b.Box(-Wide, high - 0.12f, front - 0.34f, Wide, high, front + 0.1f, Hex(0xFBE9C9), Surface.Wood, 0.04f, bottom: true);
        for (int i = 0; i < bulbs; i++)
            b.Ball(V((i - (bulbs - 1) / 2f) * 0.8f, high - 0.26f, front + 0.05f),
                0.075f, 0.075f, 0.075f, Palette.NGold, Surface.Lamp, 2, 1.5f);
    }

    /// <summary>The pistol in the player's hand, and the targets.</summary>
    static IEnumerable<Poster> RangeThings() =>
    [
        Cut("shooting-range-gun", 800, 900, new(0, 1.5f, 5.2f), new(0.1f, 0.02f, 0),
            32, static b => b.RotX(6, () => b.RotY(-80, () => Armed(b)))),
        Cut("shooting-range-target-1", 560, 700, new(0, 0.7f, 9), new(0, 0.62f, 0), 8.4f, static b => Cardboard(b, "bruiser")),
        Cut("shooting-range-target-2", 560, 700, new(0, 0.7f, 9), new(0, 0.62f, 0), 8.4f, static b => Cardboard(b, "boss")),
    ];

    /// <summary>
    /// The poster's name also names its single object, which gives each cut-out a model of its own.
    /// The lens decides the look: 8.4 degrees from a distance of 9 shows about 1.32 units of height
    /// with hardly any perspective, which suits a flat board.
    /// </summary>
    static Poster Cut(string name, int width, int height, Vector3 eye, Vector3 target, float field, Action<Building> make) =>
        new(name, width, height, eye, target, field)
        { IsTransparent = true, Light = PosterLight.Stage, Objects = [new(name, () => Model(make))] };

    /// <summary>The pistol and the hand that holds it, as the player sees them.</summary>
    static void Armed(Building b)
    {
        // The arm runs along x, and the turn of -80 degrees in RangeThings shows it almost end-on.
        Vector3 skin = Hex(0xE8A878), sleeve = Hex(0x2FA8B0);
        Emblems.Pistol(b);
        b.RoundedBox(V(0.86f, -0.44f, 0), V(0.56f, 0.96f, 0.62f), 0.2f, skin, Surface.Skin, 3);
        // The fingers are 0.66 deep against 0.62 for the palm, so they stand out on both sides.
        for (int i = 0; i < 3; i++)
            b.RoundedBox(V(0.4f + i * 0.06f, -0.2f - i * 0.2f, 0), V(0.34f, 0.2f, 0.66f), 0.09f, skin, Surface.Skin, 3);
        foreach (int s in new[] { -1, 1 })
            b.Tube([V(0.86f, -0.1f, s * 0.26f), V(0.5f, 0.06f, s * 0.28f), V(0.16f, 0.08f, s * 0.25f)], 0.09f, skin, Surface.Skin, 10);
        b.Tube([V(0.9f, -0.55f, 0), V(1.3f, -1.05f, 0.05f), V(2.3f, -2.2f, 0.25f)], 0.3f, skin, Surface.Skin, 18);
        // The sleeve's radius of 0.42 exceeds the arm's 0.3, so it encloses the arm from just
        // behind the wrist.
        b.Tube([V(1.2f, -0.95f, 0.04f), V(1.5f, -1.28f, 0.08f), V(3, -3, 0.4f)], 0.42f, sleeve, Surface.Cloth, 20);
    }

    /// <summary>A target in the shape of a villain, cut out of a board.</summary>
    static void Cardboard(Building b, string name) => b.Scale(V(1.25f, 1.25f, 0.3f), () =>
    {
        // The surrounding scale of 0.3 in z flattens the figure to a board. It also shrinks the
        // depth of the discs, which therefore start at 0.3 * 0.3 = 0.09.
        Figures.Person(b, Cast.Find(name)!, new() { LeftArm = 10, RightArm = 10, Spread = 24 });
        b.At(0, 0.42f, 0.3f, () => b.RotX(90, () =>
        {
            for (int i = 0; i < 4; i++)
                b.Cyl(0, i * 0.02f, 0, 0.155f - i * 0.04f, 0.155f - i * 0.04f, 0.03f, i % 2 == 0 ? Cream : Hot, Surface.Paint, 24, 0.004f);
        }));
    });
}
