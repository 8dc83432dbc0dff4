namespace Game;

/// <summary>Shares out a width, by itself or when it is told to.</summary>
public abstract class WidthFitter : ScreenFitter
{
    public bool stretchAutomatically = true;

    public abstract void Stretch();

    protected override void Fit(Vector2 screen)
    {
        if (stretchAutomatically) Stretch();
    }
}

/// <summary>Takes a part of the room beside it, but not more than so much.</summary>
public sealed class RectTransformAutoStretchCtrl : WidthFitter
{
    public float stretchRange = 1, maxStretchWidth = 1000;

    /// <summary>Whose width counts; its parent's when there is none.</summary>
    public Box? referenceRect;

    public override void Stretch() =>
        Node.Width = MathF.Min(maxStretchWidth, ((referenceRect ?? Node.Parent as Box)?.Size.X ?? App.Screen.Size.X) * stretchRange);
}

/// <summary>The same for a box and others that shall be as wide as it is.</summary>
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

    /// <summary>Its part of the whole width.</summary>
    public float splitRange;

    public float maxStretchWidth = 9999;
}

/// <summary>Divides its own width among several boxes.</summary>
public sealed class ScreenSplitCtrl : WidthFitter
{
    public IReadOnlyList<ScreenSplitConfiguration> contents = [];

    public override void Stretch()
    {
        foreach (var part in contents) part.rect.Width = MathF.Min(part.maxStretchWidth, Node.Size.X * part.splitRange);
    }
}
