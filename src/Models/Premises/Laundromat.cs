/*
 * Builds the laundromat on one new Building and returns it. The shop floor comes first, then the
 * optional storeys from AddStoreys, whose result becomes the roof height for the parapet, vents,
 * emblem and foam. The washing lines are drawn last and outside the main block, because NoteLine
 * takes its end points in the building's own coordinates. Machine works in the space of the front
 * wall and so has to be called inside Side.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A laundromat that launders money. Banknotes hang outside to dry.</summary>
    internal static Building Laundromat(int look)
    {
        Building b = new();
        Vector3 mint = Hex(0x8ED9D3), white = Hex(0xFAFCFF), blue = Hex(0x2EB5E0), trim = look > 3 ? Palette.Gold : blue;
        b.At(-0.2f, 0, -0.3f, () =>
        {
            float w = 2.3f, d = 2.1f, roof = 1.25f;
            b.Plinth(w, d, 0.12f, Palette.TealD);
            b.Storey(w, d, 0, roof, mint, Surface.Siding, white, 0.12f, 0.07f, 0.16f);
            b.Side(0, d / 2, () =>
            {
                // The machines stand 0.5 apart and are 0.46 wide, which leaves 0.04 between them.
                // The last one ends at 0.18 + 0.23 = 0.41, before the door.
                for (int i = 0; i < 3; i++) Machine(b, -0.82f + i * 0.5f, i);
                b.Door(0.76f, 0.42f, 0.82f, Hex(0xFF5E9C), white, light: 0.8f);
                b.Awning(-1.08f, 1.08f, 1.16f, 0.2f, 0.42f, blue, white, 9, true);
                // The light takes its place in the building's space, so the point in front of the
                // machines is converted with b.Place. This only works inside the Side callback,
                // while b.Place describes that wall.
                b.Light(Vector3.Transform(V(-0.3f, 0.5f, 0.4f), b.Place),
                    Vector3.TransformNormal(Vector3.UnitZ, b.Place), Palette.NCyan * 0.8f, 1.8f);
            });
            b.Side(1, w / 2, () =>
            {
                b.Shop(-0.85f, 0.85f, 0.34f, 0.52f, 3, white, Palette.TealD);
                b.Awning(-0.98f, 0.98f, 1.16f, 0.2f, 0.42f, blue, white, 9, true);
            });
            if (look > 1)
            {
                // At most two storeys are added, so look 4 changes only the trim colours, the
                // emblem and the number of notes, not the height. Flowers stay null up to look 2.
                roof = b.AddStoreys(w - 0.1f, d - 0.1f, roof, Math.Min(look - 1, 2),
                    new(white, look > 3 ? white : blue, Surface.Siding)
                    { Height = 0.95f, WindowSize = new(0.36f, 0.44f), WindowSpacing = 0.74f, Flowers = look > 2 ? Hex(0xFF5E9C) : null });
                b.Cornice(w, d, roof, trim, look > 3 ? Surface.Metal : Surface.Plain);
            }
            b.Parapet(w - 0.04f, d - 0.04f, roof, 0.15f, white, trim, Hex(0xA7B6C4));
            for (int side = 0; side < 2; side++)
                b.Side(side, (side == 0 ? d : w) / 2 + 0.04f,
                    () => b.SignBoard("WASH", 0, look > 1 ? 1.17f : 1.13f, 0.46f,
                        Hex(0x14466E), Palette.NCyan, Palette.NWhite, glow: 0.5f));
            if (look > 2) b.NeonRim(w, d, roof + 0.04f, Palette.NCyan);
            b.Vent(-0.85f, roof + 0.03f, -0.8f, 0.5f);
            b.Vent(-0.55f, roof + 0.03f, -0.85f, 0.34f);
            Emblem(b, 0.08f, roof + 0.03f, 0.05f, 0.7f * EmblemScales[look],
                k => Emblems.Washer(k, look > 3 ? Hex(0xFFCF3F) : Hex(0xF4F8FF)), 1, 0.95f, trim);
            if (look > 2) Foam(b, -0.62f, roof, 0.72f);
        });
        // money hung out to dry
        NoteLine(b, V(-1.35f, 1.05f, 1.3f), V(0.5f, 1.05f, 1.36f), 4 + look);
        // The second line runs along the right side of the house. Both lines gain one note per
        // look: the front one has 6 at look 2 and this one 7.
        if (look > 1) NoteLine(b, V(1.36f, 1.05f, 0.9f), V(1.36f, 1.05f, -1.3f), 5 + look);
        b.Crate(1.12f, 1.15f, 0.3f, 14);
        b.Ball(V(1.12f, 0.33f, 1.15f), 0.15f, 0.09f, 0.15f, white, Surface.Cloth);
        return b;
    }

    static void Machine(Building b, float x, int number)
    {
        b.BoxAt(x, 0.16f, 0.04f, 0.46f, 0.72f, 0.12f, Palette.White, Surface.Plain, 0.03f);
        b.At(x, 0.47f, 0.1f, () => b.RotX(90, () =>
        {
            b.Cyl(0, 0, 0, 0.18f, 0.18f, 0.04f, Palette.Steel * 1.2f, Surface.Metal, 18, 0.015f);
            // The glass starts inside the steel ring and ends at 0.055, past the ring's 0.04, so
            // it bulges out of it. Only machine 1, the middle one of three, is green.
            b.Cyl(0, 0.02f, 0, 0.13f, 0.13f, 0.035f, number == 1 ? Hex(0x62D052) : Hex(0x3CB8E0), Surface.Lamp, 18, 0.02f, 0.7f);
        }));
        b.BoxAt(x, 0.76f, 0.1f, 0.34f, 0.06f, 0.02f, Palette.Dark, Surface.Plain, 0.005f);
    }

    /// <summary>A washing line with banknotes between two poles.</summary>
    static void NoteLine(Building b, Vector3 from, Vector3 to, int notes)
    {
        Pole(b, from.X, from.Z, from.Y + 0.03f);
        Pole(b, to.X, to.Z, to.Y + 0.03f);
        // Gives the point at t, from 0 to 1, on the sagging line. The term t * (1 - t) is 0 at
        // both ends and 0.25 in the middle, so the line stays fixed to the poles and sinks by 0.1
        // at its lowest. The tube and the notes share this function, which keeps the notes on the
        // line.
        Vector3 Hang(float t) => Vector3.Lerp(from, to, t) - V(0, 0.4f * t * (1 - t), 0);
        b.Tube([.. Enumerable.Range(0, 9).Select(i => Hang(i / 8f))], 0.01f, Palette.White, Surface.Cloth, 4);
        // The angle in degrees that turns the x axis along the line. The z difference is negated
        // because a positive turn around y moves +x towards -z. The line on the right side has an
        // x difference of 0 and a z difference of -2.2, which gives 90.
        float turn = MathF.Atan2(-(to.Z - from.Z), to.X - from.X) * 180 / MathF.PI;
        // Adding 0.5 centres the notes in equal sections and keeps them off the poles: five notes
        // hang at 0.1, 0.3, 0.5, 0.7 and 0.9. The remainder turns them by -8, 0 or 8 degrees in
        // rotation. With no notes the loop doesn't run, so nothing is divided by 0.
        for (int i = 0; i < notes; i++)
            b.At(Hang((i + 0.5f) / notes), () => b.RotY(turn + (i % 3 - 1) * 8, () =>
            {
                b.Box(-0.085f, -0.26f, -0.01f, 0.085f, 0, 0.01f, Hex(0x5CCB4E), Surface.Cloth, 0, bottom: true);
                // The inner patch is thicker than the note, 0.016 against 0.01 on either side, so
                // it shows on both faces.
                b.Box(-0.045f, -0.17f, -0.016f, 0.045f, -0.08f, 0.016f, Hex(0xEFFFCB), Surface.Cloth, 0, bottom: true);
            }));
    }

    static void Foam(Building b, float x, float y, float z)
    {
        foreach (var (i, k, r) in new[] { (0f, 0f, 0.3f), (0.3f, 0.1f, 0.22f), (-0.26f, 0.12f, 0.24f),
            (0.08f, 0.26f, 0.2f), (-0.1f, -0.25f, 0.22f), (0.5f, 0.02f, 0.13f) })
            b.Ball(V(x + i, y + 0.1f + r * 0.5f, z + k), r, r * 0.9f, r, Hex(0xE6FAFF), Surface.Paint);
    }
}
