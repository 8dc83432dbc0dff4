/*
 * Builds what sits on a person's head, hats as well as hair, by adding shapes to a ModelBuilder
 * around the head at the origin, with the face towards +z. Public methods either fit
 * Action<ModelBuilder, PersonLook> themselves or take colours and return such an action. Full
 * hairstyles such as Babe, Diva and Party start with Hair, while most hats finish with
 * HairBelowHat, which adds only the hair at the back. Both lead to LongHair when Woman is set.
 * Hats are often tilted inside a callback, and the hair is added outside it so that it stays
 * straight on the head.
 */
using System.Numerics;

namespace Models;

/// <summary>Hats and hairstyles. The head is a ball around the origin with a radius of about 0.15 units.</summary>
public static class Hats
{
    public static void Hair(ModelBuilder k, PersonLook m)
    {
        // The function lifts the lower front edge to keep the face free: below the middle, the
        // front shrinks to 0.3 of its depth, so the hairline is at about 0.085 - 0.3 * 0.0875 =
        // 0.06 instead of 0.
        k.RoundedBox(V(0, 0.085f, -0.022f), V(0.325f, 0.175f, 0.305f), 0.085f, m.Hair, Surface.Cloth, 3,
            static q => q is { Z: > 0.2f, Y: < 0 } ? q with { Y = q.Y * 0.3f } : q);
        k.RoundedBox(V(0, 0, -0.09f), V(0.315f, 0.2f, 0.14f), 0.06f, m.Hair, Surface.Cloth, 2);
        k.RoundedBox(V(0.05f, 0.135f, 0.09f), V(0.2f, 0.075f, 0.12f), 0.035f, m.Hair * 1.12f, Surface.Cloth, 2);
        if (m.Woman) LongHair(k, m);
    }

    /// <summary>Long hair that falls over the shoulders, and earrings.</summary>
    static void LongHair(ModelBuilder k, PersonLook m)
    {
        // The factor widens the hair from 0.88 at the top to 1.12 at the bottom, so it spreads
        // over the shoulders.
        k.RoundedBox(V(0, -0.07f, -0.1f), V(0.33f, 0.36f, 0.14f), 0.068f, m.Hair, Surface.Cloth, 3,
            static q => q with { X = q.X * (1 - 0.12f * q.Y) });
        foreach (int e in new[] { -1, 1 })
        {
            // The front lock swells and then thins out: the factor is 0.75 at the root, 0.95
            // halfway and 0.4 at the tip, which gives radii of about 0.033, 0.042 and 0.018.
            k.Tube(k.Bend(V(e * 0.13f, 0.12f, 0.03f), V(e * 0.165f, 0.02f, 0.04f), V(e * 0.175f, -0.1f, 0.02f), V(e * 0.16f, -0.2f, 0.04f), V(e * 0.175f, -0.27f, 0.05f)), 0.044f, m.Hair * 1.05f, Surface.Cloth, 7, 0, static t => 0.75f + 1.5f * t * (1 - t) - 0.35f * t);
            k.Tube(k.Bend(V(e * 0.14f, 0.06f, -0.05f), V(e * 0.185f, -0.08f, -0.06f), V(e * 0.17f, -0.24f, -0.05f)), 0.046f, m.Hair * 0.95f, Surface.Cloth, 7, 0, static t => 1.05f - 0.45f * t);
            k.Ball(V(e * 0.168f, -0.075f, 0.055f), 0.016f, 0.02f, 0.014f, Palette.Gold, Surface.Metal);
        }
    }

