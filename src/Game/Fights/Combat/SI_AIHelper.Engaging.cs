using Catalogue;

namespace Game;

/// <summary>Goes to a target, attacks it until it is destroyed, and then chooses the next one.</summary>
public sealed partial class SI_AIHelper
{
    /// <summary>Seconds until the item chooses its next target.</summary>
    const double RetargetDelay = 0.1;

    SceneItemBaseCtrl? _destroyTarget, _engageTarget, _lockedTarget;
    bool _searchAndDestroy, _waitingForFirstTarget;
    double _firstTargetAt = Never, _nextTargetAt = Never;

    /// <summary>The target that is being attacked; null for none.</summary>
    public SceneItemBaseCtrl? GetDestroyTarget() => _destroyTarget.OrNull();

    /// <summary>The target that the unit has chosen and may still be walking to; null for none.</summary>
    public SceneItemBaseCtrl? GetEngageTarget() => _engageTarget.OrNull();

    /// <summary>True if the item chooses targets by itself.</summary>
    public bool GetSearchAndDestroy() => _searchAndDestroy;

    /// <summary>True if the item is about to choose its next target.</summary>
    internal bool IsLookingFurther => _nextTargetAt < Never;

    bool IsBusyWithBomb => item.wallBreakerHelper is { IsReady: false };

    public void SetSearchAndDestroy(bool val)
    {
        if (Battle.IsPlayedBack || item.attackSkippable || val == _searchAndDestroy) return;
        _searchAndDestroy = val;
        if (val && item.walkHelper is not null)
        {
            if (item.assigneeHelper is { } guard) guard.OnFinishSearchAndDestroyTarget();
            else
            {
                _waitingForFirstTarget = true;
                TriggerFindFirstTarget();
            }
        }
        EnableColliders(val);
    }

    public void TriggerFindFirstTarget()
    {
        if (Battle.IsPlayedBack || item.attackSkippable) return;
        Combat.Join(this);
        _firstTargetAt = Combat.Now + RetargetDelay;
    }

    /// <summary>Enables or disables detection in both directions: the item detects others in its range, and they detect the item.</summary>
    public void EnableColliders(bool state)
    {
        if (Battle.IsPlayedBack || item.attackSkippable || state == IsSolid || state && item.isDestroyed) return;
        IsSolid = state;
        if (state)
        {
            Combat.Join(this);
            FindCenter();
        }
        Range.SetRange(state ? GetRange() : 0);
        item.assignmentHelper?.OnEnableColliders(state);
    }

    /// <summary>Resets the item at the end of a fight, so that it can take part in the next one.</summary>
    internal void Leave()
    {
        (_searchAndDestroy, _waitingForFirstTarget, IsSolid, Place) = (false, false, false, -1);
        (_destroyTarget, _engageTarget, _lockedTarget, _order, _lastOrder, _afterRound, _walkEnded) =
            (null, null, null, null, null, null, null);
        (_firstTargetAt, _nextTargetAt) = (Never, Never);
        StopAttackLoop();
        if (item is { IsGone: false, isFreezed: true }) Thaw();
        Range.SetRange(0);
        Range.ClearAllTargets();
    }

    /// <summary>Sets the target. The unit walks there if the target is not in range yet.</summary>
    /// <param name="isExplicitReTarget">True if this is an order of the player.</param>
    public void SetEngageTarget(SceneItemBaseCtrl? target, bool isExplicitReTarget = false)
    {
        if (IsBusyWithBomb || target is not null && Weapon.GetAttackAffinity(target.ItemID) == 0) return;
        item.walkHelper?.SetRunMode(target is not null);
        if (target == _engageTarget) return;
        if (!isExplicitReTarget && item.walkHelper is { } walker) walker.enablePathRenderer = false;
        if (target != _order?.Target) _order = null;
        if (Weapon.lockEngagedTarget && target is not null) target = Locked(target);
        _engageTarget = target;
        if (target is null) return;
        target.aiHelper.EnableColliders(true);
        if (Range.IsTargetInRange(target)) SetDestroyTarget(target);
        else if (item.walkHelper is { } legs)
            legs.WalkToItem(target,
                new() { targetPositionType = IsReachedAtItsMiddle(target)
                    ? TargetPositionType.CENTER : TargetPositionType.RandomVolumeEdge });

        static bool IsReachedAtItsMiddle(SceneItemBaseCtrl target) => target.walkHelper is not null || target.wallHelper is not null;
    }

