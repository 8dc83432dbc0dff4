namespace Game;

public enum ReadyState { Default, ShowComplete, HideComplete }

/// <summary>
/// Base class of all windows. The layer creates a window, applies its options and shows it.
/// The window closes itself with <see cref="Close"/>. This class handles sounds, animations
/// and the mask, so a subclass only has to fill its content and handle its buttons.
/// </summary>
public class ClosableWindowCtrl : BaseComponent, IWindowAnimationEvents
{
    readonly List<BaseComponent> _instances = [];
    BaseWindowManager? _layer;
    Animator? _animator;
    ReadyState _readyState;
    bool _showCalled, _windowCloseCalled, _isMinimized;

    /// <summary>Raised when the window has closed.</summary>
    public Signal<ClosableWindowCtrl> OnClose = new(once: true);

    /// <summary>Raised with the last frame of the hide animation.</summary>
    public Signal<ClosableWindowCtrl> OnCloseLastFrame = new(once: true);

    /// <summary>Raised when the show animation has ended.</summary>
    public Signal<ClosableWindowCtrl> OnShow = new(once: true);

    [Part] public Box? TitleBox;
    [Part] public Label? Title;
    [Part] public Button? CloseButton;

    /// <summary>Visible if there is a window to go back to.</summary>
    [Part] public Button? BackButton;

    /// <summary>Container for the widgets.</summary>
    [Part] public Box? ContentGroup;

    [Part] public WidgetItemCtrl? TabsWidget;

    public ReadyState GetReadyState() => _readyState;

    /// <summary>True from the call of <see cref="Close"/> until the window is shown again.</summary>
    public bool IsWindowCloseCalled() => _windowCloseCalled;

    /// <summary>Real time in seconds at which the window was opened.</summary>
    public double ShownAt { get; private set; }

    /// <summary>True if the window is small and can stay open while news appear at the side of the screen.</summary>
    public virtual bool LeavesRoomForNews => false;

    public IReadOnlyList<BaseComponent> GetInstances() => _instances;

    public ClosableWindowOptions? GetOptions() => GetOptions<ClosableWindowOptions>();

