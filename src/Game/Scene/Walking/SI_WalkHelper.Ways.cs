namespace Game;

/// <summary>Search for a unit's path.</summary>
public sealed partial class SI_WalkHelper
{
    /// <summary>
    /// Called when something was built or removed. A walking unit looks for another path
    /// if necessary, and a waiting unit leaves a blocked place, unless it is attacking.
    /// </summary>
    internal void OnGroundChanged()
    {
        if (_search.IsRunning || _isGiven) return;
        if (_isMoving && IsWayClosed()) FindPath();
        else if (!_isMoving && !StandsOnBuilding && !parent.IsAttacking && IsEnclosed) WalkToPoint(parent.GetPosition());
    }

    /// <summary>Finds a path immediately, without walking along it.</summary>
    /// <param name="way">Receives all cells of the path.</param>
    public void FindWay(Vector3 to, List<Vector3> way)
    {
        SceneController.instance!.grid.GetGraph(_map).FindNow(parent.GetPosition(), Util.RoundVector3(to), Walkers.PathCorners);
        Expand(Walkers.PathCorners, way);
    }

    void FindPath() =>
        SceneController.instance!.walkHelper.FindPathSequential(_search,
            Streets.NearestOutside(parent.GetPosition()), Util.RoundVector3(_options.OrgTargetPoint), _map);

    /// <summary>The path map in which fences can be crossed.</summary>
    static WalkMap Streets => SceneController.instance!.grid.GetGraph(AstarGraphIndex.Ground);

    /// <summary>True if the unit can't get away because it stands in a wall or is surrounded by buildings.</summary>
    bool IsEnclosed => !IsOpen(parent.GetPosition()) || !Streets.IsOutside(parent.GetPosition());

    void OnPathComplete(Way way)
    {
        if (!parent.IsAlive()) return;
        if (!way.Failed && MustClimbFences(way)) // the unit climbs over the fences
        {
            _map = AstarGraphIndex.Ground;
            SceneController.instance!.grid.GetGraph(_map).FindNow(parent.GetPosition(),
                Util.RoundVector3(_options.OrgTargetPoint), way.Corners);
        }
        if (CanBreakWall)
        {
            if (_options.target is { wallHelper: not null } fence) StopBefore(fence, way.Corners);
            if (!Battle.IsPlayedBack && BreaksThrough(way)) return; // in a replay, the walk to the fence is recorded
        }
        GetFullNodes(way.Corners);
        if (_walkNodes.Count > 0) Begin();
        else
        {
            SetIdle();
            RaiseWalkEnded(WalkEvent.PathNotFound);
        }
    }

    /// <summary>
    /// Returns true if the unit must climb over fences to reach its goal. This is
    /// only possible outside of fights, or if the unit is leaving a fight to go home.
    /// </summary>
    bool MustClimbFences(Way way)
    {
        var scene = SceneController.instance!;
        if (_map != AstarGraphIndex.GroundWithWall || scene.sceneMode.IsFight && !parent.attackSkippable) return false;
        var goal = Util.RoundVector3(_options.OrgTargetPoint);
        return way.Corners[^1] != goal && scene.grid.GetGraph(AstarGraphIndex.Ground) is var open
            && open.IsOpen((int)goal.X, (int)goal.Z) && !IsFence(goal)
            && open.Connected(parent.GetPosition(), goal);
    }

    static bool IsFence(Vector3 place) => FencedCellAt(place) is not null;

    static SceneItemBaseCtrl? FenceAt(Vector3 place) => FencedCellAt(place)?.sceneItem is { wallHelper: not null } fence ? fence : null;

    static CellInfo? FencedCellAt(Vector3 place) =>
        Util.RoundVector3(place) is var at && SceneController.instance!.grid.GetCellAt((int)at.X, (int)at.Z) is { } on
            && on.walkable[0] && !on.walkable[1] ? on : null;

    /// <summary>Creates a node for each cell of the path. The first node is the current position.</summary>
    void GetFullNodes(List<Vector3> corners)
    {
        _walkNodes.Clear();
        if (corners.Count == 0) return;
        var here = parent.Node.Position with { Y = 0 };
        if (Vector3.Distance(here, corners[0]) >= 1 || corners.Count == 1) _walkNodes.Add(here); // otherwise, it is already on the path
        Expand(corners, _walkNodes);
        if (_options.snapLastNode) _walkNodes[^1] = _options.snapLastNodePos with { Y = corners[^1].Y };
        _walkNodes[0] = here;
    }

    /// <summary>Adds the corners and all cells between them.</summary>
    static void Expand(List<Vector3> corners, List<Vector3> nodes)
    {
        for (int i = 0; i + 1 < corners.Count; i++)
        {
            int steps = StepsBetween(corners[i], corners[i + 1]);
            for (int step = 0; step < steps; step++) nodes.Add(Vector3.Lerp(corners[i], corners[i + 1], (float)step / steps));
        }
        if (corners.Count > 0) nodes.Add(corners[^1]);
    }

    static int StepsBetween(Vector3 from, Vector3 to) =>
        Math.Max(1, (int)MathF.Round(Vector3.Distance(from, to), MidpointRounding.AwayFromZero));

    bool IsWayClosed()
    {
        for (int i = _walkNodeIndex + 1; i < _walkNodes.Count; i++)
            if (!IsOpen(Util.RoundVector3(_walkNodes[i])) && !(_options.snapLastNode && i == _walkNodes.Count - 1)) return true;
        return false;
    }

    bool IsOpen(Vector3 cell) => SceneController.instance!.grid.GetGraph(_map).IsOpen((int)cell.X, (int)cell.Z);

    Vector3 PointAt(SceneItemBaseCtrl target, in WalkOptions options) => options.targetPositionType switch
    {
        TargetPositionType.RandomFrontEdge => parent.aiHelper.FindRandomTargetFrontBoundaryCell(target),
        TargetPositionType.RandomEdge => parent.aiHelper.FindRandomTargetBoundaryCell(target, 0),
        TargetPositionType.RandomVolumeEdge => parent.aiHelper.FindRandomTargetVolumeBoundaryCell(target),
        TargetPositionType.Nearest => parent.aiHelper.FindNearestTargetBoundaryCell(target, 0),
        TargetPositionType.RandomOuter1X => parent.aiHelper.FindRandomTargetBoundaryCell(target, 1),
        TargetPositionType.NearestOuterX => parent.aiHelper.FindNearestTargetBoundaryCell(target, options.targetPositionOuterXOffset),
        TargetPositionType.CENTER_SNAPPED => target.GetTransformCenterPoint(),
        _ => target.GetSize().X > 1 ? target.GetTransformCenterPoint() : target.GetPosition(),
    };
}
