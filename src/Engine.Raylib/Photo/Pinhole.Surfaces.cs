/*
 * Gives eight points of one surface their pattern, gloss, reflection and own light, for day and
 * night in one pass. Paint expects position, mapping, normal, colour, seed and shine to be set,
 * clears the finish and glow, then picks a formula by surface number. A formula either changes a
 * local colour and leaves through the shared ending, which tints it by height and copies it to the
 * night, or, like water and windows, writes both colours itself and returns early. Nothing is kept
 * between calls.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using static Engine.Raylib.Lanes;
using V = System.Runtime.Intrinsics.Vector256<float>;

namespace Engine.Raylib;

/// <summary>Patterns and finishes by formula, as in city.fs.</summary>
sealed unsafe partial class Pinhole
{
    /// <summary>Eight points of one surface.</summary>
    struct Points
    {
        /// <summary>
        /// SlopeU and SlopeV are in the measure of U and V, so a formula that divides U by the
        /// length of a brick must divide SlopeU by it too.
        /// </summary>
        public V X, Y, Z, U, V, Open, Seed, Shine, SlopeU, SlopeV;
        public V3 Normal, Color, ColorAtNight, Glow, GlowAtNight;
        public V Bloom, BloomAtNight;
        /// <summary>
        /// One number serves all eight points, so they must share a surface.
        /// </summary>
        public float Spec, SpecAtNight, Gloss, Mirror, MirrorAtNight, Edge, Wrap;
    }

    static readonly V3 White = new(Vector3.One);

    /// <summary>
    /// A number without a case keeps its plain colour and the finish set here, and still passes
    /// through the shared ending.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Paint(int surface, ref Points p)
    {
        (p.Spec, p.Gloss, p.Mirror, p.Edge, p.Wrap) = (0, 20, 0, 1, 0);
        (p.Glow, p.GlowAtNight, p.Bloom, p.BloomAtNight) = (default, default, default, default);
        V3 c = p.Color;
        V u = p.U, v = p.V, x = p.X, z = p.Z;
        switch (surface)
        {
            case 1: // plaster
                c *= F(0.95f) + Clouds(u * 1.7f, v * 1.7f) * 0.1f;
                c *= V.One - Smooth(0.55f, 0.8f, Clouds(u * 3 + F(9), v * 0.9f + F(9))) * 0.1f;
                break;
            case 2: // brick
            {
                // Odd rows move by half a brick: v = 0.15 lies in row 1, so u = 0.13 gives 0.5 +
                // 0.5 = 1, the joint between two bricks.
                V by = v / 0.11f, row = Vector256.Floor(by), bx = u / 0.26f + Mod(row, F(2)) * 0.5f;
                c *= F(0.88f) + H1(Vector256.Floor(bx) + F(3), row + F(3)) * 0.26f;
                // The larger of the two lines counts, not their sum, so mortar is no darker where
                // joints cross.
                c = Mix(c, c * 0.62f + White * 0.03f, Max(Line(bx, 0.04f, p.SlopeU / 0.26f), Line(by, 0.09f, p.SlopeV / 0.11f)) * 0.55f);
                break;
            }
            // Each board is 0.16 high, darkest at its lower edge (0.86) and at full brightness 35%
            // further up.
            case 19: c *= F(0.86f) + Smooth(0, 0.35f, Fract(v / 0.16f)) * 0.16f; break; // siding
            case 5: // grass
                c *= F(0.80f) + TilingClouds(x, z, 1) * 0.34f;
                c = Mix(c, c * new V3(new Vector3(1.16f, 1.14f, 0.78f)), Smooth(0.5f, 0.8f, Tiling(x, z, 9)) * 0.5f);
                c *= F(0.88f) + Tiling(x + F(0.3f), z + F(0.3f), 23) * 0.24f;
                p.Edge = 0.3f;
                break;
            case 6: // asphalt with a few cracks
                c *= F(0.86f) + TilingClouds(x, z, 0.5f) * 0.26f;
                c *= F(0.93f) + Tiling(x, z, 34) * 0.14f;
                // Cracks follow the line on which the clouds equal 0.5 and fade out 0.012 to
                // either side; the Step allows them only in some patches. On the line the colour
                // falls to 0.75.
                c *= V.One - (V.One - Smooth(0, 0.012f, Vector256.Abs(TilingClouds(x + F(5), z + F(5), 1.25f) - F(0.5f)))) * Step(0.55f, Tiling(x + F(2), z + F(2), 0.375f)) * 0.25f;
                // The night finish of this surface, 0.25 and 0.1, is set in the shared ending.
                p.Edge = 0.3f;
                break;
            case 23: c *= F(0.94f) + Tiling(x, z, 34) * 0.12f + Tiling(x, z, 6) * 0.04f; p.Edge = 0.3f; break; // road piece
            case 7: // paving
            {
                V s = u / 0.5f, t = v / 0.5f, joint = Max(Line(s, 0.025f, p.SlopeU * 2), Line(t, 0.025f, p.SlopeV * 2));
                // The tone of a slab comes from its number modulo 16, so it repeats after 16
                // slabs, or 8 units.
                c *= F(0.94f) + H1(Mod(Vector256.Floor(s), F(16)) + F(1.7f), Mod(Vector256.Floor(t), F(16)) + F(1.7f)) * 0.11f;
                c *= F(0.95f) + Tiling(u, v, 12) * 0.09f;
                c = Mix(c, c * 0.66f, joint * 0.7f);
                p.Edge = 0.5f;
                break;
            }
            case 8: // corrugated sheet
                c *= F(0.88f) + Vector256.Sin(u * 52) * 0.13f;
                c *= F(0.93f) + Clouds(u * 2, v * 2) * 0.12f;
                break;
            case 9: // roof tiles
            {
                V row = v / 0.17f, k = u / 0.15f;
                // Half a sine wave across each tile makes it round: 0.62 at its sides, 1.04 in the
                // middle.
                c *= F(0.62f) + Vector256.Sin(Fract(k) * 3.1416f) * 0.42f;
                c *= F(0.78f) + Smooth(0, 0.25f, Fract(row)) * 0.3f;
                c *= F(0.88f) + H1(Vector256.Floor(k), Vector256.Floor(row)) * 0.24f;
                break;
            }
            case 10: // planks
            {
                V k = u / 0.12f;
                // The seed enters the tone, so two things with different seeds need not show the
                // same row of planks.
                c *= F(0.86f) + H1(Vector256.Floor(k), F(3) + p.Seed * 7) * 0.2f;
                c *= V.One - Line(k, 0.05f, p.SlopeU / 0.12f) * 0.4f;
                c *= F(0.93f) + Noise(u * 20, v * 3) * 0.12f;
                break;
            }
            case 13: c *= F(0.94f) + Tiling(x, z, 24) * TilingClouds(x, z, 1.5f) * 0.2f; break; // gravel
            case 20: // sand
                c *= F(0.86f) + TilingClouds(x, z, 0.75f) * 0.2f + Tiling(x, z, 30) * 0.09f;
                c *= V.One - Smooth(0.55f, 0.8f, Tiling(x, z * 2, 1.5f)) * 0.05f;
                p.Edge = 0.3f;
                break;
            case 17: p.Spec = 0.05f; break; // cloth
            case 18: (p.Wrap, p.Spec, p.Gloss) = (0.35f, 0.08f, 12); break; // skin
            case 14: // leaf
                (p.Wrap, p.Edge) = (0.45f, 0.45f);
                // Height is added to both coordinates, because the noise is flat and would
                // otherwise draw vertical streaks.
                c *= F(0.92f) + Noise(x * 7 + p.Y * 5, z * 7 + p.Y * 5) * 0.16f;
                break;
            case 12: (p.Spec, p.Gloss, p.Mirror) = (1.1f, 70, 0.045f); break; // paint
            case 16: (p.Spec, p.Gloss, p.Mirror) = (0.8f, 30, 0.07f); break; // metal
            case 11: // water of a pool
            {
                V w1 = Clouds(x * 1.3f, z * 1.3f), w2 = Noise(x * 5, z * 5), cell = Vector256.Abs(Noise(x * 1.6f, z * 2.6f) - Noise(z * 2.2f, x * 1.5f));
                c = Mix(c * 0.72f, c * 1.2f, Smooth(0.3f, 0.75f, w1));
                // The web of light lies where two noises are almost equal, so that their
                // difference, cell, is near zero.
                V3 light = new V3(new Vector3(0.16f, 0.24f, 0.24f)) * ((V.One - Smooth(0, 0.028f, cell)) * Smooth(0.3f, 0.6f, w1));
                p.Normal = Unit(p.Normal + new V3((w2 - F(0.5f)) * 0.25f, V.Zero, (w1 - F(0.5f)) * 0.25f));
                (p.Spec, p.Gloss, p.Mirror, p.Edge) = (0.8f, 80, 0.25f, 0);
                p.ColorAtNight = c + light * 0.4f;
                p.GlowAtNight = p.ColorAtNight * (p.Shine * 1.2f);
                p.Color = c + light;
                (p.SpecAtNight, p.MirrorAtNight) = (p.Spec, p.Mirror);
                // The shared ending would replace the night colour with that of the day, so this
                // must return.
                return;
            }
            case 3: // window: by day a sky gradient with two slanting streaks, by night a lit or a dark room
            {
                // A streak begins where the fraction is more than 0.38 from one half and is full
                // at 0.41, thus around whole numbers; the seed shifts it from window to window.
                V streak = Smooth(0.02f, 0.05f, Vector256.Abs(Fract((u * 0.8f + v * 0.55f) * 0.9f + p.Seed * 0.3f) - F(0.5f)) - F(0.36f));
                V3 day = Mix(c * 0.75f, c * 1.9f + new V3(new Vector3(0.03f, 0.07f, 0.09f)), v) + new V3(new Vector3(0.13f, 0.17f, 0.18f)) * streak;
                // Shine above 1.1 is always lit and below 0.1 always dark. Between them the seed
                // decides: a hash of 0.5 leaves 0.12 and is lit, 0.7 leaves -0.08 and is dark.
                V isBright = Vector256.GreaterThan(p.Shine, F(1.1f)), on = Vector256.ConditionalSelect(isBright, V.One, Vector256.AndNot(Step(0, F(0.62f) - H1(p.Seed * 91.7f, F(4.2f))), Vector256.LessThan(p.Shine, F(0.1f))));
                V warmth = H1(p.Seed * 17, V.One), cold = Vector256.GreaterThan(H1(p.Seed * 41, F(8)), F(0.86f));
                V3 warm = new(Vector256.ConditionalSelect(cold, F(0.45f), V.One), Vector256.ConditionalSelect(cold, F(0.75f), Mix(0.42f, 0.62f, warmth)), Vector256.ConditionalSelect(cold, V.One, Mix(0.1f, 0.22f, warmth)));
                // The room grows lighter upwards and loses up to 35% towards its left and right
                // sides.
                V room = (F(0.55f) + v * 0.6f) * (V.One - Smooth(0.32f, 0.5f, Vector256.Abs(u - F(0.5f))) * 0.35f);
                p.GlowAtNight = warm * (room * on * Vector256.ConditionalSelect(isBright, F(1.12f), V.One));
                p.BloomAtNight = on * 0.35f;
                (p.Mirror, p.Edge) = (0.1f, 0.6f);
                (p.Color, p.ColorAtNight) = (day, new(new Vector3(0.012f, 0.016f, 0.045f)));
                (p.SpecAtNight, p.MirrorAtNight) = (p.Spec, p.Mirror);
                return;
            }
            case 4: // neon
                (p.Glow, p.GlowAtNight) = (c * (p.Shine * 0.28f), c * (p.Shine * 1.9f));
                // The halo is already full at a shine of 0.25.
                p.BloomAtNight = Min(p.Shine * 4, V.One);
                p.Bloom = p.BloomAtNight * 0.05f;
                c *= 0.9f;
                p.Edge = 0.2f;
                break;
            case 15: // lamp; what shines faintly gets no halo
                (p.Glow, p.GlowAtNight) = (c * (p.Shine * 0.12f), c * (p.Shine * 1.15f));
                // A shine of 0.2 gives 0.66 - 0.66 = 0, so halos start above it and reach 0.75 at
                // about 0.5.
                p.BloomAtNight = Clamp(p.Shine * 3.3f - F(0.66f)) * 0.75f;
                p.Edge = 0.5f;
                break;
        }
        // Neon is left out, as its colour is meant to be its own at any height.
        if (surface != 4) c *= Mix(0.86f, 1.05f, Smooth(0, 2.6f, p.Y)); // walls are a little lighter at the top
        (p.Color, p.ColorAtNight) = (c, c);
        (p.SpecAtNight, p.MirrorAtNight) = surface == 6 ? (0.25f, 0.1f) : (p.Spec, p.Mirror);
    }

    /// <summary>
    /// The tiny addend keeps a zero vector zero instead of dividing by zero.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static V3 Unit(V3 a) => a * (V.One / Vector256.Sqrt(a.X * a.X + a.Y * a.Y + a.Z * a.Z + F(1e-12f)));
}
