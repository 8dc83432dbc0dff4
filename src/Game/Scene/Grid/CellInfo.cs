namespace Game;

/// <summary>A cell of the hood: the item on it, and whether units can enter it.</summary>
public sealed class CellInfo(int x, int z)
{
    public int x { get; } = x;
    public int z { get; } = z;

    /// <summary>
    /// Whether the cell can be entered: first by units that can break through walls, second by units that walk around them.
    /// </summary>
    public bool[] walkable { get; } = [true, true];

    public SceneItemBaseCtrl? sceneItem { get => field.OrNull(); set; }
}

/// <summary>
/// The path maps. In Ground, walls can be crossed at a cost; in GroundWithWall, they are closed. Road is the same map as Ground.
/// </summary>
public enum AstarGraphIndex { Ground, GroundWithWall, Road }