    /// <summary>The mask that is behind the window at the moment.</summary>
    internal WindowMaskCtrl? WindowMask { private get; set; }

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is ClosableWindowOptions own) Apply(own);
    }

    /// <summary>Closes the window. Further calls have no effect, so that an answer is only reported once.</summary>
    public sealed override void Close()
    {
        if (IsGone || _windowCloseCalled) return;
        _windowCloseCalled = true;
        Node.Interactable = false; // ignore further clicks during the hide animation
        WindowMask?.OnWindowClose(this);
        var options = GetOptions();
        if (options is { soundEffect: true } && _showCalled && _layer.OrNull()?.HasNext(this) != true)
            SoundController.instance.PlayWindowClosed();
        EndMusic();
        if (options is { ignoreMetroWindowScroll: true }) MetroOverlayManager.instance?.SetActiveCustomScroll(true);
        if (options is { animate: true } && _animator is not null && _showCalled) _animator.Trigger("hide");
        else FinishClose();
        OnClosing();
    }

    public virtual void OnFinishShowAnimation() => FinishShow();

    public virtual void OnLastFrameHideAnimation() => OnCloseLastFrame.Raise(this);

    public virtual void OnFinishHideAnimation() => FinishClose();

    public virtual void OnClickCloseButton() => Close();

    public void OnClickBackButton() => MetroOverlayManager.instance?.GoBack();

    public virtual void OnClickAndroidBack() => Close();

    public virtual void OnClickWindowMask()
    {
        if (GetOptions() is { closeOnMaskClick: true }) Close();
    }

    /// <param name="title">Null hides it.</param>
    public virtual void SetTitle(string? title)
    {
        if (Title is null) return;
        Title.Active = title is not null;
        if (title is not null) Title.Text = title;
    }

    /// <summary>Hides the window for a while, or shows it again. If the window is still opening, it is hidden after that.</summary>
    public virtual void Minimize(bool status)
    {
        if (_windowCloseCalled) return; // another animation would replace the one at whose end the window is removed
        _isMinimized = status;
        if (_readyState == ReadyState.ShowComplete) _animator?.Trigger(status ? "hide_special" : "show_special");
    }

    /// <summary>True if the pictures from the configuration have to be loaded before the window is shown.</summary>
    public virtual bool IsPreloadAllAssets() => Node.Get<LocaleImageAsset>() is { preloadAllAssets: true };

    public List<string>? GetLocaleAssetUrls() => Node.Get<LocaleImageAsset>()?.GetImageAssetUrls();

    public void SetLocaleAssetNames(IReadOnlyList<string>? assetNames) => Node.Get<LocaleImageAsset>()?.SetLocaleAssetNames(assetNames);

    public virtual void RenderWidgetItems(IReadOnlyList<ClosableWindowOptionsWidget> items)
    {
        if (ContentGroup is not null) RenderWidgetItems(ContentGroup, items, _instances);
    }

    /// <param name="parent">Container for the widgets.</param>
    /// <param name="items">Shown in this order.</param>
    /// <param name="cacheList">Widgets that have been created so far. A singleton reuses them when it is shown again.</param>
    public virtual void RenderWidgetItems(Box parent, IReadOnlyList<ClosableWindowOptionsWidget> items, List<BaseComponent> cacheList)
    {
        if (GetOptions()?.singleton is null || cacheList.Count == 0)
        {
            Run(BuildWidgets(parent, items, cacheList));
            return;
        }
        for (int i = 0; i < Math.Min(items.Count, cacheList.Count); i++)
            if (items[i].options is { } options) cacheList[i].SetOptions(options);
    }

    /// <summary>Called by the layer each time the window is shown.</summary>
    internal void Show(BaseWindowManager layer, ClosableWindowOptions options)
    {
        _layer = layer;
        _showCalled = _windowCloseCalled = _isMinimized = false;
        ShownAt = App.Clock.RealTime;
        Node.Interactable = true;
        SetOptions(options);
        if (_windowCloseCalled) return; // it closed itself, because it had nothing to show
        _showCalled = true;
        if (options.soundEffect) SoundController.instance.PlayWindowOpened(options.openSound);
        if (options.music is { } track) SoundController.instance.OnWindowShown(this, track);
        if (options.ignoreMetroWindowScroll) MetroOverlayManager.instance?.SetActiveCustomScroll(false);
        if (options.animate) _animator!.Trigger("show");
        else FinishShow();
    }

    /// <summary>Replaces the window by another page, without animations.</summary>
    protected void ReplaceBy(Action open)
    {
        open();
        GetOptions()!.animate = false;
        Close();
    }

    /// <summary>Called once when the window begins to close, whatever the reason.</summary>
    protected virtual void OnClosing() { }

    protected override void OnCreate()
    {
        if (CloseButton is { Click.Count: 0 }) CloseButton.Click += OnClickCloseButton;
    }

    protected override void OnDestroy()
    {
        WindowMask?.OnWindowClose(this);
        _layer.OrNull()?.OnWindowClose(this); // not necessarily closed before
        EndMusic();
    }

    void Apply(ClosableWindowOptions options)
    {
        if (CloseButton is not null) CloseButton.Active = !options.hideCloseButton;
        if (TitleBox is not null && !float.IsNaN(options.titleBoxWidth)) TitleBox.Width = options.titleBoxWidth;
        SetTitle(options.title);
        _animator = Node.Get<Animator>();
        if (options.animate)
        {
            _animator ??= Node.Attach(new Animator { Motion = options.animationController ?? Motions.Window });
            _animator.RealTime = true;
        }
        options.initCallback?.Invoke(this);
        if (TabsWidget is not null) TabsWidget.SetOptions(options.tabsWidgetOptions);
        else if (options.autoRenderWidgets && ContentGroup is not null) After(WidgetGap, () => RenderWidgetItems(options.widgets));
        Node.Get<ClosableWindowFullScreenCtrl>()?.OnSetOptions();
    }

    void EndMusic()
    {
        if (GetOptions() is { music: not null }) SoundController.instance.OnWindowClosed(this);
    }

    void FinishShow()
    {
        _readyState = ReadyState.ShowComplete;
        if (_isMinimized) Minimize(true);
        Node.Get<ClosableWindowFullScreenCtrl>()?.OnShown();
        OnShow.Raise(this);
    }

    void FinishClose()
    {
        _readyState = ReadyState.HideComplete;
        _layer.OrNull()?.OnWindowClose(this);
        OnClose.Raise(this);
        Node.Active = false;
        if (GetOptions()?.singleton is null) Node.Destroy();
    }

    static void FadeIn(Box widget)
    {
        float whole = widget.Alpha;
        widget.Tween(0, whole, 0.12f, alpha => widget.Alpha = alpha).InRealTime();
    }

    IEnumerator<Wait> BuildWidgets(Box parent, IReadOnlyList<ClosableWindowOptionsWidget> items, List<BaseComponent> cacheList)
    {
        foreach (var item in items)
        {
            var widget = item.Create(parent);
            cacheList.Add(widget);
            FadeIn(widget.Node);
            yield return Wait.Seconds(WidgetGap);
        }
    }
}
