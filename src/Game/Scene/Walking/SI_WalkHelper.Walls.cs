namespace Game;

/// <summary>Fences in a fight: whoever may, breaks through where the way round is too long.</summary>
public sealed partial class SI_WalkHelper
{
    /// <summary>Cells from which one can reach a piece of fence.</summary>
    const float Beside = 1.5f;

    /// <summary>Cells of the way that leads through everything. One at a time is looked for.</summary>
    static List<Vector3> Straight => Walkers.Straight;

    /// <summary>The way that the player has asked for is drawn on the ground.</summary>
    public bool enablePathRenderer { get; set; }

    bool CanBreakWall => !parent.attackSkippable && !parent.itemConf!.aiConfig.ignoreWalls
        && SceneController.instance!.combatHelper.Battle is { IsPlayedBack: false } battle && battle.IsRaider(parent);

    /// <param name="round">The way that leads past all fences, or as near as it gets.</param>
    /// <returns>He does not go that way: he has a fence to break, or walks somewhere else.</returns>
    bool BreaksThrough(Way round)
    {
        const int Short = 5;
        var (scene, weapon, goal) = (SceneController.instance!, parent.itemConf!.aiConfig, Util.RoundVector3(_options.OrgTargetPoint));
        Straight.Clear();
        scene.grid.GetGraph(AstarGraphIndex.Ground).FindNow(parent.GetPosition(), goal, Walkers.Turns);
        Expand(Walkers.Turns, Straight);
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
            ShowWay(Straight); // there he goes on when it has fallen
            SetIdle();
            parent.aiHelper.OnWalkObstacleFound(fence);
            return true;
        }
        return false;
    }

    /// <summary>The last one on the straight way that he can get at without breaking another.</summary>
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

    /// <summary>It fades before he is there: by then the player has seen it.</summary>
    void ShowWay(List<Vector3> nodes)
    {
        if (!enablePathRenderer) return;
        Walkers.Shown = this;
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
