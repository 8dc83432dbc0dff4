namespace Game;

public class WidgetItemOptions : BaseComponentOptions;

/// <summary>A piece that stands in a window's list of widgets.</summary>
public class WidgetItemCtrl : DataListItemCtrl;
