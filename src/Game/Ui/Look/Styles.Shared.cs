/*
 * Defines the looks of components that several screens use: prices, cards, level marks and compact
 * buttons. Some are built from scratch, others copy a base style such as Number, Caption, Level or
 * Bar and override what differs. The compact buttons pass a full-size button through Small, so
 * they keep its colours and follow changes to it.
 */
namespace Game;

/// <summary>Shared components, such as prices, cards and tiles.</summary>
public static partial class Styles
{
    /// <summary>Text colour of prices that the player can't pay.</summary>
    public static Color Missing => Hue.Coral;

    public static Style PriceTag => field ??= new() { Frame = new(Hue.Night with { A = 0.75f }, Hue.Dusk with { A = 0.75f }) { Radius = 14 }, Pad = new(8, 0, 11, 0) };
    /// <summary>
    /// Number is aligned right, so the alignment has to be overridden here.
    /// </summary>
    public static Style Price => field ??= Number with { FontSize = 20, Align = Anchor.Left };
    public static Style ButtonCaption => field ??= Caption with { FontSize = 17, Outline = 1.5f };
    public static Style CounterBar => field ??= Bar with { Pad = new(3.5f) };
    /// <summary>
    /// Level's radius of 32 and border of 3 suit its text size of 39 and do not shrink with the
    /// font, so they are reduced here by hand. The colours, gloss and font stay those of Level.
    /// </summary>
    public static Style SmallLevel => field ??= Level with { FontSize = 13, Outline = 1, Frame = Level.Frame! with { Border = 1.5f, Radius = 12, Shadow = 0.4f } };

    /// <summary>Frame around a portrait. Its colour depends on the player's talent.</summary>
    public static Style PortraitEdge => field ??= new() { Frame = new(Color.Clear, Color.Clear) { Edge = Hue.Lilac, Border = 2.25f, Radius = 9 } };

    public static Style Reward => field ??= new() { Frame = new(Hue.Violet, Hue.Grape) { Edge = Hue.Lilac, Border = 2, Radius = 13, Shadow = 0.6f, Gloss = 0.6f } };
    public static Style ItemCard => field ??= new() { Frame = new(Hue.Violet, Hue.Iris) { Edge = Hue.Lilac, Border = 2.25f, Radius = 14, Shadow = 0.8f, Gloss = 0.7f } };
    /// <summary>
    /// Border, radius and shadow equal those of ItemCard, so a card keeps its shape when it changes
    /// between the two.
    /// </summary>
    public static Style LockedCard => field ??= new() { Frame = new(Hue.Ash, Hue.Slate) { Edge = Hue.Ash, Border = 2.25f, Radius = 14, Shadow = 0.8f } };
    public static Style CardCount => field ??= Number with { FontSize = 16, Outline = 1.25f };
    public static Style CardLock => field ??= Caption with { FontSize = 16, Frame = new(Hue.Ash, Hue.Ash) { Edge = Hue.Slate, Border = 2, Radius = 9 }, Pad = new(6, 0) };

    /// <summary>Green mark on completed or collected things.</summary>
    public static Style Seal => field ??= new() { Frame = new(Hue.Lime, Hue.Leaf) { Edge = Color.White, Border = 1.75f, Radius = 13, Shadow = 0.5f, Gloss = 0.8f }, Pad = new(5) };

    // Small buttons for rows
    public static Style SmallGo => field ??= Small(Go);
    public static Style SmallGold => field ??= Small(Gold);
    public static Style SmallPlain => field ??= Small(Plain);
    public static Style SmallDanger => field ??= Small(Danger);
    /// <summary>
    /// Comes straight from Press and not from Small, so it has the full button size. BigPrice
    /// enlarges its text further.
    /// </summary>
    public static Style Diamonds => field ??= Press(Hue.Sky, Hue.Sea, Hue.Navy);

    /// <summary>
    /// Expects a style that has a frame, as those from Press do; a null frame would throw here. The
    /// bottom padding equals Lip, 3.5 for both, just as Press pairs 4.5 with 4.5, so change them
    /// together.
    /// </summary>
    static Style Small(Style button) => button with
    {
        Frame = button.Frame! with { Border = 2, Radius = 9, Lip = 3.5f, Shadow = 0.6f },
        Pad = new(10, 0, 10, 3.5f), FontSize = 19, Outline = 1.5f,
    };

    /// <summary>Background of the component gallery.</summary>
    public static Style GalleryPage => field ??= new() { Frame = new(Hue.Grape, Hue.Plum) };
}
