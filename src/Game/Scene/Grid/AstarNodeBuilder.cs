using Catalogue;

namespace Game;

/// <summary>
/// The cells of a scene, and the two path maps that are created from them. Changes of cells only affect the maps after an update.
/// </summary>
public sealed class AstarNodeBuilder : ICells
{
    public const int GRID_SIZE = 60;

    /// <summary>Difference between the index of a cell and its coordinate.</summary>
    public const int CELL_INFO_DELTA = 30;

    /// <summary>Additional path cost of a wall, in thousandths of a step. It is low, so that the direct path leads through walls.</summary>
    const int WallCost = 100;

    /// <summary>
    /// Additional path cost of a street cell, in thousandths of a step. Makes people cross streets instead of walking along them.
    /// </summary>
    const int StreetCost = 1500;

    /// <summary>
    /// Additional path cost of a cell directly next to a city building, where
    /// there is no room for cars, or in a garden, in thousandths of a step.
    /// </summary>
    const int NarrowCost = 1500;

    readonly WalkMap[] _graphs = [NewMap(), NewMap()];
    readonly HashSet<(int X, int Z)> _narrow = [];
    Ground? _ground;

    public CellInfo[][] cellInfoIndex { get; } =
        [.. Enumerable.Range(0, GRID_SIZE).Select(static x => Enumerable.Range(0, GRID_SIZE)
            .Select(z => new CellInfo(x - CELL_INFO_DELTA, z - CELL_INFO_DELTA)).ToArray())];

    public WalkMap GetGraph(AstarGraphIndex index) => _graphs[index == AstarGraphIndex.GroundWithWall ? 1 : 0];

    /// <param name="xIndex">The cell's x coordinate plus <see cref="CELL_INFO_DELTA"/>.</param>
    /// <returns>Null outside the grid.</returns>
    public CellInfo? GetCellInfo(int xIndex, int zIndex) =>
        xIndex is >= 0 and < GRID_SIZE && zIndex is >= 0 and < GRID_SIZE ? cellInfoIndex[xIndex][zIndex] : null;

    /// <summary>Returns the cell with these coordinates, or null outside the grid.</summary>
    public CellInfo? GetCellAt(int x, int z) => GetCellInfo(x + CELL_INFO_DELTA, z + CELL_INFO_DELTA);

    object? ICells.GetOccupant(int x, int z) => GetCellAt(x, z)?.sceneItem;

    public void FullUpdateGraphNodesFromCellInfo() =>
        UpdateSceneItemGraphNodesFromCellInfo(new(-CELL_INFO_DELTA, 0, -CELL_INFO_DELTA), new(GRID_SIZE, 0, GRID_SIZE));

    /// <summary>Updates the path maps in an area where something was added or removed.</summary>
    public void UpdateSceneItemGraphNodesFromCellInfo(Vector3 position, Vector3 size)
    {
        for (int x = (int)position.X; x < (int)position.X + (int)size.X; x++)
        {
            for (int z = (int)position.Z; z < (int)position.Z + (int)size.Z; z++)
            {
                if (GetCellAt(x, z) is not { } cell) continue;
                _graphs[0].Set(x, z, cell.walkable[0], cell.walkable[1] ? 0 : WallCost);
                _graphs[1].Set(x, z, cell.walkable[1] && !(_ground is not null && IsWater(_ground.Garden, x, z)),
                    _ground?.IsStreet(x, z) == true ? StreetCost : _narrow.Contains((x, z)) ? NarrowCost : 0);
            }
        }
    }

    /// <summary>Makes paths avoid the streets and pools of a ground.</summary>
    /// <param name="ground">Null during fights, where all paths may be used.</param>
    public void SetGround(Ground? ground)
    {
        _ground = ground;
        FullUpdateGraphNodesFromCellInfo();
    }

    /// <summary>Returns true if a pool or pond covers the cell.</summary>
    public static bool IsWater(Garden garden, int x, int z)
    {
        foreach (var plot in garden.Plots) if (plot.Covers(x, z) && IsPool(plot.Look)) return true;
        return false;

        static bool IsPool(string look) => look.StartsWith("floor/lido", StringComparison.Ordinal) || look == "floor/pond";
    }

    /// <summary>Increases the path cost of a cell, so that paths avoid it if there is another way.</summary>
    public void MarkNarrow(int x, int z) => _narrow.Add((x, z));

    /// <summary>Frees all cells. The path maps change with the next update.</summary>
    public void FullResetCellInfo()
    {
        _narrow.Clear();
        foreach (var column in cellInfoIndex)
            foreach (var cell in column) (cell.walkable[0], cell.walkable[1], cell.sceneItem) = (true, true, null);
    }

    /// <summary>Opens or closes cells in the first path map only, regardless of the items on them.</summary>
    public void SetAreaWalkable((int X, int Z) start, (int X, int Z) end, bool walkable)
    {
        for (int x = start.X; x < end.X; x++)
            for (int z = start.Z; z < end.Z; z++) _graphs[0].Set(x, z, walkable);
    }

    /// <summary>Returns the items in an area without duplicates, in the order of their first cells.</summary>
    public List<SceneItemBaseCtrl> GetAreaContainingItems((int X, int Z) start, (int X, int Z) end)
    {
        List<SceneItemBaseCtrl> items = [];
        for (int x = start.X; x < end.X; x++)
            for (int z = start.Z; z < end.Z; z++)
                if (GetCellAt(x, z)?.sceneItem is { } item && !items.Contains(item)) items.Add(item);
        return items;
    }

    /// <summary>Processes path requests and calls their callbacks.</summary>
    public void ProcessRequests()
    {
        foreach (var graph in _graphs) graph.ProcessRequests();
    }

    /// <summary>Cancels all pending path requests.</summary>
    public void CancelRequests()
    {
        foreach (var graph in _graphs) graph.Forget();
    }

    /// <summary>
    /// Creates a map shifted by half a cell: items are positioned by the corner of their cell, and paths lead from position to position.
    /// </summary>
    static WalkMap NewMap() => new(GRID_SIZE, GRID_SIZE, new(-CELL_INFO_DELTA - 0.5f));
}
