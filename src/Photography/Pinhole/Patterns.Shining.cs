/*
 * Gives eight samples at a time of windows, water, neon and lamps their colour, glow and halo for
 * day and night. Paint resets the appearance and then calls one of these methods, which read the
 * incoming Color and Shine and overwrite the results in place. Windows, water and neon set the
 * night values themselves, because Paint returns right after them; lamps go on to the end of
 * Paint, which finishes their colour.
 */
using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>Windows, neon and lamps. They look different by day and by night.</summary>
static partial class Patterns
{
    /// <summary>A window shows the sky with two diagonal streaks by day, and a lit or dark room by night.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintWindow(ref Points p)
    {
        V u = p.U, v = p.V;
        // The streak is full where the fraction is below 0.09 or above 0.91; the seed shifts it
        // from window to window.
        V streak = Smooth(0.02f, 0.05f, Vector256.Abs(Fract((u * 0.8f + v * 0.55f) * 0.9f + p.Seed * 0.3f) - F(0.5f)) - F(0.36f));
        // Shops are always lit, blind windows never, and about two thirds of all others.
        V isShop = Vector256.GreaterThan(p.Shine, F(1.1f));
        // AndNot clears the bits where Shine is below 0.1, which gives 0 and keeps blind windows
        // dark whatever their chance.
        V isLit = Vector256.ConditionalSelect(isShop, V.One,
            Vector256.AndNot(Step(0, F(0.62f) - Chance(p.Seed * 91.7f, F(4.2f))), Vector256.LessThan(p.Shine, F(0.1f))));
        V warmth = Chance(p.Seed * 17, V.One), isCold = Vector256.GreaterThan(Chance(p.Seed * 41, F(8)), F(0.86f));
        V3 light = new(Vector256.ConditionalSelect(isCold, F(0.45f), V.One),
            Vector256.ConditionalSelect(isCold, F(0.75f), Mix(0.42f, 0.62f, warmth)),
            Vector256.ConditionalSelect(isCold, V.One, Mix(0.1f, 0.22f, warmth)));
        // At u = 0.5 this rises from 0.55 at v = 0 to 1.15 at v = 1; the sides lose up to 35 %.
        V room = (F(0.55f) + v * 0.6f) * (V.One - Smooth(0.32f, 0.5f, Vector256.Abs(u - F(0.5f))) * 0.35f);
        p.Color = Mix(p.Color * 0.75f, p.Color * 1.9f + new V3(new Vector3(0.03f, 0.07f, 0.09f)), v)
            + new V3(new Vector3(0.13f, 0.17f, 0.18f)) * streak;
        p.ColorAtNight = new(new Vector3(0.012f, 0.016f, 0.045f));
        p.GlowAtNight = light * (room * isLit * Vector256.ConditionalSelect(isShop, F(1.12f), V.One));
        p.HaloAtNight = isLit * 0.35f;
        (p.Mirror, p.MirrorAtNight, p.GleamAtNight, p.Edge) = (0.1f, 0.1f, 0, 0.6f);
    }

    /// <summary>The water of a pool, with patterns of light on its floor.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintWater(ref Points p)
    {
        // The ripple is near 0 along the curves where two noises are equal, which gives thin
        // bright lines.
        V x = p.X, z = p.Z, wide = Clouds(x * 1.3f, z * 1.3f), small = Noise(x * 5, z * 5),
            ripple = Vector256.Abs(Noise(x * 1.6f, z * 2.6f) - Noise(z * 2.2f, x * 1.5f));
        V3 color = Mix(p.Color * 0.72f, p.Color * 1.2f, Smooth(0.3f, 0.75f, wide));
        V3 dance = new V3(new Vector3(0.16f, 0.24f, 0.24f)) * ((V.One - Smooth(0, 0.028f, ripple)) * Smooth(0.3f, 0.6f, wide));
        // Tilts the normal so that reflections waver; it needs length 1 again for the dot products
        // of the lighting.
        p.Normal = V3.Unit(p.Normal + new V3((small - F(0.5f)) * 0.25f, V.Zero, (wide - F(0.5f)) * 0.25f));
        (p.Color, p.ColorAtNight) = (color + dance, color + dance * 0.4f);
        p.GlowAtNight = p.ColorAtNight * (p.Shine * 1.2f);
        (p.Gleam, p.GleamAtNight, p.Gloss, p.Mirror, p.MirrorAtNight, p.Edge) = (0.8f, 0.8f, 80, 0.25f, 0.25f, 0);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintNeon(ref Points p)
    {
        (p.Glow, p.GlowAtNight) = (p.Color * (p.Shine * 0.28f), p.Color * (p.Shine * 1.9f));
        p.HaloAtNight = Min(p.Shine * 4, V.One);
        p.Halo = p.HaloAtNight * 0.05f;
        // Must follow the glow, which needs the full colour.
        p.Color = p.ColorAtNight = p.Color * 0.9f;
        (p.GleamAtNight, p.MirrorAtNight, p.Edge) = (0, 0, 0.2f);
    }

    /// <summary>Faint lamps have no halo.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintLamp(ref Points p)
    {
        (p.Glow, p.GlowAtNight) = (p.Color * (p.Shine * 0.12f), p.Color * (p.Shine * 1.15f));
        // Zero up to Shine 0.2, and 0.75 from about 0.5; 0.35 gives 0.37.
        p.HaloAtNight = Clamp(p.Shine * 3.3f - F(0.66f)) * 0.75f;
        p.Edge = 0.5f;
    }
}
