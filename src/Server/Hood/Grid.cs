using Catalogue;

namespace Server;

/// <summary>The items on the cells of a hood. Cells outside the building area are ignored.</summary>
sealed class Grid(Items items) : ICells
{
    readonly string?[,] _taken = new string?[BuildingArea.Side, BuildingArea.Side];

    readonly bool _isOpen;

    /// <param name="isOpen">True if items can be placed anywhere, for development.</param>
    public Grid(Player player, Items items, bool isOpen = false) : this(items)
    {
        _isOpen = isOpen;
        foreach (var (instance, item) in player.Hood) Fill(instance, item);
    }

    public void Fill(string instance, SceneItem item) => Replace(item, null, instance);

    public void Clear(string instance, SceneItem item) => Replace(item, instance, null);

    /// <summary>Returns true if the item fits at the position in its record.</summary>
    public bool CanStand(string instance, SceneItem item) =>
        _isOpen || Catalogue.Placing.CanStand(items.GetItem(item.Item)!, item.X, item.Z, this, instance);

    public object? GetOccupant(int x, int z) => BuildingArea.IsInside(x, z) ? _taken[x - BuildingArea.First, z - BuildingArea.First] : null;

    /// <param name="before">Only cells with this instance id are changed; null for all.</param>
    void Replace(SceneItem item, string? before, string? instance)
    {
        var conf = items.GetItem(item.Item)!;
        if (!Catalogue.Placing.TakesCells(conf)) return;
        var foot = Footprint.Of(conf, item.X, item.Z);
        for (int i = 0; i < foot.Count; i++)
        {
            var (x, z) = foot[i];
            if (!BuildingArea.IsInside(x, z)) continue;
            ref string? cell = ref _taken[x - BuildingArea.First, z - BuildingArea.First];
            if (before is null || cell == before) cell = instance;
        }
    }
}
