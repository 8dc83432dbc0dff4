/*
 * Builds turrets from a fixed foot and a part that turns on it, and tells where the shots of each
 * leave. Make adds the foot, then lifts, turns and scales the part built by the Turn method of the
 * given Gun. MuzzleOf finds the gun by name in All and repeats the same scale and lift on its
 * Muzzle, without the aim. The builders work unscaled, with the top of the foot at y = 0 and the
 * barrel towards +x.
 */
using System.Globalization;
using System.Numerics;

namespace Models;

/// <summary>
/// Turrets. The gun turns on a foot that stands still; it faces +x at
/// an aim of 0. The foot is 0.6 units high, and a thug can stand on it.
/// </summary>
public static partial class Guns
{
    /// <summary>
    /// The muzzles are written by hand from the poses in the builders, so they must change along
    /// with them. Popcorn's barrels end 0.74 along an axis that starts at (0.08, 0.5) and rises 6
    /// degrees, which gives about (0.82, 0.58). Names must stay unique, since MuzzleOf takes the
    /// first match.
    /// </summary>
    public static readonly Gun[] All =
    [
        new("turret-1", 2, Harpoon, new(0.95f, 0.75f)), new("turret-2", 2, Popcorn, new(0.82f, 0.58f)),
        new("turret-3", 2, Sprayer, new(0.87f, 0.67f)), new("turret-4", 2, Mortar, new(0.45f, 1.05f)),
        new("turret-5", 2, Zapper, new(0, 1.36f)), new("turret-6", 3, GullLauncher, new(0.85f, 0.95f)),
    ];

    /// <summary>Height of the foot in cells.</summary>
    const float FootHeight = 0.5f;

    static readonly Vector3 Hot = Hex(0xE6283A), Cream = Hex(0xFFF3D6);

    /// <param name="aim">Direction of the gun as a fraction of a full turn.</param>
    public static Building Make(Gun gun, int look, float aim)
    {
        Building b = new();
        Foot(b, gun.Cells, look);
        // The calls nest from the outside in: the part is scaled about its own origin, then
        // turned, then lifted, so the scale does not affect the height of the foot. An aim of 0.25
        // gives an angle of 0 and leaves the barrel as built, towards +x; an aim of 0 gives -90
        // degrees.
        b.At(0, FootHeight, 0, () => b.RotY(aim * 360 - 90, () => b.Scale(new(ScaleOf(gun, look)), () => gun.Turn(b, look))));
        return b;
    }

    /// <summary>Returns the muzzle of a gun in cells: X in front of its centre, and Y above the ground. Null for other models.</summary>
    /// <param name="model">Name of the model, such as "turret-4/1/aim".</param>
    public static Vector2? MuzzleOf(string? model) =>
        model?.Split('/') is [var name, var number, ..] && Array.Find(All, gun => gun.Name == name) is { } gun
            && int.TryParse(number, CultureInfo.InvariantCulture, out int look)
                ? gun.Muzzle * ScaleOf(gun, look) + new Vector2(0, FootHeight) : null;

    /// <summary>
    /// Shared by Make and MuzzleOf, so that shots start where the drawn barrel ends. For
    /// "turret-4/1/aim" the scale is 1.32 + 0.07 = 1.39, and the muzzle (0.45, 1.05) becomes about
    /// (0.63, 1.96) once FootHeight is added. The look is not limited here, so a larger number
    /// keeps enlarging the gun.
    /// </summary>
    static float ScaleOf(Gun gun, int look) => (gun.Cells > 2 ? 1.15f : 1.32f) + 0.07f * look;

    static Vector3 Metal(int look) => look switch { 1 => Hex(0x8FA0B5), 2 => Hex(0x6D84B8), 3 => Hex(0x7A5FC8), _ => Palette.Gold };

