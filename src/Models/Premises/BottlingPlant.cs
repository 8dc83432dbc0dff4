/*
 * Builds the model of a bottling plant that grows with look. BottlingPlant creates the Building
 * and hands it to helpers, which add their parts to it and return nothing. Callbacks passed to At,
 * Side and RotY place the parts, so coordinates inside them are local to that spot. The variable
 * roof holds the current top of the walls, and the upper floor has to raise it before the cornice,
 * chimneys and emblem read it.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>The factory where the sauce from the lab is bottled, with up to three chimneys.</summary>
    internal static Building BottlingPlant(int look)
    {
        Building b = new();
        Vector3 brick = Hex(0xD8704A), green = Hex(0x2F8F4E), cream = Cream, trim = look > 3 ? Palette.Gold : green;
        b.At(-0.3f, 0, -0.3f, () =>
        {
            float w = 2.9f, d = 2.7f, roof = 1.35f;
            b.Plinth(w, d, 0.16f, Palette.Dark);
            b.Storey(w, d, 0, roof, brick, Surface.Brick, cream, 0.12f, 0.06f);
            b.Side(0, d / 2, () =>
            {
                b.Roller(-1.25f, -0.2f, 0.98f, green, cream);
                b.Door(0.95f, 0.5f, 0.84f, green, cream, light: 0.8f);
                b.Window(0.3f, 0.4f, 0.44f, 0.5f, cream, lit: 1.3f);
                b.SignBoard("HOT & CO", -0.1f, 1.1f, 0.42f, Hex(0x174A2C), Palette.NGreen, Palette.NGold, glow: 0.6f, depth: 0.14f);
            });
            b.Side(1, w / 2, () =>
            {
                for (int i = 0; i < 4; i++) ArchWindow(b, -0.98f + i * 0.65f, 0.34f, cream);
                AddWarmLight(b, 0, 0.4f, 0.4f, 2.4f, 0.9f);
            });
            if (look > 1)
            {
                // One row of arches needs 0.98; above look 3 there are two rows 0.95 apart, hence
                // 1.9. The roof then ends at 2.33 or 3.25.
                float h = look > 3 ? 1.9f : 0.98f;
                b.Storey(w - 0.08f, d - 0.08f, roof, h, brick, Surface.Brick);
                for (int side = 0; side < 2; side++)
                    b.Side(side, (side == 0 ? d : w) / 2 - 0.04f, () =>
                    {
                        for (int storey = 0; storey < (look > 3 ? 2 : 1); storey++)
                            for (int i = 0; i < 4; i++) ArchWindow(b, -0.98f + i * 0.65f, roof + 0.2f + storey * 0.95f, cream);
                    });
                // Raised only after the windows, because their callbacks read roof itself and need
                // the foot of the new storey.
                roof += h;
            }
            b.Cornice(w, d, roof, trim, look > 3 ? Surface.Metal : Surface.Plain, 0.14f);
            b.Parapet(w - 0.02f, d - 0.02f, roof, 0.16f, brick * 0.85f, trim, surface: Surface.Brick);
            if (look > 2) b.NeonRim(w, d, roof + 0.02f, Palette.NGreen);
            // The count stops at three, but the height still grows: look 3 gives 1.69, 1.51 and
            // 1.33, look 4 adds 0.18 to each.
            for (int i = 0; i < Math.Min(look, 3); i++)
                Chimney(b, -w / 2 + 0.35f + i * 0.52f, roof, -d / 2 + 0.35f, 1.15f + 0.18f * look - i * 0.18f, brick, trim);
            Emblem(b, 0.3f, roof + 0.04f, 0.3f, 0.82f * EmblemScales[look], Emblems.BottleLine, 1, 0.3f, trim);
        });
        // Look 1 gives two tanks, look 2 three, higher looks four. The callback captures i, so it
        // must run before the loop goes on, or the colours would shift.
        for (int i = 0; i < Math.Min(look + 1, 4); i++)
            b.At(1.58f, 0, -1.35f + i * 0.64f,
                () => Tank(b, 0.26f, 0.85f + 0.14f * look, (i % 3) switch { 0 => Hex(0xDDE6F2), 1 => Hot, _ => Hex(0xFFB01F) }, trim));
        b.At(-1.15f, 0, 1.5f, () => b.RotY(6, () => BottleCrate(b, Hot)));
        b.At(-0.68f, 0, 1.56f, () => b.RotY(-10, () => BottleCrate(b, Hex(0x56C23E))));
        // Stacked on the first crate: its bottles are 0.24 high without their necks, which end at
        // 0.28 inside this box.
        b.At(-1.1f, 0.26f, 1.5f, () => b.RotY(22, () => BottleCrate(b, Hex(0xFFB01F))));
        Furniture.Lamp(b, 1.68f, 1.68f, 45);
        return b;
    }

    static void ArchWindow(Building b, float x, float y, Vector3 frame)
    {
        b.Window(x, y, 0.36f, 0.46f, frame, lit: 1.3f);
        // Seven points in steps of 30 degrees form half an ellipse, from (0.235, 0) over (0, 0.16)
        // to (-0.235, 0).
        b.At(x, y + 0.48f, 0,
            () => b.Extrude([.. Enumerable.Range(0, 7)
                .Select(static i => new Vector2(MathF.Cos(MathF.PI * i / 6) * 0.235f, MathF.Sin(MathF.PI * i / 6) * 0.16f))],
                0, 0.055f, frame, Surface.Plain, 0.01f));
    }

    static void Chimney(Building b, float x, float y, float z, float h, Vector3 brick, Vector3 cap) => b.At(x, y, z, () =>
    {
        b.BoxAt(0, 0, 0, 0.44f, 0.16f, 0.44f, brick * 0.8f, Surface.Brick, 0.02f);
        b.Cyl(0, 0.14f, 0, 0.17f, 0.13f, h, brick, Surface.Brick, 14, 0.01f);
        // The shaft tapers, so this ring needs to be only a little wider: with h = 1.69 the
        // shaft's radius here is about 0.142.
        b.Cyl(0, h * 0.78f, 0, 0.152f, 0.15f, 0.08f, Cream, Surface.Plain, 14, 0.01f);
        b.Cyl(0, h + 0.1f, 0, 0.185f, 0.185f, 0.09f, cap, Surface.Plain, 14, 0.02f, top: Palette.Ink, bottom: true);
    });

    static void BottleCrate(Building b, Vector3 sauce)
    {
        b.BoxAt(0, 0, 0, 0.42f, 0.17f, 0.32f, Hex(0x3F6FD6), Surface.Plain, 0.02f);
        for (int i = 0; i < 6; i++)
        {
            // The integer division i / 3 picks the row and i % 3 the column: i = 4 gives x = 0, z
            // = 0.07.
            float x = (i % 3 - 1) * 0.125f, z = (i / 3 - 0.5f) * 0.14f;
            b.Cyl(x, 0.1f, z, 0.05f, 0.04f, 0.14f, sauce, Surface.Lamp, 8, 0.015f, 0.3f);
            b.Cyl(x, 0.23f, z, 0.022f, 0.022f, 0.05f, Cream, Surface.Plain, 6, 0);
        }
    }
}
