namespace Game;

/// <summary>A tab bar that creates the widgets of the selected tab, and destroys those of the previous one.</summary>
public class TabsWidgetCtrl : ButtonSetCtrl
{
    TabsWidgetOptions _tabWidgetOptions = new();

    /// <summary>Contains the widgets of the selected tab. Null if the template has no scroll view.</summary>
    Scroll? _view;

    /// <summary>Called with the index of a tab when its widgets have been created.</summary>
    public Action<int>? OnTabRendered;

    [Part] public Box ContentGroup;
    [Part] public Box? StaticHeaderContentGroup, StaticFooterContentGroup, Divider;

    TabsWidgetTabOptions? SelectedTab => _tabWidgetOptions.buttons.ElementAtOrDefault(GetSelectedIndex()) as TabsWidgetTabOptions;

    /// <summary>Widgets of the selected tab, including header and footer.</summary>
    public List<BaseComponent> tabContentInstances { get; } = [];

    public override void SetOptions(BaseComponentOptions? options)
    {
        if (options is TabsWidgetOptions own)
        {
            _tabWidgetOptions = own;
            own.defferedInit = own.defferedRefresh = false;
            ButtonsList.Node.Visible = own.buttons.Length > 1; // a single page needs no tab bar
        }
        base.SetOptions(options);
        if (_tabWidgetOptions.dividerWidth != -1 && Divider is not null) Divider.Width = _tabWidgetOptions.dividerWidth;
    }

    /// <summary>Creates the content of the tab again, even if the tab is already selected.</summary>
    public override void SelectButton(int buttonIndex)
    {
        bool isNew = buttonIndex != GetSelectedIndex();
        if (isNew)
        {
            StoreScrollPosition();
            _view = ContentGroup.Up<Scroll>();
            _view?.ScrollTo(0, 0);
            _view?.ShowMark();
        }
        base.SelectButton(buttonIndex);
        if (SelectedTab is not { } tab) return;
        RenderTabContent(tab);
        if (isNew && tab.scrollPosition > 0) _view?.ReturnTo(tab.scrollPosition);
    }

    public void UpdateTabBadge(int tabIndex, string? badgeText, bool isQuiet = false) =>
        (ButtonsList.GetInstance(tabIndex) as ButtonSetButtonCtrl)?.UpdateBadge(badgeText, isQuiet);

    protected override void OnDestroy() => StoreScrollPosition();

    protected virtual void RenderTabContent(TabsWidgetTabOptions tab)
    {
        Clear(tabContentInstances);
        RenderTabContentLoop(StaticHeaderContentGroup, tab.headerWidgets, tabContentInstances);
        RenderTabContentLoop(ContentGroup, tab.widgets, tabContentInstances);
        RenderTabContentLoop(StaticFooterContentGroup, tab.footerWidgets, tabContentInstances);
        if (StaticFooterContentGroup is not null) StaticFooterContentGroup.Active = tab.footerWidgets.Count > 0; // it has a margin
        OnTabRendered?.Invoke(GetSelectedIndex());
    }

    protected static void RenderTabContentLoop(Box? parent, List<ClosableWindowOptionsWidget>? items, List<BaseComponent> cacheList)
    {
        if (parent is not null && items is not null) foreach (var item in items) cacheList.Add(item.Create(parent));
    }

    protected static void Clear(List<BaseComponent> cacheList)
    {
        foreach (var widget in cacheList) widget.Node.Destroy();
        cacheList.Clear();
    }

    void StoreScrollPosition()
    {
        if (_view is not null && SelectedTab is { } tab) tab.scrollPosition = _view.At;
    }
}
