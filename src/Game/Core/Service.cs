namespace Game;

/// <summary>
/// Base class of services, of which the running game has one instance each: <c>X.instance</c>. <see cref="Main"/> creates them
/// in a defined order. In tests of single windows, they are created when they are first used. A reload creates new instances.
/// </summary>
public abstract class Service<T> : IDestroyable where T : Service<T>, new()
{
    protected Service() => Single<T>.It = (T)this;

    public static T instance => Single<T>.It ?? new T();

    public bool IsGone => false;
}
