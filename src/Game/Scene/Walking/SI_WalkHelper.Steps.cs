using Catalogue;

namespace Game;

/// <summary>
/// Movement along a path. Units on foot walk from cell to cell and round the corners; vehicles and aircraft follow a smooth curve.
/// </summary>
public sealed partial class SI_WalkHelper
{
    /// <summary>Speed in hundredths of a cell per second at which a unit leaves a place that has just been blocked.</summary>
    const float EscapeSpeed = 600;

    readonly Spline _pathSpline = new();
    int _walkNodeIndex;
    bool _runMode, _isCurved, _leaps, _setsOff;

    /// <summary>Game time in seconds at which the movement along the curve started, and distance in cells from the last node.</summary>
    double _curvedPathWalkStartTime;
    float _along;

    /// <summary>The piece of fence over which the unit is climbing.</summary>
    SceneItemBaseCtrl? _fence;

    /// <summary>Acceleration and deceleration along a curve.</summary>
    public Ease animationCurve { get; set; } = Ease.Linear;

    /// <summary>Updates the movement. Called once per frame.</summary>
    internal void Step()
    {
        _isTelling = false; // still true if a callback has thrown an exception
        if (_search.IsRunning || !parent.Node.ActiveInTree) return;
        double now = Walkers.Now;
        bool isHeld = now < _haltsUntil || parent.isFreezed;
        if (!Walkers.CanDecide)
        {
            if (_isMoving && !isHeld) Glide(now);
            return;
        }
        if (isHeld)
        {
            _curvedPathWalkStartTime += Math.Max(0, now - _time);
            _time = now;
            return;
        }
        if (_isMoving && parent.state == SceneItemState.Idle) parent.SetState(SceneItemState.Walk);
        if (_isMoving && (_isCurved ? HasDriven(now) : HasWalked(now))) Finish();
        if (IsRunning || _afterRest is not { } next || now < _restsUntil) return;
        (_afterRest, _time) = (null, _restsUntil);
        _isTelling = true;
        next();
        _isTelling = false;
    }

    /// <summary>
    /// Moves the unit only visually between two time steps of a fight. The next step continues
    /// from the previous one, so that the result of a fight does not depend on the frame rate.
    /// </summary>
    void Glide(double now)
    {
        var last = (_time, _along, _walkNodeIndex);
        _ = _isCurved ? HasDriven(now) : HasWalked(now);
        (_time, _along, _walkNodeIndex) = last;
    }

    void Begin()
    {
        (_isMoving, _walkNodeIndex, _along, _curvedPathWalkStartTime) = (true, 0, 0, _time);
        _leaps = !_isGiven && IsEnclosed;
        _isCurved = parent.itemConf!.aiConfig.curvedPath && _walkNodes.Count > 3;
        if (_isCurved) _pathSpline.Through(_walkNodes);
        parent.SetState(SceneItemState.Walk);
        _setsOff = true;
        SceneController.instance!.combatHelper.Battle.OnWalk(parent, _options.OrgTargetPoint, _walkNodes);
        ShowWay(_walkNodes);
    }

    void Finish()
    {
        SetIdle();
        RaiseWalkEnded(WalkEvent.WalkFinished);
    }

    /// <summary>Speed in hundredths of a cell per second.</summary>
    float Speed => speedOverride > -1 ? speedOverride : _runMode ? parent.itemConf!.aiConfig.speedRun : parent.itemConf!.aiConfig.speed;

    /// <summary>True if the unit is slower than normal because it has time.</summary>
    bool Strolls => Speed < parent.itemConf!.aiConfig.speed;

    /// <summary>Moves a unit on foot.</summary>
    /// <returns>True if the unit has arrived. <see cref="_time"/> is the time of its arrival.</returns>
    bool HasWalked(double now)
    {
        int last = _walkNodes.Count - 1 - NextWalkFinishNodeOffset;
        while (_walkNodeIndex < last)
        {
            float speed = (_leaps && _walkNodeIndex == 0 ? MathF.Max(EscapeSpeed, Speed) : Speed) / 100;
            if (speed <= 0) _walkNodeIndex = last; // a unit that can't walk is moved to the end
            else
            {
                float left = Vector3.Distance(_walkNodes[_walkNodeIndex], _walkNodes[_walkNodeIndex + 1]) - _along;
                if (_time + left / speed > now)
                {
                    _along += (float)(now - _time) * speed;
                    _time = now;
                    Put(RoundCorner());
                    Climb();
                    return false;
                }
                (_time, _along) = (_time + MathF.Max(0, left) / speed, 0);
                _walkNodeIndex++;
            }
        }
        Put(_walkNodes[Math.Max(0, _walkNodeIndex)]);
        Climb();
        return true;
    }

