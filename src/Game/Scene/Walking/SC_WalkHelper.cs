namespace Game;

/// <summary>Finds ways across the hood, and moves everybody who is on one.</summary>
public sealed class SC_WalkHelper : SceneHelper
{
    readonly List<SI_WalkHelper> _walkers = [], _moving = [];
    int _seenGround;
    bool _sceneWalkActive;

    /// <summary>For whoever looks for a way at once: they are good until the next one does.</summary>
    internal List<Vector3> Straight { get; } = new(64);

    /// <inheritdoc cref="Straight"/>
    internal List<Vector3> Turns { get; } = new(24);

    /// <summary>Whose way is drawn on the ground.</summary>
    internal SI_WalkHelper? Shown { get; set; }

    /// <summary>When what happens now happens, in game time.</summary>
    public double Now => parent.combatHelper.SeenNow;

    /// <summary>In a fight whoever is there waits for the beat.</summary>
    internal bool CanDecide => !parent.combatHelper.IsBetweenBeats;

    /// <summary>Until then nobody gets an answer.</summary>
    public void OnLoadSceneBegin() => _sceneWalkActive = true;

    public void OnUnloadScene()
    {
        (_sceneWalkActive, Shown) = (false, null);
        parent.grid.Forget();
    }

    /// <summary>Told on a later frame; on the same map in the order of asking. Without a scene nobody is told.</summary>
    public void FindPathSequential(Search search, Vector3 startPoint, Vector3 endPoint, AstarGraphIndex graphIndex)
    {
        if (_sceneWalkActive) parent.grid.GetGraph(graphIndex).Find(search, startPoint, endPoint);
    }

    /// <summary>Somebody else stands on the cell, or is on his way there.</summary>
    public bool IsTaken(Vector3 cell, SceneItemBaseCtrl by)
    {
        foreach (var walker in _walkers) if (!walker.IsOf(by) && walker.Goal == cell) return true;
        return false;
    }

    /// <summary>One frame, after the ways have been told.</summary>
    public void Step()
    {
        var ground = parent.grid.GetGraph(AstarGraphIndex.GroundWithWall);
        bool isNewGround = CanDecide && ground.Version != _seenGround;
        if (isNewGround) _seenGround = ground.Version;
        _moving.Clear();
        _moving.AddRange(_walkers); // some come and go meanwhile
        foreach (var walker in _moving)
        {
            if (isNewGround) walker.OnGroundChanged();
            walker.Step();
        }
    }

    /// <summary>From now on it is so many seconds later, and nobody has moved meanwhile.</summary>
    internal void MoveClock(double seconds)
    {
        if (seconds == 0) return;
        foreach (var walker in _walkers) walker.MoveClock(seconds);
    }

    internal void Join(SI_WalkHelper walker) => _walkers.Add(walker);

    internal void Leave(SI_WalkHelper walker) => _walkers.Remove(walker);
}
