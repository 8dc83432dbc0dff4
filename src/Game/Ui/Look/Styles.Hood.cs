/*
 * Holds the look of the hood's controls and of the full-screen stage, with the longest chains of
 * derived styles: Tile leads to HudButton, OptionMain, PlaceYes and then PlaceNo. Reading the last
 * one first builds the others on the way, and each is then cached. A change near the start of a
 * chain therefore passes to the later styles, except for values they set themselves. Never let a
 * style depend on itself, even through others: the cache is filled only after the right side is
 * done, so the first read would recurse until the stack overflows.
 */
namespace Game;

/// <summary>Display of the hood, and the stage: the full-screen window for building, training and upgrading.</summary>
public static partial class Styles
{
    // Display of the hood
    public static Style HudButton => field ??= Tile with { Frame = Tile.Frame! with { Radius = 20, Lip = 4 } };
    /// <summary>
    /// The new frame drops that of HudButton, which is why lip, shadow and gloss are set again;
    /// text values still come from Tile through HudButton.
    /// </summary>
    public static Style HudAttack => field ??= HudButton with { Frame = new(Hue.Coral, Hue.Crimson) { Edge = Hue.Blush, Border = 3, Radius = 26, Shadow = 1, Gloss = 0.9f, Lip = 6 } };
    /// <summary>
    /// Derives from HudAttack, not HudButton, so that the two big buttons share radius 26, border 3
    /// and lip 6.
    /// </summary>
    public static Style HudBuild => field ??= HudAttack with { Frame = HudAttack.Frame! with { Top = Hue.Gold, Bottom = Hue.Amber, Edge = Hue.Cream } };
    /// <summary>
    /// Has the colours of HudBuild, but the smaller shape of HudButton with radius 20 and lip 4.
    /// </summary>
    public static Style HudGold => field ??= HudButton with { Frame = HudButton.Frame! with { Top = Hue.Gold, Bottom = Hue.Amber, Edge = Hue.Cream } };
    public static Style OfferTime => field ??= Number with { FontSize = 14, Outline = 1.25f, Align = Anchor.Center, Frame = new(Hue.Coral, Hue.Crimson) { Edge = Color.White, Border = 1.75f, Radius = 9, Shadow = 0.6f }, Pad = new(8, 1) };
    public static Style HudCaption => field ??= Caption with { FontSize = 15, Outline = 1.75f };
    public static Style HudBigCaption => field ??= Caption with { FontSize = 22, Outline = 2.25f };
    /// <summary>
    /// The text is aligned left and starts 29 in, against 13 kept free on the right, so it sits 16
    /// further from the left end than from the right one.
    /// </summary>
    public static Style HudPill => field ??= new() { Frame = new(Hue.Plum with { A = 0.94f }, Hue.Dusk with { A = 0.94f }) { Edge = Hue.Violet, Border = 2, Radius = 15, Shadow = 0.7f, Gloss = 0.4f }, Pad = new(29, 0, 13, 0), Font = Fonts.Bold, FontSize = 18, Outline = 1.25f, OutlineColor = Hue.Night, Color = Color.White, Align = Anchor.Left };

