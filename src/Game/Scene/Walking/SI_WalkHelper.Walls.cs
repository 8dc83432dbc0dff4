namespace Game;

/// <summary>Fences in a fight. Attackers break through a fence if the way around it is too long.</summary>
public sealed partial class SI_WalkHelper
{
    /// <summary>Distance in cells from which a unit can reach a piece of fence.</summary>
    const float Beside = 1.5f;

    /// <summary>Cells of the direct path through all fences. The list is shared, because there is only one search at a time.</summary>
    static List<Vector3> Straight => Walkers.DirectPath;

    /// <summary>If true, the path of the unit is marked on the ground.</summary>
    public bool enablePathRenderer { get; set; }

    bool CanBreakWall => !parent.attackSkippable && !parent.itemConf!.aiConfig.ignoreWalls && Battle.IsRaider(parent);

    static Battle Battle => SceneController.instance!.combatHelper.Battle;

    /// <summary>Decides whether the unit attacks a fence instead of walking around it.</summary>
    /// <param name="round">The path around all fences, or to the nearest point that can be reached.</param>
    /// <returns>True if the unit does not use this path, because it has a fence to attack.</returns>
    bool BreaksThrough(Way round)
    {
        const int Short = 5;
        var (scene, weapon, goal) = (SceneController.instance!, parent.itemConf!.aiConfig, Util.RoundVector3(_options.OrgTargetPoint));
        Straight.Clear();
        scene.grid.GetGraph(AstarGraphIndex.Ground).FindNow(parent.GetPosition(), goal, Walkers.PathCorners);
        Expand(Walkers.PathCorners, Straight);
        if (!Straight.Exists(IsFence)) return false;

        int cells = CountOf(round.Corners);
        bool breaks = round.Failed || cells / (float)Math.Max(Straight.Count, Short) > weapon.wallBreakAvoidMultiplier;
        if (!breaks)
        {
            var end = round.Corners[^1];
            if (_options.target is { } target
                && Vector3.Distance(end,
                    target.GetTransformCenterPoint() - new Vector3(0.5f, 0, 0.5f)) < weapon.range + target.GetSize().X / 2) return false;
            breaks = Vector3.Distance(end, goal) >= Beside;
        }
        if (!breaks) return false;
        if (FindFenceToBreak() is { } fence)
        {
            ShowWay(Straight); // the unit continues here after the fence was destroyed
            SetIdle();
            parent.aiHelper.OnWalkObstacleFound(fence);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Lets the path to a fence end in front of it. Otherwise, it may lead through a distant opening to the cell behind the fence.
    /// </summary>
    void StopBefore(SceneItemBaseCtrl fence, List<Vector3> corners)
    {
        var grid = SceneController.instance!.grid;
        Straight.Clear();
        grid.GetGraph(AstarGraphIndex.Ground).FindNow(parent.GetPosition(), fence.GetPosition(), Walkers.PathCorners);
        Expand(Walkers.PathCorners, Straight);
        int first = Straight.FindIndex(IsFence);
        if (first < 1) return;
        var front = Util.RoundVector3(Straight[first - 1]);
        if (Vector3.Distance(front, fence.GetPosition()) < parent.itemConf!.aiConfig.range + 0.5f)
            grid.GetGraph(AstarGraphIndex.GroundWithWall).FindNow(parent.GetPosition(), front, corners);
    }

    /// <summary>Returns the last fence on the direct path that the unit can reach without breaking another one.</summary>
    SceneItemBaseCtrl? FindFenceToBreak()
    {
        var scene = SceneController.instance!;
        var (open, engaged) = (scene.grid.GetGraph(AstarGraphIndex.GroundWithWall), parent.aiHelper.GetEngageTarget());
        SceneItemBaseCtrl? fence = null;
        for (int i = Straight.Count - 1; i >= 0; i--)
        {
            var at = Util.RoundVector3(Straight[i]);
            if (scene.grid.GetCellAt((int)at.X, (int)at.Z)?.sceneItem is { wallHelper: not null, isDestroyed: false } met && met != engaged)
                fence = met;
            if (fence is not null && open.Connected(parent.GetPosition(), at) && Vector3.Distance(fence.GetPosition(), at) < Beside)
                return fence;
        }
        return null;
    }

    /// <summary>
    /// Marks the path on the ground. The marks disappear before the unit arrives, because the player has seen them by then.
    /// </summary>
    void ShowWay(List<Vector3> nodes)
    {
        if (!enablePathRenderer) return;
        Walkers.MarkedWalker = this;
        var weapon = parent.itemConf!.aiConfig;
        float speed = MathF.Max(0.1f, (_runMode ? weapon.speedRun : weapon.speed) / 100), squares = 0;
        for (int i = 1; i < nodes.Count; i++) squares += Vector3.DistanceSquared(nodes[i - 1], nodes[i]);
        SceneController.instance!.particlesHelper.ShowPathTrace(nodes, squares / (speed * speed));
    }

    static int CountOf(List<Vector3> corners)
    {
        int count = 1;
        for (int i = 0; i + 1 < corners.Count; i++) count += StepsBetween(corners[i], corners[i + 1]);
        return count;
    }
}
