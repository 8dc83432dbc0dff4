/*
 * Builds the pictures of three traps, each as a method that takes a look and a picture number
 * called cell. All pairs these methods with the model names, so callers can go through it without
 * knowing the traps. Cells 0 and 1 are the active pictures and 2 the dormant one; only lamps, glow
 * and lights depend on the cell, so the shape stays still while the pictures alternate. The
 * sandcastle and the crate show their state through Fuse, the jellyfish through their own
 * brightness.
 */
using System.Numerics;

namespace Models;

/// <summary>
/// Traps that take up one cell. Each trap has three pictures: the first two
/// alternate while it is active, and the third is shown while it is dormant.
/// </summary>
public static class Traps
{
    /// <summary>
    /// Fuse and JellyfishBucket compare the cell with 0, 1 and 2 directly, so another picture needs
    /// changes there too.
    /// </summary>
    public const int Looks = 4, PictureCount = 3;

    public static readonly (string Name, Action<Building, int, int> Make)[] All =
        [("mine-1", SandSurprise), ("mine-2", JellyfishBucket), ("mine-3", FireworkCrate)];

    static readonly Vector3 Hot = Hex(0xE6283A);

    static Vector3 Trim(int look) => look switch { 1 => Hex(0xC98B52), 2 => Hex(0x3FA7D6), 3 => Hex(0x8A4FD0), _ => Palette.Gold };

    /// <summary>Adds a lamp that flashes while the trap is active.</summary>
    static void Fuse(Building b, float x, float y, float z, int cell)
    {
        // The lamp is red in cell 0, white in cell 1 and dull paint in cell 2. The light on the
        // surroundings is red in both active cells and absent in the dormant one.
        b.Cyl(x, y, z, 0.05f, 0.045f, 0.05f, Palette.Dark, Surface.Metal, 8);
        b.Ball(V(x, y + 0.08f, z), 0.055f, 0.06f, 0.055f, cell == 0 ? Palette.NRed : cell == 1 ? Palette.NWhite : Palette.Red * 0.45f,
            cell == 2 ? Surface.Paint : Surface.Lamp, 3, cell == 2 ? 0 : 1.5f);
        if (cell != 2) b.Light(V(x, 0, z), Vector3.UnitY, Palette.NRed * 0.8f, 1.2f);
    }

    /// <summary>A sandcastle with a spade.</summary>
    static void SandSurprise(Building b, int look, int cell)
    {
        Vector3 sand = Hex(0xF0CF8C);
        b.Lathe([new(0.46f, 0), new(0.4f, 0.08f), new(0.24f, 0.14f), new(0.001f, 0.15f)], sand, Surface.Sand, 16);
        void Turret(float x, float z, float h, float r)
        {
            b.Cyl(x, 0.05f, z, r * 1.15f, r * 0.92f, h, sand * 1.03f, Surface.Sand, 12, 0.01f);
            // Five battlements at steps of 1.257 radians, a fifth of a turn. They start 0.01 below
            // the top of the tower, so that they do not float.
            for (int i = 0; i < 5; i++)
                b.BoxAt(x + MathF.Cos(i * 1.257f) * r * 0.7f, 0.04f + h, z + MathF.Sin(i * 1.257f) * r * 0.7f,
                    r * 0.5f, 0.07f, r * 0.5f, sand * 1.05f, Surface.Sand, 0.008f);
        }
        Turret(0, 0, 0.34f, 0.17f);
        // One small tower for each level of the look. The step of 1.6 radians is close to a
        // quarter turn, so the four of look 4 surround the main tower almost evenly.
        for (int i = 0; i < look; i++) Turret(MathF.Cos(i * 1.6f + 0.7f) * 0.27f, MathF.Sin(i * 1.6f + 0.7f) * 0.27f, 0.2f, 0.1f);
        b.Cyl(0, 0.4f, 0, 0.012f, 0.012f, 0.3f, Palette.White, Surface.Plain, 5);
        b.Extrude([new(0.01f, 0.54f), new(0.01f, 0.7f), new(0.2f, 0.62f)], -0.008f, 0.008f, Trim(look), Surface.Cloth, 0);
        b.RotY(45, () => b.At(-0.3f, 0.1f, 0.12f, () => b.RotZ(25, () =>
        { // spade
            b.Cyl(0, 0, 0, 0.014f, 0.014f, 0.26f, Palette.Wood, Surface.Plain, 5);
            b.Box(-0.05f, 0.24f, -0.01f, 0.05f, 0.27f, 0.01f, Hot, Surface.Paint, 0);
        })));
        Fuse(b, 0.1f, 0.38f, 0.1f, cell);
    }

