namespace Game;

public class TabsWidgetOptions : ButtonSetOptions
{
    /// <summary>Width of the line next to the tabs; -1 keeps the width from the template.</summary>
    public float dividerWidth = -1;
}

/// <summary>Options of a <see cref="TabsWidgetMultiContentCtrl"/>.</summary>
public class TabsWidgetOptionsMultiContent : TabsWidgetOptions;

/// <summary>A tab with its widgets.</summary>
public class TabsWidgetTabOptions : ButtonSetButtonOptions
{
    public List<ClosableWindowOptionsWidget> widgets = [], headerWidgets = [], footerWidgets = [];

    /// <summary>Scroll position of the tab in units. Kept here while the player looks at another tab or page.</summary>
    public float scrollPosition;
}

public class TabsWidgetTabOptionsMultiContent : TabsWidgetTabOptions
{
    /// <summary>One list of widgets for each additional area.</summary>
    public List<List<ClosableWindowOptionsWidget>> widgetsMultiContent = [];
}
