/*
 * Builds harbour models from boxes, tubes and lights added to the Building passed in. Loft and
 * Crane set up a frame for their main body and place the rest against it; Containers repeats one
 * container from a table of positions; Trawler adds rigging to a boat from Vehicles; Catch piles
 * crates and fish. Ropes, braces and loads meet at coordinates that are written out separately for
 * each part, so moving one end means changing the others as well.
 */
using System.Numerics;

namespace Models;

/// <summary>Buildings of Anchovy Wharf, a city with a fishing port.</summary>
static class Wharf
{
    /// <summary>A wooden warehouse with a hoist.</summary>
    public static void Loft(Building b, Vector3 wall, Vector3 roof)
    {
        const float W = 2.2f, D = 2.5f, High = 2.0f;
        Vector3 white = Hex(0xEFF2F0);
        b.BoxAt(0, 0, 0, 2.8f, 0.1f, 2.8f, Palette.Wood, Surface.Wood, 0.02f);
        b.BoxAt(0, 0.08f, -0.1f, W, High, D, wall, Surface.Siding, 0.03f);
        // The body was drawn at z = -0.1, so this shift makes W / 2 and D / 2 land on its walls.
        b.At(0, 0, -0.1f, () =>
        {
            // The gable starts at High, while the walls reach High + 0.08, so the two overlap and
            // leave no slit.
            b.Extrude([new(-W / 2 - 0.14f, High), new(W / 2 + 0.14f, High), new(0, High + 1.15f)],
                -D / 2 - 0.1f, D / 2 + 0.14f, wall * 0.94f, Surface.Siding, 0.02f, edge: roof, edgeSurface: Surface.Corrugated);
            b.Side(0, D / 2, () =>
            {
                b.Box(-0.5f, 0.08f, 0, 0.5f, 0.98f, 0.05f, white, Surface.Wood, 0.01f);
                // The sign of s mirrors the tube, and the two together form a cross on the door.
                // At z = 0.06 it lies just in front of the door's face at 0.05.
                foreach (int s in new[] { -1, 1 })
                    b.Tube([V(-0.46f * s, 0.14f, 0.06f), V(0.46f * s, 0.92f, 0.06f)], 0.03f, wall * 0.7f, Surface.Plain, 4);
                foreach (int s in new[] { -1, 1 }) b.Window(s * 0.78f, 0.42f, 0.26f, 0.36f, white, bars: false);
                b.Row(2, 1.7f, 1.32f, 0.36f, 0.42f, white);
                b.Window(0, High + 0.24f, 0.34f, 0.4f, white);
                b.Box(-0.05f, High + 0.86f, 0, 0.05f, High + 0.96f, 0.62f, Palette.WoodD, Surface.Wood, 0.01f, bottom: true); // the hoist
                // The rope hangs from the hoist beam down to 1.5, the top of the crate below,
                // which is 1.2 + 0.3. All three share z = 0.54, so they have to be moved together.
                b.Tube([V(0, High + 0.86f, 0.54f), V(0, 1.5f, 0.54f)], 0.014f, Palette.Dark, Surface.Plain, 4);
                b.BoxAt(0, 1.2f, 0.54f, 0.3f, 0.3f, 0.3f, Palette.Wood, Surface.Wood, 0.02f);
            });
            b.Side(1, W / 2, () =>
            {
                b.Row(3, 2.2f, 1.28f, 0.36f, 0.42f, white);
                b.Row(3, 2.2f, 0.4f, 0.36f, 0.42f, white);
            });
        });
        b.Light(V(0, 0, 1.5f), Vector3.UnitY, new Vector3(1, 0.74f, 0.42f) * 0.7f, 2);
        b.Barrel(-1.1f, 1.2f, Hex(0x2F7FA8), 0.08f);
        b.Crate(1.15f, 1.18f, 0.34f, 12, 0.08f);
    }

