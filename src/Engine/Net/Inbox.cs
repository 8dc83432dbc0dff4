using System.Collections.Concurrent;

namespace Engine;

/// <summary>What other threads have for the game. It is handed out within a step, in the order in which it arrived.</summary>
sealed class Inbox : IDisposable
{
    readonly ConcurrentQueue<Action> _arrived = new();
    readonly CancellationTokenSource _end = new();

    /// <summary>Ends with the game. Work that goes on elsewhere has to end with it too.</summary>
    public CancellationToken End => _end.Token;

    /// <summary>From any thread.</summary>
    public void Post(Action action) => _arrived.Enqueue(action);

    public void HandOut()
    {
        for (int left = _arrived.Count; left > 0 && _arrived.TryDequeue(out var action); left--) action();
    }

    public void Dispose() => _end.Cancel();
}