    /// <summary>Adds the foot. Depending on the look, it is made of planks, bricks, steel with neon, or gold.</summary>
    static void Foot(Building b, int cells, int look)
    {
        // Gives 0.86 for two cells and 1.36 for three, which leaves a margin of 0.14 to the edge
        // of the footprint. The float divisor matters: 3 / 2 in integers would be 1.
        float r = cells / 2f - 0.14f;
        var (wall, surface, rim) = look switch
        {
            1 => (Hex(0xB87B48), Surface.Wood, Hex(0x7A4A30)),
            2 => (Hex(0xC9694A), Surface.Brick, Hex(0xEADCCB)),
            3 => (Hex(0x5A4A8C), Surface.Corrugated, Hex(0x2CE5FF)),
            _ => (Hex(0x4A3378), Surface.Plaster, Palette.Gold),
        };
        // The three layers of the foot overlap by 0.02, from 0 to 0.12, 0.1 to 0.44 and 0.42 to
        // 0.51, so that no gap shows between them.
        b.Cyl(0, 0, 0, r, r - 0.03f, 0.12f, Palette.StoneD, Surface.Plain, 12, 0.03f);
        b.Cyl(0, 0.1f, 0, r - 0.08f, r - 0.12f, 0.34f, wall, surface, 12, 0.02f);
        b.Cyl(0, 0.42f, 0, r - 0.05f, r - 0.05f, 0.09f, look == 3 ? Palette.SteelD : rim,
            look > 3 ? Surface.Metal : Surface.Plain, 12, 0.025f, top: Hex(0x9A90A0), bottom: true);
        // There are 25 points for 24 steps: the last lies on the first and closes the ring.
        if (look == 3)
            b.NeonLine(rim, 0.022f, 0.8f,
                [.. Enumerable.Range(0, 25)
                    .Select(i => V(MathF.Cos(i * MathF.Tau / 24) * (r - 0.03f), 0.46f, MathF.Sin(i * MathF.Tau / 24) * (r - 0.03f)))]);
        // The start at 45 degrees puts the sandbags or blocks on the diagonals, towards the
        // corners of the square footprint.
        for (int i = 0; i < 4; i++)
            b.RotY(45 + i * 90, () =>
            {
                if (look == 1) b.RoundedBox(V(r - 0.02f, 0.09f, 0), V(0.22f, 0.18f, 0.42f), 0.07f, Hex(0xD9BE88), Surface.Cloth, 2);
                else b.BoxAt(r - 0.1f, 0, 0, 0.2f, 0.56f, 0.24f, rim * (look == 3 ? 0.5f : 1),
                    look > 3 ? Surface.Metal : Surface.Plain, 0.04f);
                if (look > 2)
                    b.Ball(V(r - 0.1f, 0.62f, 0), 0.07f, 0.07f, 0.07f, look > 3 ? Palette.NGold : Palette.NCyan, Surface.Lamp, 3, 1);
            });
        // The pivot spans 0.48 to 0.55, so it bridges the height of 0.5 at which the turning part
        // begins.
        b.Cyl(0, 0.48f, 0, 0.34f, 0.3f, 0.07f, Palette.Dark, Surface.Metal, 14);
        if (look > 2) b.Light(default, Vector3.UnitY, (look > 3 ? Palette.NGold : Palette.NCyan) * 0.3f, r + 0.9f);
    }

    /// <summary>Adds the fork that holds the barrel.</summary>
    static void Fork(Building b, float h, float w, Vector3 metal)
    {
        b.Cyl(0, 0, 0, 0.2f, 0.17f, 0.16f, Palette.Dark, Surface.Metal, 12);
        // One tapering plate on each side, centred on z = -w and z = w and 0.08 thick. The tops
        // reach h + 0.08, so callers choose h to suit the height of their barrel and w to suit its
        // thickness.
        foreach (int s in new[] { -1, 1 })
            b.Extrude([new(-0.16f, 0.1f), new(0.16f, 0.1f), new(0.08f, h + 0.08f), new(-0.08f, h + 0.08f)],
                s * w - 0.04f, s * w + 0.04f, metal, Surface.Metal, 0.02f);
        b.BoxAt(0, 0.1f, 0, 0.3f, 0.08f, 2 * w, metal, Surface.Metal, 0.02f);
    }

