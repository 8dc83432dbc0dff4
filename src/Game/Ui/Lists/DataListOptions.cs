namespace Game;

public class DataListOptions
{
    public Template<DataListItemCtrl>? componentPrefab;

    /// <summary>Template for a separator between two rows; null for none.</summary>
    public Template<Box>? seperatorPrefab;

    /// <summary>Index of the last element that is shown; -1 for all.</summary>
    public int truncate = -1;

    public object[]? items;

    /// <summary>If set, <see cref="items"/> is ignored.</summary>
    public IReadOnlyList<object>? itemsList;

    /// <summary>Creates the rows one after the other, instead of all in one frame.</summary>
    public bool deffered;

    /// <summary>Passed to all rows. If this is a <see cref="BaseComponentOptions"/>, its preferred size is applied to the rows.</summary>
    public object? extraParams;

    internal IReadOnlyList<object> Elements => itemsList ?? items ?? [];
}