    static void JellyfishBucket(Building b, int look, int cell)
    {
        Vector3 jelly = look > 3 ? Hex(0xFFD23F) : look > 2 ? Hex(0xFF6FC0) : Hex(0x6FD8FF);
        b.Cyl(0, 0, 0, 0.24f, 0.33f, 0.36f, look > 3 ? Palette.Gold : Trim(look), Surface.Paint, 18, 0.02f, top: Hex(0x2FB8D8));
        // The hoops widen by 0.24 per unit of height, close to the bucket's own slope of (0.33 -
        // 0.24) / 0.36 = 0.25, so they stay about 0.03 outside its wall.
        foreach (float y in new[] { 0.06f, 0.27f })
            b.Cyl(0, y, 0, 0.27f + y * 0.24f, 0.275f + y * 0.24f, 0.04f, Palette.White, Surface.Paint, 18, 0.01f);
        b.Tube([V(-0.32f, 0.34f, 0), V(-0.28f, 0.1f, 0.26f), V(0, 0.02f, 0.37f), V(0.28f, 0.1f, 0.26f), V(0.32f, 0.34f, 0)],
            0.016f, Palette.Steel, Surface.Metal, 5);
        int count = Math.Min(look, 3);
        // A single jellyfish sits in the middle; two or three stand 0.13 from it, each 0.05 higher
        // than the one before.
        for (int i = 0; i < count; i++)
            b.At(count == 1 ? 0 : MathF.Cos(i * 2.1f) * 0.13f, 0.36f + 0.05f * i, count == 1 ? 0 : MathF.Sin(i * 2.1f) * 0.13f, () =>
            {
                // The glow is 1.4 in cell 0, 0.8 in cell 1 and 0.45 in cell 2, so the jellyfish
                // pulse while active and stay faintly lit while dormant.
                b.Ball(V(0, 0.1f, 0), 0.17f, 0.14f, 0.17f, jelly, Surface.Lamp, 3, cell == 2 ? 0.45f : cell == 0 ? 1.4f : 0.8f);
                for (int k = 0; k < 5; k++)
                    b.Tube([V(MathF.Cos(k * 1.26f) * 0.12f, 0.08f, MathF.Sin(k * 1.26f) * 0.12f),
                        V(MathF.Cos(k * 1.26f) * 0.19f, 0, MathF.Sin(k * 1.26f) * 0.19f),
                        V(MathF.Cos(k * 1.26f) * 0.2f, -0.08f, MathF.Sin(k * 1.26f) * 0.2f)], 0.016f, jelly * 0.9f, Surface.Lamp, 4, 0.4f);
                // The eyes lie on either side of the diagonal between +x and +z, so the face looks
                // that way.
                foreach (int s in new[] { -1, 1 })
                    b.Ball(V(0.1f + s * 0.035f, 0.13f, 0.12f - s * 0.035f), 0.022f, 0.028f, 0.022f, Palette.Ink, Surface.Paint, 2);
            });
        b.Light(default, Vector3.UnitY, jelly * (cell == 2 ? 0.35f : 0.9f), 1.3f);
    }

    static void FireworkCrate(Building b, int look, int cell)
    {
        b.Crate(0, 0, 0.56f, 12);
        b.RotY(12, () => b.Box(-0.22f, 0.5f, -0.22f, 0.22f, 0.58f, 0.22f, Hex(0xE8CF9A), Surface.Cloth, 0.02f));
        Vector3[] papers = [Hot, Hex(0x3F8CFF), Hex(0xFFC02E), Hex(0x2FCB8A), Hex(0xB85CFF), Hex(0xFF7A2A), Palette.Gold];
        int rockets = 2 + look;
        for (int i = 0; i < rockets; i++)
        {
            // Rocket 0 stands upright in the centre, and the others share a circle of radius 0.13.
            // With four rockets they stand at 90, 180 and 270 degrees.
            float a = i * MathF.Tau / rockets, r = i == 0 ? 0 : 0.13f;
            // The tilt grows with the offset, up to 0.13 * 130 = 16.9 degrees, and its signs make
            // each rocket lean outwards.
            b.At(MathF.Cos(a) * r, 0.5f, MathF.Sin(a) * r, () => b.RotZ(-MathF.Cos(a) * r * 130, () => b.RotX(MathF.Sin(a) * r * 130, () =>
            {
                b.Cyl(0, 0, 0, 0.055f, 0.055f, 0.26f + (i == 0 ? 0.1f : 0), papers[i % 7], Surface.Paint, 9, 0.01f);
                // The nose starts where the body ends, at 0.26 or 0.36, so both heights must
                // change together. Its colour is two places further on, so it differs from the
                // body.
                b.Cyl(0, 0.26f + (i == 0 ? 0.1f : 0), 0, 0.075f, 0.004f, 0.13f, papers[(i + 2) % 7], Surface.Paint, 9, 0, bottom: true);
            })));
        }
        // The turn comes before the shift, so the star moves out along the turned z axis and faces
        // away from the crate.
        b.At(0, 0.14f, 0,
            () => b.RotY(57,
                () => b.At(0, 0, 0.31f, () => b.Extrude(Emblems.StarOutline(0.13f, 0.055f), 0, 0.02f, Trim(look), Surface.Lamp, 0, 0.4f))));
        Fuse(b, 0.2f, 0.56f, 0.2f, cell);
    }
}