    static void Harpoon(Building b, int look)
    {
        var metal = Metal(look);
        Fork(b, 0.46f, 0.17f, metal);
        b.At(0, 0.52f, 0, () => b.RotZ(14, () =>
        {
            // A lathe profile lists radius and height around the y axis, so a turn of -90 degrees
            // about z lays the barrel along +x. The radius of 0.001 all but closes the rear end.
            b.RotZ(-90,
                () => b.Lathe([new(0.001f, -0.44f), new(0.17f, -0.42f), new(0.2f, -0.36f), new(0.18f, 0.1f), new(0.13f, 0.42f),
                    new(0.16f, 0.46f), new(0.15f, 0.56f), new(0.08f, 0.56f)], metal * 0.9f, Surface.Metal, 14));
            // Look 1 has one spear, looks 2 and 3 have two, and look 4 has three. They are centred
            // on the barrel: two lie at z = -0.065 and 0.065, three at -0.13, 0 and 0.13.
            int spears = look > 3 ? 3 : look > 1 ? 2 : 1;
            for (int i = 0; i < spears; i++)
                b.At(0, 0, (i - (spears - 1) / 2f) * 0.13f, () =>
                {
                    b.Tube([V(0.3f, 0, 0), V(1.02f, 0, 0)], 0.032f, Palette.Steel * 1.3f, Surface.Metal, 6);
                    b.Extrude([new(0.94f, 0.02f), new(0.82f, 0.15f), new(1.22f, 0), new(0.82f, -0.15f), new(0.94f, -0.02f)],
                        -0.03f, 0.03f, Hot, Surface.Paint, 0.012f);
                });
            b.Tube([V(-0.4f, 0, 0), V(-0.58f, 0.06f, 0)], 0.045f, Palette.WoodD, Surface.Wood, 6);
        }));
        // coil of rope
        b.At(0, 0.3f, 0.32f, () => b.RotX(90, () =>
        {
            // Three flat turns, each 0.01 narrower than the last, with alternating brightness so
            // that they can be told apart.
            for (int i = 0; i < 3; i++)
                b.Cyl(0, -0.07f + i * 0.045f, 0, 0.18f - 0.01f * i, 0.18f - 0.01f * i, 0.045f,
                    Hex(0xE8C98A) * (0.94f + 0.05f * (i % 2)), Surface.Cloth, 14, 0.015f, bottom: true);
        }));
    }

    static void Popcorn(Building b, int look)
    {
        var metal = Metal(look);
        Fork(b, 0.42f, 0.24f, look > 3 ? Palette.Gold : Hot);
        // The barrels are modelled upright along y; -84 degrees lays them down towards +x, 6
        // degrees above level.
        b.At(0.08f, 0.5f, 0, () => b.RotZ(-84, () =>
        {
            b.Cyl(0, -0.2f, 0, 0.2f, 0.2f, 0.34f, look > 3 ? Palette.Gold : Hot, Surface.Paint, 16, 0.03f, bottom: true);
            for (int i = 0; i < 6; i++)
                b.Cyl(MathF.Cos(i * MathF.Tau / 6) * 0.12f, 0.12f, MathF.Sin(i * MathF.Tau / 6) * 0.12f,
                    0.045f, 0.045f, 0.62f, metal * 1.1f, Surface.Metal, 7, 0.01f, top: Palette.Ink);
            // A band radius of 0.185 encloses the barrels, which reach 0.12 + 0.045 = 0.165 from
            // the axis.
            foreach (float y in new[] { 0.3f, 0.6f })
                b.Cyl(0, y, 0, 0.185f, 0.185f, 0.06f, Palette.Dark, Surface.Metal, 14, 0.01f, bottom: true);
        }));
        // the bucket that feeds the gun
        b.At(-0.14f, 0.62f, 0, () =>
        {
            // Multiplies with the scale from Make: at look 4 the bucket grows by 1.22 on top of
            // 1.6. It stands outside the tilt of the barrels and so stays upright.
            float s = 0.9f + 0.08f * look;
            b.Scale(new(s), () =>
            {
                for (int i = 0; i < 12; i++)
                {
                    // Each of the 12 stripes covers 30 degrees. The number must be even for the
                    // two colours to alternate across the seam as well.
                    float from = i * MathF.Tau / 12, to = (i + 1) * MathF.Tau / 12;
                    Vector3 P(float angle, float r, float y) => V(MathF.Cos(angle) * r, y, MathF.Sin(angle) * r);
                    // The last point serves as a direction: a level unit vector that points
                    // outwards from the middle of the stripe.
                    b.Quad(P(from, 0.22f, 0), P(to, 0.22f, 0), P(to, 0.32f, 0.42f), P(from, 0.32f, 0.42f),
                        P((from + to) / 2, 1, 0), i % 2 == 0 ? Hot : Cream, Surface.Paint);
                }
                for (int i = 0; i < 13; i++)
                {
                    // 2.4 radians is close to the golden angle, and the square root spaces the
                    // pieces evenly over the disc. The radius grows from 0 to about 0.25, while
                    // the height falls from 0.62 to about 0.5, which makes a heap above the rim at
                    // 0.42.
                    float a = i * 2.4f, r = 0.055f * MathF.Sqrt(i * 1.7f);
                    b.Ball(V(MathF.Cos(a) * r, 0.46f + 0.16f * (1 - r * 3), MathF.Sin(a) * r),
                        0.095f, 0.085f, 0.095f, i % 4 == 0 ? Hex(0xFFD98A) : Hex(0xFFF8E2), Surface.Plain, 2);
                }
            });
        });
    }

