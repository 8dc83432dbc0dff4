using System.Numerics;

namespace Engine;

/// <summary>
/// A request for a path. Units that walk often keep one object: a new request
/// replaces the previous one and allocates no memory. Routines can wait for it.
/// </summary>
/// <param name="then">Called with the result of each request, unless the request was cancelled or replaced.</param>
public sealed class PathRequest(Action<Way> then) : IWork
{
    int _question; // number of the current request; older ones are ignored

    public bool IsRunning { get; private set; }

    internal Vector3 From { get; private set; }
    internal Vector3 To { get; private set; }

    /// <summary>The initial capacity is sufficient for all but the longest paths, so that the list rarely grows.</summary>
    internal List<Vector3> Corners { get; } = new(24);

    /// <summary>Cancels the request. Its callback is not called.</summary>
    public void Cancel() => IsRunning = false;

    internal int Begin(Vector3 from, Vector3 to)
    {
        (From, To, IsRunning) = (from, to, true);
        return ++_question;
    }

    internal bool IsWaitingFor(int question) => IsRunning && question == _question;

    internal void Finish(Way way)
    {
        IsRunning = false;
        try { then(way); } catch (Exception error) { App.Report("A way was told", error); }
    }
}

/// <summary>A path across a <see cref="WalkMap"/>.</summary>
/// <param name="Failed">True if the map has no open cell at all.</param>
/// <param name="Corners">Start, end and turning points of the path. Valid until the same search is used again.</param>
public readonly record struct Way(bool Failed, List<Vector3> Corners);
