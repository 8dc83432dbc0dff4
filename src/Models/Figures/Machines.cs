/*
 * Builds the geometry of three machines for one phase of a named clip. Each public method passes
 * Play a callback that adds the shapes; Play creates the ModelBuilder, runs the callback inside
 * nested transforms for bobbing, tilting and spinning, and returns the builder. The callbacks
 * animate only what moves relative to the machine, such as rotor, legs and lamps. Whether a part
 * exists may depend on the clip but not on t, which may only move, turn or scale it.
 */
using System.Numerics;

namespace Models;

/// <summary>Mercs that are machines. They face +x and have the same clips as people.</summary>
public static class Machines
{
    static readonly Vector3 Hot = Hex(0xE6283A), Steel = Hex(0x8FA0B5);

    /// <summary>A flying saucer with a pilot.</summary>
    public static ModelBuilder Hover(string clip, float t, int coarse = 1) => Play(clip, t, coarse, k =>
    {
        Vector3 hull = Hex(0x2CB8D8);
        k.Lathe([new(0.001f, 0.1f), new(0.3f, 0.12f), new(0.6f, 0.26f), new(0.62f, 0.32f), new(0.4f, 0.42f), new(0.001f, 0.44f)],
            hull, Surface.Paint, 20);
        k.Cyl(0, 0.25f, 0, 0.635f, 0.635f, 0.05f, Palette.Gold, Surface.Metal, 20, 0.01f, bottom: true);
        // Over a whole clip the ring turns by 45 degrees, the gap between two lamps, so each lamp
        // ends where its neighbour started.
        for (int i = 0; i < 8; i++)
            k.RotY(i * 45 + t * 45, () => k.Ball(V(0.62f, 0.28f, 0), 0.045f, 0.045f, 0.045f,
                i % 2 == 0 ? Palette.NPink : Palette.NGold, Surface.Lamp, 2, 1.2f));
        k.Cyl(0, 0.04f, 0, 0.26f, 0.3f, 0.08f, Palette.NCyan, Surface.Lamp, 14, 0.01f, 1.1f, bottom: true);
        // The innermost step applies first, so the pilot's origin ends up at 0.32 - 0.8 * 0.22 =
        // 0.144, inside the hull, which spans 0.1 to 0.44. The pose doesn't depend on t.
        k.At(0, 0.32f, 0,
            () => k.RotY(90,
                () => k.Scale(new(0.8f),
                    () => k.At(0, -0.22f, 0, () => Figures.Person(k, Pilot(0xFF3D9A),
                        new() { LeftArm = -50, RightArm = -50, LeftBend = 30, RightBend = 30, Spread = 14 })))));
        k.Tube([V(0.3f, 0.42f, 0), V(0.66f, 0.4f, 0)], 0.05f, Steel, Surface.Metal, 8);
        if (clip == "attack") Flash(k, V(0.74f, 0.4f, 0), t);
    }, 0.05f);

