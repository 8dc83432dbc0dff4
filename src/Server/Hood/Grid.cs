using Catalogue;

namespace Server;

/// <summary>Which cells of a hood are taken.</summary>
sealed class Grid
{
    /// <summary>The building area; the upper end is left out.</summary>
    const int First = -24, End = 24;

    readonly Items _items;
    readonly Dictionary<(int X, int Z), string> _taken = [];

    public Grid(Player player, Items items)
    {
        _items = items;
        foreach (var (instance, item) in player.Hood) Fill(instance, item);
    }

    public void Fill(string instance, SceneItem item)
    {
        foreach (var cell in Cells(item)) _taken[cell] = instance;
    }

    public void Clear(string instance, SceneItem item)
    {
        foreach (var cell in Cells(item))
            if (_taken.GetValueOrDefault(cell) == instance) _taken.Remove(cell);
    }

    /// <summary>Whether something may stand there. What has a place of its own may stand nowhere else.</summary>
    public bool IsFree(string instance, SceneItem item)
    {
        var place = _items.GetItem(item.Item)!.sceneItemInfo.isoValidPos;
        if (place != default) return MathF.Abs(item.X - place.X) <= 1 && MathF.Abs(item.Z - place.Z) <= 1;
        return Cells(item).All(cell => cell is { X: >= First and < End, Z: >= First and < End } && _taken.GetValueOrDefault(cell, instance) == instance);
    }

    IEnumerable<(int X, int Z)> Cells(SceneItem item)
    {
        var size = _items.GetItem(item.Item)!.sceneItemInfo.isoSize;
        for (int x = 0; x < (int)size.X; x++)
            for (int z = 0; z < (int)size.Z; z++) yield return (item.X + x, item.Z + z);
    }
}