    /// <summary>A giant bottle that sprays hot sauce.</summary>
    static void Sprayer(Building b, int look)
    {
        var metal = Metal(look);
        Fork(b, 0.4f, 0.28f, metal);
        b.At(0, 0.52f, 0, () => b.RotZ(-80, () =>
        {
            b.Lathe([new(0.001f, -0.5f), new(0.24f, -0.5f), new(0.27f, -0.45f), new(0.27f, 0.12f), new(0.22f, 0.26f), new(0.1f, 0.36f)],
                Hot, Surface.Lamp, 18, 0.3f);
            // The label has a radius of 0.275 to 0.285 around a bottle of 0.27, so it is not
            // hidden inside the glass.
            b.Lathe([new(0.275f, -0.36f), new(0.285f, -0.34f), new(0.285f, 0), new(0.275f, 0.02f)], Cream, Surface.Plain, 18);
            b.Cyl(0, 0.34f, 0, 0.13f, 0.1f, 0.14f, Hex(0x2F9A4A), Surface.Paint, 14);
            b.Cyl(0, 0.46f, 0, 0.055f, 0.045f, 0.36f, metal, Surface.Metal, 8, 0.01f, top: Palette.Ink);
            b.Cyl(0, 0.76f, 0, 0.075f, 0.1f, 0.08f, Palette.Dark, Surface.Metal, 10, 0.01f, top: Hex(0xFF7A2A));
            b.Ball(V(0, 0.88f, 0), 0.05f, 0.08f, 0.05f, Hex(0xFFB01F), Surface.Lamp, 3, 1);
        }));
        // Looks 3 and 4 both have three tanks, at z = -0.26, 0 and 0.26. The tank colour depends
        // on i inside the callback, which must therefore run before the loop goes on.
        int tanks = Math.Min(look, 3);
        for (int i = 0; i < tanks; i++)
            b.At(-0.34f, 0.05f, (i - (tanks - 1) / 2f) * 0.26f, () =>
            {
                b.Cyl(0, 0, 0, 0.12f, 0.12f, 0.36f, i == 1 ? Hex(0x56C23E) : Hex(0xFFB01F), Surface.Paint, 12, 0.04f);
                b.Tube([V(0, 0.36f, 0), V(0, 0.48f, 0), V(0.2f, 0.5f, 0)], 0.025f, metal, Surface.Metal, 5);
            });
    }

