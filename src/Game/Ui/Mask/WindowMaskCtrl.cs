namespace Game;

/// <summary>
/// Darkens a layer and blocks input to it. The mask is directly behind the topmost
/// window that needs one. When this window closes, the mask moves behind the next one.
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

    /// <summary>The window in front of the mask. Kept after the window was destroyed, until the mask has been notified.</summary>
    ClosableWindowCtrl? _parentWindow;

    /// <summary>The window in front of the mask, or null.</summary>
    public ClosableWindowCtrl? Window => _parentWindow.OrNull();

    public void Show(ClosableWindowCtrl parentWindow)
    {
        _parentWindow = parentWindow;
        parentWindow.WindowMask = this;
        MoveBelowWindow();
        PrepareForShowWindow();
        (Node.Active, Node.Touchable) = (true, true);
        _animator.Trigger("Show");
    }

    /// <summary>Called when a window begins to close.</summary>
    public void OnWindowClose(ClosableWindowCtrl win)
    {
        if (win != _parentWindow) return;
        if (FindNext(win) is { } next) Show(next);
        else
        {
            _parentWindow = null;
            Node.Touchable = false; // the player can use what is behind the mask while it fades out
            _animator.Trigger("Hide");
        }
    }

    public void OnClickMask() => _parentWindow?.OnClickWindowMask();

    public virtual void OnFinishHideAnimation() => Node.Active = false;

    /// <summary>Called when the mask has been moved behind a window, before it is shown.</summary>
    protected virtual void PrepareForShowWindow() { }

    protected void MoveBelowWindow()
    {
        if (_parentWindow.OrNull() is not { Node.Index: var window }) return;
        Node.Index = Node.Index < window ? window - 1 : window;
    }

    /// <summary>True if another open window needs a mask.</summary>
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
