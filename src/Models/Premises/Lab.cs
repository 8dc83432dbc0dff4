/*
 * Builds the lab on one new Building and returns it. The main block raises roof over up to two
 * extra storeys and then sets the parapet, stills and flask emblem on the final height. The tanks,
 * crate, barrel and pots are placed after it in the building's own coordinates. Porthole draws on
 * a wall and therefore needs the space that Side sets up, while Tank and Still stand upright on
 * whatever base they are given.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The lab where the sauce is cooked, with white tiles, pipes and a glowing flask.</summary>
    internal static Building Lab(int look)
    {
        Building b = new();
        Vector3 white = Hex(0xF2F7F4), mint = Hex(0x4FC9A4), violet = Hex(0x5A3FA0), metal = look > 3 ? Palette.Gold : Hex(0xE7B04A);
        b.At(-0.25f, 0, -0.25f, () =>
        {
            // The ground plan is square, and the upper storeys below rely on this: they use w / 2
            // as the offset for both sides. If w and d ever differ, the portholes of side 0 need d
            // instead.
            float w = 2.2f, d = 2.2f, roof = 1.25f;
            b.Plinth(w, d, 0.14f, violet * 0.8f);
            b.Storey(w, d, 0, roof, white, Surface.Slab, mint, 0.12f, 0.07f, 0.06f);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-0.95f, 0.2f, 0.36f, 0.56f, 2, violet, violet * 0.7f, 1);
                b.Door(0.66f, 0.46f, 0.84f, Hot, violet, light: 0.8f);
                b.SignBoard("LAB", -0.36f, 1.06f, 0.48f, Palette.Ink, Palette.NGreen, Palette.NGreen, glow: 0.7f, depth: 0.14f);
            });
            b.Side(1, w / 2, () =>
            {
                Porthole(b, -0.6f, 0.62f, 0.24f, violet);
                Porthole(b, 0.1f, 0.62f, 0.24f, violet);
                AddWarmLight(b, 0, 0.4f, 0.4f, 1.8f, 0.5f);
            });
            if (look > 1)
            {
                int storeys = Math.Min(look - 1, 2);
                // Look 2 adds one storey and ends at 2.2, looks 3 and 4 add two and end at 3.15.
                // The first added storey swaps mint and white, which sets it off from the hall and
                // the storey above. The callback below reads roof when it runs, so it must run
                // before the step raises it.
                for (int i = 0; i < storeys; i++, roof += 0.95f)
                {
                    b.Storey(w - 0.14f, d - 0.14f, roof, 0.95f, i == 0 ? mint : white,
                        i == 0 ? Surface.Plain : Surface.Slab, i == 0 ? white : mint, 0.1f, 0.08f, 0.06f);
                    for (int side = 0; side < 2; side++)
                        b.Side(side, w / 2 - 0.07f, () =>
                        {
                            foreach (float x in new[] { -0.66f, 0, 0.66f }) Porthole(b, x, roof + 0.46f, 0.2f, look > 3 ? metal : violet);
                        });
                }
            }
            b.Parapet(w - 0.06f, d - 0.06f, roof, 0.14f, white, look > 3 ? metal : violet, Hex(0x9C92B4));
            if (look > 2) b.NeonRim(w, d, roof + 0.02f, Palette.NGreen);
            Still(b, -0.76f, roof + 0.03f, 0.5f, look, metal);
            // The second still swaps the x and z of the first, so the two mirror each other across
            // the diagonal on which the emblem stands.
            if (look > 3) Still(b, 0.5f, roof + 0.03f, -0.76f, look, metal);
            Emblem(b, 0.22f, roof + 0.03f, 0.22f, 0.72f * EmblemScales[look], Emblems.Flask, 1, 0.86f, metal);
        });
        // tanks beside the house, which are connected by pipes
        for (int i = 0; i < Math.Min(look, 3); i++)
            b.At(1.18f, 0, -0.95f + i * 0.62f, () => Tank(b, 0.24f, 0.72f + 0.16f * look, i == 1 ? Hex(0xFFB02E) : Hot, metal));
        b.Crate(-0.95f, 1.24f, 0.34f, 8);
        b.Barrel(-0.5f, 1.26f, Hex(0x2F9A4A));
        foreach (var (x, z) in new[] { (1.2f, 1.2f), (0.85f, 1.28f) }) Pot(b, x, z, violet, 0.9f, Hot);
        return b;
    }

    static void Porthole(Building b, float x, float y, float r, Vector3 frame) => b.At(x, y, 0, () => b.RotX(90, () =>
    {
        // RotX turns the cylinder's axis from up to outwards, so y in here is the distance from
        // the wall. The frame is 0.06 deep, and the glass reaches 0.035 + 0.035 = 0.07, so it
        // shows 0.01 in front of the frame.
        b.Cyl(0, 0, 0, r + 0.06f, r + 0.05f, 0.06f, frame, Surface.Plain, 18, 0.015f);
        b.Cyl(0, 0.035f, 0, r, r, 0.035f, Hex(0x9DFF7A), Surface.Lamp, 18, 0.01f, 0.55f);
    }));

    /// <summary>
    /// Draws one tank standing on its base. The base is the widest part with a radius of r + 0.04,
    /// so r = 0.24 takes 0.56 of the 0.62 between neighbouring tanks and leaves a gap of 0.06.
    /// </summary>
    static void Tank(Building b, float r, float h, Vector3 color, Vector3 metal)
    {
        b.Cyl(0, 0, 0, r + 0.04f, r + 0.02f, 0.1f, Palette.Dark, Surface.Metal, 16);
        b.Cyl(0, 0.08f, 0, r, r, h, color, Surface.Paint, 18, 0.02f);
        b.Ball(V(0, h + 0.06f, 0), r, r * 0.6f, r, color * 1.05f, Surface.Paint);
        // The bands sit at fractions of h and move with the height of the tank. They are 0.015
        // wider than the wall, so that they stand out instead of merging with it.
        foreach (float y in new[] { 0.24f, 0.74f })
            b.Cyl(0, h * y + 0.08f, 0, r + 0.015f, r + 0.015f, 0.06f, Cream, Surface.Plain, 18, 0.01f);
        // The pipe rises from the dome and bends towards -x, where the house is. From the tank's x
        // of 1.18 it ends at 0.88, close to the ground floor wall at 0.85.
        b.Tube([V(0, h + 0.1f, 0), V(0, h + 0.3f, 0), V(-0.3f, h + 0.34f, 0)], 0.04f, metal, Surface.Metal, 7);
    }

    /// <summary>A copper still with a coil around it.</summary>
    static void Still(Building b, float x, float y, float z, int look, Vector3 metal) => b.At(x, y, z, () =>
    {
        // The neck grows with look while the pot at the bottom keeps its shape: h is 1.05 at look
        // 1 and 1.95 at look 4.
        float h = 0.75f + 0.3f * look;
        b.Lathe([new(0.24f, 0), new(0.26f, 0.2f), new(0.18f, 0.42f), new(0.13f, 0.5f), new(0.13f, h),
            new(0.17f, h + 0.06f), new(0.001f, h + 0.2f)], Hex(0xE0803C), Surface.Metal, 16);
        // There are 34 points but 33 steps, so dividing by 33 lets the last point reach exactly h
        // - 0.05. The coil makes 33 * 0.62 / Tau, about 3.3 turns, at any height, so a taller
        // still only stretches it. Its radius of 0.22 leaves space around the neck of 0.13.
        Vector3[] coil = [.. Enumerable.Range(0, 34)
            .Select(i => V(MathF.Cos(i * 0.62f) * 0.22f, 0.5f + i * (h - 0.55f) / 33, MathF.Sin(i * 0.62f) * 0.22f))];
        b.Tube(coil, 0.026f, metal, Surface.Metal, 5);
    });
}
