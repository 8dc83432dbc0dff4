namespace Game;

/// <summary>Options for a walk. The default values result in a normal walk.</summary>
public record struct WalkOptions
{
    public TargetPositionType targetPositionType { get; set; }

    /// <summary>Distance from the target in cells, for <see cref="TargetPositionType.NearestOuterX"/>.</summary>
    public int targetPositionOuterXOffset { get; set; }

    /// <summary>If true, the walk ends at <see cref="snapLastNodePos"/> instead of the centre of a cell.</summary>
    public bool snapLastNode { get; set; }
    public Vector3 snapLastNodePos { get; set; }

    /// <summary>Set when the walk starts: the requested point, and the target item if there is one.</summary>
    public Vector3 OrgTargetPoint { get; internal set; }
    public SceneItemBaseCtrl? target { get => field.OrNull(); internal set; }
}

/// <summary>Position at a target item to which a unit walks.</summary>
public enum TargetPositionType
{
    /// <summary>The centre of the item, or the nearest point that can be reached.</summary>
    Front,
    /// <summary>The sides that face the player.</summary>
    RandomFrontEdge,
    RandomEdge,
    /// <summary>The walls of a building, which may be smaller than its lot.</summary>
    RandomVolumeEdge,
    Nearest,
    /// <summary>One cell away from the item.</summary>
    RandomOuter1X,
    NearestOuterX,
    CENTER,
    CENTER_SNAPPED,
    AstarReachableOuterCell,
}

/// <summary>Result of a walk.</summary>
public enum WalkEvent { WalkFinished, PathNotFound, AlredyNearest }
