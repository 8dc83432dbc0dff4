namespace Game;

/// <summary>Raids and all that leads to them. Dark glass lies over a fight: nothing may hide it.</summary>
public static partial class Styles
{
    public static Style FightPlate => field ??= new() { Frame = new(Hue.Plum with { A = 0.88f }, Hue.Night with { A = 0.88f }) { Edge = Hue.Violet, Border = 2.25f, Radius = 14, Shadow = 0.9f, Gloss = 0.4f } };
    public static Style FightTime => field ??= Number with { FontSize = 40, Outline = 2.25f, Align = Anchor.Center };
    public static Style FightTimeLow => field ??= FightTime with { Color = Hue.Coral };
    public static Style FightNote => field ??= new() { Font = Fonts.Bold, FontSize = 14, Color = Hue.Haze, Outline = 1, OutlineColor = Hue.Night, Align = Anchor.Center };
    public static Style FightPercent => field ??= Number with { FontSize = 26, Outline = 1.75f, Align = Anchor.Center };
    public static Style FightTip => field ??= FlierText with { Frame = Flier.Frame, Pad = new(22, 7), FontSize = 20 };
    public static Style FightEnd => field ??= Tile with { Frame = Close.Frame! with { Border = 2.75f, Radius = 16, Shadow = 1 }, FontSize = 21 };
    public static Style DamageFilling => field ??= new() { Frame = new(Hue.Coral, Hue.Crimson) { Radius = 7, Gloss = 1.3f } };

    // Cards of the crew
    public static Style UnitCard => field ??= new() { Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Lilac, Border = 2.25f, Radius = 12, Shadow = 0.9f, Gloss = 0.7f } };
    public static Style UnitCardOn => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Edge = Color.White, Border = 3, Radius = 12, Shadow = 1, Gloss = 0.9f } };
    public static Style UnitCardEmpty => field ??= new() { Frame = new(Hue.Slate, Hue.Dusk) { Edge = Hue.Ash, Border = 2.25f, Radius = 12, Shadow = 0.6f } };
    public static Style UnitCount => field ??= Number with { FontSize = 21, Outline = 1.75f };
    public static Style UnitLevel => field ??= SmallNumber with { FontSize = 13, Outline = 0, Frame = new(Hue.Iris, Hue.Plum) { Edge = Hue.Lilac, Border = 1.25f, Radius = 7 }, Pad = new(4, 0) };

    // How much somebody can still take: green for the player's own, red for all others
    public static Style EnergyTrough => field ??= new() { Frame = new(Hue.Night, Hue.Night) { Edge = Hue.Night, Border = 1.5f, Radius = 5 }, Pad = new(1.5f) };
    public static Style EnergyFilling => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Radius = 3.5f, Gloss = 1 } };
}
