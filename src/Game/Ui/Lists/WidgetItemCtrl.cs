namespace Game;

public class WidgetItemOptions : BaseComponentOptions;

/// <summary>Base class of the widgets that a window shows as a list.</summary>
public class WidgetItemCtrl : DataListItemCtrl;