    /// <summary>A stack of shipping containers.</summary>
    public static void Containers(Building b)
    {
        Vector3[] paints = [Hex(0xD9473F), Hex(0x2D7FB8), Hex(0xF0A32F), Hex(0x2E9A83), Hex(0xE9E4D8), Hex(0x7A4B9E)];
        (float X, int Level, float Z)[] stack = [(-1.15f, 0, 0), (0, 0, 0), (1.15f, 0, 0), (-1.15f, 1, 0), (0, 1, 0), (-1.15f, 2, 0)];
        for (int i = 0; i < stack.Length; i++)
        {
            var (x, level, _) = stack[i];
            // Colours are paired with positions by index, so paints needs at least as many entries
            // as stack; a longer stack would throw an exception here.
            var paint = paints[i];
            b.At(x, level * 1.0f, 0, () =>
            {
                b.Box(-0.52f, 0.02f, -1.6f, 0.52f, 0.98f, 1.6f, paint, Surface.Corrugated, 0.02f);
                // The posts are exactly 1.0 high, the distance between levels, so they carry the
                // container above, while the box itself stops 0.02 short at both ends. They also
                // stand out 0.01 beyond its walls.
                foreach (float z in new[] { -1.58f, 1.58f })
                    foreach (int s in new[] { -1, 1 }) b.BoxAt(s * 0.49f, 0, z, 0.08f, 1.0f, 0.08f, paint * 0.75f, Surface.Paint, 0.01f);
                b.Side(0, 1.6f, () =>
                {
                    // Two door leaves from -0.42 to -0.02 and from 0.02 to 0.42, with a gap of
                    // 0.04 in the middle.
                    foreach (int s in new[] { -1, 1 })
                        b.Box(s * 0.22f - 0.2f, 0.08f, 0, s * 0.22f + 0.2f, 0.92f, 0.03f, paint * 0.9f, Surface.Paint, 0.01f);
                    foreach (float at in new[] { -0.3f, -0.12f, 0.12f, 0.3f })
                        b.Tube([V(at, 0.08f, 0.05f), V(at, 0.92f, 0.05f)], 0.014f, Palette.Steel * 1.3f, Surface.Metal, 4);
                });
            });
        }
    }

    /// <summary>A harbour crane.</summary>
    public static void Crane(Building b)
    {
        Vector3 yellow = Hex(0xFFB52E), red = Hex(0xE0483A), dark = Palette.Dark;
        foreach (int x in new[] { -1, 1 })
            foreach (int z in new[] { -1, 1 })
            {
                b.BoxAt(x * 1.8f, 0, z * 1.8f, 0.5f, 0.26f, 0.8f, dark, Surface.Metal, 0.04f);
                // The legs lean inwards, from 1.8 at the feet to 0.95 at the top, and end inside
                // the platform, which starts at 2.85 and extends 1.15 from the centre.
                b.Tube([V(x * 1.8f, 0.2f, z * 1.8f), V(x * 0.95f, 2.9f, z * 0.95f)], 0.15f, yellow, Surface.Paint, 6);
            }
        // The distance of 1.5 is where the leaning legs are at height 1.15: 1.8 - 0.85 * 0.95 /
        // 2.7 = 1.5. The diagonal ends 0.5 further in, as the legs are about 1.0 from the centre
        // at height 2.8.
        for (int side = 0; side < 4; side++)
            b.Side(side, 1.5f, () =>
            {
                b.Tube([V(-1.5f, 1.15f, 0), V(1.5f, 1.15f, 0)], 0.09f, yellow, Surface.Paint, 5);
                b.Tube([V(-1.42f, 1.2f, 0), V(1.0f, 2.8f, -0.5f)], 0.05f, yellow * 0.9f, Surface.Paint, 5);
            });
        b.BoxAt(0, 2.85f, 0, 2.3f, 0.22f, 2.3f, dark, Surface.Metal, 0.04f, bottom: true);
        b.At(0, 3.05f, 0, () => b.RotY(45, () =>
        { // it faces the right of the screen
            b.BoxAt(-0.5f, 0, 0, 1.9f, 1.1f, 1.2f, yellow, Surface.Paint, 0.06f);
            b.Side(0, 0.6f, () => b.SignBoard("FISH", -0.55f, 0.3f, 0.5f, red, Palette.White, Palette.White, neon: false, glow: 0));
            b.BoxAt(0.85f, 0.05f, 0.42f, 0.7f, 0.8f, 0.55f, Palette.GlassL, Surface.Paint, 0.05f);
            b.BoxAt(0.85f, 0.84f, 0.42f, 0.78f, 0.08f, 0.62f, red, Surface.Paint, 0.02f, bottom: true);
            // The three joints of the jib: its foot, its tip and the mast top that holds the
            // stays. Rails, lacing and cables are computed from them, but the hanging cable and
            // the load repeat the tip's x of 3.1 as plain numbers.
            Vector3 foot = V(0.5f, 0.7f, 0), tip = V(3.1f, 4.3f, 0), mast = V(-0.6f, 2.7f, 0);
            foreach (float z in new[] { -0.28f, 0.28f })
            {
                // The two rails draw together towards the tip, from 0.28 to 0.084 on each side of
                // the middle.
                b.Tube([foot + V(0, 0, z), tip + V(0, 0, z * 0.3f)], 0.07f, red, Surface.Paint, 5);
                b.Tube([V(-0.6f, 1.0f, z), mast], 0.07f, yellow, Surface.Paint, 5);
                b.Tube([V(0.4f, 1.0f, z), mast], 0.05f, yellow, Surface.Paint, 5);
            }
            // Eight pieces of lacing divide the jib evenly; 8f keeps the fractions from being cut
            // to 0. Even pieces cross from negative to positive z and odd ones back, which gives a
            // zigzag.
            for (int i = 0; i < 8; i++)
                b.Tube([Vector3.Lerp(foot, tip, i / 8f) + V(0, 0, i % 2 == 0 ? -0.24f : 0.24f),
                    Vector3.Lerp(foot, tip, (i + 1) / 8f) + V(0, 0, i % 2 == 0 ? 0.2f : -0.2f)], 0.035f, Palette.White, Surface.Paint, 4);
            b.Tube([mast, tip], 0.02f, dark, Surface.Plain, 4);
            b.Tube([tip, V(3.1f, 1.9f, 0)], 0.02f, dark, Surface.Plain, 4);
            // Centred on x = 3.1, directly below the tip of the jib.
            b.Box(2.5f, 1.0f, -0.45f, 3.7f, 1.8f, 0.45f, Hex(0x2D7FB8), Surface.Corrugated, 0.02f, bottom: true);
            b.Ball(tip, 0.1f, 0.1f, 0.1f, Palette.NRed, Surface.Lamp, 2, 1.3f);
        }));
        b.Light(V(0.5f, 0, 0.5f), Vector3.UnitY, new Vector3(1, 0.86f, 0.6f) * 1.1f, 6);
    }

