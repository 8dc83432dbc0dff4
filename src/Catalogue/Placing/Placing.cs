using System.Numerics;

namespace Catalogue;

/// <summary>Where something may stand. The game shows it and the server decides it by the same rules, so no house jumps back.</summary>
public static class Placing
{
    /// <summary>Units walk over the ground, and the ground itself lies below everything.</summary>
    public static bool TakesCells(Items.ItemConf item) =>
        item.sceneItemInfo is { isWalkable: false, classType: not Items.SceneItemInfoClassTypes.Background };

    /// <summary>It is in the building area, and its cells are free. What has a place of its own may stand nowhere else.</summary>
    /// <param name="self">How the cells know it; its own cells are free to it. Null for what stands nowhere yet.</param>
    public static bool CanStand(Items.ItemConf item, int x, int z, ICells cells, object? self)
    {
        var place = item.sceneItemInfo.isoValidPos;
        if (place != Vector3.Zero) return Vector2.DistanceSquared(new(place.X, place.Z), new(x, z)) <= 1;
        var foot = Footprint.Of(item, x, z);
        return foot.IsInBuildingArea && IsFree(foot, cells, self);
    }

    /// <summary>Nothing else stands there.</summary>
    public static bool IsFree(Footprint foot, ICells cells, object? self = null)
    {
        for (int i = 0; i < foot.Count; i++)
        {
            var (x, z) = foot[i];
            if (cells.GetOccupant(x, z) is { } other && !other.Equals(self)) return false;
        }
        return true;
    }
}
