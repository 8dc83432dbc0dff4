using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Dark lines on the ground, such as tyres leave. They fade from their beginning on.</summary>
public sealed class Trail : Node
{
    readonly List<TrailPoint> _points = new(64);

    public float Width { get; init; } = 0.07f;

    public Color Color { get; init; } = new(0.1f, 0.08f, 0.14f, 0.6f);

    /// <summary>That each piece can be seen.</summary>
    public float Seconds { get; init; } = 8;

    public ReadOnlySpan<TrailPoint> Points => CollectionsMarshal.AsSpan(_points);

    /// <param name="ground">In x and z of the world.</param>
    /// <param name="begins">A new line.</param>
    public void Add(Vector2 ground, bool begins = false)
    {
        int faded = 0;
        while (faded < _points.Count && StrengthOf(_points[faded]) == 0) faded++;
        _points.RemoveRange(0, faded);
        _points.Add(new(ground, App!.Clock.Time, begins));
    }

    public void Clear() => _points.Clear();

    /// <summary>How much of its colour is left at a point, from 0 to 1.</summary>
    public float StrengthOf(TrailPoint point) => Math.Clamp((float)(point.Time + Seconds - App!.Clock.Time) / 2, 0, 1);

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);
}

public readonly record struct TrailPoint(Vector2 At, double Time, bool Begins);
