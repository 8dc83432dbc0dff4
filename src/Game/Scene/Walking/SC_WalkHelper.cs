namespace Game;

/// <summary>Finds paths across the hood and moves all units that are walking.</summary>
public sealed class SC_WalkHelper : SceneHelper
{
    readonly List<SI_WalkHelper> _walkers = [], _moving = [];
    int _seenGround;
    bool _sceneWalkActive;

    /// <summary>Reusable list for path searches with an immediate result. The content is only valid until the next search.</summary>
    internal List<Vector3> DirectPath { get; } = new(64);

    /// <inheritdoc cref="DirectPath"/>
    internal List<Vector3> PathCorners { get; } = new(24);

    /// <summary>The unit whose path is marked on the ground.</summary>
    internal SI_WalkHelper? MarkedWalker { get; set; }

    /// <summary>Current game time in seconds; in a fight, the time since its start.</summary>
    public double Now => parent.combatHelper.SeenNow;

    /// <summary>False between two time steps of a fight, when units can't make decisions.</summary>
    internal bool CanDecide => !parent.combatHelper.IsBetweenBeats;

    /// <summary>Allows path requests. They are ignored while there is no scene.</summary>
    public void OnLoadSceneBegin() => _sceneWalkActive = true;

    public void OnUnloadScene()
    {
        (_sceneWalkActive, MarkedWalker) = (false, null);
        parent.grid.CancelRequests();
    }

    /// <summary>
    /// Requests a path. The result follows in a later frame, for each map in the order of the requests. Ignored while there is no scene.
    /// </summary>
    public void FindPathSequential(PathRequest search, Vector3 startPoint, Vector3 endPoint, AstarGraphIndex graphIndex)
    {
        if (_sceneWalkActive) parent.grid.GetGraph(graphIndex).Find(search, startPoint, endPoint);
    }

    /// <summary>Returns true if another unit stands on the cell or is walking to it.</summary>
    public bool IsTaken(Vector3 cell, SceneItemBaseCtrl by)
    {
        foreach (var walker in _walkers) if (!walker.IsOf(by) && walker.Goal == cell) return true;
        return false;
    }

    /// <summary>Moves all units. Called once per frame, after the path requests have been processed.</summary>
    public void Step()
    {
        var ground = parent.grid.GetGraph(AstarGraphIndex.GroundWithWall);
        bool isNewGround = CanDecide && ground.Version != _seenGround;
        if (isNewGround) _seenGround = ground.Version;
        _moving.Clear();
        _moving.AddRange(_walkers); // units may be added or removed during the loop
        foreach (var walker in _moving)
        {
            if (isNewGround) walker.OnGroundChanged();
            walker.Step();
        }
    }

    /// <summary>Adjusts the times of all units after the game time has changed by a number of seconds, so that they don't move.</summary>
    internal void MoveClock(double seconds)
    {
        if (seconds == 0) return;
        foreach (var walker in _walkers) walker.MoveClock(seconds);
    }

    internal void Join(SI_WalkHelper walker) => _walkers.Add(walker);

    internal void Leave(SI_WalkHelper walker) => _walkers.Remove(walker);
}
