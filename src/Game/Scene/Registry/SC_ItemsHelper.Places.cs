using Catalogue;

namespace Game;

public sealed partial class SC_ItemsHelper
{
    /// <summary>A free place as near as possible to the one that is wanted, in square rings round it.</summary>
    /// <param name="restrictedPositions">By the index of the cell, x first; may cover only a part.</param>
    /// <returns>Its own place, if it has one. The origin when all is full.</returns>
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

    /// <summary>What the scene lies on, as its configuration names it. Null without one.</summary>
    public SceneItemBaseCtrl? AddGround(Items.ItemConf sceneConf) =>
        Items.instance.GetLinked(sceneConf, "sbg") is { } ground
            ? AddSceneItem(new() { [ThingField.Item] = ground.itemId, ["x"] = 0, ["z"] = 0 }, null, null) : null;

    /// <summary>How many there are of an item, at whatever level.</summary>
    /// <param name="ownerId">Null and no level: of everybody. Otherwise only the player's own are counted.</param>
    /// <param name="minMasteryLevel">-1 for any. What is being built for the first time has no level yet.</param>
    public int GetGroupedInstanceCount(int itemId, string? ownerId, int minMasteryLevel)
    {
        if (GetGroupedInstances(itemId) is not { } group) return 0;
        if (ownerId is null && minMasteryLevel == -1) return group.Count;
        return group.Values.Count(item => item.ownerId == User.instance.userId
            && (minMasteryLevel == -1 || item.itemConf!.masteryLevel >= minMasteryLevel
                && !(item.itemConf.masteryLevel == 0 && item.state == SceneItemState.Building)));
    }

    /// <summary>The gang's house, if it stands.</summary>
    public SceneItemBaseCtrl? GetClanBuilding() =>
        Items.instance.gangHouse is { } first ? GetGroupedInstances(first.itemId)?.Values.FirstOrDefault() : null;
}
