/*
 * Works out colour, glow and reflection for eight samples of one surface, before Pinhole passes
 * them to the lighting for day and night. Paint resets the appearance, chooses a method for the
 * surface and, unless that surface sets its own night values, applies the brightness for the
 * height and copies the day's values to the night. PaintMatter mostly multiplies the incoming
 * colour by factors near 1, taken from u and v or from the position x and z. Nothing is kept
 * between calls except in the points themselves.
 */
using System.Runtime.CompilerServices;

namespace Photography;

/// <summary>Calculates the appearance of surfaces such as bricks, grass, paint and lamps.</summary>
static partial class Patterns
{
    static readonly V3 White = new(Vector3.One);

    /// <summary>
    /// Color, Shine and the position must be filled in before. The reset is needed because the
    /// caller uses the same points again for the next eight samples.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Paint(int surface, ref Points p)
    {
        (p.Gleam, p.Gloss, p.Mirror, p.Edge, p.Wrap) = (0, 20, 0, 1, 0);
        (p.Glow, p.GlowAtNight, p.Halo, p.HaloAtNight) = (default, default, default, default);
        // Has an effect only where Mirror is above 0, so asphalt reflects lamps only with its
        // night value.
        p.MirrorsLamps = surface is (int)Surface.Asphalt or (int)Surface.Paint;
        switch (surface)
        {
            // A case that returns here skips the end of the method, so it must set ColorAtNight,
            // GleamAtNight and MirrorAtNight itself.
            case (int)Surface.Glass: PaintWindow(ref p); return;
            case (int)Surface.Water: PaintWater(ref p); return;
            case (int)Surface.Neon: PaintNeon(ref p); return;
            case (int)Surface.Lamp: PaintLamp(ref p); break;
            default: PaintMatter(surface, ref p); break;
        }
        p.Color *= LightAt(p.Y);
        // Copied after the factor for the height, so that both colours contain it.
        p.ColorAtNight = p.Color;
        // The street is wet at night.
        (p.GleamAtNight, p.MirrorAtNight) = surface == (int)Surface.Asphalt ? (0.25f, 0.1f) : (p.Gleam, p.Mirror);
    }

    /// <summary>Returns the factor for the brightness at this height. Walls are a little lighter at the top.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static V LightAt(V height) => Mix(0.86f, 1.05f, Smooth(0, 2.6f, height));

