using Catalogue;

namespace Game;

/// <summary>
/// Finds his way across the hood and walks it. Time counts, not frames: he arrives when he would on any other computer, and what he
/// does next counts from then.
/// </summary>
/// <remarks>Nothing here takes memory once he is on his feet: there are hundreds of them.</remarks>
public sealed partial class SI_WalkHelper : SI_Helper, IWork
{
    readonly Search _search;
    readonly List<Vector3> _walkNodes = new(64);
    WalkOptions _options;
    AstarGraphIndex _map = AstarGraphIndex.GroundWithWall;

    /// <summary>
    /// Seconds of game time: how far his walk has been worked out, when the rest ends that he takes, and until when he was stopped.
    /// </summary>
    double _time, _restsUntil, _haltsUntil;
    Action? _afterRest;
    bool _isMoving, _isTelling, _isGiven;

    /// <summary>Told each time that a walk is over, unless it was cancelled.</summary>
    public Signal<WalkEvent, SceneItemBaseCtrl> OnWalkEventCallback = new(once: true);

    public SI_WalkHelper(SceneItemBaseCtrl parent) : base(parent) => _search = new(OnPathComplete);

    /// <summary>Told of the end of the next walk only.</summary>
    public Action<WalkEvent, SceneItemBaseCtrl>? NextWalkFinishCallback { get; set; }

    /// <summary>The next walk ends so many cells early.</summary>
    public int NextWalkFinishNodeOffset { get; set; }

    /// <summary>After each step. Whoever is drawn with wheels or wings follows it.</summary>
    public Action? WalkTweenUpdateCallback { get; set; }

    /// <summary>Above -1 in place of the configured speed, in hundredths of a cell a second.</summary>
    public float speedOverride { get; set; } = -1;

    /// <summary>Where he stands belongs to a building: a roof, a parking space. He stays there, whatever is built.</summary>
    public bool StandsOnBuilding
    {
        get;
        set
        {
            field = value;
            if (value) Mount(null); // he was put there, wherever he has been
        }
    }

    /// <summary>He looks for his way, or is on it. A routine can wait until he is there.</summary>
    public bool IsRunning => _isMoving || _search.IsRunning;

    /// <summary>The cell to which he walks, or on which he stands.</summary>
    public Vector3 Goal => _isMoving ? Util.RoundVector3(_walkNodes[^1])
        : _search.IsRunning ? Util.RoundVector3(_options.OrgTargetPoint) : parent.GetPosition();

    public bool IsOf(SceneItemBaseCtrl item) => parent == item;

    public SceneItemBaseCtrl? GetLastWalkTarget() => _options.target;

    public List<Vector3> GetWalkNodes() => _walkNodes;

    public int GetWalkNodeIndex() => _walkNodeIndex;

    public void WalkToItem(SceneItemBaseCtrl target, WalkOptions options)
    {
        options.target = target;
        WalkToPoint(PointAt(target, options), options);
    }

    /// <summary>What cannot be reached is approached.</summary>
    public void WalkToPoint(Vector3 point, WalkOptions options = default)
    {
        Stop();
        (_options, _options.OrgTargetPoint, _time, _isGiven) = (options, point, Now, false);
        _map = parent.itemConf!.aiConfig.ignoreWalls ? AstarGraphIndex.Ground : AstarGraphIndex.GroundWithWall;
        FindPath();
        if (!_search.IsRunning) SetIdle(); // there is no scene to walk in
    }

    /// <summary>Along a way that is known already. Nobody looks whether it is free.</summary>
    public void WalkThroughPath(IReadOnlyList<Vector3> nodes)
    {
        Stop();
        (_options, _time, _isGiven) = (default, Now, true);
        _walkNodes.Clear();
        for (int i = 0; i < nodes.Count; i++) _walkNodes.Add(nodes[i]);
        Begin();
    }

    /// <summary>He stands still. Nobody is told.</summary>
    public void CancelWalk()
    {
        Stop();
        SetIdle();
    }

    /// <summary>Calls the action once he has stood still for so long. A new walk ends the rest.</summary>
    /// <param name="then">Keep it: then a rest costs no memory.</param>
    public void Rest(float seconds, Action then) => (_restsUntil, _afterRest) = (Now + seconds, then);

    /// <summary>He stands for a moment, and then goes on with what he was about.</summary>
    public void Halt(float seconds)
    {
        _haltsUntil = Walkers.Now + seconds;
        SetIdle();
    }

    internal void MoveClock(double seconds)
    {
        _time += seconds;
        _restsUntil += seconds;
        _haltsUntil += seconds;
        _curvedPathWalkStartTime += seconds;
    }

    public void SetRunMode(bool isRunning) =>
        (_runMode, parent.aiHelper.fpsScale) = (isRunning, isRunning ? parent.itemConf!.aiConfig.runBoostFps : 1);

    public bool GetRunMode() => _runMode;

    /// <summary>He turns to a point.</summary>
    public void UpdateLookAtAngle(Vector3 point) => Face(point - parent.renderHelper.OriginPoint.WorldPosition);

    public override void OnParentInit()
    {
        SceneController.instance!.walkHelper.Join(this);
        parent.aiHelper.RegisterWalkCallback();
    }

    /// <summary>He was put there.</summary>
    public override void OnParentMoveToCell() => Mount(null);

    public override void OnSetDestroyed()
    {
        if (Walkers.Shown == this) SceneController.instance!.particlesHelper.ClearPathTrace();
        CancelWalk();
        Mount(null);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        Stop();
        Mount(null);
        SceneController.instance!.walkHelper.Leave(this);
    }

    public override void OnDestroy() => SceneController.instance?.walkHelper.Leave(this);

    /// <summary>When things happen to him: while he tells that he has arrived, it is the moment at which he did.</summary>
    double Now => _isTelling ? _time : Walkers.Now;

    static SC_WalkHelper Walkers => SceneController.instance!.walkHelper;

    void Stop()
    {
        _search.Cancel();
        (_isMoving, _afterRest) = (false, null);
    }

    void SetIdle()
    {
        if (parent.state == SceneItemState.Walk) parent.SetState(SceneItemState.Idle);
    }

    void Tell(WalkEvent result)
    {
        _isMoving = false;
        NextWalkFinishNodeOffset = 0;
        _isTelling = true;
        OnWalkEventCallback.Raise(result, parent);
        if (NextWalkFinishCallback is { } next)
        {
            NextWalkFinishCallback = null;
            next(result, parent);
        }
        _isTelling = false;
    }
}