    /// <summary>Long hair with sunglasses pushed up into it.</summary>
    public static void Babe(ModelBuilder k, PersonLook m)
    {
        Hair(k, m);
        // Both strands start close together at a parting beside the middle and fall to opposite
        // sides. They are thickest halfway, at 1.05 times 0.04, against 0.6 at the ends.
        foreach (var (from, over, to) in new[] { (V(0.05f, 0.155f, 0.11f), V(-0.06f, 0.125f, 0.135f), V(-0.145f, 0.02f, 0.085f)), (V(0.045f, 0.155f, 0.105f), V(0.11f, 0.12f, 0.12f), V(0.15f, 0.03f, 0.08f)) })
            k.Tube(k.Bend(from, over, to), 0.04f, m.Hair * 1.1f, Surface.Cloth, 7, 0, static t => 0.6f + 1.8f * t * (1 - t));
        // The glasses are drawn facing +z, as if worn, and the turn by -46 degrees swings them up
        // above the forehead.
        k.At(0, 0.135f, 0.03f, () => k.RotX(-46, () =>
        {
            foreach (int e in new[] { -1, 1 })
                k.RoundedBox(V(e * 0.062f, 0, 0.07f), V(0.105f, 0.075f, 0.026f), 0.013f, Hex(0x2A1440), Surface.Paint, 2);
            k.Box(-0.02f, 0, 0.07f, 0.02f, 0.014f, 0.085f, Palette.Gold, Surface.Metal, 0);
        }));
    }

    /// <summary>Hair that is visible below a hat.</summary>
    static void HairBelowHat(ModelBuilder k, PersonLook m)
    {
        // This piece stops at y = 0.085, about where the hats begin. The full Hair reaches 0.1625
        // to each side and could poke through a crown such as the fedora's, with its radius of
        // 0.16.
        k.RoundedBox(V(0, 0.01f, -0.088f), V(0.31f, 0.15f, 0.13f), 0.05f, m.Hair, Surface.Cloth, 2);
        if (m.Woman) LongHair(k, m);
    }

    /// <summary>
    /// The bald head gets a bright spot, skin mixed half with white. It lies about 0.148 from the
    /// origin, so it sits right on the surface of the head.
    /// </summary>
    public static void Bald(ModelBuilder k, PersonLook m) =>
        k.Ball(V(-0.05f, 0.12f, 0.07f), 0.045f, 0.02f, 0.03f, Vector3.Lerp(m.Skin, Vector3.One, 0.5f), Surface.Skin, 2);

    public static void Fedora(ModelBuilder k, PersonLook m) => Fedora(k, m, m.Jacket, Palette.Red);

    /// <summary>
    /// Does the work for the public overload, which takes the felt from the jacket, and for Felt,
    /// which takes both colours as numbers. The band starts slightly wider than the crown, 0.163
    /// against 0.16, so that it shows around it.
    /// </summary>
    static void Fedora(ModelBuilder k, PersonLook m, Vector3 felt, Vector3 band)
    {
        k.RotX(-5, () =>
        {
            k.Cyl(0, 0.082f, -0.005f, 0.245f, 0.235f, 0.026f, felt * 0.93f, Surface.Cloth, 22, 0.012f, bottom: true);
            k.Cyl(0, 0.1f, -0.005f, 0.163f, 0.158f, 0.045f, band, Surface.Cloth, 20, 0.005f);
            k.Cyl(0, 0.143f, -0.005f, 0.16f, 0.135f, 0.1f, felt * 0.97f, Surface.Cloth, 20, 0.035f);
        });
        HairBelowHat(k, m);
    }

    public static Action<ModelBuilder, PersonLook> Felt(uint felt, uint band) => (k, m) => Fedora(k, m, Hex(felt), Hex(band));

    /// <summary>Baseball cap, pushed back so that the face is visible from above.</summary>
    public static Action<ModelBuilder, PersonLook> Cap(uint cloth, uint peak) => (k, m) =>
    {
        k.RotX(-20, () =>
        {
            // Flattening the lower half to 0.6 raises the edge from 0.015 to 0.047 and keeps the
            // cap off the eyes.
            k.RoundedBox(V(0, 0.095f, -0.005f), V(0.325f, 0.16f, 0.31f), 0.08f, Hex(cloth), Surface.Cloth, 3,
                static q => q.Y < 0 ? q with { Y = q.Y * 0.6f } : q);
            k.RoundedBox(V(0, 0.085f, 0.175f), V(0.225f, 0.026f, 0.11f), 0.012f, Hex(peak), Surface.Cloth, 2);
            k.Ball(V(0, 0.178f, -0.005f), 0.02f, 0.012f, 0.02f, Hex(peak), Surface.Cloth);
        });
        HairBelowHat(k, m);
    };

