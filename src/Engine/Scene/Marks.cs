using System.Numerics;

namespace Engine;

/// <summary>Coloured areas on the ground, below everything that stands there.</summary>
public sealed class Marks : Node
{
    public List<Mark> All { get; } = [];

    /// <summary>Draws the marks over the things, too. Only things with <see cref="Thing.IsOnTop"/> cover them.</summary>
    public bool IsOnTop { get; init; }

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);
}

/// <param name="Area">In x and z.</param>
public readonly record struct Mark(Rect Area, Color Color)
{
    /// <summary>
    /// Direction in which the mark ends in a point, such as (1, 0) for the side with the highest x. Zero for a rectangle.
    /// </summary>
    public Vector2 Tip { get; init; }
}
