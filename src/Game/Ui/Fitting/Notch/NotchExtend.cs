namespace Game;

/// <summary>Which sides reach out to the edge of the screen.</summary>
public abstract class NotchSides
{
    public bool left = true, right = true, top = true, bottom = true;

    /// <summary>The sides that do not take part stay as they are.</summary>
    protected Edges Extend(Edges from, Edges insets) =>
        new(left ? -insets.Left : from.Left, top ? -insets.Top : from.Top,
            right ? -insets.Right : from.Right, bottom ? -insets.Bottom : from.Bottom);
}

public sealed class ExtendRect : NotchSides
{
    public required Box rect;

    internal void Apply(Edges insets) => rect.Margin = Extend(rect.Margin, insets);
}

public sealed class ExtendMask : NotchSides
{
    /// <summary>A box that clips.</summary>
    public required Box mask;

    internal void Apply(Edges insets) => mask.ClipPad = Extend(mask.ClipPad, insets);
}

/// <summary>
/// Lets parts of something that stays within the safe area reach out of it again: backdrops, and lists that run off the screen.
/// </summary>
public sealed class NotchExtend : NotchFitter
{
    public IReadOnlyList<ExtendRect> extendRects = [];
    public IReadOnlyList<ExtendMask> extendMasks = [];

    protected override void Fit(Edges insets)
    {
        foreach (var part in extendRects) part.Apply(insets);
        foreach (var part in extendMasks) part.Apply(insets);
    }
}
