namespace Game;

/// <summary>Options of a list row: its element and the position in the list.</summary>
public class DataListItemOptions : BaseComponentOptions
{
    public int index, totalCount;
    public object? item;

    /// <summary>The same value for all rows of the list.</summary>
    public object? extraParams;
}

/// <summary>A row of a <see cref="DataListCtrl"/>. Rows are reused, so they have to set all of their parts each time.</summary>
public class DataListItemCtrl : BaseComponent
{
    /// <summary>Shows the element again after it has changed.</summary>
    public void Refresh() => SetOptions(GetOptions<BaseComponentOptions>());

    public void ScaleBounce() =>
        Tween(1, 1.1f, 0.2f, Grow).Then(() => Tween(1.1f, 1, 0.5f, Grow));

    void Grow(float scale) => Node.Scale = new(scale, scale, 1);
}