    /// <summary>
    /// Works on a copy of the colour that is written back at the end, so a case has to leave by
    /// break. A surface without a case keeps its colour.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void PaintMatter(int surface, ref Points p)
    {
        V3 c = p.Color;
        V u = p.U, v = p.V, x = p.X, z = p.Z;
        switch (surface)
        {
            case (int)Surface.Plaster:
                c *= F(0.95f) + Clouds(u * 1.7f, v * 1.7f) * 0.1f;
                // Stains change more slowly along v than along u, so they are drawn out along v.
                c *= V.One - Smooth(0.55f, 0.8f, Clouds(u * 3 + F(9), v * 0.9f + F(9))) * 0.1f;
                break;
            case (int)Surface.Brick:
            {
                // Odd courses are shifted by half a brick: v = 0.15 is in course 1, so u = 0.26
                // gives 1.5, the middle of a brick.
                V row = v / 0.11f, course = Vector256.Floor(row), brick = u / 0.26f + Mod(course, F(2)) * 0.5f;
                c *= F(0.88f) + Chance(Vector256.Floor(brick) + F(3), course + F(3)) * 0.26f;
                // The slopes are divided by the brick's size to match the coordinates. Max keeps
                // crossing joints from being darkened twice.
                c = Mix(c, c * 0.62f + White * 0.03f,
                    Max(Line(brick, 0.04f, p.SlopeU / 0.26f), Line(row, 0.09f, p.SlopeV / 0.11f)) * 0.55f);
                break;
            }
            case (int)Surface.Siding: c *= F(0.86f) + Smooth(0, 0.35f, Fract(v / 0.16f)) * 0.16f; break;
            case (int)Surface.Corrugated:
                // One wave is 2π / 52, about 0.12 units wide.
                c *= F(0.88f) + Vector256.Sin(u * 52) * 0.13f;
                c *= F(0.93f) + Clouds(u * 2, v * 2) * 0.12f;
                break;
            case (int)Surface.Tiles:
            {
                V row = v / 0.17f, tile = u / 0.15f;
                // Half a sine wave rounds the tile: 0.62 at its sides, 1.04 in the middle.
                c *= F(0.62f) + Vector256.Sin(Fract(tile) * 3.1416f) * 0.42f;
                c *= F(0.78f) + Smooth(0, 0.25f, Fract(row)) * 0.3f;
                c *= F(0.88f) + Chance(Vector256.Floor(tile), Vector256.Floor(row)) * 0.24f;
                break;
            }
            case (int)Surface.Wood:
            {
                V plank = u / 0.12f;
                // The seed makes the same plank number differ between shapes.
                c *= F(0.86f) + Chance(Vector256.Floor(plank), F(3) + p.Seed * 7) * 0.2f;
                c *= V.One - Line(plank, 0.05f, p.SlopeU / 0.12f) * 0.4f;
                c *= F(0.93f) + Noise(u * 20, v * 3) * 0.12f;
                break;
            }
            case (int)Surface.Grass:
                c *= F(0.80f) + TilingClouds(x, z, 1) * 0.34f;
                // Lowers blue and raises red and green, so patches turn yellowish.
                c = Mix(c, c * new V3(new Vector3(1.16f, 1.14f, 0.78f)), Smooth(0.5f, 0.8f, Tiling(x, z, 9)) * 0.5f);
                c *= F(0.88f) + Tiling(x + F(0.3f), z + F(0.3f), 23) * 0.24f;
                p.Edge = 0.3f;
                break;
            case (int)Surface.Asphalt: // with a few cracks
            {
                c *= F(0.86f) + TilingClouds(x, z, 0.5f) * 0.26f;
                c *= F(0.93f) + Tiling(x, z, 34) * 0.14f;
                // Cracks follow the line where the clouds pass 0.5; the next step keeps them only
                // in some areas.
                V crack = V.One - Smooth(0, 0.012f, Vector256.Abs(TilingClouds(x + F(5), z + F(5), 1.25f) - F(0.5f)));
                c *= V.One - crack * Step(0.55f, Tiling(x + F(2), z + F(2), 0.375f)) * 0.25f;
                p.Edge = 0.3f;
                break;
            }
            case (int)Surface.Road: // no details that would reveal where two pieces meet
                c *= F(0.94f) + Tiling(x, z, 34) * 0.12f + Tiling(x, z, 6) * 0.04f;
                p.Edge = 0.3f;
                break;
            case (int)Surface.Slab:
            {
                V column = u / 0.5f, row = v / 0.5f, joint = Max(Line(column, 0.025f, p.SlopeU * 2), Line(row, 0.025f, p.SlopeV * 2));
                // Mod repeats the shades after 16 slabs, or 8 units: slab 17 looks like slab 1.
                c *= F(0.94f) + Chance(Mod(Vector256.Floor(column), F(16)) + F(1.7f), Mod(Vector256.Floor(row), F(16)) + F(1.7f)) * 0.11f;
                c *= F(0.95f) + Tiling(u, v, 12) * 0.09f;
                c = Mix(c, c * 0.66f, joint * 0.7f);
                p.Edge = 0.5f;
                break;
            }
            // The product makes grains stronger where the broad pattern is high.
            case (int)Surface.Gravel: c *= F(0.94f) + Tiling(x, z, 24) * TilingClouds(x, z, 1.5f) * 0.2f; break;
            case (int)Surface.Sand:
                c *= F(0.86f) + TilingClouds(x, z, 0.75f) * 0.2f + Tiling(x, z, 30) * 0.09f;
                c *= V.One - Smooth(0.55f, 0.8f, Tiling(x, z * 2, 1.5f)) * 0.05f;
                p.Edge = 0.3f;
                break;
            case (int)Surface.Leaf:
                (p.Wrap, p.Edge) = (0.45f, 0.45f);
                // Height is added to both coordinates, so that upright leaves vary, too.
                c *= F(0.92f) + Noise(x * 7 + p.Y * 5, z * 7 + p.Y * 5) * 0.16f;
                break;
            case (int)Surface.Cloth: p.Gleam = 0.05f; break;
            // Wrap lets the sun reach past the edge of the shadow: at a right angle to it, skin
            // still gets 0.35 / 1.35, about 0.26.
            case (int)Surface.Skin: (p.Wrap, p.Gleam, p.Gloss) = (0.35f, 0.08f, 12); break;
            case (int)Surface.Paint: (p.Gleam, p.Gloss, p.Mirror) = (1.1f, 70, 0.045f); break;
            case (int)Surface.Metal: (p.Gleam, p.Gloss, p.Mirror) = (0.8f, 30, 0.07f); break;
        }
        p.Color = c;
    }
}
