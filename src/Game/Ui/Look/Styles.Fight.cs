/*
 * Supplies the look of a raid from choosing an opponent to the result and the replay. Text styles
 * mostly start from shared ones such as Title and Number and change size, outline or colour, so an
 * edit to those bases reaches far into this group. Styles are built on first read and cached. In a
 * derived style, "Frame! with" keeps the frame values that aren't named, while "Frame = new"
 * starts the frame afresh. The "!" only silences the compiler: a base used that way must have a
 * frame, or the first read throws.
 */
namespace Game;

/// <summary>
/// Raids and the windows that lead to them. Panels on top of a fight are dark and transparent, so that they don't hide it.
/// </summary>
public static partial class Styles
{
    /// <summary>
    /// Alpha 0.88 applies to the fill alone; the violet edge stays as opaque as its colour is.
    /// </summary>
    public static Style FightPlate => field ??= new() { Frame = new(Hue.Plum with { A = 0.88f }, Hue.Night with { A = 0.88f }) { Edge = Hue.Violet, Border = 2.25f, Radius = 14, Shadow = 0.9f, Gloss = 0.4f } };
    public static Style FightTime => field ??= Number with { Color = Color.White, FontSize = 40, Outline = 2.25f, Align = Anchor.Center };
    /// <summary>
    /// Differs from FightTime in colour only, so swapping the two while the clock runs leaves size,
    /// outline and alignment as they were.
    /// </summary>
    public static Style FightTimeLow => field ??= FightTime with { Color = Hue.Coral };
    public static Style FightNote => field ??= new() { Font = Fonts.Bold, FontSize = 14, Color = Hue.Haze, Outline = 1, OutlineColor = Hue.Night, Align = Anchor.Center };
    public static Style FightLoot => field ??= Number with { FontSize = 20, Outline = 1.5f, Align = Anchor.Left };
    public static Style FightPercent => field ??= Number with { FontSize = 26, Outline = 1.75f, Align = Anchor.Center };
    /// <summary>
    /// Joins two styles: text values from FlierText, and the very frame object of Flier, not a copy
    /// of it. Padding and size are its own.
    /// </summary>
    public static Style FightTip => field ??= FlierText with { Frame = Flier.Frame, Pad = new(22, 7), FontSize = 20 };
    /// <summary>
    /// Mixes two bases: the frame is derived from Close, while the values not named here, such as
    /// the font, come from Tile.
    /// </summary>
    public static Style FightEnd => field ??= Tile with { Frame = Close.Frame! with { Border = 2.75f, Radius = 16, Shadow = 1 }, FontSize = 21 };
    public static Style DamageFilling => field ??= new() { Frame = new(Hue.Coral, Hue.Crimson) { Radius = 7, Gloss = 1.3f } };

