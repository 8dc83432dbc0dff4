using Catalogue;

namespace Game;

/// <summary>The cells of an item: where units can stand around it and on it, and where it can be placed.</summary>
public sealed partial class SI_AIHelper
{
    readonly List<Vector3> _cells = [];

    /// <summary>
    /// Width of the ring of cells at the edge of the lot on which nobody can stand: 1 or 0. New construction sites have a fence there.
    /// </summary>
    int ClosedRingWidth => IsCellWalkable(0, 0) && item.stageHelper is not { IsFirstBuild: true } ? 0 : 1;

    Footprint Foot => Footprint.Of(item.itemConf!, (int)item.GetPosition().X, (int)item.GetPosition().Z);

    /// <param name="offset">0 for the outermost cells of the item, 1 for the ring of cells around them.</param>
    public List<Vector3> GetBoundaryCells(int offset)
    {
        var (x, z, width, depth) = Foot;
        return Cells(x - offset, z - offset, width + 2 * offset, depth + 2 * offset, Part.Rim);
    }

    /// <summary>Returns the cells around a unit on which its companions can stand, without the cells of the unit itself.</summary>
    List<Vector3> GetCompanionCells()
    {
        const int Near = 2;
        var (x, z, width, depth) = Foot;
        var cells = Cells(x - Near, z - Near, width + 2 * Near, depth + 2 * Near, Part.All);
        cells.RemoveAll(IsCellInsideBoundary);
        return cells;
    }

    /// <summary>Returns the outermost cells on the two sides that face the player.</summary>
    public List<Vector3> GetFrontBoundaryCells()
    {
        var (x, z, width, depth) = Foot;
        return Cells(x, z, width, depth, Part.Front);
    }

    /// <summary>Returns the cells along the walls, which can be further inside than the edge of the lot.</summary>
    public List<Vector3> GetVolumeBoundaryCells()
    {
        var (x, z, width, depth) = Foot;
        int right = (int)(item.itemConf!.sceneItemInfo.volumeSize.X / 2), front = (int)(item.itemConf.sceneItemInfo.volumeSize.Z / 2);
        return Cells(x + right, z + front, width - 2 * right, depth - 2 * front, Part.Rim);
    }

    /// <summary>Returns the cells for units that stand on top of the item.</summary>
    public List<Vector3> GetUnitStandCells()
    {
        var (x, z, width, depth) = Foot;
        return Cells(x + 1, z + 1, width - 2, depth - 2, Part.All);
    }

    /// <param name="rightCenter">True for the side towards +z, false for the side towards +x.</param>
    public Vector3 GetFrontCenterCell(bool rightCenter)
    {
        var (x, z, width, depth) = Foot;
        return rightCenter ? new(x + width / 2, 0, z + depth - 1) : new(x + width - 1, 0, z + depth / 2);
    }

    public bool IsCellInsideBoundary(Vector3 cell) => Foot.Covers((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Z));

    /// <summary>Returns a random cell beside the target on which the unit can stand.</summary>
    public Vector3 FindRandomTargetBoundaryCell(SceneItemBaseCtrl target, int offset) =>
        Pick(target, target is { walkHelper: not null, vehicleHelper: null }
            ? target.aiHelper.GetCompanionCells() : target.aiHelper.GetBoundaryCells(offset + target.aiHelper.ClosedRingWidth));

    /// <inheritdoc cref="FindRandomTargetBoundaryCell"/>
    public Vector3 FindRandomTargetFrontBoundaryCell(SceneItemBaseCtrl target)
    {
        var (x, z, width, depth) = target.aiHelper.Foot;
        int rim = target.aiHelper.ClosedRingWidth;
        return Pick(target, target.aiHelper.Cells(x, z, width + rim, depth + rim, Part.Front));
    }

    public Vector3 FindRandomUnitStandCell(SceneItemBaseCtrl target) => Pick(target, target.aiHelper.GetUnitStandCells());

    public Vector3 FindRandomTargetVolumeBoundaryCell(SceneItemBaseCtrl target)
    {
        var info = target.itemConf!.sceneItemInfo;
        return Pick(target,
            info.isoSize.X - info.volumeSize.X > 1 ? target.aiHelper.GetVolumeBoundaryCells() : target.aiHelper.GetBoundaryCells(0));
    }

