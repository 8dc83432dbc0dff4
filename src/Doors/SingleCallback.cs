namespace Doors;

/// <summary>A callback for an answer from outside. It is called once: with the first answer, or with a default after a timeout.</summary>
public sealed class SingleCallback<T>
{
    Action<T>? _then;

    /// <param name="patience">Timeout in seconds of game time, which stops while the game is in the background of a phone.</param>
    /// <param name="silence">Answer after the timeout.</param>
    public SingleCallback(Action<T> then, float patience, T silence)
    {
        _then = then;
        Main.instance?.After(patience, () => Answer(silence));
    }

    public bool IsAnswered => _then is null;

    /// <returns>False if there already was an answer.</returns>
    public bool Answer(T answer)
    {
        if (_then is not { } then) return false;
        _then = null;
        then(answer);
        return true;
    }
}
