using System.Collections.Concurrent;

namespace Engine;

/// <summary>Queue of actions from other threads. They run during a frame of the game, in the order in which they were added.</summary>
sealed class Inbox : IDisposable
{
    readonly ConcurrentQueue<Action> _arrived = new();
    readonly CancellationTokenSource _end = new();

    /// <summary>Cancelled when the game ends. Background work has to stop then.</summary>
    public CancellationToken End => _end.Token;

    /// <summary>Adds an action. Can be called from any thread.</summary>
    public void Post(Action action) => _arrived.Enqueue(action);

    public void HandOut()
    {
        for (int left = _arrived.Count; left > 0 && _arrived.TryDequeue(out var action); left--) action();
    }

    public void Dispose() => _end.Cancel();
}
