/*
 * Draws leisure emblems by adding simple solids to the Building passed in as k, which is also
 * where the result ends up, since the methods return nothing. At, RotX, RotY and RotZ take a
 * callback and draw its shapes in a moved or turned frame, so nested calls apply from the inside
 * out. RotX(90) turns local +y towards +z, which lets upright cylinders and lathes face the
 * viewer. Several callbacks read a for-loop variable directly, so they rely on running before the
 * loop advances.
 */
using System.Numerics;

namespace Models;

public static partial class Emblems
{
    /// <summary>A rubber duck with sunglasses.</summary>
    internal static void Duck(Building k) => k.At(0, -0.5f, 0, () => k.RotY(-32, () =>
    {
        Vector3 yellow = Hex(0xFFCB1F), orange = Hex(0xFF7A2A);
        // The warp leaves the front half alone and lifts the back by a square curve, which forms
        // the tail: a point at x = -0.8 rises by 0.64 * 0.55 = 0.352. The lift is zero at x = 0,
        // so the halves join without a step.
        k.RoundedBox(V(0, 0.12f, 0), V(1.7f, 0.95f, 1.25f), 0.45f, yellow, Surface.Paint,
            4, static q => q with { Y = q.Y + (q.X < 0 ? q.X * q.X * 0.55f : 0) });
        k.Ball(V(0.42f, 0.85f, 0), 0.52f, 0.5f, 0.5f, yellow, Surface.Paint);
        k.RoundedBox(V(0.98f, 0.74f, 0), V(0.42f, 0.13f, 0.46f), 0.06f, orange, Surface.Paint, 2);
        k.RoundedBox(V(0.94f, 0.64f, 0), V(0.32f, 0.1f, 0.36f), 0.05f, orange * 0.85f, Surface.Paint, 2);
        foreach (int s in new[] { -1, 1 })
        {
            k.RoundedBox(V(0.8f, 0.98f, s * 0.2f), V(0.12f, 0.24f, 0.32f), 0.05f, Hex(0x15101F), Surface.Paint, 2);
            // The -0.05 is not multiplied by s, so both glints shift the same way in z instead of
            // mirroring, as one light source would cause.
            k.RoundedBox(V(0.87f, 1.03f, s * 0.2f - 0.05f), V(0.02f, 0.05f, 0.1f), 0.01f, Hex(0x8FA8E8), Surface.Lamp, 1, null, 0.8f);
            k.Tube([V(0.78f, 1.02f, s * 0.34f), V(0.42f, 1.02f, s * 0.5f)], 0.03f, Hex(0x15101F), Surface.Paint, 5);
            k.RoundedBox(V(-0.2f, 0.22f, s * 0.62f), V(0.8f, 0.46f, 0.16f), 0.08f, yellow * 0.94f, Surface.Paint, 3);
        }
        // The last argument tapers the tuft: its factor falls from 1 at t = 0 to 0.4 at t = 1.
        k.Tube([V(0.3f, 1.3f, 0), V(0.2f, 1.46f, 0), V(0.05f, 1.44f, 0)], 0.06f, yellow, Surface.Paint, 6, 0, static t => 1 - 0.6f * t);
    }));

    /// <summary>A boxing glove with the thumb up.</summary>
    internal static void Glove(Building k, Vector3 leather) => k.RotZ(-8, () =>
    {
        k.Cyl(0, -1, 0, 0.42f, 0.46f, 0.5f, Hex(0xFFF3D6), Surface.Cloth, 20, 0.05f);
        foreach (float y in new[] { -0.9f, -0.72f }) k.Cyl(0, y, 0, 0.455f, 0.46f, 0.07f, Hex(0x2B2540), Surface.Plain, 20, 0.01f);
        // Below y = 0 the warp narrows the glove towards the wrist. At y = -0.6 the x factor is
        // 0.85 and the z factor 0.91; both are 1 at y = 0, so no seam appears.
        k.RoundedBox(V(0.04f, 0.16f, 0), V(1.36f, 1.34f, 1.02f), 0.46f, leather, Surface.Paint, 4,
            static q => q.Y < 0 ? new(q.X * (1 + 0.25f * q.Y), q.Y, q.Z * (1 + 0.15f * q.Y)) : q);
        k.RoundedBox(V(0.16f, 0.56f, 0.16f), V(1.2f, 0.66f, 0.86f), 0.3f, leather * 1.05f, Surface.Paint, 3);
        k.RotZ(18, () => k.RoundedBox(V(-0.5f, 0.22f, 0.34f), V(0.42f, 0.95f, 0.42f), 0.2f, leather * 0.95f, Surface.Paint, 3));
        k.Ball(V(0.16f, 0.76f, 0.52f), 0.2f, 0.08f, 0.05f, Hex(0xFFD9D0), Surface.Lamp, 3, 0.8f);
        for (int i = 0; i < 3; i++)
            k.Box(-0.13f, -0.36f + i * 0.13f, 0.42f, 0.17f, -0.32f + i * 0.13f, 0.53f, Hex(0xFFF3D6), Surface.Plain, 0.01f);
    });

