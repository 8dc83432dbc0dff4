/*
 * Defines the looks of full screens, banners, sliding news, reward texts and the guide's speech
 * bubble. Banners share their shape through Strip and differ only in colours. Bubble, BubbleHint
 * and SmallLevel also serve as bases across the class: the street and chat bubbles copy Bubble, so
 * changing its colours or edge changes those as well.
 */
namespace Game;

/// <summary>Full screens, banners, news and the guide.</summary>
public static partial class Styles
{
    // Splash, transition and other full screens
    public static Style SplashSky => field ??= new() { Frame = new(Hue.Plum, new(0x7A2A86)) };
    /// <summary>
    /// Both ends use the same hue and only the opacity differs, so it fades from clear at the top
    /// to nearly opaque at the bottom without shifting in colour. EdgeAbove is the same fade upside
    /// down.
    /// </summary>
    public static Style SplashFoot => field ??= new() { Frame = new(Hue.Night with { A = 0 }, Hue.Night with { A = 0.94f }) };
    public static Style FigureNote => field ??= Name with { FontSize = 17, Outline = 1.25f, OutlineColor = Hue.Night };
    public static Style EdgeAbove => field ??= new() { Frame = new(Hue.Night with { A = 0.94f }, Hue.Night with { A = 0 }) };
    public static Style SplashTitle => field ??= Title with { FontSize = 34, Outline = 2.25f, Color = Hue.Cream };
    /// <summary>
    /// Content inset by the padding needs a radius of about 13 - 3.5 = 9.5 to follow these corners,
    /// and SplashFilling has 10. Adjust them together.
    /// </summary>
    public static Style SplashTrough => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Rose, Border = 2, Radius = 13, Shadow = 1 }, Pad = new(3.5f) };
    public static Style SplashFilling => field ??= new() { Frame = new(Hue.Rose, Hue.Fuchsia) { Radius = 10, Gloss = 1.4f } };
    public static Style Tip => field ??= new() { Font = Fonts.Text, FontSize = 19, Color = Hue.Paper, Outline = 1.25f, OutlineColor = Hue.Night, Align = Anchor.Center };
    public static Style BigMark => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Edge = Hue.Cream, Border = 3, Radius = 46, Shadow = 1, Gloss = 0.8f } };

    // Banners
    public static Style Banner => field ??= Strip(Hue.Violet, Hue.Grape, Hue.Lilac);
    public static Style BadBanner => field ??= Strip(Hue.Coral, Hue.Crimson, Hue.Blush);
    public static Style GoodBanner => field ??= Strip(Hue.Lime, Hue.Leaf, Hue.Mint);
    /// <summary>
    /// Strip sets no text values, so the text on a banner needs this style of its own.
    /// </summary>
    public static Style BannerText => field ??= new() { Font = Fonts.Bold, FontSize = 18, Color = Color.White, Outline = 1, OutlineColor = Hue.Night };

    // News that slide in, and rewards
    public static Style Toast => field ??= new()
    {
        Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Gold, Border = 2.25f, Radius = 18, Shadow = 1, Gloss = 0.6f },
        Pad = new(70, 14, 82, 14), // its right end is outside the screen
    };
    /// <summary>
    /// Title is centred, so the alignment is overridden here.
    /// </summary>
    public static Style ToastTitle => field ??= Title with { FontSize = 22, Color = Hue.Cream, Align = Anchor.Left };
    public static Style ToastText => field ??= new() { Font = Fonts.Text, FontSize = 18, Color = Hue.Paper };
    /// <summary>
    /// Third step of a chain: Level gives the colours and font, SmallLevel the text size of 13 and
    /// the thin border, and only the radius and padding are set here. The first use creates
    /// whichever of the two bases does not exist yet.
    /// </summary>
    public static Style ToastLevel => field ??= SmallLevel with { Frame = SmallLevel.Frame! with { Radius = 9 }, Pad = new(9, 2) };
    public static Style RewardTitle => field ??= Title with { FontSize = 42, Outline = 2.5f, Color = Hue.Gold };
    public static Style RewardText => field ??= new() { Font = Fonts.Bold, FontSize = 24, Color = Color.White, Outline = 1.5f, OutlineColor = Hue.Night, Align = Anchor.Center };

    // The guide
    public static Style Bubble => field ??= new() { Frame = new(Color.White, Hue.Haze) { Edge = Hue.Iris, Border = 3, Radius = 20, Shadow = 1 }, Pad = new(22, 22, 22, 14) };
    public static Style BubbleText => field ??= new() { Font = Fonts.Text, FontSize = 21, Color = Hue.Plum };
    public static Style BubbleHint => field ??= new() { Font = Fonts.Bold, FontSize = 16, Color = Hue.Iris };
    /// <summary>
    /// Holds both frame and text values, so one style covers the box and the name in it.
    /// </summary>
    public static Style NameTag => field ??= new()
    {
        Frame = new(Hue.Rose, Hue.Fuchsia) { Edge = Color.White, Border = 2, Radius = 12, Shadow = 0.8f, Gloss = 0.8f },
        Pad = new(16, 4), Font = Fonts.Title, FontSize = 20, Outline = 1.5f, OutlineColor = Hue.Berry, Align = Anchor.Center,
    };

    /// <summary>Text for a value that increases.</summary>
    public static Style Gain => field ??= new() { Font = Fonts.Bold, FontSize = 17, Color = Hue.Lime, Outline = 1.25f, OutlineColor = Hue.Night, Align = Anchor.Center };

    /// <summary>
    /// Returns a new style on each call; the banner properties keep the result, so each calls it
    /// once. A change here affects all three banners.
    /// </summary>
    static Style Strip(Color top, Color bottom, Color edge) => new()
    {
        Frame = new(top, bottom) { Edge = edge, Border = 2, Radius = 14, Shadow = 1, Gloss = 0.5f }, Pad = new(22, 8, 24, 9),
    };
}
