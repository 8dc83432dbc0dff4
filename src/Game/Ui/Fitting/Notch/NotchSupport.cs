namespace Game;

/// <summary>Adapts a whole window: its content stays within the safe area, and its backdrop extends to the edge of the screen.</summary>
public sealed class NotchSupport : NotchFitter
{
    Edges[] _backgrounds = [], _clips = [];
    Vector2[] _items = [];

    public IReadOnlyList<Box> SafeArea = [], Backgrounds = [], ClipMasks = [];

    /// <summary>Boxes that ignore the right inset: they are moved to the right by its width.</summary>
    public IReadOnlyList<Box> SkipRightSidePaddingItems = [];

    /// <summary>True if the backdrop does not extend beyond the right and upper edges of the window.</summary>
    public bool IsMetroWindow;

    protected override void OnCreate()
    {
        _backgrounds = [.. Backgrounds.Select(static box => box.Margin)];
        _clips = [.. ClipMasks.Select(static box => box.ClipPad)];
        _items = [.. SkipRightSidePaddingItems.Select(static box => box.Offset)];
        base.OnCreate();
    }

    /// <summary>Always starts from the original values, so that repeated changes of the screen don't add up.</summary>
    protected override void Fit(Edges insets)
    {
        var screen = App.Screen.Pixels / App.Screen.PixelsPerUnit; // the screen's own size is only updated by the next layout
        foreach (var box in SafeArea)
            box.Anchor = new(insets.Left / screen.X, insets.Bottom / screen.Y, 1 - insets.Right / screen.X, 1 - insets.Top / screen.Y);
        var behind = IsMetroWindow ? insets with { Right = 0, Top = 0 } : insets;
        for (int i = 0; i < _backgrounds.Length; i++) Backgrounds[i].Margin = Widen(_backgrounds[i], behind);
        for (int i = 0; i < _clips.Length; i++) ClipMasks[i].ClipPad = Widen(_clips[i], insets);
        for (int i = 0; i < _items.Length; i++) SkipRightSidePaddingItems[i].Offset = _items[i] + new Vector2(insets.Right, 0);

        static Edges Widen(Edges from, Edges by) =>
            new(from.Left - by.Left, from.Top - by.Top, from.Right - by.Right, from.Bottom - by.Bottom);
    }
}