    static void Mortar(Building b, int look)
    {
        var metal = Metal(look);
        Fork(b, 0.3f, 0.32f, Palette.WoodD);
        b.At(0, 0.34f, 0, () => b.RotZ(-32, () =>
        {
            Vector3 bamboo = look > 3 ? Palette.Gold : Hex(0xC9D35A);
            // The profile climbs the outside, crosses the lip at 0.76 and comes back down inside
            // to a floor at 0.48, so the barrel looks hollow but is only 0.28 deep. The coconut of
            // radius 0.2 fits the mouth of 0.22.
            b.Lathe([new(0.001f, -0.2f), new(0.24f, -0.18f), new(0.28f, -0.06f), new(0.27f, 0.62f), new(0.33f, 0.66f), new(0.33f, 0.76f),
                new(0.22f, 0.76f), new(0.21f, 0.5f), new(0.001f, 0.48f)], bamboo, look > 3 ? Surface.Metal : Surface.Wood, 18);
            foreach (float y in new[] { 0.02f, 0.3f, 0.56f })
                b.Cyl(0, y, 0, 0.295f, 0.295f, 0.06f, look > 2 ? metal : Hex(0x8A9A3A), Surface.Plain, 18, 0.02f, bottom: true);
            Coconut(b, V(0, 0.78f, 0), 0.2f);
        }));
        // Makes a pile of 3 to 6. The integer divisions are intended: i / 4 is the layer and i % 4
        // / 2 the side. Coconut 5 lies at x = -0.26, y = 0.32, z = -0.3, right above coconut 1.
        for (int i = 0; i < 2 + look; i++)
            Coconut(b, V(-0.46f + i % 2 * 0.2f, 0.12f + i / 4 * 0.2f, -0.3f + i % 4 / 2 * 0.56f), 0.13f);
    }

    static void Coconut(Building b, Vector3 at, float r)
    {
        b.Ball(at, r, r, r, Hex(0x8A5230), Surface.Cloth);
        // Three spots near the top, about 120 degrees apart. Their offsets and sizes are fractions
        // of r, so they fit a coconut of any size.
        foreach (int i in new[] { 0, 1, 2 })
            b.Ball(at + V(MathF.Cos(i * 2.1f) * 0.25f, 0.9f, MathF.Sin(i * 2.1f) * 0.25f) * r, r * 0.17f, r * 0.1f, r * 0.17f,
                Palette.Ink, Surface.Plain, 2);
    }

    /// <summary>A coil that shoots lightning.</summary>
    static void Zapper(Building b, int look)
    {
        Vector3 neon = look > 3 ? Palette.NGold : look > 2 ? Palette.NPink : Palette.NCyan, metal = Metal(look);
        b.Lathe([new(0.38f, 0), new(0.3f, 0.12f), new(0.16f, 0.24f), new(0.13f, 1.1f), new(0.18f, 1.16f)], metal, Surface.Metal, 16);
        int rings = 3 + look;
        for (int i = 0; i < rings; i++)
        {
            // The rings rise and narrow with the mast. At look 1 there are four, from y = 0.3 with
            // radius 0.34 to y = 0.945 with radius 0.22.
            float y = 0.3f + i * 0.86f / rings, r = 0.34f - 0.16f * i / rings;
            b.Tube([.. Enumerable.Range(0, 17).Select(k => V(MathF.Cos(k * MathF.Tau / 16) * r, y, MathF.Sin(k * MathF.Tau / 16) * r))],
                0.034f, neon, Surface.Neon, 6, 0.9f);
        }
        b.Light(default, Vector3.UnitY, neon * 0.5f, 2);
        b.Ball(V(0, 1.36f, 0), 0.25f, 0.25f, 0.25f, Hex(0xDDE6F5), Surface.Metal);
        for (int i = 0; i < 3 + look; i++)
        { // sparks
            float a = i * 2.4f;
            // The slope cycles through 0.55, 0.35 and 0.15. The spark starts near the surface of
            // the ball, and side is mostly at right angles to it, so adding and then subtracting
            // it gives the zigzag.
            Vector3 way = V(MathF.Cos(a), 0.55f - 0.2f * (i % 3), MathF.Sin(a)),
                at = V(0, 1.36f, 0) + way * 0.24f, side = V(-way.Z, 0.3f, way.X) * 0.07f;
            b.Tube([at, at + way * 0.12f + side, at + way * 0.2f - side, at + way * 0.34f],
                0.02f, Palette.NWhite, Surface.Neon, 4, 1.1f, static t => 1.2f - t);
        }
    }

