namespace Game;

public class WidgetItemOptions : BaseComponentOptions
{
    /// <summary>Scroll position of the widget's list in units. Kept here while the player looks at another page.</summary>
    public float scrollPosition;
}

/// <summary>Base class of the widgets that a window shows as a list.</summary>
public class WidgetItemCtrl : DataListItemCtrl
{
    /// <summary>Scrolls a list to where it was when the player left this page. To be called after the list has been filled.</summary>
    protected void RestoreScrollPosition(ScrollList list)
    {
        if (GetOptions<WidgetItemOptions>()?.scrollPosition is > 0 and var position) list.At = position;
        list.Scrolled -= StoreScrollPosition;
        list.Scrolled += StoreScrollPosition;
    }

    void StoreScrollPosition(Scroll list)
    {
        if (GetOptions<WidgetItemOptions>() is { } own) own.scrollPosition = list.At;
    }
}
