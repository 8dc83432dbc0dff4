/*
 * Builds the look of form controls, mostly as pairs: a trough or box and the part drawn inside it,
 * or a resting state and a selected one. A style is created when it is first read and then kept in
 * the property's own field, so later reads return the same object. Styles made with "with" copy a
 * base and read it at that moment, which creates the base first if need be. A pair built
 * separately repeats shared numbers, so change both sides together.
 */
namespace Game;

/// <summary>Text fields, switches, sliders, choices and tabs.</summary>
public static partial class Styles
{
    // Sliders
    public static Style Track => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Violet, Border = 2, Radius = 12, Shadow = 0.8f }, Pad = new(2) };
    /// <summary>
    /// Radius 10 is the 12 of Track less its padding of 2, so the corners of the two run parallel.
    /// </summary>
    public static Style TrackFilling => field ??= new() { Frame = new(Hue.Lilac, Hue.Iris) { Radius = 10, Gloss = 1 } };
    public static Style Knob => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Edge = Color.White, Border = 2, Radius = 14, Gloss = 0.8f } };

    // Switches
    public static Style Switch => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Violet, Border = 2, Radius = 15 }, Pad = new(3) };
    /// <summary>
    /// Repeats border 2 and radius 15 of Switch, so that turning it on changes the colours but not
    /// the outline.
    /// </summary>
    public static Style SwitchOn => field ??= new() { Frame = new(Hue.Leaf, Hue.Lime) { Edge = Rim(Hue.Leaf, Hue.Moss), Border = 2, Radius = 15 } };
    /// <summary>
    /// Radius 12 follows from Switch: 15 less the padding of 3.
    /// </summary>
    public static Style SwitchKnob => field ??= new() { Frame = new(Color.White, Hue.Haze) { Edge = Hue.Iris, Border = 1.25f, Radius = 12, Shadow = 0.5f, Gloss = 0.6f } };
    public static Style Check => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Violet, Border = 2, Radius = 7 }, Pad = new(2) };
    /// <summary>
    /// Radius 5 is the 7 of Check less its padding of 2.
    /// </summary>
    public static Style CheckMark => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Radius = 5, Gloss = 1 }, Pad = new(3) };
    /// <summary>
    /// Keeps the colours, edge and border of Check; the radius doubles from 7 to 14, and the wider
    /// padding leaves a smaller mark.
    /// </summary>
    public static Style Radio => field ??= Check with { Frame = Check.Frame! with { Radius = 14 }, Pad = new(6) };
    public static Style RadioMark => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Radius = 9, Gloss = 1 } };

    // Fields and choices
    public static Style Input => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Iris, Border = 2, Radius = 10 }, Pad = new(12, 6), Font = Fonts.Text, FontSize = 18, Color = Hue.Paper };
    /// <summary>
    /// Takes over only the frame of Input, with a new edge. Font, text colour and padding are not
    /// carried along.
    /// </summary>
    public static Style InputLit => field ??= new() { Frame = Input.Frame! with { Edge = Hue.Gold, Border = 2.5f } };
    public static Style CodeField => field ??= Input with { Font = Fonts.Bold, FontSize = 30, Color = Color.White };
    public static Style CodeNumber =>
        field ??= new() { Font = Fonts.Bold, FontSize = 44, Color = Hue.Gold, Outline = 2, OutlineColor = Hue.Night, Align = Anchor.Left };
    public static Style Choice => field ??= new() { Frame = new(Hue.Violet, Hue.Iris) { Edge = Hue.Lilac, Border = 2, Radius = 10, Gloss = 0.6f }, Pad = new(12, 4), Font = Fonts.Bold, FontSize = 17, Color = Color.White };
    public static Style ChoicePanel => field ??= new() { Frame = new(Hue.Grape, Hue.Plum) { Edge = Hue.Lilac, Border = 2, Radius = 12, Shadow = 1 }, Pad = new(4) };
    /// <summary>
    /// Both fill colours have alpha 0, so a resting row shows just its text on the panel. Radius 8
    /// is the 12 of ChoicePanel less its padding of 4.
    /// </summary>
    public static Style ChoiceRow => field ??= new() { Frame = new(Hue.Iris with { A = 0 }, Hue.Iris with { A = 0 }) { Radius = 8 }, Pad = new(9, 0), Font = Fonts.Text, FontSize = 17, Color = Hue.Paper };
    /// <summary>
    /// Padding and font size come from ChoiceRow, but the frame is a new one and has to repeat
    /// radius 8.
    /// </summary>
    public static Style ChoiceRowOn => field ??= ChoiceRow with { Frame = new(Hue.Violet, Hue.Iris) { Radius = 8, Gloss = 0.8f }, Font = Fonts.Bold, Color = Color.White };

    // Tabs
    public static Style Tab => field ??= new()
    {
        Frame = new(Hue.Iris, Hue.Grape) { Edge = Hue.Violet, Border = 2, Radius = 11, LowerRadius = 3, Gloss = 0.6f },
        Pad = new(14, 0), Font = Fonts.Title, FontSize = 19, Outline = 1.5f, OutlineColor = Hue.Night, Color = Hue.Haze, Align = Anchor.Center,
    };
    /// <summary>
    /// A new frame inherits nothing from Tab's, hence the repeated border and radii; font, size,
    /// padding and alignment do come from Tab.
    /// </summary>
    public static Style TabOn => field ??= Tab with
    {
        Frame = new(Hue.Gold, Hue.Amber) { Edge = Hue.Cream, Border = 2, Radius = 11, LowerRadius = 3, Gloss = 1 },
        OutlineColor = Hue.Umber, Color = Color.White,
    };
    public static Style Divider => field ??= new() { Frame = new(Hue.Amber, new(0xC8741A)) };

    // Developer workbench, and shooting range
    public static Style BulletHole => field ??= new() { Frame = new(Hue.Night, Hue.Night) { Edge = Hue.Ash, Border = 2, Radius = 7 } };
    /// <summary>
    /// PageTab sets only a frame, so the text values are given here. Its colours, edge, shadow and
    /// gloss still come through, and a change there shows up here.
    /// </summary>
    public static Style BenchTab =>
        field ??= PageTab with { Frame = PageTab.Frame! with { Radius = 8, Border = 1.5f }, Font = Fonts.Bold,
            FontSize = 12, Color = Hue.Paper, Align = Anchor.Center, Pad = default };
    /// <summary>
    /// The text turns dark, since the light Paper of BenchTab would be hard to read on gold.
    /// </summary>
    public static Style BenchTabOn =>
        field ??= BenchTab with
        {
            Frame = BenchTab.Frame! with { Top = Hue.Gold, Bottom = Hue.Amber, Edge = Hue.Cream }, Color = Hue.Night
        };
}
