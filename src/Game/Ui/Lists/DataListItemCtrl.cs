namespace Game;

/// <summary>Tells a row which element of its list it shows.</summary>
public class DataListItemOptions : BaseComponentOptions
{
    public int index, totalCount;
    public object? item;

    /// <summary>The same for every row of the list.</summary>
    public object? extraParams;
}

/// <summary>A row of a <see cref="DataListCtrl"/>. It is filled again and again, so it sets all of its parts each time.</summary>
public class DataListItemCtrl : BaseComponent
{
    /// <summary>Draws the element anew after it has changed.</summary>
    public void Refresh() => SetOptions(GetOptions<BaseComponentOptions>());

    public void ScaleBounce() =>
        Tween(1, 1.1f, 0.2f, Grow).Then(() => Tween(1.1f, 1, 0.5f, Grow));

    void Grow(float scale) => Node.Scale = new(scale, scale, 1);
}
