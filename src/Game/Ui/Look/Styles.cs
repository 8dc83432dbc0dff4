namespace Game;

/// <summary>The game's table of looks: templates take them by name, and a new coat of paint is put on here alone.</summary>
/// <remarks>Each is made when it is first asked for. So one may build on another, whichever file of the table that stands in.</remarks>
public static partial class Styles
{
    static Color Ink => new(0x140C2C);
    static Color Paper => new(0xF4F0FF);
    static Color Violet => new(0x7B63C8);

    // Texts
    public static Style Title => field ??= new() { Font = Fonts.Title, FontSize = 28, Outline = 1.75f, OutlineColor = new(0x2A1858), Align = Anchor.Center };
    public static Style Body => field ??= new() { Font = Fonts.Text, FontSize = 19, Color = Paper };
    public static Style Quiet => field ??= new() { Font = Fonts.Text, FontSize = 15, Color = new(0xA99CDA) };
    public static Style Name => field ??= new() { Font = Fonts.Bold, FontSize = 19, Color = Color.White };
    public static Style Caption => field ??= new() { Font = Fonts.Title, FontSize = 17, Outline = 1.5f, OutlineColor = Ink, Align = Anchor.Center };
    public static Style Number => field ??= new() { Font = Fonts.Bold, FontSize = 22, Outline = 1.5f, OutlineColor = Ink, Align = Anchor.Right };
    public static Style SmallNumber => field ??= Number with { FontSize = 12, Outline = 1, Align = Anchor.Center };

    // Panels
    public static Style Shade => field ??= new() { Frame = new(new(0x7A56BE), new(0x5A3CA0)) { IsGlass = true } };
    public static Style Window => field ??= new() { Frame = new(new(0x43327A), new(0x281C52)) { Edge = Violet, Border = 2.75f, Radius = 16, Shadow = 1, Gloss = 0.5f }, Pad = new(2.75f) };
    public static Style Header => field ??= new() { Frame = new(new(0x7C5FD8), new(0x5A40AE)) { Radius = 13, LowerRadius = 3.5f, Gloss = 1 } };
    public static Style Bar => field ??= new() { Frame = new(new(0x2E2258), new(0x1B1338)) { Edge = Violet, Border = 2.25f, Radius = 11, Shadow = 0.9f, Gloss = 0.6f } };
    public static Style Mark => field ??= new() { Frame = new(new(0x2E2258), new(0x1B1338)) { Edge = Color.White, Border = 1.75f, Radius = 10, Shadow = 0.8f } };
    public static Style Trough => field ??= new() { Frame = new(new(0x140E2C), new(0x1C1440)) { Radius = 6 } };
    public static Style Card => field ??= new() { Frame = new(new(0x5B48A6), new(0x463584)) { Edge = new(0x6A55BC), Border = 1.25f, Radius = 11, Gloss = 0.3f } };
    public static Style MyCard => field ??= new() { Frame = new(new(0xFFD45E), new(0xF0981E)) { Edge = new(0xFFF0B8), Border = 2.25f, Radius = 11, Gloss = 0.8f } };
    public static Style Portrait => field ??= new() { Frame = new(new(0x8E78E6), new(0x5440A8)) { Edge = new(0xB7A4FF), Border = 1.75f, Radius = 9 }, Pad = new(1.75f) };
    public static Style Level => field ??= new()
    {
        Frame = new(new(0xFFE08A), new(0xF09A1E)) { Edge = new(0xFFF2C0), Border = 3, Radius = 32, Shadow = 1, Gloss = 0.8f },
        Font = Fonts.Title,
        FontSize = 39,
        Outline = 2.25f,
        OutlineColor = new(0x5A2A08),
        Align = Anchor.Center,
    };
    public static Style Badge => field ??= SmallNumber with { FontSize = 17, Outline = 0, Frame = new(new(0xFF6A6A), new(0xD92040)) { Edge = Color.White, Border = 1.75f, Radius = 12, Shadow = 0.5f } };

    // Messages
    public static readonly Style Flier = new() { Frame = new(new Color(0x43327A) { A = 0.94f }, new Color(0x1B1338) { A = 0.94f }) { Edge = new(0xFFD45E), Border = 2.25f, Radius = 22, Shadow = 1, Gloss = 0.5f }, Pad = new(26, 9) };
    public static readonly Style FlierText = new() { Font = Fonts.Title, FontSize = 24, Outline = 1.75f, OutlineColor = Ink, Align = Anchor.Center };

    // Fillings of bars
    public static Style Blue => field ??= new() { Frame = new(new(0x5FE0FF), new(0x1C8FE8)) { Radius = 6, Gloss = 1.4f } };
    public static Style Green => field ??= new() { Frame = new(new(0x8BE85A), new(0x2FA53A)) { Radius = 7, Gloss = 1.2f } };
    public static Style Amber => field ??= new() { Frame = new(new(0xFFD45E), new(0xF0881E)) { Radius = 7, Gloss = 1.3f } };
    public static Style Orange => field ??= new() { Frame = new(new(0xFFB55E), new(0xD9702A)) { Radius = 7, Gloss = 1.2f } };

    // Buttons
    public static Style Go => field ??= Press(0x8DF06A, 0x35A83A, 0x1F7A22, 0x14481A);
    public static Style Gold => field ??= Press(0xFFD45E, 0xF0981E, 0xA85A10, 0x6A3408);
    public static Style Danger => field ??= Press(0xFF8A70, 0xD63148, 0x7E1430, 0x5A0C24);
    public static Style Plain => field ??= Press(0x8A74DC, 0x5A45AC, 0x36276E, 0x1E1440);
    public static Style Close => field ??= new() { Frame = new(new(0xFF7A6A), new(0xD8304A)) { Edge = new(0x8A1830), Border = 1.75f, Radius = 9, Gloss = 0.7f }, FontSize = 14 };
    public static Style Plus => field ??= new() { Frame = new(new(0xA8F05A), new(0x3FAF2E)) { Edge = new(0x1F7A22), Border = 1.75f, Radius = 8, Gloss = 0.8f }, FontSize = 13 };
    public static Style Tile => field ??= new() { Frame = new(new(0x6C57B8), new(0x3A2A78)) { Edge = new(0xA48CF0), Border = 2.75f, Radius = 18, Shadow = 1, Gloss = 0.8f }, FontSize = 23 };

    static Style Press(uint top, uint bottom, uint edge, uint ink) => new()
    {
        Frame = new(new(top), new(bottom)) { Edge = new(edge), Border = 2.25f, Radius = 12, Lip = 4.5f, Shadow = 0.9f, Gloss = 1.2f },
        Pad = new(16, 0, 16, 4.5f),
        Font = Fonts.Title,
        FontSize = 24,
        Outline = 1.75f,
        OutlineColor = new(ink),
    };
}
