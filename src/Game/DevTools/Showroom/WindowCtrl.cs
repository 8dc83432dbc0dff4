namespace Game;

/// <summary>Opens with its show clip as soon as it is made, and ends with its hide clip.</summary>
public abstract class WindowCtrl : Component<Box>
{
    Animator _animator = null!;

    /// <summary>Told once, when the window has left the screen.</summary>
    public Signal<WindowCtrl> Closed;

    public bool IsShown { get; private set; }

    public void Close() => _animator.Trigger("hide");

    public virtual void OnShown() => IsShown = true;

    public virtual void OnHidden()
    {
        Closed.Raise(this);
        Node.Destroy();
    }

    protected override void OnCreate()
    {
        _animator = Node.Attach(new Animator { Motion = Motions.Shaded, RealTime = true });
        _animator.Trigger("show");
    }

    protected override void OnUpdate()
    {
        if (App.Keys.WentUp(Key.Escape)) Close();
    }
}
