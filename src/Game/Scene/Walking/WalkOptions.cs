namespace Game;

/// <summary>How somebody wants to walk. Nothing set is an ordinary walk.</summary>
public record struct WalkOptions
{
    public TargetPositionType targetPositionType { get; set; }

    /// <summary>Cells round the target, for <see cref="TargetPositionType.NearestOuterX"/>.</summary>
    public int targetPositionOuterXOffset { get; set; }

    /// <summary>The walk ends there instead of in the middle of a cell, wherever that is.</summary>
    public bool snapLastNode { get; set; }
    public Vector3 snapLastNodePos { get; set; }

    /// <summary>Set by the walk: the place that was asked for, and whose it is.</summary>
    public Vector3 OrgTargetPoint { get; internal set; }
    public SceneItemBaseCtrl? target { get => field.OrNull(); internal set; }
}

/// <summary>Where one walks to at an item.</summary>
public enum TargetPositionType
{
    /// <summary>Its middle, or as near as one gets.</summary>
    Front,
    /// <summary>The sides that the player sees.</summary>
    RandomFrontEdge,
    RandomEdge,
    /// <summary>At its walls, if they stand back from its lot.</summary>
    RandomVolumeEdge,
    Nearest,
    /// <summary>A cell further out.</summary>
    RandomOuter1X,
    NearestOuterX,
    CENTER,
    CENTER_SNAPPED,
    AstarReachableOuterCell,
}

/// <summary>How a walk ended.</summary>
public enum WalkEvent { WalkFinished, PathNotFound, AlredyNearest }
