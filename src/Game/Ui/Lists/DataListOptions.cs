namespace Game;

public class DataListOptions
{
    public Template<DataListItemCtrl>? componentPrefab;

    /// <summary>Stands between two rows.</summary>
    public Template<Box>? seperatorPrefab;

    /// <summary>The last index that is shown; -1 shows all.</summary>
    public int truncate = -1;

    public object[]? items;

    /// <summary>Wins over <see cref="items"/>.</summary>
    public IReadOnlyList<object>? itemsList;

    /// <summary>One row after the other, instead of all within one frame.</summary>
    public bool deffered;

    /// <summary>Handed to every row. If it is a record of options, its preferred sizes are those of the rows.</summary>
    public object? extraParams;

    internal IReadOnlyList<object> Elements => itemsList ?? items ?? [];
}
