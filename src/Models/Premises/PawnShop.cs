/*
 * Models a pawn shop: a plaster ground storey, brick storeys above it, and goods on the pavement.
 * PawnShop reuses its roof variable, which first holds the top of the ground storey and, after
 * AddStoreys, the top of the whole building. The cornice, parapet, roof machinery and emblem read
 * it afterwards, so they must come after that call. FireEscape needs the same storey count and
 * height as AddStoreys, or its landings drift away from the floors.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A brick building with three golden balls as its emblem, and pawned objects outside.</summary>
    internal static Building PawnShop(int look)
    {
        Building b = new();
        Vector3 navy = Hex(0x33508C), brick = Hex(0xC9583C), gold = Palette.Gold;
        b.At(-0.2f, 0, -0.25f, () =>
        {
            float w = 2.3f, d = 2.2f, roof = 1.2f;
            b.Plinth(w, d, 0.14f, Palette.SteelD);
            b.Storey(w, d, 0, roof, navy, Surface.Plaster, gold, 0.1f, 0.07f);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-1.0f, 0.2f, 0.32f, 0.54f, 2, gold * 0.95f, navy * 0.6f);
                b.Door(0.7f, 0.44f, 0.82f, Hot * 0.85f, gold, light: 0.7f);
                b.SignBoard("PAWN", 0, 0.98f, 0.46f, Palette.Ink, Palette.NGold, Palette.NGold, glow: 0.7f, depth: 0.14f);
            });
            b.Side(1, w / 2, () =>
            {
                b.Shop(-0.9f, 0.9f, 0.32f, 0.54f, 3, gold * 0.95f, navy * 0.6f);
                b.At(look > 1 ? V(-0.2f, 1.2f, 0.3f) : V(0, 0.98f, 0), // from the second look on, it hangs on the fire escape
                    () => b.SignBoard("GOLD", 0, 0, 0.46f, Palette.Ink, Palette.NCyan, Palette.NCyan, glow: 0.5f, depth: 0.14f));
            });
            // Looks 1 and 2 both have one brick storey; look 2 differs by its height, 0.95 instead
            // of 0.72. Looks 3 and 4 have two and three.
            int storeys = look > 3 ? 3 : look > 2 ? 2 : 1;
            float h = look == 1 ? 0.72f : 0.95f;
            roof = b.AddStoreys(w - 0.06f, d - 0.06f, roof, storeys, new(brick, Cream, Surface.Brick)
            {
                Height = h, WindowSize = new(0.36f, look == 1 ? 0.34f : 0.48f), WindowSpacing = 0.76f, Shutter = look is 2 ? navy : null
            });
            // The upper walls are 0.06 narrower than the ground storey, so their plane lies 0.03
            // further in. The 1.2 repeats the ground storey's height, because roof has already
            // moved to the top.
            if (look > 1) b.Side(1, w / 2 - 0.03f, () => FireEscape(b, 1.2f, storeys, h));
            b.Cornice(w, d, roof, look > 3 ? gold : Cream, look > 3 ? Surface.Metal : Surface.Plain);
            b.Parapet(w - 0.04f, d - 0.04f, roof, 0.16f, brick * 0.8f, look > 3 ? gold : Cream, surface: Surface.Brick);
            if (look > 2) b.NeonRim(w, d, roof + 0.04f, Palette.NGold);
            if (look > 1) b.Tank(-0.68f, roof + 0.03f, -0.62f, 0.62f);
            else b.AcUnit(-0.68f, roof + 0.03f, -0.62f, 0.62f);
            Emblem(b, 0.2f, roof + 0.03f, 0.2f, 0.68f * EmblemScales[look], Emblems.Balls, 1, 0.5f, look > 3 ? gold : Palette.Dark);
        });
        b.At(1.1f, 0, 1.12f, () => b.RotY(30, () => Guitar(b)));
        b.Crate(1.18f, 0.45f, 0.34f, 6);
        b.At(1.18f, 0.34f, 0.45f, () => b.BoxAt(0, 0, 0, 0.3f, 0.24f, 0.26f, Palette.Dark, Surface.Paint, 0.03f)); // a television
        // The television's front is at 0.45 + 0.13 = 0.58, so a screen starting at 0.585 stays
        // just clear of it.
        b.At(1.18f, 0.38f, 0.585f, () => b.Box(-0.11f, 0, 0, 0.11f, 0.16f, 0.01f, Palette.NCyan, Surface.Lamp, 0, 0.8f));
        Furniture.Lamp(b, -1.28f, 1.2f, 45);
        return b;
    }

    /// <summary>Landings on a wall, connected by ladders.</summary>
    static void FireEscape(Building b, float y, int storeys, float h)
    {
        Vector3 iron = Palette.Dark * 1.4f;
        for (int i = 0; i < storeys; i++)
        {
            // With y = 1.2 and h = 0.95, landings are at 1.34, 2.29 and 3.24.
            float floor = y + i * h + 0.14f;
            b.Balcony(-0.1f, floor, 1.5f, 0.34f, iron, iron);
            // The lowest landing has nothing below it to connect to, so ladders start with the
            // second.
            if (i == 0) continue;
            foreach (float z in new[] { 0.1f, 0.26f }) b.Tube([V(-0.6f, floor - h, z), V(0.35f, floor, z)], 0.022f, iron);
            // Steps 1 to 7 divide the climb into eighths and leave out both ends, where the
            // landings are. Step 4 sits halfway, at x = -0.125. The 0.16 depth exactly fills the
            // gap between the rails at 0.1 and 0.26.
            for (int step = 1; step < 8; step++)
                b.BoxAt(-0.6f + 0.95f * step / 8, floor - h + h * step / 8, 0.18f, 0.09f, 0.02f, 0.16f, iron, Surface.Metal, 0);
        }
    }

    /// <summary>
    /// Everything is modelled upright and then tilted 14 degrees as one piece, so the parts keep
    /// their places relative to each other.
    /// </summary>
    static void Guitar(Building b) => b.RotX(-14, () =>
    {
        Vector3 wood = Hex(0xFF7A2A);
        b.Ball(V(0, 0.2f, 0), 0.17f, 0.17f, 0.05f, wood, Surface.Paint);
        b.Ball(V(0, 0.4f, 0), 0.13f, 0.13f, 0.05f, wood, Surface.Paint);
        // The dark disc reaches z = 0.06, past the 0.05 depth of the body, so it shows on the
        // front.
        b.Ball(V(0, 0.3f, 0.04f), 0.05f, 0.05f, 0.02f, Palette.Ink, Surface.Plain, 2);
        b.BoxAt(0, 0.45f, 0.02f, 0.05f, 0.42f, 0.03f, Palette.WoodD, Surface.Plain, 0.01f);
        b.BoxAt(0, 0.86f, 0.02f, 0.08f, 0.1f, 0.03f, Palette.Ink, Surface.Plain, 0.01f);
    });
}
