using System.Numerics;

namespace Engine;

/// <summary>
/// A smooth curve through points. A position on it is given as a fraction of its
/// length, so that movement has an even speed. Reusing the object allocates no memory.
/// </summary>
public sealed class Spline
{
    /// <summary>Number of straight segments by which the curve between two points is measured.</summary>
    const int Pieces = 8;

    readonly List<Vector3> _points = [];

    /// <summary>Distance from the start of the curve to the end of each segment.</summary>
    readonly List<float> _lengths = [];

    public float Length => _lengths.Count == 0 ? 0 : _lengths[^1];

    /// <summary>Replaces the curve by one through these points.</summary>
    public void Through(List<Vector3> points)
    {
        _points.Clear();
        _points.AddRange(points);
        _lengths.Clear();
        float length = 0;
        for (int i = 0; i < (_points.Count - 1) * Pieces; i++)
            _lengths.Add(length += Vector3.Distance(Between(i / Pieces, i % Pieces / (float)Pieces),
                Between(i / Pieces, (i % Pieces + 1) / (float)Pieces)));
    }

    /// <summary>Returns a point on the curve.</summary>
    /// <param name="part">Fraction of the curve's length, from 0 to 1.</param>
    public Vector3 At(float part)
    {
        if (_lengths.Count == 0) return _points.Count == 0 ? default : _points[0];
        float along = Math.Clamp(part, 0, 1) * Length;
        int piece = _lengths.BinarySearch(along);
        piece = Math.Min(piece < 0 ? ~piece : piece, _lengths.Count - 1);
        float from = piece == 0 ? 0 : _lengths[piece - 1], size = _lengths[piece] - from;
        return Between(piece / Pieces, (piece % Pieces + (size > 0 ? (along - from) / size : 0)) / Pieces);
    }

    /// <summary>Returns the direction of the curve at this point. The vector is not normalized.</summary>
    /// <param name="part">Fraction of the curve's length, from 0 to 1.</param>
    public Vector3 Towards(float part)
    {
        const float Step = 0.002f;
        part = Math.Clamp(part, Step, 1 - Step);
        return At(part + Step) - At(part - Step);
    }

    /// <summary>
    /// Returns a point between two neighbouring points. The first and last points are used twice, so that the curve starts and ends there.
    /// </summary>
    Vector3 Between(int point, float t)
    {
        Vector3 a = _points[Math.Max(0, point - 1)], b = _points[point],
            c = _points[point + 1], d = _points[Math.Min(_points.Count - 1, point + 2)];
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
