/*
 * Holds the base styles and the helpers from which the rest of the class derives its looks. A
 * property creates its style on first access, keeps it and returns the same object from then on,
 * so a later change to a base has no effect on copies already made. Derived styles copy a base
 * using "with", which replaces whole members: to change one value of a frame, the frame itself
 * must be copied too. Styles must not refer to each other in a circle, since their getters would
 * then call each other without end. Flier and FlierText are fields and are created with the class
 * instead.
 */
namespace Game;

/// <summary>
/// All styles of the interface. Templates refer to them by name, so the appearance of the game can be changed here alone.
/// </summary>
/// <remarks>
/// Each style is created when it is first used. Styles can therefore build on each other regardless of the file that defines them.
/// </remarks>
public static partial class Styles
{
    // Texts
    public static Style Title => field ??= new() { Font = Fonts.Title, FontSize = 28, Outline = 1.75f, OutlineColor = Hue.Plum, Align = Anchor.Center };
    public static Style Body => field ??= new() { Font = Fonts.Text, FontSize = 19, Color = Hue.Paper };
    public static Style Quiet => field ??= new() { Font = Fonts.Text, FontSize = 15, Color = Hue.Lilac };
    public static Style Name => field ??= new() { Font = Fonts.Bold, FontSize = 19, Color = Color.White };
    public static Style Caption => field ??= new() { Font = Fonts.Title, FontSize = 17, Outline = 1.5f, OutlineColor = Hue.Night, Align = Anchor.Center };
    /// <summary>
    /// Base for Price, CardCount and SmallNumber. Aligned right, so copies that stand elsewhere
    /// override Align.
    /// </summary>
    public static Style Number => field ??= new() { Font = Fonts.Bold, FontSize = 22, Outline = 1.5f, OutlineColor = Hue.Night, Align = Anchor.Right };
    /// <summary>
    /// Outline repeats Number's value, so it stays at 1.5 here even if Number changes.
    /// </summary>
    public static Style SmallNumber => field ??= Number with { FontSize = 12, Outline = 1.5f, Align = Anchor.Center };

    // Panels
    public static Style Shade => field ??= new() { Frame = new(Hue.Violet, Hue.Iris) { IsGlass = true } };
    /// <summary>
    /// The padding equals the border, so content begins just inside the edge.
    /// </summary>
    public static Style Window => field ??= new() { Frame = new(Hue.Grape, Hue.Plum) { Edge = Hue.Violet, Border = 2.75f, Radius = 16, Shadow = 1, Gloss = 0.5f }, Pad = new(2.75f) };
    /// <summary>
    /// Inside Window's padding, 16 - 2.75 = 13.25 is left of its corner radius, so 13 lets a header
    /// follow the corners.
    /// </summary>
    public static Style Header => field ??= new() { Frame = new(Hue.Violet, Hue.Iris) { Radius = 13, LowerRadius = 3.5f, Gloss = 1 } };
    public static Style Bar => field ??= new() { Frame = new(Hue.Plum, Hue.Dusk) { Edge = Hue.Violet, Border = 2.25f, Radius = 11, Shadow = 0.9f, Gloss = 0.6f } };
    public static Style Mark => field ??= new() { Frame = new(Hue.Plum, Hue.Dusk) { Edge = Color.White, Border = 1.75f, Radius = 10, Shadow = 0.8f } };
    public static Style Trough => field ??= new() { Frame = new(Hue.Night, Hue.Dusk) { Edge = Hue.Iris, Border = 1.25f, Radius = 7 } };
    public static Style Card => field ??= new() { Frame = new(Hue.Iris, Hue.Grape) { Edge = Hue.Violet, Border = 1.25f, Radius = 11, Gloss = 0.3f } };
    public static Style MyCard => field ??= new()
    {
        Frame = new(new(0xFF9F38), new(0xD85A18)) { Edge = Hue.Cream, Border = 2.25f, Radius = 11, Gloss = 0.8f },
    };
    /// <summary>
    /// As in Window, padding and border are equal, so the picture does not cover the edge.
    /// </summary>
    public static Style Portrait => field ??= new() { Frame = new(Hue.Violet, Hue.Iris) { Edge = Hue.Lilac, Border = 1.75f, Radius = 9 }, Pad = new(1.75f) };
    public static Style Level => field ??= new()
    {
        Frame = new(Hue.Gold, Hue.Amber) { Edge = Hue.Cream, Border = 3, Radius = 32, Shadow = 1, Gloss = 0.8f },
        Font = Fonts.Title,
        FontSize = 39,
        Outline = 2.25f,
        OutlineColor = Hue.Umber,
        Align = Anchor.Center,
    };
    /// <summary>
    /// Outline = 0 switches off the outline inherited through SmallNumber from Number. The bold
    /// font and centring are kept.
    /// </summary>
    public static Style Badge => field ??= SmallNumber with { FontSize = 17, Outline = 0, Frame = new(Hue.Coral, Hue.Crimson) { Edge = Color.White, Border = 1.75f, Radius = 12, Shadow = 0.5f } };
    /// <summary>
    /// Only the two fill colours change; the white edge, shape and text remain those of Badge.
    /// </summary>
    public static Style QuietBadge => field ??= Badge with { Frame = Badge.Frame! with { Top = Hue.Iris, Bottom = Hue.Grape } };

