using Catalogue;

namespace Game;

/// <summary>
/// Finds a path for a unit and moves the unit along it. Movement depends on the time and not on frames:
/// a unit arrives at the same time on every computer, and its next action is calculated from this time.
/// </summary>
/// <remarks>No memory is allocated while units are walking, because there can be hundreds of them.</remarks>
public sealed partial class SI_WalkHelper : SI_Helper, IWork
{
    readonly PathRequest _search;
    readonly List<Vector3> _walkNodes = new(64);
    WalkOptions _options;
    AstarGraphIndex _map = AstarGraphIndex.GroundWithWall;

    /// <summary>
    /// Game times in seconds: until when the movement has been calculated, when the current rest ends, and when the current stop ends.
    /// </summary>
    double _time, _restsUntil, _haltsUntil;
    Action? _afterRest;
    bool _isMoving, _isTelling, _isGiven;

    /// <summary>Raised when a walk has ended, but not if it was cancelled.</summary>
    public Signal<WalkEvent, SceneItemBaseCtrl> OnWalkEventCallback = new(once: true);

    public SI_WalkHelper(SceneItemBaseCtrl parent) : base(parent) => _search = new(OnPathComplete);

    /// <summary>Called only once, at the end of the next walk.</summary>
    public Action<WalkEvent, SceneItemBaseCtrl>? NextWalkFinishCallback { get; set; }

    /// <summary>Number of cells by which the next walk ends early.</summary>
    public int NextWalkFinishNodeOffset { get; set; }

    /// <summary>Called after each movement.</summary>
    public Action? WalkTweenUpdateCallback { get; set; }

    /// <summary>Speed in hundredths of a cell per second that replaces the configured speed; -1 for the configured speed.</summary>
    public float speedOverride { get; set; } = -1;

    /// <summary>
    /// True if the unit stands at a place that belongs to a building, such as
    /// a roof or a parking space. It stays there even if the place is blocked.
    /// </summary>
    public bool StandsOnBuilding
    {
        get;
        set
        {
            field = value;
            if (value) SetClimbedFence(null); // the unit was placed there, so it no longer climbs over a fence
        }
    }

    /// <summary>True while the unit is searching for a path or walking. A routine can wait for the end.</summary>
    public bool IsRunning => _isMoving || _search.IsRunning;

    /// <summary>The cell to which the unit is walking, or on which it stands.</summary>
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

    /// <summary>Walks to a point, or as close to it as possible.</summary>
    public void WalkToPoint(Vector3 point, WalkOptions options = default)
    {
        Stop();
        (_options, _options.OrgTargetPoint, _time, _isGiven) = (options, point, Now, false);
        _map = parent.itemConf!.aiConfig.ignoreWalls ? AstarGraphIndex.Ground : AstarGraphIndex.GroundWithWall;
        FindPath();
        if (!_search.IsRunning) SetIdle(); // there is no scene
    }

    /// <summary>Walks along a given path, without checking whether it is free.</summary>
    public void WalkThroughPath(IReadOnlyList<Vector3> nodes)
    {
        Stop();
        (_options, _time, _isGiven) = (default, Now, true);
        _walkNodes.Clear();
        for (int i = 0; i < nodes.Count; i++) _walkNodes.Add(nodes[i]);
        Begin();
    }

    /// <summary>Stops the walk without calling any callbacks.</summary>
    public void CancelWalk()
    {
        Stop();
        SetIdle();
    }

    /// <summary>Calls the action after the unit has stood still for a number of seconds. A new walk cancels the rest.</summary>
    /// <param name="then">Use a stored delegate, so that no memory is allocated for each rest.</param>
    public void Rest(float seconds, Action then) => (_restsUntil, _afterRest) = (Now + seconds, then);

    /// <summary>Stops the unit for a number of seconds. Then it continues its walk.</summary>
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

    /// <summary>Turns the unit to a point.</summary>
    public void UpdateLookAtAngle(Vector3 point) => Face(point - parent.renderHelper.StandingCenter);

    public override void OnParentInit()
    {
        SceneController.instance!.walkHelper.Join(this);
        parent.aiHelper.RegisterWalkCallback();
    }

    /// <summary>Called when the unit was placed on a cell. It no longer climbs over a fence.</summary>
    public override void OnParentMoveToCell() => SetClimbedFence(null);

    public override void OnSetDestroyed()
    {
        if (Walkers.MarkedWalker == this) SceneController.instance!.particlesHelper.ClearPathTrace();
        CancelWalk();
        SetClimbedFence(null);
    }

    public override void OnMoveSceneItemToBuffer()
    {
        Stop();
        SetClimbedFence(null);
        SceneController.instance!.walkHelper.Leave(this);
    }

    public override void OnDestroy() => SceneController.instance?.walkHelper.Leave(this);

    /// <summary>Time of the current event. In callbacks at the end of a walk, this is the exact time of arrival.</summary>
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

    void RaiseWalkEnded(WalkEvent result)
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
