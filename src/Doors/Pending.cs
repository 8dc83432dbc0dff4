namespace Doors;

/// <summary>Somebody waits for an answer from outside. He gets one, once: the first that comes, or what silence means.</summary>
public sealed class Pending<T>
{
    Action<T>? _then;

    /// <param name="patience">Seconds of the game; on phones it stands still while something else covers it.</param>
    public Pending(Action<T> then, float patience, T silence)
    {
        _then = then;
        Main.instance?.After(patience, () => Answer(silence));
    }

    public bool IsAnswered => _then is null;

    /// <returns>False when he has been answered before.</returns>
    public bool Answer(T answer)
    {
        if (_then is not { } then) return false;
        _then = null;
        then(answer);
        return true;
    }
}
