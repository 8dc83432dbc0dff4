/*
 * Models the bosses' home as a ground storey with a stack of lounges on it and a terrace on top.
 * Penthouse raises its roof variable by one storey for each Lounge, and the fins, parapet, Suite,
 * RoofTerrace and emblem then use the final value, so they must follow the loop. Suite and the
 * terrace's palm take the same back corner of the roof, and their conditions on look keep them
 * apart. The look also indexes EmblemScales.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The home of the bosses: a pink and white building with a fedora as its emblem and a pool on its roof.</summary>
    internal static Building Penthouse(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0xFFF6EA), pink = Hex(0xFF8FB0), gold = Palette.Gold, violet = Hex(0x8A2BE2);
        b.At(-0.25f, 0, -0.25f, () =>
        {
            float w = 3.0f, d = 3.0f, u = w - 0.2f, roof = 1.25f;
            b.Plinth(w, d, 0.14f, Hex(0xB0789A));
            b.Storey(w, d, 0, roof, pink, Surface.Plaster, look > 2 ? gold : wall, 0.14f, 0.12f, 0.14f);
            b.Side(0, d / 2, () =>
            {
                b.Door(0, 0.74f, 0.94f, violet, gold, true, true, 1);
                // The loop value itself is the position, so the windows sit one unit to either
                // side of the door.
                foreach (int s in new[] { -1, 1 }) b.Window(s, 0.4f, 0.5f, 0.56f, gold, lit: 1.3f);
                b.Box(-0.6f, 1.06f, 0, 0.6f, 1.18f, 0.5f, gold, Surface.Metal, 0.03f, bottom: true);
                b.Box(-0.3f, 0.004f, 0.3f, 0.3f, 0.02f, 0.68f, Hot, Surface.Cloth, 0);
            });
            b.Side(1, w / 2, () => b.Row(3, 2.7f, 0.4f, 0.5f, 0.56f, gold, lit: 1.3f));
            // Looks 1 to 4 give 1, 2, 2 and 3 lounges, which end at 2.37, 3.49, 3.49 and 4.61.
            int lounges = look > 3 ? 3 : look > 1 ? 2 : 1;
            // The step of 1.12 must match the storey height in Lounge, or gaps or overlaps appear.
            // The callback reads the loop's own i, so it has to run before the loop moves on.
            for (int i = 0; i < lounges; i++, roof += 1.12f)
                b.At(0, roof, 0, () => Lounge(b, u, i % 2 == 0 ? wall : pink, i % 2 == 0 ? pink : wall, i == lounges - 1, look > 2));
            if (look > 1)
                foreach (int side in new[] { 0, 1 }) // fins, as on old ocean liners
                    b.Side(side, u / 2, () => b.Box(side == 0 ? 1.12f : -1.3f, 1.3f, 0, side == 0 ? 1.3f : -1.12f, roof + 0.5f, 0.2f,
                        look > 3 ? gold : violet, look > 3 ? Surface.Metal : Surface.Plain, 0.05f));
            b.Parapet(u, u, roof, 0.2f, wall, gold, Hex(0xD9B48A));
            // The round room appears from look 3 on, the same point at which RoofTerrace stops
            // planting its palm here.
            if (look > 2) b.At(-0.72f, roof, -0.72f, () => Suite(b, wall, violet));
            RoofTerrace(b, roof, look, violet);
            Emblem(b, 0.55f, roof + 0.03f, 0.5f, 0.76f * EmblemScales[look], Emblems.Fedora, 0.55f, 0.7f, gold);
        });
        // The two front hedges leave a gap from x = -0.85 to 0.4 for the entrance, whose door is
        // at -0.25; the pots stand inside that gap.
        Hedge(b, -1.8f, 1.78f, -0.85f, 1.78f);
        Hedge(b, 0.4f, 1.78f, 1.78f, 1.78f);
        Hedge(b, 1.78f, 1.78f, 1.78f, -1.78f);
        foreach (float x in new[] { -0.65f, 0.2f }) Pot(b, x, 1.72f, gold, 1, Hex(0xFF5E9C));
        Furniture.Lamp(b, -1.75f, 1.35f, 45);
        Furniture.Lamp(b, 1.4f, -1.75f, 45);
        return b;
    }

    /// <summary>A storey with long windows.</summary>
    static void Lounge(Building b, float w, Vector3 wall, Vector3 band, bool isTop, bool hasRails)
    {
        b.Storey(w, w, 0, 1.12f, wall, Surface.Plaster, band, 0.12f, 0.14f, 0.14f);
        for (int side = 0; side < 2; side++)
            b.Side(side, w / 2, () =>
            {
                b.Shop(-1.0f, 1.0f, 0.27f, 0.5f, 4, Palette.Gold, band, 0.9f);
                // Pink neon marks the top lounge and purple the ones below it.
                b.NeonLine(isTop ? Palette.NPink : Palette.NPurple, 0.022f, 0.7f, V(-1.3f, 1.12f, 0.13f), V(1.3f, 1.12f, 0.13f));
                if (hasRails) b.Balcony(0, 0.14f, 2.0f, 0.26f, wall, Palette.Gold);
            });
    }

    /// <summary>A round room with a golden roof, only for the highest look.</summary>
    static void Suite(Building b, Vector3 wall, Vector3 violet)
    {
        b.Cyl(0, 0, 0, 0.68f, 0.68f, 1.05f, wall, Surface.Plaster, 26, 0.03f);
        b.Cyl(0, 0.96f, 0, 0.82f, 0.82f, 0.12f, violet, Surface.Plain, 26, 0.03f, bottom: true);
        // The roof's profile starts at 1.08, exactly where the violet eave below ends (0.96 +
        // 0.12), and closes almost to a point at 2.02.
        b.Lathe([new(0.76f, 1.08f), new(0.68f, 1.28f), new(0.46f, 1.48f), new(0.2f, 1.58f),
            new(0.04f, 1.6f), new(0.03f, 2.0f), new(0.001f, 2.02f)], Palette.Gold, Surface.Metal, 26);
        // Five windows are spread 40 degrees apart, from -55 to 105. The turn comes before the
        // shift outwards, so they land around the wall; 0.66 places them slightly inside its 0.68
        // radius.
        for (int i = -1; i < 4; i++)
            b.RotY(i * 40 - 15, () => b.At(0, 0, 0.66f, () => b.Window(0, 0.3f, 0.3f, 0.5f, Palette.Gold, false, false, lit: 1.3f)));
        b.Light(Vector3.Transform(V(1, 0, 1), b.Place), Vector3.UnitY, Palette.NGold * 0.3f, 2);
    }

    /// <summary>
    /// The roof height is passed in because it depends on the number of lounges; items sit 0.03
    /// above it.
    /// </summary>
    static void RoofTerrace(Building b, float roof, int look, Vector3 cloth)
    {
        b.At(-0.62f, roof + 0.03f, 0.62f, () =>
        {
            b.BoxAt(0, 0, 0, 1.0f, 0.1f, 1.0f, Palette.White, Surface.Plain, 0.03f);
            b.Quad(V(-0.4f, 0.108f, -0.4f), V(0.4f, 0.108f, -0.4f), V(0.4f, 0.108f, 0.4f),
                V(-0.4f, 0.108f, 0.4f), Vector3.UnitY, Hex(0x38D3E8), Surface.Water, 0.9f, 0.5f);
            // The profile never comes closer than 0.1 to the axis, so spinning it leaves a hole
            // and makes a swimming ring.
            b.Lathe([new(0.1f, 0.11f), new(0.19f, 0.13f), new(0.19f, 0.17f), new(0.1f, 0.19f)], Hot, Surface.Plain, 12);
        });
        Furniture.Umbrella(b, 0.95f, -0.85f, cloth, Palette.White, roof + 0.03f);
        if (look < 3) Plants.Palm(b, -0.95f, -0.85f, 0.8f, 0.1f, 1, 1, roof + 0.03f);
    }
}
