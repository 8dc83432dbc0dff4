using Catalogue;

namespace Game;

/// <summary>How he gets along: on foot from cell to cell and round the corners, on wheels and wings along one smooth curve.</summary>
public sealed partial class SI_WalkHelper
{
    /// <summary>Hundredths of a cell a second, for whoever is suddenly shut in.</summary>
    const float Leap = 600;

    readonly Spline _pathSpline = new();
    int _walkNodeIndex;
    bool _runMode, _isCurved, _leaps;

    /// <summary>Seconds of game time at which the curve began, and cells that he has walked since the last node.</summary>
    double _curvedPathWalkStartTime;
    float _along;

    /// <summary>The piece on which he is just now.</summary>
    SceneItemBaseCtrl? _fence;

    /// <summary>How he gathers and loses speed on a curve.</summary>
    public Ease animationCurve { get; set; } = Ease.Linear;

    /// <summary>One frame.</summary>
    internal void Step()
    {
        _isTelling = false; // also when the last one who was told has failed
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
    /// He is only seen further on. The next beat works out his way from the last one, so that no fight depends on the frames between them.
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
        _leaps = !_isGiven && IsShutIn;
        _isCurved = parent.itemConf!.aiConfig.curvedPath && _walkNodes.Count > 3;
        if (_isCurved) _pathSpline.Through(_walkNodes);
        parent.SetState(SceneItemState.Walk);
        parent.renderHelper.TakeLane();
        SceneController.instance!.combatHelper.Battle.OnWalk(parent, _options.OrgTargetPoint, _walkNodes);
        ShowWay(_walkNodes);
    }

    void Finish()
    {
        SetIdle();
        Tell(WalkEvent.WalkFinished);
    }

    /// <summary>Hundredths of a cell a second.</summary>
    float Speed => speedOverride > -1 ? speedOverride : _runMode ? parent.itemConf!.aiConfig.speedRun : parent.itemConf!.aiConfig.speed;

    /// <summary>He has time, and goes slower than he otherwise does.</summary>
    bool Strolls => Speed < parent.itemConf!.aiConfig.speed;

    /// <returns>He is there. Then <see cref="_time"/> tells since when.</returns>
    bool HasWalked(double now)
    {
        int last = _walkNodes.Count - 1 - NextWalkFinishNodeOffset;
        while (_walkNodeIndex < last)
        {
            float speed = (_leaps && _walkNodeIndex == 0 ? MathF.Max(Leap, Speed) : Speed) / 100;
            if (speed <= 0) _walkNodeIndex = last; // who cannot walk is put there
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

    /// <summary>From halfway before a node to halfway behind it he takes a bend, and never leaves the node's own cell for it.</summary>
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

    /// <summary>Over a fence, if there is one on his way. Who turns round on top of it still has to come down.</summary>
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
        Mount(away < 1 ? fence : null);
        body.Lift = Height * MathF.Max(0, 1 - away * away);
    }

    /// <param name="fence">On which he is from now on; null when he is down again.</param>
    void Mount(SceneItemBaseCtrl? fence)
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
        if (part >= 1) _time = _curvedPathWalkStartTime + seconds;
        else if (along > SI_VehicleHelper.FirstBend && !Strolls)
            parent.vehicleHelper?.CheckSkid(_pathSpline.Towards(along - 0.05f), _pathSpline.Towards(along));
        return part >= 1;
    }

    void Put(Vector3 place) => Put(place, place - parent.Node.Position);

    void Put(Vector3 place, Vector3 way)
    {
        parent.Node.Position = place;
        Face(way);
        parent.uiHelper.OnMoveToCell();
        WalkTweenUpdateCallback?.Invoke();
    }

    void Face(Vector3 way)
    {
        if (way with { Y = 0 } is var flat && flat.LengthSquared() > 1e-8f)
            parent.SetAngle(Headings.Of(new(way.X, way.Z)), updateOnly: true);
    }
}
