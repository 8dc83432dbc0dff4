namespace Game;

public class ScrollWindowOptions : ClosableWindowOptions
{
    /// <summary>Shows a scroll indicator while the content moves.</summary>
    public bool showScrollIndicator = true;

    /// <summary>Seconds until the scroll indicator disappears; 0 for never.</summary>
    public float scrollIndicatorAutoHideDelay = 1;

    /// <summary>Scroll position in units. Kept here while the player looks at another page.</summary>
    public float scrollPosition;
}

/// <summary>A window with scrollable content. Positions range from 1 at the top to 0 at the bottom.</summary>
public class ScrollWindowCtrl : ClosableWindowCtrl
{
    [Part] public Scroll ScrollViewRect;

    /// <summary>Receives the position whenever it changes.</summary>
    public Action<float>? OnScrollViewChanged;

    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not ScrollWindowOptions own) return;
        ScrollViewRect.HasMark = own.showScrollIndicator;
        ScrollViewRect.MarkSeconds = own.scrollIndicatorAutoHideDelay > 0 ? own.scrollIndicatorAutoHideDelay : float.PositiveInfinity;
        OnShow += HintAtMore;
    }

    public override void RenderWidgetItems(IReadOnlyList<ClosableWindowOptionsWidget> items)
    {
        base.RenderWidgetItems(items);
        ScrollViewRect.ScrollTo(0, 0);
        if (GetOptions() is ScrollWindowOptions { scrollPosition: > 0 and var position }) ScrollViewRect.ReturnTo(position);
    }

    public void OnTabChange() => ScrollViewRect.ScrollTo(0, 0);

    public void ScrollTo(float pos, float tweenDuration = 0.5f) =>
        ScrollViewRect.ScrollTo((1 - pos) * ScrollViewRect.End, tweenDuration, Ease.Linear);

    /// <param name="target">A box in the content.</param>
    /// <param name="positionAtTop">True to scroll the target to the top of the view, false to the bottom.</param>
    public void ScrollToItem(Box target, bool positionAtTop = false)
    {
        var view = ScrollViewRect;
        view.LayoutNow();
        if (view.End <= 0) return; // all of the content is visible
        float top = view.Area.Top - view.ToLocal(target.ToWorld(new(0, target.Area.Top, 0))).Y + view.At;
        view.ScrollTo(MathF.Max(0, positionAtTop ? top : top + target.Size.Y - view.Size.Y), ease: Ease.Linear);
    }

    void HintAtMore(ClosableWindowCtrl window) => ScrollViewRect.ShowMark();

    protected override void OnClosing()
    {
        if (GetOptions() is ScrollWindowOptions own) own.scrollPosition = ScrollViewRect.At;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ScrollViewRect.Scrolled += view => OnScrollViewChanged?.Invoke(view.End > 0 ? 1 - view.At / view.End : 1);
    }
}
