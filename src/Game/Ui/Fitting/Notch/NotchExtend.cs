namespace Game;

/// <summary>Selects the sides that extend to the edge of the screen.</summary>
public abstract class NotchSides
{
    public bool left = true, right = true, top = true, bottom = true;

    /// <summary>Returns the extended edges. Sides that are not selected keep their value.</summary>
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
    /// <summary>A box that clips its content.</summary>
    public required Box mask;

    internal void Apply(Edges insets) => mask.ClipPad = Extend(mask.ClipPad, insets);
}

/// <summary>Extends parts of a window from the safe area to the edge of the screen, for example backdrops and scrollable lists.</summary>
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