    /// <summary>Returns a position on a curve around the corners of the path. The curve never leaves the cell of the corner.</summary>
    Vector3 RoundCorner()
    {
        Vector3 from = _walkNodes[_walkNodeIndex], to = _walkNodes[_walkNodeIndex + 1];
        float part = _along / MathF.Max(0.001f, Vector3.Distance(from, to));
        if (part < 0.5f && _walkNodeIndex > 0) return Bend(_walkNodes[_walkNodeIndex - 1], from, to, part + 0.5f);
        if (part > 0.5f && _walkNodeIndex + 2 < _walkNodes.Count) return Bend(from, to, _walkNodes[_walkNodeIndex + 2], part - 0.5f);
        return Vector3.Lerp(from, to, part);

        static Vector3 Bend(Vector3 before, Vector3 node, Vector3 after, float t) =>
            Vector3.Lerp(Vector3.Lerp((before + node) / 2, node, t), Vector3.Lerp(node, (node + after) / 2, t), t);
    }

    /// <summary>Lifts the unit while it climbs over a fence. If the unit turns round on the fence, it must still come down.</summary>
    void Climb()
    {
        const float Height = 0.8f;
        bool findsFences = _map == AstarGraphIndex.Ground && !_isGiven;
        if (!findsFences && _fence is null || parent.itemConf!.aiConfig.hoverHeight > 0
            || parent.renderHelper.Thing is not { } body) return;
        var (fence, away) = (_fence.OrNull(), 1f);
        if (fence is not null) away = Vector3.Distance(fence.GetPosition(), parent.Node.Position);
        for (int i = Math.Max(0, _walkNodeIndex - 1); findsFences && i <= _walkNodeIndex + 2 && i < _walkNodes.Count; i++)
            if (Vector3.Distance(_walkNodes[i], parent.Node.Position) is var near && near < away && FenceAt(_walkNodes[i]) is { } other)
                (fence, away) = (other, near);
        SetClimbedFence(away < 1 ? fence : null);
        body.Lift = Height * MathF.Max(0, 1 - away * away);
    }

    /// <summary>Sets the fence over which the unit is climbing.</summary>
    /// <param name="fence">Null if the unit is on the ground again.</param>
    void SetClimbedFence(SceneItemBaseCtrl? fence)
    {
        if (fence == _fence) return;
        _fence.OrNull()?.wallHelper!.OnCharacterOverlapWall(parent, overlapping: false);
        _fence = fence;
        fence?.wallHelper!.OnCharacterOverlapWall(parent, overlapping: true);
        if (fence is null && parent.renderHelper.Thing is { } body) body.Lift = 0;
    }

    bool HasDriven(double now)
    {
        float seconds = Speed > 0 ? _pathSpline.Length / Speed * 100 : 0,
            part = seconds > 0 ? (float)((now - _curvedPathWalkStartTime) / seconds) : 1;
        float along = animationCurve.Apply(MathF.Min(1, part));
        Put(_pathSpline.At(along), _pathSpline.Towards(along));
        _time = part >= 1 ? _curvedPathWalkStartTime + seconds : now;
        if (part < 1 && along > SI_VehicleHelper.FirstBend && !Strolls)
            parent.vehicleHelper?.CheckSkid(_pathSpline.Towards(along - 0.05f), _pathSpline.Towards(along));
        return part >= 1;
    }

    void Put(Vector3 place) => Put(place, place - parent.Node.Position);

    void Put(Vector3 place, Vector3 way)
    {
        var moved = place - parent.Node.Position;
        parent.Node.Position = place;
        if (_setsOff) SetOff(moved);
        Face(way);
        parent.uiHelper.OnMoveToCell();
        WalkTweenUpdateCallback?.Invoke();
    }

    /// <summary>
    /// Called after the first movement. In a fight, the walk began a beat or more ago, while the path was searched. The unit is
    /// not seen to jump there, but catches up while it moves to its offset for walking.
    /// </summary>
    void SetOff(Vector3 moved)
    {
        _setsOff = false;
        if (SceneController.instance!.combatHelper.IsOn) parent.renderHelper.KeepSeenPosition(moved);
        parent.renderHelper.MoveToWalkOffset();
    }

    void Face(Vector3 way)
    {
        if (way with { Y = 0 } is var flat && flat.LengthSquared() > 1e-8f)
            parent.SetAngle(Headings.Of(new(way.X, way.Z)), updateOnly: true);
    }
}