    public static Action<ModelBuilder, PersonLook> Helmet(uint shell, uint stripe) => (k, m) =>
    {
        k.RoundedBox(V(0, 0.09f, -0.005f), V(0.36f, 0.21f, 0.35f), 0.1f, Hex(shell), Surface.Paint, 3,
            static q => q.Y < 0 ? q with { Y = q.Y * 0.55f } : q);
        k.Cyl(0, 0.035f, 0, 0.2f, 0.2f, 0.025f, Hex(shell) * 0.85f, Surface.Paint, 20, 0.01f, bottom: true);
        // The stripe is narrower than the shell but 0.01 longer and 0.01 higher, so it shows only
        // as a ridge from front to back.
        k.RoundedBox(V(0, 0.12f, 0), V(0.07f, 0.17f, 0.36f), 0.03f, Hex(stripe), Surface.Paint, 2);
        HairBelowHat(k, m);
    };

    public static Action<ModelBuilder, PersonLook> Mohawk(uint hair) => (k, m) =>
    {
        k.RoundedBox(V(0, 0.08f, -0.03f), V(0.31f, 0.15f, 0.28f), 0.08f, m.Skin * 0.86f, Surface.Skin, 2);
        // The spikes turn around a point inside the head, from 36 degrees forwards through 9, -18,
        // -45 and -72 to -99 at the back of the head.
        for (int i = 0; i < 6; i++) k.At(0, 0.06f, 0, () => k.RotX(36 - i * 27, () => k.Cyl(0, 0.08f, 0, 0.05f, 0.012f, 0.2f, Hex(hair), Surface.Paint, 6, 0.005f)));
    };

    public static Action<ModelBuilder, PersonLook> Party(uint one, uint other) => (k, m) =>
    {
        Hair(k, m);
        k.RotX(-8, () => k.RotZ(-10, () =>
        {
            // Four rings form the cone. Each is 0.077 high but only 0.075 above the last, so they
            // overlap by 0.002, and each starts 0.004 narrower than the ring below ends. The top
            // is at 0.442, where the ball covers it.
            for (int i = 0; i < 4; i++) k.Cyl(0, 0.14f + i * 0.075f, 0, 0.125f - i * 0.029f, 0.1f - i * 0.029f, 0.077f, i % 2 == 0 ? Hex(one) : Hex(other), Surface.Paint, 14, 0.002f);
            k.Ball(V(0, 0.45f, 0), 0.04f, 0.04f, 0.04f, Hex(0xFFD23F), Surface.Cloth, 3);
        }));
    };

    public static void Chef(ModelBuilder k, PersonLook m)
    {
        k.Cyl(0, 0.08f, -0.005f, 0.165f, 0.16f, 0.1f, Palette.White, Surface.Cloth, 18, 0.01f);
        foreach (var (x, z) in new[] { (0f, 0f), (0.09f, 0.04f), (-0.09f, 0.03f), (0.02f, -0.09f), (-0.03f, 0.09f) }) k.Ball(V(x, 0.22f, z), 0.115f, 0.09f, 0.115f, Palette.White, Surface.Cloth, 3);
        HairBelowHat(k, m);
    }

    public static void TopHat(ModelBuilder k, PersonLook m)
    {
        k.Cyl(0, 0.09f, 0, 0.24f, 0.23f, 0.025f, Hex(0x2B2540), Surface.Cloth, 22, 0.01f, bottom: true);
        k.Cyl(0, 0.11f, 0, 0.15f, 0.165f, 0.25f, Hex(0x2B2540), Surface.Cloth, 20, 0.02f);
        k.Cyl(0, 0.115f, 0, 0.156f, 0.157f, 0.05f, Hex(0xE6283A), Surface.Cloth, 20, 0.004f);
        HairBelowHat(k, m);
    }