    // Name and options of the selected item
    public static Style ChosenPlate => field ??= Flier with { Frame = Flier.Frame! with { Edge = Hue.Violet, Radius = 17 }, Pad = new(34, 3, 22, 5) };
    public static Style ChosenName => field ??= Title with { FontSize = 25, Outline = 2, OutlineColor = Hue.Night };
    public static Style ChosenNote => field ??= new() { Font = Fonts.Bold, FontSize = 15, Color = Hue.Mint, Outline = 1, OutlineColor = Hue.Night, Align = Anchor.Center };
    /// <summary>
    /// Uses the same colour, Missing, as NeedOpen, so an unmet need looks alike in the hood and on
    /// the stage.
    /// </summary>
    public static Style ChosenWarning => field ??= ChosenNote with { Color = Missing };
    /// <summary>
    /// Also the base of the buttons for placing, so border 3 reaches PlaceYes, PlaceNotYet and
    /// PlaceNo, which don't set it.
    /// </summary>
    public static Style OptionMain => field ??= HudButton with { Frame = HudButton.Frame! with { Top = Hue.Lime, Bottom = Hue.Leaf, Edge = Hue.Cream, Radius = 24, Border = 3, Lip = 6 } };
    public static Style OptionDiamonds => field ??= OptionMain with { Frame = OptionMain.Frame! with { Top = Hue.Sky, Bottom = Hue.Sea, Edge = Hue.Paper } };
    public static Style OptionCost => field ??= Number with { FontSize = 19, Outline = 1.5f, Align = Anchor.Left };
    public static Style PlaceYes => field ??= OptionMain with { Frame = OptionMain.Frame! with { Radius = 42 }, FontSize = 44 };
    /// <summary>
    /// Greyed through colours alone: radius 42 and font size 44 stay, so the button doesn't move or
    /// shrink when placing becomes possible.
    /// </summary>
    public static Style PlaceNotYet => field ??= PlaceYes with { Frame = PlaceYes.Frame! with { Top = Hue.Ash, Bottom = Hue.Slate, Edge = Hue.Haze } };
    /// <summary>
    /// Smaller than PlaceYes, with radius 34 against 42 and font size 32 against 44. Border 3 still
    /// comes from OptionMain, while lip 5 replaces its 6.
    /// </summary>
    public static Style PlaceNo => field ??= PlaceYes with { Frame = PlaceYes.Frame! with { Top = Hue.Coral, Bottom = Hue.Crimson, Edge = Hue.Blush, Radius = 34, Lip = 5 }, FontSize = 32 };
    public static Style PlacePanel => field ??= Flier with { Pad = new(70, 8, 70, 10) };

