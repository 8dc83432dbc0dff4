/*
 * Models two small posts, an airstrip and a buoy with a landing stage, each built and returned by
 * its own method. They share no state, and both are laid out by fixed coordinates around the
 * origin. Heights are stacked by hand: the runway's top is at 0.05 and the stage's deck at 0.22,
 * and the objects standing on them are given matching base heights. Changing either surface means
 * moving those objects too.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A short airstrip for the plane that brings gifts.</summary>
    internal static Building AirStrip(int look)
    {
        Building b = new();
        b.Box(-1.46f, 0, -1.46f, 1.46f, 0.05f, 1.46f, Hex(0x8F8799), Surface.Road, 0.02f);
        foreach (int s in new[] { -1, 1 }) b.Box(s * 1.3f - 0.03f, 0.05f, -1.3f, s * 1.3f + 0.03f, 0.056f, 1.3f, Cream, Surface.Decal, 0);
        // Dashes are 0.38 long and repeat every 0.66, leaving gaps of 0.28. Like the side lines,
        // they rise 0.006 above the runway so they stay visible.
        for (int i = 0; i < 4; i++) b.Box(-0.06f, 0.05f, -1.2f + i * 0.66f, 0.06f, 0.056f, -0.82f + i * 0.66f, Cream, Surface.Decal, 0);
        // Lamps stand in pairs across the runway; the colour depends on i alone, so both lamps of
        // a pair match.
        for (int i = 0; i < 5; i++)
            foreach (int s in new[] { -1, 1 })
            {
                b.Cyl(s * 1.38f, 0.04f, -1.25f + i * 0.62f, 0.05f, 0.04f, 0.05f, Palette.Dark, Surface.Metal, 7);
                b.Ball(V(s * 1.38f, 0.11f, -1.25f + i * 0.62f), 0.045f, 0.04f, 0.045f,
                    i % 2 == 0 ? Palette.NCyan : Palette.NOrange, Surface.Lamp, 2, 1.3f);
            }
        // a radio hut with a windsock
        b.At(-1.12f, 0.04f, -1.12f, () =>
        {
            b.BoxAt(0, 0, 0, 0.56f, 0.62f, 0.56f, Hex(0xFFB01F), Surface.Siding, 0.03f);
            b.BoxAt(0, 0.6f, 0, 0.72f, 0.08f, 0.72f, Hot, Surface.Plain, 0.02f, bottom: true);
            for (int side = 0; side < 2; side++) b.Side(side, 0.28f, () => b.Window(0, 0.24f, 0.3f, 0.24f, Cream, false, false, lit: 1.3f));
            b.Dish(0.12f, 0.67f, -0.12f, 0.9f);
            b.Cyl(-0.2f, 0.66f, -0.2f, 0.02f, 0.014f, 1.0f, Palette.White, Surface.Metal, 5);
            // The sock is modelled along y, tipped 78 degrees to lie 12 degrees short of level,
            // then swung 30 degrees about the pole.
            b.At(-0.2f, 1.6f, -0.2f, () => b.RotY(30, () => b.RotZ(-78, () =>
            {
                // A ring's far radius equals the next one's near radius, for example 0.096, so the
                // taper is smooth. Rings are 0.135 long but 0.13 apart, which overlaps them
                // slightly and hides the seams.
                for (int i = 0; i < 4; i++)
                    b.Cyl(0, i * 0.13f, 0, 0.11f - i * 0.014f, 0.096f - i * 0.014f, 0.135f,
                        i % 2 == 0 ? Hex(0xFF7A2A) : Palette.White, Surface.Cloth, 10, 0, bottom: true);
            })));
        });
        b.Crate(1.12f, -1.12f, 0.34f, 12, 0.04f);
        b.Barrel(0.78f, -1.2f, Hot, 0.04f);
        b.Light(default, Vector3.UnitY, Palette.NCyan * 0.5f, 2.5f);
        return b;
    }

    /// <summary>A buoy with a landing stage for the smuggler's boat.</summary>
    internal static Building Buoy(int look)
    {
        Building b = new();
        // Takes two opposite corners, lower values first, since the piles are inset by adding 0.14
        // to one and subtracting it from the other. The piles reach 0.36 and so stand 0.14 above
        // the deck.
        void Stage(float x0, float z0, float x1, float z1)
        {
            b.Box(x0, 0.12f, z0, x1, 0.22f, z1, Palette.Wood * 1.3f, Surface.Wood, 0.015f, bottom: true);
            foreach (float x in new[] { x0 + 0.14f, x1 - 0.14f })
                foreach (float z in new[] { z0 + 0.14f, z1 - 0.14f })
                    b.Cyl(x, 0, z, 0.08f, 0.08f, 0.36f, Palette.WoodD, Surface.Wood, 8, 0.02f, top: Palette.Wood);
        }
        // The two decks form an L and meet at z = -0.7 without overlapping.
        Stage(-1.4f, -1.4f, 1.4f, -0.7f);
        Stage(-1.4f, -0.7f, -0.7f, 1.4f);
        b.At(-1.02f, 0.18f, -1.02f, () => b.Scale(new(1.25f), () =>
        {
            b.Cyl(0, 0, 0, 0.26f, 0.3f, 0.2f, Palette.Dark, Surface.Paint, 16, 0.04f);
            // Cone sections stack without gaps: each is 0.17 high and starts with the radius at
            // which the one below ends, going from 0.24 down to 0.06.
            for (int i = 0; i < 4; i++)
                b.Cyl(0, 0.18f + i * 0.17f, 0, 0.24f - i * 0.045f, 0.195f - i * 0.045f, 0.17f,
                    i % 2 == 0 ? Hot : Palette.White, Surface.Paint, 14, 0.005f);
            b.Cyl(0, 0.85f, 0, 0.1f, 0.1f, 0.05f, Palette.Gold, Surface.Metal, 10, 0.01f, bottom: true);
            b.Ball(V(0, 0.98f, 0), 0.095f, 0.11f, 0.095f, Palette.NGold, Surface.Lamp, 3, 1.4f);
        }));
        b.Crate(0.2f, -1.05f, 0.36f, 8, 0.22f);
        b.Crate(0.62f, -1.02f, 0.3f, -14, 0.22f);
        b.Barrel(1.15f, -1.1f, Hex(0x2F9A4A), 0.22f);
        b.At(-1.04f, 0.22f, 0.9f,
            () => b.RotY(45,
                () => b.SignBoard("FISH", 0, 0.42f, 0.3f, Palette.Wood, Cream, Palette.WoodD, neon: false, glow: 0, depth: 0.05f)));
        // The post ends at 0.66, just above the sign's position at 0.22 + 0.42 = 0.64, so the two
        // connect.
        b.BoxAt(-1.04f, 0.22f, 0.9f, 0.06f, 0.44f, 0.06f, Palette.WoodD, Surface.Wood, 0.01f);
        // fenders
        foreach (var (x, z) in new[] { (-0.72f, 0.3f), (0.5f, -0.72f) })
            b.At(x, 0.1f, z, () => b.Ball(default, 0.09f, 0.13f, 0.09f, Hex(0xFF7A2A), Surface.Paint, 3));
        b.Light(V(-0.6f, 0, -0.6f), Vector3.UnitY, Palette.NGold * 0.8f, 2.4f);
        return b;
    }
}
