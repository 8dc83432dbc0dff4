namespace Game;

/// <summary>
/// Layer for menus that lead to each other and back. Instead of a queue, it has a history: a new menu replaces the
/// current one, which is created again from its options when the player goes back. Closing a menu closes all of them.
/// </summary>
public sealed class MetroOverlayManager() : OverlayLayer<MetroOverlayManager>(BackKeyPriority.MetroWindow)
{
    readonly record struct HistoryEntry(Template<ClosableWindowCtrl> Prefab, ClosableWindowOptions Options);

    static readonly Motion Slide = new()
    {
        ["hide"] = new Clip(0.25f, new(Channel.X, Track.Now, -SlideDistance, Ease.QuadIn), new(Channel.Alpha, Track.Now, 0)),
        ["show"] = new Clip(0.3f, new(Channel.X, Track.Now, 0), new(Channel.Alpha, Track.Now, 1)),
    };

    /// <summary>Distance in units by which the layer slides to the left. Sufficient for the widest screen.</summary>
    const float SlideDistance = 1600;

    readonly List<HistoryEntry> _visited = []; // navigation history; the last entry is on the screen
    Animator _animator = null!;
    bool _hideState;

    public ClosableWindowCtrl? ActiveMetroWindow { get => field.OrNull(); private set; }

    protected override Template<WindowMaskCtrl> Mask => Templates.WindowMaskBlur;

    public override bool TakesBackKey => ActiveMetroWindow is not null;

    /// <summary>Number of menus in the history, including the one on the screen.</summary>
    public override int GetWindowCount() => _visited.Count;

    public override void ShowWindow(Template<ClosableWindowCtrl>? windowPrefab, ClosableWindowOptions options)
    {
        if (ActiveMetroWindow is { } leaving && leaving.IsWindowCloseCalled())
            OnUnqueuedWindowClosed(leaving); // already closing: start a new history
        if (windowPrefab is null || (options.windowId is { } id && ActiveMetroWindow?.GetOptions()?.windowId == id)) return;
        options.music ??= ActiveMetroWindow?.GetOptions()?.music; // the music would end with the menu that is replaced
        CloseInNextFrame();
        _visited.Add(new(windowPrefab, options));
        Open();
    }

    /// <summary>Returns to the previous menu, or closes the last one.</summary>
    public void GoBack()
    {
        if (ActiveMetroWindow is not { } window || window.IsWindowCloseCalled()) return;
        CloseInNextFrame();
        DeleteLastNavigationHistory();
        if (_visited.Count > 0) Open();
        else OnWindowEvent.Raise("CloseWindow", window);
    }

    /// <summary>Removes the menu on the screen from the history, so that the player can't return to it.</summary>
    public void DeleteLastNavigationHistory()
    {
        if (_visited.Count > 0) _visited.RemoveAt(_visited.Count - 1);
    }

    public override void CloseActiveWindow() => ActiveMetroWindow?.Close();

    /// <summary>Slides the layer out of the screen, or back in.</summary>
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

    protected override void OnUnqueuedWindowClosed(ClosableWindowCtrl window)
    {
        if (window != ActiveMetroWindow) return; // another menu has already replaced it
        ActiveMetroWindow = null;
        _visited.Clear();
        base.OnUnqueuedWindowClosed(window);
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
            if (ActiveMetroWindow is null) _visited.Clear(); // without a menu on the screen, the player can't go back
        }
        if (ActiveMetroWindow?.BackButton is { } back) back.Active = _visited.Count > 1;
    }

    /// <summary>Closes the current menu in the next frame, because the click that opened the next one may still be using it.</summary>
    void CloseInNextFrame()
    {
        if (ActiveMetroWindow is not { } window) return;
        ActiveMetroWindow = null;
        window.After(0, window.Close);
    }
}
