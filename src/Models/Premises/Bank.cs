/*
 * Builds the bank for an upgrade level: steps, a set-back core, columns on two sides, a lettered
 * beam and a roof. Heights are chained, from foot through h to top and roof, so a change low down
 * moves what stands above it. Level 1 has the pig on a flat roof; higher levels put it on a Dome
 * whose radius and drum also set the pig's height. Column, Dome and CoinPile draw at the position
 * they are given and keep no state.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The Second National Bank, with columns and a piggy bank on its roof.</summary>
    internal static Building Bank(int look)
    {
        Building b = new();
        // The trim turns gold above level 2, and its surface turns to metal at the same level, so
        // the two conditions belong together.
        Vector3 marble = Hex(0xFBF1E0), shade = Hex(0xE2CFB4), copper = Hex(0x46B08E), trim = look > 2 ? Palette.Gold : shade;
        float metal = look > 2 ? Surface.Metal : Surface.Plain;
        b.At(-0.12f, 0, -0.12f, () =>
        {
            // Level 1 gives a wall height of 1.91 and a top of 2.21; each level adds 0.16.
            float w = 3.0f, d = 3.0f, foot = 0.3f, h = 1.75f + 0.16f * look, top = foot + h;
            for (int i = 0; i < 3; i++)
                b.BoxAt(0, i * 0.1f, 0, w + 0.62f - i * 0.2f, 0.11f, d + 0.62f - i * 0.2f,
                    i % 2 == 0 ? shade : marble, Surface.Plain, 0.03f);
            b.BoxAt(0, foot, 0, w - 0.5f, h, d - 0.5f, Hex(0xF3DDBB), Surface.Plaster, 0.03f);
            // Half of d serves both sides because w and d are equal. The core is 0.5 narrower than
            // the building, hence the 0.25 that puts doors and windows on its face, behind the
            // columns.
            for (int side = 0; side < 2; side++)
                b.Side(side, d / 2 - 0.25f, () => b.At(0, foot, 0, () =>
                {
                    if (side == 0) b.Door(0, 0.72f, 1.15f, Palette.WoodD * 1.25f, Palette.Gold, false, true, 0.9f);
                    else b.Window(0, 0.34f, 0.42f, 0.92f, trim, lit: 1.3f);
                    foreach (int s in new[] { -1, 1 }) b.Window(s * 0.8f, 0.34f, 0.42f, 0.92f, trim, lit: 1.3f);
                    AddWarmLight(b, 0, 0.4f, 0.5f, 2.4f, 1);
                }));
            // columns on the two sides that the player sees
            for (int i = 0; i < 4; i++)
            {
                float along = -w / 2 + 0.2f + i * (w - 0.4f) / 3;
                Column(b, along, foot, d / 2 - 0.2f, h, marble, trim, metal);
                // The fourth column of this row would stand at 1.3, 1.3, where the front row
                // already has its last one, so it is left out.
                if (i < 3) Column(b, w / 2 - 0.2f, foot, along, h, marble, trim, metal);
            }
            b.BoxAt(0, top, 0, w + 0.06f, 0.34f, d + 0.06f, marble, Surface.Plain, 0.03f, bottom: true);
            b.BoxAt(0, top + 0.3f, 0, w + 0.26f, 0.1f, d + 0.26f, trim, metal, 0.03f, bottom: true);
            b.Side(0, d / 2 + 0.03f,
                () => b.At(0, top + 0.06f, 0, () => b.Text("SECOND", 0.21f, 0.019f, Palette.NGold, Surface.Lamp, 0.9f, true, 0.03f)));
            b.Side(1, w / 2 + 0.03f,
                () => b.At(0, top + 0.06f, 0, () => b.Text("BANK", 0.21f, 0.019f, Palette.NGold, Surface.Lamp, 0.9f, true, 0.03f)));
            float roof = top + 0.4f;
            if (look == 1)
            {
                b.Parapet(w, d, roof, 0.14f, marble, shade, copper);
                Emblem(b, 0, roof, 0, 0.86f, k => Emblems.Pig(k, Hex(0xFF9CB8)), 1, 0.8f, shade);
            }
            else
            {
                b.Parapet(w, d, roof, 0.1f, marble, trim, Hex(0xC9B79C));
                float r = 1.0f + 0.04f * look, drum = look > 3 ? 0.85f : 0.5f;
                b.At(0, roof, 0, () => Dome(b, r, drum, look, marble, trim, metal, copper));
                // The dome's peak is at drum + 0.14 + 0.68 r. This height is about 0.03 lower at
                // level 2, so the pig sinks in slightly instead of floating. EmblemScales must
                // have an entry for the level.
                Emblem(b, 0, roof + drum + r * 0.78f, 0, 0.68f * EmblemScales[look],
                    k => Emblems.Pig(k, look > 2 ? Palette.Gold : Hex(0xFF9CB8)), 1, 0.7f, trim);
            }
            // Three corners get coins; the one at the back left is left out.
            if (look > 3) foreach (var (x, z) in new[] { (-1, 1), (1, 1), (1, -1) })
                b.At(x * (w / 2 - 0.28f), roof + 0.16f, z * (d / 2 - 0.28f), () => CoinPile(b));
        });
        foreach (var (x, z) in new[] { (-1.78f, 1.78f), (1.78f, -1.78f) }) Furniture.Lamp(b, x, z, 45);
        foreach (var (x, z) in new[] { (0.78f, 1.8f), (-0.98f, 1.8f) }) Pot(b, x, z, trim, 0.9f, Hex(0xFFFFFF));
        return b;
    }

    static void Column(Building b, float x, float y, float z, float h, Vector3 stone, Vector3 trim, float metal)
    {
        b.BoxAt(x, y, z, 0.36f, 0.09f, 0.36f, trim, metal, 0.02f);
        // The shaft starts inside the foot and ends at h - 0.1, inside the capital that begins at
        // h - 0.12, so no gap shows at any height. It narrows from 0.4 h upwards.
        b.At(x, y + 0.08f, z,
            () => b.Lathe([new(0.165f, 0), new(0.155f, 0.05f), new(0.135f, 0.1f), new(0.135f, h * 0.4f),
                new(0.115f, h - 0.24f), new(0.15f, h - 0.18f)], stone, Surface.Plain, 14));
        b.BoxAt(x, y + h - 0.12f, z, 0.36f, 0.12f, 0.36f, trim, metal, 0.02f, bottom: true);
    }

    static void Dome(Building b, float r, float drum, int look, Vector3 stone, Vector3 trim, float metal, Vector3 copper)
    {
        b.Cyl(0, 0, 0, r + 0.08f, r + 0.06f, 0.14f, trim, metal, 30, 0.02f);
        b.Cyl(0, 0.1f, 0, r, r, drum, stone, Surface.Plaster, 30);
        // Twelve windows stand 30 degrees apart, sunk 0.01 into the wall. Their height is drum -
        // 0.16, so the drum must be higher than that.
        for (int i = 0; i < 12; i++)
            b.RotY(i * 30,
                () => b.At(0, 0, r - 0.01f, () => b.Window(0, 0.18f, 0.2f, drum - 0.16f, trim, false, false, lit: 1.3f, f: 0.03f)));
        b.Cyl(0, drum + 0.08f, 0, r + 0.09f, r + 0.09f, 0.08f, trim, metal, 30, 0.02f, bottom: true);
        b.Lathe([new(r, drum + 0.14f), new(r * 0.97f, drum + 0.14f + r * 0.22f), new(r * 0.82f, drum + 0.14f + r * 0.46f),
            new(r * 0.55f, drum + 0.14f + r * 0.62f), new(0.1f, drum + 0.14f + r * 0.68f)],
            look > 3 ? Palette.Gold : copper, look > 3 ? Surface.Metal : Surface.Corrugated, 30);
    }

    static void CoinPile(Building b)
    {
        // Coins are 0.065 thick and 0.07 apart, and every second one is shifted and darker, so
        // that single coins can be told apart.
        for (int i = 0; i < 5; i++)
            b.Cyl(0.02f * (i % 2), i * 0.07f, 0, 0.19f, 0.19f, 0.065f, Palette.Gold * (i % 2 == 0 ? 1 : 0.9f), Surface.Metal, 16, 0.015f);
    }
}
