namespace Game;

/// <summary>
/// One of the layers that lie over each other on the screen. It shows its windows one at a time, in the order in which
/// they were asked for; those opened with <see cref="ClosableWindowOptions.noQueue"/> come at once and lie over it.
/// </summary>
public abstract class BaseWindowManager : Component<Box>, ITakesBackKey
{
    /// <summary>Seconds between a window that has gone and the next.</summary>
    const float Gap = 0.1f;

    /// <param name="IsQueued">The next one follows when it has gone.</param>
    readonly record struct Waiting(Template<ClosableWindowCtrl>? Prefab, ClosableWindowOptions Options, bool IsQueued);

    readonly Dictionary<string, ClosableWindowCtrl> _singletons = [];
    readonly List<Waiting> _windows = []; // the first is on the screen, or about to be
    readonly List<ClosableWindowCtrl> _activeWindows = [];
    ClosableWindowCtrl? _queued; // the window of the first
    Waiting? _nextWindowOverride;
    WindowMaskCtrl _windowMask = null!;

    /// <summary>Told "ShowWindow" and "CloseWindow" with the window.</summary>
    public Signal<string, ClosableWindowCtrl> OnWindowEvent;

    public abstract BackKeyTurn BackKeyTurn { get; }

    public virtual bool TakesBackKey => IsActiveWindowExitCancellable();

    /// <summary>What is behind it has to be seen, or can blur away.</summary>
    protected virtual Template<WindowMaskCtrl> Mask => Templates.WindowMask;

    public virtual int GetWindowCount() => _windows.Count;

    /// <summary>Nothing is on the screen, and nothing waits for it.</summary>
    public bool IsEmpty => _activeWindows.Count == 0 && _windows.Count == 0;

    /// <summary>Somebody reads or works here. Where the view only goes along with something, there is nothing to touch.</summary>
    public bool IsInUse => _activeWindows.Exists(static window => window.Node.Touchable);

    /// <summary>A place fills the screen.</summary>
    public bool HasRoomWindow => _activeWindows.Exists(static window => window is RoomWindowCtrl);

    /// <summary>A few words float by, or there is nothing at all.</summary>
    public bool HasOnlyFliers => _windows.Count == 0 && _activeWindows.TrueForAll(static window => window is FlierCtrl);

    /// <summary>Something stands before a darkened scene.</summary>
    public bool IsDark => _activeWindows.Exists(static window => window is IPage || window.GetOptions() is { hasMask: true });

    public virtual void ShowWindow(Template<ClosableWindowCtrl>? windowPrefab, ClosableWindowOptions options)
    {
        Waiting window = new(windowPrefab, options, IsQueued: !options.noQueue);
        if (options.noQueue) Prepare(window);
        else if (options.insertAsNext && _windows.Count > 0) _nextWindowOverride = window;
        else
        {
            _windows.Add(window);
            if (_windows.Count == 1) Prepare(window);
        }
    }

    /// <summary>Opens a window by the name of its template, for those that are named by data. Nothing happens when there is none.</summary>
    public void ShowWindowStreamingAssetBundle(
        string streamingAssetBundleName, ClosableWindowOptions options,
        Action? onAssetBundleLoaded = null, Action? onAfterWindowAdded = null)
    {
        if (Templates.All.GetValueOrDefault(streamingAssetBundleName) is not Template<ClosableWindowCtrl> template) return;
        options.streamingAssetBundleName = streamingAssetBundleName;
        onAssetBundleLoaded?.Invoke();
        ShowWindow(template, options);
        onAfterWindowAdded?.Invoke();
    }

    public bool IsActiveWindowExitCancellable() => _activeWindows.Exists(IsClosable);

    /// <summary>The uppermost that the back key may close, once it stands.</summary>
    public virtual void CloseActiveWindow() => GetClosable()?.Close();

    public void CloseAllActiveWindows() => CloseActiveWindows(static _ => true);

    /// <summary>What it asks or tells is out of date.</summary>
    public void CloseWindows(string windowId) => CloseActiveWindows(window => window.GetOptions()?.windowId == windowId);

    /// <summary>Nothing waits any more; what is on the screen stays.</summary>
    public void RemoveWindowQueue() => RemoveWaiting(static _ => true);

    /// <summary>No window of this kind waits any more.</summary>
    public void RemoveCache(string windowId) => RemoveWaiting(options => options.windowId == windowId);

    public void DestroySingleton(string singletonName)
    {
        if (_singletons.Remove(singletonName, out var kept)) kept.Node.Destroy();
    }

    public ClosableWindowCtrl? GetSingletonWindowInstance(string singletonName) => _singletons.GetValueOrDefault(singletonName).OrNull();

    /// <summary>Whether what is scrolled on this layer may move.</summary>
    public void SetActiveCustomScroll(bool enabled)
    {
        foreach (var scroll in Node.All<Scroll>()) scroll.IsHeld = !enabled;
    }

    /// <summary>Not drawn, while it goes on working.</summary>
    public void StopRender() => Node.Visible = false;

    public void ResumeRender() => Node.Visible = true;

    /// <summary>The window may have more to put away than itself.</summary>
    public virtual void OnClickAndroidBack() => GetClosable()?.OnClickAndroidBack();

