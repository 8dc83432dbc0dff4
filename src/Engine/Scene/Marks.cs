namespace Engine;

/// <summary>Colours laid on the ground, below whatever stands there.</summary>
public sealed class Marks : Node
{
    public List<Mark> All { get; } = [];

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);
}

/// <param name="Area">In x and z of the ground.</param>
public readonly record struct Mark(Rect Area, Color Color);
