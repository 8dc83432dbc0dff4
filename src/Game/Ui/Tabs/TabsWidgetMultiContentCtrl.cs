namespace Game;

/// <summary>A tab bar whose tabs fill several areas of the window.</summary>
public class TabsWidgetMultiContentCtrl : TabsWidgetCtrl
{
    readonly List<List<BaseComponent>> _tabContentInstancesMulti = [];

    /// <summary>Called after each additional area.</summary>
    public Action? OnMultiContentRendered;

    /// <summary>Areas in addition to <see cref="TabsWidgetCtrl.ContentGroup"/>.</summary>
    [Part] public Box ContentGroup2;
    [Part] public Box? ContentGroup3;

    Box?[] ContentGroupsMulti => [ContentGroup2, ContentGroup3];

    protected override void RenderTabContent(TabsWidgetTabOptions tab)
    {
        base.RenderTabContent(tab);
        foreach (var list in _tabContentInstancesMulti) Clear(list);
        _tabContentInstancesMulti.Clear();
        if (tab is not TabsWidgetTabOptionsMultiContent { widgetsMultiContent: var areas }) return;
        for (int i = 0; i < areas.Count && i < ContentGroupsMulti.Length; i++)
        {
            _tabContentInstancesMulti.Add([]);
            RenderTabContentLoop(ContentGroupsMulti[i], areas[i], _tabContentInstancesMulti[i]);
            OnMultiContentRendered?.Invoke();
        }
    }
}
