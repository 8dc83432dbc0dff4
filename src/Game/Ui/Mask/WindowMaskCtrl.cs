namespace Game;

/// <summary>
/// Darkens a layer and keeps the pointer off it. It lies right below the uppermost window that asks for one, and follows
/// when that window goes.
/// </summary>
public class WindowMaskCtrl : Component<Box>
{
    static readonly Motion Fade = new()
    {
        ["Show"] = new Clip(0.2f, new Track(Channel.Alpha, Track.Now, 1)),
        ["Hide"] = new Clip(0.16f,
            new Track(Channel.Alpha, Track.Now, 0)).AtEnd<WindowMaskCtrl>(static mask => mask.OnFinishHideAnimation()),
    };

    Animator _animator = null!;

    /// <summary>Also once it is gone: until the mask has been told, it lies there.</summary>
    ClosableWindowCtrl? _parentWindow;

    /// <summary>The one it lies under.</summary>
    public ClosableWindowCtrl? Window => _parentWindow.OrNull();

    public void Show(ClosableWindowCtrl parentWindow)
    {
        _parentWindow = parentWindow;
        parentWindow.WindowMask = this;
        LieBelowWindow();
        PrepareForShowWindow();
        (Node.Active, Node.Touchable) = (true, true);
        _animator.Trigger("Show");
    }

    /// <summary>A window has begun to leave.</summary>
    public void OnWindowClose(ClosableWindowCtrl win)
    {
        if (win != _parentWindow) return;
        if (FindNext(win) is { } next) Show(next);
        else
        {
            _parentWindow = null;
            Node.Touchable = false; // what is behind it can be used while it fades
            _animator.Trigger("Hide");
        }
    }

    public void OnClickMask() => _parentWindow?.OnClickWindowMask();

    public virtual void OnFinishHideAnimation() => Node.Active = false;

    /// <summary>It lies where it belongs, and is about to be seen there.</summary>
    protected virtual void PrepareForShowWindow() { }

    protected void LieBelowWindow()
    {
        if (_parentWindow.OrNull() is not { Node.Index: var window }) return;
        Node.Index = Node.Index < window ? window - 1 : window;
    }

    /// <summary>Another window that needs a mask stands below this one.</summary>
    protected bool HasOpenWindowBelow() => _parentWindow is { } window && FindNext(window) is not null;

    protected override void OnCreate() => _animator = Node.Attach(new Animator { Motion = Fade, RealTime = true });

    ClosableWindowCtrl? FindNext(ClosableWindowCtrl closing)
    {
        var windows = Node.Parent!.Children;
        for (int i = windows.Length - 1; i >= 0; i--)
        {
            if (windows[i].Active && windows[i].Get<ClosableWindowCtrl>() is { } window && window != closing
                && !window.IsWindowCloseCalled() && window.GetOptions() is { hasMask: true }) return window;
        }
        return null;
    }
}
