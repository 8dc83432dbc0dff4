namespace Game;

/// <summary>What covers the screen, hangs from its top or talks to the player.</summary>
public static partial class Styles
{
    static Color Night => new(0x0E0C30);

    // Splash, transition and other full screens
    public static Style SplashSky => field ??= new() { Frame = new(new(0x1E1650), new(0x7A2A86)) };
    public static Style SplashFoot => field ??= new() { Frame = new(Night with { A = 0 }, Night with { A = 0.94f }) };
    public static Style EdgeAbove => field ??= new() { Frame = new(Night with { A = 0.94f }, Night with { A = 0 }) };
    public static Style SplashTitle => field ??= Title with { FontSize = 34, Outline = 2.25f, Color = new(0xFFF0B8) };
    public static Style SplashTrough => field ??= new() { Frame = new(Deep, new(0x211847)) { Edge = new(0xFFB0E0), Border = 2, Radius = 13, Shadow = 1 }, Pad = new(3.5f) };
    public static Style SplashFilling => field ??= new() { Frame = new(new(0xFF9AD8), new(0xE0309A)) { Radius = 10, Gloss = 1.4f } };
    public static Style Tip => field ??= new() { Font = Fonts.Text, FontSize = 19, Color = Paper, Outline = 1.25f, OutlineColor = Ink, Align = Anchor.Center };
    public static Style NeonSeam => field ??= new() { Frame = new(Color.White, new(0xFFB0E0)) };
    public static Style BigMark => field ??= new() { Frame = new(new(0xFFD45E), new(0xF0981E)) { Edge = new(0xFFF0B8), Border = 3, Radius = 46, Shadow = 1, Gloss = 0.8f } };

    // Banners
    public static Style Banner => field ??= Strip(0x6C57B8, 0x3F2F80, 0xB7A4FF);
    public static Style BadBanner => field ??= Strip(0xFF8A70, 0xC82848, 0xFFC0B0);
    public static Style GoodBanner => field ??= Strip(0x6FDC52, 0x2F8F3A, 0xC8FFB0);
    public static Style BannerText => field ??= new() { Font = Fonts.Bold, FontSize = 18, Color = Color.White, Outline = 1, OutlineColor = Ink };

    // News from the side, and rewards
    public static Style Toast => field ??= new()
    {
        Frame = new(new(0x6C57B8), new(0x33256A)) { Edge = Gilt, Border = 2.25f, Radius = 18, Shadow = 1, Gloss = 0.6f }, Pad = new(70, 14, 82, 14), // it ends beyond the edge of the screen
    };
    public static Style ToastTitle => field ??= Title with { FontSize = 22, Color = new(0xFFE9A8), Align = Anchor.Left };
    public static Style ToastText => field ??= new() { Font = Fonts.Text, FontSize = 18, Color = Paper };
    public static Style ToastLevel => field ??= SmallLevel with { Frame = SmallLevel.Frame! with { Radius = 9 }, Pad = new(9, 2) };
    public static Style RewardTitle => field ??= Title with { FontSize = 42, Outline = 2.5f, Color = new(0xFFE08A) };
    public static Style RewardText => field ??= new() { Font = Fonts.Bold, FontSize = 24, Color = Color.White, Outline = 1.5f, OutlineColor = Ink, Align = Anchor.Center };

    // The guide
    public static Style Bubble => field ??= new() { Frame = new(Color.White, new(0xE6DCFF)) { Edge = new(0x7A4FD0), Border = 3, Radius = 20, Shadow = 1 }, Pad = new(22, 22, 22, 14) };
    public static Style BubbleText => field ??= new() { Font = Fonts.Text, FontSize = 21, Color = new(0x2A1858) };
    public static Style BubbleHint => field ??= new() { Font = Fonts.Bold, FontSize = 16, Color = new(0x7A4FD0) };
    public static Style NameTag => field ??= new()
    {
        Frame = new(new(0xFF7AC0), new(0xD8308A)) { Edge = Color.White, Border = 2, Radius = 12, Shadow = 0.8f, Gloss = 0.8f },
        Pad = new(16, 4), Font = Fonts.Title, FontSize = 20, Outline = 1.5f, OutlineColor = new(0x6A1048), Align = Anchor.Center,
    };

    /// <summary>Something that gets better.</summary>
    public static Style Gain => field ??= new() { Font = Fonts.Bold, FontSize = 17, Color = new(0xA8F05A), Outline = 1.25f, OutlineColor = Ink, Align = Anchor.Center };

    static Style Strip(uint top, uint bottom, uint edge) => new()
    {
        Frame = new(new(top), new(bottom)) { Edge = new(edge), Border = 2, Radius = 4, LowerRadius = 16, Shadow = 1, Gloss = 0.5f }, Pad = new(22, 8, 24, 10),
    };
}
