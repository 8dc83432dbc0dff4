namespace Game;

/// <summary>Windows for purchases, rewards and stories.</summary>
public static partial class Styles
{
    /// <summary>The most important number of a window.</summary>
    public static Style Amount => field ??= Title with { FontSize = 30, Outline = 2, OutlineColor = Hue.Night };

    /// <summary>For achievements and tasks with a reward that can be collected.</summary>
    public static Style ReadyCard => field ??= new() { Frame = new(Hue.Violet, Hue.Iris) { Edge = Hue.Gold, Border = 2.75f, Radius = 12 } };

    /// <summary>For buttons that only show a price in diamonds.</summary>
    public static Style BigPrice => field ??= Diamonds with { FontSize = 32 };

    // Water behind and in front of a boat
    public static Style Sea => field ??= new() { Frame = new(new Color(0x3FA8E8) { A = 0.92f }, new Color(0x1B1A5C) { A = 0.97f }) };
    public static Style SeaFront => field ??= new() { Frame = new(new Color(0x6FD8FF) { A = 0.5f }, new Color(0x3A8FDC) { A = 0 }) };

    // Chat
    public static Style ChatBubble => field ??= Bubble with { Frame = Bubble.Frame! with { Border = 2, Radius = 16 }, Pad = new(16, 8) };
    public static Style MyChatBubble => field ??= ChatBubble with { Frame = ChatBubble.Frame! with { Top = Hue.Cream, Bottom = Hue.Gold } };
}