    /// <summary>It has left the screen, in whatever way.</summary>
    internal void OnWindowClose(ClosableWindowCtrl window)
    {
        if (!_activeWindows.Remove(window)) return;
        if (window != _queued) OnLeft(window);
        else Run(ShowNext(window));
    }

    /// <summary>Shows a window at once, outside the queue.</summary>
    /// <returns>Null when it had nothing to show.</returns>
    protected ClosableWindowCtrl? ShowWindowNow(Template<ClosableWindowCtrl> windowPrefab, ClosableWindowOptions options)
    {
        Waiting waiting = new(windowPrefab, options, IsQueued: false);
        return Make(waiting) is { } window ? ShowNow(window, waiting) : null;
    }

    /// <summary>A window that was outside the queue has gone.</summary>
    protected virtual void OnLeft(ClosableWindowCtrl window) => OnWindowEvent.Raise("CloseWindow", window);

    protected override void OnCreate() => _windowMask = Mask.Create(Node, active: false);

    /// <summary>From the uppermost down.</summary>
    protected void CloseActiveWindows(Predicate<ClosableWindowCtrl> isMeant)
    {
        var open = _activeWindows.FindAll(isMeant);
        for (int i = open.Count - 1; i >= 0; i--) open[i].Close();
    }

    /// <summary>One that is leaving already does not stand before the next.</summary>
    ClosableWindowCtrl? GetClosable() => _activeWindows.FindLast(static window =>
        IsClosable(window) && window.GetReadyState() == ReadyState.ShowComplete && !window.IsWindowCloseCalled());

    static bool IsClosable(ClosableWindowCtrl window) => window.GetOptions() is { closableOnExitButton: true };

    void RemoveWaiting(Predicate<ClosableWindowOptions> isUnwanted)
    {
        for (int i = _windows.Count - 1; i > 0; i--) if (isUnwanted(_windows[i].Options)) _windows.RemoveAt(i);
    }

    /// <summary>First its pictures have to be there. Without them it comes all the same, unless it can be left out.</summary>
    void Prepare(Waiting waiting)
    {
        if (Make(waiting) is not { } window) return;
        var urls = window.IsPreloadAllAssets() ? window.GetLocaleAssetUrls() ?? [] : waiting.Options.GetPreloadAssetUrls();
        if (urls.Count == 0) ShowNow(window, waiting);
        else
        {
            Assets.PreloadAssets(urls, isLoaded =>
            {
                if (IsGone) return;
                if (window.IsAlive() && (isLoaded || !waiting.Options.canSkipIfPreloadFailed)) ShowNow(window, waiting);
                else GiveUp(window, waiting);
            }, showLoader: waiting.Options.showLoader);
        }
    }

    /// <summary>The window, out of sight. One that cannot be made makes room for the next: nothing may block a layer.</summary>
    ClosableWindowCtrl? Make(Waiting waiting)
    {
        ClosableWindowCtrl? window = null;
        try
        {
            window = GetWindowInstance(waiting);
            window?.SetLocaleAssetNames(waiting.Options.preloadImageAssetNames);
            return window;
        }
        finally
        {
            if (window is null) GiveUp(null, waiting);
        }
    }

    ClosableWindowCtrl? ShowNow(ClosableWindowCtrl window, Waiting waiting)
    {
        bool isShown = false;
        try
        {
            Show(window, waiting);
            isShown = true;
            return _activeWindows.Contains(window) ? window : null;
        }
        finally
        {
            if (!isShown) window.Node.Destroy(); // its layer hears of that
        }
    }

    /// <summary>It will not be shown.</summary>
    void GiveUp(ClosableWindowCtrl? window, Waiting waiting)
    {
        if (window.IsAlive() && waiting.Options.singleton is null) window.Node.Destroy();
        if (waiting.IsQueued) Run(ShowNext(null));
    }

    void Show(ClosableWindowCtrl window, Waiting waiting)
    {
        var options = waiting.Options;
        if (waiting.IsQueued) _queued = window;
        _activeWindows.Remove(window); // a kept one may be shown again while it is open
        _activeWindows.Add(window);
        window.Node.Index = options.siblingIndex != -1 ? options.siblingIndex : Node.Children.Length - 1;
        window.Node.Active = true;
        if (options.hasMask)
        {
            _windowMask.Show(window);
            App.Keys.GiveTo(null); // what is behind it can't be written in, either
        }
        window.Show(this, options);
        if (_activeWindows.Contains(window)) OnWindowEvent.Raise("ShowWindow", window); // it may have had nothing to show
    }

    ClosableWindowCtrl? GetWindowInstance(Waiting waiting)
    {
        if (waiting.Prefab is not { } prefab) return null;
        if (waiting.Options.singleton is not { Length: > 0 } key) return prefab.Create(Node, active: false);
        return GetSingletonWindowInstance(key) ?? (_singletons[key] = prefab.Create(Node, active: false));
    }

    /// <param name="closed">Null when it was never shown.</param>
    IEnumerator<Wait> ShowNext(ClosableWindowCtrl? closed)
    {
        _queued = null;
        yield return Wait.Seconds(Gap);
        _windows.RemoveAt(0);
        if (closed is not null) OnWindowEvent.Raise("CloseWindow", closed);
        if (_nextWindowOverride is { } next)
        {
            _windows.Insert(0, next);
            _nextWindowOverride = null;
        }
        if (_windows.Count > 0) Prepare(_windows[0]);
    }
}