    /// <summary>A fishing boat with a mast and nets.</summary>
    public static void Trawler(Building b)
    {
        // Only the boat is scaled. The mast, ropes and net below use unscaled coordinates, so
        // another factor here means placing them anew.
        b.Scale(new(1.45f), () => Vehicles.SmugglersBoat(b));
        b.Tube([V(0.2f, 0.6f, 0), V(0.2f, 3.0f, 0)], 0.045f, Palette.Wood, Surface.Wood, 6);
        // Two stays run from just below the mast top to points at x = -1.5 and x = 1.5.
        foreach (int s in new[] { -1, 1 }) b.Tube([V(0.2f, 2.9f, 0), V(s * 1.5f, 0.75f, 0)], 0.014f, Palette.Dark, Surface.Plain, 4);
        b.Tube([V(0.2f, 1.4f, 0), V(1.5f, 2.3f, 0)], 0.03f, Palette.Wood, Surface.Wood, 5);
        b.RoundedBox(V(1.1f, 1.35f, 0), V(0.5f, 0.8f, 0.4f), 0.18f, Hex(0x2F9A8C), Surface.Cloth, 2);
        b.Ball(V(0.2f, 3.05f, 0), 0.06f, 0.06f, 0.06f, Palette.NRed, Surface.Lamp, 2, 1.2f);
    }

    /// <summary>Crates of fish.</summary>
    public static void Catch(Building b)
    {
        b.Crate(-0.16f, -0.1f, 0.36f, 8);
        b.Crate(0.2f, 0.12f, 0.3f, -14);
        // The last argument lifts this crate by 0.36, the size of the first one, so it stands on
        // top of it.
        b.Crate(-0.14f, -0.08f, 0.26f, 30, 0.36f);
        // Three fish in the first row and two in the second, from i % 3 and i / 3. With a half
        // height of 0.03 at 0.33 they lie on the second crate, whose size is 0.3.
        for (int i = 0; i < 5; i++)
            b.Ball(V(0.08f + i % 3 * 0.1f, 0.33f, 0.02f + i / 3 * 0.12f), 0.09f, 0.03f, 0.035f,
                i % 2 == 0 ? Hex(0x9FC4D8) : Hex(0xF0A58C), Surface.Paint);
    }
}
