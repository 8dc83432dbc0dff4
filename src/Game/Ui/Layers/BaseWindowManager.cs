namespace Game;

/// <summary>
/// Base class of the layers that are drawn on top of each other. Each layer shows its windows one at a time, in the order in
/// which they were requested. Windows with <see cref="ClosableWindowOptions.noQueue"/> open immediately, on top of the others.
/// </summary>
public abstract class BaseWindowManager : Component<Box>, ITakesBackKey
{
    /// <summary>Seconds between the end of a window and the start of the next.</summary>
    const float Gap = 0.1f;

    /// <param name="IsQueued">True if the next window opens when this one has closed.</param>
    readonly record struct WindowRequest(Template<ClosableWindowCtrl>? Prefab, ClosableWindowOptions Options, bool IsQueued);

    readonly Dictionary<string, ClosableWindowCtrl> _singletons = [];
    readonly List<WindowRequest> _windows = []; // the first one is open, or about to open
    readonly List<ClosableWindowCtrl> _activeWindows = [];
    ClosableWindowCtrl? _queued; // the open window that belongs to the first entry
    WindowRequest? _nextWindowOverride;
    WindowMaskCtrl _windowMask = null!;

    /// <summary>Raised with "ShowWindow" or "CloseWindow", and the window.</summary>
    public Signal<string, ClosableWindowCtrl> OnWindowEvent;

    public abstract BackKeyPriority BackKeyTurn { get; }

    public virtual bool TakesBackKey => IsActiveWindowExitCancellable();

    /// <summary>Template of the mask behind windows: by default, it darkens the background; another variant also blurs it.</summary>
    protected virtual Template<WindowMaskCtrl> Mask => Templates.WindowMask;

    public virtual int GetWindowCount() => _windows.Count;

    /// <summary>True if no window is open or waiting.</summary>
    public bool IsEmpty => _activeWindows.Count == 0 && _windows.Count == 0;

    /// <summary>True if a window is open that reacts to input. Windows that only move the camera don't count.</summary>
    public bool IsInUse => _activeWindows.Exists(static window => window.Node.Touchable);

    public bool HasRoomWindow => _activeWindows.Exists(static window => window is RoomWindowCtrl);

    /// <summary>True if news can appear: no window is open or waiting, except those that leave room for them.</summary>
    public bool HasRoomForNews => _windows.Count == 0 && _activeWindows.TrueForAll(static window => window.LeavesRoomForNews);

    /// <summary>Returns true if a window has opened since then and is still open.</summary>
    /// <param name="time">Real time in seconds.</param>
    public bool HasOpenedSince(double time) => _activeWindows.Exists(window => window.ShownAt > time);

    /// <summary>True if an open window darkens the scene.</summary>
    public bool IsDark => _activeWindows.Exists(static window => window is IResultWindow || window.GetOptions() is { hasMask: true });

    public virtual void ShowWindow(Template<ClosableWindowCtrl>? windowPrefab, ClosableWindowOptions options)
    {
        WindowRequest window = new(windowPrefab, options, IsQueued: !options.noQueue);
        if (options.noQueue) Prepare(window);
        else if (options.insertAsNext && _windows.Count > 0) _nextWindowOverride = window;
        else
        {
            _windows.Add(window);
            if (_windows.Count == 1) Prepare(window);
        }
    }

    /// <summary>
    /// Opens a window by the name of its template, for names that come from data. Does nothing if there is no such template.
    /// </summary>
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

    /// <summary>Closes the topmost window that the back key can close. Ignores windows that are still opening.</summary>
    public virtual void CloseActiveWindow() => GetClosable()?.Close();

    public void CloseAllActiveWindows() => CloseActiveWindows(static _ => true);

    /// <summary>Closes the open windows with this id, for example when their question is out of date.</summary>
    public void CloseWindows(string windowId) => CloseActiveWindows(window => window.GetOptions()?.windowId == windowId);

    /// <summary>Removes all waiting windows. Open windows stay.</summary>
    public void RemoveWindowQueue() => RemoveWaiting(static _ => true);

    /// <summary>Removes the waiting windows with this id.</summary>
    public void RemoveCache(string windowId) => RemoveWaiting(options => options.windowId == windowId);

    /// <summary>Removes the waiting windows with this type of options, and returns their options in the order of the queue.</summary>
    public List<T> TakeWaiting<T>() where T : ClosableWindowOptions
    {
        List<T> taken = [.. _windows.Skip(1).Select(static window => window.Options).OfType<T>()];
        if (taken.Count > 0) RemoveWaiting(static options => options is T);
        return taken;
    }

    public void DestroySingleton(string singletonName)
    {
        if (_singletons.Remove(singletonName, out var kept)) kept.Node.Destroy();
    }

    public ClosableWindowCtrl? GetSingletonWindowInstance(string singletonName) => _singletons.GetValueOrDefault(singletonName).OrNull();

    /// <summary>Allows or prevents scrolling by the player in all windows of this layer.</summary>
    public void SetActiveCustomScroll(bool enabled)
    {
        foreach (var scroll in Node.All<Scroll>()) scroll.IsHeld = !enabled;
    }

