using Catalogue;

namespace Game;

public sealed partial class SC_ItemsHelper
{
    /// <summary>Returns the free place closest to the given cell. The search continues outwards in square rings.</summary>
    /// <param name="restrictedPositions">Cells that must not be used, by their index with x first. May be smaller than the grid.</param>
    /// <returns>The item's fixed place, if it has one. The origin if there is no free place.</returns>
    public Vector3 GetPrefSpawnPoint(Items.ItemConf conf, (int X, int Z) prefCenterPoint, bool[,]? restrictedPositions = null)
    {
        if (conf.sceneItemInfo.isoValidPos is var own && own != Vector3.Zero) return own;
        const int Rings = 100, First = AstarNodeBuilder.CELL_INFO_DELTA;
        for (int ring = 0; ring < Rings; ring++)
        {
            for (int x = prefCenterPoint.X - ring; x <= prefCenterPoint.X + ring; x++)
            {
                for (int z = prefCenterPoint.Z - ring; z <= prefCenterPoint.Z + ring; z++)
                {
                    bool isOnRing = Math.Abs(x - prefCenterPoint.X) == ring || Math.Abs(z - prefCenterPoint.Z) == ring;
                    if (!isOnRing || parent.grid.GetCellAt(x, z) is not { } cell || IsRestricted(x + First, z + First)) continue;
                    bool fits = conf.sceneItemInfo.isWalkable ? cell.walkable[1]
                        : cell.sceneItem is null && Placing.CanStand(conf, x, z, parent.grid, null);
                    if (fits) return new(x, 0, z);
                }
            }
        }
        return Vector3.Zero;

        bool IsRestricted(int x, int z) => restrictedPositions is not null && x < restrictedPositions.GetLength(0)
            && z < restrictedPositions.GetLength(1) && restrictedPositions[x, z];
    }

    /// <summary>Adds the ground given in the configuration of the scene. Returns null if there is none.</summary>
    public SceneItemBaseCtrl? AddGround(Items.ItemConf sceneConf) =>
        Items.instance.GetLinked(sceneConf, "sbg") is { } ground
            ? AddSceneItem(new() { [ThingField.Item] = ground.itemId, ["x"] = 0, ["z"] = 0 }, null, null) : null;

    /// <summary>Returns the number of items of this kind, regardless of their level.</summary>
    /// <param name="ownerId">If null, the items of all owners are counted. If an ID
    /// or a minimum level is given, only the player's own items are counted.</param>
    /// <param name="minMasteryLevel">Minimum level, counted from 0; -1 for any
    /// level. If given, new buildings only count after their construction.</param>
    public int GetGroupedInstanceCount(int itemId, string? ownerId, int minMasteryLevel)
    {
        if (GetGroupedInstances(itemId) is not { } group) return 0;
        if (ownerId is null && minMasteryLevel == -1) return group.Count;
        return group.Values.Count(item => item.ownerId == User.instance.userId
            && (minMasteryLevel == -1 || item.itemConf!.masteryLevel >= minMasteryLevel
                && !(item.itemConf.masteryLevel == 0 && item.state == SceneItemState.Building)));
    }

    /// <summary>Returns the building of the gang, or null if it is not in the scene.</summary>
    public SceneItemBaseCtrl? GetClanBuilding() =>
        Items.instance.gangHouse is { } first ? GetGroupedInstances(first.itemId)?.Values.FirstOrDefault() : null;
}
