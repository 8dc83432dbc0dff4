namespace Game;

public sealed class WidgetItemWidgetListOptions : WidgetItemOptions
{
    public List<ClosableWindowOptionsWidget> widgets = [];
}

/// <summary>A widget that consists of other widgets, which are all created in the same frame.</summary>
public sealed class WidgetItemWidgetListCtrl : WidgetItemCtrl
{
    public override void SetOptions(BaseComponentOptions? options)
    {
        base.SetOptions(options);
        if (options is not WidgetItemWidgetListOptions own) return;
        foreach (var widget in own.widgets) widget.Create(Node);
    }
}
