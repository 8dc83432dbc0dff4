/*
 * Defines the looks of labels and bubbles over the scene, mostly by copying a style from another
 * part of the class and replacing a few values. What is not replaced follows the base, so a change
 * to Mark, Name, Title or Bubble reaches these styles too.
 */
namespace Game;

/// <summary>Labels and speech bubbles above buildings and people.</summary>
public static partial class Styles
{
    public static Style CollectBubble => field ??= new() { Frame = new(Hue.Cream, Hue.Gold) { Edge = Color.White, Border = 3, Radius = 31, Shadow = 1, Gloss = 0.8f } };
    public static Style BuildingInfo => field ??= Mark with { Pad = new(6, 2) };
    public static Style TrainingInfo => field ??= BuildingInfo with { Frame = new(Hue.Lime, Hue.Leaf) { Edge = Color.White, Border = 1.75f, Radius = 10, Shadow = 0.8f, Gloss = 0.8f } };
    public static Style Tag => field ??= Name with { FontSize = 16, Outline = 1, OutlineColor = Hue.Night, Align = Anchor.Center };
    public static Style BarLevel => field ??= Tag with { FontSize = 17, Color = Hue.Cream, Outline = 1.5f };
    /// <summary>
    /// Setting Frame replaces the whole frame, so Bubble's is copied first to keep its colours,
    /// edge and shadow.
    /// </summary>
    public static Style StreetTalk => field ??= Bubble with { Frame = Bubble.Frame! with { Border = 2, Radius = 12 }, Pad = new(10, 5) };
    public static Style StreetWords => field ??= BubbleHint with { Color = Hue.Plum };
    public static Style RoofGain => field ??= Title with { FontSize = 26, Color = Hue.Cream };
}
