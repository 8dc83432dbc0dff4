namespace Game;

/// <summary>Large coloured cards for places and offers.</summary>
public static partial class Styles
{
    public static Style PackCard => field ??= Worth(Hue.Violet, Hue.Iris, Hue.Lilac);
    public static Style PackCardHot => field ??= Worth(Hue.Rose, new(0xA42E92), new(0xFFC4E6));
    public static Style PackCardGold => field ??= Worth(Hue.Gold, new(0xE07A18), Hue.Cream);
    public static Style PackCardSky => field ??= Worth(new(0x5FD8FF), new(0x2460C8), new(0xC0F0FF));

    /// <summary>For urgent things, such as limited offers.</summary>
    public static Style HotCard => field ??= Worth(new(0xFF9A3E), new(0xD0203A), Hue.Cream);

    /// <summary>Golden frame around the result of a reel, and around highlighted parts of a window.</summary>
    public static Style ReelEdge =>
        field ??= new() { Frame = new(Color.Clear, Color.Clear) { Edge = Hue.Gold, Border = 3.5f, Radius = 16 } };

    /// <summary>Main button of a page, if it starts a fight.</summary>
    public static Style BigDanger =>
        field ??= Danger with { FontSize = 36, Outline = 2.25f, Frame = Danger.Frame! with { Radius = 16, Lip = 6 } };

    /// <summary>Golden medal with the picture of an achievement, and a ribbon with its level.</summary>
    public static Style RepMedal => field ??= new()
    {
        Frame = new(Hue.Gold, Hue.Amber) { Edge = Hue.Cream, Border = 6, Radius = 88, Shadow = 1, Gloss = 0.8f },
    };

    /// <inheritdoc cref="RepMedal"/>
    public static Style RepRibbon => field ??= StripTitle with { FontSize = 27, Outline = 2, Pad = new(22, 3) };

    public static Style MenuName => field ??= Title with { FontSize = 24, Align = Anchor.Left };

    static Style Worth(Color top, Color bottom, Color edge) => new() { Frame = new(top, bottom) { Edge = edge, Border = 2.5f, Radius = 16, Shadow = 0.9f, Gloss = 0.8f } };
}
