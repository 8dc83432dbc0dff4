using System.Numerics;

namespace Engine;

/// <summary>Colours laid on the ground, below whatever stands there.</summary>
public sealed class Marks : Node
{
    public List<Mark> All { get; } = [];

    /// <summary>Laid over what stands there too; only what has been chosen covers them.</summary>
    public bool IsOnTop { get; init; }

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);
}

/// <param name="Area">In x and z of the ground.</param>
public readonly record struct Mark(Rect Area, Color Color)
{
    /// <summary>The side at which it runs to a point, such as (1, 0) for that with the highest x. None: it fills its area.</summary>
    public Vector2 Tip { get; init; }
}
