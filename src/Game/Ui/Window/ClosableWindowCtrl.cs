namespace Game;

public enum ReadyState { Default, ShowComplete, HideComplete }

/// <summary>
/// The root of every window. Its layer makes it, hands over the options and calls <see cref="Show"/>; it goes by its own
/// <see cref="Close"/>.
/// </summary>
public class ClosableWindowCtrl : BaseComponent
{
    readonly List<BaseComponent> _instances = [];
    Animator? _animator;
    ReadyState _readyState;
    bool _windowCloseCalled;

    /// <summary>It has left the screen.</summary>
    public Signal<ClosableWindowCtrl> OnClose = new(once: true);

    /// <summary>The last frame of its hide clip.</summary>
    public Signal<ClosableWindowCtrl> OnCloseLastFrame = new(once: true);

    /// <summary>It stands on the screen.</summary>
    public Signal<ClosableWindowCtrl> OnShow = new(once: true);

    [Part] public Box? TitleBox;
    [Part] public Label? Title;
    [Part] public Button? CloseButton;

    /// <summary>Where the widgets go.</summary>
    [Part] public Box? ContentGroup;

    [Part] public WidgetItemCtrl? TabsWidget;

    public ReadyState GetReadyState() => _readyState;

    /// <summary>True from <see cref="Close"/> to the next <see cref="Show"/>.</summary>
    public bool IsWindowCloseCalled() => _windowCloseCalled;

    public IReadOnlyList<BaseComponent> GetInstances() => _instances;

    public ClosableWindowOptions? GetOptions() => GetOptions<ClosableWindowOptions>();

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is ClosableWindowOptions own) Apply(own);
    }

    public void Show()
    {
        var options = GetOptions();
        _windowCloseCalled = false;
        if (options is { animate: true }) _animator?.Trigger("show");
        else FinishShow();
    }

    public override void Close()
    {
        if (IsGone || _windowCloseCalled) return;
        _windowCloseCalled = true;
        if (GetOptions() is { animate: true } && _animator is not null) _animator.Trigger("hide");
        else FinishClose();
    }

    public virtual void OnBeginHideAnimation() { }

    public virtual void OnFinishShowAnimation() => FinishShow();

    public virtual void OnLastFrameHideAnimation() => OnCloseLastFrame.Raise(this);

    public virtual void OnFinishHideAnimation() => FinishClose();

    public virtual void OnClickCloseButton() => Close();

    public virtual void OnClickAndroidBack() => Close();

    public virtual void OnClickWindowMask()
    {
        if (GetOptions() is { closeOnMaskClick: true }) Close();
    }

    public virtual void SetTitle(string? title)
    {
        if (Title is null) return;
        Title.Active = title is not null;
        if (title is not null) Title.Text = title;
    }

    /// <summary>Slides out of the way, and back.</summary>
    public virtual void Minimize(bool status) => _animator?.Trigger(status ? "hide_special" : "show_special");

    public virtual void RenderWidgetItems(IReadOnlyList<ClosableWindowOptionsWidget> items)
    {
        if (ContentGroup is not null) RenderWidgetItems(ContentGroup, items, _instances);
    }

    /// <param name="parent">Where they go.</param>
    /// <param name="items">In order.</param>
    /// <param name="cacheList">Those made so far. A window that is shown again fills them anew.</param>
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

    protected virtual void ClearWidgetItems(List<BaseComponent> cacheList)
    {
        foreach (var widget in cacheList) widget.Node.Destroy();
        cacheList.Clear();
    }

    void Apply(ClosableWindowOptions options)
    {
        if (CloseButton is not null && options.hideCloseButton) CloseButton.Active = false;
        if (TitleBox is not null) TitleBox.Width = options.titleBoxWidth;
        SetTitle(options.title);
        _animator = Node.Get<Animator>();
        if (options.animate)
        {
            _animator ??= Node.Attach(new Animator { Motion = options.animationController ?? Motions.Window });
            _animator.RealTime = true;
        }
        options.initCallback?.Invoke(this);
        if (TabsWidget is not null) TabsWidget.SetOptions(options.tabsWidgetOptions);
        else if (options.autoRenderWidgets) After(WidgetGap, () => RenderWidgetItems(options.widgets));
    }

    void FinishShow()
    {
        _readyState = ReadyState.ShowComplete;
        OnShow.Raise(this);
    }

    void FinishClose()
    {
        _readyState = ReadyState.HideComplete;
        OnClose.Raise(this);
        Node.Active = false;
        if (GetOptions()?.singleton is null) Node.Destroy();
    }

    IEnumerator<Wait> BuildWidgets(Box parent, IReadOnlyList<ClosableWindowOptionsWidget> items, List<BaseComponent> cacheList)
    {
        foreach (var item in items)
        {
            cacheList.Add(item.Create(parent));
            yield return Wait.Seconds(WidgetGap);
        }
    }
}