    // Messages
    public static readonly Style Flier = new() { Frame = new(Hue.Grape with { A = 0.94f }, Hue.Dusk with { A = 0.94f }) { Edge = Hue.Gold, Border = 2.25f, Radius = 22, Shadow = 1, Gloss = 0.5f }, Pad = new(26, 9) };
    public static Style Mention =>
        field ??= Flier with { Frame = Flier.Frame! with { Border = 1.5f, Radius = 15, Shadow = 0.5f }, Pad = new(14, 5) };
    public static Style MentionText => field ??= FlierText with { FontSize = 16, Outline = 1.25f };
    /// <summary>
    /// An initialiser here must not read another static field of the class, because their order is
    /// not defined across the files of a partial class. This one uses only Fonts, Hue and Anchor.
    /// Properties such as MentionText may read it freely.
    /// </summary>
    public static readonly Style FlierText = new() { Font = Fonts.Title, FontSize = 24, Outline = 1.75f, OutlineColor = Hue.Night, Align = Anchor.Center };

    // Filled parts of progress bars
    public static Style Blue => field ??= new() { Frame = new(Hue.Sky, Hue.Sea) { Radius = 6, Gloss = 1.4f } };
    public static Style Green => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Radius = 7, Gloss = 1.2f } };
    public static Style Amber => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Radius = 7, Gloss = 1.3f } };
    public static Style Red => field ??= new() { Frame = new(Hue.Coral, Hue.Crimson) { Radius = 7, Gloss = 1.2f } };
    public static Style Orange => field ??= new() { Frame = new(new(0xFFB55E), new(0xD9702A)) { Radius = 7, Gloss = 1.2f } };

    // Buttons
    public static Style Go => field ??= Press(Hue.Lime, Hue.Leaf, Hue.Moss);
    /// <summary>
    /// The third colour is the ink: it darkens the edge and outlines the text.
    /// </summary>
    public static Style Gold => field ??= Press(Hue.Gold, Hue.Amber, Hue.Umber);
    public static Style Danger => field ??= Press(Hue.Coral, Hue.Crimson, Hue.Wine);
    public static Style Plain => field ??= Press(Hue.Violet, Hue.Iris, Hue.Dusk);
    /// <summary>
    /// Built without Press, so it has no lip and no padding, and its edge is the plain colour
    /// instead of a mix from Rim.
    /// </summary>
    public static Style Close => field ??= new() { Frame = new(Hue.Coral, Hue.Crimson) { Edge = Hue.Wine, Border = 1.75f, Radius = 9, Gloss = 0.7f }, FontSize = 14 };
    /// <summary>
    /// Flat like Close, but its edge is mixed by Rim from the same colours that Go uses.
    /// </summary>
    public static Style Plus => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Edge = Rim(Hue.Leaf, Hue.Moss), Border = 1.75f, Radius = 8, Gloss = 0.8f }, FontSize = 13 };
    public static Style Tile => field ??= new() { Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Lilac, Border = 2.75f, Radius = 18, Shadow = 1, Gloss = 0.8f }, FontSize = 23 };

    /// <summary>Returns the colour for the darker edge of a coloured element.</summary>
    static Color Rim(Color body, Color ink) => Color.Lerp(body, ink, 0.6f);

    /// <summary>Invisible button. It plays the usual sound, and its content is pressed down like that of other buttons.</summary>
    public static Style Bare => field ??= new() { Frame = new(Color.Clear, Color.Clear) { Radius = 12 } };

    /// <summary>
    /// Shared shape of the large buttons. The edge lies 60% of the way from the bottom colour to
    /// the ink: a channel of 100 with an ink of 50 gives 70. Lip and bottom padding are both 4.5
    /// and belong together. Small relies on the frame being set here and overrides the sizes, so a
    /// new size value added here also reaches the small buttons unless Small replaces it.
    /// </summary>
    static Style Press(Color top, Color bottom, Color ink) => new()
    {
        Frame = new(top, bottom) { Edge = Rim(bottom, ink), Border = 2.25f, Radius = 12, Lip = 4.5f, Shadow = 0.9f, Gloss = 1.2f },
        Pad = new(16, 0, 16, 4.5f),
        Font = Fonts.Title,
        FontSize = 24,
        Outline = 1.75f,
        OutlineColor = ink,
    };
}