    /// <summary>Returns the nearest cell around the target. With an offset above 0, cells with paths or flowers are avoided.</summary>
    public Vector3 FindNearestTargetBoundaryCell(SceneItemBaseCtrl target, int offset)
    {
        var (from, nearest) = (item.Node.WorldPosition, target.GetPosition());
        float distance = float.PositiveInfinity;
        foreach (var cell in target.aiHelper.GetBoundaryCells(offset))
        {
            float there = Vector3.DistanceSquared(cell, from);
            if (there >= distance) continue; // PERF: looks up the garden only for nearer cells
            if (offset == 0 || !item.App.Scene.Ground.Garden.IsDesigned((int)cell.X, (int)cell.Z)) (nearest, distance) = (cell, there);
        }
        return nearest;
    }

    /// <summary>Returns the direction in which a unit faces that works at this building.</summary>
    public RenderDirection GetUnitStandDirectionToBuilding(SceneItemBaseCtrl unit) =>
        unit.GetPosition().Z < item.GetPosition().Z + item.GetSize().Z - 1 ? RenderDirection.A270 : RenderDirection.A135;

    public bool IsPositionValid() => IsPositionValid((int)item.GetPosition().X, (int)item.GetPosition().Z);

    /// <summary>Returns true if the item can be placed there. The server uses the same check.</summary>
    public bool IsPositionValid(int posX, int posZ) => SceneTestController.instance.sceneBuildMode
        || Placing.CanStand(item.itemConf!, posX, posZ, SceneController.instance!.grid, item);

    /// <summary>
    /// Returns true if units can walk on this cell of the item. Its walls
    /// are in the middle of the lot; without walls, the whole lot is closed.
    /// </summary>
    /// <param name="x">Relative to the item's own corner, like z.</param>
    public bool IsCellWalkable(int x, int z)
    {
        var info = item.itemConf!.sceneItemInfo;
        if (!info.isObstacle) return true;
        var (middle, half) = (info.isoSize / 2, (info.volumeSize == Vector3.Zero ? info.isoSize : info.volumeSize) / 2);
        return x < middle.X - half.X || x >= middle.X + half.X || z < middle.Z - half.Z || z >= middle.Z + half.Z;
    }

    /// <summary>Picks a cell that is free and not enclosed by buildings, as far as possible.</summary>
    Vector3 Pick(SceneItemBaseCtrl target, List<Vector3> cells)
    {
        const int Tries = 12;
        if (cells.Count == 0) return target.GetPosition();
        if (!SceneController.instance!.sceneMode.IsFight) return PickAtLeisure(cells);
        Vector3 picked = default;
        for (int i = 0; i < Tries; i++)
        {
            picked = Chance.Pick(cells);
            if (CanStand(picked) && !IsTaken(picked)) break;
        }
        return picked;
    }

    /// <summary>
    /// Picks a cell outside of a fight. Prefers cells that can be reached without climbing over a fence, even if another unit stands there.
    /// </summary>
    Vector3 PickAtLeisure(List<Vector3> cells)
    {
        var open = SceneController.instance!.grid.GetGraph(AstarGraphIndex.GroundWithWall);
        Vector3? besideOthers = null, behindFence = null;
        for (int i = 0; i < cells.Count; i++)
        {
            int drawn = i + Chance.Below(cells.Count - i);
            (cells[i], cells[drawn]) = (cells[drawn], cells[i]); // so that no cell is picked twice
            var picked = cells[i];
            if (!CanStand(picked)) continue;
            bool isFree = !IsTaken(picked), isNear = open.IsOutside(picked) || open.Connected(item.GetPosition(), picked);
            if (isFree && isNear) return picked;
            if (isFree) behindFence = picked;
            else if (isNear) besideOthers = picked;
        }
        return besideOthers ?? behindFence ?? cells[^1];
    }

    bool IsTaken(Vector3 cell) => SceneController.instance!.walkHelper.IsTaken(cell, item);

    static bool CanStand(Vector3 cell) => SceneController.instance!.grid is var grid
        && grid.GetCellAt((int)cell.X, (int)cell.Z)?.walkable[1] == true && grid.GetGraph(AstarGraphIndex.Ground).IsOutside(cell);

    enum Part { All, Rim, Front }

    /// <summary>
    /// Returns the cells of an area. The list is only valid until the next call: it is reused, because strolling units call this often.
    /// </summary>
    List<Vector3> Cells(int x, int z, int width, int depth, Part part)
    {
        _cells.Clear();
        for (int i = 0; i < width; i++)
        {
            for (int j = 0; j < depth; j++)
            {
                bool isFront = i == width - 1 || j == depth - 1;
                if (part == Part.All || isFront || part == Part.Rim && (i == 0 || j == 0)) _cells.Add(new(x + i, 0, z + j));
            }
        }
        return _cells;
    }
}