    /// <summary>Hides the layer. Its windows stay active.</summary>
    public void StopRender() => Node.Visible = false;

    public void ResumeRender() => Node.Visible = true;

    /// <summary>Lets the window handle the key, because it may have to do more than close itself.</summary>
    public virtual void OnClickAndroidBack() => GetClosable()?.OnClickAndroidBack();

    /// <summary>Returns true if another window opens as soon as this one has closed.</summary>
    internal bool HasNext(ClosableWindowCtrl window) => window == _queued && (_windows.Count > 1 || _nextWindowOverride is not null);

    /// <summary>Called when a window has closed or was destroyed.</summary>
    internal void OnWindowClose(ClosableWindowCtrl window)
    {
        if (!_activeWindows.Remove(window)) return;
        if (window != _queued) OnUnqueuedWindowClosed(window);
        else Run(ShowNext(window));
    }

    /// <summary>Opens a window immediately, outside the queue.</summary>
    /// <returns>Null if the window had nothing to show.</returns>
    protected ClosableWindowCtrl? ShowWindowNow(Template<ClosableWindowCtrl> windowPrefab, ClosableWindowOptions options)
    {
        WindowRequest waiting = new(windowPrefab, options, IsQueued: false);
        return Make(waiting) is { } window ? ShowNow(window, waiting) : null;
    }

    /// <summary>Called when a window outside the queue has closed.</summary>
    protected virtual void OnUnqueuedWindowClosed(ClosableWindowCtrl window) => OnWindowEvent.Raise("CloseWindow", window);

    protected override void OnCreate() => _windowMask = Mask.Create(Node, active: false);

    /// <summary>Closes the selected windows from top to bottom.</summary>
    protected void CloseActiveWindows(Predicate<ClosableWindowCtrl> isMeant)
    {
        var open = _activeWindows.FindAll(isMeant);
        for (int i = open.Count - 1; i >= 0; i--) open[i].Close();
    }

    /// <summary>
    /// Returns the topmost window that the back key can close. Ignores windows that are still opening or already closing.
    /// </summary>
    ClosableWindowCtrl? GetClosable() => _activeWindows.FindLast(static window =>
        IsClosable(window) && window.GetReadyState() == ReadyState.ShowComplete && !window.IsWindowCloseCalled());

    static bool IsClosable(ClosableWindowCtrl window) => window.GetOptions() is { closableOnExitButton: true };

    void RemoveWaiting(Predicate<ClosableWindowOptions> isUnwanted)
    {
        for (int i = _windows.Count - 1; i > 0; i--) if (isUnwanted(_windows[i].Options)) _windows.RemoveAt(i);
    }

    /// <summary>
    /// Creates the window and loads its pictures before it opens. If they can't
    /// be loaded, it opens without them, unless its options allow to skip it.
    /// </summary>
    void Prepare(WindowRequest waiting)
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
                else Discard(window, waiting);
            }, showLoader: waiting.Options.showLoader);
        }
    }

    /// <summary>Creates the window without showing it. If this fails, the next one opens, so that an error can't block the layer.</summary>
    ClosableWindowCtrl? Make(WindowRequest waiting)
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
            if (window is null) Discard(null, waiting);
        }
    }

    ClosableWindowCtrl? ShowNow(ClosableWindowCtrl window, WindowRequest waiting)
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
            if (!isShown) window.Node.Destroy(); // this notifies the layer
        }
    }

    /// <summary>Discards a window that can't be shown, and continues with the next one.</summary>
    void Discard(ClosableWindowCtrl? window, WindowRequest waiting)
    {
        if (window.IsAlive() && waiting.Options.singleton is null) window.Node.Destroy();
        if (waiting.IsQueued) Run(ShowNext(null));
    }

    void Show(ClosableWindowCtrl window, WindowRequest waiting)
    {
        var options = waiting.Options;
        if (waiting.IsQueued) _queued = window;
        _activeWindows.Remove(window); // a singleton may be shown again while it is open
        _activeWindows.Add(window);
        window.Node.Index = options.siblingIndex != -1 ? options.siblingIndex : Node.Children.Length - 1;
        window.Node.Active = true;
        if (options.hasMask)
        {
            _windowMask.Show(window);
            App.Keys.GiveTo(null); // text fields behind the mask must not receive input either
        }
        window.Show(this, options);
        if (_activeWindows.Contains(window)) OnWindowEvent.Raise("ShowWindow", window); // a window without content closes itself
    }

    ClosableWindowCtrl? GetWindowInstance(WindowRequest waiting)
    {
        if (waiting.Prefab is not { } prefab) return null;
        if (waiting.Options.singleton is not { Length: > 0 } key) return prefab.Create(Node, active: false);
        return GetSingletonWindowInstance(key) ?? (_singletons[key] = prefab.Create(Node, active: false));
    }

    /// <param name="closed">The window that has closed; null if it was never shown.</param>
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
