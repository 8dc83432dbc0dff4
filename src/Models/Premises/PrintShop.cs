/*
 * Builds the print shop as a Building that gains storeys and trimmings as look rises. PrintShop
 * works from the ground up: first the shop floor, then AddStoreys, whose result replaces roof, so
 * the emblem, paper rolls, neon and banknotes must come after it. The helpers draw into the
 * Building they are given, in the local frame that the surrounding At and rotation calls have set
 * up.
 */
using System.Numerics;

namespace Models;

public static partial class Premises
{
    /// <summary>A print shop that also prints banknotes, with a printing press as its emblem.</summary>
    internal static Building PrintShop(int look)
    {
        Building b = new();
        Vector3 wall = Hex(0xF4D9A0), blue = Hex(0x3F55A0), cyan = Hex(0x18B0D8),
            magenta = Hex(0xF0388C), yellow = Hex(0xFFD23F), trim = look > 3 ? Palette.Gold : blue;
        // The house is shifted towards -x and -z, which leaves room for the papers, bundles and
        // lamp that follow this block in unshifted lot coordinates.
        b.At(-0.25f, 0, -0.3f, () =>
        {
            float w = 3.1f, d = 2.9f, roof = 1.32f;
            b.Plinth(w, d, 0.14f, Palette.SteelD);
            b.Storey(w, d, 0, roof, blue, Surface.Plaster, wall, 0.12f, 0.07f);
            b.Side(0, d / 2, () =>
            {
                b.Shop(-1.35f, 0.35f, 0.32f, 0.6f, 3, yellow, blue * 0.6f);
                b.Door(0.95f, 0.54f, 0.88f, magenta, Cream, light: 0.9f);
                b.SignBoard("PRINTS", -0.3f, 1.06f, 0.48f, Palette.Ink, Palette.NCyan, Palette.NPink, glow: 0.7f, depth: 0.14f);
            });
            b.Side(1, w / 2, () =>
            {
                b.Shop(-1.2f, 1.2f, 0.32f, 0.6f, 4, yellow, blue * 0.6f);
                b.Awning(-1.3f, 1.3f, 1.2f, 0.2f, 0.36f, cyan, Cream, 11, true);
            });
            // Look 1 gives no upper storey, look 2 gives one, and look 3 or more gives two.
            int storeys = Math.Min(look - 1, 2);
            roof = b.AddStoreys(w - 0.08f, d - 0.08f, roof, storeys,
                new(wall, Cream) { Height = 0.92f, WindowSize = new(0.5f, 0.46f), WindowSpacing = 0.8f, Shutter = null });
            // Without an upper storey roof stays at 1.32, below the stripe's start at 1.4, and
            // Register would get a negative height for its boxes.
            if (storeys > 0) Register(b, w, d, 1.4f, roof, [cyan, magenta, yellow, Palette.Ink]);
            b.Cornice(w, d, roof, trim, look > 3 ? Surface.Metal : Surface.Plain);
            b.Parapet(w - 0.02f, d - 0.02f, roof, 0.14f, wall, trim);
            if (look > 2) b.NeonRim(w, d, roof + 0.02f, Palette.NCyan);
            for (int i = 0; i < Math.Min(look, 3); i++)
                b.At(-w / 2 + 0.45f, roof + 0.03f, d / 2 - 0.5f - i * 0.62f, () => PaperRoll(b, i == 0 ? cyan : i == 1 ? magenta : yellow));
            Emblem(b, 0.3f, roof + 0.04f, 0.1f, 0.78f * EmblemScales[look], k => k.RotY(-45, () => Emblems.Press(k)), 1, 0.98f, trim);
            if (look > 3) Stack(b, 1.1f, roof + 0.04f, -0.95f);
        });
        // newspapers
        b.At(1.58f, 0, 1.25f, () => b.Scale(new(0.72f), () => Furniture.Papers(b)));
        b.At(-1.3f, 0, 1.6f, () => b.RotY(8, () => Bundle(b)));
        b.At(-0.85f, 0, 1.62f, () => b.RotY(-14, () => Bundle(b)));
        Furniture.Lamp(b, 1.7f, -1.5f, 45);
        return b;
    }

    /// <summary>A stripe in the four colours of the press at the corner of the building.</summary>
    static void Register(Building b, float w, float d, float from, float to, Vector3[] inks)
    {
        // Keeps 0.16 free below the top. From 1.4 to 2.36 with four inks, h is 0.2 and each box is
        // 0.16 tall, with a gap of 0.04 above it.
        float h = (to - from - 0.16f) / inks.Length;
        for (int i = 0; i < inks.Length; i++)
            b.BoxAt(w / 2 - 0.1f, from + i * h, d / 2 - 0.1f, 0.3f, h - 0.04f, 0.3f, inks[i], Surface.Paint, 0.03f);
    }

    /// <summary>
    /// The cylinders are centred on their own axis, laid on their side and raised by the radius of
    /// 0.24, so the roll rests on y = 0. The core is 0.04 longer than the paper and shows its ink
    /// at both ends.
    /// </summary>
    static void PaperRoll(Building b, Vector3 ink) => b.At(0, 0.24f, 0, () => b.RotZ(90, () =>
    {
        b.Cyl(0, -0.32f, 0, 0.24f, 0.24f, 0.64f, Hex(0xFBF4E6), Surface.Plain, 18, 0.02f, bottom: true);
        b.Cyl(0, -0.34f, 0, 0.1f, 0.1f, 0.68f, ink, Surface.Paint, 12, 0.01f, bottom: true);
    }));

    static void Bundle(Building b)
    {
        for (int i = 0; i < 3; i++)
            b.BoxAt(0.01f * i, 0.1f * i, 0, 0.36f, 0.09f, 0.28f, i == 2 ? Hex(0x6CD65C) : Hex(0xF4EEDF), Surface.Plain, 0.012f);
        b.BoxAt(0, 0, 0, 0.05f, 0.3f, 0.3f, Hot, Surface.Plain, 0);
    }

    /// <summary>A stack of banknotes.</summary>
    static void Stack(Building b, float x, float y, float z) => b.At(x, y, z, () => b.RotY(20, () =>
    {
        for (int i = 0; i < 6; i++)
            foreach (int s in new[] { -1, 1 })
            {
                // The remainder keeps its sign in C#: i = 0 with s = -1 gives -1 and the darkest
                // shade, 0.88, while the others lie between 0.92 and 1.0.
                b.BoxAt(s * 0.2f, i * 0.12f, 0, 0.36f, 0.11f, 0.6f, Hex(0x62D052) * (0.92f + 0.04f * ((i + s) % 3)), Surface.Paint, 0.015f);
                b.BoxAt(s * 0.2f, i * 0.12f, 0, 0.375f, 0.112f, 0.12f, Hex(0xF4FFD0), Surface.Plain, 0.01f);
            }
    }));
}
