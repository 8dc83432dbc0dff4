/*
 * Builds the model of a casino: a wide hall with a tower on its rear part, which gains a storey
 * with each look. Casino works from the ground up and passes one Building to the helpers, which
 * draw in the local space that At, Side and the rotations set up. The heights hall and top tie the
 * parts together, so whatever stands on a roof is placed relative to one of them. Street fronts
 * are made for sides 0 and 1 only.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A pink and teal tower with huge letters and a roulette wheel.</summary>
    internal static Building Casino(int look)
    {
        Building b = new();
        Vector3 salmon = Hex(0xFFA594), cream = Hex(0xFFF0DC), teal = Hex(0x1FA39C), trim = look > 3 ? Palette.Gold : teal;
        float w = 4.3f, hall = 1.45f;
        b.Plinth(w, w, 0.14f, Palette.TealD);
        b.Storey(w, w, 0, hall, cream, Surface.Plaster, trim, 0.16f, 0.1f, 0.08f);
        for (int side = 0; side < 2; side++)
            b.Side(side, w / 2, () =>
            {
                foreach (int s in new[] { -1, 1 })
                {
                    b.At(s * 1.35f, 0, 0, () => b.Shop(-0.58f, 0.58f, 0.28f, 0.62f, 2, Palette.Gold, Palette.TealD));
                    // The term side swaps the colours between the two fronts. Both panels of one
                    // front match, since s = -1 and s = 1 are both odd.
                    CardSuit(b, s * 1.35f, 1.1f, s + side);
                }
                b.Door(0, 0.9f, 0.94f, Palette.RedD, Palette.Gold, true, true, 0.8f);
                Marquee(b);
            });
        b.Parapet(w, w, hall + 0.06f, 0.16f, cream, trim, Hex(0xC98E86));
        // The tower stands at the back, so that it doesn't hide the wheel.
        int storeys = look + 1;
        // The 0.92 must equal the Height in the Facade below, because the result of AddStoreys
        // isn't used. If they differ, cornice and lantern float or sink. Look 1 gives two storeys
        // and a top of 3.29.
        float t = 2.5f, top = hall + storeys * 0.92f;
        b.At(-0.72f, 0, -0.72f, () =>
        {
            // Three windows fit on a side, as 2.5 / 0.84 rounds to 3. With a rail, balconies
            // appear where window, side and storey add up to an even number, which makes a
            // chequered pattern.
            b.AddStoreys(t, t, hall, storeys,
                new(salmon, cream)
                { Height = 0.92f, WindowSize = new(0.42f, 0.48f), WindowSpacing = 0.84f, Rail = look > 2 ? Palette.Gold : null });
            b.Cornice(t, t, top + 0.03f, trim, look > 3 ? Surface.Metal : Surface.Plain, 0.14f, 0.12f);
            b.Parapet(t, t, top + 0.02f, 0.16f, salmon, trim);
            b.NeonRim(t + 0.1f, t + 0.1f, top + 0.06f, Palette.NPink);
            if (look > 1) b.At(0, top + 0.04f, 0, () => Lantern(b, t * 0.62f, look, salmon, trim));
            else
            {
                b.AcUnit(0.5f, top + 0.04f, -0.5f, 0.8f);
                b.Tank(-0.45f, top + 0.04f, -0.35f, 0.9f);
            }
        });
        // The corner of the tower lies at (0.53, 0.53), about 0.13 behind this point on the
        // diagonal. The back of the board at -0.16 therefore reaches into the walls. Moving the
        // tower means moving this too.
        b.At(0.62f, 0, 0.62f, () => Letters(b, hall, look, trim));
        Emblem(b, 1.4f, hall + 0.02f, 1.4f, 0.62f * EmblemScales[look], Emblems.Roulette, 1.08f, 0.6f, trim);
        // Scale is innermost, so a die grows around its own foot and stays on the roof.
        foreach (var (x, z, turn, paint) in new[] { (-1.3f, 1.55f, 20f, Palette.Red), (1.6f, -1.3f, 55f, Hex(0xFFFAF0)) })
            b.At(x, hall + 0.03f, z, () => b.RotY(turn, () => b.Scale(new(1 + 0.12f * look), () => Die(b, paint))));
        b.At(-0.25f, hall + 0.13f, 1.5f, () => RoofPool(b, 1.2f, 0.72f, trim));
        for (int i = 0; i < 3; i++)
            b.At(1.62f, hall + 0.13f, -0.55f + i * 0.42f, () => b.RotY(-90, () => Sunbed(b, i == 1 ? Palette.White : Hot)));
        foreach (var (x, z) in new[] { (2.28f, 0.85f), (0.85f, 2.28f) }) Pot(b, x, z, Palette.Gold, 0.9f, Hot);
        return b;
    }

    /// <summary>A half-round red canopy with light bulbs along its edge.</summary>
    static void Marquee(Building b) => b.At(0, 1.08f, 0.06f, () =>
    {
        // Nine points go from the left end over the front to the right end. RotX(90) then turns
        // the arc's y to the front and its depth of 0.22 upwards, so the canopy lies flat.
        Vector2[] arc =
            [.. Enumerable.Range(0, 9).Select(i => new Vector2(-MathF.Cos(MathF.PI * i / 8) * 0.78f, MathF.Sin(MathF.PI * i / 8) * 0.36f))];
        b.RotX(90, () => b.Extrude(arc, -0.22f, 0, Palette.Red, Surface.Plain, 0.03f));
        // Thirteen bulbs, both ends included, sit at half the canopy's thickness and 0.01 outside
        // its edge.
        for (int i = 0; i <= 12; i++)
            b.Ball(V(-MathF.Cos(MathF.PI * i / 12) * 0.79f, 0.11f, MathF.Sin(MathF.PI * i / 12) * 0.37f),
                0.042f, 0.042f, 0.042f, Palette.NWhite, Surface.Lamp, 2, 1.4f);
    });

    static void CardSuit(Building b, float x, float y, int which) => b.At(x, y, 0.03f, () =>
    {
        b.Box(-0.42f, 0, -0.01f, 0.42f, 0.26f, 0.03f, Palette.Ink, Surface.Plain, 0.02f);
        // An odd value of which gives red, white, red, an even one the reverse. A negative sum
        // does no harm, as the remainder is only compared with 0.
        for (int i = -1; i <= 1; i++)
            b.At(i * 0.26f, 0.13f, 0.035f,
                () => b.RotZ(45, () => b.Box(-0.065f, -0.065f, 0, 0.065f, 0.065f, 0.03f,
                    (i + which) % 2 == 0 ? Palette.NRed : Palette.NWhite, Surface.Lamp, 0, 0.9f)));
    });

    /// <summary>A sign with the word from top to bottom at the corner of the tower.</summary>
    static void Letters(Building b, float hall, int look, Vector3 trim)
    {
        const string Word = "CASINO";
        // The board's height follows from the letters: look 1 gives size 0.335, step 0.409 and h
        // of about 2.65.
        float size = 0.3f + 0.035f * look, step = size * 1.22f, h = Word.Length * step + 0.2f, y = hall + 0.72f + 0.17f * look;
        b.RotY(45, () =>
        {
            b.Box(-size * 0.95f, y, -0.16f, size * 0.95f, y + h, 0.1f, trim, Surface.Plain, 0.06f);
            b.Box(-size * 0.78f, y + 0.08f, 0.08f, size * 0.78f, y + h - 0.08f, 0.13f, Hex(0x5A1636), Surface.Plain, 0.02f);
            // Counts down from the upper edge, so that the word reads from top to bottom. The last
            // letter lands at y + 0.12 + 0.06 * step, just inside the dark panel.
            for (int i = 0; i < Word.Length; i++)
                b.At(0, y + h - 0.08f - (i + 0.94f) * step, 0.13f,
                    () => b.Text(Word[i].ToString(), size, size * 0.085f, Palette.NGold, Surface.Neon, 1.2f, true, 0.05f));
            // 0.87 lies between the half widths 0.78 of the panel and 0.95 of the frame, so the
            // bulbs sit on the visible frame.
            foreach (int s in new[] { -1, 1 })
                b.BulbRow(V(s * size * 0.87f, y + 0.05f, 0.11f), V(s * size * 0.87f, y + h - 0.05f, 0.11f), 12, Palette.NWhite);
            // Light gets a position and direction already transformed by Place, so this has to
            // stay inside the rotated callback.
            b.Light(Vector3.Transform(V(0, 1.6f, 0.5f), b.Place),
                Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NGold * 0.9f, 2.6f);
        });
    }

    /// <summary>The top of the tower, which becomes higher with each look.</summary>
    static void Lantern(Building b, float w, int look, Vector3 wall, Vector3 trim)
    {
        b.Storey(w, w, 0, 0.7f, wall, Surface.Plaster, trim, 0.1f, 0.08f, 0.06f);
        for (int side = 0; side < 2; side++)
            b.Side(side, w / 2, () => b.Row(2, w - 0.2f, 0.18f, 0.32f, 0.34f, trim, null, false, false, lit: 1.3f));
        // The caller skips look 1, so only look 2 gets this dome with a spire. The profile is
        // given as pairs of radius and height.
        if (look < 3)
        {
            b.Lathe([new(w * 0.4f, 0.74f), new(w * 0.36f, 0.94f), new(w * 0.22f, 1.1f), new(0.03f, 1.16f), new(0.02f, 1.5f)],
                Palette.Gold, Surface.Metal, 20);
            return;
        }
        // Starts on the storey of 0.7 below and ends at 1.12, so that the mast from 1.1 has its
        // foot hidden.
        b.Storey(w * 0.62f, w * 0.62f, 0.7f, 0.42f, trim, Surface.Plain, Palette.Gold, 0.08f, 0.06f, 0.05f);
        b.Cyl(0, 1.1f, 0, 0.09f, 0.02f, 0.85f, Palette.Gold, Surface.Metal, 8);
        if (look > 3)
            b.At(0, 1.32f, 0,
                () => b.RotY(45,
                    () => b.Extrude(Emblems.StarOutline(0.42f, 0.17f), -0.06f, 0.06f, Palette.NGold, Surface.Lamp, 0.02f, 0.8f)));
    }

    static void Die(Building b, Vector3 paint)
    {
        // Y is the green part of the colour and is high for the whitish die, which needs coloured
        // dots to stand out.
        Vector3 dot = paint.Y > 0.8f ? Hot : Palette.White;
        b.RoundedBox(V(0, 0.27f, 0), V(0.54f, 0.54f, 0.54f), 0.1f, paint, Surface.Paint, 2);
        // Dots are balls flattened along the normal of their face: z here, y on the top. The front
        // shows three, side 1 four and the top two.
        foreach (var (x, y) in new[] { (-0.13f, 0.14f), (0.13f, 0.4f), (0f, 0.27f) })
            b.Ball(V(x, y, 0.27f), 0.05f, 0.05f, 0.015f, dot, Surface.Lamp, 2, 0.5f);
        b.Side(1, 0.27f, () =>
        {
            foreach (var (x, y) in new[] { (-0.13f, 0.14f), (0.13f, 0.4f), (-0.13f, 0.4f), (0.13f, 0.14f) })
                b.Ball(V(x, y, 0), 0.05f, 0.05f, 0.015f, dot, Surface.Lamp, 2, 0.5f);
        });
        foreach (var (x, z) in new[] { (-0.13f, -0.13f), (0.13f, 0.13f) })
            b.Ball(V(x, 0.54f, z), 0.05f, 0.015f, 0.05f, dot, Surface.Lamp, 2, 0.5f);
    }
}