    public static Action<ModelBuilder, PersonLook> Bandana(uint cloth) => (k, m) =>
    {
        k.RoundedBox(V(0, 0.09f, -0.01f), V(0.325f, 0.15f, 0.31f), 0.08f, Hex(cloth), Surface.Cloth, 3,
            static q => q.Y < 0 ? q with { Y = q.Y * 0.6f } : q);
        // Both tails hang from the same knot at the back, turned 22 degrees to either side.
        foreach (int s in new[] { -1, 1 }) k.At(0.12f, 0.06f, -0.14f, () => k.RotZ(s * 22, () => k.Box(-0.025f, -0.14f, -0.01f, 0.025f, 0, 0.01f, Hex(cloth) * 0.9f, Surface.Cloth, 0.005f)));
        for (int i = 0; i < 5; i++) k.Ball(V(MathF.Cos(i * 1.3f) * 0.12f, 0.12f, 0.06f + MathF.Sin(i * 1.3f) * 0.08f), 0.016f, 0.012f, 0.016f, Palette.White, Surface.Cloth, 2);
        // Without long hair, nothing is added below the cloth, unlike with the hats that call
        // HairBelowHat.
        if (m.Woman) LongHair(k, m);
    };

    public static Action<ModelBuilder, PersonLook> Sailor(uint cloth, uint rim) => (k, m) =>
    {
        k.RotX(-22, () =>
        {
            k.Cyl(0, 0.07f, -0.005f, 0.165f, 0.175f, 0.07f, Hex(rim), Surface.Cloth, 20, 0.01f);
            k.RoundedBox(V(0, 0.16f, -0.015f), V(0.37f, 0.1f, 0.36f), 0.045f, Hex(cloth), Surface.Cloth, 3);
            k.RoundedBox(V(0, 0.075f, 0.165f), V(0.22f, 0.024f, 0.08f), 0.01f, Palette.Ink, Surface.Paint, 2);
            k.Ball(V(0, 0.115f, 0.175f), 0.035f, 0.035f, 0.015f, Palette.Gold, Surface.Metal, 3);
        });
        HairBelowHat(k, m);
    };

    /// <summary>Hair in a bun with a hairpin.</summary>
    public static void Bun(ModelBuilder k, PersonLook m)
    {
        k.RoundedBox(V(0, 0.08f, -0.022f), V(0.33f, 0.18f, 0.31f), 0.09f, m.Hair, Surface.Cloth, 3,
            static q => q is { Z: > 0.2f, Y: < 0 } ? q with { Y = q.Y * 0.3f } : q);
        k.RoundedBox(V(0, -0.01f, -0.09f), V(0.32f, 0.22f, 0.14f), 0.06f, m.Hair, Surface.Cloth, 2);
        k.Ball(V(0, 0.23f, -0.06f), 0.095f, 0.085f, 0.095f, m.Hair * 1.05f, Surface.Cloth);
        // The pin passes x = 0 at a height of 0.235, so it goes through the middle of the bun and
        // sticks out on both sides.
        k.Tube([V(-0.15f, 0.2f, -0.06f), V(0.15f, 0.27f, -0.06f)], 0.012f, Palette.Gold, Surface.Metal, 5);
    }

    /// <summary>A round mass of curls.</summary>
    public static void Curls(ModelBuilder k, PersonLook m)
    {
        // This ball fills the gaps between the curls, and its darker tone makes them stand out.
        k.Ball(V(0, 0.075f, -0.045f), 0.185f, 0.15f, 0.16f, m.Hair * 0.92f, Surface.Cloth);
        foreach (var (count, radius, height) in new[] { (11, 0.178f, 0.045f), (9, 0.145f, 0.125f), (5, 0.07f, 0.18f) })
            for (int i = 0; i < count; i++)
            {
                float a = i * MathF.Tau / count;
                // Only the lowest ring, at 0.045, is under the limit. Of its 11 curls, numbers 1
                // to 4 point forwards and are skipped, so 7 remain.
                if (height < 0.1f && MathF.Sin(a) > 0.3f) continue; // the face
                k.Ball(V(MathF.Cos(a) * radius, height, MathF.Sin(a) * radius * 0.85f - 0.025f),
                    0.062f, 0.055f, 0.06f, m.Hair, Surface.Cloth, 3);
            }
        if (m.Woman) LongHair(k, m);
    }

