/*
 * Builds animal shapes from simple solids: a gull's head that a person wears instead of their own,
 * and a whole dog. GullHead draws into a builder that already stands at the middle of the head;
 * its signature lets Cast store it as a look's Head, which Figures.Head then calls. Pitbull makes
 * its own builder, first turns clip and t into a few angles and shifts, then nests the shapes
 * inside the transforms that use them. Each call builds one still picture and keeps nothing for
 * the next. The gull's head faces +z, but the dog is built facing +x, so it needs no turn like the
 * one in Figures.Frame.
 */
using System.Numerics;

namespace Models;

public static class Animals
{
    /// <summary>Head of the Mayor, who is a gull, with a top hat.</summary>
    internal static void GullHead(ModelBuilder k, PersonLook m)
    {
        // The look supplies only this skin colour. Beak, eyes and hat have fixed colours, so hair,
        // smile or iris change nothing on this head.
        k.RoundedBox(V(0, 0.01f, 0), V(0.3f, 0.34f, 0.3f), 0.14f, m.Skin, Surface.Plain, 3);
        k.Extrude([new(-0.07f, -0.1f), new(0.07f, -0.1f), new(0.06f, 0.02f), new(-0.06f, 0.02f)],
            0.1f, 0.2f, Hex(0xFFB01F), Surface.Paint, 0.02f);
        k.At(0, -0.045f, 0.17f,
            () => k.RotX(14, () => k.RoundedBox(V(0, 0, 0.08f), V(0.1f, 0.06f, 0.2f), 0.028f, Hex(0xFFB01F), Surface.Paint, 2)));
        k.Ball(V(0, -0.085f, 0.24f), 0.03f, 0.03f, 0.025f, Hex(0xE6283A), Surface.Paint, 2);
        foreach (int e in new[] { -1, 1 })
        {
            k.Ball(V(e * 0.085f, 0.05f, 0.125f), 0.035f, 0.04f, 0.02f, Hex(0xFFE04A), Surface.Paint, 3);
            // The pupil's centre lies at z 0.142, in front of the 0.125 of the yellow eye; further
            // back, the larger ball would swallow it.
            k.Ball(V(e * 0.082f, 0.045f, 0.142f), 0.016f, 0.022f, 0.01f, Palette.Ink, Surface.Paint, 2);
            k.RotZ(e * -16,
                () => k.Box(e * 0.08f - 0.045f, 0.095f, 0.11f, e * 0.08f + 0.045f, 0.112f, 0.155f, Hex(0x6A7288), Surface.Cloth, 0));
        }
        k.Cyl(0, 0.14f, 0, 0.22f, 0.21f, 0.022f, Palette.Ink, Surface.Cloth, 20, 0.008f, bottom: true);
        // The crown starts at 0.155, below the brim's upper edge at 0.14 + 0.022 = 0.162, so no
        // gap can show between them. The gold band is slightly wider than the crown at its height,
        // or it would vanish inside.
        k.Cyl(0, 0.155f, 0, 0.14f, 0.155f, 0.24f, Palette.Ink, Surface.Cloth, 18, 0.02f);
        k.Cyl(0, 0.16f, 0, 0.146f, 0.148f, 0.05f, Palette.Gold, Surface.Metal, 18, 0.004f);
    }

