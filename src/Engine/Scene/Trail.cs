using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Dark lines on the ground, such as tyre marks. The oldest parts fade first.</summary>
public sealed class Trail : Node
{
    readonly List<TrailPoint> _points = new(64);

    public float Width { get; init; } = 0.07f;

    public Color Color { get; init; } = new(0.1f, 0.08f, 0.14f, 0.6f);

    /// <summary>Seconds for which each part of a line is visible.</summary>
    public float Seconds { get; init; } = 8;

    public ReadOnlySpan<TrailPoint> Points => CollectionsMarshal.AsSpan(_points);

    /// <summary>Adds a point to the line.</summary>
    /// <param name="ground">X and z in the world.</param>
    /// <param name="begins">True begins a new line.</param>
    public void Add(Vector2 ground, bool begins = false)
    {
        int faded = 0;
        while (faded < _points.Count && StrengthOf(_points[faded]) == 0) faded++;
        _points.RemoveRange(0, faded);
        _points.Add(new(ground, App!.Clock.Time, begins));
    }

    public void Clear() => _points.Clear();

    /// <summary>Returns the remaining opacity at a point, from 0 to 1.</summary>
    public float StrengthOf(TrailPoint point) => Math.Clamp((float)(point.Time + Seconds - App!.Clock.Time) / 2, 0, 1);

    protected override void OnActivityChanged() => App!.Scene.Join(this, ActiveInTree);
}

public readonly record struct TrailPoint(Vector2 At, double Time, bool Begins);
