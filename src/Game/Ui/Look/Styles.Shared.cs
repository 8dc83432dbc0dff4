namespace Game;

/// <summary>What the shared pieces are made of: prices, cards, tiles.</summary>
public static partial class Styles
{
    /// <summary>Of a price that the player cannot pay.</summary>
    public static Color Missing => new(0xFF8A80);

    /// <summary>Of small texts on gold.</summary>
    public static Color Dark => new(0x6A3408);

    public static Style PriceTag => field ??= new() { Frame = new(new Color(0x140E2C) { A = 0.75f }, new Color(0x1C1440) { A = 0.75f }) { Radius = 14 }, Pad = new(8, 0, 11, 0) };
    public static Style Price => field ??= Number with { FontSize = 20, Align = Anchor.Left };
    public static Style ButtonCaption => field ??= Caption with { FontSize = 15, Outline = 1.25f };
    public static Style CounterBar => field ??= Bar with { Pad = new(3.5f) };
    public static Style SmallLevel => field ??= Level with { FontSize = 13, Outline = 1, Frame = Level.Frame! with { Border = 1.5f, Radius = 12, Shadow = 0.4f } };

    /// <summary>Round a portrait, in the colour of its player.</summary>
    public static Style PortraitEdge => field ??= new() { Frame = new(Color.Clear, Color.Clear) { Edge = new(0xB7A4FF), Border = 2.25f, Radius = 9 } };

    public static Style Reward => field ??= new() { Frame = new(new(0x6C57B8), new(0x3F2F80)) { Edge = new(0xB7A4FF), Border = 2, Radius = 13, Shadow = 0.6f, Gloss = 0.6f } };
    public static Style ItemCard => field ??= new() { Frame = new(new(0x7C66CC), new(0x4A3890)) { Edge = new(0xB7A4FF), Border = 2.25f, Radius = 14, Shadow = 0.8f, Gloss = 0.7f } };
    public static Style LockedCard => field ??= new() { Frame = new(new(0x58506F), new(0x3A3450)) { Edge = new(0x7C7490), Border = 2.25f, Radius = 14, Shadow = 0.8f } };
    public static Style CardCount => field ??= Number with { FontSize = 16, Outline = 1.25f };
    public static Style CardLock => field ??= Caption with { FontSize = 16, Frame = new(new(0x7C7490), new(0x58506F)) { Edge = new(0x3A3450), Border = 2, Radius = 9 }, Pad = new(6, 0) };

    /// <summary>A green seal on what is done or taken.</summary>
    public static Style Seal => field ??= new() { Frame = new(new(0xA8F05A), new(0x3FAF2E)) { Edge = Color.White, Border = 1.75f, Radius = 13, Shadow = 0.5f, Gloss = 0.8f }, Pad = new(5) };

    // Smaller buttons, for rows
    public static Style SmallGo => field ??= Small(Go);
    public static Style SmallGold => field ??= Small(Gold);
    public static Style SmallPlain => field ??= Small(Plain);
    public static Style SmallDanger => field ??= Small(Danger);
    public static Style Diamonds => field ??= Press(0x6FE9FF, 0x1C8FE8, 0x0F4F9A, 0x0C2F66);

    static Style Small(Style button) => button with
    {
        Frame = button.Frame! with { Border = 2, Radius = 9, Lip = 3.5f, Shadow = 0.6f },
        Pad = new(10, 0, 10, 3.5f), FontSize = 19, Outline = 1.5f,
    };

    /// <summary>Behind the pieces of the gallery.</summary>
    public static Style GalleryPage => field ??= new() { Frame = new(new(0x3A2B6E), new(0x241A4A)) };
}
