namespace Game;

/// <summary>Fits a whole window: its content stays within the safe area, its backdrop reaches to the edge of the screen.</summary>
public sealed class NotchSupport : NotchFitter
{
    Edges[] _backgrounds = [], _clips = [];
    Vector2[] _items = [];

    public IReadOnlyList<Box> SafeArea = [], Backgrounds = [], ClipMasks = [];

    /// <summary>They move to the right by what is taken away there.</summary>
    public IReadOnlyList<Box> SkipRightSidePaddingItems = [];

    /// <summary>Its backdrop ends at the right and at the top where the window does.</summary>
    public bool IsMetroWindow;

    protected override void OnCreate()
    {
        _backgrounds = [.. Backgrounds.Select(static box => box.Margin)];
        _clips = [.. ClipMasks.Select(static box => box.ClipPad)];
        _items = [.. SkipRightSidePaddingItems.Select(static box => box.Offset)];
        base.OnCreate();
    }

    /// <summary>Always from where they were at first: another change of the screen adds nothing to the one before.</summary>
    protected override void Fit(Edges insets)
    {
        var screen = App.Screen.Pixels / App.Screen.PixelsPerUnit; // it is laid out later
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
