namespace Game;

/// <summary>One cell of the hood: who stands on it, and whether units may walk there.</summary>
public sealed class CellInfo(int x, int z)
{
    public int x { get; } = x;
    public int z { get; } = z;

    /// <summary>For those who may break through walls, and for those who go round them.</summary>
    public bool[] walkable { get; } = [true, true];

    public SceneItemBaseCtrl? sceneItem { get => field.OrNull(); set; }
}

/// <summary>The maps for ways. On the first one walls are open, at a cost.</summary>
public enum AstarGraphIndex { Ground, GroundWithWall, Road }
