namespace Game;

public class TabsWidgetOptions : ButtonSetOptions
{
    /// <summary>Of the line beside the tabs; -1 leaves the template's.</summary>
    public float dividerWidth = -1;
}

/// <summary>For a <see cref="TabsWidgetMultiContentCtrl"/>.</summary>
public class TabsWidgetOptionsMultiContent : TabsWidgetOptions;

/// <summary>A tab and what it shows.</summary>
public class TabsWidgetTabOptions : ButtonSetButtonOptions
{
    public List<ClosableWindowOptionsWidget> widgets = [], headerWidgets = [], footerWidgets = [];
}

public class TabsWidgetTabOptionsMultiContent : TabsWidgetTabOptions
{
    /// <summary>One list for each further content area.</summary>
    public List<List<ClosableWindowOptionsWidget>> widgetsMultiContent = [];
}
