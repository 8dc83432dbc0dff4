using System.Numerics;

namespace Engine;

/// <summary>
/// Asks for ways, one at a time. Whoever walks much keeps one of his own: a new question takes the place of the last one, and
/// costs no memory. A routine can wait for it.
/// </summary>
/// <param name="then">Told each way that was found; not those that were taken back.</param>
public sealed class Search(Action<Way> then) : IWork
{
    int _question;

    public bool IsRunning { get; private set; }

    internal Vector3 From { get; private set; }
    internal Vector3 To { get; private set; }

    /// <summary>With room for all but the longest ways, so that it does not grow again and again.</summary>
    internal List<Vector3> Corners { get; } = new(24);

    /// <summary>It is not told any more.</summary>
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

/// <param name="Failed">Nothing near either end is open.</param>
/// <param name="Corners">Where it turns, with both ends. Good until the same search begins again.</param>
public readonly record struct Way(bool Failed, List<Vector3> Corners);