    /// <summary>A mirror ball. Its facets reflect lamps in different colours.</summary>
    internal static void DiscoBall(Building k)
    {
        const int Rows = 9, Columns = 18;
        // The literal 6 in the colour index below must match this length. Modulo 6, i * 7 + row *
        // 5 equals i - row, so the pattern moves one column per row, and it closes around the ball
        // because 18 columns are a multiple of 6.
        Vector3[] lights = [Hex(0xFF5FB0), Hex(0x7FE9FF), Hex(0xF4F0FF), Hex(0xB98CFF), Hex(0xDCE4FF), Hex(0xFFE08A)];
        k.Ball(default, 0.92f, 0.92f, 0.92f, Hex(0x6C6A9C), Surface.Metal);
        for (int row = 0; row < Rows; row++)
            for (int i = 0; i < Columns; i++)
            {
                // Row centres run from -80 to 80 degrees in steps of 20. The half width shrinks
                // with the cosine of the latitude, because circles near the poles have less room
                // for 18 facets.
                float up = (row + 0.5f) / Rows * MathF.PI - MathF.PI / 2, size = MathF.Cos(up) * 0.155f;
                // Drops the two polar rows, where the half width is about 0.027; the next rows
                // have 0.0775.
                if (size < 0.03f) continue;
                // Odd rows turn by half a column, 10 degrees, to stagger the facets. The tilt has
                // to be the inner rotation, so that each facet is raised to its latitude before it
                // is spun round the axis.
                k.RotY((i + row % 2 * 0.5f) * 360f / Columns, () => k.RotX(-up * 180 / MathF.PI, () =>
                    k.Quad(V(-size, -0.15f, 0.95f), V(size, -0.15f, 0.95f), V(size, 0.15f, 0.95f),
                        V(-size, 0.15f, 0.95f), Vector3.UnitZ, lights[(i * 7 + row * 5) % 6], Surface.Lamp, 0.35f)));
            }
        k.Cyl(0, 0.9f, 0, 0.16f, 0.12f, 0.14f, Palette.Gold, Surface.Metal, 12);
        // At these positions the ball's front lies at about z = 0.51 and 0.69, so sparkles at 0.9
        // float clear of it.
        foreach (var (x, y, s) in new[] { (-0.45f, 0.62f, 0.34f), (0.6f, 0.1f, 0.22f) })
            k.At(x, y, 0.9f, () => k.Extrude(StarOutline(s, s * 0.2f, 4), 0, 0.02f, Hex(0xFFFFFF), Surface.Lamp, 0, 2));
    }