    /// <summary>A cannon that fires gulls.</summary>
    static void GullLauncher(Building b, int look)
    {
        var metal = Metal(look);
        Fork(b, 0.5f, 0.42f, metal);
        // The cylinder starts at -0.06 and is 0.12 thick, so after the turn about x each wheel is
        // centred on its own z.
        foreach (int s in new[] { -1, 1 })
            b.At(-0.1f, 0.22f, s * 0.56f,
                () => b.RotX(90,
                    () => b.Cyl(0, -0.06f, 0, 0.3f, 0.3f, 0.12f, Palette.WoodD, Surface.Wood, 18, 0.03f, bottom: true, top: metal)));
        b.At(0, 0.6f, 0, () => b.RotZ(20, () =>
        {
            // As in Mortar, the profile returns inside the lip, here at 0.78, and ends on a floor
            // at 0.48.
            b.RotZ(-90,
                () => b.Lathe([new(0.001f, -0.6f), new(0.34f, -0.56f), new(0.4f, -0.4f), new(0.36f, 0.5f), new(0.46f, 0.66f),
                    new(0.48f, 0.78f), new(0.36f, 0.78f), new(0.3f, 0.5f), new(0.001f, 0.48f)],
                    look > 3 ? Palette.Gold : Hex(0x3F6FD6), Surface.Paint, 22));
            foreach (float x in new[] { -0.3f, 0.1f })
                b.At(x, 0, 0, () => b.RotZ(-90, () => b.Cyl(0, 0, 0, 0.42f, 0.42f, 0.09f, Cream, Surface.Paint, 22, 0.02f, bottom: true)));
            // The gull sits just beyond the mouth and inside the tilt, so it points along the
            // barrel.
            b.At(0.84f, 0.02f, 0, () => b.Scale(new(1.25f), () => Gull(b, true)));
        }));
        // Up to three gulls wait behind the cannon, each turned 30 degrees further. They belong to
        // the turning part and so swing round with the aim.
        for (int i = 0; i < Math.Min(look, 3); i++)
            b.At(-0.72f + 0.1f * i, 0.02f, -0.45f + 0.45f * i, () => b.RotY(30 * i, () => Gull(b, false)));
    }

    /// <summary>
    /// Builds a gull that looks towards +x, with eyes and wings mirrored in z.
    /// </summary>
    static void Gull(Building b, bool isLoaded)
    {
        b.Ball(V(0, 0.15f, 0), 0.17f, 0.13f, 0.12f, Palette.White, Surface.Plain);
        b.Ball(V(0.15f, 0.3f, 0), 0.095f, 0.095f, 0.09f, Palette.White, Surface.Plain);
        b.RoundedBox(V(0.28f, 0.28f, 0), V(0.14f, 0.045f, 0.05f), 0.02f, Hex(0xFFB01F), Surface.Paint, 1);
        foreach (int s in new[] { -1, 1 })
        {
            b.Ball(V(0.2f, 0.33f, s * 0.07f), 0.02f, 0.024f, 0.015f, Palette.Ink, Surface.Paint, 2);
            b.RoundedBox(V(-0.08f, 0.17f, s * 0.11f), V(0.32f, 0.13f, 0.05f), 0.03f, Hex(0x9AA4B8), Surface.Plain, 2);
        }
        if (isLoaded) b.Ball(V(0.13f, 0.4f, 0), 0.1f, 0.06f, 0.1f, Hot, Surface.Paint); // helmet
    }
}

/// <param name="Turn">Builds the part that turns, for a look from 1 to 4.</param>
/// <param name="Muzzle">Where shots leave that part: X in front of its centre, and Y above the foot.</param>
public sealed record Gun(string Name, int Cells, Action<Building, int> Turn, Vector2 Muzzle);