    /// <summary>A helicopter.</summary>
    public static ModelBuilder Hawk(string clip, float t, int coarse = 1) => Play(clip, t, coarse, k =>
    {
        Vector3 hull = Hex(0x4F6B3A);
        k.RoundedBox(V(0.1f, 0.46f, 0), V(1.05f, 0.56f, 0.56f), 0.24f, hull, Surface.Paint, 4);
        k.RoundedBox(V(0.42f, 0.5f, 0), V(0.46f, 0.42f, 0.5f), 0.18f, Hex(0x24405E), Surface.Paint, 3);
        k.Tube([V(-0.3f, 0.52f, 0), V(-1.15f, 0.64f, 0)], 0.1f, hull, Surface.Paint, 8, 0, static s => 1.1f - 0.6f * s);
        k.Extrude([new(-1.28f, 0.6f), new(-1.02f, 0.62f), new(-1.12f, 0.95f), new(-1.28f, 0.95f)],
            -0.03f, 0.03f, Hot, Surface.Paint, 0.015f);
        // teeth along the nose
        foreach (int s in new[] { -1, 1 })
        {
            // Towards the front, the teeth rise and move closer to the middle to follow the
            // rounded nose: z shrinks from 0.25 to 0.19.
            for (int i = 0; i < 4; i++)
                k.At(0.3f + i * 0.09f, 0.3f + i * 0.012f, s * (0.25f - i * 0.02f),
                    () => k.Extrude([new(-0.04f, 0.04f), new(0.04f, 0.04f), new(0, -0.05f)],
                        -0.015f, 0.015f, Palette.White, Surface.Plain, 0));
            k.Tube([V(-0.3f, 0.06f, s * 0.3f), V(0.5f, 0.06f, s * 0.3f), V(0.62f, 0.12f, s * 0.3f)], 0.03f, Steel, Surface.Metal, 6);
            foreach (float x in new[] { -0.1f, 0.3f })
                k.Tube([V(x, 0.06f, s * 0.3f), V(x, 0.3f, s * 0.2f)], 0.022f, Steel, Surface.Metal, 5);
            // The rotation lays the upright cylinder along x and turns x = -0.34 into a height of
            // 0.34.
            k.RotZ(-90, () => k.Cyl(-0.34f, 0, s * 0.38f, 0.055f, 0.055f, 0.34f, Hot, Surface.Paint, 9, 0.02f, bottom: true));
        }
        k.Cyl(0, 0.72f, 0, 0.06f, 0.05f, 0.14f, Steel, Surface.Metal, 8);
        // The two crossed blades look the same after every quarter turn, so half a turn per clip
        // repeats without a jump.
        k.At(0, 0.86f, 0, () => k.RotY(t * 180, () =>
        {
            foreach (int i in new[] { 0, 90 })
                k.RotY(i, () => k.Box(-1.0f, 0, -0.05f, 1.0f, 0.02f, 0.05f, Hex(0x3A3560), Surface.Paint, 0, bottom: true));
            k.Ball(V(0, 0.03f, 0), 0.07f, 0.05f, 0.07f, Palette.Gold, Surface.Metal, 3);
        }));
        if (clip == "attack") Flash(k, V(0.3f, 0.1f, 0), t);
    }, 0.04f);

    /// <summary>A robot spider.</summary>
    public static ModelBuilder NightWidow(string clip, float t, int coarse = 1) => Play(clip, t, coarse, k =>
    {
        Vector3 shell = Hex(0x3A2766), neon = Palette.NPurple;
        float stride = clip is "walk" or "run" ? 1 : 0;
        for (int i = 0; i < 8; i++)
        {
            int side = i % 2 == 0 ? 1 : -1;
            // Legs i / 2 of a side are spread along x from -0.48 to 0.48. Neighbouring and
            // opposite legs are half a cycle apart, so four step while four stand. The lift is the
            // positive half of the cosine, which is when the sine grows: a foot is raised only
            // while it swings forward.
            float along = (i / 2 - 1.5f) * 0.32f, beat = MathF.Sin(t * MathF.Tau + (i / 2 + i % 2) * MathF.PI) * stride,
                lift = MathF.Max(0, MathF.Cos(t * MathF.Tau + (i / 2 + i % 2) * MathF.PI)) * stride * 0.14f;
            Vector3 root = V(along * 0.5f, 0.5f, side * 0.24f), knee = V(along * 1.1f + beat * 0.08f, 0.86f + lift, side * 0.62f),
                foot = V(along * 1.5f + beat * 0.16f, 0.02f + lift, side * 0.92f);
            k.Tube([root, knee], 0.06f, shell * 1.4f, Surface.Metal, 7);
            k.Tube([knee, foot], 0.05f, Steel, Surface.Metal, 7, 0, static s => 1.1f - 0.75f * s);
            k.Ball(knee, 0.075f, 0.075f, 0.075f, neon, Surface.Lamp, 3, 1.1f);
        }
        k.RoundedBox(V(-0.42f, 0.68f, 0), V(0.85f, 0.62f, 0.72f), 0.3f, shell, Surface.Paint, 4);
        k.RoundedBox(V(0.18f, 0.58f, 0), V(0.62f, 0.42f, 0.5f), 0.19f, shell * 1.25f, Surface.Paint, 3);
        // The outline passes through the middle twice, which gives two triangles that touch at
        // their tips. Laid flat, the shape reaches 1.01, just above the top of the body at 0.99.
        k.At(-0.44f, 0.98f, 0,
            () => k.RotX(-90,
                () => k.Extrude([new(-0.14f, 0.13f), new(0.14f, 0.13f), new(0, 0), new(0.14f, -0.13f), new(-0.14f, -0.13f), new(0, 0)],
                    0, 0.03f, Hot, Surface.Lamp, 0, 0.6f)));
        foreach (int s in new[] { -1, 1 })
        {
            for (int e = 0; e < 2; e++)
                k.Ball(V(0.46f - e * 0.05f, 0.66f + e * 0.07f, s * (0.07f + e * 0.07f)),
                    0.045f, 0.045f, 0.045f, Palette.NRed, Surface.Lamp, 3, 1.2f);
            k.Tube([V(0.42f, 0.5f, s * 0.1f), V(0.6f, 0.42f, s * 0.12f), V(0.62f, 0.3f, s * 0.05f)],
                0.03f, Palette.White, Surface.Metal, 6, 0, static u => 1.1f - 0.8f * u);
        }
        k.Cyl(-0.2f, 0.86f, 0, 0.1f, 0.06f, 0.4f, Steel, Surface.Metal, 9);
        k.Ball(V(-0.2f, 1.34f, 0), 0.12f, 0.12f, 0.12f, neon, Surface.Lamp, 3, clip == "attack" ? 1.6f : 0.7f);
        if (clip == "attack")
            for (int i = 0; i < 4; i++)
            {
                // Steps of 1.6 radians, about 92 degrees, spread the four sparks almost evenly
                // around the ball.
                Vector3 way = V(MathF.Cos(i * 1.6f + t * 9), 0.3f, MathF.Sin(i * 1.6f + t * 9));
                k.Tube([V(-0.2f, 1.34f, 0), V(-0.2f, 1.34f, 0) + way * 0.2f + V(0.05f, 0.06f, 0), V(-0.2f, 1.34f, 0) + way * 0.38f],
                    0.022f, Palette.NWhite, Surface.Neon, 4, 1.2f);
            }
    }, 0.02f);