    // Stage
    public static Style StageRoom => field ??= new() { Frame = new(Hue.Plum, Hue.Night) }; // until its picture has been loaded
    /// <summary>
    /// Fades from alpha 0.82 at the top to nothing. Both ends use Night, so only the opacity
    /// changes, not the hue; StageBelow does the reverse.
    /// </summary>
    public static Style StageAbove => field ??= new() { Frame = new(Hue.Night with { A = 0.82f }, Hue.Night with { A = 0 }) };
    public static Style StageBelow => field ??= new() { Frame = new(Hue.Night with { A = 0 }, Hue.Night with { A = 0.88f }) };
    /// <summary>
    /// Popout and QueueBar are copies of this with other padding and radius, so its fill, shadow
    /// and gloss also decide how they look.
    /// </summary>
    public static Style StagePanel => field ??= new()
    {
        Frame = new(Hue.Grape with { A = 0.93f }, Hue.Dusk with { A = 0.95f }) { Edge = Hue.Violet, Border = 2.25f, Radius = 18, Shadow = 1, Gloss = 0.4f }, Pad = new(14, 12, 14, 14),
    };
    public static Style StageWait => field ??= new()
    {
        Frame = new(Hue.Night with { A = 0.6f }, Hue.Night with { A = 0.6f }) { Radius = 38 },
    };
    public static Style StageHeadBoss => field ??= new()
    {
        Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Lilac, Border = 2, Radius = 23, Shadow = 0.8f, Gloss = 0.5f },
    };
    /// <summary>
    /// StageHeadBoss has nothing but a frame, so a new style with a copy of that frame is enough;
    /// border 2, radius 23, shadow and gloss stay common to the three.
    /// </summary>
    public static Style StageHeadMerc =>
        field ??= new() { Frame = StageHeadBoss.Frame! with { Top = Hue.Crimson, Bottom = Hue.Wine, Edge = Hue.Coral } };
    public static Style StageHeadMob =>
        field ??= new() { Frame = StageHeadBoss.Frame! with { Top = Hue.Leaf, Bottom = Hue.Moss, Edge = Hue.Lime } };
    public static Style StageTitle => field ??= Title with { FontSize = 27, Outline = 2, Align = Anchor.Left };
    public static Style StageName => field ??= Title with { FontSize = 32, Outline = 2.25f, Color = Hue.Cream, Align = Anchor.Left };
    public static Style StageText => field ??= new() { Font = Fonts.Text, FontSize = 17, Color = Hue.Haze };
    /// <summary>
    /// Base of LevelFrom and LevelTo, which set their own font sizes and radii; a new size here
    /// doesn't reach them.
    /// </summary>
    public static Style StageLevel => field ??= Level with { FontSize = 25, Outline = 2, Frame = Level.Frame! with { Radius = 23, Border = 2.5f } };
    public static Style StageClose => field ??= Close with { Frame = Close.Frame! with { Radius = 15, Border = 2.5f, Edge = Hue.Blush, Shadow = 0.8f, Gloss = 0.8f }, FontSize = 20 };
    /// <summary>
    /// A text style for headings. In spite of its name it is no base of StageHeadBoss and its
    /// variants.
    /// </summary>
    public static Style StageHead => field ??= Caption with { FontSize = 16, Color = Hue.Lilac, Align = Anchor.Left };

    /// <summary>
    /// Sets a frame only. The developer tabs, BenchTab and BenchTabOn, are derived from it too, so
    /// check them after a change.
    /// </summary>
    public static Style PageTab => field ??= new() { Frame = new(Hue.Iris, Hue.Grape) { Edge = Hue.Violet, Border = 2.25f, Radius = 13, Shadow = 0.7f, Gloss = 0.5f } };
    public static Style PageTabOn => field ??= PageTab with { Frame = PageTab.Frame! with { Top = Hue.Gold, Bottom = Hue.Amber, Edge = Hue.Cream } };

    // Values of an item
    public static Style Fact => field ??= new() { Frame = new(Color.White with { A = 0.09f }, Color.White with { A = 0.05f }) { Radius = 10 } };
    public static Style FactName => field ??= new() { Font = Fonts.Text, FontSize = 17, Color = Hue.Haze };
    public static Style FactValue => field ??= Number with { FontSize = 22, Outline = 1.25f };
    public static Style FactGain => field ??= Gain with { FontSize = 22, Align = Anchor.Right };

    // Requirements, prices, and the main button
    public static Style Act => field ??= Go with { Frame = Go.Frame! with { Radius = 18, Lip = 7, Border = 3 }, Pad = new(14, 4, 14, 10), FontSize = 32 };
    public static Style ActText => field ??= Title with { FontSize = 36, Outline = 2.5f, OutlineColor = Hue.Moss };
    public static Style ActPrice => field ??= Number with { FontSize = 23, Outline = 1.75f, OutlineColor = Hue.Moss, Align = Anchor.Left };
    public static Style NeedMet => field ??= new() { Font = Fonts.Bold, FontSize = 17, Color = Hue.Mint, Align = Anchor.Left };
    /// <summary>
    /// Only the colour differs from NeedMet, so a list of needs keeps its lines in place as they
    /// are met.
    /// </summary>
    public static Style NeedOpen => field ??= NeedMet with { Color = Missing };
    public static Style NeedWay => field ??= new() { Frame = new(Hue.Iris, Hue.Grape) { Edge = Hue.Lilac, Border = 1.75f, Radius = 11, Shadow = 0.6f, Gloss = 0.5f } };

    // Strip of cards at the bottom
    public static Style CardStrip => field ??= new() { Frame = new(Hue.Plum with { A = 0.96f }, Hue.Dusk) { Edge = Hue.Violet, Border = 2.25f, Radius = 18, LowerRadius = 0, Shadow = 1 } };
    /// <summary>
    /// SlotFull, BossCard and MercCard build on this, so its border, radius, shadow and gloss hold
    /// for them as well.
    /// </summary>
    public static Style StripCard => field ??= new() { Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Lilac, Border = 2.25f, Radius = 14, Shadow = 0.7f, Gloss = 0.6f } };
    /// <summary>
    /// Not derived from StripCard: radius 14 is repeated, and must follow if the card's radius
    /// changes. The border grows from 2.25 to 3.
    /// </summary>
    public static Style StripCardOn => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Edge = Color.White, Border = 3, Radius = 14, Shadow = 1, Gloss = 0.8f } };
    public static Style StripName => field ??= Caption with { FontSize = 16, Outline = 1.5f };
    public static Style StripPrice => field ??= Number with { FontSize = 16, Outline = 1.25f, Align = Anchor.Left };
    public static Style StripWhy => field ??= Number with { FontSize = 14, Outline = 1.25f, Align = Anchor.Center, Color = Hue.Blush };
    public static Style StripCount => field ??= Number with { FontSize = 15, Outline = 1.25f, Frame = new(Hue.Night with { A = 0.72f }, Hue.Dusk with { A = 0.72f }) { Radius = 9 }, Pad = new(6, 1), Align = Anchor.Center };
    public static Style NewMark => field ??= Caption with { FontSize = 13, Outline = 1, Frame = new(Hue.Rose, Hue.Fuchsia) { Edge = Color.White, Border = 1.5f, Radius = 8, Shadow = 0.5f }, Pad = new(7, 2) };

    // Levels, queues and amounts
    public static Style LevelFrom => field ??= StageLevel with { FontSize = 23, Frame = new(Hue.Lilac, Hue.Iris) { Edge = Hue.Haze, Border = 2.5f, Radius = 22, Shadow = 0.8f }, OutlineColor = Hue.Plum };
    public static Style LevelTo => field ??= StageLevel with { FontSize = 34, Outline = 2.25f, Frame = StageLevel.Frame! with { Radius = 30, Border = 3 } };
    /// <summary>
    /// RepRibbon, the ribbon on achievement medals, is a copy of this with its own size, outline
    /// and padding; frame and outline colour are changed for both here.
    /// </summary>
    public static Style StripTitle => field ??= Caption with { FontSize = 18, Frame = new(Hue.Rose, Hue.Fuchsia) { Edge = Color.White, Border = 2, Radius = 11, Shadow = 0.8f, Gloss = 0.8f }, Pad = new(14, 2), OutlineColor = Hue.Berry };
    public static Style UnlockCount => field ??= Number with { FontSize = 17, Outline = 1.25f, Align = Anchor.Center, Frame = new(Hue.Lime, Hue.Leaf) { Edge = Color.White, Border = 1.75f, Radius = 11, Shadow = 0.6f }, Pad = new(8, 0) };
    public static Style CountBox => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Violet, Border = 2, Radius = 13 }, Font = Fonts.Bold, FontSize = 36, Outline = 1.5f, OutlineColor = Hue.Night, Color = Color.White, Align = Anchor.Center };
    /// <summary>
    /// Keeps the frame and padding of Input, so it looks like other text fields apart from its
    /// larger, bold, white text.
    /// </summary>
    public static Style AmountInput => field ??= Input with { Font = Fonts.Bold, FontSize = 22, Color = Color.White };
    public static Style Popout => field ??= StagePanel with { Frame = StagePanel.Frame! with { Edge = Hue.Gold, Radius = 16 }, Pad = new(9, 8, 9, 9) };
    public static Style QueueBar => field ??= StagePanel with { Frame = StagePanel.Frame! with { Radius = 16 }, Pad = new(8, 7, 8, 7) };
    public static Style QueueWord => field ??= new() { Font = Fonts.Bold, FontSize = 16, Color = Color.White, Outline = 1, OutlineColor = Hue.Night };
    public static Style StripLevel => field ??= SmallLevel with { FontSize = 14, Frame = SmallLevel.Frame! with { Radius = 9 }, Pad = new(6, 1) };
    public static Style CardPlus => field ??= Plus with { Frame = Plus.Frame! with { Edge = Color.White, Border = 2.5f, Radius = 15, Lip = 3.5f, Shadow = 0.8f }, FontSize = 22 };

    /// <summary>
    /// Takes size, border, radius and lip from CardPlus and changes three colours, so the plus
    /// stays in place when it is switched off.
    /// </summary>
    public static Style CardPlusOff => field ??= CardPlus with { Frame = CardPlus.Frame! with { Top = Hue.Ash, Bottom = Hue.Slate, Edge = Hue.Haze } };

    // Celebrations
    public static Style CelebrationTitle => field ??= Title with { FontSize = 90, Outline = 5.5f, Color = Hue.Gold, OutlineColor = Hue.Wine };
    /// <summary>
    /// The padding is uneven, 64 on the left against 34 on the right, which shifts the name to the
    /// right within its frame.
    /// </summary>
    public static Style CelebrationName => field ??= Title with { FontSize = 34, Outline = 2.25f, Frame = new(Hue.Grape, Hue.Dusk) { Edge = Hue.Gold, Border = 3, Radius = 20, Shadow = 1, Gloss = 0.6f }, Pad = new(64, 7, 34, 10) };
    public static Style CelebrationLevel => field ??= Level with { FontSize = 54, Outline = 3, Frame = Level.Frame! with { Radius = 46, Border = 4 } };
    public static Style CelebrationHead => field ??= Title with { FontSize = 30, Outline = 2.5f, OutlineColor = Hue.Wine };
    public static Style CelebrationWords => field ??= new() { Font = Fonts.Bold, FontSize = 21, Color = Hue.Cream, Outline = 1.75f, OutlineColor = Hue.Wine, Align = Anchor.Center };
    public static Style GainCard => field ??= new() { Frame = new(Hue.Iris, Hue.Plum) { Edge = Hue.Lilac, Border = 2.5f, Radius = 17, Shadow = 1, Gloss = 0.6f } };
    public static Style GainName => field ??= new() { Font = Fonts.Text, FontSize = 16, Color = Hue.Haze };
    public static Style GainValue => field ??= Number with { FontSize = 27, Outline = 1.5f, Align = Anchor.Left };
    /// <summary>
    /// Same size 27 and outline as GainValue, but aligned right, so the two can stand at opposite
    /// ends of one line.
    /// </summary>
    public static Style GainPlus => field ??= GainValue with { Color = Hue.Lime, Align = Anchor.Right };

    // Guards of a building, and the editors
    public static Style SlotFull => field ??= StripCard;
    /// <summary>
    /// Border 2.25 and radius 14 match StripCard, and so SlotFull, so a slot keeps its outline when
    /// a guard moves in.
    /// </summary>
    public static Style SlotFree => field ??= new() { Frame = new(Hue.Night with { A = 0.6f }, Hue.Dusk with { A = 0.6f }) { Edge = Hue.Violet, Border = 2.25f, Radius = 14 } };
    public static Style BossCard => field ??= StripCard with { Frame = StripCard.Frame! with { Top = Hue.Rose, Bottom = Hue.Berry, Edge = Hue.Blush } };
    public static Style MercCard => field ??= StripCard with { Frame = StripCard.Frame! with { Top = Hue.Sky, Bottom = Hue.Sea, Edge = Hue.Paper } };
    public static Style HelpLine => field ??= Flier with { Pad = new(20, 6) };
    public static Style HelpText => field ??= new() { Font = Fonts.Bold, FontSize = 17, Color = Hue.Cream, Align = Anchor.Center };
    /// <summary>
    /// Keeps the colours and border 3 of Act; radius, lip, padding and font size shrink together,
    /// with the font going from 32 to 27.
    /// </summary>
    public static Style ActSmall => field ??= Act with { FontSize = 27, Frame = Act.Frame! with { Radius = 16, Lip = 6 }, Pad = new(12, 0, 12, 6) };
    public static Style PendingNumber => field ??= Number with { FontSize = 34, Outline = 2, Color = Hue.Gold, Align = Anchor.Left };
}
