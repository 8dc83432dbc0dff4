namespace Models;

/// <summary>
/// The cash or products that have piled up in a building, shown in front of
/// it. There are several pictures, from almost nothing to a full building.
/// </summary>
public static class Takings
{
    public const int PictureCount = 5;

    /// <summary>Half the width in units of the ground that the pile takes up, at the corner of the lot that is most visible.</summary>
    public const float HalfWidth = 0.56f;

    /// <summary>Scale of the pile. It is larger than life, so that it is visible from a distance.</summary>
    const float Size = 1.3f;

    public static readonly (string Name, Action<Building, int> Make)[] All =
        [("takings-cash", Large(Cash)), ("takings-product", Large(Product))];

    static Action<Building, int> Large(Action<Building, int> make) => (b, cell) => b.Scale(new(Size), () => make(b, cell));

    /// <summary>Bundles of banknotes in layers. The uppermost ones lie a little untidily.</summary>
    static void Cash(Building b, int cell)
    {
        const int InLayer = 6;
        const float Length = 0.38f, Height = 0.115f, Width = 0.22f;
        int bundles = cell switch { 0 => 2, 1 => 5, 2 => 11, 3 => 18, _ => 27 };
        if (cell > 1) b.BoxAt(0, 0, 0, 0.86f, 0.05f, 0.74f, Palette.Wood * 1.15f, Surface.Wood, 0.012f);
        float ground = cell > 1 ? 0.05f : 0;
        for (int i = 0; i < bundles; i++)
        {
            int layer = i / InLayer, place = i % InLayer, missing = Math.Min(InLayer, bundles - layer * InLayer);
            // An incomplete top layer is centred.
            float x = missing == 1 ? 0 : (place % 2 - 0.5f) * (Length + 0.015f),
                z = (place / 2 - (Math.Max(1, (missing + 1) / 2) - 1) / 2f) * (Width + 0.012f);
            b.At(x, ground + layer * Height, z,
                () => b.RotY((i * 37 + cell * 11) % 9 - 4 + (bundles - i < 3 ? 9 : 0), () => Bundle(b, Length, Height, Width)));
        }
    }

    static void Bundle(Building b, float length, float height, float width)
    {
        b.BoxAt(0, 0, 0, length, height - 0.006f, width, Hex(0x58C24A), Surface.Paint, 0.014f);
        foreach (float part in (ReadOnlySpan<float>)[0.3f, 0.6f])
            b.BoxAt(0, height * part, 0, length + 0.006f, 0.008f, width + 0.006f, Hex(0x2F8A3A), Surface.Plain, 0);
        b.BoxAt(0, 0, 0, length * 0.27f, height + 0.002f, width + 0.012f, Hex(0xFFE9B0), Surface.Paint, 0.006f);
    }

    /// <summary>Single bottles at first, then full crates.</summary>
    static void Product(Building b, int cell)
    {
        const float Crate = 0.4f, Low = 0.24f;
        if (cell < 2)
        {
            Bottle(b, -0.1f, 0, 0.1f, 0.2f);
            if (cell == 0) return;
            Bottle(b, 0.18f, 0, -0.04f, 0.2f);
            Bottle(b, 0.16f, 0, 0.26f, 0.2f);
            return;
        }
        Full(-0.21f, 0, 0.02f, 3);
        if (cell > 2) Full(0.22f, 0, 0.02f, -5);
        if (cell > 3) Full(0, Low + 0.02f, 0, 12);
        if (cell == 2) Bottle(b, 0.2f, 0, 0.12f, 0.19f);

        void Full(float x, float y, float z, float turn) => b.At(x, y, z, () => b.RotY(turn, () =>
        {
            b.BoxAt(0, 0, 0, Crate, Low, Crate * 1.4f, Palette.Wood * 1.1f, Surface.Wood, 0.015f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                b.BoxAt(side * Crate / 2, Low * 0.3f, 0, 0.02f, Low * 0.4f, Crate * 1.42f, Hex(0xE6283A), Surface.Paint, 0.005f);
            for (int i = 0; i < 6; i++) Bottle(b, (i % 2 - 0.5f) * 0.18f, Low * 0.35f, (i / 2 - 1) * 0.17f, 0.14f);
        }));
    }

    static void Bottle(Building b, float x, float y, float z, float size) =>
        b.At(x, y + size, z, () => b.Scale(new(size), () => Emblems.Sauce(b)));
}