    static PersonLook Pilot(uint suit) =>
        new(Hex(0xE2A880), Hex(suit), Palette.White, Hex(suit), Palette.Ink)
        {
            Suit = false, Hat = Hats.Helmet(0xFFF3D6, 0xFF3D9A), Face = Faces.Goggles
        };

    /// <summary>
    /// Adds the muzzle flash. Before and after it, the flash is tiny and hidden in the
    /// barrel, because all phases of a clip must have the same number of vertices.
    /// </summary>
    static void Flash(ModelBuilder k, Vector3 at, float t)
    {
        // Both limits are exclusive: phases 0.125 and 0.375 show the flash, 0.1 and 0.5 don't.
        bool isSeen = t is > 0.1f and < 0.45f;
        // On the saucer, whose barrel ends at x = 0.66, the flash moves from 0.74 back to 0.59 and
        // shrinks to a radius of about 0.02, less than the barrel's 0.05.
        k.At(at.X - (isSeen ? 0 : 0.15f), at.Y, at.Z,
            () => k.Scale(new(isSeen ? 1 : 0.12f), () => k.Ball(default, 0.16f, 0.1f, 0.1f, Hex(0xFFD23F), Surface.Lamp, 3, 1.8f)));
    }

    /// <summary>Builds a machine at a phase of a clip. All machines share these movements, such as rocking and falling over.</summary>
    static ModelBuilder Play(string clip, float t, int coarse, Action<ModelBuilder> shape, float rock)
    {
        ModelBuilder k = new() { DetailReduction = coarse };
        // The fall is complete at t = 0.6 and then held; at 0.3, down is 0.5, which tilts the
        // machine by 12 degrees sideways and 7 nose down.
        float wave = MathF.Sin(t * MathF.Tau), down = clip == "death" ? Math.Clamp(t / 0.6f, 0, 1) : 0;
        // Adding rock to rock * wave keeps the bobbing between 0 and 2 * rock, so it never goes
        // below the ground. The recoil pushes the machine back only in the first half of an
        // attack, while wave is positive.
        k.At(clip == "attack" ? -0.06f * MathF.Max(0, wave)
            : 0, rock * wave + rock + (clip == "victory" ? 0.18f * MathF.Abs(wave) : 0) + 0.14f * down, 0, () =>
            k.RotX(24 * down,
                () => k.RotZ(clip is "walk" or "run" ? -5 : -14 * down, () => k.RotY(clip == "victory" ? t * 360 : 0, () => shape(k)))));
        return k;
    }
}