    /// <summary>A huge wave of hair.</summary>
    public static void Diva(ModelBuilder k, PersonLook m)
    {
        Hair(k, m);
        k.RoundedBox(V(0.06f, 0.18f, -0.02f), V(0.34f, 0.2f, 0.3f), 0.095f, m.Hair * 1.06f, Surface.Cloth, 3);
        k.RoundedBox(V(-0.13f, -0.12f, 0.03f), V(0.12f, 0.36f, 0.18f), 0.058f, m.Hair * 1.03f, Surface.Cloth, 2);
        k.Ball(V(-0.14f, 0.14f, 0.12f), 0.045f, 0.045f, 0.03f, Palette.Red, Surface.Paint, 3);
    }

    /// <summary>Flames instead of hair.</summary>
    public static void Flames(ModelBuilder k, PersonLook m)
    {
        k.RoundedBox(V(0, 0.085f, -0.022f), V(0.325f, 0.17f, 0.305f), 0.085f, Hex(0xFF5A1F), Surface.Cloth, 3,
            static q => q is { Z: > 0.2f, Y: < 0 } ? q with { Y = q.Y * 0.3f } : q);
        if (m.Woman) k.RoundedBox(V(0, -0.05f, -0.1f), V(0.33f, 0.3f, 0.12f), 0.055f, Hex(0xFF5A1F), Surface.Cloth, 3);
        for (int i = 0; i < 9; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, with a growing radius spread the flames
            // in a spiral without rows. From the first to the last, r goes from 0.03 to 0.118 and
            // the height falls from 0.192 to 0.139. The turns below lean each flame outwards, and
            // the extra -14 degrees leans them all back.
            float a = i * 2.4f, r = 0.03f + 0.011f * i;
            k.At(MathF.Cos(a) * r, 0.13f, MathF.Sin(a) * r - 0.02f, () => k.RotX(MathF.Sin(a) * 24 - 14, () => k.RotZ(-MathF.Cos(a) * 24, () => k.Cyl(0, 0, 0, 0.05f, 0.002f, 0.21f - r * 0.6f, i % 2 == 0 ? Hex(0xFF8A1F) : Hex(0xFFC02E), Surface.Lamp, 6, 0, 0.35f))));
        }
    }

    /// <summary>Diving helmet: a brass ball with a window.</summary>
    public static void DivingHelmet(ModelBuilder k, PersonLook m)
    {
        Vector3 brass = Hex(0xD99A3A);
        // With a radius of 0.25 the ball encloses the whole head, so no hair is added.
        k.Ball(V(0, 0.03f, 0), 0.25f, 0.25f, 0.25f, brass, Surface.Metal);
        k.Cyl(0, -0.19f, 0, 0.24f, 0.22f, 0.07f, brass * 0.85f, Surface.Metal, 18, 0.02f);
        // The turn makes the cylinders grow towards the front. The frame ends at z = 0.27 and the
        // glass at 0.28, so the glass stands out a little.
        k.At(0, 0.02f, 0.2f, () => k.RotX(90, () =>
        {
            k.Cyl(0, 0, 0, 0.145f, 0.135f, 0.07f, brass * 0.85f, Surface.Metal, 18, 0.02f);
            k.Cyl(0, 0.04f, 0, 0.1f, 0.1f, 0.04f, Hex(0x7FE9FF), Surface.Lamp, 16, 0.01f, 0.5f);
        }));
        foreach (int s in new[] { -1, 1 }) k.At(s * 0.22f, 0.05f, 0, () => k.RotZ(-s * 90, () => k.Cyl(0, 0, 0, 0.08f, 0.075f, 0.05f, brass * 0.85f, Surface.Metal, 14, 0.015f)));
    }
}
