namespace Game;

/// <summary>Base class of components that distribute a width, automatically or on request.</summary>
public abstract class WidthFitter : ScreenFitter
{
    public bool stretchAutomatically = true;

    public abstract void Stretch();

    protected override void Fit(Vector2 screen)
    {
        if (stretchAutomatically) Stretch();
    }
}

/// <summary>Uses a fraction of the width of its parent or another box, up to a maximum.</summary>
public sealed class RectTransformAutoStretchCtrl : WidthFitter
{
    public float stretchRange = 1, maxStretchWidth = 1000;

    /// <summary>Box whose width is used; null for the parent.</summary>
    public Box? referenceRect;

    public override void Stretch() =>
        Node.Width = MathF.Min(maxStretchWidth, ((referenceRect ?? Node.Parent as Box)?.Size.X ?? App.Screen.Size.X) * stretchRange);
}

/// <summary>Uses a fraction of the width of its parent, and applies the same width to other boxes.</summary>
public sealed class LayoutElementAutoStretchCtrl : WidthFitter
{
    public float stretchRange = 1, maxStretchWidth = 1000;
    public IReadOnlyList<Box> childLayouts = [];

    public override void Stretch()
    {
        if (Node.Parent is not Box parent) return;
        Node.Width = MathF.Min(maxStretchWidth, parent.Size.X * stretchRange);
        foreach (var child in childLayouts) child.Width = Node.Width;
    }
}

public sealed class ScreenSplitConfiguration
{
    public required Box rect;

    /// <summary>Fraction of the total width.</summary>
    public float splitRange;

    public float maxStretchWidth = 9999;
}

/// <summary>Distributes its own width among several boxes.</summary>
public sealed class ScreenSplitCtrl : WidthFitter
{
    public IReadOnlyList<ScreenSplitConfiguration> contents = [];

    public override void Stretch()
    {
        foreach (var part in contents) part.rect.Width = MathF.Min(part.maxStretchWidth, Node.Size.X * part.splitRange);
    }
}
