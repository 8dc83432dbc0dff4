using Catalogue;

namespace Game;

/// <summary>
/// The 60 by 60 cells of a scene, and the two maps on which ways are looked for. What changes in the cells reaches the maps when
/// it is said to.
/// </summary>
public sealed class AstarNodeBuilder : ICells
{
    public const int GRID_SIZE = 60;

    /// <summary>From a cell's place to its index.</summary>
    public const int CELL_INFO_DELTA = 30;

    /// <summary>Of going through a wall, in thousandths of a step: little, so that the straight way leads through it.</summary>
    const int WallCost = 100;

    /// <summary>Of a step on a street: people cross it where it is short, and do not stroll along it.</summary>
    const int StreetCost = 1500;

    /// <summary>Of a step right beside a house of the city, where cars have no room, or through one of its gardens.</summary>
    const int NarrowCost = 1500;

    readonly WalkMap[] _graphs = [NewMap(), NewMap()];
    readonly HashSet<(int X, int Z)> _narrow = [];
    Ground? _ground;

    public CellInfo[][] cellInfoIndex { get; } =
        [.. Enumerable.Range(0, GRID_SIZE).Select(static x => Enumerable.Range(0, GRID_SIZE)
            .Select(z => new CellInfo(x - CELL_INFO_DELTA, z - CELL_INFO_DELTA)).ToArray())];

    public WalkMap GetGraph(AstarGraphIndex index) => _graphs[index == AstarGraphIndex.GroundWithWall ? 1 : 0];

    /// <param name="xIndex">The cell's place plus 30.</param>
    /// <returns>Null beside the grid.</returns>
    public CellInfo? GetCellInfo(int xIndex, int zIndex) =>
        xIndex is >= 0 and < GRID_SIZE && zIndex is >= 0 and < GRID_SIZE ? cellInfoIndex[xIndex][zIndex] : null;

    /// <summary>The cell at a place of the scene.</summary>
    public CellInfo? GetCellAt(int x, int z) => GetCellInfo(x + CELL_INFO_DELTA, z + CELL_INFO_DELTA);

    object? ICells.GetOccupant(int x, int z) => GetCellAt(x, z)?.sceneItem;

    public void FullUpdateGraphNodesFromCellInfo() =>
        UpdateSceneItemGraphNodesFromCellInfo(new(-CELL_INFO_DELTA, 0, -CELL_INFO_DELTA), new(GRID_SIZE, 0, GRID_SIZE));

    /// <summary>Brings the maps up to date where something was put or taken away.</summary>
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

    /// <summary>People keep to the pavement and out of the pools, wherever they have time for it.</summary>
    /// <param name="ground">Null where somebody fights.</param>
    public void Follow(Ground? ground)
    {
        _ground = ground;
        FullUpdateGraphNodesFromCellInfo();
    }

    /// <summary>A pool lies there, or a pond.</summary>
    public static bool IsWater(Garden garden, int x, int z)
    {
        foreach (var plot in garden.Plots) if (plot.Covers(x, z) && IsPool(plot.Look)) return true;
        return false;

        static bool IsPool(string look) => look.StartsWith("floor/lido", StringComparison.Ordinal) || look == "floor/pond";
    }

    /// <summary>Ways keep away from there where there is room.</summary>
    public void MarkNarrow(int x, int z) => _narrow.Add((x, z));

    /// <summary>Everything is free again. The maps follow with the next update.</summary>
    public void FullResetCellInfo()
    {
        _narrow.Clear();
        foreach (var column in cellInfoIndex)
            foreach (var cell in column) (cell.walkable[0], cell.walkable[1], cell.sceneItem) = (true, true, null);
    }

    /// <summary>Opens or closes cells for the first map alone, whatever stands there.</summary>
    public void SetAreaWalkable((int X, int Z) start, (int X, int Z) end, bool walkable)
    {
        for (int x = start.X; x < end.X; x++)
            for (int z = start.Z; z < end.Z; z++) _graphs[0].Set(x, z, walkable);
    }

    /// <summary>Each item once, in the order of its first cell.</summary>
    public List<SceneItemBaseCtrl> GetAreaContainingItems((int X, int Z) start, (int X, int Z) end)
    {
        List<SceneItemBaseCtrl> items = [];
        for (int x = start.X; x < end.X; x++)
            for (int z = start.Z; z < end.Z; z++)
                if (GetCellAt(x, z)?.sceneItem is { } item && !items.Contains(item)) items.Add(item);
        return items;
    }

    /// <summary>Tells the ways that were asked for before this frame.</summary>
    public void Answer()
    {
        foreach (var graph in _graphs) graph.Answer();
    }

    /// <summary>Nobody who waits for a way is told of one any more.</summary>
    public void Forget()
    {
        foreach (var graph in _graphs) graph.Forget();
    }

    /// <summary>
    /// An item's place is the corner of its cell. Ways lead from place to place, so the maps lie half a cell further down.
    /// </summary>
    static WalkMap NewMap() => new(GRID_SIZE, GRID_SIZE, new(-CELL_INFO_DELTA - 0.5f));
}