    /// <summary>The pit bull, a merc with the same clips as people.</summary>
    public static ModelBuilder Pitbull(string clip, float t, int coarse = 1)
    {
        ModelBuilder k = new() { DetailReduction = coarse };
        Vector3 fur = Hex(0x9A8478), light = Hex(0xE8DCCB), red = Hex(0xE6283A);
        // The sine runs through one full cycle while t goes from 0 to 1. The fall grows evenly
        // until t = 0.6 and then stays at 84 degrees: t = 0.3 gives 42. A clip without a case here
        // leaves the angles at 0, so the dog just stands.
        float wave = MathF.Sin(t * MathF.Tau), run = clip switch { "run" => 48, "walk" => 30,
            _ => 0 }, fall = clip == "death" ? 84 * Math.Clamp(t / 0.6f, 0, 1) : 0;
        // The absolute value makes two hops per cycle. In a run the dog is highest at t = 0 and
        // 0.5, when the legs pass the vertical. A bite uses only the positive half of the sine, so
        // it peaks at t = 0.25 and is over by 0.5.
        float jump = clip switch { "victory" => MathF.Abs(wave) * 0.2f,
            "run" => MathF.Abs(MathF.Cos(t * MathF.Tau)) * 0.07f, _ => 0 }, bite = clip == "attack" ? MathF.Max(0, wave) : 0;
        // A full bite lunges 0.12 forward. The dog tips over sideways around a line on the ground,
        // so it is lifted by up to 0.1 in step with the fall; otherwise more of its body would
        // sink into the ground.
        k.At(bite * 0.12f, jump + (fall > 0 ? 0.1f * fall / 84 : 0), 0, () => k.RotX(fall, () => k.Scale(new(1.02f), () =>
        {
            // Height and depth are scaled by a factor that grows with q.X, which makes the chest
            // thicker than the rear.
            k.RoundedBox(V(-0.04f, 0.34f, 0), V(0.56f, 0.27f, 0.27f), 0.11f, fur, Surface.Cloth, 3,
                static q => q with { Y = q.Y * (0.88f + 0.16f * q.X), Z = q.Z * (0.88f + 0.16f * q.X) });
            k.RoundedBox(V(0.16f, 0.3f, 0), V(0.14f, 0.22f, 0.22f), 0.06f, light, Surface.Cloth, 2);
            // Front and rear legs swing against each other. Running moves both legs of a pair
            // together: at t = 0.25 the front ones are at 48 and the rear ones at -48. Walking
            // also multiplies by the side s, so that diagonal legs match: front s = 1 and rear s =
            // -1 are both at 30.
            foreach (int s in new[] { -1, 1 })
                foreach (float x in new[] { -0.22f, 0.17f })
                    k.At(x, 0.26f, s * 0.1f, () => k.RotZ(run * wave * (x > 0 ? 1 : -1) * (clip == "walk" ? s : 1), () =>
                    {
                        k.RoundedBox(V(0, -0.11f, 0), V(0.1f, 0.27f, 0.1f), 0.042f, fur, Surface.Cloth, 2);
                        k.RoundedBox(V(0.02f, -0.235f, 0), V(0.13f, 0.06f, 0.11f), 0.026f, light, Surface.Cloth, 2);
                    }));
            k.At(0.28f, 0.48f, 0, () => k.RotZ(-12 * bite, () =>
            {
                k.RoundedBox(V(0, 0, 0), V(0.29f, 0.26f, 0.29f), 0.105f, fur, Surface.Cloth, 3);
                k.RoundedBox(V(0.16f, -0.045f, 0), V(0.18f, 0.14f, 0.21f), 0.06f, light, Surface.Cloth, 2);
                // The jaw hangs 8 degrees open at rest and 34 at full bite, on top of the 12
                // degrees by which the whole head dips.
                k.At(0.14f, -0.12f, 0, () => k.RotZ(-8 - 26 * bite,
                    () => k.RoundedBox(V(0.04f, 0, 0), V(0.15f, 0.045f, 0.17f), 0.02f, light * 0.9f, Surface.Cloth, 2)));
                k.Ball(V(0.26f, -0.01f, 0), 0.03f, 0.026f, 0.04f, Palette.Ink, Surface.Paint, 3);
                foreach (int s in new[] { -1, 1 })
                {
                    k.Ball(V(0.13f, 0.045f, s * 0.085f), 0.02f, 0.028f, 0.02f, Palette.Ink, Surface.Paint, 2);
                    k.At(-0.02f, 0.1f, s * 0.11f, () => k.RotX(s * 20,
                        () => k.Extrude([new(-0.06f, 0), new(0.06f, 0), new(0, 0.13f)], -0.02f, 0.02f, fur * 0.85f, Surface.Cloth, 0.01f)));
                }
            }));
            k.At(0.2f, 0.42f, 0, () => k.RotZ(-62, () =>
            {
                k.Cyl(0, 0, 0, 0.135f, 0.135f, 0.055f, red, Surface.Paint, 14, 0.01f, bottom: true);
                // Eight studs, 45 degrees apart, close the circle. The lambda captures i, which
                // the whole loop shares, so RotY has to run it at once; after the loop, each stud
                // would see 8.
                for (int i = 0; i < 8; i++)
                    k.RotY(i * 45, () => k.Ball(V(0.14f, 0.028f, 0), 0.022f, 0.014f, 0.014f, Palette.Gold, Surface.Metal, 2));
            }));
            // The inner RotX wags the tail sideways before the outer RotZ tips it backwards, so
            // the wag swings around the tail's root.
            k.At(-0.3f, 0.42f, 0,
                () => k.RotZ(50, () => k.RotX(clip is "idle" or "victory" ? wave * 24 : 0,
                    () => k.Cyl(0, 0, 0, 0.035f, 0.012f, 0.2f, fur, Surface.Cloth, 7))));
            // saddlebags for the loot
            foreach (int s in new[] { -1, 1 })
            {
                // The inner side of each bag is at 0.16 - 0.05 = 0.11, inside the body's half
                // depth of 0.135, so the bags don't float beside it.
                k.RoundedBox(V(-0.1f, 0.34f, s * 0.16f), V(0.22f, 0.18f, 0.1f), 0.04f, Hex(0x57A04A), Surface.Cloth, 2);
                k.Ball(V(-0.1f, 0.34f, s * 0.215f), 0.04f, 0.04f, 0.012f, Palette.Gold, Surface.Metal, 3);
            }
        })));
        return k;
    }
}
