namespace Game;

/// <summary>
/// Menus that lead to each other and back. There is no queue: a new one takes the place of the one on the screen, which is built
/// again from its options when the player goes back. Closing one leaves all of them.
/// </summary>
public sealed class MetroOverlayManager() : OverlayLayer<MetroOverlayManager>(BackKeyTurn.MetroWindow)
{
    readonly record struct Visited(Template<ClosableWindowCtrl> Prefab, ClosableWindowOptions Options);

    static readonly Motion Slide = new()
    {
        ["hide"] = new Clip(0.25f, new(Channel.X, Track.Now, -Way, Ease.QuadIn), new(Channel.Alpha, Track.Now, 0)),
        ["show"] = new Clip(0.3f, new(Channel.X, Track.Now, 0), new(Channel.Alpha, Track.Now, 1)),
    };

    /// <summary>Units to the left, out of the widest screen.</summary>
    const float Way = 1600;

    readonly List<Visited> _visited = []; // the last is on the screen
    Animator _animator = null!;
    bool _hideState;

    public ClosableWindowCtrl? ActiveMetroWindow { get => field.OrNull(); private set; }

    protected override Template<WindowMaskCtrl> Mask => Templates.WindowMaskBlur;

    public override bool TakesBackKey => ActiveMetroWindow is not null;

    /// <summary>How many one can go back, the one on the screen included.</summary>
    public override int GetWindowCount() => _visited.Count;

    public override void ShowWindow(Template<ClosableWindowCtrl>? windowPrefab, ClosableWindowOptions options)
    {
        if (ActiveMetroWindow is { } leaving && leaving.IsWindowCloseCalled()) OnLeft(leaving); // whoever is that fast begins anew
        if (windowPrefab is null || (options.windowId is { } id && ActiveMetroWindow?.GetOptions()?.windowId == id)) return;
        CloseSoon();
        _visited.Add(new(windowPrefab, options));
        Open();
    }

    /// <summary>To the window before this one, or out of the menus.</summary>
    public void GoBack()
    {
        if (ActiveMetroWindow is not { } window || window.IsWindowCloseCalled()) return;
        CloseSoon();
        DeleteLastNavigationHistory();
        if (_visited.Count > 0) Open();
        else OnWindowEvent.Raise("CloseWindow", window);
    }

    /// <summary>There will be no way back to the window on the screen.</summary>
    public void DeleteLastNavigationHistory()
    {
        if (_visited.Count > 0) _visited.RemoveAt(_visited.Count - 1);
    }

    public override void CloseActiveWindow() => ActiveMetroWindow?.Close();

    /// <summary>Slides all of it away for a while, and back.</summary>
    public void Hide(bool state)
    {
        if (state == _hideState) return;
        _hideState = state;
        _animator.Trigger(state ? "hide" : "show");
    }

    public override void OnClickAndroidBack() => GoBack();

    protected override void OnCreate()
    {
        base.OnCreate();
        _animator = Node.Attach(new Animator { Motion = Slide, RealTime = true });
    }

    protected override void OnLeft(ClosableWindowCtrl window)
    {
        if (window != ActiveMetroWindow) return; // another has taken its place
        ActiveMetroWindow = null;
        _visited.Clear();
        base.OnLeft(window);
    }

    void Open()
    {
        var (prefab, options) = _visited[^1];
        try
        {
            ActiveMetroWindow = ShowWindowNow(prefab, options);
        }
        finally
        {
            if (ActiveMetroWindow is null) _visited.Clear(); // nobody stands there who could go back
        }
        if (ActiveMetroWindow?.BackButton is { } back) back.Active = _visited.Count > 1;
    }

    /// <summary>In the next frame: the click that leads on comes from inside it.</summary>
    void CloseSoon()
    {
        if (ActiveMetroWindow is not { } window) return;
        ActiveMetroWindow = null;
        window.After(0, window.Close);
    }
}
