namespace Game;

/// <summary>
/// Something that the running game has one of, reached as <c>X.instance</c>. Start-up makes the services in their order; a
/// window that is tried out alone gets those it asks for. A reload begins with new ones.
/// </summary>
public abstract class Service<T> : IMortal where T : Service<T>, new()
{
    protected Service() => Single<T>.It = (T)this;

    public static T instance => Single<T>.It ?? new T();

    public bool IsGone => false;
}