    // Cards of the crew
    public static Style UnitCard => field ??= new() { Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Lilac, Border = 2.25f, Radius = 12, Shadow = 0.9f, Gloss = 0.7f } };
    /// <summary>
    /// Built apart from UnitCard, so radius 12 is repeated here and in UnitCardEmpty. Change it in
    /// the three together, or a card's corners will jump when its state changes.
    /// </summary>
    public static Style UnitCardOn => field ??= new() { Frame = new(Hue.Gold, Hue.Amber) { Edge = Color.White, Border = 3, Radius = 12, Shadow = 1, Gloss = 0.9f } };
    public static Style UnitCardEmpty => field ??= new() { Frame = new(Hue.Slate, Hue.Dusk) { Edge = Hue.Ash, Border = 2.25f, Radius = 12, Shadow = 0.6f } };
    /// <summary>
    /// Only the three colours differ. Border 2.25, radius 12, shadow 0.9 and gloss 0.7 follow
    /// UnitCard.
    /// </summary>
    public static Style FriendCard => field ??= UnitCard with
    {
        Frame = UnitCard.Frame! with { Top = new(0x5FB8E8), Bottom = new(0x24509A), Edge = Hue.Sky },
    };
    public static Style FriendMark => field ??= new()
    {
        Frame = new(Hue.Sky, Hue.Sea) { Edge = Color.White, Border = 1.75f, Radius = 13, Shadow = 0.6f },
    };
    public static Style UnitCount => field ??= Number with { FontSize = 21, Outline = 1.75f };
    /// <summary>
    /// Outline 0 switches off the one that SmallNumber may bring along, as the small frame already
    /// sets the number apart from the card.
    /// </summary>
    public static Style UnitLevel => field ??= SmallNumber with { FontSize = 13, Outline = 0, Frame = new(Hue.Iris, Hue.Plum) { Edge = Hue.Lilac, Border = 1.25f, Radius = 7 }, Pad = new(4, 0) };

    // Possible opponents
    public static Style MapShade => field ??= new() { Frame = new(Hue.Plum with { A = 0.66f }, Hue.Night with { A = 0.88f }) };
    public static Style MapTitle => field ??= Title with { FontSize = 44, Outline = 2.5f, Color = Hue.Cream, Align = Anchor.Left };
    /// <summary>
    /// Fill and radius stay those of ItemCard; the selection shows in the gold edge, the border of
    /// 4 and the shadow.
    /// </summary>
    public static Style ItemCardOn => field ??= ItemCard with { Frame = ItemCard.Frame! with { Edge = Hue.Gold, Border = 4, Shadow = 1 } };
    /// <summary>
    /// This backdrop, DuskStage, NightStage and BossStage share radius 10 and have no edge, so one
    /// can replace another without a change of shape.
    /// </summary>
    public static Style CardStage => field ??= new() { Frame = new(new(0x7FD8F2), new(0xF7DDB4)) { Radius = 10 } };
    public static Style DuskStage => field ??= new() { Frame = new(new(0x8A5AC8), new(0xFFB48A)) { Radius = 10 } };
    public static Style NightStage => field ??= new() { Frame = new(new(0x1E2A78), new(0x8A3FA0)) { Radius = 10 } };
    public static Style CardName => field ??= Title with { FontSize = 22, Outline = 1.5f, Align = Anchor.Left };
    public static Style LootBox => field ??= new() { Frame = new(Hue.Night with { A = 0.62f }, Hue.Dusk with { A = 0.62f }) { Radius = 12 }, Pad = new(10, 6) };
    public static Style LootNumber => field ??= Number with { FontSize = 23, Align = Anchor.Left };

    // Result of a fight
    public static Style WonShade => field ??= new() { Frame = new(new Color(0x5A2A9A) { A = 0.9f }, Hue.Dusk with { A = 0.95f }) };
    /// <summary>
    /// Slightly denser than WonShade, with alpha 0.92 to 0.96 against 0.9 to 0.95, and in duller
    /// colours.
    /// </summary>
    public static Style LostShade => field ??= new() { Frame = new(new Color(0x33405E) { A = 0.92f }, new Color(0x141830) { A = 0.96f }) };
    public static Style ResultTitle => field ??= Title with { FontSize = 62, Outline = 3.25f, Color = Hue.Gold, OutlineColor = Hue.Berry };
    /// <summary>
    /// Size 62 and outline 3.25 come from ResultTitle, so both outcomes fit the same layout.
    /// </summary>
    public static Style LostTitle => field ??= ResultTitle with { Color = new(0xC9D6F2), OutlineColor = new(0x1E2848) };
    public static Style ResultPanel => field ??= new() { Frame = new(Hue.Grape with { A = 0.97f }, Hue.Plum with { A = 0.97f }) { Edge = Hue.Violet, Border = 2.75f, Radius = 18, Shadow = 1, Gloss = 0.4f }, Pad = new(16, 14) };
    public static Style ResultNumber => field ??= Number with { FontSize = 28, Outline = 1.75f, Align = Anchor.Center };

    // Health bars: green for the player's own units, red for all others
    public static Style EnergyTrough => field ??= new()
    {
        Frame = new(Hue.Night, Hue.Night) { Edge = Hue.Night, Border = 1.5f, Radius = 5 },
        Pad = new(4, 1.5f, 1.5f, 1.5f), // the level covers its left end
    };
    /// <summary>
    /// For a bar without a level in front: the left padding drops from 4 to 1.5, the border's
    /// width, so that the filling starts right at the border.
    /// </summary>
    public static Style EnergyTroughAlone => field ??= EnergyTrough with { Pad = new(1.5f) };
    public static Style EnergyLevel => field ??= SmallNumber with { FontSize = 11, Outline = 0.75f, Frame = new(Hue.Grape, Hue.Night) { Edge = Color.White, Border = 1, Radius = 7.5f } };
    public static Style EnergyValue => field ??= SmallNumber with { FontSize = 11, Outline = 1.25f };
    /// <summary>
    /// Radius 3.5 is the 5 of EnergyTrough less its padding of 1.5. Adjust it if either of these
    /// changes.
    /// </summary>
    public static Style EnergyFilling => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Radius = 3.5f, Gloss = 1 } };

    // Bosses
    public static Style BossStage => field ??= new() { Frame = new(new(0x8A2A86), new(0x2A1650)) { Radius = 10 } };
    /// <summary>
    /// Has the same border 1.5 and radius 9 as RoundOpen, so a marker keeps its shape when its
    /// round is done.
    /// </summary>
    public static Style RoundDone => field ??=
        new() { Frame = new(Hue.Gold, Hue.Amber) { Edge = Color.White, Border = 1.5f, Radius = 9, Gloss = 0.8f } };
    public static Style RoundOpen => field ??= new() { Frame = new(Hue.Night, Hue.Plum) { Edge = Hue.Violet, Border = 1.5f, Radius = 9 } };
    public static Style BossShade => field ??= new() { Frame = new(new Color(0x4A1468) { A = 0.78f }, Hue.Night with { A = 0.93f }) };
    public static Style BossTitle => field ??= Title with { FontSize = 82, Outline = 4, OutlineColor = Hue.Berry, Align = Anchor.Left };
    public static Style BossWords => field ??=
        new() { Font = Fonts.Text, FontSize = 25, Color = Hue.Paper, Outline = 1.25f, OutlineColor = Hue.Night };

    // Jobs
    public static Style DoneTag =>
        field ??= NameTag with
        {
            Frame = new(Hue.Lime, Hue.Leaf) { Edge = Color.White, Border = 2, Radius = 12, Shadow = 0.8f, Gloss = 0.8f },
            OutlineColor = Hue.Night
        };
    public static Style JobTitle => field ??= Title with { FontSize = 31, Outline = 2, Color = Hue.Cream };
    /// <summary>
    /// The three job bubbles derive from CollectBubble side by side, not from one another. Edge,
    /// border and radius are changed for them together in CollectBubble, but an edit to this one
    /// doesn't reach the other two.
    /// </summary>
    public static Style JobBubble => field ??=
        CollectBubble with { Frame = CollectBubble.Frame! with { Top = Hue.Gold, Bottom = Hue.Amber } };
    public static Style JobBubbleDone => field ??=
        CollectBubble with { Frame = CollectBubble.Frame! with { Top = Hue.Lime, Bottom = Hue.Leaf } };
    public static Style JobBubbleLocked => field ??=
        CollectBubble with { Frame = CollectBubble.Frame! with { Top = Hue.Violet, Bottom = Hue.Grape } };

    // Reports and replays of past fights
    public static Style WonEdge => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Radius = 6 } };
    public static Style LostEdge => field ??= new() { Frame = new(Hue.Coral, Hue.Crimson) { Radius = 6 } };
    public static Style Outcome => field ??= Title with { FontSize = 23, Outline = 1.5f, Align = Anchor.Left };
    public static Style AwayHeadline => field ??= Title with { FontSize = 27, Color = Hue.Cream, Align = Anchor.Left };
    public static Style LostNumber => field ??= Number with { FontSize = 24, Color = Hue.Coral, Align = Anchor.Left };
    /// <summary>
    /// The same colour at top and bottom gives a flat fill, with no edge or radius set.
    /// </summary>
    public static Style MovieBar => field ??= new() { Frame = new(Hue.Night, Hue.Night) };
    public static Style ReplayTitle => field ??= Title with { FontSize = 32, Color = Hue.Coral };
    public static Style RecordLight => field ??=
        new() { Frame = new(Hue.Coral, Hue.Crimson) { Edge = Color.White, Border = 1.5f, Radius = 8 } };
}
