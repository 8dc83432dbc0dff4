namespace Game;

public class ScrollWindowOptions : ClosableWindowOptions
{
    /// <summary>A mark at the side tells how far one has come, while it moves.</summary>
    public bool showScrollIndicator = true;

    /// <summary>Seconds until it goes; 0 for never.</summary>
    public float scrollIndicatorAutoHideDelay = 1;
}

/// <summary>A window with more in it than it can show at once. Places in it are told from 1 at the top to 0 at the bottom.</summary>
public class ScrollWindowCtrl : ClosableWindowCtrl
{
    [Part] public Scroll ScrollViewRect;

    /// <summary>Told the place each time it moves.</summary>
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
    }

    public void OnTabChange() => ScrollViewRect.ScrollTo(0, 0);

    public void ScrollTo(float pos, float tweenDuration = 0.5f) =>
        ScrollViewRect.ScrollTo((1 - pos) * ScrollViewRect.End, tweenDuration, Ease.Linear);

    /// <param name="target">Something in the content.</param>
    /// <param name="positionAtTop">Else it comes to lie at the bottom.</param>
    public void ScrollToItem(Box target, bool positionAtTop = false)
    {
        var view = ScrollViewRect;
        view.LayoutNow();
        if (view.End <= 0) return; // all of it is seen
        float top = view.Area.Top - view.ToLocal(target.ToWorld(new(0, target.Area.Top, 0))).Y + view.At;
        view.ScrollTo(MathF.Max(0, positionAtTop ? top : top + target.Size.Y - view.Size.Y), ease: Ease.Linear);
    }

    void HintAtMore(ClosableWindowCtrl window) => ScrollViewRect.ShowMark();

    protected override void OnCreate()
    {
        base.OnCreate();
        ScrollViewRect.Scrolled += view => OnScrollViewChanged?.Invoke(view.End > 0 ? 1 - view.At / view.End : 1);
    }
}