    /// <summary>Attacks a target in range. Ignored while the item is attacking another one. Null stops the attack.</summary>
    public void SetDestroyTarget(SceneItemBaseCtrl? target)
    {
        if (item.attackSkippable || IsBusyWithBomb) return;
        if (target is null)
        {
            _destroyTarget = null;
            item.walkHelper?.CancelWalk();
            item.SetState(SceneItemState.Idle);
            return;
        }
        if (GetDestroyTarget() is not null) return;
        if (target.isDestroyed)
        {
            OnFinishSearchAndDestroyTarget();
            return;
        }
        _order = null;
        _destroyTarget = Weapon.lockEngagedTarget ? Locked(target) : target;
        if (item.walkHelper is { } legs)
        {
            StopWander();
            legs.CancelWalk();
            if (item.vehicleHelper is null)
            {
                item.renderHelper.MoveToOffset(FindStance(_destroyTarget), Weapon.fireTime);
                legs.UpdateLookAtAngle(_destroyTarget.renderHelper.StandingCenter);
            }
        }
        item.assignmentHelper?.OnSetDestroyTarget(_destroyTarget);
        if (Weapon.attackPower > 0 || Weapon.defensePower > 0 || Weapon is { attackPower: < 0, targetSameTeam: true })
            RunAttackLoop(Combat.Now);
        else (_destroyTarget, _engageTarget) = (null, null);
        if (_destroyTarget is not null) Battle.OnAim(item, _destroyTarget);
    }

    /// <summary>Called when the target is destroyed or out of reach. The item chooses the next one after a short pause.</summary>
    public void OnFinishSearchAndDestroyTarget()
    {
        if (item.attackSkippable || IsBusyWithBomb) return;
        item.walkHelper?.CancelWalk();
        if (!item.isDestroyed && _destroyTarget is not null) item.SetState(SceneItemState.Idle);
        (_destroyTarget, _engageTarget) = (null, null);
        StopAttackLoop();
        if (!Combat.IsOn) return;
        Combat.Join(this);
        _nextTargetAt = Combat.Now + RetargetDelay;
    }

    /// <summary>Called in each beat of the fight.</summary>
    internal void Act(double now)
    {
        if (item.IsGone || item.isDestroyed) return;
        if (now >= _thawsAt) Thaw();
        if (Combat.IsDecided) return;
        if (_walkEnded is { } how)
        {
            _walkEnded = null;
            OnWalkEnded(how);
        }
        if (now >= _firstTargetAt) FindFirstTarget();
        if (now >= _nextTargetAt) EngageNext();
        while (now >= _shotAt) Fire(_shotAt);
        if (now >= _reloadedAt) OnReloaded(_reloadedAt);
    }

    void FindFirstTarget()
    {
        _firstTargetAt = Never;
        _waitingForFirstTarget = false;
        if (GetEngageTarget() is not null || GetDestroyTarget() is not null) return;
        if (item.missionCopHelper is { } officer)
        {
            officer.OnFinishSearchAndDestroyTarget();
            return;
        }
        if (FindNearestTarget(considerMinRange: true) is not { } target) return;
        if (Range.IsTargetInRange(target)) SetDestroyTarget(target);
        else SetEngageTarget(target);
    }

    void EngageNext()
    {
        _nextTargetAt = Never;
        if (GetEngageTarget() is not null || GetDestroyTarget() is not null) return;
        if (_afterRound is { } order) Obey(order); // the current round has ended early
        else if (ResumeLastOrder()) return;
        else if (item.assigneeHelper is { } guard) guard.OnFinishSearchAndDestroyTarget();
        else if (!_searchAndDestroy) return;
        else if (item.missionCopHelper is { } officer) officer.OnFinishSearchAndDestroyTarget();
        else if (item.walkHelper is null)
        {
            if (Range.GetNextTarget(considerMinRange: true) is { } near) OnItemEnteredInRange(near);
            else RecheckTooCloseTargets();
        }
        else if (FindNearestTarget(considerMinRange: true) is { } next) SetEngageTarget(next);
        else if (Weapon.minRange > 0 && FindNearestTarget(considerMinRange: false) is { } tooNear) BackAway(tooNear);
    }

    /// <summary>
    /// For guns, which cannot back away: checks again later, because units that are too close may walk on to where the gun can hit them.
    /// </summary>
    void RecheckTooCloseTargets()
    {
        const double Pause = 0.5;
        if (item.walkHelper is null && Weapon.minRange > 0 && Range.IsAnybodyIn) _nextTargetAt = Combat.Now + Pause;
    }

    /// <summary>Runs away from a target that is too close for the weapon.</summary>
    void BackAway(SceneItemBaseCtrl from)
    {
        const float Enough = 1.5f;
        var here = item.GetTransformCenterPoint();
        var way = here - from.GetTransformCenterPoint();
        way = way.Length() < 1e-5f ? Vector3.Zero : Vector3.Normalize(way) * MinRangeTo(from);
        var free = SpawnPoint(here + way);
        if (Vector3.Distance(free, here) < Enough) free = SpawnPoint(here - way);
        item.walkHelper!.speedOverride = 2 * Weapon.speed;
        item.walkHelper.WalkToPoint(free);
    }

    internal Vector3 SpawnPoint(Vector3 near) => Scene.itemsHelper.GetPrefSpawnPoint(item.itemConf!, ((int)near.X, (int)near.Z));

    /// <summary>For items that keep their target: returns the first chosen target until it is destroyed.</summary>
    SceneItemBaseCtrl Locked(SceneItemBaseCtrl target) =>
        _lockedTarget = _lockedTarget.OrNull() is { isDestroyed: false } kept ? kept : target;
}