    /// <summary>A roulette wheel that stands on its edge, with the ball in a pocket.</summary>
    internal static void Roulette(Building k)
    {
        const int Pockets = 16;
        k.RotX(90, () =>
        {
            k.Cyl(0, -0.2f, 0, 1.05f, 1.05f, 0.34f, Hex(0x8A4B2A), Surface.Wood, 32, 0.08f, bottom: true);
            k.Cyl(0, 0.12f, 0, 0.95f, 0.95f, 0.04f, Palette.Gold, Surface.Metal, 32, 0.01f);
        });
        for (int i = 0; i < Pockets; i++)
        {
            float from = i * MathF.Tau / Pockets, to = (i + 1) * MathF.Tau / Pockets;
            Vector3 At(float angle, float r) => V(MathF.Cos(angle) * r, MathF.Sin(angle) * r, 0.18f);
            // The test for pocket 5 comes first, because its odd index would otherwise make it
            // dark. The result is eight red pockets, seven dark ones and one green.
            k.Quad(At(from, 0.5f), At(to, 0.5f), At(to, 0.9f), At(from, 0.9f), Vector3.UnitZ,
                i == 5 ? Hex(0x2FB36A) : i % 2 == 0 ? Hex(0xE6283A) : Hex(0x2B2540), Surface.Lamp, 0.35f);
        }
        k.At(0, 0, 0.16f,
            () => k.RotX(90,
                () => k.Lathe([new(0.5f, 0), new(0.42f, 0.06f), new(0.2f, 0.12f), new(0.12f, 0.26f), new(0.001f, 0.3f)],
                    Palette.Gold, Surface.Metal, 20)));
        for (int i = 0; i < 4; i++)
            k.At(0, 0, 0.3f,
                () => k.RotZ(i * 90 + 20, () => k.Tube([V(0, 0, 0), V(0.32f, 0, 0.02f)], 0.045f, Palette.Gold, Surface.Metal, 6)));
        // The centre is about 0.74 from the hub, inside the pocket ring of 0.5 to 0.9, and the
        // back of the ball dips 0.02 behind the pocket plane at z = 0.18.
        k.Ball(V(-0.28f, 0.68f, 0.26f), 0.1f, 0.1f, 0.1f, Hex(0xFFFFFF), Surface.Lamp, 3, 0.8f);
    }

    /// <summary>
    /// A portable stereo in the given body colour, with a carrying handle, two speakers, a cassette
    /// door, a lit level display, three knobs and an aerial.
    /// </summary>
    internal static void Boombox(Building k, Vector3 body)
    {
        k.RoundedBox(V(0, -0.2f, 0), V(2.1f, 1.3f, 0.66f), 0.12f, body, Surface.Paint, 2);
        k.Tube([V(-0.78f, 0.4f, 0), V(-0.78f, 0.76f, 0), V(0.78f, 0.76f, 0), V(0.78f, 0.4f, 0)], 0.075f, Hex(0x3A3560), Surface.Metal, 7);
        foreach (int s in new[] { -1, 1 })
            k.At(s * 0.62f, -0.32f, 0.32f, () => k.RotX(90, () =>
            {
                // The three discs stack outwards along the turned axis, and each starts below the
                // top of the one before (0.05 under 0.08, 0.08 under 0.10), so no gap shows.
                k.Cyl(0, 0, 0, 0.4f, 0.38f, 0.08f, Hex(0xC9D2E6), Surface.Metal, 24, 0.03f);
                k.Cyl(0, 0.05f, 0, 0.31f, 0.29f, 0.05f, Hex(0x2B2540), Surface.Plain, 24, 0.02f);
                k.Cyl(0, 0.08f, 0, 0.14f, 0.1f, 0.07f, s > 0 ? Hex(0xFF3D9A) : Hex(0x2CE5FF), Surface.Lamp, 16, 0.03f, 0.7f);
            }));
        k.Box(-0.19f, -0.5f, 0.3f, 0.19f, -0.14f, 0.37f, Hex(0x2B2540), Surface.Paint, 0.02f);
        k.Box(-0.86f, 0.16f, 0.3f, 0.3f, 0.32f, 0.36f, Hex(0xFFE9B0), Surface.Lamp, 0.01f, 0.5f);
        // The sine only gives the bars uneven heights. Their tops stay between 0.2 and 0.3, under
        // the panel's upper edge at 0.32.
        for (int i = 0; i < 7; i++)
            k.Box(-0.8f + i * 0.155f, 0.18f, 0.35f, -0.72f + i * 0.155f, 0.2f + 0.1f * MathF.Abs(MathF.Sin(i * 2.3f)), 0.375f,
                Hot(i), Surface.Lamp, 0, 0.6f);
        for (int i = 0; i < 3; i++) k.Ball(V(0.46f + i * 0.18f, 0.24f, 0.34f), 0.06f, 0.06f, 0.04f, Hot(i + 2), Surface.Lamp, 3, 0.5f);
        k.Cyl(0.86f, 0.4f, 0, 0.025f, 0.02f, 0.95f, Hex(0xC9D2E6), Surface.Metal, 6);

        static Vector3 Hot(int i) => (i % 3) switch { 0 => Hex(0xFF3048), 1 => Hex(0xFFC02E), _ => Hex(0x2FCB6A) };
    }
}
