namespace Game;

/// <summary>
/// Colour palette of the interface, with each group ordered from light to dark. Styles refer to these colours by
/// name, which keeps all windows consistent. Colours that only one element needs are defined where they are used.
/// </summary>
public static class Hue
{
    // Panels, and texts on them
    public static Color Paper => new(0xF4F0FF);
    public static Color Haze => new(0xD9CFFF);
    public static Color Lilac => new(0xB7A4FF);
    public static Color Violet => new(0x7B63C8);
    public static Color Iris => new(0x5B48A6);
    public static Color Grape => new(0x43327A);
    public static Color Plum => new(0x2E2258);
    public static Color Dusk => new(0x1B1338);

    /// <summary>Also the outline of texts.</summary>
    public static Color Night => new(0x140C2C);

    // Selected items, and the next step
    public static Color Cream => new(0xFFF0B8);
    public static Color Gold => new(0xFFD45E);
    public static Color Amber => new(0xF0981E);
    public static Color Umber => new(0x6A3408);

    // Available actions, and gains
    public static Color Mint => new(0xB9F59A);
    public static Color Lime => new(0x8DF06A);
    public static Color Leaf => new(0x35A83A);
    public static Color Moss => new(0x14481A);

    // Actions that attack or end something, and missing resources
    public static Color Blush => new(0xFFC0B0);
    public static Color Coral => new(0xFF8A70);
    public static Color Crimson => new(0xD63148);
    public static Color Wine => new(0x6A1420);

    // Things that cost diamonds
    public static Color Sky => new(0x6FE9FF);
    public static Color Sea => new(0x1C8FE8);
    public static Color Navy => new(0x0C2F66);

    // New things
    public static Color Rose => new(0xFF7AC0);
    public static Color Fuchsia => new(0xD8308A);
    public static Color Berry => new(0x6A1048);

    // Unavailable things
    public static Color Ash => new(0x7C7490);
    public static Color Slate => new(0x3A3450);
}
