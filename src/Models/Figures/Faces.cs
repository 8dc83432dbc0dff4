/*
 * Draws what people wear on their faces, each thing as a method with the same two parameters, so
 * that Cast can store it as a look's Face and Figures.Head can call it. By then the skull, the
 * mouth and the eyes or sunglasses are in place, so these shapes must reach beyond them to be
 * seen. Beard and Monocle call Moustache themselves, because a look has room for only one Face.
 */
namespace Models;

/// <summary>Beards, glasses and the like. The origin is the middle of the head.</summary>
public static class Faces
{
    public static void Moustache(ModelBuilder k, PersonLook m)
    {
        // The angle changes sign with the side, so the outer ends of both halves droop by 10
        // degrees.
        foreach (int e in new[] { -1, 1 })
            k.RotZ(e * -10, () => k.RoundedBox(V(e * 0.048f, -0.058f, 0.148f), V(0.1f, 0.036f, 0.035f), 0.016f, m.Hair, Surface.Cloth, 2));
    }

    public static void Beard(ModelBuilder k, PersonLook m)
    {
        // The front reaches z 0.085 + 0.08 = 0.165, beyond the mouth line at 0.142 at most, so
        // behind a beard a Smile shows only in the eyebrows.
        k.RoundedBox(V(0, -0.11f, 0.085f), V(0.27f, 0.14f, 0.16f), 0.065f, m.Hair, Surface.Cloth, 3);
        Moustache(k, m);
    }

    public static void Goggles(ModelBuilder k, PersonLook m)
    {
        // The strap's radius of 0.158 is just more than the head's half width of 0.15; a smaller
        // one would disappear in the skull.
        k.Cyl(0, 0.005f, 0, 0.158f, 0.158f, 0.03f, Palette.Ink, Surface.Cloth, 18, 0.004f);
        foreach (int e in new[] { -1, 1 })
            k.At(e * 0.062f, 0.02f, 0.135f, () => k.RotX(90, () =>
            {
                k.Cyl(0, 0, 0, 0.056f, 0.052f, 0.035f, Palette.Gold, Surface.Metal, 12, 0.008f);
                // RotX(90) has turned the cylinder's axis forwards. The glass ends at 0.02 + 0.022
                // = 0.042, a little beyond the rim's 0.035, so it bulges out of it.
                k.Cyl(0, 0.02f, 0, 0.038f, 0.038f, 0.022f, Hex(0x7FE9FF), Surface.Lamp, 12, 0.004f, 0.6f);
            }));
    }

    /// <summary>Round glass in one eye, and a moustache.</summary>
    public static void Monocle(ModelBuilder k, PersonLook m)
    {
        // Ten steps need eleven points: the last, at a full turn, meets the first and closes the
        // ring.
        k.At(0.06f, 0.012f, 0.15f,
            () => k.Tube([.. Enumerable.Range(0, 11)
                .Select(static i => V(MathF.Cos(i * MathF.Tau / 10) * 0.045f, MathF.Sin(i * MathF.Tau / 10) * 0.045f, 0))],
                0.009f, Palette.Gold, Surface.Metal, 5));
        Moustache(k, m);
    }

    /// <summary>
    /// RotX(82) lays the upright cylinder forwards, 8 degrees short of level, so the cigar points
    /// slightly up. The ember at 0.125 sits on its end at 0.12.
    /// </summary>
    public static void Cigar(ModelBuilder k, PersonLook m) => k.At(0.05f, -0.08f, 0.14f, () => k.RotX(82, () =>
    {
        k.Cyl(0, 0, 0, 0.016f, 0.018f, 0.12f, Hex(0x7A4A2A), Surface.Cloth, 7);
        k.Ball(V(0, 0.125f, 0), 0.018f, 0.012f, 0.018f, Hex(0xFF7A2A), Surface.Lamp, 2, 0.9f);
    }));

    public static void Mask(ModelBuilder k, PersonLook m) =>
        k.RoundedBox(V(0, -0.075f, 0.1f), V(0.25f, 0.13f, 0.13f), 0.05f, Hex(0xD8F0F4), Surface.Cloth, 2);
}
