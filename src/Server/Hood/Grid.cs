using Catalogue;

namespace Server;

/// <summary>Which cells of a hood are taken.</summary>
sealed class Grid
{
    /// <summary>The building area; the upper end is left out.</summary>
    const int First = -24, End = 24;

    readonly Items _items;
    readonly string?[,] _taken = new string?[End - First, End - First];

    public Grid(Player player, Items items)
    {
        _items = items;
        foreach (var (instance, item) in player.Hood) Fill(instance, item);
    }

    public void Fill(string instance, SceneItem item)
    {
        foreach (var (x, z) in Cells(item)) _taken[x, z] = instance;
    }

    public void Clear(string instance, SceneItem item)
    {
        foreach (var (x, z) in Cells(item))
            if (_taken[x, z] == instance) _taken[x, z] = null;
    }

    /// <summary>Whether something may stand there. What has a place of its own may stand nowhere else.</summary>
    public bool IsFree(string instance, SceneItem item)
    {
        var conf = _items.GetItem(item.Item)!.sceneItemInfo;
        var place = conf.isoValidPos;
        if (place != default) return MathF.Abs(item.X - place.X) <= 1 && MathF.Abs(item.Z - place.Z) <= 1;
        return item.X >= First && item.X + (int)conf.isoSize.X <= End && item.Z >= First && item.Z + (int)conf.isoSize.Z <= End
            && Cells(item).All(cell => _taken[cell.X, cell.Z] is null || _taken[cell.X, cell.Z] == instance);
    }

    /// <summary>Those within the building area, counted from its corner.</summary>
    IEnumerable<(int X, int Z)> Cells(SceneItem item)
    {
        var size = _items.GetItem(item.Item)!.sceneItemInfo.isoSize;
        for (int x = Math.Max(item.X, First); x < Math.Min(item.X + (int)size.X, End); x++)
            for (int z = Math.Max(item.Z, First); z < Math.Min(item.Z + (int)size.Z, End); z++) yield return (x - First, z - First);
    }
}
