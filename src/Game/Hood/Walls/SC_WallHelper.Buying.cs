using Catalogue;

namespace Game;

/// <summary>The direction in which a row of walls continues while the player buys one piece after the other.</summary>
public sealed partial class SC_WallHelper
{
    static readonly (int X, int Z)[] Beside = [(0, -1), (0, 1), (-1, 0), (1, 0)];

    (int X, int Z) _currentWallDirection;
    SceneItemBaseCtrl? _lastWallPurchased;

    /// <summary>
    /// Updates the direction from the positions of two pieces. A piece that was moved
    /// alone is passed twice, and the direction then leads from the piece before it.
    /// </summary>
    public void UpdateWallDirection(SceneItemBaseCtrl? lastWall, SceneItemBaseCtrl? newWall)
    {
        if (!lastWall.IsAlive() || !newWall.IsAlive()) return;
        if (lastWall != newWall) _lastWallPurchased = lastWall;
        else if (_lastWallPurchased.OrNull() is { } before) lastWall = before;
        var way = newWall!.GetPosition() - lastWall!.GetPosition();
        int x = Math.Sign(way.X), z = Math.Sign(way.Z);
        if (x != 0 && x != _currentWallDirection.X) _currentWallDirection = (x, 0);
        else if (z != 0 && z != _currentWallDirection.Z) _currentWallDirection = (0, z);
    }

    /// <summary>
    /// Returns the next cell in the direction of the row. If this cell is not free, returns another free cell beside the wall.
    /// </summary>
    public (int X, int Z) GetNextPrefSpawnPoint(SceneItemBaseCtrl wall)
    {
        var (at, way) = (wall.GetPosition(), _currentWallDirection);
        var next = ((int)at.X + way.X, (int)at.Z + way.Z);
        if (way != default && IsFree(next)) return next;
        (int X, int Z)[] free = [.. Beside.Select(side => ((int)at.X + side.X, (int)at.Z + side.Z)).Where(IsFree)];
        return free.Length == 0 ? next : wall.App.Dice.Pick(free);

        bool IsFree((int X, int Z) cell) =>
            parent.grid.GetCellAt(cell.X, cell.Z) is { sceneItem: null } && BuildingArea.IsInside(cell.X, cell.Z);
    }
}
