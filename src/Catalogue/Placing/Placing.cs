using System.Numerics;

namespace Catalogue;

/// <summary>Rules for placing items. Game and server use the same rules, so that the server never moves a building back.</summary>
public static class Placing
{
    /// <summary>Units and the ground don't occupy cells.</summary>
    public static bool TakesCells(Items.ItemConf item) =>
        item.sceneItemInfo is { isWalkable: false, classType: not Items.SceneItemInfoClassTypes.Background };

    /// <summary>
    /// Returns true if the item may stand here: in the building area, on free cells. An item with a fixed position can only stand there.
    /// </summary>
    /// <param name="self">Key of the item in <paramref name="cells"/>, so that its own cells count as free. Null for a new item.</param>
    public static bool CanStand(Items.ItemConf item, int x, int z, ICells cells, object? self)
    {
        var place = item.sceneItemInfo.isoValidPos;
        if (place != Vector3.Zero) return Vector2.DistanceSquared(new(place.X, place.Z), new(x, z)) <= 1;
        var foot = Footprint.Of(item, x, z);
        return foot.IsInBuildingArea && IsFree(foot, cells, self);
    }

    /// <summary>Returns true if no other item occupies these cells.</summary>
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
