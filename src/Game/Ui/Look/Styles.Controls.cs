namespace Game;

/// <summary>Whatever is written in, switched, slid or chosen from.</summary>
public static partial class Styles
{
    static Color Deep => new(0x140E2C);
    static Color Lift => new(0x2E2258);
    static Color Gilt => new(0xFFD45E);

    // Sliders
    public static Style Track => field ??= new() { Frame = new(Deep, Lift) { Edge = Violet, Border = 2, Radius = 12, Shadow = 0.8f }, Pad = new(2) };
    public static Style TrackFilling => field ??= new() { Frame = new(new(0xC9A2FF), new(0x7A4FD0)) { Radius = 10, Gloss = 1 } };
    public static Style Knob => field ??= new() { Frame = new(new(0xFFE08A), new(0xF09A1E)) { Edge = Color.White, Border = 2, Radius = 14, Gloss = 0.8f } };

    // Switches
    public static Style Switch => field ??= new() { Frame = new(Deep, Lift) { Edge = Violet, Border = 2, Radius = 15 }, Pad = new(3) };
    public static Style SwitchOn => field ??= new() { Frame = new(new(0x2FA53A), new(0x6FDC52)) { Edge = new(0x1F7A22), Border = 2, Radius = 15 } };
    public static Style SwitchKnob => field ??= new() { Frame = new(Color.White, new(0xCFC4F2)) { Edge = new(0x5A45AC), Border = 1.25f, Radius = 12, Shadow = 0.5f, Gloss = 0.6f } };
    public static Style Check => field ??= new() { Frame = new(Deep, Lift) { Edge = Violet, Border = 2, Radius = 7 }, Pad = new(2) };
    public static Style CheckMark => field ??= new() { Frame = new(new(0xA8F05A), new(0x3FAF2E)) { Radius = 5, Gloss = 1 }, Pad = new(3) };
    public static Style Radio => field ??= Check with { Frame = Check.Frame! with { Radius = 14 }, Pad = new(6) };
    public static Style RadioMark => field ??= new() { Frame = new(new(0xFFE08A), new(0xF09A1E)) { Radius = 9, Gloss = 1 } };

    // Fields and choices
    public static Style Input => field ??= new() { Frame = new(Deep, new(0x211847)) { Edge = new(0x5D49A8), Border = 2, Radius = 10 }, Pad = new(12, 6), Font = Fonts.Text, FontSize = 18, Color = Paper };
    public static Style InputLit => field ??= new() { Frame = Input.Frame! with { Edge = Gilt, Border = 2.5f } };
    public static Style Choice => field ??= new() { Frame = new(new(0x6C57B8), new(0x4A3890)) { Edge = new(0xA48CF0), Border = 2, Radius = 10, Gloss = 0.6f }, Pad = new(12, 4), Font = Fonts.Bold, FontSize = 17, Color = Color.White };
    public static Style ChoicePanel => field ??= new() { Frame = new(new(0x3A2B6E), new(0x281C52)) { Edge = new(0xA48CF0), Border = 2, Radius = 12, Shadow = 1 }, Pad = new(4) };
    public static Style ChoiceRow => field ??= new() { Frame = new(new Color(0x5B48A6) { A = 0 }, new Color(0x5B48A6) { A = 0 }) { Radius = 8 }, Pad = new(9, 0), Font = Fonts.Text, FontSize = 17, Color = Paper };
    public static Style ChoiceRowOn => field ??= ChoiceRow with { Frame = new(new(0x8A74DC), new(0x5A45AC)) { Radius = 8, Gloss = 0.8f }, Font = Fonts.Bold, Color = Color.White };

    // Tabs
    public static Style Tab => field ??= new()
    {
        Frame = new(new(0x5B48A6), new(0x3F2F80)) { Edge = new(0x8A74DC), Border = 2, Radius = 11, LowerRadius = 3, Gloss = 0.6f },
        Pad = new(14, 0), Font = Fonts.Title, FontSize = 19, Outline = 1.5f, OutlineColor = Ink, Color = new(0xD9CEFF), Align = Anchor.Center,
    };
    public static Style TabOn => field ??= Tab with
    {
        Frame = new(new(0xFFD45E), new(0xF0981E)) { Edge = new(0xFFF0B8), Border = 2, Radius = 11, LowerRadius = 3, Gloss = 1 },
        OutlineColor = new(0x6A3408), Color = Color.White,
    };
    public static Style Divider => field ??= new() { Frame = new(new(0xF0981E), new(0xC8741A)) };
}
