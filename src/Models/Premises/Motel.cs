/*
 * Models a motel with two wings whose height and extras follow the look. Motel picks the floor
 * count, calls Wing twice with different door sides, then sets roof items, a pool, a washing line
 * and the road sign around them. Wing returns nothing, so Motel works out roof heights again for
 * itself; the 1.05 floor height and the roof thickness must therefore agree in both methods. The
 * look also indexes EmblemScales in RoadSign.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>
    /// Wing picks from these modulo 4 and the washing line reads entries 0 to 3, so fewer than four
    /// colours would fail with an index out of range.
    /// </summary>
    static readonly Vector3[] DoorColors = [Hot, Hex(0xFFD23F), Hex(0x8A4FD0), Hex(0xFF8A3C)];

    /// <summary>Two wings with rooms for thugs around a pool, and a sign by the road.</summary>
    internal static Building Motel(int look)
    {
        Building b = new();
        // Looks 1 to 4 give 2, 3, 4 and 4 floors, so top becomes 2.1, 3.15, 4.2 and 4.2.
        int floors = Math.Min(look + 1, 4);
        float top = floors * 1.05f;
        b.At(-0.2f, 0, -1.2f, () => Wing(b, 3.2f, 1.1f, 0, 3, floors, look));
        // From look 3 on this wing is one floor lower than the other, 3 beside 4.
        b.At(-1.3f, 0, 0.35f, () => Wing(b, 1.0f, 2.0f, 1, 2, floors - (look > 2 ? 1 : 0), look));
        b.AcUnit(0.9f, top + 0.14f, -1.25f, 0.7f);
        b.Vent(0.2f, top + 0.14f, -1.35f, 0.3f);
        // Below look 3 both wings are equally high, so top fits this wing too. From look 3 the
        // umbrella takes over this roof and has to use floors - 1 for its height.
        if (look < 3) foreach (float z in new[] { 0.1f, 0.6f })
            b.At(-1.3f, top + 0.15f, z, () => b.RotY(70, () => Sunbed(b, z > 0.5f ? Hot : Hex(0xFFD23F))));
        if (look > 1) b.Tank(-1.2f, top + 0.14f, -1.2f, 0.72f);
        if (look > 2) Furniture.Umbrella(b, -1.3f, 0.4f, Hot, Palette.White, (floors - 1) * 1.05f + 0.14f);
        // a pool with a flamingo
        b.At(0.7f, 0, 0.75f, () =>
        {
            b.BoxAt(0, 0, 0, 1.5f, 0.08f, 1.05f, look > 3 ? Palette.Gold : Palette.White, Surface.Plain, 0.03f);
            // The water lies 0.006 above the slab's top at 0.08, so the two surfaces don't share a
            // plane.
            b.Quad(V(-0.62f, 0.086f, -0.4f), V(0.62f, 0.086f, -0.4f), V(0.62f, 0.086f, 0.4f),
                V(-0.62f, 0.086f, 0.4f), Vector3.UnitY, Hex(0x38D3E8), Surface.Water, 0.9f, 0.5f);
            // The position is carried through b.Place by hand, so the light follows the pool's
            // offset.
            b.Light(Vector3.Transform(V(0, 0.2f, 0), b.Place), Vector3.UnitY, Palette.NCyan * 0.9f, 1.8f);
            b.At(0.2f, 0.08f, 0.08f, () => b.Scale(new(0.7f), () => Flamingo(b)));
        });
        b.At(1.3f, 0, 1.62f, () => b.RotY(45, () => RoadSign(b, look)));
        // a washing line
        b.Tube([V(-0.6f, 1.0f, 1.75f), V(0.2f, 0.94f, 1.8f), V(0.95f, 1.0f, 1.8f)], 0.01f, Palette.White, Surface.Cloth, 4);
        Pole(b, -0.6f, 1.75f, 1.02f);
        Pole(b, 0.95f, 1.8f, 1.02f);
        for (int i = 0; i < 4; i++)
            b.BoxAt(-0.32f + i * 0.32f, 0.64f, 1.78f, 0.23f, 0.32f, 0.02f, DoorColors[i], Surface.Cloth, 0.006f, bottom: true);
        Plants.Palm(b, 1.7f, 0.1f, 1.7f, 0.25f, 0.4f, 2);
        Furniture.Lamp(b, -1.75f, 1.75f, 45);
        return b;
    }

    /// <summary>
    /// The doors go on the given side and run along that wall's length: w for side 0, d for side 1.
    /// The other visible wall gets one window per floor.
    /// </summary>
    static void Wing(Building b, float w, float d, int side, int rooms, int floors, int look)
    {
        Vector3 wall = Hex(0x62C6C0), trim = Cream, pink = look > 3 ? Palette.Gold : Hex(0xFF6F91);
        float top = floors * 1.05f;
        b.Plinth(w, d, 0.1f, Palette.StoneD);
        b.Storey(w, d, 0, top, wall, Surface.Siding);
        b.BoxAt(0, top - 0.02f, 0, w + 0.3f, 0.14f, d + 0.3f, pink, look > 3 ? Surface.Metal : Surface.Plain, 0.05f, bottom: true);
        b.BoxAt(0, top + 0.1f, 0, w + 0.1f, 0.05f, d + 0.1f, Palette.RoofL, Surface.Gravel, 0.01f);
        b.Side(side, (side == 0 ? d : w) / 2, () =>
        {
            float l = side == 0 ? w : d;
            for (int f = 0; f < floors; f++)
            {
                // Rooms share the wall evenly and sit at the middle of their share: with l = 3.2
                // and three rooms the centres are at about -1.07, 0 and 1.07.
                for (int i = 0; i < rooms; i++)
                    b.At(-l / 2 + (i + 0.5f) * l / rooms, f * 1.05f, 0, () =>
                    {
                        // The step of 2 per floor keeps doors above each other different: on side
                        // 0 the first room goes 0, 2, 0, 2. Adding side shifts the pattern for the
                        // second wing.
                        b.Door(-0.18f, 0.34f, 0.76f, DoorColors[(i + f * 2 + side) % 4], trim, false);
                        b.Window(0.2f, 0.34f, 0.26f, 0.36f, trim, false, false, lit: 1.3f);
                    });
                if (f > 0) b.Balcony(0, f * 1.05f + 0.01f, l, 0.42f, trim, pink);
            }
            // One post more than there are rooms, so posts stand at both ends as well as between
            // rooms. The 0.04 inset keeps the end posts within the wall's length.
            for (int i = 0; i <= rooms; i++)
                b.BoxAt(-l / 2 + 0.04f + i * (l - 0.08f) / rooms, 0, 0.38f, 0.06f, top, 0.06f, trim, Surface.Plain, 0.01f);
            AddWarmLight(b, 0, 0.5f, 0.5f, 2.2f, 0.8f);
            if (look > 2)
                b.NeonLine(Palette.NPink, 0.026f, 0.9f, V(-l / 2 - 0.12f, top + 0.06f, 0.17f), V(l / 2 + 0.12f, top + 0.06f, 0.17f));
        });
        b.Side(1 - side, (side == 0 ? w : d) / 2, () =>
        {
            for (int f = 0; f < floors; f++) b.Window(0, f * 1.05f + 0.34f, 0.34f, 0.42f, trim);
        });
    }

    /// <summary>The sign with letters, a star, and an arrow that points at the rooms.</summary>
    static void RoadSign(Building b, int look)
    {
        // The boards rise by 0.35 per look, and the posts lengthen by the same amount to keep
        // reaching them.
        float up = 0.35f * (look - 1);
        foreach (int s in new[] { -1, 1 })
            b.BoxAt(s * 0.14f, 0, 0, 0.09f, 3.0f + up, 0.09f, look > 3 ? Palette.Gold : Palette.Dark, Surface.Metal, 0.015f);
        b.At(0, up, 0, () =>
        {
            b.SignBoard("MOTEL", 0, 2.05f, 0.55f, Hex(0x2A1E5A), Palette.NPink, Palette.NCyan, glow: 0.9f, depth: 0.16f);
            // The star's offset grows with its own scale, so a larger star rises instead of
            // sinking into the board below.
            b.At(0, 2.72f + 0.42f * EmblemScales[look], 0.03f, () => b.Scale(new(EmblemScales[look]),
                () => b.Extrude(Emblems.StarOutline(0.42f, 0.18f), -0.05f, 0.07f, Palette.NGold, Surface.Lamp, 0.02f, 0.9f)));
            // The outline starts at the shaft's right end and goes round to the tip at x = -0.72.
            // The tip's height, 1.86, is the middle of the shaft (1.74 to 1.98), and the bulbs run
            // along it.
            Vector2[] arrow = [new(0.75f, 1.98f), new(0.75f, 1.74f), new(-0.3f, 1.74f),
                new(-0.3f, 1.6f), new(-0.72f, 1.86f), new(-0.3f, 2.1f), new(-0.3f, 1.98f)];
            b.Extrude(arrow, -0.04f, 0.08f, Hot, Surface.Lamp, 0.02f, 0.5f);
            b.BulbRow(V(-0.55f, 1.86f, 0.1f), V(0.7f, 1.86f, 0.1f), 6, Palette.NWhite);
            if (look > 1)
                b.SignBoard(look > 3 ? "SUITES" : look > 2 ? "POOL" : "TV", 0, 1.16f, 0.36f,
                    Palette.Ink, Palette.NGold, Palette.NGold, glow: 0.4f, depth: 0.12f);
        });
    }
}
